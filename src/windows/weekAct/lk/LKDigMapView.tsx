/*
 * Shows one floor of the dig with its grid of cells, counters, remaining time and buffs. The floor
 * is drawn from GameData.lkDigData, and cells and windows send events to have parts of it redrawn
 * or to start flights in the effects layer. Between floors the blocker holds back touches while
 * strips cover the map, draw() rebuilds it behind them, and the strips open again. The way out
 * either settles the run or just returns to the lobby.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { BackButton, Backdrop, Heading, Panel, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { ScreenFit } from '../../../common/ScreenFit';
import { colors, pictures } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import {
  ELKDigMapValueType as Counter,
  ELKDigEventType as Dig,
  MusicType,
  ResourceDigCellType,
} from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { instantiate, type Label, Layout, type Node, prefab, Sprite, TouchStop, tween } from '../../../engine';
import { act } from '../../../manager/act';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';
import { pop } from '../../../module/motion';
import { formatNum } from '../../../module/tools/numbers';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { Digger, Torch } from './Digger';
import './digBattles';
import { flyInto, flyKey } from './digEffects';
import { ARRIVAL, type BuffRecord, LKDigBuffIcon } from './LKDigBuffItem';
import { LKDigBuyBuffItem } from './LKDigBuyBuffItem';
import { buffRow, digShared, getBuffData, getEventData, getMapType, SIDE, starOf } from './LKDigCtl';
import { CELL, LKDigMapCell } from './LKDigMapCell';
import { settleRun } from './settleRun';

const FRAME = 1 / 60;
/**
 * The prefab makes this many strips and wipe() waits for the last of them, so both must use the
 * same number.
 */
const STRIPS = 6;
const HURRY = 300;
const counters = {
  [Counter.power]: 'energyLab',
  [Counter.token]: 'tokenLab',
  [Counter.box1]: 'box1Lab',
  [Counter.box2]: 'box2Lab',
  [Counter.box3]: 'box3Lab',
} as const;
const chests: Partial<Record<Counter, Dig>> = {
  [Counter.box1]: Dig.Box1,
  [Counter.box2]: Dig.Box2,
  [Counter.box3]: Dig.Box3,
};

const dig = () => GameData.lkDigData;
/**
 * What a flight to the buffs needs: the buff, the node it starts from and, if the buff is to be
 * listed at a given star meanwhile, that star.
 */
interface Arrival {
  buffId: number;
  node: Node;
  star?: number;
}

/** A floor of the cave. */
export class LKDigMapView extends BaseView {
  background!: Sprite;
  titleBg!: Sprite;
  titleLab!: Label;
  floorLab!: Label;
  scoreLab!: Label;
  timeLab!: Label;
  energyLab!: Label;
  tokenLab!: Label;
  box1Lab!: Label;
  box2Lab!: Label;
  box3Lab!: Label;
  boxBtn!: Node;
  cells!: Node;
  effects!: Node;
  blessings!: Node;
  blessingsLab!: Node;
  buffList!: BaseList<BuffRecord>;
  noBuffs!: Node;
  strips!: Node;
  blocker!: Node;

  protected override events() {
    return {
      [EventConst.REFRESH_LKDIG_NUMVALUE]: this.updateCounters,
      [EventConst.REFRESH_LKDIGMAPVIEW]: this.draw,
      [EventConst.LKDIGVIEW_LOCK]: this.lock,
      [EventConst.LKDIGVIEW_ANIBUYBUFF]: this.receiveBlessing,
      [EventConst.LKDIGVIEW_ANISELECTBUFF]: this.receiveBuff,
      [EventConst.LKDIGMAP_FLYKEY]: this.sendKey,
      [EventConst.LK_DIG_ANICUTSCENES]: this.wipe,
      [EventConst.EVENTS_RENEWED]: this.checkSeason,
    };
  }

  override hangBackdrop(): void {
    this.background.picture = paths.getLKDigBgIcon(getMapType());
  }

