/*
 * Lets the player leaf through the fisheries and move to one that is open. Three cards stand side
 * by side in a masked row: the centre one shows the current page, and its neighbours are filled in
 * advance and hidden. A turn slides the row by one card, then fill redraws the three around the
 * new page and puts the row back. Each card works out its own state from the fishery's data and
 * posts the change itself. The new scene is then announced through EventCenter and the view
 * destroyed.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Band, Dialog, Heading, TextButton, TurnButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { FishingData } from '../../data/state';
import {
  Component,
  type Label,
  Layout,
  Mask,
  type Node,
  prefab,
  RichText,
  Sprite,
  setGrey,
  Tween,
  tween,
} from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { taskState } from './gearTasks';

/**
 * Both the width of a card and the distance of a slide. The neighbours stand exactly this far from
 * the centre, so a full slide brings one of them into the middle.
 */
const CARD = 600;
const TASKS = [1, 2, 3];
/**
 * The same green as the #aeea70 in the text of a finished task; the two have to change together.
 */
const DONE = 0xaeea70;

interface FisheryRecord {
  index: number;
  data?: FishingData['smithyInfo']['smithy'][string];
}

/** A fishery: here already, open, or with what it still takes. */
export class FishingChangeItem extends Component {
  view!: Sprite;
  title!: Label;
  curNode!: Node;
  goNode!: Node;
  lockNode!: Node;
  lockLongNode!: Node;
  task1!: RichText;
  task2!: RichText;
  task3!: RichText;
  cnt1!: Label;
  cnt2!: Label;
  cnt3!: Label;
  check1!: Node;
  check2!: Node;
  check3!: Node;
  /**
   * Stays 0 until initData has found a fishery, and onClickGo relies on it.
   */
  private id = 0;

  initData({ index, data }: FisheryRecord): void {
    const row = DataProxy.getSmithInfoById(index);
    // Beyond either end there is no fishery: on page 1 the left card is asked for index 0. It
    // keeps its old content, which stays hidden because turn refuses to go there.
    if (!data || !row) return;
    this.id = index;
    this.title.text = t(row.name);
    this.view.picture = `images/windows/fishing/card_${row.scene}`;
    const isHere = index === GameData.FishingData.smithyInfo.currentSmithy;
    const isOpen = Number(data.unlock) > 0;
    // Keys are strings, and sorting them as text would put 10 before 9, so they become numbers
    // first.
    const tasks = Object.keys(data.Tasks)
      .map(Number)
      .sort((a, b) => a - b);
    // Exactly one of these four nodes is active. Being here comes first, then being open; a closed
    // fishery shows its tasks, or the long notice when it has none.
    this.curNode.active = isHere;
    this.goNode.active = !isHere && isOpen;
    this.lockNode.active = !isHere && !isOpen && tasks.length > 0;
    this.lockLongNode.active = !isHere && !isOpen && tasks.length === 0;
    const lines = [
      [this.task1, this.cnt1, this.check1],
      [this.task2, this.cnt2, this.check2],
      [this.task3, this.cnt3, this.check3],
    ] as const;
    lines.forEach(([text, count, check], i) => {
      // There are three lines whatever the number of tasks. With two tasks the third uuid is
      // undefined, its state is null and its line is emptied; a fourth task would not be shown.
      const uuid = tasks[i];
      const state = uuid === undefined ? null : taskState(uuid, data.Tasks[uuid]!);
      // A finished task is coloured as a whole. For an open one, state.text is given a function
      // that wraps just the value in yellow.
      text.text = state
        ? state.isDone
          ? `<color=#aeea70>${state.text()}</c>`
          : state.text((value) => `<color=#f5e02d>${value}</c>`)
        : '';
      count.text = state ? (state.isDone ? t('DIAOYU_98') : `${state.progress}/${state.target}`) : '';
      count.node.color = state?.isDone ? DONE : colors.white;
      check.active = !!state?.isDone;
      // The parent is the box around the mark. It is hidden for an unused line, while an
      // unfinished task keeps an empty box.
      check.parent!.active = !!state;
    });
  }

  onClickGo(): void {
    // The button is shown only after initData has found the row for this id, hence the `!`.
    const { scene } = DataProxy.getSmithInfoById(this.id)!;
    act(this, {
      post: ServerMsg.smithy_smithy_change,
      body: { id: this.id },
      done: () => {
        // The scene goes out before the view is destroyed. The card holds no reference to its view
        // and therefore names it by path.
        EventCenter.dispatchEvent(EventConst.FISHING_CHANGE_MAP, scene);
        ViewManager._ins.destroyView('windows/fishing/FishingChangeView');
      },
    });
  }
}
// The names built from n, such as check1, task1 and cnt1, must match the fields of
// FishingChangeItem. The three lines stand at y 40, -32 and -104.
prefab(
  FishingChangeItem,
  <node width={CARD} height={620}>
    <Sprite picture={pictures.window} width={584} height={624} />
    <Sprite bind="view" width={560} height={600} />
    <Band bind="title" size={32} width={400} height={86} y={258} />
    <Sprite bindNode="curNode" picture={pictures.pill} width={300} height={60} y={-220}>
      <Heading text="DIAOYU_96" size={26} width={260} height={40} color={0xb5f373} />
    </Sprite>
    <node bindNode="goNode" y={-220}>
      <TextButton text="TASK_INFO_7" kind="confirm" width={240} onClick="onClickGo" />
    </node>
    <Sprite bindNode="lockNode" picture="images/kit/panel_dark" width={520} height={320} y={-110}>
      <Heading text="DIAOYU_95" size={26} width={440} height={40} y={118} color={colors.gold} />
      {TASKS.map((n) => (
        <node y={112 - 72 * n}>
          <Sprite picture={pictures.checkBox} width={34} height={34} x={-228}>
            <Sprite bindNode={`check${n}`} picture={pictures.checkMark} width={36} height={32} x={3} y={4} />
          </Sprite>
          <RichText bind={`task${n}`} fontSize={23} maxWidth={310} x={-200} anchorX={0} />
          <Heading bind={`cnt${n}`} font="text" size={22} width={126} height={36} x={186} />
        </node>
      ))}
    </Sprite>
    <Sprite bindNode="lockLongNode" picture="images/kit/panel_dark" width={520} height={120} y={-200}>
      <Words text="DIAOYU_99" size={25} width={470} height={80} fit="shrinkWrap" color={colors.white} />
    </Sprite>
  </node>,
);

