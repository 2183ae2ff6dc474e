import { type Carrying, EventCenter, type EventName } from '../../base/EventCenter';
import { Component, Node, type Point, Skeleton } from '../../engine';
import { SkeletonPlayer } from '../../engine/skeleton/SkeletonPlayer';
import type { RowText } from '../../module/i18n/TextKey';
import type { BaseHero } from '../BaseHero';
import type { BattleManager } from '../BattleManager';
import type { BattleScreen, NumberLook, WordStyle } from '../BattleScreen';
import type { Bullet } from '../Bullet';
import type { BulletSkill } from '../BulletSkill';
import { skeletons, spinePath } from '../skeletons';
import { BattleSounds } from './BattleSounds';
import { BuffView } from './BuffView';
import { BulletView } from './BulletView';
import { Cries } from './Cries';
import { FighterView } from './FighterView';
import { cryOf, Floating, type FloatingStyle, type Lens } from './Floating';
import { GreatNames } from './GreatNames';
import { Limelight } from './Limelight';
import { around, Particles } from './Particles';
import type { Box } from './shape';

const NUMBER_RISE = 34;
const ENERGY_RISE = 12;
const WORD_RISE = 24;
/** A fighter under many blows stays visible between their sparks. */
const SPARK_PAUSE_SECONDS = 0.2;
/** Bullets fly from their owner's lane into their target's, within so many pixels. */
const LANE_CHANGE = 160;
/** Blows land on the body below the face: a share of the height up to the head's top. */
const CHEST = 0.34;
/** A giant is struck where its enemies reach it: pixels above its feet, and above the lower end of one that flies. */
const GIANT_WOUND = { y: 92, above: 40, spread: 40, inside: 34 };
/** Who stands so near to a fallen one is seen with him. */
const FALL_WITNESSES = 260;

/** Stands for a blow without a picture. */
const NO_SPARK = '000_0';

interface Blast {
  node: Node;
  player: SkeletonPlayer;
}

/**
 * Draws a battle: a node whose x is the battle line's. It watches the battle's data and shows what the battle tells it.
 * It moves only when it is stepped, with the battle or without it, so that both can stand still together.
 */
export class BattleView extends Component implements BattleScreen {
  /** Strength of the tremor, 0 to 1; whoever moves the camera follows it. */
  tremor = 0;
  /** How far apart the lanes lie; 1 on a low screen. */
  depth = 1;
  private battle: BattleManager | null = null;
  private readonly layers = {
    markers: new Node('Markers'),
    behind: new Node('Behind'),
    dust: new Node('Dust'),
    figures: new Node('Figures'),
    inFront: new Node('InFront'),
    limelight: new Node('Limelight'),
    bullets: new Node('Bullets'),
    sparks: new Node('Sparks'),
    words: new Node('Words'),
  };
  private readonly dust = new Particles(this.layers.dust);
  private readonly sparks = new Particles(this.layers.sparks);
  private readonly floating = new Floating(this.layers.words, () => this.faces());
  private readonly limelight = new Limelight(this.layers.limelight, this.layers.figures);
  private readonly greatNames = new GreatNames(this.layers.words);
  private readonly cries = new Cries((fighter, textKey) => this.write(fighter, textKey, 'skill'));
  /** A great skill that was announced; until it comes, the light is for nobody else. */
  private awaited: BaseHero | null = null;
  private readonly fighters = new Map<BaseHero, FighterView>();
  private readonly bullets = new Map<Bullet, BulletView>();
  private fieldBuffs: BuffView | null = null;
  private readonly blasts: Blast[] = [];
  private readonly sparkedAt = new WeakMap<BaseHero, number>();
  private time = 0;
  private readonly sounds = new BattleSounds();

  onLoad(): void {
    for (const layer of Object.values(this.layers)) this.node.addChild(layer);
  }

  show(battle: BattleManager | null): void {
    this.clear();
    this.battle = battle;
    this.fieldBuffs = battle && new BuffView(battle, this.layers.behind, this.layers.inFront);
  }

  /** Seconds of game time. */
  step(dt: number): void {
    this.time += dt;
    this.tremor = Math.max(0, this.tremor - dt * 3);
    if (this.battle) {
      watch(this.fighters, this.battle.allPList, (fighter) => {
        this.sounds.expect(fighter);
        return new FighterView(fighter, this.layers, this.dust);
      });
      this.sounds.pace = this.battle.timeScale;
      this.sounds.step(dt, this.battle.allPList);
      const flying = this.battle.bullets as Bullet[];
      watch(this.bullets, flying, (bullet) => new BulletView(bullet, this.layers.bullets, this.sparks, this.placeOf));
    }
    const sides = [1, 2].map((camp) => this.battle?.allPList.filter((fighter) => fighter.camp === camp) ?? []);
    for (const [fighter, view] of this.fighters) {
      view.depth = this.depth;
      view.step(dt, sides[fighter.camp - 1]);
    }
    for (const view of this.bullets.values()) view.step(dt);
    this.fieldBuffs?.update(dt);
    for (const blast of [...this.blasts]) blast.player.update(dt);
    this.dust.step(dt);
    this.sparks.step(dt);
    // A battle at double speed is read no faster.
    const read = dt / Math.max(1, this.battle?.timeScale ?? 1);
    this.cries.step(read);
    this.floating.step(read);
    this.greatNames.step(read, this.floating.lens);
    this.limelight.step(read);
  }

