import type { HeroCardRecord } from '../../common/CommonHero';
import type { BATTLE_TYPE } from '../../data/Const';
import { GameData } from '../../data/GameData';
import type { EnemyHeroes } from '../../data/records';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import type { ResultLists } from './statistics';

/** What a battle leaves for its result window. */
export interface BattleEnd {
  win?: boolean;
  curEnemyData?: { enemyHeroes?: EnemyHeroes };
  resultData: ResultLists;
  battleType?: BATTLE_TYPE;
  /** Heroes who were lent for the battle. */
  myHeroData?: HeroCardRecord[];
}

/** Who has dealt, taken and healed how much. */
export function showFightData({ win, curEnemyData, resultData, battleType, myHeroData }: BattleEnd, isHorde = false) {
  const { headImg, roleLevel } = GameData.PlayerData;
  const enemy = curEnemyData?.enemyHeroes;
  ViewManager._ins.showView(isHorde ? ViewType.FightDataDarkView : ViewType.FightDataView, {
    data: {
      headMine: headImg,
      lvMine: roleLevel,
      headOther: enemy?.avatar,
      lvOther: enemy?.level,
      winMine: win,
      resultData,
      otherHeroData: enemy,
      battleType,
      myHeroData,
    },
  });
}
