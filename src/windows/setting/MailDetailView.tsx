/*
 * Shows one mail with its text and attachments, and claims them. `onOpen` fills the window from
 * the data that `MailItem` passes in and fits the page to the text. After a claim the mail's id
 * goes out as an event, by which `MailView` marks its row.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import type { RewardRecord } from '../../common/CommonItem';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Dialog, Panel, TextButton, TextPage } from '../../common/kit';
import { EventConst } from '../../data/EventConst';
import { MailType } from '../../data/GameEnum';
import type { MailDetail } from '../../data/records';
import { transResObjToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, prefab, type RichText, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { BaseList } from '../../module/exList/BaseList';
import { setText } from '../../module/i18n/LocalizedLabel';

/** A mail is as high as its text, between these. */
const LOWEST = 180;
const HIGHEST = 640;
const CARD = 120;
const GAP = 14;

/** One mail with what is attached. */
export class MailDetailView extends BaseView<MailDetail> {
  titleLab!: Label;
  content!: RichText;
  page!: Node;
  rewardPanel!: Node;
  rewardList!: BaseList<RewardRecord>;
  gotBtn!: Node;
  gotLab!: Label;

  override onOpen(): void {
    const { title, content, rewards, got, type } = this.data;
    this.titleLab.text = title;
    // A mail is claimed as a whole, so each attachment gets the same mark. Without rewards the
    // list is empty and its panel hidden.
    const items = transResObjToList(rewards ?? {}, true).map((item) => ({ ...item, isClaimed: !!got }));
    this.content.text = content;
    // Needs the text set first, since the height is that of the filled node: 100 becomes 180, and
    // 900 becomes 640.
    this.page.height = Math.max(LOWEST, Math.min(HIGHEST, this.content.node.height));
    this.rewardPanel.active = items.length > 0;
    // Cards have one gap fewer than their number, hence the last `+ GAP`. Three cards in 580 leave
    // 580 - 402 + 14 = 192, so they start at 96; five leave -76 and start at 14.
    const free = this.rewardList.node.width - items.length * (CARD + GAP) + GAP;
    this.rewardList.left = Math.max(GAP, free / 2);
    this.rewardList.setDataProvider(items);
    const isReward = type !== MailType.message;
    setText(this.gotLab, isReward ? (got ? 'UI_STANDARD_60' : 'UI_STANDARD_59') : 'UI_STANDARD_1');
    setGrey(this.gotBtn, isReward && !!got);
  }

  onClickBtnGot(): void {
    const { id, type } = this.data;
    // A message has nothing to claim, so the button only closes the window and asks the server
    // nothing.
    if (type === MailType.message) {
      this.close();
      return;
    }
    act(this, {
      post: ServerMsg.mail_got,
      body: { id },
      reward: true,
      then: () => this.close(),
      done: () => EventCenter.dispatchEvent(EventConst.MAIL_REFRESH_LIST, id),
    });
  }
}

export default prefab(
  MailDetailView,
  <Dialog titleBind="titleLab" width={660}>
    <TextPage bind="content" bindNode="page" width={580} height={HIGHEST} />
    <Panel bindNode="rewardPanel" kind="inset" width={590} height={146}>
      <BaseList
        bind="rewardList"
        item={CommonRewardItem}
        layoutType="HORIZONTAL"
        spacing={GAP}
        width={580}
        height={CARD}
      />
    </Panel>
    <TextButton bindNode="gotBtn" labelBind="gotLab" width={280} onClick="onClickBtnGot" />
  </Dialog>,
);
