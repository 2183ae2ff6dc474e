/*
 * Changes a player's picture, name and sound switches, and lists the heroes that can serve as a
 * picture.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { AvatarHerosData } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import { heroIds } from '../content/heroes';
import { demand } from '../refuse';
import { heroOf } from '../rules/stock';
import type { Routes } from '../Turn';
import { ownName } from './player';

export function avatarHeros(me: Account): AvatarHerosData {
  // The current picture is left out of both lists. If it is a web address, Number gives NaN and no
  // hero is left out.
  const heads = heroIds.filter((id) => id !== Number(me.headImg));
  return { activeHeros: heads.filter((id) => heroOf(me, id)), unactiveHeros: heads.filter((id) => !heroOf(me, id)) };
}

export const settings = {
  [ServerMsg.setting_headImg]({ me, form }) {
    const head = form.whole('uuid');
    // Only a hero the player owns can become the picture.
    demand(heroOf(me, head), 'notOwned');
    me.headImg = head;
    return { headImg: head };
  },

  [ServerMsg.setting_name](turn) {
    turn.me.name = ownName(turn);
    return { name: turn.me.name };
  },

  [ServerMsg.setting_music]({ me, form }) {
    // Stored as 1 or 0 rather than as a boolean.
    me.isMusic = Number(form.flag('open'));
  },
  [ServerMsg.setting_sound_effects]({ me, form }) {
    me.isSoundEffects = Number(form.flag('open'));
  },
} satisfies Routes;
