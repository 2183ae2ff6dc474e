import { easings, Label, Node } from '../../engine';
import { t } from '../../module/i18n/i18n';
import type { NumberLook, WordStyle } from '../BattleScreen';
import { Digits } from './Digits';

interface Floater {
  node: Node;
  /** Multiplies every scale. */
  size: number;
  age: number;
  /** Where it began. */
  y: number;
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

  number(x: number, y: number, amount: number, { isCritical, isReal, isEnergy }: NumberLook): void {
    if (Math.round(amount) === 0) return;
    const kind = isReal ? 'real' : isEnergy ? 'energy' : isCritical ? 'critical' : amount < 0 ? 'damage' : 'recover';
    const node = this.numbers.pop() ?? this.create(Digits);
    node.color = numberColors[kind];
    const sign = amount > 0 && (kind === 'recover' || kind === 'energy') ? '+' : '-';
    node.getComponent(Digits)!.text = sign + writeAmount(amount);
    this.start(node, x, y, isCritical ? 1.4 : 1, numberSteps, this.numbers);
  }

  word(x: number, y: number, textKey: string, style: WordStyle): void {
    if (!textKey) return;
    const node = this.words.pop() ?? this.create(Label);
    const label = node.getComponent(Label)!;
    label.font = 'title';
    label.fontSize = style === 'skill' ? 22 : 20;
    label.outline = { color: 0x241b2f, width: 3 };
    node.color = wordColors[style];
    label.text = t(textKey);
    this.start(node, x, y, 1, style === 'skill' ? skillSteps : wordSteps, this.words);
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

  private create(type: typeof Digits | typeof Label): Node {
    const node = new Node('Floating');
    node.addComponent<Digits | Label>(type);
    return this.layer.addChild(node);
  }

  private start(node: Node, x: number, y: number, size: number, steps: readonly Step[], pool: Node[]): void {
    node.setPosition(x, y);
    node.active = true;
    node.siblingIndex = -1;
    const floater = { node, size, age: 0, y, steps, pool };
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
function move({ node, size, age, y, steps }: Floater): boolean {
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
