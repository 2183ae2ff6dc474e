import type { HeroBuffsRow, HeroDebuffsRow } from '../../src/data/tables';

const idOf = (row: HeroBuffsRow | HeroDebuffsRow) => ('buffId' in row ? row.buffId : row.debuffId);

/** Pictures of what changes a fighter's numbers: one look is enough. What holds, hurts or guards stays in sight. */
const GLIMPSES = new Set('might guard haste heal energy rage thorns bless weak crack slow'.split(' '));
const GLIMPSE_SECONDS = 1.6;

/** Says how long the picture of each effect is seen, where its rows don't; of several copies only the newest is drawn. */
export function seen<Row extends HeroBuffsRow | HeroDebuffsRow>(effects: readonly Row[]): Row[] {
  const timed = new Set(effects.filter(({ animationTime }) => animationTime).map(idOf));
  const short = new Set(effects.filter(({ buffRes = '' }) => GLIMPSES.has(buffRes)).map(idOf));
  return effects.map((row) => {
    const isFirst = !!row.buffRes;
    const { duration = 0 } = row;
    const seconds = short.has(idOf(row)) ? (isFirst ? Math.min(GLIMPSE_SECONDS, duration) : 0) : duration;
    return {
      ...row,
      ...(isFirst && { effectPile: 1 }),
      ...(!timed.has(idOf(row)) && seconds > 0 && { animationTime: seconds }),
    };
  });
}
