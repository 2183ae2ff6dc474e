/*
 * Leads a player through the story: a stage consists of sub-stages that are won one by one, in any
 * order, and the stage is over when all are in done. Winning the last one pays the stage's rewards
 * and moves on, except at the end of a chapter, where turn is set and fighting stops until the
 * player asks for the next chapter. Requests that name a sub-stage pass through one shared check
 * before anything is read or stored.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { BarrierData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { Deed } from '../content/deeds';
import { LAST_STAGE, STAGES_PER_CHAPTER, STAGES_PER_DIFFICULTY, type Stage, stageOf } from '../content/stages';
import { unlockMainFunctions } from '../content/unlocks';
import { demand } from '../refuse';
import { battleAgainstMonsters, ownTroop } from '../rules/battle';
import { did } from '../rules/deeds';
import { grant } from '../rules/stock';
import { isUnlocked } from '../rules/unlocks';
import type { Routes, Turn } from '../Turn';
import { hasNewbieGift } from './shop';

const newbieGiftUnlock = unlockMainFunctions.find(({ key }) => key === 306)!;

const stageNow = (me: Account): Stage => stageOf(me.story.stage)!;

export function barrierInfo(me: Account): BarrierData {
  const { stage, done, turn, troop } = me.story;
  // With turn set, this decides whether nextChapter or nextDifficult is raised; at LAST_STAGE,
  // nextDifficult gives way to full.
  const difficultyOver = stage % STAGES_PER_DIFFICULTY === 0;
  const full = turn && stage === LAST_STAGE;
  return {
    barrierId: stage,
    nextChapter: Number(turn && !difficultyOver),
    nextDifficult: Number(turn && difficultyOver && !full),
    full: Number(full),
    progress: Object.fromEntries(done.map((small) => [small, 1])),
    troop,
  };
}

/** The sub-stage that a request names: one that is still to be won. */
function openSubStage({ me, form }: Turn): number {
  const small = form.whole('small', 1);
  // While turn is set, no sub-stage is open at all, which also holds for good after the last
  // stage.
  demand(!me.story.turn && small <= stageNow(me).battles.length && !me.story.done.includes(small), 'wrongStage');
  return small;
}

/** Once in a player's life, after a defeat, as long as there is something to offer. */
const offersNewbieGift = (me: Account): boolean =>
  !me.story.offered && hasNewbieGift(me) > 0 && isUnlocked(me, newbieGiftUnlock);

function advance(me: Account): void {
  me.story.done = [];
  // At a chapter's end the stage number stays put. With ten stages to a chapter, stage 9 goes
  // straight to 10, while 10 remains and sets turn.
  if (me.story.stage % STAGES_PER_CHAPTER === 0) me.story.turn = true;
  else me.story.stage++;
}

export const story = {
  [ServerMsg.barrier_clear_record]({ me }) {
    // Starts the current stage over: the sub-stages already won have to be won again.
    me.story.done = [];
    return { barrierInfo: barrierInfo(me) };
  },

  [ServerMsg.barrier_show](turn) {
    const small = openSubStage(turn);
    const { battles } = stageNow(turn.me);
    return battleAgainstMonsters(battles[small - 1]!, turn.now);
  },

  [ServerMsg.barrier_update_troop](turn) {
    turn.me.story.troop = ownTroop(turn, openSubStage(turn));
  },

  [ServerMsg.barrier_fight_end](turn) {
    const { me, form } = turn;
    const small = openSubStage(turn);
    // Taken before advance moves the stage number, so the rewards below are those of the stage
    // just won.
    const stage = stageNow(me);
    demand(form.whole('id') === stage.id, 'wrongStage');
    me.story.troop = ownTroop(turn, small);
    // Counts for a defeat as well, like the troop saved above, because the result is read
    // afterwards.
    did(me, Deed.stage);
    if (!form.flag('win')) return { pkgShow: offersNewbieGift(me) };
    me.story.done.push(small);
    if (me.story.done.length < stage.battles.length) return { barrierInfo: barrierInfo(me) };
    advance(me);
    return { barrierInfo: barrierInfo(me), rewards: grant(me, stage.rewards) };
  },

  [ServerMsg.barrier_next_chapter]({ me }) {
    // Nothing follows LAST_STAGE, so there turn can no longer be cleared.
    demand(me.story.turn && me.story.stage < LAST_STAGE, 'wrongStage');
    me.story.turn = false;
    me.story.stage++;
    return { barrierInfo: barrierInfo(me) };
  },
} satisfies Routes;
