import type { Account } from '../accounts/Account';
import type { DeedId } from '../content/deeds';

/** Notes that the player did something, for the tasks that count it. */
export function did(me: Account, deed: DeedId, times = 1): void {
  for (const { counts } of [me, me.today, me.week]) counts[deed] = (counts[deed] ?? 0) + times;
}
