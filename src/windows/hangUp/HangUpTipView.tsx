/*
 * Offers a quick patrol, free or for diamonds, and shows which of the two is to be had. `initUI`
 * draws everything from GameData.HangUpData, so whatever changes those counts only has to call it
 * again: the event, the play card and a finished patrol all do. Both buttons end in `patrol`,
 * which sends the request and then spreads the news to the other windows.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Dialog, Heading, TextButton, Words } from '../../common/kit';
import { EGoToPlayCardType, PlayCardNode } from '../../common/PlayCardNode';
import { paths } from '../../common/picturePaths';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, prefab, RichText, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { hideTopCoinView, showTopCoinView } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { LocalizedLabel, setText } from '../../module/i18n/LocalizedLabel';
import { formatNum } from '../../module/tools/numbers';

/** Hours of patrol at once: some a day are free, more cost diamonds. */
export class HangUpTipView extends BaseView {
  btnFree!: Node;
  btnBuy!: Node;
  costLab!: Label;
  remainLab!: Label;
  playCard!: PlayCardNode;

  protected override events() {
    return { [EventConst.UPDATE_QUICK_HANG_RED]: this.initUI };
  }

  override onOpen(): void {
    showTopCoinView(this, ResourceType.Diamond);
    this.playCard.init(EGoToPlayCardType.HangUpTipView, () => this.initUI());
    this.initUI();
  }

  override onClose(): void {
    hideTopCoinView(this);
  }

  /**
   * One button shows at a time. With 1 free patrol left it is the free one; with 0 free and 3 for
   * diamonds it is the other, beside the number 3. The buttons' visibility is set on every call,
   * because the last free patrol turns one into the other while the window is open.
   */
  initUI(): void {
    const { freeQuickRemainNum, diamondQuickRemainNum, quickDiamondCost } = GameData.HangUpData;
    const free = freeQuickRemainNum > 0;
    this.btnFree.active = free;
    this.btnBuy.active = !free;
    this.remainLab.node.active = !free;
    this.costLab.text = formatNum(quickDiamondCost);
    setText(this.remainLab, 'XL_HOOK_9', diamondQuickRemainNum);
    setGrey(this.btnBuy, diamondQuickRemainNum <= 0);
  }

  private patrol(type: 'free' | 'diamond'): void {
    act(this, {
      post: ServerMsg.hangup_quick_get,
      body: { type },
      reward: true,
      // The event also reaches the window of the patrol, whose red dot depends on the free count.
      then: () => {
        this.initUI();
        EventCenter.dispatchEvent(EventConst.UPDATE_QUICK_HANG_RED);
      },
    });
  }

  onClickFree(): void {
    this.patrol('free');
  }

  /**
   * The grey look does not decide anything, so the count is tested here again, and before the
   * diamonds: who has no patrols left is told so even when he is short of both. Owning exactly the
   * cost is enough.
   */
  onClickBuy(): void {
    const { diamondQuickRemainNum, quickDiamondCost } = GameData.HangUpData;
    if (diamondQuickRemainNum <= 0) Toast.show(t('UI_STANDARD_50'));
    else if (DataProxy.getResourceCnt(ResourceType.Diamond) < quickDiamondCost) Toast.show(t('UI_STANDARD_73'));
    else this.patrol('diamond');
  }
}

export default prefab(
  HangUpTipView,
  <Dialog title="XL_HOOK_7" width={600}>
    <Sprite picture="images/windows/hangUp/patrol" width={260} height={200} />
    <RichText fontSize={30} align="center" maxWidth={520} with={<LocalizedLabel textKey="XL_HOOK_8" />} />
    <Words bind="remainLab" size={24} />
    <TextButton bindNode="btnFree" text="UI_SUMMON_9" kind="confirm" width={280} onClick="onClickFree" />
    <TextButton bindNode="btnBuy" width={280} onClick="onClickBuy">
      <Sprite picture={paths.getItemIcon(ResourceType.Diamond)} width={52} height={52} x={-46} y={4} />
      <Heading bind="costLab" size={34} width={120} height={48} x={36} y={4} />
    </TextButton>
    <PlayCardNode bind="playCard" />
  </Dialog>,
);
