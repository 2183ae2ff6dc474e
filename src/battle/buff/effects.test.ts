/*
 * Plays short duels in which one fighter gives itself a buff or its enemy a debuff, lets battle
 * time run, and checks life, stats, held effects and the battle's record. The table rows hold just
 * the columns that a test is about, over small defaults. Where chance plays a part, the test
 * supplies the draws and also counts them, since a draw too many would shift the ones after it.
 * Times run slightly past a limit, such as 1.05 for 1 second, so that the frame which crosses it
 * is included.
 */
import { describe, expect, it } from 'vitest';
import { BATTLE_CHECK_TYPE } from '../../data/Const';
import type { HeroBuffsRow, HeroDebuffsRow } from '../../data/tables';
import { BUFF_ASSORT, HERO_STATE } from '../enums';
import { duel, give, run } from '../testKit';
import { isKnownEffect } from './ids';

/**
 * The helpers below build the tables themselves, so a test can't pass its own through them. The
 * intersection with `object` drops `undefined` from the optional parameter.
 */
type Duel = Omit<Parameters<typeof duel>[0] & object, 'tables'>;

/**
 * The given columns come last and so win over the defaults, the id and the duration included.
 */
const buff = (row: Partial<HeroBuffsRow>): HeroBuffsRow => ({
  buffId: 7,
  buffLevel: 1,
  onceLayer: 1,
  duration: 3,
  ...row,
});
const debuff = (row: Partial<HeroDebuffsRow>): HeroDebuffsRow => ({
  debuffId: 7,
  debuffLevel: 1,
  onceLayer: 1,
  duration: 3,
  ...row,
});

/** `a` has given `b`, its enemy, debuff 7. */
function weakened(row: Partial<HeroDebuffsRow>, options: Duel = {}) {
  const field = duel({ ...options, tables: { heroDebuffs: [debuff(row)] } });
  give(field.a, field.b, { debuff: 7 });
  return field;
}

/** `a` has given itself buff 7. */
function strengthened(row: Partial<HeroBuffsRow>, options: Duel = {}) {
  const field = duel({ ...options, tables: { heroBuffs: [buff(row)] } });
  give(field.a, field.a, { buff: 7 });
  return field;
}

