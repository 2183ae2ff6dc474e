import { openViewTimeType } from './Const';
import { Countdown } from './Countdown';
import { GameData } from './GameData';

/** Whether the play pass runs, which spares the player all videos. */
export const isHaveVIP = (): boolean =>
  Countdown.left(openViewTimeType.shopPlayCardTime, GameData.ShopData?.playCardRemainTime ?? 0) > 0;
