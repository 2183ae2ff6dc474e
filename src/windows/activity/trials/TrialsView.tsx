/*
 * Draws a screen with a card for each row of DataCfg.famUnlocks and a countdown below them. The
 * view hands the rows to its list, and a card works out in onData whether its dungeon is closed,
 * locked or open and whether attempts are left, keeping the verdict for a later tap. The attempts
 * come from DataProxy and not from the row, so on TRIALS_VIEW_UPDATE the view passes the same rows
 * again for the cards to be redrawn. A tap that may enter goes through the ticket reminder before
 * the level window opens; other taps end in a toast.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { FullScreen, Heading, RedDot, TextButton, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import type { TrialsType } from '../../../data/GameEnum';
import { GuideEventType, GuideTrialsStep } from '../../../data/guide';
import type { FamUnlocksRow } from '../../../data/tables';
import { isConditionMet, unlockFunctionLab } from '../../../data/unlock';
import { type Label, Layout, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { features } from '../../../manager/features';
import { leaveHub, returnToHub } from '../../../manager/openers';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { formatTime, TimeLabelType } from '../../../module/tools/time';

const SHADED = 0x6c6c6c;

export const getMapIcon = (kind: TrialsType): string => `images/windows/activity/trials/ui/map${kind}`;

/** Attempts that are left, free ones first; empty when even the bought ones are used up. */
export function attemptsText({ freeCnt, canBuyCnt }: { freeCnt: number; canBuyCnt: number }): string {
  // With 2 free and 3 to buy, the line speaks of the 2; with 0 and 3, of the 3; with 0 and 0 it is
  // empty, which TrialsItem takes as no way in.
  if (freeCnt > 0) return t('UI_FUNCTION_13', freeCnt);
  return canBuyCnt > 0 ? t('UI_FUNCTION_14', canBuyCnt) : '';
}

const ITEM_HEIGHT = 350;
/**
 * Bounds for the gap between cards, in the units of ITEM_HEIGHT; spread() keeps its result within
 * them.
 */
const SPACING = { least: 8, most: 70 };

/** One of the three dungeons. */
export class TrialsItem extends BaseItem<FamUnlocksRow> {
  map!: Sprite;
  nameLab!: Label;
  openNode!: Node;
  countLab!: Label;
  noCount!: Node;
  startBtn!: ComButton;
  redpoint!: Node;
  rewardList!: BaseContent;
  lockNode!: Node;
  lockLab!: Label;
  /**
   * Set by onData and read on a tap, so it is as fresh as the card's last drawing.
   */
  private _isCanClick = false;

  override onData(): void {
    const { copyType, key, unlockCondition, unlockNum, unlockNum1, open, show } = this.data;
    // A truthy first entry in open closes the dungeon; an empty list leaves it open.
    const isClosed = !!open[0];
    const isUnlocked = isConditionMet(unlockCondition, unlockNum);
    const attempts = DataProxy.getTrialsDataByType(copyType);
    const text = attempts ? attemptsText(attempts) : '';
    // The text doubles as the sign that attempts are left, so a dungeon that DataProxy has no data
    // for can't be entered either.
    this._isCanClick = isUnlocked && !isClosed && !!text;
    this.map.picture = getMapIcon(copyType);
    setGrey(this.node, isClosed);
    // Shading is for a dungeon that is locked but not closed; a closed one is already grey as a
    // whole and keeps its map white.
    this.map.node.color = isUnlocked || isClosed ? colors.white : SHADED;
    if (isClosed) setText(this.nameLab, 'UI_STANDARD_70');
    else setText(this.nameLab, key);
    // Closed beats locked: a card that is both shows neither of the two nodes, just the map and
    // the closed title.
    this.openNode.active = isUnlocked && !isClosed;
    this.lockNode.active = !isUnlocked && !isClosed;
    // The condition is tested with unlockNum, but the text is made from unlockNum1.
    if (this.lockNode.active) this.lockLab.text = unlockFunctionLab(unlockCondition, unlockNum1);
    this.countLab.text = text;
    this.noCount.active = !text;
    setGrey(this.startBtn.node, !text);
    // Free attempts light the dot; attempts that must be bought don't.
    this.redpoint.active = (attempts?.freeCnt ?? 0) > 0;
    this.rewardList.setData(show.map((type) => ({ type, canPreview: true })));
  }

