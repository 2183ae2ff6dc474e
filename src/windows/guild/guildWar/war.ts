/** The state of the guilds' war: how answers and pushes change it, and how the map shows it. */
import { EventCenter } from '../../../base/EventCenter';
import { Countdown } from '../../../data/Countdown';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import type { WarChange, WarStage } from '../../../data/records';
import { ServerMsg } from '../../../data/ServerMsg';
import type { GuildWarData } from '../../../data/state';
import type { Component } from '../../../engine';
import { act, ask } from '../../../manager/act';
import { features } from '../../../manager/features';
import { perLogin } from '../../../manager/network/session';
import { Toast, Toast3 } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import type { TextKey } from '../../../module/i18n/TextKey';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { getGuildMemberInfo } from '../GuildCtl';

/** Grades of battlefields; `Ground0` is none. */
export enum EGuildWarStageType {
  Ground0,
  Ground1,
  Ground2,
  Ground3,
  Ground4,
  Ground5,
  Ground6,
}

/** Whose a battlefield is, for the colour of its name. */
export enum EGuildWarStageNameType {
  normalStage,
  teamStage,
  enemyStage,
  myStage,
}

export const GUARD = -1;

const names: readonly (TextKey | '')[] = [
  '',
  'GUILD_181',
  'GUILD_189',
  'GUILD_190',
  'GUILD_191',
  'GUILD_192',
  'GUILD_140',
];
const guards: readonly (TextKey | '')[] = [
  '',
  'GUILD_138',
  'GUILD_193',
  'GUILD_194',
  'GUILD_195',
  'GUILD_196',
  'GUILD_140',
];
export const getStageName = (grade: number): string => t(names[grade] ?? '');
export const getStageOccupyName = (grade: number): string => t(guards[grade] ?? '');

export function getGuildWarNameType({ uid }: WarStage): EGuildWarStageNameType {
  if (uid === GameData.PlayerData.uid) return EGuildWarStageNameType.myStage;
  if (GameData.GuildWarData.enemy?.[uid]) return EGuildWarStageNameType.enemyStage;
  return getGuildMemberInfo(uid) ? EGuildWarStageNameType.teamStage : EGuildWarStageNameType.normalStage;
}

// Rows of the map

const IN_A_ROW = 5;

/** The best and the last battlefield stand alone, the others in rows of five. */
export function getGuildWarStageList(list: readonly WarStage[] = GameData.GuildWarData.list ?? []): WarStage[][] {
  const rows: WarStage[][] = [];
  let run: WarStage[] = [];
  for (const stage of list) {
    if ([EGuildWarStageType.Ground1, EGuildWarStageType.Ground6].includes(stage.battleGrade)) rows.push([stage]);
    else if (run.push(stage) === IN_A_ROW) {
      rows.push(run);
      run = [];
    }
  }
  return rows;
}
export const rowOf = (pos: number): number => Math.max(0, Math.ceil((pos - 1) / IN_A_ROW));

// Times

const stamp = (pos: number) => `guildWarStage${pos}`;

/** What keeps others off a battlefield, and for how many more seconds. */
export function timesOf({ pos, protect, fTime }: WarStage): { protect: number; fight: number } {
  const left = (seconds: number) => Countdown.left(stamp(pos), seconds);
  return protect > 0 ? { protect: left(protect), fight: 0 } : { protect: 0, fight: left(fTime) };
}

/** Tells the player why a battlefield cannot be fought for now; false when it can. */
export function isClosedNow(stage: WarStage): boolean {
  const { protect, fight } = timesOf(stage);
  if (fight > 0) Toast.show(t('GUILD_157'));
  else if (protect > 0) Toast3.show({ tip: t('GUILD_156'), time: formatTime(protect, TimeLabelType.HMS) });
  return fight > 0 || protect > 0;
}

/** Tells of the guild of whoever holds a battlefield, too. */
export function withGuild(owner: Component, stage: WarStage, then: (stage: WarStage) => void, quiet = false): void {
  if (stage.uid <= 0) {
    then(stage);
    return;
  }
  act(owner, {
    get: ServerMsg.guild_war_guild_name,
    body: { o: stage.uid },
    quiet,
    then: ({ name: gn }) => then({ ...stage, gn }),
  });
}

// State

function replaceStage(stage: WarStage): void {
  GameData.GuildWarData.list[stage.pos - 1] = stage;
  Countdown.received(stamp(stage.pos));
  EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWAR_STAGEUI, stage);
}

const has = <Value>(value: Value | null | undefined): value is Value => value !== undefined && value !== null;

