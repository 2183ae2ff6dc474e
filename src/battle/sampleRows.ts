/*
 * Builds a linked set of config rows once, when the module is imported, and exports it as one
 * table object. Rows for buffs, debuffs, damage, bullets and summons come first and take their ids
 * from their places in the arrays. Loops then wrap these rows in skills, which `add` pushes into
 * two shared arrays, and the finished id list is dealt out over the heroes. The order of the
 * statements therefore matters: heroes must be built after the last `add`, and a row put in the
 * middle of an array shifts the ids that other rows refer to.
 */
import type { ConfigTables } from '../data/DataCfg';
import type {
  HeroBuffsRow,
  HeroBulletSkillsRow,
  HeroDebuffsRow,
  HeroHurtSkillsRow,
  HeroRow,
  HeroSkillEnergiesRow,
  HeroSkillsRow,
  HeroSummonersRow,
} from '../data/tables';
import { APPOINT_TARGET } from './aims';
import { BULLET_SKILL_TYPE } from './BulletSkill';
import { SKILL_EFFECT_TYPE, SKILL_TARGET, SKILL_TRIGGER, SKILL_TRIGGER_CON1 } from './enums';

/**
 * Heroes made for testing: together they have every trigger, every target rule, every kind of bullet with every way to
 * aim, every kind of damage, energy and effect.
 */

const values = (of: object) => Object.values(of).filter((value): value is number => typeof value === 'number');

/** Numbers that let each trigger come true in an ordinary battle; [0.5] for the others. */
const triggerNumbers: Partial<Record<SKILL_TRIGGER, number[]>> = {
  [SKILL_TRIGGER.BLOOD_LOSE]: [0.1],
  [SKILL_TRIGGER.SECOND]: [4],
  [SKILL_TRIGGER.ATTACK_TIME]: [3],
  [SKILL_TRIGGER.ATTACK_HP_LOWER]: [0.9],
  [SKILL_TRIGGER.BEGIN_SECOND]: [5],
  [SKILL_TRIGGER.BEGIN_SECOND_ONCE]: [3],
  [SKILL_TRIGGER.BEGIN_SEC_SEC]: [2, 5],
  [SKILL_TRIGGER.ENERGY]: [100, 200],
  [SKILL_TRIGGER.BEGIN_SEC]: [4],
  [SKILL_TRIGGER.SEC_SEC_SEC]: [2, 3, 4],
  [SKILL_TRIGGER.ATTACK_COOL]: [3],
  [SKILL_TRIGGER.HAVE_BUFF]: [1],
  [SKILL_TRIGGER.HAS_CONTROL_DEBUFF]: [2],
  [SKILL_TRIGGER.ENERGY_OVER_CD]: [50, 4],
  [SKILL_TRIGGER.DAMAGE_OVER_CD]: [0.02, 2],
};

/**
 * The two moments of casting used here: NORMAL is the default in `skillRow`, and IMMEDIATELY goes
 * to the triggers in the set below.
 */
const { NORMAL, IMMEDIATELY } = SKILL_TRIGGER_CON1;
/** Offered by other things than a question of the fighter, so that nothing else would cast them in time. */
const immediate = new Set<number>([
  SKILL_TRIGGER.ENERGY,
  SKILL_TRIGGER.ENEMY_ENERGY_SKILL,
  SKILL_TRIGGER.HAS_CONTROL_DEBUFF,
  SKILL_TRIGGER.ENERGY_OVER_CD,
]);

/**
 * Fills in what a caller leaves out. The spread comes last, so given fields win, and a field given
 * as undefined would wipe out its default too. Skills added without a trigger of their own are
 * thus offered at an attack, with a weight of 0.6.
 */
const skillRow = (row: Partial<HeroSkillsRow> & { talentType: number }): HeroSkillsRow =>
  ({
    skillNum: 1,
    triggerCondition: SKILL_TRIGGER.ATTACK,
    triggerCondition1: NORMAL,
    triggerConditionNum: [0.5],
    triggerWeight: 0.6,
    isTriggerTimes: 99,
    talentDisplay: 'SKILL_XS_1_1',
    skillSound: '',
    ...row,
  }) as HeroSkillsRow;