  /** What the camera shows; texts stay within it. */
  set lens(lens: Lens) {
    this.floating.lens = lens;
  }

  /** The sides have run in. */
  get hasBegun(): boolean {
    return !!this.battle?.allPList.some(({ isFightStart }) => isFightStart);
  }

  /** Left and right end of what is worth seeing: everybody on the field, and who falls until he lies. */
  get extent(): readonly [number, number] | null {
    const edge = (this.battle?.width ?? 0) / 2;
    return spanOf([...this.fighters.values()].filter(({ fighter }) => fighter.isShown && Math.abs(fighter.x) <= edge));
  }

  /** The same of who falls right now, and of those next to him. */
  get lastFall(): readonly [number, number] | null {
    const views = [...this.fighters.values()].filter(({ fighter }) => fighter.isShown);
    const fallen = views.filter(({ fighter }) => fighter.realDie);
    const isNear = (x: number) => fallen.some((other) => Math.abs(other.x - x) < FALL_WITNESSES);
    return fallen.length > 0 ? spanOf(views.filter(({ x }) => isNear(x))) : null;
  }

  /** Its next great skill gets the light. */
  awaitSkillOf(fighter: BaseHero): void {
    this.awaited = fighter;
  }

  clear(): void {
    this.awaited = null;
    this.limelight.clear();
    this.greatNames.clear();
    this.cries.clear();
    for (const views of [this.fighters, this.bullets]) {
      for (const view of views.values()) view.destroy();
      views.clear();
    }
    for (const { node } of this.blasts.splice(0)) node.destroy();
    this.fieldBuffs?.destroy();
    this.fieldBuffs = null;
    this.dust.clear();
    this.sparks.clear();
    this.floating.clear();
    this.tremor = 0;
  }

  // What the battle tells.

  number(fighter: BaseHero, amount: number, look: NumberLook): void {
    this.sounds.number(fighter, amount, look);
    if (look.isCritical) this.tremor = Math.min(1, this.tremor + 0.5);
    const { x, y } = this.headOf(fighter);
    // Away from the opponents, so that the numbers of both sides stay apart.
    const away = fighter.camp === 1 ? -1 : 1;
    const rise = look.isEnergy ? ENERGY_RISE : NUMBER_RISE;
    this.floating.number(fighter, { x: around(x + away * 16, 14), y: y + rise }, amount, look, away);
  }

  word(fighter: BaseHero, textKey: RowText, style: WordStyle): void {
    if (style === 'great') this.announce(fighter, textKey);
    else if (style === 'skill') this.cries.add(fighter, textKey);
    else this.write(fighter, textKey, style);
  }

  private announce(fighter: BaseHero, textKey: RowText): void {
    this.greatNames.show(cryOf(textKey), fighter.camp);
    const view = this.fighters.get(fighter);
    const isAwaited = fighter === this.awaited;
    if (view && (isAwaited || !this.awaited?.isStanding)) this.limelight.show(view, isAwaited);
    if (isAwaited) this.awaited = null;
  }

  private write(fighter: BaseHero, textKey: RowText, style: FloatingStyle): void {
    const { x, y } = this.headOf(fighter);
    this.floating.word(fighter, { x, y: y + WORD_RISE }, textKey, style);
  }

  spark(fighter: BaseHero, resource: string): void {
    if (resource === NO_SPARK || this.time - (this.sparkedAt.get(fighter) ?? -1) < SPARK_PAUSE_SECONDS) return;
    this.sparkedAt.set(fighter, this.time);
    const at = this.woundOf(fighter);
    this.blast(spinePath('bullet', resource), at, -fighter.heroDirection);
    const picture = (name: string) => `images/windows/fight/${name}`;
    this.sparks.emit(at.x, at.y, {
      picture: picture('spark'),
      size: around(56, 10),
      seconds: 0.16,
      grow: 1.6,
      angle: around(0, 180),
      hold: 0.3,
    });
    for (let i = 0; i < 5; i++) {
      this.sparks.emit(at.x, at.y, {
        picture: picture('glow'),
        size: around(13, 5),
        color: i % 2 ? 0xffd35c : 0xfff6e0,
        seconds: around(0.4, 0.12),
        grow: 0.4,
        speedX: around(0, 260),
        speedY: around(160, 120),
        gravity: -900,
        hold: 0.4,
      });
    }
  }

