import { Component, type Label, prefab, Sprite } from '../engine';
import { t } from '../module/i18n/i18n';
import type { RowText } from '../module/i18n/TextKey';
import { getHeroQualityStr, getQualityNameColor, getQualityOutlineColor } from './attributes';
import { Heading, Panel, Words } from './kit';
import { paths } from './picturePaths';
import { colors } from './theme';

/** A hero's name under that of his quality, in its colours. */
export class HeroTitle extends Component {
  plate!: Sprite;
  qualityLab!: Label;
  nameLab!: Label;
  occuIcon!: Sprite;

  /** `heroType` is his occupation. */
  show({ name, quality, heroType = 0 }: { name: RowText; quality: number; heroType?: number }): void {
    this.plate.picture = paths.getQualityBg(quality);
    this.qualityLab.text = getHeroQualityStr(quality);
    this.qualityLab.outline = { color: getQualityOutlineColor(quality), width: 3 };
    this.nameLab.text = t(name);
    this.nameLab.node.color = getQualityNameColor(quality);
    this.occuIcon.node.active = heroType > 0;
    if (heroType > 0) this.occuIcon.picture = paths.getHeroOccuIcon(heroType);
  }
}

export default prefab(
  HeroTitle,
  <node width={600} height={170}>
    <Sprite bind="plate" width={600} height={170} />
    <Heading bind="qualityLab" size={34} width={240} height={50} y={48} />
    <Panel kind="row" width={430} height={76} y={-22}>
      {/* Orange alone is pale on the light plate, and an edge of its own hue fills the strokes of Chinese letters. */}
      <Words
        bind="nameLab"
        font="title"
        size={46}
        width={300}
        height={64}
        y={2}
        outline={{ color: colors.outline, width: 5 }}
      />
      <Sprite bind="occuIcon" width={56} height={56} x={-178} y={2} />
    </Panel>
  </node>,
);
