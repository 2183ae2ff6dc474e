/*
 * Draws one place of the dark troop from the TroopSlot it is given. onData sets all five bound
 * parts on each call, so a place that gets other data needs no resetting first.
 */
import { BaseItem } from '../../../base/BaseItem';
import { Heading } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { tellLoadFailure } from '../../../common/tellLoadFailure';
import { pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { HeroAnim } from '../../../data/GameEnum';
import { type Label, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { t } from '../../../module/i18n/i18n';

export interface TroopSlot {
  id: number;
  isOpen: boolean;
  /** 1 to 5 for a substitute, 0 for a fighter. */
  changeNum: number;
}

/** A place in the dark door's troop. */
export class DarkTroopHeroItem extends BaseItem<TroopSlot> {
  back!: Sprite;
  figure!: Skeleton;
  plusNode!: Node;
  lockNode!: Node;
  changeLab!: Label;

  override onData(): void {
    const { id, isOpen, changeNum } = this.data;
    this.back.picture = `images/windows/activity/dark/ui/ui_hero_bg_${isOpen ? 1 : 0}`;
    this.lockNode.active = !isOpen;
    // A closed place shows the lock, an open one with id 0 the plus, and an open one with a hero
    // neither.
    this.plusNode.active = isOpen && !id;
    this.changeLab.text = changeNum > 0 ? t('UI_FUNCTION_36', changeNum) : '';
    this.figure.onData = tellLoadFailure;
    // Without a config entry, or without animation1 in it, the id itself names the spine. The load
    // handler is set first, so it is in place when the path changes.
    this.figure.path = id ? paths.getHeroSpine(DataProxy.getHeroCfgById(id)?.animation1 ?? id) : '';
    this.figure.play(HeroAnim.Idle, true);
  }
}

export default prefab(
  DarkTroopHeroItem,
  <node width={134} height={168}>
    <Sprite bind="back" width={130} height={164} />
    <Skeleton bind="figure" y={-62} scale={0.36} />
    <Sprite bindNode="plusNode" picture={pictures.plus} width={52} height={52} opacity={190} />
    <Sprite bindNode="lockNode" picture={pictures.lock} width={48} height={54} />
    <Heading bind="changeLab" font="text" size={17} width={126} height={26} y={-72} />
  </node>,
);
