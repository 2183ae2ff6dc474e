import { type ConfigTables, DataCfg } from '../DataCfg';

/** The tables that are lists of rows. */
export type Table = {
  [Name in keyof ConfigTables]: ConfigTables[Name] extends (infer Row)[] ? (Row extends object ? Name : never) : never;
}[keyof ConfigTables];
export type RowOf<Name extends Table> = ConfigTables[Name][number];
type Field<Name extends Table> = keyof RowOf<Name> & string;
type Key = number | string | undefined | null;
/** One value a field. */
type KeysOf<Fields extends readonly string[]> = { [Place in keyof Fields]: Key };

/** Numbers and their decimal texts are one key, since the keys of records are texts. */
const joined = (values: readonly unknown[]) => values.join('\n');

/**
 * Finds the rows whose fields have the given values. The index is built at the first look-up and again once the table
 * was replaced; before a table has come, there are simply no rows.
 */
function index<Name extends Table>(table: Name, fields: readonly Field<Name>[]) {
  let indexed: unknown;
  let groups = new Map<string, RowOf<Name>[]>();
  return (...values: Key[]): readonly RowOf<Name>[] => {
    const rows = DataCfg[table] as RowOf<Name>[];
    if (indexed !== rows) {
      indexed = rows;
      groups = new Map();
      for (const row of rows) {
        const key = joined(fields.map((field) => row[field]));
        const group = groups.get(key);
        if (group) group.push(row);
        else groups.set(key, [row]);
      }
    }
    return groups.get(joined(values)) ?? [];
  };
}

/** The first row with these values. */
export function firstRow<Name extends Table, Fields extends Field<Name>[]>(table: Name, ...fields: Fields) {
  const find = index(table, fields);
  return (...values: KeysOf<Fields>): RowOf<Name> | null => find(...values)[0] ?? null;
}

/** The last row with these values: a later row replaces an earlier one with its key. */
export function row<Name extends Table, Fields extends Field<Name>[]>(table: Name, ...fields: Fields) {
  const find = index(table, fields);
  return (...values: KeysOf<Fields>): RowOf<Name> | null => find(...values).at(-1) ?? null;
}

/** All rows with these values, in the order of the table, in a list that the caller may change. */
export function rows<Name extends Table, Fields extends Field<Name>[]>(table: Name, ...fields: Fields) {
  const find = index(table, fields);
  return (...values: KeysOf<Fields>): RowOf<Name>[] => [...find(...values)];
}

/** A number that stands in the first row with these values. */
export function amount<Name extends Table, Fields extends Field<Name>[]>(
  table: Name,
  amountField: Field<Name>,
  ...fields: Fields
) {
  const find = firstRow(table, ...fields);
  return (...values: KeysOf<Fields>): number => Number(find(...values)?.[amountField] ?? 0);
}

/** The highest value of a field in a table that rises by it: the last row's. */
export function highest<Name extends Table>(table: Name, field: Field<Name>) {
  return (): number => Number((DataCfg[table] as RowOf<Name>[]).at(-1)?.[field] ?? 0);
}

/** The rows of an element for a list of levels; a level that is listed twice gives its row twice. */
export function levelRows<Name extends Table>(table: Name, idField: Field<Name>, levelField: Field<Name>) {
  const find = index(table, [idField]);
  return (id: Key, levels: readonly number[]): RowOf<Name>[] =>
    find(id).flatMap((found) => levels.filter((level) => level === Number(found[levelField])).map(() => found));
}

/** What a fighter brings for conditions on rows. */
export type Standing = [star: number, quality: number, artifactId?: number | string];

/** Whether each condition is met: 1 the star, 2 the quality of the artifact, 3 the quality; no other code ever is. */
function isReached(codes: readonly number[], thresholds: readonly number[], [star, quality, artifact]: Standing) {
  const reached: Record<number, number> = {
    1: star,
    2: DataCfg.artifacts[Number(artifact)]?.artifactQuality ?? 0,
    3: quality,
  };
  return codes.every((code, place) => reached[code] !== undefined && reached[code] >= (thresholds[place] ?? 0));
}

/** The rows of an element whose conditions a fighter meets. */
export function unlockedRows<Name extends Table>(
  table: Name,
  idField: Field<Name>,
  codesField: Field<Name>,
  thresholdsField: Field<Name>,
) {
  const find = index(table, [idField]);
  return (id: Key, ...standing: Standing): RowOf<Name>[] =>
    find(id).filter((found) =>
      isReached((found[codesField] as number[]) ?? [], (found[thresholdsField] as number[]) ?? [], standing),
    );
}

/** What reaching a level costs, as resource keys with amounts; null for a level that does not exist. */
export type Costs = (level: number) => readonly (readonly [type: string, amount: number])[] | null;

/** Costs that a table keeps in two parallel lists. */
export function costs<Name extends Table>(
  table: Name,
  levelField: Field<Name>,
  typesField: Field<Name>,
  amountsField: Field<Name>,
): Costs {
  const find = row(table, levelField);
  return (level) => {
    const found = find(level);
    if (!found) return null;
    const amounts = found[amountsField] as number[];
    return (found[typesField] as string[]).map((type, place) => [type, amounts[place] ?? 0]);
  };
}

function add(total: Record<string, number>, cost: NonNullable<ReturnType<Costs>>): void {
  for (const [type, amount] of cost) total[type] = (total[type] ?? 0) + amount;
}

/** What the levels above one up to another cost together; null when there is nothing to climb. */
export function costTotal(costsOf: Costs) {
  return (from: number, to: number): Record<string, number> | null => {
    if (from >= to) return null;
    const total: Record<string, number> = {};
    for (let level = from + 1; level <= to; level++) {
      const cost = costsOf(level);
      if (!cost) break;
      add(total, cost);
    }
    return total;
  };
}

/** The highest level, up to a cap, that the stock pays for with every level on the way. */
export function highestAffordable(costsOf: Costs, stock: (type: string) => number, current: number, cap = Infinity) {
  const total: Record<string, number> = {};
  for (let reached = current; ; reached++) {
    const cost = reached < cap ? costsOf(reached + 1) : null;
    if (!cost) return reached;
    add(total, cost);
    if (Object.entries(total).some(([type, sum]) => stock(type) < sum)) return reached;
  }
}

/** The step of a damage scale that is being worked on: the first that the damage does not exceed, else the last. */
export function damageTier<Tier extends { damageValue: number }>(tiers: readonly Tier[], damage: number): Tier | null {
  return tiers.find(({ damageValue }) => damageValue >= damage) ?? tiers.at(-1) ?? null;
}

/** The step below the one with a level; below the first there is level 0 at no damage. */
export function tierBelow<Level extends string, Tier extends { damageValue: number } & Record<Level, number>>(
  tiers: readonly Tier[],
  levelField: Level,
  level: number,
): Pick<Tier, Level | 'damageValue'> {
  const place = tiers.findIndex((tier) => tier[levelField] === level);
  return tiers[place - 1] ?? ({ [levelField]: 0, damageValue: 0 } as Pick<Tier, Level | 'damageValue'>);
}
