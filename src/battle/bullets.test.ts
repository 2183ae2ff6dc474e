/*
 * Fires bullets and lands blows in small staged battles and compares who was hit, in what order
 * and for how much. The tests of skill bullets go through shoot, which lines up a shooter, its
 * friends and the enemies, lets four seconds pass and turns the battle's records into pairs of
 * place and amount. The others set up a field themselves, put a fighter into its attack state and
 * read life, records and the count of random draws. That count matters as much as the damage: one
 * draw more or less shifts the result of all later ones.
 */
import { describe, expect, it } from 'vitest';
import { BATTLE_CHECK_TYPE } from '../data/Const';
import type { HeroBulletSkillsRow, HeroSkillsRow } from '../data/tables';
import { APPOINT_TARGET, appointedTarget } from './aims';
import type { BaseHero } from './BaseHero';
import { BULLET_SKILL_TYPE } from './BulletSkill';
import { HERO_STATE, SKILL_EFFECT_TYPE, SKILL_TARGET, SKILL_TRIGGER_CON1 } from './enums';
import { damageRow } from './rows';
import { field, give, run, type TestFighter } from './testKit';

const B = BULLET_SKILL_TYPE;

/**
 * The id and level must match bulletSkillId and bulletSkillId1 of the skill in shoot, or the skill
 * finds no row. At this speed a bullet crosses the 500 from the shooter to the last default enemy
 * in half a second.
 */
const bullet = (row: Partial<HeroBulletSkillsRow>): Partial<HeroBulletSkillsRow> => ({
  bulletId: 3,
  bulletLevel: 1,
  bulletTarget: B.NORMAL,
  bulletSize: 1,
  bulletSpeed: 1000,
  bulletRange: 2000,
  bulletNum: [1],
  launch: 'fire',
  bulletHurt: [1],
  bulletCatapultInterval: 0.05,
  ...row,
});

interface Field {
  /** Places of the enemies, or more about them; the shooter stands at -300. */
  enemies?: (number | TestFighter)[];
  /**
   * They stand on the shooter's side and come before the enemies in the list, so each one shifts
   * the hero ids of the enemies by one.
   */
  friends?: TestFighter[];
  shooter?: TestFighter;
  /**
   * Laid over the skill that fires the bullet. A list given here replaces the whole default list,
   * so effectType must name BULLET again.
   */
  skill?: Partial<HeroSkillsRow>;
  draws?: number[];
  tables?: object;
  /**
   * Runs when the fighters stand but before the clock moves, so what it gives is in place when the
   * bullet arrives.
   */
  before?(fighters: BaseHero[]): void;
}

/** Fires the bullet of a skill and tells the damage that everybody took, in the order of hits, as [place, damage]. */
function shoot(row: Partial<HeroBulletSkillsRow>, options: Field = {}) {
  const { enemies = [0, 100, 200], friends = [], shooter = {}, skill = {}, draws, tables } = options;
  const heroSkills = [
    {
      talentType: 1,
      skillNum: 1,
      triggerCondition: 1,
      triggerCondition1: SKILL_TRIGGER_CON1.IMMEDIATELY,
      effectType: [SKILL_EFFECT_TYPE.BULLET],
      bulletSkillId: [3],
      bulletSkillId1: [1],
      ...skill,
    },
  ];
  // The order shooter, friends, enemies is what the places in hits are worked out from.
  const battle = field(
    [
      { x: -300, physicsDamage: 100, ...shooter, row: { talentType: [1], talentStorageNum: [1], ...shooter.row } },
      ...friends.map((friend) => ({ camp: 1 as const, ...friend })),
      ...enemies.map((enemy) => ({ camp: 2 as const, ...(typeof enemy === 'number' ? { x: enemy } : enemy) })),
    ],
    { draws, tables: { heroBulletSkills: [bullet(row)], heroSkills, ...tables } },
  );
  options.before?.(battle.fighters);
  run(battle.battle, 4);
  // Hero ids count from 1, so with no friends the first enemy has id 2 and place 0. Places below 0
  // are the own side: with two friends they are -2 and -1, and the shooter is -3. Records of
  // damage carry reduceHp, those of healing realAdd.
  const hits = battle.battle.battleData.map(({ hiteder, reduceHp, realAdd }: any) => [
    hiteder.heroId - 2 - friends.length,
    Math.round(reduceHp?.base ?? realAdd),
  ]);
  return { ...battle, hits };
}

