/*
 * Carries server answers into the shared mirror `GameData` by walking ordered lists of rules, each
 * of which tests the value under one key and, when it counts, writes it. `updateData` applies the
 * common rules to an answer and then raises events, so listeners find the new state in place.
 * `fillFromLogin` applies the same rules, then those for the login, and afterwards sets the
 * configuration, the number texts and the clock without raising an event here. The rules share the
 * mirror and several overwrite or read what others write, so moving a row can change the result.
 */
import { EventCenter } from '../base/EventCenter';
import { setServerNow } from '../module/tools/time';
import type { LoginAnswer, StateAnswer } from './answers';
import { openViewTimeType } from './Const';
import { Countdown } from './Countdown';
import { DataCfg } from './DataCfg';
import { EventConst } from './EventConst';
import { GameData, type Holders } from './GameData';
import { I18Global } from './Global';
import { shipCame } from './gvgShips';
import { ticketReminder } from './ticketReminder';

type Key = keyof LoginAnswer;
type Test = (value: unknown) => boolean;

interface Rule<K extends Key = Key> {
  /**
   * Several rules may share a key: `guildBasic` has three, and each gets the same value at its own
   * place in the order.
   */
  key: K;
  /** Whether the value that the answer has under the key counts. */
  holds: Test;
  /**
   * The parameter is `any` because one list mixes the value types of many keys; `rule` checks the
   * type where a row is written.
   */
  apply(value: any): void;
}

/** 0, false and an empty text are news too. */
const present: Test = (value) => value !== undefined && value !== null;
/**
 * Leaves the mirror alone on 0, false and an empty text, but lets an empty list or object through,
 * so `heroes: []` does clear the heroes.
 */
const truthy: Test = Boolean;

const rule = <K extends Key>(key: K, holds: Test, apply: (value: NonNullable<LoginAnswer[K]>) => void): Rule<K> => ({
  key,
  holds,
  apply,
});

/** The value takes the place of a holder. */
const whole = <K extends Key>(key: K, holder: keyof Holders, holds = truthy): Rule<K> =>
  rule(key, holds, (value) => {
    // The cast is needed because the compiler can't relate a holder's name to the type of the
    // answer's value.
    (GameData as Record<string, unknown>)[holder] = value;
  });

/** The values go into the holder's fields of the same names. */
const patch = <Name extends keyof Holders, K extends Key & keyof Holders[Name]>(
  holder: Name,
  holds: Test,
  ...keys: K[]
): Rule<K>[] => keys.map((key) => rule(key, holds, (value) => Object.assign(GameData[holder], { [key]: value })));

/**
 * How answers change the mirror, in this order: what stands below wins. So a dot that comes beside a whole holder is lost
 * when its row stands above the holder's, and holds when it stands below.
 */
