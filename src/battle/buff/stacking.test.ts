/*
 * Plays small battles with made-up effect rows and checks how copies pile up, end, turn into
 * others and change their bearer. A test builds a duel whose tables hold just the rows it needs,
 * gives effects from one fighter to another and moves the clock with run, then compares the ids
 * still held with a list. Times add up over the runs of a test, so the order of gives and runs
 * decides which effects are alive at a check.
 */
import { describe, expect, it } from 'vitest';
import type { HeroBuffsRow, HeroDebuffsRow } from '../../data/tables';
import type { BaseHero } from '../BaseHero';
import { BUFF_ASSORT } from '../enums';
import { duel, give, run } from '../testKit';
import { BUFF_TRIGGER_BUFF } from './ids';

const buff = (buffId: number, row: Partial<HeroBuffsRow> = {}): HeroBuffsRow => ({
  buffId,
  buffLevel: 1,
  onceLayer: 1,
  layerNum: 1,
  duration: 3,
  ...row,
});
const debuff = (debuffId: number, row: Partial<HeroDebuffsRow> = {}): HeroDebuffsRow => ({
  debuffId,
  debuffLevel: 1,
  onceLayer: 1,
  layerNum: 1,
  duration: 3,
  ...row,
});

/** Ids of the buffs that a fighter holds, oldest first. */
const held = (fighter: BaseHero, kind = BUFF_ASSORT.BUFF) =>
  fighter.buffMgr.getAllBuffByType(kind).map(({ buffId }) => buffId);

describe('copies', () => {
  it('come several at a time, up to the most that a fighter may hold', () => {
    const { a } = duel({ tables: { heroBuffs: [buff(1, { onceLayer: 2, layerNum: 3 }), buff(2, { layerNum: 0 })] } });
    // Buff 1 comes two at a time under a limit of 3, so its second give adds only one copy. A
    // limit of 0 still lets buff 2 hold a single copy.
    for (const id of [1, 1, 2, 2]) give(a, a, { buff: id });
    expect(held(a)).toEqual([1, 1, 1, 2]);
  });

  it('begin their time anew only where the row says so; the next healing then comes an interval later', () => {
    const heals = { cureEffectInterval: 1, lifeEffect: 0.1, duration: 2 };
    const { battle, a } = duel({
      tables: { heroBuffs: [buff(1, { ...heals, sureRefresh: 1 }), buff(2, { duration: 2 })] },
      a: { life: 1000, lifeCurrent: 100 },
    });
    for (const id of [1, 2]) give(a, a, { buff: id });
    run(battle, 1.5);
    // At 1.5 s buff 1 starts over and now lasts until 3.5 s, while buff 2 keeps its first end at 2
    // s.
    for (const id of [1, 2]) give(a, a, { buff: id });
    // One healing is 0.1 of 1000 life, and two have come so far: 100 + 2 * 100 = 300.
    expect(a.lifeCur).toBeCloseTo(300);
    // This stops at 2.4 s. The old beat would have healed at 2 s; the new one is due at 1.5 + 1 =
    // 2.5 s, inside the next run.
    run(battle, 0.9);
    expect([held(a), a.lifeCur]).toEqual([[1], expect.closeTo(300)]);
    run(battle, 0.2);
    expect(a.lifeCur).toBeCloseTo(400);
  });

  it('show only the newest picture of a pile, and of all that hang over a head', () => {
    const picture = { buffRes: '003', animationTime: 9, duration: 9 };
    const { battle, a } = duel({
      tables: {
        heroBuffs: [buff(1, { ...picture, effectPile: 1, layerNum: 2 }), buff(2, { ...picture, buffHanging: 1 })],
        heroDebuffs: [debuff(3, { ...picture, debuffHanging: 1 })],
      },
    });
    for (const id of [1, 1, 2]) give(a, a, { buff: id });
    give(a, a, { debuff: 3 });
    run(battle, 0.05);
    // Kind 0 brings buffs and debuffs in one list, needed here because buff 2 and debuff 3 compete
    // for the place over the head.
    const all = a.buffMgr.getAllBuffByType(0);
    expect(all.map(({ buffId, isVisible }) => [buffId, isVisible])).toEqual([
      [1, false],
      [1, true],
      [2, false],
      [3, true],
    ]);
  });
});

