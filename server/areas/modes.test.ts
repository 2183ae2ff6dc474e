/*
 * Plays through the game's modes as a client would, against a test server whose clock can be
 * turned. The helper ask hands back the data of an answer, try hands back the whole reply with its
 * errcode and errmsg, and fight begins a battle and ends it with the same form. An errcode of 0
 * means success and 40001 a refusal. Progress that would take long to earn is written straight
 * into player.account, so these tests depend on the shape of the account as well as on the routes.
 */
import { expect, test, vi } from 'vitest';
import { testPlayer, testServer } from '../testing';

const DAY_MS = 86_400_000;
const troop = `troop=${JSON.stringify({ 1: [401, 101], 2: [], 3: [] })}`;

test('the tower stops at its chest, and only a defeat costs a scroll', () => {
  const player = testPlayer(testServer());
  const scrolls = () => player.account.stock.towerRoll!;
  const fight = (floor: number, win = true) => player.fight('/tower', `win=${win}&s=${floor}&${troop}`);
  const before = scrolls();
  // The one lost battle here, and so the one scroll missing below; the ten victories that follow
  // cost nothing.
  fight(1, false);
  for (let floor = 1; floor <= 10; floor++) fight(floor);
  expect(scrolls()).toBe(before - 1);
  expect(player.ask('/tower/config').big.storey).toBe(10);
  expect(player.ask('/tower/troop')).toMatchObject({ id: 11, players: [{ u: expect.any(Number) }, {}, {}] });
  // Floor 11 is already the next one, but it stays closed until the chest of floor 10 has been
  // taken.
  expect(player.try('/tower/show', 's=11').errcode).toBe(40001);
  expect(player.ask('/tower/large-reward', 's=10').towerInfo).toMatchObject({ storey: 10, large: 0 });
  expect(player.try('/tower/large-reward', 's=10').errcode).toBe(40001);
  // Taking the chest also moves the list of floors on, from the first ten to the next ten.
  expect(player.ask('/tower/config').towers.map((row: any) => row.storey)).toEqual([
    11, 12, 13, 14, 15, 16, 17, 18, 19, 20,
  ]);
});

test('trials: a win opens the next level, attempts run out, are bought and come back', () => {
  const game = testServer();
  const player = testPlayer(game);
  player.account.story.stage = 20;
  const sweep = () => player.try('/fam/sweep', 'type=1&id=1').errcode;
  // A sweep needs an earlier victory on the same level, so it is refused before the first battle.
  expect(sweep()).toBe(40001);
  expect(player.fight('/fam', `win=true&type=1&id=1&${troop}`).famInfo).toMatchObject({ eFam: 1, efc: 1 });
  // The victory used one attempt, which leaves one sweep. Array elements run from left to right,
  // so the first call succeeds and the second finds nothing left.
  expect([sweep(), sweep()]).toEqual([0, 40001]);
  player.ask('/fam/buy-cnt', 'type=1');
  expect([sweep(), sweep()]).toEqual([0, 40001]);
  game.clock.turn(DAY_MS);
  expect(sweep()).toBe(0);
});

test('arena: points move from the loser to the winner, who is protected until he pays back', () => {
  const game = testServer();
  const [ann, bob] = [testPlayer(game, 'ann'), testPlayer(game, 'bob')];
  for (const player of [ann, bob]) player.ask('/arena/modify-troop', troop);
  // Opponents are normally offered by the server; writing the list by hand makes sure that Bob can
  // be challenged.
  ann.account.arena.opponents = [bob.login.uid];
  const attack = (who: typeof ann, form: string) => who.try('/arena/fight-end', `win=true&${form}&${troop}`);
  const challenge = `fightType=challenge&op=${bob.login.uid}&uuid=`;
  const start = (who: typeof ann, form: string) => who.try('/arena/fight-start', `${form}&${troop}`).errcode;
  expect(start(ann, challenge)).toBe(0);
  const { data } = attack(ann, challenge);
  // The two changes add up to zero: with 20 points moved, 1000 each becomes 1020 and 980.
  expect(data.settlementList.map((one: any) => one.as)).toEqual([20, -20]);
  expect([ann, bob].map((player) => player.account.arena.score)).toEqual([1020, 980]);
  const [record] = bob.ask('/arena/defend-record').recordList;
  expect(record).toMatchObject({ u: ann.login.uid, w: false, r: false, s: 20 });
  const revenge = `fightType=revenge&op=${ann.login.uid}&uuid=${record.ui}`;
  // Puts Bob back on the list, so that the refusal on the next line comes from his protection and
  // not from a missing opponent.
  ann.account.arena.opponents = [bob.login.uid];
  expect(start(ann, challenge)).not.toBe(0);
  // The order matters: Bob begins his revenge first, which ends his protection, and only then can
  // Ann challenge him again.
  expect([start(bob, revenge), start(ann, challenge)]).toEqual([0, 0]);
  // The first call ends the battle begun above; the second has no begun battle left to end.
  expect([attack(bob, revenge).errcode, attack(bob, revenge).errcode]).toEqual([0, 40001]);
});

