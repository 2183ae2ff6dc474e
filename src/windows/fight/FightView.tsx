/*
 * Takes a battle from its opening to its result, with the phase deciding which taps, events and
 * timers still count. Opening picks the mode, the troop and the generator, then prepare builds a
 * BattleManager and asks for the enemy, whose arrival allows the start. From then on update drives
 * the battle, the clock and the displays, until a fallen side, the clock or the player ends it and
 * battleEnd reports the result. A horde battle takes a side path: it skips the setup and is ended
 * by its own display or by quitting. Opening must come first, because prepare relies on the mode,
 * the troop and the wired parts.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import type { BaseHero } from '../../battle/BaseHero';
import { BattleManager } from '../../battle/BattleManager';
import { Picks } from '../../battle/Picks';
import { Random } from '../../battle/Random';
import type { EnergySkillEvent, HeroDieEvent } from '../../battle/types';
import { loadFigure, loadFigures } from '../../battle/view/figures';
import { BackButton, Backdrop } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { BATTLE_TYPE, Const } from '../../data/Const';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { MusicType } from '../../data/GameEnum';
import { Global } from '../../data/Global';
import { GuideEventType } from '../../data/guide';
import type { EnemyHeroes, HordeFight } from '../../data/records';
import type { Troop } from '../../data/state';
import { instantiate, Layout, type Node, prefab, stage, TouchStop } from '../../engine';
import { features } from '../../manager/features';
import { Hold } from '../../manager/Hold';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { Aftermath, type ResultScreen } from './Aftermath';
import { type Asking, BattleRequests } from './BattleRequests';
import { BossTop } from './BossTop';
import { type BattleMode, battleModes, comeBack, type FightData, heroRecord } from './battleTypes';
import { bestDamage } from './bossDamage';
import { FightControls } from './FightControls';
import { FightField } from './FightField';
import { FightHeroUIItem } from './FightHeroUIItem';
import { FightResult } from './FightResult';
import { FightTop } from './FightTop';
import { FirstLesson } from './FirstLesson';
import { fightExtras } from './fightExtras';
import { HordeHud } from './horde/HordeHud';
import { Muster, orderFighters } from './Muster';
import { LAST_BLOW, Pace } from './Pace';
import { coinsOf, type Ended } from './resultWindows';
import { SubStages } from './SubStages';
import { emptyResults, getMVP, type ResultLists } from './statistics';
import { TroopSetup } from './TroopSetup';
import { emptySeats, getCurCanBattle, heroesOf, isWon, lastTroops, orStoryTroop } from './troop';

/**
 * Where the battle stands: the enemy is not known yet; heroes are picked; the server is asked to begin; it runs; one side
 * has fallen and the last blow is shown slowly; it is over and its result is on the way or on the screen.
 */
type Phase = 'waiting' | 'setup' | 'starting' | 'fighting' | 'ending' | 'over';

/** What the player's own skills do to the whole field at the Gate. */
const HORDE_CASTS = 'spine/windows/activity/dark/cast';
/** What is left of a fall when the battle is over. */
const FALL_SECONDS = 0.4;

/** The battle stands still while anybody holds this: pause, questions, talks of the tutorial. */
const stillness = new Hold(() => undefined);

/** Every battle of the game is set up, fought and reported here; what differs stands in `battleModes`. */
export class FightView extends BaseView<FightData> implements Asking, ResultScreen {
  protected override playsOn = true;
  field!: FightField;
  top!: FightTop;
  bossTop!: BossTop;
  setup!: TroopSetup;
  subStages!: SubStages;
  horde!: HordeHud;
  heroUI!: Node;
  hands!: FightControls;
  controls!: Node;
  backButton!: Node;
  selectBuffParent!: Node;
  selectBuffDescNode!: Node;
  result!: FightResult;

  battleType = BATTLE_TYPE.BARRIER;
  mode: BattleMode = battleModes[BATTLE_TYPE.BARRIER];
  /**
   * Seats of own heroes for each part of the stage, keyed from 1 as `small` is. A seat holds a
   * hero id, or 0 when nobody sits there.
   */
  fightTroop: Troop = {};
  /**
   * The part of the stage being fought, counted from 1; outside barrier battles it is 1.
   */
  small = 1;
  battleId = '';
  battle!: BattleManager;
  private phase: Phase = 'over';
  private radMgr = new Random();
  private muster!: Muster;
  private pace = new Pace();
  private enemy: { enemyHeroes?: EnemyHeroes } = {};
  /**
   * For each camp a list of lists. startFight adds one list per camp, and the fighters write into
   * the newest.
   */
  private resultData: ResultLists = emptyResults();
  private coins = 0;
  /** None once the battle is over: it would march on behind the result. */
  private music: MusicType | null = MusicType.Fight;
  /** Of the windows that stay open below the battle. */
  private musicBelow = MusicType.Main;
  private readonly requests = new BattleRequests(this);
  private aftermath!: Aftermath;

