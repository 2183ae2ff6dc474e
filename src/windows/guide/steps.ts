/*
 * Describes the tutorials as data: for each guide a list of steps that say what is shown, what is
 * pointed at and what ends the step. Small builders fill in the usual fields, and what the table
 * passes in addition overrides them. Targets are functions that look for their window when asked,
 * so a step can be written down long before that window opens. GuideNode plays one step at a time,
 * while progress.ts compares the saved number with the length of a list. Inserting, removing or
 * moving a step therefore changes what existing saves mean.
 */
import { EventCenter } from '../../base/EventCenter';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import {
  GuideAbyssStep,
  GuideEventType,
  GuideFirstStep,
  GuideGlyphsStep,
  GuideHeroEquipStep,
  GuidePvpStep,
  GuideRecruitStep,
  GuideTowerStep,
  GuideTrialsStep,
} from '../../data/guide';
import { FuncActivity } from '../../data/unlock';
import type { Component, Node } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import type { WindowPath } from '../../manager/ViewType';
import { ViewType } from '../../manager/ViewType';
import type { WindowOf } from '../../manager/windowTypes';
import type { TextKey } from '../../module/i18n/TextKey';

/**
 * This hero matters beyond the talking: `talk` puts this speaker on the right by default, and
 * `hasTobinLearned` looks at this hero's level.
 */
const TOBIN = 101;
/**
 * Also the hero to be tapped in `HeroTeam_4`. If the list has no such entry, that step finds no
 * target, and GuideNode ends it after its search time.
 */
const KESTREL = 306;
const LUMEN = 401;
/** The lamp spirit, who is no hero. */
const WICK = 0;

/** What ends a step. */
export enum GuideStepEndType {
  /** A tap anywhere. */
  ClickAny,
  /** A tap on the target, which works the target too; nothing else can be touched. */
  Callback,
  /** Its time, or a tap anywhere. */
  Time,
  /** The game; only the target can be touched meanwhile. */
  Manual,
  /** A tap on the target; everything can be touched. */
  Swallow,
  /** The game; nothing can be touched meanwhile. */
  Block,
}

/**
 * With a target, GuideNode watches that node and looks at no time limit; without one, the step
 * ends by a tap, its time or the game.
 */
export interface GuideStep {
  /**
   * `Block` and `Manual` wait for the game, but not forever: without a target GuideNode ends them
   * after `BLOCK_SECONDS`. A `Manual` step with a target gets a skip button instead, once
   * `SKIP_SECONDS` have passed without a tap on the target.
   */
  end: GuideStepEndType;
  /** What is darkened; nothing without it. */
  mask?: 'all' | 'allButTarget';
  /** Asked until it is there. */
  target?: () => Node | Component | null | undefined;
  /** Speaker 0 is Wick, the others are heroes. */
  talk?: { heroId: number; text: TextKey; isLeft: boolean; isBrief?: boolean };
  /** The tip at the pointing hand; empty for none. */
  tip?: TextKey | '';
  /**
   * Counts only for a `Time` step without a target. Left out, it is taken as 0, and the step ends
   * at the first update after the one that began it.
   */
  seconds?: number;
  /** The next step follows at once; otherwise a window asks for it. */
  isAutoNext?: boolean;
  /** There is nothing left to do: the step is passed over. */
  isDone?: () => boolean;
  /**
   * Runs when the step begins, before its target is first looked for, so it can bring that target
   * into view. A step that is presented again runs it again.
   */
  onShow?: () => unknown;
  /**
   * GuideNode doesn't run this itself; it only reports through `StepEnds` that the step is over.
   */
  onEnd?: () => unknown;
}

/** A window, as soon as it is there. */
const windowOf =
  <Path extends WindowPath>(type: Path) =>
  (): WindowOf<Path> | null =>
    ViewManager._ins.getViewComponent(type);
/**
 * These are functions, not windows: each call gives the window as it is then, or null. The `?.`
 * after the call lets a target be asked for while its window is closed.
 */
const hub = windowOf(ViewType.MainView);
const menu = windowOf(ViewType.MainLeftView);
const idle = windowOf(ViewType.HangUpView);
const fight = windowOf(ViewType.FightView);
const heroes = windowOf(ViewType.HeroView);
const equipment = windowOf(ViewType.HeroEquitView);
const runes = windowOf(ViewType.HeroEmblemSelectView);
const recruit = windowOf(ViewType.RecruitView);
const arena = windowOf(ViewType.ArenaView);
const rivals = windowOf(ViewType.ArenaSelectView);

