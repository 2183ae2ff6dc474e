import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import type { Component } from '../../engine';
import { act } from '../../manager/act';
import { getRewardShow } from '../../manager/openers';
import { glyphItems, withGlyphs } from './refund';

/** Resets a hero; the runes that he wore are shown among what comes back. */
export function rebirth(owner: Component, hero: { heroId: number; glyphs: number[] }, then: () => void): void {
  // Read before the answer: the server may take the runes off.
  const glyphs = glyphItems(hero.glyphs);
  act(owner, {
    post: ServerMsg.hero_reset,
    body: { h: hero.heroId },
    then,
    done: (answer) => {
      EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { id: hero.heroId });
      getRewardShow({ ...answer, rewards: withGlyphs(answer.rewards ?? {}, glyphs) });
    },
  });
}