/**
 * The id of the first row in `heroBuffs`, used wherever a skill just needs some harmless effect to
 * give.
 */
const BUFF = 1;
/**
 * The id of the first row in `heroDebuffs`; keep that row first, or the enemy target skills below
 * give something else.
 */
const STUN = 1;
/**
 * Grows in step with `heroSkills`: the row at index n has the id at index n. Only `add` should
 * push to either.
 */
const skills: HeroSkillsRow[] = [];
const heroSkills: number[] = [];
/**
 * Ids follow the order of the calls: the first skill gets 1001, the 36th gets 1036. The id is
 * taken before the push, so it also tells the index in both arrays. The silencing debuff that
 * spares 1001 relies on this and spares the first skill added below.
 */
const add = (row: Partial<HeroSkillsRow>) => {
  const talentType = 1001 + heroSkills.length;
  heroSkills.push(talentType);
  skills.push(skillRow({ talentType, ...row }));
};
/**
 * Makes the part of a skill row that says what it does, as arrays with one entry. The name in
 * `list` is used twice: with 'buffId' and id 3 the result holds buffId: [3] and buffId1: [1]. The
 * effect rows in this module all have level 1 to go with that.
 */
const effect = (type: SKILL_EFFECT_TYPE, list: string, id: number, target: number): Partial<HeroSkillsRow> => ({
  effectType: [type],
  target: [target],
  [list]: [id],
  [`${list}1`]: [1],
});
const giveBuff = (id: number, target = SKILL_TARGET.OWNER) => effect(SKILL_EFFECT_TYPE.BUFF, 'buffId', id, target);
/**
 * Differs from `giveBuff` in its default target, the enemy in front instead of the owner.
 */
const giveDebuff = (id: number, target = SKILL_TARGET.ENEMY_FRONT) =>
  effect(SKILL_EFFECT_TYPE.DEBUFF, 'debuffId', id, target);

/**
 * Each row states only what sets it apart; the map adds the id and the common values first, so a
 * row's own duration or layerNum replaces them. References between rows, such as subBuffId: [1],
 * count from 1, not from 0.
 */
const heroBuffs: HeroBuffsRow[] = (
  [
    { addAttributes: ['physicsDamagePre', 'critical'], addAttributesNum: [0.1, 0.1], duration: 4 },
    { addAttributes: ['shield', 'invincible'], addAttributesNum: [0.1, 1], duration: 1, contactShield: 1 },
    { cureEffectInterval: 1, cureEffect: 0.5, lifeEffect: 0.01, treatmentTransform: 1, convertProportion: 1 },
    { buffEffectInterval: 1, buffEffectRange: 200, skillDamageType: 1, skillHurt: 0.3, restoreEnergy: 10 },
    {
      explode: 1,
      explodeHurtRange: 200,
      explodeHurtType: [1, 2, 4, 5, 6],
      explodeHurtNum: [50, 1, 0.1, 0.1, 0.1],
      explodeHurtLimit: [2],
    },
    { cleanDebuff: 1, bkb: [1], bkb1: [1] },
    { shieldReboundNum: 0.2, shieldReboundRange: 150, hurtChangeLife: 0.3, hurtChangeLifeLimit: 0.2 },
    { shieldReduceType: ['defensePre'], shieldReduceNum: [0.2], shieldReduceTime: 2, reduceAttackerEnergy: 5 },
    { energyBearDamage: 0.3, energyAbsorbDamage: 0.01, buffReduceCondition: 0.1, buffReduceConditionNum: 0.5 },
    { isMainBuff: 1, subBuffId: [1], subBuffEffectType: [1], subBuffTarget: [1], subBuffRange: 300 },
    {
      addBuffType: 1,
      addBuffTypeWeight: 0.5,
      mustAddBuffId: [1],
      triggerBuffWeight: [1, 1],
      triggerBuffWeight1: [2, 3],
    },
    {
      triggerBuffStorey: 2,
      triggerBuffId: [1],
      layerNum: 3,
      buffAttenuationTime: 1,
      addAttributes: ['sucking'],
      addAttributesNum: [0.2],
      buffAttenuationNum: [0.1],
    },
    { rebirthLifePre: 0.5, duration: 1 },
    { proportion: 1.2, buffCancel: 1, addAttributes: ['rebound', 'lifeRecovery'], addAttributesNum: [0.2, 0.01] },
    { duration: 3, addAttributes: ['energy'], addAttributesNum: [100] },
    { duration: 2 },
  ] satisfies Partial<HeroBuffsRow>[]
).map((row, place) => ({ buffId: place + 1, buffLevel: 1, onceLayer: 1, layerNum: 1, duration: 3, ...row }));
/**
 * Points at the row with rebirthLifePre, the thirteenth in the list above. It has to move along
 * when a row is put in before that one.
 */
