/*
 * Decides when a fighter's skill may be cast, without casting it. The table of triggers says how
 * an offer comes about (at the start, by timer, when asked, by frame) and what it costs; the event
 * methods of the class serve the triggers that hang on hits, casts and deaths. All these ways meet
 * in addSkillToList, which queues the skill with its manager and then charges the offer. The
 * manager drives updateSkill, where time passes and the trigger's numbers are worked out anew
 * before they are tested.
 */
import { EventConst } from '../data/EventConst';
import type { HeroSkillsRow } from '../data/tables';
import type { BaseHero } from './BaseHero';
import { isSummoned } from './choose';
import {
  HERO_OCCUPATION,
  HERO_STATE,
  SKILL_TARGET,
  SKILL_TRI_CON_ADD_TYPE,
  SKILL_TRIGGER,
  SKILL_TRIGGER_CON1,
} from './enums';
import type { HeroSkillManager } from './HeroSkillManager';
import type { UnlockedSkill } from './rows';
import { targetsOf } from './targets';
import type { EnergySkillEvent, HeroDieEvent } from './types';

/**
 * When a skill offers itself. A chance takes one draw of the seeded generator, exactly where it stands in the condition.
 */
interface Trigger {
  /** Offered as soon as the fighter begins to fight. */
  begins?: boolean;
  /** Offered whenever its timer has run out. */
  timer?: 'atOnce' | 'later';
  /** Tested when the fighter asks for a skill. */
  asked?(skill: HeroSkill, state: HERO_STATE): boolean;
  /** Tested every frame. */
  frame?(skill: HeroSkill): boolean;
  /** What an offer costs. */
  offered?(skill: HeroSkill): void;
}

/**
 * Looks at life alone and not at the state in which the skill is asked.
 */
const isDying = ({ owner }: HeroSkill) => owner.lifeCur <= 0;
const byChance: Trigger = { asked: (skill) => skill.getSkillTriggerWeight() };
/**
 * Reads the number at the moment of the offer, so changed conditions count from the next wait on.
 * With numbers 3 and 10, BEGIN_SEC_SEC waits 3 seconds at first and 10 after each offer.
 */
const waitFor =
  (place: number): Trigger['offered'] =>
  (skill) => {
    skill.timer = skill.number(place);
  };
const coolFor =
  (place: number): Trigger['offered'] =>
  (skill) => {
    skill.coolTime = skill.number(place);
  };
/**
 * Summoned friends do not count, and the fighter itself is not excluded.
 */
const hasWeakFriend = (skill: HeroSkill) =>
  skill.owner.battleMgr.allPList.some(
    (friend) =>
      friend.isValid &&
      !friend.realDie &&
      friend.camp === skill.owner.camp &&
      !isSummoned(friend) &&
      friend.lifeShare < skill.number(0),
  );
const hasEnergy = (skill: HeroSkill) => skill.owner.energy >= skill.energyCost;

/** An effect under which `ENERGY_OVER_CD` skills rest. */
const RESTING_BUFF = 216;

/**
 * The order inside a condition matters: a test before the chance saves the draw when it fails, and
 * a changed order shifts the random numbers of the rest of the battle. A trigger without an entry
 * is offered only by the event methods below.
 */
