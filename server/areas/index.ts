/*
 * Merges the route tables of the areas into one object, from which a handler is looked up by its
 * path. The types at the end let the compiler compare that object with the client's side: the
 * fields of the answers and the paths that are requested. A mismatch stops the type check and has
 * no effect at run time. knownPaths is independent of the handlers and holds the string values of
 * ServerMsg that begin with a slash.
 */
import type { AnswerOf } from '../../src/data/answers';
import { type GetPath, type PostPath, ServerMsg } from '../../src/data/ServerMsg';
import type { Handler, Routes } from '../Turn';
import { arena } from './arena';
import { arenaCross } from './arenaCross';
import { artifacts } from './artifacts';
import { bag } from './bag';
import { battleRecords } from './battleRecords';
import { challenge } from './challenge';
import { chat } from './chat';
import { community } from './community';
import { dark } from './dark';
import { dEgg } from './dEgg';
import { digging } from './digging';
import { fishing } from './fishing';
import { friends } from './friends';
import { glyphs } from './glyphs';
import { grocery } from './grocery';
import { guild } from './guild';
import { guildWar } from './guildWar';
import { gvg } from './gvg';
import { heroes } from './heroes';
import { honour } from './honour';
import { idle } from './idle';
import { limit } from './limit';
import { linkage } from './linkage';
import type { openRoutes } from './login';
import { mails } from './mails';
import { newcomer } from './newcomer';
import { payment } from './payment';
import { player } from './player';
import { recruit } from './recruit';
import { sanctum } from './sanctum';
import { settings } from './settings';
import { shop } from './shop';
import { spring } from './spring';
import { starSigns } from './starSigns';
import { statue } from './statue';
import { story } from './story';
import { tasks } from './tasks';
import { thousands } from './thousands';
import { tower } from './tower';
import { trials } from './trials';
import { weekAct } from './weekAct';
import { wishes } from './wishes';
import { zones } from './zones';

/**
 * If two areas defined the same path, the later spread would win silently. satisfies checks the
 * handlers but keeps the exact keys and return types, which an annotation as Routes would widen
 * and so blind the checks below.
 */
const areas = {
  ...player,
  ...community,
  ...linkage,
  ...challenge,
  ...digging,
  ...story,
  ...idle,
  ...battleRecords,
  ...heroes,
  ...glyphs,
  ...recruit,
  ...artifacts,
  ...wishes,
  ...bag,
  ...mails,
  ...tasks,
  ...newcomer,
  ...weekAct,
  ...thousands,
  ...dEgg,
  ...spring,
  ...limit,
  ...chat,
  ...friends,
  ...guild,
  ...guildWar,
  ...gvg,
  ...honour,
  ...statue,
  ...starSigns,
  ...tower,
  ...trials,
  ...sanctum,
  ...dark,
  ...arena,
  ...arenaCross,
  ...fishing,
  ...shop,
  ...grocery,
  ...payment,
  ...settings,
  ...zones,
} satisfies Routes;

/** What the server answers once a player has logged in. */
export const routes: Readonly<Record<string, Handler | undefined>> = areas;

type Areas = typeof areas;
/**
 * The condition is applied to each member of a union separately, so an answer of { a } or
 * undefined still yields "a". Arrays and undefined yield no names.
 */
type FieldOf<Answer> = Answer extends readonly unknown[] | undefined ? never : keyof Answer & string;
/** What answers tell here and src/data/answers.ts doesn't know: there must be nothing. */
type Stray = {
  /**
   * A path whose fields are all known excludes down to never, and a template containing never is
   * itself never, so it vanishes from the union. Otherwise the text names the path and the stray
   * field.
   */
  [Path in keyof Areas]: `${Path}: ${Exclude<FieldOf<ReturnType<Areas[Path]>>, keyof AnswerOf<Path>>}`;
}[keyof Areas];
/** Paths that the client asks for and nobody answers: there must be none. */
type Unanswered = Exclude<GetPath | PostPath, keyof Areas | keyof typeof openRoutes>;
// With no leftovers the record has no keys and the empty object fits. Each leftover becomes a
// required key that the empty object lacks, so the compiler's error names it.
({}) satisfies Record<Stray | Unanswered, never>;

/** Every path of the request table, built or not. */
export const knownPaths: ReadonlySet<string> = new Set(
  Object.values(ServerMsg).filter((value): value is string => typeof value === 'string' && value.startsWith('/')),
);
