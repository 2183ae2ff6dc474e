/** What a fighter does right now; also the moment at which it asks for a skill. */
export enum HERO_STATE {
  INIT,
  IDLE,
  WALK,
  ATTACK,
  /** Hit, and being knocked back. */
  REPEL,
  DIE,
  /** Held by a stun, a freeze or a bind. */
  DIZZY,
  /** Runs onto the field. */
  ENTER,
  /** An enemy is in reach, but the attack has to wait. */
  ATTACK_DELAY,
  /** Only a moment for skills; no fighter stays in it. */
  REVIVE,
  CHARGE,
}

/** `typeDistinguish` of a hero row. */
export enum DISTINGUISH {
  NONE,
  HERO,
  MONSTER,
  SUMMON,
  BOSS,
}

/** `heroType` of a hero row. */
export enum HERO_OCCUPATION {
  NONE,
  WARRIOR,
  STRONG,
  SHOOTER,
  MAGE,
}

/** The two kinds of effects; a kind and an id together make an effect's key. */
export enum BUFF_ASSORT {
  BUFF = 1,
  DEBUFF,
}

/** `damageType` of a blow. */
export enum DAMAGE_TYPE {
  /** Against a fighter that strikes someone under control: it only throws back. */
  BUMP,
  NORMAL,
  SKILL,
  EXPLOSION,
}

/** Animations that every hero's skeleton has; skills may name others. */
export const HERO_SPINE_NAME = {
  INIT: 'init',
  IDLE: 'idle',
  ATTACK_FAR: 'atk_far',
  ATTACK_NEAR: 'atk_near',
  RUN: 'run',
  WALK: 'walk',
  START: 'start',
  PREPARE: 'prepare',
  HURT: 'hurt',
  DIE: 'die',
  APPEAR: 'appear',
  SHOW: 'show',
} as const;

/** When a skill offers itself: `triggerCondition` of its row. */
export enum SKILL_TRIGGER {
  NONE,
  BEGIN,
  BLOOD_LOSE,
  ATTACK,
  SECOND,
  ATTACK_TIME,
  DEADLY,
  DIE,
  HP_HIGHER,
  HP_LOWER,
  ATTACK_HP_HIGHER,
  ATTACK_HP_LOWER,
  ATTACK_WARRIOR,
  BEGIN_SECOND,
  BEGIN_ATTACK,
  BEGIN_SECOND_ONCE,
  FRIEND_HP_LOWER,
  BEGIN_SEC_SEC,
  ENERGY,
  TODO,
  BEGIN_SEC,
  ATTACK_ONCE,
  HITED,
  ENEMY_ENERGY_SKILL,
  SEC_SEC_SEC,
  ATTACK_COOL,
  ATTACK_OR_SKILL,
  REVIVE,
  BEGIN_REVIVE,
  DIE_TO_REVIVE,
  HAVE_BUFF,
  SKILL,
  FRIEND_DIE_NO_SUMMON,
  KILL_BY_SKILL,
  HAS_CONTROL_DEBUFF,
  ENERGY_OVER_CD,
  DAMAGE_OVER_CD,
}

/** When a waiting skill may be cast: `triggerCondition1` of its row. */
export enum SKILL_TRIGGER_CON1 {
  NONE,
  ATTACK,
  IMMEDIATELY,
  NORMAL,
}

/** What changes a skill's trigger numbers or its chance while the battle lasts. */
export enum SKILL_TRI_CON_ADD_TYPE {
  NONE,
  HERO_ID,
  HP_LOWER,
  HP_HIGHER,
  FIREND_DIE_NO_SUMMON,
  ENEMY_DIE_NO_SUMMON,
  ALL_DIE_NO_SUMMON,
}

export enum SKILL_EFFECT_TYPE {
  NONE,
  BUFF,
  DEBUFF,
  BULLET,
  DAMAGE,
  SUMMON,
}

/** Whom an effect of a skill reaches: entries of a skill row's `target`. */
export enum SKILL_TARGET {
  NONE,
  OWNER,
  FRIENDS_NO_SUMMON,
  FRIEND_HP_PER_LESS,
  FRIEND_RANDOM,
  ENEMY_HITED,
  ENEMY_ALL,
  ENEMY_HP_LOWEST,
  FRIEND_FRONT,
  ENEMY_ATTACK_HIGHEST,
  WORLD,
  ENEMY_HP_HIGH,
  ENEMY_SYMETRIC,
  WORLD_POS,
  FIREND_HITED,
  FRIENDS,
  FRIENDS_ME,
  ENEMY_FRONT2,
  FRIEND_LONG,
  ENEMY_ENERGY_SKILL,
  FRIEND_ENERGY_HIGHEST,
  ENEMY_ENERGY_HIGHEST,
  ENEMY_FRONT,
  ENEMY_DEFENSE_HIGHEST,
  ENEMY_DEFENSE_LESS,
  FRIEND_SHORT,
  FRIEND_ATTACK_HIGHEST,
  FRIEND_HP_LESS,
  FRIEND_HP_PER_LESS_ME,
  FRIEND_MAGIC,
  FRIEND_FRONT_ME,
  ENEMY_BEHIND,
  ENEMY_ALL_SUMMON,
  FRIEND_LONG_NO_OWNER,
  ENEMY_RANDOM_NO_BUFF_186,
  FRIEND_HP_PER_LESS_2_ME,
  FRIEND_RANDOM_LONG_NO_BUFF_184_187,
  ENEMY_RANDOM,
  ENEMY_RANDOM_NO_BUFF_199,
  FRIENDS_HAS_CONTROL_DEBUFF,
}
