/*
 * Holds the words and gifts that the server hands to players: mails for rankings and leftovers,
 * the notices, a welcome gift and the redeem codes. Texts come as pairs, English first and Chinese
 * second, and stay in both languages until somebody picks one for the reader. The letters carry no
 * amounts, so whoever sends one has to supply the rewards separately. Gifts are maps from item key
 * to amount, with the keys of the item catalogue. A code such as LAMPOIL therefore gives two
 * bottles and two purses of eight hours each, which is 16 idle hours of exp and 16 of gold.
 */
import type { Amounts } from '../../src/data/state';
import type { Wording } from '../refuse';

/**
 * The shape shared by mails and notices; a notice adds a template id. The mails are checked
 * against it with satisfies instead of a type annotation, so a letter without a title or content
 * doesn't compile, and yet the exact names of the letters stay known to the type checker. A
 * misspelt letter name is then an error where it is used.
 */
interface Letter {
  title: Wording;
  content: Wording;
}

/** Mails that the server writes. */
export const letters = {
  welcome: {
    title: ['Welcome to the Lantern Coast!', '欢迎来到灯火海岸！'],
    content: [
      "Captain,\n\nThe harbor is glad to have you. The Murk has crept closer again, and the lamps need somebody who doesn't mind the dark.\n\nTake this. It isn't much, but it's dry.\n\nThe people of Lamp Harbor",
      '队长：\n\n港口的大家很高兴见到你。暗雾又近了一些，灯火需要不怕黑的人来守护。\n\n收下这份心意吧。东西不多，好在没泡水。\n\n灯港全体居民',
    ],
  },
  darkDoor: {
    title: ['Gate of Darkness: your rank', '黑暗之门：排名奖励'],
    content: [
      'Captain,\n\nThe Quartermaster has counted the demons twice. Here is what your place is worth.',
      '队长：\n\n军需官把恶魔数了两遍，错不了。排名奖励在此，请收好。',
    ],
  },
  hunt: {
    title: ['Velk Trial: ranking reward', '公会试炼：排名奖励'],
    content: [
      'Captain,\n\nThe beast has gone back to the deep to lick its wounds. Here is your share of what your Velk has earned.',
      '队长：\n\n巨兽回深海舔伤口去了。公会赢来的奖励，这是你的那一份。',
    ],
  },
  warGuild: {
    title: ['Canyon Clash: rank of your Velk', '峡谷争锋：公会排名奖励'],
    content: [
      'Captain,\n\nThe dust in the canyon has settled, and your Velk still stands. Here is your share.',
      '队长：\n\n峡谷里尘埃落定，你的公会依然屹立。这是你的那一份奖励。',
    ],
  },
  warPerson: {
    title: ['Canyon Clash: your rank', '峡谷争锋：个人排名奖励'],
    content: [
      'Captain,\n\nSomebody has to hold the hill, and this week it was often you. Here is what your place is worth.',
      '队长：\n\n高地总得有人守，而这一周，守在那儿的常常是你。排名奖励在此，请收好。',
    ],
  },
  warGains: {
    title: ['Canyon Clash: what you held', '峡谷争锋：驻守收益'],
    content: [
      'Captain,\n\nYou left the canyon in a hurry. This is what your battlefields had brought by then.',
      '队长：\n\n你走得匆忙。这是你驻守战场到那时为止的收益，请收好。',
    ],
  },
  tournament: {
    title: ["Poseidon's Ruins: placing reward", '海神遗迹：名次奖励'],
    content: [
      'Captain,\n\nThe fleets have come home, some of them in one piece. This is your share of what your Velk has won.',
      '队长：\n\n舰队返航了，有几艘还挺完整。公会赢来的奖励，这是你的那一份。',
    ],
  },
  storm: {
    title: ['Storm Battlefield: your rewards', '风暴战场：赛季奖励'],
    content: [
      "Captain,\n\nThe storm has blown itself out. Here is what your place on the board is worth, plus the grade rewards you hadn't claimed yet.",
      '队长：\n\n风暴平息了。排名奖励在此，没来得及领的段位奖励也一并奉上。',
    ],
  },
  hall: {
    title: ['Challenge Hall: your rank', '挑战大厅：排名奖励'],
    content: [
      'Captain,\n\nThe guest of the Night Fair is still rubbing the spot. Here is what your blow was worth.',
      '队长：\n\n夜市的贵客还在揉你打中的地方。排名奖励在此，请收好。',
    ],
  },
  trial: {
    title: ['Hero Trial: your rank', '英雄试炼：排名奖励'],
    content: [
      'Captain,\n\nThe judges have compared the bruises. Here is what your place is worth.',
      '队长：\n\n裁判们数完了大家身上的淤青。排名奖励在此，请收好。',
    ],
  },
  cave: {
    title: ['The cave: your rank', '洞穴探险：排名奖励'],
    content: [
      'Captain,\n\nFew have gone as deep this week, and fewer have come back up. Here is what your place is worth.',
      '队长：\n\n这一周，没几个人走到这么深，走得回来的更少。排名奖励在此，请收好。',
    ],
  },
  leftovers: {
    title: ['You left this behind', '你落下的奖励'],
    content: [
      'Captain,\n\nThe stalls were taken down before you had picked up your prizes. They are yours, so here they are.',
      '队长：\n\n摊子都收了，你的奖品还没领。给你寄来了，请收好。',
    ],
  },
} satisfies Record<string, Letter>;

/**
 * Kept apart from the welcome letter, whose text says "Take this" without naming anything, so the
 * amounts can change without touching either translation. The purses and bottles hold two idle
 * hours each: three of them are worth six hours of gold and six of exp.
 */
export const welcomeGift: Amounts = { diamond: 500, recruitRoll: 5, gold_1: 3, exp_1: 3 };

/** The notice board, newest first. */
export const notices: (Letter & { templateId: number })[] = [
  {
    templateId: 1,
    title: ['The lamps are lit', '灯火已点亮'],
    content: [
      'The road from Lamp Harbor to the Heart of the Murk is open: ten chapters, and five harder ways to walk them.',
      '从灯港到暗雾之心的路已经打通：共十章，另有五种更难的走法。',
    ],
  },
  {
    templateId: 2,
    title: ['Mind the gulls', '小心海鸥'],
    content: [
      "They look harmless. They aren't. Put somebody sturdy in front and somebody with a long reach behind.",
      '它们看起来人畜无害，其实不然。前排放个结实的，后排放个打得远的。',
    ],
  },
];

/** Redeem codes, each once for every player. */
export const codes: Record<string, Amounts> = {
  LANTERN: { diamond: 200, recruitRoll: 2 },
  LAMPOIL: { exp_2: 2, gold_2: 2 },
};