/** Takes in what an answer or a push says of the war. */
export function refreshWarData(change: WarChange, redrawsMap = true): void {
  if (!change || change.flag === 1) return;
  const war = GameData.GuildWarData;
  const { list, before, after, pos, fightCnt, buyCost, score, occupyTime } = change;
  if (list) {
    war.list = list;
    for (const stage of list) Countdown.received(stamp(stage.pos));
  }
  if (has(pos)) war.pos = pos;
  if (before && war.list) replaceStage(before);
  if (after && war.list) {
    replaceStage(after);
    // Others move about on the map as well.
    if (after.uid === GameData.PlayerData.uid) {
      Object.assign(war, { pos: after.pos, medal: after.medalSpeed, score: after.scoreSpeed });
    }
  }
  if (has(buyCost)) war.buyCost = buyCost;
  if (has(fightCnt)) {
    war.fightCnt = fightCnt;
    EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWAR_CHALLENGE);
  }
  if (has(score)) war.rewarsScore = score;
  if (has(occupyTime)) war.occupyTime = occupyTime;
  for (const key of ['defendTroop', 'troop', 'got', 'record', 'enemy'] as const) {
    if (change[key]) Object.assign(war, { [key]: change[key] });
  }
  if (pos) war.pos = pos;
  takeDots(change);
  if (change.resource) DataProxy.updateData({ resource: change.resource });
  if (redrawsMap) EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWARVIEW);
}

function takeDots({ warScoreDot, warRecordDot, guildDot }: WarChange): void {
  const { warInfo } = GameData.GuildData;
  if (warInfo && has(warScoreDot)) warInfo.warScoreDot = warScoreDot;
  if (warInfo && has(warRecordDot)) warInfo.warRecordDot = warRecordDot;
  if (warInfo && (has(warScoreDot) || has(warRecordDot))) EventCenter.dispatchEvent(EventConst.REFRESH_GUILD_HALLVIEW);
  if (!has(guildDot)) return;
  GameData.GuildData.guildDot = guildDot;
  EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
}

/** The whole war, as the server knows it. */
export const warShow = { post: ServerMsg.guild_war_show, keep: refreshWarData } as const;

/** Loads the war and opens its map. */
const openGuildWarView = (onEnd?: () => void): void =>
  ask({
    ...warShow,
    done: () => ViewManager._ins.showView(ViewType.GuildWarView, { onShown: onEnd, onFail: onEnd }),
    fail: () => onEnd?.(),
  });

// Settlements

const confirming = perLogin(() => ({ isOn: false }));

/** What an ended occupation has brought, as long as the player has not seen it. */
export const settlement = (): GuildWarData['record'] | null => {
  const { record = {} } = GameData.GuildWarData;
  return !confirming.now.isOn && Object.keys(record).length > 0 ? record : null;
};

/** The server hands out the gains and names the next settlement. Until then none is shown, lest it pass unseen. */
export function confirmSettlement(): void {
  const { now } = confirming;
  now.isOn = true;
  ask({
    post: ServerMsg.guild_war_commit_record,
    keep(answer) {
      now.isOn = false;
      refreshWarData(answer);
    },
    reward: true,
    end() {
      now.isOn = false;
    },
  });
}

// Ways to the war's windows

export function openAddChallengeTip(): void {
  const { buyCost } = GameData.GuildWarData;
  const buy = () => {
    if (DataProxy.getResourceCnt(ResourceType.Diamond) < buyCost) {
      Toast.show(t('UI_STANDARD_73'));
      return;
    }
    ask({ post: ServerMsg.guild_war_buy_cnt, keep: refreshWarData, done: () => Toast.show(t('UI_STANDARD_71')) });
  };
  const data = { des: t('UI_FUNCTION_23', buyCost), showCloseBtn: true, callback: buy };
  ViewManager._ins.showView(ViewType.CommonTipView, { data });
}

export const openWarRankView = (): void =>
  ask({
    post: ServerMsg.guild_war_rank,
    body: { rt: 1 },
    done: (guildData) => ViewManager._ins.showView(ViewType.GuildWarRankView, { data: { guildData } }),
  });

export const openWarRewardView = (): void =>
  ask({
    get: ServerMsg.guild_war_score_show,
    keep: refreshWarData,
    done: () => ViewManager._ins.showView(ViewType.GuildWarRewardView),
  });

/** From another place of the game, by way of the guild's hall. */
function openGuildWarHall(onEnd?: () => void): void {
  const hall = ViewManager._ins.getViewComponent(ViewType.GuildView)?.hall;
  if (hall) hall.onClickWar(undefined, undefined, onEnd);
  else onEnd?.();
}

Object.assign(features, {
  openGuildWarView,
  openGuildWarHall,
  openGuildWarRank: openWarRankView,
  openGuildWarReward: openWarRewardView,
  refreshWarData,
  guildWarStageName: getStageName,
});
