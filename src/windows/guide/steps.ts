import { EventCenter } from '../../base/EventCenter';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GuideEventType } from '../../data/guide';
import { FuncActivity } from '../../data/unlock';
import type { Component, Node } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import type { WindowPath } from '../../manager/ViewType';
import { ViewType } from '../../manager/ViewType';
import type { WindowOf } from '../../manager/windowTypes';

const TOBIN = 101;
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

export interface GuideStep {
  end: GuideStepEndType;
  /** What is darkened; nothing without it. */
  mask?: 'all' | 'allButTarget';
  /** Asked until it is there. */
  target?: () => Node | Component | null | undefined;
  /** Speaker 0 is Wick, the others are heroes. */
  talk?: { heroId: number; text: string; isLeft: boolean };
  /** The tip at the pointing hand; empty for none. */
  tip?: string;
  seconds?: number;
  /** The next step follows at once; otherwise a window asks for it. */
  isAutoNext?: boolean;
  /** There is nothing left to do: the step is passed over. */
  isDone?: () => boolean;
  onShow?: () => unknown;
  onEnd?: () => unknown;
}

/** A window, as soon as it is there. */
const windowOf =
  <Path extends WindowPath>(type: Path) =>
  (): WindowOf<Path> | null =>
    ViewManager._ins.getViewComponent(type);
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
export const hasTobinLearned = (): boolean => (DataProxy.getHeroDataById(TOBIN)?.l ?? LEVEL_TO_REACH) >= LEVEL_TO_REACH;

/** Of two who talk, one stands on the left and the other on the right. */
const talk = (heroId: number, text: string, more: Partial<GuideStep> & { isLeft?: boolean } = {}): GuideStep => {
  const { isLeft = heroId !== TOBIN, ...rest } = more;
  return { end: GuideStepEndType.ClickAny, mask: 'all', talk: { heroId, text, isLeft }, isAutoNext: true, ...rest };
};
const finger = (tip: string, target: GuideStep['target'], more: Partial<GuideStep> = {}): GuideStep => ({
  end: GuideStepEndType.Callback,
  tip,
  target,
  ...more,
});
/** Passed as soon as the battle's result has come. */
const battle = (more: Partial<GuideStep> = {}): GuideStep => ({ end: GuideStepEndType.Manual, ...more });
const wait = { isAutoNext: false };
const auto = { isAutoNext: true };

const toBattle = (tip: string, more?: Partial<GuideStep>) => finger(tip, () => hub()?.fightBtn, more);
const startButton = () => fight()?.btnStartFight;
const resultClose = () => fight()?.btnWinClose;
const adventure = () => hub()?.adventure;
const questButton = () => hub()?.mainTask.btnClick;
const menuEntry = (key: FuncActivity) => () => menu()?.getFuncItem(key);

/**
 * The guides. A step's place in its list is its number in the enum of the guide (`data/guide.ts`) and in the player's
 * saved progress.
 */
