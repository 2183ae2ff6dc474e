export type Parameter = string | number;

/** The English texts, a line for each file. Types alone: nothing is loaded by them. */
type Texts = typeof import('./en/arena').default &
  typeof import('./en/artifacts').default &
  typeof import('./en/battle').default &
  typeof import('./en/calendar').default &
  typeof import('./en/collection').default &
  typeof import('./en/common').default &
  typeof import('./en/dig').default &
  typeof import('./en/festivals').default &
  typeof import('./en/fishing').default &
  typeof import('./en/glyphs').default &
  typeof import('./en/guild').default &
  typeof import('./en/heroes').default &
  typeof import('./en/honour').default &
  typeof import('./en/hub').default &
  typeof import('./en/items').default &
  typeof import('./en/linkage').default &
  typeof import('./en/modes').default &
  typeof import('./en/platform').default &
  typeof import('./en/recruit').default &
  typeof import('./en/roster').default &
  typeof import('./en/sanctum').default &
  typeof import('./en/shops').default &
  typeof import('./en/social').default &
  typeof import('./en/start').default &
  typeof import('./en/statue').default &
  typeof import('./en/story').default &
  typeof import('./en/tournament').default &
  typeof import('./en/tutorial').default;
export type TextKey = keyof Texts;

/** A key that rows of the configuration tables and answers bring: it is known only while the game runs. */
export type RowText = string & { readonly isFromRow?: true };

/**
 * A key as it is written: a literal must be a text's, a template must fit at least one. Of other texts only those are
 * keys that rows and answers bring.
 */
export type Known<Key extends string> = Key extends TextKey | ''
  ? Key
  : 'isFromRow' extends keyof Key
    ? Key
    : string extends Key
      ? never
      : [Extract<TextKey, Key>] extends [never]
        ? never
        : Key;

type Needed<Text, Values extends Parameter[] = []> = Text extends `${string}%{${[0, ...Values]['length']}}${string}`
  ? Needed<Text, [...Values, Parameter]>
  : Values;

/** The values that a text wants, as its English says. */
export type ValuesOf<Key> = Key extends TextKey ? Needed<Texts[Key]> : Parameter[];
