/** What the guild's windows share, and what the rest of the game asks of the guild. */
import { EventCenter } from '../../base/EventCenter';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { GuildStatus, PlayInfoType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import type { GuildMember } from '../../data/state';
import { FuncMain, FuncModel, isUnlockFunction, lockText } from '../../data/unlock';
import type { Component } from '../../engine';
import { act } from '../../manager/act';
import { chat } from '../../manager/chatHooks';
import { features } from '../../manager/features';
import { returnToHub, showPlayerInfoView } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';

export enum GuildMemberPost {
  Master = 1,
  Elite,
  Member,
}

export const BADGES = 14;
export const NAME_LENGTH = 14;
export const NOTICE_LENGTH = 100;

/** Hands back true when the guild's own window has opened. */
export function openGuildView(onEnd?: (opened?: boolean) => void): void {
  if (!isUnlockFunction(FuncModel.Main, FuncMain.Guild)) {
    Toast.show(lockText(FuncModel.Main, FuncMain.Guild));
    onEnd?.();
    return;
  }
  const end = () => onEnd?.();
  if (isHasGuild()) ViewManager._ins.showView(ViewType.GuildView, { onShown: () => onEnd?.(true), onFail: end });
  else ViewManager._ins.showView(ViewType.GuildJoinView, { onShown: end, onFail: end });
}

/** From a window that had taken its place. The player may have been sent away meanwhile. */
export function returnToGuild(): void {
  if (isHasGuild()) ViewManager._ins.showView(ViewType.GuildView);
  else returnToHub();
}

/** The player has just come into a guild: its window takes the place of those that led there. */
export function enterGuild(): void {
  openGuildView(() => {
    const waysIn = [ViewType.GuildInfoView, ViewType.GuildCreateView, ViewType.GuildJoinView];
    for (const type of waysIn) ViewManager._ins.destroyView(type);
  });
  chat.reloadHubLines(() => EventCenter.dispatchEvent(EventConst.CHAT_MAIN_UPDATE));
}

// Membership and rights

export const isHasGuild = (): boolean => !!GameData.GuildData.guildBasic?.id;

export const getGuildMemberInfo = (uid: number): GuildMember | null =>
  GameData.GuildData.guildMember?.find(({ u }) => u === uid) ?? null;

/** The player's own record, as far as the other one is a fellow member. */
export const getGuildSelfData = (uid: number): GuildMember | null =>
  getGuildMemberInfo(uid) && getGuildMemberInfo(GameData.PlayerData.uid);

export const isCanAppointAndTransfer = (uid: number, self: GuildMember | null): boolean =>
  uid !== GameData.PlayerData.uid && self?.post === GuildMemberPost.Master;

export const isCanBanish = (uid: number, self: GuildMember | null, post: unknown): boolean =>
  uid !== GameData.PlayerData.uid &&
  (self?.post === GuildMemberPost.Master ||
    (self?.post === GuildMemberPost.Elite && Number(post) === GuildMemberPost.Member));

export function showMemberCard(uid: number) {
  return showPlayerInfoView(PlayInfoType.Guild, uid, getGuildMemberInfo(uid)?.post);
}

// Texts

/** Of another guild, or without an argument of the own one. */
export const getTipNotice = (notice = GameData.GuildData.guildBasic?.notice): string => notice || t('GUILD_17');

export function getGuildJoinLimits(id: number): string {
  const rows = DataCfg.guildJoinLimits;
  return t('UI_HERO_2', (rows.find((row) => row.id === id) ?? rows[0])?.teamLevel ?? 1);
}

const statusTexts: Record<GuildStatus, TextKey> = {
  [GuildStatus.CanJoin]: 'GUILD_6',
  [GuildStatus.CanApply]: 'GUILD_7',
  [GuildStatus.Applied]: 'GUILD_8',
  [GuildStatus.Cannot]: 'GUILD_9',
};
export const getBtnStatusLab = (status: GuildStatus): string => (statusTexts[status] ? t(statusTexts[status]) : '');
export const canAskToJoin = (status: GuildStatus): boolean =>
  status === GuildStatus.CanJoin || status === GuildStatus.CanApply;

// Chests

export const getGuildHelpByUid = (uid: number) => GameData.GuildData.guildAskList?.find((ask) => ask.uid === uid);

export const mayAskForHelp = (): boolean => !GameData.GuildData.guildAskCoolDown && !GameData.GuildData.guildAskExist;

/** Loads the open chests. */
export function loadAsks(owner: Component, then: () => void): void {
  act(owner, {
    get: ServerMsg.guild_ask_list,
    then: () => {
      if (!getGuildHelpByUid(GameData.PlayerData.uid)) GameData.GuildData.guildAskExist = 0;
      then();
    },
  });
}

/** Opens the player's own chest when the others have done their part. */
export function collectChest(owner: Component, then: () => void): void {
  if (!GameData.GuildData.guildAskFullDot) return;
  GameData.GuildData.guildAskFullDot = 0;
  act(owner, { post: ServerMsg.guild_ask_got, reward: true, then });
}

/** The details of any guild. */
export function openGuildInfo(owner: Component, gid: number): void {
  act(owner, {
    post: ServerMsg.guild_search,
    body: { gid },
    then: ({ guildSearchList }) => {
      const data = guildSearchList?.[0];
      if (data) ViewManager._ins.showView(ViewType.GuildInfoView, { data });
    },
  });
}

export const getGuildTrialsBossInfo = () => DataProxy.getGuildBossCfg(GameData.GuildData.guildHuntingInfo?.bossSort);

Object.assign(features, {
  openGuildView,
  guildRights(uid: number, post: unknown) {
    const self = getGuildSelfData(uid);
    return { manages: isCanAppointAndTransfer(uid, self) || isCanBanish(uid, self, post) };
  },
});
