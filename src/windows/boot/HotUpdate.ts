/*
 * Compares the installed game with what the server offers, fetches the files that differ and puts
 * them in front of the packaged ones. `run` asks for the short version manifest first and for the
 * full project manifest only when that one is newer; then come the list of changed paths, the
 * download into staging and the installation, which ends in a restart. Two folders and one storage
 * entry carry the state from one start to the next. A failed download makes `run` answer false,
 * while errors of the file system outside the retried steps reach its caller.
 */
import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import { Global } from '../../data/Global';
import { storage } from '../../engine';
import type { NativeFiles } from '../../manager/host';
import { t } from '../../module/i18n/i18n';
import { compareVersion } from '../../module/tools/wire';

interface VersionManifest {
  version: string;
}
interface ProjectManifest extends VersionManifest {
  packageUrl: string;
  /**
   * The key is the path below the update folder. `md5` decides whether a file has changed and
   * whether it arrived whole; `size` serves the progress display only.
   */
  assets: Record<string, { size: number; md5: string }>;
}

export interface UpdateProgress {
  label: (text: string) => void;
  bar: (share: number) => void;
  mark: (marker: string) => void;
}

/**
 * These tries follow one another without a pause, unlike those of a file.
 */
const MANIFEST_TRIES = 3;
const FILE_TRIES = 5;
const AT_ONCE = 8;
/** Paths with digests of files that wait in the staging folder. */
const FETCHED = 'updateItems';
const SEARCH_PATHS = 'UpdateSearchPaths';

/**
 * Rounds up, so 1 byte shows as 1K and 1025 bytes as 2K.
 */
const sizeText = (bytes: number) => `${Math.ceil(bytes / 1024)}K`;
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** A file of an update lies below its folder, nowhere else. */
function isPlainPath(path: string): boolean {
  // The pattern wants non-empty parts between single slashes, without backslash or colon: `b/c.js`
  // passes, `/etc/x`, `a//b` and `c:\x` do not. Dots are compared as whole parts, so `..` is
  // refused but `a..b.js` is fine.
  return /^[^/\\:]+(\/[^/\\:]+)*$/.test(path) && !path.split('/').includes('..') && !path.split('/').includes('.');
}

/**
 * Brings the native app's files up to the server's version before the login. Files gather in a staging folder and are
 * moved into place only when all of them have arrived and match their digests, so an interrupted update changes nothing.
 */
export class HotUpdate {
  /**
   * Both folders end in a slash, since paths are simply appended. Only this one joins the search
   * paths.
   */
  private readonly folder: string;
  private readonly staging: string;

  constructor(
    private readonly files: NativeFiles,
    private readonly server: string,
    private readonly progress: UpdateProgress,
    /** Doubles with every further try of a file. */
    private readonly firstPauseMs = 500,
  ) {
    this.folder = `${files.writablePath}update_assets/`;
    this.staging = `${files.writablePath}update_staging/`;
  }

  /** True when an update was installed and the game restarts; false when it goes on as it is. */
  async run(): Promise<boolean> {
    const { files, progress } = this;
    files.makeFolder(this.folder);
    files.makeFolder(this.staging);
    progress.mark('game_load2');
    const installed = this.installed<VersionManifest>('version');
    // Set before the server is asked, so the version is known even when no manifest arrives.
    Global.version = installed.version;
    const latest = await this.manifest<VersionManifest>('version');
    if (!latest || compareVersion(installed.version, latest.version) >= 0) return false;
    progress.mark('game_load3');
    const current = this.installed<ProjectManifest>('project');
    const next = await this.manifest<ProjectManifest>('project');
    // The two manifests are fetched separately and may disagree, so the version is compared again.
    // It is this one that goes into the addresses of the files.
    if (!next || compareVersion(current.version, next.version) >= 0) return false;
    const changed = this.changed(current, next);
    // Null stands for a refused manifest as well as for one in which no file differs.
    if (!changed) return false;
    progress.mark('game_load4');
    // After a failure the files that did arrive stay in staging, and the next start takes them up
    // from there.
    if (!(await this.fetchAll(next, changed))) {
      progress.label(t('UPDATE_LOAD_FAILED'));
      return false;
    }
    this.install(next, latest, changed);
    return true;
  }

