/*
 * Runs the daily trials, a few kinds of dungeon with levels that are cleared in order. Attempts
 * are not stored as a number but worked out from the day's counters, the player's privilege and
 * what was bought. A won fight and a sweep meet in the same reward step, which alone uses up an
 * attempt; starting a fight merely checks that one is left.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { FamData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { secondsToNextDay } from '../Clock';
import { Deed } from '../content/deeds';
import { amountsOf } from '../content/series';
import { attemptPrices, famUnlocks, TRIALS_A_DAY, trialEnemies, trialLevels } from '../content/trials';
import { demand } from '../refuse';
import { battleAgainstMonsters, beginBattle, endBattle, ownTroop } from '../rules/battle';
import { usedToday, useToday } from '../rules/calendar';
import { did } from '../rules/deeds';
import { privilege } from '../rules/privileges';
import { grant, pay } from '../rules/stock';
import { isUnlocked } from '../rules/unlocks';
import type { Routes, Turn } from '../Turn';

const bought = (me: Account, kind: number) => usedToday(me, `trialBought${kind}`);
/**
 * With 2 free, 1 by privilege, 1 bought and 3 used, 1 is left. Each kind has counters of its own.
 */
const attemptsLeft = (me: Account, now: number, kind: number) =>
  TRIALS_A_DAY + privilege(me, now, 'trials') + bought(me, kind) - usedToday(me, `trial${kind}`);

const isOpen = (me: Account, kind: number) => {
  const { unlockCondition, unlockNum } = famUnlocks.find((row) => row.copyType === kind)!;
  // The unlock rows name their fields differently, so they are renamed to what isUnlocked takes.
  return isUnlocked(me, { unlockingCondition: unlockCondition, unlockingNum: unlockNum });
};

export function famInfo(me: Account, now: number): FamData {
  const fields: Record<string, unknown> = {
    countDown: secondsToNextDay(now),
    dot: Number(famUnlocks.some(({ copyType }) => isOpen(me, copyType) && attemptsLeft(me, now, copyType) > 0)),
  };
  // The letters stand for kinds 1, 2 and 3 in this order and make up the field names, such as eFam
  // and gcb.
  ['e', 'f', 'g'].forEach((letter, i) => {
    const kind = i + 1;
    fields[`${letter}Fam`] = me.trials[kind]!.level;
    fields[`${letter}t`] = me.trials[kind]!.troop;
    fields[`${letter}fc`] = attemptsLeft(me, now, kind);
    fields[`${letter}cb`] = attemptPrices.length - bought(me, kind);
    fields[`${letter}hc`] = bought(me, kind);
  });
  // The compiler cannot follow names put together at run time, hence the detour through unknown; a
  // misspelt field would go unnoticed here.
  return fields as unknown as FamData;
}

function dungeonIn({ me, form }: Turn): number {
  const kind = form.whole('type', 1);
  demand(kind in trialLevels, 'malformed');
  demand(isOpen(me, kind), 'locked');
  return kind;
}

/** A level up to the one after the last that was cleared. */
function levelIn({ me, form }: Turn, kind: number): number {
  const level = form.whole('id', 1);
  // After clearing level 4, levels 1 to 5 pass; at the end of the list its length is the cap.
  demand(level <= Math.min(trialLevels[kind]!.length, me.trials[kind]!.level + 1), 'wrongStage');
  return level;
}

function reward({ me, now }: Turn, kind: number, level: number) {
  demand(attemptsLeft(me, now, kind) > 0, 'noneLeft');
  // Counted before the grant, and after the check above, so the number of attempts left does not
  // fall below 0 here.
  useToday(me, `trial${kind}`);
  const { show, showNum } = trialLevels[kind]![level - 1]!;
  return { rewards: grant(me, amountsOf(show, showNum)) };
}

export const trials = {
  [ServerMsg.fam_show]: ({ me, now }) => ({ famInfo: famInfo(me, now) }),

  [ServerMsg.fam_fight_show](turn) {
    const kind = dungeonIn(turn);
    return battleAgainstMonsters(trialEnemies(kind, levelIn(turn, kind)), turn.now);
  },

  [ServerMsg.fam_fight_start](turn) {
    const kind = dungeonIn(turn);
    // Nothing is used up yet: the attempt goes when reward runs after a win.
    demand(attemptsLeft(turn.me, turn.now, kind) > 0, 'noneLeft');
    turn.me.trials[kind]!.troop = ownTroop(turn);
    beginBattle(turn, 'trials');
  },

  /** A defeat costs nothing. */
  [ServerMsg.fam_fight_end](turn) {
    endBattle(turn, 'trials');
    const kind = dungeonIn(turn);
    const level = levelIn(turn, kind);
    const trial = turn.me.trials[kind]!;
    trial.troop = ownTroop(turn);
    did(turn.me, Deed.trial);
    if (!turn.form.flag('win')) return {};
    // An earlier level may be fought again, and must not lower the record: winning 3 with 5
    // cleared leaves 5.
    trial.level = Math.max(trial.level, level);
    return reward(turn, kind, level);
  },

  [ServerMsg.fam_sweep](turn) {
    const kind = dungeonIn(turn);
    const level = levelIn(turn, kind);
    // levelIn also admits the next level, which is still to be won; a sweep is limited to those
    // already cleared.
    demand(level <= turn.me.trials[kind]!.level, 'notDone');
    did(turn.me, Deed.trial);
    return reward(turn, kind, level);
  },

  [ServerMsg.fam_buy_cnt](turn) {
    const kind = dungeonIn(turn);
    // Counting the purchase and finding its price are one step, as the result of useToday is the
    // index. Past the end of the list the price is undefined and the purchase is refused.
    const price = attemptPrices[useToday(turn.me, `trialBought${kind}`)];
    demand(price, 'noneLeft');
    pay(turn.me, { diamond: price });
  },
} satisfies Routes;
