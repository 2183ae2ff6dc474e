/*
 * Holds a table that tells for each battle type which troop, enemy, background, windows and server
 * requests belong to it, so that the code that runs a battle can treat the types alike. The
 * `battleType` of a `FightData` picks the entry, and the data itself goes to the entry's
 * functions. A request is a path with a function that builds its fields from a `FightState`.
 * `heroRecord` then finds the heroes that a mode brings along or the player owns, and `comeBack`
 * restores the mode's window after the battle.
 */
import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import type { BaseHero } from '../../battle/BaseHero';
import type { SceneBuff } from '../../battle/BattleManager';
import { DISTINGUISH } from '../../battle/enums';
import type { HeadRecord } from '../../common/CommonHead';
import { paths } from '../../common/picturePaths';
import { BATTLE_TYPE } from '../../data/Const';
import { ERotationBannerType } from '../../data/calendar';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import type { EnemyHeroes, HordeFight, TrialFight } from '../../data/records';
import { type GetPath, type PostPath, ServerMsg } from '../../data/ServerMsg';
import type { HeroRecord, Troop } from '../../data/state';
import { ask } from '../../manager/act';
import { features } from '../../manager/features';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import type { ArenaFightType } from '../arena/ArenaCtl';
import { warShow } from '../guild/guildWar/war';
import { getMapType } from '../weekAct/lk/LKDigCtl';
import { emptySeats } from './troop';

/**
 * Names the opponent of an arena battle. The show, start and end requests all send these values,
 * renamed by `duel`.
 */
interface Duel {
  arenaFightType: ArenaFightType;
  areadChallengeId: number;
  /** The record of the attack that is avenged. */
  areadChallengeUUID?: number;
}

/** What the modes' own windows know, and give the screen along. The other modes need nothing. */
interface Given {
  [BATTLE_TYPE.TOWER]: { largeStorey?: number };
  [BATTLE_TYPE.ARENA]: Duel;
  [BATTLE_TYPE.TRIALS]: { type: number; hardLv: number };
  [BATTLE_TYPE.SANCTUM]: { pointType: number };
  [BATTLE_TYPE.GUILD_WAR]: { stageType: number; enemyHeroes: EnemyHeroes; pos: number; uid: number };
  [BATTLE_TYPE.TRY_HERO]: { tryId: number; fightData: TrialFight };
  [BATTLE_TYPE.FRIEND_FIGHT]: { enemyHeroes: EnemyHeroes; myHeroes: number[]; uid: number };
  [BATTLE_TYPE.DARK_DOOR]: HordeFight;
  /**
   * The table itself reads only `enemyHeroes` and `rankingEnemyInfo.u`; the rest passes through it
   * untouched.
   */
  [BATTLE_TYPE.ARENA_CROSS]: {
    rankingEnemyInfo: { u: number };
    enemyHeroes: EnemyHeroes;
    _type: number;
    _myHeadData: HeadRecord;
    _enemyHeadData: HeadRecord;
  };
  [BATTLE_TYPE.DEGG_TRIAL]: { troop: Troop; level: number };
  [BATTLE_TYPE.LK_DIG]: { pos: number; lkDigData: { heroes: HeroRecord[]; enemyHeroes: EnemyHeroes } };
  [BATTLE_TYPE.GVG]: {
    enemyHeroes: EnemyHeroes;
    troop: Troop;
    uid: number;
    stageData: unknown;
    enemyHeadData: HeadRecord;
    winNum: number;
    failNum: number;
  };
}
/**
 * A type listed in `Given` must bring the fields named there; for the others `unknown` adds
 * nothing to the intersection. BARRIER thus needs no more than its `battleType`, while TRIALS must
 * have `type` and `hardLv` too.
 */
type DataOfMode<Type extends BATTLE_TYPE> = { battleType: Type } & (Type extends keyof Given ? Given[Type] : unknown);

/** What the screen is opened with; without a type, for the story. */
export type FightData = { [Type in BATTLE_TYPE]: DataOfMode<Type> }[BATTLE_TYPE] | { battleType?: undefined };

