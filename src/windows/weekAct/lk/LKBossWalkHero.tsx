import { HeroFigure } from '../../../common/HeroFigure';
import { Words } from '../../../common/kit';
import { pictures } from '../../../common/theme';
import { EBossWalkHeroType } from '../../../data/Const';
import { DataProxy } from '../../../data/DataProxy';
import { HeroAnim } from '../../../data/GameEnum';
import {
  Component,
  instantiate,
  type Label,
  Layout,
  type Node,
  type Point,
  prefab,
  Sprite,
  stage,
  Tween,
  tween,
  Widget,
} from '../../../engine';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import type { RowText } from '../../../module/i18n/TextKey';
import { grow, settle } from '../../../module/motion';

/** Where all of them walk. */
const AREA = { width: 600, height: 150 };
const TRIES = 100;
/** So much higher than his neighbour in the same row somebody stands at most. */
const ROW_DEPTH = 30;
/** Two bubbles have room beside each other. */
const LINE_WIDTH = 280;
const GAP = 12;
/** Whoever stands closer to a speaker waits until he is done. */
const EARSHOT = 200;
const EDGE = 10;
/** From the feet to where a bubble begins. */
const HEAD = 222;
const HEAD_WIDTH = 110;
/** From the feet to the face. */
const FACE = 100;
const ABOVE_ALL = 10_000;
const BUBBLE_EDGES = 48;
/** How far into the bubble its pointer reaches, and how close to its corners. */
const POINTER = { height: 24, inside: 6, corner: 40 };
/** Seconds. */
const SILENCE = 6;
const SPEECH = 4;
const TAPS_COUNT = 3;
const MOST_BUBBLES = { byItself: 2, byTap: 1 } as const;

type Cause = keyof typeof MOST_BUBBLES;
/** Open speech bubbles on a page, who speaks, and what was said last; its walkers don't all talk at once. */
type Bubbles = Record<Cause, number> & { speakers: Set<LKBossWalkHero>; said: string[] };

const noBubbles = (): Bubbles => ({ byItself: 0, byTap: 0, speakers: new Set(), said: [] });

const whole = (from: number, to: number) => from + Math.floor(Math.random() * (to - from + 1));
const oneOf = <T,>(list: readonly T[]): T | undefined => list[Math.floor(Math.random() * list.length)];

/** A point of an oval around the center. */
export function rejectSampling({ x: cx, y: cy }: Point, area = AREA): Point {
  const [rx, ry] = [area.width / 2, area.height / 2];
  for (let i = 0; i < TRIES; i++) {
    const [x, y] = [whole(-rx, rx), whole(-ry, ry)];
    if ((x / rx) ** 2 + (y / ry) ** 2 < 1) return { x: cx + x, y: cy + y };
  }
  return { x: cx, y: cy };
}

/** Everybody has a place of his own to stroll in, in two rows, so that no face hides another. */
function strollOf(index: number, count: number, center: Point, depth: number): () => Point {
  const pitch = AREA.width / count;
  const isBehind = index % 2 === 1;
  const place = { x: center.x + (index - (count - 1) / 2) * pitch, y: center.y + depth * (isBehind ? 2 / 3 : -1 / 3) };
  return () => rejectSampling(place, { width: pitch * 0.4, height: ROW_DEPTH });
}

/** A hero who walks about, talks to himself and minds being poked. */
export class LKBossWalkHero extends Component {
  figure!: HeroFigure;
  tip!: Node;
  /** Between the bubble and the face of the one who speaks. */
  pointer!: Node;
  talkLab!: Label;
  private nextGoal: () => Point = () => this.node;
  private lines: { textContent: string[]; textContent2: string[] } | null = null;
  private bubbles: Bubbles = noBubbles();
  private cause: Cause = 'byItself';
  private isPopping = false;
  /** The bubble hangs below his face. Decided anew for each line, lest it jumps while others walk by. */
  isBelow: boolean | null = null;
  private seconds = 0;
  private taps = 0;

