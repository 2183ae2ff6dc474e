/*
 * Turns fighters into the rows of nine tables that refer to each other by id. `tablesOf` makes the
 * empty tables and the supply of free ids, and a `Writer` for each fighter in turn adds to both. A
 * writer first runs each talent once to get its effects and the numbers for its text, then gives
 * all effects their ids, and only then writes rows, since a row may name an effect of a later
 * talent. A talent becomes a skill row with its effects at level 1; a boost becomes a further row
 * of the same skill with effect rows of a higher level. The words that skills call out come last,
 * when the fighter's skill rows are there.
 */
import {
  BUFF_ASSORT,
  SKILL_TRIGGER_CON1 as CAST,
  DISTINGUISH,
  SKILL_EFFECT_TYPE as EFFECT,
  SKILL_TRIGGER as TRIGGER,
} from '../../../src/battle/enums';
import type {
  HeroBuffsRow,
  HeroBulletSkillsRow,
  HeroDebuffsRow,
  HeroHurtSkillsRow,
  HeroRow,
  HeroSkillEnergiesRow,
  HeroSkillNumRow,
  HeroSkillsRow,
  HeroSummonersRow,
} from '../../../src/data/tables';
import { readTable } from '../../../src/module/i18n/phraseTables';
import { oneLayer } from '../series';
import type { Boost, Effect, Fighter, Gains, Talent, Tell } from './make';
import { heroRow } from './stats';

/**
 * Only asked which keys exist. Rows carry the keys themselves and never the English words.
 */
const texts = readTable('en');

/** Kinds of skills, as the texts number them. */
const TIP = { energy: 1, active: 2, passive: 3, opening: 4, counter: 5, summon: 6, talent: 7, artifact: 8 };

/** Talents of a hero; behind them come the gifts of the artifact's qualities 1 to 4. */
const TALENTS = 6;

/** What opens each talent: 1 stars, 3 quality. */
const unlocks: readonly (readonly [code: number, threshold: number] | null)[] = [
  null,
  null,
  [3, 2],
  [1, 5],
  [3, 3],
  [1, 15],
];

/**
 * The four fields left out of the type are those each writer has to set itself. The empty lists
 * are shared by all rows spread from here, so a row's list has to be replaced, as `grant` does,
 * and never pushed into.
 */
const skillDefaults: Omit<HeroSkillsRow, 'talentId' | 'talentType' | 'skillNum' | 'triggerCondition'> = {
  unlockCondition: [],
  unlockNum: [],
  triggerCondition1: 0,
  triggerCondition2: 0,
  triggerConditionNum: [],
  triggerConditionNum1: 0,
  triggerConditionNum2: [],
  triggerConditionNum3: [],
  triggerWeight: 0,
  triggerWeight1: 0,
  triggerWeight2: [],
  triggerWeight3: [],
  isTriggerTimes: 0,
  effectType: [],
  target: [],
  coordinate: [],
  buffId: [],
  buffId1: [],
  buffWeight: [],
  debuffId: [],
  debuffId1: [],
  debuffWeight: [],
  bulletSkillId: [],
  bulletSkillId1: [],
  bulletWeight: [],
  damageId: [],
  damageId1: [],
  damageWeight: [],
  callId: [],
  callId1: [],
  callWeight: [],
  isDisappear: 0,
  reduceCondition: 0,
  reduceConditionNum: 0,
  lossLifeProportion: 0,
  lossLifeProportion1: [],
  lossLifeProportion2: [],
  energyAbsorbDamage: 0,
  energyBearDamage: 0,
  talentDisplay: '',
  talentAnimation: '',
  skillSound: '',
  talentName: '',
  talentName1: '',
  talentDec: '',
  talentNum: [],
  artifactId: 0,
  talentArtifactId: 0,
  talentIcon: '',
};

/**
 * Goes under the level 1 row of a shot only; rows of higher levels hold nothing but what a boost
 * gains. Fields are replaced whole: light-projector's bulletSpeed of 1200 takes the place of 800,
 * and its bulletHurt list that of [1].
 */
