/*
 * Checks what a blow does, from the bare damage formulas to the life it takes and the records it
 * leaves. Most tests set up a duel with a few changed properties and send the hit straight into
 * the target's REPEL state, without weapons or animations. Expected numbers follow from attack and
 * life values that are mostly 100 and 1000. The last two tests cover the random draws of a normal
 * blow and the regeneration of life.
 */
import { describe, expect, it } from 'vitest';
import { BATTLE_CHECK_TYPE, BATTLE_TYPE } from '../data/Const';
import type { BaseHero } from './BaseHero';
import { silentScreen } from './BattleScreen';
import { damageOf, normalDamage } from './blow';
import { getBaseReduceHp, getBuffExplodeReduceHp, getExtraRealReduceHp } from './damage';
import { DAMAGE_TYPE, HERO_STATE } from './enums';
import { duel, type FieldOptions, field, give, run, type TestFighter } from './testKit';
import type { DamageObject, ExplosionBlock, HitInfo } from './types';

const { ATTACK, REBOUND, SCUK, BULLET_SUCK, BULLET_TRANS, LIFE_RECOVERY } = BATTLE_CHECK_TYPE;

/**
 * Hits without any draw, so a critical, a block or a dodge happens only where a test asks for it.
 * The entries of more come last and replace the defaults, the damage included.
 */
function strike(attacker: BaseHero, target: BaseHero, more: Partial<HitInfo> = {}) {
  const enemyProp = attacker.getPropObj();
  const damage = damageOf(attacker, {});
  target.changeHeroState(HERO_STATE.REPEL, {
    enemy: attacker,
    damage,
    enemyProp,
    damageType: DAMAGE_TYPE.NORMAL,
    ...more,
  });
}

describe('damage formula', () => {
  // Name, attacker, target, changes to the damage, expected result. In the first row a quarter of
  // the defence is pierced: 1000 - 400 × 0.75 = 700, and the boost of 0.1 against the resistance
  // of 0.3 leaves 0.8 of it, 560. In the fifth, 1 - 0.9 would be 0.1, but the factor stops at
  // 0.25. In the sixth, 100 × 1.5 × 1.2 × 0.5 = 90.
  const cases: [string, TestFighter, TestFighter, Partial<DamageObject>, number][] = [
    [
      'defence, penetration, boost and resistance',
      { physicsDamage: 1000, broken: 0.25, physicsHurt: 0.1 },
      { defense: 400, physicsResist: 0.3 },
      {},
      560,
    ],
    ['block before defence', { physicsDamage: 1000 }, { defense: 100, resistDamage: 0.5 }, { isParry: true }, 400],
    ['a floor under defence', { physicsDamage: 1000 }, { defense: 5000 }, {}, 100],
    ['a weak critical', { physicsDamage: 100 }, { criticalHurtResist: 0.5 }, { critical: true }, 120],
    [
      'a strong critical',
      { physicsDamage: 100, criticalHurt: 0.8 },
      { criticalHurtResist: 0.3 },
      { critical: true },
      150,
    ],
    ['a quarter against any resistance', { physicsDamage: 100 }, { physicsResist: 0.9 }, {}, 25],
    ['near and final boosts', { physicsDamage: 100, nearHurt: 0.5, finalHurt: 0.2, damageReduce: -0.5 }, {}, {}, 90],
    ['remote reduction', { physicsDamage: 100, nearHurt: 0.5 }, { remoteReduce: 0.5 }, { isNear: false }, 50],
    ['both kinds of attack', { physicsDamage: 100, magicDamage: 50 }, { magicResist: 0.5 }, { skillHurt: 2 }, 250],
  ];
  it.each(cases)('knows %s', (_name, a, b, damage, expected) => {
    const fighters = duel({ a, b });
    expect(getBaseReduceHp(fighters.b, damageOf(fighters.a, damage), fighters.a)).toBeCloseTo(expected);
  });

  it('lets true damage through defence and resistance', () => {
    const { a, b } = duel({ a: { finalHurt: 0.5 }, b: { defense: 900, physicsResist: 0.9, reduceHurt: 0.9 } });
    // 100 × 1.2 for the critical × 1.5 for finalHurt; the target's defence, physicsResist and
    // reduceHurt of 0.9 take nothing away.
    expect(getExtraRealReduceHp(b, damageOf(a, { realPhysics: 100, critical: true }), a)).toBeCloseTo(180);
  });

  it('caps every part of an explosion', () => {
    const { a, b } = duel({ a: { physicsDamage: 200 }, b: { defense: 100 } });
    const block = {
      bepEnemyProp: a.getPropObj(),
      bepLimit: 150,
      bepregular: 0,
      bephitedPhysics: 200,
      bephitedMagic: 0,
      beplifeCurPer: 400,
      beplifeMaxPer: 1000,
      beplifeLossPer: 600,
    } as ExplosionBlock;
    const part = (kind: number, num: number) => getBuffExplodeReduceHp(b, kind, num, block, true);
    // The second part is (200 - 100) × 0.5 = 50. The third has no magic attack and would fall
    // below zero under the defence, so it gives 0. The sixth would be 600 and is cut to the limit
    // of 150. Kind 9 does not exist and counts as 0.
    expect([part(1, 40), part(2, 0.5), part(3, 1), part(4, 0.1), part(5, 0.1), part(6, 1), part(9, 1)]).toEqual([
      40, 50, 0, 40, 100, 150, 0,
    ]);
  });
});

