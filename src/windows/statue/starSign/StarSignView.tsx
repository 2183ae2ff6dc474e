/*
 * Shows one star sign at a time: its marks joined by lines, its level with the cost of the next
 * one, and what a full set of marks gives. The field shown decides which sign is drawn, and nearly
 * everything else is read afresh from GameData and the helpers of StarSignCtl. refreshUI redraws
 * all of it, while refreshStarSignUI covers the level texts and setDot the buttons, cost and dots.
 * Clicks either end in a toast or go to the server, and the answer leads back to these redraws.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { getAttrName } from '../../../common/attributes';
import { CommonCoinNeedItem } from '../../../common/CommonCoinNeedItem';
import { FullScreen, Panel, RedDot, TextButton, Words } from '../../../common/kit';
import { TabBar } from '../../../common/TabBar';
import { colors, pictures } from '../../../common/theme';
import { qualityColor } from '../../../data/Const';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import type { StarLinksRow } from '../../../data/tables';
import { FuncActivity, FuncModel, isUnlockFunction } from '../../../data/unlock';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { Toast, Toast2 } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { formatNum } from '../../../module/tools/numbers';
import { type PlacedSlot, StarMarkCell } from './StarMarkCell';
import {
  canPayLevel,
  getLineData,
  getMinStarMain,
  getStarDecomposable,
  hasSignDot,
  isSignOpen,
  levelCaps,
  signUnlockLevel,
  slotsOf,
} from './StarSignCtl';

/**
 * Height of the unscaled sky. onOpen divides the height of the room by it, so a room of 450 gives
 * a scale of 0.75, and one above 600 stays at 1.
 */
const SKY = 600;

/**
 * Used for a point in the sky and, in the lists of lines, for a pair of place numbers that count
 * from 1.
 */
type Place = readonly [x: number, y: number];

/** Where the six marks of each sign stand, and which of them are joined. */
const figures: Record<number, { places: readonly Place[]; lines: readonly Place[] }> = {
  1: {
    places: [
      [30, 180],
      [-42, 85],
      [92, 18],
      [-30, -61],
      [-158, -125],
      [56, -170],
    ],
    lines: [
      [1, 2],
      [2, 3],
      [3, 4],
      [4, 5],
      [5, 6],
    ],
  },
  2: {
    places: [
      [17, 156],
      [-2, 6],
      [-131, -5],
      [130, 107],
      [-55, -176],
      [99, -84],
    ],
    lines: [
      [1, 2],
      [3, 2],
      [4, 2],
      [5, 2],
      [6, 2],
    ],
  },
  3: {
    places: [
      [-169, 20],
      [-58, -92],
      [-146, -204],
      [18, -246],
      [103, -1],
      [159, -132],
    ],
    lines: [
      [1, 2],
      [3, 2],
      [3, 4],
      [2, 5],
      [5, 6],
    ],
  },
  4: {
    places: [
      [-11.5, 233],
      [-11.5, 118],
      [-11.5, 4],
      [-130, 4],
      [107, 4],
      [-11.5, -225],
    ],
    lines: [
      [1, 2],
      [2, 3],
      [4, 3],
      [5, 3],
      [3, 6],
    ],
  },
};

/**
 * One joint between two marks. Both ends are points in the sky, and quality picks the picture.
 */
interface Line {
  from: Place;
  to: Place;
  quality: number;
}
class StarLine extends BaseItem<Line> {
  line!: Sprite;

  override onData(): void {
    const { from, to, quality } = this.data;
    const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
    this.line.picture = `images/windows/hero/ui/emblem_line_${quality}`;
    // The sprite sits at the midpoint and is as wide as the distance, so it reaches both ends.
    // From [30, 180] to [-42, 85] the differences are -72 and -95: it stands at (-6, 132.5), about
    // 119 wide and turned by about -127 degrees.
    this.node.setPosition(from[0] + dx / 2, from[1] + dy / 2);
    this.node.width = Math.hypot(dx, dy);
    this.node.angle = (Math.atan2(dy, dx) * 180) / Math.PI;
  }
}
// The width here is only a starting value, as onData sets the length of each line.
prefab(StarLine, <Sprite bind="line" width={100} height={14} />);

/**
 * The view hands its own choose down with the data, so a button needs no reference to the view.
 */
interface SignChoice {
  type: number;
  isShown: boolean;
  choose: (type: number) => void;
}
class SignButton extends BaseItem<SignChoice> {
  back!: Sprite;
  icon!: Sprite;
  lock!: Node;
  redpoint!: Node;

  override onData(): void {
    const { type, isShown } = this.data;
    this.back.picture = isShown ? pictures.button.primary : pictures.button.neutral;
    this.icon.picture = `images/windows/statue/starSign/starSignUI/sign${type}`;
    this.icon.node.opacity = isShown ? 255 : 170;
    this.lock.active = !isSignOpen(type);
    // Only signs that are not shown carry a dot here. For the shown one, setDot marks the upgrade
    // button or the tab instead.
    this.redpoint.active = !isShown && hasSignDot(type);
  }

