/*
 * Builds small battles for tests and moves them through time. `field` writes the configuration
 * into the shared `DataCfg`, creates the battle with a scripted generator, adds the fighters, and
 * then either starts the fight or leaves everybody standing; `duel` is the short form for one
 * against one. After that a test calls `run` to let time pass and `give` to hand out effects. As
 * `DataCfg` is global, a later `field` replaces the configuration under a battle built earlier.
 */
import { BATTLE_TYPE } from '../data/Const';
import { type ConfigTables, DataCfg } from '../data/DataCfg';
import type { HeroRow, HeroSkillsRow } from '../data/tables';
import type { BaseHero } from './BaseHero';
import { BattleManager, type BattleOptions } from './BattleManager';
import { BUFF_ASSORT } from './enums';
import { Random } from './Random';
import { type BattleProp, calculateHeroProp } from './stats';
import type { Camp, FighterInitData } from './types';

/** Draws what a test says, and afterwards always 99, at which nothing happens by chance. */
class ScriptedRandom extends Random {
  constructor(private readonly draws: number[]) {
    super();
  }
  /**
   * The result of the base call is dropped, and the value returned is not fitted to `min` and
   * `max`: with draws of [5], a call for 1 to 3 still gives 5.
   */
  override seedRandom(min?: number, max?: number): number {
    super.seedRandom(min, max);
    return this.draws.shift() ?? 99;
  }
}

const plainRow: Partial<HeroRow> = {
  heroType: 1,
  attackRange: 0,
  animation1: 'test',
  heroHeight: 180,
  typeDistinguish: 1,
  talentType: [],
  talentStorageNum: [],
  energyHero: 0,
  nearAttackRange: 20,
  nearFar: 1,
  attackSound: '',
  bullet: 'test',
  bulletSpeed: 800,
  bulletRange: 1200,
};

const plainStats = { life: 1000, physicsDamage: 100, movingSpeed: 100, attackSpeed: 1 };

export interface TestFighter extends Partial<BattleProp>, Partial<Pick<FighterInitData, 'pos' | 'scale' | 'energy'>> {
  heroId?: number;
  camp?: Camp;
  x?: number;
  y?: number;
  stars?: number;
  quality?: number;
  batSeatIdx?: number;
  /** What its hero row says besides the stats. */
  row?: Partial<HeroRow>;
}

/**
 * Rows may be partial, so a test names only the columns it needs.
 */
type Tables = { [Name in keyof ConfigTables]?: ConfigTables[Name] extends (infer Row)[] ? Partial<Row>[] : unknown };

export interface FieldOptions extends Partial<BattleOptions> {
  tables?: Tables;
  constants?: Partial<typeof DataCfg.constConfig>;
  /** Scripted draws of the seeded generator. */
  draws?: number[];
  /** Otherwise everybody stands still and only skills and effects go on. */
  fight?: boolean;
}

/** A battle of the given fighters under the given configuration; whatever is left out is plain or empty. */
export function field(fighters: TestFighter[], options: FieldOptions = {}) {
  const { tables = {}, constants, draws = [], fight = false, battleType = BATTLE_TYPE.BARRIER, ...rest } = options;
  const { hero = [], ...others } = tables;
  // The tables are emptied before those of the test are assigned, otherwise rows of an earlier
  // battle would still be found. A table outside this list keeps what was last assigned to it.
  for (const name of BATTLE_TABLES) (DataCfg as any)[name] = [];
  Object.assign(DataCfg, others);
  DataCfg.constConfig = { ...CONSTANTS, ...constants } as typeof DataCfg.constConfig;
  // A fighter without an id gets its place counted from 1, the same number that `addFighter`
  // receives below, so that its row is found. Further rows from `tables.hero` are for units that
  // join later.
  DataCfg.hero = [
    ...fighters.map(({ row, heroId }, place) => ({
      ...plainRow,
      uuid: heroId ?? place + 1,
      heroId: heroId ?? place + 1,
      ...row,
    })),
    ...(hero as Partial<HeroRow>[]).map((row) => ({ ...plainRow, heroId: row.uuid, ...row })),
  ] as HeroRow[];

  // The script is copied because drawing removes values from the array, and the list of the caller
  // should stay whole.
  const radMgr = new ScriptedRandom([...draws]);
  const battle = new BattleManager({ battleType, radMgr, ...rest });
  const placed = fighters.map((spec, place) => {
    // The first fighter is camp 1 and all others are camp 2 unless they say otherwise; several
    // enemies without an `x` therefore stand together at 100.
    const { heroId = place + 1, camp = place === 0 ? 1 : 2, x = camp === 1 ? -100 : 100, y = 0 } = spec;
    const { stars = 0, quality = 0, batSeatIdx = place + 1, pos, scale, energy, row, ...stats } = spec;
    const prop = calculateHeroProp({ ...plainStats, ...stats });
    // `calculateHeroProp` sets `lifeCurrent` to the full life, so a given value has to be put
    // back: 300 of 1000 would otherwise begin as 1000.
    if (stats.lifeCurrent !== undefined) prop.lifeCurrent = stats.lifeCurrent;
    const init = { heroId, camp, direction: camp === 1 ? 1 : -1, prop, stars, quality, artiId: 0, battleType } as const;
    return battle.addFighter({ ...init, heroPos: { x, y }, endPos: { x, y }, batSeatIdx, pos, scale, energy })!;
  });
  if (fight) battle.startFight();
  else for (const fighter of placed) standStill(fighter);
  return { battle, radMgr, fighters: placed };
}

