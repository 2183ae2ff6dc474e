import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Heading, Veil } from '../../common/kit';
import { colors } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { type Label, type Node, prefab, Skeleton, tween } from '../../engine';
import { host } from '../../manager/host';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { dropIn } from './appear';

/** Announces a new level of the battle team, and lets the hub look for what it has opened. */
export class RoleLevelUpView extends BaseView {
  spine!: Skeleton;
  roleLevel!: Label;
  titleNode!: Node;

  override onOpen(): void {
    const { roleLevel, zone, uid, name } = GameData.PlayerData;
    SoundManager._ins.playEffect(SoundType.role_level_up);
    this.spine.play('show', false, () => this.close());
    this.roleLevel.text = roleLevel;
    dropIn(this.titleNode, 0.1);
    this.roleLevel.node.opacity = 0;
    tween(this.roleLevel.node).delay(0.4).to(0.5, { opacity: 255 }).start();
    tween(this.node)
      .delay(1.7)
      .to(0.5, { opacity: 0 })
      .call(() => this.close())
      .start();
    if (Global.isWXQUILL || Global.isWXTOVA || Global.isTTTOVA || Global.isH5 || Global.isALITOVA) {
      host.api.roleUpgrade?.({ serverId: zone, uuid: uid, name, lv: roleLevel, vip: 1 });
    }
  }

  override onClose(): void {
    EventCenter.dispatchEvent(EventConst.UPDATE_UNLOCK_FUNCTION);
  }
}

export default prefab(
  RoleLevelUpView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil opacity={150} />
    <node y={120}>
      <Skeleton bind="spine" path="spine/windows/main/level_up" />
      <Heading bind="roleLevel" size={110} color={colors.gold} y={4} />
      <Heading bindNode="titleNode" text="UI_MAIN_12" size={52} width={560} height={70} y={190} />
    </node>
  </node>,
);