const bulletDefaults = {
  bulletTarget: 1,
  appointBulletTarget: 0,
  bulletSize: 1,
  bulletSpeed: 800,
  bulletRange: 900,
  bulletNum: [1],
  bulletTime: 0.3,
  bulletTimeInterval: 0.15,
  bulletAdmission: 0,
  launch: 'fire',
  bulletHurt: [1],
  bulletHurt1: [],
  bulletHurtRange: 0,
  bulletHurtRange1: [],
  bulletHurtRange2: 0,
  bulletHurtRange3: 0,
  bulletHurtReduce: 0,
  bulletHurtEnhance: 0,
  bulletRepelReduce: 0,
  bulletRepelEnhance: 0,
  inherit: 0.5,
  bulletRangeInterrupt: 0,
  resist: 1,
  dodge: 1,
  hurtDefend: 0,
  vampirism: 0,
  bulletChangeLife: 0,
  inheritEnergy: 0,
  bulletRangeEnergy: 1,
  bulletRecoveryRnergy: 0,
  bulletPenetrate: 1,
  bulletStrikeNum: 0,
  penetrationBulletDamage: [],
  bulletCatapult: 0,
  bulletCatapultInterval: 0.1,
  bulletTreatment: 0,
  cureTriggerCondition: 0,
  cureEffectNum: [],
  cureAdd: [],
  bonusDamageTarget: 0,
  bonusTargetNum: [],
  bonusDamageType: 0,
  bonusDamageNum: [],
  lossLifeLimit: 0,
};
/**
 * The same for a blow. Unlike a bullet, it starts with `resist` and `dodge` at 0.
 */
const hurtDefaults = {
  damageMultiple: [1],
  damageMultiple1: [],
  resist: 0,
  dodge: 0,
  damageHurtRange: 0,
  damageRepel: 0,
  bonusDamageTarget: 0,
  bonusTargetNum: [],
  bonusDamageType: 0,
  bonusDamageNum: [],
  lossLifeLimit: 0,
};
/**
 * The same for those called in. Orsin's bear-face, for one, replaces the callPosition of -1 with
 * 150.
 */
const callDefaults = {
  callType: [],
  callNum: [],
  callTimeInterval: 0.3,
  callSustainTime: 0,
  callAdditionalHurt: 0,
  callInheritType: [],
  callInheritNum: [],
  callAdditionType: [],
  callAdditionNum: [],
  callPosition: -1,
  callPosition1: 1,
};

/** Where each kind of effect lies: its table, its fields, and the lists of a skill that name it. */
const kinds = {
  [EFFECT.BUFF]: { table: 'heroBuffs', id: 'buffId', level: 'buffLevel', list: 'buffId', base: oneLayer },
  [EFFECT.DEBUFF]: { table: 'heroDebuffs', id: 'debuffId', level: 'debuffLevel', list: 'debuffId', base: oneLayer },
  [EFFECT.BULLET]: {
    table: 'heroBulletSkills',
    id: 'bulletId',
    level: 'bulletLevel',
    list: 'bulletSkillId',
    base: bulletDefaults,
  },
  [EFFECT.DAMAGE]: {
    table: 'heroHurtSkills',
    id: 'damageId',
    level: 'damageLevel',
    list: 'damageId',
    base: hurtDefaults,
  },
  [EFFECT.SUMMON]: { table: 'heroSummoners', id: 'callId', level: 'callLevel', list: 'callId', base: callDefaults },
} as const;
/**
 * Follows the keys of `kinds`, so a new kind of effect needs an entry there before it can be
 * named, listed or written.
 */
type Kind = keyof typeof kinds;

