/*
 * Draws the challenge page of the newcomer event: a row of day tabs, the tasks of the picked day,
 * and a bar of points with chests along it. NewPlayerActChallengeNode keeps the picked day and
 * feeds the three lists from GameData.NewbieData and the config tables; the items draw themselves
 * from what they get. A tap on a tab comes back through the onPick callback, while a claim is
 * posted by the item itself with act and names NEW_PLAYER_ACT_UPDATE_VIEW, the event on which the
 * node draws again. The owner calls open to bring the page to the current day.
 */
import { BaseItem } from '../../base/BaseItem';
import { LivePart } from '../../base/LivePart';
import type { RewardRecord } from '../../common/CommonItem';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { dressButton } from '../../common/dressButton';
import { Gauge, Heading, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { RewardChest } from '../../common/RewardChest';
import { colors, pictures } from '../../common/theme';
import { trackShare } from '../../common/trackShare';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { transResDataToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import type { NewbieData } from '../../data/state';
import type { NewbieSevenScoresRow, NewbieSevenTasksRow } from '../../data/tables';
import { type Label, Layout, type Node, type ProgressBar, prefab, RichText, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { gotoView } from '../../manager/jumps';
import { showItemInfoView } from '../../manager/openers';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { formatNum } from '../../module/tools/numbers';
import { namedValues } from '../main/MainTaskNode';
import { canOpenBox, getSevenDot, inTaskOrder, SIGN_DAYS } from './newcomer';
import { Onlookers } from './Onlookers';

interface DayTab {
  day: number;
  isChosen: boolean;
  onPick: (day: number) => void;
}

class DayTabItem extends BaseItem<DayTab> {
  back!: Sprite;
  dayLab!: Label;
  lock!: Node;
  done!: Node;
  redpoint!: Node;

  /**
   * A day later than nowDay is locked and grey: with nowDay 3, tabs 1 to 3 are open and tab 4 is
   * not. The check mark needs all tasks of the day to be claimed, not just done; a day without a
   * task list gets none.
   */
  override onData(): void {
    const { day, isChosen } = this.data;
    const { nowDay, sevenTask } = GameData.NewbieData;
    this.back.picture = `images/windows/weekAct/ui/newPlayer/challenge_btn_${Number(isChosen)}`;
    this.dayLab.text = t('JCFL_4', day);
    this.lock.active = day > nowDay;
    this.done.active = !!sevenTask[day]?.every(({ got }) => got);
    this.redpoint.active = getSevenDot(day);
    setGrey(this.node, day > nowDay);
  }

  onClickDay() {
    const { day, isChosen, onPick } = this.data;
    if (isChosen || day > GameData.NewbieData.nowDay) return false;
    onPick(day);
  }
}
prefab(
  DayTabItem,
  <ComButton width={96} height={76} onClick="onClickDay" isLockRepeat={false} pressScale={0.97}>
    <Sprite bind="back" width={96} height={76} />
    <Heading bind="dayLab" size={23} width={84} height={40} y={4} />
    <Sprite bindNode="lock" picture={pictures.lock} width={30} height={30} right={-2} bottom={-2} />
    <Sprite bindNode="done" picture={pictures.checkMark} width={36} height={32} right={-4} bottom={-4} />
    <RedDot bindNode="redpoint" />
  </ComButton>,
);

type Task = NewbieData['sevenTask'][string][number];

/** Kinds of tasks whose numbers stand for names, as the main tasks write them. */
const taskKinds: Record<number, string> = { 1: 'battle_chapter', 8: 'honor_level' };

/**
 * For conditions 1 and 8 the numbers are turned into names by namedValues; for other conditions
 * the lookup ends in undefined and taskNum goes into the text as it is.
 */
function describe({ taskCond, taskNum }: NewbieSevenTasksRow): string {
  const values = namedValues[taskKinds[taskCond]!]?.(taskNum) ?? taskNum;
  return t(DataProxy.getNewbieTask(taskCond)?.des ?? '', ...values);
}

export class NewPlayerActChallengeTaskItem extends BaseItem<Task> {
  card!: CommonRewardItem;
  des!: RichText;
  bar!: ProgressBar;
  countLab!: Label;
  scoreLab!: Label;
  btn!: ComButton;
  gotMark!: Node;

  /**
   * Looked up anew at each use, so it follows the data when the item is given another task. Each
   * id in the data must have its config row, or reading the row's fields fails.
   */
  private get task(): NewbieSevenTasksRow {
    return DataProxy.getNewbieSevenTasks(this.data.id)!;
  }

  /**
   * process is a pair of current and target: 3 and 5 fill the bar to 0.6. A claimed task shows the
   * check mark in the place of the button, so the button is dressed only while it is visible.
   */
  override onData(): void {
    const { done, got, process } = this.data;
    const { rewardType: type, rewardNum: num, taskScore } = this.task;
    const [current, target] = process;
    this.des.text = `<b>${describe(this.task)}</b>`;
    this.bar.progress = current / target;
    this.countLab.text = `${formatNum(current)}/${formatNum(target)}`;
    this.card.data = { type, num, canPreview: true, isClaimable: !!done && !got, isClaimed: !!got };
    this.scoreLab.text = `+${taskScore}`;
    this.btn.node.active = !got;
    this.gotMark.active = !!got;
    if (!got) dressButton(this.btn, done ? 'primary' : 'confirm', t(done ? 'TASK_INFO_8' : 'TASK_INFO_7'));
  }

  /**
   * Follows the two faces of the button: an unfinished task jumps to where its row points, a
   * finished one is claimed.
   */
  onClickBtn(): void {
    const { id, done } = this.data;
    if (!done) gotoView(this.task.jump);
    else {
      act(this, {
        post: ServerMsg.newbie_task,
        body: { id },
        reward: true,
        event: EventConst.NEW_PLAYER_ACT_UPDATE_VIEW,
      });
    }
  }
}
prefab(
  NewPlayerActChallengeTaskItem,
  <Panel kind="card" width={706} height={134}>
    <CommonRewardItem bind="card" scale={0.84} x={-284} />
    <RichText bind="des" fontSize={24} maxWidth={360} anchorX={0} x={-220} y={26} color={colors.ink} />
    <Gauge bind="bar" width={340} height={28} x={-50} y={-30}>
      <Heading bind="countLab" font="text" size={20} width={220} height={28} />
    </Gauge>
    <Sprite picture="images/windows/weekAct/ui/newPlayer/point" width={34} height={34} x={222} y={38} />
    <Words bind="scoreLab" size={24} width={80} height={34} x={284} y={38} align="left" />
    <TextButton bind="btn" width={164} height={76} size={28} x={250} y={-20} onClick="onClickBtn" />
    <Sprite bindNode="gotMark" picture={pictures.checkMark} width={66} height={58} x={250} y={-20} />
  </Panel>,
);

/** Points on the way bring a chest, or a single thing that lies open. */
export class NewPlayerActChallengeBoxItem extends BaseItem<NewbieSevenScoresRow> {
  chest!: RewardChest;
  card!: CommonRewardItem;

  private get isClaimed(): boolean {
    return !!GameData.NewbieData.sevenScoreGot[this.data.id];
  }

  override onData(): void {
    const marks = DataCfg.newbieSevenScores;
    // Chests stand at equal distances whatever their scores. With five rows the first stands at
    // 1/5 of 560, which is 112, and the last at the end of the bar, 560.
    this.node.x = ((this.itemID + 1) / marks.length) * BAR;
    const { isClaimed } = this;
    const isClaimable = canOpenBox(this.data);
    this.chest.init({ score: this.data.score, isClaimed, canGet: isClaimable });
    const [gift, ...more] = this.rewards;
    const isSingle = more.length === 0;
    this.chest.chest.node.active = !isSingle;
    this.card.node.active = isSingle;
    if (isSingle) this.card.data = { ...gift!, canPreview: false, isClaimable, isClaimed };
  }

  private get rewards(): RewardRecord[] {
    return transResDataToList(this.data.rewardType, this.data.rewardNum, true);
  }

  /**
   * A chest that cannot be opened now shows what it holds: several rewards in the chest's preview,
   * a single one in the item info. Otherwise the tap claims it.
   */
  onClickBox(): void {
    const { rewards } = this;
    if (!canOpenBox(this.data)) {
      if (rewards.length > 1) this.chest.preview(rewards, this.isClaimed);
      else showItemInfoView(rewards[0]!);
    } else {
      act(this, {
        post: ServerMsg.newbie_score,
        body: { id: this.data.id },
        reward: true,
        event: EventConst.NEW_PLAYER_ACT_UPDATE_VIEW,
      });
    }
  }
}
prefab(
  NewPlayerActChallengeBoxItem,
  <ComButton width={96} height={110} onClick="onClickBox">
    <RewardChest bind="chest" />
    <CommonRewardItem bind="card" scale={0.62} y={12} />
  </ComButton>,
);

/**
 * Length of the bar and of the chests' path, which must agree. The row of chests begins at 44 -
 * 280 = -236, the left end of a bar centred on 44. The layout below reads it while the module
 * loads, so it has to be declared before that.
 */
const BAR = 560;

/** Tasks for each of seven days, and chests for the points that they bring. */
export class NewPlayerActChallengeNode extends LivePart {
  scoreLab!: Label;
  bar!: ProgressBar;
  boxes!: BaseContent<NewbieSevenScoresRow>;
  days!: BaseContent<DayTab>;
  list!: BaseList<Task>;
  private chosen = 1;

  protected override events() {
    return { [EventConst.NEW_PLAYER_ACT_UPDATE_VIEW]: this.refresh };
  }

  /** Begins with today. */
  open(): void {
    // Limited to the last day: with seven days, a player on day 9 begins at day 7.
    this.choose(Math.min(SIGN_DAYS, GameData.NewbieData.nowDay));
  }

  /**
   * chosen is set first because draw marks the tab by it and tasks picks the list by it.
   */
  private choose(day: number): void {
    this.chosen = day;
    this.draw();
    this.list.setDataProviderDelay(this.tasks);
  }

  private refresh(): void {
    this.draw();
    this.list.refreshItems(this.tasks);
  }

  /**
   * A day missing from the data gives an empty list.
   */
  private get tasks(): Task[] {
    return inTaskOrder(GameData.NewbieData.sevenTask[this.chosen] ?? []);
  }

  private draw(): void {
    const { sevenTask, sevenScore } = GameData.NewbieData;
    const onPick = (day: number) => this.choose(day);
    // Object keys are strings, so +day makes them numbers before they are compared with chosen.
    // Whole-number keys are listed in ascending order, which puts the tabs in order of days.
    this.days.setData(Object.keys(sevenTask).map((day) => ({ day: +day, isChosen: +day === this.chosen, onPick })));
    this.scoreLab.text = sevenScore;
    const boxes = DataCfg.newbieSevenScores;
    // The marks go in with the score: the chests stand at equal steps, so a plain score divided by
    // the highest mark would not line up with them unless the marks were even too.
    this.bar.progress = trackShare(
      sevenScore,
      boxes.map(({ score }) => score),
    );
    this.boxes.setData(boxes);
  }
}

export default prefab(
  NewPlayerActChallengeNode,
  <node>
    <Onlookers who={[101, 102, 103]} size={0.42} centerX={0} bottom={16} />
    <Panel kind="window" left={20} right={20} top={0} height={146}>
      <Sprite picture="images/windows/weekAct/ui/newPlayer/point" width={64} height={64} x={-304} y={12} />
      <Words bind="scoreLab" font="text" size={26} width={90} height={36} x={-304} y={-36} />
      <Gauge bind="bar" width={BAR} height={26} x={44} y={-4} tint={0xffc94d} />
      <BaseContent bind="boxes" item={NewPlayerActChallengeBoxItem} width={0} height={0} x={44 - BAR / 2} y={2} />
    </Panel>
    <Layout
      direction="row"
      left={20}
      right={20}
      top={156}
      height={80}
      spacing={6}
      with={<BaseContent bind="days" item={DayTabItem} />}
    />
    <node
      left={20}
      right={20}
      top={246}
      bottom={0}
      with={<BaseList bind="list" item={NewPlayerActChallengeTaskItem} spacing={10} top={4} bottom={16} />}
    />
  </node>,
);
