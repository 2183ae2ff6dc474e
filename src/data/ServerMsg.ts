/*
 * Keeps the addresses of the game server and its push channel together with the table of request
 * paths, and splits those paths into GET and POST. The base address is the one piece of state that
 * moves: it starts as the build's own server, and a login replaces it through the accessor on
 * `ServerMsg`, which `isTestServer` then follows. The types come from the same data, the full set
 * from `requests` and the GET half from `getPaths`, and whatever neither the GET list nor
 * `UnusedPath` claims counts as POST. Code that knows its path while compiling is checked by these
 * types; code that learns it at run time asks `byMethod`, which searches the same list.
 */
import { settings, withoutSlash } from '../base/settings';

/** Without settings, the server that delivered the page is also the game server. */
const ownPushServer = () => (typeof location === 'undefined' ? '' : `${location.origin.replace(/^http/, 'ws')}/ws`);

/** Every request that the game server knows. */
const requests = {
  // Start-up and login
  user_login: '/basic/login',
  basic_hook: '/basic/hook',
  basic_log: '/basic/log',
  basic_get_server_open_info: '/basic/get-server-open-info',

  // Player record, client flags, logs and player cards
  player_set_client_data: '/player/set-client-data',
  player_tga_log: '/player/tga-log',
  player_resource: '/player/resource',
  player_log: '/player/log',
  player_pkg_click: '/player/pkg-click',
  player_auth: '/player/auth',
  player_user_detail: '/player/user-detail',

  // Hero development
  hero_level: '/hero/level',
  hero_equip_level: '/hero/equip-level',
  hero_equip_reset_preview: '/hero/equip-reset-preview',
  hero_equip_reset: '/hero/equip-reset',
  hero_reset_preview: '/hero/reset-preview',
  hero_reset: '/hero/reset',
  hero_star: '/hero/star',
  hero_quality_preview: '/hero/quality-preview',
  hero_quality: '/hero/quality',
  hero_composite: '/hero/composite',
  hero_illustrate_got: '/hero/illustrate-got',
  hero_exchange: '/hero/exchange',
  hero_equip_level_preview: '/hero/equip-level-preview',
  hero_batch_star: '/hero/batch-star',
  hero_quick_level: '/hero/quick-level',
  hero_equip_quick_level: '/hero/equip-quick-level',
  hero_batch_star_tip: '/hero/batch-star-tip',
  hero_swap: '/hero/swap',

  // Story stages
  barrier_show: '/barrier/fight-show',
  barrier_update_troop: '/barrier/update-troop',
  barrier_fight_end: '/barrier/fight-end',
  barrier_clear_record: '/barrier/clear-record',
  barrier_next_chapter: '/barrier/next-chapter',
  barrier_user_detail: '/barrier/user-detail',

  // Battle-record checks
  anti_check: '/anti/check',
  anti_check_with_compress: '/anti/check-with-compress',
  anti_explore_with_compress: '/anti/explore-with-compress',
  anti_dark: '/anti/dark',
  anti_dark_compress: '/anti/dark-compress',

  // Recruitment of heroes, limited heroes and artifacts
  summon_show: '/summon/show',
  summon_ordinary: '/summon/ordinary',
  summon_senior: '/summon/senior',
  summon_exchange: '/summon/exchange',
  summon_limit: '/summon/limit',
  summon_limit_score: '/summon/limit-score',
  summon_limit_show: '/summon/limit-show',
  summon_record: '/summon/record',
  summon_artifact_show: '/summon/artifact-show',
  summon_artifact: '/summon/artifact',
  summon_artifact_cheat: '/summon/artifact-cheat',
  summon_artifact_score: '/summon/artifact-score',
  summon_artifact_record: '/summon/artifact-record',
  summon_wish_list: '/summon/wish-list',

  // Bag
  backpack_exchange: '/backpack/exchange',
  backpack_show: '/backpack/show',
  backpack_composite: '/backpack/composite',

  // Honour rank
  honor_show: '/honor/show',
  honor_upgrade: '/honor/upgrade',
  honor_advance: '/honor/advance',

  // Mail
  mail_show: '/mail/show',
  mail_detail: '/mail/detail',
  mail_got: '/mail/get',
  mail_got_all: '/mail/get-all',
  mail_del: '/mail/del',
  mail_del_all: '/mail/del-all',

  // Tower
  tower_show: '/tower/show',
  tower_fight_start: '/tower/fight-start',
  tower_fight_end: '/tower/fight-end',
  tower_buy_cnt: '/tower/buy-cnt',
  tower_large_reward: '/tower/large-reward',
  tower_rank: '/tower/rank',
  tower_user_detail: '/tower/user-detail',
  tower_config: '/tower/config',
  tower_troop: '/tower/troop',

  // Idle rewards
  hangup_show: '/hangup/show',
  hangup_get: '/hangup/get',
  hangup_quick_get: '/hangup/quick-get',

  // Trial dungeons, battle type TRIALS
  fam_fight_show: '/fam/fight-show',
  fam_fight_start: '/fam/fight-start',
  fam_fight_end: '/fam/fight-end',
  fam_sweep: '/fam/sweep',
  fam_buy_cnt: '/fam/buy-cnt',
  fam_show: '/fam/show',

  // Tasks
  task_show: '/task/show',
  task_got: '/task/got',
  task_got_all: '/task/got-all',

  // Arena
  arena_show: '/arena/show',
  arena_sum_reward: '/arena/sum-reward',
  arena_rank_reward: '/arena/rank-reward',
  arena_buy_ticket: '/arena/buy-ticket',
  arena_modify_troop: '/arena/modify-troop',
  arena_opponent_show: '/arena/opponent-show',
  arena_opponent_refresh: '/arena/opponent-refresh',
  arena_defend_record: '/arena/defend-record',
  arena_fight_show: '/arena/fight-show',
  arena_fight_start: '/arena/fight-start',
  arena_fight_end: '/arena/fight-end',
  arena_user_detail: '/arena/user-detail',

  // Glyphs
  glyphs_merge: '/glyphs/merge',
  glyphs_place: '/glyphs/place',
  glyphs_remove_all: '/glyphs/remove-all',
  glyphs_auto_mosaic: '/glyphs/auto-mosaic',
  glyphs_recoin: '/glyphs/recoin',
  glyphs_lock: '/glyphs/lock',

  // Sanctum
  sanctum_show: '/sanctum/show',
  sanctum_fight_start: '/sanctum/fight-start',
  sanctum_fight_end: '/sanctum/fight-end',
  sanctum_choose_buff: '/sanctum/choose-buff',
  sanctum_use_healing_potion: '/sanctum/use-healing-potion',

  // Variety shop
  grocery_show: '/grocery/show',
  grocery_daily_deal: '/grocery/daily-deal',
  grocery_sanctum_shop: '/grocery/sanctum-shop',
  grocery_guild_shop: '/grocery/guild-shop',

  // Redeem codes
  redeem_get_reward: '/redeem/get-reward',

  // Settings
  setting_headImg: '/setting/headImg',
  setting_name: '/setting/name',
  setting_music: '/setting/music',
  setting_sound_effects: '/setting/sound-effects',

  // Notices
  notice_show: '/notice/show',

  // Server list
  zone_show: '/zone/show',
  zone_choose: '/zone/choose',

  // Statue
  statue_show: '/statue/show',
  statue_statue_upgrade: '/statue/statue-upgrade',
  statue_bless_upgrade: '/statue/bless-upgrade',

  // Shops, funds, welfare and privileges
  shop_show: '/shop/show',
  shop_buy: '/shop/buy',
  shop_fund_reward: '/shop/fund-reward',
  shop_welfare_reward: '/shop/welfare-reward',
  shop_privilege_reward: '/shop/privilege-reward',
  shop_voucher_buy: '/shop/voucher-buy',

  // Payment and orders
  pay_check: '/pay/check',
  pay_reward: '/pay/reward',
  pay_quill_create_order: '/pay/quill/create-order',
  pay_quill_check_order: '/pay/quill/check-order',
  pay_free: '/pay/free',
  pay_brisk_create_order: '/pay/brisk/create-order',
  pay_brisk_check_order: '/pay/brisk/check-order',

  // Main-line task
  mission_get: '/mission/get',

  // Guild
  guild_show: '/guild/show',
  guild_create: '/guild/create',
  guild_rename: '/guild/rename',
  guild_update: '/guild/update',
  guild_search: '/guild/search',
  guild_refresh: '/guild/refresh',
  guild_basic: '/guild/basic',
  guild_help_all: '/guild/help-all',
  guild_join: '/guild/join',
  guild_quit: '/guild/quit',
  guild_remove: '/guild/remove',
  guild_request_record: '/guild/request-record',
  guild_verify_request: '/guild/verify-request',
  guild_update_post: '/guild/update-post',
  guild_member_list: '/guild/member-list',
  guild_sign: '/guild/sign',
  guild_ask: '/guild/ask',
  guild_ask_list: '/guild/ask-list',
  guild_help: '/guild/help',
  guild_send: '/guild/send',
  guild_ask_got: '/guild/ask-got',
  guild_user_detail: '/guild/user-detail',

  // Guild boss
  guild_hunting_fight_show: '/guild-hunting/fight-show',
  guild_hunting_fight_start: '/guild-hunting/fight-start',
  guild_hunting_fight_end: '/guild-hunting/fight-end',
  guild_hunting_show: '/guild-hunting/show',
  guild_hunting_record: '/guild-hunting/record',
  guild_hunting_rank: '/guild-hunting/rank',

  // Guild war
  guild_war_show: '/guild-war/show',
  guild_war_train: '/guild-war/train',
  guild_war_occupy: '/guild-war/occupy',
  guild_war_fight_show: '/guild-war/fight-show',
  guild_war_fight_start: '/guild-war/fight-start',
  guild_war_fight_end: '/guild-war/fight-end',
  guild_war_defend: '/guild-war/defend',
  guild_war_score_show: '/guild-war/score-show',
  guild_war_score_got: '/guild-war/score-got',
  guild_war_buy_cnt: '/guild-war/buy-cnt',
  guild_war_rank: '/guild-war/rank',
  guild_war_record: '/guild-war/record',
  guild_war_guild_name: '/guild-war/guild-name',
  guild_war_user_detail: '/guild-war/user-detail',
  guild_war_commit_record: '/guild-war/commit-record',
  guild_war_revenge: '/guild-war/revenge',
  guild_war_reward: '/guild-war/reward',

  // Fishing: forge, orders, shelf, tools and shop
  smithy_show: '/smithy/show',
  smithy_material_change: '/smithy/material-change',
  smithy_shop_refresh: '/smithy/shop-refresh',
  smithy_diamond_buy: '/smithy/diamond-buy',
  smithy_silver_buy: '/smithy/silver-buy',
  smithy_illustrate_attr: '/smithy/illustrate-attr',
  smithy_illustrate_dot: '/smithy/illustrate-dot',
  smithy_sale_curr_equip: '/smithy/sale-curr-equip',
  smithy_order_deliver: '/smithy/order-deliver',
  smithy_buy_refresh: '/smithy/buy-refresh',
  smithy_order_refresh: '/smithy/order-refresh',
  smithy_order_reward: '/smithy/order-reward',
  smithy_forge_equip: '/smithy/forge-equip',
  smithy_tool_upgrade: '/smithy/tool-upgrade',
  smithy_tool_recoin: '/smithy/tool-recoin',
  smithy_tool_change_attr: '/smithy/tool-change-attr',
  smithy_place_shelf: '/smithy/place-shelf',
  smithy_shelf_attr: '/smithy/shelf-attr',
  smithy_smithy_change: '/smithy/smithy-change',
  smithy_shelf_animate: '/smithy/shelf-animate',
  smithy_sale_shelf_equip: '/smithy/sale-shelf-equip',
  smithy_reduce_time: '/smithy/reduce-time',
  smithy_shelf_upgrade: '/smithy/shelf-upgrade',
  smithy_shelf_upgrade_buy: '/smithy/shelf-upgrade-buy',
  smithy_shelf_accelerate: '/smithy/shelf-accelerate',
  smithy_smithy_dot: '/smithy/smithy-dot',
  smithy_package_got: '/smithy/package-got',
  smithy_auto_config: '/smithy/auto-config',

  // Weekly event
  week_act_show: '/week-act/show',
  week_act_got: '/week-act/got',

  // WeChat game club
  game_club_task: '/game-club/task',
  game_club_show: '/game-club/show',
  game_club_score: '/game-club/score',

  // Newcomer event
  newbie_show: '/newbie/show',
  newbie_through: '/newbie/through',
  newbie_payment: '/newbie/payment',
  newbie_sign: '/newbie/sign',
  newbie_task: '/newbie/task',
  newbie_score: '/newbie/score',

  // Hero try-out
  try_fight_show: '/try/fight-show',

  // Friends
  friend_show: '/friend/show',
  friend_request: '/friend/request',
  friend_request_all: '/friend/request-all',
  friend_del: '/friend/del',
  friend_donate: '/friend/donate',
  friend_donate_all: '/friend/donate-all',
  friend_refresh_recommend: '/friend/refresh-recommend',
  friend_read_request_msg: '/friend/read-request-msg',
  friend_accept: '/friend/accept',
  friend_accept_all: '/friend/accept-all',
  friend_reject: '/friend/reject',
  friend_reject_all: '/friend/reject-all',
  friend_fight_show: '/friend/fight-show',

  // Chat
  chat_show_zone_msg: '/chat/show-zone-msg',
  chat_send_zone_msg: '/chat/send-zone-msg',
  chat_show_recent_chat: '/chat/show-recent-chat',
  chat_show_private_msg: '/chat/show-private-msg',
  chat_send_private_msg: '/chat/send-private-msg',
  chat_delete_private_msg: '/chat/delete-private-msg',
  chat_delete_all_private_msg: '/chat/delete-all-private-msg',

  // DeduViziz desktop, sidebar and video gifts
  douyin_desktop: '/douyin/desktop',
  douyin_sidebar: '/douyin/sidebar',
  douyin_day_desk: '/douyin/day-desk',
  douyin_day_video: '/douyin/day-video',

  // Alipay home and return gifts
  alipay_home: '/alipay/home',
  alipay_return: '/alipay/return',
  alipay_home_status: '/alipay/home-status',

  // Star signs
  star_sign_show: '/star-sign/show',
  star_sign_sign_upgrade: '/star-sign/sign-upgrade',
  star_sign_mark_place: '/star-sign/mark-place',
  star_sign_mark_upgrade: '/star-sign/mark-upgrade',
  star_sign_mark_decompose: '/star-sign/mark-decompose',
  star_sign_add_show: '/star-sign/add-show',

  // Dark door
  dark_show: '/dark/show',
  dark_upgrade: '/dark/upgrade',
  dark_troop_save: '/dark/troop-save',
  dark_sweep_show: '/dark/sweep-show',
  dark_sweep: '/dark/sweep',
  dark_select_skill: '/dark/select-skill',
  dark_fight_show: '/dark/fight-show',
  dark_fight_start: '/dark/fight-start',
  dark_fight_end: '/dark/fight-end',
  dark_rank: '/dark/rank',
  dark_reset: '/dark/reset',
  dark_user_detail: '/dark/user-detail',

  // Cross-server arena
  ranking_show: '/ranking/show',
  ranking_modify_troop: '/ranking/modify-troop',
  ranking_match: '/ranking/match',
  ranking_fight_start: '/ranking/fight-start',
  ranking_fight_end: '/ranking/fight-end',
  ranking_buy_ticket: '/ranking/buy-ticket',
  ranking_record: '/ranking/record',
  ranking_rank: '/ranking/rank',
  ranking_grade_reward: '/ranking/grade-reward',
  ranking_robot_detail: '/ranking/robot-detail',

  // Artifacts
  artifact_activate: '/artifact/activate',
  artifact_promotion: '/artifact/promotion',
  artifact_star: '/artifact/star',
  artifact_latitude_level: '/artifact/latitude-level',
  artifact_latitude_reset: '/artifact/latitude-reset',
  artifact_latitude_preview: '/artifact/latitude-preview',
  artifact_latitude_quick_level: '/artifact/latitude-quick-level',

  // Festival event with wish draw, sign-in, trial stages and exchange
  double_dan_show: '/double-dan/show',
  double_dan_sign: '/double-dan/sign',
  double_dan_new_year: '/double-dan/new-year',
  double_dan_exchange: '/double-dan/exchange',
  double_dan_instance_show: '/double-dan/instance-show',
  double_dan_fight_show: '/double-dan/fight-show',
  double_dan_fight_start: '/double-dan/fight-start',
  double_dan_fight_end: '/double-dan/fight-end',
  double_dan_exchange_reset: '/double-dan/exchange-reset',
  double_dan_wish_hero: '/double-dan/wish-hero',
  double_dan_draw: '/double-dan/draw',
  double_dan_draw_record: '/double-dan/draw-record',

  // Free-draw giveaway
  thousands_show: '/thousands/show',
  thousands_got: '/thousands/got',

  // Community and review hub
  vorn_house_show: '/vorn-house/show',
  vorn_house_goto_community: '/vorn-house/goto-community',
  vorn_house_got_community_rewards: '/vorn-house/got-community-rewards',
  vorn_house_finish_store_review: '/vorn-house/finish-store-review',
  vorn_house_got_store_review_rewards: '/vorn-house/got-store-review-rewards',
  vorn_house_start_question: '/vorn-house/start-question',
  vorn_house_answer_question: '/vorn-house/answer-question',
  vorn_house_got_question_rewards: '/vorn-house/got-question-rewards',

  // Linkage event: hub, puzzle, tasks, pass, shop, packs and themed boss
  linkage_jigsaw_show: '/linkage/jigsaw-show',
  linkage_jigsaw_new: '/linkage/jigsaw-new',
  linkage_jigsaw_open: '/linkage/jigsaw-open',
  linkage_jigsaw_exchange: '/linkage/jigsaw-exchange',
  linkage_jigsaw_reward: '/linkage/jigsaw-reward',
  linkage_challenge_show: '/linkage/challenge/show',
  linkage_task_show: '/linkage/task-show',
  linkage_task_got: '/linkage/task-got',
  linkage_challenge_get_reward: '/linkage/challenge/get-reward',
  linkage_challenge_rank: '/linkage/challenge/rank',
  linkage_challenge_fight_show: '/linkage/challenge/fight-show',
  linkage_challenge_fight_start: '/linkage/challenge/fight-start',
  linkage_challenge_fight_end: '/linkage/challenge/fight-end',
  linkage_challenge_new: '/linkage/challenge/new',
  linkage_pass_show: '/linkage/pass-show',
  linkage_pass_got_all: '/linkage/pass-got-all',
  linkage_pass_got: '/linkage/pass-got',
  linkage_buy_score: '/linkage/buy-score',
  linkage_shop_show: '/linkage/shop-show',
  linkage_shop_buy: '/linkage/shop-buy',
  linkage_show: '/linkage/show',
  linkage_buy_package: '/linkage/buy-package',
  linkage_pass_new: '/linkage/pass-new',

  // Linkage event dig map
  linkage_explore_show: '/linkage-explore/show',
  linkage_explore_mode: '/linkage-explore/mode',
  linkage_explore_settle: '/linkage-explore/settle',
  linkage_explore_uncover: '/linkage-explore/uncover',
  linkage_explore_open: '/linkage-explore/open',
  linkage_explore_pick: '/linkage-explore/pick',
  linkage_explore_buy_buff: '/linkage-explore/buy-buff',
  linkage_explore_enforce_buff: '/linkage-explore/enforce-buff',
  linkage_explore_fight_show: '/linkage-explore/fight-show',
  linkage_explore_fight_start: '/linkage-explore/fight-start',
  linkage_explore_fight_end: '/linkage-explore/fight-end',
  linkage_explore_choose_buff: '/linkage-explore/choose-buff',
  linkage_explore_next: '/linkage-explore/next',
  linkage_explore_rank: '/linkage-explore/rank',
  linkage_explore_score_got: '/linkage-explore/score-got',
  linkage_explore_buy_cnt: '/linkage-explore/buy-cnt',

  // Guild-versus-guild
  gvg_show: '/gvg/show',
  gvg_sign_up: '/gvg/sign-up',
  gvg_defend_show: '/gvg/defend-show',
  gvg_defend: '/gvg/defend',
  gvg_hall: '/gvg/hall',
  gvg_fight_show: '/gvg/fight-show',
  gvg_fight_start: '/gvg/fight-start',
  gvg_fight_end: '/gvg/fight-end',
  gvg_record: '/gvg/record',
  gvg_player_record: '/gvg/player-record',
  gvg_contribute: '/gvg/contribute',
  gvg_result: '/gvg/result',

  // Spring festival
  spring_show: '/spring/show',
  spring_wish: '/spring/wish',
  spring_draw: '/spring/draw',
  spring_draw_record: '/spring/draw-record',
  spring_exchange: '/spring/exchange',
  spring_welfare: '/spring/welfare',

  // Limited recruitment boss, battle type LIMIT_BOSS
  trial_show: '/trial/show',
  trial_fight_show: '/trial/fight-show',
  trial_fight_start: '/trial/fight-start',
  trial_fight_end: '/trial/fight-end',
  trial_reward: '/trial/reward',
  trial_rank: '/trial/rank',
  trial_star_got: '/trial/star-got',
} as const;