  /**
   * State of the newest load of figures. A battle that goes through the setup may only start at
   * 'there'; after 'failed' the next tap on start loads again.
   */
  private figures: 'loading' | 'there' | 'failed' = 'there';
  /**
   * Remembers a tap on start that came before the enemy or the figures were ready, so that
   * loadFigures can repeat it.
   */
  private startsWhenLoaded = false;

  private speed = 1;
  /**
   * What is left of the battle's time. It runs in battle time, so at speed 2 it falls twice as
   * fast as a real clock.
   */
  private battleTime = 0;
  /**
   * Set by START_FIGHT_TIME and not by the start itself, so the time stays full until the battle
   * sends that event.
   */
  private isClockRunning = false;
  /** Real seconds since one side has fallen. */
  private endingSeconds = 0;
  readonly lesson = new FirstLesson();

  // What requests and results read.

  get fighters(): readonly BaseHero[] {
    return this.battle.allPList;
  }

  get battleRecord(): readonly unknown[] {
    return this.battle.battleData;
  }

  get title(): string {
    return this.top.title.text;
  }

  /** Damage that the boss has taken, also when it has fallen. */
  get bossDamage(): number {
    // The sum is rounded down once, at the end: losses of 10.6 and 10.6 give 21, not 20. A fighter
    // without result data counts as 0, which is the case until startFight hands it out.
    const { isBossDamage } = this.mode;
    if (!isBossDamage) return 0;
    return Math.floor(
      this.fighters.filter(isBossDamage).reduce((sum, { resultData }) => sum + (resultData?.reduceHp ?? 0), 0),
    );
  }

  /** Kills of a horde battle. */
  get kills(): number {
    return this.horde.kills;
  }

  get btnStartFight(): Node {
    return this.setup.btnStartFight.node;
  }

  get btnWinClose(): Node {
    return this.result.btnWinClose.node;
  }

  getListHeroItem(heroId: number): Node | null {
    return this.setup.getListHeroItem(heroId);
  }

  // Opening and closing.

  protected override events() {
    return { [EventConst.FIGHT_CHANGE_HERO]: this.updateTroop };
  }

  override onOpen(): void {
    // Opening without data means a barrier battle, since the type falls back to BARRIER on the
    // next line.
    this.data ??= {};
    this.battleType = this.data.battleType ?? BATTLE_TYPE.BARRIER;
    this.mode = battleModes[this.battleType];
    this.radMgr = new Random();
    // Seeded from the same constant at each opening. Battles fought again within one opening share
    // this generator and don't seed it anew.
    this.radMgr.setSeed(Const.BATTLE_SEED);
    this.initTroop();
    this.field.setScenery(this.mode.background(this.data));
    const isBoss = !!this.mode.isBossDamage;
    // The two head displays exclude each other, and a horde battle uses neither of them unless its
    // mode also counts boss damage.
    this.top.node.active = !isBoss && !this.mode.isHorde;
    this.bossTop.node.active = isBoss;
    // Has to run before prepare, which at once calls clear on the aftermath that is built in here.
    this.wireParts();

    const views = ViewManager._ins;
    if (this.mode.home) views.hideView(this.mode.home);
    // Read before the music changes; afterwards it would hold the battle's own piece, and onClose
    // would bring back that one.
    this.musicBelow = SoundManager._ins.bgm;
    SoundManager._ins.changeBGM(MusicType.Fight);
    this.music = MusicType.Fight;
    // Where the enemy is known already, his own music may begin here.
    this.prepare(!!this.mode.isAutoStart);
    const below = this.mode.faded && views.getView(this.mode.faded);
    if (below) below.opacity = 0;
    views.hideView(ViewType.MainView);
    // Stays true while a battle other than a barrier one is open; onClose sets it back.
    Global.isNotBarrierHideMain = this.battleType !== BATTLE_TYPE.BARRIER;
    this.lesson.begin(this.fightTroop);
  }

