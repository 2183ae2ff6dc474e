import { expect, it } from 'vitest';
import { configDocument } from '../../../../server/content';
import type { BaseHero } from '../../../battle/BaseHero';
import { duel, field, run } from '../../../battle/testKit';
import type { HeroDieEvent } from '../../../battle/types';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ELKDigEventType as Dig, ELKDigCellType } from '../../../data/GameEnum';
import { sharesOf } from './digEffects';
import { getCost } from './exchange';
import { checkPickReward, getBuffData, getCanOpenCellId, getHaveLockCellId, getMapCellData } from './LKDigCtl';
import { LKDIG_SKILL_TARGET, LKDIG_SKILL_TRIGGER, LKDigSkillManager, mergedRow } from './LKDigSkillManager';

const flags = (cells: number[]) => Object.fromEntries(cells.map((cell) => [cell, 1]));
function floor(contents: Record<number, number>, opened: number[], more: object = {}): void {
  const event = Array.from({ length: 36 }, (_, cell) => contents[cell] ?? 0);
  GameData.lkDigData = { event, opened: flags(opened), bGot: {}, bRewards: {}, buff: {}, pass: 0, ...more } as any;
}

it('opens neighbours, but never around the edge of the map', () => {
  floor({}, [0]);
  expect(getCanOpenCellId()).toEqual([1, 6]);
  floor({}, [5]);
  expect(getCanOpenCellId()).toEqual([4, 11]);
  expect(getMapCellData(4).cellType).toBe(ELKDigCellType.canOPen);
  expect(getMapCellData(6).cellType).toBe(ELKDigCellType.noOpen);
});

it('lets standing monsters guard the covered cells around them', () => {
  floor({ 6: Dig.OrdinaryMonster }, [6, 7]);
  expect(getHaveLockCellId()).toEqual([0, 1, 12, 13]);
  floor({ 6: Dig.OrdinaryMonster }, [6], { bGot: flags([6]) });
  expect(getHaveLockCellId()).toEqual([]);
  // The elite keeps guarding until the floor is passed.
  floor({ 35: Dig.EliteMonster }, [35], { bGot: flags([35]) });
  expect(getHaveLockCellId()).toEqual([28, 29, 34]);
});

it('knows what still lies about on a floor', () => {
  floor({ 3: Dig.TokenSmall }, []);
  expect(checkPickReward()).toBe(false);
  floor({ 3: Dig.Box1 }, [3], { bRewards: { 3: { diamond: 5 } } });
  expect(checkPickReward()).toBe(false);
  floor({ 3: Dig.Box1, 4: Dig.OrdinaryMonster }, [3]);
  expect(checkPickReward()).toBe(true);
});

it('tells blessings from chosen buffs, the strongest first', () => {
  DataCfg.linkageDigEvents = [701, 702, 703, 704].map((eventID, i) => ({ eventID, buffID: 1001 + i }));
  floor({}, [], { buff: { 1001: 1, 105: 3, 102: 3, 110: 5 } });
  const { buyBuff, selectBuff } = getBuffData();
  expect(buyBuff).toEqual([{ buffId: 1001, star: 1 }]);
  expect(selectBuff.map(({ buffId }) => buffId)).toEqual([110, 102, 105]);
});

it('shares a gain among its pieces without losing any', () => {
  expect(sharesOf(10, 3)).toEqual([3, 3, 4]);
  expect(sharesOf(5, 2)).toEqual([2, 3]);
});

it('prices exchanged stars by the cards between them', () => {
  DataCfg.heroStars = [5, 6, 7, 8].map((level) => ({ level, costCard: 10 * level })) as any;
  DataCfg.constConfig = { ...DataCfg.constConfig, substitutionNum: 4 };
  expect([getCost(5, 7), getCost(7, 5), getCost(6, 6)]).toEqual([32, 32, 0]);
});

it('adds the numbers of later stars, and brings the helper of a buff into the battle', () => {
  const row = (hostSkill: number, skillLevel: number, more: object) => ({
    hostSkill,
    skillLevel,
    assistantSkill: 0,
    triggerCondition: LKDIG_SKILL_TRIGGER.BEGIN_SEC,
    triggerConditionNum: [0],
    isTriggerTimes: 0,
    effectType: [0],
    target: [0],
    buffId: [],
    debuffId: [],
    ...more,
  });
  const works = { effectType: [1], target: [LKDIG_SKILL_TARGET.FRIEND_ALL], buffId: [1001] };
  const exploreBuffs = [
    row(7, 1, { ...works, isTriggerTimes: 1, assistantSkill: 8 }),
    row(7, 2, { isTriggerTimes: 1 }),
    row(8, 1, { ...works, isTriggerTimes: 1, triggerConditionNum: [3] }),
  ];
  const buff = { buffId: 1001, duration: 99, onceLayer: 1 };
  const { battle, a } = duel({
    a: { life: 1e6 },
    b: { life: 1e6 },
    battleType: BATTLE_TYPE.LK_DIG,
    fight: true,
    tables: { exploreBuffs, heroBuffs: [1, 2].map((buffLevel) => ({ ...buff, buffLevel })) },
  });
  expect(mergedRow(7, 2)!.isTriggerTimes).toBe(2);
  const levels: (readonly number[])[] = [];
  const add = a.addBuff.bind(a);
  a.addBuff = (request) => {
    if (request.realBId === 1001) levels.push(request.id1Arr);
    add(request);
  };
  new LKDigSkillManager(battle, { 7: 2 });
  run(battle, 12);
  expect(levels).toEqual([
    [1, 2],
    [1, 2],
    [1, 2],
  ]);
});

it.each<
  [about: string, buff: number, fallen: number, number: (hero: BaseHero) => number, atStar4: number, atStar5: number]
>([
  ['attack, with every hero who falls', 110, 1, (hero) => hero.physicsDamage, 1.64, 1.8],
  ['life, with every hero who falls', 110, 1, (hero) => hero.lifeCur, 1, 2],
  ['attack, with every enemy who falls', 111, 2, (hero) => hero.physicsDamage, 1, 1.1],
  ['life, with every enemy who falls', 111, 2, (hero) => hero.lifeCur, 1.8, 2],
  ['healing taken', 115, 0, (hero) => 100 * (1 + hero.heal), 1, 1.15],
])('a buff of the cave raises %s, and more from its fifth star on', (_, buff, camp, number, ...expected) => {
  const { exploreBuffs, heroBuffs, heroDebuffs } = configDocument;
  const raised = [4, 5].map((star) => {
    const tables = { exploreBuffs, heroBuffs, heroDebuffs };
    const { battle, fighters } = field([{ lifeCurrent: 100 }, {}], { battleType: BATTLE_TYPE.LK_DIG, tables });
    new LKDigSkillManager(battle, { [buff]: star });
    battle.events.emit(EventConst.LKDIG_CAN_SKILL);
    for (let fall = 0; fall < 2 && camp; fall++) {
      battle.events.emit(EventConst.FIGHT_HERO_DIE, { camp, isSummon: false } as HeroDieEvent);
      run(battle, 1.5);
    }
    run(battle, 1);
    return Number((number(fighters[0]!) / 100).toFixed(2));
  });
  expect(raised).toEqual(expected);
});