const rules = [
  ...patch('PlayerData', truthy, 'headImg'),
  rule('rewards', truthy, ({ roleLevel }) => {
    // A missing or zero level keeps the present one. The other rewards are not added to the
    // balances here; those arrive whole under `resource`.
    if (roleLevel) GameData.PlayerData.roleLevel = roleLevel;
  }),
  ...patch('PlayerData', truthy, 'name'),
  ...patch('PlayerData', present, 'isSoundEffects', 'isMusic', 'noticeDot'),
  ...patch('PlayerData', truthy, 'clientData', 'zoneDay'),
  whole('heroInfo', 'HeroData'),
  rule('resource', truthy, (resource) => {
    GameData.ResourceData = resource;
    ticketReminder.rearm();
  }),
  whole('barrierInfo', 'BarrierData'),
  ...patch('SummonData', present, 'summonDot'),
  rule('summonInfo', truthy, (summonInfo) => {
    // Standing below the `summonDot` row, this wins: `summonDot: 1` beside a `freeDot` of 0 ends
    // as 0.
    Object.assign(GameData.SummonData, { summonInfo, summonDot: summonInfo.freeDot });
  }),
  whole('artSummon', 'ArtSummonData'),
  ...patch('ArtSummonData', present, 'smArtDot'),
  whole('backpackInfo', 'BackpackInfo'),
  whole('honorInfo', 'HonorData'),
  whole('avatarHeros', 'AvatarHerosData'),
  whole('towerInfo', 'TowerData'),
  whole('hangupInfo', 'HangUpData'),
  whole('famInfo', 'FamData'),
  ...patch('TaskData', present, 'dailyDot', 'weekDot'),
  ...patch('MailData', present, 'mailDot'),
  ...patch('ArenaData', present, 'arenaDot'),
  rule('arenaInfo', truthy, (arenaInfo) => {
    const { arenaDot, honorFundDot, arenaTicketLimit } = arenaInfo;
    // Assigns fields instead of replacing the holder, so that `list`, `myRank` and `defendTroop`
    // stay. Undefined is copied too, hence `arenaInfo` has to carry all three values.
    Object.assign(GameData.ArenaData, { arenaInfo, arenaDot, honorFundDot, arenaTicketLimit });
    Countdown.received(openViewTimeType.arenaViewOpen);
  }),
  whole('glyphsInfo', 'GlyphsData'),
  ...patch('SanctumData', truthy, 'lvlInfo', 'chooseBuffsInfo'),
  whole('groceryInfo', 'VarietyData'),
  ...patch('VarietyData', present, 'groceryDot', 'dailyDealDot'),
  ...patch('SanctumData', present, 'sanctumEnterDot'),
  rule('shopInfo', truthy, (shopInfo) => {
    GameData.ShopData = shopInfo;
    // The shop brings `playCardRemainTime`, seconds that `isHaveVIP` later passes to
    // `Countdown.left` under this same type.
    Countdown.received(openViewTimeType.shopPlayCardTime);
    // The arena keeps its own copy of this dot. With both infos in one answer the shop's value
    // stands, as this row comes after the arena's.
    GameData.ArenaData.honorFundDot = shopInfo.honorFundDot;
  }),
  ...patch('ShopData', truthy, 'dailyDealBuyMap'),
  ...patch('SanctumData', present, 'freeHealingPotionCnt'),
  whole('statue', 'StatueData'),
  ...patch('HeroData', present, 'statueDot'),
  ...patch('HeroData', truthy, 'heroes'),
  whole('missionInfo', 'MainTaskData'),
  ...patch('SanctumData', present, 'useHealingPotion'),
  ...patch('PlayerData', present, 'hasNewbieGift', 'autoFight'),
  rule('guildBasic', present, ({ id }) => {
    // `guildId` must still be the old one here, which is why the rule that updates it stands much
    // further down. With 7 held and 9 arriving, the old messages go; a `guildMsgList` in the same
    // answer is stored afterwards and survives.
    const { GuildData, PlayerData } = GameData;
    // What was said in another guild stays there.
    if (GuildData.guildMsgList && id !== PlayerData.guildId) GuildData.guildMsgList = [];
  }),
  ...patch(
    'GuildData',
    present,
    'guildBasic',
    'guildMember',
    'guildRequestDot',
    'guildRecommendList',
    'guildAskFullDot',
  ),
  rule('guildAskCoolDown', present, (guildAskCoolDown) => {
    GameData.GuildData.guildAskCoolDown = guildAskCoolDown;
    Countdown.received(openViewTimeType.guildOpen);
  }),
  ...patch('GuildData', present, 'guildAskExist', 'guildAskList', 'guildSignDot', 'guildMsgList', 'firstJoinGuild'),
  ...patch('GuildData', present, 'guildRank'),
  rule('guildHuntingInfo', present, (guildHuntingInfo) => {
    // Lifts the nested `maxHurt` to the guild itself; a `maxHurt` at the top of the same answer is
    // applied later and replaces it.
    Object.assign(GameData.GuildData, { guildHuntingInfo, maxHurt: guildHuntingInfo.maxHurt });
  }),
  ...patch('GuildData', present, 'maxHurt', 'guildDot'),
  ...patch('GuildData', truthy, 'warInfo'),
  ...patch('FishingData', present, 'smithyDot'),
  rule('smithy', truthy, (smithy) => {
    GameData.FishingData = smithy;
    Countdown.received(openViewTimeType.fishingOpen);
  }),
  rule('spCountDown', present, (spCountDown) => {
    GameData.FishingData.spCountDown = spCountDown;
    // Same type as in the `smithy` rule, since `FishingData` holds `spCountDown` as well and new
    // seconds can come by either way.
    Countdown.received(openViewTimeType.fishingOpen);
  }),
  ...patch('FishingData', present, 'spDot'),
  whole('weekActDetail', 'WeekActData'),
  rule('barrierConfigs', present, (barrierConfigs) => {
    DataCfg.barrierConfigs = barrierConfigs;
  }),
  whole('gameClubTask', 'GameClubTask'),
  whole('gameClubInfo', 'GameClubInfo'),
  whole('limitRecruit', 'LimitRecruitData'),
  rule('weekAct', truthy, (weekAct) => {
    // Merges into what `weekActDetail` may just have put there: shared fields take this value, the
    // others stay.
    Object.assign(GameData.WeekActData, weekAct);
  }),
  whole('newbieInfo', 'NewbieData'),
  ...patch('NewbieData', present, 'newbieDot', 'newbieCreate'),
  rule('newbieValid', present, (valid) => {
    // `patch` can't serve here because the field is called differently from the key.
    GameData.NewbieData.valid = valid;
  }),
  ...patch('PlayerData', present, 'starUpTip'),
  whole('localChatList', 'ChatLocalData'),
  whole('crossChatList', 'ChatCrossData'),
  ...patch('PlayerData', present, 'desktop', 'sidebar', 'dayDesk', 'dayVideo', 'homePageDot'),
  whole('recentChatList', 'ChatRecentPlayersData'),
  ...patch('FriendData', present, 'donateDot', 'requestDot'),
  ...patch('FriendData', truthy, 'friendList', 'friendRequests', 'friendRecommends'),
  ...patch('PlayerData', truthy, 'friendUids'),
  ...patch('PlayerData', present, 'chatDot'),
  ...patch('DarkData', present, 'dark'),
  rule('guildBasic', present, ({ id }) => {
    // Only now may the id change, after the message rule above has compared it with the former
    // guild's.
    GameData.PlayerData.guildId = id;
  }),
  ...patch('StarSignData', truthy, 'starMark', 'starSign'),
  ...patch('StarSignData', present, 'starSignDot'),
  whole('rankingInfo', 'ArenaCrossData'),
  whole('rankingTop3', 'ArenaCrossRankingTop3'),
  whole('rankingStartRemain', 'ArenaCrossRankingStartRemain', present),
  whole('rankingDot', 'ArenaCrossDot', present),
  whole('doubleDanInfo', 'DEggData'),
  ...patch('DEggData', present, 'doubleDanCreate', 'doubleDanDot', 'doubleDanValid', 'doubleDanShow'),
  whole('lkDig', 'lkDigData'),
  whole('lkDigRank3', 'lkDigRank3Data'),
  rule('linkageJigsaw', truthy, (puzzles) => {
    GameData.lkPuzzleData = puzzles;
    GameData.linkageData.jigsawDot = puzzles.jigsawDot;
  }),
  rule('LinkageChallengeInfo', truthy, (info) => {
    GameData.LinkageChallengeInfo = info;
    // Either dot is enough: 0 and 1 give 1. A separate `challengeDot` in the answer overrides this
    // below.
    GameData.linkageChallengeDot = info.challengeDot || info.fightDot;
  }),
  ...patch('linkageData', truthy, 'linkage'),
  whole('challengeDot', 'linkageChallengeDot', present),
  rule('lkDig', truthy, ({ digDot }) => {
    if (present(digDot)) GameData.linkageData.digDot = digDot;
  }),
  ...patch('GVGData', present, 'gvg', 'gvgMembers', 'gvgDot', 'gvgGuilds'),
  rule('gvgMembers', present, (fleets) => {
    // The fleets are already in the mirror when the ships are reported. Each fleet needs an `mbs`
    // list, even an empty one, or the loop throws.
    for (const { mbs } of Object.values(fleets)) for (const ship of mbs) shipCame(ship);
  }),
  rule('gvg', truthy, ({ gvgDot }) => {
    // The nested dot beats the one beside it, but only when it is there: `gvgDot: 1` with a nested
    // 0 ends as 0.
    if (gvgDot !== undefined && gvgDot !== null) GameData.GVGData.gvgDot = gvgDot;
  }),
  whole('spring', 'SpringData'),
  whole('heroTrial', 'HeroTrialData'),
];