  override onClose(): void {
    this.requests.forget();
    // At 'over' the guards in battleEnd and onClickPause return at once, so nothing that the steps
    // below set off can end or pause this battle again.
    this.phase = 'over';
    this.guideBattle4End();
    this.horde.close();
    this.field.battle.show(null);
    this.battle.endFight();
    SoundManager._ins.changeBGM(this.musicBelow);
    if (!this.mode.hidesHub) ViewManager._ins.showView(ViewType.MainView, { layer: LayerType.bottomLayer });
    // The coins are what coinsOf gave in battleEnd, or 0 when no battle of this opening came to an
    // end there.
    comeBack(this.mode, this.coins);
    Global.isNotBarrierHideMain = false;
  }

  private wireParts(): void {
    const { setup, subStages } = this;
    setup.onStart = () => {
      this.onClickStart();
    };
    setup.onReset = () => this.onClickReset();
    subStages.onChoose = (small) => this.onClickSmallBarrier(small);
    this.hands.onPause = () => this.onClickPause();
    this.hands.onSpeed = (speed) => {
      // Taps on the speed count only in the running battle. Otherwise one could undo the reset to
      // 1 in battleEnd or change the pace of the last blow.
      if (this.phase === 'fighting') this.speed = speed;
    };
    this.aftermath = new Aftermath(this);
    this.result.onClose = () => this.onClickClose();
  }

  private initTroop(): void {
    const { mode, data } = this;
    // A deep copy, because placeOwn and the reset write into these seats and the troop of the mode
    // must not change with them.
    const saved = structuredClone(orStoryTroop(mode.troop(data), (id) => !!heroRecord(mode, data, id)));
    // Parts that were not saved become empty lists, so 1 to 3 can be read without a check.
    this.fightTroop = { 1: saved[1] ?? [], 2: saved[2] ?? [], 3: saved[3] ?? [] };
    const isFirstBattle = this.battleType === BATTLE_TYPE.BARRIER && !features.isGuideEnd(GuideEventType.GuideFirst);
    if (!isFirstBattle || heroesOf(this.fightTroop, 1).length > 0) return;
    // Fills the seats as [401, 101, 0, 0, 0], but only if the player has both heroes and nobody
    // sits in the first part yet. With one of them missing the troop stays empty.
    const pair = [401, 101];
    if (pair.every((id) => DataProxy.getHeroDataById(id))) this.fightTroop[1] = [...pair, 0, 0, 0];
  }

  // Before the battle.

  /** A new battle of this opening, from an empty field; the generator goes on where it was. */
  prepare(isAutoStart = false, chosen?: number): void {
    this.requests.forget();
    this.aftermath.clear();
    // On the first call there is no battle yet. On a restart the old one may still be running and
    // has to end before it is replaced.
    this.battle?.endFight();
    this.phase = 'waiting';
    this.speed = 1;
    this.startsWhenLoaded = false;
    // A tapped part wins over the search for the first open one, which serves openings and
    // restarts.
    const small = chosen ?? this.firstOpenStage();
    this.small = small;
    if (this.battleType === BATTLE_TYPE.BARRIER) this.fightTroop = lastTroops(this.fightTroop, this.stageCount);
    this.battleId = '';
    this.resultData = emptyResults();
    this.battleTime = DataCfg.constConfig.countDown;
    this.isClockRunning = false;

    const { field, mode, data } = this;
    const ground = 0;
    // The generator is shared by the battles of an opening, while picks gets a new whole number
    // from 0 to 4294967295 each time.
    this.battle = new BattleManager({
      battleType: this.battleType,
      radMgr: this.radMgr,
      width: stage.width,
      // A lost battle that is fought again goes another way.
      picks: new Picks(Math.floor(Math.random() * 2 ** 32)),
      sceneBuffs: mode.sceneBuffs?.(),
      screen: field.battle,
    });
    // The listeners belong to one BattleManager, so each new one needs them again.
    this.battle.events.on(EventConst.FIGHT_HERO_DIE, this.heroDie, this);
    this.battle.events.on(EventConst.START_FIGHT_TIME, this.startCD, this);
    this.battle.events.on(EventConst.FIGHT_HERO_ENERGY_SKILL, this.energySkill, this);
    this.muster = new Muster(this.battle, mode, data, { width: stage.width, ground });
    field.battle.show(this.battle);
    field.shot = mode.isHorde ? 'fight' : 'setup';
    field.showsGate = !!mode.isHorde;
    if (mode.isHorde) field.fightPanels = { below: 300, above: 270, left: 90 };

    // After a restart from the pause the hero cards and controls of the old battle are still
    // showing.
    this.hideHeroUI();
    this.controls.active = false;
    this.backButton.active = true;
    this.top.showSetup(mode.title?.(data) ?? '', !!mode.lifeShare);
    if (mode.isBossDamage) this.bossTop.open(this.battleType, GameData.GuildData.guildHuntingInfo?.hurtRewardGot ?? {});
    this.subStages.show(this.stageCount, small);
    this.showHeldEffects();
    // The horde places its heroes, loads and starts by itself, so none of the setup steps below
    // may run for it.
    if (mode.isHorde) {
      this.openHorde();
      return;
    }
    // Own heroes are placed before the enemy is asked for. Their figures start to load here, and
    // enemyArrived loads again with both sides.
    this.placeOwn(false);
    if (mode.isAutoStart) this.setup.node.active = false;
    else this.offerHeroes(chosen !== undefined);
    if (isAutoStart) this.setup.rest();
    this.describe(isAutoStart);
  }