  override onOpen(): void {
    SoundManager._ins.changeBGM(MusicType.LKDig);
    ViewManager._ins.hideView(ViewType.LKDigView);
    digShared.mIsPass = false;
    this.strips.active = false;
    this.draw();
    this.updateTime();
    if (GameData.linkageData.eOpen) this.schedule(this.updateTime, 1);
    this.offerBuffs();
  }

  override onClose(): void {
    this.effects.destroyAllChildren();
    SoundManager._ins.changeBGM(MusicType.LK);
  }

  /**
   * One switch, not a count: a single lock(false) lifts the blocker however often it was set.
   * Whoever sets it must see that it is lifted again, also on failure.
   */
  private lock(on: boolean): void {
    this.blocker.active = on;
  }

  /** After a won battle three buffs wait to be chosen from. */
  private offerBuffs(): void {
    const isOffered = Object.keys(dig().cBuff ?? {}).length > 0;
    this.lock(isOffered);
    if (!isOffered) return;
    // Used for the choice and for a window that fails to open, so that the blocker doesn't stay on
    // with nothing to choose from.
    const callback = () => this.lock(false);
    ViewManager._ins.showView(ViewType.LKDigSelectBuffView, { data: { callback }, onFail: callback });
  }

  /** All that follows from the run as the server last told it. */
  private draw(): void {
    // Ended, and about to be left.
    if (!dig().hard) return;
    this.buildFloor();
    this.updateCounters();
    this.showBlessings();
    this.showBuffs();
  }

  private buildFloor(): void {
    // Flights of the old floor go first, as their targets are about to become cells of the new
    // one.
    this.effects.destroyAllChildren();
    const theme = getMapType();
    this.hangBackdrop();
    this.titleBg.picture = paths.getLKDigBgBigIcon(theme);
    this.titleLab.text = t(textKeys.linkageTheme(theme));
    this.floorLab.text = t('activity_dan_info_20', dig().layer + 1);
    for (const position of dig().event.keys()) this.cellAt(position).init(position, this.effects);
  }

  /**
   * A cell's index among the children is its position on the map, and sendKey() relies on that
   * too. It holds because positions are asked for in ascending order and cells are reused, not
   * removed.
   */
  private cellAt(position: number): LKDigMapCell {
    const made = this.cells.children[position];
    if (made) return made.getComponent(LKDigMapCell)!;
    const cell = instantiate(LKDigMapCell);
    // Rows run from the top, and the grid is centred on 0. If SIDE were 5, position 7 would be row
    // 1, column 2, and so at x 0, y 116.
    const [row, column] = [Math.floor(position / SIDE), position % SIDE];
    cell.node.setPosition((column - (SIDE - 1) / 2) * CELL, ((SIDE - 1) / 2 - row) * CELL);
    this.cells.addChild(cell.node);
    return cell;
  }

  // Counters

  private valueOf(counter: Counter): number {
    const chest = chests[counter];
    if (chest) return dig().bGotCnt?.[chest] ?? 0;
    return (counter === Counter.power ? dig().energy : dig().token) ?? 0;
  }

  /** All of them, or one that jumps. */
  private updateCounters(counter?: Counter): void {
    // Tested against undefined, so that a counter whose number is 0 would still be taken as one.
    if (counter === undefined) {
      for (const each of Object.keys(counters).map(Number) as Counter[]) this.setCounter(each);
      this.scoreLab.text = `${t('lk_rogue_main_info_1')} ${dig().lScore}`;
      return;
    }
    this.setCounter(counter);
    pop(this[counters[counter]].node, 10 * FRAME, { from: 0, over: 1.2 });
  }

  private setCounter(counter: Counter): void {
    const label = this[counters[counter]];
    const value = this.valueOf(counter);
    label.text = counter === Counter.token ? formatNum(value) : value;
    const chest = chests[counter];
    // With a limit of 3, a count of 2 stays white and 3 takes the other colour. A chest without a
    // limit doesn't become full, nor do energy and tokens.
    const isFull = !!chest && value >= (getEventData(chest)?.openNumsLimit ?? Number.POSITIVE_INFINITY);
    label.node.color = isFull ? 0xff8a7a : colors.white;
  }

