/*
 * Tells whether a successful answer holds the one field that the game cannot do without. The table
 * maps a request path to that field, and the check looks the path up and tests the answer for it.
 */
import type { AnswerOf } from '../../data/answers';
import { type RequestPath, ServerMsg } from '../../data/ServerMsg';

/**
 * Ties each field to the answer type of its own path, so a name that this answer lacks does not
 * compile. Paths may be left out.
 */
type Table = { readonly [Path in RequestPath]?: keyof AnswerOf<Path> };

/** Without it the game could not go on from the answer. */
const required: Table = {
  [ServerMsg.user_login]: 'token',
  [ServerMsg.basic_hook]: 'url',
  [ServerMsg.pay_check]: 'orderNo',

  [ServerMsg.player_user_detail]: 'uid',
  [ServerMsg.ranking_robot_detail]: 'uid',
  [ServerMsg.dark_user_detail]: 'uid',
  [ServerMsg.smithy_show]: 'smithy',

  [ServerMsg.summon_ordinary]: 'rewards',
  [ServerMsg.summon_senior]: 'rewards',
  [ServerMsg.summon_limit]: 'rewards',
  [ServerMsg.summon_artifact]: 'rewards',
  [ServerMsg.double_dan_draw]: 'rewards',
  [ServerMsg.spring_draw]: 'rewards',

  [ServerMsg.barrier_show]: 'enemyHeroes',
  [ServerMsg.tower_show]: 'enemyHeroes',
  [ServerMsg.arena_fight_show]: 'enemyHeroes',
  [ServerMsg.fam_fight_show]: 'enemyHeroes',
  [ServerMsg.friend_fight_show]: 'enemyHeroes',
  [ServerMsg.guild_hunting_fight_show]: 'enemyHeroes',
  [ServerMsg.guild_war_fight_show]: 'heroes',
  [ServerMsg.gvg_fight_show]: 'enemyHeroes',
  [ServerMsg.double_dan_fight_show]: 'enemyHeroes',
  [ServerMsg.linkage_challenge_fight_show]: 'enemyHeroes',
  [ServerMsg.trial_fight_show]: 'enemyHeroes',
  [ServerMsg.dark_fight_show]: 'url',
  [ServerMsg.ranking_match]: 'rankingEnemyInfo',

  [ServerMsg.sanctum_choose_buff]: 'chooseBuffsInfo',
  [ServerMsg.star_sign_add_show]: 'starSignAddAttr',
  [ServerMsg.linkage_jigsaw_open]: 'linkageFragmentInfo',
  [ServerMsg.guild_war_record]: 'warRecord',
  [ServerMsg.gvg_record]: 'record',
};

/** Whether an answer that tells of a success says what it must. */
export const saysEnough = (path: string, answer: any): boolean => {
  // The cast allows a lookup by any string; a path without an entry gives undefined and passes
  // below.
  const field = (required as Record<string, string | undefined>)[path];
  // Only undefined counts as missing: for summon_senior, { rewards: [] } passes, while {} and a
  // null answer fail.
  return !field || answer?.[field] !== undefined;
};
