/** What a record of a draw says. */
import type { RewardRecord } from '../../common/CommonItem';
import { transResObjToList } from '../../data/rewards';
import type { Amounts } from '../../data/state';
import { isItemArtifact, isItemHero } from '../../module/tools/items';

/** Several copies of a hero or an artifact were given as their fragments. */
function givenAs(type: string, num: number): string {
  if (num > 1 && isItemHero(type)) return `fragment_${isItemHero(type)}`;
  if (num > 1 && isItemArtifact(type)) return `artf_${isItemArtifact(type)}`;
  return type;
}

/** One card for each kind of reward. */
export function recordCards(rewards: Amounts): (RewardRecord & { num: number })[] {
  const sums = new Map<string, number>();
  for (const { type, num } of transResObjToList(rewards)) {
    const given = givenAs(type, num);
    sums.set(given, (sums.get(given) ?? 0) + num);
  }
  return [...sums].map(([type, num]) => ({ type, num, canPreview: true }));
}

export function recordTime(at: number): string {
  const date = new Date(at * 1000);
  const two = (value: number) => String(value).padStart(2, '0');
  const day = `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
  return `${day}\n${date.getHours()}:${two(date.getMinutes())}:${two(date.getSeconds())}`;
}
