import { paths } from '../../common/picturePaths';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { MusicType, ResourceType } from '../../data/GameEnum';
import { assets } from '../../engine';
import { SoundManager } from '../../manager/SoundManager';
import { ViewType } from '../../manager/ViewType';

/** Whom the player fights next. */
function rivals(): string[] {
  const parts = DataProxy.getBarrierCfgById(GameData.BarrierData.barrierId) ?? [];
  const ids = new Set(parts.flatMap(({ heroId }) => heroId));
  return Array.from(ids, (id) => paths.getHeroSpine(DataProxy.getHeroCfgById(id)?.animation1 ?? id));
}

/**
 * Fetches what the next battle and nearly every window show, so that nobody waits there and no cards stand empty. One
 * after the other: what the player asks for meanwhile comes first.
 */
export async function fetchAhead(): Promise<void> {
  const heads = GameData.HeroData.heroes.map(({ uuid }) => paths.getHeroHeadIcon(uuid));
  // A picture brings its whole sheet.
  const pictures = [...heads, 'images/windows/fight/rounded', paths.getItemIcon(ResourceType.Exp)];
  const strikes = Object.keys(assets.index.spine).filter((path) => /^spine\/(bullet|buff)\//.test(path));
  const steps: (() => Promise<unknown>)[] = [
    () => assets.prefab(ViewType.FightView),
    ...rivals().map((path) => () => assets.skeleton(path)),
    () => SoundManager._ins.preloadBGM(MusicType.Fight),
    ...strikes.map((path) => () => assets.skeleton(path)),
    ...pictures.map((path) => () => assets.picture(path)),
  ];
  for (const fetch of steps) await fetch().catch(() => undefined);
}
