import { EventCenter, type PlainEvent } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { keepWhole } from '../../data/GameData';
import { I18Global } from '../../data/Global';
import { byMethod, type GetPath, type PostPath, ServerMsg } from '../../data/ServerMsg';
import { features } from '../features';

/** What tells the present state of an area, how it is kept where the merge doesn't know it, and who redraws then. */
interface Show {
  path: GetPath | PostPath;
  event?: PlainEvent | readonly PlainEvent[];
  keep?: (answer: any) => void;
}

const visit: Show = { path: ServerMsg.summon_limit_show, event: EventConst.REFRESH_LIMITRECRUITVIEW };

/**
 * Where the state of an area is read: by the first word of the paths that change it. Needed after a lost answer, when
 * nobody knows whether the server has done what it was asked.
 */
const shows: Record<string, Show> = {
  hero: { path: ServerMsg.player_resource, event: EventConst.HERO_VIEW_UPDATE },
  glyphs: { path: ServerMsg.player_resource, event: [EventConst.HERO_VIEW_UPDATE, EventConst.UPDATE_GLYPHS_LOCK] },
  artifact: { path: ServerMsg.player_resource, event: [EventConst.HERO_VIEW_UPDATE, EventConst.REFRESH_GODCELL] },
  summon: {
    path: ServerMsg.summon_show,
    event: [
      EventConst.RECRUIT_VIEW_UPDATE,
      EventConst.REFRESH_ARTIFACTRECRUITVIEWPROGRESS,
      EventConst.REFRESH_ARTIFACTRECRUIT_CELL,
    ],
  },
  backpack: { path: ServerMsg.backpack_show, event: EventConst.BAGVIEW_UPDATE },
  honor: { path: ServerMsg.honor_show, event: EventConst.REFRESH_HonorView },
  mail: {
    path: ServerMsg.mail_show,
    event: EventConst.UPDATE_DOT,
    keep: ({ list }) => EventCenter.dispatchEvent(EventConst.MAIL_REFRESH_LIST, list),
  },
  task: { path: ServerMsg.player_resource, event: EventConst.TASK_REFRESH_VIEW },
  hangup: { path: ServerMsg.hangup_show, event: EventConst.UPDATE_QUICK_HANG_RED },
  fam: { path: ServerMsg.fam_show, event: EventConst.TRIALS_VIEW_UPDATE },
  arena: { path: ServerMsg.arena_show, event: EventConst.REFRESH_ARENAUI },
  grocery: { path: ServerMsg.grocery_show, event: EventConst.VARIETY_SHOP_VIEW_REFRESH },
  statue: { path: ServerMsg.statue_show, event: EventConst.REFRESH_STATUEVIEW },
  // Events sell packs of their own.
  shop: { path: ServerMsg.shop_show, event: EventConst.EVENTS_IN_DOUBT },
  guild: { path: ServerMsg.guild_show, event: [EventConst.REFRESH_GUILD_HALLVIEW, EventConst.REFRESH_GUILD_VIEW] },
  'guild-hunting': { path: ServerMsg.guild_hunting_show, event: EventConst.REFRESH_GUILD_TRISLA_VIEW },
  'guild-war': { path: ServerMsg.guild_war_show, keep: (answer) => features.refreshWarData(answer) },
  gvg: { path: ServerMsg.gvg_hall, event: [EventConst.REFRESH_GVGVIEW, EventConst.REFRESH_GVGFRISTTROOPVIEW] },
  smithy: { path: ServerMsg.smithy_show, event: [EventConst.FISHING_ORDER_REFRESH, EventConst.FISHING_FISH_REFRESH] },
  'week-act': { path: ServerMsg.week_act_show, event: EventConst.WEEKACT_UPDATE_VIEW },
  newbie: { path: ServerMsg.newbie_show, event: EventConst.NEW_PLAYER_ACT_UPDATE_VIEW },
  friend: { path: ServerMsg.friend_show, event: [EventConst.REFRESH_FRIENDVIEW2, EventConst.UPDATE_DOT] },
  chat: { path: ServerMsg.chat_show_recent_chat, event: EventConst.UPDATE_DOT },
  'star-sign': { path: ServerMsg.star_sign_show, event: EventConst.REFRESH_STARSIGNVIEW },
  dark: {
    path: ServerMsg.dark_show,
    event: EventConst.UPDATE_DARK_VIEW,
    keep: (answer) => keepWhole('DarkData', answer),
  },
  sanctum: {
    path: ServerMsg.sanctum_show,
    event: [EventConst.REFRESH_SANCTUM_POINTSTATE, EventConst.REFRESH_SANCTUM_SELECTBUFF],
    keep: (answer) => keepWhole('SanctumData', answer),
  },
  ranking: { path: ServerMsg.ranking_show },
  'double-dan': {
    path: ServerMsg.double_dan_show,
    event: [
      EventConst.UPDATE_DEGG_SIGN_VIEW,
      EventConst.UPDATE_DEGG_GIFT_VIEW,
      EventConst.UPDATE_DEGG_EXCHANGE_VIEW,
      EventConst.UPDATE_DEGG_WISH_RECRUIT_VIEW,
    ],
  },
  spring: {
    path: ServerMsg.spring_show,
    event: [EventConst.SPRING_WISH_UPDATE_RWD, EventConst.SPRING_EXCHANGE_UPDATE, EventConst.SPRING_GIFT_UPDATE],
  },
  trial: { path: ServerMsg.trial_show, event: EventConst.REFRESH_LIMITBOSSVIEW },
  thousands: {
    path: ServerMsg.thousands_show,
    event: EventConst.EVENTS_RENEWED,
    keep: (answer) => {
      I18Global.thosData = answer;
    },
  },
  linkage: {
    path: ServerMsg.linkage_jigsaw_show,
    event: [EventConst.LK_PUZZLE_VIEW_UPDATE, EventConst.LK_UPDATE_MAIN_VIEW, EventConst.EVENTS_RENEWED],
  },
  'linkage-explore': {
    path: ServerMsg.linkage_explore_show,
    event: [EventConst.REFRESH_LKDIGVIEW, EventConst.REFRESH_LKDIGMAPVIEW],
  },
  // A few stand for themselves.
  [ServerMsg.summon_limit]: visit,
  [ServerMsg.summon_limit_score]: visit,
};

