/*
 * Checks when skills offer themselves, which of them the queue lets through, whom they hit and
 * what a cast leaves behind. Most tests build a small battle with `skilled`, which gives fighter
 * `a` the listed skills, then let time run, send events or call the queue directly. They read
 * `triggerTimes` for offers made, `checkSkill` for what may be cast now and `skill` to cast it.
 * Where chance plays a part, the draws are fixed or the random source is replaced, so the results
 * depend on the rules alone.
 */
import { describe, expect, it } from 'vitest';
import { EventConst } from '../data/EventConst';
import type { HeroSkillsRow } from '../data/tables';
import { silentScreen } from './BattleScreen';
import { HERO_STATE, SKILL_TARGET, SKILL_TRIGGER, SKILL_TRIGGER_CON1 } from './enums';
import type { HeroSkill } from './HeroSkill';
import { targetsOf } from './targets';
import { duel, type FieldOptions, field, give, run, type TestFighter } from './testKit';

const T = SKILL_TRIGGER;
const { IDLE, ATTACK, DIE } = HERO_STATE;

/**
 * A trigger weight of 1 and up to 99 offers keep chance and limits out of the way unless a test
 * sets them.
 */
const skill = (row: Partial<HeroSkillsRow>): Partial<HeroSkillsRow> => ({
  talentType: 1,
  skillNum: 1,
  triggerCondition1: SKILL_TRIGGER_CON1.NORMAL,
  triggerWeight: 1,
  isTriggerTimes: 99,
  ...row,
});

/** `a` has one skill, or several with the ids 1, 2 … */
function skilled(rows: Partial<HeroSkillsRow>[], options: FieldOptions & { a?: TestFighter; b?: TestFighter } = {}) {
  // Ids follow the order of the rows, from 1, because later checks name skills by number.
  const heroSkills = rows.map((row, place) => skill({ talentType: place + 1, ...row }));
  // The hero's row has to list the same ids as the skill table. Fields from options.a.row come
  // last, so a test can add some, such as energyHero, without losing the skills.
  const row = { talentType: rows.map((_, i) => i + 1), talentStorageNum: rows.map(() => 9), ...options.a?.row };
  // heroSkills is set after the given tables are spread, so a test passes its skills as `rows`; a
  // heroSkills table in the options would be replaced.
  const battle = duel({ ...options, a: { ...options.a, row }, tables: { ...options.tables, heroSkills } });
  return { ...battle, queue: battle.a.skillMgr!, first: battle.a.skillMgr!.skills[0]! };
}

describe('triggers by time', () => {
  /** How many there were after 1.2, 2.2 … seconds. */
  const offers = (row: Partial<HeroSkillsRow>, seconds: number) => {
    // Both calls of `run` below work on one battle, so the counts add up over time and never start
    // anew.
    const { battle, first } = skilled([row]);
    // Shifts the samples off the whole seconds, so that an offer due at 2 has surely been counted
    // at 2.2 and small rounding in the time steps cannot change the result.
    run(battle, 0.2);
    return Array.from({ length: seconds }, () => {
      run(battle, 1);
      return first.triggerTimes;
    });
  };
  // The last column holds the counts at 1.2, 2.2 and so on up to 6.2. SECOND with 2 offers at 2, 4
  // and 6; the BEGIN_SECOND kinds add one at the start. BEGIN_SEC_SEC with [1, 3] offers at 1 and
  // 4. SEC_SEC_SEC with [1, 2, 1] offers at 1, then 2 later at 3, then at 4, 5 and 6.
  it.each([
    ['SECOND', T.SECOND, [2], [0, 1, 1, 2, 2, 3]],
    ['BEGIN_SEC', T.BEGIN_SEC, [2], [0, 1, 1, 2, 2, 3]],
    ['BEGIN_SECOND', T.BEGIN_SECOND, [2], [1, 2, 2, 3, 3, 4]],
    ['BEGIN_SECOND_ONCE', T.BEGIN_SECOND_ONCE, [2], [1, 2, 2, 2, 2, 2]],
    ['BEGIN_SEC_SEC', T.BEGIN_SEC_SEC, [1, 3], [1, 1, 1, 2, 2, 2]],
    ['SEC_SEC_SEC', T.SEC_SEC_SEC, [1, 2, 1], [1, 1, 2, 3, 4, 5]],
    ['BEGIN', T.BEGIN, [], [1, 1, 1, 1, 1, 1]],
  ])('%s', (_name, triggerCondition, triggerConditionNum, expected) => {
    // The limit of 50 lies far above the expected counts, so the timing alone decides.
    expect(offers({ triggerCondition, triggerConditionNum, isTriggerTimes: 50 }, 6)).toEqual(expected);
  });

  it('keep to how often a skill may offer itself', () => {
    // With a limit of 0 the offer at the beginning still counts, but the ones by the second do not
    // follow.
    expect(offers({ triggerCondition: T.BEGIN_SECOND, triggerConditionNum: [1], isTriggerTimes: 0 }, 3)).toEqual([
      1, 1, 1,
    ]);
    // Offers at 1 and 2 use up the limit of 2; those due at 3 and 4 are dropped.
    expect(offers({ triggerCondition: T.SECOND, triggerConditionNum: [1], isTriggerTimes: 2 }, 4)).toEqual([
      1, 2, 2, 2,
    ]);
  });
});

