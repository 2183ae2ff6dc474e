/*
 * Presents a queue of hero ids, one at a time, each with title, facts and a figure that walks in.
 * Each round takes one id off the queue; the button moves on to the next and closes the window
 * when none is left. The button stays hidden until the figure has arrived, failed to load or taken
 * too long. Closing sends the replay event, on which a paused card table goes on turning.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { HeroTitle } from '../../common/HeroTitle';
import { Panel, TextButton, Veil, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { Rays } from '../../common/Rays';
import { tellLoadFailure } from '../../common/tellLoadFailure';
import { pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { HeroAnim } from '../../data/GameEnum';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite, Tween, tween } from '../../engine';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { setText } from '../../module/i18n/LocalizedLabel';
import { appear, spin } from '../../module/motion';

const MELEE = 1;
const WALK = 400;
/**
 * In seconds, counted from the moment a figure is asked for.
 */
const MOST_PATIENCE = 5;

/** Presents new heroes, one after the other. */
export class NewHeroView extends BaseView<number | readonly number[]> {
  protected override playsOn = true;
  title!: HeroTitle;
  spine!: Skeleton;
  heroOccu!: Label;
  heroDuty!: Label;
  heroNearFar!: Label;
  /** Where he will stand, while his figure is on its way. */
  waiting!: Node;
  btnClose!: Node;
  private _heroIds: number[] = [];

  override onOpen(): void {
    // A single id and a list both become a new array: 5 gives [5]. Being a copy, it can be emptied
    // without touching the caller's list.
    this._heroIds = [this.data].flat() as number[];
    this.initView();
  }

  override onOpenAgain(data: number | readonly number[]): void {
    // Ids already waiting are not queued again: with [3, 4] waiting, [4, 5] adds only 5. The hero
    // on show is left undisturbed.
    this._heroIds.push(...[data].flat().filter((id) => !this._heroIds.includes(id)));
  }

  override onClose(): void {
    EventCenter.dispatchEvent(EventConst.RECRUIT_SHOW_VIEW_ANIM_REPLAY);
  }

  private initView(): void {
    const id = this._heroIds.shift();
    const row = DataProxy.getHeroCfgById(id ?? 0);
    if (!row) {
      // An empty queue or an unknown id ends up here. onClickClose() then tries the next id or
      // closes, and as each round removes one id this comes to an end.
      this.onClickClose();
      return;
    }
    SoundManager._ins.playEffect(SoundType.get_new_hero);
    const quality = DataProxy.getHeroInitQuality(row.heroId) ?? 1;
    this.title.show({ name: row.name, quality });
    setText(this.heroOccu, row.occupation);
    setText(this.heroDuty, row.duty);
    setText(this.heroNearFar, row.nearFar === MELEE ? 'UI_HERO_37' : 'UI_HERO_38');
    this.btnClose.active = false;
    const { spine } = this;
    // The player may move on while the last figure is still walking. Its tween would otherwise end
    // during this round and bring the button back too early.
    Tween.stopOf(spine.node);
    this.waiting.active = true;
    appear(this.waiting, 0.2, { delay: 0.4 });
    spin(this.waiting, 3);
    // Set before the path, so that it is in place however soon the figure arrives.
    spine.onData = (loaded) => {
      this.waiting.active = false;
      tellLoadFailure(loaded);
      if (loaded) this.actShow();
      else this.btnClose.active = true;
    };
    // Asks anew, also for the same figure.
    spine.path = '';
    spine.path = paths.getHeroSpine(row.animation1);
    // Drops the timer of the hero before, so that each one gets the full 5 seconds.
    this.unschedule(this.stopWaiting);
    this.scheduleOnce(this.stopWaiting, MOST_PATIENCE);
  }

  /** On a slow line nobody has to wait for a figure. */
  private readonly stopWaiting = (): void => {
    // Changes nothing once the figure has loaded, because the walk brings the button itself. As an
    // arrow field it keeps `this` and stays one reference for unscheduling.
    this.btnClose.active ||= this.waiting.active;
  };

  private actShow(): void {
    const { node } = this.spine;
    node.x = WALK;
    this.spine.play(HeroAnim.Walk, true);
    tween(node)
      .to(1, { x: 0 })
      .call(() => {
        this.spine.play(HeroAnim.Idle, true);
        // The button may already be there if the figure came late; then this changes nothing.
        this.btnClose.active = true;
      })
      .start();
  }

  override onClickClose(): void {
    if (this._heroIds.length > 0) this.initView();
    else this.close();
  }
}

/**
 * `bind` is passed through to the label, so it has to name a Label field of the view. The row
 * layout sets the final place, hence x is 0 for all three.
 */
const Fact = ({ bind, x }: { bind: string; x: number }) => (
  <Panel kind="row" width={200} height={58} x={x}>
    <Words bind={bind} size={26} width={180} height={40} />
  </Panel>
);

/**
 * The veil gets no tap handler, so a stray tap beside the button does not pass over a hero.
 */
export default prefab(
  NewHeroView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil onClick={null} />
    <node name="effectNode">
      <Rays width={820} height={820} y={60} opacity={150} />
      <HeroTitle bind="title" y={476} />
      <Sprite picture="images/kit/plinth" width={380} height={106} y={-112} />
      <Sprite bindNode="waiting" picture={pictures.spinner} width={110} height={110} y={40} active={false} />
      {/* Looks where he comes to. */}
      <Skeleton bind="spine" y={-96} scaleX={-1.1} scaleY={1.1} />
      <Layout direction="row" width={660} height={60} spacing={14} y={-240}>
        <Fact bind="heroOccu" x={0} />
        <Fact bind="heroDuty" x={0} />
        <Fact bind="heroNearFar" x={0} />
      </Layout>
      <TextButton bindNode="btnClose" text="UI_SUMMON_12" width={320} y={-400} onClick="onClickClose" />
    </node>
  </node>,
);
