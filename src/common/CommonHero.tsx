/*
 * Draws a hero's card from its record, or an empty slot when there is none. `onData` sets
 * everything up and then goes through `setCheck`, which in turn calls `setDot`, because the dot
 * depends on the mark. Both can also be called later on their own; they write their state into the
 * record, so drawing that record again shows the same.
 */
import { BaseItem } from '../base/BaseItem';
import { DataProxy } from '../data/DataProxy';
import { assets, type Label, type Node, prefab, Sprite } from '../engine';
import { t } from '../module/i18n/i18n';
import { Heading } from './kit';
import { paths } from './picturePaths';
import { StarRow } from './StarRow';
import { pictures } from './theme';

export interface HeroCardRecord {
  uuid: number;
  q: number;
  l?: number;
  s?: number;
  /** Nobody's own yet: a name instead of level and stars. */
  isFrag?: boolean;
  isCheck?: boolean;
  /**
   * The mark is drawn only when this is set; `isCheck` alone still holds back the dot.
   */
  isNeedCheck?: boolean;
  isDot?: boolean;
}

/** A hero's portrait with class, level and stars. Without a record it is an empty slot. */
export class CommonHero extends BaseItem<HeroCardRecord | null> {
  heroBg!: Sprite;
  heroIcon!: Sprite;
  occuIcon!: Sprite;
  lvLab!: Label;
  starBg!: Node;
  stars!: StarRow;
  checkNode!: Node;
  redpoint!: Node;

  override onData(): void {
    const hero = this.data;
    for (const node of [this.heroIcon.node, this.occuIcon.node]) node.active = !!hero;
    this.lvLab.node.active = !!hero;
    // Hidden for an empty slot, for a hero that is nobody's own yet and for one with no stars.
    this.starBg.active = !!hero && !hero.isFrag && (hero.s ?? 0) > 0;
    // Cleared up front, because an empty slot returns early and never reaches `setCheck`;
    // otherwise a card used again would keep the mark and dot of its last hero.
    this.checkNode.active = false;
    this.redpoint.active = false;
    if (!hero) {
      this.heroBg.picture = 'images/windows/recruit/ui/heroBg_0';
      return;
    }
    const row = DataProxy.getHeroCfgById(hero.uuid);
    // A missing row does not stop the drawing: the class falls back to 0 and the name to an empty
    // text.
    if (!row) assets.warnOnce(`No hero row for ${hero.uuid}`);
    this.heroBg.picture = paths.getHeroItemBg(hero.q);
    this.heroIcon.picture = paths.getHeroHeadIcon(hero.uuid);
    this.occuIcon.picture = paths.getHeroOccuIcon(row?.heroType ?? 0);
    // A record without a level counts as level 1.
    this.lvLab.text = hero.isFrag ? t(row?.name ?? '') : t('UI_HERO_2', hero.l ?? 1);
    this.stars.star = hero.s ?? 0;
    this.setCheck(!!hero.isCheck);
  }

  setCheck(on: boolean): void {
    if (!this.data) return;
    this.data.isCheck = on;
    this.checkNode.active = !!this.data.isNeedCheck && on;
    // Worked out again with each change of the mark: a card whose `isDot` is set loses its dot
    // when marked and gets it back when unmarked.
    this.setDot(!!this.data.isDot);
  }

  /** A marked card never shows its dot. */
  setDot(on: boolean): void {
    if (!this.data) return;
    // The wish is kept even while the mark hides the dot, so that it can return.
    this.data.isDot = on;
    this.redpoint.active = on && !this.data.isCheck;
  }
}

export default prefab(
  CommonHero,
  <node width={136} height={168}>
    <Sprite bind="heroBg" width={136} height={168} />
    <Sprite bind="heroIcon" width={124} height={124} y={14} />
    <Sprite bind="occuIcon" width={38} height={38} x={-46} y={62} />
    <node bind="starBg" width={120} height={28} y={-40}>
      <StarRow bind="stars" />
    </node>
    <Heading bind="lvLab" font="text" size={22} y={-66} width={124} height={30} />
    <Sprite bindNode="checkNode" picture={pictures.checkMark} width={72} height={64} active={false} />
    <Sprite bindNode="redpoint" picture={pictures.redDot} width={32} height={32} x={58} y={74} active={false} />
  </node>,
);
