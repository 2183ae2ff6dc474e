/*
 * Checks the rules around a battle's setup and outcome on small made-up inputs: line-ups, seats in
 * the troop, chests for damage, the most valuable hero and the short form of amounts. Most
 * expectations are worked numbers, so a changed distance or order shows up at once. Only the stage
 * data in GameData and the hero weights in DataCfg are set globally.
 */
import { beforeEach, expect, it } from 'vitest';
import { writeAmount } from '../../battle/view/Floating';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { bossProgress, newBoxes } from './bossDamage';
import { bossPlace, enemyLineUp, ownLineUp } from './lineUp';
import { getMVP } from './statistics';
import { getCurCanBattle, lastTroops, orStoryTroop, seatHero, subStageOf, unseatHero } from './troop';

/**
 * Edges lie at -375 and 375.
 */
const field = { width: 750, ground: 0 };
/**
 * With equal stations, reach decides the order and then the higher uuid.
 */
const hero = (uuid: number, attackRange: number, heroStation = 1) => ({ uuid, attackRange, heroStation });

// Later tests write progress and troop into this object, so each starts with a new one.
beforeEach(() => {
  GameData.BarrierData = { progress: {} } as typeof GameData.BarrierData;
});

it('who reaches farther stands farther back; a changed troop comes out of five close ranks', () => {
  const five = [hero(101, 60), hero(401, 60), hero(102, 150), hero(305, 300), hero(201, 300)];
  const line = ownLineUp(five, field);
  // The first seat is 50 inside the edge, at -325, and each further one 60 nearer the middle.
  expect(line.map(({ hero, place }) => [hero.uuid, place.heroPos.x, place.batSeatIdx])).toEqual([
    [305, -325, 5],
    [201, -265, 4],
    [102, -205, 3],
    [401, -145, 2],
    [101, -85, 1],
  ]);
  const entries = (isChanged: boolean) =>
    ownLineUp(five.slice(0, 3), field, { isChanged }).map(({ place }) => place.startPos.x);
  // Ranks are 102, 401, 101. Rank 0 of three starts at -375 - 50 - 60 * 2 = -545; in a changed
  // troop it is -375 - 50 - 40 * 4 = -585.
  expect(entries(false)).toEqual([-545, -485, -425]);
  expect(entries(true)).toEqual([-585, -545, -505]);
});

it('enemies of one kind take a rank each; the sixth has no room, and a boss fills its side', () => {
  const six = [hero(305, 60), hero(102, 60), hero(305, 60), hero(1, 60), hero(2, 60), hero(3, 60)];
  const places = enemyLineUp(six, field).map(({ place }) => place.endPos.x);
  expect(places).toHaveLength(5);
  // The two with id 305 take ranks 0 and 1, ending at 325 and 285 instead of on one spot.
  expect(new Set(places).size).toBe(5);
  expect(bossPlace(field)).toMatchObject({ heroPos: { x: 225 }, startPos: { x: 225 }, endPos: { x: 225 } });
});

it('a hero stands in one sub-stage; the first empty seat is filled', () => {
  const troop = { 1: [], 2: [7, 8, 0, 0, 0], 3: [] };
  expect(seatHero(troop, 1, 7)).toBe(true);
  // Seating hero 7 empties its old seat without moving hero 8 up.
  expect(troop).toEqual({ 1: [7, 0, 0, 0, 0], 2: [0, 8, 0, 0, 0], 3: [] });
  for (const id of [1, 2, 3, 4]) seatHero(troop, 1, id);
  // Sub-stage 1 is full by now, so hero 8 is refused and keeps its seat in 2.
  expect([seatHero(troop, 1, 8), subStageOf(troop, 8)]).toEqual([false, 2]);
  unseatHero(troop, 2);
  seatHero(troop, 1, 9);
  expect(troop[1]).toEqual([7, 1, 9, 3, 4]);
  GameData.BarrierData.progress = { 1: 1 };
  // The first of three battles is done, so the second is next; where there is only one, it stays
  // 1.
  expect([getCurCanBattle(3), getCurCanBattle(1)]).toEqual([2, 1]);
});

it.each([
  ['as it was, where there are battles enough', 3, { 1: [1], 2: [2], 3: [] }],
  ['with those who fought last', 1, { 1: [2], 2: [], 3: [] }],
])('the next stage begins %s', (_name, count, troop) => {
  // With one battle, the heroes of the last filled sub-stage, 2, move to 1.
  expect(lastTroops({ 1: [1], 2: [2], 3: [] }, count)).toEqual(troop);
});

it('a mode begins with the story troop, without those who may not fight there', () => {
  GameData.BarrierData.troop = { 1: [401, 101, 0, 0, 0], 2: [306, 0, 0, 0, 0], 3: [] };
  const mayFight = (id: number) => id !== 401;
  // Hero 401 leaves a 0 behind, so 101 keeps its seat, and story sub-stage 2 is not taken over.
  expect(orStoryTroop({ 1: [0, 0, 0, 0, 0] }, mayFight)).toEqual({ 1: [0, 101, 0, 0, 0] });
  expect(orStoryTroop({ 1: [102] }, mayFight)).toEqual({ 1: [102] });
});

it('damage earns the chests up to it, each once, and never overfills the bar', () => {
  const tiers = [1000, 3000, 6000].map((damageValue, i) => ({ level: i + 1, damageValue }));
  const boxes = (got: object) => [900, 1200, 4000, 6500, 7000].map((damage) => newBoxes(tiers, damage, { ...got }));
  expect(boxes({})).toEqual([0, 1, 2, 3, 3]);
  // With chest 1 already taken, each count that included it drops by one.
  expect(boxes({ 1: 1 })).toEqual([0, 0, 1, 2, 2]);
  expect(bossProgress(tiers, 2000)).toMatchObject({ share: 0.5, reached: 2 / 3, label: '2000/3000', earnedLevel: 1 });
  // Reaching a tier exactly earns it.
  expect([5999, 6000, 9999].map((damage) => bossProgress(tiers, damage).earnedLevel)).toEqual([2, 3, 3]);
  expect(bossProgress(tiers, 9999).share).toBe(1);
});

it('the most valuable hero is weighed by its own row; one without a row counts nothing', () => {
  DataCfg.evaluateJudgeCals = [
    { heroId: 1, attributeCoe: [1, 0, 0] },
    { heroId: 2, attributeCoe: [0, 0, 3] },
  ] as never;
  const row = (heroId: number, attack: number, recover: number) => ({ heroId, attack, reduceHp: 0, recover });
  // Hero 1 scores 100 * 1, hero 2 scores 40 * 3 = 120 and nothing for its attack.
  expect(getMVP([row(1, 100, 0), row(2, 500, 40), row(99, 1e9, 0)])).toBe(2);
  expect(getMVP([row(1, 0, 50)])).toBe(0);
});

// The sign is dropped and fractions are rounded; 100000 is still written out, and beyond millions
// there is no larger unit.
it.each([
  [-0.6, '1'],
  [-100_000, '100000'],
  [-123_456, '123k'],
  [2.5e9, '2500m'],
])('%d floats as %s', (amount, text) => expect(writeAmount(amount)).toBe(text));
