import { BaseView } from '../../base/BaseView';
import { LayerType } from '../../base/LayerType';
import { TextButton } from '../../common/kit';
import { Component, input, type Node, prefab, Spotlight, Sprite, stage, type Touch, TouchStop } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { bob } from '../../module/motion';
import { legible, placeBeside } from './freePlace';
import { GuideClickItem } from './GuideClickItem';
import { GuidePerson } from './GuidePerson';
import { type GuideStep, GuideStepEndType } from './steps';
import { TouchBlocker } from './TouchBlocker';

/** Seconds before a tap counts, so that the one before it ends nothing. */
const TALK_SECONDS = 0.5;
const OTHER_SECONDS = 0.2;
/** A target may still be on its way: its window opens, its list is being filled. */
const SEARCH_SECONDS = 1.5;
/** The game should have ended the step by then. */
const BLOCK_SECONDS = 6;
/** Without any progress, the player may pass the step over. */
const SKIP_SECONDS = 12;
const SKIP = { width: 180, height: 72 };

const FRAME = 15;

/** What becomes of a step: it ends, or its target has gone and the step waits for another occasion. */
export interface StepEnds {
  end(): void;
  giveUp(): void;
}

const isThere = (node: Node | null): node is Node => !!node?.isValid && node.activeInHierarchy;

/** Whether it is to be seen: it may still be growing out of nothing. */
function isDrawn(target: Node): boolean {
  for (let node: Node | null = target; node; node = node.parent) {
    if (node.squeeze < 0.5 || node.opacity < 128) return false;
  }
  return true;
}

/** Whether a finger would reach it: no other window lies over it. */
function isOpen(target: Node): boolean {
  const { x, y, width, height } = target.worldBox;
  const { layerMap } = ViewManager._ins.uiView;
  for (const layer of [LayerType.topLayer, LayerType.windowLayer, LayerType.bottomLayer]) {
    const touched = input.touchedAt({ x: x + width / 2, y: y + height / 2 }, layerMap[layer]);
    if (touched.some((node) => node === target || target.isAncestorOf(node) || node.isAncestorOf(target))) return true;
    if (touched.at(-1)?.swallowTouches) return false;
  }
  return true;
}

/**
 * The screen of the tutorial, over all windows: it shows one step, decides what may be touched meanwhile and notices the
 * end. When another window comes over the target, a question or a notice, it steps aside until that is answered.
 */
export class GuideNode extends BaseView {
  protected override playsOn = true;
  wall!: TouchBlocker;
  light!: Spotlight;
  show!: Node;
  person!: GuidePerson;
  finger!: GuideClickItem;
  nextHint!: Node;
  btnSkip!: Node;
  sensor!: Node;

  private step: GuideStep | null = null;
  private ends!: StepEnds;
  /** A new level of the team is celebrated first. */
  private hasBegun = false;
  private since = 0;
  /** When the player last did as told. */
  private workedAt = 0;
  private target: Node | null = null;
  private missingSince = 0;
  /** The touch under way began where the wall lets it through, so the game hears it too. */
  private isLetThrough = false;

  override onLoad(): void {
    this.sensor.on('touchstart', ({ at }) => (this.isLetThrough = !this.wall.shows(at)), this);
    this.sensor.on('touchend', this.touched, this);
    bob(this.nextHint, 8, 0.4);
  }

  present(step: GuideStep, ends: StepEnds): void {
    this.step = step;
    this.ends = ends;
    this.hasBegun = false;
    this.node.active = true;
    this.show.active = false;
    this.btnSkip.active = false;
    this.wall.blockAll();
    ComButton.setLock(false);
  }

  private begin(step: GuideStep): void {
    this.hasBegun = true;
    this.since = this.workedAt = stage.time;
    this.target = null;
    this.missingSince = stage.time;
    step.onShow?.();
    this.wall.blockAll();
    this.show.active = true;
    this.light.node.active = step.mask === 'all';
    this.light.holeWidth = 0;
    this.finger.node.active = false;
    this.nextHint.active = false;
    this.person.node.active = !!step.talk;
    if (step.talk) this.person.init(step.talk.heroId, step.talk.text, step.talk.isLeft, step.talk.isBrief);
    this.findTarget(step);
  }

  clear(): void {
    this.step = null;
    this.target = null;
    this.node.active = false;
    ComButton.setLock(false);
  }

  private get age(): number {
    return stage.time - this.since;
  }

