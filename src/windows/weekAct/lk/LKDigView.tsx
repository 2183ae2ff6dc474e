/*
 * Shows the cave's entrance: theme, time left, top three, weekly score with its chests, and the
 * three difficulties. All of it is drawn from `GameData`, and events redraw either the whole view
 * or just the score part. A difficulty card decides by itself what a click does: refuse, go on,
 * buy an attempt, end another run or start. Server calls go through `act`, which then opens a view
 * or sends the event that redraws.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { LivePart } from '../../../base/LivePart';
import { FullScreen, Heading, IconButton, Panel, Scenery, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import type { LinkageDigSwitchsRow } from '../../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';
import type { TextKey } from '../../../module/i18n/TextKey';
import { formatNum } from '../../../module/tools/numbers';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { ChestRoad } from './ChestRoad';
import { Digger, Torch } from './Digger';
import { getMapType, getRewardData } from './LKDigCtl';
import { clearedFloors } from './LKDigResultView';
import { settleRun } from './settleRun';
import { type TopThree, TopThreeRow } from './TopThree';

/**
 * The `id` of the difficulty with limited attempts and a lock. It also serves as the key into
 * `fCnt` and `bCnt`.
 */
const NIGHTMARE = 3;
/**
 * A function and not a constant, so a state object put in place later is seen at the next call.
 */
const dig = () => GameData.lkDigData;

/** A difficulty of the cave. */
export class LKDigStageItem extends LivePart {
  nameLab!: Label;
  powerLab!: Label;
  pointsLab!: Label;
  stateLab!: Label;
  startBtn!: Node;
  price!: Node;
  priceLab!: Label;
  goOnBtn!: Node;
  private row!: LinkageDigSwitchsRow;

  /**
   * Runs again with every full redraw, so it sets each button and label both ways and leaves
   * nothing over from the state before.
   */
  init(row: LinkageDigSwitchsRow): void {
    this.row = row;
    const { id, difficultyName, recommendPower, integralMagnification } = row;
    const { hard, layer, hPass } = dig();
    // `hard` holds the id of the difficulty being played; the click handler takes a falsy value as
    // no run.
    const isRunning = hard === id;
    this.nameLab.text = t(difficultyName);
    this.powerLab.text = `${t('activity_dan_info_15')} ${formatNum(recommendPower)}`;
    this.pointsLab.text = t('lk_rogue_main_info_4', integralMagnification);
    this.startBtn.active = !isRunning;
    this.goOnBtn.active = isRunning;
    // Grey is just the look. The click still arrives and is answered with a toast in
    // `onClickChallenge`.
    setGrey(this.startBtn, id === NIGHTMARE && !hPass);
    // `layer` counts from 0 here, so layer 4 is shown as floor 5.
    if (isRunning) this.stateLab.text = t('UI_FUNCTION_110', t('activity_dan_info_20', layer + 1));
    else this.stateLab.text = id === NIGHTMARE ? t('UI_FUNCTION_13', this.attempts) : '';
    this.price.active = !isRunning && this.attempts <= 0;
    this.priceLab.text = this.nextPrice;
  }

  private get attempts(): number {
    // The other difficulties get infinity, so the `<= 0` checks can't hold for them and no price
    // or purchase comes up. A nightmare count not yet in the data is 0.
    return this.row.id === NIGHTMARE ? (dig().fCnt?.[NIGHTMARE] ?? 0) : Number.POSITIVE_INFINITY;
  }

  /** The last price stays. */
  private get nextPrice(): number {
    const { buyDiamond } = this.row;
    // With prices [50, 100, 200], one purchase gives index 1 and 100; five give index 2 and 200.
    // An empty list ends in 0.
    return buyDiamond[Math.min(dig().bCnt?.[NIGHTMARE] ?? 0, buyDiamond.length - 1)] ?? 0;
  }

