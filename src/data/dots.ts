/** When a gated feature shows its red dot; a locked one never does. */
import { BagDot, ItemDisplayType, isBagTabRed } from './bag';
import { DataCfg } from './DataCfg';
import { DataProxy } from './DataProxy';
import { GameData } from './GameData';
import { Global, I18Global } from './Global';
import { FuncActivity, FuncMain, FuncMainRight, FuncModel, isUnlockFunction } from './unlock';

/**
 * hasDot judges a result by its truthiness alone, so a test may hand back a flag, a number or
 * undefined as it is stored.
 */
type Test = () => unknown;

const { MainRight, Main, Activity } = FuncModel;

/**
 * The outer key is the model, the inner one the function's number within it. Locks are left to
 * hasDot, so a test called directly would ignore them. Being functions, the tests read the state
 * anew at each call.
 */
const tests: Record<FuncModel, Record<number, Test>> = {
  [MainRight]: {
    [FuncMainRight.Task]: () => GameData.TaskData.dailyDot || GameData.TaskData.weekDot,
    [FuncMainRight.Mail]: () => GameData.MailData.mailDot,
    [FuncMainRight.VarietyShop]: () => GameData.VarietyData.groceryDot || GameData.VarietyData.dailyDealDot,
    [FuncMainRight.Notice]: () => GameData.PlayerData.noticeDot,
    [FuncMainRight.Hall]: isShowHonorRed,
    // `place` matters to props without composing: their redType must be at least 3 to light the
    // button, so a redType of 2 stops at the tab. Glyphs ignore `place`, and the fragments' tab is
    // not asked here.
    [FuncMainRight.Bag]: () =>
      isBagTabRed(ItemDisplayType.Prop, BagDot.Button) || isBagTabRed(ItemDisplayType.Glyphs, BagDot.Button),
    [FuncMainRight.Friend]: () => GameData.FriendData.donateDot || GameData.FriendData.requestDot,
  },
  [Activity]: {
    [FuncActivity.Trials]: () => GameData.FamData.dot,
    [FuncActivity.Abyss]: () => GameData.SanctumData.sanctumEnterDot && !Global.isSanctumSeen,
    // Before the data has come, the count falls back to 0 and the dot stays dark.
    [FuncActivity.Dark]: () => (GameData.DarkData.dark?.fCnt ?? 0) > 0,
  },
  [Main]: {
    // Goes through hasDot again for each activity, so a locked activity can't light the menu. A
    // test under Activity must not ask for Main's dots in turn, or the two would call each other
    // endlessly.
    [FuncMain.Activity]: () => hasAnyDot(Activity),
    [FuncMain.Shop]: () => GameData.ShopData.shopDot,
    [FuncMain.Guild]: () => GameData.GuildData.guildDot || GameData.GVGData.gvgDot,
    [FuncMain.Fishing]: () => GameData.FishingData.smithyDot,
    [FuncMain.ArtifactRecruit]: () => GameData.ArtSummonData.smArtDot,
    [FuncMain.PVP]: () => GameData.ArenaData.arenaDot || GameData.ArenaData.honorFundDot,
    [FuncMain.Vornhouse]: () => I18Global.vornHouseDot,
  },
};

/**
 * The lock is checked first, so the test of a locked function doesn't run. A key without a test
 * gives undefined and thus false.
 */
export const hasDot = (model: FuncModel, key: number): boolean =>
  isUnlockFunction(model, key) && !!tests[model][key]?.();

/** For the button that leads to a menu. */
export const hasAnyDot = (model: FuncModel): boolean =>
  Object.keys(tests[model]).some((key) => hasDot(model, Number(key)));

export const hasHeroDot = (): boolean =>
  !!(GameData.HeroData.dot || GameData.HeroData.statueDot || GameData.StarSignData.starSignDot);

/**
 * An unlock is required for the artifact half only; summonDot counts by itself.
 */
export const hasRecruitDot = (): boolean => !!GameData.SummonData.summonDot || hasDot(Main, FuncMain.ArtifactRecruit);

/** The next step of the honour rank can be paid. */
export function isShowHonorRed(): boolean {
  const { type, full, advance } = GameData.HonorData;
  // `type` counts from 1: type 3 reads roleStages[2]. With 0 or no type the index is -1, which
  // finds no row and ends in false.
  const row = DataCfg.roleStages[(type || 0) - 1];
  if (!row || full) return false;
  const [keys, amounts] = advance ? [row.advResType, row.advResNum] : [row.upgResType, row.upgResNum];
  // Keys and amounts are paired by index, and one shortage is enough to fail: prices of 100 and 5
  // against stocks of 100 and 4 give false.
  return keys.every((key, i) => DataProxy.getResourceCnt(key) >= amounts[i]!);
}
