import { GotoType, ResourceType } from '../../data/GameEnum';
import { numKey } from '../../module/i18n/keys';
import type { TextKey } from '../../module/i18n/TextKey';

/** The parts of a weekly event: odd ones are races for points, each followed by its shop. */
export enum WeekActiveType {
  Hero = 1,
  HeroShop,
  Arena,
  ArenaShop,
  Art,
  ArtShop,
}

interface WeekActivity {
  title: TextKey;
  /** Suffix of its pictures. */
  picture: number;
  coins: readonly string[];
  /** What brings points. */
  rules: readonly TextKey[];
  /** Where they are earned. */
  goto?: GotoType;
  /** The player's purchases, in the event's state. */
  bought?: 'recruitBuy' | 'arenaBuy' | 'artBuy';
}

const texts = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => numKey('XSHD_', from + i));
const recruit = [ResourceType.RecruitRoll];
const arena = [ResourceType.ArenaTicket];
const art = [ResourceType.HolyLight, ResourceType.CrystalLight];
const SHOP = 2;

export const weekActivities: Record<number, WeekActivity> = {
  [WeekActiveType.Hero]: { title: 'XSHD_3', picture: 1, coins: recruit, rules: texts(7, 9), goto: GotoType.Recruit },
  [WeekActiveType.HeroShop]: { title: 'XSHD_4', picture: SHOP, coins: recruit, rules: [], bought: 'recruitBuy' },
  [WeekActiveType.Arena]: { title: 'XSHD_5', picture: 3, coins: arena, rules: texts(10, 13), goto: GotoType.Arena },
  [WeekActiveType.ArenaShop]: { title: 'XSHD_6', picture: SHOP, coins: arena, rules: [], bought: 'arenaBuy' },
  [WeekActiveType.Art]: {
    title: 'XSHD_31',
    picture: 5,
    coins: art,
    rules: texts(33, 37),
    goto: GotoType.RecruitArtifact,
  },
  [WeekActiveType.ArtShop]: { title: 'XSHD_32', picture: SHOP, coins: art, rules: [], bought: 'artBuy' },
};

export const isRace = (id: number): boolean => id % 2 === 1;
