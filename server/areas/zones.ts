/*
 * Shows a player's accounts across the zones and switches between them. Accounts belong together
 * by their identity, and the flag current marks the one that was chosen.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import { newAccount } from '../accounts/newAccount';
import { zones as all } from '../content/zones';
import { demand } from '../refuse';
import type { Routes, Turn } from '../Turn';

/** The player's accounts in all zones. */
const rolesOf = (turn: Turn) => [...turn.everybody()].filter((account) => account.identity === turn.me.identity);

export const zones = {
  [ServerMsg.zone_show](turn) {
    // The highest zone comes first; sorting is done on the new array that filter made.
    const roles = rolesOf(turn).sort((a, b) => b.zone - a.zone);
    return {
      zoneIdx: all.length,
      zoneInfo: roles.map(({ zone, uid, roleLevel, headImg, name }) => ({
        zoneId: zone,
        uid,
        teamLevel: roleLevel,
        headImg,
        name,
      })),
    };
  },

  /** The next login enters that zone. */
  [ServerMsg.zone_choose](turn) {
    // Every account of the player gets its flag rewritten, so at most one stays current. If none
    // lies in the zone, all flags are cleared and a new account is added there.
    const { me, now, form } = turn;
    const zone = form.whole('id', 1);
    demand(zone <= all.length, 'noZone');
    const roles = rolesOf(turn);
    for (const role of roles) turn.account(role.uid)!.current = role.zone === zone;
    if (roles.some((role) => role.zone === zone)) return;
    turn.add((uid) => newAccount(uid, me.identity, zone, now, turn.everybody()));
  },
} satisfies Routes;
