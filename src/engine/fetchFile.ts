import { breathe } from './breathe';

const TRIES = 5;
const FIRST_PAUSE_MS = 700;
const TIME_OUT_MS = 60_000;

/** A file, asked for again after growing pauses: a picture that got lost on the way would be missing until the end. */
export async function fetchFile(address: string, tries = TRIES): Promise<Response> {
  // Asking takes a slow phone some milliseconds, and a window that opens asks for ten files at once.
  await breathe();
  for (let attempt = 1; ; attempt++) {
    try {
      const answer = await fetch(address, { signal: AbortSignal.timeout(TIME_OUT_MS) });
      if (answer.ok) return answer;
      if (answer.status === 404) attempt = tries;
      throw new Error(`${address}: ${answer.status}`);
    } catch (error) {
      if (attempt >= tries) throw error;
      await new Promise((done) => setTimeout(done, FIRST_PAUSE_MS * 2 ** (attempt - 1)));
    }
  }
}
