/*
 * Turns a marked-up string into Pixi views, one per picture or stretch of equal style in a line,
 * and keeps them placed, revealed and clickable. A new text or setting goes through `lay`, which
 * destroys the old views, parses the markup, splits it at breaks, cuts each paragraph into lines
 * and stacks them downwards. `place` only moves views that exist, so a resize of the node needs no
 * new layout. `pieces` and `lineTops` hold the same piece objects and have to be rebuilt together.
 * Pictures that load late are matched to their layout through `token`.
 */
import { CanvasTextMetrics, Sprite as Picture, Text, TextStyle, type TextureSource } from 'pixi.js';
import { assets } from './assets';
import { Component } from './Component';
import { type FontName, fontFamilies } from './fontFamilies';
import type { Touch } from './Input';
import { cutIntoLines } from './lineBreaks';
import { parseMarkup, type Run, type RunStyle } from './markup';
import { PatientText } from './PatientText';
import { OWN_LAYER } from './Sprite';

interface Piece {
  view: Text | Picture;
  /**
   * Counted from the left end of its line; `place` adds the alignment and the node's box.
   */
  x: number;
  /** From the top of the text, downwards. */
  y: number;
  width: number;
  height: number;
  click?: string;
  /** The piece's own text, and how many characters come before it. */
  text: string;
  /**
   * Counted over the whole text, not the line; `linesOf` leaves it 0 and `lay` fills it in.
   */
  start: number;
}
type Inline = Exclude<Run, { kind: 'break' }>;
/** One run of a paragraph: from which of its characters to which, a picture counting as one. */
type Span = { from: number; to: number; click?: string } & (
  | { style: TextStyle }
  | { view: Picture; width: number; height: number }
);

/** Stands for a picture among the characters of a paragraph. */
const PICTURE = '\ufffc';

/**
 * A text with styles, inline pictures and links. With a `maxWidth` lines break there; the node takes the size of what is
 * shown, known at once. Text that players wrote goes through `escapeRich` first.
 */
export class RichText extends Component {
  /**
   * Has to be set before the component is enabled, since `onEnable` listens for touches only when
   * it is there.
   */
  onClickText: ((parameter: string) => void) | null = null;
  /** Inline pictures by name; other names are picture paths. */
  pictures: Record<string, string> = {};
  private source = '';
  private settings = {
    fontSize: 28,
    font: 'text' as FontName,
    maxWidth: 0,
    lineHeight: 0,
    align: 'left' as 'left' | 'center' | 'right',
  };
  private pieces: Piece[] = [];
  /**
   * Tops ascend from 0; `touched` relies on that order.
   */
  private lineTops: { top: number; pieces: Piece[] }[] = [];
  /**
   * Goes up with each layout, so that a picture asked for by an earlier one can tell that it is
   * too late.
   */
  private token = 0;
  private revealed = Number.POSITIVE_INFINITY;

  /** How many characters are drawn, for a text that writes itself; it is laid out as a whole all the same. */
  get shown(): number {
    return this.revealed;
  }
  set shown(count: number) {
    this.revealed = count;
    for (const piece of this.pieces) this.reveal(piece);
  }

  /** Characters without their markup; a picture counts as one. */
  get length(): number {
    const last = this.pieces.at(-1);
    // A picture has an empty text, hence the 1: after "Hi" it starts at 2 and the length is 3.
    return last ? last.start + (last.text.length || 1) : 0;
  }

  get text(): string {
    return this.source;
  }
  set text(text: string | number) {
    const next = text === null || text === undefined ? '' : String(text);
    // An unchanged text is skipped only if it has pieces; without them it is laid out anew.
    if (next === this.source && this.pieces.length > 0) return;
    this.source = next;
    this.lay();
  }

  get fontSize(): number {
    return this.settings.fontSize;
  }
  set fontSize(fontSize: number) {
    this.change({ fontSize });
  }
  get font(): FontName {
    return this.settings.font;
  }
  set font(font: FontName) {
    this.change({ font });
  }
  get maxWidth(): number {
    return this.settings.maxWidth;
  }
  set maxWidth(maxWidth: number) {
    this.change({ maxWidth });
  }
  get lineHeight(): number {
    return this.settings.lineHeight;
  }
  set lineHeight(lineHeight: number) {
    this.change({ lineHeight });
  }
  get align(): 'left' | 'center' | 'right' {
    return this.settings.align;
  }
  set align(align) {
    this.change({ align });
  }

  onAssembled(): void {
    this.lay();
  }