describe('auras', () => {
  const aura = { isMainBuff: 1, subBuffRange: 200, duration: 5 };

  it('hold their effects on whoever is near, and take back only what they gave', () => {
    const { battle, a, b } = duel({
      tables: {
        heroBuffs: [
          buff(1, { ...aura, subBuffEffectType: [1], subBuffTarget: [1], subBuffId: [2] }),
          buff(2, { layerNum: 2, duration: 99 }),
        ],
        heroDebuffs: [
          debuff(1, { ...aura, subBuffEffectType: [1], subBuffTarget: [2], subBuffId: [2] }),
          debuff(2, { duration: 99 }),
        ],
      },
      a: { x: 0 },
      b: { x: 150 },
    });
    // The own copy comes first and lasts 99 s; layerNum 2 leaves room for the one that the aura
    // adds.
    give(a, a, { buff: 2 });
    give(a, a, { buff: 1 });
    give(a, a, { debuff: 1 });
    run(battle, 0.1);
    // The bearer counts among its own friends and so holds buff 2 twice.
    expect([held(a), held(b), held(b, BUFF_ASSORT.DEBUFF)]).toEqual([[2, 1, 2], [], [2]]);
    // Just beyond the range of 200: the debuff goes although its own 99 s have hardly begun.
    b.x = 201;
    run(battle, 0.1);
    expect(held(b, BUFF_ASSORT.DEBUFF)).toEqual([]);
    // At 5.2 s the aura of 5 s is over and has taken its copy along; the own one stays.
    run(battle, 5);
    expect(held(a)).toEqual([2]);
  });

  it('give once what then lasts by itself', () => {
    const { battle, a, b } = duel({
      tables: {
        heroDebuffs: [
          debuff(1, { ...aura, subBuffEffectType: [2], subBuffTarget: [2], subBuffId: [2], duration: 1 }),
          debuff(2),
        ],
      },
      a: { x: 0 },
      b: { x: 150 },
    });
    give(a, a, { debuff: 1 });
    run(battle, 0.1);
    b.x = 500;
    run(battle, 2);
    // At 2.1 s the aura has ended and the fighter is far away, yet the 3 s of debuff 2 still run.
    expect(held(b, BUFF_ASSORT.DEBUFF)).toEqual([2]);
    b.x = 150;
    run(battle, 2);
    expect(held(b, BUFF_ASSORT.DEBUFF)).toEqual([]);
  });
});