test('arena: five different opponents for the weakest and the strongest, and rank rewards after the day', () => {
  const game = testServer();
  const player = testPlayer(game);
  player.account.story.troop = { 1: [401, 101], 2: [], 3: [] };
  // Runs from the weakest team to the strongest; s follows the level as 0, 6 and 24.
  for (const level of [1, 60, 240]) {
    for (const hero of player.account.heroes) Object.assign(hero, { l: level, s: Math.floor(level / 10), q: 4 });
    // Emptying the list of opponents makes the server choose new ones for the strength just set.
    Object.assign(player.account.arena, { score: 5000, opponents: [], wins: 1 });
    const rows = player.ask('/arena/opponent-show').opponentList;
    expect(new Set(rows.map((row: any) => row.u)).size).toBe(5);
    const powers = rows.map((row: any) => row.p);
    // Sorts a copy, because sort changes its array in place and would otherwise compare the list
    // with itself. The strongest opponent comes first.
    expect(powers).toEqual([...powers].sort((a, b) => b - a));
    // Another look is paid for, and shows others.
    Object.assign(player.account.stock, { gold: 1e6 });
    // Sets the last refresh far into the past, so no waiting time can stand in the way of the next
    // request.
    player.account.arena.refreshedAt = 0;
    const others = player.ask('/arena/opponent-refresh').opponentList.map((row: any) => row.u);
    // Not one of the opponents shown before may turn up again after a refresh.
    expect(rows.filter((row: any) => others.includes(row.u))).toEqual([]);
  }
  // A lost battle is enough to take part in the day's ranking, whose reward can be claimed only
  // after the day has turned.
  player.fight('/arena', `win=false&fightType=challenge&op=${player.account.arena.opponents[4]}&uuid=&${troop}`);
  expect(player.try('/arena/rank-reward', 'rewardType=day').errcode).toBe(40001);
  game.clock.turn(DAY_MS);
  expect(player.ask('/arena/show').arenaInfo.dayRewardDot).toBe(true);
  expect(player.ask('/arena/rank-reward', 'rewardType=day')).toMatchObject({
    rank: 1,
    arenaInfo: { dayRewardDot: false },
  });
});

test('a newcomer meets success: somebody new from the first recruits, an easy first rival, one offer after a defeat', () => {
  const player = testPlayer(testServer());
  player.ask('/summon/ordinary', 'buyType=0');
  player.ask('/summon/senior', 'buyType=2&buy10=false');
  expect(player.account.heroes).toHaveLength(4);

  player.account.story.troop = { 1: [401, 101], 2: [], 3: [] };
  const { opponentList } = player.ask('/arena/opponent-show');
  expect(new Set(opponentList.map((row: any) => row.u)).size).toBe(5);
  const powers = opponentList.map((row: any) => row.p);
  // For a newcomer the weakest opponent stands first, unlike the order from strong to weak that
  // the test above expects.
  expect(powers[0]).toBe(Math.min(...powers));

  // Reads the stage anew on each call, so changing it between calls moves the defeat to another
  // stage.
  const lose = () =>
    player.ask('/barrier/fight-end', `win=false&small=1&id=${player.account.story.stage}&${troop}`).pkgShow;
  // A defeat at the starting stage brings no offer, one at stage 8 does, and after the offer has
  // been clicked a further defeat brings none.
  expect(lose()).toBe(false);
  player.account.story.stage = 8;
  expect(lose()).toBe(true);
  player.ask('/player/pkg-click');
  expect(lose()).toBe(false);
});

