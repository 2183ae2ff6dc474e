/*
 * Plays through the mail and task windows against a test player and checks which rows change when
 * answers come late, out of step or not at all. Each test opens a window with data from
 * `play.player.ask`, calls the view's own handlers and then waits with `until`, because the result
 * may arrive after the tap has returned.
 */
import { expect, it } from 'vitest';
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { open, opened, playEachTest, until } from '../testKit';
import { TaskType } from './tasks';

const play = playEachTest();

it('marks the mail that was claimed, wherever it stands by then', async () => {
  const view = await open(ViewType.MailView, play.player.ask('/mail/show'));
  const { list } = view.data;
  const mail = list.find(({ type, got }) => type === 2 && !got)!;
  const data = { ...play.player.ask('/mail/detail', `id=${mail.id}`), ...mail };
  const detail = await open(ViewType.MailDetailView, data);
  // Every mail moves down by one after the detail window got its data, so a claim that went by the
  // old position would mark the wrong row. The copy is still unclaimed, and the last check wants
  // it to stay so.
  list.unshift({ ...mail, id: 999, title: 'Newer' });
  detail.onClickBtnGot();
  (await opened(ViewType.GetRewardView)).onClickClose();
  await until(() => mail.got);
  expect(list[0]!.got).toBe(0);
});

it('follows a tap on the other tasks while the list loads again', async () => {
  const view = await open(ViewType.TaskView, play.player.ask('/task/show', 'g=d'));
  // Nothing waits for this reload before the next tap, so the later choice of tab has to win over
  // it.
  EventCenter.dispatchEvent(EventConst.TASK_REFRESH_VIEW);
  view.tabs.onPick!(TaskType.Week);
  await until(() => view.tabs.chosen === TaskType.Week);
  expect(view.list.listData.length).toBeGreaterThan(0);
  expect(view.list.listData.every(({ _type }) => _type === TaskType.Week)).toBe(true);
});

it('shows a mail as claimed whose answer got lost', async () => {
  const view = await open(ViewType.MailView, play.player.ask('/mail/show'));
  const mail = view.data.list.find(({ type, got }) => type === 2 && !got)!;
  const detail = await open(ViewType.MailDetailView, { ...play.player.ask('/mail/detail', `id=${mail.id}`), ...mail });
  play.moods[ServerMsg.mail_got] = 'cut';
  const before = GameData.ResourceData.diamond ?? 0;
  detail.onClickBtnGot();
  await until(() => view.data.list[0]!.got);
  // The diamonds arrive although the answer was cut, so the claim has to count as done and not as
  // failed.
  expect(GameData.ResourceData.diamond).toBeGreaterThan(before);
  await until(() => !ViewManager._ins.isShow(ViewType.MailDetailView));
});
