import type { Account } from './Account';

/** Names that are read alike are one. */
const asRead = (name: string) => name.normalize('NFKC').toLowerCase();

/** Whether somebody else goes by a name. The accounts that one identity has in several zones may share theirs. */
export function isNameTaken(name: string, identity: string, everybody: Iterable<Readonly<Account>>): boolean {
  const read = asRead(name);
  for (const other of everybody) if (other.identity !== identity && asRead(other.name) === read) return true;
  return false;
}