test('an order is rewarded once, and only when it was paid', () => {
  const player = testPlayer(testServer());
  const { cpOrderId } = player.ask('/pay/brisk/create-order', 'productId=pay4001&id=&cid=[]');
  const reward = () => player.try('/pay/reward', `order=${cpOrderId}`).errcode;
  expect(reward()).toBe(40001);
  // On the test server checking an order is also what pays it: the reward refused a line earlier
  // is granted afterwards.
  expect(player.ask('/pay/brisk/check-order', `orderNo=${cpOrderId}`).status).toBe(2);
  expect(player.ask('/pay/check').orderNo).toEqual([cpOrderId]);
  const before = player.account.stock.diamond!;
  // The first claim pays and the second is refused, so the stock grows by 120 once and not by 240.
  expect([reward(), reward()]).toEqual([0, 40001]);
  expect(player.account.stock.diamond).toBe(before + 120);
  expect(player.try('/pay/free', 'productId=pay4001').errcode).toBe(40001);
});

test('an order number finds orders only, and orders that nobody pays make room for new ones', () => {
  const player = testPlayer(testServer());
  const open = () => player.ask('/pay/brisk/create-order', 'productId=pay4001&id=&cid=[]').cpOrderId;
  const check = (order: string) => player.try('/pay/brisk/check-order', `orderNo=${order}`).errcode;
  // Names that plain objects inherit. A lookup without a check for own keys would take them for
  // orders.
  for (const order of ['__proto__', 'constructor']) expect(check(order)).toBe(40001);
  // Shows that the attempts above left no enumerable key on the prototype that plain objects
  // share.
  expect(Object.keys(Object.getPrototypeOf({}))).toEqual([]);
  const paid = open();
  // Pays this order, which must then outlive the clearing of unpaid ones.
  check(paid);
  // More orders than an account keeps: after 121 in all, fewer than 100 may remain.
  for (let i = 0; i < 120; i++) open();
  expect(Object.keys(player.account.orders).length).toBeLessThan(100);
  // Both ends must hold: the newest order can still be checked, and the old paid one can still be
  // rewarded.
  expect([check(open()), player.try('/pay/reward', `order=${paid}`).errcode]).toEqual([0, 0]);
});

test('nobody takes the name of another, by whatever road', () => {
  const game = testServer();
  const [ann, bob] = [testPlayer(game, 'ann'), testPlayer(game, 'bob')];
  const head = encodeURIComponent('https://host/head.png');
  // An empty errmsg means that the name was accepted.
  const name = (path: string, wanted: string) => bob.try(path, `headImg=${head}&name=${wanted}`).errmsg;
  // "ANN" collides with "Ann", so letter case does not make a name different. On the second road
  // Bob asks for "Bobby" while he already bears it, which must succeed: his own name is not
  // another's.
  for (const path of ['/player/auth', '/setting/name']) {
    expect([name(path, 'ANN'), name(path, 'Bobby')]).toEqual([expect.stringContaining('already taken'), '']);
  }
  // This new player would be called Bobby, but Bob holds that name by now, so the server gives a
  // made-up one.
  expect(testPlayer(game, 'bobby').login.name).toMatch(/^Mate\d+$/);
  ann.ask('/zone/choose', 'id=1');
  // Ann's account in zone 1 is a new one, yet it keeps her name, because the account that already
  // holds it is her own.
  expect(testPlayer(game, 'ann').login).toMatchObject({ name: 'Ann', zone: 1 });
});

test('what a client reports reaches the terminal as plain text', () => {
  // Replaces console.warn, so the message is recorded and not printed during the run.
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Holds an escape, a carriage return, the control character U+009B and a zero character. Each
  // becomes one space, while the letter ü is kept, so only control characters are replaced and not
  // everything beyond ASCII.
  testPlayer(testServer()).ask('/player/log', `action=${encodeURIComponent('\x1b[2Jü')}&params=a%0D%C2%9Bb%00`);
  expect(warned.mock.lastCall).toEqual(['client 10001:  [2Jü a  b ']);
  // The spy sits on the global console and would otherwise silence the tests that follow.
  warned.mockRestore();
});

test('another zone is another account of the same player', () => {
  const game = testServer();
  const player = testPlayer(game);
  player.ask('/zone/choose', 'id=1');
  // Logging in again with the same identity leads to the account of the zone chosen last.
  const there = testPlayer(game);
  // The uid is another one, yet newUser stays 0, as the player is known from the first zone.
  expect(there.login).toMatchObject({ zone: 1, newUser: 0 });
  expect(there.login.uid).not.toBe(player.login.uid);
  there.ask('/zone/choose', 'id=2');
  // Going back to zone 2, where the player began, must find the first account and not create a
  // third.
  expect(testPlayer(game).login.uid).toBe(player.login.uid);
});

