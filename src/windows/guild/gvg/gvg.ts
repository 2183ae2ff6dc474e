/** The tournament as the client knows it: two fleets, their ships and what they have plundered. */
import { DataCfg } from '../../../data/DataCfg';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import type { GVGData, GVGMember } from '../../../data/state';
import type { Component } from '../../../engine';
import { act } from '../../../manager/act';
import { features } from '../../../manager/features';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import { EGVGStageType } from './stages';

/** Kinds of ships, and of the rows of a fleet. */
export enum EGVGShipType {
  Kind0,
  /** Leaders. */
  Kind1,
  /** The elite. */
  Kind2,
  /** The row that names the guild. */
  Kind3 = -1,
}

export enum Page {
  own,
  enemy,
}

export type Fleet = GVGData['gvgMembers'][string];

/** A member's ship with its place in the fleet. */
export interface Ship extends GVGMember {
  kind: EGVGShipType;
  gid: number;
}

const IN_A_ROW = 3;

export const getGVGStage = (): EGVGStageType => GameData.GVGData.gvg?.stage ?? EGVGStageType.noSignUp;

/** Where the round lies on the map, from 0. */
export const getGVGRound = (): number => Math.max(0, [0, 16, 8, 4, 2].indexOf(GameData.GVGData.gvg?.round ?? 0));

const ownId = () => Number(GameData.GuildData.guildBasic?.id);

export const fleetOf = (page: Page): Fleet | undefined =>
  Object.entries(GameData.GVGData.gvgMembers ?? {}).find(
    ([gid]) => (Number(gid) === ownId()) === (page === Page.own),
  )?.[1];

export function kindAt(place: number): EGVGShipType {
  const { gvgLeaderNums, gvgEliteNums } = DataCfg.constConfig;
  if (place < gvgLeaderNums) return EGVGShipType.Kind1;
  return place < gvgLeaderNums + gvgEliteNums ? EGVGShipType.Kind2 : EGVGShipType.Kind0;
}

export interface FleetRow {
  kind: EGVGShipType;
  page: Page;
  fleet: Fleet;
  ships: Ship[];
}

/** A fleet in rows of three, by kind, the sunk ones last; the first row names the guild. */
export function getGVGStageList(page: Page): FleetRow[] {
  const fleet = fleetOf(page);
  if (!fleet) return [];
  const ships = fleet.mbs.map((member, place) => ({ ...member, kind: kindAt(place), gid: fleet.gid }));
  const rows: FleetRow[] = [{ kind: EGVGShipType.Kind3, page, fleet, ships: [] }];
  for (const kind of [EGVGShipType.Kind1, EGVGShipType.Kind2, EGVGShipType.Kind0]) {
    const own = ships.filter((ship) => ship.kind === kind);
    const sorted = [...own.filter(({ s }) => s > 0), ...own.filter(({ s }) => s <= 0)];
    for (let i = 0; i < sorted.length; i += IN_A_ROW) {
      rows.push({ kind, page, fleet, ships: sorted.slice(i, i + IN_A_ROW) });
    }
  }
  return rows;
}

const lootOf = (page: Page) => fleetOf(page)?.mbs.reduce((sum, { gs }) => sum + gs, 0) ?? 0;
export const getGVGScore = () => ({ myScore: lootOf(Page.own), enemyScore: lootOf(Page.enemy) });

/** The own share of what was plundered. */
export const shareOf = (own: number, enemy: number): number => (own + enemy > 0 ? own / (own + enemy) : 0.5);

const ownShip = () => fleetOf(Page.own)?.mbs.find(({ u }) => u === GameData.PlayerData.uid);
export const getMyAtkNum = (): number => ownShip()?.fc ?? 0;

/** Tells why the player cannot attack; whoever joined after the pairing has to wait. */
export function isOutOfAttacks(): boolean {
  if (getMyAtkNum() > 0) return false;
  Toast.show(t(ownShip() ? 'ZCDB_BATTLE_TIPS_1' : 'ZCDB_BATTLE_TIPS_3'));
  return true;
}

/** What a victory over a ship brings. */
export function plunderOf(kind: EGVGShipType): number {
  const { gvgWinLeaderGets, gvgWinEliteGets, gvgWinGets } = DataCfg.constConfig;
  if (kind === EGVGShipType.Kind1) return gvgWinLeaderGets;
  return kind === EGVGShipType.Kind2 ? gvgWinEliteGets : gvgWinGets;
}

export const getGVGRewardData = () => DataCfg.gvgBattleRewards.filter(({ type }) => type === 1);

/** By plunder, then by power; their kinds stay those of the fleet. */
export const getContributeList = (members: readonly GVGMember[]): Ship[] =>
  members
    .map((member, place) => ({ ...member, kind: kindAt(place), gid: ownId() }))
    .sort((a, b) => b.gs - a.gs || b.p - a.p);

export const openGVGContributeView = (owner: Component): void =>
  act(owner, {
    get: ServerMsg.gvg_contribute,
    then: (data) => ViewManager._ins.showView(ViewType.GVGContributeView, { data }),
  });

export const openGVGRecordView = (owner: Component): void =>
  act(owner, {
    get: ServerMsg.gvg_record,
    then: ({ record: data }) => ViewManager._ins.showView(ViewType.GVGRecordView, { data }),
  });

const editable = [EGVGStageType.noSignUp, EGVGStageType.signUp, EGVGStageType.prepare];
features.canChangeGVGTroop = () => editable.includes(getGVGStage());
