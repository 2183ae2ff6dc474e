/*
 * Plays short battles frame by frame and checks the state, place and life of the fighters at
 * chosen moments. `field` or `duel` builds the battle, a test changes fighters directly, and `run`
 * moves the clock on, so the times within one test add up. Without `fight: true` nobody looks for
 * an enemy, and a test puts its fighters into a state by hand. Numbers that a test leaves out come
 * from the kit: 1000 life, 100 damage, a speed of 100 and an attack interval of 1.
 */
import { describe, expect, it } from 'vitest';
import { BATTLE_TYPE } from '../data/Const';
import { EventConst } from '../data/EventConst';
import type { HeroSkillsRow } from '../data/tables';
import type { BaseHero } from './BaseHero';
import { silentScreen } from './BattleScreen';
import { damageOf } from './blow';
import { DAMAGE_TYPE, HERO_STATE, SKILL_EFFECT_TYPE, SKILL_TARGET, SKILL_TRIGGER, SKILL_TRIGGER_CON1 } from './enums';
import { duel, field, give, run, type TestFighter } from './testKit';

const { IDLE, WALK, ATTACK, REPEL, DIE, DIZZY, ENTER, ATTACK_DELAY, CHARGE, INIT } = HERO_STATE;
/**
 * The reach is given twice because `field` builds the stats and the hero row separately: one
 * becomes the fighter's own stat, the other lands in `DataCfg.hero`.
 */
const ranged = { attackRange: 400, row: { attackRange: 400 } };

/**
 * Replaces only `send` of the silent screen and keeps what was sent in order, so `named` can show
 * how often an event came as well as its payloads.
 */
function events() {
  const sent: [string, any][] = [];
  const screen = { ...silentScreen, send: (event: string, payload?: unknown) => void sent.push([event, payload]) };
  return { screen, named: (name: string) => sent.filter(([event]) => event === name).map(([, payload]) => payload) };
}

/**
 * Strikes at once by putting the target into REPEL, without an attack state or a bullet. Damage
 * and stats of the attacker are read at the moment of the call.
 */
const hit = (attacker: BaseHero, target: BaseHero, interrupt = false) =>
  target.changeHeroState(REPEL, {
    enemy: attacker,
    damage: damageOf(attacker, {}),
    enemyProp: attacker.getPropObj(),
    damageType: DAMAGE_TYPE.NORMAL,
    interrupt,
  });

describe('the way to the enemy', () => {
  it('begins with a run of 1.3 seconds', () => {
    const { screen, named } = events();
    const { battle, fighters } = field([{ x: -300 }, { x: 300 }], { screen });
    const [a] = fighters as [BaseHero];
    a.startPos = { x: -425, y: 0 };
    a.endPos = { x: -325, y: 0 };
    a.startFight();
    run(battle, 1);
    expect([a.heroState, Math.round(a.x), named(EventConst.START_FIGHT_TIME).length]).toEqual([ENTER, -345, 0]);
    // `run` counts whole frames: 60 and then 19 make about 1.317 seconds, just past the 1.3 at
    // which the start event is due.
    run(battle, 0.32);
    expect([a.heroState, Math.round(a.x), named(EventConst.START_FIGHT_TIME).length]).toEqual([IDLE, -325, 1]);
  });

  it('leads to the nearest who stands on the stage, the first of equals', () => {
    const near = (more: TestFighter) => ({ camp: 2 as const, ...more });
    const { fighters } = field([{ x: 0 }, near({ x: 375 }), near({ x: 200 }), near({ x: -200 }), near({ x: 100 })]);
    const [a, , first, , dying] = fighters as [BaseHero, BaseHero, BaseHero, BaseHero, BaseHero];
    dying.heroState = DIE;
    // `field` has covered the method with an empty one on the instance; deleting that brings the
    // method of the class back. The dying fighter at 100 would be the nearest, and 200 and -200
    // are equally far, so the earlier of these two must win.
    delete (a as any).searchEnemy;
    a.searchEnemy();
    expect(a.hitObj).toBe(first);
  });

  it('is walked in legs that stop where the bodies nearly touch and at the edge', () => {
    const walk = (x: number, target: number, battleType = BATTLE_TYPE.BARRIER) => {
      const { battle, a, b } = duel({ a: { x }, b: { x: target }, battleType });
      a.hitObj = b;
      a.changeHeroState(WALK);
      a.isFightStart = false;
      run(battle, 0.5);
      return Math.round(a.x);
    };
    // Half a second at a speed of 100 makes a full leg of 50. A target 91 away still allows it,
    // one 90 away allows no step. The last two walks have targets far beyond reach and end early,
    // after 13 and 8 units.
    expect([walk(0, 91), walk(0, 90), walk(350, 900), walk(200, 900, BATTLE_TYPE.DARK_DOOR)]).toEqual([
      50, 0, 363, 208,
    ]);
  });

  it('is shortened by a charge', () => {
    const { battle, a, b } = duel({ a: { x: -300, movingSpeed: 490 }, b: { x: 300 } });
    battle.timeScale = 2;
    a.changeHeroState(CHARGE);
    run(battle, 0.5);
    // The charge covers 490 * 1.3 = 637 units a second, and the `timeScale` of 2 adds nothing to
    // it here. The whole way of 490 units, from -300 to 190, therefore ends after about 0.77
    // seconds, before the second check.
    expect(Math.round(a.x)).toBe(Math.round(-300 + 490 * 1.3 * 0.5));
    run(battle, 0.5);
    expect([a.heroState, Math.round(a.x)]).toEqual([IDLE, 190]);
    expect(b.heroState).toBe(IDLE);
  });
});

