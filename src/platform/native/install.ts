import { settingOf, settings } from '../../base/settings';
import { I18Global } from '../../data/Global';
import { host } from '../../manager/host';
import { nativeShell } from '../../manager/nativeHooks';
import { NativeToJs } from './NativeToJs';
import { createShell, type NativeBridge } from './shell';

/** Steps that the attribution service knows by another name than the game. */
const eventNames: Record<string, string> = {
  shop60: 'EventTime_60S',
  payClick: 'initiated_checkout',
  communityfacebook: 'Click_Facebook',
  communitydiscord: 'Click_Discord',
};

interface PushedEvent {
  token: string;
  eventName: string;
  ext?: { payAmount?: number };
}

/** Joins the game and the native app around it. */
export function installNative(bridge: NativeBridge): void {
  const shell = createShell(bridge);
  host.shell = shell;
  host.files = bridge.files ?? null;
  Object.assign(nativeShell, {
    adjustEvent: ({ token, eventName }: PushedEvent) => shell.adjustLog({ token, eventName }),
    adjustEventPay: ({ token, eventName, ext }: PushedEvent) =>
      shell.adjustLogWithEvent({ token, payAmount: ext?.payAmount, eventName }),
    adjustClickLog(step: string) {
      // A step without a token is none that the service counts.
      const token = settingOf(settings.VITE_ATTRIBUTION_TOKENS, `${I18Global.channel}.${shell.system}.${step}`);
      if (token) shell.adjustLog({ token, eventName: eventNames[step] ?? step });
    },
  });
  Object.assign(globalThis, { NativeToJs });
}