/** The questions that put the client right after the answer to a path got lost. */
export function recoveryOf(
  path: string,
): { get?: GetPath; post?: PostPath; event?: Show['event']; keep?: Show['keep'] }[] {
  const area = shows[path] ?? shows[path.split('/')[1]!];
  const questions: Show[] = [{ path: ServerMsg.player_resource }];
  if (area) questions.push(area);
  return questions.map(({ path, event, keep }) => ({ ...byMethod(path), event, keep }));
}

/** What they have changed only their own answers tell: the same request again is the one way to learn it. */
export const isUnreadable = (path: string): boolean => /^\/(tower|barrier)\/|\/fight-(start|end)$/.test(path);

/** A POST that only reads, or that says a value anew, leaves nothing in doubt. */
export const isQuestion = (path: string): boolean => /(show|preview)$/.test(path) || questions.has(path);
const questions = new Set<string>([
  ServerMsg.basic_hook,
  ServerMsg.user_login,
  ServerMsg.player_resource,
  ServerMsg.player_set_client_data,
  ServerMsg.summon_artifact_record,
  ServerMsg.pay_check,
  ServerMsg.pay_quill_check_order,
  ServerMsg.pay_brisk_check_order,
  ServerMsg.guild_search,
  ServerMsg.guild_war_rank,
  ServerMsg.guild_war_revenge,
  ServerMsg.gvg_hall,
]);