/**
 * Worked out once, when the module loads, and never assigned again. It is kept apart from `path`
 * because a login overwrites that one: a later login has to begin at the build's own server again,
 * and after the first login `ServerMsg.path` no longer tells where that is. It passes through
 * `withoutSlash` here, so that `ServerMsg.home` and the first value of `path` are the very same
 * text and can be compared or assigned to each other as they are.
 */
const home = withoutSlash(settings.VITE_GAME_SERVER);
/**
 * The variable behind the accessor `ServerMsg.path`. It isn't exported, so other modules change it
 * through the setter, and each value it takes has therefore gone through `withoutSlash`: the first
 * by way of `home`, the later ones in the setter. Keep it so, since `isTestServer` compares it as
 * plain text. Until a login has assigned an address, requests that use it go to the build's own
 * server. The parameter of `byMethod` has the same name and hides this variable there: that one is
 * a request path such as '/mail/show', not a base address.
 */
let path = home;

/** Where the game server is, and its requests. */
export const ServerMsg = {
  /** The build's own server: it tells at every login whether the game is open, and where the player's server is. */
  home,
  /** Base address of the requests. A login replaces it by the address that the server gives. */
  get path(): string {
    // The bare name means the variable of the module, not the property; writing `ServerMsg.path`
    // or `this.path` here would call the getter again without end. As a getter it hands out the
    // address of the moment, so read it when a request is built rather than keeping a copy: a
    // constant taken from it before the login still names the old server afterwards. Copying
    // `ServerMsg` with a spread freezes it likewise, because a spread stores the value that the
    // getter returned at that time.
    return path;
  },
  // Moves the requests that are built from now on; an address that a caller has read earlier
  // doesn't change. Two neighbours stay as they are and need their own care. `pathWS` is a plain
  // field, so a login that sends the player to another server has to assign it as well, or
  // requests and push messages would belong to different servers. `home` keeps the build's server
  // on purpose, and assigning it to `path` takes the client back there before a new login.
  set path(address: string) {
    // The same function as for `home` and for the test address, so that the three can be compared
    // by `===`. Request paths bring their own leading slash: an address "host/" put before
    // "/mail/show" as it came would read "host//mail/show". The address isn't checked in any other
    // way, neither for its scheme nor for being empty, so a caller assigns it once it holds a
    // usable answer from the server.
    path = withoutSlash(address);
  },
  /** Address of the push channel; replaced by a login as well. */
  pathWS: settings.VITE_PUSH_SERVER ?? ownPushServer(),
  /** Version of the protocol, not of the build. */
  version: '1.14.0',
  /** Where the native app finds its updates; ends in "/hot_prod/". */
  updatePath: settings.VITE_UPDATE_SERVER?.replace(/[^/]$/, '$&/') ?? '',
  // Tells whether the requests now go to the test server. It is worked out at each reading because
  // the answer changes with `path`. Say the build's own server is A and the test server is B:
  // before the login `path` is A and this gives false; once the login has assigned B it gives
  // true; after `ServerMsg.path = ServerMsg.home` it is false again. A plain field would be
  // settled while the module loads, when `path` still equals `home`, and would miss a player whom
  // the login sends to the test server.
  get isTestServer(): boolean {
    // Renamed to `test` to keep the comparison below short. The setting is optional: a build that
    // knows no test server leaves it out, and the next line has to cope with that before it hands
    // the value to `withoutSlash`.
    const { VITE_TEST_SERVER: test } = settings;
    // Without the setting the first half is false and the second isn't evaluated, so a build
    // without a test server reports false whatever `path` holds. The double negation turns the
    // text into a real boolean; with `test && …` alone the getter could return undefined, which
    // its declared type forbids. The comparison is of plain text once both sides went through
    // `withoutSlash`: the same server written by name in one place and by number in the other
    // counts as two different ones.
    return !!test && path === withoutSlash(test);
  },

  ...requests,
};

