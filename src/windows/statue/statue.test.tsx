/*
 * Opens the windows of honour, statue and stars one after another with data from a test server,
 * and checks that no label shows a broken text. The player is enriched first, then the
 * configuration and the answers are loaded into the client, since the windows draw from both. It
 * needs no clicks: each window is built, opened, read and destroyed.
 */
import { expect, test } from 'vitest';
import { configDocument } from '../../../server/content';
import { enrich, testPlayer, testServer } from '../../../server/testing';
import type { BaseView } from '../../base/BaseView';
import { initCfgs } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { type ConcreteComponent, instantiate, Label, type Node } from '../../engine';
import { HeadChangeView } from '../honor/HeadChangeView';
import { HonorAllInfoView } from '../honor/HonorAllInfoView';
import { HonorView } from '../honor/HonorView';
import { HonorWallView } from '../honor/HonorWallView';
import { StatueBlessView } from './StatueBlessView';
import { StatueInfoView } from './StatueInfoView';
import { StatuePage } from './StatuePage';
import { StarMarkDecomposeView } from './starSign/StarMarkDecomposeView';
import { StarMarkInfoView } from './starSign/StarMarkInfoView';
import { StarSignInfoView } from './starSign/StarSignInfoView';
import { StarSignView } from './starSign/StarSignView';

/**
 * Collects the label texts below a node, depth first, and leaves out empty ones. The text of the
 * node itself is not included.
 */
const textsOf = (node: Node): string[] =>
  node.children.flatMap((child) => [child.getComponent(Label)?.text ?? '', ...textsOf(child)]).filter(Boolean);

test('the windows of honour, statue and stars show what the server answers', () => {
  const player = testPlayer(testServer());
  enrich(player.account);
  player.account.statue = { level: 60, bless: 3 };
  // Works on a copy, so nothing done to the tables here can reach the shared document.
  initCfgs(structuredClone(configDocument) as any);
  DataProxy.updateData(player.login);
  for (const path of ['/statue/show', '/star-sign/show', '/honor/show']) DataProxy.updateData(player.ask(path));
  const { starSignAddAttr } = player.ask('/star-sign/add-show');

  const open = (type: ConcreteComponent<BaseView<any>>, data?: unknown) => {
    const view = instantiate(type);
    // The data must be there before onOpen, which reads it in windows such as StarSignInfoView.
    view.data = data;
    view.onOpen();
    const texts = textsOf(view.node);
    // Comparing with an empty list makes a failure print the offending texts.
    expect(texts.filter((text) => /undefined|NaN|^zh\./.test(text))).toEqual([]);
    view.node.destroy();
    return texts;
  };
  for (const type of [HonorView, HonorWallView, HonorAllInfoView, HeadChangeView, StatueBlessView]) open(type);
  open(StatueInfoView, GameData.StatueData.statueAttr);
  open(StarSignView);
  open(StarMarkInfoView, { type: 1, pos: 1, id: 0 });
  open(StarMarkDecomposeView);
  open(StarSignInfoView, starSignAddAttr);

  // The page is drawn by refreshView, not through the helper above.
  const page = instantiate(StatuePage);
  page.refreshView();
  expect(textsOf(page.node)).toContain(String(GameData.StatueData.powerProcess.join('/')));
});
