import { easings, Node, type Point } from '../../engine';
import { t } from '../../module/i18n/i18n';
import type { RowText } from '../../module/i18n/TextKey';
import type { NumberLook, WordStyle } from '../BattleScreen';
import type { Camp } from '../types';
import { Caption } from './Caption';
import { Digits } from './Digits';
import type { Box } from './shape';

/** What the camera shows of the field, in pixels of the screen from the field's middle; `zoom` leads from one to the other. */
export interface Lens {
  left: number;
  right: number;
  bottom: number;
  top: number;
  zoom: number;
}

/** Somebody about whom something floats; texts of one bearer may be added up. */
export interface Bearer {
  readonly camp: Camp;
}

/** What a floating text does for so many seconds: its scale at the end, how far it rises, whether it fades. */
interface Step {
  seconds: number;
  scale: number;
  rise?: number;
  fades?: boolean;
}

interface Floater {
  node: Node;
  pool: Node[];
  bearer: Bearer;
  /** Its colour, or its word: only what looks alike is put together. */
  kind: string;
  amount: number;
  /** Multiplies every scale. */
  size: number;
  /** Where it began on the field, and how far beside that point it stands on the screen. */
  from: Point;
  aside: Point;
  /** Pixels that it goes sideways in its life. */
  drift: number;
  /** Seconds since it appeared or was last added to, and since it appeared. */
  age: number;
  shown: number;
  steps: readonly Step[];
  width: number;
  height: number;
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
const DRIFT_SECONDS = 1.3;
const MARGIN = 8;
/** Of a text's largest size, the part that no other may touch; the rest is air around the letters. */
const BODY = { width: 0.92, height: 0.72 };
const MOST_LINES = 6;
const MOST_COLUMNS = 2;
/** Where a text looks for room, in lines upwards and columns aside: a column is as far as two lines. */
const spots = Array.from({ length: (MOST_LINES + 1) * (MOST_COLUMNS + 1) }, (_, i) => ({
  line: i % (MOST_LINES + 1),
  column: Math.floor(i / (MOST_LINES + 1)),
})).sort((a, b) => a.line + 2 * a.column - (b.line + 2 * b.column));
/** Pixels of the field around eyes and mouth that belong to the face. */
const FACE_EDGE = 8;
/** With so many texts on the screen, further blows of a kind are added up on their fighter. */
const CROWD = 6;
/** A sum that has stood for so long is closed. */
const LONGEST_SUM_SECONDS = 1;
/** Where the life of a text begins anew when something is added to it: it swells once more. */
const SWELL = 0.06;

/** Whoever is in the way leaves faster than others, by so many seconds. */
const HASTE = 0.08;

/** The same blow is white on an enemy and red on one's own; what strikes hard is larger and brighter. */
const looks: Record<string, { color: number; size: number }> = {
  dealt: { color: 0xffffff, size: 0.8 },
  taken: { color: 0xff8a78, size: 0.8 },
  dealtHard: { color: 0xffc933, size: 1.3 },
  takenHard: { color: 0xff5636, size: 1.3 },
  recover: { color: 0x7cf05a, size: 0.85 },
  real: { color: 0xf27cff, size: 0.9 },
  realHard: { color: 0xe85cff, size: 1.3 },
  charge: { color: 0x5fd4ff, size: 0.65 },
  drain: { color: 0x5fd4ff, size: 0.65 },
};
/** What is added to somebody; all others are taken. */
const gains = new Set(['recover', 'charge']);

/** A great skill's name is written elsewhere. */
export type FloatingStyle = Exclude<WordStyle, 'great'>;
const wordColors: Record<FloatingStyle, number> = {
  skill: 0xffe08a,
  buff: 0x8cf27a,
  debuff: 0xff8f8f,
  combat: 0xd9e6ff,
};

const OWN = 1;

function kindOf(amount: number, camp: Camp, { isCritical, isReal, isEnergy }: NumberLook): string {
  if (isEnergy && !isReal) return amount > 0 ? 'charge' : 'drain';
  if (amount > 0 && !isReal) return 'recover';
  return (isReal ? 'real' : camp === OWN ? 'taken' : 'dealt') + (isCritical ? 'Hard' : '');
}

/** Cries of skills are written in pointed brackets; on the screen the plate behind them tells as much. */
export const cryOf = (textKey: RowText): string => t(textKey).replace(/^<|>$/g, '');

/** "-123k": beyond a hundred thousand in thousands, beyond a thousand million in millions. */
export function writeAmount(amount: number): string {
  const whole = Math.abs(Math.round(amount));
  if (whole > 1e9) return `${Math.floor(whole / 1e6)}m`;
  return whole > 1e5 ? `${Math.floor(whole / 1e3)}k` : String(whole);
}

/**
 * Numbers and words that rise from the field and go. They stay inside the picture, at one size however near the camera
 * is, and out of each other's way: where it gets crowded, blows are added up and old texts leave first.
 */
export class Floating {
  lens: Lens = { left: -Infinity, right: Infinity, bottom: -Infinity, top: Infinity, zoom: 1 };
  private readonly live: Floater[] = [];
  private readonly numbers: Node[] = [];
  private readonly words: Node[] = [];

