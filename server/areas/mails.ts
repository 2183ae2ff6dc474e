/*
 * Serves a player's mailbox, the notices and the redeem codes. A mail keeps only the key of its
 * letter, and the text is looked up in the player's language when asked for. The got flag links
 * the mail routes: reading or claiming sets it, and deletion removes what carries it.
 */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts } from '../../src/data/state';
import type { Mail } from '../accounts/Account';
import { codes, letters, notices } from '../content/letters';
import { gather } from '../content/series';
import { demand, inLanguage } from '../refuse';
import { mailDot } from '../rules/mail';
import { grant } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

const hasRewards = (mail: Mail) => Object.keys(mail.rewards).length > 0;

/**
 * A letter must stay in the content while some mail still names it, or there is no title to read.
 */
const textOf = (mail: Mail) => letters[mail.letter as keyof typeof letters];

const mailbox = ({ me, language }: Turn) =>
  me.mails.map((mail) => ({
    id: mail.id,
    title: inLanguage(textOf(mail).title, language),
    type: hasRewards(mail) ? 2 : 1,
    got: Number(mail.got),
    at: mail.at,
  }));

/**
 * Searches the player's own mails only and returns the stored object, so setting got on it changes
 * the account.
 */
function mailIn({ me, form }: Turn): Mail {
  const id = form.whole('id', 1);
  const mail = me.mails.find((one) => one.id === id);
  demand(mail, 'noMail');
  return mail;
}

export const mails = {
  [ServerMsg.mail_show]: (turn) => ({ list: mailbox(turn), mailDot: mailDot(turn.me) }),

  [ServerMsg.mail_detail](turn) {
    const mail = mailIn(turn);
    // Reading settles a mail without rewards; one with rewards stays open until claimed.
    if (!hasRewards(mail)) mail.got = true;
    const content = inLanguage(textOf(mail).content, turn.language);
    return { content, rewards: mail.rewards, got: Number(mail.got), mailDot: mailDot(turn.me) };
  },

  [ServerMsg.mail_got](turn) {
    const mail = mailIn(turn);
    demand(hasRewards(mail) && !mail.got, 'claimed');
    mail.got = true;
    return { rewards: grant(turn.me, mail.rewards) };
  },

  [ServerMsg.mail_got_all](turn) {
    const { me } = turn;
    const rewards: Amounts = {};
    for (const mail of me.mails) {
      if (mail.got || !hasRewards(mail)) continue;
      mail.got = true;
      // Rewards are collected first and granted once, after the loop.
      gather(rewards, mail.rewards);
    }
    return { rewards: grant(me, rewards), list: mailbox(turn), mailDot: mailDot(me) };
  },

  [ServerMsg.mail_del_all](turn) {
    // Mails unread or unclaimed stay.
    turn.me.mails = turn.me.mails.filter((mail) => !mail.got);
    return { list: mailbox(turn) };
  },

  [ServerMsg.notice_show]({ me, language }) {
    // A count, not a flag: after reading 3 notices, a fourth lights the login's dot again.
    me.noticesRead = notices.length;
    return {
      list: notices.map(({ templateId, title, content }) => ({
        templateId,
        title: inLanguage(title, language),
        content: inLanguage(content, language),
      })),
    };
  },

  [ServerMsg.redeem_get_reward]({ me, form }) {
    // " abc " finds "ABC", so codes must be listed in capitals.
    const code = form.text('redeem').trim().toUpperCase();
    demand(Object.hasOwn(codes, code), 'badCode');
    demand(!me.codes.includes(code), 'claimed');
    me.codes.push(code);
    return { rewards: grant(me, codes[code]!) };
  },
} satisfies Routes;
