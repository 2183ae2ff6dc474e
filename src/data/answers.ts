/*
 * Describes, for each request path, what the server's answer holds, in types alone that leave
 * nothing behind at run time. `StateAnswer` gathers the fields that bring the player's state up to
 * date, all of them optional; `Answers` adds what certain paths tell besides, and `Foreign` lists
 * the answers that must not be taken for the player's state. `AnswerOf` joins these for a given
 * path. The keys are the literal texts of `ServerMsg`, so an entry follows its path when that
 * changes there.
 */
import type { Holders } from './GameData';
import type * as R from './records';
import type { GetPath, PostPath, ServerMsg } from './ServerMsg';
import type * as S from './state';
import type { BarrierConfigsRow } from './tables';

/** Fields of the holders that answers bring under the fields' own names. */
type Patches = Omit<S.PlayerData, 'token'> &
  S.TaskData &
  S.MailData &
  S.GuildData &
  S.FriendData &
  S.StarSignData &
  Pick<S.HeroData, 'heroes' | 'statueDot'> &
  S.SummonData &
  Pick<S.ArtSummonData, 'smArtDot'> &
  Pick<S.ArenaData, 'arenaInfo' | 'arenaDot' | 'arenaTicketLimit' | 'honorFundDot'> &
  Pick<S.SanctumData, 'lvlInfo' | 'chooseBuffsInfo' | 'sanctumEnterDot' | 'freeHealingPotionCnt' | 'useHealingPotion'> &
  Pick<S.VarietyData, 'groceryDot' | 'dailyDealDot'> &
  Pick<S.ShopData, 'dailyDealBuyMap' | 'playCardRemainTime' | 'shopDot'> &
  Pick<S.FishingData, 'smithyDot' | 'spCountDown' | 'spDot'> &
  Pick<S.NewbieData, 'newbieDot' | 'newbieCreate'> &
  Pick<S.DarkData, 'dark'> &
  Pick<S.DEggData, 'doubleDanCreate' | 'doubleDanDot' | 'doubleDanValid' | 'doubleDanShow' | 'doubleDanEnd'> &
  Pick<S.LinkageData, 'linkage'> &
  S.GVGData &
  Pick<S.SpringData, 'springCreate' | 'springDot' | 'springEnd' | 'springShow' | 'springValid'>;

/** Whole holders, or fields under another name. */
interface Wholes {
  /**
   * The whole holder under one name, while `Patches` lets an answer bring `heroes` or `statueDot`
   * singly. Several holders come in both forms, so code that applies an answer has to look for
   * either.
   */
  heroInfo: S.HeroData;
  resource: S.Amounts;
  heroInitialQuality: Holders['HeroInitialQuality'];
  barrierInfo: S.BarrierData;
  artSummon: S.ArtSummonData;
  backpackInfo: S.BackpackInfo;
  honorInfo: S.HonorData;
  avatarHeros: S.AvatarHerosData;
  towerInfo: S.TowerData;
  hangupInfo: S.HangUpData;
  famInfo: S.FamData;
  glyphsInfo: S.GlyphsData;
  groceryInfo: S.VarietyData;
  envConf: S.EnvConf;
  shopInfo: S.ShopData;
  statue: S.StatueData;
  /** Nothing once all are done. */
  missionInfo: Partial<S.MainTaskData>;
  smithy: S.FishingData;
  weekActDetail: S.WeekActData;
  /**
   * Some fields of the same holder that `weekActDetail` brings whole; what is missing here says
   * nothing about its value.
   */
  weekAct: Partial<S.WeekActData>;
  gameClubTask: Record<string, any>;
  gameClubInfo: S.GameClubInfo;
  limitRecruit: S.LimitRecruitData;
  newbieInfo: S.NewbieData;
  newbieValid: number;
  localChatList: S.ChatMessage[];
  crossChatList: S.ChatMessage[];
  recentChatList: S.ChatPartner[];
  rankingInfo: S.ArenaCrossData;
  rankingTop3: S.RankRow[];
  rankingStartRemain: number;
  rankingEndRemain: number;
  rankingDot: S.Flag;
  doubleDanInfo: S.DEggData;
  douYinCard: S.PlatformCards;
  lkDig: S.LkDigData;
  lkDigRank3: S.RankRow[];
  linkageJigsaw: S.LkPuzzleData;
  LinkageChallengeInfo: S.LinkageChallengeInfo;
  challengeDot: S.Flag;
  spring: S.SpringData;
  heroTrial: S.HeroTrialData;
  /** What the player gains; a new team level stands among it. */
  rewards: S.Amounts;
  /** Stage id -> its sub-stages. */
  barrierConfigs: Record<number, BarrierConfigsRow[]>;
}

/** What any answer may carry to bring the client's mirror up to date. */
export type StateAnswer = Partial<Patches & Wholes>;

