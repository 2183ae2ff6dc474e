import { easings, Node, type Point } from '../../engine';
import { t } from '../../module/i18n/i18n';
import type { NumberLook, WordStyle } from '../BattleScreen';
import { Caption } from './Caption';
import { Digits } from './Digits';

interface Size {
  width: number;
  height: number;
}

interface Floater {
  node: Node;
  /** Multiplies every scale. */
  size: number;
  age: number;
  /** Where it began. */
  x: number;
  y: number;
  /** Pixels that it goes sideways in its life. */
  drift: number;
  steps: readonly Step[];
  pool: Node[];
}

/** What a floating text does for so many seconds: its scale at the end, how far it rises, whether it fades. */
interface Step {
  seconds: number;
  scale: number;
  rise?: number;
  fades?: boolean;
}

const numberSteps: Step[] = [
  { seconds: 0.2, scale: 1.2 },
  { seconds: 0.3, scale: 0.8 },
  { seconds: 0.8, scale: 0.8, rise: 60, fades: true },
];
const wordSteps: Step[] = [
  { seconds: 0.2, scale: 1.2 },
  { seconds: 0.8, scale: 1.2, rise: 30, fades: true },
];
const skillSteps: Step[] = [
  { seconds: 0.2, scale: 1.2 },
  { seconds: 0.5, scale: 1.2 },
  { seconds: 0.2, scale: 1.2, fades: true },
];

const DRIFT = 24;
/** So long a text keeps the spot where it began. */
const SPOT_SECONDS = 0.7;
const LINE = 36;
/** Lines above each other in which a text looks for room. */
const MOST_LINES = 5;
const sizes = { plain: 0.72, critical: 1.15 };

const numberColors = { critical: 0xffc933, damage: 0xffffff, recover: 0x7cf05a, real: 0xf27cff, energy: 0x5fd4ff };
const wordColors: Record<WordStyle, number> = { skill: 0xffe08a, buff: 0x8cf27a, debuff: 0xff8f8f, combat: 0xd9e6ff };

/** "-123k": beyond a hundred thousand in thousands, beyond a thousand million in millions. */
export function writeAmount(amount: number): string {
  const whole = Math.abs(Math.round(amount));
  if (whole > 1e9) return `${Math.floor(whole / 1e6)}m`;
  return whole > 1e5 ? `${Math.floor(whole / 1e3)}k` : String(whole);
}

/** Numbers and words that rise from the field and go. They stay where they appeared. */
export class Floating {
  private readonly live: Floater[] = [];
  private readonly numbers: Node[] = [];
  private readonly words: Node[] = [];

  constructor(private readonly layer: Node) {}

  /** `away` is 1 for numbers that fly off to the right, -1 for the left. */
  number(x: number, y: number, amount: number, { isCritical, isReal, isEnergy }: NumberLook, away = 0): void {
    if (Math.round(amount) === 0) return;
    const kind = isReal ? 'real' : isEnergy ? 'energy' : isCritical ? 'critical' : amount < 0 ? 'damage' : 'recover';
    const node = this.numbers.pop() ?? this.create(Digits);
    node.color = numberColors[kind];
    const sign = amount > 0 && (kind === 'recover' || kind === 'energy') ? '+' : '-';
    node.getComponent(Digits)!.text = sign + writeAmount(amount);
    const size = isCritical ? sizes.critical : sizes.plain;
    const at = this.freeSpot({ x, y }, { width: node.width * size, height: node.height * size * 0.6 }, away);
    this.start(node, { ...at, drift: away * DRIFT, size }, numberSteps, this.numbers);
  }

  word(x: number, y: number, textKey: string, style: WordStyle): void {
    if (!textKey) return;
    const node = this.words.pop() ?? this.create(Caption);
    const caption = node.getComponent(Caption)!;
    // Cries of skills are written in pointed brackets; here the plate behind them tells as much.
    caption.show(t(textKey).replace(/^<|>$/g, ''), wordColors[style], style === 'skill');
    const at = this.freeSpot({ x, y }, { width: node.width * 1.2, height: LINE });
    this.start(node, { ...at, drift: 0, size: 1 }, style === 'skill' ? skillSteps : wordSteps, this.words);
  }

  step(dt: number): void {
    for (let i = this.live.length - 1; i >= 0; i--) {
      const floater = this.live[i]!;
      floater.age += dt;
      if (!move(floater)) this.end(i);
    }
  }

  clear(): void {
    while (this.live.length > 0) this.end(this.live.length - 1);
  }

  /** The first spot above, or to the side `away`, where nothing is in the way. */
  private freeSpot({ x, y }: Point, { width, height }: Size, away = 0): Point {
    const others = this.live.filter(({ age }) => age < SPOT_SECONDS);
    for (let line = 0; line < MOST_LINES; line++) {
      for (const column of away ? [0, 1, -1] : [0]) {
        const at = { x: x + away * column * width, y: y + line * height };
        const isFree = others.every(
          (other) =>
            Math.abs(other.x - at.x) >= (other.node.width * other.size + width) / 2 ||
            Math.abs(other.y - at.y) >= height,
        );
        if (isFree) return at;
      }
    }
    return { x, y };
  }

  private create(type: typeof Digits | typeof Caption): Node {
    const node = new Node('Floating');
    node.addComponent<Digits | Caption>(type);
    return this.layer.addChild(node);
  }

  private start(
    node: Node,
    from: Pick<Floater, 'x' | 'y' | 'drift' | 'size'>,
    steps: readonly Step[],
    pool: Node[],
  ): void {
    node.setPosition(from.x, from.y);
    node.active = true;
    node.siblingIndex = -1;
    const floater = { node, ...from, age: 0, steps, pool };
    this.live.push(floater);
    move(floater);
  }

  private end(place: number): void {
    const { node, pool } = this.live.splice(place, 1)[0]!;
    node.active = false;
    pool.push(node);
  }
}

/** False once its last step is over. */
function move({ node, size, age, x, y, drift, steps }: Floater): boolean {
  const whole = steps.reduce((sum, { seconds }) => sum + seconds, 0);
  if (drift) node.x = x + drift * easings.quadOut(Math.min(1, age / whole));
  let left = age;
  let from = 1;
  for (const { seconds, scale, rise = 0, fades } of steps) {
    if (left < seconds) {
      const share = left / seconds;
      const eased = easings.quintOut(share);
      node.scale = size * (from + (scale - from) * share);
      node.y = y + rise * eased;
      node.opacity = fades ? 255 * (1 - eased) : 255;
      return true;
    }
    left -= seconds;
    from = scale;
  }
  return false;
}