describe('triggers that are asked for', () => {
  /** Whether the skill offers itself at an attack, and how many draws that took. */
  type Set = (skill: HeroSkill, fighters: ReturnType<typeof skilled>) => void;
  // For cases that need no preparation: the fighter is tested as it enters the battle.
  const nothing: Set = () => {};
  // Columns: name, trigger, its numbers, preparation, whether it offers itself, and the draws
  // used. The draws matter because later random results in a battle depend on how many were taken
  // before. A trigger may draw though it then refuses, as ATTACK_COOL does while cooling down, or
  // offer itself without a draw, as ATTACK_TIME does. The border case for ATTACK_HP_LOWER shows
  // that the comparison is strict: an enemy with full life is not below 1.
  const cases: [string, SKILL_TRIGGER, number[], Set, boolean, number][] = [
    ['ATTACK', T.ATTACK, [], nothing, true, 1],
    ['ATTACK_ONCE', T.ATTACK_ONCE, [], nothing, true, 1],
    ['ATTACK_OR_SKILL', T.ATTACK_OR_SKILL, [], nothing, true, 1],
    ['ATTACK_TIME too early', T.ATTACK_TIME, [2], (s) => s.updateAttackTimes(), false, 0],
    ['ATTACK_TIME', T.ATTACK_TIME, [1], (s) => s.updateAttackTimes(), true, 0],
    ['ATTACK_HP_HIGHER without enemy', T.ATTACK_HP_HIGHER, [0.5], nothing, false, 0],
    ['ATTACK_HP_HIGHER', T.ATTACK_HP_HIGHER, [0.5], (s, { b }) => (s.enemy = b), true, 0],
    ['ATTACK_HP_LOWER at the border', T.ATTACK_HP_LOWER, [1], (s, { b }) => (s.enemy = b), false, 0],
    ['ATTACK_WARRIOR', T.ATTACK_WARRIOR, [], (s, { b }) => (s.enemy = b), true, 1],
    ['ATTACK_WARRIOR without enemy', T.ATTACK_WARRIOR, [], nothing, false, 0],
    ['ATTACK_COOL cooling down', T.ATTACK_COOL, [3], (s) => (s.coolTime = 1), false, 1],
    ['ATTACK_COOL', T.ATTACK_COOL, [3], nothing, true, 1],
    ['FRIEND_HP_LOWER', T.FRIEND_HP_LOWER, [0.5], (_s, { a }) => a.setHeroHp(400), true, 0],
    ['HAVE_BUFF without it', T.HAVE_BUFF, [1], nothing, false, 0],
    ['HAVE_BUFF', T.HAVE_BUFF, [1], (_s, { a }) => give(a, a, { buff: 1 }), true, 1],
    ['ENERGY without energy', T.ENERGY, [10, 20], nothing, false, 0],
    ['DEADLY while alive', T.DEADLY, [], nothing, false, 0],
    ['DIE_TO_REVIVE', T.DIE_TO_REVIVE, [], (_s, { a }) => a.setHeroHp(0), true, 0],
    ['REVIVE', T.REVIVE, [], nothing, false, 0],
  ];
  it.each(cases)('%s', (_name, triggerCondition, triggerConditionNum, set, expected, draws) => {
    const heroBuffs = [{ buffId: 1, buffLevel: 1, onceLayer: 1, duration: 9 }];
    // The draws are all 0, which passes the chance, so a refusal comes from the trigger's own
    // condition.
    const battle = skilled([{ triggerCondition, triggerConditionNum }], { tables: { heroBuffs }, draws: [0, 0, 0] });
    const { queue, first, radMgr } = battle;
    // Preparation must come before the question and must not draw itself, since the count below
    // covers everything drawn in this battle.
    set(first, battle);
    queue.checkSkill(ATTACK);
    // Compared as a pair, so a failure shows both the offer and the number of draws.
    expect([first.triggerTimes === 1, radMgr.getRadCnt()]).toEqual([expected, draws]);
  });
});

