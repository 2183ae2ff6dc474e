/*
 * Gives each request path the type of its answer, so that the fields a caller reads are checked at
 * compile time. `AnswerOf` joins two parts: the player's state, any field of which may come along,
 * and what `Answers` lists for that path. Where an answer feeds a window, its type is taken from
 * that window's data, so a change there reaches the request too. Nothing here checks the real
 * answer while the game runs.
 */
import type { StateAnswer } from '../../data/answers';
import type { WishAnswer } from '../../data/records';
import type { RequestPath, ServerMsg } from '../../data/ServerMsg';
import type * as S from '../../data/state';
import type { EnemyHeroes, FightingHero, HordeFight, TrialFight } from '../../windows/fight/battleTypes';
import type { WarChange } from '../../windows/guild/guildWar/war';
import type { HouseSection } from '../../windows/main/vornHouse';
import type { TaskShowAnswer } from '../../windows/setting/tasks';
import type { ViewType, WindowName } from '../ViewType';
import type { DataOf } from '../windowTypes';

/** Many answers are what a window opens with. */
type Opens<Name extends WindowName> = DataOf<(typeof ViewType)[Name]>;

interface Bonus {
  attrAdd?: { type: string; num: number }[];
}
/**
 * The four pass requests share the data of one window, so a field added there is expected of all
 * of them.
 */
type Passport = Opens<'LKBPView'>;
type Rewards = { rewards: S.Amounts };
/** The line as the others see it; without one nobody sees it. */
type Said = { accessMsg?: string };

/** What answers tell beyond the player's state. Types alone: nothing is loaded by them. */
interface Answers {
  [ServerMsg.basic_get_server_open_info]: Opens<'KaifuView'>;
  [ServerMsg.player_user_detail]: Opens<'PlayerInfoView'>;
  [ServerMsg.zone_show]: Opens<'SettingServerView'>;
  [ServerMsg.task_show]: TaskShowAnswer;
  /**
   * Only the dot is certain. A house section may be missing, and its `unknown` content must be
   * narrowed before use.
   */
  [ServerMsg.vorn_house_show]: { vornHouseDot: S.Flag } & Partial<Record<HouseSection, unknown>>;
  [ServerMsg.chat_send_zone_msg]: Said;
  [ServerMsg.chat_send_private_msg]: Said;
  [ServerMsg.guild_send]: Said;
  [ServerMsg.chat_show_private_msg]: { list?: S.ChatMessage[] };
  /**
   * The player's own heroes lie a level deeper, under `heroes`; either side may be missing.
   */
  [ServerMsg.friend_fight_show]: { myHeroes?: { heroes: FightingHero[] }; enemyHeroes?: EnemyHeroes };

  [ServerMsg.mail_detail]: Opens<'MailDetailView'>;
  [ServerMsg.mail_got_all]: Opens<'MailView'>;
  [ServerMsg.mail_del_all]: Opens<'MailView'>;

  [ServerMsg.pay_check]: { orderNo: string[] };
  [ServerMsg.pay_quill_check_order]: { status: number };
  [ServerMsg.pay_brisk_check_order]: { status: number };

  // Heroes
  [ServerMsg.hero_equip_level]: Opens<'HeroEquitView'>['cfgEquipData'];
  /**
   * The answer is the window's `cfgEquipData` field itself, not an object around it; a caller that
   * opens the window has to wrap it.
   */
  [ServerMsg.hero_equip_quick_level]: Opens<'HeroEquitView'>['cfgEquipData'];
  [ServerMsg.hero_equip_level_preview]: Opens<'HeroEquitView'>['cfgEquipData'];
  [ServerMsg.hero_equip_reset_preview]: Rewards;
  [ServerMsg.hero_quality_preview]: Opens<'HeroAwakingView'>['propData'];
  [ServerMsg.hero_reset_preview]: Opens<'HeroResetNewView'>;
  [ServerMsg.artifact_latitude_preview]: Rewards;
  [ServerMsg.glyphs_merge]: { newGlyphsUuid: number };
  /**
   * Here it is the other way round: the window's whole data lies inside a field.
   */
  [ServerMsg.star_sign_add_show]: { starSignAddAttr: Opens<'StarSignInfoView'> };

  // Draws
  [ServerMsg.summon_artifact]: WishAnswer;
  [ServerMsg.summon_limit]: Opens<'RecruitResultView'>;
  [ServerMsg.summon_record]: Opens<'RecruitRecordView'>;
  [ServerMsg.summon_artifact_record]: Opens<'RecruitRecordView'>;
  [ServerMsg.double_dan_draw]: Rewards;
  [ServerMsg.double_dan_draw_record]: { doubleDanDrawRecord?: any[] };
  [ServerMsg.spring_draw]: Rewards;
  [ServerMsg.spring_draw_record]: { springDrawRecord?: any[] };

