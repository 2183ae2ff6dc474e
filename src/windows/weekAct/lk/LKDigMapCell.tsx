/*
 * Draws one cell of the dig map and turns taps on it into requests. The map calls init() for each
 * floor; later, refresh events make the cell compare its kept state with the shared run data and
 * so decide whether to uncover, brighten or play the use of its find. A tap goes through
 * onClickCell() to askUncover() or enter(), and mostly on to ask(). From the request on, isBusy
 * blocks further taps until the answer, or the animation it starts, calls free().
 */
import { EventCenter } from '../../../base/EventCenter';
import { LivePart } from '../../../base/LivePart';
import { paths } from '../../../common/picturePaths';
import { BATTLE_TYPE } from '../../../data/Const';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import {
  ELKDigMapValueType as Counter,
  ELKDigEventType as Dig,
  ELKDigCellType,
  ResourceDigCellType,
} from '../../../data/GameEnum';
import { getResourceName } from '../../../data/rewards';
import { type PostPath, ServerMsg } from '../../../data/ServerMsg';
import { type Node, type Point, prefab, Skeleton, Sprite, storage, Tween, tween } from '../../../engine';
import { act } from '../../../manager/act';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { Toast, Toast4 } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../../manager/ViewType';
import type { DataOf } from '../../../manager/windowTypes';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { grow, pop, settle, shake, spin, vanish } from '../../../module/motion';
import { burst, crumble, gainColors, showGain } from './digEffects';
import {
  type CellState,
  checkPickReward,
  digShared,
  getCellLook,
  getMapCellData,
  getMapType,
  hasKey,
  isChest,
  isShrine,
  openChest,
  rewardIn,
} from './LKDigCtl';

export const CELL = 116;
const FRAME = 1 / 60;
const ELITE_LAND = 4;
const SHAKE = { x: 5 };
const POP = { from: 0, over: 1.2, back: 10 * FRAME };
/** Where a badge sits on what was found. */
const CORNER = [34, 34] as const;
const DOOR_LOCK = [0, -4] as const;

const dig = () => GameData.lkDigData;
const sound = (name: keyof typeof SoundType) => SoundManager._ins.playEffect(SoundType[name]);
const tell = EventCenter.dispatchEvent.bind(EventCenter);
const drop = paths.getLKDigCellIcon('drop');
const coin = paths.getLKDigCellIcon('coin');

/** How many pieces jump out. */
const pieces: Partial<Record<number, readonly [least: number, most: number]>> = {
  [Dig.TokenBig]: [5, 6],
  [Dig.TokenSmall]: [3, 4],
  [Dig.PowerBig]: [2, 3],
  [Dig.PowerSmall]: [2, 2],
};
const chestCounters: Partial<Record<number, Counter>> = {
  [Dig.Box1]: Counter.box1,
  [Dig.Box2]: Counter.box2,
  [Dig.Box3]: Counter.box3,
};

/** A cell of the cave's map: covered ground, or what was found under it. */
export class LKDigMapCell extends LivePart {
  land!: Sprite;
  shade!: Node;
  eliteMark!: Node;
  /** Stirs around the elite's cell, whether it is covered or not. */
  menace!: Skeleton;
  cross!: Node;
  found!: Node;
  glow!: Node;
  thing!: Sprite;
  top!: Sprite;
  badge!: Sprite;
  door!: Skeleton;
  /** Shoots out of an opening chest. */
  beam!: Node;
  /** What was here a moment ago, fading. */
  past!: Sprite;
  mIndex = 0;
  private effects!: Node;
  state!: CellState;
  isBusy = false;

  protected override events() {
    return { [EventConst.REFRESH_LKDIG_MAPCELL]: this.refresh, [EventConst.REFRESH_LKDIG_BOSSTIPANI]: this.shakeElite };
  }

  onLoad(): void {
    spin(this.glow);
  }

