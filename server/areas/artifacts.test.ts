/*
 * Checks artifacts, divinities and wishes through their routes, with `owner` giving a fresh player
 * and the first hero for each test. Stocks are filled by hand to the amounts a test needs, so that
 * what is left afterwards proves what was paid or given back.
 */
import { expect, test } from 'vitest';
import { heroStats } from '../rules/stats';
import { testPlayer, testServer } from '../testing';

function owner() {
  const player = testPlayer(testServer());
  const { account } = player;
  const hero = account.heroes[0]!;
  // `hero` and `stock` are functions, so that every look reads the account as it stands after the
  // last request.
  return { player, hero: () => player.account.heroes[0]!, id: hero.uuid, stock: () => player.account.stock };
}

test('activates the best artifact, takes the others apart and pays the last quality with stones', () => {
  const { player, hero, id, stock } = owner();
  // The keys end in the quality: 1 and 3 are held, so 3 is put to use and 1 is taken apart. The 60
  // stones are just enough for quality 4.
  Object.assign(stock(), { [`art_${id}1`]: 1, [`art_${id}3`]: 1, divineStone: 60, [`artf_${id}`]: 100 });
  // Fragments alone do not help; stars need an artifact in use.
  expect(player.try('/artifact/star', `hid=${id}`).errcode).not.toBe(0);
  const { power } = player.ask('/artifact/activate', `hid=${id}`).heroInfo.heroes[0];
  expect(hero().atf).toMatchObject({ a: 1, q: 3, u: id * 10 + 3 });
  expect(stock()).not.toHaveProperty(`art_${id}1`);
  expect(player.ask('/artifact/promotion', `hid=${id}`).heroInfo.heroes[0].power).toBeGreaterThan(power);
  expect([hero().atf.q, stock().divineStone]).toEqual([4, 0]);
  expect(player.try('/artifact/promotion', `hid=${id}`).errcode).not.toBe(0);
  player.ask('/artifact/star', `hid=${id}`);
  expect(hero().atf.s).toBe(1);
});

test('a reset divinity gives back all that it took', () => {
  const { player, hero, id, stock } = owner();
  hero().l = 60;
  Object.assign(stock(), { gold: 1e6, spiritStone_1: 500 });
  // Here `n` is the level to reach, not the number of steps: 30 from this request and one more
  // from the next make 31.
  player.ask('/artifact/latitude-quick-level', `hid=${id}&pos=1&n=30`);
  player.ask('/artifact/latitude-level', `hid=${id}&pos=1`);
  expect(hero().ld[1]).toBe(31);
  expect(player.try('/artifact/latitude-quick-level', `hid=${id}&pos=1&n=100`).errcode).not.toBe(0);
  expect(player.try('/artifact/latitude-level', `hid=${id}&pos=6`).errcode).not.toBe(0);
  player.ask('/artifact/latitude-reset', `hid=${id}&pos=1`);
  // The refund adds up the same rows as the payments did, so gold and stones return to exactly the
  // starting amounts.
  expect([hero().ld[1], stock().gold, stock().spiritStone_1]).toEqual([0, 1e6, 500]);
});

test('a hero who starts anew has nothing of the divinities whose slots are closed again', () => {
  const { player, hero, id, stock } = owner();
  const attack = () => heroStats(player.account, hero()).physicsDamage!;
  // Taken before any level or divinity, as the value the reset has to lead back to.
  const bare = attack();
  player.account.roleLevel = 60;
  Object.assign(stock(), { gold: 1e9, exp: 1e9, spiritStone_1: 1e6 });
  player.ask('/hero/quick-level', `h=${id}&n=60`);
  const grown = attack();
  player.ask('/artifact/latitude-quick-level', `hid=${id}&pos=1&n=50`);
  expect(attack()).toBeGreaterThan(grown);
  player.ask('/hero/reset', `h=${id}`);
  // The slot keeps its 50 levels, yet they add nothing while the hero's level is too low for it.
  expect([attack(), hero().ld[1]]).toEqual([bare, 50]);
});

test('wishes climb the shrines and fall back, for light', () => {
  const { player, stock } = owner();
  Object.assign(stock(), { holyLight: 300, crystalLight: 9 });
  const seen = new Set<number>();
  for (let i = 0; i < 300; i++) seen.add(player.ask('/summon/artifact').artSummon.temple);
  expect([...seen].sort()).toEqual([1, 2, 3, 4, 5]);
  // Of 300 lights one is left after 300 wishes, a net cost of 299.
  expect([stock().holyLight, player.account.wish.made]).toEqual([1, 300]);
  // Set by hand, as the wishes above may have ended at any shrine.
  player.account.wish.shrine = 1;
  expect(player.try('/summon/artifact-cheat', 'c=4').errcode).not.toBe(0);
  expect(player.ask('/summon/artifact-cheat', 'c=3').artSummon.temple).toBe(3);
  // A target below the shrine already reached is refused.
  player.account.wish.shrine = 4;
  expect(player.try('/summon/artifact-cheat', 'c=3').errmsg).toContain('lit already');
});
