/*
 * Turns records of attribute changes into buff rows, lets a fighter in a small duel give them to
 * itself, and compares the stats that come out. The sums, shares and limits are thus tested
 * through the whole path from table row to fighter, not by calling the attribute code directly.
 */
import { describe, expect, it } from 'vitest';
import type { BaseHero } from '../BaseHero';
import type { StatKey } from '../stats';
import { duel, give } from '../testKit';

/** One buff or debuff that changes the given attributes. */
const raising = (attributes: Record<string, number>, buffId = 7) => ({
  buffId,
  buffLevel: 1,
  duration: 9,
  onceLayer: 1,
  addAttributes: Object.keys(attributes),
  addAttributesNum: Object.values(attributes),
});

/**
 * Each record becomes a buff with an id of its own, 1, 2 and so on, so several records test how
 * separate effects add up.
 */
function changed(stats: Partial<Record<StatKey, number>>, ...changes: Record<string, number>[]): BaseHero {
  const heroBuffs = changes.map((attributes, i) => raising(attributes, i + 1));
  const { a } = duel({ tables: { heroBuffs }, a: { x: -100, ...stats } });
  for (const { buffId } of heroBuffs) give(a, a, { buff: buffId });
  return a;
}

describe('attributes', () => {
  // Shares come before flat amounts: defence goes 100 - 50 - 150 = -100, past the floor of 0 that
  // holds for the share alone.
  it.each<[string, StatKey, number, Record<string, number>, number]>([
    ['adds flat amounts on top of shares of the base', 'magicDamage', 100, { damage: 10, damagePre: 0.2 }, 130],
    ['gives no attack of a kind that the fighter lacks', 'physicsDamage', 0, { physicsDamage: 50, damagePre: 1 }, 0],
    ['keeps a fifth of the speed', 'movingSpeed', 100, { movingSpeedPre: -0.9 }, 20],
    ['doubles the wait between attacks at most', 'attackSpeed', 2, { attackSpeedPre: -1.5 }, 4],
    ['halves the wait at twice the speed', 'attackSpeed', 2, { attackSpeedPre: 1 }, 1],
    ['shortens the wait by a flat amount', 'attackSpeed', 2, { attackSpeed: 0.5 }, 1.5],
    ['leaves a high dodge alone while nothing touches it', 'dodge', 0.3, { critical: 0.1 }, 0.3],
    ['caps dodge once something touches it', 'dodge', 0.3, { dodge: 0 }, 0.25],
    ['keeps shares within 0 and 1', 'resistWeight', 0.8, { resistWeight: 0.5 }, 1],
    ['keeps at least half of what a block takes off', 'resistDamage', 0.6, { resistDamage: -0.4 }, 0.5],
    ['lets the final factor sink to nothing', 'damageReduce', 0, { damageReduce: -3 }, -1],
    ['never lowers other stats below 0', 'critical', 0.2, { critical: -0.5 }, 0],
    ['lets defence sink below 0 by flat amounts only', 'defense', 100, { defense: -150, defensePre: -0.5 }, -100],
    ['ignores names that mean nothing', 'life', 100, { constructor: 5, toString: 5 }, 100],
  ])('%s', (_, stat, base, attributes, expected) => {
    expect(changed({ [stat]: base }, attributes)[stat]).toBeCloseTo(expected);
  });

  it('softens a slow by the base resistance, not by one that an effect gives', () => {
    const slow = { movingSpeedPre: -0.9 };
    expect(changed({ movingSpeed: 100, moderateResist: 0.5 }, slow).movingSpeed).toBeCloseTo(55);
    // The share is applied before the new resistance, so the full slow leaves 10, which the floor
    // then lifts to 20.
    expect(changed({ movingSpeed: 100 }, { moderateResist: 1 }, slow).movingSpeed).toBe(20);
  });

  it('gives life once, not with every change of the stats, and takes it back', () => {
    // 400 + 100 = 500, and half as much again makes 750. After the loss of 150, 600 / 1.5 - 100 =
    // 300.
    const a = changed({ life: 1000, lifeCurrent: 400 } as never, { life: 100 }, { lifePre: 0.5 });
    expect(a.lifeCur).toBe(750);
    // A further update must not grant the life again, or the 600 below would be off.
    a.buffMgr.updateBuffList();
    a.setHeroHp(a.lifeCur - 150);
    expect(a.lifeCur).toBe(600);
    a.buffMgr.removeAll();
    expect(a.lifeCur).toBeCloseTo(300);
  });
});
