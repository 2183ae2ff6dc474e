/** The battle stats that a hero record and a hero row carry, by name. */
export const STAT_KEYS = [
  'physicsDamage',
  'magicDamage',
  'life',
  'defense',
  'broken',
  'repel',
  'attackSpeed',
  'attackRange',
  'movingSpeed',
  'repelEffectPre',
  'repelResist',
  'physicsResist',
  'magicResist',
  'critical',
  'criticalHurt',
  'criticalResist',
  'resistWeight',
  'resistDamage',
  'dodge',
  'sucking',
  'rebound',
  'heal',
  'cureEffect',
  'lifeRecovery',
  'burnResist',
  'methysisResist',
  'bleedingResist',
  'electricResist',
  'burnHurt',
  'methysisHurt',
  'bleedingHurt',
  'electricHurt',
  'moderateResist',
  'vertigoResist',
  'frostResist',
  'tieResist',
  'controlReduction',
  'reduceControlTime',
  'finalHurt',
  'reduceHurt',
  'nearReduce',
  'remoteReduce',
  'damageReduce',
  'physicsHurt',
  'magicHurt',
  'nearHurt',
  'remoteHurt',
  'criticalHurtResist',
  'lifeInjury',
] as const;

export type StatKey = (typeof STAT_KEYS)[number];

/** What a fighter is made from: 49 stats and the life with which it begins. */
export type BattleProp = Record<StatKey, number> & { lifeCurrent: number };

const statKeys: ReadonlySet<string> = new Set(STAT_KEYS);
/** Rows and the server name stats by text; nothing but these names is ever looked up. */
export const isStatKey = (name: string): name is StatKey => statKeys.has(name);

const finite = (value: unknown): number => (typeof value === 'number' && Number.isFinite(value) ? value : 0);

/** Picks the stats out of a record of the server or a hero row; whatever is no number counts as 0. */
export function calculateHeroProp(attrs: Readonly<Record<string, unknown>>): BattleProp {
  const prop = {} as BattleProp;
  for (const key of STAT_KEYS) prop[key] = finite(attrs[key]);
  prop.lifeCurrent = prop.life;
  return prop;
}

/** The stats that effects change. `lifeInjury` stays as it came; the recovery factor starts at 1 for everyone. */
export const FIGHTER_STATS = [
  ...STAT_KEYS.slice(0, STAT_KEYS.indexOf('physicsHurt')),
  'finalLifeRecovery',
  ...STAT_KEYS.slice(STAT_KEYS.indexOf('physicsHurt'), -1),
] as readonly FighterStat[];

export type FighterStat = Exclude<StatKey, 'lifeInjury'> | 'finalLifeRecovery';
type Current = Record<FighterStat, number>;
type Base = { [Stat in FighterStat as `O${Stat}`]: number };

/**
 * Every stat twice: `Olife` is the base value, `life` the one that all formulas read. Recomputing begins by copying the
 * base over the current values, so both sets lie in one block each.
 */
class StatBlock {
  private readonly base = new Float64Array(FIGHTER_STATS.length);
  private readonly current = new Float64Array(FIGHTER_STATS.length);

  initBasePropData(prop: BattleProp): void {
    FIGHTER_STATS.forEach((stat, i) => {
      this.base[i] = stat === 'finalLifeRecovery' ? 1 : finite(prop[stat]);
    });
    this.resetDynamicPropData();
  }

  resetDynamicPropData(): void {
    this.current.set(this.base);
  }

  static {
    FIGHTER_STATS.forEach((stat, i) => {
      for (const [name, block] of [
        [stat, 'current'],
        [`O${stat}`, 'base'],
      ] as const) {
        Object.defineProperty(StatBlock.prototype, name, {
          get(this: StatBlock) {
            return this[block][i];
          },
          set(this: StatBlock, value: number) {
            this[block][i] = value;
          },
        });
      }
    });
  }
}

export const FighterStats = StatBlock as new () => StatBlock & Current & Base;
export type FighterStats = InstanceType<typeof FighterStats>;