  /** The dark door opens by itself; there is nothing to choose any more. */
  private openHorde(): void {
    const { battle, muster } = this;
    const data = this.data as HordeFight;
    // The id comes with the data of the opening, because describe is not called on this path.
    this.battleId = data.battleId;
    // Replaces the countdown that prepare has just set.
    this.battleTime = DataCfg.constConfig.darknessTime;
    this.setup.node.active = false;
    this.subStages.show(0, 1);
    muster.placeOwn(heroesOf(this.fightTroop, 1), false);
    // An end called from here counts as won. Newcomers write into the newest list of camp 1, so
    // they may only join after startFight has added it.
    this.horde.open({
      battle,
      data,
      onEnd: () => this.battleEnd(true),
      onNewcomer: (fighter) => fighter.setResultData(this.resultData[1].at(-1)!),
      onCast: (animation) => this.field.battle.cast(HORDE_CASTS, animation),
      onTooSlow: () => this.sendAway('UI_STANDARD_81'),
    });
    // Set before the loading begins, so that changes of the troop, the reset and taps on start are
    // refused from here on. The server is asked only when the fighters' figures and the casts are
    // both loaded.
    this.phase = 'starting';
    const { requests } = this;
    Promise.all([loadFigures([...battle.allPList], this.horde.others), loadFigure(HORDE_CASTS)]).then(
      requests.whileCurrent(() =>
        requests.start(
          (answer) => this.startFight(answer),
          () => this.leave(),
        ),
      ),
      requests.whileCurrent(() => this.sendAway('UI_STANDARD_92')),
    );
  }

  /** This device cannot fight an endless battle now; the player is told why and logs in again. */
  private sendAway(reason: TextKey): void {
    // With the phase at 'over' battleEnd does nothing any more, so no result is reported for this
    // battle.
    this.phase = 'over';
    this.battle.endFight();
    ViewManager._ins.showView(ViewType.CfgUpdateView, { data: { des: t(reason) } });
  }

  get stageCount(): number {
    // Only barrier battles have several parts. A barrier without a configuration counts as one
    // part, too.
    if (this.battleType !== BATTLE_TYPE.BARRIER) return 1;
    return DataProxy.getBarrierCfgById(GameData.BarrierData.barrierId)?.length ?? 1;
  }

  private firstOpenStage(): number {
    return this.battleType === BATTLE_TYPE.BARRIER ? getCurCanBattle(this.stageCount) : 1;
  }

  /**
   * keepsClass is true only when the player has tapped another part of the stage; an opening or a
   * restart passes false.
   */
  private offerHeroes(keepsClass: boolean): void {
    const { mode, data, fightTroop: troop, small } = this;
    const offer = {
      heroes: mode.heroes?.(data) ?? GameData.HeroData.heroes ?? [],
      troop,
      small,
      tryId: data.battleType === BATTLE_TYPE.TRY_HERO ? data.tryId : undefined,
      lifeShare: mode.lifeShare && ((heroId: number) => mode.lifeShare!(1, heroId)),
    };
    this.setup.show(offer, keepsClass);
  }

  private describe(isAutoStart = false): void {
    this.requests.describe(
      (answer) => this.enemyArrived(answer, isAutoStart),
      () => {
        // The phase is still 'waiting' after a failure, so the next tap on start asks for the
        // enemy once more. The old tap is forgotten.
        this.startsWhenLoaded = false;
      },
    );
  }

