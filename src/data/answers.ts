import type { Holders } from './GameData';
import type * as S from './state';
import type { BarrierConfigsRow } from './tables';

/** Fields of the holders that answers bring under the fields' own names. */
type Patches = S.PlayerData &
  S.TaskData &
  S.MailData &
  S.GuildData &
  S.FriendData &
  S.StarSignData &
  Pick<S.HeroData, 'heroes' | 'statueDot'> &
  S.SummonData &
  Pick<S.ArtSummonData, 'smArtDot'> &
  Pick<S.ArenaData, 'arenaInfo' | 'arenaDot' | 'arenaTicketLimit' | 'honorFundDot'> &
  Pick<S.SanctumData, 'lvlInfo' | 'chooseBuffsInfo' | 'sanctumEnterDot' | 'freeHealingPotionCnt' | 'useHealingPotion'> &
  Pick<S.VarietyData, 'groceryDot' | 'dailyDealDot'> &
  Pick<S.ShopData, 'dailyDealBuyMap' | 'playCardRemainTime' | 'shopDot'> &
  Pick<S.FishingData, 'smithyDot' | 'spCountDown' | 'spDot'> &
  Pick<S.NewbieData, 'newbieDot' | 'newbieCreate'> &
  Pick<S.DarkData, 'dark'> &
  Pick<S.DEggData, 'doubleDanCreate' | 'doubleDanDot' | 'doubleDanValid' | 'doubleDanShow' | 'doubleDanEnd'> &
  Pick<S.LinkageData, 'linkage'> &
  S.GVGData &
  Pick<S.SpringData, 'springCreate' | 'springDot' | 'springEnd' | 'springShow' | 'springValid'>;

/** Whole holders, or fields under another name. */
interface Wholes {
  heroInfo: S.HeroData;
  resource: S.Amounts;
  heroInitialQuality: Holders['HeroInitialQuality'];
  barrierInfo: S.BarrierData;
  artSummon: S.ArtSummonData;
  backpackInfo: S.BackpackInfo;
  honorInfo: S.HonorData;
  avatarHeros: S.AvatarHerosData;
  towerInfo: S.TowerData;
  hangupInfo: S.HangUpData;
  famInfo: S.FamData;
  glyphsInfo: S.GlyphsData;
  groceryInfo: S.VarietyData;
  envConf: S.EnvConf;
  shopInfo: S.ShopData;
  statue: S.StatueData;
  missionInfo: S.MainTaskData;
  smithy: S.FishingData;
  weekActDetail: S.WeekActData;
  weekAct: Partial<S.WeekActData>;
  gameClubTask: Record<string, any>;
  gameClubInfo: S.GameClubInfo;
  limitRecruit: S.LimitRecruitData;
  newbieInfo: S.NewbieData;
  newbieValid: number;
  localChatList: S.ChatMessage[];
  crossChatList: S.ChatMessage[];
  recentChatList: S.ChatPartner[];
  rankingInfo: S.ArenaCrossData;
  rankingTop3: S.RankRow[];
  rankingStartRemain: number;
  rankingEndRemain: number;
  rankingDot: S.Flag;
  doubleDanInfo: S.DEggData;
  douYinCard: S.PlatformCards;
  lkDig: S.LkDigData;
  lkDigRank3: S.RankRow[];
  linkageJigsaw: S.LkPuzzleData;
  LinkageChallengeInfo: S.LinkageChallengeInfo;
  challengeDot: S.Flag;
  spring: S.SpringData;
  heroTrial: S.HeroTrialData;
  /** What the player gains; a new team level stands among it. */
  rewards: S.Amounts;
  /** Stage id -> its sub-stages. */
  barrierConfigs: Record<number, BarrierConfigsRow[]>;
}

/** What any answer may carry to bring the client's mirror up to date. */
export type StateAnswer = Partial<Patches & Wholes>;

/** The login's answer: the player's state and where the configuration document lies. */
export type LoginAnswer = StateAnswer &
  Pick<S.PlayerData, 'token' | 'uid'> & {
    heroInfo: S.HeroData;
    configUrl: string;
    thousandsDot?: number;
    vornHouseDot?: number;
  };
