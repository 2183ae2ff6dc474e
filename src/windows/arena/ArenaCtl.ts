/** What the arena does for its windows and for the rest of the game. */
import { EventCenter } from '../../base/EventCenter';
import type { AnswerOf } from '../../data/answers';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import type { RewardItem } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import { ticketReminder } from '../../data/ticketReminder';
import { FuncMain, FuncModel, isUnlockFunction } from '../../data/unlock';
import type { Component } from '../../engine';
import { act, ask } from '../../manager/act';
import { features } from '../../manager/features';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { formatNum } from '../../module/tools/numbers';

/** Sent with a fight. */
export enum ArenaFightType {
  challenge = 'challenge',
  revenge = 'revenge',
}

/** The merge doesn't know these. An answer that says nothing changes nothing. */
export function keepLadder({ list, myRank, defendTroop }: AnswerOf<typeof ServerMsg.arena_show>): void {
  if (list) Object.assign(GameData.ArenaData, { list, myRank, defendTroop });
}

export function openArenaView(onEnd?: () => void): void {
  onEnd?.();
  ask({ get: ServerMsg.arena_show, keep: keepLadder, done: () => ViewManager._ins.showView(ViewType.ArenaView) });
}

export function openArenaRecordView(): void {
  ask({
    get: ServerMsg.arena_defend_record,
    done: (data) => ViewManager._ins.showView(ViewType.ArenaRecordView, { data }),
  });
}

/** Tells the player once that his tickets are full; otherwise, or when he declines, the action goes on. */
export function isPopUseArenaTickView(goOn: () => void): void {
  const isFull = DataProxy.getResourceCnt(ResourceType.ArenaTicket) >= GameData.ArenaData.arenaTicketLimit;
  if (!isFull || !isUnlockFunction(FuncModel.Main, FuncMain.PVP) || ticketReminder.isShown) {
    goOn();
    return;
  }
  ticketReminder.shown();
  ViewManager._ins.showView(ViewType.FightTipView, {
    data: { des: `${t('JJC_INFO_3')}\n\n${t('JJC_INFO_4')}`, sureCall: () => openArenaView(), cancelCall: goOn },
    onFail: goOn,
  });
}

/** What a win against somebody of that power brings. */
export function getWinReward(power: number): RewardItem[] {
  const rows = DataCfg.arenaWinReward;
  const row =
    rows.find(({ playerFraction: [least = 0, most = Infinity] }) => power >= least && power <= most) ?? rows.at(-1);
  return row?.rewardType.map((type, i) => ({ type, num: row.rewardNum[i]! })) ?? [];
}

export const ticketLine = (): string =>
  `${formatNum(DataProxy.getResourceCnt(ResourceType.ArenaTicket))}/${GameData.ArenaData.arenaTicketLimit}`;

/** Sells tickets for diamonds; the windows that show them hear of it. */
export function buyTickets(owner: Component): void {
  const buy = (cnt: number) =>
    act(owner, { post: ServerMsg.arena_buy_ticket, body: { cnt }, reward: true, done: ticketsChanged });
  ViewManager._ins.showView(ViewType.ResourceAddView, {
    data: {
      buyCoin: ResourceType.Diamond,
      buyCoinNum: DataCfg.constConfig.arenaDiamondPayNum,
      resource: ResourceType.ArenaTicket,
      limitNum: GameData.ArenaData.arenaInfo.remainBuyCnt,
      clickBack: buy,
    },
  });
}
const ticketsChanged = () => EventCenter.dispatchEvent(EventConst.REFRESH_ARENAROLL);

Object.assign(features, { openArenaView, isPopUseArenaTickView });
