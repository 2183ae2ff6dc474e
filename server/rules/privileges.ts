import type { Account } from '../accounts/Account';
import {
  nobleLevels,
  Privilege,
  type PrivilegeKind,
  shopPlayCards,
  shopPrivileges,
  shopWelfares,
} from '../content/products';
import { demand } from '../refuse';
import type { Turn } from '../Turn';

interface Benefits {
  privilegeType: number[];
  privilegeParameter?: number[];
  showParameter?: number[];
}

export const nobleLevel = (me: Account): number => nobleLevels.filter((points) => me.shop.points >= points).length;
export const hasPlayCard = (me: Account, now: number): boolean => me.shop.playCardUntil > now;

/** A video that has been watched, a share in its place, or the play pass, which spares both. */
export function demandVideo({ me, form, now }: Turn): void {
  if (form.oneOf('type', 'playCard', 'share', 'video') === 'playCard') demand(hasPlayCard(me, now), 'locked');
}

/** What the noble level, the welfare card and the play pass add up to. */
export function privilege(me: Account, now: number, kind: PrivilegeKind): number {
  const held: (Benefits | undefined | false)[] = [
    shopPrivileges[nobleLevel(me) - 1],
    me.shop.welfare && shopWelfares[0],
    hasPlayCard(me, now) && shopPlayCards[0],
  ];
  let sum = 0;
  for (const benefits of held) {
    if (!benefits) continue;
    const place = benefits.privilegeType.indexOf(Privilege[kind]);
    if (place >= 0) sum += (benefits.privilegeParameter ?? benefits.showParameter)![place]!;
  }
  return sum;
}
