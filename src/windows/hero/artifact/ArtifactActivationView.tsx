/*
 * Celebrates an artifact that was activated or raised in quality, comparing the hero before and
 * after. The opener passes in the old values, and `onOpen` reads the new ones from the stored hero
 * data, so the view must open after the answer to the request has been stored. `artifactStats`
 * turns both states into stats for the comparison, while the list shows the skills reached so far.
 */
import { BaseView } from '../../../base/BaseView';
import { getQualityOutlineColor } from '../../../common/attributes';
import { Band, Heading, TextButton, Veil } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { Rays } from '../../../common/Rays';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { type Label, Layout, Mask, prefab, ScrollView, Skeleton, Sprite } from '../../../engine';
import { BaseContent } from '../../../module/exList/BaseContent';
import { textKeys } from '../../../module/i18n/keys';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { bob } from '../../../module/motion';
import { AttributeChange, type MainStats } from '../AttributeChange';
import { PowerUpNode } from '../PowerUpNode';
import { artifactOf, getSkillData } from './ArtifactCtl';
import { ArtifactItem } from './ArtifactItem';

/**
 * The hero as it was before the request; apart from the id and the flag, nothing here describes
 * the new state.
 */
interface ActivationRecord {
  heroId: number;
  /** Star and quality before. */
  oldLevel: number;
  oldQuality: number;
  oldPower: number;
  /**
   * Picks the title, and decides whether there are old stats to compare with.
   */
  isActivation: boolean;
}

/** What an artifact adds to its hero at a quality and a star. */
export function artifactStats(heroId: number, quality: number, star: number): MainStats {
  // `artifactOf` lifts quality 0 to 1, so this gives the stats of the first artifact even for a
  // hero who has none active.
  const row = artifactOf(heroId, quality);
  const factor = 1 + (DataCfg.artifactStars[star]?.artifactAddition ?? 0);
  // Each stat is rounded down by itself: a base of 105 with a star addition of 0.1 gives 115.5, so
  // 115. A missing row counts as 0, and an unknown star adds nothing.
  const at = (key: keyof MainStats) => Math.floor((row?.[key] ?? 0) * factor);
  return { damage: at('damage'), defense: at('defense'), life: at('life') };
}

/** The artifact has come to life, or to a new quality. */
export class ArtifactActivationView extends BaseView<ActivationRecord> {
  titleLab!: Label;
  qualityBg!: Sprite;
  qualityLab!: Label;
  bigIcon!: Sprite;
  burst!: Skeleton;
  change!: AttributeChange;
  skills!: BaseContent;

  override onOpen(): void {
    const { heroId, oldLevel, oldQuality, oldPower, isActivation } = this.data;
    const { atf, power } = DataProxy.getHeroDataById(heroId)!;
    setText(this.titleLab, isActivation ? 'SG_UI_INFO_6' : 'SG_UI_INFO_7');
    this.qualityBg.picture = paths.getQualityBg(atf.q);
    setText(this.qualityLab, textKeys.artifactQuality(atf.q));
    this.qualityLab.outline = { color: getQualityOutlineColor(atf.q), width: 3 };
    this.bigIcon.picture = paths.getArtifactBigIcon(heroId);
    // An activation passes null, because quality 0 would be counted as 1 and show old stats that
    // the hero never had.
    const before = isActivation ? null : artifactStats(heroId, oldQuality, oldLevel);
    this.change.showStats(before, artifactStats(heroId, atf.q, atf.s));
    // Limited to the quality reached and turned round, so quality 3 lists 3, 2, 1 with the new
    // skill on top. `getSkillData` builds a new array each time, so reversing it in place changes
    // nothing shared.
    this.skills.setData(getSkillData(heroId, atf.q).reverse());
    PowerUpNode.show(power, power - oldPower);
    bob(this.bigIcon.node, 20, 2);
    this.scheduleOnce(() => this.burst.play('show'), 0);
  }
}

export default prefab(
  ArtifactActivationView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil onClick={null} />
    <node name="effectNode">
      <Rays width={700} height={700} y={290} opacity={130} />
      <Band bind="titleLab" size={40} width={560} height={110} y={560} />
      <node y={300}>
        <Sprite bind="bigIcon" width={290} height={290} />
        <Skeleton bind="burst" path="spine/windows/hero/level_up" y={-120} />
      </node>
      <Sprite bind="qualityBg" width={300} height={76} y={100}>
        <Heading bind="qualityLab" size={34} width={240} height={50} y={2} />
      </Sprite>
      <AttributeChange bind="change" y={-50} />
      <ScrollView width={580} height={344} y={-341} with={<Mask />}>
        <Layout
          name="content"
          direction="column"
          anchorY={1}
          width={580}
          spacing={10}
          hug
          with={<BaseContent bind="skills" item={ArtifactItem} />}
        />
      </ScrollView>
      <TextButton text="UI_STANDARD_13" y={-574} onClick="onClickClose" />
    </node>
  </node>,
);