  /** Whoever stands larger than the others has music of the own. */
  private chooseMusic(): void {
    // An enemy with scale 1.5 brings the boss music, while scale 1 keeps the usual piece. The
    // music is touched only when the choice differs from what plays, so a running piece is not
    // begun again.
    const hasBoss = this.battle.allPList.some(({ camp, HERO_SCALE }) => camp === 2 && HERO_SCALE > 1);
    const music = hasBoss ? MusicType.Boss : MusicType.Fight;
    if (music !== this.music) SoundManager._ins.changeBGM(music);
    this.music = music;
  }

  private enemyArrived(answer: { enemyHeroes: EnemyHeroes }, isAutoStart: boolean): void {
    this.enemy = answer;
    this.battleId = answer.enemyHeroes.battleId ?? '';
    // The enemies must stand before chooseMusic, showStrengths and loadFigures, which all read the
    // fighters of the battle.
    this.muster.placeEnemies(answer.enemyHeroes, (heroId) => this.mode.enemyScale?.(heroId, this) ?? 1);
    this.phase = 'setup';
    this.chooseMusic();
    this.showStrengths();
    this.loadFigures();
    // The next part of a stage needs heroes of its own.
    if (!isAutoStart || (!this.mode.isAutoStart && heroesOf(this.fightTroop, this.small).length === 0)) return;
    // Nobody leaves a match in the moment before it begins.
    const unblock = this.mode.isAutoStart ? ViewManager._ins.clickMask.take(this) : () => undefined;
    // Only the start is bound to the current battle. The mask is lifted in any case, or the screen
    // would stay blocked after the battle had been replaced within that second.
    const start = this.requests.whileCurrent(() => this.onClickStart());
    this.scheduleOnce(() => {
      unblock();
      start();
    }, 1);
  }

  private placeOwn(isChanged: boolean): void {
    const seats = this.fightTroop[this.small] ?? [];
    // A hero who can't stand here leaves his seat empty and the others keep theirs: [401, 101, 0,
    // 0, 0] without 101 becomes [401, 0, 0, 0, 0].
    this.fightTroop[this.small] = seats.map((id) => (id && this.muster.stands(id) ? id : 0));
    this.muster.placeOwn(heroesOf(this.fightTroop, this.small), isChanged);
    this.showStrengths();
    this.loadFigures();
  }

  private updateTroop(): void {
    // From 'starting' on the troop is fixed, because the server has been asked to begin with it.
    if (this.phase === 'waiting' || this.phase === 'setup') this.placeOwn(true);
  }

  private showStrengths(): void {
    this.subStages.needsOthers = this.small > 1 && this.muster.ownFighters.length === 0;
    this.top.showPowers(this.muster.power);
    this.showLives();
  }

  private loadFigures(): void {
    const { battle } = this;
    const count = battle.allPList.length;
    // Tells whether a finished load still fits the field. If two own heroes began to load and
    // three enemies arrived meanwhile, the first load finds 5 fighters instead of 2 and changes
    // nothing; the later one decides.
    const isNewest = () => this.isValid && battle === this.battle && count === battle.allPList.length;
    this.figures = 'loading';
    loadFigures([...battle.allPList], { skills: fightExtras[this.battleType]?.skills?.() }).then(
      () => {
        if (!isNewest()) return;
        this.figures = 'there';
        // The remembered tap goes through onClickStart again, so the phase is checked as for a
        // real tap.
        if (this.startsWhenLoaded) this.onClickStart();
      },
      () => {
        if (!isNewest()) return;
        this.figures = 'failed';
        if (this.requests.startsAlone) {
          this.requests.askAgain(() => this.loadFigures());
          return;
        }
        // The player has to tap again, and that tap starts a new load because the figures stand at
        // 'failed'.
        this.startsWhenLoaded = false;
        Toast.show(t('TIPS_10'));
      },
    );
  }

  onClickReset() {
    if (this.phase !== 'waiting' && this.phase !== 'setup') return false;
    Toast.show(t('UI_STANDARD_18'));
    this.fightTroop[this.small] = emptySeats();
    // A reset empties the other seats only; the hero on trial goes back to the first one.
    if (this.data.battleType === BATTLE_TYPE.TRY_HERO) this.fightTroop[this.small]![0] = this.data.tryId;
    EventCenter.dispatchEvent(EventConst.FIGHT_TROOP_RESET);
    this.placeOwn(true);
  }

  onClickSmallBarrier(small: number) {
    if (this.phase !== 'waiting' && this.phase !== 'setup') return false;
    // The part that is already shown and parts that are won can't be chosen. Any other choice
    // builds a new battle and asks for its enemy.
    if (small === this.small || isWon(small)) return false;
    this.prepare(false, small);
  }

  // The start.