const REVIVING_BUFF = 13;

/**
 * Numbered like the buffs, from 1. The last row refers to two others by place: it adds debuff 1
 * and triggers debuff 8, the one that reduces lifeLoss.
 */
const heroDebuffs: HeroDebuffsRow[] = (
  [
    { debuffType: [2], duration: 1, controlReduction: 1, reduceControlTime: 1 },
    { debuffType: [3, 5], duration: 1 },
    { debuffType: [4, 6], duration: 1 },
    {
      debuffType: [7],
      skillTimeInterval: 0.5,
      skillDamageType: 1,
      continuedHurt: 0.2,
      damageChangeLife: 0.2,
      vampirism: 1,
    },
    { debuffType: [8], skillDamageType: 3, continuedHurt: 0.5, skillRange: 200 },
    { silent1: 1, avoidSilent: [1001] },
    { silent2: 1, silent3: 1 },
    { reduceAttribute: ['lifeLoss'], reduceAttributeNum: [0.02], lifeLossTime: 1, lifeLossLimit: 2 },
    {
      reduceAttribute: ['physicsDamagePre', 'energy'],
      reduceAttributeNum: [0.2, 50],
      transferAttribute: 0.5,
      transferAttributeLimit: 0.5,
      transferAttributeTime: 3,
    },
    { additionalHurt: 0.2, reduceEnergy: 10, skillDamageType: 4, continuedHurt: 40, skillTimeInterval: 1 },
    { addDebuffType: 2, addDebuffTypeWeight: 1, mustAddDebuffId: [1], debuffDisappear: 1, triggerDebuffId: [8] },
  ] satisfies Partial<HeroDebuffsRow>[]
).map((row, place) => ({
  debuffId: place + 1,
  debuffLevel: 1,
  onceLayer: 1,
  layerNum: 1,
  duration: 3,
  dodge: 1,
  ...row,
}));

/**
 * One row for each bonusDamageType from 0 to 5, with ids 1 to 6. Odd types also hit a range of
 * 150. Type 1 has bonus numbers of 20 and 40 where the others have the fractions 0.1 and 0.2, and
 * type 5 alone fills damageMultiple1.
 */
const heroHurtSkills = [0, 1, 2, 3, 4, 5].map(
  (bonusDamageType): HeroHurtSkillsRow => ({
    damageId: bonusDamageType + 1,
    damageLevel: 1,
    damageMultiple: [1.2, 1.6],
    damageMultiple1: bonusDamageType === 5 ? [0.1] : [],
    resist: 1,
    dodge: 1,
    damageHurtRange: bonusDamageType % 2 ? 150 : 0,
    damageRepel: 1,
    bonusDamageTarget: 4,
    bonusTargetNum: [],
    bonusDamageType,
    bonusDamageNum: bonusDamageType === 1 ? [20, 40] : [0.1, 0.2],
    lossLifeLimit: 2,
  }),
);

/**
 * First one bullet for each type, with aim 1, then one APPOINT bullet for each aim. APPOINT with
 * aim 1 may thus appear twice, which only means one more skill.
 */
const bullets = [
  ...values(BULLET_SKILL_TYPE).map((bulletTarget) => ({ bulletTarget, appointBulletTarget: 1 })),
  ...values(APPOINT_TARGET).map((aim) => ({ bulletTarget: BULLET_SKILL_TYPE.APPOINT, appointBulletTarget: aim })),
];
/**
 * The place varies what the type does not: bullets at 0, 3, 6 and so on have bulletNum [1, 3], the
 * others [1]. `row` is spread last and brings the type and the aim.
 */
