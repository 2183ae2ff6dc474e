import { reportError } from '../../engine';

export type Parameter = string | number;
/** By placeholder number, from 1. */
export type Parameters = Record<number, Parameter> | readonly Parameter[];

interface Localized {
  redraw(): void;
}

const tables: Record<string, () => Promise<{ default: Record<string, string> }>> = {
  en: () => import('virtual:phrases/en'),
  zh: () => import('virtual:phrases/zh'),
  tw: () => import('virtual:phrases/tw'),
};

/** The texts of the current language. A language without a table of its own is shown in English. */
class I18n {
  i18nLanguage = 'zh';
  private texts = new Map<string, string>();
  private live = new Set<Localized>();

  async init(code: string): Promise<void> {
    this.i18nLanguage = code;
    const load = tables[code] ?? tables.en!;
    const { default: table } = await load();
    // Another language may have been chosen while this one loaded.
    if (this.i18nLanguage === code) this.texts = new Map(Object.entries(table));
  }

  /**
   * The text of a key with its placeholders "%{1}", "%{2}" … filled. Values go in as they are: what a player wrote
   * passes `escapeRich` before it gets into a text with markup.
   */
  t(key: string, parameters?: Parameters): string {
    const text = this.texts.get(key);
    if (text === undefined) return `${this.i18nLanguage}.${key}`;
    if (!parameters) return text;
    const values = Array.isArray(parameters)
      ? this.transListToObj(parameters)
      : (parameters as Record<number, Parameter>);
    return text.replace(/%\{(\d+)\}/g, (whole, number) => String(values[number] ?? whole));
  }

  has(key: string): boolean {
    return this.texts.has(key);
  }

  /** The n-th value of a list fills placeholder n + 1. */
  transListToObj(values: readonly Parameter[]): Record<number, string> {
    return Object.fromEntries(values.map((value, i) => [i + 1, String(value)]));
  }

  /** @internal Localised components come and go here. */
  register(component: Localized): void {
    this.live.add(component);
  }
  /** @internal */
  unregister(component: Localized): void {
    this.live.delete(component);
  }

  /** Redraws every localised text and picture after a change of language. */
  updateSceneRenderers(): void {
    for (const component of this.live) {
      try {
        component.redraw();
      } catch (error) {
        reportError(error);
      }
    }
  }
}

export const i18n = new I18n();
export const t = (key: string, ...parameters: Parameter[]): string =>
  i18n.t(key, parameters.length > 0 ? parameters : undefined);
