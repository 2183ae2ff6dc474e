import { Missing, patiently } from './patiently';

const TIME_OUT_MS = 60_000;

/** A file, asked for again when it got lost. */
export const fetchFile = (address: string, tries?: number): Promise<Response> =>
  patiently(async () => {
    const answer = await fetch(address, { signal: AbortSignal.timeout(TIME_OUT_MS) });
    if (answer.ok) return answer;
    const trouble = `${address}: ${answer.status}`;
    throw answer.status === 404 ? new Missing(trouble) : new Error(trouble);
  }, tries);