describe('bullets of skills', () => {
  // Losses add up rather than multiply: with 0.2 the hits are 100, 80, 60, not 64. A listed factor
  // holds on past the end of its list, so [0, 0.5] gives 100, 50, 50. CATAPULT weakens only from
  // its second bounce on (100, 100, 90, 80) and may return to the first enemy, while CATAPULT_ONCE
  // weakens from the first bounce and stops when each enemy had its turn, even with bounces left.
  // With a range of 150 the bullet falls short of the first enemy, 300 away.
  it.each<[string, Partial<HeroBulletSkillsRow>, Field, number[][]]>([
    ['strike the first in their way', {}, {}, [[0, 100]]],
    ['of no kind do nothing', { bulletTarget: B.NONE }, {}, []],
    ['end with their range', { bulletRange: 150 }, {}, []],
    [
      'pierce, growing weaker',
      { bulletPenetrate: 3, bulletHurtReduce: 0.2 },
      {},
      [
        [0, 100],
        [1, 80],
        [2, 60],
      ],
    ],
    [
      'pierce, growing stronger',
      { bulletPenetrate: 2, bulletHurtEnhance: 0.1 },
      {},
      [
        [0, 100],
        [1, 110],
      ],
    ],
    [
      'weaken as listed, where 0 is 1',
      { bulletTarget: B.PENETRATE, bulletPenetrate: 3, penetrationBulletDamage: [0, 0.5] },
      {},
      [
        [0, 100],
        [1, 50],
        [2, 50],
      ],
    ],
    [
      'strike everybody around, each once',
      { bulletHurtRange: 200, bulletPenetrate: 9, bulletHurtRange1: [0.5] },
      {},
      [
        [0, 100],
        [1, 50],
        [2, 50],
      ],
    ],
    [
      'strike the same ones more than once',
      { bulletTarget: B.MULTI, bulletHurtRange: 250, bulletPenetrate: 99, bulletStrikeNum: 2 },
      { enemies: [0, 100] },
      [
        [0, 100],
        [1, 100],
        [0, 100],
        [1, 100],
      ],
    ],
    [
      'bounce from one to the next and begin again',
      { bulletTarget: B.CATAPULT, bulletCatapult: 3, bulletHurtReduce: 0.1 },
      {},
      [
        [0, 100],
        [1, 100],
        [2, 90],
        [0, 80],
      ],
    ],
    ['do not bounce alone', { bulletTarget: B.CATAPULT, bulletCatapult: 3 }, { enemies: [0] }, [[0, 100]]],
    [
      'go once along the line',
      { bulletTarget: B.CATAPULT_ONCE, bulletCatapult: 5, bulletHurtReduce: 0.1 },
      { enemies: [200, 0, 100] },
      [
        [1, 100],
        [2, 90],
        [0, 80],
      ],
    ],
    [
      'find the one they are meant for',
      { bulletTarget: B.APPOINT, appointBulletTarget: APPOINT_TARGET.DEFENSE_LESS },
      { enemies: [{ x: 0, defense: 9 }, 100, { x: 200, defense: 1 }] },
      [[1, 100]],
    ],
    ['have nobody to find', { bulletTarget: B.APPOINT, appointBulletTarget: APPOINT_TARGET.ENEMY_NEAR_5 }, {}, []],
    [
      'strike the weakest of all',
      { bulletTarget: B.TWO_WAY },
      { enemies: [0, { x: 100, lifeCurrent: 500 }] },
      [[1, 100]],
    ],
  ])('%s', (_name, row, options, expected) => {
    expect(shoot(row, options).hits).toEqual(expected);
  });

  // The amount starts from 1000 * 0.1 = 100. The friend at 300 life comes first: its own heal and
  // the healer's cureEffect add up to 1.3, and cureAdd doubles the 130 to 260 because it is under
  // half its life. The friend at 700 gets 100 * 1.1, halved to 55 as the second in turn. For the
  // third, two losses of 0.5 leave 0.
  it('heal the weakest friends first, each once', () => {
    const wounded = [
      { x: 0, lifeCurrent: 700 },
      { x: 100, lifeCurrent: 300, heal: 0.2 },
    ];
    const healer = { physicsDamage: 0, magicDamage: 1000, cureEffect: 0.1 };
    const row = { bulletTarget: B.CURE, bulletTreatment: 9, bulletHurt: [0.1], bulletHurtReduce: 0.5 };
    const heal = { ...row, cureTriggerCondition: 1, cureEffectNum: [0.5], cureAdd: [1] };
    const { battle, hits } = shoot(heal, { friends: wounded, shooter: healer });
    expect(hits).toEqual([
      [-1, 260],
      [-2, 55],
      [-3, 0],
    ]);
    // The first one healed gets the full share; the loss begins with the second.
    expect(battle.battleData[0]).toMatchObject({
      type: BATTLE_CHECK_TYPE.BULLET_RECOVERY,
      bulletId: 3,
      attenuation: 1,
    });
    // A healer at full life with no friends leaves no record at all, unlike the 0 that it got as
    // the last in turn above.
    expect(shoot(row, { shooter: healer }).hits).toEqual([]);
    // Toward a friend the two-way bullet uses bulletHurt1: 1000 * 0.1 * 1.1 = 110.
    const twoWay = { bulletTarget: B.TWO_WAY, bulletHurt1: [0.1] };
    const friend = shoot(twoWay, { friends: [{ x: 0, lifeCurrent: 100 }], shooter: healer });
    expect([friend.hits, friend.battle.battleData[0]!.type]).toEqual([[[-1, 110]], BATTLE_CHECK_TYPE.BULLET_ADD_HP]);
  });

  it('bring the skill’s debuffs, except to who blocks them', () => {
    const heroDebuffs = [{ debuffId: 1, debuffLevel: 1, onceLayer: 1, duration: 99, dodge: 1 }];
    const heroBuffs = [{ buffId: 1, buffLevel: 1, onceLayer: 1, duration: 99, bkb1: [3] }];
    // effectType and target go together by index: the debuff is for whoever gets hit, while the
    // bullet has no target of its own here.
    const skill = {
      effectType: [SKILL_EFFECT_TYPE.DEBUFF, SKILL_EFFECT_TYPE.BULLET],
      target: [SKILL_TARGET.ENEMY_HITED, SKILL_TARGET.NONE],
      debuffId: [1],
      debuffId1: [1],
    };
    const marked = (row: Partial<HeroBulletSkillsRow>, blocker?: number) => {
      const before = (fighters: BaseHero[]) => {
        // The shooter is fighter 0, so the enemy with index 0 is fighter 1.
        if (blocker !== undefined) give(fighters[blocker + 1]!, fighters[blocker + 1]!, { buff: 1 });
      };
      const { fighters } = shoot({ bulletPenetrate: 2, ...row }, { skill, before, tables: { heroDebuffs, heroBuffs } });
      return fighters.slice(1).map((enemy) => enemy.buffMgr.hasDebuffById(1));
    };
    expect(marked({})).toEqual([true, true, false]);
    // The blocker still uses up one of the two hits: the bullet goes on to the second enemy, but
    // the third stays out of reach. With a single hit, as in the next case, nobody gets the
    // debuff.
    expect(marked({}, 0)).toEqual([false, true, false]);
    expect(marked({ bulletPenetrate: 1 }, 0)).toEqual([false, false, false]);
    // With bulletHurtRange2 at 0 only the one struck directly gets the debuff; with 1 those around
    // get it too, here up to the two that bulletPenetrate allows.
    expect(marked({ bulletHurtRange: 200, bulletHurtRange2: 0 })).toEqual([true, false, false]);
    expect(marked({ bulletHurtRange: 200, bulletHurtRange2: 1 })).toEqual([true, true, false]);
  });

  it('roll only what their row allows, and in order', () => {
    const enemies = [{ x: 0, dodge: 0.5, resistWeight: 0.5, life: 1000 }];
    const rolls = (row: Partial<HeroBulletSkillsRow>) => {
      // The draws are 99, 0, 99, so only the second succeeds, and the outcome tells which roll
      // took it.
      const { radMgr, battle } = shoot(row, { enemies, draws: [99, 0, 99] });
      return [radMgr.getRadCnt(), (battle.battleData[0]?.damageObj as any)?.isParry];
    };
    // One draw is made in every case. With resist the second draw parries. With dodge alone it
    // dodges, and isParry is missing. With both it parries and the third draw fails to dodge, so
    // resist is rolled before dodge.
    expect([rolls({}), rolls({ resist: 1 }), rolls({ dodge: 1 }), rolls({ resist: 1, dodge: 1 })]).toEqual([
      [1, false],
      [2, true],
      [2, undefined],
      [3, true],
    ]);
  });

  it('come one after the other, also from the dead, but not after the battle', () => {
    const row = { bulletNum: [3], bulletTime: 0.5, bulletTimeInterval: 0.5, bulletRange: 100 };
    const flying = (seconds: number, end = false) => {
      // At speed 1 and with a huge range the bullets stay in the air, so the length of the list
      // counts those fired so far. The four seconds inside shoot end before the first bullet is
      // due at 4.5 s.
      const { battle, fighters } = shoot({ ...row, bulletSpeed: 1, bulletRange: 9999, bulletTime: 4.5 });
      // Kills the shooter at 4 s, before any of its three bullets has left.
      fighters[0]!.setHeroHp(0);
      if (end) battle.endFight();
      run(battle, seconds);
      return battle.bullets.length;
    };
    // The bullets leave at 4.5, 5 and 5.5 s; the checks fall at 4.4, 4.7, 5.2 and 7 s. An ended
    // battle has none at 7 s.
    expect([flying(0.4), flying(0.7), flying(1.2), flying(3), flying(3, true)]).toEqual([0, 1, 2, 3, 0]);
  });
});

