/**
 * `npm run battles [count] [seed]`: random troops of the whole roster fight until every skill, bullet, summon and effect
 * was used, or until the given number of battles. Ends with an error if one was stuck, unsound or threw.
 */
import { configDocument } from '../server/content';
import type { BattleManager } from '../src/battle/BattleManager';
import { playRandomBattles } from '../src/battle/randomBattles';
import { BATTLE_TYPE } from '../src/data/Const';
import { DataCfg, initCfgs } from '../src/data/DataCfg';
import { SanctumSkillManager } from '../src/windows/activity/sanctum/SanctumSkillManager';
import { fireDarkSkill } from '../src/windows/fight/horde/darkSkill';
import { LKDigSkillManager } from '../src/windows/weekAct/lk/LKDigSkillManager';
import { loadFigures } from './figures';

const [count = 1000, seed = 1] = process.argv.slice(2).map(Number);
initCfgs(configDocument);
console.log(`figures: ${loadFigures()}`);
const { battles, seconds, cpuSeconds, undecided, stuck, unused, errors } = playRandomBattles(count, { seed, prepare });
console.log(`battles: ${battles}, ${Math.round(seconds / battles)} s each, ${undecided} undecided, ${stuck} stuck`);
console.log(`speed: ${Math.round(seconds / cpuSeconds)} simulated seconds a second`);
for (const [table, ids] of Object.entries(unused)) console.log(`never used in ${table}: ${ids.join(' ')}`);
for (const error of errors) console.error(error);
if (errors.length > 0 || stuck > 0) process.exitCode = 1;

/** Some modes have skills of their own, which nobody on the field casts. */
function prepare(battle: BattleManager): void {
  if (battle.battleType === BATTLE_TYPE.SANCTUM) {
    new SanctumSkillManager(
      battle,
      DataCfg.sanctumSkills.map(({ skillUuid }) => skillUuid),
    );
  } else if (battle.battleType === BATTLE_TYPE.LK_DIG) {
    new LKDigSkillManager(battle, Object.fromEntries(DataCfg.exploreBuffs.map(({ hostSkill }) => [hostSkill, 5])));
  } else if (battle.battleType === BATTLE_TYPE.DARK_DOOR) {
    const skills = [...new Set(DataCfg.heroDarknessSkills.map(({ darknessSkill }) => darknessSkill))];
    battle.darkCurAirdropArr = DataCfg.darkAirEquips.slice(0, 5).map(({ uuid }) => uuid);
    skills.forEach((skill, i) => {
      battle.scheduleOnce(() => fireDarkSkill(battle, skill, 5), 3 + i);
    });
  }
}
