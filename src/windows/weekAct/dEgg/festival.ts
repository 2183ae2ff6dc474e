import { isAwaited } from '../../../data/awaited';
import { DataProxy } from '../../../data/DataProxy';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { t } from '../../../module/i18n/i18n';
import { eventPrice, type Price } from '../../recruit/price';

export const festivalLeft = (): number => GameData.DEggData.doubleDanValid;

/** A day is unclaimed, or the great gift waits. */
export function isSignRed(): boolean {
  const { day, signGot = {}, newYearGot, newYearCountdown } = GameData.DEggData;
  const last = Math.min(day, DataProxy.getDoubleDanSignsMaxDay());
  for (let one = 1; one <= last; one++) if (!signGot[one]) return true;
  return !newYearGot && newYearCountdown <= 0;
}

export const wishPrice = (isTen: boolean): Price =>
  eventPrice(ResourceType.RuneStone, isTen ? 10 : 1, DataProxy.getDoubleDanDrawCosts);

/** Light text over pictures, with its number in green. */
export const tipText = (text: string): string => `<outline color=#0A1D25 width=2><b>${text}</b></outline>`;
export const wishTip = (): string =>
  tipText(t('activity_dan_info_11', `<color=#C4FD7B>${GameData.DEggData.drawFloor}</color>`));

/** Tiers whose forerunners have given something are open; the last of them is the one to work on. */
export function getStepNow(): number {
  const { exchange = {} } = GameData.DEggData;
  const floors = Object.keys(exchange).length;
  let floor = 1;
  while (floor < floors && Object.keys(exchange[floor] ?? {}).length > 0) floor++;
  return floor;
}

const MYTHIC = 3;
export const dreamHeroes = (): number[] =>
  DataProxy.getHeroIllustrateByQuality(MYTHIC)
    .map(({ uuid }) => uuid)
    .filter((id) => !isAwaited(`hero_${id}`));
