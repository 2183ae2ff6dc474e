/*
 * Builds the tables of the dark door: upgrade tracks, falling equipment, battle skills with their
 * effects, the horde and the rewards. Short lists are expanded into full rows when the module
 * loads, while drops, monsters and kill rewards are computed on request. Ids, text keys and skill
 * numbers are mostly derived from places in those lists, so their order is part of the data.
 * Skills refer to effects by id, and the effect rows come from the same entries, which keeps both
 * sides together.
 */
import type { HeroRecord } from '../../src/data/state';
import type {
  DarkAirEquipsRow,
  DarkBarriersRow,
  DarkEnergyRecoversRow,
  DarkEquipPossRow,
  DarkFinalHurtsRow,
  DarkHeroNumsRow,
  DarkKillRewardsRow,
  DarkRankRewardsRow,
  DarkReplaceSkillsRow,
  DarkSkillEnforcesRow,
  DarkSkillTypesRow,
  DarkSupplysRow,
  HeroBuffsRow,
  HeroDarknessSkillsRow,
  HeroDebuffsRow,
  HeroRow,
} from '../../src/data/tables';
import { enemyTroop } from '../rules/stats';
import { heroRow } from './heroes';
import { listed, oneLayer, tidy, upTo } from './series';
import { marksForKills } from './starSigns';

export const BATTLES_A_DAY = 2;

// The quartermaster

/** What a level is worth, beside what the next one would be. */
function track<Value extends number>(
  texts: [name: number, withNext: number, last: number],
  values: readonly Value[],
  price: (level: number) => number,
) {
  const text = (number: number) => `UI_FUNCTION_${number}`;
  // Level 2 of the seats has the value 6 and shows [6, 7]; level 6, the last, shows only [10] and
  // takes the third text. The price is that of reaching the level, so the first costs 0 and the
  // second starts from 60 * 2 ** 2 = 240.
  return values.map((value, i) => {
    // Undefined after the last value. It is compared with undefined and not tested for truth, as 0
    // is a possible value.
    const next = values[i + 1];
    return {
      level: i + 1,
      name: text(texts[0]),
      describe: text(next === undefined ? texts[2] : texts[1]),
      displayNum: next === undefined ? [value] : [value, next],
      abyssCoin: i === 0 ? 0 : tidy(price(i + 1)),
      value,
    };
  });
}

/**
 * Takes out the helper field, so that a table can carry the number under its own name or leave it
 * to displayNum.
 */
const bare = <Row extends { value: number }>({ value, ...row }: Row) => row;

const seats = track([49, 50, 51], [5, 6, 7, 8, 9, 10], (level) => 60 * level ** 2);
export const darkHeroNums: DarkHeroNumsRow[] = seats.map((row) => ({ ...bare(row), heroNum: row.value }));

const slots = track([52, 53, 54], [1, 2, 3, 4, 5], (level) => 80 * level ** 2);
export const darkEquipPoss: DarkEquipPossRow[] = slots.map(bare);

/**
 * The one track whose values fall as the level rises.
 */
const drops = track([55, 56, 57], [20, 18, 16, 14, 12, 10], (level) => 50 * level ** 2);
export const darkSupplys: DarkSupplysRow[] = drops.map((row) => ({ ...bare(row), killFalling: row.value }));

/**
 * Shared by the upgrade track, the skill rows and the effect rows, so that each grade that can be
 * bought has its skill and its effect.
 */
export const GRADES = 10;
export const darkSkillEnforces: DarkSkillEnforcesRow[] = track(
  [58, 59, 60],
  upTo(GRADES),
  (level) => 30 * level ** 2,
).map(bare);

/**
 * 31 levels from 0 to 120 in steps of 4. These are percentages for display; the rows below divide
 * them by 100, so level 2 adds 0.04 to both attributes.
 */
