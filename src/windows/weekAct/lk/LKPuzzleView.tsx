/*
 * Runs one puzzle: its board of pieces, the packs that fill it and the points that buy more packs.
 * draw() rebuilds everything from GameData, and its parts are also called alone when only packs,
 * points or pieces change. A coloured pack goes through openBag() to LKPuzzleGotView, which calls
 * back actPuzzleAdd() or actFragment(); a universal pack first turns on choosing mode, and pick()
 * then opens LKPuzzleTransView. Pieces and points are redrawn when their flight lands, so the gain
 * does not show before it arrives.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { Band, FullScreen, Gauge, Heading, Panel, RedDot, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import type { LinkageJigsawFragmentsRow } from '../../../data/tables';
import {
  build,
  type Label,
  Layout,
  type Node,
  type Point,
  type ProgressBar,
  prefab,
  Sprite,
  setGrey,
  stage,
  tween,
} from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import type { TextKey } from '../../../module/i18n/TextKey';
import { vanish } from '../../../module/motion';
import { formatNum } from '../../../module/tools/numbers';
import { boxImage, colorBags, getCardName, getPuzzleImage, PieceStars, roundsOf } from './puzzles';

/**
 * Pieces on a side of the board; with PIECE it sets the board's size, 5 * 130 = 650.
 */
const SIDE = 5;
const PIECE = 130;
const { AllBag } = ResourceType;
/**
 * Needs an entry for every type that drawBags() lists, as the card looks its name up without a
 * fallback.
 */
const bagNames: Record<string, TextKey> = {
  [ResourceType.BlueBag]: 'LK_PT_32',
  [ResourceType.PurpleBag]: 'LK_PT_33',
  [ResourceType.OrangeBag]: 'LK_PT_34',
  [AllBag]: 'LK_PT_14',
};

interface Piece extends LinkageJigsawFragmentsRow {
  isHas: boolean;
  /** The whole puzzle is done: it is one picture now. */
  isAll: boolean;
  /** The player is choosing a piece for a universal pack. */
  isAllBag: boolean;
  /**
   * Called for missing pieces, in choosing mode or not; the view decides whether the tap counts.
   */
  onPick: (piece: Piece) => void;
}

/** How much of the finished picture shines through its covers. */
const FAINT = 74;

/** A piece in its place, or the cover that waits for it. */
export class LKPuzzleItem extends BaseItem<Piece> {
  picture!: Sprite;
  frame!: Node;
  cover!: Node;
  numberLab!: Label;
  stars!: PieceStars;

  /**
   * Pieces still missing show at 74 of 255, about 29 percent, under their number and stars.
   * Choosing mode darkens the whole board, and a finished puzzle loses its frames.
   */
  override onData(): void {
    const { timeNum, fragmentsNum, fragmentsStar, isHas, isAll, isAllBag } = this.data;
    this.picture.picture = getPuzzleImage(timeNum, fragmentsNum);
    this.picture.node.opacity = isHas ? 255 : FAINT;
    this.picture.node.color = isAllBag ? 0x77707f : 0xffffff;
    this.frame.active = !isAll;
    this.cover.active = !isHas;
    this.numberLab.text = fragmentsNum;
    this.stars.count = fragmentsStar;
  }

  /**
   * Gives false when the tap had no effect, either because the piece is owned or because pick()
   * was not in choosing mode.
   */
  onClickPiece(): unknown {
    return !this.data.isHas && this.data.onPick(this.data);
  }
}
prefab(
  LKPuzzleItem,
  <ComButton width={PIECE} height={PIECE} pressScale={1} onClick="onClickPiece">
    <Sprite picture="images/windows/weekAct/puzzle/cover" width={PIECE - 2} height={PIECE - 2} />
    <Sprite bind="picture" width={PIECE} height={PIECE} />
    <Sprite bindNode="frame" picture="images/windows/weekAct/puzzle/frame" width={PIECE} height={PIECE} />
    <node bindNode="cover">
      <Heading bind="numberLab" size={36} width={90} height={50} y={14} />
      <PieceStars bind="stars" y={-34} />
    </node>
  </ComButton>,
);

interface Bag {
  type: string;
  onUse: (type: string) => void;
}

/** A kind of packs, to be opened. */
export class LKPuzzleCardItem extends BaseItem<Bag> {
  icon!: Sprite;
  nameLab!: Label;
  countLab!: Label;
  useBtn!: Node;

