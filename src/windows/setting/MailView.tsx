/*
 * Lists the mails and handles them all at once. Single mails report back through
 * `MAIL_REFRESH_LIST`, while the two buttons replace the whole list with the one that the server
 * answers.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, RowPanel, TextButton } from '../../common/kit';
import { EventConst } from '../../data/EventConst';
import type { MailSummary } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import { Layout, prefab } from '../../engine';
import { act } from '../../manager/act';
import type { BaseList } from '../../module/exList/BaseList';
import { MailItem } from './MailItem';

interface Mailbox {
  list: MailSummary[];
}

/** What the server has written to the player. */
export class MailView extends BaseView<Mailbox> {
  list!: BaseList<MailSummary>;

  protected override events() {
    return { [EventConst.MAIL_REFRESH_LIST]: this.refreshList };
  }

  override onOpen(): void {
    this.list.setDataProvider(this.data.list);
  }

  /** A mail was read or claimed, by its id, or the whole mailbox was fetched again. */
  refreshList(change?: number | MailSummary[]): void {
    // A fetched mailbox replaces the list. The search below then finds nothing, because no id
    // equals an array.
    if (Array.isArray(change)) this.data = { list: change };
    const mail = this.data.list.find(({ id }) => id === change);
    // Changes the record that the list itself holds, so the refresh draws the row as read. An id
    // that isn't in the list changes nothing.
    if (mail) mail.got = 1;
    this.list.refreshItems(this.data.list);
  }

  private refill(answer: Mailbox): void {
    // An answer without a list counts as an empty mailbox.
    this.data = { list: answer.list ?? [] };
    this.onOpen();
  }

  onClickBtnReadAll(): void {
    // Which mails were claimed isn't worked out here; the answer brings the new state of them all.
    act(this, { post: ServerMsg.mail_got_all, then: (answer) => this.refill(answer), reward: true });
  }

  onClickBtnDelete(): void {
    act(this, { post: ServerMsg.mail_del_all, then: (answer) => this.refill(answer) });
  }
}

export default prefab(
  MailView,
  <Dialog title="UI_SETTING_5" width={710}>
    <RowPanel bind="list" item={MailItem} empty="UI_FRIEND_19" />
    <Layout direction="row" width={640} height={88} spacing={26}>
      <TextButton
        text="UI_STANDARD_58"
        kind="neutral"
        size={28}
        width={290}
        fit="shrinkWrap"
        onClick="onClickBtnDelete"
      />
      <TextButton text="UI_STANDARD_57" size={28} width={290} fit="shrinkWrap" onClick="onClickBtnReadAll" />
    </Layout>
  </Dialog>,
);
