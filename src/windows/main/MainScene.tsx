/*
 * Sets up the session on load, starts its clock and sound, and takes its listeners and clock down
 * again when the scene is destroyed. Loading decides how the hub appears: directly, or for a new
 * player once the title card has closed or failed. Fetching ahead waits until `settled` resolves.
 * Coming back to the program refreshes guild windows that are showing, and leaving it pauses a
 * running fight. The imports without names are there for what those modules do when they are
 * loaded.
 */
import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import { LivePart } from '../../base/LivePart';
import { paths } from '../../common/picturePaths';
import { hasGameClub } from '../../data/builds';
import { keepTowers } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global, I18Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { assets, prefab, realTimers, setErrorReporter, settled, stage, type TimerHandle } from '../../engine';
import { ask, inBackground } from '../../manager/act';
import { features } from '../../manager/features';
import { errorLog } from '../../manager/network/clientLog';
import { Socket } from '../../manager/network/Socket';
import { renewal } from '../../manager/renewal';
import { SoundManager } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { measureStage } from '../boot/LoginScene';
import '../activity/sanctum/SanctumCtl';
import '../arena/ArenaCtl';
import '../chat/ChatProxy';
import '../guild/GuildCtl';
import '../guild/guildWar/war';
import '../guild/gvg/gvg';
import '../guide/tutorial';
import '../rotateActivity/events';
import '../shop/ShopCtl';
import { Scenery } from '../../common/kit';
import { fetchAhead } from './ahead';
import { guild, guildHunt, showWhatCame } from './anew';
import { secondsClock, updateRemain } from './ticker';

const REPORT_PAUSE_MS = 3000;

/** Hosts the game after the login: the hub, the push channel, the music and the counters of every second. */
export class MainScene extends LivePart {
  /**
   * Null until `start` has run, hence the `?.` in `onDestroy`.
   */
  private ticker: TimerHandle | null = null;

  protected override events() {
    return {
      [EventConst.UPDATE_GUILD_SHOW]: this.updateGuildShow,
      [EventConst.UPDATE_GUILD_TRAILS_SHOW]: this.updateGuildTrialsShow,
      [EventConst.PUSHES_MISSED]: showWhatCame,
    };
  }

  onLoad(): void {
    // Both listeners are registered with the scene as owner, so the single `offOwner` in
    // `onDestroy` can remove them.
    stage.on('show', this.cameBack, this);
    stage.on('hide', this.wentAway, this);
    setErrorReporter(catchError);
    measureStage();
    features.initTutorial();
    Global.firstInGame = !!GameData.PlayerData.newUser;
    if (Global.firstInGame) {
      Global.firstInGame = false;
      // The title card gives the hub time to load.
      void ViewManager._ins.preloadView(ViewType.MainView, LayerType.bottomLayer);
      // A picture that fails here is passed over; the empty `catch` keeps it from becoming an
      // unhandled rejection.
      for (const picture of paths.getMainMapBgs(1)) assets.picture(picture).catch(() => undefined);
      ViewManager._ins.showView(ViewType.MainChapterChangeView, {
        unlockAfterEffect: false,
        // Nothing else in this branch shows the hub, so both ways out of the card must lead to it.
        // Without `onFail`, a card that could not be shown would leave the player on the bare
        // background.
        onClose: () => this.addMainView(),
        onFail: () => this.addMainView(),
      });
    } else this.addMainView();
    ask({ get: ServerMsg.tower_config, keep: keepTowers, quiet: true });
    features.claimPaidOrders();
    // The scene may be gone by the time this resolves, so it is asked again whether it is valid.
    void settled().then(() => {
      if (this.isValid) void fetchAhead();
    });
  }

  start(): void {
    const passed = secondsClock();
    // The timer repeats without end, so `cancel` is what stops it. Each tick hands on what
    // `passed()` returns instead of counting on exactly one second.
    this.ticker = realTimers.add(() => inBackground(() => updateRemain(passed())), 1, Number.POSITIVE_INFINITY);
    const { isMusic, isSoundEffects } = GameData.PlayerData;
    // A setting that is missing from the player's data counts as off.
    SoundManager._ins.setMusicConfig(!!isMusic, !!isSoundEffects);
    if (Global.SocketItem) Global.SocketItem.close();
    else Global.SocketItem = new Socket();
    I18Global.MainSceneOpen = true;
  }

  onDestroy(): void {
    stage.offOwner(this);
    this.ticker?.cancel();
  }

  /**
   * The title card may call this long after `onLoad`, when the scene is already destroyed; then it
   * does nothing.
   */
  private addMainView(): void {
    if (!this.isValid) return;
    // Lowered first, so that a flag raised earlier does not outlast the goods that raised it.
    for (const kind of [1, 2, 3]) Global.isBagRedDisappear[kind] = false;
    for (const key of Object.keys(GameData.ResourceData)) {
      const goods = DataProxy.getGoodCfg(key);
      // Holding five of a displayed good with `redDisappear` and `redType` 2 raises flag 2;
      // holding none of it leaves the flag as it is.
      if (goods?.displayGoods === 1 && goods.redDisappear && goods.redType && DataProxy.getResourceCnt(key) > 0) {
        Global.isBagRedDisappear[goods.redType] = true;
      }
    }
    ViewManager._ins.showView(ViewType.MainView, { layer: LayerType.bottomLayer, noLoading: true });
  }

  /**
   * Instance fields, made once with the scene: the push event and `cameBack` share the same
   * `updateGuildShow`.
   */
  private readonly updateGuildShow = renewal(guild);
  private readonly updateGuildTrialsShow = renewal(guildHunt);

  private cameBack(): void {
    const views = ViewManager._ins;
    if (hasGameClub()) EventCenter.dispatchEvent(EventConst.GAME_CLUB_REFRESH, true);
    if (views.isShow(ViewType.GuildWarView)) {
      features.openGuildWarView(() => EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWARVIEW));
    }
    // `some` stops at the first window that is showing, so the guild is renewed once even if all
    // three are open.
    if ([ViewType.GuildView, ViewType.GVGView, ViewType.GVGFirstTroopView].some((type) => views.isShow(type))) {
      this.updateGuildShow();
    }
  }

  /** A battle waits for the player. */
  private wentAway(): void {
    const fight = ViewManager._ins.getViewComponent(ViewType.FightView);
    if (fight?.node.active) fight.onClickPause();
  }
}

// biome-ignore lint/plugin: of the device, not of a player
let lastLogTime = 0;

/** Program errors go to the console and, at most one in three seconds, to the server. */
function catchError(error: unknown): void {
  console.error(error);
  // An error 3000 ms after the last report is dropped, one after 3001 ms is sent. Dropped errors
  // do not prolong the pause, since the time is noted only when something is sent.
  if (Date.now() - lastLogTime <= REPORT_PAUSE_MS) return;
  lastLogTime = Date.now();
  // Anything can be thrown: the string `x` gives the message `x` and an empty stack.
  const { message = String(error), stack = '' } = error instanceof Error ? error : {};
  errorLog({ errorMsg: message, errorStack: stack });
}

export default prefab(
  MainScene,
  <node>
    <Scenery picture="images/login/background" />
  </node>,
);
