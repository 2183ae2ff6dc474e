/*
 * Defines the fighters that belong to no hero series: field monsters, units that others call, and
 * the guild's bosses. One builder merges shared row defaults with what a monster brings, a second
 * lays the values of summoned units over it, and bosses have their own, which adds an energy gauge
 * and a common last talent. The builders run when the module loads, but a talent's callback yields
 * its trigger and effects only when tells is called. Effects refer to others of their fighter by
 * name, as 'lid' does to 'snap', so a renamed effect needs its references renamed too.
 */
import { DISTINGUISH } from '../../../src/battle/enums';
import {
  AROUND,
  bind,
  bleed,
  buff,
  CAST,
  debuff,
  energy,
  every,
  type Fighter,
  FOREVER,
  GAIN,
  hiddenBuff,
  hiddenDebuff,
  hurt,
  lower,
  onAttack,
  onAttackEvery,
  passive,
  poison,
  raise,
  shot,
  silence,
  slow,
  stun,
  TO,
  TRIGGER,
  talent,
  trigger,
} from './make';
import { MAGE, SHOOTER, STRONG, WARRIOR } from './stats';

/**
 * HIT marks whoever the blow or shot of the same talent touches, so a debuff on HIT depends on an
 * attack: the slime's 'goo' goes with onAttackEvery(8), the golem's 'thump' with its own hurt.
 * OWNER is the bearer of the talent, even for a debuff: the tide knight puts 'rust' on himself,
 * and his second talent later cleans exactly that name and holds it off. Blows, shots and hidden
 * effects take no target here, because their helpers in make.ts set NONE. TO must stay an enum
 * that exists at run time, since TypeScript does not let a const enum be destructured.
 */
const { OWNER, ENEMY_HITED: HIT } = TO;
/**
 * These go in as the second argument of trigger and decide whether a skill acts at once or waits
 * for an attack. every(10) and onAttackEvery(10) share TRIGGER.SECOND and [10] and differ in this
 * value alone. The barrel mimic shows both: its bite takes ATTACK, because a hurt needs a blow to
 * ride on, while its 'lid' takes IMMEDIATELY, because a buff on the owner needs none. Swapping
 * ATTACK for IMMEDIATELY on a talent that works through hurt or HIT would part the effect from the
 * blow that carries it.
 */
const { IMMEDIATELY, ATTACK, NORMAL } = CAST;

/**
 * heroType is the one field this type demands; the others may be left out. So a monster or
 * summoned unit without a heroType does not compile, while the boss builder takes Partial<Row>,
 * because it puts in WARRIOR itself and lets the caller replace it. Taken from Fighter rather than
 * written out, it follows a change of the row there.
 */
type Row = Fighter['row'];
/**
 * A readonly list whose order counts: a boost names the talent it strengthens by number, so a
 * talent put in front would shift those behind it. Skills[number] is the type of a single entry,
 * which the boss builder uses to take its blow and its trick as separate arguments; it then sets
 * them first and second and adds the shared growth talent as the third.
 */
type Skills = Fighter['talents'];

/**
 * The order of the spreads is the rule here: defaults first, then row, so whatever the caller
 * names wins. The slime 10001 names heroType, attackSound, life 2700 and movingSpeed 120 and keeps
 * campsite 2 and quality 1. The builder for summoned units relies on this to replace MONSTER and
 * campsite 2 by its own values. A field given as undefined would also overwrite its default. more
 * comes last and works on the whole fighter: a row in it would replace the merged row, defaults
 * included, instead of adding to it. The empty energy list means no gauge.
 */
const monster = (id: number, row: Row, talents: Skills, more: Partial<Fighter> = {}): Fighter => ({
  id,
  row: { typeDistinguish: DISTINGUISH.MONSTER, campsite: 2, quality: 1, ...row },
  energy: [],
  talents,
  ...more,
});

/** Ids of summoned units and doubles begin with the hero's; they go by the hero's name. */
const callerOf = (id: number) => `HERO_NAME_${Math.floor(id / 100)}`;

