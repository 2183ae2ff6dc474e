import { Global } from '../data/Global';
import { host, type PlatformApi } from '../manager/host';

const onPage = (name: string) => (globalThis as Record<string, any>)[name];

type Row = readonly [isOurs: () => boolean, adapter: () => Promise<PlatformApi>];
const plain = () => import('./hosts/plainHosts');
const quill = () => import('./hosts/quillHosts');

/** The adapter of each build; of several that fit, the first. */
const adapters: readonly Row[] = [
  [() => Global.isWX, async () => (await plain()).WXAPI(onPage('wx'))],
  [() => Global.isQQ, async () => (await plain()).QQAPI(onPage('qq'))],
  [() => Global.isTT, async () => (await plain()).TTAPI(onPage('tt'))],
  [() => Global.isWXQUILL || Global.isWXTOVA, async () => (await quill()).WXQUILLAPI(onPage('wx'), onPage('quillSdk'))],
  [() => Global.isTTTOVA, async () => (await quill()).TTQUILLAPI(onPage('tt'), onPage('quillSdk'))],
  [() => Global.isH5, async () => (await quill()).WEBQUILLAPI(onPage('quillsdk'), onPage('quillsdkAPI'))],
  [() => Global.isALITOVA, async () => (await quill()).ALIQUILLAPI(onPage('my'), onPage('quillSdk'))],
];

/** Puts what surrounds this build within the game's reach. A plain browser has nothing to offer. */
export async function installPlatform(): Promise<void> {
  const row = adapters.find(([isOurs]) => isOurs());
  if (row) host.api = await row[1]();
  else if (onPage('nativeBridge')) (await import('./native/install')).installNative(onPage('nativeBridge'));
}