/** Where to fish. */
export class FishingChangeView extends BaseView {
  row!: Node;
  left!: FishingChangeItem;
  centre!: FishingChangeItem;
  right!: FishingChangeItem;
  leftBtn!: ComButton;
  rightBtn!: ComButton;
  lockLab!: Label;
  points!: Layout;
  lockNode!: Node;
  /**
   * Counts from 1 and doubles as the key into `smithy`, so the keys have to run from 1 to `count`
   * without gaps.
   */
  private page = 1;

  override onOpen(): void {
    this.page = GameData.FishingData.smithyInfo.currentSmithy;
    this.fill();
  }

  private get count(): number {
    return Object.keys(GameData.FishingData.smithyInfo.smithy).length;
  }

  /**
   * Also the last step of a turn. Redrawing the cards and resetting the row happen in the same
   * call, so the card that has just slid in is replaced by a centre card with the same content and
   * no jump is seen.
   */
  private fill(): void {
    const { smithy } = GameData.FishingData.smithyInfo;
    [this.left, this.centre, this.right].forEach((card, i) => {
      // On page 3 the cards get 2, 3 and 4.
      const index = this.page - 1 + i;
      card.initData({ index, data: smithy[index] });
      card.node.active = card === this.centre;
    });
    this.row.x = 0;
    this.lockNode.active = false;
    for (const [button, isOn] of [
      [this.leftBtn, this.page > 1],
      [this.rightBtn, this.page < this.count],
    ] as const) {
      button.interactable = isOn;
      setGrey(button.node, !isOn);
    }
    // The layout holds seven points, and those beyond the number of fisheries are hidden. The
    // child named 'point' marks the current page.
    this.points.node.children.forEach((point, i) => {
      point.active = i < this.count;
      point.getChild('point')!.active = i + 1 === this.page;
    });
    // A page without data or without an unlock value gives NaN and counts as closed.
    const isOpen = Number(smithy[this.page]?.unlock) > 0;
    setText(this.lockLab, isOpen ? 'LEADER_RANK_28' : 'LEADER_RANK_40');
    this.lockLab.node.color = isOpen ? colors.good : colors.inkSoft;
  }

  private turn(way: number): void {
    // Tested before anything changes, so a refused turn leaves the page, the row and the cover as
    // they were.
    if (this.page + way < 1 || this.page + way > this.count) return;
    for (const card of [this.left, this.right]) card.node.active = true;
    // Changed before the slide starts, because fill reads it when the slide ends. From page 2 with
    // way 1 the row moves to -600, and fill then draws 2, 3 and 4 around page 3.
    this.page += way;
    // Covers the dialog during the half second of the slide, so that no second turn and no press
    // on a moving card gets through. fill takes it away again.
    this.lockNode.active = true;
    Tween.stopOf(this.row);
    tween(this.row)
      .to(0.5, { x: -way * CARD }, 'expoInOut')
      .call(() => this.fill())
      .start();
  }

  onClickLeft(): void {
    this.turn(-1);
  }
  onClickRight(): void {
    this.turn(1);
  }
}

/**
 * lockNode comes last in order to lie above everything else, and is far larger than the dialog so
 * that it catches clicks beside it as well. It starts inactive.
 */
export default prefab(
  FishingChangeView,
  <Dialog title="DIAOYU_97" width={700} height={860}>
    <node width={640} height={640} y={46} with={<Mask />}>
      <node bindNode="row">
        <FishingChangeItem bind="left" x={-CARD} />
        <FishingChangeItem bind="centre" />
        <FishingChangeItem bind="right" x={CARD} />
      </node>
    </node>
    <TurnButton bind="leftBtn" way={-1} x={-322} y={46} onClick="onClickLeft" />
    <TurnButton bind="rightBtn" way={1} x={322} y={46} onClick="onClickRight" />
    <Words bind="lockLab" font="title" size={28} width={300} height={42} y={-310} />
    <Layout bind="points" direction="row" width={400} height={30} y={-362} spacing={14}>
      {[1, 2, 3, 4, 5, 6, 7].map(() => (
        <Sprite picture="images/windows/fishing/ui/page" width={26} height={26}>
          <Sprite name="point" picture="images/windows/fishing/ui/page_here" width={26} height={26} />
        </Sprite>
      ))}
    </Layout>
    <ComButton bindNode="lockNode" width={1500} height={3000} pressScale={1} isLockRepeat={false} active={false} />
  </Dialog>,
);
