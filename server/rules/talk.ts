import type { ChatLine } from '../accounts/World';
import { epochSeconds } from '../Clock';
import { type Captain, captainOf } from '../content/captains';
import type { Wording } from '../refuse';
import type { Turn } from '../Turn';
import { pick } from './luck';

const PAUSE_MINUTES = 12;
const MOST_AT_ONCE = 8;

/**
 * What a player wrote, without what would break the line or turn the direction of what follows. Everything else stays:
 * joined emoji and many scripts need characters that cannot be seen.
 */
export const oneLine = (text: string): string =>
  text.replace(/[\p{Cc}\p{Cs}\p{Zl}\p{Zp}\u202a-\u202e\u2066-\u2069]/gu, ' ').trim();

export const lineOf = ({ uid, head, name }: Captain, msg: string, at: number): ChatLine => ({
  at,
  uid,
  type: 1,
  headImg: head,
  name,
  msg,
});

/** What the captains said since the last line; `lines` run from the newest on. */
export function chatter({ now, random }: Turn, lines: ChatLine[], speakers: number[], talk: Wording[]): void {
  const captains = speakers.flatMap((uid) => captainOf(uid) ?? []);
  if (captains.length === 0) return;
  const minute = 60;
  const end = epochSeconds(now);
  let at = Math.max(lines[0]?.at ?? 0, end - MOST_AT_ONCE * PAUSE_MINUTES * minute);
  let said = Math.floor(random() * talk.length);
  while (true) {
    at += Math.round(PAUSE_MINUTES * minute * (0.5 + random()));
    if (at >= end) return;
    const captain = pick(captains, random);
    lines.unshift(lineOf(captain, talk[said++ % talk.length]![0], at));
  }
}
