/*
 * Shows the blessing a shrine sells and its price in tokens, and buys it. On opening, the event
 * type leads to the shrine's data, from there to the buff's row at star 1, and so to name, text
 * and pictures. A purchase goes to the server; on success, events tell the map's cells, its row of
 * blessings and its token counter, and the window closes.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { Dialog, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { Rays } from '../../../common/Rays';
import { colors } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ELKDigMapValueType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, prefab, RichText, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { buffText } from './LKDigBuffItem';
import { buffRow, getEventData, shrineLook } from './LKDigCtl';

/** A shrine that sells its blessing. */
export class LKDigEventView extends BaseView<{ eventType: number; pos: number }> {
  title!: Label;
  desc!: RichText;
  stageIcon!: Sprite;
  topIcon!: Sprite;
  needLab!: Label;
  haveLab!: Label;

  private get shrine() {
    return getEventData(this.data.eventType)!;
  }

  override onOpen(): void {
    const { buffID, costTokens } = this.shrine;
    const row = buffRow(buffID!, 1)!;
    const { token } = GameData.lkDigData;
    const { picture, top } = shrineLook(this.data.eventType);
    this.title.text = t(row.name);
    this.desc.text = buffText(row);
    this.stageIcon.picture = picture;
    this.topIcon.picture = top!;
    this.needLab.text = costTokens!;
    // Same limit as in onClickUse(): with a price of 30, 30 tokens give the ink colour and can
    // pay, while 29 give the bad colour and lead to a toast.
    this.needLab.node.color = token >= costTokens! ? colors.ink : colors.bad;
    this.haveLab.text = formatNum(token);
  }

  onClickUse(): void {
    const { buffID, costTokens } = this.shrine;
    // Checked against the local token count first, so a purchase that can't be paid sends no
    // request.
    if (GameData.lkDigData.token < costTokens!) {
      Toast.show(t('lk_rogue_blessing_tips_1'));
      return;
    }
    act(this, {
      post: ServerMsg.linkage_explore_buy_buff,
      body: { diff: GameData.lkDigData.hard, pos: this.data.pos },
      then: () => {
        // Carries the shrine's position, so that its own cell redraws what it found, while the
        // others just bring their cover up to date.
        EventCenter.dispatchEvent(EventConst.REFRESH_LKDIG_MAPCELL, this.data.pos);
        // The map reads this icon's world position as the start of the buff's flight, so the event
        // must go out while the node still exists, before close().
        EventCenter.dispatchEvent(EventConst.LKDIGVIEW_ANIBUYBUFF, { buffId: buffID!, node: this.topIcon.node });
        EventCenter.dispatchEvent(EventConst.REFRESH_LKDIG_NUMVALUE, ELKDigMapValueType.token);
        this.close();
      },
    });
  }
}

const coin = paths.getLKDigCellIcon('coin');
export default prefab(
  LKDigEventView,
  <Dialog titleBind="title" width={600} height={640}>
    <Layout direction="row" width={540} height={44} y={232} spacing={6} justify="end">
      <Sprite picture={coin} width={40} height={40} />
      <Words bind="haveLab" size={27} />
    </Layout>
    <Rays width={330} height={330} y={104} opacity={120} />
    <Sprite bind="stageIcon" width={170} height={170} y={56} />
    <Sprite bind="topIcon" width={118} height={118} y={122} />
    <Layout direction="column" width={520} height={110} y={-96}>
      <RichText bind="desc" fontSize={26} maxWidth={500} align="center" color={colors.ink} />
    </Layout>
    <Layout direction="row" width={300} height={40} spacing={6} y={-176}>
      <Sprite picture={coin} width={38} height={38} />
      <Words bind="needLab" font="title" size={28} />
    </Layout>
    <TextButton text="MMSS_INFO_5" kind="confirm" width={280} y={-240} onClick="onClickUse" />
  </Dialog>,
);
