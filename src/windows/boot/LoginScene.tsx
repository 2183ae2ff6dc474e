import { LivePart } from '../../base/LivePart';
import { settings } from '../../base/settings';
import { communities } from '../../channel/communities';
import { Gauge, Heading, Panel, Scenery, TextButton, Words } from '../../common/kit';
import { getOption, isMiniGame, isOnWX } from '../../data/builds';
import { Const } from '../../data/Const';
import { type ConfigDocument, initCfgs } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global, I18Global, type LoginData } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import {
  assets,
  cover,
  type Label,
  Layout,
  type Node,
  type ProgressBar,
  prefab,
  Sprite,
  safely,
  scenes,
  stage,
  storage,
  TouchStop,
  within,
} from '../../engine';
import { Missing } from '../../engine/patiently';
import { ask } from '../../manager/act';
import { host } from '../../manager/host';
import { nativeShell } from '../../manager/nativeHooks';
import { reLogin } from '../../manager/network/reLogin';
import { initToasts, Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { MAIN_SCENE, ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { contactCard } from '../setting/support';
import { HotUpdate } from './HotUpdate';
import { chooseLanguage } from './language';
import {
  developmentLogin,
  initPlatform,
  miniGameLogin,
  nativeLogin,
  Refused,
  reportTime,
  tellHost,
  webLogin,
} from './login';

const AUDIT_SCENE = 'windows/audit/AuditScene';

const SDK_POLL_MS = 300;
const SDK_TIME_OUT_MS = 20_000;
const DOCUMENT_TIME_OUT_MS = 30_000;
/** With how long each stands, in seconds. */
const DOTS = [
  ['.', 0.3],
  ['..', 0.3],
  ['...', 0.5],
] as const;

/** The scene has gone while a step was awaited: whatever it was doing ends here. */
class Gone extends Error {}

/**
 * From the start of the process, or of a new login, to the first scene to play in. Each step that fails offers itself
 * again; the player never looks at a loading screen for ever.
 */
export class LoginScene extends LivePart {
  loadingBg!: Sprite;
  /** The letters on the game's own picture. */
  ownName!: Node;
  logo!: Sprite;
  /** Everything with words waits for the player's language. */
  texts!: Node;
  loadingBar!: ProgressBar;
  pointLab!: Label;
  proNode!: Node;
  proLab!: Label;
  loginBtn!: Node;
  trouble!: Node;
  troubleLab!: Label;
  buttons!: Node;
  supportBtn!: Node;
  accountBtn!: Node;
  communityBtn!: Node;
  /** Goes on after a failure. */
  private again: (() => void) | null = null;
  /** Pictures and code that had arrived when the bar began to follow them. */
  private followed: number | null = null;
  private logTime = Date.now();

  protected override events() {
    return { [EventConst.VERTIFY_SUCCESS]: this.enterMain, [EventConst.NATIVE_LOGIN_SUCESS]: this.initLoginBtn };
  }

  onLoad(): void {
    measureStage();
    I18Global.MainSceneOpen = false;
    this.texts.active = false;
    this.supportBtn.active = !!host.shell || isOnWX();
    this.accountBtn.active = !!host.shell;
    this.communityBtn.active = Object.keys(communities()).length > 0;
    this.offer('progress');
    nativeShell.adjustClickLog('game_load1');
  }

  start(): void {
    this.showDots(0);
    this.begin(this.run());
  }

  private begin(steps: Promise<void>): void {
    steps.catch((error) => {
      if (!(error instanceof Gone)) throw error;
    });
  }

  private showDots(place: number): void {
    const [dots, seconds] = DOTS[place]!;
    this.pointLab.text = dots;
    this.scheduleOnce(() => this.showDots((place + 1) % DOTS.length), seconds);
  }

  onDestroy(): void {
    ViewManager._ins.destroyView(ViewType.AgeView, false);
  }

  /** While the bar follows what the next screen needs. */
  update(): void {
    if (this.followed === null) return;
    const arrived = assets.arrived - this.followed;
    const share = arrived / Math.max(1, arrived + assets.inFlight);
    this.loadingBar.progress = Math.max(this.loadingBar.progress, share);
  }

  /** One thing at a time stands below the logo. */
  private offer(what: 'progress' | 'start' | 'retry'): void {
    this.proNode.active = what === 'progress';
    this.loginBtn.active = what === 'start';
    this.trouble.active = what === 'retry';
  }

  private async run(): Promise<void> {
    await this.step(async () => {
      await Promise.all([chooseLanguage(), initToasts(), ViewManager._ins.ready]);
    });
    this.texts.active = true;
    this.showTitle();
    if (isMiniGame()) {
      if (storage.get('clientVersion') !== ServerMsg.version) {
        safely(() => host.api.clearOldCache?.());
        storage.set('clientVersion', ServerMsg.version);
      }
      initPlatform();
      await this.loginBy(() => miniGameLogin(this.logTime));
    } else if (Global.isH5) await this.loginBy(webLogin);
    else if (host.shell) {
      if (!(await this.isServerOpen()) || (await this.appStart())) return;
      await this.startGame();
    } else if (Global.isDevelopment) await this.loginBy(() => developmentLogin(getOption));
    else throw new Error('This build has no way to log in here');
  }

  /** A picture from outside bears a name of its own. Over either there is the logo, for those who read Chinese. */
  private showTitle(): void {
    const { language } = Global;
    this.logo.node.active = language === 'zh' || language === 'tw';
    const show = (sprite: Sprite, picture: string) => {
      // The letters stay until it has come.
      sprite.onPicture = (hasCome) => {
        if (hasCome) this.ownName.active = false;
      };
      sprite.picture = picture;
    };
    if (settings.VITE_TITLE_PICTURE) show(this.loadingBg, settings.VITE_TITLE_PICTURE);
    if (this.logo.node.active) show(this.logo, `images/login/logo_${language}`);
  }

  /** Runs a step until it succeeds; after each failure the player reads what is wrong and taps to try again. */
  private async step<Result>(work: () => Promise<Result>, trouble: TextKey = 'ERROR_2'): Promise<Result> {
    for (;;) {
      try {
        const result = await work();
        if (!this.isValid) throw new Gone();
        return result;
      } catch (error) {
        if (!this.isValid || error instanceof Gone) throw new Gone();
        console.warn('A step of the start failed', error);
        await this.askToRetry(error instanceof Refused ? error.message : t(trouble), error);
      }
    }
  }

  private async askToRetry(trouble: string, error?: unknown): Promise<void> {
    this.troubleLab.text = trouble;
    this.offer('retry');
    await new Promise<void>((again) => {
      this.again = again;
    });
    // The server has another build by now, whose files only a new page knows by name.
    if (error instanceof Missing) location.reload();
    this.offer('progress');
  }

  onClickRetry(): void {
    this.again?.();
  }

  /** While the server is closed a countdown waits for it; when nobody answers, the game goes on. */
  private isServerOpen(): Promise<boolean> {
    return new Promise((resolve) => {
      const goOn = () => resolve(true);
      ask({
        get: ServerMsg.basic_get_server_open_info,
        quiet: true,
        done: (info) => {
          if (!info.remainSecond || info.remainSecond < 1) goOn();
          else
            ViewManager._ins.showView(ViewType.KaifuView, { data: info, onShown: () => resolve(false), onFail: goOn });
        },
        fail: goOn,
      });
    });
  }

  /** True when an update was installed. One that cannot be, on a full disk for instance, holds nobody up. */
  private async appStart(): Promise<boolean> {
    if (!host.files) return false;
    const update = new HotUpdate(host.files, ServerMsg.updatePath, {
      label: (text) => {
        this.proLab.text = text;
      },
      bar: (share) => {
        this.loadingBar.progress = share;
      },
      mark: (marker) => nativeShell.adjustClickLog(marker),
    });
    try {
      return await update.run();
    } catch (error) {
      console.error('The update failed', error);
      await this.askToRetry(t('UPDATE_LOAD_FAILED'));
      return false;
    }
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
    this.offer('start');
  }

  onLoginBtnClick(): void {
    if (I18Global.loginData) void this.nativeLoginSucess(I18Global.loginData);
  }

  async nativeLoginSucess(data: LoginData): Promise<void> {
    this.offer('progress');
    this.tell('LOADING_4');
    try {
      const { configUrl } = await nativeLogin(data);
      if (this.isValid) await this.handleData(configUrl);
      // Until then the start button needs it.
      I18Global.loginData = null;
    } catch (error) {
      if (!this.isValid || error instanceof Gone) return;
      console.warn('The login failed', error);
      Toast.show(error instanceof Refused ? error.message : t('ERROR_2'));
      this.offer('start');
    }
  }

  private async loginBy(login: () => Promise<{ configUrl: string }>): Promise<void> {
    this.tell('LOADING_4');
    const { configUrl } = await this.step(login);
    await this.handleData(configUrl);
  }

  /** Says under the bar what it stands for, and lets it begin anew. */
  private tell(what: TextKey): void {
    this.proLab.text = t(what);
    this.loadingBar.progress = 0;
  }

  /** After a login: the configuration, then what the next screen consists of. */
  private async handleData(configUrl: string): Promise<void> {
    this.logTime = Date.now();
    tellHost();
    const isNew = !GameData.PlayerData.clientData?.[Const.COMIC_SEEN];
    const hub = [MAIN_SCENE, ViewType.MainView, ViewType.MainChapterChangeView];
    const next = (isNew ? [ViewType.Cg1View] : hub).filter((path) => assets.hasPrefab(path));
    const code = () => Promise.all(next.map((path) => assets.prefab(path)));
    // Comes beside the tables; what fails now is asked for again below.
    code().catch(() => undefined);
    await this.loadTables(configUrl);
    this.report('loadConfig');
    this.tell(isNew ? 'LOADING_6' : 'LOADING_5');
    this.followed = assets.arrived;
    await this.step(code);
    this.report('preload');
    await this.chooseScene();
    // The hub's code comes while the comic is read.
    if (isNew) await Promise.allSettled(hub.map((path) => assets.prefab(path)));
  }

  /** Their address is as old as the login: a server that was updated since has others, so trying again begins there. */
  private async loadTables(address: string): Promise<void> {
    try {
      initCfgs(await loadDocument(address));
    } catch (error) {
      console.warn('The configuration did not come', error);
      if (this.isValid) await this.askToRetry(t('client_err_tip2'));
      if (this.isValid) reLogin();
      throw new Gone();
    }
    if (!this.isValid) throw new Gone();
  }

  private report(topic: string): void {
    reportTime(topic, Date.now() - this.logTime);
    this.logTime = Date.now();
  }

  private async chooseScene(): Promise<void> {
    const views = ViewManager._ins;
    const enter = () => this.enterMain();
    if (Global.isTTTOVA && Global.isAudit) {
      views.showView(ViewType.UserAgreeView, { onFail: enter });
      return;
    }
    const { clientData, newUser } = GameData.PlayerData;
    nativeShell.adjustClickLog('game_load7');
    if (!clientData?.[Const.COMIC_SEEN]) {
      await this.tellComic();
    } else if (Global.isWXQUILL && (newUser || Global.isAudit)) this.enter(AUDIT_SCENE);
    else enter();
  }

  /** The comic begins with its first picture. When that can't be had, it is told another time. */
  private async tellComic(): Promise<void> {
    const views = ViewManager._ins;
    await new Promise<void>((done) =>
      views.showView(ViewType.Cg1View, { noLoading: true, onShown: done, onFail: done }),
    );
    try {
      await cover(this.node, within(views.getViewComponent(ViewType.Cg1View)!.load().first));
    } catch (error) {
      console.warn('The comic did not begin', error);
      views.destroyView(ViewType.Cg1View);
      this.enterMain();
    }
  }

  enterMain(): void {
    this.enter(MAIN_SCENE);
  }

  /** Until the next scene is complete this one lies before it, and keeps the touches from it. */
  private enter(scene: string): void {
    this.buttons.active = false;
    this.node.addComponent(TouchStop);
    scenes.open(scene, { isCovered: true }).catch((error) => {
      console.error(`${scene} did not open`, error);
      if (this.isValid) void this.askToRetry(t('ERROR_2'), error).then(() => this.enter(scene));
    });
  }

  onClickBtnCustom(): void {
    if (host.shell) host.shell.showCustom();
    else {
      const data = contactCard('CBL_SZ_INFO_9', 'CBL_SZ_INFO_26', t('LOADING_SET_4'));
      ViewManager._ins.showView(ViewType.CommonTipView, { data });
    }
  }

  onClickBtnAccout(): void {
    host.shell?.showFloatView();
  }

  onClickBtnCommunity(): void {
    ViewManager._ins.showView(ViewType.ChannelCommunityView);
  }

  // For the layouts of other editions: this one has no such buttons.

  onClickAge(): void {
    ViewManager._ins.showView(ViewType.AgeView);
  }

  onClickBtnFix() {
    if (!isOnWX()) return false;
    ViewManager._ins.showView(ViewType.LoginFixView);
  }

  onClickBtn(): void {
    this.begin(this.startGame());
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
  const document = await answer.json();
  // A server's refusal is readable, too.
  if (!document.constConfig) throw new Error('The configuration document holds no tables');
  return document;
}

const sign = { width: 560, height: 300, top: 130, centerX: 0 };
const small = { kind: 'neutral', size: 24, width: 195, height: 68 } as const;

export default prefab(
  LoginScene,
  <node>
    <Scenery bind="loadingBg" picture="images/login/background" />
    <Sprite bindNode="ownName" picture="images/login/name" {...sign} />
    <Sprite bind="logo" active={false} {...sign} />
    <node bind="texts" left={0} right={0} top={0} bottom={0}>
      <node width={640} height={170} bottom={230} centerX={0}>
        <node bindNode="proNode">
          <Layout direction="row" height={40} y={50} spacing={8} hug>
            <Heading text="LOADING_2" font="text" size={28} />
            {/* The dots come and go; the words stay where they are. */}
            <node width={30} height={40}>
              <Heading bind="pointLab" plain="." size={28} x={-15} anchorX={0} align="left" />
            </node>
          </Layout>
          <Gauge bind="loadingBar" width={520} height={32} tint={0xffc94d} />
          <Heading bind="proLab" font="text" size={24} y={-40} />
        </node>
        <TextButton bindNode="loginBtn" text="DY_QYK_12" width={320} height={104} size={42} onClick="onLoginBtnClick" />
        <Panel bindNode="trouble" width={620} height={250} y={30}>
          <Words bind="troubleLab" size={28} width={540} height={84} fit="shrinkWrap" y={58} />
          <TextButton text="LOADING_3" width={280} height={88} y={-52} onClick="onClickRetry" />
        </Panel>
      </node>
      <Layout bindNode="buttons" spacing={20} width={700} height={80} bottom={60} centerX={0}>
        <TextButton bindNode="supportBtn" text="LOADING_SET_2" {...small} width={260} onClick="onClickBtnCustom" />
        <TextButton bindNode="accountBtn" text="setting_account" {...small} onClick="onClickBtnAccout" />
        <TextButton bindNode="communityBtn" text="hw_vorn_house44" {...small} onClick="onClickBtnCommunity" />
      </Layout>
    </node>
  </node>,
);