// Each row gives a mode's path and the form that its battle is reported with; the test runs once
// for each row.
test.each([
  ['/tower', 'win=true&s=1'],
  ['/fam', 'win=true&type=1&id=1'],
  ['/sanctum', 'win=true&type=5&endHpData={"hero":[],"enemy":[]}'],
  ['/dark', 'win=true&k=720'],
  ['/guild-hunting', 'win=false&h=9000'],
  ['/double-dan', 'win=true&p=&o='],
  ['/linkage/challenge', 'hurt=700000'],
  ['/trial', 'h=700000'],
])('a battle of %s counts once, and only when it has begun', (mode, form) => {
  const player = testPlayer(testServer());
  // Stage, diamonds and a guild are set up for all rows alike, so that a mode's entry conditions
  // are not what refuses the battle.
  player.account.story.stage = 60;
  player.account.stock.diamond = 5000;
  player.ask('/guild/create', 'name=Gulls&icon=1&verify=1&level=1&notice=');
  const end = () => player.try(`${mode}/fight-end`, `${form}&${troop}`).errmsg;
  expect(end()).toContain('not begun');
  player.fight(mode, `${form}&${troop}`);
  // The battle just ended used up its start, so sending the same report again is refused just as
  // it was before any start.
  expect(end()).toContain('not begun');
});

test('talk reaches those whom it is meant for', () => {
  const game = testServer();
  const [ann, bob] = [testPlayer(game, 'ann'), testPlayer(game, 'bob')];
  const pushed: string[] = [];
  game.onPush = ({ uid, type }) => pushed.push(`${uid} ${type}`);
  // Markup is a matter of those who show it; joined emoji and Persian need characters that cannot be seen.
  const line = 'I <3 this game 👨‍👩‍👧 می‌خواهم';
  const send = (msg: string) => ann.ask('/chat/send-zone-msg', `msg=${encodeURIComponent(msg)}&type=local`).accessMsg;
  // Spaces and line breaks around the message are cut off, but the invisible joiners within it
  // must survive.
  expect(send(` ${line}\n`)).toBe(line);
  ann.ask('/chat/show-private-msg', `fid=${bob.login.uid}`);
  const partnersOf = (player: typeof ann) => player.ask('/chat/show-recent-chat').recentChatList.length;
  // Opening a private chat lists the partner for Ann alone; Bob sees nothing until a message is
  // sent.
  expect([partnersOf(ann), partnersOf(bob)]).toEqual([1, 0]);
  ann.ask('/chat/send-private-msg', `msg=psst&fid=${bob.login.uid}`);
  // The list is exact, so it also proves that Ann is not pushed her own messages.
  expect(pushed).toEqual([`${bob.login.uid} chat:localZone`, `${bob.login.uid} chat:private`]);
  expect(bob.ask('/chat/show-recent-chat').chatDot).toBe(1);
  // Reading the private messages is what clears the dot, as the requests before and after it show.
  expect(bob.ask('/chat/show-private-msg', `fid=${ann.login.uid}`).list).toHaveLength(1);
  expect(bob.ask('/chat/show-recent-chat').chatDot).toBe(0);
  expect(ann.try('/chat/send-zone-msg', 'msg=hi&type=cross').errcode).toBe(40001);
});

test('the first days: gifts open day by day, tasks bring points, points open boxes', () => {
  const game = testServer();
  const player = testPlayer(game);
  const claim = (what: string, id: number) => player.try(`/newbie/${what}`, `id=${id}`).errcode;
  // On the first day gift 1 can be taken once, gift 2 is not open yet, and task 101 has not been
  // fulfilled.
  expect([claim('sign', 1), claim('sign', 1), claim('sign', 2), claim('task', 101)]).toEqual([0, 40001, 40001, 40001]);
  player.account.story.stage = 200;
  player.account.counts = { 6: 99, 7: 99, 8: 99, 9: 99 };
  expect(player.ask('/newbie/show').newbieInfo.sevenTask[2][0]).toMatchObject({ done: 1, got: 0, process: [1, 1] });
  // Task 101 is now fulfilled. Task 201 belongs to the second day and stays closed, however far
  // the player is, and one task does not bring enough points for the first box.
  expect([claim('task', 101), claim('task', 201), claim('score', 1)]).toEqual([0, 40001, 40001]);
  // Six days later is the seventh day, so the tasks of days 2 to 4 and gift 7 are open.
  game.clock.turn(6 * DAY_MS);
  // A task's id is its day times 100 plus its place: day 3 gives 301.
  for (const day of [2, 3, 4]) expect(claim('task', day * 100 + 1)).toBe(0);
  expect([claim('score', 1), claim('sign', 7), claim('through', 7), claim('payment', 1)]).toEqual([0, 0, 0, 40001]);
  // Fourteen days after the start the event is over, and a gift left untaken is lost.
  game.clock.turn(8 * DAY_MS);
  expect(claim('sign', 3)).toBe(40001);
  expect(player.ask('/newbie/show').newbieInfo).toMatchObject({ valid: 0, newbieDot: 0 });
});

