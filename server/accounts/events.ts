import type { EventName } from '../content/events';

interface EventState {
  /** The run it belongs to; another one than today's is over. */
  run: number;
}

/** What is kept of a player in the timed events. */
export interface EventStates extends Partial<Record<EventName, EventState>> {
  weekAct: EventState & {
    scores: Record<string, number>; // race -> points
    got: Record<string, number[]>; // race -> claimed rows
    bought: Record<string, number>; // product -> how often
  };
  thousands: EventState & { claims: number };
}

export const blankEvents = (): EventStates => ({
  weekAct: { run: 0, scores: {}, got: {}, bought: {} },
  thousands: { run: 0, claims: 0 },
});