it('offers skills for what happens in the battle', () => {
  // The checks below list counts in this order, and the ids run from 1: HITED is skill 2, which is
  // the id that the SKILL row waits for.
  const rows = [
    { triggerCondition: T.BLOOD_LOSE, triggerConditionNum: [0.1], isTriggerTimes: 0 },
    { triggerCondition: T.HITED },
    { triggerCondition: T.DAMAGE_OVER_CD, triggerConditionNum: [0.2, 5] },
    { triggerCondition: T.FRIEND_DIE_NO_SUMMON },
    { triggerCondition: T.KILL_BY_SKILL, triggerConditionNum: [77] },
    { triggerCondition: T.SKILL, triggerConditionNum: [2] },
    { triggerCondition: T.ATTACK_OR_SKILL },
    { triggerCondition: T.ENEMY_ENERGY_SKILL },
  ];
  const { battle, b, queue } = skilled(rows, { draws: Array(20).fill(0) });
  const times = () => queue.skills.map(({ triggerTimes }) => triggerTimes);
  // A loss of 0.35 at steps of 0.1 holds three full steps, so one call makes three offers.
  queue.updateBloodLossPer(0.35);
  queue.heroHited();
  // No time passes between these hits, so the wait of 5 allows a single offer, however many of
  // them are heavy enough.
  queue.heroHitedDamage(150, b);
  queue.heroHitedDamage(250, b);
  queue.heroHitedDamage(250, b);
  expect(times()).toEqual([3, 1, 1, 0, 0, 0, 0, 0]);
  const death = { heroId: 9, killById: 1, subEnergy: 0 };
  // Sends both camps a death of a summoned and of an ordinary fighter, four in all, and an energy
  // skill for each camp. The counts of 1 afterwards show that the wrong camp and summoned fighters
  // are left out.
  for (const camp of [1, 2] as const) {
    battle.send(EventConst.FIGHT_HERO_DIE, { ...death, camp, killBySkillId: 77, isSummon: true });
    battle.send(EventConst.FIGHT_HERO_DIE, { ...death, camp, killBySkillId: 77, isSummon: false });
    battle.send(EventConst.FIGHT_HERO_ENERGY_SKILL, { camp, who: b, skillId: 5 });
  }
  expect(times()).toEqual([3, 1, 1, 1, 1, 0, 0, 1]);
  // The offer also remembers who cast the energy skill, so that the answer can be aimed at that
  // fighter.
  expect(queue.skills[7]!.enemy).toBe(b);
  // Casting skill 2 sets off both the SKILL row that lists it and ATTACK_OR_SKILL, the two that
  // were still at 0.
  queue.skill(2);
  expect(times()).toEqual([3, 1, 1, 1, 1, 1, 1, 1]);
});

