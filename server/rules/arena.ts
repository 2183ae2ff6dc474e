/** The weekly wins of the arena and the chests that they open. */
import type { Amounts } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { arenaSumRewards } from '../content/arena';
import { amountsOf, gather } from '../content/series';

export const winsIn = ({ arena }: Account, week: number): number => (arena.foughtWeek === week ? arena.weekWins : 0);

/** The numbers of the chests that can be opened. */
export const openWinChests = (me: Account, week: number): number[] =>
  arenaSumRewards.flatMap(({ sumVictoryTime }, i) =>
    winsIn(me, week) >= sumVictoryTime && !me.arena.boxes.includes(i + 1) ? [i + 1] : [],
  );

export function takeWinChests(me: Account, week: number, chests = openWinChests(me, week)): Amounts {
  const rewards: Amounts = {};
  for (const chest of chests) {
    me.arena.boxes.push(chest);
    const { rewardType, rewardNum } = arenaSumRewards[chest - 1]!;
    gather(rewards, amountsOf(rewardType, rewardNum));
  }
  return rewards;
}