  onClickStart(): void {
    // The phase is read again after describe, since an answer that comes at once has already moved
    // it to 'setup'.
    if (this.phase === 'waiting') this.describe();
    else if (this.phase !== 'setup') return;
    // Who is in a hurry need not tap again.
    if (this.phase === 'waiting' || this.figures !== 'there') {
      // Further taps while waiting are accepted silently; the message appears for the first one
      // only.
      if (!this.startsWhenLoaded) Toast.show(t('TIPS_11'));
      this.startsWhenLoaded = true;
      if (this.figures === 'failed') this.loadFigures();
      return;
    }
    this.startsWhenLoaded = false;
    this.startBarrier();
  }

  private startBarrier(): void {
    // A trial battle is let through without this check. The others need at least one hero in the
    // current part.
    if (this.battleType !== BATTLE_TYPE.TRY_HERO && heroesOf(this.fightTroop, this.small).length === 0) {
      Toast.show(t('UI_STANDARD_20'));
      return;
    }
    // Set before the server is asked, so a second tap can't send a second request. A failed
    // request returns to 'setup', from where the player can try again.
    this.phase = 'starting';
    this.requests.start(
      (answer) => this.startFight(answer),
      () => {
        this.phase = 'setup';
      },
    );
  }

  /**
   * Reached from the setup and from the horde, in both cases only with the server's answer to the
   * start request.
   */
  private startFight(answer?: any): void {
    const { mode, battle, resultData, field } = this;
    this.phase = 'fighting';
    this.setup.hide();
    this.subStages.show(0, 1);
    this.backButton.active = false;
    this.top.showFight(this.battleType === BATTLE_TYPE.LK_DIG);
    this.top.showTime(this.battleTime);
    this.bossTop.showTime(this.battleTime);
    this.showLives();
    field.shot = 'fight';
    this.showHeroUI();
    this.hands.begin();

    // The order is settled first, because the loop below hands out the result data in it.
    orderFighters(battle.allPList);
    resultData[1].push([]);
    resultData[2].push([]);
    for (const fighter of battle.allPList) fighter.setResultData(resultData[fighter.camp].at(-1)!);
    // Strengthening and extra skills are applied before the battle starts, so its first step
    // already runs with them.
    this.lesson.strengthen(battle);
    fightExtras[this.battleType]?.addSkills?.(battle);
    if (mode.isHorde) this.horde.start();
    else battle.startFight();

    mode.onStart?.(answer);
  }

  // The battle.

  update(dt: number): void {
    // Returns before anything moves: battle, clock, controls and field all stand still while the
    // hold is taken.
    if (stillness.isOn) return;
    // Gets the real time, not the slowed one; otherwise the slow motion would stretch its own
    // length.
    if (this.phase === 'ending') this.finishSlowly(dt);
    // The slow rate holds for LAST_BLOW.seconds, then the chosen speed returns. At speed 2 a frame
    // of 0.05 seconds moves the battle and its clock by 0.1.
    const rate = this.phase === 'ending' && this.endingSeconds < LAST_BLOW.seconds ? LAST_BLOW.rate : this.speed;
    this.battle.timeScale = rate;
    const time = dt * rate;
    this.hands.turn(time);
    this.pace.run(time, (step) => {
      this.battle.update(step);
      return true;
    });
    if (this.phase === 'fighting' || this.phase === 'ending') this.watchBattle(time);
    this.field.step(time);
  }

  private watchBattle(time: number): void {
    const { mode, top } = this;
    if (mode.isHorde) {
      this.watchHorde(time);
      return;
    }
    // When this window shows up during a battle, the battle is dropped and set up anew.
    if (ViewManager._ins.isShow(ViewType.CfgUpdateView)) {
      this.onClickRestart();
      return;
    }
    if (mode.isBossDamage) this.showBoss(mode.isBossDamage);
    else this.showLives();
    // During the last blow the clock rests, so a battle that is already decided can't still be
    // lost by time.
    if (this.phase !== 'fighting' || !this.isClockRunning) return;
    this.battleTime -= time;
    top.showTime(this.battleTime);
    this.bossTop.showTime(this.battleTime);
    // Time running out is a defeat in all modes that get here, also against a boss.
    if (this.battleTime <= 0) this.battleEnd(false);
  }

  private showBoss(isBoss: (fighter: BaseHero) => boolean): void {
    const { battle, bossTop, field, mode } = this;
    const isMore = bossTop.show(this.bossDamage, mode.bossRage?.(battle.allPList, battle.bossKBN) ?? 0);
    // A box falls only when the display reports more than before and a boss is found on the field,
    // at whose place it appears.
    const boss = isMore && battle.allPList.find(isBoss);
    if (boss) bossTop.dropBox(field.battle.node.toWorld({ x: boss.x, y: boss.y }));
  }