  initData(heroId: number, nextGoal: () => Point, type: EBossWalkHeroType, bubbles: Bubbles): void {
    this.nextGoal = nextGoal;
    this.bubbles = bubbles;
    this.lines =
      type === EBossWalkHeroType.Limit
        ? DataProxy.getLimitHeroBubbleByHeroId(heroId)
        : DataProxy.getHeroBubbleByHeroId(heroId);
    const { x, y } = nextGoal();
    this.node.setPosition(x, y);
    this.figure.heroId = heroId;
    this.scheduleOnce(() => this.tipShow('byItself'), whole(0, 30) / 10);
    this.schedule(this.updateHero, 1);
    this.walkHero();
  }

  private walkHero(): void {
    const { node, figure } = this;
    const to = this.nextGoal();
    figure.node.scaleX = Math.abs(figure.node.scaleX) * (node.x > to.x ? -1 : 1);
    figure.spine.play(HeroAnim.Walk, true);
    tween(node)
      .to(Math.hypot(to.x - node.x, to.y - node.y) / whole(60, 70), to)
      .call(() => figure.idle())
      .delay(whole(3, 5))
      .call(() => this.walkHero())
      .start();
  }

  private updateHero(): void {
    this.seconds++;
    if (!this.tip.active && this.seconds >= SILENCE) this.tipShow('byItself');
    else if (this.tip.active && this.seconds >= SPEECH) this.tipHide();
  }

  private tipShow(cause: Cause, isCross = false): void {
    if (this.bubbles[cause] >= MOST_BUBBLES[cause] || this.isPopping) return;
    if (cause === 'byItself' && this.isDrownedOut) return;
    const line = this.nextLine((isCross ? this.lines?.textContent2 : this.lines?.textContent) ?? []);
    if (this.tip.active) this.tipHide();
    this.seconds = 0;
    if (!line) return;
    this.bubbles[cause]++;
    this.bubbles.speakers.add(this);
    this.cause = cause;
    this.say(t(line));
    this.isBelow = null;
    const { tip } = this;
    tip.siblingIndex = -1;
    this.isPopping = true;
    const onEnd = () => {
      this.isPopping = false;
    };
    grow(tip, 0.2, { from: 0.1, onEnd });
  }

  /** Nobody repeats what was said, until all has been. */
  private nextLine(lines: readonly RowText[]): RowText | undefined {
    const { said } = this.bubbles;
    const line = oneOf(lines.filter((one) => !said.includes(one))) ?? lines[0];
    if (line) said.push(line);
    if (lines.every((one) => said.includes(one))) said.splice(0, said.length - 1);
    return line;
  }

  private say(text: string): void {
    const { talkLab } = this;
    talkLab.fit = 'none';
    talkLab.text = text;
    if (talkLab.node.width > LINE_WIDTH) {
      talkLab.fit = 'wrap';
      talkLab.node.width = LINE_WIDTH;
    }
    this.tip.height = talkLab.node.height + BUBBLE_EDGES;
  }

  tipHide(): void {
    settle(this.tip);
    this.isPopping = false;
    this.tip.active = false;
    this.seconds = 0;
    this.bubbles[this.cause]--;
    this.bubbles.speakers.delete(this);
  }

  private get isDrownedOut(): boolean {
    return [...this.bubbles.speakers].some((other) => other !== this && Math.abs(other.node.x - this.node.x) < EARSHOT);
  }

  placeBubble(x: number, ceiling: number): void {
    const { node, tip, pointer, isBelow } = this;
    const y = isBelow ? node.y + FACE - POINTER.height - tip.height : Math.min(node.y + HEAD, ceiling - tip.height);
    tip.setPosition(x, y);
    const most = tip.width / 2 - POINTER.corner;
    pointer.x = Math.max(-most, Math.min(most, node.x - x));
    pointer.scaleY = isBelow ? -1 : 1;
    pointer.getComponent(Widget)!.bottom = isBelow ? tip.height - POINTER.inside : POINTER.inside - POINTER.height;
  }

