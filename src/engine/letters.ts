import { CanvasTextMetrics } from 'pixi.js';
import { holdTogether } from './lineBreaks';

/** Latin, kana, Chinese and their marks never join with a neighbour into one letter. */
const separate =
  /^[\x20-\x7e\u00a0-\u02ff\u2010-\u2027\u20a0-\u20bf\u3001-\u3029\u3041-\u3096\u30a1-\u30ff\u4e00-\u9fff\uff01-\uff60]*$/;
const joined = CanvasTextMetrics.graphemeSegmenter;

/** The letters that a reader sees. The renderer counts them each time it measures, and the browser takes long over it. */
export const lettersOf = (text: string): string[] => (separate.test(text) ? text.split('') : joined(text));

CanvasTextMetrics.graphemeSegmenter = lettersOf;
// Chinese breaks anywhere but before a comma.
CanvasTextMetrics.canBreakChars = (before, after) => !holdTogether(before, after);
