import { Countdown } from './Countdown';
import { forgetPlayer } from './Global';
import type * as S from './state';

/** Holders as they are before the first login and after a re-login. */
const startValues = () => ({
  PlayerData: {} as S.PlayerData,
  HeroData: {} as S.HeroData,
  HeroInitialQuality: {} as Record<number, number>, // hero id -> quality 1 to 4
  ResourceData: {} as S.Amounts,
  BarrierData: {} as S.BarrierData,
  SummonData: {} as S.SummonData,
  ArtSummonData: {} as S.ArtSummonData,
  BackpackInfo: {} as S.BackpackInfo,
  HonorData: {} as S.HonorData,
  TowerData: {} as S.TowerData,
  HangUpData: {} as S.HangUpData,
  FamData: {} as S.FamData,
  ArenaData: {} as S.ArenaData,
  TaskData: {} as S.TaskData,
  MailData: {} as S.MailData,
  GlyphsData: {} as S.GlyphsData,
  SanctumData: {} as S.SanctumData,
  VarietyData: {} as S.VarietyData,
  EnvConf: {} as S.EnvConf,
  StatueData: {} as S.StatueData,
  ShopData: {} as S.ShopData,
  MainTaskData: {} as S.MainTaskData,
  AvatarHerosData: {} as S.AvatarHerosData,
  GuildData: {} as S.GuildData,
  GuildWarData: {} as S.GuildWarData,
  GVGData: {} as S.GVGData,
  FishingData: {} as S.FishingData,
  WeekActData: {} as S.WeekActData,
  GameClubTask: {} as Record<string, any>,
  GameClubInfo: {} as S.GameClubInfo,
  LimitRecruitData: {} as S.LimitRecruitData,
  NewbieData: {} as S.NewbieData,
  ChatLocalData: [] as S.ChatMessage[],
  ChatCrossData: [] as S.ChatMessage[],
  ChatRecentPlayersData: [] as S.ChatPartner[],
  ChatPrivateDatas: {} as Record<string, S.ChatMessage[]>, // partner's uid -> conversation
  FriendData: {} as S.FriendData,
  StarSignData: {} as S.StarSignData,
  DarkData: {} as S.DarkData,
  DarkMonster: {} as { url?: string; json?: any }, // the monster list of the dark door
  ArenaCrossData: {} as S.ArenaCrossData,
  ArenaCrossRankingTop3: [] as S.RankRow[],
  ArenaCrossRankingStartRemain: 0, // seconds until the next season, counted down
  ArenaCrossDot: 0 as S.Flag,
  DEggData: {} as S.DEggData,
  ttCardData: {} as S.PlatformCards,
  lkPuzzleData: {} as S.LkPuzzleData,
  lkDigData: {} as S.LkDigData,
  lkDigRank3Data: [] as S.RankRow[],
  LinkageChallengeInfo: {} as S.LinkageChallengeInfo,
  linkageData: {} as S.LinkageData,
  linkageChallengeDot: false as S.Flag,
  HeroHasList: [] as number[], // ids of the owned heroes, in the order of their records
  SpringData: {} as S.SpringData,
  HeroTrialData: {} as S.HeroTrialData,
});

export type Holders = ReturnType<typeof startValues>;

/** The client's mirror of the player's state on the server, one holder an area. Answers replace or patch the holders. */
export const GameData: Holders = startValues();

/** Facts of the running client. */
export const GameDataBoolean = {
  /** A lost chapter battle has brought a gift offer. */
  showGift: false,
  /** The hub has shown the offer since the login. */
  isShowed: false,
};

/** Puts a whole record in the place of the last one. An answer that says nothing changes nothing. */
export function keepWhole<Key extends keyof Holders>(holder: Key, answer: Holders[Key]): void {
  if (Object.keys(answer as object).length > 0) GameData[holder] = answer;
}

/** Nothing of one player reaches the next. What a module remembers of him beside this is made with `perLogin`. */
export function resetGameData(): void {
  forgetPlayer();
  Countdown.forget();
  Object.assign(GameData, startValues());
  GameDataBoolean.showGift = false;
  GameDataBoolean.isShowed = false;
}
