/*
 * Draws one affix row of a piece of equipment: its effect, and the level it needs while it is
 * still locked.
 */
import { BaseItem } from '../../base/BaseItem';
import { Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import type { Affix } from '../../data/records';
import { type Label, type Node, prefab, Skeleton, Sprite, setGrey } from '../../engine';
import { t } from '../../module/i18n/i18n';

export interface AffixRecord extends Affix {
  /**
   * Worked out by HeroEquitView from the current level; the inherited fields come with the affix.
   */
  isUnlock: boolean;
  /** The last level has just unlocked it. */
  isUnlockAnim: boolean;
}

export class HeroEquitAffixItem extends BaseItem<AffixRecord> {
  icon!: Sprite;
  des!: Label;
  unlockLab!: Label;
  panel!: Node;
  opening!: Skeleton;

  override onData(): void {
    const { isUnlock, isUnlockAnim, equipFrame, equipAffixUnlock, equipAffixDescribe, equipAffixNum } = this.data;
    // Greys the panel alone: icon and texts are its siblings, so their locked look is set
    // separately below.
    setGrey(this.panel, !isUnlock);
    this.icon.picture = paths.getEquipSkillIcon(isUnlock ? equipFrame : 0);
    // The share becomes a percentage, and toFixed(6) with Number cuts off rounding noise and spare
    // zeros: 0.07 * 100 gives 7.000000000000001, which is shown as 7, while 0.125 becomes 12.5.
    this.des.text = t(equipAffixDescribe, Number((equipAffixNum * 100).toFixed(6)));
    this.des.node.color = isUnlock ? colors.ink : colors.inkSoft;
    this.unlockLab.node.active = !isUnlock;
    this.unlockLab.text = t('UI_HERO_15', equipAffixUnlock);
    if (isUnlockAnim) this.opening.play('show');
  }
}

export default prefab(
  HeroEquitAffixItem,
  <node width={560} height={62}>
    <Panel bindNode="panel" kind="row" width={560} height={58} />
    <Sprite bind="icon" width={46} height={46} x={-246} />
    <Words bind="des" size={24} x={-206} anchorX={0} align="left" width={300} height={40} />
    <Words bind="unlockLab" size={21} x={196} width={150} height={36} color={colors.bad} />
    <Skeleton bind="opening" path="spine/windows/hero/equip_unlock" x={-246} />
  </node>,
);
