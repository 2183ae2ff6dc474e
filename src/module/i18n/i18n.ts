import { reportError } from '../../engine/EventTarget';
import { within } from '../../engine/within';
import { chooseFonts } from './fonts';
import type { LocalizedLabel } from './LocalizedLabel';
import type { LocalizedSprite } from './LocalizedSprite';
import type { Known, Parameter, RowText, ValuesOf } from './TextKey';

/** By placeholder number, from 1. */
export type Parameters = Record<number, Parameter> | readonly Parameter[];

type Table = Record<string, string>;

const tables = new Map<string, () => Promise<{ default: Table }>>([
  ['en', () => import('./tables/en')],
  ['zh', () => import('./tables/zh')],
  ['tw', () => import('./tables/tw')],
]);

/** Whether the game speaks it; the device may keep anything. */
export const isSpoken = (code: string | null): code is string => code !== null && tables.has(code);

type Values = Record<string, Parameter | undefined>;

const placeholders = /%\{(\d+)\}/g;
const withoutTags = (text: string) => text.replace(/<[^>]*>/g, '');
const numbersIn = (text: string): string[] => text.match(/\d[\d.,]*[a-z]?/gi) ?? [];

/** What texts write for several although it may be one. */
const single = /%\{(\d+)\} (purchase|star)s\b/gi;

/**
 * "1 day(s)" is one day, "3 day(s)" are days: endings in brackets go with the number before them, or else behind them.
 * That is settled before the values go in, so that names stay as somebody has written them.
 */
function inNumber(text: string, values: Values): string {
  // Of what goes in only numbers count, not those in a name.
  const counted = (part: string) =>
    numbersIn(
      withoutTags(part).replace(placeholders, (_, number) => {
        const value = withoutTags(String(values[number] ?? ''));
        return /\p{L}{2}/u.test(value) ? '' : value;
      }),
    );
  return text
    .replace(single, (found, number) => (String(values[number]) === '1' ? found.slice(0, -1) : found))
    .replace(/\((e?s)\)/g, (ending, plural, at: number) => {
      const count = counted(text.slice(0, at)).at(-1) ?? counted(text.slice(at))[0];
      return count === undefined ? ending : count === '1' ? '' : plural;
    });
}

class I18n {
  i18nLanguage = 'zh';
  readonly labels = new Set<LocalizedLabel>();
  readonly sprites = new Set<LocalizedSprite>();
  /** Whoever else has written texts; called after each change of language. */
  readonly writers = new Set<() => void>();
  /** Empty until a language is chosen: the start of the game waits for it. */
  private texts = new Map<string, string>();
  private wanted = this.i18nLanguage;

  /**
   * Changes the language, in one step as soon as its texts are there, and redraws what was shown until then. A language
   * without texts of its own is shown in English.
   */
  async init(code: string): Promise<void> {
    this.wanted = code;
    const { default: table } = await within((tables.get(code) ?? tables.get('en')!)());
    if (this.wanted !== code) return;
    this.i18nLanguage = code;
    this.texts = new Map(Object.entries(table));
    chooseFonts(code);
    this.updateSceneRenderers();
  }

  /**
   * The text of a key with its placeholders "%{1}", "%{2}" … filled. Values go in as they are: what a player wrote
   * passes `escapeRich` before it gets into a text with markup. A key without a text shows itself.
   */
  t<const Key extends string>(key: Key & Known<Key>, parameters?: Parameters): string {
    if (!key) return '';
    const text = this.texts.get(key);
    if (text === undefined) return `${this.i18nLanguage}.${key}`;
    if (!parameters) return text;
    const values = (Array.isArray(parameters) ? this.transListToObj(parameters) : parameters) as Values;
    return inNumber(text, values).replace(placeholders, (place, number) => String(values[number] ?? place));
  }

  /** The n-th value of a list fills placeholder n + 1. */
  transListToObj(values: readonly Parameter[]): Record<number, string> {
    return Object.fromEntries(values.map((value, i) => [i + 1, String(value)]));
  }

  /** Shows every localised text and picture in the current language. */
  updateSceneRenderers(): void {
    const redraw = [
      ...Array.from(this.labels, (label) => () => label.updateLabel()),
      ...Array.from(this.sprites, (sprite) => () => sprite.updateSprite()),
      ...this.writers,
    ];
    for (const draw of redraw) {
      try {
        draw();
      } catch (error) {
        reportError(error);
      }
    }
  }
}

export const i18n = new I18n();
export const t = <const Key extends string>(key: Key & Known<Key>, ...parameters: ValuesOf<Key>): string =>
  i18n.t(key as RowText, parameters.length > 0 ? parameters : undefined);

/** A text that stands in several lines elsewhere. Only words that are written with blanks get one between them. */
export const inOneLine = (text: string): string => text.replace(/([\w.,!?])\n/g, '$1 ').replaceAll('\n', '');