/** Lists in which an effect's name may stand for its id, and the kind that is meant. */
const naming: Record<string, BUFF_ASSORT | 'own'> = {
  subBuffId: 'own',
  triggerBuffId: BUFF_ASSORT.BUFF,
  mustAddBuffId: BUFF_ASSORT.BUFF,
  triggerBuffWeight1: BUFF_ASSORT.BUFF,
  triggerDebuffId: BUFF_ASSORT.DEBUFF,
  mustAddDebuffId: BUFF_ASSORT.DEBUFF,
  triggerDebuffWeight1: BUFF_ASSORT.DEBUFF,
  bkb: BUFF_ASSORT.DEBUFF,
  cleanDebuffId: BUFF_ASSORT.DEBUFF,
  addDamageConditionNum: BUFF_ASSORT.DEBUFF,
  bonusTargetNum: BUFF_ASSORT.DEBUFF,
  triggerConditionNum: BUFF_ASSORT.BUFF,
};

/** Ids that effects of the roster take in turn. The others belong to the side modes or carry a behaviour of their own. */
function* freeIds(taken: readonly (number | readonly [number, number])[]): Generator<number> {
  // A pair in `taken` is a range with both ends in it: [61, 71] keeps out 61, 71 and what lies
  // between.
  const isTaken = (id: number) =>
    taken.some((range) => (typeof range === 'number' ? id === range : id >= range[0] && id <= range[1]));
  // Stops after 300. Ids come out rising and each once: with 16 taken, 15 is followed by 17.
  for (let id = 1; id <= 300; id++) if (!isTaken(id)) yield id;
}

/**
 * What a writer remembers of an effect once it has its id: enough to find it by name and to know
 * which table and lists it belongs in.
 */
interface Known {
  /**
   * The talent's place, counted from 1, not the id that `skillId` makes of it. Effects opened by a
   * boost carry the place of the talent they join.
   */
  skill: number;
  kind: Kind;
  /**
   * Fixed by the effect itself or handed out by `name`. All levels of an effect share it.
   */
  id: number;
  /**
   * Unique within a talent only. Two talents of a fighter may use the same name, which is why most
   * lookups give the slot as well.
   */
  name: string;
  /**
   * A hidden effect has an id and rows of its own, but the skill's lists leave it out. It is
   * reached through another effect that names it, as 'noon' of Solenne names 'warmth'.
   */
  isHidden: boolean;
}

/**
 * The five effect tables are found through the `table` names in `kinds`, so a key renamed here has
 * to be renamed there.
 */
export interface Tables {
  hero: HeroRow[];
  /**
   * Holds talents and boosts alike: skillNum is 1 for a talent and 0 for a boost, and both carry
   * the talent's skill id in `talentType`.
   */
  heroSkills: HeroSkillsRow[];
  /**
   * Heroes only; other fighters get no row here.
   */
  heroSkillNum: HeroSkillNumRow[];
  /**
   * A fighter whose `energy` list is empty has no row here, and its `energyHero` is 0.
   */
  heroSkillEnergies: HeroSkillEnergiesRow[];
  heroBuffs: HeroBuffsRow[];
  heroDebuffs: HeroDebuffsRow[];
  heroHurtSkills: HeroHurtSkillsRow[];
  heroBulletSkills: HeroBulletSkillsRow[];
  heroSummoners: HeroSummonersRow[];
}

/**
 * Ids of buffs and debuffs depend on the order of `fighters` and of their effects. An effect put
 * in early without a fixed id shifts those handed out after it, so ids that must stay put are
 * fixed on the effect and listed as taken below.
 */
export function tablesOf(fighters: readonly Fighter[]): Tables {
  const tables: Tables = {
    hero: [],
    heroSkills: [],
    heroSkillNum: [],
    heroSkillEnergies: [],
    heroBuffs: [],
    heroDebuffs: [],
    heroHurtSkills: [],
    heroBulletSkills: [],
    heroSummoners: [],
  };
  // One supply for each kind, shared by all writers, so no two fighters get the same buff id. A
  // buff and a debuff may well have the same number, as they lie in different tables.
  const free = {
    [EFFECT.BUFF]: freeIds([16, 54, [61, 71], 119, 140, 184, 187, 216]),
    [EFFECT.DEBUFF]: freeIds([[105, 140], 186, 199]),
  };
  for (const fighter of fighters) new Writer(tables, free, fighter).write();
  return tables;
}

