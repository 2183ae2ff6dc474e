import type { HeroRecord, Troop } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import type { Enemy } from '../content/stages';
import { demand } from '../refuse';
import type { Turn } from '../Turn';
import { enemyTroop, heroRecord } from './stats';
import { heroOf } from './stock';

export type Fighter = Pick<HeroRecord, 'uuid' | 'attrs' | 's' | 'q' | 'l' | 'power'>;

/** An enemy as the client's battles take them. The id names this one battle; it comes back with the record. */
export function battleAgainst(heroes: Fighter[], now: number, face?: { avatar: Account['headImg']; level: number }) {
  const { uuid, l } = heroes[0]!;
  return {
    enemyHeroes: { battleId: `${uuid}-${now}`, heroes, power: powerOf(heroes), avatar: uuid, level: l, ...face },
  };
}

export const battleAgainstMonsters = (enemies: readonly Enemy[], now: number) =>
  battleAgainst(enemyTroop(enemies).heroes, now);

/** The heroes of a row, in their order. */
export const fightersOf = (me: Account, troop: Troop, row = 1): HeroRecord[] =>
  (troop[row] ?? []).filter((id) => id > 0).map((id) => heroRecord(me, heroOf(me, id)!));

/** What the player has chosen for a mode; before that, those who walk the story. */
export const chosenTroop = ({ story }: Readonly<Account>, troop: Troop): Troop =>
  troop[1]?.some((id) => id > 0) ? troop : { 1: story.troop[1] ?? [], 2: [], 3: [] };

export const powerOf = (heroes: { power: number }[]): number => heroes.reduce((sum, hero) => sum + hero.power, 0);

const TROOP = 5;
/** What the best troop that can be put together has. */
export const strongestPower = (heroes: readonly HeroRecord[]): number =>
  powerOf([...heroes].sort((a, b) => b.power - a.power).slice(0, TROOP));

/** A troop of the player's own heroes with somebody in the row that fights. */
export function ownTroop({ me, form }: Turn, row = 1): Troop {
  const troop = form.troop();
  for (const id of Object.values(troop).flat()) demand(id === 0 || heroOf(me, id), 'notOwned');
  demand(
    troop[row]!.some((id) => id > 0),
    'noTroop',
  );
  return troop;
}

type Mode = 'arena' | 'cave' | 'festival' | 'gate' | 'hall' | 'hunt' | 'sanctum' | 'tower' | 'trials' | 'visit';

/** A start leaves a mark that its end uses up: no battle counts that never began, and none counts twice. */
export function beginBattle({ me }: Turn, mode: Mode): void {
  me.battle = mode;
}
export function endBattle({ me }: Turn, mode: Mode): void {
  demand(me.battle === mode, 'notBegun');
  me.battle = '';
}

export const emptyTroop = (): Troop => ({ 1: [], 2: [], 3: [] });
