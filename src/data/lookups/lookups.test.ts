/*
 * Loads small hand-made tables, asks the look-ups of DataProxy and compares the answers with
 * results worked out by hand. The tables live in DataCfg and the player's state in GameData; both
 * outlast a single test, so they are emptied before each one and a test fills just what its
 * look-ups read. Where an answer also depends on stock or team level, the test sets GameData
 * besides the tables. Many expectations pin the edges: missing rows, duplicate keys, and levels
 * beyond the end of a table.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { DataCfg, initCfgs } from '../DataCfg';
import { DataProxy } from '../DataProxy';
import { GameData } from '../GameData';
import { RecruitBuyType, TrialsType } from '../GameEnum';

/** Rows with no more than a look-up reads. */
const load = (document: Record<string, unknown>) => initCfgs(document as Parameters<typeof initCfgs>[0]);
const ids = (rows: readonly { id: number }[]) => rows.map(({ id }) => id);
/**
 * Both ends are included, so range(1, 3) is 1, 2, 3.
 */
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, place) => from + place);

// Two resets are needed: a document without tables empties DataCfg, while clearData empties the
// player's state and can leave loaded tables standing.
beforeEach(() => {
  load({});
  DataProxy.clearData();
});

test('before the document has come, every look-up answers, and none sticks to that answer', () => {
  for (const [name, lookup] of Object.entries(DataProxy)) {
    // Keeps out the functions that change the state, such as clearData and updateData, which are
    // no look-ups.
    if (!/^(get|is)/.test(name)) continue;
    // Each look-up gets more values than it may need, since surplus arguments are ignored; only
    // getRandomAniName needs a list first.
    const ask = () => (lookup as (...values: unknown[]) => unknown)(name === 'getRandomAniName' ? [] : 1, 1, 1, 1);
    expect(ask, name).not.toThrow();
  }
  // The loop has already asked every look-up on empty tables, so an index that was built once and
  // kept would still answer null here. The second load checks the same for a filled table, and the
  // empty one that old rows do not linger.
  load({ hero: [{ uuid: 1, name: 'A' }] });
  expect(DataProxy.getHeroCfgById(1)?.name).toBe('A');
  load({ hero: [{ uuid: 1, name: 'B' }] });
  expect(DataProxy.getHeroCfgById(1)?.name).toBe('B');
  load({});
  expect(DataProxy.getHeroCfgById(1)).toBeNull();
});

test('the document fills the tables, some under another name and some as maps', () => {
  load({
    energyTypes: [{ affixName: 'energy10', convert: 4 }],
    glyphsEnergys: [{ affixName: 'energy10', convert: 5 }],
    smithyOrders: [{ uuid: 1 }],
    constConfig: { countDown: 90 },
    dailyDealSlots: { a: { id: 3, icon: 'x' } },
    starMarks: [
      { starSignId: 's', id: 1 },
      { starSignId: 's', id: 2 },
    ],
    artifactAttrs: [
      { heroId: 101, position: 1, id: 1 },
      { heroId: 101, position: 2, id: 2 },
      { heroId: 101, position: 1, id: 3 },
    ],
  });
  // Both document tables carry energy10 with different numbers, so 4 proves that the answer comes
  // from energyTypes and not from glyphsEnergys.
  expect(DataProxy.getEnergyConByGlyphs('energy10')).toBe(4);
  expect(DataProxy.getSmithTaskById(1)).toEqual({ uuid: 1 });
  expect(DataCfg.constConfig.countDown).toBe(90);
  expect(DataProxy.getDailyDealSlotsCfgById(3)?.icon).toBe('x');
  // The list became a map by starSignId; the later row took the place of the earlier one.
  expect(DataCfg.starMarks).toEqual({ s: { starSignId: 's', id: 2 } });
  // Here the map has two levels, hero and then position. Rows 1 and 3 share position 1, and the
  // later one stays.
  expect(DataCfg.artifactAttrs[101]).toMatchObject({ 1: { id: 3 }, 2: { id: 2 } });
});

test('of rows with one key the last or the first is found, by number or text', () => {
  load({
    equipsAttrs: [
      { addAttributes: 'life', id: 1 },
      { addAttributes: 'life', id: 2 },
    ],
    hero: [{ uuid: 101 }],
  });
  // The same two rows serve both look-ups: one takes the last match, the other the first. Swapping
  // `row` and `firstRow` in either would show here.
  expect(DataProxy.getHeroEquipeAttr('life')).toMatchObject({ id: 2 });
  expect(DataProxy.getAttrInfoByStr('life')).toMatchObject({ id: 1 });
  // toBe demands the very same row object, so the text and the number must lead to one index
  // entry.
  expect(DataProxy.getHeroCfgById('101')).toBe(DataProxy.getHeroCfgById(101));
  expect(DataProxy.getHeroCfgById(undefined)).toBeNull();
});

