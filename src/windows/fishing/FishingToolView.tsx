/*
 * Shows four tools in a strip and, for the chosen one, either the enhancing page or the refining
 * page. Control runs from initView through checkTool and initToggle to the page's own drawing
 * method. A click on a tool or a tab enters that chain part way. _clickToolIdx and _indexToggle
 * hold the choice and survive a redraw. A Mode travels down the chain after a server action and
 * decides whether the shine plays, and where. Items do not call the view but dispatch events,
 * which it turns into a selection or a tip.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CheckLine, Dialog, Gauge, Heading, IconButton, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { Const } from '../../data/Const';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import type { FishingAttr, FishingGear } from '../../data/state';
import {
  type Label,
  Layout,
  type Node,
  type Point,
  type ProgressBar,
  prefab,
  RichText,
  Skeleton,
  Sprite,
  setGrey,
  type Toggle,
} from '../../engine';
import { act } from '../../manager/act';
import { setClientFlag } from '../../manager/clientFlags';
import { hideTopCoinView, showTopCoinView } from '../../manager/openers';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { textKeys } from '../../module/i18n/keys';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { grow } from '../../module/motion';
import { taskState } from './gearTasks';
import { attrName, getValLab, getValLab2 } from './gearValues';

const TOP_TIER = 6;
/**
 * The usual offset of the bubble, and the right limit it may reach in the coordinates of the tip's
 * parent. At width 360 a tip at x 60 gets min(170, 350 - 180 - 60) = 110, which puts its right
 * edge at 60 + 110 + 180 = 350. A tip at x -270 keeps 170.
 */
const TIP_X = 170;
const TIP_END = 350;
const CHOSEN = 0xfffaab;
const UNCHOSEN = 0xced7f0;

/** One of the four tools. */
class FishingToolItem extends BaseItem<FishingGear | null> {
  back!: Sprite;
  icon!: Sprite;
  levelLab!: Label;
  nameLab!: Label;
  redpoint!: Node;
  topMark!: Node;

  override onData(): void {
    // One that the server says nothing of leaves its place empty.
    this.node.opacity = this.data ? 255 : 0;
    // Records are reused by place, and an empty place has no icon to read. The opacity was set
    // first, so the cell is already invisible here.
    if (!this.data) return;
    // The second and third entries are the tier and the level. The first is not used.
    const [, tier, level] = this.data.icon;
    this.back.picture = paths.getItemBg(tier - 1, '');
    // itemID counts from 0 and the picture names from 1, so the first tool at tier 3 uses
    // tool_1_3.
    this.icon.picture = `images/windows/fishing/tools/tool_${this.itemID + 1}_${tier}`;
    this.levelLab.text = t('UI_HERO_2', level);
    setText(this.nameLab, textKeys.fishingTool(this.itemID));
    this.redpoint.active = !!this.data.dot;
    this.topMark.active = tier >= TOP_TIER;
  }

  /**
   * An invisible cell can still be clicked, so the empty place is turned away here as well.
   */
  onClickBtnTool() {
    if (!this.data) return false;
    // The view listens for this and does the selecting, since the highlight and the pages belong
    // to it.
    EventCenter.dispatchEvent(EventConst.FISHING_TOOL_CHECK_ITEM, this.itemID);
  }
}
prefab(
  FishingToolItem,
  <ComButton width={150} height={180} pressScale={0.96} onClick="onClickBtnTool">
    <Sprite bind="back" width={122} height={122} y={14} />
    <Sprite bind="icon" width={108} height={108} y={16} />
    <Heading bindNode="topMark" plain="MAX" size={20} x={-36} y={64} color={colors.gold} />
    <Sprite picture={pictures.pill} width={104} height={32} y={-40}>
      <Heading bind="levelLab" font="text" size={20} width={92} height={28} />
    </Sprite>
    <Heading bind="nameLab" size={22} width={144} height={32} y={-80} />
    <RedDot bindNode="redpoint" right={4} top={8} />
  </ComButton>,
);

interface PropRow {
  uuid: number;
  now: number;
  /** None when it grows no further. */
  next: number | null;
}

