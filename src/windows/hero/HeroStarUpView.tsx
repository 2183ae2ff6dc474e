/*
 * Celebrates a hero's rise by setting his old and new records side by side. The caller supplies
 * both records and a winType that picks between a star row and a quality row. onOpen fills both
 * rows, shows the one that applies, plays the hero's skill with its sounds and lists the change in
 * attributes.
 */
import { BaseView } from '../../base/BaseView';
import { setHeroQualityLabel } from '../../common/attributes';
import { Band, Heading, TextButton, Veil } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { Rays } from '../../common/Rays';
import { StarRow } from '../../common/StarRow';
import { tellLoadFailure } from '../../common/tellLoadFailure';
import { DataProxy } from '../../data/DataProxy';
import type { HeroRecord } from '../../data/state';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../engine';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { setText } from '../../module/i18n/LocalizedLabel';
import { AttributeChange } from './AttributeChange';

/**
 * The winType of a new star; any other value is treated as a new quality.
 */
const ASCENSION = 1;

/** The hero before and after a new star or a new quality. */
export class HeroStarUpView extends BaseView<{ oldData: HeroRecord; nowData: HeroRecord; winType: number }> {
  titleLab!: Label;
  figure!: Skeleton;
  starsNode!: Node;
  qualitiesNode!: Node;
  oldStars!: StarRow;
  newStars!: StarRow;
  oldQualityBg!: Sprite;
  newQualityBg!: Sprite;
  oldQuality!: Label;
  newQuality!: Label;
  change!: AttributeChange;

  override onOpen(): void {
    // The two records must be separate objects, the old one taken before the rise; one shared
    // object would show the same values on both sides. HeroTalentInfoNode makes a deep copy for
    // this.
    const { oldData, nowData, winType } = this.data;
    SoundManager._ins.playEffect(SoundType.hero_star_up);
    setText(this.titleLab, winType === ASCENSION ? 'UI_HERO_22' : 'UI_HERO_33');
    // Assigned before the path, so the handler is in place by the time a load can begin.
    this.figure.onData = tellLoadFailure;
    this.figure.path = paths.getHeroSpine(DataProxy.getHeroCfgById(nowData.uuid)?.animation1 ?? '');
    // The skill plays once, and its end callback starts the looping idle, so the figure does not
    // freeze on the last frame.
    this.figure.play('skill', false, () => this.figure.play('idle', true));
    // The sound is found by the hero's id: 12 gives audio/attack/battle_12_skill.
    SoundManager._ins.playEffect(`audio/attack/battle_${nowData.uuid}_skill`);
    this.starsNode.active = winType === ASCENSION;
    this.qualitiesNode.active = winType !== ASCENSION;
    // Stars and qualities are both filled in whatever the winType, as the hidden row is never
    // seen.
    this.oldStars.star = oldData.s;
    this.newStars.star = nowData.s;
    this.oldQualityBg.picture = paths.getHeroQualityBg(oldData.q);
    this.newQualityBg.picture = paths.getHeroQualityBg(nowData.q);
    setHeroQualityLabel(this.oldQuality, oldData.q);
    setHeroQualityLabel(this.newQuality, nowData.q);
    this.change.show(oldData.attrs, nowData.attrs);
    // Comes after the new star count is set, and only when the star row is visible.
    if (winType === ASCENSION) this.newStars.actStars(0.3);
  }
}

/**
 * The veil has no click handler, so a tap beside the figure does not close the window; the button
 * does, through onClickClose from BaseView.
 */
export default prefab(
  HeroStarUpView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil onClick={null} />
    <node name="effectNode">
      <Rays width={760} height={760} y={250} opacity={130} />
      <Band bind="titleLab" size={42} width={560} height={110} y={560} />
      <Sprite picture="images/kit/plinth" width={320} height={90} y={50} />
      <Skeleton bind="figure" y={64} />
      <node bind="starsNode" y={-50}>
        <StarRow bind="oldStars" x={-150} scale={1.5} />
        <Sprite picture="images/kit/arrow_right" width={48} height={40} />
        <StarRow bind="newStars" x={150} scale={1.5} />
      </node>
      <node bind="qualitiesNode" y={-50}>
        <Sprite bind="oldQualityBg" width={180} height={84} x={-150}>
          <Heading bind="oldQuality" size={34} width={160} height={50} />
        </Sprite>
        <Sprite picture="images/kit/arrow_right" width={48} height={40} />
        <Sprite bind="newQualityBg" width={180} height={84} x={150}>
          <Heading bind="newQuality" size={34} width={160} height={50} />
        </Sprite>
      </node>
      <Layout direction="column" width={520} height={220} y={-200}>
        <AttributeChange bind="change" />
      </Layout>
      <TextButton text="UI_STANDARD_13" y={-400} onClick="onClickClose" />
    </node>
  </node>,
);
