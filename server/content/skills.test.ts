/*
 * Holds the skill texts against the skills themselves. For the first test, `perform` stages a
 * scripted battle for a hero while `watch` wraps methods of the battle and records casts, targets,
 * numbers and debuff kinds by skill; `promises` and `unfounded` then compare that record with the
 * English text. The other two tests need no battle: one compares literal numbers in both languages
 * with the table rows, the other checks that higher levels really change an effect. The battles
 * rely on the skeletons and tables loaded in `beforeAll`, and on the wrappers being taken off
 * before the next hero.
 */
import { beforeAll, expect, test } from 'vitest';
import makeBullets from '../../art/skeletons/bullets';
import makeCreatures from '../../art/skeletons/creatures';
import makeHeroes from '../../art/skeletons/heroes';
import { BaseHero } from '../../src/battle/BaseHero';
import type { BattleManager } from '../../src/battle/BattleManager';
import type { BulletSkill } from '../../src/battle/BulletSkill';
import { damageOf } from '../../src/battle/blow';
import { BaseBuff } from '../../src/battle/buff/BaseBuff';
import { BUFF_ASSORT, DAMAGE_TYPE, HERO_STATE } from '../../src/battle/enums';
import type { HeroSkill } from '../../src/battle/HeroSkill';
import { setUpBattle } from '../../src/battle/randomBattles';
import { buffRow, bulletRow, damageRow, debuffRow, summonRow } from '../../src/battle/rows';
import { skeletons } from '../../src/battle/skeletons';
import { calculateHeroProp } from '../../src/battle/stats';
import { initCfgs } from '../../src/data/DataCfg';
import { EventConst } from '../../src/data/EventConst';
import type { HeroSkillsRow } from '../../src/data/tables';
import { SkeletonData } from '../../src/engine/skeleton/SkeletonData';
import { readTable } from '../../src/module/i18n/phraseTables';
import { configDocument } from '.';
import { heroIds } from './heroes';

/**
 * Players take a text at its word. So each hero fights a small battle in which everything happens that skills wait for,
 * and what the skills have done there is held against what their texts say.
 */
interface Cast {
  /**
   * Battle time at the cast; the gaps between casts are checked against the seconds in the text.
   */
  time: number;
  /** Attacks of the fighter before it. */
  attacks: number;
  /**
   * Direct hits only: damage that comes from a lasting effect is not counted.
   */
  blows: number;
  /** Record ids of whom it has struck, healed or given an effect. */
  friends: Set<number>;
  /**
   * Sets, so someone struck twice by one cast still counts once.
   */
  enemies: Set<number>;
}
/**
 * What one skill did over the whole battle. A skill that never acted has an empty record, not a
 * missing one.
 */
interface Seen {
  casts: Cast[];
  /** Every number of the rows that came to act. */
  numbers: number[];
  /** What its debuffs do, by their kind. */
  marks: Set<number>;
}

/** One of each class, without skills, around the hero who is watched. */
const crowd = [101, 102, 103, 111];
/**
 * Moves the copies to ids of their own, 101 to 9101, so that they are not mistaken for the watched
 * hero when that hero is one of the four.
 */
const PLAIN = 9000;
const rowOf = (id: number) => configDocument.hero!.find(({ uuid }) => uuid === id)!;

beforeAll(() => {
  for (const { path, json } of [...makeHeroes(), ...makeCreatures(), ...makeBullets()])
    skeletons.put(path, SkeletonData.parse(json as never));
  // The copies keep the rest of their rows but have no talents and no energy skill, so what
  // happens around the hero does not come from skills of theirs.
  const plain = crowd.map((id) => ({
    ...rowOf(id),
    uuid: PLAIN + id,
    heroId: PLAIN + id,
    talentType: [],
    energyHero: 0,
  }));
  // Passes a new object, so `configDocument` itself, which the tests read, does not contain the
  // copies.
  initCfgs({ ...configDocument, hero: [...configDocument.hero!, ...plain] });
  // Vitest runs a function returned from `beforeAll` as the clean-up after the tests.
  return () => skeletons.clear();
  // A busy machine is slow, not wrong.
}, 60_000);

/**
 * Stats come from the row under the real id, as the copies are not in `configDocument`. Huge life
 * and little damage keep the others standing until the script fells them.
 */
const plain = (id: number) => ({
  heroId: PLAIN + id,
  prop: calculateHeroProp({ ...rowOf(id), life: 1e6, physicsDamage: 20, magicDamage: 0 }),
});

/**
 * Tells the compiler that the first fighter exists. It is a cast, not a check.
 */
