/*
 * Lets the player pick a level of one dungeon and then fight, sweep or buy an attempt. The
 * window's data is the dungeon's row; the counts of attempts and the highest cleared level come
 * from DataProxy on each read. initHardLv is the one way to change the level and ends in
 * updateBtn, which dresses the button. onClickBtnStart tests the same counts, so look and action
 * must be kept in step.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CommonCoinNeedItem } from '../../../common/CommonCoinNeedItem';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { dressButton } from '../../../common/dressButton';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { colors } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import type { FamUnlocksRow } from '../../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { hideTopCoinView, showTopCoinView } from '../../../manager/openers';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { attemptsText, getMapIcon } from './TrialsView';

/** Chooses how hard a dungeon shall be: a new level is fought, a cleared one swept. */
export class TrialsLevelView extends BaseView<FamUnlocksRow> {
  title!: Label;
  map!: Sprite;
  leftBtn!: ComButton;
  rightBtn!: ComButton;
  levelLab!: Label;
  rewardList!: BaseContent;
  countLab!: Label;
  noCount!: Node;
  startBtn!: ComButton;
  startLab!: Label;
  price!: CommonCoinNeedItem;
  private _selectLv = 1;
  private _maxHardLv = 1;

  /**
   * Looked up on each access, so no copy of the counts has to be renewed after a sweep or a
   * purchase. An entry for the dungeon's type must exist.
   */
  private get trial() {
    return DataProxy.getTrialsDataByType(this.data.copyType)!;
  }

  override onOpen(): void {
    const { copyType, key } = this.data;
    setText(this.title, key);
    const top = DataProxy.getTrialsCfgListByType(copyType)?.at(-1)?.id ?? 1;
    // One level past the highest cleared, but no further than the table: with 10 levels, maxLv 4
    // gives 5 and maxLv 10 gives 10.
    this._maxHardLv = Math.min(top, this.trial.maxLv + 1);
    this.map.picture = getMapIcon(copyType);
    this.initHardLv(this._maxHardLv);
  }

  protected override events() {
    return { [EventConst.TRIALS_VIEW_UPDATE]: this.updateBtn };
  }

  override onClose(): void {
    hideTopCoinView(this);
  }

  private initHardLv(level: number): void {
    // The diamond display goes first; updateBtn at the end brings it back if the next attempt
    // costs diamonds.
    hideTopCoinView(this);
    // Any number may come in; it is held between 1 and the highest open level, for which the table
    // lookup below needs a row.
    this._selectLv = Math.max(1, Math.min(level, this._maxHardLv));
    for (const [button, isOpen] of [
      [this.leftBtn, this._selectLv > 1],
      [this.rightBtn, this._selectLv < this._maxHardLv],
    ] as const) {
      button.interactable = isOpen;
      button.node.opacity = isOpen ? 255 : 120;
    }
    this.levelLab.text = this._selectLv;
    const { show, showNum } = DataProxy.getTrialsCfgByType(this.data.copyType, this._selectLv)!;
    this.rewardList.setData(show.map((type, i) => ({ type, num: showNum[i]!, canPreview: true })));
    this.updateBtn();
  }

  private updateBtn(): void {
    const { freeCnt, canBuyCnt, maxLv } = this.trial;
    const text = attemptsText(this.trial);
    // Free attempts go first: with freeCnt 0 and canBuyCnt 2 the next one is paid for, and the
    // button shows its price in place of its label.
    const isBought = freeCnt <= 0 && canBuyCnt > 0;
    const isNew = this._selectLv > maxLv;
    dressButton(this.startBtn, isNew ? 'primary' : 'neutral', t(isNew ? 'JJC_INFO_9' : 'UI_FUNCTION_24'));
    this.countLab.text = text;
    this.noCount.active = !text;
    setGrey(this.startBtn.node, !text);
    this.startLab.node.active = !isBought;
    this.price.node.active = isBought;
    if (!isBought) return;
    this.price.data = { type: ResourceType.Diamond, num: this.attemptPrice };
    showTopCoinView(this, ResourceType.Diamond);
  }

