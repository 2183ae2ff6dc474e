/*
 * Holds the numbers, texts and rewards of guild life: founding and joining, chests, the sign-in
 * draw, the hunt and the chatter. Short lists are mapped into table rows whose ids come from their
 * position, so putting an entry in the middle renumbers all that follow. For the hunt, beastOn
 * picks a row by the day and huntBoss turns that row into the enemy to fight. The level of a
 * damage box is also what huntBox takes to work out its contents.
 */
import type { Amounts } from '../../src/data/state';
import type {
  GuildAskBoxsRow,
  GuildHuntingBosssRow,
  GuildHuntingRankRewardsRow,
  GuildHuntingRewardsRow,
  GuildJoinLimitsRow,
  GuildSignDrawsRow,
} from '../../src/data/tables';
import type { Wording } from '../refuse';
import { listed } from './series';
import type { Enemy } from './stages';

export const JoinType = { auto: 1, application: 2, closed: 3 } as const;
export const Post = { master: 1, elite: 2, member: 3 } as const;

export const BADGES = 14;
export const TOP_GRADE = 20;
/**
 * From 20 members at grade 1 to 58 at TOP_GRADE.
 */
export const membersLimit = (grade: number): number => 18 + 2 * grade;
/** Badges that lead to the next level. */
export const needMedal = (grade: number): number => 200 + 150 * (grade - 1);

/** What the members earn for their guild. */
export const medalsFor = { sign: 10, firstHunt: 20, help: 2, captainADay: 12 };

/**
 * A guild's level points at one of these ids and is no team level itself: level 9 stands for team
 * level 60.
 */
export const guildJoinLimits: GuildJoinLimitsRow[] = [1, 10, 15, 20, 25, 30, 40, 50, 60, 80].map((teamLevel, i) => ({
  id: i + 1,
  teamLevel,
}));

interface FoundedGuild {
  name: string;
  icon: number;
  /**
   * Must lie between 1 and TOP_GRADE, as the limits above are straight formulas that do not check
   * it.
   */
  grade: number;
  /**
   * One of the JoinType numbers.
   */
  verify: number;
  /** Id of a row of the join limits. */
  level: number;
  /**
   * English first, then Chinese, as in the talk further down.
   */
  notice: Wording;
}

/** The guilds of every zone that its captains have founded, the strongest first. */
export const foundedGuilds: FoundedGuild[] = [
  {
    name: 'Tidebreakers',
    icon: 9,
    grade: 16,
    verify: JoinType.closed,
    level: 9,
    notice: ['We were here before the fog, and we will be here after it.', '雾来之前我们就在，雾散之后我们还在。'],
  },
  {
    name: 'Storm Petrels',
    icon: 8,
    grade: 14,
    verify: JoinType.application,
    level: 8,
    notice: [
      'Hunt every day, sleep when it is calm. It is never calm.',
      '每天打巨兽，等风平浪静再睡。可惜海上从没静过。',
    ],
  },
  {
    name: 'Night Herring',
    icon: 11,
    grade: 12,
    verify: JoinType.application,
    level: 7,
    notice: ['Small fish, large numbers.', '鱼虽小，数量多。'],
  },
  {
    name: 'Reef Wardens',
    icon: 5,
    grade: 11,
    verify: JoinType.application,
    level: 6,
    notice: ['Mind the reef. The reef minds you.', '留心暗礁，暗礁也在留心你。'],
  },
  {
    name: 'Last Lantern',
    icon: 7,
    grade: 9,
    verify: JoinType.auto,
    level: 5,
    notice: ['As long as one lamp burns, we have a home.', '只要还有一盏灯亮着，我们就有家。'],
  },
  {
    name: 'Moonfishers',
    icon: 6,
    grade: 8,
    verify: JoinType.application,
    level: 4,
    notice: ['Patience, bait, and good company.', '耐心、鱼饵，还有好伙伴。'],
  },
  {
    name: 'Salty Knots',
    icon: 3,
    grade: 7,
    verify: JoinType.auto,
    level: 3,
    notice: ["Tie your own boots. We'll help with the rest.", '鞋带自己系，别的我们帮。'],
  },
  {
    name: 'Foghorn Choir',
    icon: 12,
    grade: 6,
    verify: JoinType.auto,
    level: 2,
    notice: ['Loud, out of tune, always on time for the hunt.', '又吵又走调，但打巨兽从不迟到。'],
  },
  {
    name: 'Barnacle Club',
    icon: 4,
    grade: 5,
    verify: JoinType.auto,
    level: 2,
    notice: ['Once you are in, you stick.', '进来就粘住，赶都赶不走。'],
  },
  {
    name: 'Driftwood',
    icon: 13,
    grade: 4,
    verify: JoinType.application,
    level: 1,
    notice: ['Washed up together.', '一起被冲上岸的。'],
  },
  {
    name: 'Gull & Anchor',
    icon: 2,
    grade: 3,
    verify: JoinType.auto,
    level: 1,
    notice: ['Newcomers welcome. Hide your sandwiches.', '欢迎新人。三明治请藏好。'],
  },
  { name: 'Lamplighters', icon: 1, grade: 2, verify: JoinType.auto, level: 1, notice: ['', ''] },
];
/** Every tenth captain belongs to nobody and may join a player's guild. */
export const CAPTAINS_A_GUILD = 9;

