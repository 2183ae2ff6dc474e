/*
 * One card in the list from which a troop is filled. A tap seats the hero in the current
 * sub-stage, takes it out again, or asks before moving it from another one; the marks on the card
 * are then worked out afresh from the troop. Since the troop object is shared, changes are made in
 * place and announced by `FIGHT_CHANGE_HERO`, while `FIGHT_TROOP_RESET` makes the card read the
 * troop again.
 */
import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import { CommonHero } from '../../common/CommonHero';
import { pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import type { HeroRecord, Troop } from '../../data/state';
import { type Node, ProgressBar, prefab, Sprite } from '../../engine';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { isWon, seatHero, subStageOf, unseatHero } from './troop';

/** A hero that can be put into a troop. The troop itself is shared with whoever shows the list. */
export interface PickerEntry extends HeroRecord {
  troop: Troop;
  /** Place of the sub-stage that is being filled, from 0. */
  curSelSlv: number;
  /** The hero on trial can't leave. */
  isTry?: boolean;
  /** Share of life left from earlier battles, where it is kept. */
  lifeShare?: number;
}

/** What `FIGHT_CHANGE_HERO` tells. */
export enum ChangeType {
  putIn = 1,
  takenOut,
}

export class FightHeroSelItem extends BaseItem<PickerEntry> {
  comHeroTemp!: CommonHero;
  grayNode!: Node;
  selectNode!: Node;
  lockNode!: Node;
  tryNode!: Node;
  hpProgress!: ProgressBar;
  button!: ComButton;
  /**
   * The current sub-stage counted from 1, as the troop's keys are: `curSelSlv` 0 gives 1. The 0 is
   * left to mean that a hero stands nowhere.
   */
  private small = 1;

  protected override events() {
    return { [EventConst.FIGHT_TROOP_RESET]: this.updateState };
  }

  /** The troop may have changed while the list was away. */
  onEnable(): void {
    this.updateState();
  }

  override onData(): void {
    // Set before `updateState`, which compares the hero's place with it.
    this.small = this.data.curSelSlv + 1;
    this.comHeroTemp.data = this.data;
    this.tryNode.active = !!this.data.isTry;
    this.updateState();
  }

  /**
   * The order of the cases decides. A hero on trial is refused first, then come the hero's own
   * sub-stage, no place at all, and a sub-stage already won, which keeps its heroes. For any other
   * place the player is asked, but with no free seat here the tap does nothing.
   */
  onClickItem(): void {
    const { uuid, troop, isTry } = this.data;
    const standsIn = subStageOf(troop, uuid);
    if (isTry) Toast.show(t('UI_STANDARD_88'));
    else if (standsIn === this.small) {
      unseatHero(troop, uuid);
      this.changed(ChangeType.takenOut);
    } else if (standsIn === 0) this.putIn();
    else if (isWon(standsIn)) Toast.show(t('UI_STANDARD_56'));
    else if (this.hasRoom()) this.askToMove(standsIn);
  }

  updateState(): void {
    // `onEnable` or the reset event can come before the card has data.
    if (!this.data) return;
    const { uuid, troop, lifeShare } = this.data;
    const standsIn = subStageOf(troop, uuid);
    // Undefined means that life is not kept in this battle, which differs from 0: only a kept
    // share of 0 or less bars the hero, greys the card and turns the button off.
    const isOut = lifeShare !== undefined && lifeShare <= 0;
    this.selectNode.active = standsIn === this.small;
    this.lockNode.active = standsIn > 0 && standsIn !== this.small;
    // Grey covers a seat in any sub-stage. The check mark stands for the current one, the lock for
    // another.
    this.grayNode.active = standsIn > 0 || isOut;
    this.hpProgress.node.active = lifeShare !== undefined;
    this.hpProgress.progress = lifeShare ?? 1;
    this.button.interactable = !isOut;
  }

  private hasRoom(): boolean {
    const seats = this.data.troop[this.small];
    // A sub-stage without a list, or with an empty one, has room; otherwise one empty seat is
    // enough, as in [12, 0, 15].
    return !seats?.length || seats.some((id) => !id);
  }

  private askToMove(from: number): void {
    const { uuid } = this.data;
    const name = t(DataProxy.getHeroCfgById(uuid)?.name ?? '');
    ViewManager._ins.showView(ViewType.FightTipView, {
      data: {
        des: t('UI_STANDARD_21', name, from),
        // By the time the player agrees, the card may be gone or show another hero. `putIn` reads
        // the data anew, so without the comparison it could seat the wrong one.
        sureCall: () => this.isValid && this.data.uuid === uuid && this.putIn(),
      },
    });
  }

  private putIn(): void {
    // Only a hero that was really seated is announced; if `seatHero` reports failure, the card
    // stays as it is.
    if (seatHero(this.data.troop, this.small, this.data.uuid)) this.changed(ChangeType.putIn);
  }

  /**
   * The card is brought up to date before the event goes out, so listeners find it in its new
   * state.
   */
  private changed(changeType: ChangeType): void {
    this.updateState();
    EventCenter.dispatchEvent(EventConst.FIGHT_CHANGE_HERO, { uuid: this.data.uuid, changeType });
  }
}

export default prefab(
  FightHeroSelItem,
  <node width={124} height={153}>
    <ComButton bind="button" width={124} height={153} onClick="onClickItem" isLockRepeat={false}>
      <CommonHero bind="comHeroTemp" scale={0.91} />
      <Sprite bindNode="grayNode" picture="images/windows/fight/card_shade" width={124} height={153} active={false} />
      <Sprite bindNode="tryNode" picture="images/windows/hero/ui/equip_lock" x={37} y={-48} width={40} height={40} />
      <Sprite bindNode="selectNode" picture={pictures.checkMark} width={72} height={64} active={false} />
      <Sprite bindNode="lockNode" picture={pictures.lock} width={56} height={56} active={false} />
      <ProgressBar
        bind="hpProgress"
        width={112}
        height={18}
        y={-87}
        inset={2}
        with={<Sprite picture={pictures.barBack} />}
      >
        <Sprite name="fill" picture={pictures.barFill} color={0x63c74d} height={14} />
      </ProgressBar>
    </ComButton>
  </node>,
);
