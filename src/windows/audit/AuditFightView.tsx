/*
 * Plays two scripted battles with heroes and lines taken from the configuration. The number of the
 * current line leads through it: 1 and 2 come before the first battle, 3 to 7 interrupt it, 8 to
 * 10 bridge to the second, and 11 to 14 follow that one and end in the hero window and the game.
 * Each battle is set up anew for its session, runs in update until it is decided or its time is
 * over, and then hands back to the talk.
 */
import { BaseView } from '../../base/BaseView';
import type { BaseHero } from '../../battle/BaseHero';
import { BattleManager } from '../../battle/BattleManager';
import { Random } from '../../battle/Random';
import { calculateHeroProp } from '../../battle/stats';
import type { Camp } from '../../battle/types';
import { loadFigures } from '../../battle/view/figures';
import { Veil } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { ScreenFit } from '../../common/ScreenFit';
import { SkipButton } from '../../common/SkipButton';
import { pictures } from '../../common/theme';
import { Const } from '../../data/Const';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { MusicType } from '../../data/GameEnum';
import type { HeroRow, PlotHerosRow } from '../../data/tables';
import { instantiate, Layout, type Node, prefab, Sprite, stage, tween } from '../../engine';
import { setClientFlag } from '../../manager/clientFlags';
import { SoundManager } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { FightField } from '../fight/FightField';
import { FightHeroUIItem } from '../fight/FightHeroUIItem';
import { FightTop } from '../fight/FightTop';
import { enemyLineUp, ownLineUp, type Place } from '../fight/lineUp';
import { LAST_BLOW, Pace } from '../fight/Pace';
import { GuidePerson } from '../guide/GuidePerson';
import { canSkip, enterGame } from './prologue';

/** What a hero says before its first great skill. */
const skillTalks: Record<number, number> = { 10100: 3, 10800: 4, 30500: 5, 20700: 6, 40100: 7 };
/** The second battle is lost with these. */
const lastHope = [305, 207, 108];
const revealed = [101, 401];

const LOST_SECONDS = 2;
const SWEEP_SECONDS = 1;
/** Whoever tells the story stands before the field. */
const TALK_PANELS = { below: 820, above: 250 };

/**
 * Works on a copy, so the configured hero stays as it is. Names and amounts run in parallel, and
 * both pairs of lists are added: 100 with an addition of 20 and a reduction of -5 becomes 115, so
 * reductions carry their own minus sign.
 */
const statsOf = (row: HeroRow, plot: PlotHerosRow) => {
  const stats: Record<string, unknown> = { ...row };
  const add = (names: readonly string[], amounts: readonly number[]) =>
    names.forEach((name, i) => {
      stats[name] = (Number(stats[name]) || 0) + (amounts[i] ?? 0);
    });
  add(plot.attributeAddition, plot.attributeAdditionNum);
  add(plot.attributeReduce, plot.attributeReduceNum);
  return calculateHeroProp(stats);
};

interface Called {
  uuid: number;
  attackRange: number;
  heroStation: number;
  row: HeroRow;
  plot: PlotHerosRow;
}

/** Two battles of old, won and lost, with what was said in them. */
export class AuditFightView extends BaseView {
  protected override playsOn = true;
  field!: FightField;
  top!: FightTop;
  heroUI!: Node;
  curtain!: Node;
  talkNode!: Node;
  shade!: Node;
  talk!: GuidePerson;
  skipNode!: Node;
  private session = 1;
  private talkId = 0;
  /**
   * The lines already spoken amid the fight, so that a hero's later skills no longer interrupt it.
   */
  private readonly told = new Set<number>();
  private battle!: BattleManager;
  private readonly radMgr = new Random();
  private readonly pace = new Pace();
  private total = { mine: 1, other: 1 };
  private isFighting = false;
  private isFrozen = false;
  private battleTime = 0;
  /** Seconds until the battle ends, once it is decided; the first of them are slow. */
  private endsIn: number | null = null;
  private isSlow = false;

