import { Component, Floor, Node, stage } from '../engine';
import { slopeOf } from './ground';

const FRAMES_PER_SECOND = 60;

/** A picture that scrolls by without an end, as often side by side as it takes to fill the stage. */
export class AutoHorizontalMap extends Component {
  isAutoMove = true;
  /** Units in a sixtieth of a second; negative moves to the left. */
  moveSpeed = -1;
  /** Units by which the copies lie apart, or over each other when negative. */
  mapOffset = 0;
  /** Height to which the picture is scaled; 0 leaves its own. */
  private wantedHeight = 0;
  private passed = 0;
  private readonly copies: Node[] = [];
  private picture = '';

  get mapHeight(): number {
    return this.wantedHeight;
  }
  set mapHeight(height: number) {
    this.wantedHeight = height;
    this.lay();
  }

  changeMapImage(path: string): void {
    this.picture = path;
    if (this.copies.length === 0) this.addCopy();
    for (const copy of this.copies) this.show(copy);
    // One that was there already does not tell.
    this.lay();
  }

  onLoad(): void {
    stage.on('resize', this.lay, this);
  }

  onDestroy(): void {
    stage.off('resize', undefined, this);
  }

  update(dt: number): void {
    if (!this.isAutoMove) return;
    this.passed += this.moveSpeed * dt * FRAMES_PER_SECOND;
    this.place();
  }

  private addCopy(): void {
    const copy = this.node.addChild(new Node('Copy'));
    copy.setAnchor(0, 0);
    copy.addComponent(Floor).size = 'own';
    this.show(copy);
    copy.on('picture', this.lay, this);
    this.copies.push(copy);
  }

  private show(copy: Node): void {
    const floor = copy.getComponent(Floor)!;
    floor.slope = slopeOf(this.picture);
    floor.picture = this.picture;
  }

  /** From one copy's left edge to the next. */
  private get pitch(): number {
    const copy = this.copies[0];
    return copy ? copy.width * copy.scale + this.mapOffset : 0;
  }

  private lay(): void {
    const [first] = this.copies;
    if (!first || first.width <= 0) return;
    const scale = this.wantedHeight > 0 ? this.wantedHeight / first.height : 1;
    for (const copy of this.copies) copy.scale = scale;
    const needed = Math.ceil(stage.width / this.pitch) + 1;
    while (this.copies.length < needed) {
      this.addCopy();
      this.copies.at(-1)!.scale = scale;
    }
    this.place();
  }

  private place(): void {
    const { pitch } = this;
    if (pitch <= 0) return;
    this.passed %= pitch;
    const start = -stage.width / 2 + (this.passed > 0 ? this.passed - pitch : this.passed);
    for (const [i, copy] of this.copies.entries()) copy.x = start + i * pitch;
  }
}