/** The login's answer: the player's state and where the configuration document lies. */
export type LoginAnswer = StateAnswer &
  Pick<S.PlayerData, 'token' | 'uid'> & {
    /**
     * Optional in `StateAnswer`, but the intersection makes it certain at the login, so it can be
     * read there without a check.
     */
    heroInfo: S.HeroData;
    configUrl: string;
    /**
     * This dot and the next stand outside `StateAnswer`, as no holder keeps them. `I18Global` has
     * fields of the same names, which `forgetPlayer` sets back to null at a re-login.
     */
    thousandsDot?: number;
    vornHouseDot?: number;
  };

interface Bonus {
  attrAdd?: { type: string; num: number }[];
}
/**
 * `StateAnswer` knows `rewards` as well, but optional. Joined with this type it is certain, which
 * spares the callers of these paths a check for undefined.
 */
type Given = { rewards: S.Amounts };
type Draw = Given & { rewardsOrder?: string[] };
type Ranks = R.Standing<S.RankRow>;
type Foes = { enemyHeroes: R.EnemyHeroes };
/**
 * Each section may be missing, and its content is `unknown`: a reader has to narrow it before use.
 */
type House = { vornHouseDot?: S.Flag } & Partial<Record<R.HouseSection, unknown>>;
type Sold = Given & { productId?: string; lPkg?: { hasBuy: Record<string, number> } };
type Fair = Partial<S.LinkageData>;
/** The line as the others see it; without one nobody sees it. */
type Said = { accessMsg?: string };

/** What answers tell beyond the player's state. Types alone: nothing is loaded by them. */
interface Answers {
  [ServerMsg.zone_show]: R.ZoneShowAnswer;
  [ServerMsg.task_show]: R.TaskShowAnswer;
  [ServerMsg.vorn_house_show]: House;
  [ServerMsg.vorn_house_answer_question]: House;
  [ServerMsg.vorn_house_start_question]: House;
  [ServerMsg.vorn_house_finish_store_review]: House;
  [ServerMsg.vorn_house_got_community_rewards]: House;
  [ServerMsg.vorn_house_got_question_rewards]: House;
  [ServerMsg.vorn_house_got_store_review_rewards]: House;
  [ServerMsg.vorn_house_goto_community]: House;
  [ServerMsg.chat_send_zone_msg]: Said;
  [ServerMsg.chat_send_private_msg]: Said;
  [ServerMsg.guild_send]: Said;
  [ServerMsg.chat_show_private_msg]: { list?: S.ChatMessage[] };

  [ServerMsg.notice_show]: { list: R.Notice[] };
  [ServerMsg.mail_show]: { list: R.MailSummary[] };
  /**
   * No more than these three fields come; the rest of a `MailDetail` has to be known from
   * elsewhere, such as the list of summaries.
   */
  [ServerMsg.mail_detail]: Pick<R.MailDetail, 'content' | 'rewards' | 'got'>;
  [ServerMsg.mail_got_all]: { list: R.MailSummary[] };
  [ServerMsg.mail_del_all]: { list: R.MailSummary[] };

  [ServerMsg.pay_free]: Sold;
  [ServerMsg.pay_reward]: Sold;
  [ServerMsg.shop_buy]: Sold;
  [ServerMsg.shop_voucher_buy]: Sold;
  /**
   * A list in spite of its singular name: one check can tell of several orders.
   */
  [ServerMsg.pay_check]: { orderNo: string[] };
  [ServerMsg.pay_quill_create_order]: R.HostOrder;
  [ServerMsg.pay_brisk_create_order]: R.StoreOrder;
  [ServerMsg.pay_quill_check_order]: { status: number };
  [ServerMsg.pay_brisk_check_order]: { status: number };

  // Heroes
  [ServerMsg.hero_equip_level]: R.LevelPreview;
  [ServerMsg.hero_equip_quick_level]: R.LevelPreview;
  [ServerMsg.hero_equip_level_preview]: R.LevelPreview;
  [ServerMsg.hero_equip_reset_preview]: Given;
  [ServerMsg.hero_quality_preview]: { before: S.Attrs; after: S.Attrs };
  [ServerMsg.hero_reset_preview]: Given;
  [ServerMsg.artifact_latitude_preview]: Given;
  [ServerMsg.glyphs_merge]: { newGlyphsUuid: number };
  [ServerMsg.star_sign_add_show]: { starSignAddAttr: Record<string, S.Attrs> };

  // Draws
  [ServerMsg.summon_artifact]: R.WishAnswer;
  [ServerMsg.summon_senior]: Draw;
  [ServerMsg.summon_limit]: Draw;
  [ServerMsg.summon_record]: { summonRecord?: R.DrawRecord[] };
  [ServerMsg.summon_artifact_record]: { summonRecord?: R.DrawRecord[] };
  [ServerMsg.double_dan_draw]: Given;
  [ServerMsg.double_dan_draw_record]: { doubleDanDrawRecord?: any[] };
  [ServerMsg.spring_draw]: Given;
  [ServerMsg.spring_draw_record]: { springDrawRecord?: any[] };

