/** What may be done with a hero's artifact, what it would reach, and what deserves a red dot. The server decides. */
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import type { Amounts, HeroRecord } from '../../../data/state';
import type { ArtifactsRow, HeroSkillsRow } from '../../../data/tables';
import { isItemArtifact } from '../../../module/tools/items';

const QUALITIES = [1, 2, 3, 4] as const;
export const MYTHIC = 3;
export const ETERNAL = 4;
/** A quick level goes to the next multiple of it. */
const QUICK_STEP = 50;

const heroOf = (heroId: number): HeroRecord | null => DataProxy.getHeroDataById(heroId) ?? null;
const holds = (key: string, amount = 1) => DataProxy.getResourceCnt(key) >= amount;

/** The artifact of a hero at a quality; before the activation the first one is shown. */
export const artifactOf = (heroId: number, quality: number): ArtifactsRow | undefined =>
  DataCfg.artifacts[heroId * 10 + Math.max(1, quality)];

export const artIsUnLock = (): boolean => GameData.PlayerData.roleLevel >= DataCfg.constConfig.artifactLockTeamLevel;

export function isArtIsActivation(heroId: number): boolean {
  const hero = heroOf(heroId);
  return !!hero && !(hero.atf.a > 0) && QUALITIES.some((quality) => holds(`${ResourceType.Art}${heroId}${quality}`));
}

export function isArtIsBreak(heroId: number): boolean {
  const inUse = heroOf(heroId)?.atf.u;
  if (!inUse) return false;
  const now = DataCfg.artifacts[Number(inUse)]?.artifactQuality ?? 0;
  const better = (quality: number) =>
    holds(`${ResourceType.Art}${heroId}${quality}`) && (artifactOf(heroId, quality)?.artifactQuality ?? 0) > now;
  if (QUALITIES.some(better)) return true;
  const last = artifactOf(heroId, ETERNAL);
  return now === MYTHIC && !!last && holds(last.material, last.materialNum);
}

// Skills

export interface ArtifactSkill {
  quality: number;
  artSkillData: HeroSkillsRow | null;
  isUnLock: boolean;
}

export const getSkillById = (artifactId: number): HeroSkillsRow | null =>
  DataCfg.heroSkills.findLast((row) => row.artifactId === artifactId) ?? null;

/** The skill that each quality adds; all four unless a limit is given. */
export function getSkillData(heroId: number, limit = 0): ArtifactSkill[] {
  const held = heroOf(heroId)?.atf.q ?? 0;
  return QUALITIES.filter((quality) => !limit || quality <= limit).map((quality) => ({
    quality,
    artSkillData: getSkillById(heroId * 10 + quality),
    isUnLock: held >= quality,
  }));
}

export interface TalentGift {
  row: HeroSkillsRow;
  artifactQuality: number;
}

/** The artifact's skills that strengthen a talent, by rising quality. */
export function getArtifactSkillData(talentId: number): TalentGift[] {
  return DataCfg.heroSkills
    .filter(({ talentArtifactId }) => Number(talentArtifactId) === talentId)
    .map((row) => ({ row, artifactQuality: DataCfg.artifacts[row.artifactId ?? 0]?.artifactQuality ?? 0 }))
    .sort((one, other) => one.artifactQuality - other.artifactQuality);
}

/** The same, as far as the player may know them: nothing while artifacts are closed to him. */
export const knownGifts = (talentId: number, isPreview = false): TalentGift[] =>
  isPreview || artIsUnLock() ? getArtifactSkillData(talentId) : [];

// Stars

export const topStar = (): number => DataCfg.artifactStars.at(-1)?.artifactStar ?? 0;

export function isShowUpBtnDot(heroId: number): boolean {
  const hero = heroOf(heroId);
  const next = hero && DataCfg.artifactStars[hero.atf.s + 1];
  return !!next && hero.atf.a > 0 && holds(`${ResourceType.Artf}${heroId}`, next.materialNum);
}