  /** `effects` lies above all cells, with the same coordinates. */
  init(position: number, effects: Node): void {
    this.mIndex = position;
    this.effects = effects;
    this.isBusy = false;
    this.state = getMapCellData(position);
    this.land.picture = paths.getLKDigLandIcon(getMapType(), this.isElite ? ELITE_LAND : undefined);
    // Cells are kept from floor to floor, so leftovers of animations on the old floor must go
    // before the new one is drawn.
    for (const node of [this.shade, this.cross, this.land.node]) settle(node);
    // These two are hidden by the last step of their own tweens; a tween stopped halfway doesn't
    // get there, so they are hidden by hand.
    for (const node of [this.past.node, this.beam]) {
      Tween.stopOf(node);
      node.active = false;
    }
    this.menace.path = this.isElite ? 'spine/windows/fair/menace' : '';
    this.menace.play('loop', true);
    this.drawCover();
    this.drawFound();
  }

  private get isElite(): boolean {
    return this.mIndex === dig().elite;
  }
  private get place(): Point {
    return { x: this.node.x, y: this.node.y };
  }

  /**
   * Three looks: noOpen is land under a shade, a covered cell in another state is bare land, and
   * open has no land. The cross depends on haveLock alone, not on the cell type.
   */
  private drawCover(): void {
    const { cellType, haveLock } = this.state;
    const isCovered = cellType !== ELKDigCellType.open;
    this.land.node.active = isCovered;
    this.eliteMark.active = isCovered && this.isElite;
    this.shade.active = cellType === ELKDigCellType.noOpen;
    this.cross.active = haveLock;
  }

  private drawFound(): void {
    const look = getCellLook(this.mIndex);
    const { found, thing, top, badge, glow, door } = this;
    for (const node of [found, badge.node]) settle(node);
    // The group may be halfway through a pop or a chest's jump, so scale and place are put back
    // before the new find is shown.
    Tween.stopOf(found);
    found.active = !!look;
    found.scale = 1;
    found.setPosition(0, 0);
    if (!look) return;
    thing.picture = look.picture;
    thing.node.y = look.top ? -16 : 4;
    top.node.active = !!look.top;
    top.picture = look.top ?? '';
    door.node.active = !!look.door;
    door.path = look.door ? 'spine/windows/fair/door' : '';
    if (look.door) door.play(look.door);
    badge.node.active = !!look.badge;
    badge.picture = look.badge ?? '';
    const [x, y] = look.door ? DOOR_LOCK : CORNER;
    badge.node.setPosition(x, y);
    if (look.badge && !look.door) grow(badge.node, 0.2, { delay: 0.5 });
    // Compared with undefined because 0 is a colour too and would count as false.
    glow.active = look.glow !== undefined;
    glow.color = look.glow ?? 0xffffff;
  }

  /** The key has reached this door, which may not have been found yet. */
  unlock(): void {
    if (!this.found.active) {
      shake(this.land.node, SHAKE, 2);
      return;
    }
    this.door.play('show');
    vanish(this.badge.node, 8 * FRAME);
  }

  // Changes

  private refresh(position: number): void {
    // Kept because the next step depends on what changed. If a chest at 7 opens, cell 7 was open
    // before and is the one named, so it runs use(); a neighbour that was noOpen and now is merely
    // covered runs brighten().
    const before = this.state;
    this.state = getMapCellData(this.mIndex);
    const { cellType, haveLock } = this.state;
    this.drawCover();
    if (haveLock && !before.haveLock) pop(this.cross, 10 * FRAME, { ...POP, delay: 0.4 });
    if (cellType === before.cellType) {
      if (position === this.mIndex) this.use();
    } else if (cellType === ELKDigCellType.open) this.uncover();
    else this.brighten();
  }

  /**
   * drawCover() has just switched the shade off, as the cell is no longer noOpen; it comes back
   * for a moment to fade out.
   */
  private brighten(): void {
    this.shade.active = true;
    vanish(this.shade, 0.1);
  }

