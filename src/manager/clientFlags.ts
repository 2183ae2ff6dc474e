import { GameData } from '../data/GameData';
import { ServerMsg } from '../data/ServerMsg';
import { ask } from './act';

/** One of the flags that the server keeps for the client (`Const` has their keys); 0 where it was never set. */
export const clientFlag = (key: number): number => GameData.PlayerData.clientData?.[key] ?? 0;

/** Holds at once in this client. When the server does not hear of it, the next login brings the older value back. */
export function setClientFlag(key: number, value = 1): void {
  GameData.PlayerData.clientData ??= {};
  GameData.PlayerData.clientData[key] = value;
  ask({ post: ServerMsg.player_set_client_data, body: { key, val: value }, quiet: true });
}