  /** The new season knows nothing of this run. */
  private checkSeason(): void {
    // Fetches the run again: if hard is still set, the player stays. If the run is gone, a toast
    // and the lobby follow; if the server refuses, the lobby is destroyed as well. A failure
    // without an envelope changes nothing here.
    act(this, {
      post: ServerMsg.linkage_explore_show,
      then: () => {
        if (dig().hard) return;
        Toast.show(t('lk_rogue_entry_tips_2'));
        this.backToLobby();
      },
      // Refused: there is no fair any more.
      fail: (envelope) => envelope && this.leave(),
      quiet: true,
    });
  }

  private leave(): void {
    // onOpen() merely hid the lobby, so it has to be destroyed separately when the player leaves
    // altogether.
    ViewManager._ins.destroyView(ViewType.LKDigView);
    this.close();
  }

  private updateTime(): void {
    const { eOpen, eValid } = GameData.linkageData;
    // eValid is read anew on each tick, not counted down here; below zero, or with the event
    // closed, it counts as 0.
    const left = eOpen ? Math.max(0, eValid) : 0;
    this.timeLab.node.color = left < HURRY ? 0xff8a7a : 0xadf264;
    if (left > 0) this.timeLab.text = t('lk_rogue_main_info_2', formatTime(left, TimeLabelType.AllTimeNoSecond));
    else {
      this.timeLab.text = t('lk_rogue_entry_tips_2');
      this.unschedule(this.updateTime);
    }
  }

  // Buffs

  private showBlessings(hideBuffId?: number): void {
    this.blessings.destroyAllChildren();
    const descPos = this.blessings.toWorld({ x: 0, y: 110 });
    for (const { buffId } of getBuffData().buyBuff) {
      const item = instantiate(LKDigBuyBuffItem);
      item.init({ buffId, descPos, hideBuffId });
      this.blessings.addChild(item.node);
    }
    // Lays the row out at once, because receiveBlessing() needs the final place of the new icon as
    // the target of its flight.
    this.blessings.getComponent(Layout)!.force();
    this.blessingsLab.active = getBuffData().buyBuff.length > 0;
  }

  private showBuffs(arriving?: Arrival): void {
    const buffs = getBuffData().selectBuff;
    this.noBuffs.active = Object.keys(dig().buff ?? {}).length === 0;
    this.buffList.setDataProvider(
      buffs.map(({ buffId }) => {
        // Suppose buff 12 arrives. With star 2 it is listed at star 2; without a star its own id
        // goes in as hideBuffId, so that it can show up with the flight. The other buffs get
        // neither.
        const isArriving = arriving?.buffId === buffId;
        const star = isArriving && arriving.star ? arriving.star : undefined;
        return { buffId, star, showDesc: true, hideBuffId: isArriving && !star ? buffId : undefined };
      }),
    );
  }

  private receiveBlessing({ buffId, node }: Arrival): void {
    // Read first, because the shrine's window closes right after sending its events and takes the
    // node with it.
    const from = node.toWorld({ x: 0, y: 0 });
    this.showBlessings(buffId);
    const item = this.blessings.children.find((child) => child.getComponent(LKDigBuyBuffItem)!.buffId === buffId);
    if (!item) return;
    flyInto(this.effects, paths.getLKDigBuffIcon(buffRow(buffId, 1)!.picture), from, item, () => {
      // The row may have been rebuilt during the flight, which destroys this icon.
      if (!item.isValid) return;
      item.opacity = 255;
      pop(item, 10 * FRAME, ARRIVAL);
    });
  }