  /**
   * The sign already shown returns false and changes nothing. A locked sign is passed on like an
   * open one, because choose answers it with a toast.
   */
  onClickStarSignBtn() {
    if (this.data.isShown) return false;
    this.data.choose(this.data.type);
  }
}
prefab(
  SignButton,
  <ComButton width={150} height={104} isLockRepeat={false} onClick="onClickStarSignBtn" with={<Sprite bind="back" />}>
    <Sprite bind="icon" width={72} height={72} y={4} />
    <Sprite bindNode="lock" picture={pictures.lock} width={40} height={40} x={46} y={-26} />
    <RedDot bindNode="redpoint" />
  </ComButton>,
);

/** What a whole belt of a quality gives. */
class StarLineCell extends BaseItem<StarLinksRow & { minQuality: number }> {
  qualityLab!: Label;
  attrLab!: Label;
  limitLab!: Label;

  override onData(): void {
    const { starSignQuality, suitType, suitNum, suitStarSign, minQuality } = this.data;
    // Each row is compared with the same minQuality: at 3, the rows of quality 1 to 3 are lit and
    // a row of quality 4 stays dim.
    const isReached = minQuality >= starSignQuality;
    this.qualityLab.text = t(textKeys.starMarkQuality(starSignQuality));
    // suitNum is a share, so 0.05 is handed to formatNum as 5.
    this.attrLab.text = `${getAttrName(suitType, true)}+${formatNum(suitNum * 100)}%`;
    this.limitLab.text = t('DX_XH_INFO_42', suitStarSign);
    for (const { node } of [this.attrLab, this.limitLab]) node.color = isReached ? colors.good : colors.inkSoft;
    // Only the first colour of the entry is used, and a quality without an entry falls back to
    // white. The colour of a node is set as a number here, so the # is cut off and the rest read
    // as hexadecimal.
    const [bright] = qualityColor[starSignQuality] ?? ['#ffffff'];
    this.qualityLab.node.color = isReached ? Number.parseInt(bright.slice(1), 16) : colors.inkSoft;
    this.qualityLab.outline = isReached ? { color: colors.outline, width: 3 } : null;
  }
}
prefab(
  StarLineCell,
  <node width={660} height={40}>
    <Words bind="qualityLab" font="title" size={22} width={120} height={34} x={-270} />
    <Words bind="attrLab" size={22} width={220} height={34} x={-90} />
    <Words bind="limitLab" size={21} width={290} height={34} x={178} />
  </node>,
);

/** The signs in the stars above the statue, and the marks that light them. */
export class StarSignView extends BaseView {
  signButtons!: BaseContent<SignChoice>;
  room!: Node;
  sky!: Sprite;
  lines!: BaseContent<Line>;
  slots!: BaseContent<PlacedSlot>;
  glow!: Skeleton;
  light!: Skeleton;
  tabs!: TabBar;
  signPage!: Node;
  suitPage!: Node;
  suits!: BaseContent;
  signName!: Label;
  nowLevel!: Label;
  nextLevel!: Label;
  attrName!: Label;
  nowAttr!: Label;
  nextAttr!: Label;
  arrows!: Node;
  cost!: CommonCoinNeedItem;
  upLab!: Label;
  upDot!: Node;
  decomposeDot!: Node;
  /**
   * Number of the sign on screen, from 1 to 4, and a key of figures. Change it through choose,
   * which checks that the sign is open and redraws.
   */
  private shown = 1;

  /**
   * A change of dots or resources needs only setDot, which leaves the sky and its marks as they
   * are.
   */
  protected override events() {
    return {
      [EventConst.REFRESH_STARSIGNVIEW]: this.refreshUI,
      [EventConst.UPDATE_DOT]: this.setDot,
      [EventConst.UPDATE_RESOURCE]: this.setDot,
      [EventConst.REFRESH_STARSIGNLIGHT]: this.setLightSpine,
    };
  }

  override onOpen(): void {
    this.shown = 1;
    // The whole constellation is seen, also where there is little room.
    this.sky.node.scale = Math.min(1, this.room.height / SKY);
    // The tab is chosen before refreshUI because setDot reads tabs.chosen. setPage then makes the
    // visible page agree with it.
    this.tabs.choose(0);
    this.setPage(0);
    this.refreshUI();
  }

  /**
   * Looked up on each use and not kept in a field, so a redraw after an upgrade sees what GameData
   * holds by then.
   */
  private get sign() {
    return GameData.StarSignData.starSign[this.shown]!;
  }