  onClickChallenge(): void {
    const { id } = this.row;
    const { hPass, hard } = dig();
    const refuse = (key: TextKey) => {
      Toast.show(t(key));
    };
    // The order counts. A running difficulty comes before the attempts check, so a run begun with
    // the last attempt can be continued. Buying comes before ending another run, so nobody gives
    // up a run for a difficulty they have no attempt for.
    if (!GameData.linkageData.eOpen) refuse('lk_rogue_entry_tips_2');
    else if (id === NIGHTMARE && !hPass) refuse('lk_rogue_main_tips_1');
    else if (hard === id) this.openMap();
    else if (this.attempts <= 0) this.askToBuy();
    else if (hard) this.askToEnd();
    else {
      act(this, { post: ServerMsg.linkage_explore_mode, body: { diff: id }, then: () => this.openMap() });
    }
  }

  private openMap(): void {
    ViewManager._ins.showView(ViewType.LKDigMapView);
  }

  private askToBuy(): void {
    // Posted when the tip view calls it, not on the click itself. The refresh event then redraws
    // the cards with the new attempts and price.
    const callback = () =>
      act(this, {
        post: ServerMsg.linkage_explore_buy_cnt,
        body: { diff: this.row.id },
        event: EventConst.REFRESH_LKDIGVIEW,
      });
    // This price is fixed in the text when the question opens.
    const des = t('UI_FUNCTION_23', this.nextPrice);
    ViewManager._ins.showView(ViewType.CommonTipView, { data: { des, callback, showCloseBtn: true } });
  }

  /** Only one run at a time. */
  private askToEnd(): void {
    const { hard, lScore } = dig();
    // Settles the old run; this method does not post the new difficulty itself.
    const callback = () => settleRun(this);
    // Names the running difficulty, not the one clicked, with its floors and score, so the player
    // sees what is being ended.
    const des = t('lk_rogue_main_tips_3', t(textKeys.digDifficulty(hard)), clearedFloors(dig()), lScore);
    ViewManager._ins.showView(ViewType.CommonTipView, { data: { des, callback, showCloseBtn: true } });
  }
}
// Both buttons sit at the same place, and `init` shows exactly one of them.
prefab(
  LKDigStageItem,
  <Panel kind="card" width={706} height={138}>
    <Words bind="nameLab" font="title" size={32} width={260} height={46} x={-196} y={34} align="left" />
    <Words bind="pointsLab" size={23} width={170} height={34} x={40} y={34} align="left" color={colors.inkSoft} />
    <Words bind="powerLab" size={23} width={400} height={34} x={-126} y={-6} align="left" color={colors.inkSoft} />
    <Words bind="stateLab" size={23} width={400} height={34} x={-126} y={-40} align="left" color={colors.good} />
    <ComButton
      bindNode="startBtn"
      width={210}
      height={92}
      x={226}
      onClick="onClickChallenge"
      with={<Sprite picture={pictures.button.primary} />}
    >
      <Layout direction="row" width={196} height={60} y={4} spacing={8}>
        <Heading text="lk_rogue_main_button_1" size={29} />
        <Layout bindNode="price" direction="row" height={40} spacing={2} hug>
          <Sprite picture={paths.getItemIcon(ResourceType.Diamond)} width={36} height={36} />
          <Heading bind="priceLab" size={25} />
        </Layout>
      </Layout>
    </ComButton>
    <TextButton
      bindNode="goOnBtn"
      text="lk_rogue_main_button_2"
      kind="confirm"
      width={210}
      x={226}
      onClick="onClickChallenge"
    />
  </Panel>,
);

/** Before the cave: its best explorers, the week's points, and the ways in. */
export class LKDigView extends BaseView {
  background!: Sprite;
  nameLab!: Label;
  timeLab!: Label;
  top!: TopThree;
  scoreLab!: Label;
  road!: ChestRoad;
  stage0!: LKDigStageItem;
  stage1!: LKDigStageItem;
  stage2!: LKDigStageItem;

  /**
   * Claiming a chest redraws the score part alone, while renewed events first need fresh data from
   * the server.
   */
  protected override events() {
    return {
      [EventConst.REFRESH_LKDIGVIEW]: this.draw,
      [EventConst.REFRESH_LKDIG_REWARD]: this.drawScore,
      [EventConst.EVENTS_RENEWED]: this.renew,
    };
  }

  override hangBackdrop(): void {
    this.background.picture = paths.getLKDigBgIcon(getMapType());
  }

