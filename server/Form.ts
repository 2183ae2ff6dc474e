import type { Troop } from '../src/data/state';
import { demand, refuse } from './refuse';

const SEATS = 5;
const STAGES = ['1', '2', '3'];

/** The fields of a request. What a field must hold is checked where it is read. */
export class Form {
  private readonly fields: URLSearchParams;

  /** Values without a name, such as the "2" of "op=123&2", are passed over. */
  constructor(text: string) {
    this.fields = new URLSearchParams(text);
  }

  has(name: string): boolean {
    return this.fields.has(name);
  }

  /** A missing field reads as an empty text. */
  text(name: string): string {
    return this.fields.get(name) ?? '';
  }

  whole(name: string, least = 0): number {
    const text = this.text(name);
    const value = Number(text);
    demand(/^-?\d+$/.test(text) && Number.isSafeInteger(value) && value >= least, 'malformed');
    return value;
  }

  flag(name: string): boolean {
    const text = this.text(name);
    demand(text === 'true' || text === 'false', 'malformed');
    return text === 'true';
  }

  oneOf<Choice extends string>(name: string, ...choices: Choice[]): Choice {
    const text = this.text(name) as Choice;
    demand(choices.includes(text), 'malformed');
    return text;
  }

  json(name: string): unknown {
    try {
      return JSON.parse(this.text(name));
    } catch {
      return refuse('malformed');
    }
  }

  /** "[101,102]" */
  ids(name: string): number[] {
    const ids = this.json(name);
    demand(Array.isArray(ids) && ids.every((id) => Number.isSafeInteger(id) && id >= 0), 'malformed');
    return ids;
  }

  /** A hero stands in one seat at most. */
  troop(name = 'troop'): Troop {
    const given = this.json(name);
    demand(given !== null && typeof given === 'object', 'malformed');
    const troop: Troop = {};
    const seen = new Set<number>();
    for (const stage of STAGES) {
      const seats: unknown = (given as Record<string, unknown>)[stage] ?? [];
      demand(Array.isArray(seats) && seats.length <= SEATS, 'malformed');
      for (const id of seats) {
        demand(Number.isSafeInteger(id) && id >= 0 && !(id > 0 && seen.has(id)), 'malformed');
        seen.add(id);
      }
      troop[stage] = seats;
    }
    return troop;
  }
}