  constructor(
    private readonly layer: Node,
    /** Where nothing should be written, on the field. */
    private readonly faces: () => readonly Box[] = () => [],
  ) {}

  /** `away` is 1 for numbers that fly off to the right, -1 for the left. */
  number(bearer: Bearer, from: Point, amount: number, look: NumberLook, away = 0): void {
    if (Math.round(amount) === 0) return;
    const kind = kindOf(amount, bearer.camp, look);
    const known = this.live.length >= CROWD ? this.fresh(bearer, kind) : undefined;
    const sum = amount + (known?.amount ?? 0);
    const node = known?.node ?? this.numbers.pop() ?? this.create(Digits);
    const { color, size } = looks[kind]!;
    node.color = color;
    node.getComponent(Digits)!.text = (gains.has(kind) ? '+' : '-') + writeAmount(sum);
    if (known) {
      this.swell(known);
      known.amount = sum;
    } else this.start({ node, pool: this.numbers, bearer, kind, amount, size, from, steps: numberSteps }, away);
  }

  word(bearer: Bearer, from: Point, textKey: RowText, style: FloatingStyle): void {
    if (!textKey) return;
    const known = this.fresh(bearer, textKey);
    if (known) {
      this.swell(known);
      return;
    }
    const node = this.words.pop() ?? this.create(Caption);
    const caption = node.getComponent(Caption)!;
    const isSkill = style === 'skill';
    caption.show(cryOf(textKey), wordColors[style], isSkill);
    const steps = isSkill ? skillSteps : wordSteps;
    this.start({ node, pool: this.words, bearer, kind: textKey, amount: 0, size: 1, from, steps }, 0);
  }

  step(dt: number): void {
    this.layer.scale = 1 / this.lens.zoom;
    for (let i = this.live.length - 1; i >= 0; i--) {
      const floater = this.live[i]!;
      floater.age += dt;
      floater.shown += dt;
      if (!this.move(floater)) this.end(i);
    }
  }

  clear(): void {
    while (this.live.length > 0) this.end(this.live.length - 1);
  }

  /** One of the same kind that has not begun to leave. */
  private fresh(bearer: Bearer, kind: string): Floater | undefined {
    return this.live.findLast(
      (other) =>
        other.bearer === bearer &&
        other.kind === kind &&
        other.shown < LONGEST_SUM_SECONDS &&
        other.age < lastStepOf(other),
    );
  }

  /** It grows once more; what it covers now leaves. */
  private swell(floater: Floater): void {
    floater.age = Math.min(floater.age, SWELL);
    floater.width = floater.node.width * floater.size;
    this.sendAway(this.inWayOf(floater, floater.node));
  }

  private create(type: typeof Digits | typeof Caption): Node {
    const node = new Node('Floating');
    node.addComponent<Digits | Caption>(type);
    return this.layer.addChild(node);
  }

  private start(
    text: Pick<Floater, 'node' | 'pool' | 'bearer' | 'kind' | 'amount' | 'size' | 'from' | 'steps'>,
    away: number,
  ): void {
    const { node, size, from } = text;
    const floater: Floater = {
      ...text,
      aside: { x: 0, y: 0 },
      drift: away * DRIFT,
      age: 0,
      shown: 0,
      width: node.width * size,
      height: node.height * size,
    };
    floater.aside = this.makeRoom(floater, from, away);
    node.active = true;
    node.siblingIndex = -1;
    this.live.push(floater);
    this.move(floater);
  }

