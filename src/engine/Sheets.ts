import type { TextureSource } from 'pixi.js';

/** How a host brings the pixels of a sheet, and frees them again; the source itself lives on, with all its cuttings. */
export interface SheetHost {
  sheet(file: string): Promise<TextureSource>;
  /** Fills a source that was let go. */
  refill?(file: string, source: TextureSource): Promise<void>;
  letGo?(source: TextureSource): void;
}

interface Sheet {
  source: TextureSource;
  /** Real milliseconds at which it last was of use. */
  lastUsed: number;
  /** Asked for, and not seen on a node since. */
  isExpected: boolean;
  isAway: boolean;
}

const BYTES_PER_PIXEL = 4;
/** A picture may be on its way from its sheet to its node. */
const FRESH_MS = 3000;

/** The decoded sheets of pictures: by far the most of the game's memory. */
export class Sheets {
  private readonly known = new Map<string, Sheet>();
  private readonly coming = new Map<string, Promise<TextureSource>>();
  private readonly files = new WeakMap<TextureSource, string>();
  /** The pixels of one more sheet take their room. */
  onGrowth: () => void = () => undefined;

  constructor(private readonly host: () => SheetHost) {}

  /** Bytes of all that are decoded. */
  get bytes(): number {
    let sum = 0;
    for (const { source, isAway } of this.known.values()) if (!isAway) sum += bytesOf(source);
    return sum;
  }

  isAway(source: TextureSource): boolean {
    return !!this.known.get(this.files.get(source) ?? '')?.isAway;
  }

  /** The sheet, or null while its pixels aren't there. */
  now(file: string): TextureSource | null {
    const known = this.known.get(file);
    return known && !known.isAway ? known.source : null;
  }

  /** The sheet with its pixels, fetched once however many ask. */
  load(file: string): Promise<TextureSource> {
    const known = this.known.get(file);
    if (known && !known.isAway) {
      Object.assign(known, { lastUsed: Date.now(), isExpected: true });
      return Promise.resolve(known.source);
    }
    let promise = this.coming.get(file);
    if (!promise) {
      promise = this.bring(file, known).finally(() => {
        this.coming.delete(file);
        this.onGrowth();
      });
      this.coming.set(file, promise);
    }
    return promise;
  }

  /** Fetches again what was let go of these; null when all are there. */
  restore(sources: Iterable<TextureSource>): Promise<unknown> | null {
    const away = [...new Set(sources)].filter((source) => this.isAway(source));
    return away.length > 0 ? Promise.all(away.map((source) => this.load(this.files.get(source)!))) : null;
  }

  /** Lets sheets go that nobody shows, those first that were out of use for longest, until the rest fits. */
  trim(budget: number, shown: Iterable<TextureSource>): void {
    const now = Date.now();
    const isUsed = new Set<Sheet>();
    for (const source of shown) {
      const sheet = this.known.get(this.files.get(source) ?? '');
      if (sheet) isUsed.add(Object.assign(sheet, { lastUsed: now, isExpected: false }));
    }
    let excess = this.bytes - budget;
    const isFree = (sheet: Sheet) =>
      !sheet.isAway && !isUsed.has(sheet) && !(sheet.isExpected && now - sheet.lastUsed <= FRESH_MS);
    const idle = [...this.known.values()].filter(isFree);
    for (const sheet of idle.sort((a, b) => a.lastUsed - b.lastUsed)) {
      if (excess <= 0) return;
      excess -= bytesOf(sheet.source);
      sheet.isAway = true;
      this.host().letGo?.(sheet.source);
    }
  }

  /** The graphics card has forgotten everything. */
  lose(): void {
    for (const sheet of this.known.values()) sheet.isAway = true;
  }

  private async bring(file: string, known: Sheet | undefined): Promise<TextureSource> {
    if (known) {
      await this.host().refill?.(file, known.source);
      Object.assign(known, { isAway: false, lastUsed: Date.now(), isExpected: true });
      return known.source;
    }
    const source = await this.host().sheet(file);
    this.known.set(file, { source, lastUsed: Date.now(), isExpected: true, isAway: false });
    this.files.set(source, file);
    return source;
  }
}

const bytesOf = ({ pixelWidth, pixelHeight }: TextureSource): number => pixelWidth * pixelHeight * BYTES_PER_PIXEL;