type Troop = [BaseHero, ...BaseHero[]];

/** A battle in which everything happens that skills wait for; tells what each skill of the hero has done. */
function perform(heroId: number, stars: number): (skillId: number) => Seen {
  // The life is fixed at 20,000 for every hero, so that the scripted blow of 8,000 weighs heavily
  // whoever is watched.
  const hero = { heroId, prop: calculateHeroProp({ ...rowOf(heroId), life: 20_000 }), stars, quality: 99 };
  // Five against five: the hero with four plain allies, and 101 twice on the other side. Texts
  // that promise more than two targets need such numbers.
  const battle = setUpBattle([[hero, ...crowd.map(plain)], [101, ...crowd].map(plain)]);
  const owner = battle.allPList.find((fighter) => fighter.heroId === heroId)!;
  const [friend, ...friends] = battle.living(1).filter((fighter) => fighter !== owner) as Troop;
  const [enemy, ...enemies] = battle.living(2) as Troop;
  // Must come before `startFight`, or whatever skills do at the very start would go unrecorded.
  const { of, stop } = watch(battle, owner);

  const strike = (damage: number) =>
    owner.changeHeroState(HERO_STATE.REPEL, {
      enemy,
      damage: damageOf(enemy, { hitedPhysics: damage }),
      enemyProp: enemy,
      damageType: DAMAGE_TYPE.NORMAL,
    });
  // Any debuff with kind 2 will do, the same kind that `promises` looks for behind the word
  // "stuns".
  const stunning = configDocument.heroDebuffs!.find(({ debuffType }) => debuffType?.includes(2))!.debuffId;
  // The releaser is an enemy, so `watch` does not credit this effect to the hero.
  const stun = () =>
    friend.addBuff({
      releaser: enemy,
      buffType: BUFF_ASSORT.DEBUFF,
      realBId: stunning,
      id1Arr: [1],
      skillInfo: { talentType: 0 } as HeroSkillsRow,
      mainBuff: null,
      dodge: false,
      releaserCamp: 2,
    });
  // Must stay sorted by time, because the loop looks at the first entry alone. At 17 s the four
  // allies drop to 20, 45, 70 and 95 per cent of their life, so that it is clear who is most
  // wounded. The hero's own death comes last, since it ends what the hero can show.
  const events: [second: number, happen: () => void][] = [
    [4, () => owner.energyMgr?.energyNumChange(1000)],
    [6, () => battle.send(EventConst.FIGHT_HERO_ENERGY_SKILL, { camp: 2, who: enemy, skillId: 1 })],
    [8, () => strike(8000)],
    [11, stun],
    [14, () => owner.setHeroHp(owner.life * 0.3)],
    [17, () => [friend, ...friends].map((one, i) => one.setHeroHp(one.life * (0.2 + i / 4)))],
    [20, () => owner.energyMgr?.energyNumChange(1000)],
    [22, stun],
    [25, () => enemies.map((one) => one.setHeroHp(one.life * 0.25))],
    [34, () => friends[0]!.setHeroHp(0)],
    [
      36,
      () => {
        // Set before the life falls to 0, so that the death already names the hero's first skill
        // as its cause: 1011 for hero 101.
        enemies[0]!.killBySkill = heroId * 10 + 1;
        enemies[0]!.setHeroHp(0);
      },
    ],
    [44, () => owner.setHeroHp(0)],
  ];
  battle.startFight();
  // At most one event happens per step of a thirtieth of a second. Once the list is empty, 99 lies
  // beyond the end of the loop, so nothing more is taken from it.
  while (battle.time < 50) {
    if (battle.time >= (events[0]?.[0] ?? 99)) events.shift()![1]();
    battle.update(1 / 30);
  }
  // Two of the wrappers sit on prototypes that every battle shares. Left in place, they would be
  // wrapped again for the next hero.
  stop();
  // Still works after `stop`, as it reads the records and not the battle.
  return of;
}

/** Every number of a row but those that it has for its text. */
const numbersOf = (row: object): number[] =>
  Object.entries(row).flatMap(([field, value]) =>
    field === 'talentNum' ? [] : [value].flat().filter((part) => typeof part === 'number'),
  );