it('aims by the rules of the row', () => {
  const enemy = (more: TestFighter) => ({ camp: 2 as const, ...more });
  const { fighters } = field([
    {},
    enemy({ x: 50, defense: 3 }),
    enemy({ x: 300, defense: 0, heroId: 20 }),
    enemy({ x: 300, defense: 0, heroId: 30, lifeCurrent: 999 }),
    enemy({ x: 20, defense: -9, row: { typeDistinguish: 3 } }),
  ]);
  // Gives one enemy more energy than the rest, so that the energy rule has a clear winner.
  fighters[1]!.energy = 10;
  const A = APPOINT_TARGET;
  const aims = [A.NONE, A.DEFENSE_LESS, A.ENEMY_BEHIND, A.ENEMY_ENERGY_HIGHEST, A.ENEMY_HP_PER_HIGHEST, A.ENEMY_HIT];
  const chosen = [...aims, A.ENEMY_NEAR_1, A.ENEMY_NEAR_2, A.ENEMY_NEAR_3, A.ENEMY_NEAR_4].map((rule) =>
    fighters.indexOf(appointedTarget(rule, fighters[0]!, { enemy: fighters[4] } as never)!),
  );
  // Fighter 4, with typeDistinguish 3, is chosen only as the one just hit, although its defense of
  // -9 is the lowest. Equal defense goes to the first in the list, fighter 2, while the tie at 300
  // for the one behind goes to fighter 3. No choice is -1: NONE, and a fourth nearest when only
  // three count.
  expect(chosen).toEqual([-1, 2, 3, 1, 1, 4, 1, 2, 3, -1]);
});

