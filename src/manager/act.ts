/**
 * The one road to the server. Windows, cells and other components ask through `act`; what belongs to no window through
 * `ask`. Every request is settled exactly once, whatever becomes of it:
 *
 * - One at a time for each thing asked: a second tap does nothing, and who else asks the same hears the same answer.
 * - While the player waits nothing else can be tapped, and after 0.3 s a sign says so; not for what is `quiet` or `aside`.
 * - The answer is merged and kept before anything is told, shown or drawn, also when the window has closed.
 * - A request whose answer got lost goes out again by itself. If nothing comes then either, it stays in doubt what the
 *   server has done: the same wish is the same request again, which the server does once and answers as the first time.
 *   What has cost tickets meanwhile is asked for as soon as the line is well.
 *
 *     act(this, {
 *       post: ServerMsg.hero_reset,
 *       body: { h: heroId },
 *       reward: true,
 *       event: EventConst.HERO_VIEW_UPDATE,
 *       then: () => this.close(),
 *     });
 */
import { BaseView } from '../base/BaseView';
import { EventCenter, type PlainEvent } from '../base/EventCenter';
import type { AnswerOf, Foreign } from '../data/answers';
import { DataProxy } from '../data/DataProxy';
import { type Holders, keepWhole } from '../data/GameData';
import { type GetPath, type PostPath, ServerMsg } from '../data/ServerMsg';
import { type Component, type Node, safely } from '../engine';
import { ComButton } from '../module/exBtn/ComButton';
import { formBody } from '../module/tools/form';
import { type AnswerEnvelope, Http, nextMoment } from './network/Http';
import { isQuestion, isSetting, renewedBy, ticketFor } from './network/requestKinds';
import { perLogin } from './network/session';
import { getRewardShow } from './rewardQueue';
import { ViewManager } from './ViewManager';
import { ViewType } from './ViewType';

type Fields = Parameters<typeof formBody>[0];

export interface Act<Get extends GetPath = GetPath, Post extends PostPath = PostPath, Answer = AnswerOf<Get | Post>> {
  /** The request's path, by its method. */
  get?: Get;
  post?: Post;
  body?: Fields;
  /** Puts into the state what the merge doesn't know, before anything is told or drawn. */
  keep?: (answer: Answer) => void;
  /** Told to everybody once the state is right. */
  event?: PlainEvent | readonly PlainEvent[];
  /** What the answer gives is shown in the reward pop-up. */
  reward?: boolean;
  /** Draws. Only while the asking window is still open as it was. */
  then?: (answer: Answer) => void;
  /** After a success, whatever has become of the window. */
  done?: (answer: Answer) => void;
  /** Refused, with the envelope, or lost, without; only while the asking window is still open as it was. */
  fail?: (envelope?: AnswerEnvelope) => void;
  /** Last, in every outcome: gives back what the asker holds. */
  end?: () => void;
  /** Asked by a timer or a push, not by the player: no sign of waiting, and no word when it fails. */
  quiet?: boolean;
  /** Everything else can be tapped meanwhile: the asker keeps taps from itself. */
  aside?: boolean;
}

/** What is asked, whatever it is. */
type AnyAct = Act<GetPath, PostPath, any>;

interface Caller {
  request: AnyAct;
  owner?: Component;
  isThere: () => boolean;
  stopWaiting: () => void;
}

/** A request whose answer got lost: only its own answer tells what it has changed. */
interface Doubt {
  path: string;
  caller: Caller;
  time: number;
  /** How many the player had of what pays for it. */
  tickets: number;
}

/** The answers that are not merged. */
const foreign: Record<keyof Foreign, true> = {
  [ServerMsg.basic_hook]: true,
  [ServerMsg.basic_log]: true,
  [ServerMsg.basic_get_server_open_info]: true,
  [ServerMsg.user_login]: true,
  [ServerMsg.player_user_detail]: true,
  [ServerMsg.ranking_robot_detail]: true,
  [ServerMsg.dark_user_detail]: true,
  [ServerMsg.guild_war_fight_show]: true,
  [ServerMsg.guild_war_guild_name]: true,
  [ServerMsg.friend_fight_show]: true,
  [ServerMsg.linkage_explore_fight_show]: true,
};

/** The answers that are a whole record of the state themselves. */
const records: { readonly [path: string]: keyof Holders } = {
  [ServerMsg.sanctum_show]: 'SanctumData',
  [ServerMsg.dark_show]: 'DarkData',
  [ServerMsg.linkage_show]: 'linkageData',
};

const line = perLogin(() => ({
  /** Who waits for the answer to a request that is on its way, by the request. */
  flights: new Map<string, Caller[]>(),
  /** By the request. */
  doubts: new Map<string, Doubt>(),
  /** What the player owns may have changed unseen. */
  isBehind: false,
}));

/** Asks on behalf of a window, a cell or another component. */
export function act<Get extends GetPath = never, Post extends PostPath = never>(
  owner: Component,
  request: Act<Get, Post>,
): void {
  const window = windowOf(owner);
  const opening = window?.opening;
  send(request, window, owner, () => owner.isValid && window?.opening === opening);
}

/** Asks on behalf of nobody who could close. */
export function ask<Get extends GetPath = never, Post extends PostPath = never>(request: Act<Get, Post>): void {
  send(request);
}

function windowOf(owner: Component): BaseView | null {
  if (owner instanceof BaseView) return owner;
  for (let node: Node | null = owner.node; node; node = node.parent) {
    const window = node.getComponent(BaseView as never) as BaseView | null;
    if (window) return window;
  }
  return null;
}

let isBackground = false;

/** What is asked for in here nobody waits for: timers, countdowns and pushes run so. */
export function inBackground(run: () => void): void {
  const before = isBackground;
  isBackground = true;
  try {
    run();
  } finally {
    isBackground = before;
  }
}

