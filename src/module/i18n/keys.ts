import { t } from './i18n';
import type { TextKey } from './TextKey';

/** The stem of texts that are counted. */
type StemOf<Stem extends string> = Stem & ([Extract<TextKey, `${Stem}${number}`>] extends [never] ? never : unknown);

/** A key that ends in a number. */
export const numKey = <Stem extends string>(stem: StemOf<Stem>, number: number | string): TextKey =>
  `${stem}${Number(number)}` as TextKey;

/** Keys picked by a number from `first` on. A number outside has no key, and so no text. */
const pick =
  (keys: readonly (TextKey | '')[], first = 1) =>
  (number: number): TextKey | '' =>
    keys[number - first] ?? '';

const run = <Stem extends string>(stem: StemOf<Stem>, from: number, to: number): TextKey[] =>
  Array.from({ length: to - from + 1 }, (_, i) => numKey(stem, from + i));

/** The keys that the game finds by a number, which counts from 1 unless its line says otherwise. */
export const textKeys = {
  heroQuality: pick(run('UI_STANDARD_', 4, 7)),
  /** From 0, for an artifact that is not activated. */
  artifactQuality: pick(run('DW_NAME_', 21, 25), 0),
  runeQuality: pick(run('DW_NAME_', 21, 25)),
  /** Warrior, support, marksman, mage. */
  heroType: pick(run('UI_HERO_', 6, 9)),

  chapter: (chapter: number) => numKey('UI_CHAPTER_', chapter),
  /** The first difficulty has the empty text. */
  difficulty: pick(run('ZXRW_INFO_', 2, 7)),

  /** From 0. */
  shrine: pick(run('SG_ZM_INFO_', 3, 7), 0),
  runeSlotTitle: (runeType: number) => numKey('DW_INFO_', 25 + runeType),
  runeSlotHint: (runeType: number) => numKey('DW_INFO_', 10 + runeType),

  arenaGrade: pick(['Rank_Grade_01', 'Rank_Grade_02', 'Rank_Grade_03', 'Rank_Grade_04', 'Rank_Grade_05']),
  sanctumMap: (mapId: number) => numKey('MMSS_MAP_', mapId),
  gvgShip: pick(run('ZCDB_BATTLE_INFO_', 5, 6)),
  /** By the round's index from 0. */
  gvgRound: pick(run('ZCDB_MAP_INFO_', 1, 5), 0),

  starMarkType: pick(run('DX_XH_INFO_', 6, 9)),
  starMarkPosition: pick(run('DX_XH_INFO_', 14, 19)),
  starMarkQuality: pick(run('DX_XH_INFO_', 20, 24)),
  /** Groups 0 to 4, and 5 for the statue's blessing. */
  statueGroup: pick(run('DX__INFO_', 14, 19), 0),

  gearType: pick(run('DIAOYU_', 78, 82)),
  /** From 0, like the shelf's lines. */
  fishingTool: pick(run('DIAOYU_', 8, 11), 0),
  shelfLine: pick(run('DIAOYU_', 115, 118), 0),

  puzzle: pick(run('LK_PT_', 2, 7)),
  passTitle: pick(run('LK_TXMS_INFO_', 22, 27)),
  linkageTheme: pick(run('lk_timeName_', 1, 6)),
  digDifficulty: pick(run('lk_rogue_difficultyName_', 1, 3)),
  digResultDifficulty: pick(run('LK_ROGUE_SETTLEMENT_INFO_', 5, 7)),
} satisfies Record<string, (number: number) => TextKey | ''>;

const drawRecords = new Map<string, TextKey>([
  ['ordinary', 'UI_SUMMON_1'],
  ['senior', 'UI_SUMMON_2'],
  ['limit', 'UI_SUMMON_22'],
  ['exchange', 'UI_SUMMON_10'],
  ['limitExch', 'UI_SUMMON_11'],
  ['artScore', 'UI_SUMMON_11'],
  ['doubleDanDraw', 'activity_dan_info_3'],
  ['springDraw', 'activity_dan_info_3'],
]);

/** A text before the next one: words of letters keep a space behind them. */
const spaced = (text: string): string => text.replace(/\w$/, '$& ');

/** What a record of drawn heroes or artifacts is called; "artifact3" is a wish at the third shrine. */
export function drawRecordText(type: string): string {
  const shrine = /^artifact(\d)$/.exec(type)?.[1];
  if (shrine) return spaced(t(textKeys.shrine(Number(shrine) - 1))) + t('SG_ZM_INFO_1');
  return t(drawRecords.get(type) ?? '');
}

/** The difficulty as it stands before "Stage 3-5". */
export const difficultyOfStage = (difficulty: number): string => spaced(t(textKeys.difficulty(difficulty)));
