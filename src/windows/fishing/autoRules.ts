/** What automatic fishing decides about a catch. */
import { Const, openViewTimeType } from '../../data/Const';
import { Countdown } from '../../data/Countdown';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';

const onLine = () => {
  const line = GameData.FishingData.smithyForgeEquipInfo;
  return line && line.uuid > 0 ? line : null;
};
export const hasCatch = (): boolean => !!onLine();

const wishes = () => GameData.FishingData.smithyAutoConfigInfo;
const isKnown = (fish: number) => fish in (GameData.FishingData.illustrateRed ?? {});
const isCaught = (fish: number) => fish in (GameData.FishingData.equipGot ?? {});
const inArchive = (fish: number) => DataCfg.smithyIllustratedsConfig.some((row) => row.openCondition.includes(fish));

/** Caught, but never looked at in the archive. */
export const isNewInArchive = (fish: number): boolean => isCaught(fish) && !isKnown(fish);

export function checkQuality(): boolean {
  const line = onLine();
  if (wishes()?.quaCheck !== 1 || !line || line.damage) return false;
  return (DataProxy.getSmithEquipById(line.uuid)?.equipQuality ?? 0) >= (wishes().quality ?? 0);
}
export const checkHigher = (): boolean => wishes()?.higherCheck === 1 && Number(onLine()?.newRecode) > 0;
export function checkNew(): boolean {
  const line = onLine();
  if (wishes()?.newCheck !== 1 || !line || !(Number(line.firstGot) > 0)) return false;
  return inArchive(line.uuid) && isNewInArchive(line.uuid);
}
export const checkAutoOrder = (): boolean => wishes()?.orderCheck === 1 && !!onLine()?.buttonType.includes(1);

/** The player asked to decide about such a catch himself. */
export const needsPlayer = (): boolean => checkQuality() || checkHigher() || checkNew();

/** The fishing card runs. */
export const isBuyCard = (): boolean =>
  Countdown.left(openViewTimeType.fishingOpen, GameData.FishingData.spCountDown) > 0;
/** How long the waits of a cast are, as a share of their full length. */
export const waitShare = (): number => (isBuyCard() ? 1 - Const.AUTO_UP_SPEED : 1);