  onLoad(): void {
    // The node's colour is written into the text styles, so a new one needs a full layout, while a
    // new size only moves the pieces.
    this.node.on('color', this.lay, this);
    this.node.on('resize', this.place, this);
    this.lay();
  }

  /** The sheets of the pictures among its words. */
  get sheets(): TextureSource[] {
    return this.pieces.flatMap(({ view }) => (view instanceof Picture ? [view.texture.source] : []));
  }

  onEnable(): void {
    assets.restore(this.sheets)?.catch(() => undefined);
    if (this.onClickText) this.node.on('touchend', this.touched, this);
  }

  onDisable(): void {
    this.node.off('touchend', undefined, this);
  }

  onDestroy(): void {
    this.clear();
  }

  private change(settings: Partial<RichText['settings']>): void {
    Object.assign(this.settings, settings);
    this.lay();
  }

  private clear(): void {
    // A view may already be gone by the time this runs, and must not be destroyed twice.
    for (const { view } of this.pieces) if (!view.destroyed) view.destroy();
    this.pieces = [];
    this.lineTops = [];
  }

  /**
   * A colour that is not "#" with 3 to 8 hex digits gives way to the node's. The stroke lies half
   * inside the letters, so an outline of 2 needs a stroke of 4 to show 2 outside.
   */
  private styleOf({ color, bold, size, outline }: RunStyle): TextStyle {
    const fontSize = size ?? this.settings.fontSize;
    return new TextStyle({
      fontFamily: fontFamilies[this.settings.font],
      fontSize,
      fontWeight: bold ? 'bold' : 'normal',
      fill: color && /^#[0-9a-f]{3,8}$/i.test(color) ? color : this.node.color,
      stroke: outline ? { color: outline.color, width: outline.width * 2, join: 'round' } : undefined,
      lineHeight: Math.round(fontSize * 1.25),
      padding: (outline?.width ?? 0) + 4,
    });
  }

  private lay(): void {
    if (!this.node?.isValid || this.assembling) return;
    this.clear();
    // Must go up before `linesOf` runs, because `pictureOf` remembers the number for its late
    // answer.
    this.token++;
    const runs = parseMarkup(this.source, (message) => assets.warnOnce(`Rich text in ${this.node.name}: ${message}`));
    const { maxWidth, fontSize } = this.settings;
    const lines = paragraphsOf(runs).flatMap((paragraph) => this.linesOf(paragraph, maxWidth || Infinity));
    let start = 0;
    for (const piece of lines.flat()) {
      piece.start = start;
      start += piece.text.length || 1;
    }
    const minimum = this.settings.lineHeight || Math.round(fontSize * 1.25);
    let top = 0;
    for (const pieces of lines) {
      // Lower pieces are centred in their line: at font size 28 the minimum is 35, and beside a
      // text of size 40, which is 50 high, a piece of 35 sits 7.5 below the line's top.
      const height = Math.max(minimum, ...pieces.map((piece) => piece.height));
      for (const piece of pieces) piece.y = top + (height - piece.height) / 2;
      this.lineTops.push({ top, pieces });
      top += height;
    }
    this.pieces = lines.flat();
    for (const piece of this.pieces) {
      piece.view.zIndex = OWN_LAYER;
      this.node.view.addChildAt(piece.view, 0);
      if (this.revealed !== Number.POSITIVE_INFINITY) this.reveal(piece);
    }
    const widest = Math.max(0, ...lines.map(widthOf));
    // Centred and right-aligned lines need the full `maxWidth` to have room to move in; otherwise
    // the node shrinks to its widest line. An empty source has no height, though a line has a
    // minimum.
    this.node.setSize(this.settings.align === 'left' || maxWidth === 0 ? widest : maxWidth, this.source ? top : 0);
    this.place();
  }

