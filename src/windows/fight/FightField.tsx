import { BattleView } from '../../battle/view/BattleView';
import { Component, Node, prefab, Sprite, stage } from '../../engine';

/** What the camera does: it rests over the setup, leans into the fight and closes in on its end. */
export type Shot = 'setup' | 'fight' | 'finish';

const zooms: Record<Shot, number> = { setup: 0.82, fight: 0.9, finish: 1 };
/** The fight fills the screen, as far as everybody who stands can be seen. */
const MOST_ZOOM = 1.3;
const SIDE_ROOM = 115;
const FINISH_ZOOM = 1.12;
const DROP = 130;
/** Pixels by which the field sinks when the panels below it have gone. */
const drops: Record<Shot, number> = { setup: 0, fight: DROP, finish: DROP };
const shots: readonly Shot[] = ['setup', 'fight', 'finish'];
const GLIDE_PER_SECOND = 2.5;
const BREATH = { size: 0.008, seconds: 6 };
const TREMOR_PIXELS = 9;
/** The backgrounds are wider than the stage by this much, so that the camera can move. */
const OVERSCAN = 1.25;
/** How far each layer goes with the camera, the farthest first. */
const DEPTHS = [0.35, 0.65, 1];
/** Where feet stand in every landscape, as a share of its height. */
const GROUND = 0.43;

/** The battle with its scenery, seen through a camera that never quite rests. Its middle lies on the ground line. */
export class FightField extends Component {
  camera!: Node;
  scenery!: Node;
  battle!: BattleView;
  shot: Shot = 'setup';
  /** Shows the whole line all the time. */
  isWide = false;
  private zoom = 1;
  private drop = 0;
  private pan = 0;
  private punch = 0;
  private time = 0;

  /** One picture, or three layers with the farthest first. */
  setScenery(pictures: readonly string[]): void {
    this.scenery.destroyAllChildren();
    pictures.forEach((picture, i) => {
      const layer = new Node('Layer');
      layer.tag = pictures.length === 1 ? 0.8 : DEPTHS[i];
      layer.setAnchor(0.5, GROUND);
      const sprite = layer.addComponent(Sprite);
      sprite.size = 'own';
      sprite.onPicture = () => this.fit(layer);
      sprite.picture = picture;
      this.scenery.addChild(layer);
      this.fit(layer);
    });
  }

  /** A quick push of the camera, for great moments. */
  strike(strength = 1): void {
    this.punch = Math.min(1, this.punch + strength);
  }

  /** Seconds of game time; the camera and the battle stand still together. */
  step(dt: number): void {
    this.time += dt;
    this.battle.step(dt);
    const glide = Math.min(1, GLIDE_PER_SECOND * dt);
    const { zoom, focus } = this.frame();
    this.zoom += (zoom - this.zoom) * glide;
    this.drop += (drops[this.shot] - this.drop) * glide;
    this.pan += (focus - this.pan) * glide;
    this.punch = Math.max(0, this.punch - dt * 3);
    const breath = BREATH.size * Math.sin((this.time * 2 * Math.PI) / BREATH.seconds);
    const scale = this.zoom + breath + 0.05 * this.punch;
    const tremor = this.battle.tremor * TREMOR_PIXELS;
    const room = ((scale * OVERSCAN - 1) * stage.width) / 2;
    const x = Math.max(-room, Math.min(room, -this.pan * scale));
    this.camera.scale = scale;
    this.camera.setPosition(x + tremor * Math.sin(this.time * 71), -this.drop + tremor * Math.cos(this.time * 57));
    for (const layer of this.scenery.children) layer.x = -x * (1 - (layer.tag as number));
  }

  private frame(): { zoom: number; focus: number } {
    const { shot } = this;
    const extent = this.isWide || shot === 'setup' ? null : this.battle.extent;
    if (!extent) return { zoom: zooms[shot], focus: 0 };
    const [from, to] = extent;
    const fitting = stage.width / (to - from + 2 * SIDE_ROOM);
    const zoom = Math.max(zooms.fight, Math.min(MOST_ZOOM, fitting)) * (shot === 'finish' ? FINISH_ZOOM : 1);
    return { zoom, focus: (from + to) / 2 };
  }

  /** Covers the stage in every shot. */
  private fit(layer: Node): void {
    if (!layer.width || !layer.height) return;
    const below = this.node.y - stage.root.localBox.y;
    const above = Math.max(...shots.map((shot) => (stage.height - below + drops[shot]) / (zooms[shot] - BREATH.size)));
    layer.scale = Math.max(
      (stage.width * OVERSCAN) / layer.width,
      below / (layer.height * GROUND),
      above / (layer.height * (1 - GROUND)),
    );
  }
}

export default prefab(
  FightField,
  <node width={0} height={0}>
    <node bind="camera">
      <node bind="scenery" />
      <BattleView bind="battle" />
    </node>
  </node>,
);