  private uncover(): void {
    sound('lk_dig_open');
    crumble(this.effects, this.place, this.land.picture);
    this.drawFound();
    // Taps stay blocked until the find has popped up; with nothing found there is no animation to
    // wait for.
    if (this.found.active) pop(this.found, 10 * FRAME, { ...POP, delay: 10 * FRAME, onEnd: () => this.free() });
    else this.free();
  }

  private free(): void {
    this.isBusy = false;
  }

  /** What was here turns into what it has become. */
  private use(): void {
    const code = dig().event[this.mIndex]!;
    // Read before drawFound() replaces it, so that the old picture can fade out over the new one.
    const before = this.thing.picture;
    this.drawFound();
    if (pieces[code]) this.leave(before, 10 * FRAME);
    else if (isChest(code)) this.useChest(code, before);
  }

  /**
   * Shows an old picture over the find at full opacity for the delay, then fades it. A cell has
   * one sprite for this, so a fade still running is stopped before the picture changes.
   */
  private leave(picture: string, seconds: number, delay = 0): void {
    const { past } = this;
    Tween.stopOf(past.node);
    past.picture = picture;
    past.node.active = true;
    past.node.opacity = 255;
    tween(past.node)
      .delay(delay)
      .to(seconds, { opacity: 0 })
      .call((node) => {
        node.active = false;
      })
      .start();
  }

  /**
   * Serves two moments. Once the reward is picked, bGot is set: its picture fades and the amount
   * and a toast follow. When the chest has just opened, bGot is not set: the reward grows out of
   * it, and the cell is freed when that has come down again.
   */
  private useChest(code: number, before: string): void {
    const reward = rewardIn(this.mIndex);
    if (!reward) return;
    if (dig().bGot[this.mIndex]) {
      sound('get_rewards');
      this.leave(before, 16 * FRAME);
      this.scheduleOnce(() => showGain(this.effects, this.place, reward.amount, gainColors.energy), 8 * FRAME);
      const text = `${t('UI_STANDARD_47')} ${getResourceName(reward.key)} x${reward.amount}`;
      this.scheduleOnce(() => Toast4.show(text), 8 * FRAME + 0.3);
      return;
    }
    sound('lk_dig_openBox');
    this.leave(openChest(code), 20 * FRAME, 27 * FRAME);
    this.shine();
    const { found } = this;
    found.scale = 0;
    tween(found)
      .to(16 * FRAME, { scale: 1.1, y: CELL })
      .delay(0.1)
      .to(16 * FRAME, { scale: 1, y: 0 })
      .call(() => this.free())
      .start();
  }

  /**
   * Timed with the open chest in useChest(): 7 + 10 + 10 = 27 frames pass before the beam fades,
   * the same as the chest's delay, and both are gone after 20 more.
   */
  private shine(): void {
    const { beam } = this;
    Tween.stopOf(beam);
    Object.assign(beam, { active: true, opacity: 255, scaleY: 0 });
    tween(beam)
      .delay(7 * FRAME)
      .to(10 * FRAME, { scaleY: 1 })
      .delay(10 * FRAME)
      .to(20 * FRAME, { opacity: 0 })
      .set({ active: false })
      .start();
  }

  private shakeElite(): void {
    if (this.isElite) shake(this.found.active ? this.found : this.land.node, SHAKE, 2);
  }

  // Taps

  onClickCell() {
    const { event, bGot, energy, elite } = dig();
    const code = event[this.mIndex];
    const { cellType, haveLock } = this.state;
    const isCovered = cellType !== ELKDigCellType.open;
    if (this.isBusy || haveLock || cellType === ELKDigCellType.noOpen) return false;
    if (!isCovered && (code === Dig.EmptyCell || bGot[this.mIndex])) return false;
    // The order decides which hint wins. Energy counts for covered ground alone, so with 0 energy
    // a chest already found can still be opened.
    if (!GameData.linkageData.eOpen) Toast.show(t('lk_rogue_entry_tips_2'));
    else if (code === Dig.Door && !bGot[elite]) tell(EventConst.REFRESH_LKDIG_BOSSTIPANI);
    else if (isCovered && energy <= 0) Toast.show(t('lk_rogue_map_tips_2'));
    else if (isCovered) this.askUncover();
    else this.enter(code!);
  }