const morale = track(
  [61, 62, 63],
  [0, ...upTo(30)].map((level) => 4 * level),
  (level) => 25 * level ** 1.6,
);
export const darkFinalHurts: DarkFinalHurtsRow[] = morale.map((row) => ({
  ...bare(row),
  addAttributes: ['damagePre', 'defensePre'],
  addAttributesNum: [row.value / 100, row.value / 100],
}));

/** By the number of the track; each has its level in the player's record. */
export const tracks = {
  1: { level: 'lHero', rows: darkHeroNums },
  2: { level: 'lEquip', rows: darkEquipPoss },
  3: { level: 'lAir', rows: darkSupplys },
  4: { level: 'lSkill', rows: darkSkillEnforces },
  5: { level: 'lFinal', rows: darkFinalHurts },
} as const;

// What falls from the sky

/** [own attributes, enemy attributes], each with its value at the first grade; it grows with the grade. */
const kinds: [own: [string, number][], enemy: [string, number][]][] = [
  [[['damagePre', 0.1]], [['defensePre', 0.05]]],
  [[['defensePre', 0.2]], [['damagePre', 0.04]]],
  [[['reduceHurt', 0.06]], [['critical', 0.04]]],
  [[['critical', 0.06]], [['dodge', 0.03]]],
  [[['dodge', 0.03]], [['attackSpeedPre', 0.05]]],
  [[['attackSpeedPre', 0.08]], [['movingSpeedPre', 0.08]]],
  [
    [
      ['damagePre', 0.08],
      ['finalHurt', 0.06],
    ],
    [['reduceHurt', 0.04]],
  ],
];
const EQUIP_GRADES = 4;
/**
 * Rounding also removes what binary fractions leave behind: 0.1 * 3 is slightly more than 0.3, yet
 * 30 is shown.
 */
const percent = (share: number) => Math.round(100 * share);

export const darkAirEquips: DarkAirEquipsRow[] = kinds.flatMap(([own, enemy], kind) =>
  upTo(EQUIP_GRADES).map((grade) => {
    // A running number from 0 to 27 over all pieces, on which the text keys are built.
    const place = EQUIP_GRADES * kind + grade - 1;
    // Gains grow with the grade, losses with the grade less one. The fourth grade thus takes 0.04
    // * 3 = 0.12 critical from the enemy, the figure that hordeGifts holds.
    const gains = own.map(([, value]) => value * grade);
    // Only better pieces weaken the enemy; the lists are equally long all the same.
    const losses = own.map((_, i) => (enemy[i] && grade > 1 ? enemy[i][1] * (grade - 1) : 0));
    // For the seventh kind at grade 3 this gives uuid 703, name 104, describe 143, gains of 0.24
    // and 0.18, and losses of 0.08 and 0. The zero fills the list but is left out of describeNum,
    // which is [24, 18, 8]. In spite of its name, equipGrade1 holds the enemy's attribute names;
    // the first one is repeated where an own attribute has no partner.
    return {
      uuid: (kind + 1) * 100 + grade,
      bigType: kind + 1,
      smallType: 1,
      equipGrade: grade,
      name: `UI_FUNCTION_${78 + place}`,
      describe: `UI_FUNCTION_${kind < 6 ? 113 + place : 140 + grade}`,
      icon: kind + 1,
      equipColour: grade,
      describeNum: [...gains, ...losses.filter((loss) => loss > 0)].map(percent),
      equipAttributeType: own.map(([name]) => name),
      equipAttribute: gains,
      equipGrade1: own.map((_, i) => (enemy[i] ?? enemy[0]!)[0]),
      equipAttribute1: losses,
    };
  }),
);

