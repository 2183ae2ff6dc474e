import { ServerMsg } from '../../src/data/ServerMsg';
import type { BarrierData, Troop } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { Deed } from '../content/deeds';
import { LAST_STAGE, STAGES_PER_CHAPTER, STAGES_PER_DIFFICULTY, type Stage, stageOf } from '../content/stages';
import { demand } from '../refuse';
import { did } from '../rules/deeds';
import { enemyTroop } from '../rules/stats';
import { grant, heroOf } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

const stageNow = (me: Account): Stage => stageOf(me.story.stage)!;

export function barrierInfo(me: Account): BarrierData {
  const { stage, done, turn, troop } = me.story;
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
  demand(!me.story.turn && small <= stageNow(me).battles.length && !me.story.done.includes(small), 'wrongStage');
  return small;
}

/** A troop of the player's own heroes with somebody in the row that fights. */
export function ownTroop({ me, form }: Turn, row = 1): Troop {
  const troop = form.troop();
  for (const id of Object.values(troop).flat()) demand(id === 0 || heroOf(me, id), 'notOwned');
  demand(
    troop[row]!.some((id) => id > 0),
    'noTroop',
  );
  return troop;
}

function advance(me: Account): void {
  me.story.done = [];
  if (me.story.stage % STAGES_PER_CHAPTER === 0) me.story.turn = true;
  else me.story.stage++;
}

export const story: Routes = {
  [ServerMsg.barrier_clear_record]({ me }) {
    me.story.done = [];
    return { barrierInfo: barrierInfo(me) };
  },

  [ServerMsg.barrier_show](turn) {
    const small = openSubStage(turn);
    const { battles, id } = stageNow(turn.me);
    const { heroes, power } = enemyTroop(battles[small - 1]!);
    const battleId = `${id}-${small}-${turn.now}`;
    return { enemyHeroes: { battleId, heroes, power, avatar: heroes[0]!.uuid, level: heroes[0]!.l }, power };
  },

  [ServerMsg.barrier_update_troop](turn) {
    turn.me.story.troop = ownTroop(turn, openSubStage(turn));
  },

  [ServerMsg.barrier_fight_end](turn) {
    const { me, form } = turn;
    const small = openSubStage(turn);
    const stage = stageNow(me);
    demand(form.whole('id') === stage.id, 'wrongStage');
    me.story.troop = ownTroop(turn, small);
    did(me, Deed.stage);
    if (!form.flag('win')) return {};
    me.story.done.push(small);
    if (me.story.done.length < stage.battles.length) return { barrierInfo: barrierInfo(me) };
    advance(me);
    return { barrierInfo: barrierInfo(me), rewards: grant(me, stage.rewards) };
  },

  [ServerMsg.barrier_next_chapter]({ me }) {
    demand(me.story.turn && me.story.stage < LAST_STAGE, 'wrongStage');
    me.story.turn = false;
    me.story.stage++;
    return { barrierInfo: barrierInfo(me) };
  },
};
