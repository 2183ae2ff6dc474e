/*
 * Checks that the content tables agree with one another and with the texts, the battle code and
 * the server's rules. The first six tests collect the offenders in a list and expect it to be
 * empty, so a failure names them all at once. The last one plays the opening stages through the
 * server's routes. Two of the tests walk whole tables by field name, with leaves as their source.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { isKnownEffect } from '../../src/battle/buff/ids';
import { readTable } from '../../src/module/i18n/phraseTables';
import { enemyTroop } from '../rules/stats';
import { testPlayer, testServer } from '../testing';
import { configDocument } from '.';
import { affixesOf, positions } from './equipment';
import { heroRow, isHero } from './heroes';
import { missions } from './missions';
import { roster } from './roster';
import { sceneBuffs } from './sanctum';
import { stages } from './stages';
import { statueLevels } from './statue';
import { dailyChests } from './tasks';

const texts = readTable('en');
/** The highest number among the values that a text takes. */
const lastValueOf = (key: string) =>
  Math.max(0, ...Array.from(texts[key]?.matchAll(/%\{(\d+)\}/g) ?? [], ([, n]) => Number(n)));

/** Every text and number of the tables, with the name of its field. */
function* leaves(value: unknown, field = ''): Generator<[field: string, value: unknown]> {
  // Entries of an array keep the name of the field that holds it, so rewardType: ['diamond']
  // yields ['rewardType', 'diamond'] and not the index. Null is a leaf, as typeof calls it an
  // object too.
  if (value !== null && typeof value === 'object') {
    for (const [name, part] of Object.entries(value)) yield* leaves(part, Array.isArray(value) ? field : name);
  } else yield [field, value];
}

test('every text key of the tables has its text', () => {
  // The fields that the rows' types call text keys.
  const types = readFileSync(new URL('../../src/data/tables.ts', import.meta.url), 'utf8');
  // Reads the names from the source of the types, since types are gone at run time. The pattern
  // needs the form "name: RowText" or "name?: RowText" on one line.
  const textFields = new Set(Array.from(types.matchAll(/(\w+)\??: RowText/g), ([, field]) => field)).add(
    'equipAffixDescribe',
  );
  // Some rows reach the client with the answers only.
  const inAnswers = [statueLevels, sceneBuffs, positions.flatMap(affixesOf)];
  // Fields are matched by name alone, in whatever table they occur. Numbers and empty strings are
  // passed over.
  const missing = [...leaves([configDocument, inAnswers])]
    .filter(([field, value]) => textFields.has(field) && typeof value === 'string' && value && !(value in texts))
    .map(([field, value]) => `${field}: ${value}`);
  expect([...new Set(missing)]).toEqual([]);
});

// A text with %{3} as its highest value needs at least three numbers in talentNum; more than that
// is allowed. A key without a text counts as 0 here, as the test above reports it.
test('skills and blessings tell all their numbers', () => {
  const { heroSkills = [], exploreBuffs = [], heroDarknessSkills = [] } = configDocument;
  const told = [
    ...heroSkills.map(({ talentDec, talentNum }) => [talentDec, talentNum] as const),
    ...[...exploreBuffs, ...heroDarknessSkills].map(({ describe, talentNum }) => [describe, talentNum] as const),
  ];
  const silent = told.filter(([text, numbers]) => numbers.length < lastValueOf(text));
  expect(silent).toEqual([]);
});

test('fighters have their height; heroes also a name, a cry and a text for each talent', () => {
  const gaps = roster.hero.flatMap(({ uuid, heroHeight }) => {
    const talents = Array.from({ length: 10 }, (_, i) => `SKILL_MS_${uuid}_${i + 1}`);
    // Fighters who are no heroes need only their height.
    const wanted = isHero(uuid) ? [`HERO_NAME_${uuid}`, `SKILL_XS_${uuid}_1`, ...talents] : [];
    return [...(heroHeight ? [] : [`${uuid} in heights.ts`]), ...wanted.filter((key) => !texts[key])];
  });
  expect(gaps).toEqual([]);
});