  /** Breaks a paragraph as the one line of words that it is, whatever changes of style lie inside a word. */
  private linesOf(runs: Inline[], maxWidth: number): Piece[][] {
    // One character per picture keeps the positions in this string equal to those in the spans.
    const text = runs.map((run) => (run.kind === 'text' ? run.text : PICTURE)).join('');
    let at = 0;
    const spans = runs.map((run): Span => {
      const from = at;
      if (run.kind === 'image') return { from, to: ++at, ...this.pictureOf(run) };
      at += run.text.length;
      const style = this.styleOf(run.style);
      return { from, to: at, style, click: run.style.click };
    });
    // The parts of the spans that overlap a range, in order: with spans 0 to 3 and 3 to 8, the
    // range 2 to 6 gives 2 to 3 and 3 to 6.
    const piecesOf = (from: number, to: number) =>
      spans
        .filter((span) => span.from < to && span.to > from)
        .map((span) => ({ span, part: text.slice(Math.max(from, span.from), Math.min(to, span.to)) }));
    // Each part is measured in its own style, so a word of mixed styles is still judged by its
    // whole width.
    const fits = (from: number, to: number) =>
      piecesOf(from, to).reduce((sum, { span, part }) => sum + widthIn(span, part), 0) <= maxWidth;
    return cutIntoLines(text, fits).map(([from, to]) => {
      let x = 0;
      return piecesOf(from, to).map(({ span, part }) => {
        const width = widthIn(span, part);
        const inLine = { x, y: 0, start: 0, width, click: span.click };
        x += width;
        if ('view' in span) return { ...inLine, view: span.view, height: span.height, text: '' };
        const view = new PatientText({ text: part, style: span.style });
        return { ...inLine, view, height: span.style.lineHeight, text: part };
      });
    });
  }

  private place(): void {
    const box = this.node.localBox;
    for (const { pieces } of this.lineTops) {
      const free = box.width - widthOf(pieces);
      const left = this.settings.align === 'left' ? 0 : this.settings.align === 'right' ? free : free / 2;
      for (const piece of pieces) {
        // Pieces count downwards from the top edge, which is `box.y + box.height` in the node's
        // upward axis: with a box from -50 to 50, a piece at 0 gets the view position -50. The
        // outline hangs out to the left, so that the letters themselves start at `x`.
        piece.view.position.set(box.x + left + piece.x - strokeLeft(piece.view), piece.y - box.y - box.height);
      }
    }
  }

  private pictureOf(run: Extract<Run, { kind: 'image' }>) {
    const token = this.token;
    const path = this.pictures[run.source] ?? run.source;
    const view = new Picture();
    // One given side serves for both, and with neither the picture is a square of 1.2 times the
    // font size. The size is thus fixed before the pixels arrive, and loading moves no words.
    const size = run.height || run.width || this.settings.fontSize * 1.2;
    const width = run.width || size;
    const height = run.height || size;
    assets.picture(path).then(
      (texture) => {
        // A newer layout has replaced this view, or it was destroyed while loading.
        if (token !== this.token || view.destroyed) return;
        view.texture = texture;
        view.setSize(width, height);
      },
      (error) => assets.warnOnce(`Picture "${path}" in a text did not load: ${error}`),
    );
    return { view, width, height, click: run.style.click };
  }

  private reveal({ view, text, start }: Piece): void {
    // Rounded up, so a started character shows whole: 4.2 shown with a start of 3 gives two
    // characters. A picture appears once its count is above 0.
    const count = Math.ceil(this.revealed - start);
    view.visible = count > 0;
    const part = count < text.length ? text.slice(0, Math.max(0, count)) : text;
    // Written only on a change, as new text has to be drawn again.
    if (view instanceof Text && view.visible && view.text !== part) view.text = part;
  }

  private touched(touch: Touch): void {
    const { x, y } = this.node.toLocal(touch.at);
    const box = this.node.localBox;
    const down = box.y + box.height - y;
    // The last line that begins at or above the touch: with tops 0, 35 and 70, a touch 50 down
    // hits the second. Above the text there is none.
    const line = this.lineTops.findLast(({ top }) => down >= top);
    const hit = line?.pieces.find((piece) => x >= piece.view.x && x < piece.view.x + piece.width);
    if (hit?.click !== undefined) this.onClickText?.(hit.click);
  }
}

const strokeOf = (style: TextStyle): number => (style.stroke as { width?: number } | null)?.width ?? 0;
const strokeLeft = (view: Text | Picture): number => (view instanceof Text ? strokeOf(view.style as TextStyle) / 2 : 0);

function widthOf(pieces: Piece[]): number {
  const last = pieces.at(-1);
  return last ? last.x + last.width : 0;
}

function widthIn(span: Span, part: string): number {
  if ('view' in span) return span.width;
  // The measured width includes the stroke; without it, outlined pieces join their neighbours as
  // plain ones do.
  return CanvasTextMetrics.measureText(part, span.style).width - strokeOf(span.style);
}

/**
 * Breaks separate, so two in a row leave an empty paragraph between them, and no runs at all give
 * one empty paragraph.
 */
function paragraphsOf(runs: Run[]): Inline[][] {
  const paragraphs: Inline[][] = [[]];
  for (const run of runs) {
    if (run.kind === 'break') paragraphs.push([]);
    else paragraphs.at(-1)!.push(run);
  }
  return paragraphs;
}