const triggers: Partial<Record<SKILL_TRIGGER, Trigger>> = {
  [SKILL_TRIGGER.BEGIN]: { begins: true },
  [SKILL_TRIGGER.BLOOD_LOSE]: {
    // Takes off one step and keeps the rest, so that loss below a full step counts towards the
    // next offer.
    offered: (skill) => {
      skill.bloodLoss -= skill.number(0);
    },
  },
  [SKILL_TRIGGER.ATTACK]: byChance,
  [SKILL_TRIGGER.SECOND]: { timer: 'later', offered: waitFor(0) },
  [SKILL_TRIGGER.ATTACK_TIME]: {
    asked: (skill) => skill.attackTimes >= skill.number(0),
    offered: (skill) => {
      skill.attackTimes = 0;
    },
  },
  [SKILL_TRIGGER.DEADLY]: { asked: isDying },
  [SKILL_TRIGGER.DIE]: { asked: isDying },
  [SKILL_TRIGGER.HP_HIGHER]: { frame: (skill) => skill.owner.lifeShare > skill.number(0) },
  [SKILL_TRIGGER.HP_LOWER]: { frame: (skill) => skill.owner.lifeShare < skill.number(0) },
  [SKILL_TRIGGER.ATTACK_HP_HIGHER]: { asked: ({ enemy, numbers }) => !!enemy && enemy.lifeShare > (numbers[0] ?? 0) },
  [SKILL_TRIGGER.ATTACK_HP_LOWER]: { asked: ({ enemy, numbers }) => !!enemy && enemy.lifeShare < (numbers[0] ?? 0) },
  [SKILL_TRIGGER.ATTACK_WARRIOR]: {
    // The draw is taken only against a warrior.
    asked: (skill) => skill.enemy?.heroType() === HERO_OCCUPATION.WARRIOR && skill.getSkillTriggerWeight(),
  },
  [SKILL_TRIGGER.BEGIN_SECOND]: { begins: true, timer: 'atOnce', offered: waitFor(0) },
  [SKILL_TRIGGER.BEGIN_ATTACK]: { begins: true, asked: (skill) => !skill.isTriggered || skill.getSkillTriggerWeight() },
  [SKILL_TRIGGER.BEGIN_SECOND_ONCE]: { begins: true, timer: 'atOnce', offered: waitFor(0) },
  [SKILL_TRIGGER.FRIEND_HP_LOWER]: { asked: hasWeakFriend, frame: hasWeakFriend },
  [SKILL_TRIGGER.BEGIN_SEC_SEC]: { timer: 'later', offered: waitFor(1) },
  [SKILL_TRIGGER.ENERGY]: {
    asked: hasEnergy,
    // Other energy skills wait until the fighter asks.
    frame: (skill) => skill.isImmediate && hasEnergy(skill),
    // Energy is paid when the skill is queued, not when it is cast. The old price must be paid
    // before the new one is set: with numbers 1000 and 800 the first offer costs 1000 and the
    // later ones 800, until clearSkill.
    offered: (skill) => {
      skill.owner.energyMgr?.skillEnergyCost(skill.energyCost);
      skill.energyCost = skill.number(1);
    },
  },
  [SKILL_TRIGGER.BEGIN_SEC]: { timer: 'later', offered: waitFor(0) },
  [SKILL_TRIGGER.ATTACK_ONCE]: byChance,
  [SKILL_TRIGGER.SEC_SEC_SEC]: {
    timer: 'later',
    // The offer is already counted here. With numbers 5, 10 and 20 the waits are 5, 10, 20 and
    // then 20 again.
    offered: (skill) => {
      skill.timer = skill.number(Math.min(skill.triggerTimes, skill.numbers.length - 1));
    },
  },
  [SKILL_TRIGGER.ATTACK_COOL]: {
    // The chance stands first, so a draw is taken even while the skill still cools.
    asked: (skill) => skill.getSkillTriggerWeight() && skill.coolTime <= 0,
    offered: coolFor(0),
  },
  [SKILL_TRIGGER.ATTACK_OR_SKILL]: byChance,
  [SKILL_TRIGGER.REVIVE]: { asked: (_skill, state) => state === HERO_STATE.REVIVE },
  [SKILL_TRIGGER.BEGIN_REVIVE]: { begins: true, asked: (_skill, state) => state === HERO_STATE.REVIVE },
  [SKILL_TRIGGER.DIE_TO_REVIVE]: { asked: isDying },
  [SKILL_TRIGGER.HAVE_BUFF]: {
    asked: (skill) => skill.owner.buffMgr.hasBuffById(skill.number(0)) && skill.getSkillTriggerWeight(),
  },
  [SKILL_TRIGGER.HAS_CONTROL_DEBUFF]: {
    frame: (skill) =>
      skill.isImmediate &&
      skill.coolTime <= 0 &&
      targetsOf(SKILL_TARGET.FRIENDS_HAS_CONTROL_DEBUFF, skill.owner, skill.enemy).length > 0,
    offered: coolFor(0),
  },
  [SKILL_TRIGGER.ENERGY_OVER_CD]: {
    // The energy is only a threshold here and is not spent; the second number is the pause between
    // offers.
    frame: (skill) =>
      skill.isImmediate &&
      !!skill.owner.energyMgr &&
      skill.owner.energy >= skill.number(0) &&
      skill.coolTime <= 0 &&
      !skill.owner.buffMgr.hasBuffById(RESTING_BUFF),
    offered: coolFor(1),
  },
  [SKILL_TRIGGER.DAMAGE_OVER_CD]: { offered: coolFor(1) },
};

