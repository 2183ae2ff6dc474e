/** Hosts on which the publisher's SDK logs in, takes money, plays videos and checks texts. */
import { settings } from '../../base/settings';
import type { HostUser, PlatformApi, RoleReport, SdkOrder, ShareCard, VideoKind } from '../../manager/host';
import { Toast } from '../../manager/Toast';
import { clubHost, hostBasics, hostRights, type MiniHost, modalOf, profileButton } from './MiniHost';

/**
 * Ten attempts have nine pauses between them, so onFail comes after at least 54 seconds, plus the
 * time the SDK takes to answer.
 */
const LOGIN_ATTEMPTS = 10;
const LOGIN_PAUSE_MS = 6000;
/**
 * The one code of playAd that counts as a watched video; any other is a failure.
 */
const VIDEO_SHOWN = 10001;

/**
 * Puts a role into the SDK's field names. The server's id serves as its name too, and what the
 * report does not hold is sent as fixed values.
 */
const roleOf = ({ serverId, uuid, name, lv, vip }: RoleReport) => ({
  serverId,
  serverName: serverId,
  zoneId: '',
  zoneName: '',
  roleId: uuid,
  roleName: name,
  roleLevel: lv,
  vipLevel: vip,
  gender: '0',
  power: '',
  serverOpenTime: '',
});

/**
 * Picks the fields by name, so anything else that the order carries at run time does not reach the
 * SDK.
 */
const orderOf = ({
  cpOrderSn,
  amount,
  propName,
  serverId,
  serverName,
  roleId,
  roleName,
  roleLevel,
  attach,
}: SdkOrder) => ({
  cpOrderSn,
  amount,
  propName,
  serverId,
  serverName,
  roleId,
  roleName,
  roleLevel,
  attach,
  zoneId: '',
  zoneName: '',
});

/** The SDK is often busy: it is asked again, a few times, until it knows the player. */
const patientLogin =
  (sdk: MiniHost, options: object = {}) =>
  (onUser: (user: HostUser) => void, onFail?: () => void): void => {
    // Counts the tries of one login; the next login starts again at 0.
    let attempt = 0;
    const ask = () => {
      // The number of this try. Once try 2 has begun, a late answer to try 1 compares 1 with 2 and
      // is dropped, so it can't set off a second chain of tries.
      const own = ++attempt;
      sdk.gameInit({ debug: false, ...options }, (user: HostUser | null, isDone: boolean) => {
        // It may answer an attempt more than once.
        if (own !== attempt) return;
        // A user without isDone counts as not logged in yet and leads to another try. After the
        // tenth, 10 < 10 is false and onFail runs.
        if (user && isDone) onUser(user);
        else if (attempt < LOGIN_ATTEMPTS) setTimeout(ask, LOGIN_PAUSE_MS);
        else onFail?.();
      });
    };
    ask();
  };

/**
 * The role passes through roleOf before the given object sees it, so that object may also be a
 * wrapper that adds fields, as on the publisher's own pages.
 */
const reports = (sdk: MiniHost) =>
  ({
    createRole: (role) => sdk.createRole(roleOf(role)),
    roleLogin: (role) => sdk.roleLogin(roleOf(role)),
    roleUpgrade: (role) => sdk.roleUpgrade(roleOf(role)),
  }) satisfies PlatformApi;

/** What the SDK does alike on all mini-game hosts. It makes the card of a share itself; only the query is ours. */
const sdkBasics = (sdk: MiniHost) =>
  ({
    ...reports(sdk),
    shareOrVideo: (success, fail) =>
      sdk.shareOrVideo({ buttonKey: settings.VITE_VIDEO_BUTTON, autoShare: true, success, fail }),
    onShareAppMessage: ({ query }: ShareCard) => sdk.onShareAppMessage({ type: 0, query }),
    shareAppMessage: ({ query }: ShareCard) => sdk.shareAppMessage({ type: 1, query }),
  }) satisfies PlatformApi;