/** What only the login brings; it stands after the other rules. */
const loginRules = [
  ...patch('PlayerData', present, 'token', 'uid', 'roleLevel', 'zone', 'mergeZone', 'guildId'),
  ...patch('PlayerData', present, 'shareConfigs', 'shareCode', 'channel', 'newUser'),
  whole('heroInitialQuality', 'HeroInitialQuality'),
  whole('envConf', 'EnvConf'),
  whole('douYinCard', 'ttCardData'),
  ...patch('ArenaData', present, 'arenaTicketLimit', 'honorFundDot'),
  ...patch('ShopData', present, 'shopDot'),
  rule('playCardRemainTime', present, (playCardRemainTime) => {
    GameData.ShopData.playCardRemainTime = playCardRemainTime;
    Countdown.received(openViewTimeType.shopPlayCardTime);
  }),
  rule('rankingEndRemain', present, (valid) => {
    // Seconds to the season's end, written into the holder that `rankingInfo` may have replaced in
    // the earlier list.
    GameData.ArenaCrossData.valid = valid;
  }),
  ...patch('DEggData', present, 'doubleDanEnd'),
  ...patch('SpringData', present, 'springCreate', 'springDot', 'springEnd', 'springShow', 'springValid'),
];

/** What the start and `fillFromLogin` read for themselves. */
type ReadAtLogin = 'configUrl' | 'thousandsDot' | 'vornHouseDot';
/** Fields of answers that no rule takes in: there must be none. */
type Unruled = Exclude<Key, (typeof rules | typeof loginRules)[number]['key'] | ReadAtLogin>;
// A check for the compiler alone: a key without a rule becomes a required property that the empty
// object lacks, and the build fails. Give a new key a rule, or name it in `ReadAtLogin` if it is
// read by hand.
({}) satisfies Record<Unruled, never>;

