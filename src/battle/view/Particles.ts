import { Node, Sprite } from '../../engine';

/** How one particle looks and moves. Speeds are pixels a second; ranges are drawn for each particle. */
export interface Puff {
  picture: string;
  size: number;
  seconds: number;
  color?: number;
  opacity?: number;
  /** Size at its end, as a multiple. */
  grow?: number;
  speedX?: number;
  speedY?: number;
  /** Added to the vertical speed every second. */
  gravity?: number;
  angle?: number;
  spin?: number;
  /** Stays at full opacity for this share of its life. */
  hold?: number;
  /** Width in parts of the height. */
  stretch?: number;
}

interface Particle {
  node: Node;
  puff: Puff;
  age: number;
}

/** Small pictures that fly, grow and fade on the clock of whoever steps them. */
export class Particles {
  private readonly live: Particle[] = [];
  private readonly idle: Node[] = [];

  constructor(private readonly layer: Node) {}

  emit(x: number, y: number, puff: Puff): void {
    const node = this.idle.pop() ?? this.create();
    const sprite = node.getComponent(Sprite)!;
    sprite.picture = puff.picture;
    node.color = puff.color ?? 0xffffff;
    node.setSize(puff.size * (puff.stretch ?? 1), puff.size);
    node.setPosition(x, y);
    node.angle = puff.angle ?? 0;
    const particle = { node, puff, age: 0 };
    this.live.push(particle);
    draw(particle);
  }

  step(dt: number): void {
    for (let i = this.live.length - 1; i >= 0; i--) {
      const particle = this.live[i]!;
      particle.age += dt;
      if (particle.age < particle.puff.seconds) {
        move(particle, dt);
        draw(particle);
      } else {
        this.rest(particle.node);
        this.live.splice(i, 1);
      }
    }
  }

  clear(): void {
    for (const { node } of this.live.splice(0)) this.rest(node);
  }

  /** Shrunk to nothing: switched off and on, each would have the renderer lay out the whole battle anew. */
  private rest(node: Node): void {
    node.scale = 0;
    this.idle.push(node);
  }

  private create(): Node {
    const node = new Node('Particle');
    node.addComponent(Sprite);
    this.layer.addChild(node);
    return node;
  }
}

function move({ node, puff, age }: Particle, dt: number): void {
  const { speedX = 0, speedY = 0, gravity = 0, spin = 0 } = puff;
  if (speedX || speedY || gravity) node.setPosition(node.x + speedX * dt, node.y + (speedY + gravity * age) * dt);
  if (spin) node.angle += spin * dt;
}

function draw({ node, puff, age }: Particle): void {
  const { seconds, grow = 1, opacity = 255, hold = 0 } = puff;
  const share = age / seconds;
  // Fast at first, as dust and light are.
  const eased = 1 - (1 - share) * (1 - share);
  node.scale = 1 + (grow - 1) * eased;
  node.opacity = share < hold ? opacity : (opacity * (1 - share)) / (1 - hold);
}

/** Within so much of a value, either way. */
export const around = (value: number, spread: number): number => value + (Math.random() * 2 - 1) * spread;