  protected override events() {
    return { [EventConst.RECRUIT_SHOW_VIEW_ANIM_REPLAY]: this.allEnd };
  }

  override onOpen(): void {
    this.skipNode.active = canSkip();
    // Seeded once, here; both battles draw from the same generator, so the second goes on in the
    // sequence where the first left off.
    this.radMgr.setSeed(Const.BATTLE_SEED);
    SoundManager._ins.changeBGM(MusicType.Fight);
    this.field.setScenery(paths.getMainMapBgs(1));
    // A battle must exist before the first update, which uses it even while the talk is still on.
    this.setUp();
    this.showTalk(1);
  }

  override onClose(): void {
    // Closing amid a speech would otherwise leave the sound effects paused.
    this.unfreeze();
    this.isFighting = false;
    this.field.battle.show(null);
    this.battle.endFight();
  }

  private setUp(): void {
    // There is no battle yet the first time; the second time the old one is ended before its place
    // is taken.
    this.battle?.endFight();
    this.battle = new BattleManager({
      battleType: 0 as never,
      radMgr: this.radMgr,
      width: stage.width,
      screen: this.field.battle,
      isPrologue: true,
    });
    // The events belong to the battle just made, so both listeners have to be added for each new
    // one.
    this.battle.events.on(EventConst.FIGHT_HERO_DIE, this.heroDie, this);
    this.battle.events.on(EventConst.FIGHT_HERO_ENERGY_PRE_SKILL, this.skillPre, this);
    this.field.battle.show(this.battle);
    this.field.shot = 'setup';
    const ground = { width: stage.width, ground: 0 };
    // Own heroes stand by what they are, the enemy by how far it reaches.
    const mine = this.called(DataCfg.plotHeros).map((hero) => ({
      ...hero,
      uuid: -hero.uuid,
      attackRange: hero.row.heroType,
    }));
    this.field.setupPanels = TALK_PANELS;
    // The sums of life at the start, gathered as the fighters are added; showLives divides by
    // them, so it may only be called after both loops.
    this.total = { mine: 0, other: 0 };
    this.heroUI.destroyAllChildren();
    for (const { hero, place } of ownLineUp(mine, ground)) {
      this.total.mine += this.add(hero, 1, place)?.life ?? 0;
      const card = instantiate(FightHeroUIItem);
      this.heroUI.addChild(card.node);
      card.data = { uuid: hero.row.uuid, quality: hero.plot.quality };
    }
    for (const { enemy, place } of enemyLineUp(this.called(DataCfg.plotEnemys), ground)) {
      this.total.other += this.add(enemy, 2, place)?.life ?? 0;
    }
    this.battleTime = DataCfg.constConfig.countDown;
    this.endsIn = null;
    this.top.showFight(false);
    this.top.showTime(this.battleTime);
    this.showLives();
    // Both troops stand there while their story is told; who is not there by then comes at the start.
    loadFigures([...this.battle.allPList]).catch(() => undefined);
  }

  /**
   * Picks the rows of the current session, so session must be right before setUp is called. Rows
   * without a hero id, or with one that has no configuration, are left out.
   */
  private called(rows: readonly PlotHerosRow[]): Called[] {
    return rows
      .filter(({ fightSession, heroId }) => fightSession === this.session && heroId)
      .flatMap((plot) => {
        const row = DataProxy.getHeroCfgById(plot.heroId);
        return row ? [{ uuid: row.uuid, attackRange: row.attackRange, heroStation: row.heroStation, row, plot }] : [];
      });
  }

  private add({ row, plot }: Called, camp: Camp, place: Place): BaseHero | null {
    return this.battle.addFighter({
      heroId: row.uuid,
      camp,
      direction: camp === 1 ? 1 : -1,
      prop: statsOf(row, plot),
      stars: plot.star,
      quality: plot.quality,
      artiId: 0,
      battleType: 0 as never,
      ...place,
    });
  }