  /** The manifest of the last update, else the app's own; a damaged one counts as missing. */
  private installed<Manifest>(name: 'version' | 'project'): Manifest {
    const path = `${this.folder}${name}.manifest`;
    if (this.files.exists(path)) {
      try {
        return JSON.parse(this.files.readText(path));
      } catch (error) {
        console.warn(`The installed ${name} manifest cannot be read`, error);
      }
    }
    return JSON.parse(this.files.packaged[name]);
  }

  private async manifest<Manifest extends VersionManifest>(name: 'version' | 'project'): Promise<Manifest | null> {
    const path = `${this.staging}${name}.manifest`;
    for (let attempt = 0; attempt < MANIFEST_TRIES; attempt++) {
      try {
        // Thrown inside the `try`, so a wrong address ends like an outage: three warnings, then
        // null.
        if (!this.server.startsWith('https://')) throw new Error('Updates come over https only');
        await this.files.download(`${this.server}${name}.manifest`, path);
        this.progress.label(t('UPDATE_ANALYSIS'));
        const manifest = JSON.parse(this.files.readText(path)) as Manifest;
        if (typeof manifest.version !== 'string') throw new Error('The manifest names no version');
        return manifest;
      } catch (error) {
        console.warn(`The ${name} manifest did not arrive`, error);
      }
    }
    this.progress.label(t('UPDATE_LOAD_FAILED'));
    return null;
  }

  /** Paths that differ from what is installed; null when the manifest cannot be trusted. */
  private changed(current: ProjectManifest, next: ProjectManifest): string[] | null {
    if (!next.packageUrl?.startsWith('https://')) return null;
    // An empty key is dropped first, because `isPlainPath` turns it down and would make the whole
    // update fail.
    const paths = Object.keys(next.assets ?? {}).filter((path) => path !== '');
    // A single bad path refuses the entire update, before any file is fetched.
    const outside = paths.find((path) => !isPlainPath(path));
    if (outside !== undefined) {
      console.error(`The update is refused: it would write to "${outside}"`);
      return null;
    }
    // A path the installed manifest doesn't know has no digest there and so counts as changed.
    const changed = paths.filter((path) => next.assets[path]!.md5 !== current.assets?.[path]?.md5);
    return changed.length > 0 ? changed : null;
  }

  private async fetchAll(next: ProjectManifest, paths: readonly string[]): Promise<boolean> {
    const fetched: Record<string, string> = this.remembered();
    const total = paths.reduce((sum, path) => sum + next.assets[path]!.size, 0);
    // Bytes by path, not one running sum: when a file is tried again, its new count replaces the
    // old one instead of adding to it.
    const received = new Map<string, number>();
    const show = () => {
      const sum = [...received.values()].reduce((a, b) => a + b, 0);
      this.progress.label(t('UPDATE_DOWNLOADING', sizeText(sum), sizeText(total)));
      // Stays at 1 even if more bytes arrive than the manifest announced; a total of 0 shows a
      // full bar instead of dividing by zero.
      this.progress.bar(total > 0 ? Math.min(1, sum / total) : 1);
    };
    // Shared by all workers. Taking a path involves no `await`, so no two workers get the same
    // one.
    const waiting = [...paths];
    let failed = false;
    const worker = async () => {
      // After one failure the other workers finish the file they are on but start no further one.
      for (let path = waiting.pop(); path !== undefined && !failed; path = waiting.pop()) {
        const { size, md5: digest } = next.assets[path]!;
        // The remembered digest is compared first, which spares hashing files that were never
        // fetched; the hash then proves that the staged file is really there and whole.
        const isHere = fetched[path] === digest && this.matches(path, digest);
        // `Map.set` returns the map, which is truthy, so `show` runs after each count.
        if (!isHere && !(await this.fetchFile(next, path, (bytes) => received.set(path!, bytes) && show()))) {
          failed = true;
          return;
        }
        received.set(path, size);
        show();
        fetched[path] = digest;
        // Saved after each file, so a game closed midway has to fetch again only what was still
        // under way.
        storage.set(FETCHED, JSON.stringify(fetched));
      }
    };
    show();
    // With fewer than eight paths the surplus workers find the list empty and end at once.
    await Promise.all(Array.from({ length: AT_ONCE }, worker));
    return !failed;
  }