  /**
   * The first free spot above, or to the side `away`, that leaves all faces alone; else the first free one. Where there is
   * none, the texts in the way leave.
   */
  private makeRoom(floater: Floater, from: Point, away: number): Point {
    const { width, height } = bodyOf(floater);
    const begin = this.within(floater, from.x * this.lens.zoom, from.y * this.lens.zoom);
    const faces = this.faces();
    let second: Point | null = null;
    for (const { line, column } of spots) {
      if (column > 0 && !away) continue;
      const at = this.within(floater, begin.x + away * column * width, begin.y + line * height);
      if (this.inWayOf(floater, at).length > 0) continue;
      const aside = { x: at.x - begin.x, y: at.y - begin.y };
      if (!this.coversFace(floater, at, faces)) return aside;
      second ??= aside;
    }
    if (second) return second;
    this.sendAway(this.inWayOf(floater, begin));
    return { x: 0, y: 0 };
  }

  private coversFace(floater: Floater, { x, y }: Point, faces: readonly Box[]): boolean {
    const { zoom } = this.lens;
    const { width, height } = bodyOf(floater);
    return faces.some(
      ({ left, right, bottom, top }) =>
        x + width / 2 > (left - FACE_EDGE) * zoom &&
        x - width / 2 < (right + FACE_EDGE) * zoom &&
        y + height / 2 > (bottom - FACE_EDGE) * zoom &&
        y - height / 2 < (top + FACE_EDGE) * zoom,
    );
  }

  /** Texts that one would cover at its largest. */
  private inWayOf(floater: Floater, { x, y }: Point): Floater[] {
    const { width, height } = bodyOf(floater);
    return this.live.filter(
      (other) =>
        other !== floater &&
        Math.abs(other.node.x - x) < (other.width * BODY.width + width) / 2 &&
        Math.abs(other.node.y - y) < (other.height * BODY.height + height) / 2,
    );
  }

  private sendAway(texts: readonly Floater[]): void {
    for (const text of texts) text.age = Math.max(text.age, lastStepOf(text) + HASTE);
  }

  /** The nearest place at which the whole text can be read. */
  private within({ width, height }: Pick<Floater, 'width' | 'height'>, x: number, y: number): Point {
    const { left, right, bottom, top } = this.lens;
    const beside = width * 0.6 + MARGIN;
    const above = height * 0.6 + MARGIN;
    return {
      x: Math.max(left + beside, Math.min(right - beside, x)),
      y: Math.max(bottom + above, Math.min(top - above, y)),
    };
  }

  private end(place: number): void {
    const { node, pool } = this.live.splice(place, 1)[0]!;
    node.active = false;
    pool.push(node);
  }

  /** False once its last step is over. */
  private move(floater: Floater): boolean {
    const { node, size, age, from: begin, aside, drift, steps } = floater;
    const { zoom } = this.lens;
    const sideways = drift && drift * easings.quadOut(Math.min(1, age / DRIFT_SECONDS));
    let left = age;
    let from = 1;
    for (const { seconds, scale, rise = 0, fades } of steps) {
      if (left < seconds) {
        const share = left / seconds;
        const eased = easings.quintOut(share);
        node.scale = size * (from + (scale - from) * share);
        const start = this.within(floater, begin.x * zoom, begin.y * zoom);
        const at = this.within(floater, start.x + aside.x + sideways, start.y + aside.y + rise * eased);
        node.setPosition(at.x, at.y);
        node.opacity = fades ? 255 * (1 - eased) : 255;
        return true;
      }
      left -= seconds;
      from = scale;
    }
    return false;
  }
}

/** What nobody else may touch while it is at its largest. */
const bodyOf = ({ width, height }: Floater) => ({
  width: width * 1.2 * BODY.width,
  height: height * 1.2 * BODY.height,
});

/** When a text begins to leave. */
const lastStepOf = ({ steps }: Floater): number =>
  steps.reduce((sum, { seconds, fades }) => sum + (fades ? 0 : seconds), 0);
