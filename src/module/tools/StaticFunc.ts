import { encodeContent, formBody } from './form';

export const StaticFunc = {
  /** For plain data: configuration rows and game data before somebody changes them. */
  deepClone: <Data>(data: Data): Data => structuredClone(data),
  cloneArr: <Item>(list: readonly Item[]): Item[] => [...list],
  /** A whole number from `min` to `max`, both included. Battles draw from their own seeded numbers. */
  randomNum: (min: number, max: number): number => min + Math.floor(Math.random() * (max - min + 1)),
  /** Cuts a text down to `limit` characters and puts the suffix behind it; a shorter text stays as it is. */
  ReplaceCharEx(text: string, limit: number, suffix = ''): string {
    const characters = Array.from(text);
    return characters.length > limit ? characters.slice(0, limit).join('') + suffix : text;
  },
  toDecimal: (value: number, digits: number): string => value.toFixed(digits),
  encodeContent,
  formatJson: formBody,
};