  private startFight(): void {
    // A picture that fails to load does not hold up the fight, as the error is swallowed before
    // the start.
    void loadFigures([...this.battle.allPList])
      .catch(() => undefined)
      .then(() => {
        // Loading takes time: by now the view may be closed, or another call may have started the
        // fight.
        if (!this.isValid || this.isFighting) return;
        this.isFighting = true;
        this.field.shot = 'fight';
        this.battle.startFight();
      });
  }

  update(dt: number): void {
    if (this.isFrozen) return;
    // The slow motion applies to the battle, the field and the battle clock alike. With a rate of
    // 0.25, a frame of 0.04 seconds would move them by 0.01.
    this.battle.timeScale = this.isSlow ? LAST_BLOW.rate : 1;
    const time = dt * this.battle.timeScale;
    this.pace.run(time, (step) => {
      this.battle.update(step);
      return true;
    });
    this.field.step(time);
    // Before the start the field still moves, but the clock and the lives stand still.
    if (!this.isFighting) return;
    this.showLives();
    this.battleTime -= time;
    this.top.showTime(Math.floor(this.battleTime));
    if (this.endsIn !== null) {
      // Counts real seconds, not slowed ones, so the slow motion does not lengthen its own end.
      this.endsIn -= dt;
      // With 1 second of slow motion and 2 after it, endsIn starts at 3 and normal speed returns
      // once it reaches 2. The assignment can only switch the slowness off.
      this.isSlow &&= this.endsIn > LAST_BLOW.after;
    }
    // An undecided battle has null here and counts as 1, so only the clock can end it.
    if (this.battleTime <= 0 || (this.endsIn ?? 1) <= 0) this.battleEnd();
  }

  private showLives(): void {
    // Life below zero counts as 0, so a heavy blow to one hero takes nothing from the others: 300
    // and -20 out of 600 give 0.5.
    const life = (camp: Camp) => this.battle.living(camp).reduce((sum, { lifeCur }) => sum + Math.max(0, lifeCur), 0);
    this.top.showLives({ mine: life(1) / this.total.mine, other: life(2) / this.total.other });
  }

  private heroDie(): void {
    // Once the end is decided, further deaths must not start the countdown again.
    if (!this.isFighting || this.endsIn !== null) return;
    const own = this.battle.living(1);
    const hasHope = own.some(({ lifeCur, heroInfo }) => lifeCur > 0 && lastHope.includes(heroInfo.heroId));
    // The second battle is lost as soon as none of the lastHope heroes lives, even if others still
    // stand, and it ends without slow motion.
    if (this.session === 2 && !hasHope) this.endsIn = LOST_SECONDS;
    else if (own.length === 0 || this.battle.living(2).length === 0) {
      this.endsIn = LAST_BLOW.seconds + LAST_BLOW.after;
      this.isSlow = true;
    }
  }

  private battleEnd(): void {
    // Cleared first, so that update does not come here again in the next frame.
    this.isFighting = false;
    this.isSlow = false;
    this.battle.endFight();
    this.heroUI.destroyAllChildren();
    if (this.session === 2) {
      this.showTalk(11);
      return;
    }
    this.scheduleOnce(() => {
      this.showTalk(8);
      this.nextFight();
    }, 1);
  }

  /** Darkness sweeps over the field; behind it the others take their places. */
  private nextFight(): void {
    const { curtain } = this;
    // Wider than the screen, so that it covers it with some to spare: on a width of 750 it
    // measures 900 and travels from -900 over 0 to 900.
    const width = 1.2 * stage.width;
    curtain.setSize(width, stage.height);
    curtain.x = -width;
    curtain.active = true;
    tween(curtain)
      .to(SWEEP_SECONDS / 2, { x: 0 }, 'sineOut')
      .call(() => {
        // Happens while the curtain covers the field, so the exchange of troops is not seen. The
        // session comes first, since setUp chooses its heroes by it.
        this.session = 2;
        this.setUp();
      })
      .to(SWEEP_SECONDS / 2, { x: width }, 'sineIn')
      .call(() => (curtain.active = false))
      .start();
  }