it('counts a listed companion once, however many of it stand there', () => {
  // The companions and their changes belong together by index: 7 takes 2 off the 10, 8 takes 3,
  // and 9 would take 4.
  const row = {
    triggerCondition: T.SECOND,
    triggerConditionNum: [10],
    triggerConditionNum1: 1,
    triggerConditionNum2: [7, 8, 9],
    triggerConditionNum3: ['-2', '-3', '-4'],
  };
  const friends = [7, 7, 8].map((heroId) => ({ heroId, camp: 1 }) as const);
  const { battle, fighters } = field([{ row: { talentType: [1], talentStorageNum: [1] } }, ...friends], {
    tables: { heroSkills: [skill(row)] },
  });
  // The numbers are worked out while the battle runs, so one short step is needed before reading
  // them.
  run(battle, 0.05);
  // 10 - 2 - 3 = 5: hero 7 stands there twice but counts once, and the absent 9 changes nothing.
  // Counting 7 twice would give 3.
  expect(fighters[0]!.skillMgr!.skills[0]!.numbers).toEqual([5]);
});

it('changes trigger numbers and chances with the state of the battle', () => {
  const { battle, a, first } = skilled([
    {
      triggerCondition: T.ATTACK_TIME,
      triggerConditionNum: [10, 5],
      triggerConditionNum1: 4,
      triggerConditionNum2: [2],
      triggerConditionNum3: ['-3:1'],
      triggerWeight: 0.2,
      triggerWeight1: 2,
      triggerWeight2: [0.5],
      triggerWeight3: [0.3],
    },
  ]);
  const death = { heroId: 9, camp: 1, killById: 1, killBySkillId: 0, subEnergy: 0, isSummon: false } as const;
  // Five deaths at a step of 2 make two full steps; the fifth is left over.
  for (let i = 0; i < 5; i++) battle.send(EventConst.FIGHT_HERO_DIE, death);
  a.setHeroHp(400);
  run(battle, 0.05);
  // '-3:1' changes the two numbers separately for each step: 10 - 2 × 3 = 4 and 5 + 2 × 1 = 7.
  expect(first.numbers).toEqual([4, 7]);
  // Kept so that the stub below can be taken away again at the end.
  const seedRandom = a.radMgr.seedRandom;
  // A draw of 49 out of 100 lies between the two chances: it passes at 0.2 + 0.3 = 0.5 while life
  // is low, but fails at the plain 0.2 once life is back at 900. This shows that the bonus goes
  // away again and is not added for good.
  a.radMgr.seedRandom = () => 49;
  expect(first.getSkillTriggerWeight()).toBe(true);
  a.setHeroHp(900);
  run(battle, 0.05);
  expect(first.getSkillTriggerWeight()).toBe(false);
  a.radMgr.seedRandom = seedRandom;
});