  /** Its clock only tells how long the heroes have held out. */
  private watchHorde(time: number): void {
    if (this.phase !== 'fighting') return;
    // The horde moves on with each step of the fight, while the clock waits for START_FIGHT_TIME.
    // Its running out ends nothing here.
    this.horde.step(time);
    if (this.isClockRunning) this.battleTime -= time;
    this.horde.showTime(this.battleTime);
  }

  private startCD(): void {
    this.isClockRunning = true;
  }

  private heroDie(death: HeroDieEvent): void {
    if (this.mode.isHorde) {
      this.horde.herodie(death);
      return;
    }
    // The first fall that empties a side begins the ending. Later falls find another phase and
    // can't begin the slow motion again.
    if (this.phase !== 'fighting' || (this.battle.living(1).length > 0 && this.battle.living(2).length > 0)) return;
    this.phase = 'ending';
    this.endingSeconds = 0;
    this.field.shot = 'finish';
    this.field.strike();
  }

  /** Both sides may fall together; that is a victory. */
  private finishSlowly(dt: number): void {
    this.endingSeconds += dt;
    // The winner is decided now and not at the first fall. If the last enemy dies during the slow
    // motion, after the last own hero, the battle is won.
    if (this.endingSeconds >= LAST_BLOW.seconds + LAST_BLOW.after) this.battleEnd(this.battle.living(2).length === 0);
  }

  private energySkill({ camp, who }: EnergySkillEvent): void {
    this.field.strike(0.6);
    // Only skills of own heroes are talked about. The lesson gets the means to stop the battle and
    // takes the hold when it needs it.
    if (camp === 1) this.lesson.talkAbout(who, () => stillness.take(this));
  }

  private showLives(): void {
    const { muster, top } = this;
    // Life below zero counts as 0, so fighters with 50 and -20 have 50 together, not 30. Shares
    // are taken of the full strength in muster: 300 of 400 shows 0.75.
    const life = (camp: 1 | 2) => this.battle.living(camp).reduce((sum, { lifeCur }) => sum + Math.max(0, lifeCur), 0);
    top.showLives({ mine: life(1) / muster.hp.mine, other: life(2) / muster.hp.other });
  }

  /** A battle is paused, not left. */
  override onBackKey(): void {
    this.onClickPause();
  }

  /** Also called when the player leaves the game for a moment. */
  onClickPause() {
    if (this.phase !== 'fighting' || !features.isGuideEnd(GuideEventType.GuideFirst)) return false;
    // Released when the window closes and also when it fails to open; without the second the
    // battle would stay frozen.
    const goOn = stillness.take(this);
    ViewManager._ins.showView(ViewType.FightPauseView, {
      data: {
        backCall: () => this.quit(),
        restartCall: () => this.onClickRestart(),
        hideRestart: !!this.mode.isDuel || this.battleType === BATTLE_TYPE.DARK_DOOR,
      },
      onClose: goOn,
      onFail: goOn,
    });
  }