/** Casts its answer inside the very moment in which an enemy casts an energy skill. */
const ANSWERING_SKILL = 2083;

/**
 * Columns of a skill row that list effect ids. Each has a partner with a 1 at the end of its name,
 * which holds the levels.
 */
const EFFECTS = ['buffId', 'debuffId', 'bulletSkillId', 'damageId', 'callId'] as const;
type EffectList = (typeof EFFECTS)[number];

/** One unlocked skill of one fighter: it watches for its trigger and offers itself to the queue. */
export class HeroSkill {
  readonly owner: BaseHero;
  readonly trigger: SKILL_TRIGGER;
  readonly isImmediate: boolean;

  /** The fighter that it deals with: attacked last, or the one that provoked it. */
  enemy: BaseHero | null = null;
  /** Numbers of the trigger and its chance, as conditions of the battle change them. */
  readonly numbers: number[];
  /**
   * The chance as last adjusted; adjustTrigger starts again from the row's value.
   */
  private weight: number;

  /**
   * Lets a BEGIN_ATTACK skill skip its chance at the first asking after clearSkill.
   */
  isTriggered = false;
  /** Offers in this life. */
  triggerTimes = 0;
  attackTimes = 0;
  /** Life lost since the last offer, as a share of all life. */
  bloodLoss = 0;
  /**
   * Price of the next offer, used by the ENERGY trigger.
   */
  energyCost: number;
  /** Seconds left. */
  timer: number;
  coolTime = 0;
  /**
   * Both counts of deaths leave out summoned fighters and outlast clearSkill, so they run on
   * through a revival.
   */
  private friendDie = 0;
  private enemyDie = 0;

  private readonly row: HeroSkillsRow;
  private readonly how: Trigger;
  /** Which levels the unlocked rows grant, by kind of effect and id. */
  private readonly levels: Record<EffectList, Map<number, number[]>>;

  constructor(
    private readonly skillMgr: HeroSkillManager,
    readonly skillId: number,
    /** Place among the hero's skills, which is the order of casts. */
    readonly sortId: number,
    /** How many casts may wait at once. */
    private readonly storeCnt: number,
    { row, unlocked }: UnlockedSkill,
  ) {
    this.owner = skillMgr.owner;
    this.row = row;
    this.trigger = row.triggerCondition;
    this.how = triggers[this.trigger] ?? {};
    this.isImmediate = row.triggerCondition1 === SKILL_TRIGGER_CON1.IMMEDIATELY;
    // A copy, because adjustTrigger writes into it and needs the row's own values to start from.
    this.numbers = [...row.triggerConditionNum];
    this.weight = row.triggerWeight;
    this.levels = Object.fromEntries(EFFECTS.map((list) => [list, grantedLevels(unlocked, list)])) as never;
    // This and the timer read the numbers and the trigger's entry, so both must be set by now.
    this.energyCost = this.number(0);
    this.timer = this.firstWait;
    // Adds to totals of the fighter, so building the same skill twice would count it twice.
    if (row.reduceCondition > 0) {
      this.owner.reduceCondition += row.reduceCondition;
      this.owner.reduceConditionNum += row.reduceConditionNum;
    }
    // These stay in force through clearSkill and need no renewal after a revival.
    const { events } = this.owner.battleMgr;
    events.on(EventConst.FIGHT_HERO_DIE, this.herodie, this);
    events.on(EventConst.FIGHT_HERO_ENERGY_SKILL, this.heroEnergySkill, this);
  }