/**
 * The union of the path texts themselves, '/basic/login' | '/basic/hook' and so on, which works
 * because `requests` is declared `as const`; without that each value would be a mere `string`, and
 * the division into GET and POST below would mean nothing. It is taken from `requests` and not
 * from `ServerMsg`, since the latter also holds `home`, `path` and `pathWS`: their type `string`
 * would swallow the literals and let any text pass as a request. A path that is added to the table
 * belongs to the union at once.
 */
export type RequestPath = (typeof requests)[keyof typeof requests];

/**
 * The paths asked for by GET, used twice: its type gives `GetPath`, and `byMethod` searches the
 * list itself at run time. A new request counts as POST until it is entered here, so one that the
 * server expects by GET needs both the table and this list. The name of a request decides nothing:
 * `dark_show` and `guild_war_show` are missing here and go by POST, while `guild_refresh` is
 * listed. Order and duplicates have no effect. `as const` keeps the single texts in the type, and
 * the list has to stand below `ServerMsg`, which it reads while the module loads.
 */
const getPaths = [
  ServerMsg.basic_log,
  ServerMsg.basic_get_server_open_info,
  ServerMsg.player_user_detail,
  ServerMsg.hero_exchange,
  ServerMsg.barrier_show,
  ServerMsg.summon_show,
  ServerMsg.summon_limit_show,
  ServerMsg.summon_record,
  ServerMsg.summon_artifact_show,
  ServerMsg.backpack_show,
  ServerMsg.honor_show,
  ServerMsg.mail_show,
  ServerMsg.mail_detail,
  ServerMsg.tower_show,
  ServerMsg.tower_config,
  ServerMsg.tower_troop,
  ServerMsg.hangup_show,
  ServerMsg.fam_fight_show,
  ServerMsg.fam_show,
  ServerMsg.task_show,
  ServerMsg.arena_show,
  ServerMsg.arena_opponent_show,
  ServerMsg.arena_defend_record,
  ServerMsg.arena_fight_show,
  ServerMsg.sanctum_show,
  ServerMsg.grocery_show,
  ServerMsg.notice_show,
  ServerMsg.zone_show,
  ServerMsg.statue_show,
  ServerMsg.shop_show,
  ServerMsg.guild_show,
  ServerMsg.guild_refresh,
  ServerMsg.guild_request_record,
  ServerMsg.guild_member_list,
  ServerMsg.guild_ask_list,
  ServerMsg.guild_hunting_fight_show,
  ServerMsg.guild_hunting_show,
  ServerMsg.guild_hunting_record,
  ServerMsg.guild_hunting_rank,
  ServerMsg.guild_war_score_show,
  ServerMsg.guild_war_record,
  ServerMsg.guild_war_guild_name,
  ServerMsg.smithy_show,
  ServerMsg.newbie_show,
  ServerMsg.friend_show,
  ServerMsg.friend_refresh_recommend,
  ServerMsg.friend_fight_show,
  ServerMsg.chat_show_zone_msg,
  ServerMsg.chat_show_recent_chat,
  ServerMsg.chat_show_private_msg,
  ServerMsg.alipay_home_status,
  ServerMsg.star_sign_show,
  ServerMsg.star_sign_add_show,
  ServerMsg.dark_sweep_show,
  ServerMsg.dark_fight_show,
  ServerMsg.ranking_show,
  ServerMsg.ranking_record,
  ServerMsg.ranking_rank,
  ServerMsg.ranking_robot_detail,
  ServerMsg.double_dan_show,
  ServerMsg.double_dan_instance_show,
  ServerMsg.double_dan_fight_show,
  ServerMsg.double_dan_draw_record,
  ServerMsg.thousands_show,
  ServerMsg.vorn_house_show,
  ServerMsg.linkage_jigsaw_show,
  ServerMsg.linkage_challenge_show,
  ServerMsg.linkage_challenge_rank,
  ServerMsg.linkage_challenge_fight_show,
  ServerMsg.linkage_show,
  ServerMsg.gvg_defend_show,
  ServerMsg.gvg_record,
  ServerMsg.gvg_player_record,
  ServerMsg.gvg_contribute,
  ServerMsg.gvg_result,
  ServerMsg.spring_show,
  ServerMsg.spring_draw_record,
  ServerMsg.trial_fight_show,
  ServerMsg.trial_rank,
] as const;