const DROPS = 60;
/** What falls in a battle: as many kinds as there are slots, ever better pieces of them. */
export function dropsOf(day: number, slotCount: number): number[] {
  return upTo(DROPS).map((n) => {
    // Consecutive drops run through the slots' kinds, and the day moves the choice along the
    // seven. slotCount must be at least 1, as the remainder by 0 is NaN.
    const kind = (day + (n % slotCount)) % kinds.length;
    // The grade rises after each round of slotCount drops and stops at 4. On day 3 with five
    // slots, drop 17 has kind index 5 and grade 4, hence 604.
    return (kind + 1) * 100 + Math.min(EQUIP_GRADES, Math.ceil(n / slotCount));
  });
}

// Battle skills

const SECOND = 10;
/**
 * Conditions 1 to 9 give 10 to 26 energy in steps of 2; the tenth stands apart with 5.
 */
export const darkEnergyRecovers: DarkEnergyRecoversRow[] = [
  ...upTo(9).map((kind) => ({ energyReplyCondition: kind, energyReplyNum: 8 + 2 * kind })),
  { energyReplyCondition: SECOND, energyReplyNum: 5 },
];

const To = { own: 1, enemies: 2, weakest: 3 };

/**
 * One skill in short form, from which skillRows makes the rows of the skill, and darkBuffs or
 * darkDebuffs those of its effect. An entry here has either a buff or a debuff.
 */
interface BattleSkill {
  name: string;
  describe: string;
  target: number;
  /** Figures of its description by grade; seconds stay as they are. */
  told: (grade: number) => number[];
  /**
   * The second part is the whole effect at level 1, the third only what each further level adds.
   */
  buff?: [id: number, first: Partial<HeroBuffsRow>, more: Partial<HeroBuffsRow>];
  debuff?: [id: number, first: Partial<HeroDebuffsRow>, more: Partial<HeroDebuffsRow>];
  sound?: string;
}

const raised = (attributes: Record<string, number>) => ({
  addAttributes: Object.keys(attributes),
  addAttributesNum: Object.values(attributes),
});
/**
 * Amounts are written as positive numbers; the field name says that they are taken away.
 */
const lowered = (attributes: Record<string, number>) => ({
  reduceAttribute: Object.keys(attributes),
  reduceAttributeNum: Object.values(attributes),
});

/** The further grades add the third entry of an effect each time. */
const battleSkills: (BattleSkill & { cost: number; unlock: number })[] = [
  {
    name: 'UI_FUNCTION_64',
    sound: 'dark_war',
    describe: 'UI_FUNCTION_65',
    target: To.own,
    // These figures are kept by hand beside the effect and must change with it: at grade 3 the
    // text says 40, which is 0.3 + 2 * 0.05 of finalHurt. The 10 is the duration.
    told: (grade) => [30 + 5 * (grade - 1), 10],
    buff: [281, { duration: 10, buffRes: 'beam', ...raised({ finalHurt: 0.3 }) }, raised({ finalHurt: 0.05 })],
    cost: 400,
    unlock: 0,
  },
  {
    name: 'UI_FUNCTION_66',
    sound: 'dark_ward',
    describe: 'UI_FUNCTION_67',
    target: To.own,
    told: (grade) => [30 + 3 * (grade - 1), 10 + 2 * (grade - 1), 10],
    buff: [
      282,
      { duration: 10, buffRes: 'guard', ...raised({ reduceHurt: 0.3, rebound: 0.1 }) },
      raised({ reduceHurt: 0.03, rebound: 0.02 }),
    ],
    cost: 400,
    unlock: 100,
  },
  {
    name: 'UI_FUNCTION_68',
    sound: 'dark_cold',
    describe: 'UI_FUNCTION_69',
    target: To.enemies,
    // The 40 stays fixed because further grades add 0 to movingSpeedPre. That zero keeps both
    // attribute lists in the same order.
    told: (grade) => [40, 20 + 3 * (grade - 1), 8],
    debuff: [
      281,
      { duration: 8, buffRes: 'slow', debuffType: [1], ...lowered({ movingSpeedPre: 0.4, damagePre: 0.2 }) },
      lowered({ movingSpeedPre: 0, damagePre: 0.03 }),
    ],
    cost: 450,
    unlock: 300,
  },
  {
    name: 'UI_FUNCTION_70',
    sound: 'dark_fire',
    describe: 'UI_FUNCTION_71',
    target: To.enemies,
    told: (grade) => [5 + (grade - 1), 1, 6],
    debuff: [
      282,
      { duration: 6, buffRes: 'burn', debuffType: [5], lifeLossTime: 1, ...lowered({ lifeLoss: 0.05 }) },
      lowered({ lifeLoss: 0.01 }),
    ],
    cost: 600,
    unlock: 800,
  },
  {
    name: 'UI_FUNCTION_72',
    sound: 'dark_heal',
    describe: 'UI_FUNCTION_73',
    target: To.weakest,
    told: (grade) => [6 + (grade - 1), 8],
    buff: [283, { duration: 8, buffRes: 'heal', ...raised({ lifeRecovery: 0.06 }) }, raised({ lifeRecovery: 0.01 })],
    cost: 350,
    unlock: 1500,
  },
  {
    name: 'UI_FUNCTION_74',
    sound: 'dark_thunder',
    describe: 'UI_FUNCTION_75',
    target: To.enemies,
    // The last two figures belong to debuff 284, which this one brings along: 0.2 of defensePre
    // plus 0.04 a grade, for 8 seconds. The stun itself stays at 2 seconds, so its increment is
    // empty.
    told: (grade) => [2, 20 + 4 * (grade - 1), 8],
    debuff: [
      283,
      {
        duration: 2,
        debuffType: [2],
        text: ['HERO_DEBUFF_24'],
        buffRes: 'stun',
        debuffHanging: 1,
        // The dent in the armour stays longer than the stars in the eyes.
        addDebuffType: 1,
        addDebuffTypeWeight: 1,
        mustAddDebuffId: [284],
      },
      {},
    ],
    cost: 600,
    unlock: 3000,
  },
];