const heroBulletSkills = bullets.map(
  (row, place) =>
    ({
      bulletId: place + 1,
      bulletLevel: 1,
      bulletRes: 'test',
      bulletSize: 1,
      bulletSpeed: 700,
      bulletRange: 1500,
      bulletNum: place % 3 ? [1] : [1, 3],
      bulletTime: 0.1,
      bulletTimeInterval: 0.1,
      bulletAdmission: place === 3 ? 1 : 0,
      launch: 'fire',
      bulletHurt: [0.8],
      bulletHurt1: place === BULLET_SKILL_TYPE.TWO_WAY ? [0.5, 0.8] : [],
      bulletHurtRange: place === BULLET_SKILL_TYPE.MULTI ? 120 : 0,
      bulletHurtRange1: [0.4],
      bulletHurtReduce: 0.1,
      inherit: 0.5,
      resist: 1,
      dodge: 1,
      vampirism: 1,
      bulletChangeLife: 0.1,
      bulletRecoveryRnergy: 5,
      bulletPenetrate: 3,
      bulletStrikeNum: 2,
      penetrationBulletDamage: [1, 0.8, 0.5],
      bulletCatapult: 3,
      bulletCatapultInterval: 0.1,
      bulletTreatment: 3,
      cureTriggerCondition: 1,
      cureEffectNum: [0.5],
      cureAdd: [0.2, 0.4],
      ...row,
    }) as HeroBulletSkillsRow,
);

/**
 * Two rows that differ in where the summoned appear: callPosition -1 with callPosition1 2, and 100
 * with 3. Both call hero 901, so the extra hero row further down must keep that id.
 */
const heroSummoners: HeroSummonersRow[] = [-1, 100].map((callPosition, place) => ({
  callId: place + 1,
  callLevel: 1,
  callType: [901],
  callNum: [2],
  callTimeInterval: 0.5,
  callSustainTime: 5,
  callAdditionalHurt: 0.2,
  callInheritType: ['physicsDamage', 'life'],
  callInheritNum: [0.3, 0.3],
  callAdditionType: ['defense'],
  callAdditionNum: [10],
  callPosition,
  callPosition1: place + 2,
}));

// Runs before the other loops, so the first skill with a given trigger is the one made here, which
// `skillWith` depends on.
for (const triggerCondition of values(SKILL_TRIGGER)) {
  if (triggerCondition === SKILL_TRIGGER.NONE || triggerCondition === SKILL_TRIGGER.TODO) continue;
  // Only DIE_TO_REVIVE needs the buff that brings back to life; the other triggers get the plain
  // one, despite the name of the constant.
  const reviving = triggerCondition === SKILL_TRIGGER.DIE_TO_REVIVE ? giveBuff(REVIVING_BUFF) : giveBuff(BUFF);
  // DIE_TO_REVIVE is limited to 1 where the others have 20, so that a fighter cannot come back
  // again and again and keep a battle from ending.
  add({
    triggerCondition,
    triggerConditionNum: triggerNumbers[triggerCondition as SKILL_TRIGGER] ?? [0.5],
    triggerCondition1: immediate.has(triggerCondition) ? IMMEDIATELY : NORMAL,
    isTriggerTimes: triggerCondition === SKILL_TRIGGER.DIE_TO_REVIVE ? 1 : 20,
    ...reviving,
  });
}
for (const target of values(SKILL_TARGET)) {
  // A numeric enum also maps a number back to its name, and the prefix of that name picks the
  // side. Targets that name no enemy, the places on the field among them, get the buff.
  const isEnemy = SKILL_TARGET[target]!.startsWith('ENEMY');
  add(isEnemy ? giveDebuff(STUN, target) : giveBuff(BUFF, target));
}
// From here on there is one skill for each effect row, with the default ATTACK trigger, so a new
// row above is covered without a change here.
for (const { buffId } of heroBuffs) add(giveBuff(buffId));
for (const { debuffId } of heroDebuffs) add(giveDebuff(debuffId));
for (const { damageId } of heroHurtSkills) add(effect(SKILL_EFFECT_TYPE.DAMAGE, 'damageId', damageId, 0));
for (const { bulletId } of heroBulletSkills) add(effect(SKILL_EFFECT_TYPE.BULLET, 'bulletSkillId', bulletId, 0));
for (const { callId } of heroSummoners) add(effect(SKILL_EFFECT_TYPE.SUMMON, 'callId', callId, 0));
// What a cast or a death by a skill sets off has to name one that happens.
for (const skill of skills) {
  // Must come after the last `add`. The SKILL row shares the `heroSkills` array itself, but the
  // KILL_BY_SKILL row gets a copy, which would miss skills added later.
  const { SKILL, KILL_BY_SKILL } = SKILL_TRIGGER;
  if (skill.triggerCondition === SKILL || skill.triggerCondition === KILL_BY_SKILL) {
    skill.triggerConditionNum = skill.triggerCondition === SKILL ? heroSkills : [0, ...heroSkills];
  }
}

