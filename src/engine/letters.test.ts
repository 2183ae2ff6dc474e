/*
 * Measures the shortcut in `lettersOf` against the platform's own segmenter, and checks the line
 * breaking that importing `./letters` installs in PixiJS.
 */
import { CanvasTextMetrics, TextStyle } from 'pixi.js';
import { expect, it } from 'vitest';
import { lettersOf } from './letters';

it('takes apart only what does not belong together', () => {
  const everything = Array.from({ length: 0xffff }, (_, code) => String.fromCharCode(code));
  const segmenter = new Intl.Segmenter();
  // A letter before and after shows what joins to either side.
  const wrong = everything.filter((sign) => {
    // Lone halves of surrogate pairs are among the signs too.
    const text = `a${sign}a`;
    return lettersOf(text).length !== [...segmenter.segment(text)].length;
  });
  expect(wrong).toEqual([]);
  expect(lettersOf('第5关 👩‍🚀')).toEqual(['第', '5', '关', ' ', '👩‍🚀']);
});

it('begins no line of a label with a comma', () => {
  // At 20 a sign four fit into 82, which would leave the comma to begin the next line; so 四 goes
  // down with it.
  const style = new TextStyle({ fontSize: 20, wordWrap: true, wordWrapWidth: 82, breakWords: true });
  expect(CanvasTextMetrics.measureText('一二三四，五', style).lines).toEqual(['一二三', '四，五']);
});