/** Chests that the members open together. */
export const askBoxes: { need: number; weight: number; rewards: Amounts }[] = [
  { need: 3, weight: 50, rewards: { velkCoin: 40, gold: 5000 } },
  { need: 4, weight: 30, rewards: { velkCoin: 60, exp: 8000 } },
  { need: 6, weight: 15, rewards: { velkCoin: 90, diamond: 30 } },
  { need: 8, weight: 5, rewards: { velkCoin: 150, diamond: 80, recruitRoll: 1 } },
];
/**
 * The weight stays behind in askBoxes and is not part of the rows. Id 1 is the first chest, so a
 * lookup in askBoxes by id has to subtract 1.
 */
export const guildAskBoxs: GuildAskBoxsRow[] = askBoxes.map(({ need, rewards }, i) => ({
  id: i + 1,
  need,
  ...listed(rewards),
}));
export const ASK_PAUSE_SECONDS = 3600;
/** A captain comes to help this often. */
export const HELP_PAUSE_SECONDS = 90;

/**
 * The weights add up to 100, so each reads as a percentage: 4 for the diamonds, 40 for the gold.
 * Changing one alone shifts the share of all the others.
 */
export const guildSignDraws: GuildSignDrawsRow[] = [
  { latticeType: 'diamond', num: 100, weight: 4 },
  { latticeType: 'recruitRoll', num: 1, weight: 8 },
  { latticeType: 'velkCoin', num: 100, weight: 20 },
  { latticeType: 'shareDebris1', num: 5, weight: 28 },
  { latticeType: 'gold_1', num: 2, weight: 40 },
];

/**
 * Icons, skills and effects run side by side: the same index in each belongs to one skill, so all
 * three need the same length.
 */
interface Beast {
  id: number;
  name: string;
  icons: string[];
  /** Text keys of its skills, and of what they do. */
  skills: string[];
  effects: string[];
}

/** All of them rage the more, the more they are hurt. */
const beastOf = (id: number, icons: string[]): Beast => ({
  id,
  name: `HERO_NAME_${id}`,
  icons: ['wave-strike', ...icons],
  skills: ['GUILD_80', `BEAST_${id}_1`, `BEAST_${id}_3`],
  effects: ['GUILD_83', `BEAST_${id}_2`, `BEAST_${id}_4`],
});

/** The beasts of the hunt; another one surfaces every morning. */
const beasts: Beast[] = [
  {
    id: 601,
    name: 'GUILD_79',
    icons: ['wave-strike', 'swallow', 'fog'],
    skills: ['GUILD_80', 'GUILD_81', 'GUILD_82'],
    effects: ['GUILD_83', 'GUILD_84', 'GUILD_86'],
  },
  beastOf(602, ['crab-claw', 'cracked-shield']),
  beastOf(604, ['lightning-storm', 'feather']),
  beastOf(603, ['swamp', 'poison-cloud']),
  beastOf(605, ['fangs', 'wolf-howl']),
];
/**
 * The position in beasts sets both bossSort and the day of a beast, not its id: 604 stands before
 * 603 and so comes third. The reward list names the kinds of goods that huntBox can give; a new
 * kind there has to be added here by hand.
 */
export const guildHuntingBosss: GuildHuntingBosssRow[] = beasts.map(({ id, name, icons, skills, effects }, i) => ({
  bossSort: i + 1,
  uuid: id,
  bossName: name,
  heroId: [id],
  bossBodyRatio: 1.4,
  reward: ['velkCoin', 'exp', 'shareDebris1', 'shareDebris2', 'diamond'],
  skillIcon: icons,
  bossSkillName: skills,
  bossSkillDescription: effects,
}));
/** The beast of a day. */
export const beastOn = (day: number): GuildHuntingBosssRow => guildHuntingBosss[day % guildHuntingBosss.length]!;
/** The beast's life grows with its hunters: so much for each point of their power that no hunt is long enough. */
export const HUNT_LIFE = 80;
/**
 * The beast fights alone, and its heroId list has just the one entry that is read here. Level,
 * quality and strength are the same for every beast; the life that grows with the hunters is not
 * set here but follows from HUNT_LIFE.
 */
export const huntBoss = ({ heroId }: GuildHuntingBosssRow): Enemy[] => [
  { uuid: heroId[0]!, level: 40, star: 0, quality: 3, strength: 1 },
];

/**
 * Written in thousands, so the first box asks for 2000 damage and the twelfth for 5,000,000. They
 * must keep rising, since the position gives the box its level.
 */
