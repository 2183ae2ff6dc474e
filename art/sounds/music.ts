import type { Song } from './song';
import { arena } from './songs/arena';
import { ship, storm } from './songs/contests';
import { spring, winter } from './songs/feasts';
import { boss, fight } from './songs/fights';
import { fishing } from './songs/fishing';
import { harbour } from './songs/harbour';
import { deep, dig } from './songs/linkage';

/** The music by the name of its file. */
export const songs = {
  music_main: harbour,
  music_fight: fight,
  music_boss: boss,
  music_arena: arena,
  music_fish: fishing,
  music_lk: deep,
  music_lk_dig: dig,
  music_storm: storm,
  music_warship: ship,
  music_christmas: winter,
  music_spring: spring,
} satisfies Record<string, Song>;