/** Shows what an attribute does, at its name. */
function explain(label: Label, uuid: number): void {
  // Finds a point 12 to the left of the label's left edge and 14 up, in world coordinates because
  // the tip lives under another parent. With width 230 and anchor 0 the local x is -12; with
  // anchor 0.5 it would be -127.
  const { width, anchorX } = label.node;
  const pos = label.node.toWorld({ x: -width * anchorX - 12, y: 14 });
  EventCenter.dispatchEvent(EventConst.FISHING_TOOL_CHECK_PROP_TIP, {
    pos,
    desc: t(DataProxy.getSmithForgeAttrs(uuid)?.describe ?? ''),
  });
}

/** What a tool gives now, and what it will give. */
class FishingToolPropItem extends BaseItem<PropRow> {
  stripe!: Node;
  typeLab!: Label;
  nowLab!: Label;
  nextLab!: Label;

  override onData(): void {
    const { uuid, now, next } = this.data;
    const display = DataProxy.getSmithForgeAttrs(uuid)?.display;
    // Rows count from 0, so the second, fourth and later even rows get the stripe.
    this.stripe.active = this.itemID % 2 === 1;
    this.typeLab.text = attrName(uuid);
    this.nowLab.text = getValLab2(now, display);
    // Null means the attribute has no further value, and a text takes the place of the number. A
    // next value of 0 would still be written as a number.
    this.nextLab.text = next === null ? t('UI_STANDARD_16') : getValLab2(next, display);
  }

  onClickBtnPropTip(): void {
    explain(this.typeLab, this.data.uuid);
  }
}
const TipButton = () => (
  <IconButton
    picture={pictures.help}
    width={36}
    height={36}
    x={-284}
    isLockRepeat={false}
    onClick="onClickBtnPropTip"
  />
);
prefab(
  FishingToolPropItem,
  <node width={620} height={50}>
    <Sprite bindNode="stripe" picture={pictures.row} width={620} height={48} />
    <TipButton />
    <Words bind="typeLab" size={24} x={-258} anchorX={0} width={230} height={36} align="left" />
    <Words bind="nowLab" size={24} width={130} height={36} x={60} />
    <Words bind="nextLab" size={24} width={170} height={36} x={220} color={colors.good} />
  </node>,
);

/**
 * Colours by attrQuality, which counts from 1: quality 1 takes the first entry and 5 the last.
 * Qualities outside the list fall back to plain ink.
 */
const refined = [colors.ink, 0x1f6fc4, 0x8a3fd0, 0xb36a00, 0xc0302c];

/** A line of a refining. */
class FishingToolPropAdItem extends BaseItem<FishingAttr> {
  typeLab!: Label;
  valLab!: Label;

  override onData(): void {
    const { attrUuid, attrNum, attrQuality, display } = this.data;
    this.typeLab.text = attrName(attrUuid);
    this.valLab.text = getValLab(attrNum, display);
    this.valLab.node.color = refined[attrQuality - 1] ?? colors.ink;
  }

  onClickBtnPropTip(): void {
    explain(this.typeLab, this.data.attrUuid);
  }
}
prefab(
  FishingToolPropAdItem,
  <node width={290} height={46}>
    <IconButton
      picture={pictures.help}
      width={32}
      height={32}
      x={-126}
      isLockRepeat={false}
      onClick="onClickBtnPropTip"
    />
    <Words bind="typeLab" size={21} x={-104} anchorX={0} width={146} height={34} align="left" />
    <Words bind="valLab" font="title" size={22} width={90} height={34} x={94} />
  </node>,
);

/**
 * What led to a redraw. The order matters, because initToggle treats everything from Replaced
 * upwards as a change on the refining page.
 */
enum Mode {
  Plain,
  Upgraded,
  Replaced,
  Refined,
}

/**
 * The values must stay one below the parameters '1' and '2' of the tab buttons, and in the order
 * of page1 and page2.
 */
enum Page {
  Enhance,
  Refine,
}

