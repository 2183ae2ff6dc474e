import { fetchFile } from './fetchFile';
import { Lasting } from './Lasting';
import { within } from './within';

/** Somebody waits before a window that opens: rather a word soon than a window late. */
const TRIES = 3;

const bring = (file: string) => fetchFile(import.meta.env.BASE_URL + file, 'arrayBuffer', TRIES);

/** Files of the built game that lie in the browser's cache. One that is stalled is asked for anew by the next tap. */
const files = new Lasting(async (file: string) => {
  const isInPage = document.querySelector(`link[rel=modulepreload][href$="${file}"]`);
  if (!isInPage) await within(bring(file));
});

/**
 * Every `import()` of the built game. Firefox remembers a module that did not come, or whose imports did not, until the
 * page is loaded anew; so nothing is imported before its files are there.
 */
export async function importArrived<Module>(load: () => Promise<Module>, needed: string[] = []): Promise<Module> {
  await Promise.all(needed.map((file) => files.get(file)));
  return load();
}
