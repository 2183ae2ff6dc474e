/*
 * Turns a rule's "no" into an exception that carries a reason, a code and a text for the player.
 * Rules call `demand` or `refuse` with a key of `texts`, which throws a `Refusal` and so ends the
 * rule at that point. Whoever catches it reads `code` and asks `in` for the wording, so the
 * language matters only then.
 */
import { toTraditional } from '../src/module/i18n/phraseTables';

/** A text that the server writes itself: English and simplified Chinese. */
export type Wording = readonly [english: string, chinese: string];

/**
 * Traditional Chinese is made from the simplified text, so a wording needs two entries for three
 * languages. Any code other than "zh" and "tw" gets English.
 */
export function inLanguage([english, chinese]: Wording, language: string): string {
  if (language === 'zh') return chinese;
  return language === 'tw' ? toTraditional(chinese) : english;
}

/** What players are told when the server says no. */
const texts = {
  malformed: ['The request could not be read.', '请求格式有误。'],
  unknown: ["The server doesn't know this request.", '服务器不认识该请求。'],
  notBuilt: ['This feature is not open yet.', '该功能尚未开放。'],
  failed: ['Something went wrong on the server.', '服务器出错了。'],
  expired: ['Your login has expired.', '登录已过期。'],
  locked: ['This feature is still locked.', '该功能尚未解锁。'],
  short: ["You don't have enough for this.", '所需材料不足。'],
  noDiamonds: ['Insufficient Diamonds', '钻石不足'],
  noneLeft: ['Insufficient remaining count', '剩余次数不足'],
  renewed: ['The goods have just changed. Take another look.', '商品刚刚刷新，请重新查看。'],
  cooling: ['Cooldown in progress', '正在冷却中'],
  notOwned: ["You don't own this hero yet.", '你还没有该英雄。'],
  owned: ['You already own this hero.', '你已拥有该英雄。'],
  atTop: ['The highest level has been reached.', '已达到最高等级。'],
  teamLevel: ['Hero level has reached the battle team level', '英雄等级已达到战队等级'],
  claimed: ['This reward has already been claimed.', '奖励已领取。'],
  notDone: ['This is not finished yet.', '尚未完成。'],
  notBegun: ['This battle has not begun, or it is over.', '战斗尚未开始或已经结束。'],
  over: ['This event is over.', '活动已结束。'],
  wrongStage: ['Your progress has changed. Please try again.', '关卡进度已变化。'],
  lit: ['This shrine is lit already.', '该神坛已点亮。'],
  noTroop: ['No heroes deployed', '没有上阵英雄'],
  noItem: ["You don't have this item.", '你没有该道具。'],
  notUsable: ["This item can't be used.", '该道具无法使用。'],
  choose: ['Please choose the item to be redeemed', '请选择要兑换的道具'],
  noMail: ['This mail no longer exists.', '邮件不存在。'],
  badName: ["This name can't be used.", '该名字不可用。'],
  nameTaken: ['This name is already taken.', '该名字已被使用。'],
  badCode: ['This code is not valid.', '兑换码无效。'],
  noPlayer: ["This player can't be found.", '找不到该玩家。'],
  friendsFull: ['Friend list is full', '好友列表已满'],
  noGuild: ['You are not in any Velk.', '你还没有加入公会。'],
  inGuild: ['You already belong to a Velk.', '你已经加入了公会。'],
  guildGone: ["This Velk can't be found.", '找不到该公会。'],
  guildFull: ['This Velk is full', '该公会已满员'],
  noRight: ["Your rank in the Velk doesn't allow this.", '你的职位没有该权限。'],
  opened: ['Others have opened this chest already', '这个宝箱已经被大家打开了'],
  helped: ['You already helped with this chest', '你已经帮过这个宝箱了'],
  noProduct: ['This is not for sale.', '该商品不可购买。'],
  noOrder: ['Order not found.', '订单不存在。'],
  unclaimed: ['Please claim first what you have bought.', '请先领取已购买的商品。'],
  noZone: ['This server does not exist.', '该服务器不存在。'],
} satisfies Record<string, Wording>;

/**
 * `satisfies` keeps the keys of `texts` as literal types, so a misspelt reason does not compile.
 */
export type Reason = keyof typeof texts;

export const errorCode = { refused: 40001, silent: 40003, suspended: 40004, expired: 40005 } as const;

/** Thrown by a rule that says no. Nothing of the request stays. */
export class Refusal extends Error {
  constructor(
    readonly reason: Reason,
    readonly code: number = errorCode.refused,
    /** Stands in place of the reason's text. */
    readonly text?: string,
  ) {
    // The error's message is the bare key, such as "noTroop", unless a text was given. Players get
    // their wording from `in`.
    super(text ?? reason);
  }

  /**
   * A text of its own is returned as it is, whatever the language, so the thrower has to have it
   * translated already.
   */
  in(language: string): string {
    return this.text ?? inLanguage(texts[this.reason], language);
  }
}

/**
 * Uses the code `refused`; another code takes a `new Refusal`. The type `never` tells the compiler
 * that nothing after the call runs.
 */
export function refuse(reason: Reason): never {
  throw new Refusal(reason);
}

/** Refuses when the condition does not hold. */
export function demand(condition: unknown, reason: Reason): asserts condition {
  // Tests for truthiness, so 0, null and undefined refuse as well. Afterwards the compiler takes
  // the condition as true: a value that came from `find` can be used without a further check.
  if (!condition) refuse(reason);
}