describe('chains', () => {
  it('turn enough copies into others, which each copy also leaves behind when the row says so', () => {
    const turning = { triggerBuffStorey: 3, triggerBuffId: [9], layerNum: 9 };
    const { a } = duel({
      tables: { heroBuffs: [buff(1, turning), buff(2, { ...turning, buffDisappear: 1 }), buff(9, { layerNum: 9 })] },
    });
    for (const id of [1, 1, 1]) give(a, a, { buff: id });
    expect(held(a)).toEqual([9]);
    for (const id of [2, 2, 2]) give(a, a, { buff: id });
    // The three copies turn into one 9 and each leaves another as it ends: 1 + 3, on top of the 9
    // from before, makes 5.
    expect(held(a)).toEqual([9, 9, 9, 9, 9]);
  });

  // With a share of 0.3 a draw of 29 succeeds and 30 fails. On leaving, the 99 is used up by the
  // joining, so the order of draws matters. The 0 beside 9 in mustAddBuffId brings nothing.
  it.each<[string, Partial<HeroBuffsRow>, number[], number[], number[]]>([
    ['on joining', { addBuffType: BUFF_TRIGGER_BUFF.ADD_BUFF }, [29], [1, 9], [9]],
    ['on leaving', { addBuffType: BUFF_TRIGGER_BUFF.DELETE_BUFF }, [99, 29], [1], [9]],
    ['not with a bad draw', { addBuffType: BUFF_TRIGGER_BUFF.ADD_BUFF }, [30], [1], []],
    [
      'from the second copy on',
      { addBuffType: BUFF_TRIGGER_BUFF.STOREY_1 + 1, onceLayer: 2, layerNum: 2 },
      [0, 0],
      [9],
      [9],
    ],
  ])('bring others by chance %s, with a draw for each join and leave', (_, row, draws, joined, left) => {
    const { battle, a } = duel({
      tables: {
        heroBuffs: [buff(1, { addBuffTypeWeight: 0.3, mustAddBuffId: [9, 0], ...row }), buff(9, { duration: 99 })],
      },
      draws,
    });
    give(a, a, { buff: 1 });
    expect(held(a)).toEqual(joined);
    // Takes the key under which a fighter counts its copies, as keyOf builds it, not the bare id
    // of the row.
    a.buffMgr.deleteBuffById(1_000_001, null);
    expect(held(a)).toEqual(left);
    // Two copies join and leave, which makes four draws; one copy makes two.
    expect(battle.radMgr.getRadCnt()).toBe(row.onceLayer === 2 ? 4 : 2);
  });

  it('reach everybody whom the aura of the ending effect means', () => {
    const { battle, a, b } = duel({
      tables: {
        heroDebuffs: [
          debuff(1, {
            duration: 1,
            debuffDisappear: 1,
            triggerDebuffId: [2],
            isMainBuff: 1,
            subBuffRange: 200,
            subBuffTarget: [2],
          }),
          debuff(2, { duration: 9 }),
        ],
      },
      a: { x: 0 },
      b: { x: 150 },
    });
    // The first fighter gives and the second bears, so the enemy meant by subBuffTarget 2 is b,
    // who gave the debuff.
    give(b, a, { debuff: 1 });
    run(battle, 1.1);
    expect([held(a, BUFF_ASSORT.DEBUFF), held(b, BUFF_ASSORT.DEBUFF)]).toEqual([[], [2]]);
  });
});

it('shapes the body after the newest effect, unless another one outlasts it, and back to its own size', () => {
  const { battle, a } = duel({
    tables: {
      heroBuffs: [
        buff(1, { proportion: 1.5, duration: 2 }),
        buff(2, { proportion: 1.2, duration: 4 }),
        buff(3, { proportion: 2, duration: 1 }),
      ],
    },
  });
  const own = a.bodyScale;
  // Returns the size as a multiple of the own one, after moving the clock on.
  const size = (seconds: number) => {
    run(battle, seconds);
    return a.bodyScale / own;
  };
  give(a, a, { buff: 1 });
  expect(size(0.25)).toBeCloseTo(1.25, 1);
  give(a, a, { buff: 2 });
  give(a, a, { buff: 3 });
  // At 0.85 s buff 3 is the newest, but it ends at 1.25 s and buff 2 at 4.25 s, so 1.2 wins over
  // 2.
  expect(size(0.6)).toBeCloseTo(1.2);
  expect(size(2)).toBeCloseTo(1.2);
  expect(size(2)).toBeCloseTo(1);
});

it('recomputes inside itself: energy given by one effect may end another that waits for low energy', () => {
  const { a } = duel({
    tables: {
      heroBuffs: [
        buff(1, { addAttributes: ['critical'], addAttributesNum: [0.5], buffCancel: 2 }),
        buff(2, { addAttributes: ['energy', 'dodge'], addAttributesNum: [-500, 0.1] }),
      ],
      heroSkillEnergies: [{ heroId: 1, energyLevel: 1, initialEnergy: 500, energyLimit: 1000 }],
    },
    a: { row: { energyHero: 1 } },
  });
  for (const id of [1, 2]) give(a, a, { buff: id });
  expect(held(a)).toEqual([2]);
  // Buff 2 takes the 500 energy away, which ends buff 1 in the middle of the recompute. A sum that
  // still counted buff 1 would leave critical at 0.5.
  expect([a.critical, a.dodge]).toEqual([0, 0.1]);
});
