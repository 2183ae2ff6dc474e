import { MusicType } from '../data/GameEnum';
import { Global } from '../data/Global';
import { type EffectOptions, sound } from '../engine';
import { Hold } from './Hold';

export const music: Record<MusicType, string> = {
  [MusicType.Main]: 'music_main',
  [MusicType.Arena]: 'music_arena',
  [MusicType.Fight]: 'music_fight',
  [MusicType.Fish]: 'music_fish',
  [MusicType.ArenaCross]: 'music_storm',
  [MusicType.DEgg]: 'music_christmas',
  [MusicType.LK]: 'music_lk',
  [MusicType.LKDig]: 'music_lk_dig',
  [MusicType.WarShip]: 'music_warship',
  [MusicType.Spring]: 'music_spring',
  [MusicType.Boss]: 'music_boss',
};

const effects = [
  ...['click', 'get_rewards', 'honor_add', 'honor_upgrade', 'glyphs_equip', 'glyphs_down'],
  ...['recruit_high', 'recruit_normal', 'recruit_card', 'recruit_herocard'],
  ...['hero_star_up', 'hero_upgrade', 'fight_win', 'fight_fail', 'unlock_function', 'role_level_up'],
  ...['equip_upgrade', 'equip_quality_up', 'get_new_hero', 'guide_talk_click', 'statue_star_up'],
  ...['fish_thrown', 'fish_fail', 'fish_normal', 'fish_high', 'fish_result'],
  ...['aCross_matching', 'aCross_upGrade', 'aCross_downGrade', 'aCross_upStar', 'aCross_downStar', 'aCross_anim_1'],
  ...['artRecruit_show', 'artRecruit_getArt', 'artRecruit_getNoArt', 'artRecruit_select'],
  ...['lk_dig_open', 'lk_dig_coin', 'lk_dig_power', 'lk_dig_openBox', 'lk_dig_key', 'lk_dig_pass'],
] as const;

/** Paths of the game's fixed effects. */
export const SoundType = Object.fromEntries(effects.map((name) => [name, `audio/${name}`])) as Record<
  (typeof effects)[number],
  string
>;

/** While one of these sounds the music is silent: each has a harmony of its own. */
const fanfares = new Set(
  (
    [
      ...['fight_win', 'fight_fail', 'get_new_hero', 'role_level_up', 'unlock_function', 'hero_star_up'],
      ...['honor_upgrade', 'statue_star_up', 'artRecruit_getArt', 'aCross_upGrade', 'aCross_downGrade'],
    ] as const
  ).map((name) => SoundType[name as keyof typeof SoundType]),
);

/**
 * The other small effects are made of c, d, e, g and a, which fit nearly every piece. With these pieces they sound so many
 * semitones higher.
 */
export const higher: Partial<Record<MusicType, number>> = {
  [MusicType.ArenaCross]: 3,
  [MusicType.WarShip]: 2,
  [MusicType.Spring]: 2,
};
export const small = new Set(Object.values(SoundType).filter((path) => !fanfares.has(path)));

const LOW_VOLUME = 0.2;

/** The player's switches over the engine's sound, and the music of each place. */
export class SoundManager {
  private static instance: SoundManager | null = null;
  static get _ins(): SoundManager {
    SoundManager.instance ??= new SoundManager();
    return SoundManager.instance;
  }

  private place = MusicType.Main;
  private openMusic = true;
  private openEffect = true;
  /** The voice that the next exclusive one cuts off. */
  private tempSoundID: number | null = null;
  private voiceToken = 0;

  setMusicConfig(music = true, effects = true): void {
    this.openMusic = music;
    if (music) this.changeBGM(MusicType.Main);
    else this.stopMusic();
    this.setEffectConfig(effects);
  }

  setEffectConfig(on = true): void {
    this.openEffect = on;
    // The first tap is heard like the others.
    this.preload([SoundType.click]);
  }

  setMusicVolume(volume: number): void {
    sound.musicVolume = volume;
  }

  /** The music that belongs to what is shown, also while it is switched off. */
  get bgm(): MusicType {
    return this.place;
  }

  changeBGM(type: MusicType): void {
    this.place = type;
    // The arena's piece ends in silence.
    this.playMusic(`audio/${music[type]}`, type !== MusicType.Arena);
  }

  playMusic(path: string, loop = true): void {
    if (this.allowsMusic()) void sound.playMusic(path, { loop, allowed: this.allowsMusic });
  }

  /** The piece of a place that the player is about to enter. */
  preloadBGM(type: MusicType): Promise<void> {
    return this.allowsMusic() ? sound.preloadMusic(`audio/${music[type]}`) : Promise.resolve();
  }

  stopMusic(): void {
    sound.stopMusic();
  }

  /**
   * An exclusive effect silences the exclusive one before it. `started` gets the effect's identifier once it is heard.
   * Returns the identifier too, or none.
   */
  playEffect(
    path: string,
    exclusive = false,
    isLow = false,
    started?: (id: number) => void,
    loop = false,
  ): number | null {
    if (!path || !this.allowsEffects()) return null;
    const turn = exclusive ? ++this.voiceToken : 0;
    const id = sound.playEffect(path, {
      loop,
      // A line that comes late is not said any more.
      allowed: () => this.allowsEffects() && (!exclusive || turn === this.voiceToken),
      volume: isLow ? LOW_VOLUME : undefined,
      rate: small.has(path) ? 2 ** ((higher[this.place] ?? 0) / 12) : undefined,
      solo: fanfares.has(path),
      onStart: () => {
        if (exclusive && this.tempSoundID !== null) sound.stopEffect(this.tempSoundID);
        if (exclusive) this.tempSoundID = id;
        started?.(id);
      },
    });
    return id;
  }

  /** One of the many sounds of a fight. */
  playBlow(path: string, how: EffectOptions): void {
    if (path && this.allowsEffects()) sound.playEffect(path, { ...how, allowed: this.allowsEffects });
  }

  /** Sounds that are about to be needed at once. */
  preload(paths: readonly string[]): void {
    if (this.allowsEffects()) void sound.preload(paths.filter(Boolean));
  }

  private readonly allowsMusic = () => this.openMusic && Global.isSoundOn;
  private readonly allowsEffects = () => this.openEffect && Global.isSoundOn;

  stopEffect(id: number): void {
    sound.stopEffect(id);
  }

  stopAllEffects(): void {
    sound.stopEffects();
  }

  pauseAllEffects(): void {
    sound.pauseEffects();
  }

  resumeAllEffects(): void {
    sound.resumeEffects();
  }

  getAttackSound(name: string): string {
    return name ? `audio/attack/${name}` : '';
  }
}

/** Silences the game while something else is heard. */
export const muted = new Hold((on) => {
  Global.isSoundOn = !on;
  if (on) {
    sound.pauseMusic();
    SoundManager._ins.stopAllEffects();
  } else {
    sound.resumeMusic();
    SoundManager._ins.resumeAllEffects();
  }
});

/** The sound of a tap, which nearly every handler begins with. */
export const playClickSound = () => SoundManager._ins.playEffect(SoundType.click);
