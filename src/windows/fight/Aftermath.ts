/*
 * Decides what the player sees after a battle and where the buttons lead. show() takes the ended
 * battle and opens the mode's own result window, or fills the panel of the screen if there is none
 * or it fails to open. On the panel, a won battle that isn't measured by boss damage may offer the
 * next one, for some modes with a countdown that starts it. The panel's buttons come back through
 * the callbacks set in the constructor. clear() has to run before another battle, since it stops
 * the countdown and forgets the old result.
 */
import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import { paths } from '../../common/picturePaths';
import { BATTLE_TYPE } from '../../data/Const';
import { EventConst } from '../../data/EventConst';
import { GameDataBoolean } from '../../data/GameData';
import { GotoType, ResourceType } from '../../data/GameEnum';
import { transResObjToList } from '../../data/rewards';
import type { Component } from '../../engine';
import { gotoView } from '../../manager/jumps';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import type { BattleMode, FightState } from './battleTypes';
import { bossProgress, tiersOf } from './bossDamage';
import type { FightResult } from './FightResult';
import type { FirstLesson } from './FirstLesson';
import { canFightOn, fightsOnByItself } from './nextBattle';
import { type Ended, resultWindows } from './resultWindows';
import { showFightData } from './showFightData';
import { heroesOf, isWon } from './troop';

/** The screen whose battle is over. */
export interface ResultScreen extends Component, FightState {
  readonly mode: BattleMode;
  readonly result: FightResult;
  readonly lesson: FirstLesson;
  readonly title: string;
  readonly stageCount: number;
  /** The same kind of battle once more, or the next one; by itself if told so. */
  prepare(isAutoStart?: boolean): void;
  leave(): void;
}

/**
 * The wait before the next battle is longer when there are rewards to look at.
 */
const NEXT_SECONDS = { rewards: 3, none: 2 };
/**
 * Picked by position in growStronger: 1 is Hero, 2 is Recruit and 3 is HangUp. The order has to
 * match the numbers that the panel passes to onWay.
 */
const ways = [GotoType.Hero, GotoType.Recruit, GotoType.HangUp];

/** What follows a battle: its result, and where the player goes from there. */
export class Aftermath {
  /**
   * The result being shown, or null once another battle is prepared. Late callbacks compare
   * against this very object.
   */
  private ended: Ended | null = null;
  private secondsToNext = 0;

  constructor(private readonly screen: ResultScreen) {
    const { result } = screen;
    result.onNext = () => this.goOn();
    result.onRestart = () => screen.prepare();
    result.onStatistics = () => this.showStatistics();
    result.onWay = (way) => this.growStronger(Number(way));
  }

  /** Another battle is prepared. */
  clear(): void {
    this.ended = null;
    this.stopCountdown();
    this.screen.result.hide();
  }

  /** To the mode's own result window, or to the panel of the screen; also when that window cannot open. */
  show(told: Ended): void {
    // Arena tickets are taken out of the rewards and shown in a window of their own, so neither
    // the result window nor the panel lists them a second time. The object passed in stays
    // unchanged.
    const { [ResourceType.ArenaTicket]: tickets, ...rewards } = told.answer.rewards ?? {};
    const ended = { ...told, answer: { ...told.answer, rewards } };
    this.ended = ended;
    const showTickets = () => {
      if (!tickets) return;
      const data = [{ type: ResourceType.ArenaTicket, num: tickets }];
      ViewManager._ins.showView(ViewType.GetExtraRewardView, { layer: LayerType.topLayer, data });
    };
    const window = resultWindows[this.type]?.(ended);
    if (!window) {
      this.showPanel(ended);
      showTickets();
      return;
    }
    const { type, data, onClose } = window;
    // A window may fail late. The panel then appears only if the screen still exists and this is
    // still the latest result; otherwise an old result would cover a newer battle.
    const onFail = () => this.screen.isValid && this.ended === ended && this.showPanel(ended);
    ViewManager._ins.showView(type, { data, onShown: showTickets, onFail, onClose });
  }

  private get type(): BATTLE_TYPE {
    return this.screen.data.battleType ?? BATTLE_TYPE.BARRIER;
  }

