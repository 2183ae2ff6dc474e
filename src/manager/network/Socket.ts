/*
 * Keeps one WebSocket to the server and passes its frames on. Opening sends the login; the
 * server's `debug` and `heartBeat` frames keep a check running, and other known types go to the
 * `pushes` table. An error, a close or a missing answer leads to `reconnect`, which drops the
 * connection and lets `connect` run 4 s later. At most one of `connection` and `comeback` is set
 * at a time.
 */
import { EventCenter } from '../../base/EventCenter';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { I18Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { reportError } from '../../engine';
import { inBackground } from '../act';
import { chat } from '../chatHooks';
import { pushes } from './pushes';

const HEARTBEAT_MS = 10_000;
/**
 * Shorter than the heartbeat's wait, so one check has ended before the next heartbeat sets
 * another.
 */
const ANSWER_MS = 5000;
const RECONNECT_MS = 4000;

interface SocketFrame {
  type: string;
  fromUid: number;
  zoneId: number;
  content: string;
}
type Timer = ReturnType<typeof setTimeout>;

/** The one push channel: it logs in, answers the heartbeat, comes back by itself, and hands every push to its row. */
export class Socket {
  static make: (address: string) => WebSocket = (address) => new WebSocket(address);

  private connection: WebSocket | null = null;
  /** In this login. */
  private wasOpen = false;
  private receHeart = false;
  private heartClock: Timer | null = null;
  private answerClock: Timer | null = null;
  private comeback: Timer | null = null;

  constructor() {
    this.connect();
  }

  private connect(): void {
    // Cleared first: `reconnect` in the catch below would otherwise take it for a pending try and
    // give up.
    this.comeback = null;
    let connection: WebSocket;
    try {
      connection = Socket.make(ServerMsg.pathWS);
    } catch (error) {
      reportError(error);
      this.reconnect();
      return;
    }
    this.connection = connection;
    // Ignores events of a connection that was let go, such as the close that follows an error or a
    // push that arrives after a logout.
    const own =
      <Event>(handler: (event: Event) => void) =>
      (event: Event) => {
        if (this.connection === connection) handler(event);
      };
    connection.onopen = own(() => {
      // The server ties the connection to the player whose token this is.
      this.send('login', GameData.PlayerData.token ?? '');
      chat.reloadHubLines(() => EventCenter.dispatchEvent(EventConst.CHAT_MAIN_UPDATE));
      if (this.wasOpen) EventCenter.dispatchEvent(EventConst.PUSHES_MISSED);
      this.wasOpen = true;
    });
    connection.onmessage = own((event: MessageEvent) => this.received(event.data));
    connection.onerror = own(() => this.reconnect());
    connection.onclose = own(() => this.reconnect());
  }

  /** Lets go of the connection and logs in again a little later, with the player of that moment. */
  close(): void {
    this.wasOpen = false;
    this.reconnect();
  }

  /** Ends the channel until the next `close`: the player logs out. */
  drop(): void {
    this.stopClocks();
    if (this.comeback) clearTimeout(this.comeback);
    this.comeback = null;
    const connection = this.connection;
    // Forgotten before it is closed, so its close event finds no match in `own` and starts no
    // comeback.
    this.connection = null;
    connection?.close();
  }

  reconnect(): void {
    if (this.comeback || I18Global.socketNotRecon) return;
    // Must come before the timer is set, since `drop` cancels `comeback`.
    this.drop();
    this.comeback = setTimeout(() => this.connect(), RECONNECT_MS);
  }

  private stopClocks(): void {
    for (const clock of [this.heartClock, this.answerClock]) if (clock) clearTimeout(clock);
    this.heartClock = null;
    this.answerClock = null;
  }

  private send(type: string, content = ''): void {
    const { uid, mergeZone } = GameData.PlayerData;
    const frame: SocketFrame = { type, fromUid: uid, zoneId: mergeZone, content };
    this.connection?.send(JSON.stringify(frame));
  }

  /**
   * One round, started by a frame of the server: wait 10 s, send, check 5 s later. It doesn't
   * repeat itself; the answer starts the next round, and frames during the wait don't prolong it.
   */
  private heartbeat(): void {
    if (this.heartClock || !this.connection) return;
    this.heartClock = setTimeout(() => {
      this.heartClock = null;
      this.receHeart = false;
      this.send('heartBeat');
      this.answerClock = setTimeout(() => {
        this.answerClock = null;
        if (this.receHeart) return;
        console.warn('No heartbeat for more than 5 s');
        this.reconnect();
      }, ANSWER_MS);
    }, HEARTBEAT_MS);
  }

  /**
   * A frame that cannot be parsed is reported and the connection stays; a type without a row is
   * dropped in silence.
   */
  private received(text: string): void {
    try {
      const { type, content } = JSON.parse(text) as SocketFrame;
      if (type === 'heartBeat') this.receHeart = true;
      if (type === 'heartBeat' || type === 'debug') this.heartbeat();
      else if (Object.hasOwn(pushes, type)) {
        const row = pushes[type]!;
        inBackground(() => row.handle(row.json ? JSON.parse(content) : content));
      }
    } catch (error) {
      reportError(error);
    }
  }
}
