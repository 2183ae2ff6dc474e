/*
 * Adds up what honour, statue, fishing and star signs give to the heroes of one class. teamBonus
 * starts from the flat honour gains, adds the other flat parts to the same three keys, and
 * collects the rest as shares. It only reads the account and builds new sums on each call.
 */
import type { Attrs } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { HonourBonus, type HonourBonusKind, levelGain, roleStages } from '../content/honour';
import { gather } from '../content/series';
import { blessedAttribute, statueBless, statueLevels } from '../content/statue';
import { fishingBonus } from './fishing';
import { starBonus } from './starSigns';

/** What the heroes of a player enjoy together: whole numbers, and shares. */
export interface TeamBonus {
  gains: Attrs;
  shares: Attrs;
}

/** The sum of a special bonus over the ranks reached. */
export const honourBonus = (me: Account, kind: HonourBonusKind): number =>
  roleStages.slice(0, me.honour.type).reduce((sum, { advAttributeType, advAttributeNum }) => {
    // A rank that lacks this kind gives -1 and adds nothing.
    const place = advAttributeType.indexOf(HonourBonus[kind]);
    return sum + (place < 0 ? 0 : advAttributeNum[place]!);
  }, 0);

/** The flat bonus of the honour levels, `ahead` levels from now. */
export function honourGains(me: Account, ahead = 0): Attrs {
  // Only the ranks below the current one count in full. At rank 3, level 4, with ranks of 10
  // levels each, that is 10 + 10 + 4 = 24 levels.
  const before = roleStages.slice(0, me.honour.type - 1).reduce((sum, rank) => sum + rank.stageLevel, 0);
  const levels = before + me.honour.level + ahead;
  const kinds = { damage: 'honourDamage', defense: 'honourDefense', life: 'honourLife' } as const;
  return Object.fromEntries(
    Object.entries(kinds).map(([key, kind]) => {
      const gain = levelGain[key as keyof typeof levelGain] * levels;
      // These kinds raise only the part that comes from levels: a gain of 200 with a bonus of 0.1
      // becomes 220.
      return [key, Math.round(gain * (1 + honourBonus(me, kind)))];
    }),
  );
}

/** What the statue's levels add up to: class -> attack, defence and life. */
export function statueAttr(me: Account): Record<string, number[]> {
  const sums: Record<string, number[]> = { 1: [0, 0, 0], 2: [0, 0, 0], 3: [0, 0, 0], 4: [0, 0, 0] };
  // The row at 0 is skipped: level 2 takes rows 1 and 2, level 0 none.
  for (const { heroType, attributeType, attributeNum } of statueLevels.slice(1, me.statue.level + 1)) {
    // attributeType counts from 1, the places in the sums from 0.
    sums[heroType]![attributeType! - 1]! += attributeNum;
  }
  return sums;
}

/** The bonus for heroes of one class. */
export function teamBonus(me: Account, heroType: number): TeamBonus {
  const gains = honourGains(me);
  const statue = statueAttr(me)[heroType]!;
  (['damage', 'defense', 'life'] as const).forEach((key, i) => {
    // The order of the keys must match the places in statueAttr: attack, defence, life.
    gains[key]! += honourBonus(me, key) + statue[i]!;
  });
  const fishing = fishingBonus(me, heroType);
  const stars = starBonus(me);
  for (const key of Object.keys(gains)) gains[key]! += (fishing[key] ?? 0) + (stars.gains[key] ?? 0);
  const shares: Attrs = {
    critical: honourBonus(me, 'critical'),
    repelEffectPre: honourBonus(me, 'repel'),
    reduceHurt: honourBonus(me, 'reduceHurt'),
  };
  for (const { level, attributeValue } of statueBless.slice(1, me.statue.bless + 1)) {
    gather(shares, { [blessedAttribute(level)]: attributeValue });
  }
  // What is in gains was added above; without the filter it would count a second time, as a share.
  gather(shares, Object.fromEntries(Object.entries(fishing).filter(([key]) => !(key in gains))));
  gather(shares, stars.shares);
  return { gains, shares };
}
