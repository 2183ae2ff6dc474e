import { CanvasTextMetrics, FillGradient, type Text, TextStyle } from 'pixi.js';
import { Component } from './Component';
import { type FontName, fontFamilies } from './fontFamilies';
import './letters';
import { PatientText } from './PatientText';
import { OWN_LAYER } from './Sprite';

export interface Outline {
  color: number;
  width: number;
}

/** Colours from side to side. */
export type Gradient = readonly [left: number, right: number];

const fillOf = ([left, right]: Gradient) =>
  new FillGradient({
    end: { x: 1, y: 0 },
    colorStops: [
      { offset: 0, color: left },
      { offset: 1, color: right },
    ],
  });

/**
 * Labels that look alike share one style: the renderer then measures and draws equal texts once, and keeps one picture of
 * them. A style never changes after it was made.
 */
const styles = new Map<string, TextStyle>();
/** Colours and widths that glide leave many behind. */
const MOST_STYLES = 1000;

const SMALLEST = 10;
/** Smaller than this share of its size a line is hard to read. */
const LEGIBLE_SHARE = 0.75;

interface Fitted {
  size: number;
  style: TextStyle;
  measured: CanvasTextMetrics;
  shown: string;
}

/**
 * One plain text. Without `fit` the node takes the text's size, known at once. With 'shrink' the text keeps inside the
 * node's box, smaller if it must; with 'wrap' it breaks at the node's width and sets its height.
 */
export class Label extends Component {
  private value = '';
  private view: Text | null = null;
  private settings = {
    size: 28,
    font: 'text' as FontName,
    bold: false,
    outline: null as Outline | null,
    align: 'center' as 'left' | 'center' | 'right',
    vertical: 'center' as 'top' | 'center' | 'bottom',
    fit: 'none' as 'none' | 'shrink' | 'wrap' | 'shrinkWrap',
    lineHeight: 0,
    gradient: null as Gradient | null,
  };
  private measuring = false;
  private watching = false;

  get text(): string {
    return this.value;
  }
  set text(value: string | number) {
    const text = value === null || value === undefined ? '' : String(value);
    if (text === this.value && this.view) return;
    this.value = text;
    this.lay();
  }

  get fontSize(): number {
    return this.settings.size;
  }
  set fontSize(size: number) {
    this.change({ size });
  }

  /** The size that the box left of `fontSize`. */
  get fittedSize(): number {
    return this.fitted().size;
  }

  get font(): FontName {
    return this.settings.font;
  }
  set font(font: FontName) {
    this.change({ font });
  }

  get bold(): boolean {
    return this.settings.bold;
  }
  set bold(bold: boolean) {
    this.change({ bold });
  }

  get outline(): Outline | null {
    return this.settings.outline;
  }
  set outline(outline: Outline | null) {
    this.change({ outline });
  }

  get align(): 'left' | 'center' | 'right' {
    return this.settings.align;
  }
  set align(align) {
    this.change({ align });
  }

  get vertical(): 'top' | 'center' | 'bottom' {
    return this.settings.vertical;
  }
  set vertical(vertical) {
    this.change({ vertical });
  }

  get fit(): 'none' | 'shrink' | 'wrap' | 'shrinkWrap' {
    return this.settings.fit;
  }
  set fit(fit) {
    this.change({ fit });
  }

  /** 0 leaves it to the font. */
  get lineHeight(): number {
    return this.settings.lineHeight;
  }
  set lineHeight(lineHeight: number) {
    this.change({ lineHeight });
  }

  /** A fill that replaces the node's colour, for headlines. */
  get gradient(): Gradient | null {
    return this.settings.gradient;
  }
  set gradient(gradient: Gradient | null) {
    this.change({ gradient });
  }

  onAssembled(): void {
    this.lay();
  }

  onLoad(): void {
    if (!this.view) this.lay();
  }

  onEnable(): void {
    if (this.view) this.view.visible = true;
  }

  onDisable(): void {
    if (this.view && !this.enabled) this.view.visible = false;
  }

  onDestroy(): void {
    if (this.node.isValid) this.view?.destroy();
    this.view = null;
  }

  onResize(): void {
    if (!this.measuring) this.lay();
  }

  private change(settings: Partial<Label['settings']>): void {
    const isNew = ([key, value]: [string, unknown]) => this.settings[key as keyof Label['settings']] !== value;
    if (this.view && !Object.entries(settings).some(isNew)) return;
    Object.assign(this.settings, settings);
    this.lay();
  }