  /**
   * A missing place counts as 0.
   */
  number(place: number): number {
    return this.numbers[place] ?? 0;
  }

  /**
   * A timer of the kind atOnce is due at the first update after clearSkill. At the start of the
   * fight the opening offer has already set it to the full wait.
   */
  private get firstWait(): number {
    return this.how.timer === 'atOnce' ? 0 : this.number(0);
  }

  // What a cast reads.

  getSkillInfo(): HeroSkillsRow {
    return this.row;
  }

  /** Chosen anew at every call. */
  getEffectTarget(effect: number): BaseHero[] {
    return targetsOf(this.row.target[effect] ?? 0, this.owner, this.enemy);
  }

  /** The levels that the skill grants of an effect's id; without level 1 the effect does not happen. */
  levelsOf(list: EffectList, id: number): readonly number[] {
    return this.levels[list].get(id) ?? NO_LEVELS;
  }

  getBulletSkillId1Arr(bulletId: number): readonly number[] {
    return this.levelsOf('bulletSkillId', bulletId);
  }

  // Offers.

  fightBeginTrigger(): boolean {
    return !!this.how.begins;
  }

  /**
   * Each call takes a draw, so it must not be used merely to look.
   */
  getSkillTriggerWeight(): boolean {
    return this.owner.radMgr.chance(this.weight);
  }

  /**
   * Despite its name the column is a limit: with 1 there is one offer until clearSkill, with 0
   * none.
   */
  private get mayOffer(): boolean {
    return this.triggerTimes < this.row.isTriggerTimes;
  }

  /**
   * The trigger's own test comes last because it may take a draw; a used up, silenced or
   * unsuitable skill takes none. In IDLE only skills of the NORMAL moment are asked, in REVIVE
   * only the two revival triggers.
   */
  skillCanTrigger(state: HERO_STATE): boolean {
    if (!this.how.asked || !this.mayOffer) return false;
    if (state === HERO_STATE.IDLE && this.row.triggerCondition1 !== SKILL_TRIGGER_CON1.NORMAL) return false;
    const isForRevival = this.trigger === SKILL_TRIGGER.REVIVE || this.trigger === SKILL_TRIGGER.BEGIN_REVIVE;
    if (state === HERO_STATE.REVIVE && !isForRevival) return false;
    return !this.skillMgr.isSilenced(this.skillId) && this.how.asked(this, state);
  }

  /** Costs the same whether or not a silence keeps the skill out of the queue. */
  addSkillToList(): void {
    // A full store ends the offer before anything is charged: energy stays, and a timer that has
    // run out tries again at the next update.
    if (this.skillMgr.getSkillCntInList(this.skillId) >= this.storeCnt) return;
    this.skillMgr.addSkillToList(this);
    this.isTriggered = true;
    // Must precede the charge, since SEC_SEC_SEC picks its next wait by this count.
    this.triggerTimes++;
    this.how.offered?.(this);
  }

  /**
   * Takes the condition as a function, so that a skill at its limit does not take a draw.
   */
  private offerIf(isMet: () => boolean): void {
    if (this.mayOffer && isMet()) this.addSkillToList();
  }

