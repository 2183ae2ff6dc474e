import { EventCenter } from '../../base/EventCenter';
import { Gauge, Heading, TextButton } from '../../common/kit';
import { getOption, isMiniGame } from '../../data/builds';
import { Const } from '../../data/Const';
import { type ConfigDocument, initCfgs } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global, I18Global, type LoginData } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import {
  assets,
  Component,
  type Label,
  type Node,
  type ProgressBar,
  prefab,
  Sprite,
  scenes,
  stage,
  storage,
} from '../../engine';
import { deviceLanguage, host } from '../../manager/host';
import { nativeShell } from '../../manager/nativeHooks';
import { Http } from '../../manager/network/Http';
import { playClickSound } from '../../manager/SoundManager';
import { initToasts, Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { i18n, t } from '../../module/i18n/i18n';
import { HotUpdate } from './HotUpdate';
import { developmentLogin, initPlatform, miniGameLogin, nativeLogin, reportTime, webLogin } from './login';

export const MAIN_SCENE = 'windows/main/MainScene';
const AUDIT_SCENE = 'windows/audit/AuditScene';

const SDK_POLL_MS = 300;
const SDK_TIME_OUT_MS = 20_000;
const DOCUMENT_TIME_OUT_MS = 30_000;
const DOTS = ['.', '..', '...'];

/** The scene has gone while a step was awaited: whatever it was doing ends here. */
class Gone extends Error {}

/**
 * From the start of the process, or of a new login, to the first scene to play in. Each step that fails offers itself
 * again; the player never looks at a loading screen for ever.
 */
export class LoginScene extends Component {
  logo!: Node;
  /** Everything with words waits for the player's language. */
  texts!: Node;
  loadingBar!: ProgressBar;
  pointLab!: Label;
  proNode!: Node;
  proLab!: Label;
  loginBtn!: Node;
  private logTime = Date.now();

  onLoad(): void {
    EventCenter.onEvent(EventConst.VERTIFY_SUCCESS, this.enterMain, this);
    EventCenter.onEvent(EventConst.NATIVE_LOGIN_SUCESS, this.initLoginBtn, this);
    measureStage();
    I18Global.MainSceneOpen = false;
    this.texts.active = false;
    this.loginBtn.active = false;
    this.proNode.active = false;
    nativeShell.adjustClickLog('game_load1');
  }

  start(): void {
    let dots = 0;
    this.schedule(() => {
      dots = (dots + 1) % DOTS.length;
      this.pointLab.text = DOTS[dots]!;
    }, 0.35);
    void this.run().catch((error) => {
      if (!(error instanceof Gone)) throw error;
    });
  }

  onDestroy(): void {
    EventCenter.offEvent(EventConst.VERTIFY_SUCCESS, this.enterMain, this);
    EventCenter.offEvent(EventConst.NATIVE_LOGIN_SUCESS, this.initLoginBtn, this);
  }

  private async run(): Promise<void> {
    await this.step(async () => {
      await Promise.all([this.initLanguage(), initToasts(), ViewManager._ins.ready]);
    });
    if (isMiniGame()) {
      if (storage.get('clientVersion') !== ServerMsg.version) {
        host.api.clearOldCache?.();
        storage.set('clientVersion', ServerMsg.version);
      }
      initPlatform();
      await this.loginBy(miniGameLogin);
    } else if (Global.isH5) await this.loginBy(webLogin);
    else if (host.shell) {
      if (!(await this.isServerOpen()) || (await this.appStart())) return;
      await this.startGame();
    } else if (Global.isDevelopment) await this.loginBy(() => developmentLogin(getOption));
    else throw new Error('This build has no way to log in here');
  }

  /** Runs a step until it succeeds; after each failure the player is asked to try again. */
  private async step<Result>(work: () => Promise<Result>): Promise<Result> {
    for (;;) {
      try {
        const result = await work();
        if (!this.isValid) throw new Gone();
        return result;
      } catch (error) {
        if (!this.isValid || error instanceof Gone) throw new Gone();
        console.warn('A step of the start failed', error);
        await this.askToRetry();
      }
    }
  }

  private askToRetry(): Promise<void> {
    return new Promise((resolve) => {
      const again = () => resolve();
      ViewManager._ins.showView(ViewType.CommonTipView, {
        data: { des: t('ERROR_2'), callback: again, closeCallBack: again },
        // Without its dialog the step simply runs again, a little later.
        onFail: () => this.scheduleOnce(again, 2),
      });
    });
  }

  private async initLanguage(): Promise<void> {
    const device = () => deviceLanguage(host.shell ? host.shell.language() : navigator.language);
    Global.language = Global.isAPP ? storage.get('language') || device() : 'zh';
    await i18n.init(Global.language);
    i18n.updateSceneRenderers();
    if (this.isValid) this.texts.active = true;
  }

  /** While the server is closed a countdown waits for it; when nobody answers, the game goes on. */
  private isServerOpen(): Promise<boolean> {
    return new Promise((resolve) => {
      const goOn = () => resolve(true);
      Http._ins.getReq(
        ServerMsg.basic_get_server_open_info,
        '',
        (info) => {
          if (info.remainSecond < 1) goOn();
          else
            ViewManager._ins.showView(ViewType.KaifuView, { data: info, onShown: () => resolve(false), onFail: goOn });
        },
        goOn,
      );
    });
  }

  /** True when an update was installed. */
  private async appStart(): Promise<boolean> {
    if (!host.files) return false;
    const update = new HotUpdate(host.files, ServerMsg.updatePath, {
      label: (key, ...values) => {
        this.proLab.text = t(key, ...values);
      },
      bar: (share) => {
        this.proNode.active = true;
        this.loadingBar.progress = share;
      },
      mark: (marker) => nativeShell.adjustClickLog(marker),
    });
    return update.run();
  }

  private async startGame(): Promise<void> {
    await this.step(sdkReady);
    if (I18Global.relogin) {
      I18Global.relogin = false;
      // A tap on the start button tries the same account again.
      I18Global.loginData = { account: I18Global.account, session: I18Global.session };
      I18Global.gameStart = true;
      await this.nativeLoginSucess(I18Global.loginData);
      return;
    }
    I18Global.gameStart = true;
    I18Global.loginData = null;
    this.initLoginBtn();
    host.shell?.gameStart();
  }

  initLoginBtn(): void {
    if (!I18Global.loginData || !I18Global.gameStart) return;
    nativeShell.adjustClickLog('game_load6');
    this.loginBtn.active = true;
    this.proNode.active = false;
  }

  onLoginBtnClick(): void {
    playClickSound();
    if (I18Global.loginData) void this.nativeLoginSucess(I18Global.loginData);
  }

  async nativeLoginSucess(data: LoginData): Promise<void> {
    this.loginBtn.active = false;
    this.proNode.active = true;
    try {
      const { configUrl } = await nativeLogin(data);
      if (this.isValid) await this.handleData(configUrl);
    } catch (error) {
      if (!this.isValid || error instanceof Gone) return;
      console.warn('The login failed', error);
      this.loginBtn.active = true;
      this.proNode.active = false;
    }
  }

  private async loginBy(login: () => Promise<{ configUrl: string }>): Promise<void> {
    this.proNode.active = true;
    const { configUrl } = await this.step(login);
    await this.handleData(configUrl);
  }

  /** After a login: the configuration, the first scene and its windows. */
  private async handleData(configUrl: string): Promise<void> {
    this.logTime = Date.now();
    initCfgs(await this.step(() => loadDocument(configUrl)));
    this.report('loadConfig');
    const preloads = [MAIN_SCENE, ViewType.MainView, ViewType.MainChapterChangeView].filter((path) =>
      assets.hasPrefab(path),
    );
    let ready = 0;
    await Promise.allSettled(
      preloads.map(async (path) => {
        await assets.prefab(path);
        this.loadingBar.progress = ++ready / preloads.length;
      }),
    );
    if (!this.isValid) throw new Gone();
    this.report('preload');
    this.chooseScene();
  }

  private report(topic: string): void {
    reportTime(topic, Date.now() - this.logTime);
    this.logTime = Date.now();
  }

  private chooseScene(): void {
    const views = ViewManager._ins;
    const enter = () => this.enterMain();
    if (Global.isTTTOVA && Global.isAudit) {
      views.showView(ViewType.UserAgreeView, { onFail: enter });
      return;
    }
    const { clientData, newUser } = GameData.PlayerData;
    if (!clientData?.[Const.COMIC_SEEN]) views.showView(ViewType.Cg1View, { onFail: enter });
    else if (Global.isWXQUILL && (newUser || Global.isAudit)) void scenes.open(AUDIT_SCENE);
    else enter();
    nativeShell.adjustClickLog('game_load7');
  }

  enterMain(): void {
    void scenes.open(MAIN_SCENE);
  }

  onClickBtnCustom(): void {
    if (host.shell) host.shell.showCustom();
    else Toast.show(t('LOADING_SET_2'));
  }

  onClickBtnAccout(): void {
    playClickSound();
    host.shell?.showFloatView();
  }

  onClickBtnCommunity(): void {
    playClickSound();
    ViewManager._ins.showView(ViewType.ChannelCommunityView);
  }
}

export function measureStage(): void {
  Global.stageWidth = stage.width;
  Global.stageHeight = stage.height;
  Global.isNotchMobile = stage.height / stage.width > 2;
}

/** On Android the shell says when its login can be used. */
async function sdkReady(): Promise<void> {
  const end = Date.now() + SDK_TIME_OUT_MS;
  while (host.shell?.system === 'android' && !I18Global.sdkInited) {
    if (Date.now() > end) throw new Error('The shell did not get ready to log in');
    await new Promise((resolve) => setTimeout(resolve, SDK_POLL_MS));
  }
}

async function loadDocument(address: string): Promise<ConfigDocument> {
  if (!address?.startsWith('https://') && !Global.isDevelopment)
    throw new Error('The configuration comes over https only');
  const answer = await fetch(address, { signal: AbortSignal.timeout(DOCUMENT_TIME_OUT_MS) });
  if (!answer.ok) throw new Error(`The configuration document: ${answer.status}`);
  return answer.json();
}

export default prefab(
  LoginScene,
  <node>
    <Sprite picture="images/login/background" left={0} right={0} top={0} bottom={0} />
    <Sprite bindNode="logo" picture="images/login/logo" width={560} height={300} top={130} centerX={0} />
    <node bind="texts" left={0} right={0} top={0} bottom={0}>
      <node width={600} height={140} bottom={260} centerX={0}>
        <node bindNode="proNode">
          <Gauge bind="loadingBar" width={520} height={32} tint={0xffc94d} />
          <Heading bind="proLab" font="text" size={24} y={-40} />
        </node>
        <Heading text="LOADING_2" font="text" size={28} y={50} x={-10} />
        <Heading bind="pointLab" plain="." size={28} x={96} y={50} anchorX={0} align="left" />
        <TextButton bindNode="loginBtn" text="DY_QYK_12" width={320} height={104} size={42} onClick="onLoginBtnClick" />
      </node>
      <node width={700} height={80} bottom={60} centerX={0}>
        <TextButton
          text="LOADING_SET_2"
          kind="neutral"
          size={24}
          width={210}
          height={68}
          x={-230}
          onClick="onClickBtnCustom"
        />
        <TextButton
          text="setting_account"
          kind="neutral"
          size={24}
          width={210}
          height={68}
          onClick="onClickBtnAccout"
        />
        <TextButton
          text="hw_vorn_house44"
          kind="neutral"
          size={24}
          width={210}
          height={68}
          x={230}
          onClick="onClickBtnCommunity"
        />
      </node>
    </node>
  </node>,
);