describe('the queue', () => {
  it('casts in the order of the hero’s row what the moment allows', () => {
    const { NONE, ATTACK: AT_ATTACK, IMMEDIATELY, NORMAL } = SKILL_TRIGGER_CON1;
    // All four are offered at the beginning and differ only in the moment they allow, so the
    // answers below depend on the state alone.
    const rows = [NONE, AT_ATTACK, NORMAL, IMMEDIATELY].map((triggerCondition1) => ({
      triggerCondition: T.BEGIN,
      triggerCondition1,
    }));
    const { a, queue } = skilled(rows);
    const next = (state: HERO_STATE) => queue.checkSkill(state)?.skillId;
    // `checkSkill` only looks and takes nothing out, so it can be asked repeatedly. INIT allows
    // just the immediate skill 4. IDLE also allows 3, which wins by coming earlier in the row, and
    // ATTACK allows 2 as well. Skill 1, with NONE, is passed over each time.
    expect([next(HERO_STATE.INIT), next(IDLE), next(ATTACK)]).toEqual([4, 3, 2]);
    // Under control only the immediate skill is left, and it may be cast even in the DIE state.
    a.buffMgr.isAbNormalState = () => true;
    expect([next(IDLE), next(DIE)]).toEqual([4, 4]);
  });

  it('keeps skills back while they are silenced or would need company', () => {
    // The debuff silences skills but spares number 2, and lasts 1 second, so running for 1.1
    // outlives it.
    const heroDebuffs = [{ debuffId: 1, debuffLevel: 1, onceLayer: 1, duration: 1, silent1: 1, avoidSilent: [2] }];
    const rows = [{}, {}, { triggerCondition2: 1 }].map((row) => ({ triggerCondition: T.BEGIN, ...row }));
    const { battle, a, b, queue } = skilled(rows, { tables: { heroDebuffs } });
    give(b, a, { debuff: 1 });
    expect(queue.checkSkill(ATTACK)?.skillId).toBe(2);
    run(battle, 1.1);
    // In this time the fighter has idled and cast what it could; only the skill that needs company waits.
    for (const id of [1, 2]) queue.skill(id);
    expect(queue.checkSkill(ATTACK)).toBeNull();
    // Moving the opponent into camp 1 gives the fighter a companion, and the waiting skill 3 is
    // let through. It was held back, not dropped.
    Object.assign(b, { camp: 1 });
    expect(queue.checkSkill(ATTACK)?.skillId).toBe(3);
  });

  it('takes a cast out before anybody hears of it', () => {
    const heard: number[] = [];
    const screen = {
      ...silentScreen,
      // `queue` gets its value only when `skilled` has returned, so this closure may touch it only
      // for the event that a cast sends; reading it while the battle is being set up would throw.
      send: (event: string, ..._: unknown[]) => {
        if (event === EventConst.FIGHT_HERO_ENERGY_SKILL) heard.push(queue.getSkillCntInList(1));
      },
    };
    const { queue, a } = skilled([{ triggerCondition: T.ENERGY, triggerConditionNum: [100, 300] }], {
      screen,
      a: { row: { energyHero: 1 } },
      tables: { heroSkillEnergies: [{ heroId: 1, energyLevel: 1, initialEnergy: 450, energyLimit: 1000 }] },
    });
    // Asks the queue anew before each cast, because the second offer depends on the energy that
    // the first one left.
    for (let i = 0; i < 2; i++) queue.skill(queue.checkSkill(ATTACK)?.skillId ?? 0);
    // The two casts cost 100 + 300 = 400 of the 450, which leaves 50. Both times the list held no
    // more offers of the skill when the event went out, so a listener cannot cast it a second
    // time.
    expect([heard, a.energy]).toEqual([[0, 0], 50]);
    expect(queue.checkSkill(ATTACK)).toBeNull();
  });
});

