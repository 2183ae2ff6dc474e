/*
 * Runs the weekly event in two halves, of which one is visible: a waiting list while the event is
 * only announced, and tabs of activities once it is open. onOpen picks the half and, when open,
 * chooses the first activity; choose then draws the frame and fills either the race list or the
 * pack list. Both lists are built by merging config rows with GameData.WeekActData. Later changes
 * come through WEEKACT_UPDATE_VIEW or renew, and renew starts over with onOpen when the activities
 * or the open state have changed.
 */
import { LivePart } from '../../base/LivePart';
import { type CoinRecord, CoinRow } from '../../common/CommonCoinNeedItem';
import { Heading, Panel, Scenery, TextButton, Words } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { TabBar } from '../../common/TabBar';
import { pictures } from '../../common/theme';
import { ERotationBannerType } from '../../data/calendar';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { GotoType, ResourceType } from '../../data/GameEnum';
import type { WeeklyScoreRow, WeeklyShopRow } from '../../data/tables';
import { FuncMain, FuncModel, isUnlockFunction, lockText } from '../../data/unlock';
import { type Label, type Node, prefab, RichText, Sprite } from '../../engine';
import { gotoView } from '../../manager/jumps';
import { Toast } from '../../manager/Toast';
import type { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { askEvent, type EventPage } from '../rotateActivity/events';
import { Onlookers } from './Onlookers';
import { type EventPack, WeekActGiftItem } from './WeekActGiftItem';
import { type RaceStep, WeekActTaskItem } from './WeekActTaskItem';
import { WeekActWaitItem } from './WeekActWaitItem';
import { isRace, weekActivities } from './weekActivities';

/**
 * Gives the steps of the current round with the points counted from its start: a total of 350 with
 * a base of 200 gives 150, and the result is never below 0. A missing round is taken as 1 and a
 * missing score as 0.
 */
function stepsOf(race: number): RaceStep[] {
  const { round, score, got } = GameData.WeekActData;
  const now = round[race] ?? 1;
  const points = Math.max(0, (score[race] ?? 0) - DataProxy.getWeekActRoundBaseScore(race, now));
  return (DataProxy.getWeekActByRound(race, now) as WeeklyScoreRow[]).map((row) => ({
    ...row,
    race,
    score: points,
    isClaimed: !!got[race]?.[row.id],
  }));
}

/**
 * The activity names the field of WeekActData that counts its purchases, so an id passed here must
 * be one that has bought set. A pack not yet bought counts as 0.
 */
function packsOf(shop: number): EventPack[] {
  const bought = GameData.WeekActData[weekActivities[shop]!.bought!] ?? {};
  return (DataProxy.getWeekActCfg(shop) as WeeklyShopRow[]).map((row) => ({ ...row, _buyCnt: bought[row.id] ?? 0 }));
}

/** The weekly event: announced, or on with its races and their shops. */
export class WeekActView extends LivePart implements EventPage {
  waiting!: Node;
  waitLab!: Label;
  waitList!: BaseList<number>;
  running!: Node;
  coins!: BaseContent<CoinRecord>;
  banner!: Sprite;
  title!: Label;
  rules!: RichText;
  gotoBtn!: Node;
  tabs!: TabBar;
  roundLab!: Label;
  timeLab!: Label;
  crowd!: Node;
  raceList!: BaseList<RaceStep>;
  packList!: BaseList<EventPack>;
  /**
   * 0 means that no activity has been chosen yet; drawCoins stops on it.
   */
  private chosen = 0;
  /** The week and whether it is on. */
  private phase = '';

  protected override events() {
    return { [EventConst.WEEKACT_UPDATE_VIEW]: this.updateView, [EventConst.UPDATE_RESOURCE]: this.drawCoins };
  }

  private get phaseNow(): string {
    // Joined into a string, the values are compared by content: open 1 with activities 3 and 4
    // gives '1 3,4', equal even when the data holds a new array.
    const { open, activity } = GameData.WeekActData;
    return `${open} ${activity}`;
  }

  renew(): void {
    // The same phase keeps the chosen tab; a change rebuilds the tabs through onOpen, as the old
    // indexes may point to other activities.
    if (this.phase === this.phaseNow) this.updateView();
    else this.onOpen();
  }

  onOpen(): void {
    const { open, activity } = GameData.WeekActData;
    this.phase = this.phaseNow;
    this.waiting.active = !open;
    this.running.active = !!open;
    // The tabs follow the order of activity, so an index from the tab bar leads back to an id. An
    // open event needs at least one activity, because the first is chosen at once.
    if (open) {
      this.tabs.names = activity.map((id) => weekActivities[id]!.title);
      this.tabs.onPick = (index) => this.choose(activity[index]!);
      this.tabs.choose(0);
      this.choose(activity[0]!);
    } else this.waitList.setDataProvider(activity);
    this.unscheduleAll();
    this.schedule(this.updateRemain, 1);
    this.updateRemain();
  }

  /**
   * Fills the labels of both halves, so it need not ask which is visible.
   */
  private updateRemain(): void {
    const { valid } = GameData.WeekActData;
    const time = formatTime(valid, TimeLabelType.HMS);
    this.waitLab.text = `${t('XSHD_17')} ${time}`;
    this.timeLab.text = `${t('XSHD_16')} ${time}`;
  }

  private choose(id: number): void {
    this.chosen = id;
    this.draw();
    // Both lists take the same place, so exactly one is active. The onlookers stand there for
    // races alone.
    this.crowd.active = this.raceList.node.active = isRace(id);
    this.packList.node.active = !isRace(id);
    if (isRace(id)) this.raceList.setDataProviderDelay(stepsOf(id));
    else this.packList.setDataProviderDelay(packsOf(id));
  }

  private draw(): void {
    const { chosen: id } = this;
    const { title, picture, rules } = weekActivities[id]!;
    const { activity, round, dot, buyDot } = GameData.WeekActData;
    this.banner.picture = `images/windows/weekAct/banner_${picture}`;
    this.title.text = t(title);
    this.rules.text = `<outline color=#1d1433 width=2><b>${rules.map((rule) => t(rule)).join('<br/>')}</b></outline>`;
    this.gotoBtn.active = isRace(id);
    // Alone on its line it stands in the middle.
    this.timeLab.align = isRace(id) ? 'right' : 'center';
    this.roundLab.text = isRace(id) ? `${t('XSHD_14')} ${round[id] ?? 1}/${DataProxy.getWeekActRoundMax(id)}` : '';
    activity.forEach((one, i) => {
      // One flag serves all races and another all shops, so with dot set each race tab but the
      // chosen one gets a dot.
      this.tabs.setDot(i, one !== id && !!(isRace(one) ? dot : buyDot));
    });
    this.drawCoins();
  }

  private drawCoins(): void {
    const id = this.chosen;
    if (!id) return;
    const types: string[] = [ResourceType.Diamond, ...weekActivities[id]!.coins];
    // StarDiamond appears on a shop page, and only if the player owns some.
    if (!isRace(id) && DataProxy.getResourceCnt(ResourceType.StarDiamond) > 0) types.push(ResourceType.StarDiamond);
    const onAdd = () => this.goToShop();
    this.coins.setData(types.map((type) => ({ type, num: 0, isNeedAdd: isRace(id), onAdd })));
  }

  /** The event has packs of what its races need. */
  private goToShop(): void {
    const { activity } = GameData.WeekActData;
    // The first activity that is not a race is taken as the shop; without one the tap does
    // nothing.
    const index = activity.findIndex((id) => !isRace(id));
    if (index < 0) return;
    this.tabs.choose(index, true);
    this.choose(activity[index]!);
  }

  /**
   * After a purchase the event is asked for first, and the second pass, without the flag, draws
   * the answer. The view may be gone by then, hence isValid; a failed request leaves the old
   * drawing.
   */
  private updateView(isBought?: boolean): void {
    if (isBought) {
      askEvent(ERotationBannerType.WeekAct, true).then(
        () => this.isValid && this.updateView(),
        () => undefined,
      );
      return;
    }
    // While waiting there may be no chosen activity, and draw would look up one that does not
    // exist.
    if (!this.running.active) return;
    this.draw();
    if (isRace(this.chosen)) this.raceList.refreshItems(stepsOf(this.chosen));
    else this.packList.refreshItems(packsOf(this.chosen));
  }

  onClickGoto(): void {
    // The button shows for races alone, so goto must be set for each race. A locked
    // RecruitArtifact tells why in a toast instead of jumping.
    const { goto } = weekActivities[this.chosen]!;
    if (goto === GotoType.RecruitArtifact && !isUnlockFunction(FuncModel.Main, FuncMain.ArtifactRecruit)) {
      Toast.show(lockText(FuncModel.Main, FuncMain.ArtifactRecruit));
    } else gotoView(goto!);
  }
}

export default prefab(
  WeekActView,
  <node left={0} right={0} top={0} bottom={0}>
    <Scenery picture="images/windows/weekAct/week" />
    <node bindNode="waiting" left={0} right={0} top={20} bottom={0} with={<ScreenFit />}>
      <Sprite picture={pictures.titlePlate} width={360} height={84} top={0} centerX={0}>
        <Heading text="XSHD_2" size={34} width={280} height={56} y={4} />
      </Sprite>
      <Sprite picture={pictures.pill} width={420} height={52} top={96} centerX={0}>
        <Heading bind="waitLab" font="text" size={25} width={390} height={40} />
      </Sprite>
      <node
        left={20}
        right={20}
        top={168}
        bottom={0}
        with={<BaseList bind="waitList" item={WeekActWaitItem} spacing={16} bottom={20} />}
      />
    </node>
    <node bindNode="running" left={0} right={0} top={14} bottom={0} with={<ScreenFit />}>
      <CoinRow bind="coins" />
      <Sprite bind="banner" width={710} height={220} top={66} centerX={0}>
        <Heading bind="title" size={40} left={26} top={14} width={420} height={56} align="left" />
        <RichText
          bind="rules"
          fontSize={21}
          lineHeight={25}
          maxWidth={460}
          left={26}
          top={70}
          anchorX={0}
          anchorY={1}
          color={0xffffff}
        />
        <TextButton
          bindNode="gotoBtn"
          text="TASK_INFO_7"
          kind="confirm"
          width={128}
          height={66}
          right={184}
          bottom={8}
          onClick="onClickGoto"
        />
      </Sprite>
      <TabBar bind="tabs" width={710} top={298} centerX={0} />
      <Panel kind="inset" left={20} right={20} top={382} height={50}>
        <Words bind="roundLab" size={22} left={20} width={330} height={34} align="left" />
        <Words bind="timeLab" size={22} left={20} right={20} height={34} align="right" />
      </Panel>
      <Onlookers bindNode="crowd" who={[202, 104, 301]} centerX={0} bottom={34} />
      <node
        left={20}
        right={20}
        top={440}
        bottom={0}
        with={<BaseList bind="raceList" item={WeekActTaskItem} spacing={12} top={8} bottom={20} />}
      />
      <node
        left={20}
        right={20}
        top={440}
        bottom={0}
        with={<BaseList bind="packList" item={WeekActGiftItem} spacing={20} top={26} bottom={20} />}
      />
    </node>
  </node>,
);
