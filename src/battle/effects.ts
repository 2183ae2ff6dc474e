/*
 * Turns a cast into its effects. Each entry of the row's effectType gets an id, by weight or by
 * place, and goes to the handler of its kind. Some effects act at once, such as buffs on their
 * targets and fields on the ground; others wait in the fighter's damageIdArr, bulletIdArr,
 * buffData and debuffData until a blow or a bullet takes them. Summoned units are scheduled and
 * enter later.
 */
import type { HeroSummonersRow } from '../data/tables';
import type { BaseHero } from './BaseHero';
import { BuffFactory } from './buff/BuffFactory';
import { BUFF_ASSORT, SKILL_EFFECT_TYPE, SKILL_TARGET, SKILL_TRIGGER_CON1 } from './enums';
import { fireSkillBullets } from './firing';
import type { HeroSkill } from './HeroSkill';
import { buffRow, damageRow, debuffRow, summonRow } from './rows';
import { summonedProp } from './summons';
import type { DeferredSkillBuff, Point } from './types';

/** The lists of a skill's row that belong to one kind of effect. */
const lists = {
  [SKILL_EFFECT_TYPE.BUFF]: ['buffId', 'buffWeight'],
  [SKILL_EFFECT_TYPE.DEBUFF]: ['debuffId', 'debuffWeight'],
  [SKILL_EFFECT_TYPE.BULLET]: ['bulletSkillId', 'bulletWeight'],
  [SKILL_EFFECT_TYPE.DAMAGE]: ['damageId', 'damageWeight'],
  [SKILL_EFFECT_TYPE.SUMMON]: ['callId', 'callWeight'],
} as const;
/**
 * Follows the keys of lists, so a kind added there does not compile until release has a handler
 * for it.
 */
type EffectKind = keyof typeof lists;

/** Lays out what a cast does, effect by effect. */
export function releaseSkill(fighter: BaseHero, skill: HeroSkill): void {
  const row = skill.getSkillInfo();
  // Counts the effects of each kind met so far, since every kind has its own id list. With
  // effectType BUFF, DAMAGE, BUFF and buffId 7, 9, the third effect is the second buff and takes
  // 9.
  const taken = new Map<EffectKind, number>();
  fighter.bulletIdArr = [];
  row.effectType.forEach((type, effect) => {
    if (!(type in lists)) return;
    const kind = type as EffectKind;
    const [idList, weightList] = lists[kind];
    const place = taken.get(kind) ?? 0;
    taken.set(kind, place + 1);
    const isWeighted = row[weightList].length > 0;
    const id = row[idList][isWeighted ? fighter.battleMgr.picks.weighted(row[weightList]) : place];
    const levels = id === undefined ? [] : skill.levelsOf(idList, id);
    // Looked up ahead of the exit below, so the call is made even for an effect that comes to
    // nothing.
    const targets = skill.getEffectTarget(effect);
    // An effect whose levels lack 1 is skipped, though it has already used its place in the list.
    if (id === undefined || !levels.includes(1)) return;
    release[kind]({ fighter, skill, effect, id, levels, targets, isWeighted });
  });
}

interface Release {
  fighter: BaseHero;
  skill: HeroSkill;
  /** Place among the skill's effects. */
  effect: number;
  id: number;
  levels: readonly number[];
  targets: readonly BaseHero[];
  /**
   * Tells keepForBlow that the id was drawn, so that it stores a single entry.
   */
  isWeighted: boolean;
}

const release: Record<EffectKind, (what: Release) => void> = {
  [SKILL_EFFECT_TYPE.BUFF]: (what) => releaseBuff(BUFF_ASSORT.BUFF, what),
  [SKILL_EFFECT_TYPE.DEBUFF]: (what) => releaseBuff(BUFF_ASSORT.DEBUFF, what),
  [SKILL_EFFECT_TYPE.DAMAGE]: ({ fighter, skill, id, levels }) => {
    // The row waits in the queue until a later blow of this fighter shifts it out, the oldest
    // first.
    const row = damageRow(id, levels);
    if (row) fighter.damageIdArr.push({ row, skillId: skill.skillId });
  },
  [SKILL_EFFECT_TYPE.BULLET]: ({ fighter, skill, id }) => {
    fighter.bulletIdArr.push(id);
    // Otherwise the attack that cast the skill fires them.
    if (skill.getSkillInfo().triggerCondition1 !== SKILL_TRIGGER_CON1.IMMEDIATELY) return;
    fireSkillBullets(fighter, skill);
    // Emptied after firing, or the next attack would fire the same bullets again.
    fighter.bulletIdArr = [];
  },
  [SKILL_EFFECT_TYPE.SUMMON]: ({ fighter, id, levels }) => {
    const row = summonRow(id, levels);
    if (row) summon(fighter, row);
  },
};