/**
 * Builds on monster: SUMMON and campsite 1 go in as part of the row and so replace MONSTER and
 * campsite 2, while quality 1 and the empty energy list stay. The name comes from the id without
 * its last two digits: 20901 / 100 is 209.01, rounded down to 209, which gives HERO_NAME_209. The
 * turret 31001 and the barrel 31002 therefore share HERO_NAME_310. An id must keep to the pattern
 * of hero id times 100 plus a number below 100, or it takes another hero's name. As row is spread
 * last, a unit may still bring its own name.
 */
const summoned = (id: number, row: Row, talents: Skills = []): Fighter =>
  monster(id, { typeDistinguish: DISTINGUISH.SUMMON, campsite: 1, name: callerOf(id), ...row }, talents);

/** What the Murk wakes, weakest first. */
export const monsters: Fighter[] = [
  // Murk slime: sticks.
  monster(10001, { heroType: WARRIOR, attackSound: 'water', life: 2700, movingSpeed: 120 }, [
    talent('', () => [
      { ...onAttackEvery(8), triggerConditionNum1: 2, triggerConditionNum2: [0.5], triggerConditionNum3: ['-3'] },
      debuff('goo', HIT, { ...slow(0.5, 5), debuffAttenuationTime: 1, debuffAttenuationNum: [0.1] }),
    ]),
  ]),
  // Crab: a shell for whoever looks weak.
  monster(10002, { heroType: STRONG, attackSound: 'knife', defense: 36 }, [
    talent('', () => [
      { ...trigger(TRIGGER.HP_LOWER, IMMEDIATELY, [0.6]), isTriggerTimes: 1 },
      buff('shell', OWNER, {
        ...raise({ defensePre: 0.8 }, 8, { buffRes: 'guard' }),
        buffAttenuationTime: 2,
        buffAttenuationNum: [0.2],
      }),
    ]),
    talent('', () => [
      {
        ...trigger(TRIGGER.SECOND, IMMEDIATELY, [12]),
        triggerConditionNum1: 1,
        triggerConditionNum2: [10002],
        triggerConditionNum3: ['-2'],
      },
      buff('bubbles', OWNER, {
        duration: 3,
        cureEffectInterval: 1,
        lifeEffect: 0.02,
        cureTriggerCondition: 1,
        cureEffectNum: [10002],
        cureAdd: [0.2, 0.4],
        buffRes: 'heal',
        buffHanging: 1,
      }),
    ]),
  ]),
  // Gull: steals from the front row and flies on.
  monster(10003, { heroType: SHOOTER, attackSound: 'wind', attackRange: 360, movingSpeed: 200, bullet: 'feather' }, [
    talent('', () => [
      { ...onAttackEvery(9), triggerConditionNum1: 3, triggerConditionNum2: [0.7], triggerConditionNum3: ['-2'] },
      shot('feather', {
        bulletTarget: 4,
        appointBulletTarget: 7,
        bulletHurt: [1.1],
        bonusDamageTarget: 5,
        bonusTargetNum: ['theft'] as never,
        bonusDamageType: 2,
        bonusDamageNum: [0.3],
      }),
      shot('feather', { bulletTarget: 0, bulletRange: 1200 }, 'wake'),
      debuff('theft', HIT, { ...lower({ energy: 60 }, 3), bindingBullet: 1 }),
    ]),
  ]),
  // Drowned sailor: pulls others down with him.
  monster(10004, { heroType: WARRIOR, attackSound: 'blunt' }, [
    talent('', () => [
      { ...trigger(TRIGGER.DEADLY, NORMAL), isTriggerTimes: 1 },
      debuff('grip', TO.ENEMY_FRONT, bind(2, { debuffCancel: 1 })),
    ]),
    talent('', () => [
      { ...onAttack(0.15), triggerWeight1: 2, triggerWeight2: [0.5], triggerWeight3: [0.2] },
      hurt({
        damageMultiple: [1.3],
        bonusDamageTarget: 1,
        bonusTargetNum: [107, 203, 309],
        bonusDamageType: 2,
        bonusDamageNum: [0.5],
      }),
      debuff('brine', HIT, {
        ...lower({ defensePre: 0.1 }, 5),
        debuffAdditionType: 4,
        debuffTypeNum: [1],
        debuffAdditionNum: [0.05],
      }),
    ]),
  ]),
  // Lantern moth: the dust is the worst of it.
  monster(10005, { heroType: MAGE, attackSound: 'petal', attackRange: 380, dodge: 0.08, bullet: 'light' }, [
    talent('', () => [
      { ...onAttackEvery(9), triggerConditionNum1: 5, triggerConditionNum2: [1], triggerConditionNum3: ['-1'] },
      shot('light', {
        bulletHurt: [1],
        bonusDamageTarget: 3,
        bonusTargetNum: [0.7],
        bonusDamageType: 3,
        bonusDamageNum: [0.05],
        lossLifeLimit: 1,
      }),
      debuff('dust', HIT, {
        ...lower({ dodge: 0.1 }, 4),
        debuffAdditionType: 2,
        debuffTypeNum: [0.5],
        debuffAdditionNum: [0.1],
      }),
    ]),
  ]),
  // Barrel mimic: bites when it is opened.
  monster(10006, { heroType: STRONG, attackSound: 'claw', life: 5100 }, [
    talent('', () => [
      trigger(TRIGGER.DAMAGE_OVER_CD, ATTACK, [0.05, 5]),
      hurt({ damageMultiple: [1.5], bonusDamageTarget: 4, bonusDamageType: 1, bonusDamageNum: [20, 60] }),
    ]),
    talent('', () => [
      trigger(TRIGGER.BEGIN, IMMEDIATELY),
      buff('lid', OWNER, {
        ...raise({ reduceHurt: 0.2 }, 10, { buffRes: 'guard' }),
        retainLife: 100,
        buffDisappear: 1,
        triggerBuffId: ['snap'],
      }),
      hiddenBuff('snap', raise({ damagePre: 0.25 }, 8, { buffRes: 'rage' })),
    ]),
  ]),
  // Fog wolf: the pack smells blood.
  monster(10007, { heroType: WARRIOR, attackSound: 'claw', movingSpeed: 230 }, [
    talent('', () => [
      { ...trigger(TRIGGER.ATTACK, ATTACK, [], 0.15), triggerWeight1: 5, triggerWeight2: [1], triggerWeight3: [0.15] },
      hurt({ damageMultiple: [1.6] }),
      debuff('bite', HIT, {
        ...poison(0.15, 4),
        debuffAdditionType: 1,
        debuffTypeNum: [0.4],
        reduceAttribute: ['finalLifeRecovery'],
        reduceAttributeNum: [0.1],
        debuffAdditionNum: [0.3],
      }),
    ]),
    talent('', () => [
      { ...onAttack(0.4), triggerWeight1: 6, triggerWeight2: [2], triggerWeight3: [0.2] },
      buff('scent', OWNER, {
        ...raise({ attackSpeedPre: 0.05 }, 12),
        layerNum: 3,
        triggerBuffStorey: 3,
        triggerBuffId: ['frenzy'],
      }),
      hiddenBuff('frenzy', {
        ...raise({ damagePre: 0.2, movingSpeedPre: 0.2 }, 6, { buffRes: 'rage', image1: 1 }),
        addBuffType: 1,
        addBuffTypeWeight: 0.5,
        mustAddBuffId: ['howl'],
        triggerBuffWeight: [2, 1],
        triggerBuffWeight1: ['fangs', 'paws'],
      }),
      hiddenBuff('howl', raise({ critical: 0.1 }, 6)),
      hiddenBuff('fangs', raise({ sucking: 0.1 }, 6)),
      hiddenBuff('paws', raise({ dodge: 0.1 }, 6)),
    ]),
  ]),
  // Stone crab: answers in kind.
  monster(10008, { heroType: STRONG, attackSound: 'stone', defense: 44, movingSpeed: 110 }, [
    talent('', () =>
      passive({ rebound: 0.1 }, { buffReduceCondition: 0.08, buffReduceConditionNum: 0.4, bkb1: [10310] }),
    ),
  ]),
  // Reed witch: curses in threes.
  monster(10009, { heroType: MAGE, attackSound: 'fog', bullet: 'fog' }, [
    talent('', () => [
      every(10),
      debuff('hex', TO.ENEMY_DEFENSE_LESS, {
        ...lower({ defensePre: 0.2 }, 6, { buffRes: 'crack' }),
        addDebuffType: 2,
        addDebuffTypeWeight: 1,
        mustAddDebuffId: ['croak'],
      }),
      hiddenDebuff('croak', silence(1.5)),
    ]),
    talent('', () => [
      {
        ...trigger(TRIGGER.SECOND, IMMEDIATELY, [16]),
        triggerConditionNum1: 4,
        triggerConditionNum2: [1],
        triggerConditionNum3: ['-3'],
      },
      debuff(
        'swap',
        TO.ENEMY_RANDOM_NO_BUFF_186,
        { duration: 5, proportion: 0.7, additionalHurt: 0.15, text: ['HERO_DEBUFF_32'], buffRes: 'weak' },
        { id: 186 },
      ),
    ]),
    talent('', () => [
      every(9),
      shot('leaf', { bulletTarget: 3, bulletTreatment: 2, bulletHurt: [1], bulletRange: 2400, inherit: 0 }),
      buff('reeds', TO.FIREND_HITED, { ...raise({ dodge: 0.1 }, 5), bindingBullet: 1, image: 1 }),
      buff('whisper', TO.FRIEND_LONG_NO_OWNER, raise({ magicHurt: 0.1 }, 5)),
    ]),
  ]),
  // Tide knight: tires, then remembers why he came.
  monster(10010, { heroType: WARRIOR, attackSound: 'sword', life: 4000, defense: 26, physicsDamage: 112 }, [
    talent('', () => [
      { ...onAttackEvery(12), triggerWeight1: 4, triggerWeight2: [1], triggerWeight3: [0.1] },
      hurt({ damageMultiple: [1.5], damageHurtRange: AROUND }),
      debuff('undertow', HIT, {
        duration: 3,
        reduceAttribute: ['lifePreLossLimit'],
        reduceAttributeNum: [0.05],
        lifeLossTime: 1,
        lossLifePre: 1,
        addDamageCondition: 2,
        addDamageConditionNum: [301, 410],
        buffRes: 'drain',
      }),
      debuff('rust', OWNER, lower({ movingSpeedPre: 0.2 }, 5, { dodge: 0 })),
    ]),
    talent('', () => [
      { ...trigger(TRIGGER.HP_LOWER, IMMEDIATELY, [0.5]), isTriggerTimes: 1 },
      buff('tide', OWNER, {
        ...raise({ damagePre: 0.2 }, 10, { buffRes: 'rage' }),
        cleanDebuff: 1,
        cleanDebuffId: ['rust'],
        bkb: ['rust'],
      }),
    ]),
  ]),
  // Nettle's double in the fog: runs like her.
  monster(11200, { heroType: WARRIOR, attackSound: 'blade', movingSpeed: 210, name: callerOf(11200), life: 3900 }, [
    talent('', () => [
      every(11),
      buff('charge', OWNER, { ...raise({ physicsDamagePre: 0.3 }, 3), buffCancel: 1, buffRes: 'dust' }, { id: 1600 }),
      hurt({ damageMultiple: [1.5] }),
    ]),
  ]),
];

