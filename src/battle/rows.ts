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

/** Fields whose values are of that type. */
type Of<Fields, Value> = {
  [Field in keyof Fields]-?: NonNullable<Fields[Field]> extends Value ? Field : never;
}[keyof Fields];

/** What a battle reads of a table. Fields of one line: those that levels add to first, then those of the base row. */
interface Shape<Fields = any> {
  id: keyof Fields;
  /** Rows above the first one, where a table has levels. */
  level?: keyof Fields;
  sum?: readonly Of<Fields, number>[];
  each?: readonly Of<Fields, readonly number[]>[];
  /** Lists of texts like "10:5", whose parts are added one by one. */
  parts?: readonly Of<Fields, readonly string[]>[];
  numbers?: readonly Of<Fields, number>[];
  lists?: readonly Of<Fields, readonly number[]>[];
  texts?: readonly Of<Fields, string>[];
  textLists?: readonly Of<Fields, readonly string[]>[];
  /** Left as they are: no battle reads them. */
  unread?: readonly (keyof Fields)[];
}
type Listed<S> = { [Kind in keyof S]: S[Kind] extends readonly (infer Field)[] ? Field : S[Kind] }[keyof S];

/** Every field of the row stands in its shape, under the kind of its value: the compiler sees to it. */
const shapeOf =
  <Fields>() =>
  <const S extends Shape<Fields>>(
    shape: S &
      ([Exclude<keyof Fields, Listed<S>>] extends [never] ? unknown : { missing: Exclude<keyof Fields, Listed<S>> }),
  ) =>
    shape as unknown as Shape;

type Word<Text extends string> = Text extends '' ? never : Text extends `${infer Rest}\n` ? Rest : Text;
type Words<Text extends string, Found = never> = Text extends `${infer First} ${infer Rest}`
  ? Words<Rest, Found | Word<First>>
  : Found | Word<Text>;

const words = <Text extends string>(text: Text) => text.split(/\s+/).filter(Boolean) as Words<Text>[];

const rages = shapeOf<BossRageRow>()({
  id: 'heroId',
  numbers: words('addAttributeCondition1 lossLifeProportion'),
  lists: words('addAttributeCondition2 addAttributeNum1 addAttributeNum2 lossLifeProportion2'),
  textLists: words('addAttributeType1 addAttributeType2 lossLifeProportion1'),
});

const hero = shapeOf<HeroRow>()({
  id: 'uuid',
  numbers: [
    ...STAT_KEYS,
    ...words(`heroId heroType typeDistinguish campsite heroHeight ready nearAttackRange nearFar bulletSpeed bulletRange
      range`),
  ],
  lists: words('talentType talentStorageNum'),
  texts: words('animation1 bullet attackSound'),
  unread: words('name occupation duty energyHero heroStation quality'),
});

const shapes = {
  hero,
  heroSkills: shapeOf<HeroSkillsRow>()({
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
    unread: words('talentId talentName talentName1 talentDec talentNum talentIcon talentArtifactId artifactId'),
  }),
  heroSkillEnergies: shapeOf<HeroSkillEnergiesRow>()({
    id: 'heroId',
    level: 'energyLevel',
    sum: ['initialEnergy'],
    each: words('energyRestoreType energyRestoreNum1'),
    numbers: ['energyLimit'],
    lists: words('unlockEnergyType unlockEnergyType1'),
  }),
  heroBuffs: shapeOf<HeroBuffsRow>()({
    id: 'buffId',
    level: 'buffLevel',
    sum: words(`animationTime subBuffRange cureEffectInterval lifeEffect cureEffect convertProportion onceLayer layerNum
      duration retainLife retainLifePre rebirthLifePre buffAttenuationTime buffType cleanDebuff explode explodeHurtRange
      expRepel buffEffectInterval buffEffectRange shieldReboundNum shieldReboundRange shieldReduceTime
      triggerBuffStorey skillHurt buffDisappear buffSize restoreEnergy addBuffType addBuffTypeWeight
      reduceAttackerEnergy buffReduceCondition buffReduceConditionNum hurtChangeLife hurtChangeLifeLimit`),
    each: [
      ...words(
        'subBuffId subBuffEffectType subBuffTarget triggerBuffId mustAddBuffId triggerBuffWeight triggerBuffWeight1',
      ),
      ...words(`cureEffectNum cureAdd bkb addAttributesNum buffAttenuationNum buffTypeNum buffAdditionNum explodeHurtType
        explodeHurtNum explodeHurtLimit shieldReduceNum cleanDebuffId`),
    ],
    numbers: words(`sureRefresh buffCancel bindingBullet buffHanging effectPile buffStorey image image1 contactShield
      cureTriggerCondition treatmentTransform skillDamageType isMainBuff energyBearDamage energyAbsorbDamage proportion`),
    lists: ['bkb1'],
    texts: words('buffRes buffAnimation explodeAnimation'),
    textLists: words('addAttributes shieldReduceType text'),
  }),
  heroDebuffs: shapeOf<HeroDebuffsRow>()({
    id: 'debuffId',
    level: 'debuffLevel',
    sum: words(`animationTime dodge controlReduction reduceControlTime subBuffRange onceLayer layerNum duration
      debuffAttenuationTime debuffAdditionType additionalPhysicsHurt additionalMagicHurt additionalHurt transferAttribute
      transferAttributeLimit transferAttributeTime continuedHurt skillTimeInterval skillRange lifeLossLimit
      lifePreLossLimit lossLifePre reduceEnergy triggerDebuffStorey debuffDisappear debuffSize addDebuffType
      addDebuffTypeWeight addDamageNum`),
    each: [
      ...words(
        'subBuffId subBuffEffectType subBuffTarget triggerDebuffId mustAddDebuffId triggerDebuffWeight triggerDebuffWeight1',
      ),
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
  }),
  heroHurtSkills: shapeOf<HeroHurtSkillsRow>()({
    id: 'damageId',
    level: 'damageLevel',
    sum: words('dodge resist damageHurtRange damageRepel lossLifeLimit'),
    each: words('damageMultiple damageMultiple1 bonusTargetNum bonusDamageNum'),
    numbers: words('bonusDamageTarget bonusDamageType'),
  }),
  heroBulletSkills: shapeOf<HeroBulletSkillsRow>()({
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
    texts: words('bulletRes launch'),
  }),
  heroSummoners: shapeOf<HeroSummonersRow>()({
    id: 'callId',
    level: 'callLevel',
    sum: words('callTimeInterval callSustainTime callAdditionalHurt'),
    each: words('callType callNum callInheritNum callAdditionNum'),
    numbers: words('callPosition callPosition1'),
    textLists: words('callInheritType callAdditionType'),
  }),
  linkageChallengeRages: rages,
  heroTrialSupers: rages,
};

type Table = keyof typeof shapes;

const isBase = (table: Table, row: Row) =>
  table === 'heroSkills' ? (row.skillNum as number) > 0 : row[shapes[table].level as string] === 1;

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
    for (const field of shape.sum ?? []) (row[field] as number) += level[field] as number;
    for (const field of shape.each ?? []) addEach(row[field] as number[], level[field] as number[]);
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
  for (const field of [...(shape.sum ?? []), ...(shape.numbers ?? [])]) row[field] = number(raw[field], field);
  for (const field of [...(shape.each ?? []), ...(shape.lists ?? [])])
    row[field] = list(raw[field]).map((value) => number(value, field));
  for (const field of shape.texts ?? []) row[field] = raw[field] ? String(raw[field]) : '';
  for (const field of [...(shape.textLists ?? []), ...(shape.parts ?? [])]) row[field] = list(raw[field]).map(String);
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
