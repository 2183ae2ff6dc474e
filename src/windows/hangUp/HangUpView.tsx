/*
 * Shows what a patrol has gathered so far and lets the player browse the hourly yield of the
 * stages. The rewards come in with the window's data and are fetched again as the patrol time
 * grows, while the time itself is read from GameData. The strip of stages works on positions in
 * the table of rewards: `range` limits them to the reached difficulty, and `initSelBtn` draws the
 * buttons around the position in the middle. Five buttons serve for any number of stages, since
 * each slide ends with a jump back and a redraw.
 */
import { BaseView } from '../../base/BaseView';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Dialog, EmptyNote, Heading, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType, TimeLabelType } from '../../data/GameEnum';
import { GuideEventType, GuideFirstStep } from '../../data/guide';
import { transResObjToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import type { Amounts } from '../../data/state';
import type { HangupRewardsRow } from '../../data/tables';
import { Label, Mask, type Node, prefab, Sprite, tween } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { getRewardShow } from '../../manager/openers';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { setText } from '../../module/i18n/LocalizedLabel';
import { formatRound } from '../../module/tools/numbers';
import { formatTime } from '../../module/tools/time';

/**
 * The buttons stand at -404, -202, 0, 202 and 404. The mask is 640 wide and shows the middle three
 * whole; the outer two are there to slide in.
 */
const BUTTONS = 5;
const MIDDLE = 2;
const PITCH = 202;
const SLIDE_SECONDS = 0.4;
/** Of the reward cards. */
const COLUMNS = 4;
const COLUMN = 142;
const GAP = 22;
/** What a minute brings can be seen. */
const RENEWED_SECONDS = 60;

const looks = {
  reached: { picture: 'images/windows/hangUp/stage_reached', color: 0xc7d6ee, outline: 0x293447 },
  plain: { picture: 'images/windows/hangUp/stage_plain', color: 0x9e9eb5, outline: 0x282834 },
};

/**
 * The order counts: the prefab builds the children of `rateRow` from this list, and `initSelBtn`
 * finds them again by index.
 */
const rates = [
  [ResourceType.Gold, 'mGold'],
  [ResourceType.Prestige, 'mPrestige'],
  [ResourceType.Exp, 'mExp'],
] as const satisfies readonly (readonly [string, keyof HangupRewardsRow])[];

/** What the troop has gathered on patrol, and what each stage yields an hour. */
export class HangUpView extends BaseView<{ rewards?: Amounts }> {
  rewardList!: BaseList;
  emptyNote!: Node;
  timeLab!: Label;
  limitLab!: Label;
  btnGot!: Node;
  quickRed!: Node;
  selBtnParent!: Node;
  arrow!: Node;
  rateRow!: Node;
  /** Seconds of patrol that have brought what is shown. */
  private gatheredFor = 0;
  /**
   * Position of the reached stage, taken when the window opens; `range` and the highlighted look
   * depend on it.
   */
  private _curReachId = 0;
  /**
   * Position of the stage in the middle, whose yield is shown.
   */
  private _curClickId = 0;
  private _canClickSelBtn = true;
  private releaseMask: (() => void) | null = null;

  protected override events() {
    return { [EventConst.UPDATE_HANGUP_TIME]: this.keepTime, [EventConst.UPDATE_QUICK_HANG_RED]: this.drawQuickRed };
  }

  override onOpen(): void {
    // Taps are held off until the opening effect is complete and `onEffectComplete` gives the mask
    // back.
    this.releaseMask = ViewManager._ins.clickMask.take(this);
    const { currentIndex, hangupTimeLimit } = GameData.HangUpData;
    // Has to be set before `initSelBtn`, which asks `range`, and that starts from this position.
    this._curReachId = currentIndex;
    this.initSelBtn(currentIndex);
    this.drawRewards();
    setText(this.limitLab, 'XL_HOOK_10', hangupTimeLimit);
    this.drawTime();
    this.drawQuickRed();
  }

  /**
   * Notes the patrol time along with the amounts, for `keepTime` to measure from. Two rewards
   * start at 22 + (4 - 2) * 142 / 2 = 164; four or more start at 22.
   */
  private drawRewards(): void {
    this.gatheredFor = GameData.HangUpData.hangupTime;
    const rewards = transResObjToList(this.data?.rewards ?? {}, true);
    // Few stand in the middle.
    this.rewardList.left = GAP + Math.max(0, ((COLUMNS - rewards.length) * COLUMN) / 2);
    this.rewardList.setDataProvider(rewards);
    this.emptyNote.active = rewards.length === 0;
  }

  override onEffectComplete(): void {
    features.showGuide(GuideEventType.GuideFirst, GuideFirstStep.HangUp_Point);
    this.releaseMask?.();
  }

  /** The amounts keep up with the time beside them. */
  private keepTime(): void {
    this.drawTime();
    // With amounts drawn at 300 seconds, nothing is asked at 359, and new ones are fetched at 360.
    if (GameData.HangUpData.hangupTime - this.gatheredFor < RENEWED_SECONDS) return;
    // Moved on before the answer is there, otherwise each further tick would ask again while the
    // request is under way.
    this.gatheredFor = GameData.HangUpData.hangupTime;
    const draw = (answer: { rewards?: Amounts }) => {
      this.data = answer;
      this.drawRewards();
    };
    act(this, { get: ServerMsg.hangup_show, quiet: true, then: draw });
  }

  private drawTime(): void {
    this.timeLab.text = formatTime(GameData.HangUpData.hangupTime, TimeLabelType.HMS);
  }

  private drawQuickRed(): void {
    this.quickRed.active = GameData.HangUpData.freeQuickRemainNum > 0;
  }

  /** The stages of the reached difficulty, as positions in the table of rewards. */
  private get range(): { first: number; end: number } {
    const reached = DataProxy.getHangUpCfgByIdx(this._curReachId);
    const rows = reached ? DataProxy.getHangUpArrByDiff(reached.passLevel[0]!) : [];
    const first = this._curReachId - rows.indexOf(reached!);
    return { first, end: first + rows.length };
  }

  private initSelBtn(position: number): void {
    this._curClickId = position;
    const { first, end } = this.range;
    this.selBtnParent.children.forEach((button, i) => {
      // For position 10 the five buttons stand for 8 to 12.
      const place = position + i - MIDDLE;
      const row = DataProxy.getHangUpCfgByIdx(place);
      // Past either end of the difficulty the button is hidden, so it cannot be tapped and the
      // strip stays within the range.
      button.active = place >= first && place < end && !!row;
      if (!row || !button.active) return;
      const look = place === this._curReachId ? looks.reached : looks.plain;
      const label = button.getChild('label')!.getComponent(Label)!;
      button.getComponent(Sprite)!.picture = look.picture;
      label.node.color = look.color;
      label.outline = { color: look.outline, width: 2 };
      setText(label, 'UI_MAIN_9', row.passLevel[1]!, row.passLevel[2]!);
    });
    const row = DataProxy.getHangUpCfgByIdx(position);
    rates.forEach(([, rate], i) => {
      const label = this.rateRow.children[i]!.getChild('rate')!.getComponent(Label)!;
      // The table gives amounts a minute: 2.5 there is 150 an hour. A missing row counts as 0.
      setText(label, 'XL_HOOK_3', formatRound(60 * (row?.[rate] ?? 0)));
    });
  }

  /** One step towards the tapped stage, whichever it was. */
  onClickSelBtn(place: string) {
    // The parameter is the button's index as text: '3' and '4' give 1, '0' and '1' give -1, and
    // the middle one, '2', gives 0 and does nothing.
    const side = Math.sign(Number(place) - MIDDLE);
    if (side === 0 || !this._canClickSelBtn) return false;
    // Closed until the slide is over: a second tap would start another tween on the same strip and
    // count from a position that is about to change.
    this._canClickSelBtn = false;
    this.arrow.active = false;
    tween(this.selBtnParent)
      .to(SLIDE_SECONDS, { x: -side * PITCH }, 'sineInOut')
      .call((strip) => {
        // After sliding by one pitch the strip jumps back to 0 and is redrawn one stage further in
        // the same callback, so the button that came to the middle seems to stay there.
        strip.x = 0;
        this.initSelBtn(this._curClickId + side);
        this.arrow.active = true;
        this._canClickSelBtn = true;
      })
      .start();
  }

  onClickGet(): void {
    // The tutorial goes on also when there was nothing yet.
    const goOn = () => features.showGuide(GuideEventType.GuideFirst, GuideFirstStep.Upgrade_1);
    // The window closes on success, and the rewards get `goOn` to call, so the tutorial's next
    // step is tied to them and not to this window.
    act(this, { post: ServerMsg.hangup_get, then: () => this.close(), done: (answer) => getRewardShow(answer, goOn) });
  }

  onClickQuick(): void {
    features.isPopUseArenaTickView(() => ViewManager._ins.showView(ViewType.HangUpTipView));
  }
}

/**
 * `initSelBtn` relies on this layout: the strip holds nothing but the stage buttons, in order,
 * each with a child named `label`, and each column of the rates has one named `rate`.
 */
export default prefab(
  HangUpView,
  <Dialog title="XL_HOOK_1" width={680} height={728}>
    <node top={70} height={44} width={600}>
      <Words text="XL_HOOK_5" size={26} width={110} height={36} x={-240} align="right" />
      <Words bind="timeLab" size={28} width={170} height={36} x={-94} align="left" color={colors.good} />
      <Words text="XL_HOOK_6" size={26} width={90} height={36} x={120} align="right" />
      <Words bind="limitLab" size={28} width={120} height={36} x={232} align="left" color={colors.good} />
    </node>
    <Panel kind="inset" width={620} height={172} top={124}>
      <BaseList
        bind="rewardList"
        item={CommonRewardItem}
        layoutType="GIRD"
        spacingX={GAP}
        spacingY={18}
        left={GAP}
        top={26}
        width={600}
        height={160}
      />
      <EmptyNote bindNode="emptyNote" text="JJC_INFO_45" scale={0.7} active={false} />
    </Panel>
    <node width={640} height={74} top={318} with={<Mask />}>
      <node bind="selBtnParent">
        {Array.from({ length: BUTTONS }, (_, i) => (
          <ComButton
            width={186}
            height={62}
            x={(i - MIDDLE) * PITCH}
            onClick="onClickSelBtn"
            parameter={`${i}`}
            isLockRepeat={false}
            with={<Sprite picture={looks.plain.picture} />}
          >
            <Heading name="label" size={25} width={164} height={40} y={1} />
          </ComButton>
        ))}
      </node>
    </node>
    <Sprite bindNode="arrow" picture="images/windows/hangUp/pointer" width={34} height={24} top={394} />
    <Panel kind="row" width={620} height={110} top={422}>
      <node bind="rateRow">
        {rates.map(([resource], i) => (
          <node x={(i - 1) * 200} width={196} height={96}>
            <Sprite picture={paths.getItemIcon(resource)} width={56} height={56} y={20} />
            <Words name="rate" size={24} width={190} height={34} y={-30} />
          </node>
        ))}
      </node>
    </Panel>
    <TextButton text="XL_HOOK_7" kind="confirm" width={280} onClick="onClickQuick" x={-156} bottom={52}>
      <RedDot bindNode="quickRed" />
    </TextButton>
    <TextButton bindNode="btnGot" text="UI_STANDARD_57" width={280} onClick="onClickGet" x={156} bottom={52} />
  </Dialog>,
);