  /**
   * The count is read afresh from DataProxy, so the list has to be set again whenever resources
   * change.
   */
  override onData(): void {
    const { type } = this.data;
    const count = DataProxy.getResourceCnt(type);
    this.icon.picture = paths.getItemIcon(type);
    this.nameLab.text = t(bagNames[type]!);
    this.countLab.text = `x${formatNum(count)}`;
    setGrey(this.useBtn, count <= 0);
  }

  /**
   * An empty kind is passed on as well; useBag() answers it with a message.
   */
  onClickUse(): void {
    this.data.onUse(this.data.type);
  }
}
prefab(
  LKPuzzleCardItem,
  <Panel kind="card" width={170} height={226}>
    <Sprite bind="icon" width={84} height={84} y={62} />
    <Words bind="countLab" size={23} width={140} height={32} y={14} />
    <Words bind="nameLab" size={19} width={156} height={44} y={-22} fit="shrinkWrap" />
    <ComButton
      bindNode="useBtn"
      width={150}
      height={62}
      y={-76}
      onClick="onClickUse"
      with={<Sprite picture={pictures.button.confirm} />}
    >
      <Heading text="MMSS_INFO_5" size={24} width={120} height={38} y={3} />
    </ComButton>
  </Panel>,
);

/** One puzzle: packs bring pieces, pieces owned already bring points, and points bring packs. */
export class LKPuzzleView extends BaseView<{ timeNum: number }> {
  board!: Node;
  pieces!: BaseContent<Piece>;
  plate!: Node;
  nameLab!: Label;
  found!: ProgressBar;
  foundLab!: Label;
  done!: Node;
  box!: Sprite;
  boxDot!: Node;
  bags!: BaseContent<Bag>;
  bar!: ProgressBar;
  scoreLab!: Label;
  hintLab!: Label;
  scoreIcon!: Node;
  exchangeBtn!: Node;
  canGet!: Node;
  choosing!: Node;
  effects!: Node;
  /** A pack is being opened. */
  _isInOpenBag = false;
  /**
   * Choosing mode for a universal pack. It is copied into each piece by drawPieces(), so a change
   * shows on the board only after that call.
   */
  private isAllBag = false;
  /**
   * Kept from the last drawPieces() for useBag() and onClickBox().
   */
  private isAllPuzzle = false;

  protected override events() {
    // New resources redraw the packs alone, which leaves the pieces and points to their flights.
    return { [EventConst.UPDATE_RESOURCE]: this.drawBags, [EventConst.LK_PUZZLE_VIEW_UPDATE]: this.draw };
  }

  onLoad(): void {
    // Between the title and the packs; what a low screen has no room for is left out.
    const room = stage.height - HEAD - FOOT;
    // The name plate needs 690 + 96 = 786 of room, which a stage higher than 1390 offers. Then the
    // board also fits at full size.
    this.plate.active = room > FRAME + PLATE;
    const above = this.plate.active ? PLATE : 0;
    // On a stage 1280 high the room is 1280 - 116 - 488 = 676; the plate is dropped and the board
    // shrinks to 676 / 690, about 0.98.
    this.board.scale = Math.min(1, (room - above) / FRAME);
    // Centres the board in what is left, measured from the middle of the stage: at a height of
    // 1600 this gives 800 - 116 - 96 - 450 = 138.
    this.board.y = stage.height / 2 - HEAD - above - (room - above) / 2;
    // Sits right on top of the frame. The unscaled FRAME is correct here because a visible plate
    // implies a scale of 1.
    this.plate.y = this.board.y + (FRAME + PLATE) / 2;
  }

  override onOpen(): void {
    this._isInOpenBag = false;
    // Comes before draw(), which hands the mode on to the pieces.
    this.setChoosing(false);
    this.draw();
  }

  override onClose(): void {
    // Pieces and fragments still in flight would otherwise remain when the view is opened again.
    this.effects.destroyAllChildren();
  }

  /**
   * After the last allowed round there is nothing left to play, so the view leaves instead of
   * drawing. An allowed count of 0 does not trigger this.
   */
  private draw(): void {
    const [done, allowed] = roundsOf(this.data.timeNum);
    if (allowed > 0 && done >= allowed) {
      this.leave();
      return;
    }
    this.drawPieces();
    this.box.picture = boxImage(this.data.timeNum);
    this.drawBags();
    this.drawScore();
  }

