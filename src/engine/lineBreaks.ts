/** No line begins with the first, none ends with the second. */
const closing = /[!?.,;:%)\]}，。！？；：、）》」』】”’…]/;
const opening = /[([{（《「『【“‘]/;
/** Characters that are words of their own. */
const wide = /[\u2e80-\ufa6d\uff01-\uff60]/;

/** Whether no line may end between two neighbours, however long the word is. */
export const holdTogether = (before: string, after: string): boolean => closing.test(after) || opening.test(before);

/** Whether a line may end before the character at `at`. */
function mayBreak(text: string, at: number): boolean {
  const before = text[at - 1]!;
  const after = text[at]!;
  if (after === ' ' || holdTogether(before, after)) return false;
  // What is counted stays in one piece: "5 / 6".
  if (before === ' ') return after !== '/' && text[at - 2] !== '/';
  return wide.test(before) || wide.test(after);
}

const trimmed = (text: string, from: number, to: number) => from + text.slice(from, to).trimEnd().length;

/**
 * Cuts a paragraph into lines, each [from, to), that `fits` takes: between words, or anywhere in a word that is too long
 * for a line. The blanks at a cut belong to neither line.
 */
export function cutIntoLines(text: string, fits: (from: number, to: number) => boolean): [number, number][] {
  const lines: [number, number][] = [];
  let from = 0;
  while (!fits(from, trimmed(text, from, text.length))) {
    const ends: number[] = [];
    for (let at = from + 1; at < text.length; at++) if (mayBreak(text, at)) ends.push(at);
    let end = last(ends, (to) => fits(from, trimmed(text, from, to)));
    if (!end) {
      const within = Array.from({ length: (ends[0] ?? text.length) - from - 1 }, (_, i) => from + i + 1);
      end = last(within, (to) => fits(from, to)) ?? from + 1;
    }
    if (end >= text.length) break;
    lines.push([from, trimmed(text, from, end)]);
    from = end;
  }
  lines.push([from, text.length]);
  return lines;
}

/** The last of growing values that passes, when all before it do. */
function last(values: number[], passes: (value: number) => boolean): number | undefined {
  let low = 0;
  let high = values.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    if (passes(values[middle]!)) low = middle + 1;
    else high = middle;
  }
  return values[low - 1];
}
