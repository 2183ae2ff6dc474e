import type { Amounts } from '../../src/data/state';
import type { Wording } from '../refuse';

interface Letter {
  title: Wording;
  content: Wording;
}

/** Mails that the server writes. */
export const letters = {
  welcome: {
    title: ['Welcome to the Lantern Coast!', '欢迎来到灯火海岸！'],
    content: [
      'Captain,\n\nthe harbor is glad to have you. The Murk has crept closer again, and the lamps need somebody who does not mind the dark.\n\nTake this. It is not much, but it is dry.\n\nThe people of Lamp Harbor',
      '队长：\n\n港口的大家很高兴见到你。暗雾又近了一些，灯火需要不怕黑的人来守护。\n\n收下这份心意吧。东西不多，但都是干的。\n\n灯火港的居民们',
    ],
  },
  darkDoor: {
    title: ['Gate of Darkness: your rank', '黑暗之门：排名奖励'],
    content: [
      'Captain,\n\nthe Quartermaster has counted the demons twice. Here is what your place is worth.',
      '队长：\n\n军需官把恶魔数了两遍。这是你的名次应得的奖励。',
    ],
  },
  hunt: {
    title: ['Velk Trial: ranking reward', '公会试炼：排名奖励'],
    content: [
      'Captain,\n\nthe beast has gone back to the deep to lick its wounds. Here is your share of what your Velk has earned.',
      '队长：\n\n巨兽回到深海舔伤口去了。这是你的公会赢得的奖励中属于你的那一份。',
    ],
  },
  warGuild: {
    title: ['Canyon Clash: rank of your Velk', '峡谷争锋：公会排名奖励'],
    content: [
      'Captain,\n\nthe dust in the canyon has settled, and your Velk still stands. Here is your share.',
      '队长：\n\n峡谷里的尘埃已经落定，你的公会依然屹立。这是属于你的一份。',
    ],
  },
  warPerson: {
    title: ['Canyon Clash: your rank', '峡谷争锋：个人排名奖励'],
    content: [
      'Captain,\n\nsomebody has to hold the hill, and this week it was often you. Here is what your place is worth.',
      '队长：\n\n总得有人守住高地，而这周常常是你。这是你的名次应得的奖励。',
    ],
  },
  tournament: {
    title: ["Poseidon's Ruins: placing reward", '海神遗迹：名次奖励'],
    content: [
      'Captain,\n\nthe fleets have come home, some of them in one piece. This is your share of what your Velk has won.',
      '队长：\n\n舰队已经返航，有些还是完整的。这是你的公会赢得的奖励中属于你的那一份。',
    ],
  },
  storm: {
    title: ['Storm Battlefield: your rewards', '风暴战场：赛季奖励'],
    content: [
      'Captain,\n\nthe storm has blown itself out. Here is what your place on the board is worth, and whatever you had not claimed of your grades.',
      '队长：\n\n风暴已经平息。这是你的名次应得的奖励，以及尚未领取的段位奖励。',
    ],
  },
  hall: {
    title: ['Challenge Hall: your rank', '挑战大厅：排名奖励'],
    content: [
      'Captain,\n\nthe guest of the night fair is still rubbing the spot. Here is what your blow was worth.',
      '队长：\n\n夜市的贵客还在揉着挨打的地方。这是你那一击应得的奖励。',
    ],
  },
  trial: {
    title: ['Hero Trial: your rank', '英雄试炼：排名奖励'],
    content: [
      'Captain,\n\nthe judges have compared the bruises. Here is what your place is worth.',
      '队长：\n\n裁判们比较过淤青了。这是你的名次应得的奖励。',
    ],
  },
  cave: {
    title: ['The cave: your rank', '洞窟探险：排名奖励'],
    content: [
      'Captain,\n\nfew have gone as deep this week, and fewer have come back up. Here is what your place is worth.',
      '队长：\n\n这一周很少有人走得这么深，能回来的更少。这是你的名次应得的奖励。',
    ],
  },
  leftovers: {
    title: ['You left this behind', '你落下的奖励'],
    content: [
      'Captain,\n\nthe stalls were taken down before you had picked up your prizes. They are yours, so here they are.',
      '队长：\n\n摊位收起时，你还没来得及领走奖励。它们本就属于你，现在寄给你。',
    ],
  },
} satisfies Record<string, Letter>;

export const welcomeGift: Amounts = { diamond: 500, recruitRoll: 5, gold_1: 3, exp_1: 3 };

/** The notice board, newest first. */
export const notices: (Letter & { templateId: number })[] = [
  {
    templateId: 1,
    title: ['The lamps are lit', '灯火已点亮'],
    content: [
      'The road from Lamp Harbor to the Heart of the Murk is open: ten chapters, and five harder ways to walk them.',
      '从灯火港到暗雾之心的道路已经开启：十个章节，还有五种更难的走法。',
    ],
  },
  {
    templateId: 2,
    title: ['Mind the gulls', '小心海鸥'],
    content: [
      'They look harmless. They are not. Put somebody sturdy in front and somebody with a long reach behind.',
      '它们看起来人畜无害，其实不然。前排放个结实的，后排放个打得远的。',
    ],
  },
];

/** Redeem codes, each once for every player. */
export const codes: Record<string, Amounts> = {
  LANTERN: { diamond: 200, recruitRoll: 2 },
  LAMPOIL: { exp_2: 2, gold_2: 2 },
};
