/** Ways from anywhere to a feature: the screen is cleared down to the hub, what the target needs is fetched, it opens. */
import { LayerType } from '../base/LayerType';
import { BATTLE_TYPE } from '../data/Const';
import { ERotationBannerType, isEventShown } from '../data/calendar';
import { GameData } from '../data/GameData';
import { EHeroMenuType, EHeroType, GotoType } from '../data/GameEnum';
import { byMethod, type GetPath, type PostPath, ServerMsg } from '../data/ServerMsg';
import { FuncActivity, FuncModel, isUnlockFunction } from '../data/unlock';
import { reportError, safely } from '../engine';
import { ComButton } from '../module/exBtn/ComButton';
import { t } from '../module/i18n/i18n';
import { ask } from './act';
import { features } from './features';
import { Toast } from './Toast';
import { alwaysThere, type Opening, ViewManager } from './ViewManager';
import type { WindowPath } from './ViewType';
import { ViewType } from './ViewType';
import type { DataArgument } from './windowTypes';

export interface JumpExtra {
  /** Hero to show. */
  toHeroId?: number;
}

/** Runs the jump's end once, whatever else happens. */
type Finish = () => void;
/**
 * A route has to call `finish` however it ends, notices and locked features included: until then
 * `gotoView` keeps clicks blocked and `onEnd` waiting. A second call is ignored, because
 * `gotoView` hands out a guarded function. `extra` reaches a route only if the wrappers around it
 * pass it on; `linkage` and `guildThen` do not.
 */
type Route = (finish: Finish, extra?: JumpExtra) => void;

/**
 * The `type` that the hero recruits pass; the artifact recruit passes 0 instead.
 */
const RECRUIT_HEROES = 1;

/**
 * Makes a route to a window that ends the jump when the window is shown or has failed to open.
 * `data` is fixed when the route is built, which for plain entries of `routes` is when the module
 * loads. Whatever depends on the moment of the jump has to be built inside a function, as `HeroId`
 * and the callbacks of `fetched` do.
 */
const open =
  <Path extends WindowPath>(type: Path, ...[data]: DataArgument<Path>): Route =>
  (finish) =>
    ViewManager._ins.showView(type, ...([{ data, onShown: finish, onFail: finish }] as Opening<Path>));

/** Runs a route; one that fails ends the jump. */
function follow(route: () => Route, finish: Finish, extra?: JumpExtra): void {
  // The route comes as a function so that a throw while it is being built is caught as well as one
  // while it runs. What throws later, in a callback, is outside this `try`, which is why `fetched`
  // and `linkage` go through `follow` again.
  try {
    route()(finish, extra);
  } catch (error) {
    reportError(error);
    finish();
  }
}

/** Fetches, merges, and goes on with the answer. */
const fetched =
  (path: GetPath | PostPath, next: (answer: any) => Route, body = {}): Route =>
  (finish, extra) =>
    ask({ ...byMethod(path), body, then: (answer) => follow(() => next(answer), finish, extra), fail: finish });

/**
 * The lock is looked up at the jump and not when the table is built, so a feature unlocked in the
 * meantime opens.
 */
const whenUnlocked =
  (key: FuncActivity, route: Route): Route =>
  (finish, extra) => {
    if (isUnlockFunction(FuncModel.Activity, key)) route(finish, extra);
    else {
      Toast.show(t('LEADER_RANK_40'));
      finish();
    }
  };

const recruit = (data: object) => fetched(ServerMsg.summon_show, () => open(ViewType.RecruitView, data));
const heroMenu = (menu: EHeroMenuType) =>
  fetched(ServerMsg.summon_show, () => open(ViewType.HeroView, { type: EHeroType.Hero, menu }));

const whileFair =
  (route: Route): Route =>
  (finish, extra) => {
    if (isEventShown(ERotationBannerType.LK)) route(finish, extra);
    else {
      Toast.show(t('UI_STANDARD_84'));
      finish();
    }
  };

/** The event hub opens first and runs `then` when its page is ready. */
const linkage = (then: Route): Route =>
  whileFair((finish) => {
    const data = { type: ERotationBannerType.LK, _callback: () => follow(() => then, finish) };
    // Showing the hub does not end the jump, so no `onShown` is given: `finish` goes on to `then`,
    // which the page's callback starts. `onClose` covers a hub that is closed before that; once
    // the jump has ended, its call is ignored.
    ViewManager._ins.showView(ViewType.RotateActivityView, { data, onFail: finish, onClose: finish });
  });

/**
 * Without `linkageData` the map is opened rather than refused. The data is read when the route
 * runs, which in `LKDig` is after the fetch and the opening of the hub.
 */
const digMap: Route = (finish) => {
  const data = GameData.linkageData;
  if (!data || data.eOpen) open(ViewType.LKDigView)(finish);
  else {
    Toast.show(t(data.close ? 'lk_rogue_entry_tips_2' : 'lk_rogue_entry_tips_1'));
    finish();
  }
};

/**
 * If the main view's component is there, its own fight handler takes over, `finish` included.
 * Otherwise a `full` above 0 stops the jump with a notice, and at 0 the request has to be answered
 * before the fight window opens.
 */
const chapterFight: Route = (finish) => {
  const hub = ViewManager._ins.getViewComponent(ViewType.MainView);
  if (hub) hub.onClickFight(null, null, finish);
  else if (GameData.BarrierData.full > 0) {
    Toast.show(t('UI_STANDARD_79'));
    finish();
  } else {
    const fight = open(ViewType.FightView, { battleType: BATTLE_TYPE.BARRIER });
    fetched(ServerMsg.barrier_clear_record, () => fight)(finish);
  }
};

