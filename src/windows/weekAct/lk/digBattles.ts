/*
 * Registers the cave's battle extras under its battle type as a side effect of being imported. All
 * three hooks read the buffs in GameData when they are called, not at import.
 */
import { BATTLE_TYPE } from '../../../data/Const';
import { DataProxy } from '../../../data/DataProxy';
import { GameData } from '../../../data/GameData';
import { instantiate } from '../../../engine';
import { fightExtras } from '../../fight/fightExtras';
import { LKDigBuyBuffItem } from './LKDigBuyBuffItem';
import { getBuffData } from './LKDigCtl';
import { LKDigSkillManager } from './LKDigSkillManager';

/** What the player has found in the cave helps him in its battles. */
fightExtras[BATTLE_TYPE.LK_DIG] = {
  addSkills: (battle) => {
    // The manager gets a deep copy, so the battle and GameData cannot change each other's buffs.
    new LKDigSkillManager(battle, structuredClone(GameData.lkDigData.buff));
  },
  skills: () =>
    Object.entries(GameData.lkDigData.buff).flatMap(([id, star]) => DataProxy.getExploreBuffArr(Number(id), star)),
  heldEffects: (descPos) =>
    getBuffData().buyBuff.map(({ buffId }) => {
      const icon = instantiate(LKDigBuyBuffItem);
      icon.init({ buffId, descPos });
      return icon.node;
    }),
};
