export interface RunStyle {
  color?: string;
  bold?: boolean;
  size?: number;
  outline?: { color: string; width: number };
  /** Handed to the rich text's click handler. */
  click?: string;
}
export type Run =
  | { kind: 'text'; text: string; style: RunStyle }
  | { kind: 'image'; source: string; width: number; height: number; style: RunStyle }
  | { kind: 'break' };

const tags = /<(\/?)([a-z]+)((?:\s*=\s*|\s)[^<>]*?)?\s*(\/?)>/gi;

/** Attributes in any order; a bare value after the tag's name (<color=#fff>) stands under "". */
function attributesOf(text: string): Record<string, string> {
  const found: Record<string, string> = {};
  const bare = /^\s*=\s*(?:'([^']*)'|"([^"]*)"|(\S+))/.exec(text);
  if (bare) found[''] = bare[1] ?? bare[2] ?? bare[3]!;
  for (const [, name, single, double, plain] of text.matchAll(/([a-z]+)\s*=\s*(?:'([^']*)'|"([^"]*)"|([^\s'"]+))/gi)) {
    found[name!.toLowerCase()] = single ?? double ?? plain!;
  }
  return found;
}

function styleOf(tag: string, raw: string): RunStyle | null {
  const attributes = attributesOf(raw);
  switch (tag) {
    case 'color':
      return { color: attributes[''] };
    case 'b':
      return { bold: true };
    case 'size':
      return { size: Number(attributes['']) || undefined };
    case 'outline':
      return { outline: { color: attributes.color ?? '#000000', width: Number(attributes.width ?? 1) || 1 } };
    case 'on':
      return { click: attributes.param ?? attributes.click ?? '' };
    default:
      return null;
  }
}

/**
 * Reads the game's markup. A closing tag ends the innermost open one whatever its name; missing ones are forgiven; what
 * is no known tag stays as text. `problem` hears of a closing tag too many.
 */
export function parseMarkup(text: string, problem?: (message: string) => void): Run[] {
  const runs: Run[] = [];
  const open: RunStyle[] = [{}];
  const write = (piece: string) => {
    const plain = piece.replace(/&lt;/g, '<').replace(/&gt;/g, '>').replace(/&amp;/g, '&');
    plain.split('\n').forEach((line, i) => {
      if (i > 0) runs.push({ kind: 'break' });
      if (line) runs.push({ kind: 'text', text: line, style: open.at(-1)! });
    });
  };
  let at = 0;
  for (const match of text.matchAll(tags)) {
    const [whole, closing, name, raw = '', selfClosing] = match;
    const tag = name!.toLowerCase();
    const style = closing ? null : styleOf(tag, raw);
    if (!closing && !style && tag !== 'br' && tag !== 'img') continue;
    write(text.slice(at, match.index));
    at = match.index + whole.length;
    if (closing) {
      if (open.length > 1) open.pop();
      else problem?.(`"${whole}" closes nothing`);
    } else if (tag === 'br') runs.push({ kind: 'break' });
    else if (tag === 'img') {
      const { src = '', width = '0', height = '0' } = attributesOf(raw);
      runs.push({ kind: 'image', source: src, width: Number(width), height: Number(height), style: open.at(-1)! });
    } else if (!selfClosing) open.push({ ...open.at(-1), ...style });
  }
  write(text.slice(at));
  return runs;
}

/** Makes text that a player wrote harmless inside markup. */
export const escapeRich = (text: string): string =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;');
