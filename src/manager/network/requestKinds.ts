import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';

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

/** Said again, these set their value again, whatever was said in between: nobody has to know whether they were heard. */
const settings = new Set<string>([
  ServerMsg.barrier_update_troop,
  ServerMsg.arena_modify_troop,
  ServerMsg.ranking_modify_troop,
  ServerMsg.dark_troop_save,
  ServerMsg.dark_select_skill,
  ServerMsg.guild_war_defend,
  ServerMsg.gvg_defend,
  ServerMsg.guild_update,
  ServerMsg.hero_batch_star_tip,
  ServerMsg.summon_wish_list,
  ServerMsg.double_dan_wish_hero,
  ServerMsg.spring_wish,
  ServerMsg.smithy_auto_config,
  ServerMsg.smithy_material_change,
  ServerMsg.smithy_smithy_change,
  ServerMsg.setting_headImg,
  ServerMsg.setting_name,
  ServerMsg.setting_music,
  ServerMsg.setting_sound_effects,
]);
export const isSetting = (path: string): boolean => settings.has(path);

/** After these, the numbers that the named requests tell mean other things: other goods, another floor. */
const renewals: { readonly [path: string]: string } = {
  [ServerMsg.smithy_shop_refresh]: ServerMsg.smithy_silver_buy,
  [ServerMsg.linkage_explore_mode]: '/linkage-explore/',
  [ServerMsg.linkage_explore_next]: '/linkage-explore/',
};
/** The beginning of their paths. A battle that has begun is another one than the last, too. */
export const renewedBy = (path: string): string | undefined =>
  /fight-start$/.test(path) ? path.replace(/start$/, '') : renewals[path];

/** What pays for these as long as there is enough of it; after that they cost diamonds, or money. */
const tickets: { readonly [path: string]: string } = {
  [ServerMsg.summon_senior]: ResourceType.RecruitRoll,
  [ServerMsg.summon_limit]: ResourceType.LimitRoll,
  [ServerMsg.double_dan_draw]: ResourceType.RuneStone,
  [ServerMsg.spring_draw]: ResourceType.LuckyCoin,
  [ServerMsg.sanctum_use_healing_potion]: ResourceType.HealingPotion,
  [ServerMsg.shop_voucher_buy]: ResourceType.StarDiamond,
};
export const ticketFor = (path: string): string | undefined => tickets[path];