it('chooses targets by their rules', () => {
  const long = { attackRange: 300, magicDamage: 5 };
  const mine = (more: TestFighter): TestFighter => ({ camp: 1, ...more });
  const theirs = (more: TestFighter): TestFighter => ({ camp: 2, ...more });
  const tables = {
    heroDebuffs: [186, 199].map((debuffId) => ({ debuffId, debuffLevel: 1, onceLayer: 1, duration: 9 })),
    heroBuffs: [184].map((buffId) => ({ buffId, buffLevel: 1, onceLayer: 1, duration: 9 })),
  };
  // The expectations name fighters by place: 0 to 3 are friends, 4 to 9 enemies. Places 3 and 8
  // count as summoned through typeDistinguish 3. Some values are equal on purpose, such as the 300
  // life of 6 and 7 or the x of 4 and 5, to pin down that the earlier one wins.
  const { fighters } = field(
    [
      mine({ x: -200, lifeCurrent: 900, batSeatIdx: 4 }),
      mine({ x: -100, lifeCurrent: 500, physicsDamage: 300 }),
      mine({ x: -300, lifeCurrent: 500, life: 2000, row: long }),
      mine({ x: -50, row: { typeDistinguish: 3 } }),
      theirs({ x: 100, lifeCurrent: 800, defense: 5, batSeatIdx: 4 }),
      theirs({ x: 100, lifeCurrent: 900, defense: 0, magicDamage: 400 }),
      theirs({ x: 200, lifeCurrent: 300, defense: 9 }),
      theirs({ x: 300, lifeCurrent: 300 }),
      theirs({ x: 50, row: { typeDistinguish: 3 } }),
      theirs({ x: 20, lifeCurrent: 1 }),
    ],
    { tables },
  );
  const [owner, strong, , , first, , third] = fighters as any[];
  // Place 9 has the lowest life and stands closest, so it would win several rules if the dead were
  // not left out.
  fighters[9]!.heroState = DIE;
  strong.energy = 40;
  third.energy = 70;
  give(first, owner, { buff: 184 });
  const G = SKILL_TARGET;
  // Turns the chosen fighters into places. `third` is handed over as the enemy that a trigger
  // remembered, which is why ENEMY_ENERGY_SKILL yields 6.
  const chosen = (target: SKILL_TARGET) => targetsOf(target, owner, third).map((fighter) => fighters.indexOf(fighter));
  // FRIEND_HP_PER_LESS and FRIEND_HP_LESS differ through place 2: its 500 life is the same as that
  // of place 1, but out of 2000 it is only a quarter. Hence share picks 2, while the plain amount
  // is a tie that goes to 1.
  const expected: [SKILL_TARGET, number[]][] = [
    [G.NONE, []],
    [G.OWNER, [0]],
    [G.FRIENDS_NO_SUMMON, [1, 2]],
    [G.FRIEND_HP_PER_LESS, [2]],
    [G.ENEMY_HITED, []],
    [G.ENEMY_ALL, [4, 5, 6, 7]],
    [G.ENEMY_HP_LOWEST, [6]],
    [G.FRIEND_FRONT, [1]],
    [G.ENEMY_ATTACK_HIGHEST, [5]],
    [G.ENEMY_HP_HIGH, [5]],
    [G.ENEMY_SYMETRIC, [4]],
    [G.FRIENDS, [1, 2, 3]],
    [G.FRIENDS_ME, [0, 1, 2, 3]],
    [G.ENEMY_FRONT2, [4, 5, 8]],
    [G.FRIEND_LONG, [2]],
    [G.ENEMY_ENERGY_SKILL, [6]],
    [G.FRIEND_ENERGY_HIGHEST, [1]],
    [G.ENEMY_ENERGY_HIGHEST, [6]],
    [G.ENEMY_FRONT, [4]],
    [G.ENEMY_DEFENSE_HIGHEST, [6]],
    [G.ENEMY_DEFENSE_LESS, [5]],
    [G.FRIEND_SHORT, [0, 1, 3]],
    [G.FRIEND_ATTACK_HIGHEST, [1]],
    [G.FRIEND_HP_LESS, [1]],
    [G.FRIEND_HP_PER_LESS_ME, [2]],
    [G.FRIEND_MAGIC, [2]],
    [G.FRIEND_FRONT_ME, [1]],
    [G.ENEMY_BEHIND, [7]],
    [G.ENEMY_ALL_SUMMON, [4, 5, 6, 7, 8]],
    [G.FRIEND_LONG_NO_OWNER, [2]],
    [G.FRIEND_HP_PER_LESS_2_ME, [1, 2]],
    [G.FRIEND_RANDOM_LONG_NO_BUFF_184_187, [2]],
    [G.FRIENDS_HAS_CONTROL_DEBUFF, []],
  ];
  // The target's name is part of both sides, so a failure tells which rule broke.
  for (const [target, places] of expected) expect([G[target], chosen(target)]).toEqual([G[target], places]);

  // Whoever is left without a mark is the only choice, then anybody or nobody.
  for (const enemy of fighters.slice(5, 9)) for (const debuff of [186, 199]) give(owner, enemy, { debuff });
  for (const target of [G.ENEMY_RANDOM_NO_BUFF_186, G.ENEMY_RANDOM_NO_BUFF_199]) expect(chosen(target)).toEqual([4]);
  for (const debuff of [186, 199]) give(owner, first, { debuff });
  // With all enemies marked the two rules part: 186 falls back to one random enemy, so only the
  // number can be checked, while 199 finds nobody.
  expect([chosen(G.ENEMY_RANDOM_NO_BUFF_186).length, chosen(G.ENEMY_RANDOM_NO_BUFF_199)]).toEqual([1, []]);
  for (const friend of fighters.slice(1, 4)) friend.heroState = DIE;
  // With the other friends dead, the first two rules fall back to the owner; FRIEND_FRONT never
  // includes the owner and stays empty.
  expect([G.FRIEND_HP_LESS, G.FRIEND_FRONT_ME, G.FRIEND_FRONT].map(chosen)).toEqual([[0], [0], []]);
});

