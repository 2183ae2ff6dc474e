/*
 * Drives the hero screen and the windows around it by calling the handlers that taps would call.
 * Where a test changes the player's account, it does so before entering the game, and then opens a
 * view. Panels, pages and answers arrive later, so the tests wait for a condition instead of a
 * fixed time. Several of them change the choice, or refuse a request, while something is still on
 * its way.
 */
import { expect, it, vi } from 'vitest';
import { enrich } from '../../../server/testing';
import { EventCenter } from '../../base/EventCenter';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { EHeroMenuType, EHeroType } from '../../data/GameEnum';
import { assets, stage } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { formatNum } from '../../module/tools/numbers';
import { open, opened, playEachTest, until } from '../testKit';
import { HeroEquipItem } from './HeroEquipItem';
import { isOwned } from './illustrate';
import { sortedHeroes } from './roster';

const play = playEachTest();

it.each([EHeroType.Hero, EHeroType.Illustrated, EHeroType.Statue])(
  'takes taps once it stands on page %i',
  async (type) => {
    await open(ViewType.HeroView, { type });
    await until(() => !ViewManager._ins.clickMask.isOn);
  },
);

it('keeps the chosen hero in sight, and chooses the strongest when asked for a stranger', async () => {
  enrich(play.player.account);
  play.enter();
  // The strongest is cut off the front, so others[8] stands at index 9 of the strip and others[20]
  // at 21.
  const [strongest, ...others] = sortedHeroes();
  const view = await open(ViewType.HeroView, { toHeroId: others[8]!.uuid });
  const chosen = () => view.hBaseList.listData.findIndex(({ isCheck }) => isCheck);
  const isSeen = () => view.hBaseList.isInView(chosen());
  expect([chosen(), isSeen()]).toEqual([9, true]);
  // While the grid is open the strip is neither refreshed nor scrolled, so going back has to
  // refill it and jump to the new choice at once.
  view.onClickBtnMenu('show');
  view.checkHeroId(others[20]!.uuid);
  view.onClickBtnMenu('hide');
  expect([chosen(), isSeen()]).toEqual([21, true]);
  // His cell is alive, but out of sight.
  view.checkHeroId(others[23]!.uuid);
  await until(isSeen);
  // The weakest changes places with the strongest: the strip was on its way to where he stood.
  const weakest = others.at(-1)!;
  view.checkHeroId(weakest.uuid);
  await until(isSeen);
  // After the swap the next sorting puts the chosen hero first and the strongest last. The update
  // starts the strip towards the front, and the choice that follows must stop it there and then.
  [weakest.power, strongest!.power] = [strongest!.power, weakest.power];
  EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE);
  EventCenter.dispatchEvent(EventConst.HERO_VIEW_CHECK_HERO, strongest!.uuid);
  // Nine steps make 0.45 seconds, longer than the 0.2 seconds of a scroll, so one left running
  // would have carried him off by now.
  for (let i = 0; i < 9; i++) stage.step(0.05);
  expect([view.hBaseList.listData[chosen()]!.uuid, isSeen()]).toEqual([strongest!.uuid, true]);
  // Undone so that the next opening finds the same hero at the top again.
  [weakest.power, strongest!.power] = [strongest!.power, weakest.power];
  view.close();
  const other = await open(ViewType.HeroView, { toHeroId: 999 });
  expect(other.propNode.powerLab.text).toBe(formatNum(strongest!.power));
});

it('opens the encyclopaedia at a new hero and fetches only the figures around him', async () => {
  enrich(play.player.account);
  play.enter();
  const { heroIllustrates } = DataCfg;
  const lowest = Math.min(...heroIllustrates.map(({ quality }) => quality));
  const newcomer = heroIllustrates.findLast(({ quality, uuid }) => quality === lowest && isOwned(uuid))!;
  // Each owned hero is marked and the newcomer's mark is then removed, which leaves him the one
  // owned hero still new.
  GameData.HeroData.illustrateGot = Object.fromEntries(GameData.HeroData.heroes.map(({ uuid }) => [uuid, 1]));
  delete GameData.HeroData.illustrateGot[newcomer.uuid];
  const figures = vi.spyOn(assets, 'skeleton');
  await open(ViewType.HeroView, { type: EHeroType.Illustrated });
  await until(() => figures.mock.calls.some(([path]) => path.endsWith(`/${newcomer.uuid}`)));
  // The set counts a figure asked for twice just once. With 50 heroes in the config, fewer than 30
  // may be asked for.
  expect(new Set(figures.mock.calls.flat()).size).toBeLessThan(heroIllustrates.length * 0.6);
});

