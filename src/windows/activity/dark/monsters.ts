import { GameData } from '../../../data/GameData';
import { Http } from '../../../manager/network/Http';
import type { FightingHero } from '../../fight/battleTypes';

/** Everybody who comes through the gate, from a document of its own; it is fetched once. */
export async function loadMonsters(url: string): Promise<readonly FightingHero[]> {
  if (!GameData.DarkMonster.json) {
    GameData.DarkMonster = { json: JSON.parse(await Http.transport(url, { method: 'GET' })) };
  }
  return GameData.DarkMonster.json;
}