  /**
   * A duel is lost by leaving it, and who has held out at the Gate takes home what it was worth. Either can't be had again
   * for nothing, so the player is asked first; the battle waits for the answer.
   */
  private quit(): void {
    const { isDuel } = this.mode;
    if (!isDuel && this.kills === 0) {
      this.leave();
      return;
    }
    // The question takes a hold of its own, so the battle stays still even when the pause window
    // gives up its hold.
    const goOn = stillness.take(this);
    const des = isDuel ? t('UI_STANDARD_90') : t('UI_STANDARD_94', this.kills);
    // Agreeing ends the battle through battleEnd: a duel as lost, the Gate as won. Closing the
    // question only lets the battle go on.
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: { des, showCloseBtn: true, callback: () => this.battleEnd(!isDuel) },
      onClose: goOn,
      onFail: goOn,
    });
  }

  // The end.

  /** Once for each battle, whoever calls it. */
  battleEnd(win: boolean): void {
    if (this.phase !== 'fighting' && this.phase !== 'ending') return;
    // Changed before the other steps, so a call that comes back from horde.end or endFight is
    // turned away by the check above.
    this.phase = 'over';
    this.coins = coinsOf(this, win);
    if (this.mode.isHorde) this.horde.end();
    this.battle.endFight();
    // Effects that burst with the end have done damage, too.
    if (this.mode.isBossDamage) this.showBoss(this.mode.isBossDamage);
    this.hideHeroUI();
    this.controls.active = false;
    this.speed = 1;
    SoundManager._ins.stopMusic();
    // Differs from both pieces of music, so chooseMusic begins one again when the next battle gets
    // its enemy.
    this.music = null;
    SoundManager._ins.playEffect(win ? SoundType.fight_win : SoundType.fight_fail);
    // Collected before the report is sent, so that bestBefore is the best from before this result.
    const ended: Omit<Ended, 'answer'> = {
      fight: this,
      win,
      mvp: getMVP(this.resultData[1][0]),
      bestBefore: bestDamage(this.battleType),
      boxes: this.bossTop.boxCount,
      curEnemyData: this.enemy,
      resultData: this.resultData,
    };
    // The result needs two things in turn: the server's answer, then the end of the last fall.
    this.requests.report(win, (answer) => this.afterTheFall(() => this.aftermath.show({ ...ended, answer })));
  }

  /** Nothing covers the last one before he lies. */
  private afterTheFall(show: () => void): void {
    // Without a recorded fall, as may be after time has run out, the result appears at once.
    if (this.field.battle.lastFall) this.scheduleOnce(this.requests.whileCurrent(show), FALL_SECONDS);
    else show();
  }

  onClickRestart(): void {
    this.prepare();
  }

  override onClickClose(): void {
    // During a battle closing means pausing. In the last blow onClickPause refuses, so nothing
    // happens and the result can't be skipped.
    if (this.phase === 'fighting' || this.phase === 'ending') {
      this.onClickPause();
      return;
    }
    this.leave();
  }

  leave(): void {
    ViewManager._ins.destroyView(ViewType.FightView);
    if (this.battleType === BATTLE_TYPE.SANCTUM) {
      EventCenter.dispatchEvent(EventConst.REFRESH_SANCTUM_POINTSTATE);
      EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
    }
  }

  // Own heroes below the battle.

  private showHeroUI(): void {
    this.heroUI.active = true;
    for (const { heroId, heroQuality, lifeShare } of this.muster.ownFighters) {
      const card = instantiate(FightHeroUIItem);
      this.heroUI.addChild(card.node);
      card.data = { uuid: heroId, quality: heroQuality, lifeShare };
    }
  }

  private hideHeroUI(): void {
    this.heroUI.active = false;
    // The cards are thrown away and not reused; showHeroUI makes a new one for each own fighter.
    this.heroUI.destroyAllChildren();
  }

  private showHeldEffects(): void {
    // Runs with each prepare, so the old icons go first or they would pile up. Battle types
    // without held effects leave the row empty.
    this.selectBuffParent.destroyAllChildren();
    const anchor = this.selectBuffDescNode.toWorld({ x: 0, y: 0 });
    for (const icon of fightExtras[this.battleType]?.heldEffects?.(anchor) ?? []) this.selectBuffParent.addChild(icon);
  }

  // The tutorial's hands.

  guideBattle4End(): void {
    this.lesson.endTalk();
  }

  guideSkipBattle4(): void {
    this.lesson.skipTalk();
  }
}

/**
 * The names in bind and bindNode match fields of FightView, so both sides must be renamed
 * together. FightControls fills two of them: `hands` with the component and `controls` with its
 * node.
 */
export default prefab(
  FightView,
  <node left={0} right={0} top={0} bottom={0} with={<TouchStop />}>
    <Backdrop />
    <FightField bind="field" centerX={0} bottom={0} />
    <FightTop bind="top" />
    <BossTop bind="bossTop" />
    <node left={0} right={0} top={186} height={80} with={<ScreenFit />}>
      <Layout
        bindNode="selectBuffParent"
        direction="row"
        left={106}
        top={0}
        width={420}
        height={80}
        spacing={8}
        justify="start"
      />
    </node>
    <node bind="selectBuffDescNode" left={220} top={320} width={0} height={0} />
    <FightControls bind="hands" bindNode="controls" />
    <node left={0} right={0} top={0} bottom={0} with={<ScreenFit fitsTop={false} />}>
      <HordeHud bind="horde" />
      <Layout bindNode="heroUI" direction="row" left={0} right={0} bottom={24} height={180} spacing={14} />
      <SubStages bind="subStages" left={0} right={0} bottom={606} height={70} />
      <TroopSetup bind="setup" />
      <node bind="backButton" left={0} bottom={0} width={120} height={120}>
        <BackButton />
      </node>
    </node>
    <FightResult bind="result" />
  </node>,
);