describe('buffs', () => {
  it('heals at once and then every interval, up to its last frame', () => {
    // One heal is (1000 * 0.5 + 8000 * 0.01) * (1 + 0.2 + 0.1) = 754. It comes at 0, 1, 2 and 3
    // seconds, the last together with the end of the buff; the run goes on to 5 to show that no
    // more follow.
    const { battle, a } = strengthened(
      { cureEffectInterval: 1, cureEffect: 0.5, lifeEffect: 0.01, duration: 3 },
      { a: { physicsDamage: 1000, life: 8000, lifeCurrent: 1000, cureEffect: 0.2, heal: 0.1 } },
    );
    run(battle, 5);
    const heals = battle.battleData.filter(({ type }) => type === BATTLE_CHECK_TYPE.BUFF_RECOVERY);
    expect(heals.map(({ realAdd }) => realAdd)).toEqual([754, 754, 754, 754].map((amount) => expect.closeTo(amount)));
    expect(a.lifeCur).toBeCloseTo(1000 + 4 * 754);
    expect(a.buffMgr.getAllId()).toEqual([]);
  });

  it('shrinks step by step, never into its opposite', () => {
    const { battle, a } = strengthened(
      {
        addAttributes: ['critical'],
        addAttributesNum: [0.3],
        buffAttenuationTime: 2,
        buffAttenuationNum: [0.2],
        duration: 9,
      },
      { a: { critical: 0.1 } },
    );
    // The bonus of 0.3 loses 0.2 at each step and stops at 0: 0.3, 0.1, 0, 0 on top of the base of
    // 0.1. Three runs of 2.02 seconds stay within the duration of 9.
    const values = [a.critical];
    for (let i = 0; i < 3; i++) {
      run(battle, 2.02);
      values.push(a.critical);
    }
    expect(values).toEqual([0.4, 0.2, 0.1, 0.1].map((value) => expect.closeTo(value)));
  });

  it('adds more while a condition holds', () => {
    const { a } = strengthened(
      {
        addAttributes: ['critical', 'dodge'],
        addAttributesNum: [0.1, 0.1],
        buffType: 1,
        buffTypeNum: [0.5],
        buffAdditionNum: [0.2, 0],
      },
      { a: { life: 100 } },
    );
    // Exactly half of the life doesn't meet the condition yet; 49 of 100 does. The additions match
    // the attributes by position, so critical gains 0.2 and dodge 0.
    a.setHeroHp(50);
    expect(a.critical).toBeCloseTo(0.1);
    a.setHeroHp(49);
    expect([a.critical, a.dodge]).toEqual([expect.closeTo(0.3), expect.closeTo(0.1)]);
  });

  it('grants the larger of two shields, which goes with the effect that granted it', () => {
    const rows = [0.1, 0.3, 0.2].map((share, i) =>
      buff({ buffId: i + 1, addAttributes: ['shield3'], addAttributesNum: [share] }),
    );
    const { a } = duel({ tables: { heroBuffs: rows }, a: { life: 1000 } });
    for (const { buffId } of rows) give(a, a, { buff: buffId });
    expect(a.bloodBar.getShield()).toBe(300);
    // The key is the buff's id plus 1,000,000 here. Buff 3 came with 200 while 300 stood, so its
    // leaving takes nothing away.
    a.buffMgr.deleteBuffById(1_000_003, null);
    expect(a.bloodBar.getShield()).toBe(300);
    // Buff 1 is still held, but its 100 was replaced by the 300 and doesn't come back.
    a.buffMgr.deleteBuffById(1_000_002, null);
    expect(a.bloodBar.getShield()).toBe(0);
  });

  it('keeps a fighter out of reach until the last invincibility has ended', () => {
    const rows = [1, 2].map((duration) =>
      buff({ buffId: duration, duration, addAttributes: ['invincible'], addAttributesNum: [1] }),
    );
    const { battle, a, b } = duel({ tables: { heroBuffs: rows, heroDebuffs: [debuff({})] } });
    for (const { buffId } of rows) give(a, a, { buff: buffId });
    // `invincible` counts the buffs that grant it, and an update in between must not count them
    // twice. A plain flag would be cleared when the shorter buff ends after 1 second, though the
    // other lasts until 2.
    a.buffMgr.updateBuffList();
    expect(a.invincible).toBe(2);
    run(battle, 1.1);
    give(b, a, { debuff: 7 });
    expect([a.invincible, a.buffMgr.hasDebuffById(7)]).toEqual([1, false]);
    run(battle, 1);
    expect(a.invincible).toBe(0);
  });

  it('washes debuffs off without their burst, spares the listed ones and keeps others away', () => {
    // Without an interval such a debuff deals its damage when it runs out, so untouched life shows
    // that washing it off is a different end.
    const rows = [1, 2, 3].map((debuffId) => debuff({ debuffId, skillDamageType: 1, continuedHurt: 1 }));
    const { a, b } = duel({
      tables: { heroBuffs: [buff({ cleanDebuff: 2, cleanDebuffId: [2], bkb: [3] })], heroDebuffs: rows },
      b: { life: 1000 },
    });
    for (const id of [1, 2]) give(a, b, { debuff: id });
    give(b, b, { buff: 7 });
    give(a, b, { debuff: 3 });
    expect(b.buffMgr.getAllBuffByType(BUFF_ASSORT.DEBUFF).map(({ buffId }) => buffId)).toEqual([2]);
    expect(b.lifeCur).toBe(1000);
  });

  it('strikes who is in range when its end animation is over', () => {
    const { battle, b } = strengthened(
      {
        duration: 1,
        explode: 1,
        explodeHurtRange: 200,
        explodeHurtType: [1],
        explodeHurtNum: [50],
        explodeHurtLimit: [10],
        buffRes: '003',
        explodeAnimation: 'boom',
        animationTime: 9,
      },
      { a: { x: 0, physicsDamage: 100 }, b: { x: 500, life: 1000 } },
    );
    // The length comes from the battle's own animation data, so the wait stays right when that
    // changes.
    const seconds = battle.animationSeconds('spine/buff/003', 'boom');
    run(battle, 1.05);
    // The enemy was out of reach at 500 when the duration ended and comes within 200 during the
    // animation. It is hit all the same, since the range is measured at the strike.
    b.x = 150;
    run(battle, seconds + 0.1);
    expect(b.lifeCur).toBe(950);
    expect(battle.battleData.at(-1)).toMatchObject({ type: BATTLE_CHECK_TYPE.ATTACK, damageObj: { skillBuffId: 7 } });
  });

  it('ends even when its picture goes before the end animation does', () => {
    const row = {
      duration: 1,
      addAttributes: ['critical'],
      addAttributesNum: [0.5],
      buffRes: '003',
      explodeAnimation: 'boom',
    };
    // The picture lasts until 1.1 seconds. The bonus has to be gone soon after, even if the end
    // animation never finishes.
    const { battle, a } = strengthened({ ...row, animationTime: 1.1 });
    run(battle, 1.3);
    expect(a.critical).toBe(0);
    const again = strengthened({ ...row, animationTime: 99 });
    // Here the duration is over but the end animation still plays; removing everything must take
    // an effect in that state too.
    run(again.battle, 1.05);
    again.a.buffMgr.removeAll();
    expect(again.a.buffMgr.getAllId()).toEqual([]);
  });

  it('turns damage into life up to its cap', () => {
    const { a, b, battle } = strengthened({ hurtChangeLife: 0.2, hurtChangeLifeLimit: 0.03 }, { a: { life: 10_000 } });
    a.setHeroHp(5000);
    // A fifth of 1000 is 200, and the cap is 0.03 * 10,000 = 300 for the whole buff, not for one
    // blow. So the second gives 100 and the third nothing, though it is still recorded.
    for (const damage of [1000, 1000, 1000]) a.buffMgr.buffSuckHp(damage);
    expect(a.lifeCur).toBe(5300);
    expect(battle.battleData.map(({ realAdd }) => realAdd)).toEqual([200, 100, 0]);
    expect(b.lifeCur).toBe(b.life);
  });

  it('sends its bearer into a charge, and lets a blow hand to hand end it', () => {
    // The id itself makes this a charge; no column says so. `buffCancel` holds the same number
    // that `buffDeleteCond` is called with below.
    const { battle, a } = duel({
      tables: { heroBuffs: [buff({ buffId: 16, buffCancel: 1 })] },
      a: { movingSpeed: 200 },
    });
    give(a, a, { buff: 16 });
    expect(a.buffMgr.hasCharge()).toBe(true);
    run(battle, 0.2);
    expect(a.heroState).toBe(HERO_STATE.CHARGE);
    a.buffMgr.buffDeleteCond(1);
    expect(a.buffMgr.hasCharge()).toBe(false);
  });
});