  private get attemptPrice(): number {
    const { buyDiamond } = this.data;
    // The price depends on how many were bought, and the last one holds for all later purchases:
    // prices 50, 100 with 5 bought give index 1, so 100. An empty list gives index -1 and so 0.
    return buyDiamond[Math.min(buyDiamond.length - 1, this.trial.hasBuyCnt)] ?? 0;
  }

  onClickBtnHard(step: string): void {
    // The arrow's parameter is text, "-1" or "1"; initHardLv keeps the sum in range.
    this.initHardLv(this._selectLv + Number(step));
  }

  onClickBtnStart(): void {
    const { freeCnt, canBuyCnt, maxLv } = this.trial;
    const { copyType: type } = this.data;
    // Attempts are checked before the level, since a fight and a sweep both need a free one.
    // Buying does not start either; the player taps again for that.
    if (freeCnt <= 0 && canBuyCnt <= 0) {
      Toast.show(t('UI_FUNCTION_16'));
    } else if (freeCnt <= 0) this.askToBuy(canBuyCnt);
    else if (this._selectLv > maxLv) {
      ViewManager._ins.showView(ViewType.FightView, {
        data: { battleType: BATTLE_TYPE.TRIALS, hardLv: this._selectLv, type },
      });
      this.close();
    } else {
      // A cleared level is swept without a fight; the window stays open and the same level is
      // drawn again with the new counts.
      act(this, {
        post: ServerMsg.fam_sweep,
        body: { type, id: this._selectLv },
        reward: true,
        event: EventConst.TRIALS_VIEW_UPDATE,
        then: () => this.initHardLv(this._selectLv),
      });
    }
  }

  private askToBuy(left: number): void {
    const buy = () =>
      act(this, {
        post: ServerMsg.fam_buy_cnt,
        body: { type: this.data.copyType },
        // Redraws this window first, then tells whoever else listens for the change.
        then: () => {
          this.initHardLv(this._selectLv);
          EventCenter.dispatchEvent(EventConst.TRIALS_VIEW_UPDATE);
        },
      });
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: { des: t('UI_FUNCTION_23', this.attemptPrice), exDes: t('UI_FUNCTION_15', left), callback: buy },
    });
  }
}

/**
 * step is both the parameter and the picture's scaleX, so -1 mirrors the one picture for the left
 * side.
 */
const Arrow = ({ bind, step, x }: { bind: string; step: number; x: number }) => (
  <ComButton
    bind={bind}
    width={76}
    height={76}
    x={x}
    parameter={String(step)}
    onClick="onClickBtnHard"
    isLockRepeat={false}
  >
    <Sprite picture="images/windows/activity/trials/arrow" width={76} height={76} scaleX={step} />
  </ComButton>
);

export default prefab(
  TrialsLevelView,
  <Dialog titleBind="title" width={660} spacing={18}>
    <Sprite bind="map" width={600} height={272} />
    <node width={560} height={110}>
      <Arrow bind="leftBtn" step={-1} x={-200} />
      <Words text="UI_FUNCTION_21" size={24} color={colors.inkSoft} y={38} />
      <Words bind="levelLab" font="title" size={56} y={-14} />
      <Arrow bind="rightBtn" step={1} x={200} />
    </node>
    <Panel kind="inset" width={600} height={180}>
      <Words text="JJC_INFO_27" size={23} color={colors.inkSoft} y={68} />
      <Layout
        direction="row"
        width={560}
        height={122}
        spacing={14}
        y={-16}
        with={<BaseContent bind="rewardList" item={CommonRewardItem} />}
      />
    </Panel>
    <node width={500} height={36}>
      <Words bind="countLab" size={25} width={500} height={36} />
      <Words bindNode="noCount" text="UI_FUNCTION_16" size={25} width={500} height={36} color={colors.bad} />
    </node>
    <TextButton bind="startBtn" labelBind="startLab" width={300} onClick="onClickBtnStart">
      <CommonCoinNeedItem bind="price" shows="price" y={4} />
    </TextButton>
  </Dialog>,
);