/** Rod, float, hook and line: enhanced, advanced and refined. */
export class FishingToolView extends BaseView {
  ToolList!: BaseContent<FishingGear | null>;
  CheckItem!: Node;
  TipProp!: Node;
  TipPropLab!: Label;
  TipBubble!: Node;
  page1!: Sprite;
  page2!: Sprite;
  UpNode!: Node;
  WashingNode!: Node;
  LvLab!: Label;
  UpProps!: BaseContent<PropRow>;
  UpItem!: Node;
  UpCostLab!: Label;
  UpDot!: Node;
  AdvancedItem!: Node;
  TaskLab!: RichText;
  TaskProgress!: ProgressBar;
  TaskProCnt!: Label;
  AdvancedBtn!: Node;
  AdvancedDot!: Node;
  shine!: Skeleton;
  AdOldProp!: BaseContent<FishingAttr>;
  AdNewProp!: BaseContent<FishingAttr>;
  TipNullOld!: Node;
  TipNullNew!: Node;
  AdBtnNode!: Node;
  AdBtnCostIcon!: Sprite;
  AdBtnCost!: Label;
  AdToggle!: Toggle;
  AdBtnLab!: Label;
  /**
   * Position in the strip from 0. Tool ids start at 1, so lookups and requests add 1.
   */
  private _clickToolIdx = 0;
  private _indexToggle = Page.Enhance;

  protected override events() {
    return {
      // Wrapped so that the index alone reaches checkTool. Its second parameter is the mode, which
      // stays Plain for a click.
      [EventConst.FISHING_TOOL_CHECK_ITEM]: (index: number) => this.checkTool(index),
      [EventConst.FISHING_TOOL_CHECK_PROP_TIP]: this.showTip,
    };
  }

  override onOpen(): void {
    showTopCoinView(this, [ResourceType.Diamond, ResourceType.Cast]);
    this.initView();
  }

  override onClose(): void {
    hideTopCoinView(this);
  }

  /**
   * Undefined when the server has sent nothing for this place. Both page methods check for that
   * before drawing.
   */
  private get tool(): FishingGear | undefined {
    return GameData.FishingData.smithyToolInfo[this._clickToolIdx + 1];
  }

  /**
   * Redraws everything, strip included, while keeping the chosen tool and page. Shine and tip are
   * put away first so that neither lingers from before; a shine called for by the mode starts
   * later in the chain.
   */
  private initView(mode = Mode.Plain): void {
    this.shine.node.active = false;
    this.TipProp.active = false;
    const tools = GameData.FishingData.smithyToolInfo;
    // Goes through the ids and not the object's own keys, so a missing tool becomes null and the
    // others keep their places.
    this.ToolList.setData([1, 2, 3, 4].map((id) => tools[id] ?? null));
    // The layout is forced now because checkTool reads the cell's x to place the frame. Without it
    // the position could still be the one from before the layout ran.
    this.ToolList.node.getComponent(Layout)!.force();
    this.checkTool(this._clickToolIdx, mode);
  }

  private checkTool(index = 0, mode = Mode.Plain): void {
    const cells = this.ToolList._items as FishingToolItem[];
    const cell = cells[index];
    // Without a cell nothing changes, so _clickToolIdx never points past the strip.
    if (!cell) return;
    for (const one of cells) one.nameLab.node.color = one === cell ? CHOSEN : UNCHOSEN;
    // Must be set before initToggle, since the pages read the tool through this index.
    this._clickToolIdx = index;
    this.CheckItem.x = cell.node.x;
    this.initToggle(this._indexToggle, mode);
  }

  onClickToggle(parameter: string) {
    // '1' becomes Page.Enhance and '2' becomes Page.Refine. Clicking the tab already open does
    // nothing.
    const page = Number(parameter) - 1;
    if (page === this._indexToggle) return false;
    this._indexToggle = page;
    this.initToggle(this._indexToggle);
  }

  private initToggle(page: Page, mode = Mode.Plain): void {
    this.UpNode.active = page === Page.Enhance;
    this.WashingNode.active = page === Page.Refine;
    [this.page1, this.page2].forEach((button, i) => {
      button.picture = `images/windows/fishing/ui/tool/tool_toggle_${i === page ? 2 : 1}`;
    });
    // The mode must belong to the page now shown. If the player has moved to refining before an
    // upgrade is answered, Upgraded plays nothing there, and the refining modes likewise stay
    // silent on the enhancing page.
    const shines = page === Page.Enhance ? mode === Mode.Upgraded : mode >= Mode.Replaced;
    if (shines) this.playShine(mode);
    if (page === Page.Enhance) this.initUpNode();
    else this.initWashingNode();
  }

  private playShine(mode: Mode): void {
    const { node } = this.shine;
    node.active = true;
    // Replaced shines near the left column, where the current lines are, and Refined near the
    // right one with the new lines. Upgraded has no entry in the map, so it takes x 0, and it sits
    // higher at y 60.
    node.setPosition(
      { [Mode.Replaced]: -156, [Mode.Refined]: 156 }[mode as number] ?? 0,
      mode === Mode.Upgraded ? 60 : 20,
    );
    this.shine.play('show', false, () => {
      node.active = false;
    });
    if (mode === Mode.Upgraded) SoundManager._ins.playEffect(SoundType.hero_upgrade);
  }