  private drawPieces(): void {
    const { timeNum } = this.data;
    const owned = GameData.lkPuzzleData.fragments?.[timeNum] ?? [];
    const rows = DataProxy.getLinkageJigsawFragmentsByTimeNum(timeNum);
    // Pieces count from 1 but the owned list from 0: piece 7 is looked up at index 6. A puzzle
    // without any data counts as having no pieces.
    const has = rows.map(({ fragmentsNum }) => !!owned[fragmentsNum - 1]);
    const found = has.filter(Boolean).length;
    const isAll = found === rows.length;
    const { isAllBag } = this;
    const onPick = (piece: Piece) => this.pick(piece);
    // The order of the rows becomes the order of the slots, and actPuzzleAdd() finds a slot by its
    // piece number, so the rows must run from piece 1 upwards.
    this.pieces.setData(rows.map((row, i) => ({ ...row, isHas: has[i]!, isAll, isAllBag, onPick })));
    this.isAllPuzzle = isAll;
    this.nameLab.text = getCardName(timeNum);
    this.found.progress = found / rows.length;
    this.foundLab.text = `${found}/${rows.length}`;
    // This button lies over the whole board and claims the reward, so it may appear only on a
    // complete puzzle.
    this.done.active = this.isAllPuzzle;
    this.boxDot.active = this.isAllPuzzle;
  }

  private drawBags(): void {
    const onUse = (type: string) => this.useBag(type);
    this.bags.setData([...colorBags, AllBag].map((type) => ({ type, onUse })));
  }

  /**
   * With a score of 30 and a price of 100 the bar stands at 0.3 and the hint says 70; from 100 on
   * the hint stays at 0. A price of 0 leaves the bar empty and the exchange closed.
   */
  private drawScore(): void {
    const { score } = GameData.lkPuzzleData;
    const price = DataCfg.constConfig.randomBagScore;
    this.bar.progress = price > 0 ? score / price : 0;
    this.scoreLab.text = `${score}/${price}`;
    this.hintLab.text = t('LK_PT_15', Math.max(0, price - score));
    this.canGet.active = price > 0 && score >= price;
    setGrey(this.exchangeBtn, !this.canGet.active);
  }

  // Packs

  private refuse(key: TextKey): void {
    Toast.show(t(key));
  }

  /**
   * The order decides which message appears: no packs first, then a puzzle that is complete and
   * waits for its claim. A universal pack sends nothing yet; it only asks for a choice on the
   * board.
   */
  private useBag(type: string): void {
    if (this._isInOpenBag) return;
    if (DataProxy.getResourceCnt(type) <= 0) this.refuse('LK_PT_31');
    else if (this.isAllPuzzle) this.refuse('LK_PT_26');
    else if (type === AllBag) {
      this.setChoosing(true);
      this.drawPieces();
    } else this.openBag(type);
  }

  private openBag(type: string): void {
    const { timeNum } = this.data;
    // Set before the request, so a second tap cannot open another pack meanwhile. It is released
    // by LKPuzzleGotView when that leaves, or by one of the two failure paths below.
    this._isInOpenBag = true;
    act(this, {
      post: ServerMsg.linkage_jigsaw_open,
      body: { jigsawId: timeNum, bagType: type },
      then: ({ linkageFragmentInfo }) =>
        ViewManager._ins.showView(ViewType.LKPuzzleGotView, {
          data: { ...linkageFragmentInfo, type, timeNum },
          // Without that window no flight will come to release the flag and redraw the board, so
          // both happen here.
          onFail: () => {
            this._isInOpenBag = false;
            this.draw();
          },
        }),
      fail: () => {
        this._isInOpenBag = false;
      },
    });
  }

  /**
   * Switches the flag and the mask together but does not redraw the pieces; that is up to the
   * caller.
   */
  private setChoosing(on: boolean): void {
    this.isAllBag = on;
    this.choosing.active = on;
  }

  /**
   * The mask covers points and packs and leaves the board free, so a tap below the board cancels
   * the choice.
   */
  onClickMask(): void {
    this.setChoosing(false);
    this.drawPieces();
  }