function follow(answer: Partial<LoginAnswer>, list: readonly Rule[]): void {
  for (const { key, holds, apply } of list) {
    const value = answer[key];
    if (holds(value)) apply(value);
  }
  // Both `heroInfo` and `heroes` can change the heroes, so the list of ids is derived once the
  // whole list of rules is through.
  updateHasHero();
}

/** Brings the mirror up to date with an answer, or a push, and tells the windows. */
export function updateData(answer: StateAnswer): void {
  follow(answer, rules);
  // `dailyDealBuyMap` alone changes the shop without raising this event.
  if (answer.shopInfo) EventCenter.dispatchEvent(EventConst.REFRESH_PRIVILGEVIEW);
  updateDataRewardEvents();
}

/** Fills the mirror from a login's answer. Nobody is told: the game starts only now. */
export function fillFromLogin(answer: LoginAnswer): void {
  follow(answer, rules);
  follow(answer, loginRules);
  // Without configurations the table is emptied, so none from an earlier login remain.
  DataCfg.barrierConfigs = answer.barrierConfigs ?? {};
  I18Global.thousandsDot = answer.thousandsDot ?? null;
  I18Global.vornHouseDot = answer.vornHouseDot ?? null;
  // Has to follow the rules, because a `resource` in the answer has just called `rearm`.
  ticketReminder.forget();
  setServerNow(momentOf(answer));
}

/** The server tells no time, but when a festival ends, and how long that will be. */
function momentOf({ springEnd = 0, springValid = 0, doubleDanEnd = 0, doubleDanValid = 0 }: LoginAnswer): number {
  // Both ends are epoch seconds. An end of 1000 with 400 left means that it is now 600, passed on
  // as 600000 milliseconds. The spring counts first, then the wish festival; with neither running,
  // the device's clock serves.
  const [ends, left] = springValid > 0 ? [springEnd, springValid] : [doubleDanEnd, doubleDanValid];
  return left > 0 ? (ends - left) * 1000 : Date.now();
}

export function updateHasHero(): void {
  // Keeps the order of the heroes and gives an empty list before any have come.
  GameData.HeroHasList = (GameData.HeroData.heroes ?? []).map(({ uuid }) => uuid);
}

/** Tells the windows that resources, red dots, the player's head or the main task may have changed. */
export function updateDataRewardEvents(): void {
  // Raised without checking what changed, so listeners must cope with a call that brings no news.
  EventCenter.dispatchEvent(EventConst.UPDATE_RESOURCE);
  EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
  EventCenter.dispatchEvent(EventConst.REFRESH_HEAD);
  EventCenter.dispatchEvent(EventConst.UPDATE_MAIN_TASK);
}
