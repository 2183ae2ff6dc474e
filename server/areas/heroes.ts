import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts, Attrs, HeroData } from '../../src/data/state';
import type { Account, HeroState } from '../accounts/Account';
import { constConfig } from '../content/constants';
import { Deed } from '../content/deeds';
import { firstLook } from '../content/encyclopaedia';
import { affixesOf, equipUpgradeCosts, gainsAt, positions, TOP_EQUIPMENT_LEVEL } from '../content/equipment';
import { heroLevelCosts, heroQualityCosts, heroStars, TOP_HERO_LEVEL, TOP_QUALITY } from '../content/growth';
import { initialQuality, isHero } from '../content/heroes';
import { amountsOf, gather } from '../content/series';
import { demand } from '../refuse';
import { did } from '../rules/deeds';
import { takeAllOff } from '../rules/glyphs';
import { heroRecord, heroStats, isOpen } from '../rules/stats';
import { addHero, grant, heroOf, owned, ownHero, pay } from '../rules/stock';
import type { Routes, Turn } from '../Turn';
import { statueDot } from './statue';

/** Beginners may raise heroes to this level before their team gets there. */
const FREE_LEVELS = 10;

const levelCost = (level: number): Amounts => {
  const row = heroLevelCosts[level - 2]!; // the table begins with level 2
  return amountsOf(row.upgradeConsumeType, row.upgradeConsumeNum);
};
const equipmentCost = (level: number): Amounts => {
  const row = equipUpgradeCosts[level - 1]!;
  return amountsOf(row.type, row.num);
};

/** The costs of every level after `from` up to `to`. */
function summed(cost: (level: number) => Amounts, from: number, to: number): Amounts {
  const sum: Amounts = {};
  for (let level = from + 1; level <= to; level++) gather(sum, cost(level));
  return sum;
}

const topLevel = (me: Account) => Math.min(TOP_HERO_LEVEL, Math.max(FREE_LEVELS, me.roleLevel));

function raise(me: Account, hero: HeroState, to: number): void {
  demand(hero.l < TOP_HERO_LEVEL, 'atTop');
  demand(to > hero.l, 'malformed');
  demand(to <= topLevel(me), 'teamLevel');
  pay(me, summed(levelCost, hero.l, to));
  did(me, Deed.heroLevel, to - hero.l);
  hero.l = to;
}

const fragments = (hero: HeroState) => `fragment_${hero.uuid}`;

/** Stars take the hero's own fragments; common ones of the hero's first quality fill a gap. */
function starCost(me: Account, hero: HeroState): Amounts {
  const { costCard } = heroStars[hero.s]!;
  const own = Math.min(costCard, owned(me, fragments(hero)));
  const common = `shareDebris${initialQuality(hero.uuid)}`;
  return { [fragments(hero)]: own, ...(own < costCard ? { [common]: costCard - own } : {}) };
}

function addStar(me: Account, hero: HeroState, cost: Amounts): void {
  pay(me, cost);
  hero.s++;
  did(me, Deed.heroStar);
}

const canStar = (me: Account, hero: HeroState) =>
  hero.s < heroStars.length && owned(me, fragments(hero)) >= heroStars[hero.s]!.costCard;

export function heroInfo(me: Account): HeroData {
  const heroes = me.heroes.map((hero) => heroRecord(me, hero));
  return {
    heroes,
    dot: Number(me.heroes.some((hero) => canStar(me, hero))),
    statueDot: statueDot(me),
    illustrateDot: Number(me.heroes.some((hero) => !me.illustrateGot[hero.uuid])),
    illustrateGot: me.illustrateGot,
  };
}

const heroIn = (turn: Turn): HeroState => ownHero(turn.me, turn.form.whole('h'));

function pieceIn(turn: Turn): { hero: HeroState; position: number } {
  const hero = heroIn(turn);
  const position = turn.form.whole('p', 1);
  demand(positions.includes(position), 'malformed');
  demand(isOpen(position, hero.l), 'locked');
  return { hero, position };
}

function pieceInfo(hero: HeroState, position: number) {
  const level = hero.e[position] ?? 0;
  const row = (at: number) => ({ level: at, ...gainsAt(position, at) });
  return {
    now: row(level),
    ...(level < TOP_EQUIPMENT_LEVEL ? { next: row(level + 1) } : {}),
    attrs: affixesOf(position),
  };
}

function raisePiece(turn: Turn, target: (level: number) => number) {
  const { hero, position } = pieceIn(turn);
  const level = hero.e[position] ?? 0;
  const to = target(level);
  demand(level < TOP_EQUIPMENT_LEVEL, 'atTop');
  demand(to > level && to <= TOP_EQUIPMENT_LEVEL, 'malformed');
  pay(turn.me, summed(equipmentCost, level, to));
  hero.e[position] = to;
  did(turn.me, Deed.equipment, to - level);
  return pieceInfo(hero, position);
}

