/*
 * Runs a daily climb through a fixed number of guarded points. The handlers start with enter,
 * which checks the unlock and puts a fresh record in place on the first visit of a day. A fight's
 * end stores the losses on both sides; a win moves the player on, pays the rewards and offers
 * bonuses, of which one may be kept. Scene and guardians are computed again from the day and the
 * player's uid, so only progress, losses and choices are stored.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { HeroRecord, SanctumData, SanctumLevel } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { constConfig } from '../content/constants';
import { Deed } from '../content/deeds';
import {
  BOSS_SCALE,
  BOSS_SEAT,
  bonusOf,
  guardiansAt,
  LEAST_LEVEL,
  MOST_HELD,
  OFFERED,
  POINTS,
  pointKinds,
  rewardsAt,
  sanctumSkills,
  sceneBuffs,
  strengthAt,
} from '../content/sanctum';
import { unlockActivitys } from '../content/unlocks';
import { demand } from '../refuse';
import { beginBattle, endBattle, ownTroop, strongestPower } from '../rules/battle';
import { did } from '../rules/deeds';
import { takeOut } from '../rules/luck';
import { enemyTroop, heroRecord } from '../rules/stats';
import { grant, owned, pay } from '../rules/stock';
import { isUnlocked } from '../rules/unlocks';
import type { Routes, Turn } from '../Turn';

const unlock = unlockActivitys.find((row) => row.key === 203)!;
const BOSS = 3;

/** The player's heroes as they fight here: whoever is young gets the years lent. */
function heroes(me: Account): HeroRecord[] {
  // Raises a level to LEAST_LEVEL and keeps a higher one. An empty equipment position counts as 0
  // and is raised as well. The raised values go into a new object, not into the stored hero.
  const least = (level = 0) => Math.max(level, LEAST_LEVEL);
  return me.heroes.map((hero) =>
    heroRecord(me, {
      ...hero,
      l: least(hero.l),
      e: Object.fromEntries([1, 2, 3, 4].map((position) => [position, least(hero.e[position])])),
    }),
  );
}

/** The day's sanctum; every day has its own. */
function today(me: Account): Account['sanctum'] {
  // Within the same day the stored record goes on. For a new day the strongest power is measured
  // once, so the guardians do not grow with the heroes during the day; only the troop is carried
  // over.
  if (me.sanctum.day === me.today.number) return me.sanctum;
  return {
    day: me.today.number,
    power: strongestPower(heroes(me)),
    passed: 0,
    held: [],
    offered: [],
    ownLosses: {},
    enemyLosses: {},
    healed: false,
    troop: me.sanctum.troop,
  };
}

/** Everything that a day's sanctum is made of follows from this number. */
const seedOf = (me: Account) => me.today.number + me.uid;
const kindsOf = (me: Account) => pointKinds[seedOf(me) % pointKinds.length]!;
/** Of the last point once all are passed. */
const pointOf = ({ passed }: Account['sanctum']) => Math.min(passed, POINTS - 1);

function guardians(me: Account, sanctum: Account['sanctum']): SanctumLevel['enemyHeroes'] {
  const point = pointOf(sanctum);
  const kind = kindsOf(me)[point]!;
  const troop = (strength: number) =>
    enemyTroop(
      guardiansAt(seedOf(me), point, kind).map((uuid, seat) => ({
        uuid,
        level: LEAST_LEVEL,
        star: 10,
        quality: 3,
        strength: strength * (kind === BOSS && seat === BOSS_SEAT ? 2 : 1),
      })),
    );
  // A troop of strength 1 is built first to measure its power. If that is 200 and 500 is wanted,
  // the real troop gets strength 2.5. Dividing by the measured power also makes up for the boss's
  // double strength.
  return troop((strengthAt(point, kind) * sanctum.power) / troop(1).power) as SanctumLevel['enemyHeroes'];
}

/**
 * The id is the plain number of passed points, while everything else uses the capped point. After
 * the last win the id equals POINTS and the last guardians are still shown.
 */
function lvlInfo(me: Account, sanctum: Account['sanctum']): SanctumLevel {
  const point = pointOf(sanctum);
  const kind = kindsOf(me)[point]!;
  const enemyHeroes = guardians(me, sanctum);
  return {
    id: sanctum.passed,
    powerScore: enemyHeroes.power,
    rewardsPreview: Object.entries(rewardsAt(point, kind, me.story.stage)).map(([type, num]) => ({ type, num })),
    enemyHeroes,
    bossIdx: kind === BOSS ? BOSS_SEAT : 0,
    bossScale: kind === BOSS ? BOSS_SCALE : 1,
    troop: sanctum.troop,
    heroInfo: { heroes: heroes(me) },
    myLossBlood: sanctum.ownLosses,
    enemyLossBlood: sanctum.enemyLosses,
  };
}

const bonuses = ({ held, offered }: Account['sanctum']) => ({
  hasChoose: held.map(bonusOf),
  canChooseList: offered.map(bonusOf),
});

const isOpen = (me: Account) => isUnlocked(me, unlock);
/** Goes out with the day's first visit. */
export const sanctumEnterDot = (me: Account): number => Number(isOpen(me) && me.sanctum.day !== me.today.number);

function scene(me: Account): SanctumData['mapInfo'] {
  const day = seedOf(me);
  const count = sceneBuffs.length;
  // Steps of 1 and 3 never meet within ten.
  const buffs = [day, day + 1, day + 4].map((place) => sceneBuffs[place % count]!);
  return { id: (day % pointKinds.length) + 1, lvlList: kindsOf(me), buffs };
}