  sound(name: string): void {
    this.sounds.skill(name);
  }

  swing(fighter: BaseHero): void {
    this.sounds.swing(fighter);
  }

  strike(fighter: BaseHero): void {
    this.sounds.strike(fighter);
  }

  send<Name extends EventName>(event: Name, ...carried: Carrying<Name>): void {
    EventCenter.dispatchEvent(event, ...carried);
  }

  /** What the player himself does to the whole field; it fills the picture, wherever the camera is. */
  cast(path: string, animation: string): void {
    this.limelight.darken();
    this.tremor = 1;
    const node = new Node('Cast');
    const skeleton = node.addComponent(Skeleton);
    skeleton.path = path;
    skeleton.play(animation, false, () => node.destroy());
    const { left, right, zoom } = this.floating.lens;
    node.x = (left + right) / 2 / zoom;
    node.scale = 1 / zoom;
    this.layers.limelight.addChild(node).zIndex = 2;
  }

  /** Plays a bullet's burst once. */
  private blast(path: string, { x, y }: Point, direction: number): void {
    if (!skeletons.has(path)) return;
    const node = new Node('Blast');
    const player = new SkeletonPlayer(skeletons.get(path));
    const blast = { node, player };
    const skeleton = node.addComponent(Skeleton);
    skeleton.path = path;
    skeleton.watch(player);
    node.setPosition(x, y);
    node.scaleX = direction;
    this.layers.sparks.addChild(node);
    this.blasts.push(blast);
    player.play('boom', false, () => {
      const place = this.blasts.indexOf(blast);
      if (place >= 0) this.blasts.splice(place, 1);
      node.destroy();
    });
  }

  /** Above the middle of its face, since a giant's head is not where its feet are. */
  private headOf(fighter: BaseHero): Point {
    const view = this.fighters.get(fighter);
    if (!view) return { x: fighter.x, y: fighter.y + fighter.heroInfo.heroHeight };
    const { left, right, top } = view.drawn('face');
    return view.isGiant ? { x: (left + right) / 2, y: top } : { x: view.x, y: view.y + view.headHeight };
  }

  /** Where a blow is seen: on the side that faces the opponents. */
  private woundOf(fighter: BaseHero): Point {
    const view = this.fighters.get(fighter);
    const { heroDirection } = fighter;
    if (!view) return { x: fighter.x, y: fighter.y };
    if (view.isGiant) {
      const { left, right, bottom } = view.drawn('body');
      const edge = heroDirection === 1 ? right : left;
      const { above, spread, inside } = GIANT_WOUND;
      const y = Math.max(view.y + GIANT_WOUND.y, bottom + above);
      return { x: around(edge - heroDirection * inside, inside / 2), y: around(y, spread) };
    }
    return { x: around(view.x + heroDirection * 22, 10), y: around(view.y + view.headHeight * CHEST, 12) };
  }

  private faces(): Box[] {
    return [...this.fighters.values()]
      .filter(({ fighter }) => fighter.isShown && !fighter.realDie)
      .map((view) => view.drawn('face'));
  }

  /** A bullet flies over the ground where its owner stands, and meets its target where that is drawn. */
  private readonly placeOf = (bullet: Bullet): Point => {
    const from = this.fighters.get(bullet.owner);
    if (!from) return bullet;
    const aim = this.fighters.get((bullet as Partial<BulletSkill>).target ?? bullet.owner.hitObj ?? bullet.owner);
    const way = aim ? 1 - Math.min(1, Math.abs(aim.fighter.x - bullet.x) / LANE_CHANGE) : 0;
    const aside = aim ? way * (aim.x - aim.fighter.x) : 0;
    return { x: bullet.x + aside, y: bullet.y * from.size + from.lane + way * ((aim?.lane ?? 0) - from.lane) };
  };
}

function spanOf(views: readonly FighterView[]): readonly [number, number] | null {
  if (views.length === 0) return null;
  const spans = views.map(({ span }) => span);
  return [Math.min(...spans.map(([left]) => left)), Math.max(...spans.map(([, right]) => right))];
}

/** Keeps one view for each thing that is there. */
function watch<Thing, View extends { destroy(): void }>(
  views: Map<Thing, View>,
  things: readonly Thing[],
  create: (thing: Thing) => View,
): void {
  if (views.size > 0) {
    for (const [thing, view] of views) {
      if (things.includes(thing)) continue;
      view.destroy();
      views.delete(thing);
    }
  }
  for (const thing of things) if (!views.has(thing)) views.set(thing, create(thing));
}
