/*
 * Plays a new account by taps alone, from the login to the first stages of the story. Progress is
 * mostly read from the account's data, and each phase starts where the one before left the screen,
 * so their order matters.
 */
import { expect, it } from 'vitest';
import { Const } from '../src/data/Const';
import { GuideEventType, GuideFirstStep } from '../src/data/guide';
import { openGame } from './game';
import { comesBetween, Player } from './player';

it('leads a newcomer from the login through comic, tutorial and first recruit into the story', async () => {
  const game = await openGame();
  const player = new Player(game.page);
  const account = () => game.accounts()[0]!;
  const step = () => account().clientData[Const.GUIDE_HEAD + GuideEventType.GuideFirst] ?? 0;
  try {
    await player.play(() => player.sees('images/comic/caption'));
    expect(game.accounts()).toHaveLength(1);
    await player.hurry(5);
    await player.play(() => account().clientData[Const.COMIC_SEEN], 'images/comic/caption');

    await player.follow(() => step() > GuideFirstStep.Battle_End);
    // The game is closed in the middle of it.
    await game.page.reload();
    // The reload ended the timer that sped up the page, so it is set again.
    await player.hurry(5);
    await player.follow(() => step() > GuideFirstStep.MainTask_4);

    // The last quest leads to the recruiting.
    const rolls = account().stock.recruitRoll!;
    await player.play(() => account().stock.recruitRoll! < rolls, 'Recruit 1 time');
    const back = 'images/kit/button_back';
    const fight = 'spine/windows/main/fight';
    // Earlier names win when several are visible, so the back button is tapped only when no popup
    // is left.
    await player.play(() => player.sees(fight), ...comesBetween, 'Skip', 'Confirm', back);

    const { stage } = account().story;
    // From stage 3 this waits for stage 5, so a single step forward is not enough.
    await player.play(() => account().story.stage > stage + 1, ...comesBetween, 'Confirm', 'Start', fight);
    expect(game.errors).toEqual([]);
  } catch (error) {
    await game.page.screenshot({ path: '.cache/newcomer.png' });
    throw error;
  } finally {
    await game.close();
  }
}, 600_000);