  /**
   * Needed whenever another sign is shown or its marks change. The quality is worked out once and
   * shared by the lines and the suit rows, so both agree.
   */
  refreshUI(): void {
    const { shown } = this;
    const { places, lines } = figures[shown]!;
    const quality = getMinStarMain(shown);
    this.sky.picture = `images/windows/statue/starSign/starSignUI/ui_xz${shown}`;
    setText(this.signName, textKeys.starMarkType(shown));
    // Place numbers count from 1 and the array from 0, hence the minus one. For sign 1 the pair
    // [1, 2] runs from [30, 180] to [-42, 85].
    this.lines.setData(lines.map(([from, to]) => ({ from: places[from - 1]!, to: places[to - 1]!, quality })));
    // Slots are matched to places by index, so their order matters, and a sign may not have more
    // slots than the six places listed in figures.
    this.slots.setData(slotsOf(shown).map((slot, i) => ({ ...slot, x: places[i]![0], y: places[i]![1] })));
    this.glow.path = `spine/windows/statue/sign${shown}`;
    // One slot with an id above zero is enough for the glow.
    this.glow.node.active = slotsOf(shown).some(({ id }) => id > 0);
    const rows = getLineData(shown).filter((row) => row.starSignQuality > 0);
    this.suits.setData(rows.map((row) => ({ ...row, minQuality: quality })));
    this.refreshStarSignUI();
    this.setDot();
  }

  /**
   * Redraws only the texts that depend on the level, so it can follow an upgrade without
   * rebuilding the marks.
   */
  private refreshStarSignUI(): void {
    const { level, full, currAttr, nextAttr } = this.sign;
    // At full level there is no next step to show, so the name is taken from the current
    // attributes. Only the first attribute is used, and an empty object gives an empty key and 0.
    const [key = '', next = 0] = Object.entries(full ? currAttr : nextAttr)[0] ?? [];
    setText(this.nowLevel, 'DX__INFO_4', level);
    // This text is set at full level too, but the last line of the method hides it then, along
    // with the next value and the arrows.
    setText(this.nextLevel, 'DX__INFO_4', level + 1);
    this.attrName.text = getAttrName(key, true);
    this.nowAttr.text = Object.values(currAttr)[0] ?? 0;
    this.nextAttr.text = next;
    for (const node of [this.nextLevel.node, this.nextAttr.node, this.arrows]) node.active = !full;
  }

  /**
   * Does more than its name says: it also rebuilds the sign buttons and sets the cost and the
   * caption of the upgrade button. That is why changes of resources lead here.
   */
  setDot(): void {
    const { full, upgradeCost } = this.sign;
    // The arrow keeps this bound to the view when a button calls it later.
    const choose = (type: number) => this.choose(type);
    this.signButtons.setData([1, 2, 3, 4].map((type) => ({ type, isShown: type === this.shown, choose })));
    this.decomposeDot.active = getStarDecomposable().length > 0;
    this.cost.node.active = !full;
    this.cost.data = { type: ResourceType.StarCrystal, num: upgradeCost };
    setText(this.upLab, full ? 'UI_STANDARD_16' : 'DX_XH_INFO_26');
    this.upDot.active = canPayLevel(this.shown);
    // The tab of the first page gets a dot only while the second page is open, since on the first
    // page the upgrade button shows its own.
    this.tabs.setDot(0, this.upDot.active && this.tabs.chosen === 1);
  }

  /**
   * Called by the TabBar through onPick, and by onOpen. The dot follows the same rule as in
   * setDot, but goes by the page passed in.
   */
  setPage(page: number): void {
    this.signPage.active = page === 0;
    this.suitPage.active = page === 1;
    this.tabs.setDot(0, page === 1 && canPayLevel(this.shown));
  }

  /**
   * Both checks come before shown is changed, so a refused click leaves the current sign on
   * screen.
   */
  private choose(type: number): void {
    if (type === this.shown) return;
    if (!isSignOpen(type)) {
      Toast.show(t('DX_XH_INFO_32', signUnlockLevel(type)));
      return;
    }
    this.shown = type;
    this.refreshUI();
  }

  onClickUp(): void {
    const { now, last } = levelCaps(this.shown);
    const { level, full } = this.sign;
    // The level has reached the present cap while a higher one exists. With now at 20 and last at
    // 100, level 20 stops here with a toast, while level 19 goes on to the cost check.
    if (level === now && level !== last) {
      Toast.show(t('DX_XH_INFO_51'));
      return;
    }
    if (!full && !canPayLevel(this.shown)) {
      // The toast for a missing resource depends on whether the Dark activity is unlocked.
      const isOpen = isUnlockFunction(FuncModel.Activity, FuncActivity.Dark);
      Toast.show(t(isOpen ? 'DX_XH_INFO_52' : 'DX_XH_INFO_53'));
      return;
    }
    // Taken before the request, because refreshStarSignUI overwrites both labels with the values
    // of the following step.
    const gain = { name: this.attrName.text, addNum: this.nextAttr.text };
    act(this, {
      post: ServerMsg.star_sign_sign_upgrade,
      body: { type: this.shown },
      event: EventConst.REFRESH_STATUEVIEW,
      // The gain saved above is shown first, then the level texts and the cost are redrawn for the
      // new level.
      then: () => {
        Toast2.show([gain]);
        SoundManager._ins.playEffect(SoundType.hero_upgrade);
        this.refreshStarSignUI();
        this.setDot();
      },
    });
  }

