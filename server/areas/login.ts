/*
 * Answers requests that come before a login: the server's addresses, its opening notice, a client
 * log and the login itself. Only the login uses the store. It finds the account by the identity in
 * the form, brings it up to the present, opens a turn for it and builds one flat answer before the
 * turn is finished. That answer joins the account's own fields with dots and timers from the other
 * areas, so names must not clash by accident: a later spread or field replaces an earlier one of
 * the same name.
 */
import { type RequestPath, ServerMsg } from '../../src/data/ServerMsg';
import { enter, identityOf } from '../accounts/enter';
import type { Store } from '../accounts/Store';
import { dayOf } from '../Clock';
import { heroIds, initialQuality } from '../content/heroes';
import { notices } from '../content/letters';
import { barrierConfigs } from '../content/stages';
import { zones } from '../content/zones';
import { documents } from '../documents';
import type { Form } from '../Form';
import { mirrorOf } from '../mirror';
import { demand, errorCode, Refusal } from '../refuse';
import { keepCalendar } from '../rules/calendar';
import { gvgRecord } from '../rules/gvg';
import type { Turn } from '../Turn';
import { arenaInfo } from './arena';
import { seasonClock } from './arenaCross';
import { chatDot } from './chat';
import { houseDot } from './community';
import { festivalInfo } from './dEgg';
import { groceryInfo } from './grocery';
import { newcomerBadge } from './newcomer';
import { summonInfo } from './recruit';
import { shopInfo } from './shop';
import { springInfo } from './spring';
import { artSummon } from './wishes';

/** A request of somebody who has not logged in. */
export interface Visit {
  form: Form;
  store: Store;
  now: number;
  /** Where the visitor reached this server: "http://localhost:8080". */
  address: string;
  /** Browsers send any other request for a mere picture in a page. */
  isPost: boolean;
  /** Begins a request of a player, and ends it. */
  turnOf: (uid: number) => Turn;
  finish: (turn: Turn) => void;
}

/** Parts of the login answer whose features this server does not run; the client expects them all the same. */
const resting = {
  gameClubTask: {},
  douYinCard: { welfare: [], play: [], sign: [] },
  shareConfigs: [],
  shareCode: '',
  channel: '',
};
/**
 * Computed once when the module loads and shared by all login answers, so nobody may change it for
 * a single player.
 */
const heroInitialQuality = Object.fromEntries(heroIds.map((id) => [id, initialQuality(id)]));

/**
 * Copies the named fields alone, which keeps the other fields of an area's info out of the flat
 * login answer.
 */
const picked = <Whole extends object>(whole: Whole, ...keys: (keyof Whole)[]) =>
  Object.fromEntries(keys.map((key) => [key, whole[key]]));

/**
 * The opening day counts as 1: a zone opened on day 100 is at 3 on day 102. Zones are numbered
 * from 1 but the array starts at 0, and a number without an entry throws.
 */
const zoneDay = (zone: number, now: number) => dayOf(now) - dayOf(zones[zone - 1]!.openedAt) + 1;

function loginAnswer(turn: Turn, newUser: boolean) {
  const { me, now, world, address } = turn;
  // Undefined when the id leads to no guild; gvgDot is then 0, while guildId still carries the id
  // from the account.
  const guild = world.guilds[me.guild.id];
  const { token, uid, headImg, roleLevel, name, zone, isMusic, isSoundEffects, clientData } = me;
  const mirror = mirrorOf(me, now);
  return {
    ...resting,
    heroInitialQuality,
    ...mirror,
    // The login answer names some fields of the holders on their own.
    summonDot: summonInfo(me, now).freeDot,
    smArtDot: artSummon(me).smArtDot,
    ...houseDot(turn),
    gvgDot: guild ? gvgRecord(turn, guild).gvgDot : 0,
    ...picked(arenaInfo(me, now), 'arenaDot', 'arenaTicketLimit', 'honorFundDot'),
    ...picked(groceryInfo(me, now), 'groceryDot', 'dailyDealDot'),
    ...picked(shopInfo(me, now), 'playCardRemainTime', 'shopDot'),
    ...newcomerBadge(me, now),
    ...picked(
      festivalInfo(me, now),
      'doubleDanCreate',
      'doubleDanEnd',
      'doubleDanValid',
      'doubleDanShow',
      'doubleDanDot',
    ),
    ...picked(springInfo(me, now), 'springCreate', 'springEnd', 'springValid', 'springShow', 'springDot'),
    token,
    uid,
    headImg,
    roleLevel,
    name,
    zone,
    mergeZone: zone,
    isMusic,
    isSoundEffects,
    clientData,
    ...seasonClock(now),
    guildId: me.guild.id,
    noticeDot: Number(me.noticesRead < notices.length),
    chatDot: chatDot(world, uid, now),
    newUser: Number(newUser),
    autoFight: 1,
    zoneDay: zoneDay(zone, now),
    envConf,
    barrierConfigs,
    configUrl: address + documents.configuration.path,
  };
}

/** An account name, the same in every language. */
const support = 'LanternCoast';
/**
 * Declared below loginAnswer, which works because that function reads it only when a request
 * comes, after the module has loaded.
 */
const envConf = {
  updateConfig: 0,
  shareLimitTime: '2500',
  shareLimitMinTime: '1800',
  qq: '100200300',
  KF_KESTOWX: support,
  KF_TOVAWX: support,
  KF_TOVADY: support,
  KF_TOVAZFB: support,
  KF_KESTOH5: support,
  KF_TOVAH5: support,
};

export const openRoutes = {
  // Only the leading "http" is replaced, so an "https" address becomes "wss" and keeps its host
  // and port.
  [ServerMsg.basic_hook]: ({ address }) => ({
    url: address,
    socketUrl: `${address.replace(/^http/, 'ws')}/ws`,
    isAudit: 0,
  }),

  [ServerMsg.basic_get_server_open_info]: () => ({
    remainSecond: 0,
    title: '',
    des1: '',
    des: '',
    facebookUrl: '',
    discordUrl: '',
  }),

  [ServerMsg.basic_log]: () => ({}),

  [ServerMsg.user_login](visit) {
    const { form, store, now, isPost, turnOf, finish } = visit;
    // Comes before enter, so a request that a page makes for a picture ends here, with the store
    // untouched.
    demand(isPost, 'unknown');
    const { account, newUser } = enter(store, identityOf(form), now);
    // Leaves before anything is put into the store or a turn begins; the uid travels with the
    // refusal as text.
    if (account.suspended) throw new Refusal('unknown', errorCode.suspended, String(account.uid));
    // Must run before the answer is built, since the dots are worked out from this same account.
    keepCalendar(account, now);
    store.put(account);
    const turn = turnOf(account.uid);
    const answer = loginAnswer(turn, newUser);
    finish(turn);
    return answer;
  },
} satisfies { [Path in RequestPath]?: (visit: Visit) => object };
