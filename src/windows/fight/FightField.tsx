import { BattleView } from '../../battle/view/BattleView';
import { slopeOf } from '../../common/ground';
import { Component, Floor, Node, prefab, StageCover, stage } from '../../engine';

/** What the camera does: it shows both troops, leans into the fight and closes in on its end. */
export type Shot = 'setup' | 'fight' | 'finish';

/** Pixels of the screen that panels take below and above the action, and on its left side. */
interface Panels {
  below: number;
  above: number;
  left?: number;
}

const LEAST_ZOOM = 0.74;
const MOST_ZOOM: Record<Shot, number> = { setup: 1.1, fight: 1.65, finish: 2 };
/** Of the height that is left over, the part below the action. */
const LOW = 0.42;
/** Room beside the outermost figures; who falls needs more of it. */
const SIDE_ROOM: Record<Shot, number> = { setup: 20, fight: 26, finish: 60 };
/** A line of so many pixels still fits into the last picture of a battle. */
const WIDEST_END = 600;
/** From the feet of the nearest fighter to the ground line, and from there to what floats over the farthest head. */
const NEAR = 120;
const TALL: Record<Shot, number> = { setup: 280, fight: 380, finish: 380 };
/**
 * On a tall screen the lanes of a fight lie farther apart, so that it fills the height: up to so many times, in steps of
 * the pixels that the lanes take up, as far as there is room at the usual closeness.
 */
const DEPTH = { most: 1.6, lanes: 200, zoom: 1.5 };
const GLIDE_PER_SECOND: Record<Shot, number> = { setup: 2.5, fight: 2.5, finish: 6 };
const BREATH = { size: 0.008, seconds: 6 };
const TREMOR_PIXELS = 9;
/** How far each layer of the scenery goes with the camera, the farthest first. */
const DEPTHS = [0.35, 0.65, 1];
/** Part of the camera's closeness that the nearest layer takes over: houses must not grow like fighters. */
const LEAN = 0.3;
/** Where feet stand in every landscape, as a share of its height. */
const GROUND = 0.43;
/**
 * So many pixels of the scenery's own the ground line lies above the fighters': those in the last lanes stand on the
 * ground too, not in the houses.
 */
const LIFT = 80;
/** The scenery reaches a little over the edges, for tremors. */
const OVERSCAN = 1.03;

/** The battle with its scenery, seen through a camera that never quite rests. Its place is the foot of the screen. */
export class FightField extends Component {
  camera!: Node;
  scenery!: Node;
  battle!: BattleView;
  shot: Shot = 'setup';
  /** The right end of the line stays in view: more enemies come from there. */
  showsGate = false;
  /** What stands in the way while heroes are chosen, and while they fight. */
  setupPanels: Panels = { below: 690, above: 250 };
  fightPanels: Panels = { below: 210, above: 270 };
  private zoom = 1;
  private pan = 0;
  /** Height of the ground line on the screen; 0 before the first frame. */
  private ground = 0;
  private punch = 0;
  private time = 0;
  /** The end of a battle stays in the picture when the fallen have gone. */
  private lastFall: readonly [number, number] | null = null;

  /** One picture, or three layers with the farthest first. */
  setScenery(pictures: readonly string[]): void {
    this.scenery.destroyAllChildren();
    pictures.forEach((picture, i) => {
      const layer = new Node('Layer');
      layer.tag = pictures.length === 1 ? 1 : DEPTHS[i];
      layer.setAnchor(0.5, GROUND);
      const floor = layer.addComponent(Floor);
      floor.size = 'own';
      floor.slope = slopeOf(picture);
      floor.picture = picture;
      if (i === 0) layer.addComponent(StageCover);
      this.scenery.addChild(layer);
    });
  }

  /** A quick push of the camera, for great moments. */
  strike(strength = 1): void {
    this.punch = Math.min(1, this.punch + strength);
  }

