/*
 * Reports go to the server's log route through the same request queue as the game's other
 * requests, with a callback that does nothing.
 */
import { ServerMsg } from '../../data/ServerMsg';
import { prepareLog } from '../../module/tools/clientLog';
import { formBody } from '../../module/tools/form';
import { Http } from './Http';

function send(action: string, report: object): void {
  const data = formBody({ action, params: prepareLog(report) });
  const nobodyWaits = () => undefined;
  Http._ins.postReq(ServerMsg.player_log, data, nobodyWaits, undefined, { quiet: true, isReport: true });
}

/** Reports a program error; callers keep their own pace. */
export const errorLog = (report: object): void => send('前端日志', report);

/**
 * The console line comes first, so it appears whatever becomes of the request.
 */
export function tempLog(action: string, report: object): void {
  console.log(action, report);
  send(action, report);
}