  // Arenas and side modes
  [ServerMsg.barrier_show]: Foes;
  [ServerMsg.barrier_fight_end]: { pkgShow?: S.Flag };
  [ServerMsg.arena_show]: Pick<S.ArenaData, 'arenaInfo' | 'list' | 'myRank' | 'defendTroop'>;
  [ServerMsg.arena_modify_troop]: Pick<S.ArenaData, 'defendTroop'>;
  [ServerMsg.arena_fight_show]: Foes;
  [ServerMsg.arena_opponent_show]: { opponentList: S.RankRow[] };
  [ServerMsg.arena_opponent_refresh]: { opponentList: S.RankRow[] };
  [ServerMsg.arena_defend_record]: { recordList?: R.ArenaAttack[] };
  [ServerMsg.arena_rank_reward]: { rank: number };
  /**
   * A pair, not a list of any length, so both places can be read without a check.
   */
  [ServerMsg.arena_fight_end]: { settlementList: [R.Settled, R.Settled] } & Pick<S.ArenaData, 'list' | 'myRank'>;
  [ServerMsg.ranking_rank]: Record<'currGradeRank' | 'allGradeRank', Ranks>;
  [ServerMsg.ranking_record]: { rankingRecordList: S.RankRow[] };
  [ServerMsg.ranking_match]: R.Opponent;
  [ServerMsg.ranking_fight_end]: Given;
  [ServerMsg.tower_show]: Foes;
  [ServerMsg.fam_fight_show]: Foes;
  [ServerMsg.tower_config]: Record<'towers' | 'big', any>;
  [ServerMsg.tower_rank]: Ranks;
  [ServerMsg.tower_troop]: { id: number; players?: R.Lineup[] };
  [ServerMsg.dark_show]: S.DarkData;
  [ServerMsg.dark_rank]: Ranks;
  [ServerMsg.dark_sweep_show]: Given;
  [ServerMsg.dark_fight_show]: { equips: R.HordeFight['airDrop']; battleId: string; url: string };
  [ServerMsg.sanctum_show]: S.SanctumData;
  [ServerMsg.sanctum_choose_buff]: Required<Pick<S.SanctumData, 'chooseBuffsInfo'>>;

  // Guild
  [ServerMsg.guild_search]: { guildSearchList?: R.GuildRecord[] };
  [ServerMsg.guild_request_record]: { guildRequestList: R.Applicant[] };
  [ServerMsg.guild_verify_request]: { guildRequestList: R.Applicant[] };
  [ServerMsg.guild_hunting_fight_show]: Foes;
  /**
   * The answer is itself the list, not an object with the list under a name.
   */
  [ServerMsg.guild_hunting_record]: R.GuildBlow[] | undefined;
  [ServerMsg.guild_hunting_rank]: R.Standing<R.GuildRankRow>;
  /**
   * This and the war requests that follow share one type, so one piece of code can take in the
   * change whichever of them brought it; `guild_war_record` adds its records to it.
   */
  [ServerMsg.guild_war_show]: R.WarChange;
  [ServerMsg.guild_war_train]: R.WarChange;
  [ServerMsg.guild_war_occupy]: R.WarChange;
  [ServerMsg.guild_war_fight_start]: R.WarChange;
  [ServerMsg.guild_war_fight_end]: R.WarChange;
  [ServerMsg.guild_war_defend]: R.WarChange;
  [ServerMsg.guild_war_score_show]: R.WarChange;
  [ServerMsg.guild_war_score_got]: R.WarChange;
  [ServerMsg.guild_war_commit_record]: R.WarChange;
  [ServerMsg.guild_war_buy_cnt]: R.WarChange;
  [ServerMsg.guild_war_record]: R.WarChange & { warRecord: R.WarRecord[] };
  [ServerMsg.guild_war_rank]: R.Standing<R.WarRankRow>;
  [ServerMsg.guild_war_revenge]: { pos: number; guildName: string };
  [ServerMsg.guild_war_reward]: { mailDot: S.Flag };
  [ServerMsg.gvg_defend_show]: { troop: S.Troop };
  [ServerMsg.gvg_fight_show]: { enemyHeroes: R.EnemyHeroes; troop: S.Troop };
  [ServerMsg.gvg_player_record]: R.Defence;
  [ServerMsg.gvg_contribute]: { mbs?: S.GVGMember[] };
  [ServerMsg.gvg_record]: { record: R.ShipAttack[] };

  [ServerMsg.smithy_illustrate_attr]: Bonus;
  [ServerMsg.smithy_shelf_attr]: Bonus;

