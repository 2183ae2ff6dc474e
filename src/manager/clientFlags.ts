import { GameData } from '../data/GameData';
import { ServerMsg } from '../data/ServerMsg';
import { realTimers } from '../engine';
import { ask } from './act';
import { session } from './network/session';

/** One of the flags that the server keeps for the client (`Const` has their keys); 0 where it was never set. */
export const clientFlag = (key: number): number => GameData.PlayerData.clientData?.[key] ?? 0;

/** Holds at once in this client; the server is told until it has heard. */
export function setClientFlag(key: number, value = 1): void {
  GameData.PlayerData.clientData ??= {};
  GameData.PlayerData.clientData[key] = value;
  tell(key);
}

function tell(key: number, pauseSeconds = 5): void {
  const again = session.bound(() => tell(key, Math.min(60, 2 * pauseSeconds)));
  const val = clientFlag(key);
  ask({
    post: ServerMsg.player_set_client_data,
    body: { key, val },
    quiet: true,
    // Set back before the answer, it takes the first request for its own.
    done: () => clientFlag(key) !== val && tell(key),
    fail: (refusal) => !refusal && realTimers.add(again, pauseSeconds, 1),
  });
}
