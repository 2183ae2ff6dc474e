/*
 * Rewards and tasks for players who arrive from other platforms, with community visits, a review
 * and a survey after them. It is plain data, built once when the module loads; two small helpers
 * turn short notes into full rows. An Amounts object maps an item to its number, and gift splits
 * it wherever a row wants two lists instead.
 */
import type { Amounts } from '../../src/data/state';
import type { AlipayGiftsRow, DouyinGiftsRow, GameClubMonthTasksRow, GameClubTasksRow } from '../../src/data/tables';
import type { Wording } from '../refuse';

/**
 * Keys and values come out in the same order, so each number belongs to the item at the same
 * index: { diamond: 100, gold_1: 2 } becomes ['diamond', 'gold_1'] and [100, 2].
 */
const gift = (rewards: Amounts) => ({ rewardType: Object.keys(rewards), rewardValue: Object.values(rewards) });

/** For a shortcut, a visit through the sidebar, the day's start from the shortcut, and the day's recording. */
export const douyinGifts: DouyinGiftsRow[] = [
  gift({ diamond: 200 }),
  gift({ diamond: 100, gold_1: 2 }),
  gift({ diamond: 30, exp_1: 1, bread: 10 }),
  gift({ diamond: 50 }),
];
/** For a place on the home page, and a visit through the game centre. */
export const alipayGifts: AlipayGiftsRow[] = [
  gift({ diamond: 200, recruitRoll: 1, gold_1: 2 }),
  gift({ diamond: 100, exp_1: 2, bread: 20 }),
];

/**
 * Fills in what the tasks share. The last argument is spread at the end and wins over these
 * defaults, which is how task 1 gets isDaily 0.
 */
const clubTask = (
  id: number,
  taskDescribe: string,
  taskValue: number,
  taskScore: number,
  rewardValue: number,
  more: Partial<GameClubTasksRow> = {},
): GameClubTasksRow => ({
  id,
  taskDescribe,
  taskValue,
  taskScore,
  rewardValue,
  rewardType: 'diamond',
  isDaily: 1,
  ifLink: 0,
  ...more,
});
/**
 * Tasks 3 and 4 share one text key and differ in taskValue, so only the id tells them apart.
 */
export const gameClubTasks: GameClubTasksRow[] = [
  clubTask(1, 'CLUB_TASK_1', 1, 0, 100, { isDaily: 0 }),
  clubTask(2, 'CLUB_TASK_2', 1, 10, 20),
  clubTask(3, 'CLUB_TASK_3', 1, 10, 20),
  clubTask(4, 'CLUB_TASK_3', 3, 20, 30),
];
/**
 * The index picks the second item: gold_2 at 100 and 600, recruitRoll at 300 and 1000. Both
 * amounts grow with it, so 1000 gives 400 diamonds and 4 recruitRoll.
 */
export const gameClubMonthTasks: GameClubMonthTasksRow[] = [100, 300, 600, 1000].map((score, i) => ({
  id: i + 1,
  score,
  rewardType: i % 2 ? ['diamond', 'recruitRoll'] : ['diamond', 'gold_2'],
  rewardValue: [100 * (i + 1), i + 1],
}));

/** The pages where players meet; what a visit is worth. */
export const communities: Record<string, Amounts> = {
  facebook: { diamond: 100, gold_1: 2 },
  discord: { diamond: 100, exp_1: 2 },
};
export const reviewRewards: Amounts = { diamond: 150, recruitRoll: 1 };
export const surveyRewards: Amounts = { diamond: 200, recruitRoll: 2 };

const QuestionKind = { one: 1, several: 2, text: 3 } as const;

interface Question {
  type: (typeof QuestionKind)[keyof typeof QuestionKind];
  question: Wording;
  /**
   * Left out for a text question, which has nothing to choose from.
   */
  answer?: Wording[];
}
export const survey: Question[] = [
  {
    type: QuestionKind.one,
    question: ['How did you find your way to the Lantern Coast?', '你是怎么来到灯火海岸的？'],
    answer: [
      ['A friend showed me the lights', '朋友带我来看灯火'],
      ['I saw a picture of it', '被一张图吸引来的'],
      ['I took a wrong turn in the fog', '在雾里走错了路'],
    ],
  },
  {
    type: QuestionKind.several,
    question: ['What do you come back for?', '是什么让你一直回来玩？'],
    answer: [
      ['The story and its battles', '剧情和战斗'],
      ['Collecting heroes', '收集英雄'],
      ['The arena', '竞技场'],
      ['Fishing, honestly', '说实话，是钓鱼'],
    ],
  },
  {
    type: QuestionKind.one,
    question: ['How hard are the battles?', '战斗难度如何？'],
    answer: [
      ['Too easy', '太简单了'],
      ['Just right', '刚刚好'],
      ['My heroes need a vacation', '我的英雄们需要放假'],
    ],
  },
  { type: QuestionKind.text, question: ['What should the harbor build next?', '港口接下来应该建些什么？'] },
];