  onClickHero(): void {
    if (this.taps++ === 0) {
      this.scheduleOnce(() => {
        this.taps = 0;
      }, 3);
    }
    if (this.taps < TAPS_COUNT) this.tipShow('byTap');
    else if (this.tip.active) {
      this.tipHide();
      this.tipShow('byTap', true);
    }
    const { spine } = this.figure;
    if (spine.current === HeroAnim.AtkNear) return;
    Tween.stopOf(this.node);
    spine.play(HeroAnim.AtkNear, false, () => this.walkHero());
  }
}
prefab(
  LKBossWalkHero,
  <node>
    <HeroFigure bind="figure" scale={0.56} />
    <ComButton width={120} height={220} y={110} pressScale={1} isLockRepeat={false} onClick="onClickHero" />
    <Layout
      bindNode="tip"
      active={false}
      direction="row"
      anchorY={0}
      paddingLeft={26}
      paddingRight={26}
      paddingTop={20}
      paddingBottom={24}
      hug
      with={<Sprite picture={pictures.dialog} />}
    >
      <Words bind="talkLab" size={22} />
      <Sprite bindNode="pointer" picture="images/kit/bubble_tail" width={36} height={24} bottom={-18} />
    </Layout>
  </node>,
);

/** The stage on which they walk. What they say covers no face, and nobody talks over another. */
export class WalkingHeroes extends Component {
  speech!: Node;
  /** From the row in front to the one behind. */
  depth = 112;
  /** Bubbles stay below it. */
  ceiling = Number.POSITIVE_INFINITY;
  private walkers: LKBossWalkHero[] = [];

  show(heroIds: readonly number[], center: Point = { x: 0, y: 0 }, type = EBossWalkHeroType.LK): void {
    this.clear();
    const bubbles = noBubbles();
    heroIds.forEach((id, i) => {
      const walker = instantiate(LKBossWalkHero);
      this.node.addChild(walker.node);
      this.speech.addChild(walker.tip);
      walker.initData(id, strollOf(i, heroIds.length, center, this.depth), type, bubbles);
      this.walkers.push(walker);
    });
    this.sort();
    this.schedule(this.sort, 0.5);
  }

  clear(): void {
    this.unscheduleAll();
    for (const { node, tip } of this.walkers) {
      node.destroy();
      tip.destroy();
    }
    this.walkers = [];
  }

  /** Bubbles stay on the screen and beside each other; one that would cover another's face hangs below its speaker's. */
  lateUpdate(): void {
    const speakers = this.walkers.filter(({ tip }) => tip.active).sort((a, b) => a.node.x - b.node.x);
    const roomOf = ({ tip }: LKBossWalkHero) => (stage.width - tip.width) / 2 - EDGE;
    const places = speakers.map((one) => Math.max(-roomOf(one), Math.min(roomOf(one), one.node.x)));
    for (let i = 1; i < speakers.length; i++) {
      const [left, right] = [speakers[i - 1]!, speakers[i]!];
      const apart = (left.tip.width + right.tip.width) / 2 + GAP;
      const missing = apart - (places[i]! - places[i - 1]!);
      if (missing <= 0) continue;
      places[i] = Math.min(roomOf(right), places[i]! + missing / 2);
      places[i - 1] = Math.max(-roomOf(left), places[i]! - apart);
      places[i] = Math.max(places[i]!, places[i - 1]! + apart);
    }
    speakers.forEach((speaker, i) => {
      const x = places[i]!;
      const { node, tip } = speaker;
      const isCovered = ({ node: other }: LKBossWalkHero) =>
        Math.abs(other.x - x) < (tip.width + HEAD_WIDTH) / 2 &&
        other.y > node.y + ROW_DEPTH &&
        other.y + FACE < node.y + HEAD + tip.height;
      speaker.isBelow ??= this.walkers.some(isCovered);
      speaker.placeBubble(x, this.ceiling);
    });
  }

  /** Who stands lower stands in front. */
  private sort(): void {
    for (const { node } of this.walkers) node.zIndex = -node.y;
  }
}

export default prefab(
  WalkingHeroes,
  <node>
    <node bindNode="speech" zIndex={ABOVE_ALL} />
  </node>,
);
