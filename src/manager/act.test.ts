/*
 * Sends requests through act and ask to a simulated server and compares what the asker hears with
 * what the server's account holds. play.moods sets, by path, how the line treats a request, and
 * play.player.account is the server's side, whereas GameData is what the client knows. A test sets
 * the mood, sends, and waits for 'end'. Where requests may go out again by themselves, it also
 * waits until Http has none left before it reads the account.
 */
import { expect, it } from 'vitest';
import type { Mood } from '../../server/moods';
import { enrich } from '../../server/testing';
import { GameData } from '../data/GameData';
import { RecruitBuyType } from '../data/GameEnum';
import { type PostPath, ServerMsg } from '../data/ServerMsg';
import { Component, Node, setErrorReporter, stage } from '../engine';
import { ComButton } from '../module/exBtn/ComButton';
import { playEachTest, until } from '../windows/testKit';
import { type Act, act, ask } from './act';
import { setClientFlag } from './clientFlags';
import { gotoView } from './jumps';
import { Http } from './network/Http';
import { Refetch } from './Refetch';
import { Toast } from './Toast';
import { ViewManager } from './ViewManager';

class Asker extends Component {}
const play = playEachTest();
const views = ViewManager._ins;

/**
 * A new owner for each call, unless a test passes one to share or to destroy it.
 */
const asker = (): Asker => stage.root.addChild(new Node('asker')).addComponent(Asker);
/** What becomes of a request, in the order in which its asker hears of it. */
function follow(request: Act, owner = asker()): string[] {
  const heard: string[] = [];
  const note = (word: string) => () => void heard.push(word);
  const told = { keep: note('keep'), then: note('then'), done: note('done'), fail: note('fail'), end: note('end') };
  act(owner, { ...request, ...told });
  return heard;
}
/**
 * 'end' also comes after a failure, so this wait does not hang on a bad line. It need not be the
 * last word: an answer that turns up later can still add to the list.
 */
const ended = (heard: string[]) => until(() => heard.includes('end'));
const buy: Act = { post: ServerMsg.grocery_daily_deal, body: { id: 1 } };

it('settles every request once and gives the screen back, however the line behaves', async () => {
  const outcomes: Record<string, string> = {};
  for (const mood of ['late', 'bare', 'refused', 'lost', 'cut', 'page', 'mute'] as const) {
    play.moods[ServerMsg.mail_show] = mood;
    const heard = follow({ get: ServerMsg.mail_show });
    // Checked before anything is awaited: the screen has to be covered within the call itself, or
    // a second tap could slip in.
    expect(views.awaiting.isOn).toBe(true);
    await ended(heard);
    outcomes[mood] = heard.join(' ');
    expect(views.awaiting.isOn).toBe(false);
  }
  // A cut line and an error page still end well, so those requests get their answer in the end. A
  // refusal, a lost request and a silent server are told as failures.
  const [well, badly] = ['keep then done end', 'fail end'];
  const expected = { late: well, bare: well, cut: well, page: well, refused: badly, lost: badly, mute: badly };
  expect(outcomes).toEqual(expected);
  // An answer that lacks what its asker can't do without is none.
  play.moods[ServerMsg.summon_artifact] = 'bare';
  const heard = follow({ post: ServerMsg.summon_artifact });
  await ended(heard);
  expect(heard.join(' ')).toBe(badly);
});

it('sends a second tap nowhere, and shares the answer to a question', async () => {
  play.moods[ServerMsg.grocery_daily_deal] = 'late';
  const owner = asker();
  // The second tap has the same owner as the first, the third another one. Both carry the same
  // body as the first while that is still on its way.
  const taps = [follow(buy, owner), follow(buy, owner), follow(buy)];
  const questions = [follow({ get: ServerMsg.mail_show }), follow({ get: ServerMsg.mail_show })];
  for (const heard of [...taps, ...questions]) await ended(heard);
  // Five calls, two requests. The refused taps hear 'end' and nothing else, so they can tidy up
  // but take no answer for theirs, while both questions hear the whole of it.
  expect(play.asked.map((line) => line.split(' ')[0])).toEqual([ServerMsg.grocery_daily_deal, ServerMsg.mail_show]);
  expect([taps[1], taps[2]]).toEqual([['end'], ['end']]);
  expect(questions[0]).toEqual(questions[1]);
});

it('tells whoever joins a quiet question that its answer got lost, and lets him go on', async () => {
  play.moods[ServerMsg.mail_show] = 'lost';
  // Goes out first and is not awaited, so the next question joins it. The quiet one alone would
  // show no message; the one who joined expects it, once.
  ask({ get: ServerMsg.mail_show, quiet: true });
  await ended(follow({ get: ServerMsg.mail_show }));
  expect(Toast.show).toHaveBeenCalledOnce();
  expect(ComButton.isLocked).toBe(false);
});

