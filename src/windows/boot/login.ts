/** How each build proves who the player is. Every road ends with the login answer in the game data, or with an error. */
import type { LoginAnswer } from '../../data/answers';
import { isMiniGame, isSdkBuild } from '../../data/builds';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global, I18Global, type LoginData } from '../../data/Global';
import { type PostPath, ServerMsg } from '../../data/ServerMsg';
import { safely, stage } from '../../engine';
import { ask } from '../../manager/act';
import { type HostUser, host, type LaunchOptions, type RoleReport } from '../../manager/host';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { ShareManager } from '../../platform/ShareManager';

type Fields = Record<string, string | number | boolean | undefined>;

interface HookAnswer {
  url: string;
  socketUrl: string;
  isAudit?: boolean | number;
}

/** The server's own word for a refusal is the error's message; the player reads it. */
export class Refused extends Error {}

const post = <Answer>(path: PostPath, body: Fields): Promise<Answer> =>
  new Promise((resolve, reject) => {
    const fail = (envelope?: { errmsg: string }) =>
      reject(envelope?.errmsg ? new Refused(envelope.errmsg) : new Error('The server did not answer'));
    ask({ post: path, body, quiet: true, done: (answer) => resolve(answer as Answer), fail });
  });

/** Reports how long a step of the start took. */
export function reportTime(topic: string, milliseconds: number): void {
  ask({ get: ServerMsg.basic_log, body: { topic, speed: Math.round(milliseconds) }, quiet: true });
}

const isOurs = (address: string, secure: string, open: string) =>
  address.startsWith(secure) || (Global.isDevelopment && address.startsWith(open));

/** Asks where the game server is. Outside development only enciphered connections are taken. */
async function hook(fields: Fields): Promise<HookAnswer> {
  const answer = await post<HookAnswer>(ServerMsg.basic_hook, { v: ServerMsg.version, ...fields });
  if (!isOurs(answer.url, 'https://', 'http://') || !isOurs(answer.socketUrl, 'wss://', 'ws://')) {
    throw new Error('The server named an address that is not safe');
  }
  ServerMsg.path = answer.url;
  ServerMsg.pathWS = answer.socketUrl;
  return answer;
}

async function login(record: Fields): Promise<LoginAnswer> {
  const answer = await post<LoginAnswer>(ServerMsg.user_login, record);
  // Without its tables the game can't begin.
  if (!answer.configUrl) throw new Refused(t('client_err_tip2'));
  DataProxy.fillFromLogin(answer);
  I18Global.socketNotRecon = false;
  return answer;
}

function reportRole(): void {
  const { zone, uid, name, roleLevel, newUser } = GameData.PlayerData;
  const report: RoleReport = { serverId: zone, uuid: uid, name, lv: roleLevel, vip: 1 };
  if (newUser) host.api.createRole?.(report);
  else host.api.roleLogin?.(report);
}

/** What the host does with the news that somebody has logged in keeps nobody from playing. */
export function tellHost(): void {
  const { shell } = host;
  if (shell) {
    const steps = [() => shell.roleLogin(GameData.PlayerData), () => shell.getProductConfig(GameData.PlayerData.uid)];
    for (const step of shell.system === 'ios' ? steps : steps.reverse()) safely(step);
  }
  if (isMiniGame()) safely(() => ShareManager._ins.init());
  if (isSdkBuild()) safely(reportRole);
}

/** The account that the shell delivered, or the one kept for a login without it. */
export async function nativeLogin({
  account,
  session,
  packageId,
  channel,
  phoneType,
}: LoginData): Promise<LoginAnswer> {
  const isIos = host.shell?.system === 'ios' ? 1 : 0;
  const fields = { account, session, packageId, channel, phoneType, isIos };
  const answer = await hook(fields);
  Global.isAudit = !!answer.isAudit;
  I18Global.account = account;
  I18Global.session = session;
  return login(fields);
}

/** Only a development run knows this road; servers named by the page must be on this machine. */
export function developmentLogin(option: (name: string) => string | null): Promise<LoginAnswer> {
  const local = /^(https?|wss?):\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?(\/|$)/;
  const server = option('server');
  const wsServer = option('wsServer');
  if (server && local.test(server)) ServerMsg.path = server;
  if (wsServer && local.test(wsServer)) ServerMsg.pathWS = wsServer;
  if (option('encryp') === 'true') Global.isEncryp = true;
  return login({ debug: option('uname') || 'knight001' });
}

