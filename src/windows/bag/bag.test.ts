/*
 * Plays one composing from the bag to the server's reply, against a test player whose stock is set
 * by hand. It checks that the compose window offers the full number, and that the tab's dot and
 * the bag cell vanish with the last piece.
 */
import { beforeEach, expect, it } from 'vitest';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { ViewType } from '../../manager/ViewType';
import { open, opened, playEachTest, until } from '../testKit';
import { BagItem, type BagView } from './BagView';

const play = playEachTest();
/**
 * May find nothing in spite of the `!`; the last expectation relies on that.
 */
const cell = (view: BagView, type: string) =>
  view.list.node.getComponentsInChildren(BagItem).find(({ data }) => data?.type === type)!;
const hasDot = ({ tabs }: BagView, tab: number) => (tabs as any).tabs[tab].redpoint.active;

/**
 * The stock has to be set before `enter`, and the data fetched before the bag opens and draws it.
 */
async function openBag(stock: Record<string, number>): Promise<BagView> {
  Object.assign(play.player.account.stock, stock);
  play.enter();
  DataProxy.updateData(play.player.ask('/backpack/show'));
  return open(ViewType.BagView);
}

beforeEach(() => play.enter());

it('composes pieces until none are left, and then puts out the dot', async () => {
  const { itemType, itemNeedNum } = DataCfg.resourceComposites[0]!;
  // Exactly twice the need, so the picker starts at 2 and no piece is left over.
  const view = await openBag({ [itemType]: 2 * itemNeedNum });
  expect(hasDot(view, 1)).toBe(true);
  view.tabs.onPick!(1);
  cell(view, itemType).onClickBtnItem();
  const compose = await opened(ViewType.ItemComposeView);
  expect(compose.picker.amount).toBe(2);
  compose.onClickBtnCompose();
  // The reply comes later, so the dot and the cell are checked only once the stock is gone.
  await until(() => !GameData.ResourceData[itemType]);
  expect(hasDot(view, 1)).toBe(false);
  expect(cell(view, itemType)).toBeUndefined();
});
