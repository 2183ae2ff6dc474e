/*
 * Walks through the cave by tapping its cells, against a game server inside the test and on good
 * and bad lines. dig reads what the client knows, while floor reaches into the server's account; a
 * change made there shows up in the client only after a further request. The helpers enter the
 * cave and replace won battles, and the tests wait for cells and windows to settle between taps.
 */
import { expect, it } from 'vitest';
import type { Mood } from '../../../../server/moods';
import { runOf } from '../../../../server/rules/events';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ELKDigEventType as Dig } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { ask } from '../../../manager/act';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { open, opened, playEachTest, until } from '../../testKit';
import { LKDigMapCell } from './LKDigMapCell';

const DAY_MS = 86_400_000;
const play = playEachTest();
const dig = () => GameData.lkDigData;
const floor = () => play.player.account.events.linkage.dig.run!.floor;

/**
 * Sends a request and waits for its end callback, which replaces one given by the caller.
 */
async function asked(request: Parameters<typeof ask>[0]): Promise<void> {
  let isDone = false;
  const end = () => {
    isDone = true;
  };
  ask({ ...request, end });
  await until(() => isDone, 'an answer');
}

/** What can be left alone: doors, bare ground, and what costs coins. */
const idle: number[] = [Dig.Door, Dig.EmptyCell, Dig.Buff1, Dig.Buff2, Dig.Buff3, Dig.Buff4, Dig.StrengthenBuff];

/** Into the cave, with stamina for a whole floor. */
async function enter() {
  const { clock } = play.game;
  while (runOf('linkage', clock.now).day !== 1) clock.turn(DAY_MS);
  play.enter();
  await asked({ get: ServerMsg.linkage_show });
  await asked({ post: ServerMsg.linkage_explore_mode, body: { diff: 1 } });
  // The run exists only after a mode was chosen, so the stamina is set after that request and
  // before the next one, which fetches the cave for the client.
  play.player.account.events.linkage.dig.run!.energy = 1000;
  await asked({ post: ServerMsg.linkage_explore_show });
  const map = await open(ViewType.LKDigMapView);
  const cells = map.cells.children.map((node) => node.getComponent(LKDigMapCell)!);
  return { map, cells };
}

/** As after a won battle. */
async function beat(cell: number): Promise<void> {
  // The elite is not listed among the emptied cells: its defeat is kept in the floor's pass flag.
  if (cell === floor().elite) floor().pass = true;
  else floor().got.push(cell);
  await asked({ post: ServerMsg.linkage_explore_show, event: EventConst.REFRESH_LKDIGMAPVIEW });
}

it.each<[Mood | undefined]>([[undefined], ['late'], ['cut'], ['page'], ['bare']])(
  'leads through a whole floor by taps, on a line that is %s',
  async (mood) => {
    const { cells } = await enter();
    const paths = [ServerMsg.linkage_explore_uncover, ServerMsg.linkage_explore_open, ServerMsg.linkage_explore_pick];
    // Set after entering, so that only uncovering, opening and picking suffer from the bad line.
    if (mood) for (const path of paths) play.moods[path] = mood;
    const door = () => dig().event.indexOf(Dig.Door);
    const isFound = (cell: number) => !!dig().opened[cell];
    /** Something to fight, to empty or to take. */
    const isUsed = (cell: number) => idle.includes(dig().event[cell]!) || !!dig().bGot[cell];
    // A cell is left while it is covered or still holds something to use. The unused first
    // parameter lets the function serve cells.some as well.
    const isLeft = (_: unknown, cell: number) => !isFound(cell) || !isUsed(cell);
    // One pass is not enough, since cells become reachable only as others are opened and guards
    // fall. The limit of 40 passes turns a stuck floor into a failed test and not an endless loop.
    for (let round = 0; round < 40 && cells.some(isLeft); round++) {
      for (const [place, cell] of cells.entries()) {
        const code = dig().event[place]!;
        const isFight = code === Dig.OrdinaryMonster || (code === Dig.EliteMonster && !dig().pass);
        if (!isLeft(cell, place)) continue;
        // A covered monster is first tapped like any other cell; only once found is it beaten.
        if (isFound(place) && isFight) await beat(place);
        else cell.onClickCell();
        await until(() => !cell.isBusy);
      }
    }
    expect(cells.some(isLeft)).toBe(false);
    // The door counts as idle and was only uncovered so far. This tap uses it, and the next layer
    // begins with a single opened cell.
    cells[door()]!.onClickCell();
    await until(() => dig().layer === 1);
    expect(Object.keys(dig().opened)).toHaveLength(1);
  },
);

it('keeps taps from the uncovered cell only', async () => {
  const { cells } = await enter();
  play.moods[ServerMsg.linkage_explore_uncover] = 'late';
  // Nobody guards their neighbours.
  floor().event.fill(Dig.EmptyCell);
  const [one, other] = cells.filter((cell) => cell.state.cellType === 1) as [LKDigMapCell, LKDigMapCell];
  one.onClickCell();
  // The late answer is still on its way, yet nothing may cover the screen, or the other cell could
  // not be tapped.
  expect(ViewManager._ins.isCovered).toBe(false);
  one.onClickCell();
  other.onClickCell();
  await until(() => dig().opened[one.mIndex] && dig().opened[other.mIndex]);
  // Three taps make two requests: the second tap on the same cell is swallowed while it waits, the
  // one on its neighbour is not.
  expect(play.asked.filter((request) => request.includes('uncover'))).toHaveLength(2);
});

it('ends a run although the answer gets lost, and leaves the cave', async () => {
  const { map } = await enter();
  play.moods[ServerMsg.linkage_explore_settle] = 'cut';
  map.onClickClose();
  const question = await opened(ViewType.CommonTipView);
  // Calls the question's callback directly, in place of a press on its button.
  question.data.callback!();
  await opened(ViewType.LKDigView);
  // The client must have noticed the end by itself: hard is back at 0 and the map window is gone.
  expect([dig().hard, ViewManager._ins.getView(ViewType.LKDigMapView)]).toEqual([0, null]);
});