  /**
   * The order matters: a waiting reward is picked whatever the cell holds, and an elite gives its
   * key once pass is set, before the line that would start a fight. What falls through to open()
   * must be a chest or have an entry in pieces.
   */
  private enter(code: number): void {
    const pos = this.mIndex;
    const show = <Path extends WindowPath>(type: Path, data: DataOf<Path>) => ViewManager._ins.showView(type, { data });
    if (dig().bRewards[pos]) this.ask(ServerMsg.linkage_explore_pick, () => this.changed());
    else if (isShrine(code)) show(ViewType.LKDigEventView, { eventType: code, pos });
    else if (code === Dig.StrengthenBuff) show(ViewType.LKDigSelectStrengthenBuffView, { pos });
    else if (code === Dig.EliteMonster && dig().pass) this.takeKey();
    else if (code === Dig.OrdinaryMonster || code === Dig.EliteMonster) this.fight();
    else if (code === Dig.Door) this.leaveFloor();
    else this.open(code);
  }

  /**
   * Blocks the cell and sends a request for it. The last parameter names the field an answer must
   * have; without that field, askAnew() fetches the run. A failure frees the cell here, but after
   * a success that is up to the callback or the animation it starts.
   */
  private ask(post: PostPath, then: (answer: any) => void, told = 'lkDig'): void {
    this.isBusy = true;
    const body = { pos: this.mIndex, diff: dig().hard };
    const tell = (answer: any) => (told in answer ? then(answer) : this.askAnew());
    act(this, { post, body, then: tell, fail: () => this.free(), aside: true });
  }

  /** An answer that says nothing of what has become of the cell. */
  private askAnew(): void {
    const end = () => this.free();
    act(this, { post: ServerMsg.linkage_explore_show, event: EventConst.REFRESH_LKDIGMAPVIEW, quiet: true, end });
  }

  /** Tells all cells: neighbours may have become free or guarded. */
  private changed(): void {
    tell(EventConst.REFRESH_LKDIG_MAPCELL, this.mIndex);
    this.free();
  }

  private askUncover(): void {
    // Kept before the request, because afterwards the new value is in its place. Just the step
    // from false to true sets mIsPass.
    const hadPassed = dig().hPass;
    this.ask(ServerMsg.linkage_explore_uncover, () => {
      if (!hadPassed && dig().hPass) digShared.mIsPass = true;
      tell(EventConst.REFRESH_LKDIG_NUMVALUE);
      tell(EventConst.REFRESH_LKDIG_MAPCELL, this.mIndex);
      // Given back covered: it can be tried again.
      if (this.state.cellType !== ELKDigCellType.open) this.free();
    });
  }

  /** A potion, a jar or a closed chest. */
  private open(code: number): void {
    this.ask(ServerMsg.linkage_explore_open, ({ energy, token }) => {
      if (isChest(code)) {
        // The chest's animation frees the cell at its end, so changed(), which would free it at
        // once, is not used here.
        tell(EventConst.REFRESH_LKDIG_NUMVALUE, chestCounters[code]);
        tell(EventConst.REFRESH_LKDIG_MAPCELL, this.mIndex);
        return;
      }
      this.changed();
      // For a big jar, with 5 and 6, a random 0.3 gives 5 + floor(0.6) = 5 and 0.7 gives 5 +
      // floor(1.4) = 6.
      const [least, most] = pieces[code]!;
      const isJar = code === Dig.TokenBig || code === Dig.TokenSmall;
      sound(isJar ? 'lk_dig_coin' : 'lk_dig_power');
      burst({
        layer: this.effects,
        at: this.place,
        picture: isJar ? coin : drop,
        total: isJar ? token : energy,
        pieces: least + Math.floor(Math.random() * (most - least + 1)),
        color: isJar ? gainColors.token : gainColors.energy,
        // The counter waits for the landing instead of jumping as soon as the answer comes.
        onLand: () => tell(EventConst.REFRESH_LKDIG_NUMVALUE, isJar ? Counter.token : Counter.power),
      });
    });
  }

