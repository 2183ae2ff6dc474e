// The question whether to try again has to be there when nothing else can be had.
import '../../common/CommonTipView';
import { GameDataBoolean } from '../../data/GameData';
import type { EnemyHeroes } from '../../data/records';
import type { Component } from '../../engine';
import { type Act, act } from '../../manager/act';
import { uploadRecord } from '../../manager/network/uploadRecord';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { formBody } from '../../module/tools/form';
import type { Ask, BattleMode, FightState } from './battleTypes';

/** The screen on whose behalf a battle asks. */
export interface Asking extends Component, FightState {
  readonly mode: BattleMode;
  readonly battleRecord: readonly unknown[];
  leave(): void;
}

type Description = { enemyHeroes: EnemyHeroes };
type Body = NonNullable<Act['body']>;

/** What a battle asks of the server: whom it meets, leave to begin, and what it makes of the result. */
export class BattleRequests {
  /** Goes up with every battle of the screen; answers to an earlier one find no one. */
  private round = 0;
  /** Who waits for the enemy, with the fields that were asked. */
  private waiting: { form: string; arrived: (answer: Description) => void } | null = null;

  constructor(private readonly fight: Asking) {}

  /** Another battle is prepared, or the screen closes. */
  forget(): void {
    this.round++;
    this.waiting = null;
  }

  whileCurrent<Arguments extends unknown[]>(callback: (...given: Arguments) => void) {
    const { round, fight } = this;
    return (...given: Arguments) => {
      if (fight.isValid && round === this.round) callback(...given);
    };
  }

  /** Learns whom the player meets. Without an enemy there is only another try or the way out. */
  describe(arrived: (answer: Description) => void, failed: () => void): void {
    const { fight } = this;
    const { describe, enemy } = fight.mode;
    if (enemy) arrived({ enemyHeroes: enemy(fight.data) });
    if (enemy || !describe || this.waiting) return;
    const body = this.fieldsOf(describe);
    const form = formBody(body);
    this.waiting = { form, arrived };
    // The same question of an earlier battle may still be out: its answer serves this one.
    const take = () => {
      const waiting = this.waiting?.form === form ? this.waiting : null;
      if (waiting) this.waiting = null;
      return waiting;
    };
    const fail = (refusal?: unknown) => {
      if (!take()) return;
      failed();
      if (refusal) fight.leave();
      else this.askAgain(() => this.describe(arrived, failed));
    };
    act(fight, { get: describe.path, body, then: (answer) => take()?.arrived(answer as Description), fail });
  }

  /** Nothing on its field can be tapped before it has begun. */
  get startsAlone(): boolean {
    const { isAutoStart, isHorde } = this.fight.mode;
    return !!isAutoStart || !!isHorde;
  }

  start(begin: (answer?: any) => void, failed: () => void): void {
    const { start } = this.fight.mode;
    if (!start) {
      begin();
      return;
    }
    act(this.fight, {
      post: start.path,
      body: this.fieldsOf(start),
      then: this.whileCurrent(begin),
      fail: this.whileCurrent((refusal) => {
        if (!this.startsAlone) failed();
        else if (refusal) this.fight.leave();
        else this.askAgain(() => this.start(begin, failed));
      }),
    });
  }

  /** The record goes up beside it. A boss battle is never reported as won. */
  report(hasWon: boolean, reported: (answer: any) => void): void {
    const { fight } = this;
    const { end, upload, uploadFields, isBossDamage } = fight.mode;
    if (!end) {
      reported({});
      return;
    }
    const win = hasWon && !isBossDamage;
    if (upload) {
      const fields = uploadFields?.(fight) ?? { troop: fight.fightTroop };
      void uploadRecord(upload, fight.battleRecord, { win, ...fields, battleId: fight.battleId });
    }
    const body = { win, ...this.fieldsOf(end) };
    const send = () =>
      act(fight, {
        post: end.path,
        body,
        keep: ({ pkgShow }) => {
          GameDataBoolean.showGift = !!pkgShow;
        },
        then: this.whileCurrent(reported),
        fail: this.whileCurrent((refusal) => {
          if (refusal) fight.leave();
          else this.askAgain(send);
        }),
      });
    send();
  }

  private fieldsOf(ask: Pick<Ask, 'fields'>): Body {
    return (ask.fields?.(this.fight) ?? {}) as Body;
  }

  /** The connection was lost: the player tries once more or leaves. Without the question itself, it tries by itself. */
  askAgain(retry: () => void): void {
    const { fight } = this;
    const again = this.whileCurrent(retry);
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: {
        des: t('ERROR_2'),
        showCloseBtn: true,
        callback: again,
        closeCallBack: this.whileCurrent(() => fight.leave()),
      },
      onFail: () => fight.scheduleOnce(again, 3),
    });
  }
}