  /**
   * Fills the rows of present and next values, then shows one of two footers. A cost other than 0
   * means an ordinary enhancement, and a cost of 0 means the tool must advance through a task. At
   * the top, with cost 0 and no next values, neither footer shows.
   */
  private initUpNode(): void {
    const { tool } = this;
    if (!tool) return;
    const [, tier, level] = tool.icon;
    const { currFixedAttr: now, nextFixedAttr: next = {} } = tool;
    // A missing nextFixedAttr was replaced by an empty object above, so both forms count as the
    // top.
    const isTop = Object.keys(next).length === 0;
    const attrs = Object.keys(now).map(Number);
    this.LvLab.text = t('DIAOYU_52', tier, level);
    // Rows come from the present attributes in ascending id. One that appears in the next values
    // alone gets no row, and one missing from them gets null.
    this.UpProps.setData(
      attrs.sort((a, b) => a - b).map((uuid) => ({ uuid, now: now[uuid]!, next: next[uuid] ?? null })),
    );
    const owned = DataProxy.getResourceCnt(ResourceType.Cast);
    this.UpItem.active = tool.cost !== 0;
    this.UpCostLab.text = tool.cost;
    this.UpCostLab.node.color = tool.cost > owned ? colors.bad : colors.ink;
    // Equality counts as enough, matching the colour above: a cost of 30 with 30 owned shows the
    // dot and ink, with 29 no dot and the bad colour.
    this.UpDot.active = tool.cost <= owned;
    this.AdvancedItem.active = tool.cost === 0 && !isTop;
    // The task map is read as its first pair, the task's id and the count reached so far. An empty
    // map gives 0 and 0.
    const [uuid = 0, counted = 0] = Object.entries(tool.task)[0] ?? [];
    const task = taskState(Number(uuid), counted);
    // Everything below belongs to the task, so a tool without one is finished here.
    if (!task) return;
    this.AdvancedDot.active = task.isDone;
    setGrey(this.AdvancedBtn, !tool.dot);
    this.TaskLab.text = task.text();
    // The bar is capped at full while the text is not. A count of 7 for a target of 5 fills the
    // bar and reads 7/5.
    this.TaskProgress.progress = Math.min(1, task.progress / task.target);
    this.TaskProCnt.text = `${task.progress}/${task.target}`;
  }

  /**
   * Shows the lines in force beside the newly refined ones, which wait until the player takes them
   * over. The button for that appears when there are new lines, and the refining button changes
   * its text at the same time.
   */
  private initWashingNode(): void {
    // The stored value is 1 for diamonds. A 2 or no value at all leaves the toggle off. It has to
    // be set before refreshAdCost, which takes the currency from it.
    this.AdToggle.isOn = GameData.PlayerData.clientData[Const.SMITHY_TOOL_RECORD] === 1;
    const { tool } = this;
    if (!tool) return;
    const { currRecoinAttr: old, newRecoinAttr: fresh } = tool;
    this.TipNullOld.active = old.length === 0;
    this.AdOldProp.setData(old);
    this.TipNullNew.active = fresh.length === 0;
    this.AdNewProp.setData(fresh);
    this.AdBtnNode.active = fresh.length > 0;
    setText(this.AdBtnLab, fresh.length > 0 ? 'DIAOYU_74' : 'DIAOYU_51');
    this.refreshAdCost();
  }

  /**
   * The toggle decides both currency and price, so this runs when the page is drawn and again when
   * the toggle changes. The price turns to the bad colour when it exceeds what is owned.
   */
  private refreshAdCost(): void {
    const { toolRefreshDiamond, toolRefreshCast } = DataCfg.constConfig;
    const [coin, price] = this.AdToggle.isOn
      ? [ResourceType.Diamond, toolRefreshDiamond]
      : [ResourceType.Cast, toolRefreshCast];
    this.AdBtnCostIcon.picture = paths.getItemIcon(coin);
    this.AdBtnCost.text = price;
    this.AdBtnCost.node.color = price > DataProxy.getResourceCnt(coin) ? colors.bad : colors.ink;
  }

