/** What a wish has brought. */
import { DataCfg } from '../../../data/DataCfg';
import type { WishAnswer } from '../../../data/records';
import { type RewardItem, transResObjToList } from '../../../data/rewards';
import type { Amounts } from '../../../data/state';
import { isItemArtifact } from '../../../module/tools/items';
import { getArtfIdByArtType, getArtIdByArtType } from '../../hero/artifact/ArtifactCtl';

/** A wish brings one thing. */
export const giftOf = ({ rewards }: WishAnswer): RewardItem => transResObjToList(rewards)[0]!;

/** More than one of an artifact means that many fragments of it. */
export const asFragments = (type: string, num: number): string | null =>
  isItemArtifact(type) && num > 1 ? getArtfIdByArtType(type) : null;

/** An artifact that deserves a window of its own. */
export const isPrecious = ({ type, num }: RewardItem): boolean =>
  !!isItemArtifact(type) && num === 1 && (DataCfg.artifacts[getArtIdByArtType(type)]?.artifactQuality ?? 0) >= 2;

/** Adds a gift to what was won before, as the player will find it in his bag. */
export function addGift(sum: Amounts, { type, num }: RewardItem): void {
  const key = asFragments(type, num) ?? type;
  sum[key] = (sum[key] ?? 0) + num;
}
