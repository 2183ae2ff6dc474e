/** How the values of gear, bait and packs are written. */
import { getHeroPropNumString } from '../../common/attributes';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { t } from '../../module/i18n/i18n';
import { isBuyCard } from './autoRules';

const POINTS = 2;
const PERCENT = 2;

export const attrName = (uuid: number): string => t(DataProxy.getSmithForgeAttrs(uuid)?.name ?? '');

/** Points as they are, everything else as a percentage; nothing means that there is nothing more to gain. */
export function getValLab(value: number | undefined, display?: number): string {
  if (value === undefined) return t('UI_STANDARD_16');
  return display === POINTS ? String(Math.floor(value)) : getHeroPropNumString(PERCENT, value, true);
}

/** The same, with what the fishing card adds while it runs. */
export function getValLab2(value: number | undefined, display?: number): string {
  const extra = isBuyCard() ? (DataCfg.smithyCardsConfig[0]?.benefitToolAddition ?? 0) : 0;
  if (value === undefined || !extra) return getValLab(value, display);
  return getValLab(value + (display === POINTS ? 100 * extra : extra), display);
}
