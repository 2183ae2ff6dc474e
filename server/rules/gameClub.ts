/** The points of a month in the game club, and the chests that they open. */
import type { Amounts } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { gameClubMonthTasks } from '../content/community';
import { amountsOf, gather } from '../content/series';

const chestKey = (id: number) => `clubChest${id}`;
export const isChestTaken = ({ community }: Account, id: number): boolean => community.taken.includes(chestKey(id));

export const openClubChests = (me: Account): number[] =>
  gameClubMonthTasks
    .filter(({ id, score }) => me.community.clubScore >= score && !isChestTaken(me, id))
    .map(({ id }) => id);

export function takeClubChest(me: Account, id: number): Amounts {
  me.community.taken.push(chestKey(id));
  const { rewardType, rewardValue } = gameClubMonthTasks.find((row) => row.id === id)!;
  return amountsOf([rewardType].flat(), [rewardValue].flat());
}

/** What is left of a month that is over; the next one begins without points, and with all chests. */
export function endClubMonth(me: Account): Amounts {
  const left: Amounts = {};
  for (const id of openClubChests(me)) gather(left, takeClubChest(me, id));
  const chests = gameClubMonthTasks.map(({ id }) => chestKey(id));
  me.community.taken = me.community.taken.filter((name) => !chests.includes(name));
  me.community.clubScore = 0;
  return left;
}