it('keeps the answer of a window that has closed, and draws nothing for it', async () => {
  const owner = asker();
  const heard = follow({ get: ServerMsg.mail_show }, owner);
  owner.node.destroy();
  await ended(heard);
  // There is no 'then', the step that draws, because its owner is gone. The data is kept all the
  // same, and 'done' and 'end' still let the rest go on.
  expect(heard).toEqual(['keep', 'done', 'end']);
  expect(views.awaiting.isOn).toBe(false);
});

it('does and pays once what is asked for again after a lost answer, and shows what it gave', async () => {
  play.player.account.stock.diamond = 5000;
  play.enter();
  const summon: Act = { post: ServerMsg.summon_senior, body: { buyType: RecruitBuyType.Diamond, buy10: false } };
  // The server's count; owned() below is the client's. Comparing the two shows whether the client
  // has learned of a payment.
  const stock = () => play.player.account.stock.diamond!;
  const owned = () => GameData.ResourceData.diamond;
  const well = ['keep', 'then', 'done', 'end'];
  // It goes out again by itself.
  play.moods[ServerMsg.summon_senior] = 'cut';
  let heard = follow(summon);
  await ended(heard);
  // The price is measured, not written down: what the server took for one summon, although the
  // line was cut.
  const price = 5000 - stock();
  expect([heard, price > 0, owned()]).toEqual([well, true, stock()]);
  // No answer comes for as long as anybody waits: the next tap is the same wish, whatever was done meanwhile.
  play.moods[ServerMsg.summon_senior] = 'mute';
  heard = follow(summon);
  await ended(heard);
  // The server has been paid twice by now, but the asker was told of a failure and the client
  // still shows one payment.
  expect([heard, 5000 - stock(), owned()]).toEqual([['fail', 'end'], 2 * price, 5000 - price]);
  await ended(follow({ get: ServerMsg.mail_show }));
  // Once another request has got through, the open summon is settled as well, and the client's
  // count catches up with the server's.
  await until(() => Http._ins.waiting === 0);
  expect(owned()).toBe(stock());
  // Changed on the server alone. If the repeated summon just replayed its old answer, the client
  // would show 100 diamonds too many.
  play.player.account.stock.diamond! -= 100;
  play.moods = {};
  heard = follow(summon);
  await ended(heard);
  await until(() => Http._ins.waiting === 0);
  // Still two prices plus the 100: the repeated tap was given the summon that was already paid
  // for. The next one is a new wish and costs a third price.
  expect([heard, 5000 - stock(), owned()]).toEqual([well, 2 * price + 100, stock()]);
  await ended(follow(summon));
  expect(5000 - stock()).toBe(3 * price + 100);
});

it('takes a lost purchase for the same one until other goods stand in its place', async () => {
  enrich(play.player.account);
  play.enter();
  const { smithy_diamond_buy, smithy_silver_buy, smithy_shop_refresh } = ServerMsg;
  // Both buy id 1, but at different paths, so each has a lost purchase of its own.
  const buys: Act[] = [smithy_diamond_buy, smithy_silver_buy].map((post) => ({ post, body: { id: 1 } }));
  for (const buy of buys) {
    play.moods[buy.post!] = 'mute';
    await ended(follow(buy));
  }
  play.moods = {};
  await ended(follow({ post: smithy_shop_refresh }));
  const stock = () => [play.player.account.stock.diamond!, play.player.account.stock.silver!] as const;
  // Read after the refresh, so that whatever this costs does not count as the price of a purchase.
  const [diamonds, silver] = stock();
  for (const buy of buys) await ended(follow(buy));
  // The diamonds stay the same, so that purchase was taken for the one already made. The silver
  // drops: after the refresh, the same id stands for other goods, and buying them is a new
  // purchase.
  expect(stock()).toEqual([diamonds, expect.any(Number)]);
  expect(stock()[1]).toBeLessThan(silver);
});

const recruit = (buy10: boolean): Act => ({
  post: ServerMsg.summon_senior,
  body: { buyType: RecruitBuyType.RecruitRoll, buy10 },
});

