import { ServerMsg } from '../../src/data/ServerMsg';
import { isNameTaken } from '../accounts/names';
import { demand } from '../refuse';
import { guildOf } from '../rules/guilds';
import { isMissionDone, missionOf } from '../rules/missions';
import { cardOf, rivalOf } from '../rules/rivals';
import { grant } from '../rules/stock';
import type { Routes, Turn } from '../Turn';
import { heroInfo } from './heroes';

/** The client's own flags; more than these would be somebody filling the disk. */
const MOST_FLAGS = 500;
const NAME_LENGTH = 14;

export function cleanName(text: string): string {
  const name = text.trim();
  // Control characters and what rich text is made of.
  demand(name.length > 0 && [...name].length <= NAME_LENGTH && !/[\p{C}<>]/u.test(name), 'badName');
  return name;
}

/** What the player wants to be called from now on. */
export function ownName(turn: Turn): string {
  const name = cleanName(turn.form.text('name'));
  demand(!isNameTaken(name, turn.me.identity, turn.everybody()), 'nameTaken');
  return name;
}

/** Players send it; a terminal would obey some of its characters. */
const printable = (text: string, most: number) => text.slice(0, most).replace(/\p{C}/gu, ' ');

export const player = {
  [ServerMsg.player_set_client_data]({ me, form }) {
    me.clientData[form.whole('key')] = form.whole('val');
    demand(Object.keys(me.clientData).length <= MOST_FLAGS, 'malformed');
  },

  /** The newcomers' gift was offered after a defeat. */
  [ServerMsg.player_pkg_click]({ me }) {
    me.story.offered = true;
  },

  /** Also for who has lost the answer to a request that changed his heroes. */
  [ServerMsg.player_resource]: ({ me }) => ({
    resource: me.stock,
    heroInfo: heroInfo(me),
    glyphsInfo: { glyphs: me.glyphs },
  }),

  /** Reports of the client; they help in the server's own window. */
  [ServerMsg.player_log]({ uid, form }) {
    console.warn(`client ${uid}: ${printable(form.text('action'), 80)} ${printable(form.text('params'), 2000)}`);
  },

  /** A host's nickname and picture take the place of the own ones. */
  [ServerMsg.player_auth](turn) {
    const { me, form } = turn;
    const picture = form.text('headImg');
    demand(/^https:\/\/\S{1,500}$/.test(picture), 'malformed');
    me.name = ownName(turn);
    me.headImg = picture;
    return { name: me.name, headImg: picture };
  },

  [ServerMsg.player_user_detail](turn) {
    const rival = rivalOf(turn, Number(turn.form.text('op')));
    demand(rival, 'noPlayer');
    return { ...cardOf(rival), guildName: guildOf(turn, rival.row.u)?.name ?? '' };
  },

  [ServerMsg.mission_get]({ me }) {
    demand(isMissionDone(me), 'notDone');
    const [key, amount] = missionOf(me)!.reward;
    me.mission++;
    return { rewards: grant(me, { [key]: amount }) };
  },
} satisfies Routes;