/** Writes the rows of one fighter. */
class Writer {
  /**
   * Filled by `name` before the first row is written. Its order is that of the talents, each with
   * its own effects first and the opened ones behind.
   */
  private readonly known: Known[] = [];
  /**
   * The last level given out for each talent, by its place. A talent that is missing here stands
   * at level 1.
   */
  private readonly levels = new Map<number, number>();

  constructor(
    private readonly tables: Tables,
    private readonly free: Record<EFFECT.BUFF | EFFECT.DEBUFF, Generator<number>>,
    private readonly fighter: Fighter,
  ) {}

  /**
   * Keeps to an order that the helpers rely on: tell, name, write, give words. Writing sooner
   * would make `find` throw for an effect named in a later talent.
   */
  write(): void {
    const { id, row, energy, talents } = this.fighter;
    // Boosts add no skill id. The index still runs over the whole list, so a talent keeps the
    // number of its place.
    const own = talents.flatMap((talent, i) => ('of' in talent ? [] : [this.skillId(i + 1)]));
    this.tables.hero.push({
      ...heroRow(id, row),
      talentType: own,
      talentStorageNum: own.map(() => 1),
      energyHero: energy.length > 0 ? 1 : 0,
    });
    // Names first: a talent may mean an effect of a later one.
    const told = talents.map((talent) => tell(talent));
    // Collects the effects that boosts add to the talent in this slot. It hands out the very
    // objects in `told`, and `writeSkill` depends on that when it asks whether an effect is among
    // the opened ones.
    const openedFor = (slot: number) =>
      told.flatMap(({ said }, i) => (isBoost(said) && (talents[i] as Boost).of === slot ? (said.opens ?? []) : []));
    told.forEach(({ said }, i) => {
      // The first element of a talent is its trigger, so the effects start at the second. Opened
      // effects are named under the talent they join and not under the boost that brings them.
      if (!isBoost(said)) this.name(i + 1, [...(said.slice(1) as Effect[]), ...openedFor(i + 1)]);
    });
    // Goes through the list in order because each boost takes the next level of its talent.
    // Lumen's sunrise, light-sabers and cross-flare, all of talent 1, become levels 2, 3 and 4.
    told.forEach(({ said, numbers }, i) => {
      if (isBoost(said)) this.writeBoost(i + 1, (talents[i] as Boost).of, said, numbers);
      else this.writeSkill(i + 1, said[0], said.slice(1) as Effect[], openedFor(i + 1), numbers);
    });
    // Reads the `talentName1` of the finished rows, so it has to come after them.
    this.giveWords();
    if (energy.length > 0) {
      // The two lists run side by side: each kind of energy gain in `energyRestoreType` has its
      // amount at the same place in `energyRestoreNum1`.
      this.tables.heroSkillEnergies.push({
        heroId: id,
        energyLevel: 1,
        unlockEnergyType: [],
        unlockEnergyType1: [],
        initialEnergy: 0,
        energyLimit: 1000,
        energyRestoreType: energy.map(([kind]) => kind),
        energyRestoreNum1: energy.map(([, amount]) => amount),
      });
    }
    if (this.isHero) {
      // Takes the first six places only. The gifts of the artifact behind them have their rows in
      // `heroSkills` but are not among these slots.
      const slots = talents.slice(0, TALENTS);
      this.tables.heroSkillNum.push({
        heroId: id,
        talentId: slots.map((_, i) => this.talentId(i + 1)),
        talentIcon: slots.map(({ icon }) => icon),
      });
    }
  }