test('the stock of a resource', () => {
  // A hero's number is appended to the resource key. The number 0 counts as none and reads the
  // bare key, and a key without stock gives 0 instead of undefined.
  GameData.ResourceData = { gold: 5, fragment_: 1, fragment_101: 9 };
  expect(DataProxy.getResourceCnt('gold')).toBe(5);
  expect(DataProxy.getResourceCnt('fragment_', 101)).toBe(9);
  expect(DataProxy.getResourceCnt('fragment_', 0)).toBe(1);
  expect(DataProxy.getResourceCnt('fragment_', 205)).toBe(0);
});

describe('raising a hero', () => {
  beforeEach(() => {
    // Reaching level n costs n * 10 gold and 1 exp, in two parallel lists.
    const cost = (level: number) => ({
      level,
      upgradeConsumeType: ['gold', 'exp'],
      upgradeConsumeNum: [level * 10, 1],
    });
    load({
      heroLevelCosts: range(1, 20).map(cost),
      equipUpgradeCosts: range(1, 20).map((equipLevel) => ({ equipLevel, type: ['gold'], num: [equipLevel * 10] })),
      heroStars: range(1, 5).map((level) => ({ level, costCard: 10 })),
      heroQualityCosts: [{ quality: 2, resourceType: ['gold', 'exp'], resourceNum: [100, 3] }],
      equipUnlocks: [{ equipType: 1, equipUnlockCondition: 5 }],
    });
    // The team level caps hero levels at 15, below the 20 rows of the table, so that the two
    // bounds can be told apart.
    GameData.PlayerData.roleLevel = 15;
    GameData.ResourceData = { gold: 240, exp: 100, fragment_101: 20 };
  });

  // The level one starts from is already paid: 10 to 12 costs 110 + 120 = 230 gold. From 18 the
  // sum is 190 + 200 = 390, because it stops after level 20, the last row. Equal or falling levels
  // give null, not an empty sum.
  test.each([
    [10, 12, { gold: 230, exp: 2 }],
    [18, 50, { gold: 390, exp: 2 }],
    [10, 10, null],
    [12, 10, null],
  ])('levels %i to %i cost %o', (from, to, costs) => {
    expect(DataProxy.getHeroToLevelCosts(from, to)).toEqual(costs);
  });

  test('the stock, the team level and the table bound the levels', () => {
    // Level 12 needs 230 of the 240 gold; level 13 would bring the sum to 360.
    expect(DataProxy.getHeroCanToMaxLevel(10)).toBe(12);
    // Gold would still pay for two levels, but one exp pays for only one: the scarcest resource
    // decides.
    GameData.ResourceData.exp = 1;
    expect(DataProxy.getHeroCanToMaxLevel(10)).toBe(11);
    GameData.ResourceData = { gold: 1e9, exp: 1e9 };
    expect(DataProxy.getHeroCanToMaxLevel(10)).toBe(15);
    expect(DataProxy.getHeroCanToMaxLevel(15)).toBe(15);
    // Equipment is not held by the team level of 15 and climbs to the end of its table.
    expect(DataProxy.getHeroEquipCanToMaxLevel(10)).toBe(20);
    expect(DataProxy.getHeroMaxLevel()).toBe(20);
  });

  test('stars, quality and equipment slots', () => {
    // Each star costs 10 of the hero's own fragments, so 20 lead from star 1 to 3. At star 5 no
    // row follows and the star stays.
    expect(DataProxy.getHeroStarUpToLv(101, 1)).toBe(3);
    expect(DataProxy.getHeroStarUpToLv(101, 5)).toBe(5);
    expect([DataProxy.isCanHeroStarUp(101, 4), DataProxy.isCanHeroStarUp(205, 1)]).toEqual([true, false]);
    // Only stars 4 and 5 exist above 3, so the cost is 2 * 10 although 9 was asked for.
    expect(DataProxy.getHeroStarUpCost(3, 9)).toBe(20);
    // The row of the next quality is read: quality 2 is affordable, and quality 3 has no row,
    // which means no.
    expect([DataProxy.isCanHeroQualityUp(1), DataProxy.isCanHeroQualityUp(2)]).toEqual([true, false]);
    // The unlock level itself is enough.
    expect([4, 5].map((level) => DataProxy.isHeroEquipUnlock(1, level))).toEqual([false, true]);
  });
});

