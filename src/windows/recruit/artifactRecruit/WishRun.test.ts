/*
 * Drives `WishRun` without any page: the stage is a set of stubs that count wishes and
 * presentations and collect summaries, and the tests themselves play the server and the player by
 * calling `answered`, `failed`, `shown`, `resume` and `close` in a chosen order.
 */
import { beforeEach, expect, test } from 'vitest';
import { configDocument } from '../../../../server/content';
import { DataCfg, initCfgs } from '../../../data/DataCfg';
import { GameData } from '../../../data/GameData';
import type { Amounts } from '../../../data/state';
import { WishRun } from './WishRun';

const gold = { rewards: { gold: 5 } };
const precious = { rewards: { art_1012: 1 } };

/** A run whose wishes wait for the test's answers. */
function begun(answer: { rewards: Amounts }) {
  const seen = { wishes: 0, presented: 0, sums: [] as Amounts[], wantsMore: true };
  const run = new WishRun({
    wish: () => {
      seen.wishes++;
      return true;
    },
    wantsMore: () => seen.wantsMore,
    show: () => undefined,
    present: () => seen.presented++,
    summarise: (rewards) => seen.sums.push(rewards),
  });
  run.begin(answer);
  return { run, seen };
}

beforeEach(() => {
  initCfgs(configDocument);
  // Below `SHRINES`, since at 5 the very first gift would end the run and no wish would follow.
  GameData.ArtSummonData = { temple: 1 } as typeof GameData.ArtSummonData;
});

test('what was on its way when the player stopped is in the summary', () => {
  const { run, seen } = begun({ rewards: { art_1011: 3 } });
  run.opened();
  run.shown();
  run.close();
  // `shown` has sent a wish, so `close` only moves to `closing`; the summary comes with the answer
  // and includes its 5 gold.
  expect(seen.sums).toEqual([]);
  run.answered(gold);
  run.shown();
  expect([seen.sums, seen.wishes, run.isIdle]).toEqual([[{ artf_101: 3, gold: 5 }], 1, true]);
});

test('who leaves while the altar opens sees his gift, and a lost wish keeps no summary back', () => {
  const left = begun(gold);
  left.run.close();
  expect(left.seen.sums).toEqual([]);
  left.run.close(true);
  // The run is already idle here, so `opened` returns early and neither shows the gift again nor
  // sends a wish.
  left.run.opened();
  expect([left.seen.sums, left.seen.wishes]).toEqual([[{ gold: 5 }], 0]);
  const lost = begun(gold);
  lost.run.opened();
  lost.run.shown();
  lost.run.close();
  lost.run.failed();
  expect(lost.seen.sums).toEqual([{ gold: 5 }]);
});

test('a precious gift is looked at before the next wish, and the last wish is the last', () => {
  const { run, seen } = begun(precious);
  run.opened();
  run.shown();
  expect([seen.presented, seen.wishes]).toEqual([1, 0]);
  run.resume();
  for (let i = 0; i < 500; i++) {
    run.answered(precious);
    run.resume();
  }
  // The player's own wish counts as the first, so a limit of 10 would leave 9 for the run to send.
  // The surplus rounds of the loop prove that `resume` does nothing once the run has ended.
  expect(seen.wishes).toBe(DataCfg.constConfig.prayAutoItemNum - 1);
});

test('a run ends at the highest shrine, and when the player wants no more', () => {
  const { run, seen } = begun(gold);
  run.opened();
  seen.wantsMore = false;
  run.shown();
  // The run now ends as the gift is laid, so although the gift is precious the phase is `ended`,
  // not `paused`, and `resume` has no effect.
  GameData.ArtSummonData.temple = 5;
  const other = begun(precious);
  other.run.opened();
  other.run.resume();
  expect([seen.wishes, other.seen.wishes]).toEqual([0, 0]);
});