  updateSkill(dt: number): void {
    // Runs on even when no offers are left, and below zero, which is why the tests ask for zero or
    // less.
    this.coolTime -= dt;
    if (!this.mayOffer) return;
    this.adjustTrigger();
    // Two offers in all: one at the start and one after the wait.
    if (this.trigger === SKILL_TRIGGER.BEGIN_SECOND_ONCE && this.triggerTimes > 1) return;
    if (this.how.timer) {
      // Stands still once it has run out, until an offer sets it again.
      if (this.timer > 0) this.timer -= dt;
      if (this.timer <= 0) this.addSkillToList();
    } else if (this.how.frame?.(this)) {
      this.addSkillToList();
    }
  }

  /**
   * Numbers and chance are not reset here; where the row changes them, the next adjustTrigger does
   * it.
   */
  clearSkill(): void {
    this.isTriggered = false;
    this.triggerTimes = 0;
    this.timer = this.firstWait;
    this.attackTimes = 0;
    this.bloodLoss = 0;
    this.energyCost = this.trigger === SKILL_TRIGGER.ENERGY ? this.number(0) : 0;
    this.coolTime = 0;
  }

  // What happens in the battle.

  updateAttackTimes(): void {
    this.attackTimes++;
  }

  updateBloodLossPer(share: number): void {
    this.bloodLoss += share;
    const step = this.number(0);
    if (this.trigger !== SKILL_TRIGGER.BLOOD_LOSE || step <= 0 || this.bloodLoss < step) return;
    // The number of offers is fixed before the loop, because each offer lowers the loss. A loss of
    // 0.25 with a step of 0.1 makes two offers and leaves 0.05.
    for (let offers = Math.floor(this.bloodLoss / step); offers > 0; offers--) this.addSkillToList();
  }

  heroHited(): void {
    this.offerIf(() => this.trigger === SKILL_TRIGGER.HITED);
  }

  heroHitedDamage(damage: number, attacker: BaseHero | null): void {
    if (this.trigger !== SKILL_TRIGGER.DAMAGE_OVER_CD || !this.mayOffer) return;
    // Set before the tests, so that an offer aims at the attacker; it stays set when they fail.
    this.enemy = attacker;
    this.offerIf(
      () => damage >= this.owner.life * this.number(0) && this.coolTime <= 0 && this.getSkillTriggerWeight(),
    );
  }

  /** Another skill of the fighter was cast. */
  skillTriggered(skillId: number): void {
    // The manager tells the cast skill too, so it must rule itself out here.
    this.offerIf(() => this.trigger === SKILL_TRIGGER.ATTACK_OR_SKILL && skillId !== this.skillId);
  }

  /**
   * The trigger's numbers are skill ids here, and any one of them will do.
   */
  skillTriggeredBySkillId(skillId: number): void {
    this.offerIf(
      () => this.trigger === SKILL_TRIGGER.SKILL && this.numbers.includes(skillId) && this.getSkillTriggerWeight(),
    );
  }

  /**
   * Deaths are counted whatever the trigger is, since eachChange may need them. For KILL_BY_SKILL
   * only the skill that killed matters, not who cast it.
   */
  private herodie({ camp, isSummon, killBySkillId }: HeroDieEvent): void {
    if (isSummon) return;
    if (camp === this.owner.camp) {
      this.friendDie++;
      this.offerIf(() => this.trigger === SKILL_TRIGGER.FRIEND_DIE_NO_SUMMON && this.getSkillTriggerWeight());
    } else {
      this.enemyDie++;
      this.offerIf(
        () =>
          this.trigger === SKILL_TRIGGER.KILL_BY_SKILL &&
          this.numbers.includes(killBySkillId) &&
          this.getSkillTriggerWeight(),
      );
    }
  }

  /**
   * The manager sends this event before it lets the caster carry out the skill. The caster becomes
   * the enemy first, so that the answer can aim at it.
   */
  private heroEnergySkill({ camp, who }: EnergySkillEvent): void {
    if (this.trigger !== SKILL_TRIGGER.ENEMY_ENERGY_SKILL || camp === this.owner.camp || !this.owner.isStanding) return;
    this.enemy = who;
    this.offerIf(() => true);
    if (this.skillId === ANSWERING_SKILL) this.skillMgr.castImmediate();
  }

