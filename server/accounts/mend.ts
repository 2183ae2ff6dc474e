import { captainOf } from '../content/captains';
import { Post } from '../content/guilds';
import type { Account } from './Account';
import type { Guild, World } from './World';

/** Players come before captains. */
const heirOf = ({ members }: Guild) =>
  [...members].sort((a, b) => Number(!!captainOf(a.uid)) - Number(!!captainOf(b.uid)) || a.post - b.post)[0]!;

/**
 * Files are deleted to begin again, get damaged, or come back from a copy. What ties a player to others holds only when
 * both sides know of it; the rest is taken out here, so that nobody is held by somebody who is gone. Returns the changed
 * accounts.
 */
export function mend(accounts: ReadonlyMap<number, Account>, world: World): Set<Account> {
  const mended = new Set<Account>();
  const isThere = (uid: number) => accounts.has(uid) || !!captainOf(uid);

  for (const guild of Object.values(world.guilds)) {
    guild.members = guild.members.filter(({ uid }) => captainOf(uid) || accounts.get(uid)?.guild.id === guild.id);
    const isMember = (uid: number) => guild.members.some((member) => member.uid === uid);
    guild.asks = guild.asks.filter(({ uid }) => isMember(uid));
    guild.requests = guild.requests.filter(({ uid }) => isThere(uid));
    if (guild.members.length === 0) delete world.guilds[guild.id];
    else if (!guild.members.some(({ post }) => post === Post.master)) heirOf(guild).post = Post.master;
  }
  for (const id of Object.keys(world.cups)) if (!world.guilds[id]) delete world.cups[id];
  for (const pair of Object.keys(world.conversations)) {
    if (!pair.split(':').map(Number).every(isThere)) delete world.conversations[pair];
  }

  for (const account of accounts.values()) {
    const { uid, guild, friends, arena } = account;
    const keep = (list: number[], holds: (other: number) => boolean) => {
      const kept = list.filter(holds);
      if (kept.length < list.length) mended.add(account);
      return kept;
    };
    friends.list = keep(
      friends.list,
      (other) => !!captainOf(other) || !!accounts.get(other)?.friends.list.includes(uid),
    );
    friends.requests = keep(friends.requests, isThere);
    friends.received = keep(friends.received, (other) => friends.list.includes(other));
    // Five are shown, or new ones are looked for.
    if (!arena.opponents.every(isThere)) arena.opponents = keep(arena.opponents, () => false);
    if (guild.id && !world.guilds[guild.id]?.members.some((member) => member.uid === uid)) {
      Object.assign(guild, { id: 0, isNew: false });
      mended.add(account);
    }
  }
  return mended;
}
