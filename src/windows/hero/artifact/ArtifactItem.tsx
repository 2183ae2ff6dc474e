/*
 * Draws one row of the skill list from its data: two pictures for the quality, and a text whose
 * colour and background tell whether the skill is unlocked. Both states assign the same
 * properties, so nothing of an earlier skill remains when the row gets new data.
 */
import { BaseItem } from '../../../base/BaseItem';
import { paths } from '../../../common/picturePaths';
import { Layout, prefab, RichText, Sprite } from '../../../engine';
import { i18n } from '../../../module/i18n/i18n';
import type { ArtifactSkill } from './ArtifactCtl';

const ACTIVE = 0x111622;
const WAITING = 0x7a7a7a;

/** The skill that a quality of the artifact adds; the row is as high as its text. */
export class ArtifactItem extends BaseItem<ArtifactSkill> {
  background!: Sprite;
  quality!: Sprite;
  mark!: Sprite;
  des!: RichText;

  override onData(): void {
    const { quality, artSkillData, isUnLock } = this.data;
    this.background.picture = isUnLock ? 'images/kit/panel_row' : 'images/kit/panel_inset';
    this.quality.picture = paths.getArtifactQualityIcon(quality);
    // The mark's pictures are numbered one higher than the qualities: quality 3 asks for icon 4.
    this.mark.picture = paths.getEquipSkillIcon(quality + 1);
    this.des.node.color = isUnLock ? ACTIVE : WAITING;
    // A quality without skill data shows a dash. A skill without numbers passes an empty list, so
    // the translation gets an array either way.
    this.des.text = artSkillData ? i18n.t(artSkillData.talentDec, artSkillData.talentNum ?? []) : '—';
  }
}

export default prefab(
  ArtifactItem,
  <Layout
    direction="column"
    align="start"
    width={560}
    paddingLeft={92}
    paddingTop={16}
    paddingBottom={18}
    hug
    with={<Sprite bind="background" picture="images/kit/panel_row" />}
  >
    <Sprite bind="quality" left={14} centerY={2} width={66} height={44}>
      <Sprite bind="mark" width={34} height={34} />
    </Sprite>
    <RichText bind="des" fontSize={22} maxWidth={450} />
  </Layout>,
);
