import { ServerMsg } from '../../src/data/ServerMsg';
import type { Routes } from '../Turn';
import { bag } from './bag';
import { battleRecords } from './battleRecords';
import { heroes } from './heroes';
import { idle } from './idle';
import { mails } from './letters';
import { player } from './player';
import { recruit } from './recruit';
import { settings } from './settings';
import { story } from './story';
import { tasks } from './tasks';
import { zones } from './zones';

/** What the server answers once a player has logged in. */
export const routes: Routes = {
  ...player,
  ...story,
  ...idle,
  ...battleRecords,
  ...heroes,
  ...recruit,
  ...bag,
  ...mails,
  ...tasks,
  ...settings,
  ...zones,
};

/** Every path of the request table, built or not. */
export const knownPaths: ReadonlySet<string> = new Set(
  Object.values(ServerMsg).filter((value): value is string => typeof value === 'string' && value.startsWith('/')),
);