test('attribute lists show the displayed attributes in their order', () => {
  const attr = (id: number, attributeType: number, order: number, display = 1) => ({
    id,
    attributeType,
    order,
    display,
  });
  // Row 4 has the lowest order and would come first if undisplayed rows were not dropped.
  load({ equipsAttrs: [attr(1, 1, 3), attr(2, 2, 2), attr(3, 1, 1), attr(4, 1, 0, 0)] });
  expect(DataProxy.getHeroEquipeAttrTypes()).toMatchObject([{ id: 3 }, { id: 2 }, { id: 1 }]);
  expect(DataProxy.getHeroEquipeAttrTypes(1)).toMatchObject([{ id: 3 }, { id: 1 }]);
});

test('the encyclopaedia gives copies of what is not hidden', () => {
  load({
    heroIllustrates: [
      { uuid: 1, quality: 3 },
      { uuid: 2, quality: 3, hide: 1 },
    ],
  });
  const [row, ...others] = DataProxy.getHeroIllustrateByQuality(3);
  expect(others).toEqual([]);
  // Writes into the answer to show that the table's own row stays untouched.
  row!.name = 'changed';
  expect(DataCfg.heroIllustrates[0]!.name).toBeUndefined();
});

test('a tapped figure makes a gesture that it has', () => {
  // Of these five only walk may be drawn, which makes the random choice predictable. With nothing
  // left to draw the answer is undefined.
  expect(DataProxy.getRandomAniName(['idle', 'walk', 'die', 'hurt', 'init'])).toBe('walk');
  expect(DataProxy.getRandomAniName(['idle'])).toBeUndefined();
});

test('level rows come in the order of the table, as often as their level is listed', () => {
  load({ heroBuffs: [3, 1, 2].map((buffLevel) => ({ buffId: 10, buffLevel })) });
  // The rows stand as 3, 1, 2, so the wanted levels 2, 3, 3 give 3, 3, 2: the table sets the
  // order, the wanted list only the number of copies.
  const levels = (wanted: number[]) => DataProxy.getBuffArr(10, wanted).map(({ buffLevel }) => buffLevel);
  expect(levels([2, 3, 3])).toEqual([3, 3, 2]);
  expect(levels([])).toEqual([]);
  // The base is the row of level 1, although level 3 stands first.
  expect(DataProxy.getBuffBaseById(10)?.buffLevel).toBe(1);
});

test.each([
  [
    [5, 2, 0],
    [1, 2],
  ],
  [[5, 1, 0], [1]],
  [
    [4, 2, 1013],
    [1, 3],
  ],
  [
    [5, 2, 1012],
    [1, 2],
  ],
  [
    [9, 9, 9999],
    [1, 2],
  ],
])('a fighter with star, quality and artifact %o has the skill rows %o', (standing, expected) => {
  // Row 1 has no condition and is always unlocked. Row 2 needs star 5 and quality 2, row 3 an
  // artifact of quality 3. Row 4 carries a code that is never met, even with a threshold of 0. An
  // unknown artifact such as 9999 counts as quality 0.
  const row = (id: number, unlockCondition: number[], unlockNum: number[]) => ({
    id,
    talentType: 7,
    skillNum: id === 1 ? 1 : 0,
    unlockCondition,
    unlockNum,
  });
  load({
    heroSkills: [row(1, [], []), row(2, [1, 3], [5, 2]), row(3, [2], [3]), row(4, [8], [0])],
    artifacts: [
      { artifactId: 1012, artifactQuality: 2 },
      { artifactId: 1013, artifactQuality: 3 },
    ],
  });
  const [star, quality, artifact] = standing as [number, number, number];
  // On lists toMatchObject also compares the length, so a row too many fails.
  expect(DataProxy.getSkillArr(7, star, quality, artifact)).toMatchObject(expected.map((id) => ({ id })));
  expect(DataProxy.getSkillBaseCfgById(7)).toMatchObject({ id: 1 });
});

// A damage equal to a tier still belongs to it: 300 gives 300, but 301 gives 600. Beyond the last
// tier the last one stays.
test.each([
  [0, 100, 0],
  [300, 300, 100],
  [301, 600, 300],
  [5000, 600, 300],
])('damage %i lies between the tiers', (damage, upper, lower) => {
  const tiers = [100, 300, 600].map((damageValue, place) => ({ damageValue, rewardLevel: place + 1, timeNum: 2 }));
  // The extra row belongs to another period and has the same rewardLevel as the first tier, so
  // mixing periods would give wrong bounds.
  load({ linkageChallengeRewards: [{ damageValue: 1, rewardLevel: 1, timeNum: 1 }, ...tiers] });
  const tier = DataProxy.getLKBossHurtCfg(damage, 2)!;
  expect(tier.damageValue).toBe(upper);
  expect(DataProxy.getLKBossHurtPreCfg(tier.rewardLevel, 2).damageValue).toBe(lower);
  expect(DataProxy.getLKBossHurtCfg(damage, 3)).toBeNull();
});

