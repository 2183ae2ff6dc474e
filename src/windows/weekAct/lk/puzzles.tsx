/** What the puzzle windows share. */
import { Band, Words } from '../../../common/kit';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { Component, Layout, prefab, Sprite } from '../../../engine';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';
import type { TextKey } from '../../../module/i18n/TextKey';

const DAY = 86_400;
const HOUR = 3600;
/**
 * Also the number of star sprites laid out below, so `count` has a child to switch for each star
 * it can show.
 */
const MOST_STARS = 5;

export const colorBags = [ResourceType.BlueBag, ResourceType.PurpleBag, ResourceType.OrangeBag] as const;

export const getCardName = (puzzle: number): string => t(textKeys.puzzle(puzzle));
export const getCardImage = (puzzle: number): string => `images/windows/weekAct/card/lk_card_${puzzle}`;
export const getPuzzleImage = (puzzle: number, piece: number): string =>
  `images/windows/weekAct/puzzle/lk_${puzzle}/puzzle${puzzle}_${piece}`;
/**
 * Picture 1 stands for a puzzle with no completed round, picture 2 for one completed at least
 * once. A puzzle without an entry in `round` falls back to [0, 0] and so gets picture 1.
 */
export const boxImage = (puzzle: number): string =>
  `images/windows/weekAct/card/icon_box${roundsOf(puzzle)[0] === 0 ? 1 : 2}`;

/** How often a puzzle was completed, and how often it may be. */
export const roundsOf = (puzzle: number): [done: number, allowed: number] =>
  GameData.lkPuzzleData.round?.[puzzle] ?? [0, 0];

/** How long the next puzzle is still locked. */
export function getRemainLab(): string {
  // Counted in seconds. Undefined gives an empty text, whereas 0 still falls through to the
  // minutes below.
  const left = GameData.linkageData.linkage?.roundValid;
  if (left === undefined) return '';
  // Only the largest unit is told, rounded down: 90,000 seconds read as 1 day, and the hour on top
  // is dropped.
  if (left >= DAY) return t('LK_PT_9', Math.floor(left / DAY));
  if (left >= HOUR) return t('LK_PT_39', Math.floor(left / HOUR));
  // The last minute would round down to 0, so 45 seconds are told as 1 minute.
  return t('LK_PT_40', Math.max(1, Math.floor(left / 60)));
}

/** Rarity of a piece. */
export class PieceStars extends Component {
  set count(count: number) {
    // Stars light up from the first child on: a count of 3 leaves indices 0 to 2 active and hides
    // 3 and 4, and 0 hides the whole row.
    this.node.children.forEach((star, i) => {
      star.active = i < Math.min(MOST_STARS, count);
    });
  }
}
prefab(
  PieceStars,
  <Layout direction="row" width={130} height={28} spacing={-3}>
    {Array.from({ length: MOST_STARS }, () => (
      <Sprite picture="images/hero/star_1" width={26} height={26} />
    ))}
  </Layout>,
);

/** "New" and the like, on a corner. */
export const Mark = ({ text, bind, x, y }: { text: TextKey; bind: string; x: number; y: number }) => (
  <Band bindNode={bind} text={text} size={20} width={120} height={44} x={x} y={y} />
);

export const Rarity = ({ y }: { y: number }) => (
  <Layout direction="row" width={400} height={40} y={y} spacing={6}>
    <Words text="LK_PT_17" size={24} />
    <PieceStars bind="stars" />
  </Layout>
);
