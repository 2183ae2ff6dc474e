/*
 * Shows the gift of a single wish as a card that lies face down, then turns up after a delay. init
 * resets the card and sets the timer; when it fires, the face is filled first and the animation
 * and sound follow. An artifact that turns into fragments gets a second timed change, which swaps
 * its large picture for an item icon. The caller's onShown is passed on to the end of the landing
 * animation, or called at once when a precious gift opens the result view.
 */
import { CommonItem } from '../../../common/CommonItem';
import { Heading } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { QualityHalo } from '../../../common/QualityHalo';
import { pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import type { WishAnswer } from '../../../data/records';
import { getResourceName } from '../../../data/rewards';
import type { Amounts } from '../../../data/state';
import { Component, type Label, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { grow } from '../../../module/motion';
import { isItemArtifact, isItemArtifactFrame } from '../../../module/tools/items';
import { asFragments, giftOf, isPrecious } from './gifts';

/**
 * The gift itself is not a field here: it is worked out from the wish answer by giftOf each time
 * it is needed.
 */
export interface WishCard extends WishAnswer {
  /** Seconds until the card turns up. */
  delayTime: number;
  /** What was owned before. */
  oldResourceData: Amounts;
  /** The card has turned up, or something larger shows it. */
  onShown: () => void;
}

/** Name and kind of a card by the frame of what it shows. */
const looks: Record<number, { name: number; kind: number; kindLine: number }> = {
  1: { name: 0x480b7d, kind: 0xb76cf9, kindLine: 0x550e93 },
  2: { name: 0x874612, kind: 0xfabe3a, kindLine: 0x874612 },
  3: { name: 0x340a0e, kind: 0xf26347, kindLine: 0x340a0e },
};
/**
 * Highest frame with an entry in looks; higher ones are drawn like it.
 */
const TOP_FRAME = 3;
/**
 * Seconds from the turning of the card to the start of the change into fragments.
 */
const CHANGE_AFTER = 1;
/**
 * Seconds the change animation runs before the pictures are swapped beneath it.
 */
const CHANGE_SECONDS = 0.5;

/** What a single wish has brought. */
export class ArtifactRecruitItem extends Component {
  back!: Node;
  background!: Sprite;
  eName!: Label;
  eKind!: Label;
  eBigIcon!: Sprite;
  heroNode!: Node;
  eHeroIcon!: Sprite;
  eHeroMaskIcon!: Sprite;
  eItemIcon!: CommonItem;
  eHaveNode!: Node;
  eSpineShow!: Skeleton;
  eSpineLight!: QualityHalo;
  eSpineChange!: Skeleton;
  /**
   * Null until init. The methods below read it without a check, so they may run only after init.
   */
  private card: WishCard | null = null;

  /**
   * May be called again on the same card, as the view does for successive wishes. Dropping the old
   * timers first keeps a late swap to fragments from an earlier gift off the new face.
   */
  init(card: WishCard): void {
    this.card = card;
    this.unscheduleAll();
    this.back.active = true;
    this.eHaveNode.active = false;
    for (const { node } of [this.eSpineShow, this.eSpineLight, this.eSpineChange]) node.active = false;
    // Face and animation run in the same callback, so the back is taken away only once the new
    // face is filled.
    this.scheduleOnce(() => {
      this.setUI();
      this.setAni();
    }, card.delayTime);
  }

  /**
   * Kept within 1 to 3 so that the lookup in looks finds a row: a frame of 0 becomes 1, 5 becomes
   * 3, and a gift without config counts as 1.
   */
  private get frame(): number {
    const frame = DataProxy.getGoodCfg(giftOf(this.card!).type)?.frame ?? 1;
    return Math.min(TOP_FRAME, Math.max(1, frame));
  }

  private setUI(): void {
    const { type, num } = giftOf(this.card!);
    const { name, kind, kindLine } = looks[this.frame]!;
    // Serves as a flag and also as the id for the artifact's pictures; it is falsy for other
    // goods.
    const artifact = isItemArtifact(type);
    this.background.picture = `images/windows/recruit/ui/heroBg_${this.frame}`;
    this.eName.text = getResourceName(type);
    this.eName.node.color = name;
    // Whole artifacts and artifact fragments share one kind label.
    setText(this.eKind, artifact || isItemArtifactFrame(type) ? 'UI_STANDARD_45' : 'UI_STANDARD_43');
    this.eKind.node.color = kind;
    this.eKind.outline = { color: kindLine, width: 3 };
    this.eBigIcon.node.active = !!artifact;
    this.heroNode.active = !!artifact;
    this.eItemIcon.node.active = !artifact;
    if (artifact) {
      this.eBigIcon.picture = paths.getArtifactBigIcon(artifact);
      this.eHeroIcon.picture = paths.getHeroHeadIcon(artifact);
      this.eHeroMaskIcon.picture = `images/windows/recruit/artifactRecruit/artifactRecruitUI/heroMask${this.frame}`;
    }
    const fragments = asFragments(type, num);
    // Filled even while an artifact hides it, because changeToFragments only switches visibility
    // and relies on the icon being ready.
    this.eItemIcon.data = { type: fragments ?? type, num, isHideBg: true, isCenterNum: true };
    // With the view's delay of 0.3 seconds, the fragments appear 0.3 + 1 + 0.5 = 1.8 seconds after
    // init.
    if (fragments) this.scheduleOnce(() => this.changeToFragments(), CHANGE_AFTER);
  }

  /**
   * Only the large picture gives way to the item icon; the name, the background and the small hero
   * picture stay as setUI left them.
   */
  private changeToFragments(): void {
    this.eSpineChange.node.active = true;
    this.eSpineChange.play('animation');
    this.eHaveNode.active = true;
    SoundManager._ins.playEffect(SoundType.recruit_herocard);
    this.scheduleOnce(() => {
      this.eBigIcon.node.active = false;
      this.eItemIcon.node.active = true;
    }, CHANGE_SECONDS);
  }

  private setAni(): void {
    const rewardData = giftOf(this.card!);
    const isArtifact = !!isItemArtifact(rewardData.type);
    grow(this.node, 8 / 60, { from: 0.95 });
    SoundManager._ins.playEffect(isArtifact ? SoundType.artRecruit_getArt : SoundType.artRecruit_getNoArt);
    this.eSpineShow.node.active = true;
    // onShown is handed over here and may also be called below for a precious gift, so it has to
    // bear a second call.
    this.eSpineShow.play('show', false, this.card!.onShown);
    this.back.active = false;
    this.eSpineLight.glow(this.frame, { isSoft: !isArtifact });
    if (isPrecious(rewardData)) {
      const { oldResourceData, onShown } = this.card!;
      // Called before the view opens, so that whatever the caller holds until the card is shown is
      // let go first.
      onShown();
      ViewManager._ins.showView(ViewType.ArtifactRecruitResultView, { data: { oldResourceData, rewardData } });
    }
  }

  onClickBtn(): void {}
}

/**
 * The large picture and the item icon share the centre y 24, so the swap to fragments happens in
 * place.
 */
export default prefab(
  ArtifactRecruitItem,
  <ComButton width={260} height={348} pressScale={1} onClick="onClickBtn">
    <QualityHalo bind="eSpineLight" scale={2} active={false} />
    <Sprite bind="background" picture="images/windows/recruit/ui/heroBg_1" width={260} height={348} />
    <Sprite picture={pictures.pill} width={150} height={42} y={146}>
      <Heading bind="eKind" size={23} width={136} height={34} />
    </Sprite>
    <Sprite bind="eBigIcon" width={200} height={200} y={24} />
    <CommonItem bind="eItemIcon" scale={1.5} y={24} />
    <Heading bind="eName" size={24} width={236} height={38} y={-112} outline={{ color: 0xffffff, width: 3 }} />
    <node bind="heroNode" x={-82} y={98}>
      <Sprite picture="images/windows/recruit/artifactRecruit/artifactRecruitUI/lightBg1" width={78} height={78} />
      <Sprite bind="eHeroIcon" width={60} height={60} />
      <Sprite bind="eHeroMaskIcon" width={82} height={82} />
    </node>
    <Sprite bindNode="eHaveNode" picture={pictures.pill} width={150} height={44} y={-68}>
      <Heading text="UI_SUMMON_21" font="text" size={22} width={138} height={34} />
    </Sprite>
    <Sprite bindNode="back" picture="images/windows/recruit/ui/card_back" width={260} height={348} />
    <Skeleton bind="eSpineChange" path="spine/windows/recruit/change" active={false} />
    <Skeleton bind="eSpineShow" path="spine/windows/recruit/landing" scale={2.2} active={false} />
  </ComButton>,
);