it('goes back to the heroes when the statue cannot be shown, and asks again at the next tap', async () => {
  const view = await open(ViewType.HeroView);
  play.refused = '/statue/show';
  view.onClickToggle(String(EHeroType.Statue));
  // Seeing the heroes go first keeps the next wait from passing on the state before the tap.
  await until(() => !view.infoNode.active);
  await until(() => view.infoNode.active);
  play.refused = '';
  // Going back has made the heroes the current tab, so this tap is not dismissed as a repeat.
  view.onClickToggle(String(EHeroType.Statue));
  await until(() => GameData.StatueData.statueConfig);
  expect(view.infoNode.active).toBe(false);
});

it('shows the refund of a reset piece whatever the next answer says', async () => {
  enrich(play.player.account);
  const [hero] = play.player.account.heroes;
  Object.assign(hero!, { l: 60, e: { 1: 20 } });
  play.enter();
  const view = await open(ViewType.HeroView, { toHeroId: hero!.uuid });
  view.propNode.equips[0]!.getComponent(HeroEquipItem)!.onClickItem();
  const piece = await opened(ViewType.HeroEquitView);
  piece.onClickBtnReset();
  const question = await opened(ViewType.HeroEquipResetView);
  // Refused from here on: the reset itself still goes through, but the preview that is asked for
  // by the piece's window does not.
  play.refused = '/hero/equip-level-preview';
  question.onClickBtnReset();
  await opened(ViewType.GetRewardView);
  await until(() => !ViewManager._ins.isShow(ViewType.HeroEquitView));
  expect(ViewManager._ins.isWanted(ViewType.HeroEquipResetView)).toBe(false);
  expect(DataProxy.getHeroDataById(hero!.uuid)!.e[1]!.l).toBe(0);
});

it('presents a hero made of fragments, and chooses him', async () => {
  // The first hero with an initial quality whom the player does not have yet; he gets exactly the
  // fragments needed for one.
  const id = Number(
    Object.keys(GameData.HeroInitialQuality).find((key) => !GameData.HeroHasList.includes(Number(key))),
  );
  play.player.account.stock[`fragment_${id}`] = DataCfg.constConfig.cardConvertFragment;
  play.enter();
  const view = await open(ViewType.HeroView);
  // A hero who can be put together stands at the head of the strip.
  const cell = view.hBaseList.items[0]!.getComponent('HeroListItem') as any;
  expect(cell.data).toMatchObject({ uuid: id, isFrag: true });
  cell.onClickItem();
  const reveal = await opened(ViewType.NewHeroView);
  expect(reveal.title.nameLab.text).not.toBe('');
  expect(view.hBaseList.items.map((node) => (node.getComponent('HeroListItem') as any).data)).toContainEqual(
    expect.objectContaining({ uuid: id, isFrag: false, isCheck: true }),
  );
});

it('does not open the runes of a hero who is too young for them, however late their panel comes', async () => {
  enrich(play.player.account);
  const [grown, young] = play.player.account.heroes;
  grown!.l = DataCfg.constConfig.glyphsLockHeroLevel;
  play.enter();
  const view = await open(ViewType.HeroView, { toHeroId: grown!.uuid });
  // False because the panel is still to be fetched: the menu changes after it has come.
  expect(view.onClickToggleMenu(EHeroMenuType.Glyphs)).toBe(false);
  // The choice changes while the panel is on its way. It is still kept when it arrives, but must
  // stay hidden for this hero.
  view.checkHeroId(young!.uuid);
  await until(() => view.emblemNode);
  expect(view.emblemNode!.node.active).toBe(false);
});

it('rewards the first look at each hero, however fast the pages are turned', async () => {
  enrich(play.player.account);
  play.enter();
  const [one, other] = DataCfg.heroIllustrates;
  const page = await open(ViewType.HeroIllustrateView, one!);
  // Turned without waiting for the first hero's answer; both must be marked in the end, with one
  // request each.
  page.updateView(other!);
  await until(() => GameData.HeroData.illustrateGot?.[one!.uuid] && GameData.HeroData.illustrateGot[other!.uuid]);
  expect(play.asked.filter((request) => request.startsWith('/hero/illustrate-got'))).toHaveLength(2);
});