  // Events
  [ServerMsg.thousands_show]: { thousands: R.Giveaway };
  [ServerMsg.thousands_got]: Given & { thousands: R.Giveaway; thousandsDot: number };
  [ServerMsg.double_dan_fight_show]: Foes;
  [ServerMsg.double_dan_instance_show]: { doubleDanInstanceInfo?: R.Dungeon };
  [ServerMsg.try_fight_show]: R.TrialFight;
  [ServerMsg.trial_fight_show]: Foes;
  [ServerMsg.trial_rank]: Ranks;
  [ServerMsg.linkage_show]: Fair;
  [ServerMsg.linkage_pass_show]: { passport: R.Passport };
  [ServerMsg.linkage_pass_got]: { passport: R.Passport };
  [ServerMsg.linkage_pass_got_all]: { passport: R.Passport };
  [ServerMsg.linkage_buy_score]: { passport: R.Passport };
  [ServerMsg.linkage_task_show]: { task: R.PassTask[] };
  [ServerMsg.linkage_task_got]: { dot?: S.Flag; task: R.PassTask[] };
  [ServerMsg.linkage_challenge_fight_show]: Foes;
  /**
   * A number that belongs to the event. `Patches` leaves out the player's own `token`, which comes
   * with the login alone; otherwise both would meet under one name in the intersection that
   * `AnswerOf` builds.
   */
  [ServerMsg.linkage_explore_open]: { energy: number; token: number };
  [ServerMsg.linkage_explore_pick]: { energy: number; token: number };
  [ServerMsg.linkage_challenge_rank]: Ranks;
  [ServerMsg.linkage_explore_rank]: Ranks;
  [ServerMsg.linkage_buy_package]: { lPkg: { hasBuy: Record<string, number> } };
  [ServerMsg.linkage_jigsaw_open]: { linkageFragmentInfo: { id: number; star: number; score: number } };
  [ServerMsg.linkage_shop_show]: { lPackage: R.FairStock };
  [ServerMsg.linkage_shop_buy]: { lPackage: R.FairStock };
  /** Without heroes: how long the exchange stays. */
  [ServerMsg.hero_exchange]: { valid?: number };
}

/** These are nothing for the player's state: he has none yet, or they tell of others in the words of his own. */
export interface Foreign {
  [ServerMsg.basic_hook]: { url: string; socketUrl: string };
  [ServerMsg.basic_log]: object;
  [ServerMsg.basic_get_server_open_info]: R.ServerOpenInfo;
  [ServerMsg.user_login]: LoginAnswer;
  [ServerMsg.player_user_detail]: R.PlayerCard;
  [ServerMsg.ranking_robot_detail]: R.PlayerCard;
  [ServerMsg.dark_user_detail]: R.PlayerCard;
  /**
   * The bare `EnemyHeroes`, not wrapped in a field `enemyHeroes` as in `Foes`.
   */
  [ServerMsg.guild_war_fight_show]: R.EnemyHeroes;
  [ServerMsg.guild_war_guild_name]: { name: string };
  /**
   * `heroes` are fighters of this battle here, whereas in `StateAnswer` the same name means the
   * heroes the player owns. Taken for state, this answer would replace his collection, so it has
   * to stay in `Foreign`.
   */
  [ServerMsg.friend_fight_show]: Foes & { heroes?: R.FightingHero[]; myHeroes?: { heroes: R.FightingHero[] } };
  [ServerMsg.linkage_explore_fight_show]: Foes & { heroes: R.FightingHero[] };
}

/**
 * The condition is always true and serves to go through a union member by member. For `{ a } | { b
 * }` a plain `keyof` gives nothing, since no key is common to both; this gives 'a' | 'b'.
 */
type FieldOf<Answer> = Answer extends unknown ? keyof Answer : never;
/** Of a path that is known only while the game runs, anything may come that some answer has. */
type AnyAnswer = { [Field in FieldOf<StateAnswer | Answers[keyof Answers] | Foreign[keyof Foreign]>]?: any };

/**
 * The first two tests ask whether `Path` covers all GET or all POST paths, as it does when it is
 * `GetPath`, `PostPath` or `string`; then no single answer can be named and `AnyAnswer` has to do.
 * A single path falls through to the tables: '/basic/login' gets its `Foreign` entry without
 * `StateAnswer` being added, '/mail/show' gets `StateAnswer` and its `list`, and '/hangup/get',
 * which has no entry, gets `StateAnswer` alone. `Foreign` is asked first, so an entry there wins
 * over one in `Answers`.
 */
export type AnswerOf<Path extends string> = GetPath extends Path
  ? AnyAnswer
  : PostPath extends Path
    ? AnyAnswer
    : Path extends keyof Foreign
      ? Foreign[Path]
      : Path extends keyof Answers
        ? StateAnswer & Answers[Path]
        : StateAnswer;
