import type { BaseHero } from '../BaseHero';
import type { BaseBuff } from './BaseBuff';
import { BUFF_TRIGGER_BUFF, SUB_BUFF_EFF_TARGET } from './ids';

/** Gives effects to the owner, or, when an aura leaves them, to everybody whom the aura means and reaches. */
export function followersOf(effect: BaseBuff, owner: BaseHero, ids: readonly number[]): void {
  const { isMainBuff, subBuffRange, subBuffTarget } = effect.buffInfo;
  const side = subBuffTarget.length === 1 ? subBuffTarget[0] : SUB_BUFF_EFF_TARGET.NONE;
  const isMeant = ({ camp }: BaseHero) =>
    side === SUB_BUFF_EFF_TARGET.IN_SCOPE_ALL_FRIEND
      ? camp === owner.camp
      : side === SUB_BUFF_EFF_TARGET.IN_SCOPE_ALL_ENEMY
        ? camp !== owner.camp
        : true;
  const isSpread = isMainBuff > 0 && subBuffRange > 0;
  for (const id of ids) {
    for (const fighter of isSpread ? effect.inRange(subBuffRange, isMeant) : [owner]) effect.pass(id, fighter);
  }
}

/**
 * Effects that bring others by chance. Joining and leaving take one draw each, also when the other of the two is meant:
 * the draws are part of the battle's outcome.
 */
export function followByChance(effect: BaseBuff, owner: BaseHero, hasJoined: boolean, layers: number): void {
  const { when, share, always, weights, choices } = effect.terms.chance;
  if (!(when > BUFF_TRIGGER_BUFF.NONE) || !owner.radMgr.chance(share)) return;
  const followers = () => [...always, choices[effect.battle.picks.weighted(weights)] ?? 0];
  if (when === BUFF_TRIGGER_BUFF.ADD_BUFF || when === BUFF_TRIGGER_BUFF.DELETE_BUFF) {
    if (hasJoined === (when === BUFF_TRIGGER_BUFF.ADD_BUFF)) followersOf(effect, owner, followers());
    return;
  }
  const needed = when - BUFF_TRIGGER_BUFF.STOREY_1 + 1;
  if (!hasJoined || when > BUFF_TRIGGER_BUFF.STOREY_8 || layers < needed) return;
  owner.buffMgr.deleteBuffById(effect.key, null);
  for (const id of followers()) effect.pass(id, owner);
}