  private showPanel({ win, mvp, answer, bestBefore }: Ended): void {
    const { type, screen } = this;
    const { mode, bossDamage, lesson, result } = screen;
    const rewards = transResObjToList(answer.rewards ?? {});
    // Set only for modes measured by boss damage. It then takes the place of victory or defeat:
    // win is passed as false and the boss part is filled instead.
    const progress = mode.isBossDamage && bossProgress(tiersOf(type), bossDamage);
    const hasParts = type === BATTLE_TYPE.BARRIER;
    result.show({
      win: win && !progress,
      title: screen.title,
      mvp: mvp || (mode.isHorde ? (heroesOf(screen.fightTroop, 1)[0] ?? 0) : 0),
      rewards,
      kills: mode.isHorde ? screen.kills : undefined,
      subStages: Array.from({ length: screen.stageCount }, (_, i) => hasParts && isWon(i + 1)),
      boss: progress
        ? { ...progress, isBest: bossDamage > bestBefore, picture: paths.getLKBossBoxImage(progress.earnedLevel) }
        : undefined,
    });
    if (type === BATTLE_TYPE.LIMIT_BOSS) EventCenter.dispatchEvent(EventConst.REFRESH_LIMITBOSSVIEW);
    // Stands before the early return, so that the lesson also ends after a lost battle.
    const isGuided = lesson.end();
    if (!win || progress) return;
    this.offerNext(rewards.length > 0);
    if (rewards.length === 0) return;
    if (isGuided) result.offerOnlyClose();
    lesson.showNewHeroes(rewards, isGuided, screen);
  }

  /**
   * Each call of result.offerNext replaces the text before it, so the last one that applies
   * remains: the way back, then the next battle, then the countdown.
   */
  private offerNext(hasRewards: boolean): void {
    const { result, data } = this.screen;
    if (this.leadsBack) result.offerNext(t('UI_STANDARD_1'));
    if (!canFightOn(this.type, data.largeStorey)) return;
    result.offerNext(t('UI_STANDARD_33'));
    if (!fightsOnByItself(this.type)) return;
    this.secondsToNext = hasRewards ? NEXT_SECONDS.rewards : NEXT_SECONDS.none;
    // Draws the full time right away; the scheduled call would show its first number only a second
    // later.
    this.countDown(0);
    this.screen.schedule(this.countDown, 1);
  }

  /** The player goes on in the mode's own window, not with another battle here. */
  private get leadsBack(): boolean {
    return this.type === BATTLE_TYPE.SANCTUM || !!this.screen.mode.isHorde;
  }

  /**
   * An arrow function kept in a field, because unschedule needs the same function that schedule
   * got. It subtracts the time that really passed: 3 less 1.02 leaves 1.98, shown as 2s. It
   * doesn't stop itself; clear() and showStatistics() do that.
   */
  private readonly countDown = (seconds: number): void => {
    this.secondsToNext -= seconds;
    this.screen.result.offerNext(t('UI_STANDARD_32', `${Math.ceil(this.secondsToNext)}s`));
    if (this.secondsToNext <= 0) this.screen.prepare(true);
  };

  private stopCountdown(): void {
    this.screen.unschedule(this.countDown);
  }

  /**
   * Unlike the countdown, the button calls prepare without the flag for starting by itself.
   */
  private goOn(): void {
    if (this.leadsBack) this.screen.leave();
    else this.screen.prepare();
  }

  /** Who looks at the numbers doesn't want the next battle to begin by itself. */
  private showStatistics(): void {
    const { ended, leadsBack, screen, type } = this;
    if (!ended) return;
    this.stopCountdown();
    // Puts the plain text back in place of the stopped seconds. A button that leads back has no
    // countdown and keeps its own text.
    if (screen.result.btnStart.node.active && !leadsBack) screen.result.offerNext(t('UI_STANDARD_33'));
    showFightData({ ...ended, battleType: type }, screen.mode.isHorde);
  }

  private growStronger(choice: number): void {
    GameDataBoolean.showGift = false;
    gotoView(ways[choice - 1]!);
  }
}