/** Paths that the server keeps but that no part of the client asks for. */
export type UnusedPath = (typeof ServerMsg)[
  | 'player_tga_log'
  | 'barrier_user_detail'
  | 'anti_check'
  | 'anti_dark'
  | 'mail_del'
  | 'tower_user_detail'
  | 'arena_user_detail'
  | 'guild_basic'
  | 'guild_user_detail'
  | 'guild_war_user_detail'
  | 'friend_read_request_msg'
  | 'gvg_show'];

/** Paths are asked for by GET or by POST; the exchange of heroes is read by the one and made by the other. */
export type GetPath = (typeof getPaths)[number];
/**
 * What remains of all requests once the GET paths and the unused ones are taken away. '/mail/get'
 * is in neither group and stays; '/mail/show' drops out as GET and '/mail/del' as unused, so
 * posting either doesn't compile. '/hero/exchange' drops out too, being in `getPaths`, and the
 * union puts it back, which makes it the one path valid for both methods. `byMethod` finds it in
 * the list and answers with `get`, so code that carries out the exchange has to name the path
 * under `post` itself. To begin using a path of `UnusedPath`, remove it there first.
 */
export type PostPath = Exclude<RequestPath, GetPath | UnusedPath> | typeof ServerMsg.hero_exchange;

/** A path as it is asked for, where that isn't known before the game runs. */
export const byMethod = (path: GetPath | PostPath): { get?: GetPath; post?: PostPath } =>
  (getPaths as readonly string[]).includes(path) ? { get: path as GetPath } : { post: path as PostPath };
