import type { BossRageRow } from '../../src/data/tables';
import { heroIds, initialQuality } from './heroes';
import { upTo } from './series';
import type { Enemy } from './stages';

interface CrewPlan {
  /** The best quality at which its heroes begin. */
  best: number;
  seats: number;
  /** Multiple of their attack and life. */
  strength: number;
}

/** Some heroes of about that team level; with other `luck` they are others. */
export function crewAt(level: number, luck: number, { best, seats, strength }: CrewPlan): Enemy[] {
  const known = heroIds.filter((id) => initialQuality(id) <= best);
  return upTo(seats).map((seat) => ({
    uuid: known[(luck * 5 + seat * 7) % known.length]!,
    level,
    star: Math.floor(level / 8),
    quality: Math.min(4, 1 + Math.floor(level / 30)),
    strength,
  }));
}

/** How a hero rages who is fought for damage: the longer it lasts and the more he is hurt. */
export const rageOf = (heroId: number): BossRageRow => ({
  heroId,
  addAttributeCondition1: 15,
  addAttributeType1: ['finalHurt'],
  addAttributeNum1: [0.15],
  addAttributeCondition2: [60],
  addAttributeType2: ['attackSpeedPre'],
  addAttributeNum2: [0.2],
  lossLifeProportion: 0.01,
  lossLifeProportion1: ['finalHurt'],
  lossLifeProportion2: [0.1],
});