  // What is said.

  private showTalk(id: number): void {
    // Set before the line is looked up, because a line that does not exist is passed over by
    // calling onClickTalk, which goes on from this number.
    this.talkId = id;
    const row = DataCfg.plotDialogues.find((talk) => talk.id === id);
    this.talkNode.active = !!row;
    // Who speaks amid the fight stands out from it.
    this.shade.active = this.isFrozen;
    if (row) this.talk.init(row.dialogueId, row.dialogueText, row.image !== 1, this.isFrozen);
    else this.onClickTalk();
  }

  onClickTalk() {
    const { talkId } = this;
    // The next battle's troops are still on their way.
    if (talkId === 10 && this.session === 1) return false;
    if (talkId === 14) {
      ViewManager._ins.showView(ViewType.NewHeroView, { data: revealed, onFail: () => this.allEnd() });
      return;
    }
    // These are the lines after which the talk falls silent: 2 and 10 start a battle, 3 to 7 let
    // the halted one go on. After the others the next number follows at once.
    const isSaid = talkId === 2 || talkId === 10 || (talkId >= 3 && talkId <= 7);
    if (!isSaid) {
      this.showTalk(talkId + 1);
      return;
    }
    this.talkNode.active = false;
    if (talkId === 2 || talkId === 10) this.startFight();
    else this.unfreeze();
  }

  /** The battle holds its breath while somebody speaks. */
  private skillPre({ camp, heroId }: { camp: Camp; heroId: number }): void {
    const talk = skillTalks[heroId];
    // Only own heroes in the first battle speak. One whose skill comes while another is speaking
    // is not marked as told, so a later skill can still bring the line.
    if (this.session !== 1 || camp !== 1 || !talk || this.told.has(talk) || this.isFrozen) return;
    this.told.add(talk);
    const speaker = this.battle.allPList.find((fighter) => fighter.camp === camp && fighter.heroId === heroId);
    if (speaker) this.field.battle.awaitSkillOf(speaker);
    // Must be set before showTalk, which reads it to darken the field behind the speaker; it also
    // makes update return at once.
    this.isFrozen = true;
    SoundManager._ins.pauseAllEffects();
    this.showTalk(talk);
  }

  private unfreeze(): void {
    // Makes a call without a halted battle harmless, as onClose makes one each time.
    if (!this.isFrozen) return;
    this.isFrozen = false;
    SoundManager._ins.resumeAllEffects();
  }

  /**
   * The end for whoever has seen it all, reached from the hero window or by the event. Unlike
   * skipping, it also sets the client flag.
   */
  private allEnd(): void {
    this.close();
    setClientFlag(Const.SKIP_PLOT_VIDEO);
    enterGame();
  }

  onClickSkip(): void {
    this.close();
    enterGame();
  }

  /** The back key has no say here. */
  override onClickClose(): void {}
}

export default prefab(
  AuditFightView,
  <node left={0} right={0} top={0} bottom={0}>
    <FightField bind="field" centerX={0} bottom={0} />
    <FightTop bind="top" />
    <Layout
      bindNode="heroUI"
      direction="row"
      left={0}
      right={0}
      bottom={24}
      height={180}
      spacing={14}
      with={<ScreenFit />}
    />
    <Sprite bindNode="curtain" picture={pictures.white} color={0x1d1433} active={false} />
    <node bind="talkNode" left={0} right={0} top={0} bottom={0}>
      <Veil bindNode="shade" onClick={null} opacity={130} />
      <Veil onClick="onClickTalk" opacity={1} />
      <GuidePerson bind="talk" centerX={0} bottom={240} />
    </node>
    <SkipButton bindNode="skipNode" top={190} />
  </node>,
);
