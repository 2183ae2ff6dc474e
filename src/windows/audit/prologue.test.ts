/*
 * Plays the prologue in two ways, to its end and cut short, with a spy in place of scenes.open, so
 * entering the game is observed as a call and no scene is opened. Both tests start from
 * firstBattle, which stops at a talk in the middle of the fight.
 */
import { expect, it, vi } from 'vitest';
import { Const } from '../../data/Const';
import { scenes, stage } from '../../engine';
import { SoundManager } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { MAIN_SCENE, ViewType } from '../../manager/ViewType';
import { open, opened, playEachTest, until } from '../testKit';

const play = playEachTest();

async function firstBattle() {
  const enter = vi.spyOn(scenes, 'open').mockResolvedValue(null);
  const resume = vi.spyOn(SoundManager._ins, 'resumeAllEffects');
  const story = await open(ViewType.AuditFightView);
  // Taps through the opening talk first; otherwise the wait below would end at once on that talk
  // instead of the later one.
  while (story.talkNode.active) story.onClickTalk();
  await until(() => story.talkNode.active, 'a word before a great skill');
  return { story, enter, resume };
}

it('holds its breath for a word, and leads through both battles into the game', async () => {
  const { story, enter } = await firstBattle();
  const clock = story.top.timeLab.text;
  // Sixty steps of 0.05 make 3 seconds of stage time, enough for a running clock to change its
  // text.
  for (let i = 0; i < 60; i++) stage.step(0.05);
  expect(story.top.timeLab.text).toBe(clock);
  await until(() => {
    if (story.talkNode.active) story.onClickTalk();
    return ViewManager._ins.isWanted(ViewType.NewHeroView);
  });
  const reveal = await opened(ViewType.NewHeroView);
  reveal.onClickClose();
  expect(enter).not.toHaveBeenCalled();
  reveal.onClickClose();
  expect(enter).toHaveBeenCalledExactlyOnceWith(MAIN_SCENE);
  await until(() => play.player.account.clientData[Const.SKIP_PLOT_VIDEO]);
});

it('leaves nothing silent when it is skipped in the middle of a word', async () => {
  const { story, enter, resume } = await firstBattle();
  expect(resume).not.toHaveBeenCalled();
  story.onClickSkip();
  expect(resume).toHaveBeenCalledOnce();
  expect(enter).toHaveBeenCalledExactlyOnceWith(MAIN_SCENE);
  expect(play.asked).toEqual([]);
});