/** How substitutes of each class make their entrance. */
const entrances: BattleSkill[] = [
  {
    name: 'HERO_BUFF_28',
    describe: '',
    sound: 'drum',
    target: To.enemies,
    told: () => [],
    debuff: [285, { duration: 1, debuffType: [2], buffRes: 'stun', debuffHanging: 1 }, {}],
  },
  {
    name: 'HERO_BUFF_24',
    describe: '',
    sound: 'stone',
    target: To.own,
    told: () => [],
    buff: [285, { duration: 10, buffRes: 'shield', contactShield: 1, ...raised({ shield3: 0.2 }) }, {}],
  },
  {
    name: 'HERO_DEBUFF_29',
    describe: '',
    sound: 'knife',
    target: To.enemies,
    told: () => [],
    debuff: [
      286,
      { duration: 5, buffRes: 'bleed', debuffType: [6], lifeLossTime: 1, ...lowered({ lifeLoss: 0.04 }) },
      {},
    ],
  },
  {
    name: 'HERO_DEBUFF_32',
    describe: '',
    sound: 'fog',
    target: To.enemies,
    told: () => [],
    debuff: [287, { duration: 8, buffRes: 'weak', ...lowered({ damagePre: 0.2, defensePre: 0.2 }) }, {}],
  },
];

/** The last two digits of a battle skill name its animations. */
const FIRST_SKILL = 1;
/**
 * Entrances get 21 to 24 and battle skills 1 to 6, which leaves room for more skills between them.
 */
const FIRST_ENTRANCE = 21;

/**
 * The rows of one skill differ only in grade and figures. The effect's id is the same in all of
 * them; its strength lies in the effect rows of the matching level.
 */
const skillRows = (id: number, grades: number, { name, describe, target, told, buff, debuff, sound }: BattleSkill) =>
  upTo(grades).map((grade) => ({
    darknessSkill: id,
    skillGrade: grade,
    name,
    describe,
    talentNum: told(grade),
    skillSound: sound ?? '',
    effectType: [buff ? 1 : 2],
    target: [target],
    coordinate: [0],
    buffId: buff ? [buff[0]] : [],
    debuffId: debuff ? [debuff[0]] : [],
    isDisappear: 0,
    triggerCondition: 0,
    talentType: id,
  }));