  private receiveBuff(arrival: Arrival): void {
    const { buffId, node } = arrival;
    const from = node.toWorld({ x: 0, y: 0 });
    this.showBuffs(arrival);
    const index = getBuffData().selectBuff.findIndex((buff) => buff.buffId === buffId);
    // The list is scrolled first, so that the item is there to be the target; if none is found,
    // the buff is listed without a flight.
    this.buffList.scrollToIndex(index);
    const item = this.buffList.getItemByIndex(index);
    if (!item) return;
    flyInto(this.effects, paths.getLKDigBuffIcon(buffRow(buffId, starOf(buffId))!.picture), from, item, () => {
      if (item.isValid) item.getComponent(LKDigBuffIcon)!.arrive();
    });
  }

  // Between the floors

  private sendKey(): void {
    SoundManager._ins.playEffect(SoundType.lk_dig_key);
    // Without a door indexOf() gives -1, no child is found, and no key flies.
    const door = this.cells.children[dig().event.indexOf(Dig.Door)];
    const elite = this.cells.children[dig().elite]!;
    if (!door) return;
    flyKey(this.effects, paths.getLKDigCellIcon(ResourceDigCellType.Key), elite, door, () => {
      if (door.isValid) door.getComponent(LKDigMapCell)!.unlock();
    });
  }

  /** Strips sweep over the map; behind them the next floor is built. */
  private wipe(isCovering: boolean): void {
    SoundManager._ins.playEffect(SoundType.lk_dig_pass);
    const { strips } = this;
    strips.active = true;
    const width = strips.width + 20;
    strips.children.forEach((strip, i) => {
      // The 2 extra let neighbours overlap: at a total height of 1200 each strip is 202 high, but
      // they stand 200 apart.
      strip.height = strips.height / STRIPS + 2;
      // While covering, a strip is held at the right edge and grows to the left; while opening, it
      // is held at the left edge and shrinks towards it. So both halves sweep the same way.
      strip.setAnchor(isCovering ? 1 : 0, 0.5);
      strip.setPosition(((isCovering ? 1 : -1) * width) / 2, strips.height * ((STRIPS - 1) / 2 - i) * (1 / STRIPS));
      strip.width = isCovering ? 0 : width;
      const sweep = tween(strip)
        .delay(5 * FRAME * i)
        .to(14 * FRAME, { width: isCovering ? width : 0 });
      // The last strip starts last, after 25 frames, and takes 14, so its end at frame 39, or 0.65
      // seconds, is the end of the whole sweep.
      if (i === STRIPS - 1) sweep.call(() => this.wiped(isCovering));
      sweep.start();
    });
  }

  private wiped(isCovering: boolean): void {
    if (isCovering) {
      // The map is hidden now, so the new floor is drawn here, before the strips open; touches are
      // let through after that.
      EventCenter.dispatchEvent(EventConst.REFRESH_LKDIGMAPVIEW);
      this.wipe(false);
      return;
    }
    this.strips.active = false;
    this.lock(false);
  }

  // The way out

  override onClickClose(): void {
    if (!GameData.linkageData.eOpen) {
      this.leave();
      return;
    }
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: {
        des: t('lk_rogue_exit_info_1', dig().lScore),
        showCloseBtn: true,
        closeLab: t('lk_rogue_exit_button_1'),
        btnLab: t('lk_rogue_exit_button_2'),
        // This way settles the run first and goes to the lobby afterwards; the other goes there
        // through pause() and doesn't settle it.
        callback: () => settleRun(this, () => this.backToLobby()),
        closeCallFunc: () => this.pause(),
      },
    });
  }

  private pause(): void {
    act(this, {
      post: ServerMsg.linkage_explore_show,
      done: () => EventCenter.dispatchEvent(EventConst.REFRESH_LKDIGVIEW),
    });
    // Doesn't wait for the answer: the lobby comes back at once, and the event refreshes it when
    // the request is done.
    this.backToLobby();
  }

  private backToLobby(): void {
    this.close();
    if (GameData.linkageData.eOpen) ViewManager._ins.showView(ViewType.LKDigView);
  }

  onClickBox(): void {
    ViewManager._ins.showView(ViewType.LKDigBoxView, { data: { pos: this.boxBtn.toWorld({ x: 0, y: 0 }) } });
  }
}

