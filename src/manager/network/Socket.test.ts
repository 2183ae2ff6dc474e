/*
 * Drives the push channel through cuts, heartbeats, logins and pushes, with a hand-operated
 * connection in place of a WebSocket and a fake clock. `Socket.make` is swapped before each test,
 * as the constructor connects at once. Each connection made lands in `Connection.all`, where a
 * test counts them and fires their handlers itself. Game data and the reconnect flag are put back
 * afterwards.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { GameData, resetGameData } from '../../data/GameData';
import { I18Global } from '../../data/Global';
import { Socket } from './Socket';

class Connection {
  static all: Connection[] = [];
  sent: { type: string; fromUid: number; content: string }[] = [];
  closed = false;
  onopen?: () => void;
  onmessage?: (event: { data: string }) => void;
  onerror?: () => void;
  onclose?: () => void;

  constructor() {
    Connection.all.push(this);
  }
  send(text: string) {
    this.sent.push(JSON.parse(text));
  }
  /**
   * Only notes the call: no `onclose` follows by itself, so a test that wants the event fires it.
   */
  close() {
    this.closed = true;
  }
  /**
   * A frame's content is itself a string, so anything but a string is encoded twice; a string goes
   * in raw, which lets a test send broken JSON.
   */
  push(type: string, content: unknown = '') {
    this.onmessage?.({
      data: JSON.stringify({ type, content: typeof content === 'string' ? content : JSON.stringify(content) }),
    });
  }
}
const last = () => Connection.all.at(-1)!;

beforeEach(() => {
  vi.useFakeTimers();
  Connection.all = [];
  Socket.make = () => new Connection() as unknown as WebSocket;
  Object.assign(GameData.PlayerData, { uid: 7, mergeZone: 1, token: 'secret', friendUids: [] });
});
afterEach(() => {
  vi.useRealTimers();
  resetGameData();
  I18Global.socketNotRecon = false;
});

describe('the push channel', () => {
  it('is back after every cut, with one connection and one login at a time', () => {
    const socket = new Socket();
    const missed = vi.fn();
    const deafen = EventCenter.hear({ [EventConst.PUSHES_MISSED]: missed }, {});
    for (let cut = 0; cut < 50; cut++) {
      const connection = last();
      connection.onopen!();
      expect(connection.sent.map(({ type }) => type)).toEqual(['login']);
      connection.onerror!();
      // The error has already let go of this connection, so the close after it must not start a
      // second comeback.
      connection.onclose!();
      vi.advanceTimersByTime(4000);
    }
    expect(Connection.all).toHaveLength(51);
    expect(Connection.all.filter(({ closed }) => !closed)).toHaveLength(1);
    // Opens 2 to 50 each tell of missed pushes; the first has missed none, and connection 51 is
    // never opened.
    expect(missed).toHaveBeenCalledTimes(49);
    deafen();
    socket.drop();
  });

  it('keeps a server that answers the heartbeat and leaves one that does not', () => {
    const socket = new Socket();
    const first = last();
    first.onopen!();
    expect(first.sent[0]).toMatchObject({ type: 'login', fromUid: 7, content: 'secret' });
    first.push('debug');
    vi.advanceTimersByTime(10_000);
    expect(first.sent.at(-1)!.type).toBe('heartBeat');
    vi.advanceTimersByTime(4000);
    first.push('heartBeat');
    // The answer at 14 s starts the next 10 s wait: heartbeat at 24 s, no answer by 29 s, new
    // connection at 33 s.
    vi.advanceTimersByTime(10_000 + 5000 + 4000);
    expect(Connection.all).toHaveLength(2);
    // The check of the old connection does not reach the new one.
    vi.advanceTimersByTime(20_000);
    expect(Connection.all).toHaveLength(2);
    socket.drop();
  });

  it('stays down during a login, and says nothing of the old connection', () => {
    const socket = new Socket();
    const old = last();
    I18Global.socketNotRecon = true;
    socket.drop();
    old.push('friend:new', { uid: 3 });
    socket.close();
    vi.advanceTimersByTime(60_000);
    expect(Connection.all).toHaveLength(1);
    expect(GameData.PlayerData.friendUids).toEqual([]);
    I18Global.socketNotRecon = false;
    // The refused `close` has scheduled nothing, so it takes another one once the flag is lifted.
    socket.close();
    vi.advanceTimersByTime(4000);
    expect(Connection.all).toHaveLength(2);
    socket.drop();
  });

  it('patches the player’s state, and drops what it cannot read', () => {
    const errors = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const socket = new Socket();
    const { push } = { push: last().push.bind(last()) };
    push('friend:new', { uid: 3, n: 'Ann' });
    push('friend:new', { uid: 3, n: 'Anne' });
    expect(GameData.PlayerData.friendUids).toEqual([3]);
    expect(GameData.FriendData.friendList).toEqual([{ uid: 3, n: 'Anne' }]);
    push('friend:del', { fid: 3 });
    expect(GameData.PlayerData.friendUids).toEqual([]);
    push('friend:del', 'no JSON');
    // A name that every plain object inherits, which must not pass for a row of the table.
    push('toString');
    push('mailDot');
    expect(GameData.MailData.mailDot).toBe(1);
    expect(errors).toHaveBeenCalledOnce();
    socket.drop();
    errors.mockRestore();
  });
});