test('everything that is given or asked for is an item', () => {
  // The star fund's two stand for what belongs to the hero who visits.
  const items = new Set([...configDocument.goodsCfgs!.map((row) => row.type), 'herodebris', 'heroeq']);
  // Names of the fields that hold item keys. The pattern is anchored at both ends, so a new field
  // of this sort is checked only once it is added here.
  const lists =
    /^(rewardType\d?|upgradeConsumeType|resourceType|type|boxGoods|displayReward|\w+RewardType|upgResType|advResType)$/;
  const { equipsAttrs: _, goodsCfgs: __, hero: ___, ...tables } = configDocument;
  const named = [...leaves([tables, dailyChests])].filter(([field]) => lists.test(field)).map(([, value]) => value);
  const given = [...stages.flatMap((stage) => Object.keys(stage.rewards)), ...missions.map(({ reward }) => reward[0])];
  // Some of the listed fields may hold numbers; only strings are compared with the items.
  expect([...new Set([...named, ...given])].filter((key) => typeof key === 'string' && !items.has(key))).toEqual([]);
});

test('every effect can land on a fighter', () => {
  const { heroBuffs = [], heroDebuffs = [] } = configDocument;
  const faults = [
    ...heroBuffs.map(({ buffId: id, buffLevel: level, onceLayer }) => ({ kind: 1, id, level, onceLayer })),
    ...heroDebuffs.map(({ debuffId: id, debuffLevel: level, onceLayer }) => ({ kind: 2, id, level, onceLayer })),
  ].flatMap(({ kind, id, level, onceLayer }) => {
    // Only the first level is checked, because the rows of further levels carry increments and no
    // onceLayer of their own.
    if (level !== 1) return [];
    if (!isKnownEffect(id, kind)) return `battles refuse the id ${id} of kind ${kind} (src/battle/buff/ids.ts)`;
    return onceLayer ? [] : `effect ${id} of kind ${kind} needs onceLayer: see oneLayer in series.ts`;
  });
  expect(faults).toEqual([]);
});

test('whoever waits in a stage can fight', () => {
  const strangers = stages.flatMap((stage) => stage.battles.flat()).filter((enemy) => !heroRow(enemy.uuid));
  expect(strangers).toEqual([]);
});

test('a newcomer who spends what comes in outgrows the enemies of the first two chapters', () => {
  const player = testPlayer(testServer());
  // Sorted by q, then by l, and computed anew at each call, as the five can change after a summon.
  // The copy leaves the account's own order alone.
  const strongest = () => [...player.account.heroes].sort((a, b) => b.q - a.q || b.l - a.l).slice(0, 5);
  const grow = () => {
    // Each loop repeats one request until the server refuses it. Missions come first, as their
    // rewards may pay for the summons and levels after them.
    while (player.try('/mission/get').errcode === 0);
    while (player.try('/summon/senior', 'buyType=3&buy10=false').errcode === 0);
    while (strongest().some(({ uuid }) => player.try('/hero/level', `h=${uuid}`).errcode === 0));
  };
  player.ask('/mail/get-all');
  for (const stage of stages.slice(0, 20)) {
    grow();
    const ids = strongest().map((hero) => hero.uuid);
    const form = `small=1&troop=${JSON.stringify({ 1: ids })}`;
    player.ask('/barrier/update-troop', form);
    const own = player.ask('/player/user-detail', `op=${player.login.uid}`).power;
    // Compares with the first battle of the stage only. The win is then reported without a fight,
    // so what is tested is growth and not the battle itself.
    expect(own, `stage ${stage.chapter}-${stage.place}`).toBeGreaterThan(enemyTroop(stage.battles[0]!).power);
    player.ask('/barrier/fight-end', `${form}&win=true&id=${stage.id}`);
    if (player.account.story.turn) player.ask('/barrier/next-chapter');
  }
});
