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
} from '../../../engine';
import { playClickSound } from '../../../manager/SoundManager';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';

const AREA = { width: 560, height: 120 };
const TRIES = 100;
const LINE_WIDTH = 340;
const EDGE = 10;
const BUBBLE_EDGES = 48;
/** Seconds. */
const SILENCE = 6;
const SPEECH = 4;
const TAPS_COUNT = 3;
const MOST_BUBBLES = { byItself: 2, byTap: 1 } as const;

type Cause = keyof typeof MOST_BUBBLES;
/** Open speech bubbles on a page; its walkers don't all talk at once. */
type Bubbles = Record<Cause, number>;

const whole = (from: number, to: number) => from + Math.floor(Math.random() * (to - from + 1));
const oneOf = <T,>(list: readonly T[]): T | undefined => list[Math.floor(Math.random() * list.length)];

/** A point of the oval where the heroes walk. */
export function rejectSampling({ x: cx, y: cy }: Point): Point {
  const [rx, ry] = [AREA.width / 2, AREA.height / 2];
  for (let i = 0; i < TRIES; i++) {
    const [x, y] = [whole(-rx, rx), whole(-ry, ry)];
    if ((x / rx) ** 2 + (y / ry) ** 2 < 1) return { x: cx + x, y: cy + y };
  }
  return { x: cx, y: cy };
}

/** A hero who walks about, talks to himself and minds being poked. */
export class LKBossWalkHero extends Component {
  figure!: HeroFigure;
  tip!: Node;
  talkLab!: Label;
  private center: Point = { x: 0, y: 0 };
  private lines: { textContent: string[]; textContent2: string[] } | null = null;
  private bubbles: Bubbles = { byItself: 0, byTap: 0 };
  private cause: Cause = 'byItself';
  private isPopping = false;
  private seconds = 0;
  private taps = 0;

  initData(heroId: number, center: Point, type: EBossWalkHeroType, bubbles: Bubbles): void {
    this.center = center;
    this.bubbles = bubbles;
    this.lines =
      type === EBossWalkHeroType.Limit
        ? DataProxy.getLimitHeroBubbleByHeroId(heroId)
        : DataProxy.getHeroBubbleByHeroId(heroId);
    const { x, y } = rejectSampling(center);
    this.node.setPosition(x, y);
    this.figure.heroId = heroId;
    this.scheduleOnce(() => this.tipShow('byItself'), whole(0, 30) / 10);
    this.schedule(this.updateHero, 1);
    this.walkHero();
  }

  private walkHero(): void {
    const { node, figure } = this;
    const to = rejectSampling(this.center);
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
    const line = oneOf((isCross ? this.lines?.textContent2 : this.lines?.textContent) ?? []);
    if (this.tip.active) this.tipHide();
    this.seconds = 0;
    if (!line) return;
    this.bubbles[cause]++;
    this.cause = cause;
    this.say(t(line));
    const { tip } = this;
    tip.active = true;
    tip.scale = 0.1;
    this.isPopping = true;
    tween(tip)
      .to(0.2, { scale: 1 }, 'backOut')
      .call(() => {
        this.isPopping = false;
      })
      .start();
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

  private tipHide(): void {
    Tween.stopOf(this.tip);
    this.isPopping = false;
    this.tip.active = false;
    this.seconds = 0;
    this.bubbles[this.cause]--;
  }

  /** Near the edge of the screen the bubble moves inwards. */
  lateUpdate(): void {
    if (!this.tip.active) return;
    const room = (stage.width - this.tip.width) / 2 - EDGE;
    this.tip.x = Math.max(-room, Math.min(room, this.node.x)) - this.node.x;
  }

  onClickHero(): void {
    playClickSound();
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
      y={236}
      anchorY={0}
      paddingLeft={26}
      paddingRight={26}
      paddingTop={18}
      paddingBottom={30}
      hug
      with={<Sprite picture={pictures.bubble} />}
    >
      <Words bind="talkLab" size={22} />
    </Layout>
  </node>,
);

/** The stage on which they walk. */
export class WalkingHeroes extends Component {
  private walkers: LKBossWalkHero[] = [];

  show(heroIds: readonly number[], center: Point = { x: 0, y: 0 }, type = EBossWalkHeroType.LK): void {
    this.clear();
    const bubbles = { byItself: 0, byTap: 0 };
    this.walkers = heroIds.map((id) => {
      const walker = instantiate(LKBossWalkHero);
      this.node.addChild(walker.node);
      walker.initData(id, center, type, bubbles);
      return walker;
    });
    this.sort();
    this.schedule(this.sort, 0.5);
  }

  clear(): void {
    this.unscheduleAll();
    for (const { node } of this.walkers) node.destroy();
    this.walkers = [];
  }

  /** Who stands lower stands in front. */
  private sort(): void {
    for (const { node } of this.walkers) node.zIndex = -node.y;
  }
}

export default prefab(WalkingHeroes, <node />);
