/*
 * Drives a battle in which monsters arrive in batches and fallen heroes are replaced from a bench.
 * The owner calls start once its heroes are on the field, then update with the passing seconds and
 * herodie for a death; deaths feed the energy, the count towards the next crate, and the
 * replacements. Whatever happens with a delay goes through one helper that drops it once the
 * battle has stopped. Nothing is drawn here: the screen is told through an interface, and the end
 * is reported through a callback.
 */
import type { BaseHero } from '../../../battle/BaseHero';
import type { BattleManager } from '../../../battle/BattleManager';
import { DISTINGUISH } from '../../../battle/enums';
import { calculateHeroProp } from '../../../battle/stats';
import type { FighterInitData, HeroDieEvent } from '../../../battle/types';
import { BATTLE_CHECK_TYPE } from '../../../data/Const';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import type { FightingHero, HordeData } from '../../../data/records';
import type { DarkRecord } from '../../../data/state';
import { DarkEnergy } from './DarkEnergy';
import { fireDarkSkill } from './darkSkill';

/** What the screen is told. */
export interface HordeScreen {
  /** Equipment has fallen out of the sky for a slot, from 0. */
  crate(equipId: number, slot: number): void;
  /** Another hero stands in for a fallen one. */
  replaced(fallen: number, newcomer: number): void;
  /**
   * Without a hero id the skill is the player's own; with one, it is the entrance of that
   * substitute.
   */
  skillFired(skillId: number, heroId?: number): void;
  cry(text: string): void;
  newcomer(fighter: BaseHero): void;
}

const OWN = 1;
/**
 * Also the number of enemies below which the field is filled up again.
 */
const FIRST_BATCH = 5;
/** The heroes come out of the dark after so long. */
const ENTRY_SECONDS = 1.5;
/**
 * How far beyond the edge of the stage monsters appear; substitutes start twice as far out.
 */
const GATE = 50;
/** Monsters of one batch come so many seconds apart. */
const BATCH_STEP = 0.5;
/**
 * A new fighter stays hidden for this long before it is shown and starts to run.
 */
const APPEAR_SECONDS = 0.2;
/** Who is so many places behind the newest batch has lost its way. */
const FORGOTTEN = 30;
const CORPSE_SECONDS = 20;
/** An empty field of one's own ends the battle after so long. */
const ALONE_SECONDS = 5;

/** Monsters without end against a few heroes who stand in for each other. */
export class Horde {
  kills = 0;
  /** Who waits on the bench; the fallen come behind the living, then the empty places. */
  readonly bench: number[];
  /**
   * Heroes in here are never picked from the bench again, though their ids go back into it.
   */
  readonly fallen = new Set<number>();
  readonly energy: DarkEnergy;
  /**
   * Counts down with each enemy death and starts over from killsPerCrate at zero.
   */
  private killsToCrate: number;
  private readonly killsPerCrate: number;
  /**
   * Place in the list of air drops; it moves on only when a piece was really taken.
   */
  private nextSupply = 0;
  /**
   * Place in the list of monsters. It moves on when a batch is claimed, before its monsters are on
   * the field.
   */
  private nextMonster = 0;
  private isSummoning = false;
  private nextSpawnIn: number;
  private sweepIn = 1;
  private aloneFor = 0;
  private isRunning = false;

  constructor(
    private readonly battle: BattleManager,
    private readonly data: HordeData,
    private readonly dark: DarkRecord,
    private readonly screen: HordeScreen,
    /** The battle is over: the last hero has fallen, or the last monster. */
    private readonly onEnd: () => void,
  ) {
    // A copy, because replacements reorder the bench and the player's saved troop must stay as it
    // is.
    this.bench = [...(dark.troop[2] ?? [])];
    this.energy = new DarkEnergy(DataProxy.getDarkSkillTypes(dark.skill)?.releaseSkillEnergy ?? 1);
    // With no row for this level the count is Infinity, which no number of kills uses up, so no
    // crate falls.
    this.killsPerCrate = DataProxy.getDarkSupplys(dark.lAir)?.killFalling ?? Infinity;
    this.killsToCrate = this.killsPerCrate;
    this.nextSpawnIn = DataCfg.constConfig.outputTime;
    battle.darkFinalLevel = dark.lFinal;
    if (data.jumpKill > 1) this.skipTo(data.jumpKill);
  }

  /** The kills of the waves before the chosen one count, and what they would have brought is there. */
  private skipTo(wave: number): void {
    // With wave 26 and 10 kills a crate, 25 are skipped: two supplies are taken at once, and 10 -
    // 5 = 5 kills are left to the next crate. The screen hears nothing of these supplies.
    const skipped = wave - 1;
    for (let i = Math.floor(skipped / this.killsPerCrate); i > 0; i--) this.takeSupply();
    this.killsToCrate = this.killsPerCrate - (skipped % this.killsPerCrate);
    this.kills = skipped;
    this.nextMonster = skipped - 1;
    this.energy.fill();
  }