/** Writes down what the skills of a fighter, and of whom it calls, do until it is told to stop. */
function watch(battle: BattleManager, owner: BaseHero) {
  const seen = new Map<number, Seen>();
  // Creates the record on first use, for those who write as well as those who read, so neither has
  // to handle a missing one.
  const of = (skillId: number): Seen => {
    if (!seen.has(skillId)) seen.set(skillId, { casts: [], numbers: [], marks: new Set() });
    return seen.get(skillId)!;
  };
  // Leads from a called unit back to the skill that called it. If two skills call the same unit,
  // the later one gets the credit.
  const calledBy = new Map<number, number>();
  const note = (skillId: number, row: object | null) => of(skillId).numbers.push(...numbersOf(row ?? {}));
  // Credits the latest cast, even if the blow set out during an earlier one. Before the first cast
  // there is nothing to credit and the target is dropped.
  const reach = (skillId: number, { camp, id }: { camp: number; id: number }) =>
    of(skillId).casts.at(-1)?.[camp === owner.camp ? 'friends' : 'enemies'].add(id);

  const { skill } = BaseHero.prototype;
  const { start } = BaseBuff.prototype;
  let attacks = 0;
  // Replaced on the prototype, so it runs for every hero and has to pick out the owner. It is a
  // `function` because it needs the caller's `this`.
  BaseHero.prototype.skill = function (this: BaseHero, entry: HeroSkill) {
    if (this === owner) {
      const { skillId, numbers } = entry;
      const { damageId, callId } = entry.getSkillInfo();
      // Recorded before the real method runs, so that whatever the skill does at once finds its
      // own cast.
      of(skillId).casts.push({ time: battle.time, attacks, blows: 0, friends: new Set(), enemies: new Set() });
      note(skillId, { numbers });
      for (const id of damageId) note(skillId, damageRow(id, entry.levelsOf('damageId', id)));
      for (const id of callId) {
        const row = summonRow(id, entry.levelsOf('callId', id));
        note(skillId, row);
        for (const unit of row?.callType ?? []) calledBy.set(unit, skillId);
      }
    }
    // Outside the condition: the other fighters must go on using their skills as usual.
    skill.call(this, entry);
  };
  BaseBuff.prototype.start = function (this: BaseBuff) {
    const { releaser, buffInfo, bearer } = this;
    const isOwn = releaser === owner;
    // Effects of called units count too, and those units know the hero as their `father`.
    if (isOwn || releaser?.father === owner) {
      // The hero's own effects name their skill; those of a called unit are traced through
      // `calledBy`.
      const skillId = isOwn ? this.skillInfo.talentType : calledBy.get(releaser!.heroId)!;
      note(skillId, buffInfo);
      // Only the hero's own effects count towards the targets of a cast. Those of called units add
      // just numbers and marks.
      if (bearer && isOwn) reach(skillId, { camp: bearer.camp, id: bearer.recordId });
      if ('debuffType' in buffInfo) for (const mark of buffInfo.debuffType) of(skillId).marks.add(mark);
    }
    start.call(this);
  };
  const { updateAttackTimes } = owner.skillMgr!;
  // Set on this hero's manager and not on a prototype, so it ends with the battle. The count goes
  // up first, so a cast set off by this attack already includes it.
  owner.skillMgr!.updateAttackTimes = function () {
    attacks++;
    updateAttackTimes.call(this);
  };
  const { bullets, battleData } = battle;
  // An own `push` on this one array hides the built-in one, which is still called to do the adding
  // and return the new length.
  bullets.push = (...shots) => {
    for (const { owner: shooter, skill: fired, row } of shots as BulletSkill[])
      if (shooter === owner && fired) note(fired.skillId, row);
    return Array.prototype.push.apply(bullets, shots);
  };
  battleData.push = (...entries) => {
    for (const { attacker, hiteder, damageObj, bulletId } of entries as any[]) {
      // In these entries `heroId` holds the record id, hence the comparison with `recordId`. The
      // camp is compared as well, and entries without a target are passed over.
      if (attacker?.camp !== owner.camp || attacker.heroId !== owner.recordId || !hiteder) continue;
      // Without a skill id in the damage, the bullet's id minus its last digit serves: 10113 leads
      // to 1011. With neither it is 0, which has no casts to credit.
      const skillId = damageObj?.skillId ?? Math.floor((bulletId ?? 0) / 10);
      reach(skillId, { camp: hiteder.camp, id: hiteder.heroId });
      // Damage with a `skillBuffId` comes from an effect, and its repeated ticks would otherwise
      // swell the number of arrows or stones.
      const cast = damageObj && !damageObj.skillBuffId && of(skillId).casts.at(-1);
      if (cast) cast.blows++;
    }
    return Array.prototype.push.apply(battleData, entries);
  };
  // Puts back the prototypes alone; the other wrappers belong to objects of this battle.
  const stop = () => {
    BaseHero.prototype.skill = skill;
    BaseBuff.prototype.start = start;
  };
  return { of, stop };
}

/**
 * The 0 covers a skill without casts, for which `Math.max` would otherwise give minus infinity.
 */