  /** Players raise heroes; all others come with everything they know. */
  private get isHero(): boolean {
    // A fighter that says nothing counts as a hero, which agrees with the 1 that `heroRow` fills
    // in only if that is the number of HERO; keep the two in step.
    return (this.fighter.row.typeDistinguish ?? DISTINGUISH.HERO) === DISTINGUISH.HERO;
  }

  /**
   * Lumen's second talent is 4012. One digit is left for the place, and `giveWords` divides by 10
   * to get back to the fighter.
   */
  private skillId = (slot: number): number => this.fighter.id * 10 + slot;
  /**
   * Names a single row, boosts included, hence two digits: Lumen's cross-flare in place ten is
   * 40110, while its `talentType` is the 4011 of the talent it strengthens.
   */
  private talentId = (slot: number): number => this.fighter.id * 100 + slot;

  /**
   * Gives every effect of a talent its id and remembers it. The check for a used name comes before
   * the entry is added, and only within the same slot.
   */
  private name(slot: number, effects: readonly Effect[]): void {
    for (const { type, name, id, isHidden = false } of effects) {
      const kind = type as Kind;
      // Buffs and debuffs draw from the shared supply. The others count the effects already named
      // in the talent: Zephyrine's four shots in talent 4 become 40740 to 40743. That leaves room
      // for ten effects before the numbers reach those of the next talent.
      const next = () =>
        kind === EFFECT.BUFF || kind === EFFECT.DEBUFF
          ? (this.free[kind].next().value as number)
          : this.skillId(slot) * 10 + this.known.filter((one) => one.skill === slot).length;
      // Two effects of one name in a talent could not be told apart by `find`, which takes the
      // first match, so this stops the build.
      if (this.known.some((one) => one.name === name && one.skill === slot))
        throw new Error(`${this.fighter.id}: two ${name}`);
      // `next` runs only if the effect has no id of its own, so a fixed id uses up none of the
      // free ones.
      this.known.push({ skill: slot, kind, id: id ?? next(), name, isHidden });
    }
  }

  /**
   * Writes a talent's own row and the level 1 rows of all its effects. Those that a boost opens
   * are written here as well, so the boost only has to grant them.
   */
  private writeSkill(
    slot: number,
    trigger: Partial<HeroSkillsRow>,
    own: readonly Effect[],
    opened: readonly Effect[],
    numbers: number[],
  ): void {
    // A bullet that flies at once takes along only what stands before it.
    const effects = [...own, ...opened].sort((a, b) => Number(isShot(a)) - Number(isShot(b)));
    // Hidden effects drop out of the row's lists here but still get their rows below.
    const shown = effects.filter(({ isHidden }) => !isHidden);
    // The trigger is spread last and wins over what stands before it: an `isTriggerTimes` of 1
    // replaces the 9999. `effectType`, `target` and `coordinate` run side by side over the same
    // shown effects, so all three have to come from `shown`.
    const row = {
      ...skillDefaults,
      ...this.texts(slot, numbers),
      talentId: this.talentId(slot),
      talentType: this.skillId(slot),
      skillNum: 1,
      isTriggerTimes: FOREVER_TIMES,
      effectType: shown.map(({ type }) => type),
      target: shown.map(({ target }) => target),
      coordinate: shown.some(({ at }) => at) ? shown.map(({ at }) => at ?? 0) : [],
      ...this.unlock(slot),
      ...this.looks(trigger, shown),
      ...this.resolved(trigger, BUFF_ASSORT.BUFF),
    } as HeroSkillsRow;
    // An opened effect stands in the talent's lists at level 0 until its boost grants it more; the
    // talent's own effects start at 1. The test compares objects, not names.
    this.grant(row, slot, shown, (effect) => (opened.includes(effect) ? 0 : 1));
    this.tables.heroSkills.push(row);
    // Defaults go under the effect's own fields, so the level 1 row is complete.
    for (const effect of effects)
      this.writeEffect(slot, effect.name, 1, { ...kinds[effect.type as Kind].base, ...this.own(effect) });
  }