function releaseBuff(kind: BUFF_ASSORT, what: Release): void {
  const { fighter, skill, effect, id, levels, targets } = what;
  const row = kind === BUFF_ASSORT.BUFF ? buffRow(id, levels) : debuffRow(id, levels);
  if (!row) return;
  const aim = skill.getSkillInfo().target[effect];
  // An effect that rides on a bullet, or is meant for whoever gets hit, has no bearer yet and must
  // wait for the hit.
  if (row.bindingBullet > 0 || aim === SKILL_TARGET.ENEMY_HITED) {
    keepForBlow(kind, what);
    return;
  }
  const pos = fieldPoint(fighter, skill, effect);
  const request = { releaser: fighter, buffType: kind, skillInfo: skill.getSkillInfo(), releaserCamp: fighter.camp };
  if (pos) {
    const disappear = request.skillInfo.isDisappear === 1;
    // The battle itself bears a field effect, which lies at pos instead of following a fighter.
    BuffFactory.createBuff({ ...request, buffId: id, bearer: fighter.battleMgr, buffArr: levels, pos, disappear });
  }
  for (const target of targets)
    target.addBuff({ ...request, realBId: id, id1Arr: levels, mainBuff: null, dodge: false });
}

/** Where an effect lies that nobody bears; null for one that has a bearer. */
function fieldPoint(fighter: BaseHero, skill: HeroSkill, effect: number): Point | null {
  const { target, coordinate } = skill.getSkillInfo();
  if (target[effect] === SKILL_TARGET.WORLD) return { x: fighter.x, y: fighter.y };
  if (target[effect] !== SKILL_TARGET.WORLD_POS) return null;
  // The coordinate counts inwards from the edge: on a stage 750 wide, 100 gives 275 from the
  // centre, to the left for camp 1 and to the right for the other.
  const fromCentre = fighter.battleMgr.width / 2 - (coordinate[effect] ?? 0);
  return { x: fighter.camp === 1 ? -fromCentre : fromCentre, y: fighter.y };
}

/** Stored once for each effect of the skill that names the id; a weighted one just once. */
function keepForBlow(kind: BUFF_ASSORT, { fighter, skill, id, levels, isWeighted }: Release): void {
  const skillInfo = skill.getSkillInfo();
  const isBuff = kind === BUFF_ASSORT.BUFF;
  const type = isBuff ? SKILL_EFFECT_TYPE.BUFF : SKILL_EFFECT_TYPE.DEBUFF;
  const ids = isBuff ? skillInfo.buffId : skillInfo.debuffId;
  const kept: DeferredSkillBuff[] = isBuff ? fighter.buffData : fighter.debuffData;
  let place = 0;
  for (let effect = 0; effect < skillInfo.effectType.length; effect++) {
    // The place moves on only for effects of the wanted kind, because the first test ends the
    // condition for the others. With ids 7, 9 and 9 wanted, the first effect of the kind is passed
    // over and the second is stored.
    if (skillInfo.effectType[effect] !== type || ids[place++] !== id) continue;
    const target = skillInfo.target[effect] ?? SKILL_TARGET.NONE;
    kept.push({ realId: id, effectTarget: skill.getEffectTarget(effect), target, id1Arr: levels, skillInfo });
    if (isWeighted) return;
  }
}

/** Half the width of the stage that positions of summoned units are made for. */
const DESIGN_EDGE = 375;

/** The units enter one after the other, each with its summoner's strength of that moment. */
function summon(fighter: BaseHero, row: Required<HeroSummonersRow>): void {
  const { battleMgr, camp, heroDirection: direction, battleType } = fighter;
  // One entry for each unit: callType 5, 6 with callNum 2, 1 gives 5, 5, 6. A missing or negative
  // number gives none.
  const units = row.callType.flatMap((heroId, k) => Array<number>(Math.max(0, row.callNum[k] ?? 0)).fill(heroId));
  const side = camp === 1 ? -1 : 1;
  // A negative callPosition starts the units 50 beyond the edge of the stage; otherwise 100 means
  // 275 from the centre, whatever the width of the stage.
  const x = side * (row.callPosition < 0 ? battleMgr.width / 2 + 50 : DESIGN_EDGE - row.callPosition);
  const y = fighter.y + (row.callPosition1 === 2 ? 40 : row.callPosition1 === 3 ? -40 : 0);
  units.forEach((heroId, place) => {
    const enter = () => {
      // Worked out on entry, not at the cast; once the summoner is no longer valid, the units
      // still due stay away.
      const prop = fighter.isValid && summonedProp(heroId, row, fighter);
      if (!prop) return;
      battleMgr.addSummon({
        heroId,
        camp,
        direction,
        prop,
        stars: 0,
        quality: 0,
        artiId: 0,
        summonTime: row.callSustainTime,
        battleType,
        callAdditionalHurt: row.callAdditionalHurt,
        father: fighter,
        heroPos: { x, y },
        batSeatIdx: -1,
      });
    };
    // The first unit has no delay; with an interval of 0.5 the third comes 1 after the cast.
    battleMgr.scheduleOnce(enter, place * row.callTimeInterval);
  });
}