function send(asked: AnyAct, window?: BaseView | null, owner?: Component, isThere = () => true): void {
  const request = isBackground ? { quiet: true, ...asked } : asked;
  const { path, form, key, changes } = describe(request);
  const callers = line.now.flights.get(key);
  const isSame = (other: Caller) => !!owner && other.owner === owner && other.isThere();
  if (callers && (changes || callers.some(isSame))) {
    // A second tap. Whoever belongs to no window may wait for a word all the same.
    if (!owner) safely(request.fail);
    safely(request.end);
    return;
  }
  const isSeen = !request.quiet && !request.aside;
  const stopWaiting = isSeen ? ViewManager._ins.awaiting.take(window) : () => undefined;
  if (isSeen) ComButton.keepLock();
  const caller: Caller = { request, owner, isThere, stopWaiting };
  if (callers) {
    callers.push(caller);
    if (!request.quiet) Http._ins.hurry(path, form);
  } else fly([caller]);
}

function describe({ get, post, body }: AnyAct) {
  const path = (post ?? get)!;
  const form = body ? formBody(body) : '';
  const method: 'GET' | 'POST' = post ? 'POST' : 'GET';
  return { path, form, method, key: `${method} ${path}?${form}`, changes: !!post && !isQuestion(path) };
}

/** Sends the first one's request; all hear the answer. */
function fly(callers: Caller[]): void {
  const { request } = callers[0]!;
  const { path, form, method, key, changes } = describe(request);
  const { flights, doubts } = line.now;
  flights.set(key, callers);
  const isQuiet = () => callers.every(({ request }) => request.quiet);
  const doubt = doubts.get(key);
  const time = doubt?.time ?? nextMoment();
  const settle = (tell: () => void) => {
    flights.delete(key);
    if (!isQuiet()) ComButton.setLock(false);
    tell();
    release(callers);
  };
  const success = (answer: any) => {
    doubts.delete(key);
    const renewed = renewedBy(path);
    if (renewed) forgetDoubts(`POST ${renewed}`);
    // What this has cost hides what the lost ones of its kind have.
    for (const other of doubts.values()) if (other.path === path) other.tickets = 0;
    // It says how things stood when it was given first.
    if (doubt) line.now.isBehind = true;
    settle(() => share(path, callers, answer ?? {}));
  };
  const error = (envelope?: AnswerEnvelope) => {
    // An answer without what it should tell refuses nothing.
    const refusal = envelope?.errcode ? envelope : undefined;
    if (envelope) doubts.delete(key);
    else if (changes && !isSetting(path))
      doubts.set(key, doubt ?? { path, caller: callers[0]!, time, tickets: ticketsLeft(path) });
    line.now.isBehind ||= changes && !refusal;
    settle(() => refuse(callers, refusal));
  };
  const options = { time, quiet: isQuiet() };
  if (method === 'GET') Http._ins.getReq(path, form, success, error, options);
  else Http._ins.postReq(path, form, success, error, options);
}

function release(callers: readonly Caller[]): void {
  for (const { request, stopWaiting } of callers) {
    safely(request.end);
    stopWaiting();
  }
}

function refuse(callers: readonly Caller[], envelope?: AnswerEnvelope): void {
  for (const { request, isThere } of callers) if (isThere()) safely(request.fail, envelope);
}

/** State first, then the news, then what is seen. */
function share(path: string, callers: readonly Caller[], answer: any): void {
  const requests = callers.map(({ request }) => request);
  if (!(path in foreign)) safely(DataProxy.updateData, answer);
  if (records[path]) keepWhole(records[path], answer);
  for (const { keep } of requests) safely(keep, answer);
  for (const event of new Set(requests.flatMap(({ event }) => event ?? []))) EventCenter.dispatchEvent(event);
  if (requests.some(({ reward }) => reward)) safely(getRewardShow, answer);
  for (const { request, isThere } of callers) if (isThere()) safely(request.then, answer);
  for (const { done } of requests) safely(done, answer);
  catchUp();
}

/** An answer has come, so the line is well again. What got lost meanwhile may have cost something. */
function catchUp(): void {
  if (!line.now.isBehind) {
    askForPaid();
    return;
  }
  line.now.isBehind = false;
  const fail = (refusal?: AnswerEnvelope) => {
    line.now.isBehind = !refusal;
  };
  ask({ post: ServerMsg.player_resource, quiet: true, fail });
}

/**
 * Without his tickets the player would pay with something else at the next tap. That is another request, and the same
 * thing would be sold twice: so what has cost tickets goes out again, and tells what it gave. What never arrived has cost
 * none, and waits for him; so do two of a kind, of which nobody knows which one was paid for, and what gets lost again. The
 * window that shows it must not cover a battle.
 */
function askForPaid(): void {
  if (ViewManager._ins.isWanted(ViewType.FightView)) return;
  const doubts = [...line.now.doubts.values()];
  const isAlone = ({ path }: Doubt) => doubts.filter((other) => other.path === path).length === 1;
  const paid = doubts.find((doubt) => ticketsLeft(doubt.path) < doubt.tickets && isAlone(doubt));
  if (!paid) return;
  paid.tickets = 0;
  const { request, owner, isThere } = paid.caller;
  send({ ...request, quiet: true, fail: undefined, end: undefined }, null, owner, isThere);
}

const ticketsLeft = (path: string): number => DataProxy.getResourceCnt(ticketFor(path) ?? '');

/** What requests name stands for other things now, in an area or, on a new day, everywhere. */
export function forgetDoubts(area = ''): void {
  for (const key of line.now.doubts.keys()) if (key.startsWith(area)) line.now.doubts.delete(key);
}