it.each([
  [
    'is told of once the line is well',
    'mute',
    { get: ServerMsg.mail_show },
    ['fail', 'end', 'keep', 'then', 'done'],
    10,
  ],
  ['is not done late when it never arrived', 'lost', recruit(false), ['fail', 'end'], 1],
] as const)('what was paid for %s', async (_case, mood, next, told, draws) => {
  enrich(play.player.account);
  play.player.account.stock.recruitRoll = 11;
  play.enter();
  // Both cases begin with ten draws whose answer does not come. With 'mute' the server has done
  // them; with 'lost' it has not heard of them.
  play.moods[ServerMsg.summon_senior] = mood;
  const heard = follow(recruit(true));
  await ended(heard);
  play.moods = {};
  await ended(follow(next));
  await until(() => Http._ins.waiting === 0);
  // In the first case the late answer adds 'keep', 'then' and 'done' after 'end', and the ten
  // draws stand. In the second just the single draw counts; 11 would mean that the lost ten had
  // been made up for later.
  expect([heard, play.player.account.summon.draws]).toEqual([told, draws]);
});

it('takes for another wish what is asked for again when something else has come in between', async () => {
  enrich(play.player.account);
  play.enter();
  const say = async (post: PostPath, body: Act['body'], mood?: Mood) => {
    if (mood) play.moods[post] = mood;
    await ended(follow({ post, body }));
    play.moods = {};
  };
  const troops = [101, 102].map((leader) => ({ troop: { 1: [leader, 201, 202, 0, 0], 2: [], 3: [] } }));
  const [first, second] = troops;
  await say(ServerMsg.arena_modify_troop, first, 'mute');
  await say(ServerMsg.arena_modify_troop, second);
  // The same body as the unanswered first request, but the second troop was set in between. Taken
  // for a repeat, it would be answered without effect and the defence would stay with leader 102.
  await say(ServerMsg.arena_modify_troop, first);
  expect(play.player.account.arena.defend).toEqual(first!.troop);

  const fight = { ...first, p: '', o: '' };
  await say(ServerMsg.double_dan_fight_start, fight);
  await say(ServerMsg.double_dan_fight_end, { ...fight, win: true }, 'mute');
  // A new fight starts between two equal reports of a win. Both wins must count, which brings the
  // stage to 2.
  await say(ServerMsg.double_dan_fight_start, fight);
  await say(ServerMsg.double_dan_fight_end, { ...fight, win: true });
  expect(play.player.account.events.doubleDan.stage).toBe(2);
});

it('tells the server of a flag until it has heard', async () => {
  const { player_set_client_data } = ServerMsg;
  play.moods[player_set_client_data] = 'lost';
  setClientFlag(77, 3);
  await until(() => Http._ins.waiting === 0);
  play.moods = {};
  // Nobody sets the flag again here; it goes out by itself until the server has it.
  await until(() => play.player.account.clientData?.[77] === 3);
  // On, off and on again before the first answer.
  for (const value of [1, 2, 1]) setClientFlag(77, value);
  // The value set last has to win, even though it equals the first one, which may still be on its
  // way.
  await until(() => Http._ins.waiting === 0);
  expect(play.player.account.clientData?.[77]).toBe(1);
});

it('asks for a new countdown with growing pauses, and gives up when there is none', async () => {
  const at: number[] = [];
  let second = 0;
  const refetch = new Refetch(() => {
    at.push(second);
    ask({ get: ServerMsg.fam_show, quiet: true });
  });
  for (second = 0; second < 600; second++) {
    refetch.tick(0);
    // Gives the answer to the quiet question a chance to arrive before the next second begins.
    await until(() => true);
  }
  // The pauses are 2, 3, 5, 9 and 17 seconds, so what is added nearly doubles each time. Asking
  // every second would make 600 requests here; fewer than 13 are allowed.
  expect(at.slice(0, 6)).toEqual([0, 2, 5, 10, 19, 36]);
  const asked = at.length;
  expect(asked).toBeLessThan(13);
  // A countdown that runs again ends the long pause, so the next zero asks at once.
  refetch.tick(5);
  refetch.tick(0);
  expect(at.length).toBe(asked + 1);
});

it('ends every jump, also when the server has nothing to say', async () => {
  for (const path of Object.values(ServerMsg)) if (typeof path === 'string') play.moods[path] = 'bare';
  // Windows that open without their data may complain; the jump ends all the same.
  setErrorReporter(() => undefined);
  for (let type = 1; type <= 29; type++) {
    let isOver = false;
    gotoView(type, () => (isOver = true));
    await until(() => isOver, `the end of jump ${type}`);
    // Awaited apart from the jump's callback, since the mask over the taps may be released after
    // it.
    await until(() => !views.clickMask.isOn, `free taps after jump ${type}`);
    // Clears away what the jump has opened, so that the next one does not find its window open
    // already.
    views.destroyAllView();
    stage.step(0);
  }
}, 90_000);
