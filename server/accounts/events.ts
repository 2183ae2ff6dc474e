import type { EventName } from '../content/events';
import {
  blankFestival,
  blankSpring,
  blankVisit,
  type FestivalState,
  type SpringState,
  type VisitState,
} from './festivals';
import { blankLinkage, type LinkageState } from './linkage';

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
  linkage: EventState & LinkageState;
  thousands: EventState & { claims: number };
  doubleDan: EventState & FestivalState;
  spring: EventState & SpringState;
  limitRecruit: EventState & VisitState;
}

export const blankEvents = (): EventStates => ({
  weekAct: { run: 0, scores: {}, got: {}, bought: {} },
  linkage: { run: 0, ...blankLinkage() },
  thousands: { run: 0, claims: 0 },
  doubleDan: { run: 0, ...blankFestival() },
  spring: { run: 0, ...blankSpring() },
  limitRecruit: { run: 0, ...blankVisit() },
});
