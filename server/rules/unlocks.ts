import { UnlockCondition } from '../../src/data/GameEnum';
import type { Unlock } from '../../src/data/tables';
import type { Account } from '../accounts/Account';
import { barrierConfigs } from '../content/stages';
import { clearedStages } from './missions';

/** The same test that the client makes. Days of the server are the client's own concern: they hide nothing of worth. */
export function isUnlocked(me: Account, { unlockingCondition, unlockingNum }: Omit<Unlock, 'unlockingNum1'>): boolean {
  if (unlockingCondition === UnlockCondition.HonorLevel) return me.roleLevel >= unlockingNum;
  if (unlockingCondition === UnlockCondition.ServerDays) return true;
  return (barrierConfigs[clearedStages(me)]?.[0]?.id ?? 0) >= unlockingNum;
}
