/*
 * Plays one cast as a chain of animations and timers: throw, wait, bite, reeling in, outcome. Each
 * step starts the next, from the end of an animation or from a timer on the owner, and the last
 * one calls onEnd. The outcome is read from the line passed to play, while rest goes by what
 * FishingData still holds. Both clear the angler's fish bone before they hang a fish on it.
 */
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import type { FishingData } from '../../data/state';
import { type Component, instantiate, type Node, Skeleton } from '../../engine';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import type { TextKey } from '../../module/i18n/TextKey';
import { StaticFunc } from '../../module/tools/StaticFunc';
import { isBuyCard, waitShare } from './autoRules';
import { HIGH_QUALITY } from './catches';

const FAST = 1.3;
const mishaps: Record<string, { animation: string; text: TextKey }> = {
  escape: { animation: 'fish_lose', text: 'DIAOYU_150' },
  offline: { animation: 'fish_breakdown', text: 'DIAOYU_151' },
};

/** The angler at work: plays what the server has decided, from the throw to what comes of it. */
export class CastShow {
  constructor(
    private readonly owner: Component,
    private readonly angler: Skeleton,
    /** Glitters while something rare is on the hook. */
    private readonly high: Node,
    /** A word from the angler, by its key. */
    private readonly say: (text: TextKey) => void,
  ) {}

  /** With something on the line it is held up, else the rod rests. */
  rest(): void {
    const { uuid = 0 } = GameData.FishingData.smithyForgeEquipInfo ?? {};
    this.angler.timeScale = 1;
    this.high.active = false;
    this.dropFish();
    if (uuid > 0) this.hangFish(uuid);
    this.angler.play(uuid > 0 ? 'fish_done_init' : 'step_0_loop', true);
  }

  dropFish(): void {
    // The children are copied first, since destroying a fish may change the list that is being
    // walked.
    for (const fish of [...this.angler.boneNode('fish_node').children]) fish.destroy();
  }

  private hangFish(uuid: number): void {
    const fish = instantiate(Skeleton);
    fish.path = `spine/windows/fishing/fish/${uuid}`;
    fish.play('idle', true);
    this.angler.boneNode('fish_node').addChild(fish.node);
  }

  /** `onEnd` hears whether something was landed. */
  play(line: FishingData['smithyForgeEquipInfo'], onEnd: (isLanded: boolean) => void): void {
    const { uuid, effect, forgingTime, failReason } = line;
    const { angler, owner } = this;
    // The time scale below speeds up the angler's animations, while the timers are shortened by
    // this share.
    const share = waitShare();
    const [least = 0, most = 0] =
      DataProxy.getSmithInfoById(GameData.FishingData.smithyInfo.currentSmithy)?.forgingTimes ?? [];
    this.dropFish();
    angler.timeScale = isBuyCard() ? FAST : 1;
    SoundManager._ins.playEffect(SoundType.fish_thrown);
    if (uuid > 0) this.hangFish(uuid);

    // Called at once with the outcome, it returns the callback for the animation's end. The speed
    // is back at 1 before onEnd runs, so whatever that starts plays normally.
    const end = (isLanded: boolean) => () => {
      angler.timeScale = 1;
      onEnd(isLanded);
    };
    const decide = () => {
      this.high.active = false;
      // An empty reason, or one that `mishaps` doesn't list, goes on to the ordinary ending, where
      // the uuid alone decides whether something was landed.
      const mishap = failReason && mishaps[failReason];
      if (mishap) {
        SoundManager._ins.playEffect(SoundType.fish_fail);
        this.say(mishap.text);
        angler.play(mishap.animation, false, end(false));
        return;
      }
      const quality = DataProxy.getSmithEquipById(uuid)?.equipQuality ?? 0;
      SoundManager._ins.playEffect(quality >= HIGH_QUALITY ? SoundType.fish_high : SoundType.fish_normal);
      angler.play('fish_done', false, end(uuid > 0));
    };
    const reel = () => {
      this.high.active = !!effect;
      angler.play('step_4_loop', true);
      owner.scheduleOnce(decide, (forgingTime ?? 0) * share);
    };
    const wait = () => {
      angler.play('step_2_loop', true);
      // Drawn in hundredths to allow fractions: bounds of 2 and 4 ask for a number from 200 to
      // 400, and 250 becomes 2.5 seconds before the share is applied.
      const seconds = StaticFunc.randomNum(100 * least, 100 * most) / 100;
      owner.scheduleOnce(() => angler.play('step_3_show', false, reel), seconds * share);
    };
    angler.play('step_1_show', false, wait);
  }
}
