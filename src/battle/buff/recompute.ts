import { BATTLE_TYPE, Const } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import type { BaseHero } from '../BaseHero';
import { BUFF_ASSORT, DISTINGUISH } from '../enums';
import { rageRow } from '../modifiers';
import type { AttributeSum } from './attributes';
import type { BaseBuff } from './BaseBuff';

/** What was taken over from another fighter is an amount already, not a share. */
const FLAT = new Map([
  ['physicsDamagePre', 'physicsDamage'],
  ['magicDamagePre', 'magicDamage'],
  ['defensePre', 'defense'],
  ['attackSpeedPre', 'attackSpeed'],
  ['movingSpeedPre', 'movingSpeed'],
]);

/** Adds up everything that changes a fighter right now, in the order in which the server adds it. */
export function gather(sum: AttributeSum, fighter: BaseHero, effects: readonly BaseBuff[]): void {
  for (const effect of effects) {
    effect.apply();
    const sign = effect.buffType === BUFF_ASSORT.BUFF ? 1 : -1;
    effect.terms.attributes.forEach((name, i) => {
      sum.add(name, sign * effect.amount(i));
    });
  }
  for (const { nameArr, numArr } of fighter.shieldReduceArr.toReversed()) sum.addAll(nameArr, numArr, -1);
  for (const { nameArr, numArr } of fighter.transferAttrArr.toReversed()) {
    const damage = fighter.physicsDamage > 0 ? 'physicsDamage' : 'magicDamage';
    sum.addAll(
      nameArr.map((name) => (name === 'damagePre' ? damage : (FLAT.get(name) ?? name))),
      numArr,
    );
  }
  addLostLife(sum, fighter);
  if (fighter.battleType === BATTLE_TYPE.DARK_DOOR) addDarkDoor(sum, fighter);
  if (fighter.lifeInjuryObj.time > 0) sum.add('finalLifeRecovery', -fighter.lifeInjuryObj.num);
  addRage(sum, fighter);
}

/** Skills that make their owner stronger the more life it has lost. The guild boss shows the steps of one of them. */
function addLostLife(sum: AttributeSum, fighter: BaseHero): void {
  for (const skill of fighter.skillMgr?.skills ?? []) {
    const { lossLifeProportion, lossLifeProportion1, lossLifeProportion2, talentType } = skill.getSkillInfo();
    const steps = stepsOf(1 - fighter.lifeShare, lossLifeProportion);
    sum.addAll(lossLifeProportion1, lossLifeProportion2, steps);
    if (Const.GUILD_BOSS_KB_SKILL[fighter.heroId] === talentType) fighter.battleMgr.bossKBN = steps;
  }
}

const stepsOf = (lost: number, step: number): number => (step > 0 ? Math.floor(lost / step) : 0);

/** The own side grows by its upgrades and by what it has picked up; the latter also weakens the enemy. */
function addDarkDoor(sum: AttributeSum, { camp, battleMgr: battle }: BaseHero): void {
  if (camp === 1) {
    const upgrade = DataProxy.getDarkFinalhurtsByLv(battle.darkFinalLevel);
    if (upgrade) sum.addAll(upgrade.addAttributes, upgrade.addAttributesNum);
  }
  for (const id of battle.darkCurAirdropArr) {
    const equip = DataProxy.getDarkAirEquipsById(id);
    if (!equip) continue;
    if (camp === 1) sum.addAll(equip.equipAttributeType, equip.equipAttribute);
    else sum.addAll(equip.equipGrade1.slice(0, equip.equipAttributeType.length), equip.equipAttribute1, -1);
  }
}

/** Bosses of two modes grow with time and with the damage that they have taken. */
function addRage(sum: AttributeSum, fighter: BaseHero): void {
  const row = rageRow(fighter);
  if (!row) return;
  sum.addAll(row.addAttributeType1, row.addAttributeNum1, fighter.lkBossS1TriggerTime);
  sum.addAll(row.addAttributeType2, row.addAttributeNum2, fighter.lkBossS2TriggerTime);
  if (fighter.distinguish() === DISTINGUISH.SUMMON || fighter.lkBossLR === 0) return;
  fighter.lkBossKB = stepsOf(fighter.lkBossLR / fighter.life, row.lossLifeProportion);
  sum.addAll(row.lossLifeProportion1, row.lossLifeProportion2, fighter.lkBossKB);
}
