import { DISTINGUISH } from '../../../src/battle/enums';
import type { HeroRow } from '../../../src/data/tables';
import type { Fighter } from './make';
import { MAGE, SHOOTER, STRONG, WARRIOR } from './stats';

const monster = (id: number, row: Fighter['row'], more: Partial<Fighter> = {}): Fighter => ({
  id,
  row: { typeDistinguish: DISTINGUISH.MONSTER, campsite: 2, quality: 1, ...row } as Fighter['row'] & Partial<HeroRow>,
  energy: [],
  talents: [],
  ...more,
});

/** What the Murk wakes, weakest first. */
export const monsters: Fighter[] = [
  monster(10001, { heroType: WARRIOR, life: 900, movingSpeed: 120 }),
  monster(10002, { heroType: STRONG, defense: 36 }),
  monster(10003, { heroType: SHOOTER, attackRange: 360, movingSpeed: 200 }),
  monster(10004, { heroType: WARRIOR }),
  monster(10005, { heroType: MAGE, attackRange: 380, dodge: 0.08 }),
  monster(10006, { heroType: STRONG, life: 1700 }),
  monster(10007, { heroType: WARRIOR, movingSpeed: 230 }),
  monster(10008, { heroType: STRONG, defense: 44, movingSpeed: 110 }),
  monster(10009, { heroType: MAGE }),
  monster(10010, { heroType: WARRIOR, life: 1500, defense: 30, physicsDamage: 130 }),
];