describe('attacks', () => {
  it('wait for the interval, which counts from the beginning', () => {
    const { battle, a, b } = duel({ a: { x: -200, attackSpeed: 3, ...ranged }, b: { x: 150 }, fight: true });
    b.silent2 = 1;
    // The base value is set because recomputing the stats copies the base over the current ones; a
    // change to `movingSpeed` alone would then be lost.
    b.OmovingSpeed = 1;
    run(battle, 1.35);
    expect(a.heroState).toBe(ATTACK_DELAY);
    // 1.35 + 1.6 = 2.95 seconds is still too early and 3.05 is enough, so the interval of 3
    // includes the entry run of 1.3 seconds. Counted from the arrival, the first attack would come
    // only at about 4.3.
    run(battle, 1.6);
    expect(a.heroState).toBe(ATTACK_DELAY);
    run(battle, 0.1);
    expect(a.heroState).toBe(ATTACK);
    run(battle, 0.8);
    expect([b.lifeCur, a.heroState]).toEqual([900, ATTACK_DELAY]);
  });

  it('of a shooter change to blows when an enemy comes near, and back with a part of the wait done', () => {
    const { battle, a, b } = duel({ a: { x: -200, attackSpeed: 2, ...ranged }, b: { x: 0 } });
    b.silent2 = 1;
    // This brings `b` from 200 to 140 units away, and three frames later the shooter has already
    // switched to a blow. At 150 it is 350 away, and the near state ends.
    b.x = -60;
    run(battle, 0.05);
    expect([a.nearState, a.heroState]).toEqual([true, ATTACK]);
    run(battle, 0.4);
    expect(b.lifeCur).toBeLessThan(1000);
    b.x = 150;
    run(battle, 1);
    expect(a.nearState).toBe(false);
    delete (a as any).searchEnemy;
    run(battle, 1.7);
    // With no defense a full hit takes 100, so more than 800 left means that fewer than two full
    // hits have landed since the beginning.
    expect(b.lifeCur).toBeGreaterThan(800);
  });

  it('are cut short by a blow, but never a boss’s', () => {
    // Each pair holds `typeDistinguish` and whether the shot still lands after the interrupting
    // blow.
    for (const [typeDistinguish, isAttack] of [
      [1, false],
      [4, true],
    ] as const) {
      const { battle, a, b } = duel({
        a: { x: -200, attackRange: 400, row: { ...ranged.row, typeDistinguish } },
        b: { x: 150 },
      });
      a.changeHeroState(ATTACK, { enemy: b });
      hit(b, a, true);
      run(battle, 1);
      // The field `isAttack` must be false in both cases, because a second later the attack is
      // over either way; only the life of `b` tells whether it was carried out.
      expect([a.isAttack, b.lifeCur < 1000]).toEqual([false, isAttack]);
    }
  });

  it('go on after a silence whose target has died meanwhile', () => {
    const { battle, fighters } = field([{ x: 0 }, { x: 100 }, { camp: 2, x: 300 }], { fight: true });
    const [a, near, far] = fighters as [BaseHero, BaseHero, BaseHero];
    // With a base speed of 0 the enemies stay where they are, so `a` has to go on to the far one
    // by itself once the near one is dead.
    for (const enemy of [near, far]) enemy.OmovingSpeed = 0;
    a.silent2 = 1;
    run(battle, 1.5);
    expect(a.heroState).toBe(ATTACK_DELAY);
    near.setHeroHp(0);
    a.silent2 = 0;
    run(battle, 4);
    expect(far.lifeCur).toBeLessThan(1000);
  });
});