  /**
   * Outside choosing mode a tap on a missing piece does nothing. The mode stays on while the
   * dialog is open and ends when the piece flies in.
   */
  private pick({ fragmentsNum: id, fragmentsStar: star }: Piece) {
    if (!this.isAllBag) return false;
    ViewManager._ins.showView(ViewType.LKPuzzleTransView, { data: { id, star, timeNum: this.data.timeNum } });
  }

  onClickExchange(): void {
    // The red dot doubles as state: drawScore() shows it exactly when the points reach a price
    // above 0.
    if (!this.canGet.active) {
      this.refuse('LK_PT_35');
      return;
    }
    act(this, {
      post: ServerMsg.linkage_jigsaw_exchange,
      reward: true,
      // Nothing flies here, so the spent points and the new packs are drawn at once.
      then: () => {
        this.drawScore();
        this.drawBags();
      },
    });
  }

  // Flights, from places of the stage

  /** A new piece flies into its place. */
  actPuzzleAdd(from: Point, piece: number): void {
    // The tint on the pieces stays until the landing below redraws them.
    this.setChoosing(false);
    const slot = this.pieces.node.children[piece - 1];
    if (!slot) return;
    const to = this.effects.toLocal(slot.toWorld({ x: 0, y: 0 }));
    const flying = this.loose(getPuzzleImage(this.data.timeNum, piece), PIECE, from);
    const light = flying.addChild(build(<Sprite picture={pictures.white} width={PIECE} height={PIECE} />, null).node);
    light.active = false;
    // The effects lie outside the board, so the flying copy has to take on the board's scale
    // itself to match its slot.
    const size = this.board.scale;
    tween(flying)
      .to(0.15, { ...to, scale: size })
      .call(() => {
        // On landing the real piece is drawn beneath the copy, hidden by the white flash. The
        // flash lasts 0.4 seconds and the copy another 0.5, so the copy is not destroyed before
        // its child has faded.
        this.drawPieces();
        this.drawBags();
        light.active = true;
        vanish(light, 0.4, { ease: 'quartIn' });
      })
      .delay(0.1)
      .to(0.1, { scale: 1.1 * size })
      .to(0.3, { scale: size }, 'backOut')
      .call(() => flying.destroy())
      .start();
  }

  /** Fragments fly to the points. */
  actFragment(from: Point, count: number): void {
    const to = this.effects.toLocal(this.scoreIcon.toWorld({ x: 0, y: 0 }));
    for (let i = 0; i < count; i++) {
      // Spreads the starting points by up to 20 in each direction, so that the fragments do not
      // cover each other.
      const near = { x: from.x + Math.random() * 40 - 20, y: from.y + Math.random() * 40 - 20 };
      const fragment = this.loose('images/windows/weekAct/puzzle/fragment', 54, near);
      tween(fragment)
        .delay(0.05 * i)
        .to(0.15, { scale: 1.2 })
        .delay(0.1 * i)
        .together(
          (track) => track.to(0.15, { x: to.x }, 'quadIn'),
          (track) => track.to(0.15, { y: to.y }, 'quadOut'),
        )
        .call(() => {
          fragment.destroy();
          // The fragments are staggered: number i lands after 0.3 + 0.15 * i seconds, so the last
          // of five arrives at 0.9. Only that one updates the points, which is why the count must
          // be at least 1.
          if (i === count - 1) this.drawScore();
        })
        .start();
    }
  }

  /**
   * Puts a picture at a world position into the effects layer. The caller destroys it after its
   * flight; onClose() clears whatever is left.
   */
  private loose(picture: string, size: number, at: Point): Node {
    const { x, y } = this.effects.toLocal(at);
    return this.effects.addChild(build(<Sprite picture={picture} width={size} height={size} x={x} y={y} />, null).node);
  }

  // The reward

  onClickBox(): void {
    // The box can be opened at any time; isAll decides whether the window offers the claim or just
    // a preview.
    const data = { timeNum: this.data.timeNum, isAll: this.isAllPuzzle };
    ViewManager._ins.showView(ViewType.LKPuzzleRewardView, { data });
  }

