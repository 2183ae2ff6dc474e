/** What answers bring besides the player's state, and the client does not keep: a window shows it. */
import type { RowText } from '../module/i18n/TextKey';
import type { Amounts, Flag, GuildMember } from './state';

/** An affix of a piece of equipment. */
export interface Affix {
  /** Equipment level that unlocks it. */
  equipAffixUnlock: number;
  equipFrame: number;
  equipAffixType: string;
  /** 0.05 stands for 5 per cent. */
  equipAffixNum: number;
  equipAffixDescribe: RowText;
}

type LevelRow = { level: number } & Partial<Record<'damage' | 'defense' | 'life', number>>;

/** A piece of equipment at its level and at the next one. */
export interface LevelPreview {
  now: LevelRow;
  next?: Partial<LevelRow>;
  attrs: Affix[];
}

export interface WishAnswer {
  rewards: Amounts;
}

/** The night fair's pass. */
export interface Passport {
  round: number;
  pLvl: number;
  pProgress: [gained: number, need: number];
  pBuy: Flag;
  buy: Flag;
  nGot: Record<string, Flag>;
  pGot: Record<string, Flag>;
  valid: number;
  show: Flag;
}

export enum MailType {
  /** Only to be read. */
  message = 1,
  reward,
}

export interface MailSummary {
  id: number;
  title: string;
  type: MailType;
  /** Claimed, or a message read. */
  got: Flag;
  at: number;
}

export interface MailDetail extends Pick<MailSummary, 'id' | 'title' | 'type' | 'got'> {
  content: string;
  rewards: Amounts;
}

/** Who wants to join the guild. */
export type Applicant = Pick<GuildMember, 'u' | 'n' | 'g' | 'h' | 'p'>;
