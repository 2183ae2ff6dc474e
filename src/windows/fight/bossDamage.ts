import { BATTLE_TYPE } from '../../data/Const';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { damageTier, tierBelow } from '../../data/lookups/makers';

interface Tier {
  level: number;
  damageValue: number;
}

/** Rewards that a boss battle earns by damage, smallest first. */
export const tiersOf = (type: BATTLE_TYPE): Tier[] => {
  if (type === BATTLE_TYPE.GUILD_BOSS) {
    return DataCfg.guildHuntingRewards.map(({ boxlevel, damageValue }) => ({ level: boxlevel, damageValue }));
  }
  const { linkageId } = GameData.LinkageChallengeInfo;
  const rows =
    type === BATTLE_TYPE.LIMIT_BOSS
      ? DataCfg.heroTrialRewards
      : DataCfg.linkageChallengeRewards.filter(({ timeNum }) => timeNum === linkageId);
  return rows.map(({ rewardLevel, damageValue }) => ({ level: rewardLevel, damageValue }));
};

/** The player's best against this boss so far. */
export function bestDamage(type: BATTLE_TYPE): number {
  if (type === BATTLE_TYPE.GUILD_BOSS) return GameData.GuildData.guildHuntingInfo?.maxHurt ?? 0;
  if (type === BATTLE_TYPE.LK_BOSS) return GameData.LinkageChallengeInfo.maxHurt ?? 0;
  return GameData.HeroTrialData.mHurt ?? 0;
}

/** How far the damage has come on its way to the next reward. */
export function bossProgress(tiers: readonly Tier[], damage: number) {
  const next = damageTier(tiers, damage) ?? { level: 0, damageValue: 0 };
  const from = tierBelow(tiers, 'level', next.level).damageValue;
  const share = next.damageValue > from ? (damage - from) / (next.damageValue - from) : 1;
  return {
    goal: next.damageValue,
    /** Between the last reward and the next. */
    share: Math.min(1, Math.max(0, share)),
    /** Of the whole way to the next, as the label tells it. */
    reached: Math.min(1, damage / (next.damageValue || 1)),
    label: `${damage}/${next.damageValue}`,
    /** The reward that is worked on, or the last one. */
    nextLevel: next.level,
    /** The highest reward earned, as its chest is shown. */
    earnedLevel: damage >= (tiers.at(-1)?.damageValue ?? Infinity) ? next.level : Math.max(0, next.level - 1),
  };
}

/** Chests earned by this damage that the player has not claimed before. */
export const newBoxes = (tiers: readonly Tier[], damage: number, got: Readonly<Record<string, unknown>>): number =>
  tiers.filter(({ level, damageValue }) => damageValue <= damage && !got[level]).length;