  onClickToggleDiamond(): void {
    // Off is stored as 2 and not removed. The price is then redrawn at once, without waiting for
    // anything from the server.
    setClientFlag(Const.SMITHY_TOOL_RECORD, this.AdToggle.isOn ? 1 : 2);
    this.refreshAdCost();
  }

  /**
   * Serves both the enhancing and the advancing button. The request carries the tool's id alone,
   * so the tool's state decides which of the two it is.
   */
  onClickBtnUp(): void {
    act(this, {
      post: ServerMsg.smithy_tool_upgrade,
      body: { id: this._clickToolIdx + 1 },
      event: EventConst.FISHING_TOOL_UPGRADE,
      // Starts from initView because the strip shows tier, level and dot, which an upgrade can
      // change.
      then: () => this.initView(Mode.Upgraded),
      done: () => Toast.show(t('LEADER_RANK_50')),
    });
  }

  /**
   * Sends the currency the toggle stands on at the click, the same choice refreshAdCost priced.
   */
  onClickBtnWashing(): void {
    act(this, {
      post: ServerMsg.smithy_tool_recoin,
      body: { id: this._clickToolIdx + 1, payType: this.AdToggle.isOn ? ResourceType.Diamond : ResourceType.Cast },
      // Starts at checkTool, so the selected page is redrawn without filling the strip again.
      // Refined puts the shine over the new lines.
      then: () => this.checkTool(this._clickToolIdx, Mode.Refined),
    });
  }

  onClickBtChange(): void {
    act(this, {
      post: ServerMsg.smithy_tool_change_attr,
      body: { id: this._clickToolIdx + 1 },
      // Replaced puts the shine on the left, over the lines now in force.
      then: () => this.checkTool(this._clickToolIdx, Mode.Replaced),
    });
  }

  private showTip({ pos, desc }: { pos: Point; desc: string }): void {
    // The position arrives in world coordinates from explain and is turned into those of the tip's
    // parent, the space setPosition works in.
    const at = this.TipProp.parent!.toLocal(pos);
    this.TipProp.setPosition(at.x, at.y);
    this.TipPropLab.text = desc;
    // A tip on the right stays within the panel.
    this.TipBubble.x = Math.min(TIP_X, TIP_END - this.TipBubble.width / 2 - at.x);
    grow(this.TipProp, 0.3);
  }

  onClickBtnCloseTip(): void {
    this.TipProp.active = false;
  }

  onClickBtnHelp(): void {
    ViewManager._ins.showView(ViewType.FishingToolPropView);
  }
}

/**
 * The two footers UpItem and AdvancedItem share the same place at y -296. That works because
 * initUpNode makes at most one of them visible.
 */
const Page1 = () => (
  <node bindNode="UpNode">
    <Panel kind="inset" width={640} height={284} y={-42}>
      <Words bind="LvLab" font="title" size={26} width={230} height={38} x={-184} y={114} />
      <Words text="LEADER_RANK_18" size={21} width={150} height={32} x={60} y={114} color={colors.inkSoft} />
      <Words text="LEADER_RANK_19" size={21} width={170} height={32} x={220} y={114} color={colors.inkSoft} />
      <Layout
        direction="column"
        width={620}
        height={210}
        y={-16}
        spacing={2}
        justify="start"
        with={<BaseContent bind="UpProps" item={FishingToolPropItem} />}
      />
    </Panel>
    <node bindNode="UpItem" y={-296}>
      <Layout direction="row" width={300} height={46} y={56} spacing={8}>
        <Sprite picture="images/commonItem/icon_cast" width={44} height={44} />
        <Words bind="UpCostLab" font="title" size={28} />
      </Layout>
      <TextButton text="UI_STANDARD_9" width={260} y={-22} onClick="onClickBtnUp">
        <RedDot bindNode="UpDot" />
      </TextButton>
    </node>
    <node bindNode="AdvancedItem" y={-296}>
      <Words text="DIAOYU_53" font="title" size={26} width={400} height={38} y={86} />
      <RichText bind="TaskLab" fontSize={24} maxWidth={600} align="center" color={colors.ink} y={52} />
      <Gauge bind="TaskProgress" width={420} height={30} y={16} />
      <Heading bind="TaskProCnt" font="text" size={21} width={200} height={30} y={16} />
      <TextButton bindNode="AdvancedBtn" text="UI_HERO_3" width={260} y={-54} onClick="onClickBtnUp">
        <RedDot bindNode="AdvancedDot" />
      </TextButton>
    </node>
  </node>
);

