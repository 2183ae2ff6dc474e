import { randomBytes } from 'node:crypto';
import { zones } from '../content/zones';
import type { Form } from '../Form';
import { demand, refuse } from '../refuse';
import type { Account } from './Account';
import { newAccount } from './newAccount';
import type { Store } from './Store';

/**
 * Who a login record speaks for. A real server asks the platform behind the code, the session or the token; this one takes
 * the record's word, which is why it listens on its own machine only.
 */
export function identityOf(form: Form): string {
  const ways: [kind: string, fields: string[]][] = [
    ['debug', ['debug']],
    ['app', ['account', 'session']],
    ['web', ['h5', 'uid', 'sdk_token']],
    ['sdk', ['cp_uid', 'sdk_token', 'code']],
    ['mini', ['code']],
  ];
  for (const [kind, fields] of ways) {
    if (!fields.every((field) => form.text(field))) continue;
    const who = kind === 'sdk' ? form.text('cp_uid') : kind === 'web' ? form.text('uid') : form.text(fields[0]!);
    demand(who.length <= 200, 'malformed');
    return `${kind}:${who}`;
  }
  return refuse('malformed');
}

/** The account that the player used last; for somebody who has none, the one in the newest zone, which may be new. */
export function enter(store: Store, identity: string, now: number): { account: Account; newUser: boolean } {
  const own = [...store.all()].filter((account) => account.identity === identity);
  const last = own.find(({ current }) => current) ?? own.find(({ zone }) => zone === zones.length);
  const account = last
    ? { ...structuredClone(last), current: true }
    : newAccount(store.nextUid(), identity, zones.length, now, store.all());
  // The id in front finds the account again after a restart of the server.
  account.token = `${account.uid}-${randomBytes(24).toString('hex')}`;
  return { account, newUser: !last };
}