  // Conditions that change the trigger while the battle lasts.

  private adjustTrigger(): void {
    const { row, numbers } = this;
    if (row.triggerConditionNum1) {
      // Starts from the row each time, so changes do not pile up from frame to frame. A timer that
      // already runs keeps its length.
      for (let k = 0; k < numbers.length; k++) numbers[k] = row.triggerConditionNum[k]!;
      this.eachChange(row.triggerConditionNum1, row.triggerConditionNum2, (place, times) => {
        // One text holds an addend for each number, parted by colons. With the number 10, the text
        // "-2" and three times, the result is 4; a missing or unreadable part adds nothing.
        const parts = row.triggerConditionNum3[place]?.split(':') ?? [];
        for (let k = 0; k < numbers.length; k++) numbers[k]! += times * (Number.parseInt(parts[k] ?? '', 10) || 0);
      });
    }
    if (row.triggerWeight1) {
      this.weight = row.triggerWeight;
      this.eachChange(row.triggerWeight1, row.triggerWeight2, (place, times) => {
        this.weight += times * (row.triggerWeight3[place] ?? 0);
      });
    }
  }

  /** Tells the place of each change that applies, and how often it does. */
  private eachChange(
    kind: SKILL_TRI_CON_ADD_TYPE,
    numbers: readonly number[],
    apply: (place: number, times: number) => void,
  ): void {
    const { owner } = this;
    const [first = 0] = numbers;
    // Full groups of deaths: with 2 as the first number, five deaths count twice. A first number
    // of 0 gives none instead of dividing by it.
    const steps = (deaths: number) => (first > 0 ? Math.floor(deaths / first) : 0);
    const times: Partial<Record<SKILL_TRI_CON_ADD_TYPE, () => number>> = {
      [SKILL_TRI_CON_ADD_TYPE.HP_LOWER]: () => Number(owner.lifeShare < first),
      [SKILL_TRI_CON_ADD_TYPE.HP_HIGHER]: () => Number(owner.lifeShare > first),
      [SKILL_TRI_CON_ADD_TYPE.FIREND_DIE_NO_SUMMON]: () => steps(this.friendDie),
      [SKILL_TRI_CON_ADD_TYPE.ENEMY_DIE_NO_SUMMON]: () => steps(this.enemyDie),
      [SKILL_TRI_CON_ADD_TYPE.ALL_DIE_NO_SUMMON]: () => steps(this.friendDie + this.enemyDie),
    };
    // These kinds use only the first number and the first change; a kind without an entry changes
    // nothing.
    if (kind !== SKILL_TRI_CON_ADD_TYPE.HERO_ID) {
      const count = times[kind]?.() ?? 0;
      if (count > 0) apply(0, count);
      return;
    }
    const friends = owner.battleMgr.allPList.filter(
      ({ isValid, realDie, camp }) => isValid && !realDie && camp === owner.camp,
    );
    // Here each number is a hero id with a change of its own, applied once however many living
    // friends share that id.
    numbers.forEach((heroId, place) => {
      if (friends.some((friend) => friend.heroId === heroId)) apply(place, 1);
    });
  }
}

const NO_LEVELS: readonly number[] = [];

/**
 * Pairs ids and levels by their place and gathers them over all unlocked rows. If one row gives id
 * 7 level 1 and another gives it level 2, the result is 7 with 1 and 2; an id whose level is
 * missing or 0 is left out.
 */
function grantedLevels(rows: readonly HeroSkillsRow[], list: EffectList): Map<number, number[]> {
  const levels = new Map<number, number[]>();
  for (const row of rows) {
    const granted = row[`${list}1`] ?? [];
    (row[list] ?? []).forEach((id, place) => {
      const level = granted[place] ?? 0;
      if (!(level > 0)) return;
      const known = levels.get(id);
      if (known) known.push(level);
      else levels.set(id, [level]);
    });
  }
  return levels;
}
