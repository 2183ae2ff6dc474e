/*
 * Fills a scrolling grid with the gifts of a run of wishes, one card for each call of `add`. A
 * card takes its place in the grid while still invisible, and `add` returns that place as a world
 * point together with a callback that makes the card visible, so something can fly there first. A
 * gift of several copies of an artifact starts out looking like the artifact and is turned into
 * fragments by a timer. `open` empties the grid for a new run, while closing is left to whoever
 * has set `onClose`.
 */
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { IconButton, Panel, Words } from '../../../common/kit';
import { QualityHalo } from '../../../common/QualityHalo';
import { colors, pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import type { RewardItem } from '../../../data/rewards';
import {
  Component,
  instantiate,
  Layout,
  Mask,
  type Node,
  type Point,
  prefab,
  ScrollView,
  Skeleton,
} from '../../../engine';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { grow } from '../../../module/motion';
import { isItemArtifact } from '../../../module/tools/items';
import { asFragments } from './gifts';

/**
 * Seconds counted from `show`, not from `reveal`, so the time until the card becomes visible is
 * part of it.
 */
const CHANGE_AFTER = 1.3;
/** After that much of the effect the fragments lie where the artifact was. */
const CHANGE_SECONDS = 0.5;

/** A gift of a run of wishes, unseen until its star has arrived. */
class WishGift extends Component {
  halo!: QualityHalo;
  card!: CommonRewardItem;
  landing!: Skeleton;
  change!: Skeleton;
  private gift!: RewardItem;

  /** More than one of an artifact are its fragments; the first look is at the artifact itself. */
  show(gift: RewardItem): void {
    const { type, num } = gift;
    const fragments = asFragments(type, num);
    this.gift = gift;
    this.node.opacity = 0;
    // Three copies of an artifact start with the artifact's type and num 0, and after 1.3 seconds
    // `changeTo` gets the fragment type with num 3. Five gold carry their 5 from the start and no
    // timer is set.
    this.card.data = { type, num: fragments ? 0 : num, canPreview: true };
    if (fragments) this.scheduleOnce(() => this.changeTo({ type: fragments, num }), CHANGE_AFTER);
  }

  private changeTo(gift: RewardItem): void {
    SoundManager._ins.playEffect(SoundType.recruit_herocard);
    this.change.node.active = true;
    this.change.play('animation', false, () => {
      this.change.node.active = false;
    });
    // The swap has its own timer instead of waiting for the animation's end callback, so the new
    // data appears 0.5 seconds into the effect, about 1.8 seconds after `show`.
    this.scheduleOnce(() => {
      this.card.data = { ...gift, canPreview: true };
    }, CHANGE_SECONDS);
  }

  reveal(): void {
    const isArtifact = !!isItemArtifact(this.gift.type);
    this.node.opacity = 255;
    grow(this.card.node, 0.2, { from: 0.6 });
    // `gift` still holds what `show` was given, even after `changeTo`, so halo and sound go by the
    // artifact and not by its fragments. An artifact without a configured frame glows with 1.
    if (isArtifact) this.halo.glow(DataProxy.getGoodCfg(this.gift.type)?.frame ?? 1);
    this.landing.node.active = true;
    this.landing.play('show', false, () => {
      this.landing.node.active = false;
    });
    SoundManager._ins.playEffect(isArtifact ? SoundType.artRecruit_getArt : SoundType.artRecruit_getNoArt);
  }
}
prefab(
  WishGift,
  <node width={120} height={120}>
    <QualityHalo bind="halo" scale={0.62} active={false} />
    <CommonRewardItem bind="card" />
    <Skeleton bind="landing" path="spine/windows/recruit/landing" active={false} />
    <Skeleton bind="change" path="spine/windows/recruit/change" active={false} />
  </node>,
);

/** Everything that a run of wishes has brought so far. */
export class AutoWishPanel extends Component {
  scroll!: ScrollView;
  eRewardParent!: Node;
  onClose: (() => void) | null = null;

  open(): void {
    this.eRewardParent.destroyAllChildren();
    this.node.active = true;
  }

  /** Adds an unseen card; `reveal` shows it once its star has arrived. */
  add(gift: RewardItem): { place: Point; reveal: () => void } {
    const card = instantiate(WishGift);
    this.eRewardParent.addChild(card.node);
    card.show(gift);
    // Layout and scrolling come before `toWorld`, because the point returned is a snapshot:
    // measured earlier, it would miss the place that the grid gives the new card.
    this.eRewardParent.getComponent(Layout)!.force();
    this.scroll.scrollToEnd();
    // `open` may destroy the card before its callback is called; the `isValid` check then turns
    // the call into nothing.
    return { place: card.node.toWorld({ x: 0, y: 0 }), reveal: () => card.isValid && card.reveal() };
  }

  onClickClosePanel(): void {
    this.onClose?.();
  }
}

export default prefab(
  AutoWishPanel,
  <Panel kind="dialog" width={680} height={620} active={false}>
    <Words text="SG_ZM_INFO_10" font="title" size={34} width={440} height={50} y={260} />
    <IconButton picture={pictures.close} right={-12} top={-12} onClick="onClickClosePanel" />
    <Panel kind="inset" width={620} height={400} y={14}>
      <ScrollView bind="scroll" width={600} height={384} with={<Mask />}>
        <Layout
          name="content"
          bindNode="eRewardParent"
          direction="grid"
          justify="start"
          anchorY={1}
          width={600}
          spacing={24}
          lineSpacing={14}
          padding={10}
          hug
        />
      </ScrollView>
    </Panel>
    <Words text="SG_ZM_INFO_15" size={23} width={600} height={56} y={-246} color={colors.inkSoft} fit="shrinkWrap" />
  </Panel>,
);
