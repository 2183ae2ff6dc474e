import type { BattleManager } from '../../battle/BattleManager';
import type { Others } from '../../battle/needs';
import type { BATTLE_TYPE } from '../../data/Const';
import type { Node, Point } from '../../engine';

/** What a mode brings into its battles from its own folder. */
export interface FightExtra {
  /** Skills that no fighter has; called before the fighters run in. */
  addSkills?(battle: BattleManager): void;
  /** Their rows, so that the pictures of what they give are there in time. */
  skills?(): Others['skills'];
  /** Icons of held effects; a tapped one shows its text at the anchor, a point of the stage. */
  heldEffects?(anchor: Point): Node[];
}

/** The modes put themselves in when they load. */
export const fightExtras: Partial<Record<BATTLE_TYPE, FightExtra>> = {};