/**
 * `route` runs if the guild view reports that it has opened; if not, the jump ends at this step.
 */
const guildThen =
  (route: Route): Route =>
  (finish) =>
    features.openGuildView((opened) => (opened ? route(finish) : finish()));

/**
 * For targets that need nothing beyond the cleared screen, and for numbers without an entry in
 * `routes`.
 */
const nothing: Route = (finish) => finish();

/**
 * The `Record` type makes the compiler demand a route for a newly added target. Entries that use
 * `features` are functions, so the method is looked up when the jump runs and not while this
 * module loads.
 */
const routes: Record<GotoType, Route> = {
  [GotoType.Main]: nothing,
  [GotoType.Hero]: open(ViewType.HeroView),
  [GotoType.HangUp]: fetched(ServerMsg.hangup_show, (answer) => open(ViewType.HangUpView, answer)),
  [GotoType.Recruit]: recruit({ type: RECRUIT_HEROES, childType: 1 }),
  [GotoType.Chapter]: nothing,
  // Calls `showView` directly because `open` has no way to pass a layer.
  [GotoType.Activity]: (finish) => {
    const told = { onShown: finish, onFail: finish };
    ViewManager._ins.showView(ViewType.MainLeftView, { layer: LayerType.bottomLayer, ...told });
  },
  [GotoType.Arena]: (finish) => features.openArenaView(finish),
  [GotoType.Task]: fetched(ServerMsg.task_show, (answer) => open(ViewType.TaskView, answer), { g: 'd' }),
  [GotoType.Statuary]: open(ViewType.HeroView, { type: EHeroType.Statue }),
  [GotoType.Shop]: (finish) => features.openShopView(undefined, finish),
  [GotoType.Trials]: whenUnlocked(FuncActivity.Trials, open(ViewType.TrialsView)),
  [GotoType.Tower]: whenUnlocked(FuncActivity.Towwer, open(ViewType.TowerView)),
  [GotoType.Honor]: fetched(ServerMsg.honor_show, () => open(ViewType.HonorView)),
  [GotoType.Sanctum]: (finish) => features.openSanctumView(finish),
  [GotoType.VarietyShop]: fetched(ServerMsg.grocery_show, () => open(ViewType.VarietyShopView)),
  [GotoType.ChapterFight]: chapterFight,
  [GotoType.RecruitNormal]: recruit({ type: RECRUIT_HEROES, childType: 0 }),
  [GotoType.HeroGlyphs]: heroMenu(EHeroMenuType.Glyphs),
  [GotoType.HeroTalent]: heroMenu(EHeroMenuType.Talent),
  [GotoType.LimitRecruitGift]: open(ViewType.LimitRecruitGiftView),
  [GotoType.Fishing]: fetched(ServerMsg.smithy_show, () => open(ViewType.FishingView)),
  [GotoType.GuildTrial]: fetched(ServerMsg.guild_show, () =>
    guildThen(fetched(ServerMsg.guild_hunting_show, () => open(ViewType.GuildTrialsView, { ani: true }))),
  ),
  [GotoType.RecruitArtifact]: recruit({ type: 0 }),
  [GotoType.GuildWar]: fetched(ServerMsg.guild_show, () => guildThen((finish) => features.openGuildWarHall(finish))),
  [GotoType.LKDig]: whileFair(fetched(ServerMsg.linkage_explore_show, () => linkage(digMap))),
  [GotoType.LKPuzzle]: linkage(fetched(ServerMsg.linkage_jigsaw_show, () => open(ViewType.LKPuzzleMainView))),
  [GotoType.LKTrial]: linkage(fetched(ServerMsg.linkage_challenge_show, () => open(ViewType.LKBossView))),
  // The opening call is given no callback here, so the jump ends without waiting for the window.
  [GotoType.PlayCard]: (finish) => {
    features.openPlayCardView();
    finish();
  },
  [GotoType.HeroId]: (finish, extra) => open(ViewType.HeroView, { toHeroId: extra?.toHeroId })(finish),
  [GotoType.LKShop]: linkage(fetched(ServerMsg.linkage_shop_show, (answer) => open(ViewType.LKShopView, answer))),
};

/** Goes to a feature. With `keepWindows` what is open stays. `onEnd` runs in every outcome. */
export function gotoView(type: GotoType | number, onEnd?: () => void, keepWindows = false, extra?: JumpExtra): void {
  const views = ViewManager._ins;
  const unblock = views.clickMask.take();
  let finished = false;
  const finish = () => {
    if (finished) return;
    // Set before `onEnd` runs, so that an `onEnd` which leads back to `finish` does not start a
    // second round. `onEnd` goes through `safely` because the releases below have to follow even
    // if it throws.
    finished = true;
    safely(onEnd);
    unblock();
    views.destroyView(ViewType.GotoMask);
    ComButton.setLock(false);
  };
  if (!keepWindows) {
    // The cover goes up before anything is destroyed, and the clearing spares it together with the
    // main view and `alwaysThere`. `isCloseLock` is on just for the clearing and off again before
    // the main view is shown.
    views.showView(ViewType.GotoMask);
    views.isCloseLock = true;
    views.destroyAllView(ViewType.GotoMask, ViewType.MainView, ...alwaysThere);
    views.isCloseLock = false;
    views.showView(ViewType.MainView, { layer: LayerType.bottomLayer });
  }
  follow(() => routes[type as GotoType] ?? nothing, finish, extra);
}
