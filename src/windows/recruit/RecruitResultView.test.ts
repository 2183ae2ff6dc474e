/*
 * Opens a tenfold result with three heroes among its rewards, skips the turning of the cards and
 * checks that each hero is still presented, in the order of the rewards.
 */
import { expect, it } from 'vitest';
import { DataProxy } from '../../data/DataProxy';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { open, opened, playEachTest, until } from '../testKit';
import type { NewHeroView } from './NewHeroView';
import type { RecruitResultView } from './RecruitResultView';

playEachTest();

it('presents every new hero also to a player who opens all cards at once', async () => {
  const heroes = [101, 102, 103];
  const rewards = { gold: 5, ...Object.fromEntries(heroes.map((id) => [`hero_${id}`, 1])) };
  const view = await open<RecruitResultView>(ViewType.RecruitResultView, { isNormal: false, isTen: true, rewards });
  await until(() => view.btnSkip.active);
  view.onClickBtnSkip();
  const reveal = await opened<NewHeroView>(ViewType.NewHeroView);
  const seen: string[] = [];
  // Closing one hero brings the next into the same view, so `reveal` stays valid and its name
  // changes; the loop ends when no hero is left.
  while (ViewManager._ins.isShow(ViewType.NewHeroView)) {
    seen.push(reveal.nameLab.text);
    reveal.onClickClose();
  }
  expect(seen).toEqual(heroes.map((id) => t(DataProxy.getHeroCfgById(id)!.name)));
});