// Divinities; a slot is counted from 0, the position under which its level is kept from 1

export const divinityLevel = (heroId: number, slot: number): number => heroOf(heroId)?.ld?.[slot + 1] ?? 0;

export interface DivinityCaps {
  maxLevel: number;
  nextNeedHeroLevel: number;
  /** The cap from that hero level on; none when no higher level lifts it. */
  nextLevel?: number;
}

export function getGodNowMaxLevel(heroId: number): DivinityCaps {
  const rows = DataCfg.artifactLevels;
  const level = heroOf(heroId)!.l;
  const above = rows.findIndex(({ heroLevel }) => heroLevel > level);
  const last = rows.at(-1)!;
  const nextNeedHeroLevel = (rows[above] ?? last).heroLevel;
  const maxLevel = (above < 0 ? last : rows[Math.max(0, above - 1)]!).latticeLevel;
  const beyond = rows.findIndex(({ heroLevel }) => heroLevel > nextNeedHeroLevel);
  return { maxLevel, nextNeedHeroLevel, nextLevel: beyond < 0 ? undefined : rows[beyond - 1]!.latticeLevel };
}

/** How far a slot can be raised at once with what is owned; `nextLv` is 0 when not by a single level. */
export function getGodQuickLevelData(heroId: number, slot: number) {
  const stoneType = `${ResourceType.SpiritStone}${DataCfg.artifactParams[slot]!.quality}`;
  const nowLv = divinityLevel(heroId, slot);
  const stop = QUICK_STEP * (Math.floor(nowLv / QUICK_STEP) + 1);
  const top = Math.min(stop, getGodNowMaxLevel(heroId).maxLevel);
  let [nextLv, needGold, needStone] = [0, 0, 0];
  for (let level = nowLv + 1; level <= top; level++) {
    const row = DataCfg.artifactLevels[level];
    if (!row || !holds('gold', needGold + row.goldNum) || !holds(stoneType, needStone + row.materialNum)) break;
    needGold += row.goldNum;
    needStone += row.materialNum;
    nextLv = level;
  }
  return { nowLv, nextLv, needGold, needStone, stoneType, goldType: 'gold' };
}

export function isShowGodCellRed(heroId: number, slot: number): boolean {
  const hero = heroOf(heroId);
  const next = hero && DataCfg.artifactLevels[divinityLevel(heroId, slot) + 1];
  const params = DataCfg.artifactParams[slot];
  return (
    !!next &&
    !!params &&
    hero.l >= params.unlockLevel &&
    holds(`${ResourceType.SpiritStone}${params.quality}`, next.materialNum) &&
    holds('gold', next.goldNum) &&
    divinityLevel(heroId, slot) < getGodNowMaxLevel(heroId).maxLevel
  );
}

/** Hero level of the next slot to open, 0 when all are open. */
export function getNextUnLockGodLevel(heroId: number): number {
  const level = heroOf(heroId)!.l;
  return DataCfg.artifactParams.find(({ unlockLevel }) => unlockLevel > level)?.unlockLevel ?? 0;
}

export const isShowMenuArtifactDot = (heroId: number): boolean =>
  artIsUnLock() &&
  (isShowUpBtnDot(heroId) ||
    isArtIsActivation(heroId) ||
    isArtIsBreak(heroId) ||
    DataCfg.artifactParams.some((_, slot) => isShowGodCellRed(heroId, slot)));

// Items

export const getArtIdByArtType = (key: string): number => Number(key.slice(ResourceType.Art.length));
export const getArtfIdByArtType = (key: string): string => `${ResourceType.Artf}${isItemArtifact(key)}`;

/** Artifacts that a request has turned into fragments, one entry for each. */
export function getArtChangeData(before: Amounts): string[] {
  return Object.entries(before).flatMap(([key, amount]) =>
    isItemArtifact(key) && amount > 0 && !GameData.ResourceData[key] ? Array<string>(amount).fill(key) : [],
  );
}
