/*
 * Draws one row of the mailbox and opens its mail. The row holds only a summary; a tap fetches the
 * rest, joins both and hands them to `MailDetailView`.
 */
import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import { RedDot, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { MailType } from '../../data/GameEnum';
import type { MailDetail, MailSummary } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { timeAgo } from '../../module/tools/time';

/** A mail in the mailbox. */
export class MailItem extends BaseItem<MailSummary> {
  panel!: Sprite;
  icon!: Sprite;
  titleLab!: Label;
  timeAgoLab!: Label;
  redpoint!: Node;

  override onData(): void {
    const { title, type, got, at } = this.data;
    // One number picks both pictures: 2 once the mail is read or claimed, 1 before.
    const look = got ? 2 : 1;
    this.panel.picture = `images/windows/setting/ui/mail/mail_panel_${look}`;
    this.icon.picture = `images/windows/setting/ui/mail/mail_icon_${look}`;
    this.titleLab.text = title;
    this.timeAgoLab.text = timeAgo(at);
    // Only an unclaimed reward has the dot; an unread message is told by its pictures alone.
    this.redpoint.active = type === MailType.reward && !got;
  }

  onClickBtnItem(): void {
    const { id, title, type } = this.data;
    act(this, {
      get: ServerMsg.mail_detail,
      body: { id },
      then: (answer) => {
        // The summary's fields come last and so win over the answer's. `got` isn't among them: the
        // detail window knows it only from the answer.
        const data: MailDetail = { ...answer, id, title, type };
        ViewManager._ins.showView(ViewType.MailDetailView, { data });
        // A message is done with once it is opened, so its row is marked here. A reward stays open
        // until it is claimed in the detail window.
        if (type === MailType.message) EventCenter.dispatchEvent(EventConst.MAIL_REFRESH_LIST, id);
      },
    });
  }
}

export default prefab(
  MailItem,
  <ComButton width={640} height={116} pressScale={0.98} onClick="onClickBtnItem" with={<Sprite bind="panel" />}>
    <Sprite bind="icon" width={80} height={80} x={-256} />
    <Words bind="titleLab" font="title" size={27} width={460} height={60} x={36} y={18} align="left" fit="shrinkWrap" />
    <Words bind="timeAgoLab" size={22} color={colors.inkSoft} width={460} height={32} x={36} y={-30} align="left" />
    <RedDot bindNode="redpoint" right={4} top={2} />
  </ComButton>,
);