test('sanctum: wounds stay, a victory brings a bonus, and the next day begins anew', () => {
  const game = testServer();
  const player = testPlayer(game);
  expect(player.try('/sanctum/show').errcode).toBe(40001);
  player.account.story.stage = 60;
  const { lvlInfo } = player.ask('/sanctum/show');
  const [guardian] = lvlInfo.enemyHeroes.heroes;
  const fight = (win: boolean, hero: number, enemy: number) => {
    // Reports the life that is left as a share of the whole, while the server answers with the
    // loss: 0.25 left becomes 0.75 lost, and 0 left becomes 1.
    const report = { hero: [{ id: 401, lifeCur: hero }], enemy: [{ id: guardian.uuid, lifeCur: enemy }] };
    return player.fight('/sanctum', `win=${win}&type=5&${troop}&endHpData=${JSON.stringify(report)}`);
  };
  expect(fight(false, 0, 0.25).lvlInfo).toMatchObject({
    id: 0,
    myLossBlood: { 401: 1 },
    enemyLossBlood: { [guardian.uuid]: 0.75 },
  });
  // A potion heals the player's heroes, not those who stand against them.
  expect(player.ask('/sanctum/use-healing-potion', 'isBuy=1').lvlInfo).toMatchObject({
    myLossBlood: {},
    enemyLossBlood: { [guardian.uuid]: 0.75 },
  });
  // One potion a day, even when it is paid for.
  expect(player.try('/sanctum/use-healing-potion', 'isBuy=1').errcode).toBe(40001);
  const { canChooseList } = fight(true, 0, 0).chooseBuffsInfo;
  // chooseIdx counts from 1, so 2 takes the element at index 1. The choice empties the offer,
  // which is why a second choice is refused below.
  expect(player.ask('/sanctum/choose-buff', 'chooseIdx=2&replaceIdx=0').chooseBuffsInfo).toEqual({
    hasChoose: [canChooseList[1]],
    canChooseList: [],
  });
  expect(player.try('/sanctum/choose-buff', 'chooseIdx=1&replaceIdx=0').errcode).toBe(40001);
  game.clock.turn(DAY_MS);
  // The potion, unused again, and the level at 0 show that the day has begun anew.
  expect(player.ask('/sanctum/show')).toMatchObject({ dayFirst: 1, useHealingPotion: 0, lvlInfo: { id: 0 } });
});

test('dark door: two battles a day, coins for kills, and the rank is paid in the morning', () => {
  const game = testServer();
  const player = testPlayer(game);
  const code = (path: string, form = '') => player.try(`/dark/${path}`, form).errcode;
  expect(code('fight-start')).toBe(40001);
  player.account.story.stage = 60;
  expect([code('fight-start'), code('fight-end', `win=true&k=720&${troop}`)]).toEqual([0, 0]);
  expect(player.ask('/dark/show')).toMatchObject({ score: 720, rank: 1, dark: { kill: 720, mKill: 700, fCnt: 1 } });
  // The preview must promise exactly what the sweep then pays.
  const { rewards } = player.ask('/dark/sweep-show');
  expect(player.ask('/dark/sweep').rewards).toEqual(rewards);
  // The battle and the sweep together used up the two attempts of the day, so both ways are
  // closed.
  expect([code('fight-start'), code('sweep')]).toEqual([40001, 40001]);

  // Taken after the sweep, so that the rewards already received do not blur the comparison.
  const coins = player.account.stock.darknessCoin!;
  expect(player.ask('/dark/upgrade', 'type=1').dark.lHero).toBe(2);
  expect(player.account.stock.darknessCoin).toBeLessThan(coins);
  player.ask('/dark/reset', 'type=1');
  // A reset gives back the whole price of the upgrade, and the level returns to 1.
  expect([player.account.dark.lHero, player.account.stock.darknessCoin]).toEqual([1, coins]);

  const mails = player.account.mails.length;
  game.clock.turn(DAY_MS);
  player.ask('/dark/show');
  // Exactly one mail more: the rank of the past day is paid once.
  expect(player.account.mails.length).toBe(mails + 1);
});
