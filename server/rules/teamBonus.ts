import type { Attrs } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { HonourBonus, type HonourBonusKind, levelGain, roleStages } from '../content/honour';

/** What all heroes of a player enjoy: whole numbers, and shares. */
export interface TeamBonus {
  gains: Attrs;
  shares: Attrs;
}

/** The sum of a special bonus over the ranks reached. */
export const honourBonus = (me: Account, kind: HonourBonusKind): number =>
  roleStages.slice(0, me.honour.type).reduce((sum, { advAttributeType, advAttributeNum }) => {
    const place = advAttributeType.indexOf(HonourBonus[kind]);
    return sum + (place < 0 ? 0 : advAttributeNum[place]!);
  }, 0);

/** The flat bonus of the honour levels, `ahead` levels from now. */
export function honourGains(me: Account, ahead = 0): Attrs {
  const before = roleStages.slice(0, me.honour.type - 1).reduce((sum, rank) => sum + rank.stageLevel, 0);
  const levels = before + me.honour.level + ahead;
  const kinds = { damage: 'honourDamage', defense: 'honourDefense', life: 'honourLife' } as const;
  return Object.fromEntries(
    Object.entries(kinds).map(([key, kind]) => {
      const gain = levelGain[key as keyof typeof levelGain] * levels;
      return [key, Math.round(gain * (1 + honourBonus(me, kind)))];
    }),
  );
}

export function teamBonus(me: Account): TeamBonus {
  const gains = honourGains(me);
  for (const key of ['damage', 'defense', 'life'] as const) gains[key]! += honourBonus(me, key);
  return {
    gains,
    shares: {
      critical: honourBonus(me, 'critical'),
      repelEffectPre: honourBonus(me, 'repel'),
      reduceHurt: honourBonus(me, 'reduceHurt'),
    },
  };
}
