/** The tutorials, as the client's flags and the windows name them. */
export enum GuideEventType {
  /**
   * Values run from 0 in the order of declaration, up to 7 for GuideArtRecruit. A new entry in the
   * middle would renumber those after it.
   */
  GuideFirst,
  GuideHeroEquip,
  GuideTrials,
  GuideTower,
  GuidePvp,
  GuideAbyss,
  GuideGlyphs,
  GuideArtRecruit,
}

/** Steps of the first tutorial, in their order. */
export enum GuideFirstStep {
  /**
   * The first step is 0 and therefore falsy, so compare with the enum instead of testing for
   * truth.
   */
  Battle_1_1,
  Battle_1_2,
  Battle_1_Anim,
  Battle_2,
  Battle_3,
  Battle_4,
  Battle_Point,
  Battle_End,
  Battle2_1_Anim,
  Battle2_1_1,
  Battle2_1_2,
  Battle2_2,
  Battle2_3,
  Battle2_Point,
  Battle2_End,
  HangUp_1_1,
  HangUp_1_2,
  HangUp_1_3,
  HangUp_2_1,
  HangUp_Point,
  Upgrade_1,
  Upgrade_2,
  Upgrade_3,
  Upgrade_Point,
  Upgrade_End,
  HeroTeam_1_1,
  HeroTeam_1_2,
  HeroTeam_2,
  HeroTeam_3,
  HeroTeam_4,
  HeroTeam_5,
  HeroTeam_Point,
  HeroTeam_End,
  MainTask_1,
  /**
   * Position decides the value, not the digits in the name: this one is 34 and MainTask_3 follows
   * as 35.
   */
  MainTask_Point,
  MainTask_3,
  MainTask_4,
}

/**
 * Each tutorial counts from 0 again, so a step number means nothing without its tutorial. Point is
 * 2 here, 3 in GuideTowerStep and 6 in GuidePvpStep.
 */
export enum GuideHeroEquipStep {
  Talk_1,
  Click_Equip,
  Point,
}

export enum GuideTrialsStep {
  Talk_1,
  Click_Activity,
  Point,
  Talk_2,
}

export enum GuideTowerStep {
  Talk_1,
  Talk_2,
  Click_Activity,
  Point,
  Talk_3,
}

export enum GuidePvpStep {
  Talk_1,
  Talk_2,
  Talk_3,
  Click_Pvp,
  Click_Battle,
  Talk_4,
  Point,
}

export enum GuideAbyssStep {
  Talk_1,
  Click_Activity,
  Click_Abyss,
  Point,
  Talk_2,
}

export enum GuideGlyphsStep {
  Talk_1,
  Click_Glyphs,
  Talk_2,
  Click_Glyphs_Item,
  Choose_Glyphs,
  Glyphs_Equip,
  Talk_3,
}

/** Steps of the guide to the artifacts' shrine. */
export enum GuideRecruitStep {
  Talk_1,
  Click_Recruit,
  Click_ArtRecruit,
  Click_RecruiyBtn,
}
