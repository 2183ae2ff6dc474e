import { expect, it } from 'vitest';
import { DataProxy } from '../../data/DataProxy';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { open, opened, playEachTest, until } from '../testKit';
import type { HeroRecruitView } from './HeroRecruitView';

playEachTest();

it('presents every new hero also to a player who opens all cards at once', async () => {
  const heroes = [101, 102, 103];
  const rewards = { gold: 5, ...Object.fromEntries(heroes.map((id) => [`hero_${id}`, 1])) };
  const view = await open(ViewType.RecruitResultView, { isNormal: false, isTen: true, rewards });
  await until(() => view.btnSkip.active);
  view.onClickBtnSkip();
  const reveal = await opened(ViewType.NewHeroView);
  const seen: string[] = [];
  while (ViewManager._ins.isShow(ViewType.NewHeroView)) {
    seen.push(reveal.title.nameLab.text);
    reveal.onClickClose();
  }
  expect(seen).toEqual(heroes.map((id) => t(DataProxy.getHeroCfgById(id)!.name)));
});

it('leaves the taps free when the screen goes while a recruit is on its way', async () => {
  const view = await open(ViewType.RecruitView);
  await until(() => view.node.opacity === 255);
  const [page] = view.content.children.filter((node) => node.active);
  (page!.getComponent('HeroRecruitView') as HeroRecruitView).onClickOnce();
  expect(ViewManager._ins.awaiting.isOn).toBe(true);
  view.close();
  await until(() => !ViewManager._ins.awaiting.isOn);
});
