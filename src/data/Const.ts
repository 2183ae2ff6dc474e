/** The type of every battle. */
export enum BATTLE_TYPE {
  BARRIER = 1,
  TOWER,
  ARENA,
  TRIALS,
  SANCTUM,
  GUILD_BOSS,
  GUILD_WAR,
  TRY_HERO,
  FRIEND_FIGHT,
  DARK_DOOR,
  ARENA_CROSS,
  DEGG_TRIAL,
  LK_BOSS,
  LK_DIG,
  GVG,
  LIMIT_BOSS,
}

/** The `type` of an entry of the battle record: what changed a fighter's life. */
export enum BATTLE_CHECK_TYPE {
  ATTACK = 1,
  REBOUND,
  BUFF_HURT,
  BUFF_LIFELOSS,
  BUFF_RECOVERY,
  LIFE_RECOVERY,
  SCUK,
  BULLET_RECOVERY,
  DARK_AIRDROP,
  DARK_SKILL,
  REPLACE_SKILL,
  BULLET_TRANS,
  BUFF_TRANS,
  BULLET_SUCK,
  BUFF_SUCK,
  BUFF_HTL,
  BULLET_ADD_HP,
}

/** Hero ids of guild bosses that stand out of the row. */
export enum GUILD_BOSS {
  BOSS1 = 601,
  BOSS2,
  BOSS3,
  BOSS4,
  BOSS5,
}

/** Whose table of speech bubbles a walking boss hero uses. */
export enum EBossWalkHeroType {
  LK,
  Limit,
}

/** Countdowns whose moment of arrival is remembered, see `Countdown`. */
export const openViewTimeType = {
  arenaViewOpen: 'arenaViewOpen',
  shopPlayCardTime: 'shopPlayCardTime',
  guildOpen: 'guildOpen',
  fishingOpen: 'fishingOpen',
} as const;

const BLOOD_HEIGHT = 15;
const BUFF_HEAD_HEIGHT = 40;

export const Const = {
  // The battle's seeded random numbers: seed = (seed * R_N + R_C) % R_M, the value drawn is seed / R_M_F.
  R_N: 9301,
  R_C: 49297,
  R_M: 233280,
  R_M_F: 233280,
  /** Every fight screen begins with it, and so does the server's check. */
  BATTLE_SEED: 7919,

  /** A fighter is known by its hero id + its position * this. */
  POS_FIX_FACTOR: 1_000_000,
  /** A buff is known by its id + its kind * this; kind 1 is a buff, 2 a debuff. */
  BUFF_FIX_FACTOR: 1_000_000,

  // Pixels above a fighter's head.
  BLOOD_HEIGHT,
  BUFF_HEAD_HEIGHT,
  FONT_UP_HEIGHT1: BLOOD_HEIGHT + BUFF_HEAD_HEIGHT + 20,
  FONT_UP_HEIGHT2: BLOOD_HEIGHT + BUFF_HEAD_HEIGHT + 50,
  /** Pixels by which the right-hand line of the dark door's field moves inward. */
  DARK_DOOR_FIGHT: 160,

  // Tags of a fighter's moves.
  REPEL_ANI_TAG: 1,
  WALK_ANI_TAG: 2,
  CHARGE_ANI_TAG: 3,

  /** Guild boss -> the skill whose life-loss steps are its level of rage. */
  GUILD_BOSS_KB_SKILL: {
    [GUILD_BOSS.BOSS1]: 6013,
    [GUILD_BOSS.BOSS2]: 6023,
    [GUILD_BOSS.BOSS3]: 6033,
    [GUILD_BOSS.BOSS4]: 6043,
    [GUILD_BOSS.BOSS5]: 6053,
  } as Record<number, number>,

  // Keys of the client flags that the server keeps in `clientData`.
  SKIP_PLOT_VIDEO: 4,
  /** + the guide's type: its next step. */
  GUIDE_HEAD: 10_000,
  GUIDE_VERSION: 11_000,
  GUIDE_END: 12_000,
  /** The attribution event of sixty seconds in the shop was reported. */
  SHOP_MINUTE_REPORTED: 13_101,
  COMIC_SEEN: 13_102,
  /** + the function's key: its unlock was announced. */
  UNLOCK_FUNCTION: 21_000,
  SMITHY_TOOL_RECORD: 30_001,
  CHAT_UNLOCK_ZONE_ALL_RECORD: 30_002,

  // Automatic fishing, in seconds.
  AUTO_PRE_TIME: 0.2,
  AUTO_DELAY_TIME: 0.5,
  /** Share by which the fishing card shortens the waits. */
  AUTO_UP_SPEED: 0.3,

  /** Pixels that a bottom bar moves up on iOS phones with a notch. */
  SAFE_AREA_VALUE: 30,
  /** The reward key that carries a new team level; no item. */
  ROLE_LEVEL: 'roleLevel',

  // These change while the game runs; a re-login puts the first and the last back.
  FIST_OPEN_MAINVIEW: true,
  IS_CLOSE_ROTATION_BIG: true,
};

/** Outlines of button labels; `wuxiao` is a disabled button. */
export const btnColorType = { wuxiao: '#293c4c', yellow: '#885110', green: '#194100', grey: '#282834' };

type Shade = readonly [string, string];

/** Star sign quality -> bottom and top colour of its icon. */
export const starSignColor: Record<number, Shade> = {
  1: ['#2882ff', '#e1f3ff'],
  2: ['#e141fc', '#fce0ff'],
  3: ['#ff551e', '#fdf9dd'],
  4: ['#ff4253', '#ffd8d8'],
  5: ['#3affe8', '#ffc0ec'],
};

/** Quality -> colour and outline of a text. */
export const qualityColor: Record<number, Shade> = {
  1: ['#4CA5FF', '#000000'],
  2: ['#C583FF', '#000000'],
  3: ['#EFCC4E', '#000000'],
  4: ['#FF93A7', '#000000'],
  5: ['#59EDFF', '#000000'],
};

/** Tier of a dig map's buff -> top and bottom colour of its icon. */
export const lkDigBuffColor: Record<number, Shade> = {
  1: ['#fed5ff', '#b560ff'],
  2: ['#fdf4d5', '#ffcc43'],
  3: ['#ffe0d7', '#ff5e44'],
  4: ['#eefeff', '#84dcd2'],
};