  start(): void {
    this.isRunning = true;
    // Listed now, so that only heroes present at the start are woken; substitutes start through
    // bringIn.
    const own = this.living(true);
    this.later(ENTRY_SECONDS, () => {
      for (const fighter of own) {
        fighter.startFight();
        fighter.buffMgr.updateBuffList();
      }
    });
    this.summon(FIRST_BATCH);
  }

  /**
   * Ends quietly: onEnd is not called, and delayed steps still waiting do nothing when their time
   * comes.
   */
  stop(): void {
    this.isRunning = false;
  }

  private living(isOwn: boolean): BaseHero[] {
    // Summoned creatures don't count, so a side that has nothing else left is taken as empty.
    return this.battle.allPList.filter(
      (fighter) =>
        fighter.isValid &&
        !fighter.realDie &&
        (fighter.camp === OWN) === isOwn &&
        fighter.distinguish() !== DISTINGUISH.SUMMON,
    );
  }

  /** Seconds of the battle. */
  update(dt: number): void {
    if (!this.isRunning) return;
    this.energy.update(dt);
    const { outputTime, outputLimit } = DataCfg.constConfig;
    const enemies = this.living(false).length;
    // With 4 enemies left least is 1, with none it is 3, and the draw goes up to one more. While a
    // batch is still coming in, summon ignores the request.
    if (enemies < FIRST_BATCH) {
      const least = Math.min(3, FIRST_BATCH - enemies);
      this.summon(this.battle.picks.randomNum(least, least + 1));
    }
    this.nextSpawnIn -= dt;
    // A slow trickle besides the refill; it pauses while the field holds outputLimit enemies or
    // more.
    if (this.nextSpawnIn <= 0) {
      this.nextSpawnIn = outputTime;
      if (enemies < outputLimit) this.summon(1);
    }
    this.sweepIn -= dt;
    if (this.sweepIn <= 0) this.sweep();
    const isAlone = this.living(true).length === 0;
    // Starts again from zero as soon as a hero stands, so the gap before a substitute arrives
    // doesn't end the battle.
    this.aloneFor = isAlone ? this.aloneFor + dt : 0;
    // Monsters of a batch that is still coming in are claimed but not yet on the field, hence the
    // look at isSummoning.
    const isEmpty = enemies === 0 && !this.isSummoning && this.nextMonster >= this.data.monster.length;
    if (this.aloneFor >= ALONE_SECONDS || isEmpty) this.end();
  }

  private end(): void {
    // Lets onEnd be called once at most, though both update and a death can lead here.
    if (!this.isRunning) return;
    this.isRunning = false;
    this.onEnd();
  }

  private sweep(): void {
    this.sweepIn = 1;
    // Battle time is in seconds and dieTime in milliseconds: at 50 seconds, those who died by
    // 30000 are removed.
    const old = (this.battle.time - CORPSE_SECONDS) * 1000;
    // Goes over a copy, since fighters are removed during the loop.
    for (const fighter of [...this.battle.allPList]) {
      if (fighter.realDie && fighter.dieTime > 0 && fighter.dieTime <= old) this.battle.removeFighter(fighter);
    }
  }

  /** One batch at a time. */
  private summon(count: number): void {
    if (this.isSummoning) return;
    const first = this.nextMonster;
    const batch = this.data.monster.slice(first, first + count);
    this.nextMonster += batch.length;
    if (batch.length === 0) return;
    this.isSummoning = true;
    batch.forEach((monster, i) => {
      // The first monster is due at once; in a batch of five the last follows after 2 seconds and
      // opens the way for the next batch.
      this.later(i * BATCH_STEP, () => {
        this.bringIn(monster, { camp: 2, pos: first + i, x: this.battle.width / 2 + GATE });
        // Barrier rows count from 1, places in the monster list from 0.
        const cry = DataProxy.getDarkBarrierById(first + i + 1)?.bossText;
        if (cry) this.screen.cry(cry);
        if (i === batch.length - 1) this.isSummoning = false;
      });
    });
    // The place in the list was given as pos, so it tells the age: when a batch begins at 40,
    // living monsters from places 0 to 10 are taken away.
    for (const fighter of this.living(false)) if (fighter.pos <= first - FORGOTTEN) fighter.darkDelete();
  }

  private later(seconds: number, callback: () => void): void {
    // The check is made when the time comes, not when the step is planned.
    this.battle.scheduleOnce(() => this.isRunning && callback(), seconds);
  }