/** What a request or a result tells of the running battle. */
export interface FightState<Data = any> {
  readonly data: Data;
  readonly fightTroop: Troop;
  /** Number of the sub-stage, from 1. */
  readonly small: number;
  /**
   * The LK_BOSS and LIMIT_BOSS ends send this one; DARK_DOOR takes the id from its opening data
   * instead.
   */
  readonly battleId: string;
  readonly fighters: readonly BaseHero[];
  /**
   * Sent at the end by the three modes with `isBossDamage`, as `h` or, for LK_BOSS, as `hurt`.
   */
  readonly bossDamage: number;
  /** Kills of a horde battle; 0 elsewhere. */
  readonly kills: number;
}

type Fields = Record<string, unknown>;
/**
 * The fields are a function because an end sends what is not known when the battle is set up, such
 * as damage or kills. `describe` narrows the path to a `GetPath`; the others post.
 */
export interface Ask<Data = any, Path = PostPath> {
  path: Path;
  fields?: (fight: FightState<Data>) => Fields;
}
/** The end's fields follow the outcome. */
const to = <Data, Path>(path: Path, fields?: (fight: FightState<Data>) => Fields): Ask<Data, Path> => ({
  path,
  fields,
});

/** How a battle type is set up, told to the server and left. What is missing, it has not. */
export interface BattleMode<Data = any> {
  title?(data: Data): string;
  /** The saved troop. */
  troop(data: Data): Troop | undefined;
  /** The heroes that may be picked, where they are not the player's own. */
  heroes?(data: Data): HeroRecord[] | undefined;
  /** Share of life that a fighter brings along. */
  lifeShare?(camp: number, heroId: number): number;
  /** What the scene gives to both sides. */
  sceneBuffs?(): readonly SceneBuff[];

  /** Asks for the enemy; the others bring it in `enemy`. */
  describe?: Ask<Data, GetPath>;
  enemy?(data: Data): EnemyHeroes;
  /**
   * Undefined means that the mode asks for no size of its own. The key is the hero's id, so two
   * enemies with the same id get the same scale.
   */
  enemyScale?(heroId: number, fight: FightState<Data>): number | undefined;

  /**
   * TRY_HERO and FRIEND_FIGHT have neither a start nor an end request.
   */
  start?: Ask<Data>;
  onStart?(answer: any): void;
  end?: Ask<Data>;
  /** Where the record goes. */
  upload?: string;
  /** Further fields of the record's form. */
  uploadFields?(fight: FightState<Data>): Fields;

  /** Fought for damage: a bar of rewards in place of the two sides' lives, and never reported as won. */
  isBossDamage?: (fighter: BaseHero) => boolean;
  /**
   * Either the steps of the battle count, as for GUILD_BOSS, or a value summed over the enemies,
   * as in `rageOfEnemies`.
   */
  bossRage?: (fighters: readonly BaseHero[], steps: number) => number;
  /** Without a way back into the battle: no restart, and leaving is a defeat that the player must confirm. */
  isDuel?: boolean;
  isAutoStart?: boolean;
  /** Endless enemies come through a gate; nobody is described or picked on the screen. */
  isHorde?: boolean;

  /** One picture, or three layers. */
  background(data: Data): string[];
  /** The mode's window: away while the battle lasts, back after it. */
  home?: WindowPath;
  /**
   * Handed to `home` as its data when `comeBack` opens it.
   */
  homeData?: any;
  /** A window that stays open below the battle, invisible. */
  faded?: WindowPath;
  /** Something else than the hub lies under the battle. */
  hidesHub?: boolean;
  /**
   * Called by `comeBack`: once `home` is shown, or at once in a mode without `home`.
   */
  onLeave?(coins: number): void;
}

/**
 * Map 0 and a missing map both become map 1, so a configuration row that is not found still yields
 * a background.
 */
const layers = (map: number | undefined) => paths.getMainMapBgs(map || 1);
const single = (name: string | number) => [`images/windows/mainBg/${name}`];

const troopOnly = ({ fightTroop }: FightState) => ({ troop: fightTroop });
const enemyOfData = (data: { enemyHeroes: EnemyHeroes }): EnemyHeroes => data.enemyHeroes;