const Counted = ({ name, bind, x }: { name: string; bind: string; x: number }) => (
  <node x={x}>
    <Sprite picture={paths.getLKDigCellIcon(name)} width={44} height={44} x={-26} />
    <Heading bind={bind} size={25} width={64} height={36} x={30} />
  </node>
);

/**
 * Order is depth here: the blocker comes after the back button and so covers that too, while
 * effects and strips lie above the blocker. Cells and effects hang from parents at the same place,
 * which lets a cell's position be used in either.
 */
export default prefab(
  LKDigMapView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop bind="background" />
    <Torch left={36} top={392} />
    <Torch right={36} top={392} />
    <Digger centerX={-70} bottom={256} scale={0.5} />
    <Sprite bind="titleBg" width={750} height={180} top={0} centerX={0} with={<ScreenFit />}>
      <Heading bind="titleLab" size={36} width={420} height={50} y={26} />
      <Heading bind="floorLab" size={25} width={300} height={36} y={-12} color={colors.gold} />
      <Sprite picture={pictures.pill} width={480} height={38} y={-64}>
        <Heading bind="timeLab" font="text" size={20} width={450} height={30} />
      </Sprite>
    </Sprite>
    <node top={186} centerX={0} width={720} height={60} with={<ScreenFit />}>
      <Sprite picture={pictures.pill} width={300} height={56} x={-210}>
        <Counted name="drop" bind="energyLab" x={-70} />
        <Counted name="coin" bind="tokenLab" x={70} />
      </Sprite>
      <ComButton
        bindNode="boxBtn"
        width={400}
        height={56}
        x={160}
        pressScale={0.97}
        onClick="onClickBox"
        with={<Sprite picture={pictures.pill} />}
      >
        <Counted name={ResourceDigCellType.Box1} bind="box1Lab" x={-124} />
        <Counted name={ResourceDigCellType.Box2} bind="box2Lab" x={4} />
        <Counted name={ResourceDigCellType.Box3} bind="box3Lab" x={132} />
      </ComButton>
    </node>
    <node centerX={0} centerY={14} width={10} height={10}>
      <node bindNode="cells" />
    </node>
    <node left={0} right={0} bottom={0} height={200}>
      <Sprite picture={pictures.pill} width={270} height={44} x={-218} y={104}>
        <Heading bind="scoreLab" font="text" size={22} width={240} height={34} />
      </Sprite>
      <Heading
        bindNode="blessingsLab"
        text="lk_rogue_map_info_5"
        font="text"
        size={21}
        width={180}
        height={30}
        right={16}
        y={146}
        align="right"
      />
      <Layout bindNode="blessings" direction="row" width={400} height={70} x={160} y={96} spacing={8} justify="end" />
      <Panel kind="card" width={590} height={128} x={64} y={-20}>
        <BaseList
          bind="buffList"
          item={LKDigBuffIcon}
          layoutType="HORIZONTAL"
          width={570}
          height={116}
          spacing={4}
          bufferZone={3000}
        />
        <node bindNode="noBuffs">
          <Words text="lk_rogue_map_info_3" font="title" size={26} width={540} height={40} y={18} />
          <Words text="lk_rogue_map_info_4" size={22} width={540} height={34} y={-20} color={colors.inkSoft} />
        </node>
      </Panel>
    </node>
    <BackButton />
    <node bindNode="blocker" left={0} right={0} top={0} bottom={0} active={false} with={<TouchStop />} />
    <node centerX={0} centerY={14} width={10} height={10}>
      <node bindNode="effects" />
    </node>
    <node bindNode="strips" left={0} right={0} top={0} bottom={0} active={false}>
      {Array.from({ length: STRIPS }, () => (
        <Sprite picture={pictures.white} color={0x1d1433} />
      ))}
    </node>
  </node>,
);
