/*
 * Draws one ship of the fleet list and decides what a click on it does. Setting the data fills the
 * parts and starts a timer that keeps the clash effect in step with whether the ship is under
 * attack. A click on a ship of the own guild fetches its record and opens the defence window; an
 * enemy ship leads to the attack window unless a check stops it.
 */
import { BaseItem } from '../../../base/BaseItem';
import { Heading } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { isFought } from '../../../data/gvgShips';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { play } from '../effects';
import { isOutOfAttacks, Page, type Ship } from './gvg';
import { Hearts, KindBadge, Vessel } from './parts';

/** A ship of either fleet. */
export class GVGStage extends BaseItem<Ship> {
  vessel!: Vessel;
  badge!: KindBadge;
  hearts!: Hearts;
  clash!: Skeleton;
  ownMark!: Node;
  nameLab!: Label;
  powerLab!: Label;

  override onData(): void {
    const { kind, s, h, u, n, p } = this.data;
    this.vessel.show(kind, this.isEnemy ? Page.enemy : Page.own, paths.getHeroIcon(h), s > 0);
    this.badge.kind = kind;
    if (s <= 0) this.badge.node.active = false;
    this.hearts.left = s;
    this.ownMark.active = u === GameData.PlayerData.uid;
    this.nameLab.text = n;
    this.powerLab.text = formatNum(p);
    // Items are given new ships while in use, so the old timer goes first; otherwise a second one
    // could run beside it.
    this.unschedule(this.tick);
    this.schedule(this.tick, 1);
    // Shows the state at once instead of a second later. It must follow `schedule`, because `tick`
    // ends the timer itself when the ship is not being fought.
    this.tick();
  }

  private tick(): void {
    play(this.clash, 'clash', this.isFought);
    // Once the fight is over the timer has no more to do; new data starts it again.
    if (!this.isFought) this.unschedule(this.tick);
  }

  private get isFought(): boolean {
    return this.isEnemy && isFought(this.data);
  }

  private get isEnemy(): boolean {
    // Decided by the guild id of the ship, so the item needs no word of the page it lies on.
    return this.data.gid !== GameData.GuildData.guildBasic.id;
  }

  onClickItem(): void {
    if (!this.isEnemy) {
      // Kept in a constant because this item may hold another ship by the time the answer arrives.
      const playerData = this.data;
      act(this, {
        get: ServerMsg.gvg_player_record,
        body: { o: playerData.u },
        then: (answer) => ViewManager._ins.showView(ViewType.GVGDefendView, { data: { ...answer, playerData } }),
      });
      return;
    }
    // The order decides which reason is given: no attacks left comes first, then a sunk ship, then
    // one already in a fight.
    if (isOutOfAttacks()) return;
    if (this.data.s <= 0) Toast.show(t('ZCDB_BATTLE_TIPS_2'));
    else if (this.isFought) Toast.show(t('ZCDB_BATTLE_TIPS_4'));
    else {
      ViewManager._ins.showView(ViewType.GVGInfoView, { data: this.data });
    }
  }
}

export default prefab(
  GVGStage,
  <ComButton width={226} height={230} pressScale={0.97} onClick="onClickItem">
    <Vessel bind="vessel" y={34} scale={0.78} />
    <Skeleton bind="clash" loop="loop" y={40} scale={0.8} active={false} />
    <KindBadge bind="badge" x={-82} y={82} />
    <Sprite bindNode="ownMark" picture="images/windows/guild/gvg/gvgViewUI/own" width={46} height={50} x={82} y={84} />
    <Hearts bind="hearts" y={-52} />
    <Heading bind="nameLab" font="text" size={20} width={210} height={28} y={-78} />
    <Heading bind="powerLab" font="text" size={19} width={160} height={26} y={-102} color={colors.gold} />
  </ComButton>,
);
