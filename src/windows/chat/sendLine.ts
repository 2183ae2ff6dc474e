import { EventConst } from '../../data/EventConst';
import { type PostPath, ServerMsg } from '../../data/ServerMsg';
import type { Component, EditBox } from '../../engine';
import { act } from '../../manager/act';
import { showWords } from '../../manager/checkWords';
import { perLogin } from '../../manager/network/session';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { ChatProxy, ChatTagType } from './ChatProxy';

const requests: Record<ChatTagType, (uid: number) => { post: PostPath; more: object }> = {
  [ChatTagType.ZoneSelf]: () => ({ post: ServerMsg.chat_send_zone_msg, more: { type: 'local' } }),
  [ChatTagType.ZoneAll]: () => ({ post: ServerMsg.chat_send_zone_msg, more: { type: 'cross' } }),
  [ChatTagType.Private]: (uid) => ({ post: ServerMsg.chat_send_private_msg, more: { fid: uid } }),
  [ChatTagType.Guild]: () => ({ post: ServerMsg.guild_send, more: {} }),
};

/** Lines that are being sent; the same one again has to wait. */
const onTheirWay = perLogin(() => new Set<string>());

/**
 * Sends what stands in the box, and lets the player go on talking meanwhile. What is typed from then on is the next line;
 * a line that nobody took comes back.
 */
export function sendLine(
  owner: Component,
  box: EditBox,
  { type, uid = 0 }: { type: ChatTagType; uid?: number },
  draw: () => void,
): void {
  const msg = box.text;
  const line = `${type} ${uid} ${msg}`;
  if (!msg.trim() || onTheirWay.now.has(line)) return;
  onTheirWay.now.add(line);
  showWords(msg);
  box.text = '';
  const { post, more } = requests[type](uid);
  act(owner, {
    post,
    body: { msg, ...more },
    keep: ({ accessMsg }) => {
      if (accessMsg) ChatProxy.addMsg(ChatProxy.getChatMsgData(accessMsg), type, uid);
    },
    event: EventConst.CHAT_MAIN_UPDATE,
    then: draw,
    fail: (envelope) => {
      box.text = msg + box.text;
      Toast.show(envelope ? envelope.errmsg : t('ERROR_2'));
    },
    end: () => onTheirWay.now.delete(line),
    quiet: true,
  });
}
