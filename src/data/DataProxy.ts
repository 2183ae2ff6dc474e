import { resetGameData } from './GameData';
import { battleLookups } from './lookups/battle';
import { eventLookups } from './lookups/events';
import { fishingLookups } from './lookups/fishing';
import { generalLookups } from './lookups/general';
import { heroLookups } from './lookups/heroes';
import { stageLookups } from './lookups/stages';
import { fillFromLogin, updateData, updateDataRewardEvents, updateHasHero } from './merge';

/**
 * The one way to the configuration tables and the player's state. A look-up never fails: without its table or its row it
 * gives null, an empty list or 0. The rows are the tables' own, shared by all; whoever changes one works on a copy.
 */
export const DataProxy = {
  ...generalLookups,
  ...heroLookups,
  ...battleLookups,
  ...stageLookups,
  ...eventLookups,
  ...fishingLookups,

  updateData,
  fillFromLogin,
  updateHasHero,
  updateDataRewardEvents,
  /** Empties the player's state for a re-login. The tables stay until the next login's document replaces them. */
  clearData: resetGameData,
};
