/*
 * Plays the recruit windows against a test server, from the tap to the windows that follow. The
 * tests wait with `until` and `opened` for something visible to happen, or step the stage by hand
 * where the passing of time itself is the subject. Requests are counted from `play.asked`, which
 * shows whether a tap really sent something. The later tests use `screen` to start with an
 * enriched account and an uncovered page.
 */
import { expect, it, vi } from 'vitest';
import { enrich } from '../../../server/testing';
import { DataProxy } from '../../data/DataProxy';
import { ERecruitType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { assets, input, type Node, stage } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { open, opened, playEachTest, until } from '../testKit';
import type { ArtifactRecruitView } from './artifactRecruit/ArtifactRecruitView';
import type { HeroRecruitView } from './HeroRecruitView';

const play = playEachTest();

it('presents every new hero also to a player who opens all cards at once', async () => {
  const heroes = [101, 102, 103];
  const rewards = { gold: 5, ...Object.fromEntries(heroes.map((id) => [`hero_${id}`, 1])) };
  const view = await open(ViewType.RecruitResultView, { isNormal: false, isTen: true, rewards });
  await until(() => view.btnSkip.active);
  view.onClickBtnSkip();
  const reveal = await opened(ViewType.NewHeroView);
  const seen: string[] = [];
  // One window presents all the heroes in turn, so the same `reveal` is read again after each
  // close, and the loop ends when the last close really hides it.
  while (ViewManager._ins.isShow(ViewType.NewHeroView)) {
    seen.push(reveal.title.nameLab.text);
    reveal.onClickClose();
  }
  expect(seen).toEqual(heroes.map((id) => t(DataProxy.getHeroCfgById(id)!.name)));
});

it('lets the player go on when a new hero’s figure takes its time, each anew', async () => {
  // A promise that never settles stands for a figure that does not finish loading, so only the
  // passing of time can bring the close button.
  vi.spyOn(assets, 'skeleton').mockReturnValue(new Promise(() => undefined));
  const reveal = await open(ViewType.NewHeroView, [101, 102]);
  const pass = (seconds: number) => {
    for (let i = 0; i < seconds * 10; i++) stage.step(0.1);
    return reveal.btnClose.active;
  };
  pass(3);
  reveal.onClickClose();
  // The wait starts again for the second hero: 3 seconds after the click the button is still
  // missing, and after 6 it is there. A wait carried over from the first hero would make the first
  // value true.
  expect([pass(3), pass(3)]).toEqual([false, true]);
});

it('shows what another draw has brought beside the one that is seen', async () => {
  const draw = { isNormal: false, isTen: false };
  await open(ViewType.RecruitResultView, { ...draw, rewards: { fragment_101: 5 } });
  // The result window is still open with the first draw, so the second one has to turn up in
  // `GetRewardView` instead of replacing what is seen.
  ViewManager._ins.showView(ViewType.RecruitResultView, { data: { ...draw, rewards: { fragment_102: 5 } } });
  expect((await opened(ViewType.GetRewardView)).data.rewards).toEqual({ fragment_102: 5 });
});

it('leaves the taps free when the screen goes while a recruit is on its way', async () => {
  const view = await open(ViewType.RecruitView);
  await until(() => view.node.opacity === 255);
  const [page] = view.content.children.filter((node) => node.active);
  (page!.getComponent('HeroRecruitView') as HeroRecruitView).onClickOnce();
  // Makes sure the request is really under way before the view closes; otherwise the final wait
  // would pass without proving anything.
  expect(ViewManager._ins.awaiting.isOn).toBe(true);
  view.close();
  await until(() => !ViewManager._ins.awaiting.isOn);
});

/**
 * An entry of `asked` starts with the path, followed by a space, so only its first word is
 * compared.
 */
const times = (path: string) => play.asked.filter((request) => request.split(' ')[0] === path).length;
const middle = ({ worldBox: { x, y, width, height } }: Node) => ({ x: x + width / 2, y: y + height / 2 });

async function screen<Page>(type: ERecruitType, page: string): Promise<Page> {
  // The account is enriched before `enter`, so that the player comes in with the means to recruit.
  enrich(play.player.account);
  play.enter();
  const view = await open(ViewType.RecruitView, { type });
  await until(() => view.node.opacity === 255 && !ViewManager._ins.isCovered);
  return view.content.children.find((node) => node.active)!.getComponent(page) as Page;
}

it.each(['at once', 'after the answer'])('lets two thumbs recruit once, the second lifted %s', async (when) => {
  const { once, ten } = await screen<HeroRecruitView>(ERecruitType.Hero, 'HeroRecruitView');
  const places = [middle(once.node), middle(ten.node)] as const;
  // Both thumbs are down before either is lifted, so the second press began while the buttons were
  // still free. Lifting it must not send another request, whether the first is still waiting or
  // already answered.
  for (const [thumb, at] of places.entries()) input.begin(thumb, at);
  input.end(0, places[0]);
  if (when !== 'at once') await until(() => !ViewManager._ins.awaiting.isOn);
  input.end(1, places[1]);
  await opened(ViewType.RecruitResultView);
  expect(times(ServerMsg.summon_senior)).toBe(1);
});

it('takes no wish before the card of the last one is seen', async () => {
  const page = await screen<ArtifactRecruitView>(ERecruitType.Artifact, 'ArtifactRecruitView');
  // With the automatic wishes off, a second request can only come from a tap.
  page.eAutoBtn.isOn = false;
  const at = middle(page.eBtnRecruit);
  const tap = () => {
    input.begin(1, at);
    input.end(1, at);
  };
  for (let i = 0; i < 10; i++) {
    tap();
    stage.step(0.05);
    // Lets pending promises go on between taps, so the answer can arrive during the ten rounds and
    // the later taps meet a page that is already showing the card. The stage moves on by only half
    // a second in all.
    await new Promise((resolve) => setImmediate(resolve));
  }
  expect(times(ServerMsg.summon_artifact)).toBe(1);
  await until(() => !ViewManager._ins.isCovered);
  tap();
  await until(() => times(ServerMsg.summon_artifact) === 2);
});
