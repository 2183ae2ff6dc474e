import { Const } from '../src/data/Const';
import type { Account } from './accounts/Account';
import { Clock } from './Clock';
import { readGlyphKey } from './content/glyphs';
import { heroIds } from './content/heroes';
import { goodsCfgs } from './content/items';
import { starMarkKind } from './content/starSigns';
import { unlockActivitys, unlockFunctions, unlockMainFunctions } from './content/unlocks';
import { GameServer, type ServerOptions } from './GameServer';
import { addGlyph } from './rules/glyphs';
import { addStarMark } from './rules/starSigns';
import { addHero, heroOf } from './rules/stock';

export interface Answer {
  errcode: number;
  errmsg: string;
  data: any;
}

/** A server on a clock that stands still, with the same luck in every run. */
export function testServer(options: ServerOptions = {}): GameServer {
  let seed = 1;
  const random = () => {
    seed = (seed * 9301 + 49_297) % 233_280;
    return seed / 233_280;
  };
  return new GameServer({ clock: Clock.standing(Date.parse('2026-07-01T12:00:00Z')), random, ...options });
}

/** No request looks like an earlier one, which would be answered like that. */
let requests = 0;
export const stamp = (): string => `time=${++requests}`;

/** A player who has logged in. `ask` fails on a refusal, `try` returns the whole envelope. */
export function testPlayer(game: GameServer, name = 'tester') {
  const login = JSON.parse(game.handle('/basic/login', 'POST', {}, `debug=${name}&time=1`)).data;
  const attempt = (path: string, form = ''): Answer =>
    JSON.parse(game.handle(path, 'POST', { authorization: login.token, lang: 'en' }, `${form}&${stamp()}`));
  const ask = (path: string, form = ''): any => {
    const answer = attempt(path, form);
    if (answer.errcode !== 0) throw new Error(`${path} ${form}: ${answer.errmsg}`);
    return answer.data;
  };
  return {
    login,
    try: attempt,
    ask,
    /** A whole battle, reported with this outcome: `fight('/tower', 'win=true&s=1&troop=…')`. */
    fight(mode: string, form: string): any {
      ask(`${mode}/fight-start`, form);
      return ask(`${mode}/fight-end`, form);
    },
    /** What the server keeps; a test may change it to set a scene. */
    get account() {
      return game.store.get(login.uid)!;
    },
  };
}

/** Gives an account all heroes, plenty of everything and every feature that the story opens. */
export function enrich(me: Account): void {
  me.roleLevel = 90;
  me.story.stage = 60;
  for (const { type: id } of goodsCfgs) {
    if (readGlyphKey(id)) addGlyph(me, id);
    else if (starMarkKind(id)) addStarMark(me, id);
    else if (!id.startsWith('hero_')) me.stock[id] = id.startsWith('art_') ? 1 : 5000;
  }
  for (const key of ['gold', 'exp', 'diamond', 'coinMinting']) me.stock[key] = 5_000_000;
  for (const id of heroIds) if (!heroOf(me, id)) addHero(me, id);
  me.story.troop[1] = heroIds.slice(0, 5);
  // Tutorials and the intro are over.
  for (let guide = 0; guide < 12; guide++) me.clientData[Const.GUIDE_HEAD + guide] = 99;
  for (const flag of [Const.GUIDE_END, Const.COMIC_SEEN]) me.clientData[flag] = 1;
  for (const { key } of [...unlockFunctions, ...unlockMainFunctions, ...unlockActivitys]) {
    me.clientData[Const.UNLOCK_FUNCTION + key] = 1;
  }
}