/**
 * A storey of 12 gives 13, and none gives 1. Title, show, start and end all compute it afresh, so
 * the end's fields must be built before `storey` rises; otherwise they would name the floor above
 * the one fought.
 */
const nextFloor = () => (GameData.TowerData.storey ?? 0) + 1;
/**
 * `uuid` is part of the request even when the attack avenges nothing.
 */
const duel = ({ data }: FightState<Duel>) => ({
  fightType: data.arenaFightType,
  op: data.areadChallengeId,
  uuid: data.areadChallengeUUID ?? '',
});
/**
 * Start and end must name the same opponent, so both take the id from here.
 */
const matched = ({ data }: FightState<{ rankingEnemyInfo: { u: number } }>) => data.rankingEnemyInfo.u;

/** The body of an enemy by its place in a configuration row. */
const ratioOf = (row: { heroId: number[] } | null | undefined, ratios: number[] | undefined, heroId: number) =>
  ratios?.[row?.heroId.indexOf(heroId) ?? -1];

/**
 * From this `pointType` on, the boss of a sanctum battle takes its own scale.
 */
const ELITE_POINT = 2;
/**
 * The data keeps the share of life lost, while fighters need the share left: a loss of 0.3 gives
 * 0.7, and a hero without an entry has the full 1. A loss of 1 gives 0, and `Muster.stands` then
 * keeps the hero off the field.
 */
const sanctumLife = (camp: number, heroId: number): number => {
  const { myLossBlood, enemyLossBlood } = GameData.SanctumData.lvlInfo ?? {};
  return 1 - ((camp === 1 ? myLossBlood : enemyLossBlood)?.[heroId] ?? 0);
};

/** Fallen and summoned fighters too, in the order of the field. */
const endHpData = ({ fighters }: FightState) => {
  // Camp 1 is the own side, and every other camp goes to the enemies. A share below zero, say
  // -0.2, is sent as 0. What is sent is the life left, the reverse of the losses that
  // `sanctumLife` reads.
  const side = (own: boolean) =>
    fighters
      .filter((fighter) => (fighter.camp === 1) === own)
      .map((fighter) => ({ id: fighter.heroId, lifeCur: Math.max(0, fighter.lifeShare) }));
  return { hero: side(true), enemy: side(false) };
};

/**
 * Summoned fighters are left out, so harm done to them does not count as boss damage in LK_BOSS
 * and LIMIT_BOSS.
 */
const isEnemyHero = (fighter: BaseHero) => fighter.camp === 2 && fighter.distinguish() !== DISTINGUISH.SUMMON;
/**
 * Rounded down once, after the sum: 2.6 and 1.7 make 4.3 and give 4, where rounding each first
 * would give 3.
 */
const rageOfEnemies = (fighters: readonly BaseHero[]) =>
  Math.floor(fighters.filter(isEnemyHero).reduce((sum, { lkBossKB }) => sum + lkBossKB, 0));

