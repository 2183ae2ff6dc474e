/** Lines that misbehave, for tests: the server may have done its work whatever the client hears of it. */
type Transport = (address: string, init: RequestInit) => Promise<string>;

const moods = {
  /** The answer takes its time. */
  late: async (answer: () => Promise<string>) => {
    for (let i = 0; i < 40; i++) await new Promise((resolve) => setImmediate(resolve));
    return answer();
  },
  /** The request gets lost. */
  lost: async () => {
    throw new Error('reset');
  },
  /** The server does its work, and the line is cut before the answer has come. */
  cut: async (answer: () => Promise<string>) => {
    await answer();
    throw new Error('reset');
  },
  /** So does a proxy that puts a page of its own in the answer's place. */
  page: async (answer: () => Promise<string>) => {
    await answer();
    return '<html><body>502 Bad Gateway</body></html>';
  },
  empty: async (answer: () => Promise<string>) => {
    await answer();
    return '';
  },
  /** All went well, but the answer says nothing of it. */
  bare: async (answer: () => Promise<string>) => {
    await answer();
    return JSON.stringify({ errcode: 0, errmsg: '', data: null });
  },
  refused: async () => JSON.stringify({ errcode: 40001, errmsg: 'no', data: null }),
} satisfies Record<string, (answer: () => Promise<string>) => Promise<string>>;

export type Mood = keyof typeof moods;

/** Answers in a mood, for as long as `moodOf` names one for the path. */
export const moody =
  (transport: Transport, moodOf: (path: string) => Mood | undefined): Transport =>
  (address, init) => {
    const mood = moodOf(new URL(address, 'http://localhost').pathname);
    const answer = () => transport(address, init);
    return mood ? moods[mood](answer) : answer();
  };