  private style(size: number, wrapWidth: number): TextStyle {
    const { font, bold, outline, align, lineHeight, gradient } = this.settings;
    const fill = gradient ?? this.node.color;
    const height = lineHeight ? (lineHeight * size) / this.settings.size : Math.round(size * 1.25);
    const key = [
      fontFamilies[font],
      font,
      bold,
      outline?.color,
      outline?.width,
      align,
      height,
      fill,
      size,
      wrapWidth,
    ].join();
    let style = styles.get(key);
    if (!style) {
      if (styles.size >= MOST_STYLES) styles.clear();
      style = this.newStyle(size, wrapWidth, height);
      styles.set(key, style);
    }
    return style;
  }

  private newStyle(size: number, wrapWidth: number, lineHeight: number): TextStyle {
    const { font, bold, outline, align, gradient } = this.settings;
    const width = outline?.width ?? 0;
    return new TextStyle({
      fontFamily: fontFamilies[font],
      fontSize: size,
      fontWeight: bold || font === 'title' ? 'bold' : 'normal',
      fill: gradient ? fillOf(gradient) : this.node.color,
      // Half of a stroke lies under the letter.
      stroke: outline ? { color: outline.color, width: width * 2, join: 'round' } : undefined,
      align,
      lineHeight,
      wordWrap: wrapWidth > 0,
      breakWords: true,
      wordWrapWidth: Math.max(1, wrapWidth),
      padding: width + 4,
    });
  }

  private lay(): void {
    const node = this.node;
    if (!node?.isValid || this.assembling) return;
    if (!this.watching) {
      this.watching = true;
      node.on('color', this.lay, this);
    }
    const { fit, align, vertical } = this.settings;
    const { style, measured, shown } = this.fitted();
    this.measuring = true;
    if (fit === 'none') node.setSize(this.value ? measured.width : 0, measured.height);
    else if (fit === 'wrap') node.height = measured.height;
    this.measuring = false;
    if (!this.view) {
      this.view = new PatientText({ style });
      this.view.zIndex = OWN_LAYER;
      node.view.addChildAt(this.view, 0);
    } else if (this.view.style !== style) this.view.style = style;
    // It would keep every text that listens to it.
    style.removeAllListeners();
    this.view.text = shown;
    const box = node.localBox;
    const free = { x: box.width - measured.width, y: box.height - measured.height };
    const left = align === 'left' ? 0 : align === 'right' ? free.x : free.x / 2;
    const top = vertical === 'top' ? 0 : vertical === 'bottom' ? free.y : free.y / 2;
    this.view.position.set(box.x + left, -(box.y + box.height) + top);
  }

  private measure(size: number, wraps: boolean): Fitted {
    const style = this.style(size, wraps ? this.node.width : 0);
    return { size, style, measured: CanvasTextMetrics.measureText(this.value || ' ', style), shown: this.value };
  }

  /** In its own size, else the largest that the box takes: a long line is broken where that keeps it legible. */
  private fitted(): Fitted {
    const { fit, size } = this.settings;
    const { width } = this.node;
    const whole = this.measure(size, fit === 'wrap' || fit === 'shrinkWrap');
    if ((fit !== 'shrink' && fit !== 'shrinkWrap') || width <= 0 || this.holds(whole)) return whole;
    if (fit === 'shrinkWrap') return this.shrunk(whole, true);
    const line = this.shrunk(whole, false);
    if (line.size > size * LEGIBLE_SHARE) return line;
    const broken = this.shrunk(this.measure(size, true), true);
    return broken.size > line.size ? broken : this.cut(line);
  }

  private holds({ measured }: Fitted): boolean {
    const { width, height } = this.node;
    return measured.width <= width + 1 && (height <= 0 || measured.height <= height + 4);
  }

  private shrunk(from: Fitted, wraps: boolean): Fitted {
    let now = from;
    while (now.size > SMALLEST && !this.holds(now)) {
      const next = wraps ? now.size - 1 : Math.min(now.size - 1, (now.size * this.node.width) / now.measured.width);
      now = this.measure(Math.max(SMALLEST, Math.floor(next)), wraps);
    }
    return now;
  }

  /** The smallest size is still too wide: the end goes. */
  private cut(line: Fitted): Fitted {
    if (line.measured.width <= this.node.width + 1) return line;
    const kept = Math.max(1, Math.floor((this.value.length * this.node.width) / line.measured.width) - 1);
    const shown = `${this.value.slice(0, kept)}…`;
    return { ...line, shown, measured: CanvasTextMetrics.measureText(shown, line.style) };
  }
}
