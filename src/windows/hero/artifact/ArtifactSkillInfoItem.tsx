/*
 * Draws what an artifact quality adds to a talent, and whether the hero has reached that quality.
 * The quality held comes from the hero's record, or is ETERNAL in a preview, and its comparison
 * with the required one decides the wording and colour of the status. The description is shown in
 * both cases.
 */
import { BaseItem } from '../../../base/BaseItem';
import { Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { type Label, Layout, prefab, RichText, Sprite } from '../../../engine';
import { i18n } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { ETERNAL, type TalentGift } from './ArtifactCtl';

export interface TalentGiftRecord extends TalentGift {
  /**
   * The gift itself does not tell whose artifact to compare with, so the caller has to add the
   * hero.
   */
  heroId: number;
  lkBossPreview?: boolean;
}

/** What the hero's artifact adds to a talent. */
export class ArtifactSkillInfoItem extends BaseItem<TalentGiftRecord> {
  quality!: Sprite;
  mark!: Sprite;
  status!: Label;
  des!: RichText;

  override onData(): void {
    const { row, artifactQuality, heroId, lkBossPreview } = this.data;
    // A hero the player does not have counts as quality 0.
    const held = lkBossPreview ? ETERNAL : (DataProxy.getHeroDataById(heroId)?.atf.q ?? 0);
    // Higher qualities include the lower ones: holding 4 activates the gifts of 3 and 4, but not
    // that of 5.
    const isActive = held >= artifactQuality;
    setText(this.status, isActive ? 'UI_HERO_29' : 'UI_HERO_28');
    this.status.node.color = isActive ? colors.good : colors.inkSoft;
    this.quality.picture = paths.getArtifactQualityIcon(artifactQuality);
    // Same shift as in ArtifactItem: the icons count one above the quality.
    this.mark.picture = paths.getEquipSkillIcon(artifactQuality + 1);
    this.des.text = i18n.t(row.talentDec, row.talentNum ?? []);
  }
}

export default prefab(
  ArtifactSkillInfoItem,
  <Layout
    direction="column"
    align="start"
    width={540}
    spacing={6}
    paddingLeft={92}
    paddingTop={12}
    paddingBottom={16}
    hug
    with={<Sprite picture="images/kit/panel_row" />}
  >
    <Sprite bind="quality" left={14} centerY={2} width={66} height={44}>
      <Sprite bind="mark" width={34} height={34} />
    </Sprite>
    <node width={430} height={32}>
      <Words text="SKILL_TIPS_8" size={22} x={-215} anchorX={0} align="left" width={250} height={30} />
      <Words bind="status" size={21} x={215} anchorX={1} align="right" width={150} height={30} />
    </node>
    <RichText bind="des" fontSize={22} maxWidth={430} color={colors.ink} />
  </Layout>,
);
