import { breathe } from './breathe';

const TRIES = 5;
const FIRST_PAUSE_MS = 700;

/** There is no such thing, however often somebody asks. */
export class Missing extends Error {}

/** Asks again after growing pauses: a picture that got lost on the way would be missing until the end. */
export async function patiently<Answer>(ask: () => Promise<Answer>, tries = TRIES): Promise<Answer> {
  // Asking takes a slow phone some milliseconds, and a window that opens asks for ten files at once.
  await breathe();
  for (let attempt = 1; ; attempt++) {
    try {
      return await ask();
    } catch (error) {
      if (attempt >= tries || error instanceof Missing) throw error;
      await new Promise((done) => setTimeout(done, FIRST_PAUSE_MS * 2 ** (attempt - 1)));
    }
  }
}