describe('death', () => {
  it('is told once and hides the body when it has fallen', () => {
    const { screen, named } = events();
    const { battle, a } = duel({ screen, a: { row: { typeDistinguish: 3 } } });
    a.killById = 7;
    a.setHeroHp(0);
    run(battle, 0.5);
    expect([a.realDie, a.isShown]).toEqual([true, true]);
    run(battle, 1);
    // Life given after the death must change nothing: `lifeCur` stays 0, and the list of events
    // below must hold exactly one entry.
    a.setHeroHp(500);
    expect([a.isShown, a.lifeCur]).toEqual([false, 0]);
    expect(named(EventConst.FIGHT_HERO_DIE)).toMatchObject([{ heroId: 1, camp: 1, killById: 7, isSummon: true }]);
  });

  // `talentType` equals the id of the buff, so a hero row picks its skills by that number: `[1]`
  // gives the buff that keeps life, `[1, 2]` adds the one that revives.
  const lastWords = (triggerCondition: SKILL_TRIGGER, buffId: number): Partial<HeroSkillsRow> => ({
    talentType: buffId,
    skillNum: 1,
    triggerCondition,
    triggerCondition1: SKILL_TRIGGER_CON1.NORMAL,
    isTriggerTimes: 1,
    effectType: [SKILL_EFFECT_TYPE.BUFF],
    target: [SKILL_TARGET.OWNER],
    buffId: [buffId],
    buffId1: [1],
  });
  // The first buff leaves 300 life, the second gives back half of the full 1000, so 300 or 500
  // shows which of the two has acted.
  const heroBuffs = [
    { buffId: 1, buffLevel: 1, onceLayer: 1, retainLife: 300 },
    { buffId: 2, buffLevel: 1, onceLayer: 1, rebirthLifePre: 0.5 },
  ];
  const tables = {
    heroBuffs,
    heroSkills: [lastWords(SKILL_TRIGGER.DIE, 1), lastWords(SKILL_TRIGGER.DIE_TO_REVIVE, 2)],
  };

  it('is averted by a skill that gives life, once', () => {
    const { battle, a } = duel({ tables, a: { row: { talentType: [1], talentStorageNum: [1] } } });
    a.setHeroHp(0);
    run(battle, 0.1);
    expect([a.realDie, a.lifeCur, a.heroState]).toEqual([false, 300, IDLE]);
    a.setHeroHp(0);
    run(battle, 0.1);
    expect(a.realDie).toBe(true);
  });

  it('comes when a summoned unit’s time is up, whatever its skills do', () => {
    const { battle, a } = duel({ tables, a: { row: { talentType: [1], talentStorageNum: [1] } } });
    // The hero has the same skill that saved it in the test before; running out of time must kill
    // it all the same, between 0.9 and 1.1 seconds.
    a.summonTime = 1;
    run(battle, 0.9);
    expect(a.realDie).toBe(false);
    run(battle, 0.2);
    expect(a.realDie).toBe(true);
  });

  it('is followed by a revival at the own edge, also when another skill could be cast', () => {
    const { battle, a, b } = duel({ tables, a: { row: { talentType: [1, 2], talentStorageNum: [1, 1] } } });
    a.setHeroHp(0);
    run(battle, 0.1);
    // During the revival a change of state is refused: it stays in DIE although it already has 500
    // life and counts among the living. Only when the revival ends does it stand at -325, ready to
    // fight.
    a.changeHeroState(WALK);
    expect([a.heroState, a.realDie, a.lifeCur, a.x]).toEqual([DIE, false, 500, -100]);
    expect(b.battleMgr.living(1)).toEqual([a]);
    run(battle, 1.8);
    expect([a.heroState, a.x]).toEqual([IDLE, -325]);
    a.setHeroHp(0);
    run(battle, 0.1);
    expect(a.realDie).toBe(true);
  });
});

it('stays dizzy through a knock-back and looks around once nothing holds it', () => {
  const heroDebuffs = [{ debuffId: 1, debuffLevel: 1, onceLayer: 1, duration: 1, debuffType: [2] }];
  const { battle, a, b } = duel({ tables: { heroDebuffs }, a: { repel: 20 } });
  give(a, b, { debuff: 1 });
  expect(b.heroState).toBe(DIZZY);
  // The blow comes while the debuff of 1 second is running. At 0.5 seconds the fighter must still
  // be dizzy rather than idle, and at 1.1 the debuff has run out.
  hit(a, b, true);
  run(battle, 0.5);
  expect(b.heroState).toBe(DIZZY);
  run(battle, 0.6);
  expect(b.heroState).toBe(IDLE);
});

it('ends for good: nothing that was under way reaches beyond the battle', () => {
  const { battle, a, b } = duel({ a: { x: -200, ...ranged }, b: { x: 150 } });
  a.changeHeroState(ATTACK, { enemy: b });
  // An attack and a scheduled blow are both pending when the battle ends. If either survived
  // `endFight`, the 3 seconds below would cost `b` some of its 1000 life.
  battle.scheduleOnce(() => hit(a, b), 0.1);
  battle.endFight();
  run(battle, 3);
  a.changeHeroState(IDLE);
  battle.addSummon({} as never);
  expect([a.heroState, b.lifeCur, battle.battleData, battle.allPList.length]).toEqual([INIT, 1000, [], 2]);
});

it.each([
  ['whose attack was cut short on the way to the next enemy', true],
  ['who has arrived where no enemy stands', false],
])('%s goes on fighting', (_case, isAttack) => {
  const { battle, a, b } = duel({ fight: true, a: { x: -40 }, b: { x: 40, life: 9000 } });
  b.silent2 = 1;
  run(battle, 3);
  // The fields are written directly, so the fighter is in WALK without the steps that
  // `changeHeroState` would take, and `stopMoves` then ends its movement. It has to get out of
  // this position by itself and reach `b` again within 2 seconds.
  Object.assign(a, { heroState: HERO_STATE.WALK, isAttack, x: -300 });
  a.stopMoves();
  a.changeHeroSpine('run', true);
  const before = b.lifeCur;
  run(battle, 2);
  expect(b.lifeCur).toBeLessThan(before);
});
