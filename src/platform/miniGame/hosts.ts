import type { Platform } from '../../base/settings';

export interface MiniGameHost {
  /** Under this name its scripts find it. */
  object: 'wx' | 'qq' | 'tt' | 'my';
  /** Names in the description of a game. */
  orientation: 'deviceOrientation' | 'screenOrientation';
  packages: 'subpackages' | 'subPackages';
}

const wx: MiniGameHost = { object: 'wx', orientation: 'deviceOrientation', packages: 'subpackages' };
const qq: MiniGameHost = { ...wx, object: 'qq' };
const tt: MiniGameHost = { ...wx, object: 'tt' };
const my: MiniGameHost = { object: 'my', orientation: 'screenOrientation', packages: 'subPackages' };

/** Platforms whose apps run the game's scripts without a page. */
export const miniGameHosts: { readonly [name in Platform]?: MiniGameHost } = {
  WX: wx,
  WXQUILL: wx,
  WXTOVA: wx,
  QQ: qq,
  TT: tt,
  TTTOVA: tt,
  ALITOVA: my,
};
