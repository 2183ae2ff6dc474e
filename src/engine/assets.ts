import { Rectangle, Texture, type TextureSource } from 'pixi.js';
import { hasLayout } from './blueprint';
import type { ConcreteComponent } from './Component';
import { type SheetHost, Sheets } from './Sheets';
import type { SkeletonJson } from './skeleton/format';
import type { SkeletonData } from './skeleton/SkeletonData';
import { within } from './within';

/** What the art build lists: where each picture, skeleton and sound lies. */
export interface ArtIndex {
  /** `scale`: sheet pixels a stage unit. */
  atlases: { file: string; scale: number }[];
  /** [atlas, x, y, width, height] and, for nine-slices, [left, top, right, bottom], in sheet pixels. */
  images: Record<string, number[]>;
  /** `file` holds the figures of a sheet; `moves` their animations where figures of other sheets move alike. */
  spine: Record<string, { file: string; moves?: string }>;
  audio: Record<string, string>;
}

/** Where files come from: the browser's page, or a test's hands. */
export interface AssetHost extends SheetHost {
  json(file: string): Promise<any>;
  /** A picture from the web; https only, checked before. */
  web(address: string): Promise<Texture>;
}

/** A skeleton and where its parts lie on their sheet. */
export interface Figure {
  skeleton: SkeletonJson;
  sheet: { atlas: string; scale: number; regions: Record<string, number[]> };
}
export type FigureFile = Record<string, Figure>;

export interface SkeletonAsset {
  data: SkeletonData;
  textures: Map<string, Texture>;
}

export type AssetKind = 'picture' | 'skeleton' | 'json' | 'prefab';
type PrefabLoader = () => Promise<{ default: unknown }>;

/** Nine-slice borders in stage units: left, top, right, bottom. */
export type Borders = readonly [number, number, number, number];

/**
 * Everything that is loaded by path. A path is fetched once however many ask; `inFlight` counts what is still on its
 * way.
 */
class Assets {
  host: AssetHost | null = null;
  readonly sheets = new Sheets(() => this.requireHost());
  index: ArtIndex = { atlases: [], images: {}, spine: {}, audio: {} };
  private indexComing: Promise<void> | null = null;
  private indexCame: (() => void) | null = null;
  inFlight = 0;
  /** How many were on their way before, whatever became of them. */
  arrived = 0;
  private held = new Map<string, unknown>();
  private coming = new Map<string, Promise<unknown>>();
  private prefabs: Record<string, PrefabLoader> = {};
  private warned = new Set<string>();
  /** Shown in place of a picture that does not exist. */
  missingPicture = 'images/kit/missing';

  /** The index is on its way: until it is there nobody knows what is missing, so pictures wait for it. */
  expectIndex(): void {
    this.indexComing ??= new Promise((resolve) => {
      this.indexCame = resolve;
    });
  }

  useIndex(index: ArtIndex): void {
    this.index = index;
    this.indexCame?.();
    this.indexComing = null;
  }

  /** Says where prefabs come from: module loaders by path. */
  registerPrefabs(loaders: Record<string, PrefabLoader>): void {
    Object.assign(this.prefabs, loaders);
  }

  hasPrefab(path: string): boolean {
    return path in this.prefabs;
  }

  async prefab<T extends ConcreteComponent>(path: string): Promise<T> {
    return (await this.load('prefab', path, async () => {
      const loader = this.prefabs[path];
      if (!loader) throw new Error(`There is no prefab "${path}"`);
      const type = (await within(loader())).default;
      if (!hasLayout(type)) throw new Error(`The module of prefab "${path}" exports no prefab by default`);
      return type;
    })) as T;
  }

  /** The picture, or null while it is not loaded. */
  pictureNow(path: string): Texture | null {
    const key = `picture:${path}`;
    const texture = this.held.get(key) as Texture | undefined;
    if (texture) return this.sheets.isAway(texture.source) ? null : texture;
    // A sheet that is there has its other pictures at once, too: a number must not lack a digit for a frame.
    const place = this.index.images[path];
    const source = place && this.sheets.now(this.index.atlases[place[0]!]!.file);
    if (!source) return null;
    const value = this.cutFrom(source, place);
    this.held.set(key, value);
    return value;
  }

  async picture(path: string): Promise<Texture> {
    const texture = await this.cutting(path);
    await this.restore([texture.source]);
    return texture;
  }