const most = ({ casts }: Seen, count: (cast: Cast) => number) => Math.max(0, ...casts.map(count));
const enemiesOf = (seen: Seen) => most(seen, ({ enemies }) => enemies.size);
const friendsOf = (seen: Seen) => most(seen, ({ friends }) => friends.size);
/** The mean step from one cast to the next. */
const stepOf = ({ casts }: Seen, field: 'time' | 'attacks') =>
  (casts.at(-1)![field] - casts[0]![field]) / Math.max(1, casts.length - 1);
const marks = (kind: number) => (seen: Seen) => seen.marks.has(kind);

/** What a text promises, and whether a battle has shown it; the number in the words comes second. */
const promises: readonly [words: RegExp, isKept: (seen: Seen, told: number) => boolean][] = [
  [
    /every enemy|everyone (?:within|around)|group of enemies|whole (?:line|field)|enemies (?:in|within|under)/,
    (seen) => enemiesOf(seen) > 2,
  ],
  [/whole team|every ally|all ranged allies|[Aa]llies (?:in|near|within)/, (seen) => friendsOf(seen) > 2],
  [/first three enemies/, (seen) => enemiesOf(seen) === 3],
  [/up to (\d+) enemies/, (seen, told) => enemiesOf(seen) === told],
  [/(\d+) most wounded/, ({ casts }, told) => casts.some(({ friends }) => friends.size === told)],
  [/(\d+) (?:arrows|stones|knives|stars)/, (seen, told) => most(seen, ({ blows }) => blows) === told],
  [/(?:skips|leaps) on (?:up to )?(\d+) more times/, (seen, told) => most(seen, ({ blows }) => blows) === told + 1],
  [/each enemy up to (\d+) times/, (seen, told) => most(seen, ({ blows, enemies }) => blows / enemies.size) > told - 1],
  // A skill that rides on an attack may wait for it.
  [/(?:^|and )every (\d+)s, /i, (seen, told) => Math.abs(stepOf(seen, 'time') - told) < 1],
  [/One (?:blow|shot) in (\d+)/, (seen, told) => Math.round(stepOf(seen, 'attacks')) === told],
  [/\bstuns\b/, marks(2)],
  [/\bfreezes\b/, marks(3)],
  [/\bbinds\b|is bound/, marks(4)],
  [/alight|burn for/, marks(5)],
  [/\bbleeds?\b/, marks(6)],
  [/\bpoisons\b/, marks(7)],
  [/shocked for/, marks(8)],
];

const texts = { en: readTable('en'), zh: readTable('zh') };
/**
 * Strips the markup and fills the places, which count from 1: `%{2}` takes the second entry of
 * `talentNum`.
 */
const shown = (language: 'en' | 'zh', { talentDec, talentNum }: HeroSkillsRow) =>
  texts[language][talentDec]!.replace(/<.*?>/g, '').replace(/%\{(\d+)\}/g, (_, place) => String(talentNum[place - 1]));
const numbersIn = (text: string) => (text.match(/\d+(\.\d+)?/g) ?? []).map(Number);
/** Numbers of a text that no row has: as they are, in per cent, or as what a share of more than 1 adds. */
const unfounded = (text: string, rows: readonly number[]) => {
  // A row value of 1.5 accounts for 1.5, 150 and 50 in a text, and a negative one for the same
  // figure without its sign. Three fixed decimals keep rounding errors such as 0.07 × 100 from
  // spoiling a match.
  const known = new Set(rows.flatMap((n) => [n, n * 100, (n - 1) * 100]).map((n) => Math.abs(n).toFixed(3)));
  return numbersIn(text).filter((told) => !known.has(told.toFixed(3)));
};
/**
 * A skill id is the hero's id with one more digit: 1013 belongs to hero 101.
 */
const skillsOf = (heroId: number) =>
  configDocument.heroSkills!.filter(({ talentType }) => Math.floor(talentType / 10) === heroId);

