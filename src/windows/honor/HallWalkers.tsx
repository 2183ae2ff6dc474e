import { paths as pictures } from '../../common/picturePaths';
import { tellLoadFailure } from '../../common/tellLoadFailure';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { HeroAnim } from '../../data/GameEnum';
import { Component, instantiate, type Node, type Point, prefab, Skeleton, Tween, tween } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { StaticFunc } from '../../module/tools/StaticFunc';

/** Ways through the hall, from one edge to the other. */
const mPath: readonly (readonly [x: number, y: number])[][] = [
  [
    [-480, 180],
    [-250, 220],
    [0, 240],
    [160, 262],
    [318, 212],
    [465, 198],
  ],
  [
    [-480, 180],
    [-125, 136],
    [90, 156],
    [-134, 216],
    [175, 133],
    [450, 133],
  ],
  [
    [-480, 90],
    [-6, 48],
    [134, 60],
    [260, 95],
    [45, 134],
    [450, 78],
  ],
  [
    [-480, 40],
    [-300, 70],
    [48, 94],
    [-208, 108],
    [64, 60],
    [460, 95],
  ],
  [
    [480, 240],
    [220, 240],
    [-56, 166],
    [-204, 180],
    [-94, 190],
    [-450, 220],
  ],
  [
    [480, 180],
    [116, 148],
    [295, 178],
    [-186, 264],
    [42, 264],
    [-456, 130],
  ],
  [
    [480, 112],
    [94, 112],
    [-131, 92],
    [-314, 108],
    [-173, 133],
    [-460, 83],
  ],
  [
    [480, 94],
    [131, 32],
    [298, 62],
    [-83, 48],
    [-335, 165],
    [-460, 165],
  ],
];
/** The upmost point of all ways. */
const DEPTH = 264;
/** A high hall draws the ways apart, so that heads stay clear. */
const DEEPEST = 1.75;
const MOST_WALKERS = 8;
/** Height of the hall that each of them needs. */
const ROW = 60;
const SCALE = 0.44;
/** Of the tallest hero. */
const HEAD_ROOM = 205;
/** Those who stand still leave each other so much room. */
const CLEAR = { x: 150, y: 150 };
/**
 * Whose ways cross step aside, so that no face is hidden: within so many pixels of each other, so fast, and back by such
 * a part of the way a second.
 */
const GIVE_WAY = { x: 140, y: 150, speed: 520, back: 1.2 };
/** Of the hall's middle: who steps aside stays in view. */
const EDGE = 330;

const anyOf = <Item,>(list: readonly Item[]): Item | undefined => list[StaticFunc.randomNum(0, list.length - 1)];

/** A hero on his way through the hall. */
class Walker extends Component {
  body!: Node;
  spine!: Skeleton;
  heroId = 0;
  path = 0;
  /** How deep the hall is on this screen; where there is little room, the ways lie closer together. */
  depth = 1;
  private leg = 0;
  private attacks = false;
  isStanding = false;
  onLeave: (() => void) | null = null;
  /** Whether somebody else is there already; those who pass by don't count for one who wants to rest. */
  isTaken: (place: Point, whoRests: boolean) => boolean = () => false;

  enter(heroId: number, path: number, leg: number): void {
    this.heroId = heroId;
    this.path = path;
    this.spine.onData = tellLoadFailure;
    this.spine.path = pictures.getHeroSpine(DataProxy.getHeroCfgById(heroId)?.animation1 ?? heroId);
    this.walk(leg);
  }

  point(index: number, path = this.path): Point {
    const [x, y] = mPath[path]![index]!;
    return { x, y: y * this.depth };
  }

  /** From one point to the next; `goOn` from where the hero stands. */
  private walk(leg: number, goOn = false): void {
    this.leg = leg;
    const { node, spine } = this;
    const [from, to] = [this.point(leg), this.point(leg + 1)];
    if (!goOn) node.setPosition(from.x, from.y);
    spine.node.scaleX = from.x > to.x ? -SCALE : SCALE;
    const distance = Math.hypot(to.x - node.x, to.y - node.y);
    const isLast = leg === mPath[this.path]!.length - 2;
    this.isStanding = distance === 0;
    spine.play(distance > 0 ? HeroAnim.Walk : HeroAnim.Idle, true);
    tween(node)
      .to(distance / StaticFunc.randomNum(60, 70), { x: to.x, y: to.y })
      .call(() => {
        if (isLast) this.onLeave?.();
        else if (this.isTaken(to, true)) this.walk(leg + 1);
        else this.rest(leg + 1);
      })
      .start();
  }

