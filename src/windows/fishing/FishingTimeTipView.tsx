/*
 * Offers two ways to shorten the shelf's waiting time, paying the cost passed in as data or
 * watching a video. Both end in reduce, which posts one message with a different body, refreshes
 * the upgrade pane and closes the dialog. Holders of the pass skip the video, and the icon on the
 * button follows the same check. The diamond display on top is shown on opening and taken away on
 * closing.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Panel, TextButton, Words } from '../../common/kit';
import { EGoToPlayCardType, PlayCardNode } from '../../common/PlayCardNode';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { ResourceType } from '../../data/GameEnum';
import { isHaveVIP } from '../../data/playPass';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { hideTopCoinView, showTopCoinView } from '../../manager/openers';
import { formatNum } from '../../module/tools/numbers';
import { AdManager } from '../../platform/AdManager';

/** Half an hour less to wait, for diamonds or for a video. */
export class FishingTimeTipView extends BaseView<{ cost: string; costNum: number; desc: string }> {
  desc!: RichText;
  costLab!: Label;
  costIcon!: Sprite;
  videoIcon!: Node;
  playCard!: PlayCardNode;

  protected override events() {
    return { [EventConst.REFRESH_TOPCOIN]: () => showTopCoinView(this, ResourceType.Diamond) };
  }

  override onOpen(): void {
    const { cost, costNum, desc } = this.data;
    this.desc.text = desc;
    this.costLab.text = formatNum(costNum);
    this.costIcon.picture = paths.getItemIcon(cost);
    this.updateVip();
    showTopCoinView(this, ResourceType.Diamond);
  }

  override onClose(): void {
    // Pairs with showTopCoinView in onOpen and in the REFRESH_TOPCOIN handler. Both use this view
    // as the key, so the same view must be passed here.
    hideTopCoinView(this);
  }

  private updateVip(): void {
    this.videoIcon.active = !isHaveVIP();
    // The callback runs updateVip again, so the icon follows a change of the pass while the dialog
    // is open. It also calls init anew, so init must not run the callback at once, or the two
    // would call each other without end.
    this.playCard.init(EGoToPlayCardType.FishingTimeTipView, () => this.updateVip());
  }

  /**
   * The body holds strings, so flags travel as 'true' and 'false' and not as booleans. The callers
   * differ by reduceType, '1' for paying and '2' for the free way.
   */
  private reduce(body: Record<string, string>): void {
    act(this, {
      post: ServerMsg.smithy_reduce_time,
      body,
      event: EventConst.FISHING_SHELF_UPNODE_REFRESH,
      then: () => this.close(),
    });
  }

  onClickBtnBuy(): void {
    this.reduce({ useVideo: 'false', reduceType: '1' });
  }

  onClickBtnAd(): void {
    // The type tells the server how the free reduction was earned: playCard with the pass,
    // otherwise share or video as the ad manager reports it.
    const free = (type: string) => this.reduce({ type, useVideo: 'true', reduceType: '2' });
    if (isHaveVIP()) free('playCard');
    else {
      // The request is sent from inside the callback, so nothing is posted while the video is
      // still showing.
      AdManager.showVideo(({ share }) => free(share ? 'share' : 'video'), null, 'fish');
    }
  }
}

export default prefab(
  FishingTimeTipView,
  <Dialog title="UI_STANDARD_25" width={640}>
    <Panel kind="inset" width={540} height={150}>
      <RichText bind="desc" fontSize={27} maxWidth={500} align="center" color={colors.ink} />
    </Panel>
    <Layout direction="row" width={560} height={150} spacing={30}>
      <node width={240} height={150}>
        <TextButton text="DIAOYU_127" width={240} y={24} onClick="onClickBtnBuy" />
        <Layout direction="row" width={200} height={44} y={-48} spacing={8}>
          <Sprite bind="costIcon" width={42} height={42} />
          <Words bind="costLab" font="title" size={28} />
        </Layout>
      </node>
      <node width={240} height={150}>
        <TextButton text="DIAOYU_126" kind="confirm" width={240} y={24} onClick="onClickBtnAd">
          <Sprite bindNode="videoIcon" picture="images/kit/video" width={42} height={42} x={-104} y={36} />
        </TextButton>
      </node>
    </Layout>
    <PlayCardNode bind="playCard" />
  </Dialog>,
);
