import type { BaseHero } from '../../battle/BaseHero';
import type { BattleManager } from '../../battle/BattleManager';
import { GuideEventType, GuideFirstStep } from '../../data/guide';
import type { RewardItem } from '../../data/rewards';
import type { Troop } from '../../data/state';
import { features } from '../../manager/features';
import { SoundManager } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { isItemHero } from '../../module/tools/items';
import { heroesOf } from './troop';

const { GuideFirst } = GuideEventType;

/** The first tutorial's part in the fight screen. It does nothing for players who have seen it. */
export class FirstLesson {
  private goOn: (() => void) | null = null;

  /** The screen has opened. */
  begin(troop: Troop): void {
    if (features.isGuideEnd(GuideFirst)) return;
    const { HeroTeam_3, HeroTeam_5, Battle_3, Battle2_3 } = GuideFirstStep;
    if (features.getGuideStep(GuideFirst) === HeroTeam_3 && heroesOf(troop, 1).length >= 3) {
      features.setGuideStep(GuideFirst, HeroTeam_5);
      features.showGuide(GuideFirst, HeroTeam_5);
    }
    for (const step of [Battle_3, Battle2_3, HeroTeam_3]) features.showGuide(GuideFirst, step);
  }

  /** Beginners see a great skill in their first battle. */
  strengthen({ allPList }: BattleManager): void {
    const { Battle_3, Battle_Point } = GuideFirstStep;
    const step = features.getGuideStep(GuideFirst);
    if (step < Battle_3 || step > Battle_Point) return;
    for (const { camp, energyMgr } of allPList) {
      if (camp === 1) energyMgr?.energySub(-energyMgr.getMaxEnergy() / 2);
    }
  }

  /** The battle holds its breath while the hero talks. */
  talkAbout(who: BaseHero, hold: () => () => void): void {
    if (who.heroId !== 401 || this.goOn || features.getGuideStep(GuideFirst) !== GuideFirstStep.Battle_4) return;
    this.goOn = hold();
    SoundManager._ins.pauseAllEffects();
    features.showGuide(GuideFirst, GuideFirstStep.Battle_4);
  }

  endTalk(): void {
    if (!this.goOn) return;
    this.goOn();
    this.goOn = null;
    SoundManager._ins.resumeAllEffects();
  }

  /** Who taps the start button has seen enough: the talk in the battle is left out. */
  skipTalk(): void {
    features.nextGuide(GuideFirst, GuideFirstStep.Battle_4);
  }

  /** The tutorial goes on behind the result; true while it runs. */
  end(): boolean {
    if (features.isGuideEnd(GuideFirst)) return false;
    const { Battle_Point, Battle2_Point, HeroTeam_Point } = GuideFirstStep;
    if (features.getGuideStep(GuideFirst) < Battle_Point) features.setGuideStep(GuideFirst, Battle_Point);
    for (const step of [Battle_Point, Battle2_Point, HeroTeam_Point]) {
      features.showGuide(GuideFirst, step);
      features.nextGuide(GuideFirst, step);
    }
    return true;
  }

  /** Presents the heroes among the rewards; the lesson continues behind them. */
  showNewHeroes(rewards: readonly RewardItem[], isGuided: boolean, owner: object): void {
    const { Battle_End, HeroTeam_End, Battle2_End } = GuideFirstStep;
    if (isGuided) for (const step of [Battle_End, HeroTeam_End]) features.showGuide(GuideFirst, step);
    const heroes = rewards.filter(({ type, num }) => isItemHero(type) && num <= 1).map(({ type }) => isItemHero(type));
    const goOn = () => isGuided && features.showGuide(GuideFirst, Battle2_End);
    if (heroes.length === 0) {
      goOn();
      return;
    }
    const unblock = ViewManager._ins.guideMask.take(owner);
    ViewManager._ins.showView(ViewType.NewHeroView, {
      data: heroes,
      onShown: unblock,
      onClose: goOn,
      onFail: () => {
        unblock();
        goOn();
      },
    });
  }
}