  /** The line under its name, and what a cast looks like. Skills that act by themselves leave the figure alone. */
  private looks({ triggerCondition, triggerCondition1 }: Partial<HeroSkillsRow>, shown: readonly Effect[]) {
    // Only skills fired by energy get the great animation and a sound of their own, named after
    // the fighter's id.
    const isGreat = triggerCondition === TRIGGER.ENERGY;
    // Rests on the numbering of EFFECT: the kinds from BULLET upward count as striking, while
    // buffs and debuffs alone leave the figure as it is.
    const strikes = triggerCondition1 === CAST.ATTACK && shown.some(({ type }) => type >= EFFECT.BULLET);
    const has = (...triggers: TRIGGER[]) => triggers.includes(triggerCondition!);
    // The first match decides. Orsin's bear-face is triggered by BEGIN but calls somebody in, so
    // it is told as a summon and not as an opening.
    const kind = isGreat
      ? TIP.energy
      : shown.some(({ type }) => type === EFFECT.SUMMON)
        ? TIP.summon
        : has(TRIGGER.BEGIN_REVIVE, TRIGGER.NONE)
          ? TIP.passive
          : has(TRIGGER.BEGIN)
            ? TIP.opening
            : has(TRIGGER.HITED, TRIGGER.DAMAGE_OVER_CD, TRIGGER.ENEMY_ENERGY_SKILL)
              ? TIP.counter
              : TIP.active;
    return {
      talentName1: `SKILL_TIPS_${kind}`,
      talentAnimation: isGreat ? 'skill' : strikes ? 'skill2' : '',
      skillSound: isGreat ? `battle_${this.fighter.id}_skill` : '',
    };
  }

  /** Damage over time is of the kind that its fighter deals. */
  private own({ type, row }: Effect): object {
    // Asks the complete row, since the class may be what supplies the attack. Cinder is a WARRIOR,
    // whose class has physicsDamage 108, and sets it to 0 herself, so her burning counts as 2 and
    // not 1.
    const isPhysical = (heroRow(this.fighter.id, this.fighter.row).physicsDamage ?? 0) > 0;
    const hurts = (type === EFFECT.DEBUFF && 'continuedHurt' in row) || (type === EFFECT.BUFF && 'skillHurt' in row);
    // The effect's own fields come last, so one that states a `skillDamageType` keeps it.
    return hurts ? { skillDamageType: isPhysical ? 1 : 2, ...row } : row;
  }

  /**
   * Writes a boost as the next level of the talent `of`. The row has the boost's own talentId,
   * texts and unlock condition but the talent's skill id, and the effects get rows that hold only
   * what is gained, with no defaults beneath.
   */
  private writeBoost(slot: number, of: number, gains: Gains, numbers: number[]): void {
    // A talent itself is level 1, so its first boost makes level 2. The count belongs to the
    // talent and not to the boost's place in the list.
    const level = (this.levels.get(of) ?? 1) + 1;
    this.levels.set(of, level);
    // `skill` and `opens` are words of their own in a boost; whatever else it holds is taken as
    // the name of an effect. An effect called by either word could not be strengthened.
    const { skill = {}, opens = [], ...effects } = gains;
    // Place 6 gives 0, a boost among the hero's talents; places 7 to 10 give the artifact's
    // qualities 1 to 4.
    const quality = slot - TALENTS;
    // `skill` is spread last to let a boost set fields of the row itself: laser-precision puts
    // [-2] into `triggerConditionNum`. These fields do not pass through `resolved`, so a name in
    // them would stay a name.
    const row = {
      ...skillDefaults,
      ...this.texts(slot, numbers),
      talentId: this.talentId(slot),
      talentType: this.skillId(of),
      skillNum: 0,
      triggerCondition: 0,
      talentName1: `SKILL_TIPS_${quality > 0 ? TIP.artifact : TIP.talent}`,
      ...this.unlock(slot),
      ...(quality > 0 && { artifactId: this.fighter.id * 10 + quality, talentArtifactId: this.talentId(of) }),
      ...skill,
    } as HeroSkillsRow;
    // Keeps the order in which effects were named. Within one kind that is also the order of the
    // talent's own row, as sorting the shots to the end leaves equals in place, so the lists of
    // both rows match place for place.
    const shown = this.known.filter((one) => one.skill === of && !one.isHidden);
    // An effect that this boost opens begins at 1, the others take the boost's level. Sunrise
    // grants 'noon' level 2 and 'blind' level 1.
    this.grant(row, of, shown, ({ name }) => (opens.some((effect) => effect.name === name) ? 1 : level));
    this.tables.heroSkills.push(row);
    // A name that the talent doesn't have makes `find` throw, so a misspelt gain is noticed when
    // the tables are built.
    for (const [name, gain] of Object.entries(effects)) this.writeEffect(of, name, level, gain as object);
  }