const HEROES = 34;
const skillWith = (trigger: SKILL_TRIGGER) =>
  skills.find(({ triggerCondition }) => triggerCondition === trigger)!.talentType;
/**
 * Skills are dealt out by the remainder of their index: the hero at place 0 gets 1001, 1035, 1069
 * and so on, the next one 1002, 1036, 1070.
 */
const hero = Array.from({ length: HEROES }, (_, place) => {
  const isRanged = place % 2 === 1;
  // Neighbours are alike and would get in each other's way.
  const talentType = heroSkills.filter((_skill, n) => n % HEROES === place);
  // REVIVE needs a fighter that does come back, so its owner also gets the skill that revives.
  // This push has to precede the row, where talentStorageNum is made as long as talentType.
  if (talentType.includes(skillWith(SKILL_TRIGGER.REVIVE))) talentType.push(skillWith(SKILL_TRIGGER.DIE_TO_REVIVE));
  // The place spreads the kinds of fighter: odd places are ranged, with 320 at place 1 and 960 at
  // place 33. Places divisible by 3 do magic damage and the others physical, and those divisible
  // by 5 have a lifeInjury of 0.3.
  return {
    uuid: place + 1,
    heroId: place + 1,
    heroType: 1 + (place % 4),
    attackRange: isRanged ? 300 + 20 * place : 0,
    animation1: 'test',
    heroHeight: 180,
    typeDistinguish: 1,
    talentType,
    talentStorageNum: talentType.map(() => 1),
    energyHero: 1,
    nearAttackRange: 20,
    nearFar: isRanged ? 0 : 1,
    bullet: 'test',
    bulletSpeed: 800,
    bulletRange: 1000,
    physicsDamage: place % 3 ? 100 : 0,
    magicDamage: place % 3 ? 0 : 110,
    life: 2500,
    defense: 20,
    repel: 20,
    attackSpeed: 1,
    movingSpeed: 120,
    critical: 0.2,
    criticalHurt: 0.5,
    resistWeight: 0.1,
    resistDamage: 0.5,
    dodge: 0.05,
    controlReduction: 0.1,
    burnHurt: 0.1,
    methysisHurt: 0.1,
    bleedingHurt: 0.1,
    electricHurt: 0.1,
    lifeInjury: place % 5 ? 0 : 0.3,
  } as HeroRow;
});
/**
 * A copy of the first hero, hence a melee fighter with magic damage. It has no skills and no
 * energy, so those it fights beside are the only source of casts.
 */
const summoned = { ...hero[0]!, uuid: 901, heroId: 901, typeDistinguish: 3, talentType: [], energyHero: 0 };

/**
 * Covers the 34 heroes but not the summoned one, which has energyHero 0. Restore types 1 to 16
 * give 10 each; the two arrays belong together by index and must stay equally long.
 */
const heroSkillEnergies = hero.map(
  ({ uuid }): HeroSkillEnergiesRow => ({
    heroId: uuid,
    energyLevel: 1,
    unlockEnergyType: [],
    unlockEnergyType1: [],
    initialEnergy: 20,
    energyLimit: 1000,
    energyRestoreType: Array.from({ length: 16 }, (_, type) => type + 1),
    energyRestoreNum1: Array.from({ length: 16 }, () => 10),
  }),
);

export const sampleTables: Partial<ConfigTables> = {
  hero: [...hero, summoned],
  heroSkills: skills,
  heroSkillEnergies,
  heroBuffs,
  heroDebuffs,
  heroHurtSkills,
  heroBulletSkills,
  heroSummoners,
};
