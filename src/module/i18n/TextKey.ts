/** Every text key, from the English tables. Types alone: nothing is loaded by them. */
export type TextKey =
  | keyof typeof import('./en/arena.json')
  | keyof typeof import('./en/artifacts.json')
  | keyof typeof import('./en/battle.json')
  | keyof typeof import('./en/calendar.json')
  | keyof typeof import('./en/collection.json')
  | keyof typeof import('./en/common.json')
  | keyof typeof import('./en/dig.json')
  | keyof typeof import('./en/festivals.json')
  | keyof typeof import('./en/fishing.json')
  | keyof typeof import('./en/glyphs.json')
  | keyof typeof import('./en/guild.json')
  | keyof typeof import('./en/heroes.json')
  | keyof typeof import('./en/honour.json')
  | keyof typeof import('./en/hub.json')
  | keyof typeof import('./en/items.json')
  | keyof typeof import('./en/linkage.json')
  | keyof typeof import('./en/modes.json')
  | keyof typeof import('./en/platform.json')
  | keyof typeof import('./en/recruit.json')
  | keyof typeof import('./en/roster.json')
  | keyof typeof import('./en/sanctum.json')
  | keyof typeof import('./en/shops.json')
  | keyof typeof import('./en/social.json')
  | keyof typeof import('./en/start.json')
  | keyof typeof import('./en/statue.json')
  | keyof typeof import('./en/story.json')
  | keyof typeof import('./en/tournament.json')
  | keyof typeof import('./en/tutorial.json');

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