  /** The lists of a skill's row that name its effects and the level that the row grants of each. */
  private grant<T extends { name: string }>(
    row: HeroSkillsRow,
    slot: number,
    effects: readonly T[],
    levelOf: (effect: T) => number,
  ): void {
    // The names of the lists are put together at run time, which the row's type can't follow.
    const lists = row as unknown as Record<string, number[]>;
    for (const [kind, { list }] of Object.entries(kinds)) {
      // `Object.entries` hands the kind over as a string, so it has to become a number before it
      // is compared.
      const found = effects.filter(({ name }) => this.find(name, slot).kind === Number(kind));
      // A kind without effects gets an empty list of its own in place of the shared one from the
      // defaults.
      lists[list] = found.map(({ name }) => this.find(name, slot).id);
      // The list with a 1 behind its name holds the levels, place for place with the ids.
      lists[`${list}1`] = found.map(levelOf);
    }
  }

  /**
   * Adds one level of one effect to the table of its kind. The id is the same for each level, so
   * id and level together tell the rows apart.
   */
  private writeEffect(slot: number, name: string, level: number, row: object): void {
    const { kind, id } = this.find(name, slot);
    const { table, id: idField, level: levelField } = kinds[kind];
    // Names inside the row become ids on the way in, also in the rows that boosts write.
    (this.tables[table] as object[]).push({
      [idField]: id,
      [levelField]: level,
      ...this.resolved(row, kind === EFFECT.DEBUFF ? BUFF_ASSORT.DEBUFF : BUFF_ASSORT.BUFF),
    });
  }

  /**
   * With a slot it looks in that talent alone; without one it takes the first effect of that name
   * in the whole fighter. An effect that is referred to from a list should therefore have a name
   * no other talent uses.
   */
  private find(name: string, slot?: number): Known {
    const known = this.known.find((one) => one.name === name && (slot === undefined || one.skill === slot));
    if (!known) throw new Error(`hero ${this.fighter.id} has no effect "${name}"${slot ? ` in talent ${slot}` : ''}`);
    return known;
  }

  /**
   * Returns a copy in which names in the lists of `naming` are replaced by ids. The row it is
   * given stays as it was, and other fields pass through untouched.
   */
  private resolved(row: object, own: BUFF_ASSORT): object {
    return Object.fromEntries(
      Object.entries(row).map(([field, value]) => {
        const kind = naming[field] === 'own' ? own : naming[field];
        if (kind === undefined || !Array.isArray(value)) return [field, value];
        // Numbers stay as they are, so fixed ids and names may stand in the same list. Murkwin's
        // 'dull', 'hush' and 'stumble' become three debuff ids, while the [54] of Orsin's trigger
        // remains 54.
        return [field, value.map((item) => (typeof item === 'string' ? this.find(item).id : item))];
      }),
    );
  }

