/** What lies around the game: gifts of the hosts, the community's house and the game club. */
import { ServerMsg } from '../../src/data/ServerMsg';
import type { Amounts, GameClubInfo } from '../../src/data/state';
import type { Account } from '../accounts/Account';
import {
  alipayGifts,
  communities,
  douyinGifts,
  gameClubMonthTasks,
  gameClubTasks,
  reviewRewards,
  survey,
  surveyRewards,
} from '../content/community';
import { amountsOf } from '../content/series';
import { demand, inLanguage } from '../refuse';
import { usedToday, useToday } from '../rules/calendar';
import { isChestTaken, openClubChests, takeClubChest } from '../rules/gameClub';
import { grant } from '../rules/stock';
import type { Routes, Turn } from '../Turn';

type Gift = { rewardType: string[]; rewardValue: number[] };

/** Each reward of the house, the club or a host is given once. */
function once({ me }: Turn, name: string, rewards: Amounts) {
  // One list holds the names of all that is given once: hosts' gifts, community types, 'review',
  // 'survey' and the club's single tasks. A new name must differ from all of these, or taking one
  // would bar the other.
  const { taken } = me.community;
  demand(!taken.includes(name), 'claimed');
  taken.push(name);
  return { rewards: grant(me, rewards) };
}
/**
 * The name decides what counts as the same gift. Two hosts use 'desktop' and 'sidebar', so an
 * account that took the gift from one cannot take its counterpart from the other.
 */
const onceEver =
  (name: string, { rewardType, rewardValue }: Gift) =>
  (turn: Turn) =>
    once(turn, name, amountsOf(rewardType, rewardValue));
const onceADay =
  (name: string, { rewardType, rewardValue }: Gift) =>
  ({ me }: Turn) => {
    // useToday counts this use and returns how many came before it, so 0 means the first one
    // today.
    demand(useToday(me, name) === 0, 'claimed');
    return { rewards: grant(me, amountsOf(rewardType, rewardValue)) };
  };

/** Which of the hosts' gifts were taken, as the client's own flags. */
export const hostGifts: Record<string, (me: Account) => number> = {
  desktop: (me) => Number(me.community.taken.includes('desktop')),
  sidebar: (me) => Number(me.community.taken.includes('sidebar')),
  dayDesk: (me) => Number(usedToday(me, 'dayDesk') > 0),
  dayVideo: (me) => Number(usedToday(me, 'dayVideo') > 0),
  homePageDot: (me) => Number(!me.community.isOnHomePage),
};

// The community's house

const communityPart = ({ me }: Turn) => {
  // Status 3 is taken, 2 visited with the reward waiting, 1 not visited yet. Taken is tested first
  // because a type stays in visited after its reward was given.
  const { taken, visited } = me.community;
  const list = Object.entries(communities).map(([type, rewards]) => ({
    type,
    rewards,
    status: taken.includes(type) ? 3 : visited.includes(type) ? 2 : 1,
    url: '',
  }));
  return { unlock: true, dot: list.some(({ status }) => status === 2), list };
};

const storeReview = ({ me }: Turn) => {
  const { reviewed, taken } = me.community;
  const waits = reviewed && !taken.includes('review');
  // The part stays unlocked until the reward is taken: before the review because it is still to be
  // done, afterwards because the reward waits.
  return { unlock: !reviewed || waits, dot: waits, status: reviewed ? 2 : 1, rewards: reviewRewards };
};

const question = ({ me, language }: Turn) => {
  // Missing answers mean that the survey was not begun, while an empty list means that it was. The
  // length is the index of the next question: after 2 answers that is survey[2], shown with the id
  // 3. Past the last question next is undefined, which makes the survey over and leaves out
  // questionInfo.
  const { answers, taken } = me.community;
  const at = answers?.length ?? 0;
  const next = survey[at];
  const isOver = !!answers && !next;
  return {
    unlock: !taken.includes('survey'),
    dot: isOver && !taken.includes('survey'),
    status: !answers ? 1 : isOver ? 3 : 2,
    rewards: surveyRewards,
    questionInfo: answers &&
      next && {
        nextQuestionId: at + 1,
        type: next.type,
        question: inLanguage(next.question, language),
        answer: next.answer?.map((text) => inLanguage(text, language)) ?? [],
        isLast: at === survey.length - 1,
      },
  };
};

function house(turn: Turn) {
  // Each part carries its own dot, and the dot of the house is lit when one of them is.
  const parts = { community: communityPart(turn), storeReview: storeReview(turn), question: question(turn) };
  return {
    ...parts,
    // Accounts are bound by the native apps' publisher.
    bindAccount: { unlock: false, dot: false, url: '' },
    vornHouseDot: Number(Object.values(parts).some(({ dot }) => dot)),
  };
}
/** Something waits in the community's house. */
export const houseDot = (turn: Turn) => ({ vornHouseDot: house(turn).vornHouseDot });

const communityOf = ({ form }: Turn) => {
  const type = form.text('type');
  // Object.hasOwn takes only the table's own keys; with the in operator an inherited name such as
  // "toString" would pass too.
  demand(Object.hasOwn(communities, type), 'malformed');
  return type;
};

// The game club

/** The state under a task's name; what the players do in the club is known to their host alone. */
const clubKey = (id: number) => `clubTask${id}`;
/**
 * Daily tasks are looked up in the day's counters and so open again by themselves; the others stay
 * in the lasting list.
 */