/**
 * Sixty rows for the six battle skills and one for each of the four entrances. The two tables
 * below derive their ids from the same indices, so the lists must not be reordered separately.
 */
export const heroDarknessSkills: HeroDarknessSkillsRow[] = [
  ...battleSkills.flatMap((skill, i) => skillRows(FIRST_SKILL + i, GRADES, skill)),
  ...entrances.flatMap((skill, i) => skillRows(FIRST_ENTRANCE + i, 1, skill)),
];
export const darkSkillTypes: DarkSkillTypesRow[] = battleSkills.map(({ cost, unlock }, i) => ({
  skillId: FIRST_SKILL + i,
  releaseSkillEnergy: cost,
  skillUnlock: unlock,
}));
export const darkReplaceSkills: DarkReplaceSkillsRow[] = entrances.map((_, i) => ({
  triggerSkillCondition: i + 1,
  triggerSkillId: [FIRST_ENTRANCE + i],
}));

const allSkills: BattleSkill[] = [...battleSkills, ...entrances];
/**
 * Level 1 takes the defaults of oneLayer, which the skill's own fields may override; later levels
 * hold the increment alone. Entrances get ten levels too, though with an empty increment these add
 * nothing.
 */
export const darkBuffs: HeroBuffsRow[] = allSkills.flatMap(({ buff }) =>
  buff
    ? upTo(GRADES).map((level) => ({
        buffId: buff[0],
        buffLevel: level,
        ...(level === 1 ? { ...oneLayer, ...buff[1] } : buff[2]),
      }))
    : [],
);
/**
 * Debuff 284 is appended by hand, as no skill names it as its own effect; it comes only through
 * mustAddDebuffId. Buffs and debuffs are numbered separately, so 281 occurs in both tables.
 */
export const darkDebuffs: HeroDebuffsRow[] = [
  ...allSkills.flatMap(({ debuff }) =>
    debuff
      ? upTo(GRADES).map((level) => ({
          debuffId: debuff[0],
          debuffLevel: level,
          ...(level === 1 ? { ...oneLayer, ...debuff[1] } : debuff[2]),
        }))
      : [],
  ),
  ...upTo(GRADES).map((debuffLevel) => ({
    debuffId: 284,
    debuffLevel,
    ...(debuffLevel === 1 && { ...oneLayer, duration: 8 }),
    ...lowered({ defensePre: debuffLevel === 1 ? 0.2 : 0.04 }),
  })),
];

// The horde

const MONSTERS = 1000;
const FIRST_MONSTER = 701;

/** The creatures of the coast in their plainest form: no tricks, but energy for whoever brings them down. */
export const hordeHeroes: HeroRow[] = upTo(9).map((n) => {
  const row = heroRow(10_000 + n)!;
  const uuid = FIRST_MONSTER + n - 1;
  // A copy under a new id, 701 to 709, so the row of the original creature keeps its talents.
  // Bosses are not copied and appear under their own ids.
  return { ...row, uuid, heroId: uuid, talentType: [], talentStorageNum: [], energyHero: 0 };
});

/** Strong ones come at every fiftieth place, each with a cry of their own. */
const BOSS_EVERY = 50;
const cries: [text: number, monster: number][] = [
  [150, 10_006],
  [146, 10_007],
  [151, 10_005],
  [147, 10_008],
  [148, 10_009],
  [149, 10_010],
];
/**
 * Places count from 1. The six cries repeat after 300 places: 50 and 350 both bring 10_006. Null
 * means a common monster.
 */
const bossAt = (place: number) => (place % BOSS_EVERY === 0 ? cries[(place / BOSS_EVERY - 1) % cries.length]! : null);