describe('debuffs', () => {
  // The columns after the row are the bearer's stats, the supplied draws, the seconds left and the
  // draws used. The first case gives 4 * (1 - 0.25) * (1 - 0.5) = 1.5. A chance of 0.3 succeeds
  // with a draw of 29 and fails with 30, and takes one draw either way.
  it.each<[string, Partial<HeroDebuffsRow>, object, number[], number, number]>([
    [
      'a stun by its resistance and by the general one',
      { debuffType: [2], reduceControlTime: 1, duration: 4 },
      { reduceControlTime: 0.25, vertigoResist: 0.5 },
      [],
      1.5,
      0,
    ],
    [
      'a stun that also freezes by the first resistance only',
      { debuffType: [3, 2], duration: 4 },
      { vertigoResist: 0.5, frostResist: 0.9 },
      [],
      2,
      0,
    ],
    [
      'one that may be shaken off, with a bad draw, not at all',
      { debuffType: [4], controlReduction: 1, duration: 4 },
      { controlReduction: 0.3 },
      [30],
      4,
      1,
    ],
    [
      'one that may be shaken off, with a good draw, to nothing',
      { debuffType: [4], controlReduction: 1, duration: 4 },
      { controlReduction: 0.3 },
      [29],
      0,
      1,
    ],
  ])('shortens %s', (_, row, stats, draws, seconds, drawn) => {
    const { battle, b } = weakened(row, { b: stats, draws });
    // A debuff cut down to 0 seconds still joins, with no time left, and is gone after the next
    // frames. It must not make its bearer dizzy meanwhile.
    expect(b.buffMgr.getAllId()[0]).toMatchObject({ buffId: 1_000_007, time: expect.closeTo(seconds) });
    expect(battle.radMgr.getRadCnt()).toBe(drawn);
    expect(b.heroState === HERO_STATE.DIZZY).toBe(seconds > 0);
    run(battle, seconds + 0.05);
    expect(b.buffMgr.isAbNormalState()).toBe(false);
    expect(b.heroState).not.toBe(HERO_STATE.DIZZY);
  });

  // With 400 of 1000 life, a tenth is 100, 40 or 60. The caps are multiples of the releaser's
  // attack of 50: 5 allows 250 and stays out of the way, 0.3 allows 15. For lost life the
  // attribute is called `lifePreLossLimit` and its cap stands in `lossLifePre`.
  it.each<[string, Partial<HeroDebuffsRow>, number]>([
    ['of all life', { reduceAttribute: ['lifeLoss'], reduceAttributeNum: [0.1], lifeLossLimit: 5 }, 100],
    ['of present life', { reduceAttribute: ['lifePreLoss'], reduceAttributeNum: [0.1], lifePreLossLimit: 5 }, 40],
    ['of lost life', { reduceAttribute: ['lifePreLossLimit'], reduceAttributeNum: [0.1], lossLifePre: 5 }, 60],
    ['within its cap', { reduceAttribute: ['lifeLoss'], reduceAttributeNum: [0.1], lifeLossLimit: 0.3 }, 15],
    ['but records a loss of nothing as well', {}, 0],
  ])('takes a share %s', (_, row, loss) => {
    const { battle, b } = weakened(
      { ...row, lifeLossTime: 1 },
      { a: { physicsDamage: 0, magicDamage: 50 }, b: { life: 1000, lifeCurrent: 400 } },
    );
    run(battle, 1.05);
    expect(b.lifeCur).toBeCloseTo(400 - loss);
    expect(battle.battleData).toMatchObject([
      { type: BATTLE_CHECK_TYPE.BUFF_LIFELOSS, reduceHp: { base: expect.closeTo(loss) } },
    ]);
  });

  it('hurts with one draw a blow, and bursts only when it did not hurt before', () => {
    const row = { skillDamageType: 2, continuedHurt: 0.5, duration: 2.5 };
    const stats = {
      a: { physicsDamage: 0, magicDamage: 100, critical: 0.5, criticalHurt: 1 },
      b: { life: 1000 },
      draws: [49, 50],
    };
    // Blows fall at 1 and 2 seconds. Each is 100 * 0.5 = 50; the draw of 49 is below the critical
    // chance of 50 in 100 and doubles the first, 50 is not. The end at 2.5 adds no burst.
    const slow = weakened({ ...row, skillTimeInterval: 1 }, stats);
    run(slow.battle, 3);
    expect([slow.b.lifeCur, slow.battle.radMgr.getRadCnt()]).toEqual([1000 - 100 - 50, 2]);
    // Without an interval nothing happens until the end, which then deals one critical blow of 100
    // for one draw.
    const burst = weakened(row, stats);
    run(burst.battle, 2.4);
    expect(burst.b.lifeCur).toBe(1000);
    run(burst.battle, 0.2);
    expect([burst.b.lifeCur, burst.battle.radMgr.getRadCnt()]).toEqual([900, 1]);
  });

  it('deals a fixed amount as it stands', () => {
    // Neither the attack of 100 nor the defence of 500 changes the 300. Only one interval fits
    // into 1.5 seconds.
    const { battle, b } = weakened(
      { skillDamageType: 4, continuedHurt: 300, skillTimeInterval: 1, duration: 1.5 },
      { a: { physicsDamage: 100 }, b: { life: 1000, defense: 500 } },
    );
    run(battle, 2);
    expect(b.lifeCur).toBe(700);
  });

  it('silences and drains while it lasts', () => {
    const { battle, b } = weakened({ silent1: 1, silent2: 1, silent3: 1, duration: 1 });
    // No kind of control is set in `debuffType`; the silences alone make the fighter count as
    // controlled.
    expect([b.silent1, b.silent2, b.silent3, b.buffMgr.hasControl()]).toEqual([1, 1, 1, true]);
    run(battle, 1.1);
    expect([b.silent1, b.silent2, b.silent3, b.buffMgr.hasControl()]).toEqual([0, 0, 0, false]);
  });

  it('hands its releaser a capped part of what it takes, for a time of its own', () => {
    const { battle, a, b } = weakened(
      {
        reduceAttribute: ['damagePre', 'defensePre'],
        reduceAttributeNum: [0.5, 0.5],
        transferAttribute: 0.5,
        transferAttributeLimit: 0.2,
        transferAttributeTime: 2,
        duration: 1,
      },
      { a: { physicsDamage: 100, defense: 1000 }, b: { magicDamage: 1000, defense: 100 } },
    );
    // The enemy loses 500 magic damage and 50 defence. Half of that would be 250 and 25, but the
    // cap is a fifth of the releaser's own value: 20 of 100 attack, 200 of 1000 defence. What is
    // taken from magic damage arrives as physical, the kind that the releaser has.
    expect([a.physicsDamage, a.defense, b.magicDamage, b.defense]).toEqual([120, 1025, 500, 50]);
    run(battle, 1.5);
    // The debuff ended after 1 second and gave the enemy its damage back, while the gain runs on
    // until 2.
    expect([a.physicsDamage, b.magicDamage]).toEqual([120, 1000]);
    run(battle, 0.6);
    expect(a.physicsDamage).toBe(100);
  });

  it('caps the extra damage that a fighter takes', () => {
    const { b } = weakened({ additionalHurt: 0.7, additionalMagicHurt: 0.2 });
    // Each kind has its own cap of 0.5, so 0.7 is cut and 0.2 stays.
    expect([b.buffMgr.getBuffAdditionHurt(), b.buffMgr.getBuffAdditionHurtMag()]).toEqual([0.5, 0.2]);
  });
});

describe('ids', () => {
  it('knows which effects there are', () => {
    const { BUFF, DEBUFF } = BUFF_ASSORT;
    // Buffs and debuffs have separate sets of ids: 1 is known as both, 1016 only as a buff and
    // 1017 only as a debuff.
    const known = [
      ...[1, 21, 100, 300, 1016, 5700].map((id) => [id, BUFF]),
      ...[1, 200, 1017, 9100].map((id) => [id, DEBUFF]),
    ];
    const unknown = [...[0, 301, 1017, 900].map((id) => [id, BUFF]), ...[0, 301, 1016, 600].map((id) => [id, DEBUFF])];
    expect(known.every(([id, kind]) => isKnownEffect(id!, kind!))).toBe(true);
    expect(unknown.some(([id, kind]) => isKnownEffect(id!, kind!))).toBe(false);
  });
});