  /**
   * Sends the same claim as LKPuzzleRewardView, straight from the finished board. The event leads
   * back to draw(), which shows the next round or leaves if none is left.
   */
  onClickGet(): void {
    act(this, {
      post: ServerMsg.linkage_jigsaw_reward,
      body: { jigsawId: this.data.timeNum },
      reward: true,
      event: EventConst.LK_PUZZLE_VIEW_UPDATE,
    });
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.LKPuzzleHelpView);
  }

  override onClickClose(): void {
    this.leave();
  }

  /**
   * Also reached from draw() when the rounds are used up. This view listens to
   * LK_PUZZLE_VIEW_UPDATE itself, and draw() could lead back here, so close() has to stay ahead of
   * the events.
   */
  private leave(): void {
    this.close();
    EventCenter.dispatchEvent(EventConst.LK_UPDATE_MAIN_VIEW);
    // The false tells the list of puzzles to redraw without asking the server.
    EventCenter.dispatchEvent(EventConst.LK_PUZZLE_VIEW_UPDATE, false);
  }
}

/**
 * This and FRAME must be set before the layout below, which reads them as soon as the module
 * loads; onLoad() needs the heights only later.
 */
const BOARD = SIDE * PIECE;
/**
 * Leaves a margin of 20 on each side of the pieces.
 */
const FRAME = BOARD + 40;
/** Heights of the title, of the puzzle's name, and of packs and points. */
const HEAD = 116;
/**
 * The plate itself is 82 high, which leaves 7 above and 7 below it.
 */
const PLATE = 96;
/**
 * Must match the lower block of the layout, which starts 118 above the bottom and is 370 high.
 */
const FOOT = 488;
export default prefab(
  LKPuzzleView,
  <FullScreen title="LK_PT_10" background="images/windows/weekAct/hall" onClickHelp="onClickHelp">
    <ComButton width={92} height={92} left={18} top={14} onClick="onClickBox" with={<Sprite bind="box" />}>
      <RedDot bindNode="boxDot" />
    </ComButton>
    <Sprite bindNode="plate" picture={pictures.dialog} width={560} height={82}>
      <Words bind="nameLab" font="title" size={29} width={270} height={44} x={-126} />
      <Gauge bind="found" width={220} height={32} x={140} tint={0x9a6fe0}>
        <Heading bind="foundLab" font="text" size={21} width={180} height={30} />
      </Gauge>
    </Sprite>
    <Panel bindNode="board" kind="window" width={FRAME} height={FRAME}>
      <Layout
        direction="grid"
        width={BOARD + 2}
        height={BOARD}
        justify="start"
        with={<BaseContent bind="pieces" item={LKPuzzleItem} />}
      />
      <ComButton bindNode="done" width={BOARD} height={BOARD} pressScale={1} onClick="onClickGet">
        <Band text="GUIDE_TIP_14" size={31} width={420} height={92} y={-250} />
      </ComButton>
    </Panel>
    <node left={0} right={0} bottom={118} height={370}>
      <Panel kind="card" width={706} height={114} y={122}>
        <Sprite bindNode="scoreIcon" picture="images/windows/weekAct/puzzle/fragment" width={70} height={70} x={-304} />
        <Gauge bind="bar" width={400} height={32} x={-50} y={18} tint={0x9a6fe0}>
          <Heading bind="scoreLab" font="text" size={21} width={200} height={30} />
        </Gauge>
        <Words
          bind="hintLab"
          size={20}
          width={420}
          height={48}
          x={-46}
          y={-26}
          color={colors.inkSoft}
          fit="shrinkWrap"
        />
        <TextButton
          bindNode="exchangeBtn"
          text="LK_ZH_1"
          size={25}
          width={150}
          height={72}
          x={260}
          onClick="onClickExchange"
        >
          <RedDot bindNode="canGet" />
        </TextButton>
      </Panel>
      <Layout
        direction="row"
        width={710}
        height={230}
        y={-62}
        spacing={8}
        with={<BaseContent bind="bags" item={LKPuzzleCardItem} />}
      />
      <ComButton
        bindNode="choosing"
        left={0}
        right={0}
        top={-10}
        bottom={-118}
        pressScale={1}
        active={false}
        onClick="onClickMask"
        with={<Sprite picture={pictures.white} />}
        color={colors.veil}
        opacity={215}
      >
        <Heading text="LK_PT_21" size={28} width={640} height={90} fit="shrinkWrap" y={40} />
      </ComButton>
    </node>
    <node bindNode="effects" />
  </FullScreen>,
);