  /** Skills call out their names as far as there are words for it, those that act before those that only last. */
  private giveWords(): void {
    const { id } = this.fighter;
    // The table already holds the rows of earlier fighters, so those are sifted out by id, and
    // boosts by their skillNum of 0.
    const own = this.tables.heroSkills.filter(
      ({ talentType, skillNum }) => skillNum > 0 && Math.floor(talentType / 10) === id,
    );
    const isQuiet = ({ talentName1 }: HeroSkillsRow) => talentName1 === `SKILL_TIPS_${TIP.passive}`;
    // The number of a word follows this order and not the talent's place. Cinder's fire-axe is her
    // fourth talent but gets SKILL_XS_408_2, because the two before it only last and go behind.
    [...own.filter((row) => !isQuiet(row)), ...own.filter(isQuiet)].forEach((row, i) => {
      const word = `SKILL_XS_${id}_${i + 1}`;
      // Where no such key exists, `talentDisplay` keeps its empty default.
      if (word in texts) row.talentDisplay = word;
    });
  }

  /**
   * Gives the two lists that say what opens a place, or nothing at all, which leaves the empty
   * defaults standing: the place is then open from the start.
   */
  private unlock(slot: number): Partial<HeroSkillsRow> {
    // Places behind the sixth ask for the artifact's quality, whoever the fighter is. The others
    // go by `unlocks` for heroes only: place 4 asks for 5 stars, while places 1 and 2 have null
    // there and ask for nothing.
    const [code, threshold] = slot > TALENTS ? [2, slot - TALENTS] : (this.isHero && unlocks[slot - 1]) || [];
    return code === undefined ? {} : { unlockCondition: [code], unlockNum: [threshold!] };
  }

  /** What the artifact adds goes by its talent's name unless it has one of its own. Monsters don't explain themselves. */
  private texts(slot: number, talentNum: number[]): Partial<HeroSkillsRow> {
    const { id, talents } = this.fighter;
    const talent = talents[slot - 1]!;
    // Its own key comes first. For a boost the second is that of its talent, so place 7 of Lumen,
    // light-bulb, tries SKILL_MC_401_7 and then SKILL_MC_401_2.
    const named = [slot, 'of' in talent ? talent.of : slot].map((number) => `SKILL_MC_${id}_${number}`);
    // No such fallback here: the numbers of a boost fit only its own description.
    const talentDec = `SKILL_MS_${id}_${slot}`;
    return {
      talentName: named.find((key) => key in texts) ?? '',
      talentDec: talentDec in texts ? talentDec : '',
      talentIcon: talent.icon,
      talentNum,
    };
  }
}

/** As often as its condition holds. */
const FOREVER_TIMES = 9999;

/**
 * Decides what `writeSkill` puts last.
 */
const isShot = ({ type }: Effect): boolean => type === EFFECT.BULLET;

/**
 * What a talent or boost says when it is run: a talent gives a list led by its trigger, a boost an
 * object of gains by effect name.
 */
type Said = readonly [Partial<HeroSkillsRow>, ...Effect[]] | Gains;
/**
 * Being a list or not is the whole difference, so gains must never be given as an array.
 */
const isBoost = (said: Said): said is Gains => !Array.isArray(said);

/**
 * Runs a talent once with helpers that hand each value back unchanged and note it for the text.
 * The result has to be kept and reused, as a second run would make new effect objects.
 */
function tell(talent: Talent | Boost): { said: Said; numbers: number[] } {
  const numbers: number[] = [];
  const say = (value: number, factor: number) => {
    // Rounding to two places clears what floating point leaves behind: 0.14 times 100 is slightly
    // more than 14 and is noted as 14. The sign goes too, since the text tells the size of a
    // change.
    numbers.push(Math.abs(Number((value * factor).toFixed(2))));
    return value;
  };
  // `p` notes a share as a percentage, `n` notes the number itself. Cross-flare calls p(0.4),
  // p(0.1) and n(3), so its text gets [40, 10, 3]; changing the order of the fields there changes
  // the order of these numbers.
  const teller: Tell = { p: (share) => say(share, 100), n: (value) => say(value, 1) };
  return { said: talent.tells(teller) as Said, numbers };
}