  /**
   * After this cell is redrawn, the map flies the key from here to the door and then calls
   * unlock() on the door's cell.
   */
  private takeKey(): void {
    this.ask(ServerMsg.linkage_explore_pick, () => {
      this.changed();
      tell(EventConst.LKDIGMAP_FLYKEY);
    });
  }

  private fight(): void {
    this.ask(
      ServerMsg.linkage_explore_fight_show,
      (lkDigData) => {
        this.free();
        ViewManager._ins.showView(ViewType.FightView, {
          data: { battleType: BATTLE_TYPE.LK_DIG, pos: this.mIndex, lkDigData },
        });
      },
      'enemyHeroes',
    );
  }

  /** Through the door; whoever leaves something behind is asked first, at most once a day if he likes. */
  private leaveFloor(): void {
    if (!hasKey()) return;
    const key = `${GameData.PlayerData.uid}_lk_dig_pick`;
    // Holds the day without the time, so the comparison below can hold until midnight by the
    // device's clock.
    const today = new Date().toDateString();
    if (checkPickReward() || storage.get(key) === today) {
      this.next();
      return;
    }
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: {
        des: t('lk_rogue_map_tips_3'),
        seletDesc: t('DIAOYU_158'),
        showCloseBtn: true,
        callback: (isTicked = false) => {
          storage.set(key, isTicked ? today : '');
          this.next();
        },
      },
    });
  }

  /**
   * Concerns the floor rather than a cell: the request carries no position, so it doesn't go
   * through ask() and handles isBusy itself.
   */
  private next(): void {
    this.isBusy = true;
    act(this, {
      post: ServerMsg.linkage_explore_next,
      body: { diff: dig().hard },
      then: () => {
        this.free();
        // The lock comes before the strips; the map takes it off when they have opened again on
        // the new floor.
        tell(EventConst.LKDIGVIEW_LOCK, true);
        tell(EventConst.LK_DIG_ANICUTSCENES, true);
      },
      fail: () => this.free(),
    });
  }
}

const ART = 'images/windows/weekAct/ui/lkDig/ui/';
/**
 * Later children lie over earlier ones: the land covers the find, and menace and cross stay
 * visible above both. The beam is anchored at its lower edge, so scaleY makes it grow upwards.
 */
export default prefab(
  LKDigMapCell,
  <ComButton width={CELL} height={CELL} pressScale={1} isLockRepeat={false} onClick="onClickCell">
    <Sprite picture={`${ART}ground`} width={112} height={112} />
    <node bindNode="found">
      <Sprite bindNode="glow" picture="images/kit/rays" width={130} height={130} />
      <Sprite bind="thing" width={92} height={92} />
      <Skeleton bind="door" y={-42} />
      <Sprite bind="top" width={64} height={64} y={32} />
      <Sprite bind="badge" width={38} height={38} />
    </node>
    <Sprite bindNode="beam" picture={`${ART}beam`} width={104} height={210} anchorY={0} y={-26} active={false} />
    <Sprite bind="past" width={92} height={92} y={4} active={false} />
    <Sprite bind="land" width={118} height={128} y={5} />
    <Sprite bindNode="shade" picture={`${ART}shade`} width={118} height={128} y={5} />
    <Sprite
      bindNode="eliteMark"
      picture={paths.getLKDigCellIcon(ResourceDigCellType.Import)}
      width={48}
      height={48}
      y={12}
    />
    <Skeleton bind="menace" y={5} />
    <Sprite bindNode="cross" picture={`${ART}cross`} width={64} height={64} y={10} />
  </ComButton>,
);
