import { expect, test } from 'vitest';
import { enrich, testPlayer, testServer } from '../testing';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const MINUTE = HOUR / 60;
/** Monday noon: the registration has begun. */
const monday = Date.parse('2026-07-06T12:00:00Z');

function founded() {
  const game = testServer();
  const ann = testPlayer(game, 'ann');
  enrich(ann.account);
  game.clock.turn(monday - DAY - game.clock.now);
  ann.ask('/guild/create', '&icon=3&notice=&verify=1&level=1&name=Herons');
  game.clock.turn(DAY);
  ann.ask('/guild/show');
  const heroes = ann.account.heroes.slice(0, 5).map(({ uuid }) => uuid);
  const troop = `troop=${encodeURIComponent(JSON.stringify({ 1: heroes, 2: [], 3: [] }))}`;
  return { game, ann, troop };
}

test('a guild registers, meets another fleet and attacks its ships three times', () => {
  const { game, ann, troop } = founded();
  expect(ann.ask('/gvg/result').gvg).toMatchObject({ stage: 0, lock: 0, sDot: 1 });
  ann.ask('/gvg/sign-up');
  ann.ask('/gvg/defend', troop);
  expect(ann.ask('/gvg/result')).toMatchObject({ gvg: { stage: 1 }, gvgGuilds: {} });
  game.clock.turn(DAY + HOUR);
  expect(ann.try('/gvg/defend', troop).errcode).toBe(40001);

  const { gvg, gvgMembers } = ann.ask('/gvg/hall');
  expect(gvg).toMatchObject({ stage: 3, round: 32 });
  const enemy: any = Object.values(gvgMembers).find((guild: any) => guild.gid > 900_000);
  const target = enemy.mbs.find((ship: any) => ship.s > 0).u;
  const own = (answer: any) =>
    answer.gvgMembers[ann.account.guild.id].mbs.find((ship: any) => ship.u === ann.login.uid);
  for (const left of [2, 1, 0]) {
    ann.ask('/gvg/fight-show', `o=${target}`);
    ann.ask('/gvg/fight-start', `&${troop}&o=${target}`);
    expect(own(ann.ask('/gvg/fight-end', `win=false&o=${target}&${troop}`))).toMatchObject({ fc: left });
  }
  expect(ann.try('/gvg/fight-start', `&${troop}&o=${target}`).errcode).toBe(40001);
  expect(ann.ask('/gvg/contribute').mbs.find((ship: any) => ship.u === ann.login.uid).gs).toBe(6);
});

test('an attack that began in time counts, and the prize of the week waits for whoever comes back in the next', () => {
  const { game, ann, troop } = founded();
  ann.ask('/gvg/sign-up');
  game.clock.turn(DAY + 10 * HOUR - MINUTE);
  const enemy: any = Object.values(ann.ask('/gvg/hall').gvgMembers).find((guild: any) => guild.gid > 900_000);
  const target = enemy.mbs.find((ship: any) => ship.s > 0).u;
  ann.ask('/gvg/fight-start', `&${troop}&o=${target}`);
  expect(ann.ask('/gvg/result').gvg).toMatchObject({ stage: 3, gvgDot: 1 });
  game.clock.turn(2 * MINUTE);
  expect(ann.try('/gvg/fight-start', `&${troop}&o=${target}`).errcode).toBe(40001);
  expect(ann.ask('/gvg/result').gvg).toMatchObject({ stage: 3, gvgDot: 0 });
  ann.ask('/gvg/fight-end', `win=true&o=${target}&${troop}`);
  game.clock.turn(6 * DAY);
  ann.ask('/mail/show');
  expect(ann.account.mails.filter(({ letter }) => letter === 'tournament')).toHaveLength(1);
  expect(ann.ask('/gvg/result').gvg.stage).toBe(0);
});

test('who joins after the pairing follows the attacks, and a later guild of the same number begins anew', () => {
  const { game, ann, troop } = founded();
  ann.ask('/gvg/sign-up');
  game.clock.turn(DAY + HOUR);
  const enemy: any = Object.values(ann.ask('/gvg/hall').gvgMembers).find((guild: any) => guild.gid > 900_000);
  const bob = testPlayer(game, 'bob');
  enrich(bob.account);
  const { id } = ann.account.guild;
  bob.ask('/guild/join', `gid=${id}`);
  const heard: string[] = [];
  game.onPush = ({ uid, type }) => void (uid === bob.login.uid && heard.push(type));
  ann.ask('/gvg/fight-start', `&${troop}&o=${enemy.mbs.find((ship: any) => ship.s > 0).u}`);
  expect(heard).toContain('gvgUpdate');

  ann.ask('/guild/quit', 'name=Herons');
  const { guildBasic } = bob.ask('/guild/create', '&icon=3&notice=&verify=1&level=1&name=Gulls');
  expect([guildBasic.id, bob.ask('/gvg/result').gvgGuilds]).toEqual([id, {}]);
});