/** It has begun to fight, but looks for nobody. */
function standStill(fighter: BaseHero): void {
  // The empty method lies on the instance and hides that of the class; a test that deletes it lets
  // the fighter search again.
  fighter.searchEnemy = () => {};
  fighter.isFightStart = true;
  // `startFight` is not called on this path, so skills and energy are started here by hand.
  fighter.skillMgr?.startSkill();
  fighter.energyMgr?.startEnergy();
}

/** One fighter of each side, `a` on the left. */
export function duel({ a = {}, b = {}, ...options }: FieldOptions & { a?: TestFighter; b?: TestFighter } = {}) {
  const { battle, radMgr, fighters } = field([a, b], options);
  return { battle, radMgr, a: fighters[0]!, b: fighters[1]! };
}

export function run(battle: BattleManager, seconds: number, { frame = 1 / 60 } = {}): void {
  // Rounding to whole frames keeps a tiny division error from costing a frame: 0.05 seconds are 3
  // frames, 0.32 are 19.
  for (let left = Math.round(seconds / frame); left > 0; left--) battle.update(frame);
}

/** One fighter releases an effect onto another. */
export function give(releaser: BaseHero, bearer: BaseHero, { buff, debuff, levels = [1], skill = {} }: Gift): void {
  // A buff wins if both ids are given, and one of them must be there, since the `!` below only
  // quiets the type check.
  const isBuff = buff !== undefined;
  bearer.addBuff({
    releaser,
    buffType: isBuff ? BUFF_ASSORT.BUFF : BUFF_ASSORT.DEBUFF,
    realBId: (isBuff ? buff : debuff)!,
    id1Arr: levels,
    skillInfo: { talentType: 900, isDisappear: 0, triggerCondition: 0, ...skill } as HeroSkillsRow,
    mainBuff: null,
    dodge: false,
    releaserCamp: releaser.camp,
  });
}

interface Gift {
  buff?: number;
  debuff?: number;
  levels?: number[];
  skill?: Partial<HeroSkillsRow>;
}

/**
 * `hero` is absent because `field` replaces that table completely each time.
 */
const BATTLE_TABLES = [
  'heroSkills',
  'heroSkillEnergies',
  'heroBuffs',
  'heroDebuffs',
  'heroHurtSkills',
  'heroBulletSkills',
  'heroSummoners',
  'glyphsEnergys',
  'linkageChallengeRages',
  'heroTrialSupers',
] as const satisfies readonly (keyof ConfigTables)[];

/**
 * Defaults under the `constants` of a test, which override them one by one.
 */
const CONSTANTS = {
  knockbackSpeed: 400,
  remoteAttack: 150,
  continuousRepel: 0.5,
  auxiliaryAttackDecline: 0.5,
  shooterAttackDecline: 0.6,
  mageAttackDecline: 0.7,
  heroDamageMinCoefficient: 0.1,
};