const userOf = (): Promise<HostUser> =>
  new Promise((resolve, reject) => {
    if (!host.api.login) reject(new Error('This host offers no login'));
    else host.api.login(resolve, () => reject(new Error('The host did not log in')));
  });

function launchOptions(): LaunchOptions {
  let launch: LaunchOptions | undefined;
  safely(() => {
    launch = host.api.getLaunchOptionsSync?.();
  });
  return launch ?? {};
}

/** The launch path when there is one, else the scene's number. */
export function launchChannel({ query, scene }: LaunchOptions): string {
  return query?.path || (scene === undefined || scene === null ? '' : String(scene));
}

const fromDesktop = new Set(['021020', '101020', '181020', '141020', '991020']);

/** Fields of the login that only some builds send. */
function buildFields(user: HostUser, token: string): Fields {
  const { cp_uid, uid, openid, channel: source, isBindPhone } = user;
  if (Global.isTTTOVA) return { cp_uid, sdk_token: token, uid, isBindPhone, openid, dy: true, k: true };
  if (Global.isWXQUILL || Global.isWXTOVA) return { cp_uid, sdk_token: token, openid, uid, source, k: Global.isWXTOVA };
  if (Global.isALITOVA) return { cp_uid, sdk_token: token, openid, uid, source };
  return {};
}

/** `began` is the moment at which the scene was loaded. */
export async function miniGameLogin(began: number): Promise<LoginAnswer> {
  let mark = began;
  const lap = () => {
    const time = Date.now() - mark;
    mark = Date.now();
    return time;
  };
  const user = await userOf();
  const sdkTime = lap();
  const launch = launchOptions();
  if (Global.isTTTOVA && fromDesktop.has(String(launch.scene))) Global.isTTDesktopLogin = true;
  if (Global.isALITOVA && launch.query?.sourceChannel === 'gamecenter') openedFromRevisit(ViewType.AliSidebarView);
  const { url } = await hook({});
  Global.isAudit = url.includes('audit');
  reportTime('sdkLogin', sdkTime);
  reportTime('hook', lap());
  if (isSdkBuild()) Global.SDKToken = user.sdk_token ?? '';
  const answer = await login({
    code: user.code,
    channel: launchChannel(launch),
    language: Global.language,
    shareCode: launch.query?.shareCode ?? '',
    ...buildFields(user, Global.SDKToken),
  });
  reportTime('login', lap());
  return answer;
}

export async function webLogin(): Promise<LoginAnswer> {
  const user = await userOf();
  const { url } = await hook({});
  Global.isAudit = url.includes('audit');
  Global.SDKToken = user.quill_token ?? '';
  Global.h5GameId = user.game ?? '';
  const { code, uid, game, channel_label } = user;
  const common = { code, channel: '', language: Global.language, shareCode: '' };
  return login({ ...common, sdk_token: Global.SDKToken, uid, game, channel_label, h5: true });
}

/** The player came back through the host's own entry: its reward can be claimed now. */
function openedFromRevisit(window: typeof ViewType.SidebarView | typeof ViewType.AliSidebarView): void {
  Global.isTTSidebar = true;
  ViewManager._ins.getViewComponent(window)?.initUI();
}

// biome-ignore lint/plugin: of the device, not of a player
let hostIsHeard = false;

/** Once a process, however often the boot runs. */
export function initPlatform(): void {
  if (!isMiniGame() || hostIsHeard) return;
  hostIsHeard = true;
  const { api } = host;
  safely(() => api.onCheckForUpdate?.());
  safely(() =>
    api.getSystemInfo?.((info) => {
      Global.WxSystemInfo = info;
    }),
  );
  safely(() => api.onShow?.(cameBack));
}

/** The game stands in the foreground again. */
function cameBack(options: LaunchOptions): void {
  stage.emit('show');
  if (Global.isTTTOVA && options.launch_from === 'homepage' && options.location === 'sidebar_card') {
    openedFromRevisit(ViewType.SidebarView);
  }
  if (Global.isALITOVA) {
    if (options.query?.sourceChannel === 'gamecenter') openedFromRevisit(ViewType.AliSidebarView);
    if (!GameData.PlayerData.desktop) {
      ask({ get: ServerMsg.alipay_home_status, event: EventConst.ALI_ADD_DESKTOP, quiet: true });
    }
  }
  if (Global.isShare) {
    Global.isShare = false;
    ShareManager._ins.shareBack();
  }
}