  /**
   * The same test drives decomposeDot, so the window opens only when there is something to
   * decompose.
   */
  onClickDecomposeBtn(): void {
    if (getStarDecomposable().length === 0) Toast.show(t('DX_XH_INFO_50'));
    else ViewManager._ins.showView(ViewType.StarMarkDecomposeView);
  }

  onClickInfo(): void {
    act(this, {
      get: ServerMsg.star_sign_add_show,
      // The totals are passed on straight from the answer, so the window opens only once they have
      // arrived.
      then: ({ starSignAddAttr }) => ViewManager._ins.showView(ViewType.StarSignInfoView, { data: starSignAddAttr }),
    });
  }

  /** A place has got something new. */
  private setLightSpine({ type, pos }: { type: number; pos: number }): void {
    // pos counts from 1, so type 2 with pos 3 gives [-131, -5].
    const [x, y] = figures[type]!.places[pos - 1]!;
    this.light.node.setPosition(x, y);
    this.light.play('show');
  }
}

/**
 * The room stretches between fixed distances from the top and bottom, so its height varies with
 * the screen. Lines, slots, glow and light are children of the sky, so they share its coordinates
 * and shrink with it.
 */
export default prefab(
  StarSignView,
  <FullScreen title="DX_XH_INFO_1" background="images/windows/statue/background">
    <Layout
      direction="row"
      width={720}
      height={110}
      spacing={16}
      top={126}
      centerX={0}
      with={<BaseContent bind="signButtons" item={SignButton} />}
    />
    <node bind="room" left={0} right={0} top={240} bottom={500}>
      <Sprite bind="sky" width={700} height={SKY}>
        <Words bind="signName" font="title" size={30} color={colors.white} width={260} height={44} x={-210} y={262} />
        <Skeleton bind="glow" loop="loop" />
        <BaseContent bind="lines" item={StarLine} />
        <BaseContent bind="slots" item={StarMarkCell} />
        <Skeleton bind="light" path="spine/windows/statue/mark" />
      </Sprite>
    </node>
    <Panel kind="window" width={730} height={380} centerX={0} bottom={112}>
      <TabBar bind="tabs" names={['DX_XH_INFO_1', 'DX_XH_INFO_2']} width={460} y={150} onPick="setPage" />
      <node bind="signPage" y={-30}>
        <Words text="DX_XH_INFO_25" size={25} width={250} height={38} x={-190} y={106} />
        <Words bind="nowLevel" font="title" size={27} width={140} height={40} x={30} y={106} />
        <Words bind="nextLevel" font="title" size={27} color={colors.good} width={140} height={40} x={240} y={106} />
        <Words bind="attrName" size={25} width={250} height={38} x={-190} y={56} />
        <Words bind="nowAttr" font="title" size={27} width={140} height={40} x={30} y={56} />
        <Words bind="nextAttr" font="title" size={27} color={colors.good} width={140} height={40} x={240} y={56} />
        <node bind="arrows">
          <Sprite picture="images/kit/arrow_right" width={34} height={30} x={136} y={106} />
          <Sprite picture="images/kit/arrow_right" width={34} height={30} x={136} y={56} />
        </node>
        <CommonCoinNeedItem bind="cost" y={0} />
        <TextButton labelBind="upLab" width={280} y={-76} onClick="onClickUp">
          <RedDot bindNode="upDot" />
        </TextButton>
      </node>
      <node bind="suitPage" y={-30}>
        <Words text="DX_XH_INFO_41" size={20} color={colors.inkSoft} width={660} height={34} y={118} />
        <Layout
          direction="column"
          width={660}
          height={220}
          y={-14}
          spacing={4}
          with={<BaseContent bind="suits" item={StarLineCell} />}
        />
      </node>
    </Panel>
    <Layout direction="row" width={460} height={80} spacing={20} bottom={18} right={24}>
      <TextButton text="DX_XH_INFO_27" kind="quiet" size={26} width={210} height={78} onClick="onClickDecomposeBtn">
        <RedDot bindNode="decomposeDot" />
      </TextButton>
      <TextButton text="DX_XH_INFO_28" kind="quiet" size={26} width={210} height={78} onClick="onClickInfo" />
    </Layout>
  </FullScreen>,
);