/** What the tutorial's level-ups are for. */
const LEVEL_TO_REACH = 5;
/**
 * A player without this hero counts as done, because the missing level is replaced by the one to
 * reach: level 4 gives false, level 5 or no hero gives true. Otherwise the lesson would wait for
 * an upgrade that cannot be made. `restartOfFirst` relies on this too, to skip to the troop
 * section.
 */
export const hasTobinLearned = (): boolean => (DataProxy.getHeroDataById(TOBIN)?.l ?? LEVEL_TO_REACH) >= LEVEL_TO_REACH;

/** Of two who talk, one stands on the left and the other on the right. */
const talk = (
  heroId: number,
  text: TextKey,
  more: Partial<GuideStep> & { isLeft?: boolean; isBrief?: boolean } = {},
): GuideStep => {
  // `isLeft` and `isBrief` belong to the spoken line, so they are taken out here; the rest are
  // fields of the step itself.
  const { isLeft = heroId !== TOBIN, isBrief, ...rest } = more;
  const line = { heroId, text, isLeft, isBrief };
  // `rest` comes last and so wins over the defaults. With `{ ...wait, isBrief: true }` the step
  // still ends by a tap anywhere and darkens everything, but `isAutoNext` turns false, and
  // `isBrief` lands inside `talk`.
  return { end: GuideStepEndType.ClickAny, mask: 'all', talk: line, isAutoNext: true, ...rest };
};
/**
 * Unlike `talk`, this sets neither `mask` nor `isAutoNext`: nothing is darkened, and the next step
 * waits until a window asks for it. An empty tip still brings the hand, since GuideNode only tests
 * for undefined.
 */
const finger = (tip: TextKey | '', target: GuideStep['target'], more: Partial<GuideStep> = {}): GuideStep => ({
  end: GuideStepEndType.Callback,
  tip,
  target,
  ...more,
});
/** Passed as soon as the battle's result has come. */
const battle = (more: Partial<GuideStep> = {}): GuideStep => ({ end: GuideStepEndType.Manual, ...more });
/**
 * For `talk`, which otherwise goes straight on to the next step.
 */
const wait = { isAutoNext: false };
/**
 * For `finger`, where going straight on has to be asked for.
 */
const auto = { isAutoNext: true };

/**
 * When `more` is left out, undefined is handed on, and `finger` falls back to its own empty
 * default.
 */
const toBattle = (tip: TextKey, more?: Partial<GuideStep>) => finger(tip, () => hub()?.fightBtn, more);
const startButton = () => fight()?.btnStartFight;
const resultClose = () => fight()?.btnWinClose;
const adventure = () => hub()?.adventure;
/**
 * Only the hub may be missing here: the whole chain then gives undefined. Once it is open,
 * `mainTask` has to be there.
 */
const questButton = () => hub()?.mainTask.btnClick;
/**
 * The key is fixed when the table is built, but the menu is looked up anew each time the target is
 * asked for.
 */
const menuEntry = (key: FuncActivity) => () => menu()?.getFuncItem(key);

/**
 * `Object.values` gives whole-number keys in ascending order, however they are written down.
 * Position and step number agree only while the numbers run from 0 without a gap: with 0, 1 and 3,
 * step 3 would stand at index 2. The `Record` type makes the compiler demand an entry for every
 * step of the enum.
 */
const inOrder = <Step extends number>(steps: Record<Step, GuideStep>): readonly GuideStep[] => Object.values(steps);

