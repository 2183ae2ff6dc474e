import type { Attrs, HeroRecord } from '../../src/data/state';
import type { HeroRow } from '../../src/data/tables';
import type { Account, HeroState } from '../accounts/Account';
import { affixesOf, equipUnlocks, gainsAt, positions } from '../content/equipment';
import { heroStars, levelFactor, powerOf, qualityFactor } from '../content/growth';
import { heroRow } from '../content/heroes';
import { gather } from '../content/series';
import type { Enemy } from '../content/stages';
import { artifactBonus } from './artifacts';
import { glyphBonus } from './glyphs';
import { teamBonus } from './teamBonus';

/** What a hero's record tells of a fighter; all of it lies in the hero's row at level 1. */
const statNames = (
  'physicsDamage magicDamage life defense broken repel attackSpeed attackRange movingSpeed repelEffectPre repelResist ' +
  'physicsResist magicResist critical criticalHurt criticalResist resistWeight resistDamage dodge sucking rebound heal ' +
  'cureEffect lifeRecovery burnResist methysisResist bleedingResist electricResist burnHurt methysisHurt bleedingHurt ' +
  'electricHurt moderateResist vertigoResist frostResist tieResist controlReduction reduceControlTime finalHurt ' +
  'reduceHurt nearReduce remoteReduce damageReduce physicsHurt magicHurt nearHurt remoteHurt criticalHurtResist lifeInjury'
).split(' ') as (keyof HeroRow)[];

/** Battles know no more than this: what goes beyond would be lost with the first effect that adds to it. */
const MOST_DODGE = 0.25;

const grows = ['physicsDamage', 'magicDamage', 'life', 'defense'];

type Growth = Pick<HeroState, 'uuid' | 'l' | 's' | 'q'>;

function grownStats({ uuid, l, s, q }: Growth): Attrs {
  const row = heroRow(uuid);
  if (!row) return { life: 1 };
  const factor = levelFactor(l) * qualityFactor(q) * (1 + (heroStars[s - 1]?.life ?? 0));
  const stats: Attrs = {};
  for (const name of statNames) {
    const value = row[name] as number;
    if (value) stats[name] = grows.includes(name) ? value * factor : value;
  }
  return stats;
}

/** Adds to the kind of attack that the fighter has. */
const attackOf = (stats: Attrs) => (stats.physicsDamage ? 'physicsDamage' : 'magicDamage');

function withGains(stats: Attrs, gains: Attrs): void {
  for (const [key, gain] of Object.entries(gains)) {
    const name = key === 'damage' ? attackOf(stats) : key;
    stats[name] = (stats[name] ?? 0) + gain;
  }
}

/**
 * A share of attack, defence or life multiplies. So does one of the attack speed, which is a time and gets shorter. Every
 * other attribute is a share itself.
 */
function withShares(stats: Attrs, shares: Attrs): void {
  for (const [key, share] of Object.entries(shares)) {
    const name = key === 'damage' ? attackOf(stats) : key;
    const value = stats[name] ?? 0;
    if (grows.includes(name)) stats[name] = value * (1 + share);
    else stats[name] = name === 'attackSpeed' ? value * (1 - share) : value + share;
  }
}

export const isOpen = (position: number, heroLevel: number): boolean =>
  equipUnlocks[position - 1]!.equipUnlockCondition <= heroLevel;

/** A hero of a player, with all that the player has gathered for them. */
export function heroStats(me: Account, hero: HeroState): Attrs {
  const stats = grownStats(hero);
  const team = teamBonus(me, heroRow(hero.uuid)?.heroType ?? 1);
  const glyphs = glyphBonus(me, hero);
  const shares = gather({ ...team.shares }, glyphs.shares);
  for (const position of positions) {
    const level = hero.e[position] ?? 0;
    if (!isOpen(position, hero.l)) continue;
    withGains(stats, gainsAt(position, level));
    for (const { equipAffixUnlock, equipAffixType, equipAffixNum } of affixesOf(position)) {
      if (level >= equipAffixUnlock) gather(shares, { [equipAffixType]: equipAffixNum });
    }
  }
  const artifact = artifactBonus(hero);
  withGains(stats, artifact.gains);
  gather(shares, artifact.shares);
  withGains(stats, team.gains);
  withGains(stats, glyphs.gains);
  withShares(stats, shares);
  if (stats.dodge) stats.dodge = Math.min(MOST_DODGE, stats.dodge);
  for (const name of grows) if (stats[name]) stats[name] = Math.round(stats[name]!);
  return stats;
}

export const powerOfStats = (stats: Attrs): number =>
  powerOf(stats[attackOf(stats)] ?? 0, stats.defense ?? 0, stats.life ?? 0);

/** The hero as the client knows them. */
export function heroRecord(me: Account, hero: HeroState): HeroRecord {
  const attrs = heroStats(me, hero);
  return {
    ...hero,
    attrs,
    power: powerOfStats(attrs),
    energy: glyphBonus(me, hero).energy,
    e: Object.fromEntries(positions.map((position) => [position, { l: hero.e[position] ?? 0 }])),
  };
}

/** Enemies as a battle's description lists them. */
export function enemyTroop(enemies: readonly Enemy[]) {
  const heroes = enemies.map(({ uuid, level, star, quality, strength }) => {
    const attrs = grownStats({ uuid, l: level, s: star, q: quality });
    for (const name of grows) if (attrs[name]) attrs[name] = Math.round(attrs[name]! * strength);
    return { uuid, attrs, s: star, q: quality, l: level, power: powerOfStats(attrs), atf: { u: 0 }, energy: {} };
  });
  return { heroes, power: heroes.reduce((sum, hero) => sum + hero.power, 0) };
}
