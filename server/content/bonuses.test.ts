/*
 * Checks that the names used in the bonus tables really mean something to the battle code. The
 * first two tests run a short duel with and without one effect and compare everything that can be
 * read from the fighter; a name that makes no difference is idle. The last two compare names and
 * amounts in the tables without a battle. Offenders are collected in a list that must be empty, so
 * a failure names them.
 */
import { expect, test } from 'vitest';
import type { BaseHero } from '../../src/battle/BaseHero';
import { applyModeBonuses } from '../../src/battle/modifiers';
import { calculateHeroProp, isStatKey, STAT_KEYS } from '../../src/battle/stats';
import { duel, type FieldOptions, give, run, type TestFighter } from '../../src/battle/testKit';
import { configDocument } from '.';
import { artifactAttrs } from './artifacts';
import { darkAirEquips, hordeMonsters } from './dark';
import { affixesOf, positions } from './equipment';
import { glyphAffixes, glyphsEnergys } from './glyphs';
import { heroRow } from './heroes';
import { sceneBuffs } from './sanctum';

/** A fighter who has some of everything, so that whatever is raised or lowered can be seen. */
const hero = {
  ...Object.fromEntries(STAT_KEYS.map((key) => [key, 0.1])),
  physicsDamage: 100,
  defense: 50,
  life: 1000,
  lifeCurrent: 500,
  attackSpeed: 1,
  movingSpeed: 100,
  row: { energyHero: 1 },
};
/**
 * Gives the fighter an energy gauge, so that bonuses to energy have something to act on.
 */
const gauge = {
  heroId: 1,
  energyLevel: 1,
  initialEnergy: 500,
  energyLimit: 1000,
  energyRestoreType: [1, 4],
  energyRestoreNum1: [10, 10],
};

/** An effect that lands once and stays for a while. */
const landing = { duration: 9, onceLayer: 1, layerNum: 1 };

/** All that can be told of a fighter a second after something has happened to it. */
function numbersAfter(fighter: TestFighter, happen: (a: BaseHero) => void, options: FieldOptions = {}): string {
  // Tables in the options replace the defaults of the same name.
  const tables = { heroSkillEnergies: [gauge], glyphsEnergys, ...options.tables };
  const { a, battle } = duel({ a: fighter, ...options, tables });
  happen(a);
  run(battle, 1.2);
  // Left out of the comparison, so that a difference in hasBuffArr alone does not pass for an
  // effect.
  const { hasBuffArr: _, ...stats } = a.getPropObj();
  return JSON.stringify([stats, a.finalLifeRecovery, a.bloodBar.getShield(), [...(a.energyMgr as any).rules]]);
}

test('every bonus of the tables changes something about a fighter', () => {
  // A table missing from the document counts as empty and adds no names.
  const { heroBuffs = [], darkAirEquips = [], darkFinalHurts = [] } = configDocument;
  const names = [
    ...heroBuffs.flatMap((row) => row.addAttributes ?? []),
    ...darkAirEquips.flatMap((row) => [...row.equipAttributeType, ...row.equipGrade1]),
    ...darkFinalHurts.flatMap((row) => row.addAttributes),
  ];
  // The same fighter over the same time, with nothing done to it, is the measure for all names
  // below.
  const plain = numbersAfter(hero, () => {});
  const idle = [...new Set(names)].filter((name) => {
    // One buff that raises a single attribute by 0.1, in place of the real heroBuffs table, so any
    // change is due to that name.
    const heroBuffs = [{ ...landing, buffId: 1, buffLevel: 1, addAttributes: [name], addAttributesNum: [0.1] }];
    return numbersAfter(hero, (a) => give(a, a, { buff: 1 }), { tables: { heroBuffs } }) === plain;
  });
  // Here the bonus comes in as a scene buff, and applyModeBonuses puts it on the fighter.
  const idleScenes = sceneBuffs.filter(
    (bonus) => numbersAfter(hero, applyModeBonuses, { sceneBuffs: [bonus] }) === plain,
  );
  expect([...idle, ...idleScenes]).toEqual([]);
});

test('what harmful effects lower, heroes have without any help', () => {
  const limits = { lifeLossTime: 1, lifeLossLimit: 9, lifePreLossLimit: 9, lossLifePre: 9 };
  const names = configDocument.heroDebuffs!.flatMap((row) => row.reduceAttribute ?? []);
  // Two real heroes instead of the one above, whose 0.1 in every stat would hide that ordinary
  // heroes have nothing to lose.
  const ordinary = [101, 111].map((id) => ({
    ...calculateHeroProp({ ...heroRow(id) }),
    lifeCurrent: 1000,
    row: hero.row,
  }));
  const idle = [...new Set(names)].filter((name) => {
    const heroDebuffs = [
      { ...landing, ...limits, debuffId: 1, debuffLevel: 1, reduceAttribute: [name], reduceAttributeNum: [0.1] },
    ];
    // A name is idle only if neither hero changes; one of them reacting is enough.
    return ordinary.every(
      (one) =>
        numbersAfter(one, (a) => give(a, a, { debuff: 1 }), { tables: { heroDebuffs } }) ===
        numbersAfter(one, () => {}),
    );
  });
  expect(idle).toEqual([]);
});

test('what artifacts, runes and equipment give belongs to a fighter', () => {
  // Energy affixes are left out, so their attributes need not be stat keys.
  const given = [
    ...artifactAttrs.map(({ attribute }) => attribute),
    ...glyphAffixes.filter(({ kind }) => kind !== 'energy').map(({ attribute }) => attribute),
    ...positions.flatMap(affixesOf).map(({ equipAffixType }) => equipAffixType),
  ];
  // The server adds `damage` to the kind of attack that a hero has.
  expect([...new Set(given)].filter((name) => name !== 'damage' && !isStatKey(name))).toEqual([]);
});

test('what supplies take from demons, every demon has', () => {
  // Name and amount belong together by index. Names ending in Pre are not compared.
  const shares = darkAirEquips.flatMap((row) =>
    row.equipGrade1
      .map((name, i) => [name, row.equipAttribute1[i]!] as const)
      .filter(([name]) => !name.endsWith('Pre')),
  );
  // An attribute that a monster lacks counts as 0, so any positive loss reports it. A loss equal
  // to what it has passes: 0.1 from 0.1 leaves 0.
  const lacking = hordeMonsters().filter(({ attrs }) => shares.some(([name, loss]) => (attrs[name] ?? 0) < loss));
  expect(lacking).toEqual([]);
});