const thresholds = [2, 5, 10, 20, 40, 80, 150, 300, 600, 1200, 2500, 5000].map((thousands) => thousands * 1000);
/**
 * The boxlevel goes into huntBox. Level 4 holds 35 velkCoin, 3200 exp, 2 shareDebris1, 1
 * shareDebris2 and 10 diamonds; level 3 holds only 30 velkCoin and 2400 exp, because the extras
 * come with even levels and with multiples of 4.
 */
export const guildHuntingRewards: GuildHuntingRewardsRow[] = thresholds.map((damageValue, i) => ({
  boxlevel: i + 1,
  damageValue,
}));
/** What a box holds; each is opened once a day. */
export const huntBox = (level: number): Amounts => ({
  velkCoin: 15 + 5 * level,
  exp: 800 * level,
  ...(level % 2 === 0 && { shareDebris1: level / 2 }),
  ...(level % 4 === 0 && { shareDebris2: level / 4, diamond: 10 * (level / 4) }),
});
/** Every further challenge. */
export const huntSpoils: Amounts = { velkCoin: 5, exp: 1000 };

/**
 * One number means a single place, two mean the first and last place of a range, both included:
 * place 7 belongs to [6, 10]. The ranges follow each other without a gap, and the last is wide
 * enough to take in everybody else down to place 9999.
 */
export const guildHuntingRankRewards: GuildHuntingRankRewardsRow[] = [
  { ranking: [1], ...listed({ diamond: 150, velkCoin: 300 }) },
  { ranking: [2], ...listed({ diamond: 120, velkCoin: 250 }) },
  { ranking: [3], ...listed({ diamond: 100, velkCoin: 220 }) },
  { ranking: [4, 5], ...listed({ diamond: 80, velkCoin: 180 }) },
  { ranking: [6, 10], ...listed({ diamond: 60, velkCoin: 140 }) },
  { ranking: [11, 9999], ...listed({ diamond: 30, velkCoin: 100 }) },
];

/** What captains say among themselves, and to everybody on the coast. */
export const guildTalk: Wording[] = [
  ["Hunt at dusk? I'll bring the harpoons.", '傍晚打巨兽？鱼叉我带。'],
  ['Signed in. Velk Coins again. I wanted diamonds.', '签到了，又是公会币。我想要钻石。'],
  ['Somebody help with my chest, please!|emoji13|', '谁来帮我开个宝箱！|emoji13|'],
  ['The Tidemaw ate my front row. All of it.', '潮喉把我前排吃了。全吃了。'],
  ['Tip: Supports in the back, always.', '小技巧：辅助永远放后排。'],
  ['Three more badges to the next level.', '再来三枚徽章就升级了。'],
  ['Good morning! The lamps are lit.|emoji15|', '早上好，灯都点上了。|emoji15|'],
  ['Who took my sandwich? Asking for a gull.', '谁拿了我的三明治？我替海鸥问的。'],
  ['New personal best against the beast today!|emoji14|', '今天打巨兽又破纪录了！|emoji14|'],
  ['Thanks for the help, everybody.|emoji12|', '谢谢大家帮忙。|emoji12|'],
  ['Is it just me, or is the fog getting thicker?', '是我的错觉，还是雾更浓了？'],
  ['Welcome aboard to everyone who is new.', '欢迎所有新来的伙伴。'],
];
/**
 * Kept apart from guildTalk because these lines are for everybody, not for members of one guild. A
 * word between bars, such as |emoji15| in the other lists, is part of the text and has to be the
 * same in both languages.
 */
export const coastTalk: Wording[] = [
  ['Anybody past the fog wolves? How?', '有人过了雾狼那关吗？怎么过的？'],
  ['Pulled a four-star on the first draw today!', '今天第一抽就出了神话！'],
  ['Looking for a Velk that hunts every day.', '求一个每天打巨兽的公会。'],
  ['The arena is full of healers again.', '竞技场又全是治疗了。'],
  ['Fishing is the real game.', '钓鱼才是本体。'],
  ['Floor 60. One more try, then bed.', '六十层了。再试一次就睡。'],
  ['Which Divinity first?', '先点哪个神格？'],
  ['Ring the bell if you see a golden gull.', '看到金海鸥请敲钟。'],
  ['Good luck at the shrines, everybody!', '祝大家祈愿全出圣光！'],
  ['My whole team is Marksmen. It works. Mostly.', '我全队都是射手。能打，大部分时候。'],
  ['How do you stop the reed witch?', '芦苇女巫的技能怎么打断？'],
  ['Evening, captains.', '各位队长晚上好。'],
];
/** What a captain answers when somebody writes to him alone. */
export const answers: Wording[] = [
  ['Aye. Busy with the nets, talk later!', '好嘞，正忙着收网，回头聊！'],
  ["Ha! That's what I said, too.", '哈！我也是这么说的。'],
  ['Come hunting with us someday.', '改天来跟我们一起打巨兽吧。'],
  ['Fair winds to you, captain.|emoji15|', '祝你一帆风顺，队长。|emoji15|'],
];
