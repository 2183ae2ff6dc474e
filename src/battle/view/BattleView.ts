import { EventCenter } from '../../base/EventCenter';
import { Component, Node, type Point, Skeleton } from '../../engine';
import { SkeletonPlayer } from '../../engine/skeleton/SkeletonPlayer';
import { SoundManager } from '../../manager/SoundManager';
import type { BaseHero } from '../BaseHero';
import type { BattleManager } from '../BattleManager';
import type { BattleScreen, NumberLook, WordStyle } from '../BattleScreen';
import type { Bullet } from '../Bullet';
import { skeletons, spinePath } from '../skeletons';
import { BuffView } from './BuffView';
import { BulletView } from './BulletView';
import { FighterView } from './FighterView';
import { Floating } from './Floating';
import { around, Particles } from './Particles';

/** Life numbers of one fighter that come so close together stand above each other, up to a few. */
const STACK_SECONDS = 0.1;
const STACK_STEP = 21;
const HIGHEST_STACK = 4;
const NUMBER_RISE = 75;
const ENERGY_RISE = 20;
const WORD_RISE = 33;
/** A word keeps this far from the edges, both together. */
const WORD_ROOM = 240;
/** Blows that come in the same moment are heard once. */
const SOUND_PAUSE_SECONDS = 0.05;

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
  private battle: BattleManager | null = null;
  private readonly layers = {
    behind: new Node('Behind'),
    dust: new Node('Dust'),
    figures: new Node('Figures'),
    inFront: new Node('InFront'),
    bullets: new Node('Bullets'),
    sparks: new Node('Sparks'),
    bars: new Node('Bars'),
    words: new Node('Words'),
  };
  private readonly dust = new Particles(this.layers.dust);
  private readonly sparks = new Particles(this.layers.sparks);
  private readonly floating = new Floating(this.layers.words);
  private readonly fighters = new Map<BaseHero, FighterView>();
  private readonly bullets = new Map<Bullet, BulletView>();
  private fieldBuffs: BuffView | null = null;
  private readonly blasts: Blast[] = [];
  /** Battle times at which numbers of a fighter have just appeared. */
  private readonly stacks = new WeakMap<BaseHero, number[]>();
  private time = 0;
  private readonly heardAt = new Map<string, number>();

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
      watch(this.fighters, this.battle.allPList, (fighter) => new FighterView(fighter, this.layers, this.dust));
      const flying = this.battle.bullets as Bullet[];
      watch(this.bullets, flying, (bullet) => new BulletView(bullet, this.layers.bullets, this.sparks));
    }
    const sides = [1, 2].map((camp) => this.battle?.allPList.filter((fighter) => fighter.camp === camp) ?? []);
    for (const [fighter, view] of this.fighters) view.step(dt, sides[fighter.camp - 1]);
    for (const view of this.bullets.values()) view.step(dt);
    this.fieldBuffs?.update(dt);
    for (const blast of [...this.blasts]) blast.player.update(dt);
    this.dust.step(dt);
    this.sparks.step(dt);
    this.floating.step(dt);
  }

  /** Left and right end of the action; nothing before and after it. */
  get extent(): readonly [number, number] | null {
    const edge = (this.battle?.width ?? 0) / 2;
    const places = [...this.fighters.values()]
      .filter(({ fighter }) => fighter.isFightStart && fighter.isStanding && fighter.isShown)
      .map(({ x }) => Math.max(-edge, Math.min(edge, x)));
    return places.length > 0 ? [Math.min(...places), Math.max(...places)] : null;
  }

  clear(): void {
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
    if (look.isCritical) this.tremor = Math.min(1, this.tremor + 0.5);
    const { x, y } = this.headOf(fighter);
    // Away from the opponents, so that the numbers of both sides stay apart.
    const away = fighter.camp === 1 ? -1 : 1;
    this.floating.number(
      around(x + away * 16, 14),
      y + (look.isEnergy ? ENERGY_RISE : NUMBER_RISE) + this.stacked(fighter),
      amount,
      look,
      away,
    );
  }

  word(fighter: BaseHero, textKey: string, style: WordStyle): void {
    const { x, y } = this.headOf(fighter);
    const edge = (fighter.battleMgr.width - WORD_ROOM) / 2;
    this.floating.word(Math.max(-edge, Math.min(edge, x)), y + WORD_RISE, textKey, style);
  }

  spark(fighter: BaseHero, resource: string): void {
    if (resource === NO_SPARK) return;
    const { x, y } = this.headOf(fighter);
    const at = { x: around(x + fighter.heroDirection * 18, 12), y: around(y - 60, 16) };
    this.blast(spinePath('bullet', resource), at, -fighter.heroDirection);
    const picture = (name: string) => `images/windows/fight/${name}`;
    this.sparks.emit(at.x, at.y, {
      picture: picture('spark'),
      size: around(74, 14),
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
    const path = SoundManager._ins.getAttackSound(name);
    if (!path || this.time - (this.heardAt.get(path) ?? -1) < SOUND_PAUSE_SECONDS) return;
    this.heardAt.set(path, this.time);
    SoundManager._ins.playEffect(path);
  }

  send(event: string, payload?: unknown): void {
    EventCenter.dispatchEvent(event, payload);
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

  private headOf(fighter: BaseHero): Point {
    const view = this.fighters.get(fighter);
    return view
      ? { x: view.x, y: view.y + view.headHeight }
      : { x: fighter.x, y: fighter.y + fighter.heroInfo.heroHeight };
  }

  private stacked(fighter: BaseHero): number {
    const { time } = fighter.battleMgr;
    const recent = (this.stacks.get(fighter) ?? []).filter((at) => time - at < STACK_SECONDS);
    this.stacks.set(fighter, [...recent, time]);
    return (recent.length % HIGHEST_STACK) * STACK_STEP;
  }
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