/**
 * One column of refined lines, used twice: on the left for the current lines and on the right for
 * the new ones.
 */
const Lines = ({
  x,
  title,
  bind,
  none,
  text,
}: {
  x: number;
  title: TextKey;
  /**
   * Names the field of FishingToolView that receives the list, so it must match AdOldProp or
   * AdNewProp exactly.
   */
  bind: string;
  /**
   * Names the field for the text shown while the column is empty. initWashingNode switches it by
   * the number of lines.
   */
  none: string;
  text: TextKey;
}) => (
  <Panel kind="inset" width={306} height={270} x={x} y={-36}>
    <Words text={title} font="title" size={25} width={240} height={38} y={110} />
    <Layout
      direction="column"
      width={290}
      height={200}
      y={-20}
      spacing={6}
      with={<BaseContent bind={bind} item={FishingToolPropAdItem} />}
    />
    <Words bindNode={none} text={text} size={23} width={250} height={90} fit="shrinkWrap" color={colors.inkSoft} />
  </Panel>
);

/**
 * The two pages lie over the same area, and initToggle shows one of them. The tip brings its own
 * button of 1500 by 3000, far larger than the dialog of 710 by 880, so a click beside the bubble
 * closes the tip.
 */
export default prefab(
  FishingToolView,
  <Dialog title="DIAOYU_49" width={710} height={880}>
    <Sprite picture="images/kit/panel_dark" width={666} height={190} y={293} />
    <Sprite bindNode="CheckItem" picture="images/kit/glow_frame" width={158} height={158} y={309} />
    <Layout
      direction="row"
      width={660}
      height={180}
      y={295}
      spacing={12}
      with={<BaseContent bind="ToolList" item={FishingToolItem} />}
    />
    <Layout direction="row" width={640} height={76} y={146} spacing={16}>
      {(
        [
          ['page1', '1', 'UI_STANDARD_9'],
          ['page2', '2', 'DIAOYU_51'],
        ] as const
      ).map(([bind, parameter, text]) => (
        <ComButton
          width={230}
          height={68}
          parameter={parameter}
          pressScale={1}
          onClick="onClickToggle"
          with={<Sprite bind={bind} />}
        >
          <Heading text={text} size={26} width={190} height={42} y={3} />
        </ComButton>
      ))}
      <TextButton text="DW_INFO_2" kind="neutral" size={25} width={150} height={70} onClick="onClickBtnHelp" />
    </Layout>
    <Page1 />
    <node bindNode="WashingNode">
      <Lines x={-158} title="DIAOYU_69" bind="AdOldProp" none="TipNullOld" text="DIAOYU_71" />
      <Lines x={158} title="DIAOYU_70" bind="AdNewProp" none="TipNullNew" text="DIAOYU_72" />
      <CheckLine bind="AdToggle" text="DIAOYU_73" width={420} y={-206} onChange="onClickToggleDiamond" />
      <Layout direction="row" width={640} height={130} y={-308} spacing={20}>
        <node bindNode="AdBtnNode" width={250} height={130}>
          <TextButton text="DIAOYU_75" kind="confirm" width={240} y={20} onClick="onClickBtChange" />
        </node>
        <node width={270} height={130}>
          <TextButton labelBind="AdBtnLab" width={270} size={27} y={20} onClick="onClickBtnWashing" />
          <Layout direction="row" width={200} height={42} y={-46} spacing={8}>
            <Sprite bind="AdBtnCostIcon" width={40} height={40} />
            <Words bind="AdBtnCost" font="title" size={26} />
          </Layout>
        </node>
      </Layout>
    </node>
    <Skeleton bind="shine" path="spine/windows/fishing/shine" scale={0.6} active={false} />
    <node bindNode="TipProp" active={false}>
      <ComButton width={1500} height={3000} pressScale={1} isLockRepeat={false} onClick="onClickBtnCloseTip" />
      <Sprite bindNode="TipBubble" picture={pictures.bubble} width={360} height={100} x={TIP_X} y={66}>
        <Words bind="TipPropLab" size={23} width={320} height={70} y={6} fit="shrinkWrap" />
      </Sprite>
    </node>
  </Dialog>,
);