export const GuideMapData: Record<GuideEventType, readonly GuideStep[]> = {
  [GuideEventType.GuideFirst]: [
    // The first battle.
    talk(LUMEN, 'GUIDE_TALK_1'),
    talk(TOBIN, 'GUIDE_TALK_2', { onEnd: () => EventCenter.dispatchEvent(EventConst.GUIDE_BATTLE_ANIM_START) }),
    { end: GuideStepEndType.Block, isAutoNext: true },
    toBattle('GUIDE_TIP_1'),
    finger('GUIDE_TIP_2', startButton, { onEnd: () => fight()?.guideSkipBattle4() }),
    talk(LUMEN, 'GUIDE_TALK_3', { ...wait, onEnd: () => fight()?.guideBattle4End() }),
    battle(),
    finger('', resultClose),
    // Somebody calls for help.
    { end: GuideStepEndType.Time, seconds: 1.2, isAutoNext: true, onShow: () => hub()?.animGuideHelpShow() },
    talk(TOBIN, 'GUIDE_TALK_4'),
    talk(LUMEN, 'GUIDE_TALK_5'),
    toBattle('GUIDE_TIP_3', { onEnd: () => show(hub()?.spineHelp, false) }),
    finger('GUIDE_TIP_4', startButton),
    battle(),
    finger('', resultClose),
    // The loot of the idle hours.
    talk(KESTREL, 'GUIDE_TALK_6'),
    talk(TOBIN, 'GUIDE_TALK_7'),
    talk(KESTREL, 'GUIDE_TALK_8'),
    finger('GUIDE_TIP_5', () => hub()?.btnHangUp),
    finger('GUIDE_TIP_6', () => idle()?.btnGot),
    // Levels.
    talk(TOBIN, 'GUIDE_TALK_9', { onShow: () => show(hub()?.menuBottomLayout, true) }),
    finger('GUIDE_TIP_7', () => hub()?.btnHero),
    finger('GUIDE_TIP_8', () => heroes()?.getHListHeroItem(TOBIN), auto),
    finger('GUIDE_TIP_9', () => heroes()?.propNode.btnUpgrade, {
      ...auto,
      end: GuideStepEndType.Manual,
      isDone: hasTobinLearned,
    }),
    finger('GUIDE_TIP_10', () => heroes()?.btnClose),
    // A third one joins the troop.
    talk(TOBIN, 'GUIDE_TALK_10'),
    talk(LUMEN, 'GUIDE_TALK_11'),
    toBattle('GUIDE_TIP_11'),
    talk(KESTREL, 'GUIDE_TALK_12'),
    finger('GUIDE_TIP_12', () => fight()?.getListHeroItem(KESTREL), auto),
    finger('GUIDE_TIP_13', startButton),
    battle({ onEnd: () => hub()?.mainTask.initTask() }),
    finger('', resultClose),
    // The quests lead on from here.
    talk(LUMEN, 'GUIDE_TALK_13'),
    finger('GUIDE_TIP_14', questButton),
    talk(TOBIN, 'GUIDE_TALK_14'),
    finger('GUIDE_TIP_15', questButton),
  ],

  [GuideEventType.GuideHeroEquip]: [
    talk(WICK, 'GUIDE_TALK_15'),
    finger('GUIDE_TIP_16', () => heroes()?.propNode.equips[0]),
    finger('GUIDE_TIP_17', () => equipment()?.btnUpgrade),
  ],

  [GuideEventType.GuideTrials]: [
    talk(LUMEN, 'GUIDE_TALK_16'),
    finger('GUIDE_TIP_18', adventure),
    finger('GUIDE_TIP_19', menuEntry(FuncActivity.Trials)),
    talk(WICK, 'GUIDE_TALK_17', { ...wait, isLeft: false }),
  ],

  [GuideEventType.GuideTower]: [
    talk(TOBIN, 'GUIDE_TALK_18'),
    talk(LUMEN, 'GUIDE_TALK_19'),
    finger('GUIDE_TIP_20', adventure),
    finger('GUIDE_TIP_21', menuEntry(FuncActivity.Towwer)),
    talk(WICK, 'GUIDE_TALK_20', { ...wait, isLeft: false }),
  ],

  [GuideEventType.GuidePvp]: [
    talk(TOBIN, 'GUIDE_TALK_21'),
    talk(KESTREL, 'GUIDE_TALK_22'),
    talk(TOBIN, 'GUIDE_TALK_23'),
    finger('GUIDE_TIP_22', () => hub()?.match),
    finger('GUIDE_TIP_23', () => arena()?.btnChallenge),
    talk(WICK, 'GUIDE_TALK_24', { isLeft: false }),
    finger('GUIDE_TIP_24', () => rivals()?.getBaseItemByIndex(0)?.eChallengeBtn),
  ],

  [GuideEventType.GuideAbyss]: [
    talk(WICK, 'GUIDE_TALK_25'),
    finger('GUIDE_TIP_25', adventure),
    finger('GUIDE_TIP_26', menuEntry(FuncActivity.Abyss)),
    talk(WICK, 'GUIDE_TALK_26', { ...wait, isLeft: false }),
    talk(WICK, 'GUIDE_TALK_27', { ...wait, isLeft: false }),
  ],

  [GuideEventType.GuideGlyphs]: [
    talk(WICK, 'GUIDE_TALK_28', { isLeft: false }),
    finger('GUIDE_TIP_27', () => heroes()?.btnGlyphs),
    talk(WICK, 'GUIDE_TALK_29', { isLeft: false }),
    finger('GUIDE_TIP_28', () => heroes()?.emblemNode?.getGirdItemUnlock()),
    finger('GUIDE_TIP_29', () => runes()?.getListItemByIdx(0)),
    finger('GUIDE_TIP_30', () => runes()?.btnEquip, auto),
    talk(WICK, 'GUIDE_TALK_30', { ...wait, isLeft: false }),
  ],

  [GuideEventType.GuideArtRecruit]: [
    talk(WICK, 'SG_ZM_INFO_16'),
    finger('SG_ZM_INFO_17', () => hub()?.btnRecruit),
    finger('SG_ZM_INFO_18', () => recruit()?.artifactTab),
    finger('SG_ZM_INFO_19', () => recruit()?.wishButton),
  ],
};

function show(node: Node | undefined, isShown: boolean): void {
  if (node) node.active = isShown;
}
