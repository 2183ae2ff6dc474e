import { expect, it } from 'vitest';
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { ViewType } from '../../manager/ViewType';
import { open, opened, playEachTest, until } from '../testKit';
import type { MailView } from './MailView';
import type { TaskView } from './TaskView';
import { TaskType } from './tasks';

const play = playEachTest();

it('marks the mail that was claimed, wherever it stands by then', async () => {
  const view = await open<MailView>(ViewType.MailView, play.player.ask('/mail/show'));
  const { list } = view.data;
  const mail = list.find(({ type, got }) => type === 2 && !got)!;
  const data = { ...play.player.ask('/mail/detail', `id=${mail.id}`), ...mail };
  const detail = await open(ViewType.MailDetailView, data);
  list.unshift({ ...mail, id: 999, title: 'Newer' });
  detail.onClickBtnGot();
  (await opened(ViewType.GetRewardView)).onClickClose();
  await until(() => mail.got);
  expect(list[0]!.got).toBe(0);
});

it('follows a tap on the other tasks while the list loads again', async () => {
  const view = await open<TaskView>(ViewType.TaskView, play.player.ask('/task/show', 'g=d'));
  EventCenter.dispatchEvent(EventConst.TASK_REFRESH_VIEW);
  view.tabs.onPick!(TaskType.Week);
  await until(() => view.tabs.chosen === TaskType.Week);
  expect(view.list.listData.length).toBeGreaterThan(0);
  expect(view.list.listData.every(({ _type }) => _type === TaskType.Week)).toBe(true);
});