  private remembered(): Record<string, string> {
    try {
      const kept = JSON.parse(storage.get(FETCHED) ?? '{}');
      // Anything but a plain object, such as null or an array, counts as nothing remembered; the
      // files are then simply fetched again.
      return kept && typeof kept === 'object' && !Array.isArray(kept) ? kept : {};
    } catch {
      return {};
    }
  }

  private async fetchFile(next: ProjectManifest, path: string, onBytes: (bytes: number) => void): Promise<boolean> {
    const target = this.staging + path;
    // `b/c.js` gives `b/`; `a.js` has no slash, so `lastIndexOf` gives -1 and the result is empty:
    // no folder to make.
    const folder = path.slice(0, path.lastIndexOf('/') + 1);
    if (folder) this.files.makeFolder(this.staging + folder);
    for (let attempt = 0; attempt < FILE_TRIES; attempt++) {
      // With the default of 500 ms the waits are 500, 1000, 2000 and 4000 ms, 7.5 seconds in all
      // before a file is given up.
      if (attempt > 0) await pause(this.firstPauseMs * 2 ** (attempt - 1));
      try {
        await this.files.download(`${next.packageUrl}${next.version}/${path}`, target, onBytes);
        if (this.matches(path, next.assets[path]!.md5)) return true;
        console.warn(`"${path}" arrived damaged`);
      } catch (error) {
        console.warn(`"${path}" did not arrive`, error);
      }
    }
    return false;
  }

  /**
   * `bytesToHex` writes small letters, so the manifest's digest is lowered to match. The whole
   * file is read into memory for this.
   */
  private matches(path: string, digest: string): boolean {
    const file = this.staging + path;
    return this.files.exists(file) && bytesToHex(md5(this.files.readBytes(file))) === digest.toLowerCase();
  }

  /** The version manifest comes last: until it stands, the next start finds the update again. */
  private install(project: ProjectManifest, version: VersionManifest, changed: readonly string[]): void {
    const { files, folder, staging } = this;
    this.progress.mark('game_load5');
    for (const path of changed) {
      const parent = path.slice(0, path.lastIndexOf('/') + 1);
      if (parent) files.makeFolder(folder + parent);
      files.move(staging + path, folder + path);
    }
    // What an abandoned update had fetched belongs to no version.
    for (const path of Object.keys(this.remembered())) if (files.exists(staging + path)) files.remove(staging + path);
    files.writeText(`${folder}project.manifest`, JSON.stringify(project));
    files.writeText(`${folder}version.manifest`, JSON.stringify(version));
    for (const name of ['version', 'project']) files.remove(`${staging}${name}.manifest`);
    // Staging is empty of these files now, so the list must not outlive them.
    storage.remove(FETCHED);
    // The update folder goes first so that its files win over packaged ones of the same name.
    // Filtering it out beforehand keeps it from being listed twice after a second update.
    const paths = [folder, ...files.searchPaths().filter((path) => path !== folder)];
    storage.set(SEARCH_PATHS, JSON.stringify(paths));
    files.setSearchPaths(paths);
    // Comes last, when files, manifests and search paths are all in place.
    files.restart();
  }
}
