/** Lines that misbehave, for tests: the server may have done its work whatever the client hears of it. */
type Transport = (address: string, init: RequestInit) => Promise<string>;

const moods = {
  /** The answer takes its time. */
  late: async (answer) => {
    for (let i = 0; i < 40; i++) await new Promise((resolve) => setImmediate(resolve));
    return answer();
  },
  /** The request gets lost, each time that it is sent. */
  lost: async () => {
    throw new Error('reset');
  },
  /** The server does its work, and the line is cut before the answer has come. The same request again gets through. */
  cut: async (answer, isAgain) => {
    const text = await answer();
    if (isAgain) return text;
    throw new Error('reset');
  },
  /** So does a proxy that puts a page of its own in the answer's place. */
  page: async (answer, isAgain) => {
    const text = await answer();
    return isAgain ? text : '<html><body>502 Bad Gateway</body></html>';
  },
  /** The server does its work, and never gets a word through. */
  mute: async (answer) => {
    await answer();
    return '';
  },
  /** All went well, but the answer says nothing of it. */
  bare: async (answer) => {
    await answer();
    return JSON.stringify({ errcode: 0, errmsg: '', data: null });
  },
  refused: async () => JSON.stringify({ errcode: 40001, errmsg: 'no', data: null }),
} satisfies Record<string, (answer: () => Promise<string>, isAgain: boolean) => Promise<string>>;

export type Mood = keyof typeof moods;

/** Answers in a mood, for as long as `moodOf` names one for the path. */
export function moody(transport: Transport, moodOf: (path: string) => Mood | undefined): Transport {
  const isAgain = repetitions();
  return (address, init) => {
    const mood = moodOf(new URL(address, 'http://localhost').pathname);
    const again = isAgain(address, init);
    const answer = () => transport(address, init);
    return mood ? moods[mood](answer, again) : answer();
  };
}

/** Tells of each request whether it is the one before it, sent again. */
export function repetitions(): (address: string, init: RequestInit) => boolean {
  let latest = '';
  return (address, { body }) => latest === (latest = `${address} ${body}`);
}