/** Whom others call onto the field. They take over a part of their callers' strength. */
export const summons: Fighter[] = [
  // Bee swarm
  summoned(
    20901,
    {
      heroType: WARRIOR,
      attackSound: 'bee',
      life: 300,
      physicsDamage: 0,
      magicDamage: 12,
      defense: 0,
      movingSpeed: 260,
      dodge: 0.2,
    },
    [
      talent('', () => [
        { ...onAttack(0.15), triggerWeight1: 3, triggerWeight2: [0.5], triggerWeight3: [0.15] },
        debuff('sting', HIT, poison(0.3, 3)),
      ]),
    ],
  ),
  // Moss golem
  summoned(
    30401,
    {
      heroType: STRONG,
      attackSound: 'stone',
      life: 900,
      physicsDamage: 0,
      magicDamage: 20,
      defense: 20,
      movingSpeed: 110,
    },
    [
      talent('', () => [
        onAttackEvery(7),
        hurt({ damageMultiple: [1.5], damageHurtRange: AROUND }),
        debuff('thump', HIT, stun(1)),
      ]),
      talent('', () => [
        trigger(TRIGGER.BEGIN, IMMEDIATELY),
        buff('lichen', OWNER, {
          duration: FOREVER,
          isMainBuff: 1,
          subBuffEffectType: [2],
          subBuffTarget: [1],
          subBuffId: ['moss'],
          subBuffRange: 300,
        }),
        hiddenBuff('moss', raise({ defensePre: 0.1 }, 10, { buffRes: 'guard' })),
      ]),
    ],
  ),
  // Falcon
  summoned(
    30601,
    { heroType: WARRIOR, attackSound: 'wind', life: 500, physicsDamage: 15, defense: 0, movingSpeed: 320, dodge: 0.2 },
    [
      talent('', () => [
        { ...onAttackEvery(4), triggerWeight1: 1, triggerWeight2: [306], triggerWeight3: [0.1] },
        hurt({ damageMultiple: [1.6] }),
        debuff('dive', TO.ENEMY_BEHIND, slow(0.3, 3)),
      ]),
    ],
  ),
  // Turret: looks after its maker.
  summoned(
    31001,
    {
      heroType: SHOOTER,
      attackSound: 'gun',
      life: 600,
      physicsDamage: 12,
      defense: 20,
      movingSpeed: 1,
      attackRange: 700,
      attackSpeed: 0.9,
      bullet: 'slug',
      repelResist: 1,
    },
    [
      talent('', () => [
        trigger(TRIGGER.BEGIN, IMMEDIATELY),
        buff('signal', OWNER, {
          duration: FOREVER,
          isMainBuff: 1,
          subBuffEffectType: [1],
          subBuffTarget: [3],
          subBuffId: ['tuned'],
          subBuffRange: 400,
        }),
        hiddenBuff('tuned', { ...raise({ attackSpeedPre: 0.15 }, FOREVER), sureRefresh: 0 }),
      ]),
    ],
  ),
  // Wind-up barrel: rolls into whoever is in the way.
  summoned(
    31002,
    { heroType: WARRIOR, attackSound: 'blunt', life: 1200, physicsDamage: 0, defense: 0, movingSpeed: 340 },
    [
      talent('', () => [
        trigger(TRIGGER.BEGIN, IMMEDIATELY),
        buff('roll', OWNER, { duration: 4, buffCancel: 1, buffRes: 'dust' }, { id: 140 }),
      ]),
      talent('', () => [onAttack(1), hurt({ damageMultiple: [1.3], damageRepel: 2 })]),
    ],
  ),
  // Bear cub
  summoned(
    40201,
    { heroType: WARRIOR, attackSound: 'claw', life: 700, physicsDamage: 15, defense: 10, movingSpeed: 200 },
    [
      talent('', () => [
        trigger(TRIGGER.FRIEND_HP_LOWER, ATTACK, [0.4]),
        hurt({ damageMultiple: [1.5], damageMultiple1: [0.1, 0.3] }),
      ]),
    ],
  ),
];