/**
 * Twenty rows, for places 50 to 1000. Each is a multiple of BOSS_EVERY, so bossAt cannot return
 * null here.
 */
export const darkBarriers: DarkBarriersRow[] = upTo(MONSTERS / BOSS_EVERY).map((n) => ({
  id: n * BOSS_EVERY,
  bossText: `UI_FUNCTION_${bossAt(n * BOSS_EVERY)![0]}`,
}));

/** Which of the nine common kinds comes at a place, from 1. */
const kindAt = (place: number) => 1 + ((place * 5 + Math.floor(place / 7)) % 9);

/** As much of these as the best pieces of equipment take from them. */
const hordeGifts = { critical: 0.12, dodge: 0.09, reduceHurt: 0.12 };

/** The document that a battle loads: everybody who will ever come through the gate, in their order. */
export const hordeMonsters = (): Pick<HeroRecord, 'uuid' | 'attrs' | 's' | 'q'>[] =>
  enemyTroop(
    upTo(MONSTERS).map((place) => {
      // Strength rises slowly, then steeply: the fourth power adds 0.0625 at place 500 but 1 at
      // place 1000, where a boss has 2.7 * 1.62 = 4.374. Attributes are computed with the original
      // creature's id, and common ones get their 701 to 709 afterwards. That second pass finds the
      // place by index, so enemyTroop has to return one hero for each enemy, in the same order.
      const boss = bossAt(place);
      return {
        uuid: boss ? boss[1] : 10_000 + kindAt(place),
        level: Math.round(12 + 0.2 * place),
        star: Math.min(25, Math.floor(place / 40)),
        quality: Math.min(4, 1 + Math.floor(place / 250)),
        // The last few hundred are for those who have everything.
        strength: (boss ? 2.7 : 0.9) * (0.12 + place / 2000 + (place / 1000) ** 4),
      };
    }),
  ).heroes.map(({ uuid, attrs, s, q }, i) => ({
    uuid: bossAt(i + 1) ? uuid : FIRST_MONSTER + kindAt(i + 1) - 1,
    attrs: { ...attrs, ...hordeGifts },
    s,
    q,
  }));

export const MOST_KILLS = 3 * MONSTERS;

// Rewards

export const darkKillRewards: DarkKillRewardsRow[] = upTo(MONSTERS / BOSS_EVERY).map((n) => ({
  killNum: n * BOSS_EVERY,
  jumpKill: (n * BOSS_EVERY) / 2 + 1,
}));
/**
 * The last milestone reached, which relies on the rows rising by killNum: a score of 130 gives
 * 100, anything under 50 gives 0, and 1000 is the highest.
 */
export const headStart = (score: number): number =>
  darkKillRewards.findLast((row) => row.killNum <= score)?.killNum ?? 0;

/** `before` are all monsters that the player had beaten by then. */
export const killRewards = (kills: number, before: number) => ({
  darknessCoin: 2 * kills,
  starCrystal: Math.ceil(kills / 5),
  gold: tidy(60 * kills ** 1.1),
  ...marksForKills(kills, before),
});

/**
 * One number is a single rank, two are the first and last rank of a range, both included. The
 * ranges must join without gaps, or a rank between them would have no row.
 */
export const darkRankRewards: DarkRankRewardsRow[] = [
  { ranking: [1], ...listed({ diamond: 200, darknessCoin: 300 }) },
  { ranking: [2], ...listed({ diamond: 160, darknessCoin: 250 }) },
  { ranking: [3], ...listed({ diamond: 130, darknessCoin: 220 }) },
  { ranking: [4, 10], ...listed({ diamond: 100, darknessCoin: 180 }) },
  { ranking: [11, 50], ...listed({ diamond: 60, darknessCoin: 140 }) },
  { ranking: [51, 9999], ...listed({ diamond: 30, darknessCoin: 100 }) },
];
