/*
 * Turns the outcome of a battle into the window that shows it, looked up by battle type. A handler
 * takes the finished fight together with the server's answer and returns the window's type and
 * data, while some also refresh stored data or tell open views first. The handlers build on the
 * same common fields, and the duels among them make sure that a most valuable hero is named.
 */
import { EventCenter } from '../../base/EventCenter';
import { BATTLE_TYPE } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import type { EnemyHeroes } from '../../data/records';
import { features } from '../../manager/features';
import { ViewType, type WindowPath } from '../../manager/ViewType';
import type { DataOf } from '../../manager/windowTypes';
import { t } from '../../module/i18n/i18n';
import type { FightState } from './battleTypes';
import { bossProgress, tiersOf } from './bossDamage';
import type { ResultLists } from './statistics';
import { heroesOf } from './troop';

/** What is known once the server has taken the result. */
export interface Ended {
  fight: FightState;
  /** Empty where nothing is reported. */
  answer: Record<string, any>;
  win: boolean;
  /**
   * 0 when no hero earned it.
   */
  mvp: number;
  /** Own best damage before this battle. */
  bestBefore: number;
  boxes: number;
  curEnemyData: { enemyHeroes?: EnemyHeroes };
  resultData: ResultLists;
}

/**
 * Indexing the mapped type by WindowPath gives a union with one member for each window, so a type
 * can only be paired with the data of that same window.
 */
type ResultWindow = {
  [Path in WindowPath]: { type: Path; data: DataOf<Path>; onClose?: () => void };
}[WindowPath];

/**
 * The answer is spread first, so that the values worked out here win over fields of the same name
 * in it.
 */
const common = ({ answer, win, mvp, curEnemyData, resultData }: Ended) => ({
  ...answer,
  win,
  mvp,
  curEnemyData,
  resultData,
});

/** Duels always name somebody. */
const named = (ended: Ended) => ({ ...common(ended), mvp: ended.mvp || (heroesOf(ended.fight.fightTroop, 1)[0] ?? 0) });

/** The windows in which the modes show their results. Battles that are not listed end in the screen's own panels. */
export const resultWindows: Partial<Record<BATTLE_TYPE, (ended: Ended) => ResultWindow>> = {
  [BATTLE_TYPE.ARENA](ended) {
    const { list, myRank, settlementList } = ended.answer;
    // Stored before the events go out, so that a listener reading ArenaData finds the new list and
    // rank.
    Object.assign(GameData.ArenaData, { list, myRank });
    EventCenter.dispatchEvent(EventConst.REFRESH_ARENABOX);
    EventCenter.dispatchEvent(EventConst.REFRESH_ARENARANK);
    return { type: ViewType.ArenaResultView, data: { ...named(ended), settlementList } };
  },

  [BATTLE_TYPE.ARENA_CROSS](ended) {
    const { _type, _myHeadData, _enemyHeadData } = ended.fight.data;
    return { type: ViewType.ArenaCrossFightEndView, data: { ...named(ended), _type, _myHeadData, _enemyHeadData } };
  },

  [BATTLE_TYPE.GVG](ended) {
    const { data, fightTroop } = ended.fight;
    const { headImg, name, roleLevel } = GameData.PlayerData;
    // A hero without data adds 0 to the sum.
    const power = heroesOf(fightTroop, 1).reduce((sum, id) => sum + (DataProxy.getHeroDataById(id)?.power ?? 0), 0);
    const _myHeadData = { headIcon: headImg, headName: name, lvl: t('UI_HERO_2', roleLevel), power };
    // Worked out once, so the window and the coin event on closing carry the same number. coinsOf
    // is a const declared below the table, which works because handlers run only after the module
    // has loaded.
    const plunder = coinsOf(ended.fight, ended.win);
    EventCenter.dispatchEvent(EventConst.REFRESH_GVGVIEW);
    return {
      type: ViewType.ArenaCrossFightEndView,
      data: { ...named(ended), plunder, _myHeadData, _enemyHeadData: data.enemyHeadData },
      // The view is refreshed at once, but the coins wait for onClose.
      onClose: () =>
        EventCenter.dispatchEvent(EventConst.REFRESH_GVGVIEWCOINANI, { num: plunder, stageData: data.stageData }),
    };
  },

  // Built on common, not named, so mvp may stay 0 here.
  [BATTLE_TYPE.GUILD_BOSS](ended) {
    const { bossDamage } = ended.fight;
    EventCenter.dispatchEvent(EventConst.UPDATE_GUILD_TRAILS_SHOW);
    // The server alone may call a hunt won.
    const data = { ...common(ended), win: ended.answer.win };
    return {
      type: ViewType.GuildTrialsResultView,
      data: {
        ...data,
        bossBoxN: ended.boxes,
        progress: bossDamage,
        progressMax: bossProgress(tiersOf(BATTLE_TYPE.GUILD_BOSS), bossDamage).goal,
        battleType: BATTLE_TYPE.GUILD_BOSS,
        lastMaxHurt: ended.bestBefore,
      },
    };
  },

  [BATTLE_TYPE.GUILD_WAR](ended) {
    features.refreshWarData(ended.answer, false);
    return { type: ViewType.GuildWarResultView, data: common(ended) };
  },

  [BATTLE_TYPE.LK_DIG]: (ended) => ({ type: ViewType.GuildWarResultView, data: common(ended) }),

  // battleType comes after the spread and so replaces one in the answer; the window is shared with
  // other modes.
  [BATTLE_TYPE.FRIEND_FIGHT]: (ended) => ({
    type: ViewType.GuildWarResultView,
    data: { ...common(ended), battleType: BATTLE_TYPE.FRIEND_FIGHT },
  }),

  // Needs fightData.availableHero in the fight's data, since the heroes are read from there
  // unconditionally.
  [BATTLE_TYPE.TRY_HERO]: (ended) => ({
    type: ViewType.GuildWarResultView,
    data: {
      ...common(ended),
      myHeroData: ended.fight.data.fightData.availableHero.heroes,
      battleType: BATTLE_TYPE.TRY_HERO,
    },
  }),
};

/** What a ship's battle wins or loses. */
export const coinsOf = ({ data }: FightState, win: boolean): number => Number(win ? data.winNum : data.failNum) || 0;
