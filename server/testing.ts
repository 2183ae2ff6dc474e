import { Clock } from './Clock';
import { GameServer, type ServerOptions } from './GameServer';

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

/** A player who has logged in. `ask` fails on a refusal, `try` returns the whole envelope. */
export function testPlayer(game: GameServer, name = 'tester') {
  const login = JSON.parse(game.handle('/basic/login', 'POST', {}, `debug=${name}&time=1`)).data;
  const attempt = (path: string, form = ''): Answer =>
    JSON.parse(game.handle(path, 'POST', { authorization: login.token, lang: 'en' }, `${form}&time=1`));
  return {
    login,
    try: attempt,
    ask(path: string, form = ''): any {
      const answer = attempt(path, form);
      if (answer.errcode !== 0) throw new Error(`${path} ${form}: ${answer.errmsg}`);
      return answer.data;
    },
    /** What the server keeps; a test may change it to set a scene. */
    get account() {
      return game.store.get(login.uid)!;
    },
  };
}
