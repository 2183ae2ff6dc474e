/*
 * Shows one stage of the festival's dungeon at a time, lets the player leaf through the stages,
 * and starts the fight for the one that is next to beat. Opening picks a stage and hands it to
 * show, which remembers it in shown and fills the widgets from that stage's row. The arrows go
 * through show as well, so shown matches what is on screen, and the fight takes its level from
 * there. levelId is the highest cleared stage: up to it stages are done, the next one is open, and
 * those beyond are locked.
 */
import { BaseView } from '../../../base/BaseView';
import type { RewardRecord } from '../../../common/CommonItem';
import { dressButton } from '../../../common/dressButton';
import { HeroFigure } from '../../../common/HeroFigure';
import { Band, FullScreen, Heading, Panel, TextButton, TurnButton, Words } from '../../../common/kit';
import { Rays } from '../../../common/Rays';
import { RewardStrip } from '../../../common/RewardStrip';
import { colors, pictures } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import type { Dungeon } from '../../../data/records';
import { type Label, Layout, type Node, prefab, Sprite } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import type { ComButton } from '../../../module/exBtn/ComButton';
import type { BaseContent } from '../../../module/exList/BaseContent';
import { inOneLine, t } from '../../../module/i18n/i18n';
import { grow, inTurn } from '../../../module/motion';
import { formatNum } from '../../../module/tools/numbers';
import { EndsIn } from '../EndsIn';
import { festivalLeft } from './festival';

/**
 * Used when the view's data brings no dungeon. Its empty levelInfo makes last 0, so stage 0 is
 * shown: no arrows, no fight button, no lock tip, and an empty stage label.
 */
const NO_DUNGEON: Dungeon = { levelId: 0, levelInfo: {}, troop: {} };

/** The festival's dungeon: one guardian after the other. */
export class DEggTrialView extends BaseView<{ doubleDanInstanceInfo?: Dungeon }> {
  clock!: EndsIn;
  stageLab!: Label;
  boss!: HeroFigure;
  powerLab!: Label;
  rewardTitle!: Label;
  rewards!: BaseContent<RewardRecord>;
  leftBtn!: Node;
  rightBtn!: Node;
  btn!: ComButton;
  lockTip!: Node;
  private shown = 0;

  private get info() {
    return this.data.doubleDanInstanceInfo ?? NO_DUNGEON;
  }
  /**
   * The highest stage number. Keys of an object are strings, hence the conversion, and the leading
   * 0 keeps Math.max from giving -Infinity when there are no stages.
   */
  private get last(): number {
    return Math.max(0, ...Object.keys(this.info.levelInfo ?? {}).map(Number));
  }

  override onOpen(): void {
    this.clock.count(festivalLeft);
    // Elsewhere it stands in two lines.
    this.rewardTitle.text = inOneLine(t('UI_STANDARD_34'));
    // Opens at the stage to beat next: with levelId 4 of 10 that is 5. With all 10 cleared it
    // stays at 10, since 11 has no row.
    this.show(Math.min(this.info.levelId + 1, this.last), 0.2);
  }

  private show(stage: number, delay = 0): void {
    this.shown = stage;
    const { levelId, levelInfo } = this.info;
    const row = levelInfo?.[stage];
    // With levelId 4, stages 1 to 4 are cleared, 5 is open, and 6 onwards are locked.
    const isLocked = stage > levelId + 1;
    this.leftBtn.active = stage > 1;
    this.rightBtn.active = stage < this.last;
    // Where the stage has a row, exactly one of the lock tip and the button shows; without a row
    // both stay hidden.
    this.lockTip.active = !!row && isLocked;
    this.btn.node.active = !!row && !isLocked;
    const isCleared = stage <= levelId;
    // A cleared stage keeps its button, but in grey and with another text; onClickBtnTrial turns
    // the click away.
    dressButton(this.btn, isCleared ? 'grey' : 'primary', t(isCleared ? 'UI_STANDARD_64' : 'JJC_INFO_9'));
    this.stageLab.text = stage ? t('activity_dan_info_16', stage) : '';
    this.boss.heroId = row?.bossId ?? 0;
    this.powerLab.text = formatNum(row?.recommendPower ?? 0);
    // rewardType and rewardNum run in parallel, so the index of a type finds its amount. Without a
    // row the list is empty and the amounts are not read.
    this.rewards.setData(
      (row?.rewardType ?? []).map((type, i) => ({ type, num: row!.rewardNum[i]!, canPreview: true })),
    );
    this.enter(delay);
  }

  private enter(delay: number): void {
    // The boss grows at once; the delay from onOpen holds back just the reward cards.
    grow(this.boss.node, 0.2, { ease: 'linear' });
    // The cards are read from the list itself, so show has to set the rewards before it calls
    // enter.
    const cards = this.rewards._items.map(({ node }) => node);
    inTurn(cards, 0.05, (card, at) => grow(card, 0.15, { delay: at }), delay);
  }

  /**
   * Both arrows come here, with "-1" or "1" as text from the layout, hence Number. Going back from
   * stage 1 stays at 1. The limit by last is applied outermost, so a dungeon without stages stays
   * at 0.
   */
  onClickBtnNext(step: string): void {
    this.show(Math.min(this.last, Math.max(1, this.shown + Number(step))));
  }

  onClickBtnTrial() {
    // The button of a cleared stage is still on screen, so the refusal has to be here. A locked
    // stage needs none, as show hides its button.
    if (this.shown <= this.info.levelId) return false;
    // This view goes away once the fight is shown, not at the click, so it stays up until there is
    // something to replace it.
    const onShown = () => ViewManager._ins.destroyView(ViewType.DEggTrialView);
    ViewManager._ins.showView(ViewType.FightView, {
      data: { battleType: BATTLE_TYPE.DEGG_TRIAL, troop: this.info.troop, level: this.shown },
      onShown,
    });
  }
}

export default prefab(
  DEggTrialView,
  <FullScreen title="activity_dan_info_41" background="images/windows/weekAct/festival">
    <EndsIn bind="clock" top={122} centerX={0} />
    <node centerX={0} centerY={110} width={700} height={560}>
      <Band bind="stageLab" size={34} width={320} height={76} y={304} />
      <Rays width={680} height={680} opacity={90} />
      <Sprite picture="images/kit/plinth" width={400} height={112} y={-196} />
      <HeroFigure bind="boss" y={-186} scaleX={-1} />
      <TurnButton bindNode="leftBtn" way={-1} x={-300} parameter="-1" onClick="onClickBtnNext" />
      <TurnButton bindNode="rightBtn" way={1} x={300} parameter="1" onClick="onClickBtnNext" />
    </node>
    <Panel kind="card" width={700} height={250} bottom={262} centerX={0}>
      <Layout direction="row" width={660} height={46} y={92} spacing={16}>
        <Words text="activity_dan_info_15" size={24} color={colors.inkSoft} />
        <Words bind="powerLab" font="title" size={32} />
      </Layout>
      <Sprite picture={pictures.white} color={colors.inkSoft} opacity={60} width={640} height={3} y={60} />
      <Words bind="rewardTitle" size={22} width={640} height={32} y={40} color={colors.inkSoft} />
      <RewardStrip bind="rewards" width={660} y={-40} />
    </Panel>
    <TextButton bind="btn" width={300} bottom={142} centerX={0} onClick="onClickBtnTrial" />
    <Heading
      bindNode="lockTip"
      text="activity_dan_info_17"
      font="text"
      size={26}
      width={640}
      height={40}
      bottom={166}
      centerX={0}
    />
  </FullScreen>,
);