  private rest(nextLeg: number): void {
    this.isStanding = true;
    this.spine.play(HeroAnim.Idle, true);
    tween(this.node)
      .delay(StaticFunc.randomNum(3, 5))
      .call(() => this.walk(nextLeg))
      .start();
  }

  /** Where he is seen; `body` stands beside the place on his way when he has stepped aside. */
  private get at(): Point {
    const { node, body } = this;
    return { x: node.x + body.x, y: node.y + body.y };
  }

  stepAside(others: readonly Walker[], dt: number): void {
    const { body, node, at } = this;
    const push = { x: 0, y: 0 };
    for (const other of others) {
      if (other === this) continue;
      const x = (at.x - other.at.x) / GIVE_WAY.x;
      const y = (at.y - other.at.y) / GIVE_WAY.y;
      const gap = Math.max(0.01, Math.hypot(x, y));
      if (gap >= 1) continue;
      push.x += (x / gap) * (1 - gap);
      push.y += (y / gap) * (1 - gap);
    }
    const aside = (offset: number, force: number) => offset + dt * (GIVE_WAY.speed * force - GIVE_WAY.back * offset);
    // Those who come in or leave walk on through the edge.
    const edge = Math.max(EDGE, Math.abs(node.x));
    body.x = Math.max(-edge - node.x, Math.min(edge - node.x, aside(body.x, push.x)));
    body.y = Math.max(-node.y, Math.min(DEPTH * this.depth - node.y, aside(body.y, push.y)));
    // Whoever stands lower stands in front.
    node.zIndex = -Math.round(this.at.y);
  }

  onClickHeroSpine() {
    if (this.attacks) return false;
    this.attacks = true;
    Tween.stopOf(this.node);
    this.spine.play(HeroAnim.AtkNear, false, () => {
      this.attacks = false;
      this.walk(this.leg, true);
    });
  }
}
prefab(
  Walker,
  <node>
    <ComButton
      bindNode="body"
      width={90}
      height={130}
      anchorY={0}
      pressScale={1}
      isLockRepeat={false}
      isSilent
      onClick="onClickHeroSpine"
    >
      <Skeleton bind="spine" scale={SCALE} />
    </ComButton>
  </node>,
);

/** Some of the player's heroes stroll about; who leaves makes room for another. */
export class HallWalkers extends Component {
  private walkers: Walker[] = [];

  start(): void {
    const room = Math.floor(this.node.height / ROW);
    const count = Math.min(MOST_WALKERS, room, GameData.HeroData.heroes.length);
    for (let i = 0; i < count; i++) {
      const walker = instantiate(Walker);
      this.node.addChild(walker.node);
      walker.isTaken = ({ x, y }, whoRests) =>
        this.walkers
          .filter((other) => other !== walker && (other.isStanding || !whoRests))
          .some(({ node }) => Math.abs(node.x - x) < CLEAR.x && Math.abs(node.y - y) < CLEAR.y);
      walker.onLeave = () => {
        this.walkers.splice(this.walkers.indexOf(walker), 1);
        this.send(walker, [0]);
      };
      this.send(walker, [1, 2, 3]);
    }
    // Nobody sees how they find their places.
    for (let i = 0; i < 60; i++) this.update(0.05);
  }

  update(dt: number): void {
    for (const walker of this.walkers) walker.stepAside(this.walkers, Math.min(dt, 0.05));
  }

  private send(walker: Walker, legs: readonly number[]): void {
    const { walkers } = this;
    const heroes = GameData.HeroData.heroes.filter(({ uuid }) => walkers.every(({ heroId }) => heroId !== uuid));
    const hero = anyOf(heroes);
    if (!hero) return;
    walker.depth = Math.min(DEEPEST, Math.max(0, this.node.height - HEAD_ROOM) / DEPTH);
    const free = mPath.map((_, path) => path).filter((path) => walkers.every((other) => other.path !== path));
    const starts = free.flatMap((path) => legs.map((leg) => ({ path, leg })));
    const clear = starts.filter(({ path, leg }) => !walker.isTaken(walker.point(leg, path), false));
    // In a full hall he begins where there is most room.
    const roomAt = ({ path, leg }: (typeof starts)[number]) => {
      const { x, y } = walker.point(leg, path);
      return Math.min(...walkers.map(({ node }) => Math.hypot(node.x - x, node.y - y)));
    };
    const { path, leg } = anyOf(clear) ?? starts.reduce((best, one) => (roomAt(one) > roomAt(best) ? one : best));
    walkers.push(walker);
    walker.enter(hero.uuid, path, leg);
  }
}

export default prefab(HallWalkers, <node width={750} anchorY={0} />);
