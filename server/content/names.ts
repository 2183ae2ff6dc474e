/**
 * What the coast's captains, their guilds and the guilds from elsewhere are called and say. The server keeps all of it in
 * English, since players of every language share one world; it leaves in the language of whoever gets it.
 */
import { inLanguage, type Wording } from '../refuse';
import { captains } from './captains';
import { answers, coastTalk, foundedGuilds, guildTalk } from './guilds';
import { sailors } from './gvg';

const guildNames = {
  Tidebreakers: '破浪者',
  'Storm Petrels': '海燕',
  'Night Herring': '夜行鲱鱼',
  'Reef Wardens': '守礁人',
  'Last Lantern': '最后一盏灯',
  Moonfishers: '捞月人',
  'Salty Knots': '咸绳结',
  'Foghorn Choir': '雾笛合唱团',
  'Barnacle Club': '藤壶俱乐部',
  Driftwood: '浮木',
  'Gull & Anchor': '海鸥与锚',
  Lamplighters: '点灯人',
  'Salt & Thunder': '盐与雷',
  'Pearl Divers': '采珠人',
  'Iron Gulls': '铁鸥',
  'Midnight Tide': '午夜潮',
  'Ghost Fleet': '幽灵舰队',
};

/** Of captains and sailors, first names and last names. */
const nameParts: Record<string, string> = {
  ...{ Alma: '阿尔玛', Bram: '布拉姆', Cleo: '克莉奥', Dirk: '德克', Edda: '艾达', Finn: '芬恩', Gala: '加拉' },
  ...{ Hugo: '雨果', Ilse: '伊尔莎', Jory: '乔里', Kaia: '凯娅', Lars: '拉尔斯', Mina: '米娜', Nils: '尼尔斯' },
  ...{ Orla: '奥拉', Pelle: '佩勒' },
  ...{ Anchor: '铁锚', Barnacle: '藤壶', Cove: '海湾', Drift: '漂流', Ebb: '退潮', Foam: '浪花', Gale: '疾风' },
  ...{ Harbor: '港口', Jetty: '栈桥', Keel: '龙骨', Lantern: '灯笼', Mast: '桅杆', Reef: '礁石', Spray: '飞沫' },
  Tide: '潮汐',
  ...{ Ada: '埃达', Bo: '波', Cato: '卡托', Dag: '达格', Esme: '埃斯梅', Frode: '弗罗德', Gerda: '格尔达' },
  ...{ Hale: '黑尔', Ivo: '伊沃', Juna: '尤娜', Knut: '克努特', Lova: '洛娃', Milo: '米洛', Nora: '诺拉' },
  ...{ Odd: '奥德', Pia: '皮娅', Quin: '奎因', Runa: '鲁娜', Sten: '斯滕', Tove: '托芙' },
  ...{ Stormborn: '风暴之子', Saltbeard: '盐胡子', Longwave: '长浪', Redsail: '红帆', Coldwater: '冷水' },
  ...{ Blackfin: '黑鳍', Hardtack: '硬饼干', Graywind: '灰风', Tidecaller: '唤潮', Wrackline: '漂痕' },
};
const personName = (name: string): Wording => [
  name,
  name
    .split(' ')
    .map((part) => nameParts[part])
    .join('·'),
];

const chinese = new Map<string, string>([
  ...Object.entries(guildNames),
  ...[...captains.map(({ name }) => name), ...sailors].map(personName),
  ...foundedGuilds.map(({ notice }) => notice),
  ...[...guildTalk, ...coastTalk, ...answers],
]);
chinese.delete('');

/** For `JSON.stringify`: names and sayings go out in that language. */
export const spoken =
  (language: string) =>
  (_key: string, value: unknown): unknown => {
    const words = typeof value === 'string' ? chinese.get(value) : undefined;
    return words === undefined ? value : inLanguage([value as string, words], language);
  };

/** A name as players of every language know it. */
export const namesOf = (name: string): string[] =>
  ['en', 'zh', 'tw'].map((language) => spoken(language)('', name) as string);