/** Only says that the till was closed again. */
const payAndReturn =
  (sdk: MiniHost): PlatformApi['payOrder'] =>
  (order, onDone) =>
    sdk.payOrder({ ...orderOf(order), platformTest: 'ios', callback: () => onDone() });

const judgeWords =
  (sdk: MiniHost): PlatformApi['wxCheckWord'] =>
  (content, onPass, onRefuse) =>
    sdk.wxCheckWord({ content }, (answer?: { suggest?: string; label?: number | string }) => {
      // No answer at all passes. The label may be a number or a text: '100' passes whatever
      // suggest says. An empty record is refused, since Number(undefined) is NaN.
      const passes = !answer || answer.suggest === 'pass' || Number(answer.label) === 100;
      (passes ? onPass : onRefuse)();
    });

/**
 * Takes two objects: wx for what the host itself does, sdk for login, money, shares and words.
 * There is no showModal here, so ShareManager falls back to the game's own CommonTipView.
 */
export const WXQUILLAPI = (wx: MiniHost, sdk: MiniHost) =>
  ({
    ...hostBasics(wx),
    ...clubHost(wx),
    ...sdkBasics(sdk),
    login: patientLogin(sdk),
    payOrder: payAndReturn(sdk),
    wxCheckWord: judgeWords(sdk),
    createUserInfoButton: profileButton(wx),
    dataDecrypt: (report) => sdk.dataDecrypt(report),
    setTutorialFinish: ({ uuid, lv, power }) => sdk.setTutorialFinish({ roleId: uuid, roleLevel: lv, power }),
  }) satisfies PlatformApi;

const recording = { time: 120, is_clip_end: false, clip_time: 30 };

export const TTQUILLAPI = (tt: MiniHost, sdk: MiniHost) =>
  ({
    ...hostBasics(tt),
    ...hostRights(tt),
    ...sdkBasics(sdk),
    login: patientLogin(sdk, { game: settings.VITE_SDK_GAME }),
    showModal: modalOf(tt, true),
    createUserInfoButton: profileButton(tt),
    // Here the SDK tells success from failure. With payAndReturn one callback stands for both, and
    // whether money came is learned by asking the server, as PayManager.checkOrder does.
    payOrder: (order, success, fail) => sdk.payOrder({ ...orderOf(order), success, fail }),
    wxCheckWord: (content, onPass, onRefuse) =>
      sdk.checkWord({ content }, (answer?: { code?: number; data?: { result?: number } }) => {
        // Refuses only when both the code and the result are 1, so a check that failed or gave no
        // answer lets the text pass. judgeWords differs: there an answer it doesn't recognise is a
        // refusal.
        (answer?.code === 1 && answer.data?.result === 1 ? onRefuse : onPass)();
      }),
    startRecord(stop, onFail) {
      // Serves the SDK's fail and error alike: the player sees the reason, then the caller hears
      // of the failure.
      const broken = (reason: unknown) => {
        Toast.show(String(reason));
        onFail();
      };
      sdk.start_record_screen({ ...recording, stop, fail: broken, error: broken });
    },
    stopRecord: () => sdk.stop_record_screen({}),
    shareRecord: (success, fail) => sdk.share_record_screen({ success, fail }),
    checkShortcut: (onAnswer, fail) =>
      tt.checkShortcut({ success: ({ status }: any) => onAnswer(!!status?.exist), fail }),
    addShortcut: (success, fail) => tt.addShortcut({ success, fail }),
    checkScene: (onAnswer, fail) =>
      tt.checkScene({ scene: 'sidebar', success: ({ isExist }: any) => onAnswer(!!isExist), fail }),
    navigateToScene: () => tt.navigateToScene({ scene: 'sidebar' }),
  }) satisfies PlatformApi;

interface MiniProgram {
  appId?: string;
  startParam?: { chInfo: string };
}

