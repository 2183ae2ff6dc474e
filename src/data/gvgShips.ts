/** Whether somebody fights a ship of the tournament: for some seconds, which run from the moment when its record came. */
import { Countdown } from './Countdown';
import type { GVGMember } from './state';

const keyOf = ({ u }: GVGMember) => `gvgShip${u}`;

export const shipCame = (ship: GVGMember): void => Countdown.received(keyOf(ship));
export const isFought = (ship: GVGMember): boolean => Countdown.left(keyOf(ship), ship.ft) > 0;
