import { BaseView } from '../../base/BaseView';
import { Dialog, EmptyNote, Panel, TextButton } from '../../common/kit';
import { EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import { Layout, type Node, prefab } from '../../engine';
import { act } from '../../manager/act';
import { BaseList } from '../../module/exList/BaseList';
import { MailItem, type MailSummary } from './MailItem';

interface Mailbox {
  list: MailSummary[];
}

/** What the server has written to the player. */
export class MailView extends BaseView<Mailbox> {
  list!: BaseList<MailSummary>;
  empty!: Node;

  protected override events() {
    return { [EventConst.MAIL_REFRESH_LIST]: this.refreshList };
  }

  override onOpen(): void {
    this.list.setDataProvider(this.data.list);
    this.empty.active = this.data.list.length === 0;
  }

  /** A mail was read or claimed, by its id, or the whole mailbox was fetched again. */
  refreshList(change?: number | MailSummary[]): void {
    if (Array.isArray(change)) this.data = { list: change };
    const mail = this.data.list.find(({ id }) => id === change);
    if (mail) mail.got = 1;
    this.list.refreshItems(this.data.list);
  }

  private refill(answer: Mailbox): void {
    this.data = { list: answer.list ?? [] };
    this.onOpen();
  }

  onClickBtnReadAll(): void {
    act(this, { post: ServerMsg.mail_got_all, then: (answer) => this.refill(answer), reward: true });
  }

  onClickBtnDelete(): void {
    act(this, { post: ServerMsg.mail_del_all, raw: true, then: (answer) => this.refill(answer) });
  }
}

export default prefab(
  MailView,
  <Dialog title="UI_SETTING_5" width={680} height={1040}>
    <Panel kind="inset" width={630} height={830} y={34}>
      <BaseList bind="list" item={MailItem} width={626} height={814} spacing={8} top={6} bottom={6} />
      <EmptyNote bindNode="empty" text="UI_FRIEND_19" />
    </Panel>
    <Layout direction="row" width={620} height={88} y={-446} spacing={26}>
      <TextButton text="UI_STANDARD_58" kind="neutral" size={26} width={290} onClick="onClickBtnDelete" />
      <TextButton text="UI_STANDARD_57" size={28} width={290} onClick="onClickBtnReadAll" />
    </Layout>
  </Dialog>,
);