  /**
   * Both the card and its start button end here, so the checks hold for either. The lock's text is
   * used just while lockNode is on, since onData doesn't refresh it otherwise.
   */
  onClickBtnItem(): void {
    if (this._isCanClick) {
      // The opening is passed as a callback because the reminder about full tickets may come
      // first; if there is nothing to remind of, it runs at once.
      features.isPopUseArenaTickView(() => ViewManager._ins.showView(ViewType.TrialsLevelView, { data: this.data }));
      return;
    }
    Toast.show(this.lockNode.active ? this.lockLab.text : t('UI_FUNCTION_16'));
  }
}
prefab(
  TrialsItem,
  <ComButton width={690} height={ITEM_HEIGHT} pressScale={0.98} onClick="onClickBtnItem">
    <Sprite picture="images/windows/activity/tower/storey" width={690} height={350} />
    <Sprite bind="map" width={660} height={300} y={4} />
    <Heading bind="nameLab" size={36} width={420} height={52} x={-100} y={112} align="left" />
    <node bind="openNode">
      <Layout
        direction="row"
        width={420}
        height={124}
        scale={0.72}
        x={-156}
        y={12}
        spacing={10}
        justify="start"
        with={<BaseContent bind="rewardList" item={CommonRewardItem} />}
      />
      <Sprite picture={pictures.pill} width={330} height={42} x={-146} y={-102}>
        <Heading bind="countLab" font="text" size={22} width={310} height={34} />
        <Heading bindNode="noCount" text="UI_FUNCTION_16" font="text" size={22} width={310} height={34} />
      </Sprite>
      <TextButton
        bind="startBtn"
        text="JJC_INFO_9"
        width={190}
        height={78}
        size={28}
        x={218}
        y={-90}
        onClick="onClickBtnItem"
      >
        <RedDot bindNode="redpoint" />
      </TextButton>
    </node>
    <Sprite bindNode="lockNode" picture="images/kit/panel_dark" width={560} height={70} y={-60}>
      <Sprite picture={pictures.lock} width={44} height={48} x={-238} />
      <Words bind="lockLab" size={25} width={440} height={44} x={20} color={colors.white} />
    </Sprite>
  </ComButton>,
);

/** Three dungeons for what the heroes need most. */
export class TrialsView extends BaseView {
  list!: BaseList<FamUnlocksRow>;
  remainLab!: Label;

  protected override events() {
    return { [EventConst.TRIALS_VIEW_UPDATE]: this.updateView };
  }

  override onOpen(): void {
    leaveHub();
    // The gaps are set before the rows go in, so the list has them when it first lays out its
    // cards.
    this.spread();
    this.list.setDataProvider(DataCfg.famUnlocks);
    this.schedule(this.updateRemain, 1);
    // Fills the label right away instead of leaving it to the first tick of the schedule.
    this.updateRemain();
    features.showGuide(GuideEventType.GuideTrials, GuideTrialsStep.Talk_2);
  }

  override onClose(): void {
    returnToHub();
  }

  /** The dungeons share a tall screen's room. */
  private spread(): void {
    const { list } = this;
    const count = DataCfg.famUnlocks.length;
    // The cards leave count + 1 equal gaps, counting those above and below. With 3 cards and a
    // height of 1200 that is (1200 - 1050) / 4 = 37.5, which stands; a height of 1000 gives -12.5,
    // raised to 8, and 1400 gives 87.5, cut to 70.
    const free = (list.node.height - count * ITEM_HEIGHT) / (count + 1);
    list.spacing = list.top = Math.max(SPACING.least, Math.min(SPACING.most, free));
  }

  private updateView(): void {
    this.list.refreshItems(DataCfg.famUnlocks);
  }

  private updateRemain(): void {
    // Reads the countdown afresh on each call and doesn't lower it itself; a missing one shows as
    // zero.
    this.remainLab.text = t('UI_FUNCTION_17', formatTime(GameData.FamData.countDown ?? 0, TimeLabelType.HMS));
  }

  onClickBtnHelp(): void {
    ViewManager._ins.showView(ViewType.TrialsHelpView);
  }
}

export default prefab(
  TrialsView,
  <FullScreen
    title="UI_FUNCTION_12"
    background="images/windows/activity/trials/background"
    onClickHelp="onClickBtnHelp"
  >
    <node left={30} right={30} top={124} bottom={106} with={<BaseList bind="list" item={TrialsItem} />} />
    <Sprite picture={pictures.pill} width={520} height={56} bottom={32} centerX={46}>
      <Heading bind="remainLab" font="text" size={24} width={490} height={40} />
    </Sprite>
  </FullScreen>,
);
