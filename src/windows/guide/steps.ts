import { EventCenter } from '../../base/EventCenter';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GuideEventType } from '../../data/guide';
import { FuncActivity } from '../../data/unlock';
import { Component, type Node } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';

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
  target?: () => Node | null;
  /** Speaker 0 is Wick, the others are heroes. */
  talk?: { heroId: number; text: string; isLeft: boolean };
  /** The tip at the pointing hand; empty for none. */
  tip?: string;
  /** Room above the target that the tip leaves free. */
  lift?: number;
  seconds?: number;
  /** The next step follows at once; otherwise a window asks for it. */
  isAutoNext?: boolean;
  /** There is nothing left to do: the step is passed over. */
  isDone?: () => boolean;
  onShow?: () => unknown;
  onEnd?: () => unknown;
}

/**
 * An element of a window by its path of fields; methods on the way are called, with one of the given arguments each. A
 * window that is not there, or lacks the field, gives none.
 */
const at =
  (type: string, path: string, ...given: unknown[]) =>
  (): Node | null => {
    let found: Record<string, any> | null | undefined = ViewManager._ins.getViewComponent(type);
    const rest = [...given];
    for (const name of path.split('.')) {
      const next: unknown = found?.[name];
      found = typeof next === 'function' ? next.call(found, rest.shift()) : next;
    }
    return found instanceof Component ? found.node : ((found as Node) ?? null);
  };
const { MainView, FightView, HeroView, MainLeftView } = ViewType;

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

/** Above it stands the stage that it leads to. */
const fight = (tip: string, more?: Partial<GuideStep>) => finger(tip, at(MainView, 'fightBtn'), { lift: 112, ...more });
const startButton = at(FightView, 'btnStartFight');
const resultClose = at(FightView, 'btnWinClose');
const adventure = at(MainView, 'comFuncs.0');
const questButton = at(MainView, 'mainTask.btnClick');
const menuEntry = (key: FuncActivity) => at(MainLeftView, 'getFuncItem', key);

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
    fight('GUIDE_TIP_1'),
    finger('GUIDE_TIP_2', startButton, { onEnd: at(FightView, 'guideSkipBattle4') }),
    talk(LUMEN, 'GUIDE_TALK_3', { ...wait, onEnd: at(FightView, 'guideBattle4End') }),
    battle(),
    finger('', resultClose),
    // Somebody calls for help.
    { end: GuideStepEndType.Time, seconds: 1.2, isAutoNext: true, onShow: at(MainView, 'animGuideHelpShow') },
    talk(TOBIN, 'GUIDE_TALK_4'),
    talk(LUMEN, 'GUIDE_TALK_5'),
    fight('GUIDE_TIP_3', { onEnd: () => show(MainView, 'spineHelp', false) }),
    finger('GUIDE_TIP_4', startButton),
    battle(),
    finger('', resultClose),
    // The loot of the idle hours.
    talk(KESTREL, 'GUIDE_TALK_6'),
    talk(TOBIN, 'GUIDE_TALK_7'),
    talk(KESTREL, 'GUIDE_TALK_8'),
    finger('GUIDE_TIP_5', at(MainView, 'btnHangUp')),
    finger('GUIDE_TIP_6', at(ViewType.HangUpView, 'btnGot')),
    // Levels.
    talk(TOBIN, 'GUIDE_TALK_9', { onShow: () => show(MainView, 'menuBottomLayout', true) }),
    finger('GUIDE_TIP_7', at(MainView, 'btnHero')),
    finger('GUIDE_TIP_8', at(HeroView, 'getHListHeroItem', TOBIN), auto),
    finger('GUIDE_TIP_9', at(HeroView, 'propNode.btnUpgrade'), {
      ...auto,
      end: GuideStepEndType.Manual,
      isDone: hasTobinLearned,
      lift: 96,
    }),
    finger('GUIDE_TIP_10', at(HeroView, 'btnClose')),
    // A third one joins the troop.
    talk(TOBIN, 'GUIDE_TALK_10'),
    talk(LUMEN, 'GUIDE_TALK_11'),
    fight('GUIDE_TIP_11'),
    talk(KESTREL, 'GUIDE_TALK_12'),
    finger('GUIDE_TIP_12', at(FightView, 'getListHeroItem', KESTREL), auto),
    finger('GUIDE_TIP_13', startButton),
    battle({ onEnd: showQuest }),
    finger('', resultClose),
    // The quests lead on from here.
    talk(LUMEN, 'GUIDE_TALK_13'),
    finger('GUIDE_TIP_14', questButton),
    talk(TOBIN, 'GUIDE_TALK_14'),
    finger('GUIDE_TIP_15', questButton),
  ],

  [GuideEventType.GuideHeroEquip]: [
    talk(WICK, 'GUIDE_TALK_15'),
    finger('GUIDE_TIP_16', at(HeroView, 'propNode.equips.0')),
    finger('GUIDE_TIP_17', at(ViewType.HeroEquitView, 'btnUpgrade')),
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
    finger('GUIDE_TIP_22', at(MainView, 'comFuncs.1')),
    finger('GUIDE_TIP_23', at(ViewType.ArenaView, 'btnChallenge')),
    talk(WICK, 'GUIDE_TALK_24', { isLeft: false }),
    finger('GUIDE_TIP_24', at(ViewType.ArenaSelectView, 'getBaseItemByIndex.eChallengeBtn', 0)),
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
    finger('GUIDE_TIP_27', at(HeroView, 'btnGlyphs')),
    talk(WICK, 'GUIDE_TALK_29', { isLeft: false }),
    finger('GUIDE_TIP_28', at(HeroView, 'emblemNode.getGirdItemUnlock')),
    finger('GUIDE_TIP_29', at(ViewType.HeroEmblemSelectView, 'getListItemByIdx', 0)),
    finger('GUIDE_TIP_30', at(ViewType.HeroEmblemSelectView, 'btnEquip'), auto),
    talk(WICK, 'GUIDE_TALK_30', { ...wait, isLeft: false }),
  ],

  [GuideEventType.GuideArtRecruit]: [
    talk(WICK, 'SG_ZM_INFO_16'),
    finger('SG_ZM_INFO_17', at(MainView, 'btnRecruit')),
    finger('SG_ZM_INFO_18', at(ViewType.RecruitView, 'artifactTab')),
    finger('SG_ZM_INFO_19', at(ViewType.RecruitView, 'wishButton')),
  ],
};

function show(type: string, field: string, isShown: boolean): void {
  const node = at(type, field)();
  if (node) node.active = isShown;
}

function showQuest(): void {
  at(MainView, 'mainTask.initTask')();
  show(MainView, 'mainTask', true);
}