test('the side modes', () => {
  load({
    famFragments: [{ id: 1 }, { id: 2 }],
    darkHeroNums: range(1, 3).map((level) => ({ level, heroNum: 4 + level })),
    darkKillRewards: [{ killNum: 10 }, { killNum: 20 }],
  });
  GameData.FamData = { fFam: 4, fcb: 3, fhc: 2, ffc: 1, ft: { 1: [101] } } as unknown as typeof GameData.FamData;
  // Level 0 is raised to 1.
  expect(DataProxy.getTrialsCfgByType(TrialsType.Fragment, 0)?.id).toBe(1);
  expect(DataProxy.getTrialsCfgByType(4 as TrialsType)).toBeNull();
  expect(DataProxy.getTrialsDataByType(TrialsType.Fragment)).toEqual({
    maxLv: 4,
    canBuyCnt: 3,
    hasBuyCnt: 2,
    freeCnt: 1,
    troop: { 1: [101] },
  });
  // Level 2 has its own row with 6 heroes; level 7 lies past the table and takes the last row's 7.
  expect([2, 7].map(DataProxy.getDarkHeroNums)).toEqual([6, 7]);
  // No kills give no row, 10 matches exactly, and 15 without a row of its own falls to the last
  // one.
  expect([0, 10, 15].map((kills) => DataProxy.getDarkKillRewards(kills)?.killNum)).toEqual([undefined, 10, 20]);

  expect(DataProxy.getTowerConfigsListCfg(5, 7)).toEqual([]);
  DataCfg.towerConfigs = [{ storey: 5 }, { storey: 7 }] as typeof DataCfg.towerConfigs;
  // Floor 6 has no row and leaves null, so that places still match floors.
  expect(DataProxy.getTowerConfigsListCfg(5, 7)).toEqual([{ storey: 5 }, null, { storey: 7 }]);
});

test('prices, event rounds and rewards', () => {
  const track = (id: number, round: number, heroIntegral: number) => ({ id, round, heroIntegral });
  load({
    seniorSummons: [
      { buyType: [2, 3], price: [100, 1], price10: [900, 10] },
      { buyType: [1], price: [7] },
    ],
    weeklyActivityArenas: [track(1, 1, 300), track(2, 1, 100), track(3, 2, 150), track(4, 2, 400), track(5, 3, 1)],
    linkageJigsawRewards: [{ timeNum: 1, rewardCount: 1 }],
    exploreBuffs: range(1, 5).map((skillLevel) => ({ hostSkill: 8, skillLevel })),
    springDrawCosts: [{ materialType: 'luckyCoin', drawNum: 10, materialNum: 9 }],
    doubleDanExchanges: [
      { group: 1, id: 1 },
      { group: 2, id: 2 },
      { group: 1, id: 3 },
    ],
  });
  // Price and buy type are matched by their place in parallel lists; the second argument switches
  // to price10.
  expect(DataProxy.getRecruitSeniorCoinCnt(RecruitBuyType.RecruitRoll)).toBe(1);
  expect(DataProxy.getRecruitSeniorCoinCnt(RecruitBuyType.Diamond, true)).toBe(900);
  expect(DataProxy.getRecruitSeniorCoinCnt(RecruitBuyType.Ad)).toBe(0);
  // Within a round the rows are sorted by rising points, 100 before 300, not by the table.
  expect(ids(DataProxy.getWeekActByRound(3, 1))).toEqual([2, 1]);
  // A round starts at the sum of the highest points of the rounds before it: 300 after the first,
  // 300 + 400 = 700 after the second.
  expect([1, 2, 3].map((round) => DataProxy.getWeekActRoundBaseScore(3, round))).toEqual([0, 300, 700]);
  expect(DataProxy.getWeekActRoundMax(3)).toBe(3);
  expect(DataProxy.getLinkageJigsawRewards(1, 0)?.rewardCount).toBe(1);
  expect(DataProxy.getLinkageJigsawRewards(1, 1)).toBeNull();
  expect(DataProxy.getExploreBuffArr(8, 3)).toHaveLength(3);
  expect(DataProxy.getSpringDrawCosts('luckyCoin', 10)).toBe(9);
  expect(DataProxy.getSpringDrawCosts('luckyCoin', 1)).toBe(0);
  // Rows are gathered by group and keep the table's order inside it.
  expect(ids(DataProxy.getDoubleDanExchangesCfg()[1]!)).toEqual([1, 3]);
});
