import { EventCenter } from '../../base/EventCenter';
import type { RewardRecord } from '../../common/CommonItem';
import { DataProxy } from '../../data/DataProxy';
import { type Carried, EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import type { Component } from '../../engine';
import { act } from '../../manager/act';
import { t } from '../../module/i18n/i18n';

/** From here on a rune is refined, no longer merged. */
export const TOP_GLYPH_QUALITY = 5;

/** A rune's name without what stands in brackets behind it. */
export const glyphName = (type: string): string => t(DataProxy.getGoodCfg(type)?.name ?? '').split('【', 1)[0]!;

declare module '../../data/EventConst' {
  interface Carried {
    /** The bag's card of that rune, if it is known. */
    UPDATE_GLYPHS_LOCK: { itemID?: number; data: RewardRecord } | undefined;
  }
}

/** Locks an unlocked rune and the other way round; whoever shows it hears UPDATE_GLYPHS_LOCK. */
export function switchGlyphLock(
  owner: Component,
  uuid: number,
  detail?: (lock: number) => Carried['UPDATE_GLYPHS_LOCK'],
): void {
  const lock = DataProxy.getGlyphsDataById(uuid)?.lock ? 0 : 1;
  act(owner, {
    post: ServerMsg.glyphs_lock,
    body: { uuid },
    done: () => {
      const glyph = DataProxy.getGlyphsDataById(uuid);
      if (!glyph) return;
      glyph.lock = lock;
      EventCenter.dispatchEvent(EventConst.UPDATE_GLYPHS_LOCK, detail?.(glyph.lock));
    },
  });
}
