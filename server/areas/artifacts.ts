/*
 * Lets a hero put an artifact to use, better it and give it stars, and raises the hero's
 * divinities slot by slot. Artifacts come from the stock and are noted in `hero.atf`, while
 * divinity levels stand in `hero.ld` under their position. Requests on a divinity go through
 * `slotIn`, which checks the slot, and `slotCost`, which prices a raise and its refund alike.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts } from '../../src/data/state';
import type { HeroState } from '../accounts/Account';
import { ARTIFACT_QUALITIES, artifactLevels, artifactParams, artifactStars } from '../content/artifacts';
import { gather } from '../content/series';
import { demand } from '../refuse';
import { artifactFragments, artifactKey, artifactRow, bestHeld, dismantleWorse } from '../rules/artifacts';
import { grant, owned, ownHero, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

const heroIn = ({ me, form }: Turn) => ownHero(me, form.whole('hid', 1));

function use({ me }: Turn, hero: HeroState, quality: number): void {
  // The id joins hero and quality, so hero 101 with quality 3 gives 1013. Stars stay as they are,
  // because the old fields are spread first.
  hero.atf = { ...hero.atf, a: 1, q: quality, u: hero.uuid * 10 + quality };
  dismantleWorse(me, hero.uuid, quality);
}

// Divinities

function slotIn(turn: Turn): { hero: HeroState; position: number; level: number } {
  const hero = heroIn(turn);
  const position = turn.form.whole('pos', 1);
  // Positions count from 1, the table from 0.
  const slot = artifactParams[position - 1];
  demand(slot, 'malformed');
  demand(slot.unlockLevel <= hero.l, 'locked');
  return { hero, position, level: hero.ld[position] ?? 0 };
}

function slotCost(position: number, from: number, to: number): Amounts {
  const stone = `spiritStone_${artifactParams[position - 1]!.quality}`;
  const sum: Amounts = {};
  // Rows are indexed by level, and the level already reached is not paid again: from 2 to 4 adds
  // rows 3 and 4.
  for (const { goldNum, materialNum } of artifactLevels.slice(from + 1, to + 1)) {
    gather(sum, { gold: goldNum, [stone]: materialNum });
  }
  return sum;
}

function raiseSlot(turn: Turn, target: (level: number) => number): void {
  const { hero, position, level } = slotIn(turn);
  const to = target(level);
  // Keeps a quick raise from naming the present level or a lower one, which would cost nothing and
  // lower the slot.
  demand(to > level, 'malformed');
  const row = artifactLevels[to];
  demand(row, 'atTop');
  // Checks the hero's level against the row of the target alone, not those passed on the way.
  demand(row.heroLevel <= hero.l, 'locked');
  pay(turn.me, slotCost(position, level, to));
  hero.ld[position] = to;
}

export const artifacts = {
  [ServerMsg.artifact_activate](turn) {
    const hero = heroIn(turn);
    const quality = bestHeld(turn.me, hero.uuid);
    demand(!hero.atf.a && quality > 0, 'noItem');
    use(turn, hero, quality);
  },
  /** A better artifact takes the place of the one in use; the last quality can be bought with divine stones too. */
  [ServerMsg.artifact_promotion](turn) {
    const { me } = turn;
    const hero = heroIn(turn);
    const { a, q } = hero.atf;
    demand(a && q < ARTIFACT_QUALITIES, 'atTop');
    const held = bestHeld(me, hero.uuid);
    // A held artifact may skip qualities and costs no stones; buying is open only from the one
    // just below the last.
    if (held > q) {
      use(turn, hero, held);
      return;
    }
    demand(q === ARTIFACT_QUALITIES - 1, 'noItem');
    const { material, materialNum } = artifactRow(hero.uuid, ARTIFACT_QUALITIES);
    pay(me, { [material]: materialNum });
    // Laid into the stock as a found one would be, so that `use` goes the same way for both.
    me.stock[artifactKey(hero.uuid, ARTIFACT_QUALITIES)] = 1;
    use(turn, hero, ARTIFACT_QUALITIES);
  },
  [ServerMsg.artifact_star](turn) {
    const hero = heroIn(turn);
    const next = artifactStars[hero.atf.s + 1];
    demand(hero.atf.a, 'locked');
    demand(next, 'atTop');
    pay(turn.me, { [artifactFragments(hero.uuid)]: next.materialNum });
    hero.atf.s++;
  },

  [ServerMsg.artifact_latitude_level](turn) {
    raiseSlot(turn, (level) => level + 1);
  },
  [ServerMsg.artifact_latitude_quick_level](turn) {
    raiseSlot(turn, () => turn.form.whole('n', 1));
  },
  [ServerMsg.artifact_latitude_preview](turn) {
    const { position, level } = slotIn(turn);
    return { rewards: slotCost(position, 0, level) };
  },
  [ServerMsg.artifact_latitude_reset](turn) {
    const { hero, position, level } = slotIn(turn);
    demand(level > 0, 'malformed');
    hero.ld[position] = 0;
    // Gives back the full price from level 0. As `slotIn` asks for an open slot, a hero whose
    // level was reset must first grow to it again.
    return { rewards: grant(turn.me, slotCost(position, 0, level)) };
  },
} satisfies Routes;

/** Whether the hero has no use for a further artifact of this quality. */
export const hasAsGood = (turn: Turn, hero: number, quality: number): boolean => {
  // A hero who is not owned counts as quality 0, so only the stock decides.
  const record = turn.me.heroes.find(({ uuid }) => uuid === hero);
  return owned(turn.me, artifactKey(hero, quality)) > 0 || (record?.atf.q ?? 0) >= quality;
};