describe('a blow', () => {
  it('takes life and is written down with both fighters as they were', () => {
    const { battle, a, b } = duel({ b: { pos: 2, defense: 10 } });
    strike(a, b);
    expect(b.lifeCur).toBe(910);
    expect(battle.battleData).toHaveLength(1);
    // The record shows the target with lifeCur 1000, its life before the 90 were taken.
    expect(battle.battleData[0]).toMatchObject({
      type: ATTACK,
      index: 0,
      attacker: { camp: 1, heroId: 1, near: false, attr: { 1: 100, lifeCur: 1000 }, m1: 0 },
      hiteder: { camp: 2, heroId: 2000002, attr: { 5: 10, 7: 1000, lifeCur: 1000 } },
      reduceHp: { base: 90, realExtra: 0, burn: 0 },
    });
    expect(battle.battleData[0]!.hiteder).not.toHaveProperty(['attr', '24']);
    // Records must survive being written as JSON; a NaN, for instance, would come back as null.
    expect(JSON.parse(JSON.stringify(battle.battleData))).toEqual(battle.battleData);
  });

  it('throws back but does nothing else to who dodges it or cannot be hurt', () => {
    const words: string[] = [];
    const screen = { ...silentScreen, word: (_fighter: BaseHero, key: string) => void words.push(key) };
    const { battle, a, b } = duel({ a: { repel: 40 }, screen });
    strike(a, b, { damage: damageOf(a, { dodge: true }) });
    strike(a, b, { damage: damageOf(a, { dodge: true }), hidesDodge: true });
    // Two dodges but a single word, since hidesDodge keeps the second one quiet.
    expect([b.heroState, b.repelState, words]).toEqual([HERO_STATE.REPEL, true, ['HERO_ATTRIBUTE_16']]);
    b.invincible = 1;
    strike(a, b, { damage: damageOf(a, { isParry: true }) });
    // Against an invincible target even the block goes unannounced, and no record is written.
    expect([b.lifeCur, battle.battleData, words.length]).toEqual([1000, [], 1]);
    b.invincible = 0;
    strike(a, b, { damage: damageOf(a, { isParry: true }) });
    expect([b.lifeCur, words[1]]).toEqual([900, 'HERO_ATTRIBUTE_49']);
  });

  it('adds what is left of a running knock-back to the next, up to the edge of the stage', () => {
    const { battle, a, b } = duel({ a: { repel: 100 }, b: { x: 0 } });
    strike(a, b);
    run(battle, 0.3, { frame: 0.05 });
    expect(b.x).toBeCloseTo(100);
    b.repelLastPosX = b.x + 40;
    strike(a, b, { independRepel: 60 });
    // With 40 still to go and a new push of 60, the goal lies 50 ahead of where b stands, not 100.
    expect(b.repelLastPosX).toBeCloseTo(150);
    b.x = 300;
    strike(a, b);
    // 300 + 100 would be 400; the goal is held at 325.
    expect(b.repelLastPosX).toBe(325);
    b.heroDirection = 1;
    b.x = -400;
    strike(a, b);
    // A body already beyond the edge is pushed no further, but is not pulled back either.
    expect(b.repelLastPosX).toBe(-400);
  });

  it('goes through energy, shield and life shield before it reaches life', () => {
    const { a, b } = duel({ a: { physicsDamage: 30 } });
    const source = { buffInfo: {}, expireVisual: () => {} };
    b.bloodBar.addShield(50, source);
    b.bloodBar.addShield(40, source);
    b.gainLife(10, null, 5);
    strike(a, b);
    // The shield of 40 does not add to the one of 50 from the same source: 50 - 30 = 20.
    expect([b.bloodBar.getShield(), b.lifeCur]).toEqual([20, 1000]);
    strike(a, b);
    // The second blow of 30 uses up the 20 of shield, then the 5 of life shield, and only the last
    // 5 reach life.
    expect([b.bloodBar.getShield(), b.bloodBar.getLifeShield(), b.lifeCur]).toEqual([0, 0, 995]);
  });

  it('comes back to who dealt it, without killing, and feeds the attacker', () => {
    const { battle, a, b } = duel({ a: { physicsDamage: 500, sucking: 0.2, lifeCurrent: 100 }, b: { rebound: 0.9 } });
    strike(a, b);
    // What follows from a blow carries the index of its attack record. That is 0 for these three,
    // and 3 for the next blow, whose attack is the fourth record.
    expect(battle.battleData.map(({ type, index }) => [type, index])).toEqual([
      [ATTACK, 0],
      [REBOUND, 0],
      [SCUK, 0],
    ]);
    // 0.9 of 500 would be 450, but the attacker has 100 life and must keep 1, so 99 come back.
    // Sucking then returns 0.2 of 500, which makes 101.
    expect(battle.battleData[1]).toMatchObject({ reduceHp: { base: 99 }, attacker: { camp: 2 } });
    expect(a.lifeCur).toBe(101);
    a.setHeroHp(500);
    strike(a, b, { isBullet: true, bulletTransDamage: 0.1, damageType: DAMAGE_TYPE.SKILL });
    expect(battle.battleData.at(-1)).toMatchObject({ type: BULLET_TRANS, index: 3, realAdd: 50 });
    // Whoever checks a record compares it as it is written.
    expect(Object.keys(battle.battleData.at(-1)!)).toEqual(['attacker', 'realAdd', 'index', 'bulletId', 'type']);
    expect(Object.keys(battle.battleData[1]!.attacker as object).slice(6, 9)).toEqual([
      'lifeInjuryObj',
      'near',
      'fatherId',
    ]);
    // Two blows of 500 have used up the whole 1000, so life is refilled before the third.
    b.setHeroHp(1000);
    strike(a, b, { isBullet: true, bulletSuck: true, damageType: DAMAGE_TYPE.SKILL });
    expect(battle.battleData.at(-1)).toMatchObject({ type: BULLET_SUCK, realAdd: 100, bulletId: -1 });
  });

  it('is weaker from a shooter that fights hand to hand, and stronger on a summoned unit', () => {
    const { a, b } = duel({ a: { row: { heroType: 3 } } });
    strike(a, b, { enemyNear: true });
    // The near blow of a shooter keeps 0.6 of its 100.
    expect(b.lifeCur).toBe(940);
    Object.assign(b, { callAdditionalHurt: 0.5 });
    strike(a, b);
    // Now from afar and at full strength, but raised by half on the target: 940 - 150.
    expect(b.lifeCur).toBe(790);
  });

  it('cuts large damage by what skills and then effects allow', () => {
    const heroSkills = [{ talentType: 5, skillNum: 1, reduceCondition: 0.3, reduceConditionNum: 0.5 }];
    const heroBuffs = [
      { buffId: 1, buffLevel: 1, onceLayer: 1, duration: 9, buffReduceCondition: 0.1, buffReduceConditionNum: 0.5 },
      { buffId: 2, buffLevel: 1, onceLayer: 1, duration: 5, buffReduceCondition: 0.2, buffReduceConditionNum: 0.2 },
    ];
    const { a, b } = duel({
      tables: { heroSkills, heroBuffs },
      a: { physicsDamage: 600 },
      b: { row: { talentType: [5], talentStorageNum: [1] } },
    });
    // The longer effect is given first, so the shorter can only come first by its duration, not by
    // the order of giving.
    for (const { buffId } of heroBuffs) give(b, b, { buff: buffId });
    strike(a, b);
    // 600 → 300 by the skill, → 240 by the shorter effect, → 120 by the longer one.
    expect(b.lifeCur).toBeCloseTo(880);
    strike(a, b, { damage: damageOf(a, { hitedPhysics: 100 }) });
    // 100 is not above the lowest threshold, 0.1 of 1000, and the comparison is strict, so nothing
    // is cut.
    expect(b.lifeCur).toBeCloseTo(780);
  });

  it('weakens healing for three seconds, the strongest wound first', () => {
    const { battle, a, b } = duel({ a: { lifeInjury: 0.5, physicsDamage: 1 } });
    strike(a, b);
    run(battle, 2);
    Object.assign(a, { lifeInjury: 0.2 });
    strike(a, b);
    run(battle, 2);
    // Four seconds after the first wound it still holds: the weaker one at two seconds has started
    // the three seconds anew without lowering the 0.5.
    expect([b.lifeInjuryObj.num, b.finalLifeRecovery]).toEqual([0.5, 0.5]);
    run(battle, 1.1);
    expect([b.lifeInjuryObj, b.finalLifeRecovery]).toEqual([{ camp: 0, heroId: 0, fatherId: 0, num: 0, time: 0 }, 1]);
  });

  it('counts for the result rows, a summoned unit for its summoner', () => {
    const { fighters } = field([{}, {}, { camp: 2, row: { typeDistinguish: 3 } }], { battleType: BATTLE_TYPE.LK_BOSS });
    const [a, b, unit] = fighters as [BaseHero, BaseHero, BaseHero];
    for (const fighter of fighters) fighter.setResultData([]);
    Object.assign(unit, { father: b });
    strike(a, unit);
    strike(unit, a);
    // What the unit deals and what it suffers are both booked on b, its father, and its own row
    // stays at zero.
    expect([a.resultData, b.resultData, unit.resultData]).toMatchObject([
      { attack: 100, reduceHp: 100 },
      { attack: 100, reduceHp: 100 },
      { attack: 0, reduceHp: 0 },
    ]);
    // This loss stays with the unit itself; a was struck for 100 as well and has none.
    expect([unit.lkBossLR, b.lkBossLR, a.lkBossLR]).toEqual([100, 0, 0]);
  });
});