  update(): void {
    const { step, age } = this;
    if (!step) return;
    if (!this.hasBegun) {
      if (ViewManager._ins.isWanted(ViewType.RoleLevelUpView)) this.wall.passAll();
      else this.begin(step);
      return;
    }
    this.nextHint.active = !!step.talk && age >= TALK_SECONDS;
    if (step.target) this.watchTarget(step);
    else if (this.isTimeOver(step)) this.ends.end();
  }

  private isTimeOver({ end, seconds = 0 }: GuideStep): boolean {
    if (end === GuideStepEndType.Time) return this.age >= seconds;
    const waitsForGame = end === GuideStepEndType.Block || end === GuideStepEndType.Manual;
    return waitsForGame && this.age >= BLOCK_SECONDS;
  }

  private watchTarget(step: GuideStep): void {
    const { target } = this;
    if (isThere(target)) {
      const isFree = isOpen(target);
      this.show.active = isFree;
      if (isFree) this.openDoor(step, target);
      else this.wall.passAll();
      this.finger.node.active = step.tip !== undefined && isDrawn(target);
      this.finger.pointAt(target);
      this.offerSkip(step, target);
      return;
    }
    if (target) {
      this.target = null;
      this.missingSince = stage.time;
      this.finger.node.active = false;
    }
    if (this.findTarget(step) || stage.time - this.missingSince < SEARCH_SECONDS) return;
    // One that was there has gone with its window, which will ask again; one that never came is passed over.
    if (this.missingSince > this.since) this.ends.giveUp();
    else this.ends.end();
  }

  private offerSkip({ end }: GuideStep, target: Node): void {
    const isStuck = end === GuideStepEndType.Manual && stage.time - this.workedAt >= SKIP_SECONDS;
    if (isStuck === this.btnSkip.active) return;
    this.btnSkip.active = isStuck;
    if (!isStuck) return;
    const box = target.worldBox;
    const place = this.node.toLocal(placeBeside(box, SKIP, [box, this.finger.tipBox, ...legible(target)]));
    this.btnSkip.setPosition(place.x, place.y);
  }

  private findTarget(step: GuideStep): boolean {
    const found = step.target?.() ?? null;
    const target = found instanceof Component ? found.node : found;
    if (!isThere(target)) return false;
    this.target = target;
    if (step.mask === 'allButTarget') {
      const { x, y, width, height } = target.worldBox;
      this.light.node.active = true;
      this.light.focus({ x: x - FRAME, y: y - FRAME, width: width + 2 * FRAME, height: height + 2 * FRAME }, 0.2);
    }
    if (step.tip !== undefined) {
      this.finger.node.active = isDrawn(target);
      this.finger.init(step.tip);
      this.finger.pointAt(target);
    }
    return true;
  }

  private openDoor({ end }: GuideStep, target: Node): void {
    if (end === GuideStepEndType.Swallow) this.wall.passAll();
    else if (this.age >= OTHER_SECONDS) this.wall.setTarget(target);
  }

  /** Hears every touch and keeps none; it hears before the target does, so the step ends before the game goes on. */
  private touched({ start, at }: Touch): void {
    const { step, target, age } = this;
    if (!step || !this.hasBegun || age < (step.talk ? TALK_SECONDS : OTHER_SECONDS)) return;
    if (!step.target) {
      const waitsForGame = step.end === GuideStepEndType.Block || step.end === GuideStepEndType.Manual;
      if (!waitsForGame && !(step.talk && this.person.finish())) this.ends.end();
      return;
    }
    // While the tap lock holds, the target doesn't work either.
    const works = this.isLetThrough && this.show.active && !ComButton.isLocked;
    if (!works || !target?.contains(start) || !target.contains(at)) return;
    if (step.end === GuideStepEndType.Manual) this.workedAt = stage.time;
    else this.ends.end();
  }

  onClickSkip(): void {
    this.ends.end();
  }
}

export default prefab(
  GuideNode,
  <node left={0} right={0} top={0} bottom={0}>
    <node name="wall" left={0} right={0} top={0} bottom={0} with={[<TouchStop />, <TouchBlocker bind="wall" />]} />
    <node bind="show" left={0} right={0} top={0} bottom={0}>
      <Spotlight bind="light" left={0} right={0} top={0} bottom={0} />
      <GuidePerson bind="person" centerX={0} bottom={230}>
        <Sprite bindNode="nextHint" picture="images/windows/guide/next" width={48} height={40} x={312} y={-76} />
      </GuidePerson>
      <GuideClickItem bind="finger" />
    </node>
    <node bind="sensor" left={0} right={0} top={0} bottom={0} swallowTouches={false} />
    <TextButton bindNode="btnSkip" text="hw_comic_guide_14" kind="neutral" {...SKIP} size={26} onClick="onClickSkip" />
  </node>,
);