/** Every battle of the game, by its type. */
export const battleModes: { [Type in BATTLE_TYPE]: BattleMode<DataOfMode<Type>> } = {
  [BATTLE_TYPE.BARRIER]: {
    title() {
      // The rows of a barrier are its sub-stages. The first one is enough for the title, and for
      // the background below.
      const row = DataProxy.getBarrierCfgById(GameData.BarrierData.barrierId)?.[0];
      return row ? t('UI_STANDARD_23', row.chapter, row.largeLevel) : '';
    },
    // A function, as are its like in the other modes: the table is built when the module loads,
    // and a value read then would not follow later changes of `GameData`.
    troop: () => GameData.BarrierData.troop,
    describe: to(ServerMsg.barrier_show, ({ small }) => ({ small })),
    enemyScale(heroId, { small }) {
      // `small` starts at 1 and the rows at 0, so sub-stage 2 reads row 1.
      const row = DataProxy.getBarrierCfgById(GameData.BarrierData.barrierId)?.[small - 1];
      // The hero's place in `heroId` picks the ratio at the same place: with ids [11, 12, 13] and
      // ratios [1, 1, 1.5], hero 13 gets 1.5. An id that the row lacks has index -1, which yields
      // undefined and so no scale.
      return ratioOf(row, row?.bossBodyRatio, heroId);
    },
    start: to(ServerMsg.barrier_update_troop, ({ small, fightTroop }) => ({ small, troop: fightTroop })),
    end: to(ServerMsg.barrier_fight_end, (fight) => storyFields(fight)),
    upload: ServerMsg.anti_check_with_compress,
    // The same fields as in the end request, so that the record and the result name the same
    // barrier, sub-stage and troop.
    uploadFields: (fight) => storyFields(fight),
    background: () => layers(DataProxy.getBarrierCfgById(GameData.BarrierData.barrierId)?.[0]?.sceneIcon),
  },

  [BATTLE_TYPE.TOWER]: {
    title: () => t('UI_FUNCTION_4', nextFloor()),
    troop: () => GameData.TowerData.troop,
    describe: to(ServerMsg.tower_show, () => ({ s: nextFloor() })),
    start: to(ServerMsg.tower_fight_start, ({ fightTroop }) => ({ s: nextFloor(), troop: fightTroop })),
    end: to(ServerMsg.tower_fight_end, ({ fightTroop }) => ({ s: nextFloor(), troop: fightTroop })),
    upload: ServerMsg.anti_check_with_compress,
    // `largeStorey` serves the picture alone; the floor that is fought comes from `nextFloor`.
    background: ({ largeStorey }) => layers(DataProxy.getTowerConfigsCfg(largeStorey)?.mapName),
    home: ViewType.TowerView,
  },

  [BATTLE_TYPE.ARENA]: {
    troop: () => GameData.ArenaData.arenaInfo?.troop,
    describe: to(ServerMsg.arena_fight_show, duel),
    start: to(ServerMsg.arena_fight_start, duel),
    end: to(ServerMsg.arena_fight_end, (fight) => {
      // Show and start send only these three; the troop joins them at the end.
      const { fightType, op, uuid } = duel(fight);
      return { fightType, op, troop: fight.fightTroop, uuid };
    }),
    upload: ServerMsg.anti_check_with_compress,
    isDuel: true,
    background: () => single('bg'),
    home: ViewType.ArenaView,
  },

  [BATTLE_TYPE.TRIALS]: {
    title: ({ hardLv }) => `${t('UI_FUNCTION_21')}:${hardLv}`,
    // A troop is saved for each trial type, not for each level.
    troop: ({ type }) => DataProxy.getTrialsDataByType(type)?.troop,
    describe: to(ServerMsg.fam_fight_show, ({ data }) => ({ type: data.type, id: data.hardLv })),
    start: to(ServerMsg.fam_fight_start, ({ data, fightTroop }) => ({ type: data.type, troop: fightTroop })),
    end: to(ServerMsg.fam_fight_end, ({ data, fightTroop }) => ({
      type: data.type,
      id: data.hardLv,
      troop: fightTroop,
    })),
    upload: ServerMsg.anti_check_with_compress,
    background: ({ type, hardLv }) => layers(DataProxy.getTrialsCfgByType(type, hardLv)?.mapName),
    home: ViewType.TrialsView,
  },

  [BATTLE_TYPE.SANCTUM]: {
    // An `id` of 4 is shown as 5; without `lvlInfo` the title says 1.
    title: () => t('MMSS_INFO_15', (GameData.SanctumData.lvlInfo?.id ?? 0) + 1),
    troop: () => GameData.SanctumData.lvlInfo?.troop,
    heroes: () => GameData.SanctumData.lvlInfo?.heroInfo?.heroes,
    lifeShare: sanctumLife,
    sceneBuffs: () => GameData.SanctumData.mapInfo.buffs,
    // Needs `lvlInfo` to be loaded, as does `enemyScale`: both read it without a fallback.
    enemy: () => GameData.SanctumData.lvlInfo.enemyHeroes,
    enemyScale(heroId, { data }) {
      const { bossIdx, bossScale, enemyHeroes } = GameData.SanctumData.lvlInfo;
      // `bossIdx` is a place in the enemy list, and 0 stands for no boss. With 2, the enemy whose
      // id is that of `heroes[2]` is the boss.
      const isBoss = bossIdx > 0 && enemyHeroes.heroes[bossIdx]?.uuid === heroId;
      return isBoss && data.pointType >= ELITE_POINT ? bossScale : undefined;
    },
    start: to(ServerMsg.sanctum_fight_start, ({ fightTroop }) => ({ type: BATTLE_TYPE.SANCTUM, troop: fightTroop })),
    end: to(ServerMsg.sanctum_fight_end, (fight) => ({
      type: BATTLE_TYPE.SANCTUM,
      troop: fight.fightTroop,
      endHpData: endHpData(fight),
    })),
    background: () => layers(DataProxy.getSanctumMapsCfg(GameData.SanctumData.mapInfo?.id)?.mapName1),
  },

  [BATTLE_TYPE.GUILD_BOSS]: {
    troop: () => GameData.GuildData.guildHuntingInfo?.troop,
    describe: to(ServerMsg.guild_hunting_fight_show),
    // One ratio for the whole side, whichever hero is asked about.
    enemyScale: () => DataProxy.getGuildBossCfg(GameData.GuildData.guildHuntingInfo?.bossSort)?.bossBodyRatio,
    start: to(ServerMsg.guild_hunting_fight_start, troopOnly),
    end: to(ServerMsg.guild_hunting_fight_end, ({ fightTroop, bossDamage }) => ({ troop: fightTroop, h: bossDamage })),
    upload: ServerMsg.anti_check_with_compress,
    // Narrower than `isEnemyHero`: other enemies beside the boss do not count, summoned or not.
    isBossDamage: (fighter) => fighter.distinguish() === DISTINGUISH.BOSS,
    bossRage: (_fighters, steps) => steps,
    background: () => single('bg_guildBoss'),
    home: ViewType.GuildTrialsView,
    hidesHub: true,
  },

  [BATTLE_TYPE.GUILD_WAR]: {
    title: ({ stageType }) => features.guildWarStageName(stageType),
    troop: () => GameData.GuildWarData.troop,
    enemy: enemyOfData,
    start: to(ServerMsg.guild_war_fight_start, ({ data, fightTroop }) => ({
      troop: fightTroop,
      p: data.pos,
      o: data.uid,
    })),
    onStart: (answer) => features.refreshWarData(answer),
    end: to(ServerMsg.guild_war_fight_end, ({ data, fightTroop }) => ({ p: data.pos, o: data.uid, troop: fightTroop })),
    upload: ServerMsg.anti_check_with_compress,
    // Its start has cost an attempt.
    isDuel: true,
    background: () => layers(6),
    faded: ViewType.GuildWarView,
    hidesHub: true,
    // The war window stayed open below the battle, so nobody opens it again and it must be redrawn
    // here. `warShow` is asked even if the window is gone.
    onLeave() {
      ViewManager._ins.getViewComponent(ViewType.GuildWarView)?.refrshUI();
      ask(warShow);
    },
  },

  [BATTLE_TYPE.TRY_HERO]: {
    // Made anew at each call instead of read from a saved troop: a `tryId` of 305 gives [305, 0,
    // 0, 0, 0] as the first line-up.
    troop: ({ tryId }) => ({ 1: [tryId, 0, 0, 0, 0], 2: [], 3: [] }),
    heroes: ({ fightData }) => fightData.availableHero.heroes,
    enemy: ({ fightData }) => fightData.enemyHeroes,
    background: () => layers(1),
    hidesHub: true,
  },

  [BATTLE_TYPE.FRIEND_FIGHT]: {
    // `myHeroes` is put in as it is, not copied, so a change made in place to the first line-up
    // also changes the opening data.
    troop: ({ myHeroes }) => ({ 1: myHeroes, 2: emptySeats(), 3: emptySeats() }),
    enemy: enemyOfData,
    background: () => layers(1),
  },

  [BATTLE_TYPE.DARK_DOOR]: {
    // The end request sends this saved troop again rather than `fightTroop`, as nobody is picked
    // on the screen in a horde battle.
    troop: () => GameData.DarkData.dark?.troop,
    start: to(ServerMsg.dark_fight_start),
    end: to(ServerMsg.dark_fight_end, ({ kills, data }) => ({
      k: kills,
      troop: GameData.DarkData.dark.troop,
      battleId: data.battleId,
    })),
    isHorde: true,
    background: () => single('bg_dark'),
    home: ViewType.DarkView,
    hidesHub: true,
    // Dispatched only after DarkView has been shown, as `comeBack` waits for `home`.
    onLeave: () => EventCenter.dispatchEvent(EventConst.UPDATE_DARK_DATA),
  },

  [BATTLE_TYPE.ARENA_CROSS]: {
    troop: () => GameData.ArenaCrossData.troop,
    enemy: enemyOfData,
    start: to(ServerMsg.ranking_fight_start, (fight) => ({ troop: fight.fightTroop, p: '', o: matched(fight) })),
    // Makes no use of the start's answer, but fetches the player's resources with a request of its
    // own.
    onStart: () => ask({ post: ServerMsg.player_resource, quiet: true }),
    end: to(ServerMsg.ranking_fight_end, (fight) => ({ o: matched(fight), troop: fight.fightTroop })),
    upload: ServerMsg.anti_check_with_compress,
    isDuel: true,
    isAutoStart: true,
    background: () => single('bg_arenaCross'),
    home: ViewType.ArenaCrossView,
  },

  [BATTLE_TYPE.DEGG_TRIAL]: {
    title: ({ level }) => t('activity_dan_info_16', level),
    troop: ({ troop }) => troop,
    describe: to(ServerMsg.double_dan_fight_show),
    start: to(ServerMsg.double_dan_fight_start, ({ fightTroop }) => ({ troop: fightTroop, p: '', o: '' })),
    end: to(ServerMsg.double_dan_fight_end, ({ fightTroop }) => ({ p: '', o: '', troop: fightTroop })),
    background: () => single('bg_dEgg'),
    home: ViewType.RotateActivityView,
    homeData: { type: ERotationBannerType.DEggAct },
    // Two windows come back: first the activity view as `home`, then the trial view on top, which
    // opens only when its fresh data has arrived.
    onLeave() {
      ask({
        get: ServerMsg.double_dan_instance_show,
        done: (data) => ViewManager._ins.showView(ViewType.DEggTrialView, { data }),
      });
    },
  },

  [BATTLE_TYPE.LK_BOSS]: {
    troop: () => GameData.LinkageChallengeInfo.troop,
    describe: to(ServerMsg.linkage_challenge_fight_show),
    enemyScale(heroId) {
      const row = DataProxy.getLKBossCfg(GameData.LinkageChallengeInfo.linkageId);
      return ratioOf(row, row?.heroBodyRatio, heroId);
    },
    start: to(ServerMsg.linkage_challenge_fight_start, troopOnly),
    end: to(ServerMsg.linkage_challenge_fight_end, ({ fightTroop, bossDamage, battleId }) => ({
      troop: fightTroop,
      hurt: bossDamage,
      battleId,
    })),
    upload: ServerMsg.anti_check_with_compress,
    isBossDamage: isEnemyHero,
    bossRage: rageOfEnemies,
    // Every `linkageId` needs a picture of its own: 3 asks for images/windows/mainBg/bg_lk_3.
    background: () => single(`bg_lk_${GameData.LinkageChallengeInfo.linkageId}`),
    home: ViewType.LKBossView,
    hidesHub: true,
    onLeave: () => EventCenter.dispatchEvent(EventConst.LK_UPDATE_MAIN_VIEW),
  },

  [BATTLE_TYPE.LK_DIG]: {
    // Layer 0 is shown as 1.
    title: () => t('lk_rogue_map_info_1', GameData.lkDigData.layer + 1),
    troop: () => GameData.lkDigData.troop,
    // These come with the opening data; `heroRecord` looks here before it turns to the player's
    // own heroes.
    heroes: ({ lkDigData }) => lkDigData.heroes,
    enemy: ({ lkDigData }) => lkDigData.enemyHeroes,
    start: to(ServerMsg.linkage_explore_fight_start, troopOnly),
    end: to(ServerMsg.linkage_explore_fight_end, ({ data, fightTroop }) => ({
      pos: data.pos,
      diff: GameData.lkDigData.hard,
      troop: fightTroop,
    })),
    upload: ServerMsg.anti_explore_with_compress,
    background: () => single(`bg_lk_${getMapType()}`),
    home: ViewType.LKDigMapView,
    hidesHub: true,
    onLeave: () => EventCenter.dispatchEvent(EventConst.LK_UPDATE_MAIN_VIEW),
  },

  [BATTLE_TYPE.GVG]: {
    title: () => t('ZCDB_NAME'),
    troop: ({ troop }) => troop,
    enemy: enemyOfData,
    start: to(ServerMsg.gvg_fight_start, ({ data, fightTroop }) => ({ troop: fightTroop, o: data.uid })),
    end: to(ServerMsg.gvg_fight_end, ({ data, fightTroop }) => ({ o: data.uid, troop: fightTroop })),
    upload: ServerMsg.anti_check_with_compress,
    isDuel: true,
    background: () => single('bg_gvg_1'),
    faded: ViewType.GVGView,
    hidesHub: true,
    // The map lies faded below and is brought up to date in place, its progress with the coins of
    // this battle. The event goes out even when the map is closed.
    onLeave(coins) {
      const map = ViewManager._ins.getViewComponent(ViewType.GVGView);
      map?.refrshUI();
      map?.refreshProgress(false, coins);
      EventCenter.dispatchEvent(EventConst.UPDATE_GUILD_SHOW);
    },
  },

  [BATTLE_TYPE.LIMIT_BOSS]: {
    troop: () => GameData.HeroTrialData.troop,
    describe: to(ServerMsg.trial_fight_show),
    // The configuration has a single row, so no id is needed to find it.
    enemyScale(heroId) {
      const row = DataProxy.getLimitBossCfg();
      return ratioOf(row, row?.heroBodyRatio, heroId);
    },
    start: to(ServerMsg.trial_fight_start, troopOnly),
    end: to(ServerMsg.trial_fight_end, ({ fightTroop, bossDamage, battleId }) => ({
      troop: fightTroop,
      h: bossDamage,
      battleId,
    })),
    upload: ServerMsg.anti_check_with_compress,
    isBossDamage: isEnemyHero,
    bossRage: rageOfEnemies,
    background: () => single('bg_dEgg'),
    faded: ViewType.RotateActivityView,
    hidesHub: true,
  },
};