describe('a cast', () => {
  const heroBuffs = [7, 9, 11].map((buffId) => ({ buffId, buffLevel: 1, onceLayer: 1, duration: 99 }));
  // Casts skill 1 at once, without letting time run, so what the fighters hold afterwards comes
  // from this cast alone.
  const cast = (row: Partial<HeroSkillsRow>) => {
    const fighters = skilled([{ triggerCondition: T.BEGIN, ...row }], { tables: { heroBuffs } });
    fighters.queue.skill(1);
    return fighters;
  };
  const { OWNER, ENEMY_ALL, WORLD, WORLD_POS } = SKILL_TARGET;

  it('gives each effect its own id and targets, if the skill has its first level', () => {
    // The arrays are read side by side: buff 7 goes to the owner and 9 to the enemy. Buff 11 asks
    // for a 2 in buffId1 and reaches nobody.
    const row = { effectType: [1, 1, 1], target: [OWNER, ENEMY_ALL, OWNER], buffId: [7, 9, 11], buffId1: [1, 1, 2] };
    const { a, b } = cast(row);
    const held = [a, b].map(({ buffMgr }) => [7, 9, 11].map((id) => buffMgr.hasBuffById(id)));
    expect(held).toEqual([
      [true, false, false],
      [false, true, false],
    ]);
  });

  it('chooses by weight when there are weights', () => {
    const row = { effectType: [1], target: [OWNER], buffId: [7, 9], buffId1: [1, 1], buffWeight: [1, 3] };
    const { a, queue, first } = cast(row);
    const counts = [0, 0];
    for (let i = 0; i < 400; i++) {
      // Removes the buff of the turn before, and at first that of the cast in the helper, so that
      // only the latest choice is counted.
      a.buffMgr.removeAll();
      // A cast takes its offer out of the list, so the skill has to be put back for each turn.
      queue.addSkillToList(first);
      queue.skill(1);
      counts[a.buffMgr.hasBuffById(7) ? 0 : 1]!++;
    }
    // Weights of 1 and 3 give the first buff 1 / 4 of the casts. With one digit the check allows a
    // deviation below 0.05, so about 80 to 120 of the 400.
    expect(counts[0]! / 400).toBeCloseTo(0.25, 1);
  });

  it('leaves effects on the field, here or at a distance from the own edge', () => {
    const row = {
      effectType: [1, 1],
      target: [WORLD, WORLD_POS],
      buffId: [7, 9],
      buffId1: [1, 1],
      coordinate: [0, 200],
    };
    // WORLD leaves the buff where the caster stands, at -100. WORLD_POS counts 200 from the own
    // edge: -375 + 200 = -175.
    expect(cast(row).battle.fieldBuffs.map((effect: any) => effect.x)).toEqual([-100, -175]);
  });
});
