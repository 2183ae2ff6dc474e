import { DataCfg } from '../data/DataCfg';
import { DataProxy } from '../data/DataProxy';
import type {
  BossRageRow,
  HeroBuffsRow,
  HeroBulletSkillsRow,
  HeroDebuffsRow,
  HeroHurtSkillsRow,
  HeroRow,
  HeroSkillEnergiesRow,
  HeroSkillsRow,
  HeroSummonersRow,
} from '../data/tables';
import { problem } from './problem';
import { STAT_KEYS } from './stats';

type Row = Record<string, unknown>;

/** What a battle reads of a table. Fields of one line: those that levels add to first, then those of the base row. */
interface Shape {
  id: string;
  level: string;
  sum: string[];
  each: string[];
  /** Lists of texts like "10:5", whose parts are added one by one. */
  parts?: string[];
  numbers: string[];
  lists: string[];
  texts: string[];
  textLists: string[];
}

const words = (line = '') => line.split(/\s+/).filter(Boolean);

const trigger = (kind: 'Buff' | 'Debuff') =>
  words(`
  subBuffId subBuffEffectType subBuffTarget trigger${kind}Id mustAdd${kind}Id trigger${kind}Weight
  trigger${kind}Weight1`);

const rages: Shape = {
  id: 'heroId',
  level: '',
  sum: [],
  each: [],
  numbers: words('addAttributeCondition1 lossLifeProportion'),
  lists: words('addAttributeCondition2 addAttributeNum1 addAttributeNum2 lossLifeProportion2'),
  texts: [],
  textLists: words('addAttributeType1 addAttributeType2 lossLifeProportion1'),
};

const hero: Shape = {
  id: 'uuid',
  level: '',
  sum: [],
  each: [],
  numbers: [
    ...STAT_KEYS,
    ...words(`heroId heroType typeDistinguish campsite heroHeight ready nearAttackRange nearFar bulletSpeed bulletRange
      range`),
  ],
  lists: words('talentType talentStorageNum'),
  texts: words('animation1 bullet attackSound'),
  textLists: [],
};