it('lets a normal shot pass friends and the dying and strike the first enemy', () => {
  const { battle, fighters } = field([
    { x: -300, attackRange: 700, row: { attackRange: 700 } },
    { camp: 1, x: -200 },
    { camp: 2, x: -100 },
    { camp: 2, x: 0 },
    { camp: 2, x: 100 },
  ]);
  // Only the state changes and the life stays at 1000, so a hit on this fighter would show below.
  fighters[2]!.heroState = HERO_STATE.DIE;
  // The shot is meant for the farthest enemy, yet it stops at the one standing at 0.
  fighters[0]!.changeHeroState(HERO_STATE.ATTACK, { enemy: fighters[4]! });
  run(battle, 1.5);
  expect(fighters.map(({ lifeCur }) => lifeCur)).toEqual([1000, 1000, 1000, 900, 1000]);
  expect(battle.battleData).toHaveLength(1);
});

describe('blows hand to hand', () => {
  const touch = (a: TestFighter = {}, b: TestFighter = {}, options: Parameters<typeof field>[1] = {}) => {
    const result = field(
      [
        { x: -50, ...a },
        { x: 50, ...b },
      ],
      options,
    );
    return { ...result, a: result.fighters[0]!, b: result.fighters[1]! };
  };
  // Lets a strike b and gives the blow just enough time to land, too little for a second one to
  // blur the numbers.
  const swing = ({ battle, a, b }: ReturnType<typeof touch>) => {
    a.changeHeroState(HERO_STATE.ATTACK, { enemy: b });
    run(battle, 0.36);
  };

  it('are exchanged, the touched one first', () => {
    const fight = touch({ physicsDamage: 10 }, { physicsDamage: 20 });
    swing(fight);
    // The life lost is the other one's physicsDamage. The six draws are three for each of the two
    // blows.
    expect([fight.a.lifeCur, fight.b.lifeCur, fight.radMgr.getRadCnt()]).toEqual([980, 990, 6]);
    expect(fight.battle.battleData).toMatchObject([{ hiteder: { camp: 1 } }, { hiteder: { camp: 2 } }]);
  });

  it('only throw back who strikes a fighter under control', () => {
    const heroDebuffs = [{ debuffId: 1, debuffLevel: 1, onceLayer: 1, duration: 9, debuffType: [2] }];
    const fight = touch({}, { repel: 50 }, { tables: { heroDebuffs } });
    // debuffType 2 is DIZZY, one of the control types, so the bearer cannot strike back.
    give(fight.a, fight.b, { debuff: 1 });
    swing(fight);
    // The fighter that struck loses no life but is thrown from -50 to -100 by the other one's
    // repel of 50.
    expect([fight.a.lifeCur, fight.b.lifeCur, fight.a.repelLastPosX]).toEqual([1000, 900, -100]);
  });

  it('take a waiting skill damage along, around the striker if it is large', () => {
    const heroHurtSkills = [{ damageId: 1, damageLevel: 1, damageMultiple: [2], damageHurtRange: 200, dodge: 1 }];
    const { battle, fighters, radMgr } = field(
      [{ x: -50 }, { camp: 2, x: 50 }, { camp: 2, x: -180 }, { camp: 2, x: -300 }],
      { tables: { heroHurtSkills } },
    );
    const [a, b] = fighters as [BaseHero, BaseHero];
    a.damageIdArr.push({ row: damageRow(1, [1])!, skillId: 8 });
    a.changeHeroState(HERO_STATE.ATTACK, { enemy: b });
    run(battle, 0.36);
    // The skill takes the place of the normal blow, 100 * 2 = 200. The range of 200 is measured
    // from the striker at -50: the enemy at -180 is 130 away and gets hit, though it is 230 from
    // the touched one, and the one at -300 is out of reach. The striker loses 100 to the answer.
    expect(fighters.map(({ lifeCur }) => lifeCur)).toEqual([900, 800, 800, 1000]);
    expect(battle.battleData.at(-1)).toMatchObject({ damageObj: { skillId: 8, skillDamageId: 1 } });
    // Three for the normal blow; critical and dodge for each struck, and once more for the debuffs of the touched one.
    expect(radMgr.getRadCnt()).toBe(3 + 2 * 3);
  });

  it('forget the debuffs that have landed, but not those that came in between', () => {
    const heroDebuffs = [1, 2].map((debuffId) => ({ debuffId, debuffLevel: 1, onceLayer: 1, duration: 9 }));
    const { battle, a, b } = touch({}, {}, { tables: { heroDebuffs } });
    const stored = (realId: number) => ({
      realId,
      effectTarget: [],
      target: SKILL_TARGET.ENEMY_HITED,
      id1Arr: [1],
      skillInfo: { talentType: 1, triggerCondition: 0, isDisappear: 0 } as never,
    });
    a.debuffData.push(stored(1));
    a.changeHeroState(HERO_STATE.ATTACK, { enemy: b });
    run(battle, 0.36);
    // Arrives after the blow has landed and before the check. Emptying the whole list at that
    // point would lose this entry.
    a.debuffData.push(stored(2));
    run(battle, 0.06);
    expect([b.buffMgr.hasDebuffById(1), b.buffMgr.hasDebuffById(2), a.debuffData.map(({ realId }) => realId)]).toEqual([
      true,
      false,
      [2],
    ]);
  });

  it('meet whom a charge runs into, once for both', () => {
    // Buff 16 starts the charge, and buffCancel 1 ends it with the first blow hand to hand.
    const heroBuffs = [{ buffId: 16, buffLevel: 1, onceLayer: 1, duration: 3, buffCancel: 1 }];
    const charger = { row: { nearAttackRange: 0 } };
    const { battle, fighters } = field(
      [
        { ...charger, heroId: 112, x: -200, movingSpeed: 800 },
        { ...charger, heroId: 11200, camp: 2, x: 200, movingSpeed: 800 },
      ],
      { tables: { heroBuffs } },
    );
    for (const fighter of fighters) give(fighter, fighter, { buff: 16 });
    run(battle, 1.5);
    expect(fighters.map(({ lifeCur }) => lifeCur)).toEqual([900, 900]);
    // Both charge and both run into each other, yet there is one exchange: one record for each
    // side, 100 life each.
    expect(battle.battleData.map(({ hiteder }: any) => hiteder.camp)).toEqual([1, 2]);
  });
});
