import { fetchFile } from './fetchFile';
import { Lasting } from './Lasting';
import { within } from './within';

/** Somebody waits before a window that opens: rather a word soon than a window late. */
const TRIES = 3;

/** Files of the built game that lie in the browser's cache. One that is stalled is asked for anew by the next tap. */
const files = new Lasting(async (address: string) => {
  const name = address.slice(address.lastIndexOf('/'));
  const isInPage = document.querySelector(`link[rel=modulepreload][href$="${name}"]`);
  if (!isInPage) await within(fetchFile(address, 'arrayBuffer', TRIES));
});

/**
 * Every `import()` of the built game. Firefox remembers a module that did not come, or whose imports did not, until the
 * page is loaded anew; so nothing is imported before its files are there.
 */
export async function importArrived<Module>(
  load: () => Promise<Module>,
  needed: string[] = [],
  importer?: string,
): Promise<Module> {
  // Built with a relative base, files are named as seen from who imports them.
  const addressOf = (file: string) => (importer ? new URL(file, importer).href : import.meta.env.BASE_URL + file);
  await Promise.all(needed.map((file) => files.get(addressOf(file))));
  return load();
}