  override onOpen(): void {
    this.draw();
    // Keeps the time going each second; `draw` has already written it once, so the label isn't
    // empty until the first tick.
    this.schedule(this.updateTime, 1);
  }

  private draw(): void {
    this.hangBackdrop();
    this.nameLab.text = t(textKeys.linkageTheme(getMapType()));
    this.updateTime();
    this.top.list = GameData.lkDigRank3Data;
    this.drawScore();
    // Rows meet cards by position in the table, not by id. A row past the third has no card and is
    // skipped.
    for (const [i, row] of DataCfg.linkageDigSwitchs.entries()) [this.stage0, this.stage1, this.stage2][i]?.init(row);
  }

  /**
   * Draws after the answer, as the state held until then belongs to the time before the renewal.
   */
  private renew(): void {
    act(this, { post: ServerMsg.linkage_explore_show, then: () => this.draw(), quiet: true });
  }

  private drawScore(): void {
    const { score, sGot } = dig();
    this.scoreLab.text = `${t('lk_rogue_main_info_1')} ${score}`;
    // The road gets plain records: `need` is the score a chest asks for, and `isClaimed` is looked
    // up in `sGot` by the row's id, with a missing entry meaning not claimed.
    this.road.show(
      score,
      getRewardData().map((row) => ({ ...row, need: row.needPoint, isClaimed: !!sGot[row.id] })),
    );
  }

  private updateTime(): void {
    const { eOpen, eValid } = GameData.linkageData;
    // A closed event and a negative remainder both give 0, which shows the text for the end
    // instead of a time.
    const left = eOpen ? Math.max(0, eValid) : 0;
    this.timeLab.text = left
      ? t('lk_rogue_main_info_2', formatTime(left, TimeLabelType.AllTimeNoSecond))
      : t('lk_rogue_entry_tips_2');
  }

  onClickBox(index: number): void {
    act(this, {
      post: ServerMsg.linkage_explore_score_got,
      body: { id: getRewardData()[index]!.id },
      reward: true,
      event: [EventConst.LK_UPDATE_MAIN_RED, EventConst.REFRESH_LKDIG_REWARD],
    });
  }

  onClickRankBtn(): void {
    act(this, {
      post: ServerMsg.linkage_explore_rank,
      // The ranking is opened with the answer as its data, so it appears after the server has
      // replied.
      then: (data) => ViewManager._ins.showView(ViewType.LKDigRankView, { data }),
    });
  }

  onClickHelpBtn(): void {
    ViewManager._ins.showView(ViewType.LKDigHelpView);
  }

  override onClickClose(): void {
    // Tells the main view to update, since a run or a claimed chest may have changed what it
    // shows.
    EventCenter.dispatchEvent(EventConst.LK_UPDATE_MAIN_VIEW);
    this.close();
  }
}

/**
 * The binds built from the index, stage0 to stage2, must match the fields of the view. The cards
 * stand at 60, -90 and -240; at a height of 138 this leaves 12 between them.
 */
export default prefab(
  LKDigView,
  <FullScreen titleBind="nameLab" background="" behind={<Scenery bind="background" />} onClickHelp="onClickHelpBtn">
    <Torch left={46} top={560} />
    <Torch right={46} top={560} />
    <Digger centerX={-60} bottom={872} scale={0.66} />
    <Sprite picture={pictures.pill} width={560} height={48} top={112} centerX={0}>
      <Heading bind="timeLab" font="text" size={22} width={530} height={34} />
    </Sprite>
    <TopThreeRow bind="top" top={176} centerX={0} />
    <IconButton picture={pictures.medal(1)} onClick="onClickRankBtn" left={16} top={16} width={76} height={76} />
    <node centerX={0} bottom={130} width={750} height={740}>
      <Panel kind="card" width={706} height={208} y={246}>
        <Words bind="scoreLab" font="title" size={28} width={640} height={42} y={66} />
        <ChestRoad bind="road" y={-18} onClaim="onClickBox" />
      </Panel>
      {[0, 1, 2].map((i) => (
        <LKDigStageItem bind={`stage${i}`} y={60 - i * 150} />
      ))}
    </node>
  </FullScreen>,
);
