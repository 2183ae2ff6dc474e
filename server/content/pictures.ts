import type { HeroBuffsRow, HeroDebuffsRow } from '../../src/data/tables';

type Effect = HeroBuffsRow | HeroDebuffsRow;

const idOf = (row: Effect) => ('buffId' in row ? row.buffId : row.debuffId);

/** What a change of an attribute looks like where its row names no picture: as a gain, and as a loss. */
const looks: readonly [attributes: RegExp, gain: string, loss: string][] = [
  [/^(attackSpeed|movingSpeed|dodge)/, 'haste', 'slow'],
  [/^(defense|reduceHurt|\w*Resist|nearReduce|remoteReduce|invincible)/, 'guard', 'crack'],
  [/^(heal|lifeRecovery|cureEffect)/, 'heal', 'drain'],
  [/^energy/, 'energy', 'drain'],
  [/./, 'might', 'weak'],
];
/** Whatever lasts as long as its bearer tells nothing any more. */
const LONGEST_SECONDS = 60;

function lookOf(row: Effect): string | undefined {
  const [attribute] = ('buffId' in row ? row.addAttributes : row.reduceAttribute) ?? [];
  const { duration = 0 } = row;
  if (!attribute || duration < 1 || duration > LONGEST_SECONDS) return undefined;
  const [, gain, loss] = looks.find(([attributes]) => attributes.test(attribute))!;
  return 'buffId' in row ? gain : loss;
}

/**
 * Says what each effect looks like and how long it is seen, where its rows don't; of several copies only the newest is
 * drawn.
 */
export function seen<Row extends Effect>(effects: readonly Row[]): Row[] {
  const timed = new Set(effects.filter(({ animationTime }) => animationTime).map(idOf));
  const drawn = new Set(effects.filter(({ buffRes }) => buffRes).map(idOf));
  const known = new Set<number>();
  return effects.map((row) => {
    const isFirst = !known.has(idOf(row));
    known.add(idOf(row));
    const buffRes = row.buffRes || (isFirst && !drawn.has(idOf(row)) ? lookOf(row) : undefined);
    const { duration = 0 } = row;
    return {
      ...row,
      ...(buffRes && { buffRes, effectPile: 1 }),
      ...(!timed.has(idOf(row)) && duration > 0 && { animationTime: duration }),
    };
  });
}
