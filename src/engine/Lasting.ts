/** Seconds after which what is to be seen or heard, and got lost, is asked for again. */
export const LOST_PAUSE = 10;

/** Keeps what has come, by its key. What got lost is not kept: whoever needs it next asks for it again. */
export class Lasting<Key, Value> {
  private readonly kept = new Map<Key, Promise<Value>>();

  constructor(private readonly bring: (key: Key) => Promise<Value>) {}

  get(key: Key): Promise<Value> {
    let coming = this.kept.get(key);
    if (!coming) {
      coming = this.bring(key);
      this.kept.set(key, coming);
      coming.catch(() => this.kept.delete(key));
    }
    return coming;
  }

  /** Returns it, for whoever has to free it. */
  forget(key: Key): Promise<Value> | undefined {
    const known = this.kept.get(key);
    this.kept.delete(key);
    return known;
  }
}