const pieceRefund = (hero: HeroState, position: number) => summed(equipmentCost, 0, hero.e[position] ?? 0);

function heroRefund(hero: HeroState): Amounts {
  const refund = summed(levelCost, 1, hero.l);
  for (const position of positions) gather(refund, pieceRefund(hero, position));
  return refund;
}

const mainStats = ({ physicsDamage = 0, magicDamage = 0, defense = 0, life = 0 }: Attrs) => ({
  physicsDamage,
  magicDamage,
  defense,
  life,
});

export const heroes = {
  [ServerMsg.hero_level](turn) {
    const hero = heroIn(turn);
    raise(turn.me, hero, hero.l + 1);
  },
  [ServerMsg.hero_quick_level](turn) {
    raise(turn.me, heroIn(turn), turn.form.whole('n'));
  },

  [ServerMsg.hero_star](turn) {
    const hero = heroIn(turn);
    demand(hero.s < heroStars.length, 'atTop');
    addStar(turn.me, hero, starCost(turn.me, hero));
  },
  [ServerMsg.hero_batch_star]({ me, form }) {
    for (const id of new Set(form.ids('heroes'))) {
      const hero = ownHero(me, id);
      while (canStar(me, hero)) addStar(me, hero, { [fragments(hero)]: heroStars[hero.s]!.costCard });
    }
  },
  [ServerMsg.hero_batch_star_tip]({ me, form }) {
    me.starUpTip = Number(!form.flag('noTip'));
  },

  [ServerMsg.hero_quality_preview](turn) {
    const hero = heroIn(turn);
    demand(hero.q < TOP_QUALITY, 'atTop');
    const statsAt = (q: number) => mainStats(heroStats(turn.me, { ...hero, q }));
    return { before: statsAt(hero.q), after: statsAt(hero.q + 1) };
  },
  [ServerMsg.hero_quality](turn) {
    const hero = heroIn(turn);
    demand(turn.me.roleLevel >= constConfig.advancedLevel, 'locked');
    const cost = heroQualityCosts.find((row) => row.quality === hero.q + 1);
    demand(cost, 'atTop');
    pay(turn.me, amountsOf(cost.resourceType, cost.resourceNum));
    hero.q++;
  },

  [ServerMsg.hero_composite]({ me, form }) {
    const id = form.whole('h');
    demand(isHero(id), 'malformed');
    demand(!heroOf(me, id), 'owned');
    pay(me, { [`fragment_${id}`]: constConfig.cardConvertFragment });
    addHero(me, id);
  },
  [ServerMsg.hero_illustrate_got]({ me, form }) {
    const hero = ownHero(me, form.whole('uuid'));
    demand(!me.illustrateGot[hero.uuid], 'claimed');
    me.illustrateGot[hero.uuid] = 1;
    return { rewards: grant(me, firstLook), heroInfo: heroInfo(me) };
  },

  [ServerMsg.hero_equip_level_preview](turn) {
    const { hero, position } = pieceIn(turn);
    return pieceInfo(hero, position);
  },
  [ServerMsg.hero_equip_level]: (turn) => raisePiece(turn, (level) => level + 1),
  [ServerMsg.hero_equip_quick_level]: (turn) => raisePiece(turn, () => turn.form.whole('n')),
  [ServerMsg.hero_equip_reset_preview](turn) {
    const { hero, position } = pieceIn(turn);
    return { rewards: pieceRefund(hero, position) };
  },
  [ServerMsg.hero_equip_reset](turn) {
    const { hero, position } = pieceIn(turn);
    const rewards = grant(turn.me, pieceRefund(hero, position));
    hero.e[position] = 0;
    return { rewards };
  },

  [ServerMsg.hero_reset_preview]: (turn) => ({ rewards: heroRefund(heroIn(turn)) }),
  [ServerMsg.hero_reset](turn) {
    const hero = heroIn(turn);
    demand(turn.me.roleLevel >= constConfig.heroReborn && hero.l >= constConfig.heroReborn1, 'locked');
    const rewards = grant(turn.me, heroRefund(hero));
    takeAllOff(turn.me, hero);
    hero.l = 1;
    hero.e = {};
    return { rewards };
  },

  /** The two change places in everything that was spent on them. */
  [ServerMsg.hero_swap]({ me, form }) {
    const [one, other] = [ownHero(me, form.whole('h1')), ownHero(me, form.whole('h2'))];
    demand(one !== other, 'malformed');
    takeAllOff(me, one);
    takeAllOff(me, other);
    const { l, e, ld } = one;
    Object.assign(one, { l: other.l, e: other.e, ld: other.ld });
    Object.assign(other, { l, e, ld });
  },
} satisfies Routes;
