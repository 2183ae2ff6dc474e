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