function enter({ me }: Turn): Account['sanctum'] {
  demand(isOpen(me), 'locked');
  // today may return a new record that nothing else refers to; without this assignment the changes
  // of the handlers would be lost.
  me.sanctum = today(me);
  return me.sanctum;
}

/** Share of life that each fighter has lost, as the client reports it. */
function lossesIn(list: unknown, ids: number[]): Record<string, number> {
  demand(Array.isArray(list), 'malformed');
  const losses: Record<string, number> = {};
  for (const { id, lifeCur } of list) {
    demand(typeof lifeCur === 'number' && lifeCur >= 0 && lifeCur <= 1, 'malformed');
    // A remaining life of 0.3 is stored as a loss of 0.7. Unhurt fighters get no entry, and ids
    // that do not belong to this side are ignored.
    if (lifeCur < 1 && ids.includes(id)) losses[id] = 1 - lifeCur;
  }
  return losses;
}

function offer(sanctum: Account['sanctum'], random: () => number): number[] {
  // Bonuses already held are left out, so the choice holds nothing the player has.
  const left = sanctumSkills.map((row) => row.skillUuid).filter((id) => !sanctum.held.includes(id));
  return Array.from({ length: OFFERED }, () => takeOut(left, random));
}

export const sanctum = {
  [ServerMsg.sanctum_show](turn): SanctumData {
    const { me } = turn;
    // Must come before enter, which sets the record to today and so would turn the dot off.
    const dayFirst = sanctumEnterDot(me);
    const state = enter(turn);
    return {
      mapInfo: scene(me),
      lvlInfo: lvlInfo(me, state),
      chooseBuffsInfo: bonuses(state),
      dayFirst,
      sanctumEnterDot: 0,
      freeHealingPotionCnt: 0,
      useHealingPotion: Number(state.healed),
    };
  },

  [ServerMsg.sanctum_fight_start](turn) {
    const state = enter(turn);
    demand(state.passed < POINTS, 'notDone');
    beginBattle(turn, 'sanctum');
    state.troop = ownTroop(turn);
  },

  /** Wounds stay, those of the guardians as long as they stand. */
  [ServerMsg.sanctum_fight_end](turn) {
    const { me, form, random } = turn;
    endBattle(turn, 'sanctum');
    const state = enter(turn);
    const point = state.passed;
    // Here the count is not capped, so it has to be checked before it serves as an index for the
    // guardians.
    demand(point < POINTS, 'wrongStage');
    state.troop = ownTroop(turn);
    const report = form.json('endHpData') as { hero?: unknown; enemy?: unknown } | null;
    const kind = kindsOf(me)[point]!;
    const own = lossesIn(report?.hero, state.troop[1]!);
    const enemy = lossesIn(report?.enemy, guardiansAt(seedOf(me), point, kind));
    // New losses replace the earlier ones of the same fighter; those who report none keep what was
    // stored before.
    state.ownLosses = { ...state.ownLosses, ...own };
    state.enemyLosses = { ...state.enemyLosses, ...enemy };
    // A lost fight ends here with the wounds already stored, so the next attempt meets weakened
    // guardians.
    if (!form.flag('win')) return { lvlInfo: lvlInfo(me, state) };
    did(me, Deed.sanctum);
    state.passed++;
    // The next guardians start unhurt, while the player's own losses go along to the next point.
    state.enemyLosses = {};
    state.offered = state.passed < POINTS ? offer(state, random) : [];
    // The point and kind read before the count rose are used for the rewards, which therefore
    // belong to the point just won.
    return {
      rewards: grant(me, rewardsAt(point, kind, me.story.stage)),
      lvlInfo: lvlInfo(me, state),
      chooseBuffsInfo: bonuses(state),
    };
  },

  [ServerMsg.sanctum_choose_buff](turn) {
    const state = enter(turn);
    const chosen = turn.form.whole('chooseIdx');
    const replaced = turn.form.whole('replaceIdx');
    // Both numbers count from 1, and 0 means none. Choosing 2 and replacing 1 puts offered[1] into
    // held[0]; replacing 0 appends, as long as fewer than MOST_HELD are held.
    if (chosen) {
      const bonus = state.offered[chosen - 1];
      demand(bonus && (replaced ? replaced <= state.held.length : state.held.length < MOST_HELD), 'malformed');
      state.held[replaced ? replaced - 1 : state.held.length] = bonus;
    }
    // The offer is gone after any answer, also when the player chose nothing.
    state.offered = [];
    return { chooseBuffsInfo: bonuses(state) };
  },

  [ServerMsg.sanctum_use_healing_potion](turn) {
    const { me, form } = turn;
    const state = enter(turn);
    // One healing a day, whether from stock or for diamonds. It clears the player's losses and
    // leaves those of the guardians.
    demand(!state.healed, 'noneLeft');
    const bought = form.whole('isBuy') === 1;
    demand(bought || owned(me, 'healingPotion') > 0, 'noItem');
    pay(me, bought ? { diamond: constConfig.diamondBuyHealingPotion } : { healingPotion: 1 });
    Object.assign(state, { healed: true, ownLosses: {} });
    return { useHealingPotion: 1, freeHealingPotionCnt: 0, lvlInfo: lvlInfo(me, state) };
  },
} satisfies Routes;