/** A broken escape stays as it is written. */
function decoded(text: string): string {
  try {
    // Throws on a broken escape: '50%' ends in the catch and comes back as '50%'.
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Reads a link into another mini-program of the host. */
export function schemaToParams(schema: string): { params: MiniProgram } | { message: string } {
  // Failures come back as a message instead of being thrown; the caller tells the two results
  // apart by looking for params.
  if (!schema.startsWith('alipays:')) return { message: '! 非 alipays: 开头' };
  // Without a question mark indexOf gives -1, and the slice from 0 keeps the whole text.
  const fields = schema.slice(schema.indexOf('?') + 1).split('&');
  const params: MiniProgram = {};
  for (const field of fields) {
    // Splits at the first equals sign only: 'chInfo=a=b' gives 'chInfo' and 'a=b', and a field
    // without one gets an empty value. Decoding comes after both splits, so 'chInfo=a%26b' stays
    // one field with the value 'a&b'.
    const [key, value = ''] = field.split(/=(.*)/s).map(decoded);
    if (key === 'appId') {
      // The length is that of the decoded value, and it is tested only when the field is there.
      if (value.length !== 16) return { message: `! 非 16 位 appId '${value}'` };
      params.appId = value;
    } else if (key === 'chInfo') params.startParam = { chInfo: value };
  }
  return { params };
}

export const ALIQUILLAPI = (my: MiniHost, sdk: MiniHost) =>
  ({
    ...hostBasics(my),
    ...sdkBasics(sdk),
    login: patientLogin(sdk),
    payOrder: payAndReturn(sdk),
    wxCheckWord: judgeWords(sdk),
    // Replaces the method from hostBasics, as this host has another name and another field for it.
    // It must stay below the spread.
    setClipboardData: (text) => my.setClipboard({ text }),
    // Two steps in a fixed order: the player grants the auth_user scope first, and only then is
    // the profile asked for.
    getUserInfo: (success) => my.getAuthCode({ scopes: 'auth_user', success: () => my.getAuthUserInfo({ success }) }),
    navigateToMiniProgramBySchema(schema, fail) {
      const read = schemaToParams(schema);
      // fail hears of a link that can't be read as well as of a refusal by the host.
      if ('params' in read) my.navigateToMiniProgram({ ...read.params, fail });
      else fail({ error: -1, errorMessage: `无效的小程序 schema ${schema}: ${read.message}` });
    },
  }) satisfies PlatformApi;

/** The publisher's own pages. */
export const WEBQUILLAPI = (sdk: MiniHost, ads: MiniHost) =>
  ({
    ...reports({
      // reports calls these wrappers as if they were the SDK: the role comes in already reshaped
      // by roleOf, and isNew is added, 1 only for a new role.
      createRole: (role: object) => sdk.createRole({ ...role, isNew: 1 }),
      roleLogin: (role: object) => sdk.roleLogin({ ...role, isNew: 0 }),
      roleUpgrade: (role: object) => sdk.roleUpgrade({ ...role, isNew: 0 }),
    }),
    // gameInit takes just a callback here, and it is asked once, without the repeats of
    // patientLogin.
    login: (onUser) => sdk.gameInit((user: HostUser) => onUser(user)),
    payOrder: payAndReturn(sdk),
    wxCheckWord(content, onPass) {
      sdk.checkWord({ content });
      onPass();
    },
    shareOrVideo(onSuccess: (kind: VideoKind) => void, onFail: (kind: VideoKind) => void) {
      // Asks first whether an ad can be played and starts one only then. Both outcomes report the
      // kind 'video'.
      sdk.callPlayAd(({ canPlayAd }: { canPlayAd: boolean }) => {
        if (!canPlayAd) onFail('video');
        else ads.playAd(({ code }: { code: number }) => (code === VIDEO_SHOWN ? onSuccess : onFail)('video'));
      });
    },
  }) satisfies PlatformApi;