  // Arenas and side modes
  [ServerMsg.barrier_fight_end]: { pkgShow?: S.Flag };
  [ServerMsg.arena_show]: Opens<'ArenaView'>;
  [ServerMsg.arena_opponent_show]: Opens<'ArenaSelectView'>;
  [ServerMsg.arena_opponent_refresh]: Opens<'ArenaSelectView'>;
  [ServerMsg.arena_defend_record]: Opens<'ArenaRecordView'>;
  [ServerMsg.arena_rank_reward]: { rank: number };
  /**
   * Two sources in one answer: the settlement list of the result window, and the list and rank
   * that the arena's state also holds.
   */
  [ServerMsg.arena_fight_end]: Pick<Opens<'ArenaResultView'>, 'settlementList'> & Pick<S.ArenaData, 'list' | 'myRank'>;
  /**
   * `_type` is part of the window's data but not of the answer, so whoever opens the window
   * supplies it.
   */
  [ServerMsg.ranking_match]: Omit<Opens<'ArenaCrossAnimView'>, '_type'>;
  [ServerMsg.ranking_fight_end]: Opens<'ArenaCrossFightEndView'>;
  [ServerMsg.tower_config]: Record<'towers' | 'big', any>;
  [ServerMsg.tower_rank]: Opens<'TowerRankView'>;
  [ServerMsg.tower_troop]: Opens<'TowerCommendView'>;
  [ServerMsg.dark_show]: S.DarkData;
  [ServerMsg.dark_rank]: Opens<'DarkRankView'>;
  [ServerMsg.dark_sweep_show]: Opens<'DarkClearView'>;
  /**
   * `equips` has the type of the fight's `airDrop`, under another name.
   */
  [ServerMsg.dark_fight_show]: { equips: HordeFight['airDrop']; battleId: string; url: string };
  [ServerMsg.sanctum_show]: S.SanctumData;
  /**
   * `Required` makes the field certain here, even if the state leaves it optional.
   */
  [ServerMsg.sanctum_choose_buff]: Required<Pick<S.SanctumData, 'chooseBuffsInfo'>>;

  // Guild
  [ServerMsg.guild_search]: { guildSearchList?: Opens<'GuildInfoView'>[] };
  [ServerMsg.guild_request_record]: Opens<'GuildApplyView'>;
  [ServerMsg.guild_verify_request]: Opens<'GuildApplyView'>;
  [ServerMsg.guild_hunting_record]: Opens<'GuildTrialsRecordView'>;
  [ServerMsg.guild_hunting_rank]: Opens<'GuildTrialsRankView'>;
  [ServerMsg.guild_war_fight_show]: EnemyHeroes;
  [ServerMsg.guild_war_show]: WarChange;
  [ServerMsg.guild_war_score_show]: WarChange;
  [ServerMsg.guild_war_score_got]: WarChange;
  [ServerMsg.guild_war_commit_record]: WarChange;
  [ServerMsg.guild_war_buy_cnt]: WarChange;
  /**
   * The same change as the other war requests, with the record window's data beside it under its
   * own key.
   */
  [ServerMsg.guild_war_record]: WarChange & { warRecord: Opens<'GuildWarRecordView'> };
  [ServerMsg.guild_war_rank]: Opens<'GuildWarRankView'>['guildData'];
  [ServerMsg.guild_war_revenge]: { pos: number; guildName: string };
  [ServerMsg.guild_war_reward]: { mailDot: S.Flag };
  [ServerMsg.gvg_defend_show]: { troop: S.Troop };
  [ServerMsg.gvg_fight_show]: { enemyHeroes: EnemyHeroes; troop: S.Troop };
  [ServerMsg.gvg_player_record]: Omit<Opens<'GVGDefendView'>, 'playerData'>;
  [ServerMsg.gvg_contribute]: Opens<'GVGContributeView'>;
  [ServerMsg.gvg_record]: { record: Opens<'GVGRecordView'> };

  [ServerMsg.smithy_illustrate_attr]: Bonus;
  [ServerMsg.smithy_shelf_attr]: Bonus;

  // Events
  [ServerMsg.thousands_got]: Rewards & { thousands: any; thousandsDot: number };
  [ServerMsg.double_dan_instance_show]: Opens<'DEggTrialView'>;
  [ServerMsg.try_fight_show]: TrialFight;
  [ServerMsg.trial_rank]: Opens<'LimitRecruitBossRankView'>;
  [ServerMsg.linkage_pass_show]: Passport;
  [ServerMsg.linkage_pass_got]: Passport;
  [ServerMsg.linkage_pass_got_all]: Passport;
  [ServerMsg.linkage_buy_score]: Passport;
  [ServerMsg.linkage_task_show]: Opens<'LKBPTaskView'>;
  [ServerMsg.linkage_task_got]: { dot?: S.Flag };
  [ServerMsg.linkage_challenge_rank]: Opens<'LKBossRankView'>;
  [ServerMsg.linkage_explore_rank]: Opens<'LKDigRankView'>;
  [ServerMsg.linkage_buy_package]: Opens<'LKGiftView'>;
  /**
   * Nested and incomplete: `type` and `timeNum` are not in the answer and must be added for the
   * window.
   */
  [ServerMsg.linkage_jigsaw_open]: { linkageFragmentInfo: Omit<Opens<'LKPuzzleGotView'>, 'type' | 'timeNum'> };
  [ServerMsg.linkage_shop_show]: Opens<'LKShopView'>;
}

/**
 * `keyof` a union gives only the keys that all members share. The condition is always true and
 * serves to take the members one by one: `{ rank: number } | { status: number }` gives `'rank' |
 * 'status'`, where plain `keyof` gives `never`.
 */
type FieldOf<Answer> = Answer extends unknown ? keyof Answer : never;
/** Of a path that is known only while the game runs, anything may come that some answer has. */
type AnyAnswer = { [Field in FieldOf<StateAnswer | Answers[keyof Answers]>]?: any };

/**
 * A plain `string`, or a union holding every `RequestPath`, gets the loose type. A single path
 * gets the state's fields, all optional, plus its own entry: for `pay_check` that makes `orderNo`
 * certain. A path without an entry gets `unknown`, which adds nothing to an intersection, so
 * reading a field outside the state is a compile error.
 */
export type AnswerOf<Path extends string> = string extends Path
  ? AnyAnswer
  : RequestPath extends Path
    ? AnyAnswer
    : Partial<StateAnswer> & (Path extends keyof Answers ? Answers[Path] : unknown);
