/*
 * Downloads a legal text in the player's language and passes it to a window. A loading sign covers
 * the wait, and a failure is only logged, so callers need not handle a rejected promise.
 */
import { settings } from '../../base/settings';
import { Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';

interface LegalText {
  title: string;
  des1: string;
}

const titles = { agree: 'CBL_SZ_INFO_12', privacy: 'CBL_SZ_INFO_13' } as const;
/**
 * The signal covers reading the body too, not just the wait for the headers.
 */
const TIME_OUT_MS = 15_000;

function addressOf(name: keyof typeof titles): string {
  const isPublisher = Global.isWXTOVA || Global.isTTTOVA || Global.isALITOVA;
  const folder = isPublisher ? 'wx_tova_resources_prod' : 'wx_resources_prod';
  return `${settings.VITE_LEGAL_TEXTS ?? `${ServerMsg.path}/legal`}/${folder}/${name}.txt?lang=${Global.language}`;
}

const showAlone = (window: typeof ViewType.PrivacyView, data: LegalText) => ViewManager._ins.showView(window, { data });

/** Fetches the user agreement or the privacy policy and shows it. */
export async function openLegalText(name: keyof typeof titles, show = showAlone): Promise<void> {
  const views = ViewManager._ins;
  views.showLoading();
  try {
    const answer = await fetch(addressOf(name), { signal: AbortSignal.timeout(TIME_OUT_MS) });
    // `fetch` does not reject on a status such as 404, so it is turned into an error here;
    // otherwise the error page would be shown as the text.
    if (!answer.ok) throw new Error(String(answer.status));
    show(ViewType.PrivacyView, { title: t(titles[name]), des1: await answer.text() });
  } catch (error) {
    console.warn(`The text "${name}" did not load`, error);
  } finally {
    // Runs after success and failure alike.
    views.hideLoading();
  }
}
