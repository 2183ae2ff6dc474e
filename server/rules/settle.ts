/*
 * Pays out what a player had earned but not claimed when a day, week, month, round or run of an
 * event ended during their absence. Calendars and rounds are asked as of `before`, the time the
 * prizes belong to, and compared with `now` to see what has ended. Everything is gathered into one
 * sum and sent as a single letter. The account must still hold the old day's counts when this
 * runs, and a call is taken to mean that the day has changed, since the daily parts are paid
 * without a check.
 */
import type { Amounts } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { monthOf, weekOf } from '../Clock';
import { explorationScore, linkageDigScoreRewards } from '../content/digging';
import type { EventName } from '../content/events';
import { heroTrialRewards } from '../content/limit';
import { linkageChallengeRewards } from '../content/linkage';
import { amountsOf, gather } from '../content/series';
import { type RaceId, weekRaces } from '../content/weekAct';
import { takeWinChests } from './arena';
import { runOf } from './events';
import { doneOrders, takeOrder } from './fishing';
import { endClubMonth } from './gameClub';
import { claimLastTasks, duePasses, takePasses } from './guidebook';
import { takeVisitPrizes } from './limit';
import { donePuzzles, fairOf, takePuzzle } from './linkage';
import { sendMail } from './mail';
import { secondsLeft, takeNewcomerPrizes } from './newcomer';
import { openPrizes } from './races';
import { welfaresLeft } from './spring';
import { takeLastChests } from './tasks';

interface Prize {
  rewardType: string[];
  rewardNum: number[];
}

/** Sends a player who comes back on another day the prizes that were earned and not claimed before their time was up. */
export function settle(me: Account, before: number, now: number): void {
  const { linkage, limitRecruit, weekAct } = me.events;
  const isNewWeek = weekOf(before) !== weekOf(now);
  // Compares run numbers instead of asking whether the event is open, so an absence that skips
  // whole runs counts as an end too.
  const isOver = (event: EventName) => runOf(event, before).number !== runOf(event, now).number;
  const left: Amounts = {};
  const take = (prizes: readonly Prize[]) => {
    for (const { rewardType, rewardNum } of prizes) gather(left, amountsOf(rewardType, rewardNum));
  };
  gather(left, takeLastChests('d', me));
  if (isNewWeek) {
    gather(left, takeLastChests('w', me));
    gather(left, takeWinChests(me, weekOf(before)));
  }
  if (monthOf(before) !== monthOf(now)) gather(left, endClubMonth(me));
  for (const order of doneOrders(me)) gather(left, takeOrder(me, before, order));
  if (linkage) {
    const { boss, dig } = linkage;
    const { round, number } = fairOf(before);
    const next = fairOf(now);
    // Rows are picked by the round in which the points were earned, not by the one running now.
    const ofRound = ({ timeNum }: { timeNum: number }) => timeNum === round;
    const isBoxDue = (row: (typeof linkageChallengeRewards)[number]) =>
      row.damageValue <= boss.best && !boss.got.includes(row.rewardLevel);
    take(linkageChallengeRewards.filter(ofRound).filter(isBoxDue));
    // The best blow counts for one day, so it is cleared even if the week and round go on. The
    // boxes have to be taken first.
    boss.best = 0;
    if (isNewWeek) {
      // Whoever is still down there comes up with what he has.
      if (dig.run) dig.score += explorationScore(dig.run);
      dig.run = null;
      const isDue = (row: (typeof linkageDigScoreRewards)[number]) =>
        row.needPoint <= dig.score && !dig.got.includes(row.id);
      take(linkageDigScoreRewards.filter(ofRound).filter(isDue));
      dig.score = 0;
    }
    const isRoundOver = round !== next.round || number !== next.number;
    // Goes ahead of the passes, so that `duePasses` is asked with the last tasks already claimed.
    claimLastTasks(me, before);
    if (isRoundOver) gather(left, takePasses(me, before, duePasses(me, before)));
    if (isOver('linkage')) for (const puzzle of donePuzzles(me)) gather(left, takePuzzle(me, puzzle));
  }
  if (limitRecruit) {
    const { boss } = limitRecruit;
    take(heroTrialRewards.filter((row) => row.damageValue <= boss.best && !boss.got.includes(row.rewardLevel)));
    boss.best = 0;
    if (isOver('limitRecruit')) gather(left, takeVisitPrizes(me, before));
  }
  if (weekAct && isOver('weekAct')) take(takeRacePrizes(me));
  gather(left, welfaresLeft(me, before));
  // True only for the one return that crosses the end of the first days; later ones find no time
  // left at `before` either.
  if (secondsLeft(me, before) > 0 && secondsLeft(me, now) === 0) gather(left, takeNewcomerPrizes(me, before));
  // Nothing earned means no letter, not an empty one.
  if (Object.keys(left).length > 0) sendMail(me, now, 'leftovers', left);
}

/** A round's prizes open those of the next one. */
function takeRacePrizes(me: Account): Prize[] {
  const { got } = me.events.weekAct;
  return (Object.keys(weekRaces).map(Number) as RaceId[]).flatMap((race) => {
    const prizes: Prize[] = [];
    // `openPrizes` looks at one round only, so it is asked again after each claim. If round 1
    // takes 100 points and the score is 250, its rows come first and round 2 is then measured
    // against 150. The push into `got` is what ends the loop: it moves the round on, and after the
    // last round no unclaimed row remains.
    for (let due = openPrizes(me, race); due.length > 0; due = openPrizes(me, race)) {
      (got[race] ??= []).push(...due);
      prizes.push(...weekRaces[race].filter(({ id }) => due.includes(id)));
    }
    return prizes;
  });
}
