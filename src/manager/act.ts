import type { BaseView } from '../base/BaseView';
import { EventCenter } from '../base/EventCenter';
import { DataProxy } from '../data/DataProxy';
import type { Component } from '../engine';
import { ComButton } from '../module/exBtn/ComButton';
import { formBody } from '../module/tools/form';
import { type ErrorCallback, Http } from './network/Http';
import { getRewardShow } from './openers';

type Fields = Parameters<typeof formBody>[0];

export interface Act<Answer = any> {
  /** The request's path, by its method. */
  get?: string;
  post?: string;
  body?: Fields;
  /** The answer is not merged into the player's state. */
  raw?: boolean;
  /** What the answer gives is shown in the reward pop-up. */
  reward?: boolean;
  /** Told to everybody after the merge. */
  event?: string | readonly string[];
  /** Runs only while the asking window is still open as it was. */
  then?: (answer: Answer) => void;
  /** Runs last, whatever has become of the window. */
  done?: (answer: Answer) => void;
  fail?: ErrorCallback;
}

const busy = new WeakMap<object, Set<string>>();

/**
 * Asks the server for something on behalf of a window or cell: one at a time for each request, whatever is tapped
 * meanwhile; then merge, events, rewards and redraw. The tap lock is free again in every outcome.
 */
export function act<Answer = any>(owner: Component, request: Act<Answer>): void {
  const path = (request.post ?? request.get)!;
  const running = busy.get(owner) ?? new Set<string>();
  busy.set(owner, running);
  if (running.has(path)) return;
  running.add(path);
  const opening = (owner as Partial<BaseView>).opening;
  const isThere = () => owner.isValid && (owner as Partial<BaseView>).opening === opening;
  const end = () => {
    running.delete(path);
    ComButton.setLock(false);
  };
  const succeed = (answer: any) => {
    end();
    if (!request.raw) DataProxy.updateData(answer);
    for (const event of [request.event ?? []].flat()) EventCenter.dispatchEvent(event);
    if (request.reward && answer?.rewards) getRewardShow(answer);
    if (isThere()) request.then?.(answer);
    request.done?.(answer);
  };
  const fail: ErrorCallback = (envelope) => {
    end();
    if (isThere()) request.fail?.(envelope);
  };
  const form = request.body ? formBody(request.body) : '';
  if (request.post) Http._ins.postReq(path, form, succeed, fail);
  else Http._ins.getReq(path, form, succeed, fail);
}