/** As far as claws of that size go. */
const GREAT_REACH = 600;

/** Beasts that a whole guild hunts: each hits when its rage boils over, has a trick of its own, and grows with its wounds. */
const beast = (id: number, row: Partial<Row>, blow: Skills[number], trick: Skills[number]): Fighter => ({
  id,
  row: {
    heroType: WARRIOR,
    typeDistinguish: DISTINGUISH.BOSS,
    campsite: 2,
    quality: 3,
    attackSound: 'stone',
    life: 60_000,
    physicsDamage: 90,
    defense: 30,
    movingSpeed: 60,
    nearAttackRange: 60,
    repelResist: 1,
    controlReduction: 0.5,
    ...row,
  },
  energy: [
    [GAIN.second, 60],
    [GAIN.lifeLost, 20],
  ],
  talents: [
    blow,
    trick,
    talent('', () => [
      {
        triggerCondition: TRIGGER.NONE,
        lossLifeProportion: 0.05,
        lossLifeProportion1: ['damagePre', 'movingSpeedPre'],
        lossLifeProportion2: [0.08, 0.02],
      },
    ]),
  ],
});

/** The guild's bosses; the Tidemaw is the prize of every tide as well. */
export const bosses: Fighter[] = [
  // The Tidemaw
  beast(
    601,
    { attackSound: 'water' },
    talent('', () => [
      energy(),
      hurt({ damageMultiple: [2], damageHurtRange: GREAT_REACH }),
      debuff('gulp', HIT, {
        duration: 0.1,
        skillDamageType: 3,
        continuedHurt: 0,
        damageChangeLife: 0.5,
        vampirism: 1,
        buffRes: 'whirl',
      }),
    ]),
    talent('', () => [
      { ...every(14), triggerConditionNum1: 6, triggerConditionNum2: [1], triggerConditionNum3: ['-1'] },
      debuff('tongue', TO.ENEMY_HP_HIGH, {
        duration: 3,
        silent1: 1,
        avoidSilent: [1082, 2051],
        skillTimeInterval: 1,
        skillRange: 200,
        rangeTarget: 2,
        continuedHurt: 0.5,
        addDamageCondition: 4,
        addDamageConditionNum: [0.7],
        addDamageNum: 0.3,
        buffRes: 'drain',
      }),
      debuff('breath', TO.ENEMY_ALL, {
        ...lower({ attackSpeedPre: 0.2, finalLifeRecovery: 0.3 }, 6, { dodge: 0, buffRes: 'mist' }),
        skillDamageType: 4,
        continuedHurt: 60,
        skillTimeInterval: 2,
      }),
    ]),
  ),
  // Old Ironclaw: what it has hold of stays put.
  beast(
    602,
    { defense: 44, movingSpeed: 50 },
    talent('', () => [
      energy(),
      hurt({ damageMultiple: [2.2], damageHurtRange: GREAT_REACH }),
      debuff('crush', HIT, stun(1.2)),
    ]),
    talent('', () => [every(13), buff('shell', OWNER, raise({ reduceHurt: 0.75 }, 6, { buffRes: 'guard' }))]),
  ),
  // The Mire Mother: everything sinks in.
  beast(
    603,
    { attackSound: 'fog', life: 70_000, defense: 18 },
    talent('', () => [
      energy(),
      hurt({ damageMultiple: [1.6], damageHurtRange: GREAT_REACH }),
      debuff('mud', HIT, slow(0.5, 5)),
    ]),
    talent('', () => [every(12), debuff('rot', TO.ENEMY_ALL, poison(0.25, 5))]),
  ),
  // The Stormgull: faster with every gust.
  beast(
    604,
    { attackSound: 'wind', movingSpeed: 90, defense: 22 },
    talent('', () => [
      energy(),
      hurt({ damageMultiple: [2.3], damageHurtRange: GREAT_REACH }),
      debuff('thunder', HIT, silence(2)),
    ]),
    talent('', () => [every(11), buff('gust', OWNER, raise({ damagePre: 0.25, dodge: 0.1 }, 6))]),
  ),
  // Palefang: the scent of blood is enough.
  beast(
    605,
    { attackSound: 'claw', movingSpeed: 100 },
    talent('', () => [
      energy(),
      hurt({ damageMultiple: [2.1], damageHurtRange: GREAT_REACH }),
      debuff('gash', HIT, bleed(0.4, 5)),
    ]),
    talent('', () => [
      every(12),
      buff('howl', OWNER, raise({ damagePre: 0.2, critical: 0.2 }, 6, { buffRes: 'rage' })),
    ]),
  ),
];