  /** Seconds of game time; the camera and the battle stand still together. */
  step(dt: number): void {
    this.time += dt;
    const { zoom, focus, ground, depth } = this.frame();
    // Whoever leaves the picture is followed at once; closing in can wait.
    const pace = GLIDE_PER_SECOND[this.shot] * (zoom < this.zoom ? 2 : 1);
    const glide = this.ground ? Math.min(1, pace * dt) : 1;
    this.zoom += (zoom - this.zoom) * glide;
    this.pan += (focus - this.pan) * glide;
    this.ground += (ground - this.ground) * glide;
    this.battle.depth += (depth - this.battle.depth) * glide;
    this.punch = Math.max(0, this.punch - dt * 3);
    const breath = BREATH.size * Math.sin((this.time * 2 * Math.PI) / BREATH.seconds);
    const scale = this.zoom + breath + 0.05 * this.punch;
    this.place(-this.pan * scale, scale);
    this.battle.step(dt);
  }

  private place(x: number, scale: number): void {
    const { battle, camera, ground, scenery } = this;
    const { width, height } = stage;
    const tremor = battle.tremor * TREMOR_PIXELS;
    const shake = { x: tremor * Math.sin(this.time * 71), y: tremor * Math.cos(this.time * 57) };
    camera.scale = scale;
    camera.setPosition(x + shake.x, ground + shake.y);
    for (const layer of scenery.children) {
      const depth = layer.tag as number;
      if (!layer.width || !layer.height) continue;
      const needed = Math.max(
        (width + 2 * Math.abs(x * depth)) / layer.width,
        ground / (layer.height * GROUND - LIFT),
        (height - ground) / (layer.height * (1 - GROUND) + LIFT),
      );
      layer.scale = needed * OVERSCAN * (1 + LEAN * depth * Math.max(0, scale - 1));
      layer.setPosition((x + shake.x) * depth, ground + LIFT * layer.scale + shake.y * depth);
    }
    const { below, above, left = 0 } = this.panels;
    battle.lens = {
      left: left - width / 2 - x,
      right: width / 2 - x,
      bottom: below - ground,
      top: height - above - ground,
      zoom: scale,
    };
  }

  private get panels(): Panels {
    return this.shot === 'setup' ? this.setupPanels : this.fightPanels;
  }

  /** How near the camera comes, what it looks at, and where the ground line lies so that the action fills the free height. */
  private frame(): { zoom: number; focus: number; ground: number; depth: number } {
    const { shot, panels } = this;
    const room = stage.height - panels.below - panels.above;
    const least = NEAR + TALL[shot];
    const [from, to] = this.subject();
    const { left = 0 } = panels;
    const fitting = Math.min((stage.width - left) / (to - from + 2 * SIDE_ROOM[shot]), room / least);
    const zoom = Math.max(LEAST_ZOOM, Math.min(MOST_ZOOM[shot], fitting));
    const spare = shot === 'setup' ? 0 : room / DEPTH.zoom - least;
    const depth = Math.max(1, Math.min(DEPTH.most, 1 + spare / DEPTH.lanes));
    const half = (DEPTH.lanes * (depth - 1)) / 2;
    const low = (room - (least + 2 * half) * zoom) * LOW;
    return { zoom, focus: (from + to - left / zoom) / 2, ground: panels.below + low + (NEAR + half) * zoom, depth };
  }

  /** Everybody, unless the last fall would look small; then those next to it. */
  private end(fall: readonly [number, number]): readonly [number, number] {
    const { extent } = this.battle;
    return extent && extent[1] - extent[0] < WIDEST_END ? extent : fall;
  }

  /** Left and right end of what is to be seen. */
  private subject(): readonly [number, number] {
    const edge = stage.width / 2;
    if (this.shot === 'setup') this.lastFall = null;
    if (this.shot === 'finish' && this.battle.lastFall) this.lastFall = this.end(this.battle.lastFall);
    if (this.lastFall) return this.lastFall;
    const { extent, hasBegun } = this.battle;
    if (extent && hasBegun) return this.showsGate ? [Math.min(0, extent[0]), Math.max(edge, extent[1])] : extent;
    // The heroes come out of the dark; until then there is only the gate to be seen.
    return [Math.min(this.showsGate ? 0 : -edge, extent?.[0] ?? 0), Math.max(edge, extent?.[1] ?? 0)];
  }
}

export default prefab(
  FightField,
  <node width={0} height={0}>
    <node bind="scenery" />
    <node bind="camera">
      <BattleView bind="battle" />
    </node>
  </node>,
);
