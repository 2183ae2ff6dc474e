import { Rectangle, Texture, type TextureSource } from 'pixi.js';
import { hasLayout } from './blueprint';
import type { ConcreteComponent } from './Component';
import type { SkeletonJson } from './skeleton/format';
import type { SkeletonData } from './skeleton/SkeletonData';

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
export interface AssetHost {
  json(file: string): Promise<any>;
  sheet(file: string): Promise<TextureSource>;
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

interface Held {
  value: unknown;
  references: number;
}

/** Nine-slice borders in stage units: left, top, right, bottom. */
export type Borders = readonly [number, number, number, number];

/**
 * Everything that is loaded by path. A path is fetched once however many ask; `inFlight` counts what is still on its
 * way. What was retained is kept until its last release; `sweep` drops what nobody holds.
 */
class Assets {
  host: AssetHost | null = null;
  index: ArtIndex = { atlases: [], images: {}, spine: {}, audio: {} };
  inFlight = 0;
  private held = new Map<string, Held>();
  private coming = new Map<string, Promise<unknown>>();
  private sheets = new Map<string, Promise<TextureSource>>();
  private prefabs: Record<string, PrefabLoader> = {};
  private warned = new Set<string>();
  /** Shown in place of a picture that does not exist. */
  missingPicture = 'images/kit/missing';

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
      const type = (await loader()).default;
      if (!hasLayout(type)) throw new Error(`The module of prefab "${path}" exports no prefab by default`);
      return type;
    })) as T;
  }

  /** The picture, or null while it is not loaded. */
  pictureNow(path: string): Texture | null {
    return (this.held.get(`picture:${path}`)?.value as Texture | undefined) ?? null;
  }

  picture(path: string): Promise<Texture> {
    return this.load('picture', path, async () => {
      if (/^https:\/\//.test(path)) return this.requireHost().web(path);
      if (path.includes(':')) throw new Error(`Pictures come from the game or over https, not from "${path}"`);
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

  skeleton(path: string): Promise<SkeletonAsset> {
    return this.load('skeleton', path, async () => {
      const entry = this.index.spine[path];
      if (!entry) throw new Error(`There is no skeleton "${path}"`);
      const [figures, animations] = await Promise.all([
        this.json<FigureFile>(entry.file),
        entry.moves ? this.json<SkeletonJson['animations']>(entry.moves) : undefined,
      ]);
      const { skeleton, sheet } = figures[path]!;
      const source = await this.sheet(sheet.atlas);
      const { SkeletonData } = await import('./skeleton/SkeletonData');
      const textures = new Map(
        Object.entries(sheet.regions).map(([name, [x, y, width, height]]) => [
          name,
          new Texture({ source, frame: new Rectangle(x, y, width, height) }),
        ]),
      );
      return { data: SkeletonData.parse(animations ? { ...skeleton, animations } : skeleton), textures };
    });
  }

  json<T>(path: string): Promise<T> {
    return this.load('json', path, () => this.requireHost().json(path));
  }

  retain(kind: AssetKind, path: string): void {
    const held = this.held.get(`${kind}:${path}`);
    if (held) held.references++;
  }

  release(kind: AssetKind, path: string): void {
    const held = this.held.get(`${kind}:${path}`);
    if (held && held.references > 0) held.references--;
  }

  /** Forgets what nobody holds. Cut pictures are cheap; their sheets go with the last of them. */
  sweep(kinds: readonly AssetKind[] = ['skeleton', 'json']): void {
    for (const [key, held] of this.held) {
      if (held.references === 0 && kinds.some((kind) => key.startsWith(`${kind}:`))) this.held.delete(key);
    }
  }

  warnOnce(message: string): void {
    if (this.warned.has(message)) return;
    this.warned.add(message);
    console.warn(message);
  }

  private load<T>(kind: AssetKind, path: string, fetch: () => Promise<T>): Promise<T> {
    const key = `${kind}:${path}`;
    const held = this.held.get(key);
    if (held) return Promise.resolve(held.value as T);
    const running = this.coming.get(key);
    if (running) return running as Promise<T>;
    this.inFlight++;
    const promise = fetch()
      .then((value) => {
        this.held.set(key, { value, references: 0 });
        return value;
      })
      .finally(() => {
        this.inFlight--;
        this.coming.delete(key);
      });
    this.coming.set(key, promise);
    return promise;
  }

  private requireHost(): AssetHost {
    if (!this.host) throw new Error('No asset host is set');
    return this.host;
  }

  private sheet(file: string): Promise<TextureSource> {
    let sheet = this.sheets.get(file);
    if (!sheet) {
      sheet = this.requireHost().sheet(file);
      this.sheets.set(file, sheet);
      // A sheet that failed may be asked for again.
      sheet.catch(() => this.sheets.delete(file));
    }
    return sheet;
  }

  private async cut([atlas, x, y, width, height]: number[]): Promise<Texture> {
    const { file, scale } = this.index.atlases[atlas!]!;
    const source = await this.sheet(file);
    return new Texture({
      source,
      frame: new Rectangle(x, y, width, height),
      orig: new Rectangle(0, 0, width! / scale, height! / scale),
    });
  }
}

export const assets = new Assets();