  /** Fetches again the sheets of these that were let go; null when nothing is missing. */
  restore(sources: Iterable<TextureSource>): Promise<unknown> | null {
    const coming = this.sheets.restore(sources);
    return coming && this.count(coming);
  }

  private cutting(path: string): Promise<Texture> {
    return this.load('picture', path, async () => {
      if (/^https:\/\//.test(path)) return this.requireHost().web(path);
      if (path.includes(':')) throw new Error(`Pictures come from the game or over https, not from "${path}"`);
      if (this.indexComing) await this.indexComing;
      const place = this.index.images[path];
      if (place) return this.cut(place);
      this.warnOnce(`No picture "${path}"`);
      const missing = this.index.images[this.missingPicture];
      return missing ? this.cut(missing) : Texture.EMPTY;
    });
  }

  hasPicture(path: string): boolean {
    return path in this.index.images;
  }

  bordersOf(path: string): Borders | null {
    const place = this.index.images[path];
    if (!place || place.length < 9) return null;
    const { scale } = this.index.atlases[place[0]!]!;
    return [place[5]! / scale, place[6]! / scale, place[7]! / scale, place[8]! / scale];
  }

  async skeleton(path: string): Promise<SkeletonAsset> {
    const asset = await this.figure(path);
    const [part] = asset.textures.values();
    if (part) await this.restore([part.source]);
    return asset;
  }

  private figure(path: string): Promise<SkeletonAsset> {
    return this.load('skeleton', path, async () => {
      const entry = this.index.spine[path];
      if (!entry) throw new Error(`There is no skeleton "${path}"`);
      const [figures, animations] = await Promise.all([
        this.json<FigureFile>(entry.file),
        entry.moves ? this.json<SkeletonJson['animations']>(entry.moves) : undefined,
      ]);
      const { skeleton, sheet } = figures[path]!;
      const source = await this.sheets.load(sheet.atlas);
      const { SkeletonData } = await import('./skeleton/SkeletonData');
      const textures = new Map(
        Object.entries(sheet.regions).map(([name, [x, y, width, height]]) => [
          name,
          new Texture({ source, frame: new Rectangle(x, y, width, height) }),
        ]),
      );
      const data = SkeletonData.parse(animations ? { ...skeleton, animations } : skeleton);
      // Read once and for all, where no other figure comes in the same file.
      if (Object.keys(figures).length === 1) this.held.delete(`json:${entry.file}`);
      return { data, textures };
    });
  }

  json<T>(path: string): Promise<T> {
    return this.load('json', path, () => this.requireHost().json(path));
  }

  /** When all that is on its way now has arrived or failed. */
  asked(): Promise<unknown> {
    return Promise.allSettled(this.coming.values());
  }

  /** Forgets what came; whoever uses it keeps it, and who wants it again loads it anew. */
  sweep(kinds: readonly AssetKind[] = ['skeleton', 'json']): void {
    for (const key of this.held.keys()) {
      if (kinds.some((kind) => key.startsWith(`${kind}:`))) this.held.delete(key);
    }
  }

  warnOnce(message: string): void {
    if (this.warned.has(message)) return;
    this.warned.add(message);
    console.warn(message);
  }

  private load<T>(kind: AssetKind, path: string, fetch: () => Promise<T>): Promise<T> {
    const key = `${kind}:${path}`;
    if (this.held.has(key)) return Promise.resolve(this.held.get(key) as T);
    const running = this.coming.get(key);
    if (running) return running as Promise<T>;
    const promise = this.count(fetch())
      .then((value) => {
        this.held.set(key, value);
        return value;
      })
      .finally(() => this.coming.delete(key));
    this.coming.set(key, promise);
    return promise;
  }

  private count<T>(promise: Promise<T>): Promise<T> {
    this.inFlight++;
    return promise.finally(() => {
      this.inFlight--;
      this.arrived++;
    });
  }

  private requireHost(): AssetHost {
    if (!this.host) throw new Error('No asset host is set');
    return this.host;
  }

  private async cut(place: number[]): Promise<Texture> {
    return this.cutFrom(await this.sheets.load(this.index.atlases[place[0]!]!.file), place);
  }

  private cutFrom(source: TextureSource, [atlas, x, y, width, height]: number[]): Texture {
    const { scale } = this.index.atlases[atlas!]!;
    return new Texture({
      source,
      frame: new Rectangle(x, y, width, height),
      orig: new Rectangle(0, 0, width! / scale, height! / scale),
    });
  }
}

export const assets = new Assets();