  /** Appears outside the stage and runs in. */
  private bringIn(hero: FightingHero, { camp, pos, x }: { camp: 1 | 2; pos: number; x: number }): BaseHero | null {
    const place = { x, y: 0 };
    const fighter = this.battle.addFighter({
      heroId: hero.uuid,
      camp,
      direction: camp === OWN ? 1 : -1,
      prop: calculateHeroProp(hero.attrs),
      stars: hero.s,
      quality: hero.q,
      artiId: Number(hero.atf?.u) || 0,
      energy: hero.energy,
      battleType: this.battle.battleType,
      heroPos: place,
      startPos: place,
      batSeatIdx: -1,
      pos,
    } as FighterInitData);
    if (!fighter) return null;
    fighter.isShown = false;
    this.later(APPEAR_SECONDS, () => {
      // The fighter may have been removed while it was still hidden.
      if (!fighter.isValid) return;
      fighter.isShown = true;
      fighter.darkStart();
    });
    return fighter;
  }

  herodie(death: HeroDieEvent): void {
    if (!this.isRunning) return;
    this.energy.herodie(death);
    // An enemy's death counts as a kill even if it was a summoned one; of the player's side only
    // heroes call for a substitute.
    if (death.camp !== OWN) this.killed();
    else if (!death.isSummon) this.fell(death.heroId);
  }

  private killed(): void {
    this.kills++;
    this.killsToCrate--;
    if (this.killsToCrate > 0) return;
    this.killsToCrate = this.killsPerCrate;
    const { airDrop } = this.data;
    const equipId = airDrop[this.nextSupply];
    // The piece is taken before the screen hears of it, so it already works while its crate is
    // still falling.
    if (equipId) this.screen.crate(equipId, this.takeSupply());
  }

  /** A better piece takes the place of the same kind. It works from now on; the slot is returned. */
  private takeSupply(): number {
    const { battle, data } = this;
    const id = data.airDrop[this.nextSupply];
    const equip = id ? DataProxy.getDarkAirEquipsById(id) : undefined;
    if (!equip) return 0;
    this.nextSupply++;
    const held = battle.darkCurAirdropArr;
    const same = held.findIndex((other) => {
      const row = DataProxy.getDarkAirEquipsById(other);
      return row?.bigType === equip.bigType && row.smallType === equip.smallType;
    });
    // A kind not held yet goes to the end; one that is held keeps its slot and is overwritten
    // there.
    const slot = same < 0 ? held.length : same;
    held[slot] = equip.uuid;
    battle.battleData.push({ index: battle.battleData.length, type: BATTLE_CHECK_TYPE.DARK_AIRDROP });
    for (const fighter of battle.allPList) if (fighter.isStanding) fighter.buffMgr.updateBuffList();
    return slot;
  }

  private fell(heroId: number): void {
    this.fallen.add(heroId);
    // Zeros are empty places and are passed over, like the fallen.
    const place = this.bench.findIndex((id) => id > 0 && !this.fallen.has(id));
    if (place < 0) {
      if (this.living(true).length === 0) this.end();
      return;
    }
    const [newcomer] = this.bench.splice(place, 1) as [number];
    // The fallen hero goes in front of the first empty place: with bench 7, 8, 0 and hero 3
    // fallen, 7 comes in and 8, 3, 0 remains. The length stays the same, as the screen draws by
    // place.
    const empty = this.bench.indexOf(0);
    this.bench.splice(empty < 0 ? this.bench.length : empty, 0, heroId);
    this.screen.replaced(heroId, newcomer);
    this.standIn(newcomer);
  }

  /** A substitute runs in, and its class makes an entrance. */
  private standIn(heroId: number): void {
    const hero = DataProxy.getHeroDataById(heroId);
    const fighter = hero && this.bringIn(hero, { camp: 1, pos: 0, x: -this.battle.width / 2 - 2 * GATE });
    if (!fighter) return;
    this.screen.newcomer(fighter);
    // Roughly the time to appear and run 200 units: at speed 400 that is 0.2 + 0.5 = 0.7 seconds.
    // The lower bound of 1 avoids a division by zero.
    const seconds = APPEAR_SECONDS + 200 / Math.max(1, fighter.movingSpeed);
    this.later(seconds, () => {
      const row = DataCfg.darkReplaceSkills.find(({ triggerSkillCondition: kind }) => kind === fighter.heroType());
      if (!row?.triggerSkillId.length) return;
      const { battleData } = this.battle;
      battleData.push({ index: battleData.length, type: BATTLE_CHECK_TYPE.REPLACE_SKILL, heroId });
      for (const skillId of row.triggerSkillId) {
        fireDarkSkill(this.battle, skillId, 1);
        this.screen.skillFired(skillId, heroId);
      }
    });
  }

  /** False while there is not enough energy. */
  fire(): boolean {
    const { energy, dark, battle } = this;
    if (!this.isRunning || !energy.isFull) return false;
    // Noted in the battle's record before the skill takes effect.
    battle.battleData.push({ index: battle.battleData.length, type: BATTLE_CHECK_TYPE.DARK_SKILL });
    fireDarkSkill(battle, dark.skill, dark.lSkill);
    energy.spend(energy.limit);
    this.screen.skillFired(dark.skill);
    return true;
  }
}
