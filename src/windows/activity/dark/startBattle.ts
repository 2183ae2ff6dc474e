/*
 * Takes the player from the hub into a dark battle. startBattle settles the wave to begin with and
 * asks the player if there is a choice; fight requests the battle, loads its monsters and opens
 * FightView with both. The monster document is shared through GameData.DarkMonster, so a later
 * battle with the same url does not load it again.
 */
import { BATTLE_TYPE } from '../../../data/Const';
import { DataProxy } from '../../../data/DataProxy';
import { GameData } from '../../../data/GameData';
import type { FightingHero } from '../../../data/records';
import { ServerMsg } from '../../../data/ServerMsg';
import type { Component } from '../../../engine';
import { act } from '../../../manager/act';
import { loadJson } from '../../../manager/network/loadJson';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';

/** Begins the night; who has come far before may begin later. */
export function startBattle(owner: Component): void {
  // No reward row, or a row without jumpKill, counts as wave 1 and skips the question.
  const wave = DataProxy.getDarkKillRewards(GameData.DarkData.dark.mKill)?.jumpKill ?? 1;
  if (wave <= 1) {
    fight(owner, 1);
    return;
  }
  ViewManager._ins.showView(ViewType.CommonTipView, {
    data: {
      des: t('UI_FUNCTION_137', wave),
      showCloseBtn: true,
      closeLab: t('UI_FUNCTION_140'),
      // Accepting begins at the earned wave; closing the tip still begins a battle, at wave 1.
      callback: () => fight(owner, wave),
      closeCallFunc: () => fight(owner, 1),
    },
  });
}

function fight(owner: Component, jumpKill: number): void {
  act(owner, {
    get: ServerMsg.dark_fight_show,
    then: async ({ equips: airDrop, battleId, url }) => {
      const release = ViewManager._ins.awaiting.take(owner);
      try {
        const monster = await loadMonsters(url);
        // The player may have left meanwhile.
        if (!owner.node?.activeInHierarchy) return;
        ViewManager._ins.showView(ViewType.FightView, {
          data: { battleType: BATTLE_TYPE.DARK_DOOR, airDrop, monster, battleId, jumpKill },
        });
      } catch {
        Toast.show(t('client_err_tip2'));
      } finally {
        // Runs after the early return and after a failure too, so the hold taken on awaiting ends
        // with the load.
        release();
      }
    },
  });
}

/** Everybody who comes through the gate. The document is kept until the server names another one. */
async function loadMonsters(url: string): Promise<readonly FightingHero[]> {
  // The load is awaited before the assignment, so a failed one leaves the old url and document
  // together, and the next try loads again.
  if (GameData.DarkMonster.url !== url) GameData.DarkMonster = { url, json: await loadJson(url) };
  return GameData.DarkMonster.json;
}