/** The guides. A step's number is also the player's saved progress. */
export const GuideMapData: Record<GuideEventType, readonly GuideStep[]> = {
  [GuideEventType.GuideFirst]: inOrder<GuideFirstStep>({
    // The first battle.
    [GuideFirstStep.Battle_1_1]: talk(LUMEN, 'GUIDE_TALK_1'),
    [GuideFirstStep.Battle_1_2]: talk(TOBIN, 'GUIDE_TALK_2', {
      // Sent when the talk is over; the `Block` step that follows at once keeps touches out
      // meanwhile.
      onEnd: () => EventCenter.dispatchEvent(EventConst.GUIDE_BATTLE_ANIM_START),
    }),
    [GuideFirstStep.Battle_1_Anim]: { end: GuideStepEndType.Block, isAutoNext: true },
    [GuideFirstStep.Battle_2]: toBattle('GUIDE_TIP_1'),
    [GuideFirstStep.Battle_3]: finger('GUIDE_TIP_2', startButton, { onEnd: () => fight()?.guideSkipBattle4() }),
    [GuideFirstStep.Battle_4]: talk(LUMEN, 'GUIDE_TALK_3', {
      ...wait,
      isBrief: true,
      // Does nothing if the fight has been closed. Because of `wait`, `Battle_Point` doesn't
      // follow by itself.
      onEnd: () => fight()?.guideBattle4End(),
    }),
    [GuideFirstStep.Battle_Point]: battle(),
    [GuideFirstStep.Battle_End]: finger('', resultClose),
    // Somebody calls for help.
    [GuideFirstStep.Battle2_1_Anim]: {
      end: GuideStepEndType.Time,
      seconds: 1.2,
      isAutoNext: true,
      // Starts along with the 1.2 seconds; nothing waits for the animation itself. A tap can end
      // the step sooner, once `OTHER_SECONDS` have passed.
      onShow: () => hub()?.animGuideHelpShow(),
    },
    [GuideFirstStep.Battle2_1_1]: talk(TOBIN, 'GUIDE_TALK_4'),
    [GuideFirstStep.Battle2_1_2]: talk(LUMEN, 'GUIDE_TALK_5'),
    [GuideFirstStep.Battle2_2]: toBattle('GUIDE_TIP_3', { onEnd: () => show(hub()?.spineHelp, false) }),
    [GuideFirstStep.Battle2_3]: finger('GUIDE_TIP_4', startButton),
    [GuideFirstStep.Battle2_Point]: battle(),
    [GuideFirstStep.Battle2_End]: finger('', resultClose),
    // The loot of the idle hours.
    [GuideFirstStep.HangUp_1_1]: talk(KESTREL, 'GUIDE_TALK_6'),
    [GuideFirstStep.HangUp_1_2]: talk(TOBIN, 'GUIDE_TALK_7'),
    [GuideFirstStep.HangUp_1_3]: talk(KESTREL, 'GUIDE_TALK_8'),
    [GuideFirstStep.HangUp_2_1]: finger('GUIDE_TIP_5', () => hub()?.btnHangUp),
    [GuideFirstStep.HangUp_Point]: finger('GUIDE_TIP_6', () => idle()?.btnGot),
    // Levels.
    [GuideFirstStep.Upgrade_1]: talk(TOBIN, 'GUIDE_TALK_9', { onShow: () => show(hub()?.menuBottomLayout, true) }),
    [GuideFirstStep.Upgrade_2]: finger('GUIDE_TIP_7', () => hub()?.btnHero),
    [GuideFirstStep.Upgrade_3]: finger('GUIDE_TIP_8', () => heroes()?.getHListHeroItem(TOBIN), auto),
    [GuideFirstStep.Upgrade_Point]: finger('GUIDE_TIP_9', () => heroes()?.propNode.btnUpgrade, {
      ...auto,
      end: GuideStepEndType.Manual,
      isDone: hasTobinLearned,
    }),
    [GuideFirstStep.Upgrade_End]: finger('GUIDE_TIP_10', () => heroes()?.btnClose),
    // A third one joins the troop.
    [GuideFirstStep.HeroTeam_1_1]: talk(TOBIN, 'GUIDE_TALK_10'),
    [GuideFirstStep.HeroTeam_1_2]: talk(LUMEN, 'GUIDE_TALK_11'),
    [GuideFirstStep.HeroTeam_2]: toBattle('GUIDE_TIP_11'),
    [GuideFirstStep.HeroTeam_3]: talk(KESTREL, 'GUIDE_TALK_12'),
    [GuideFirstStep.HeroTeam_4]: finger('GUIDE_TIP_12', () => fight()?.getListHeroItem(KESTREL), auto),
    [GuideFirstStep.HeroTeam_5]: finger('GUIDE_TIP_13', startButton),
    [GuideFirstStep.HeroTeam_Point]: battle({ onEnd: () => hub()?.mainTask.initTask() }),
    [GuideFirstStep.HeroTeam_End]: finger('', resultClose),
    // The quests lead on from here.
    [GuideFirstStep.MainTask_1]: talk(LUMEN, 'GUIDE_TALK_13'),
    [GuideFirstStep.MainTask_Point]: finger('GUIDE_TIP_14', questButton),
    [GuideFirstStep.MainTask_3]: talk(TOBIN, 'GUIDE_TALK_14'),
    [GuideFirstStep.MainTask_4]: finger('GUIDE_TIP_15', questButton),
  }),

  [GuideEventType.GuideHeroEquip]: inOrder<GuideHeroEquipStep>({
    [GuideHeroEquipStep.Talk_1]: talk(WICK, 'GUIDE_TALK_15'),
    [GuideHeroEquipStep.Click_Equip]: finger('GUIDE_TIP_16', () => heroes()?.propNode.equips[0]),
    [GuideHeroEquipStep.Point]: finger('GUIDE_TIP_17', () => equipment()?.btnUpgrade),
  }),

  [GuideEventType.GuideTrials]: inOrder<GuideTrialsStep>({
    [GuideTrialsStep.Talk_1]: talk(LUMEN, 'GUIDE_TALK_16'),
    [GuideTrialsStep.Click_Activity]: finger('GUIDE_TIP_18', adventure),
    [GuideTrialsStep.Point]: finger('GUIDE_TIP_19', menuEntry(FuncActivity.Trials)),
    [GuideTrialsStep.Talk_2]: talk(WICK, 'GUIDE_TALK_17', { ...wait, isLeft: false }),
  }),

  [GuideEventType.GuideTower]: inOrder<GuideTowerStep>({
    [GuideTowerStep.Talk_1]: talk(TOBIN, 'GUIDE_TALK_18'),
    [GuideTowerStep.Talk_2]: talk(LUMEN, 'GUIDE_TALK_19'),
    [GuideTowerStep.Click_Activity]: finger('GUIDE_TIP_20', adventure),
    [GuideTowerStep.Point]: finger('GUIDE_TIP_21', menuEntry(FuncActivity.Towwer)),
    [GuideTowerStep.Talk_3]: talk(WICK, 'GUIDE_TALK_20', { ...wait, isLeft: false }),
  }),

  [GuideEventType.GuidePvp]: inOrder<GuidePvpStep>({
    [GuidePvpStep.Talk_1]: talk(TOBIN, 'GUIDE_TALK_21'),
    [GuidePvpStep.Talk_2]: talk(KESTREL, 'GUIDE_TALK_22'),
    [GuidePvpStep.Talk_3]: talk(TOBIN, 'GUIDE_TALK_23'),
    [GuidePvpStep.Click_Pvp]: finger('GUIDE_TIP_22', () => hub()?.match),
    [GuidePvpStep.Click_Battle]: finger('GUIDE_TIP_23', () => arena()?.btnChallenge),
    [GuidePvpStep.Talk_4]: talk(WICK, 'GUIDE_TALK_24', { isLeft: false }),
    [GuidePvpStep.Point]: finger('GUIDE_TIP_24', () => rivals()?.getBaseItemByIndex(0)?.eChallengeBtn),
  }),

  [GuideEventType.GuideAbyss]: inOrder<GuideAbyssStep>({
    [GuideAbyssStep.Talk_1]: talk(WICK, 'GUIDE_TALK_25'),
    [GuideAbyssStep.Click_Activity]: finger('GUIDE_TIP_25', adventure),
    [GuideAbyssStep.Click_Abyss]: finger('GUIDE_TIP_26', menuEntry(FuncActivity.Abyss)),
    [GuideAbyssStep.Point]: talk(WICK, 'GUIDE_TALK_26', { ...wait, isLeft: false }),
    [GuideAbyssStep.Talk_2]: talk(WICK, 'GUIDE_TALK_27', { ...wait, isLeft: false }),
  }),

  [GuideEventType.GuideGlyphs]: inOrder<GuideGlyphsStep>({
    [GuideGlyphsStep.Talk_1]: talk(WICK, 'GUIDE_TALK_28', { isLeft: false }),
    [GuideGlyphsStep.Click_Glyphs]: finger('GUIDE_TIP_27', () => heroes()?.btnGlyphs),
    [GuideGlyphsStep.Talk_2]: talk(WICK, 'GUIDE_TALK_29', { isLeft: false }),
    [GuideGlyphsStep.Click_Glyphs_Item]: finger('GUIDE_TIP_28', () => heroes()?.emblemNode?.getGirdItemUnlock()),
    [GuideGlyphsStep.Choose_Glyphs]: finger('GUIDE_TIP_29', () => runes()?.getListItemByIdx(0)),
    [GuideGlyphsStep.Glyphs_Equip]: finger('GUIDE_TIP_30', () => runes()?.btnEquip, auto),
    [GuideGlyphsStep.Talk_3]: talk(WICK, 'GUIDE_TALK_30', { ...wait, isLeft: false }),
  }),

  [GuideEventType.GuideArtRecruit]: inOrder<GuideRecruitStep>({
    [GuideRecruitStep.Talk_1]: talk(WICK, 'SG_ZM_INFO_16'),
    [GuideRecruitStep.Click_Recruit]: finger('SG_ZM_INFO_17', () => hub()?.btnRecruit),
    [GuideRecruitStep.Click_ArtRecruit]: finger('SG_ZM_INFO_18', () => recruit()?.artifactTab),
    [GuideRecruitStep.Click_RecruiyBtn]: finger('SG_ZM_INFO_19', () => recruit()?.wishButton),
  }),
};

/**
 * Accepts undefined because `hub()?.` gives that while the hub is closed; nothing happens then.
 * The table above can use it since function declarations are hoisted.
 */
function show(node: Node | undefined, isShown: boolean): void {
  if (node) node.active = isShown;
}
