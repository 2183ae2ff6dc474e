/*
 * Gathers the parts of a player's state that the client keeps, and finds out which of them a
 * request has changed. `views` computes each part from the account and the time, `mirrorOf` runs
 * them all, and `watch` compares two such pictures. Call `watch` before anything changes the
 * account, then the function it returns with the account as it is afterwards.
 */
import type { LoginAnswer } from '../src/data/answers';
import type { Account } from './accounts/Account';
import { arenaInfo } from './areas/arena';
import { rankingDot } from './areas/arenaCross';
import { gameClubInfo, hostGifts } from './areas/community';
import { darkRecord } from './areas/dark';
import { festivalInfo } from './areas/dEgg';
import { smithyDot, spCountDown, spDot } from './areas/fishing';
import { donateDot, requestDot } from './areas/friends';
import { groceryInfo } from './areas/grocery';
import { guildDot } from './areas/guild';
import { heroInfo } from './areas/heroes';
import { honorInfo } from './areas/honour';
import { hangupInfo } from './areas/idle';
import { heroTrial, limitRecruit } from './areas/limit';
import { linkageData } from './areas/linkage';
import { newcomerBadge } from './areas/newcomer';
import { summonInfo } from './areas/recruit';
import { sanctumEnterDot } from './areas/sanctum';
import { avatarHeros } from './areas/settings';
import { hasNewbieGift, shopInfo } from './areas/shop';
import { springInfo } from './areas/spring';
import { barrierInfo } from './areas/story';
import { thousandsDot } from './areas/thousands';
import { towerInfo } from './areas/tower';
import { famInfo } from './areas/trials';
import { weekActInfo } from './areas/weekAct';
import { artSummon } from './areas/wishes';
import { hasFishingCard } from './rules/fishing';
import { mailDot } from './rules/mail';
import { missionInfo } from './rules/missions';
import { starMark, starSign, starSignDot } from './rules/starSigns';
import { taskDot } from './rules/tasks';

/** The player's state as the client keeps it: answer key -> its value. */
const views: { [Key in keyof LoginAnswer]?: (me: Account, now: number) => LoginAnswer[Key] | undefined } = {
  heroInfo,
  resource: (me) => me.stock,
  barrierInfo,
  hangupInfo,
  summonInfo,
  artSummon,
  glyphsInfo: (me) => ({ glyphs: me.glyphs }),
  avatarHeros,
  honorInfo,
  towerInfo,
  famInfo,
  arenaInfo,
  rankingDot,
  sanctumEnterDot,
  dark: darkRecord,
  guildDot,
  smithyDot,
  // Only those who have the fishing card hear of it.
  spCountDown: (me, now) => spCountDown(me, now) || undefined,
  // For everybody without the card this is undefined before and after, and so never counts as a
  // change.
  spDot: (me, now) => (hasFishingCard(me, now) ? spDot(me, now) : undefined),
  shopInfo,
  hasNewbieGift,
  groceryInfo,
  weekAct: weekActInfo,
  thousandsDot,
  doubleDanInfo: festivalInfo,
  spring: springInfo,
  limitRecruit,
  heroTrial,
  // Takes one field out of a larger answer, as `linkage` does below.
  newbieDot: (me, now) => newcomerBadge(me, now).newbieDot,
  friendUids: (me) => me.friends.list,
  requestDot,
  donateDot,
  linkage: (me, now) => linkageData(me, now).linkage,
  ...hostGifts,
  gameClubInfo,
  missionInfo,
  dailyDot: (me) => taskDot(me, 'd'),
  weekDot: (me) => taskDot(me, 'w'),
  mailDot,
  starUpTip: (me) => me.starUpTip,
  starSign,
  starMark,
  starSignDot,
};

export type Mirror = Record<string, unknown>;

/**
 * Every view is run, and those with nothing to tell stay in as undefined.
 */
export const mirrorOf = (me: Account, now: number): Mirror =>
  Object.fromEntries(Object.entries(views).map(([key, view]) => [key, view(me, now)]));

/**
 * Values are compared as JSON text, so equal content in new objects is no change, though another
 * order of keys is. Undefined has no text and equals a key that was not there.
 */
const written = (mirror: Mirror) => Object.entries(mirror).map(([key, value]) => [key, JSON.stringify(value)] as const);

/** Remembers how things stand; the function that comes back tells what has changed since, and only that. */
export function watch(me: Account, since: number): (me: Account, now: number) => Mirror {
  // Holds texts instead of the values themselves, so later changes to the account's objects cannot
  // alter the earlier picture. It is not renewed either: a second call reports everything since
  // `watch`, not since the first call.
  const before = new Map(written(mirrorOf(me, since)));
  return (after, now) => {
    const mirror = mirrorOf(after, now);
    // Passes on the whole value of a changed part, not the difference within it. As `now` may be
    // later than `since`, a part can also change through time alone.
    return Object.fromEntries(
      written(mirror)
        .filter(([key, text]) => before.get(key) !== text)
        .map(([key]) => [key, mirror[key]]),
    );
  };
}