/**
 * Shared by the story's end request and its record. `barrierId` is read at the call, so the fields
 * must be built before the player's progress moves on to the next barrier.
 */
function storyFields({ small, fightTroop }: FightState): Fields {
  return { small, troop: fightTroop, id: GameData.BarrierData.barrierId };
}

/** The record of an own hero in this battle. */
export function heroRecord(mode: BattleMode, data: FightData, heroId: number): HeroRecord | null {
  // The mode's list comes first: a hero who is both lent by the mode and owned by the player
  // fights with the mode's record. Without a list, or when the hero is not in it, the player's own
  // record is used.
  return mode.heroes?.(data)?.find(({ uuid }) => uuid === heroId) ?? DataProxy.getHeroDataById(heroId);
}

/** Shows the mode's window again. */
export function comeBack({ home, homeData, faded, onLeave }: BattleMode, coins: number): void {
  // A faded window was never closed, so making it opaque is enough. If it has been closed
  // meanwhile, there is nothing to restore.
  const node = faded && ViewManager._ins.getView(faded);
  if (node) node.opacity = 255;
  const end = () => onLeave?.(coins);
  // `onLeave` has to wait until `home` is shown, because several modes use it to send events or to
  // open a further window on top. Without `home` there is nothing to wait for.
  if (home) ViewManager._ins.showView(home, { layer: LayerType.windowLayer, data: homeData, onShown: end });
  else end();
}