const isTaskTaken = (me: Account, id: number, isDaily: number) =>
  isDaily ? usedToday(me, clubKey(id)) > 0 : me.community.taken.includes(clubKey(id));

/**
 * Progress is all or nothing: a member of the club has the full value of each task, anybody else
 * 0. With a taskValue of 5 the client sees 5 of 5 or 0 of 5.
 */
export function gameClubInfo(me: Account): GameClubInfo {
  const { isInClub, clubScore } = me.community;
  return {
    taskInfo: Object.fromEntries(
      gameClubTasks.map(({ id, taskValue, isDaily }) => [
        clubKey(id),
        { nowCnt: isInClub ? taskValue : 0, needCnt: taskValue, got: Number(isTaskTaken(me, id, isDaily)) },
      ]),
    ),
    score: clubScore,
    scoreGot: Object.fromEntries(gameClubMonthTasks.filter(({ id }) => isChestTaken(me, id)).map(({ id }) => [id, 1])),
    link: '',
    postInfo: [],
  };
}

export const community = {
  [ServerMsg.douyin_desktop]: onceEver('desktop', douyinGifts[0]!),
  [ServerMsg.douyin_sidebar]: onceEver('sidebar', douyinGifts[1]!),
  [ServerMsg.douyin_day_desk]: onceADay('dayDesk', douyinGifts[2]!),
  [ServerMsg.douyin_day_video]: onceADay('dayVideo', douyinGifts[3]!),
  [ServerMsg.alipay_home]: onceEver('desktop', alipayGifts[0]!),
  [ServerMsg.alipay_return]: onceEver('sidebar', alipayGifts[1]!),
  /** Asked when the player comes back from the host's home page: he has been there now. */
  [ServerMsg.alipay_home_status]({ me }) {
    me.community.isOnHomePage = true;
  },

  [ServerMsg.vorn_house_show]: house,
  [ServerMsg.vorn_house_goto_community](turn) {
    const type = communityOf(turn);
    const { visited } = turn.me.community;
    // The list holds each type once, however often the player goes there. This visit is what lets
    // the reward be claimed.
    if (!visited.includes(type)) visited.push(type);
    return { community: communityPart(turn), ...houseDot(turn) };
  },
  [ServerMsg.vorn_house_got_community_rewards](turn) {
    const type = communityOf(turn);
    demand(turn.me.community.visited.includes(type), 'notDone');
    // The order of the properties counts: once writes the name into taken first, so the state and
    // the dot after it already show the reward as given.
    return { ...once(turn, type, communities[type]!), community: communityPart(turn), ...houseDot(turn) };
  },
  [ServerMsg.vorn_house_finish_store_review](turn) {
    turn.me.community.reviewed = true;
    return { storeReview: storeReview(turn) };
  },
  [ServerMsg.vorn_house_got_store_review_rewards](turn) {
    demand(turn.me.community.reviewed, 'notDone');
    return { ...once(turn, 'review', reviewRewards), storeReview: storeReview(turn), ...houseDot(turn) };
  },
  [ServerMsg.vorn_house_start_question](turn) {
    // Starting again keeps the answers given so far, so the survey goes on where it was left.
    turn.me.community.answers ??= [];
    return { question: question(turn) };
  },
  [ServerMsg.vorn_house_answer_question](turn) {
    const { answers } = turn.me.community;
    // This keeps the answers from growing past the survey; the claim of the reward relies on it
    // when it asks for exactly the same length.
    demand(answers && answers.length < survey.length, 'notDone');
    // A longer answer is cut to 500 characters rather than refused.
    answers.push(turn.form.text('answer').slice(0, 500));
    return { question: question(turn) };
  },
  [ServerMsg.vorn_house_got_question_rewards](turn) {
    demand(turn.me.community.answers?.length === survey.length, 'notDone');
    return { ...once(turn, 'survey', surveyRewards), question: question(turn), ...houseDot(turn) };
  },

  /** The host's report is sealed for a server of the publisher; here it only says that the player has a club. */
  [ServerMsg.game_club_show]({ me }) {
    me.community.isInClub = true;
    return { gameClubInfo: gameClubInfo(me) };
  },
  [ServerMsg.game_club_task](turn) {
    const { me, form } = turn;
    // The client sends the name under which gameClubInfo listed the task, such as "clubTask3", not
    // the bare id.
    const row = gameClubTasks.find(({ id }) => clubKey(id) === form.text('task'));
    demand(row, 'malformed');
    demand(me.community.isInClub, 'notDone');
    demand(!isTaskTaken(me, row.id, row.isDaily), 'claimed');
    // The mark goes where isTaskTaken looks for it, so the two have to agree on daily and single
    // tasks.
    if (row.isDaily) useToday(me, clubKey(row.id));
    else me.community.taken.push(clubKey(row.id));
    // The score grows only through tasks, after all three checks, and is shown to the client as
    // the club's score.
    me.community.clubScore += row.taskScore;
    return { rewards: grant(me, { [row.rewardType]: row.rewardValue }), gameClubInfo: gameClubInfo(me) };
  },
  [ServerMsg.game_club_score]({ me, form }) {
    const id = form.whole('id', 1);
    // The order picks the answer: a chest already taken is reported as claimed before it is asked
    // whether it is open.
    demand(!isChestTaken(me, id), 'claimed');
    demand(openClubChests(me).includes(id), 'notDone');
    // takeClubChest runs before gameClubInfo is built, so scoreGot can already show this chest.
    return { rewards: grant(me, takeClubChest(me, id)), gameClubInfo: gameClubInfo(me) };
  },
} satisfies Routes;