test('skills do in a battle what their texts say', () => {
  const broken: string[] = [];
  for (const heroId of heroIds) {
    // Rows with `skillNum` 0 are not looked for in the battle; the next test checks their literal
    // numbers against the tables.
    const own = skillsOf(heroId).filter(({ skillNum }) => skillNum > 0);
    // The sixth talent is a skill of its own, or makes another one stronger than its text says.
    const of = perform(heroId, own.length === 6 ? 99 : 14);
    for (const row of own) {
      const seen = of(row.talentType);
      const text = shown('en', row);
      // Skills without a trigger condition may have no casts and are still judged by their
      // numbers.
      const isSilent = seen.casts.length === 0 && row.triggerCondition > 0;
      // For a silent skill this single complaint replaces the rest, which would merely follow from
      // it.
      const faults: unknown[] = isSilent ? ['never comes'] : unfounded(text, [...seen.numbers, ...numbersOf(row)]);
      for (const [words, isKept] of promises) {
        const told = words.exec(text);
        // Where the words hold no number, `told[1]` is missing and becomes NaN; those checks do
        // not use it.
        if (told && !isSilent && !isKept(seen, Number(told[1]))) faults.push(told[0]);
      }
      if (faults.length > 0) broken.push(`${row.talentType}: ${faults.join(', ')}: ${text}`);
    }
  }
  // Complaints are gathered first, so one run names every skill that fails and not just the first.
  expect(broken).toEqual([]);
});

/** The most that evasion reaches. */
const MOST_DODGE = 0.25;

test('numbers that stand in the texts themselves are those of the rows, in both languages', () => {
  // Where a skill keeps its ids, the rows, and the field with their level. Bullets need a fourth
  // entry because the skill says `bulletSkillId` where the row says `bulletId`.
  const tables = [
    ['buffId', configDocument.heroBuffs!, 'buffLevel'],
    ['debuffId', configDocument.heroDebuffs!, 'debuffLevel'],
    ['bulletSkillId', configDocument.heroBulletSkills!, 'bulletLevel', 'bulletId'],
    ['damageId', configDocument.heroHurtSkills!, 'damageLevel'],
    ['callId', configDocument.heroSummoners!, 'callLevel'],
  ] as const;
  // Ids and levels stand in two lists side by side, such as `buffId` and `buffId1`. A row belongs
  // to the skill only if both match at the same place.
  const granted = (skill: any) =>
    tables.flatMap(([list, rows, level, id = list]) =>
      (rows as any[]).filter((row) =>
        skill[list].some((one: number, place: number) => row[id] === one && row[level] === skill[`${list}1`][place]),
      ),
    );
  const wrong = heroIds.flatMap(skillsOf).flatMap((row) => {
    // Drops the places as well as the markup, because this test is about figures typed into the
    // words.
    const [en, zh] = [texts.en, texts.zh].map((table) => table[row.talentDec]!.replace(/<.*?>|%\{\d+\}/g, ''));
    // Sorted because the two languages may name the same figures in a different order.
    const isSame = numbersIn(en!).sort().join() === numbersIn(zh!).sort().join();
    // What a skill itself tells has been seen in its battle.
    const rows = row.skillNum > 0 ? null : [row, ...granted(row)].flatMap(numbersOf);
    // `MOST_DODGE` is added by hand so that a text may name the limit of 25 per cent, even if none
    // of its rows holds it.
    return isSame && !(rows && unfounded(en!, [MOST_DODGE, ...rows]).length) ? [] : `${row.talentDec}: ${en} ${zh}`;
  });
  expect(wrong).toEqual([]);
});

test('whatever a talent adds to an effect, the effect then has', () => {
  const tables = [
    ['heroBuffs', buffRow, 'buffId', 'buffLevel'],
    ['heroDebuffs', debuffRow, 'debuffId', 'debuffLevel'],
    ['heroBulletSkills', bulletRow, 'bulletId', 'bulletLevel'],
    ['heroHurtSkills', damageRow, 'damageId', 'damageLevel'],
    ['heroSummoners', summonRow, 'callId', 'callLevel'],
  ] as const;
  // Taking out id and level leaves in `gains` just the fields that this level brings.
  const lost = tables.flatMap(([table, rowOf, id, level]) =>
    (configDocument[table] as any[]).flatMap(({ [id]: effect, [level]: grade, ...gains }) => {
      // Level 1 is the base that the others are measured against.
      if (grade === 1) return [];
      // Reads the effect twice, at its base alone and with this level on top. `rowOf` is here the
      // reader from the table list, not the function above.
      const [plain, grown] = [[1], [1, grade]].map((levels) => rowOf(effect, levels) as any);
      // A gain is lost if the value at its place is the same with and without it: a gain of 0.1
      // that leaves 0.2 at 0.2 is reported. `flat` treats a single number as a list of one; zeros,
      // negative numbers and words are not tested.
      const isLost = (field: string) =>
        [gains[field]].flat().some((gain, i) => gain > 0 && [plain[field]].flat()[i] === [grown[field]].flat()[i]);
      return Object.keys(gains)
        .filter(isLost)
        .map((field) => `${table} ${effect}, level ${grade}: ${field}`);
    }),
  );
  expect(lost).toEqual([]);
});