const shapes = {
  hero,
  heroSkills: {
    id: 'talentType',
    level: 'skillNum',
    sum: words(`triggerCondition1 triggerWeight isTriggerTimes isDisappear reduceCondition reduceConditionNum
      lossLifeProportion energyAbsorbDamage energyBearDamage`),
    each: words(`triggerConditionNum triggerConditionNum2 triggerWeight2 triggerWeight3 effectType target damageWeight
      callWeight bulletWeight buffWeight debuffWeight lossLifeProportion2`),
    parts: ['triggerConditionNum3'],
    numbers: words('triggerCondition triggerCondition2 triggerConditionNum1 triggerWeight1'),
    lists: words(`coordinate buffId buffId1 debuffId debuffId1 bulletSkillId bulletSkillId1 damageId damageId1 callId
      callId1 unlockCondition unlockNum`),
    texts: words('talentDisplay talentAnimation skillSound'),
    textLists: ['lossLifeProportion1'],
  },
  heroSkillEnergies: {
    id: 'heroId',
    level: 'energyLevel',
    sum: ['initialEnergy'],
    each: words('energyRestoreType energyRestoreNum1'),
    numbers: ['energyLimit'],
    lists: words('unlockEnergyType unlockEnergyType1'),
    texts: [],
    textLists: [],
  },
  heroBuffs: {
    id: 'buffId',
    level: 'buffLevel',
    sum: words(`animationTime subBuffRange cureEffectInterval lifeEffect cureEffect convertProportion onceLayer layerNum
      duration retainLife retainLifePre rebirthLifePre buffAttenuationTime buffType cleanDebuff explode explodeHurtRange
      expRepel buffEffectInterval buffEffectRange shieldReboundNum shieldReboundRange shieldReduceTime
      triggerBuffStorey skillHurt buffDisappear buffSize restoreEnergy addBuffType addBuffTypeWeight
      reduceAttackerEnergy buffReduceCondition buffReduceConditionNum hurtChangeLife hurtChangeLifeLimit`),
    each: [
      ...trigger('Buff'),
      ...words(`cureEffectNum cureAdd bkb addAttributesNum buffAttenuationNum buffTypeNum buffAdditionNum explodeHurtType
        explodeHurtNum explodeHurtLimit shieldReduceNum cleanDebuffId`),
    ],
    numbers: words(`sureRefresh buffCancel bindingBullet buffHanging effectPile buffStorey image image1 contactShield
      cureTriggerCondition treatmentTransform skillDamageType isMainBuff energyBearDamage energyAbsorbDamage proportion`),
    lists: ['bkb1'],
    texts: words('buffRes buffAnimation explodeAnimation'),
    textLists: words('addAttributes shieldReduceType text'),
  },
  heroDebuffs: {
    id: 'debuffId',
    level: 'debuffLevel',
    sum: words(`animationTime dodge controlReduction reduceControlTime subBuffRange onceLayer layerNum duration
      debuffAttenuationTime debuffAdditionType additionalPhysicsHurt additionalMagicHurt additionalHurt transferAttribute
      transferAttributeLimit transferAttributeTime continuedHurt skillTimeInterval skillRange lifeLossLimit
      lifePreLossLimit lossLifePre reduceEnergy triggerDebuffStorey debuffDisappear debuffSize addDebuffType
      addDebuffTypeWeight addDamageNum`),
    each: [
      ...trigger('Debuff'),
      ...words(
        'debuffType reduceAttributeNum debuffAttenuationNum debuffTypeNum debuffAdditionNum addDamageConditionNum',
      ),
    ],
    numbers: words(`sureRefresh debuffCancel bindingBullet debuffHanging effectPile debuffStorey image image1 silent1
      silent2 silent3 rangeTarget skillDamageType damageChangeLife vampirism addDamageCondition lifeLossTime isMainBuff
      proportion`),
    lists: ['avoidSilent'],
    texts: words('buffRes debuffAnimation'),
    textLists: words('reduceAttribute text'),
  },
  heroHurtSkills: {
    id: 'damageId',
    level: 'damageLevel',
    sum: words('dodge resist damageHurtRange damageRepel lossLifeLimit'),
    each: words('damageMultiple damageMultiple1 bonusTargetNum bonusDamageNum'),
    numbers: words('bonusDamageTarget bonusDamageType'),
    lists: [],
    texts: [],
    textLists: [],
  },
  heroBulletSkills: {
    id: 'bulletId',
    level: 'bulletLevel',
    sum: words(`dodge resist bulletRangeInterrupt inherit bulletTimeInterval bulletPenetrate bulletCatapult
      bulletTreatment bulletSpeed bulletRange bulletHurtRange bulletHurtReduce bulletHurtRange2 bulletHurtRange3
      lossLifeLimit bulletRepelReduce bulletRepelEnhance bulletSize bulletRangeEnergy inheritEnergy bulletStrikeNum
      bulletRecoveryRnergy`),
    each: words(`bulletNum bulletHurt bulletHurt1 cureEffectNum cureAdd bonusDamageNum bonusTargetNum bulletHurtRange1
      penetrationBulletDamage`),
    numbers: words(`bulletTarget appointBulletTarget bulletTime bulletAdmission bulletHurtEnhance hurtDefend vampirism
      bulletChangeLife bulletCatapultInterval cureTriggerCondition bonusDamageTarget bonusDamageType`),
    lists: [],
    texts: words('bulletRes launch'),
    textLists: [],
  },
  heroSummoners: {
    id: 'callId',
    level: 'callLevel',
    sum: words('callTimeInterval callSustainTime callAdditionalHurt'),
    each: words('callType callNum callInheritNum callAdditionNum'),
    numbers: words('callPosition callPosition1'),
    lists: [],
    texts: [],
    textLists: words('callInheritType callAdditionType'),
  },
  linkageChallengeRages: rages,
  heroTrialSupers: rages,
} satisfies Record<string, Shape>;

type Table = keyof typeof shapes;

const isBase = (table: Table, row: Row) =>
  table === 'heroSkills' ? (row.skillNum as number) > 0 : row[shapes[table].level] === 1;

/** Merged rows by the list that they came from, so that new configuration starts anew. */
const known = new WeakMap<object, Map<string, Row | null>>();

function cached(table: Table, key: string, make: () => Row | null): Row | null {
  let rows = known.get(DataCfg[table]);
  if (!rows) known.set(DataCfg[table], (rows = new Map()));
  let row = rows.get(key);
  if (row === undefined) rows.set(key, (row = make()));
  return row;
}

/** Ids whose rows somebody has wanted. */
export const askedFor = (table: Table): Set<number> =>
  new Set([...(known.get(DataCfg[table])?.keys() ?? [])].map((key) => Number.parseInt(key, 10)));

/** The base row with the others added to it; null, and a line on the console, without a base row. */
function merge(table: Table, id: number, base: object | null, others: readonly object[]): Row | null {
  const shape: Shape = shapes[table];
  if (!base) {
    problem(`${table} has no base row ${id}`);
    return null;
  }
  const row = clean(shape, base as Row, `${table} ${id}`);
  for (const other of others as readonly Row[]) {
    if (isBase(table, other)) continue;
    const level = clean(shape, other, `${table} ${id}`);
    for (const field of shape.sum) (row[field] as number) += level[field] as number;
    for (const field of shape.each) addEach(row[field] as number[], level[field] as number[]);
    for (const field of shape.parts ?? []) addParts(row[field] as string[], level[field] as string[]);
  }
  return Object.freeze(row);
}

/** The base row's list decides how many there are; what a level leaves out adds nothing. */
function addEach(to: number[], more: readonly number[]): void {
  for (let i = 0; i < to.length; i++) to[i]! += more[i] ?? 0;
}

const whole = (text = '') => Number.parseInt(text, 10) || 0;