it('draws critical, block and dodge for a normal blow, whatever their chances', () => {
  const roll = (options: FieldOptions & { a?: TestFighter; b?: TestFighter }) => {
    const { a, b, radMgr } = duel(options);
    const { critical, isParry, dodge } = normalDamage(a, b);
    return [critical, isParry, dodge, radMgr.getRadCnt()];
  };
  // The chance of a critical is 0.5 - 0.25, so a draw of 24 hits and 25 misses; block turns at 10
  // and dodge at 20. All three are drawn in both cases, which keeps the number of draws the same
  // whatever the outcome.
  const chances = { a: { critical: 0.5 }, b: { criticalResist: 0.25, resistWeight: 0.1, dodge: 0.2 } };
  expect(roll({ ...chances, draws: [24, 9, 19] })).toEqual([true, true, true, 3]);
  expect(roll({ ...chances, draws: [25, 10, 20] })).toEqual([false, false, false, 3]);
});

it('regenerates every second, by a fifth at least', () => {
  const { battle, a } = duel({ a: { lifeRecovery: 0.1, lifeCurrent: 100 } });
  // With the factor at 0 the floor of 0.2 applies: 1000 × 0.1 × 0.2 is 20 a second, 40 after two.
  a.OfinalLifeRecovery = 0;
  a.resetDynamicPropData();
  a.startLifeRecovery();
  run(battle, 2.01);
  expect(a.lifeCur).toBeCloseTo(140);
  expect(battle.battleData.map(({ type, index }) => [type, index])).toEqual([
    [LIFE_RECOVERY, 0],
    [LIFE_RECOVERY, 1],
  ]);
});