function addParts(to: string[], more: readonly string[]): void {
  for (let i = 0; i < to.length; i++) {
    const extra = (more[i] ?? '').split(':');
    const parts = to[i]!.split(':').map((part, k) => whole(part) + whole(extra[k]));
    to[i] = parts.join(':');
  }
}

/** A copy whose known fields all exist and are what they should be. */
function clean(shape: Shape, raw: Row, where: string): Row {
  const row: Row = { ...raw };
  const number = (value: unknown, field: string): number => {
    if (typeof value === 'number' && Number.isFinite(value)) return value;
    if (value !== undefined && value !== null && value !== '') problem(`${where}: "${field}" is no number`);
    return 0;
  };
  const list = (value: unknown): unknown[] =>
    Array.isArray(value) ? value : value === undefined || value === null || value === '' ? [] : [value];
  for (const field of [...shape.sum, ...shape.numbers]) row[field] = number(raw[field], field);
  for (const field of [...shape.each, ...shape.lists])
    row[field] = list(raw[field]).map((value) => number(value, field));
  for (const field of shape.texts) row[field] = raw[field] ? String(raw[field]) : '';
  for (const field of [...shape.textLists, ...(shape.parts ?? [])]) row[field] = list(raw[field]).map(String);
  return row;
}

/** Everybody who asks for the same levels shares the row, so nobody writes into it. */
function levelled<R>(
  table: Table,
  baseOf: (id: number) => R | null,
  rowsOf: (id: number, levels: readonly number[]) => R[],
): (id: number, levels: readonly number[]) => Required<R> | null {
  return (id, levels) =>
    cached(table, `${id}|${levels.join()}`, () =>
      merge(table, id, baseOf(id) as object | null, rowsOf(id, levels) as object[]),
    ) as Required<R> | null;
}

export const buffRow = levelled<HeroBuffsRow>('heroBuffs', DataProxy.getBuffBaseById, DataProxy.getBuffArr);
export const debuffRow = levelled<HeroDebuffsRow>('heroDebuffs', DataProxy.getDebuffBaseById, DataProxy.getDebuffArr);
export const damageRow = levelled<HeroHurtSkillsRow>(
  'heroHurtSkills',
  DataProxy.getDamageBaseById,
  DataProxy.getDamageArr,
);
export const bulletRow = levelled<HeroBulletSkillsRow>(
  'heroBulletSkills',
  DataProxy.getSkillBulletBaseCfgById,
  DataProxy.getSkillBulletArr,
);
export const summonRow = levelled<HeroSummonersRow>(
  'heroSummoners',
  DataProxy.getSummonBaseById,
  DataProxy.getSummonArr,
);

/** What opens levels of a hero's skills and energy. */
export interface Growth {
  heroStar: number;
  heroQuality: number;
  heroArtiId: number;
}

export interface UnlockedSkill {
  /** The skill with everything that the hero has unlocked of it. */
  row: HeroSkillsRow;
  /** The single rows behind it: they tell which levels of its effects the skill grants. */
  unlocked: readonly HeroSkillsRow[];
}

/** Null while the hero has not unlocked the skill. */
export function skillOf(id: number, { heroStar, heroQuality, heroArtiId }: Growth): UnlockedSkill | null {
  const base = DataProxy.getSkillBaseCfgById(id);
  const unlocked = DataProxy.getSkillArr(id, heroStar, heroQuality, heroArtiId);
  if (base && !unlocked.includes(base)) return null;
  const key = `${id}|${heroStar}|${heroQuality}|${heroArtiId}`;
  const row = cached('heroSkills', key, () => merge('heroSkills', id, base, unlocked));
  return row && { row: row as unknown as HeroSkillsRow, unlocked };
}

export function energyRow(heroId: number, { heroStar, heroQuality, heroArtiId }: Growth): HeroSkillEnergiesRow | null {
  const key = `${heroId}|${heroStar}|${heroQuality}|${heroArtiId}`;
  return cached('heroSkillEnergies', key, () => {
    const unlocked = DataProxy.getEnergyArr(heroId, heroStar, heroQuality, heroArtiId);
    return merge('heroSkillEnergies', heroId, DataProxy.getHeroEnergyBaseById(heroId), unlocked);
  }) as HeroSkillEnergiesRow | null;
}

/** How a boss grows stronger; null for heroes without such a row, which most are. */
export function bossRageRow(table: 'linkageChallengeRages' | 'heroTrialSupers', heroId: number): BossRageRow | null {
  return cached(table, `${heroId}`, () => {
    const row =
      table === 'heroTrialSupers'
        ? DataProxy.getLimitBossKBCfgByHeroId(heroId)
        : DataProxy.getLkBossKBCfgByHeroId(heroId);
    return row && clean(rages, { ...row }, `${table} ${heroId}`);
  }) as BossRageRow | null;
}

export function heroRow(id: number): HeroRow | null {
  return cached('hero', `${id}`, () => {
    const row = DataProxy.getHeroCfgById(id);
    if (!row) problem(`there is no hero ${id}`);
    return row && clean(hero, { ...row }, `hero ${id}`);
  }) as HeroRow | null;
}
