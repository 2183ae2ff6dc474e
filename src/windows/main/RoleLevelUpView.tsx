/*
 * Plays the level-up animation with the new team level, then gets out of the way by itself. Three
 * things can end it: the animation's end, the timed leave, or a touch once the player has had time
 * to see the level. Whichever it is, closing sends the event that makes others look for newly
 * opened features. The view for those is preloaded meanwhile, so that it can follow quickly.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Heading, Ribbon, Veil } from '../../common/kit';
import { colors } from '../../common/theme';
import { isSdkBuild } from '../../data/builds';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { GuideEventType } from '../../data/guide';
import { type Label, type Node, prefab, Skeleton } from '../../engine';
import { features } from '../../manager/features';
import { host } from '../../manager/host';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { appear, vanish } from '../../module/motion';
import { dropIn, SECONDS_TO_SEE } from './appear';
import { hasOpened } from './unlocks';

/** Announces a new level of the battle team, and lets the hub look for what it has opened. */
export class RoleLevelUpView extends BaseView {
  spine!: Skeleton;
  roleLevel!: Label;
  titleNode!: Node;
  private canPass = false;

  override onOpen(): void {
    const { roleLevel, zone, uid, name } = GameData.PlayerData;
    // Preloading is only a head start, so a failure is swallowed and does not disturb this view.
    ViewManager._ins.preloadView(ViewType.UnlockFuncView).catch(() => undefined);
    SoundManager._ins.playEffect(SoundType.role_level_up);
    this.spine.play('show', false, () => this.close());
    this.roleLevel.text = roleLevel;
    dropIn(this.titleNode, 0.1);
    appear(this.roleLevel.node, 0.5, { delay: 0.4 });
    this.canPass = false;
    // Touches before this moment are refused in onClickClose, so that a tap meant for the screen
    // below does not skip the announcement.
    this.scheduleOnce(() => (this.canPass = true), SECONDS_TO_SEE);
    this.scheduleOnce(() => this.leave(), 1.7);
    if (isSdkBuild()) {
      // Reports the new level to the host on SDK builds; a host without this call is passed over.
      host.api.roleUpgrade?.({ serverId: zone, uuid: uid, name, lv: roleLevel, vip: 1 });
    }
  }

  /** What the level has opened is celebrated on the same darkened screen. */
  private leave(): void {
    // With something to celebrate, the view closes without fading, since a fade would lighten the
    // screen just before UnlockFuncView darkens it again. With nothing opened, or before the first
    // guide has ended, it fades for half a second and then closes.
    if (features.isGuideEnd(GuideEventType.GuideFirst) && hasOpened()) this.close();
    else vanish(this.node, 0.5, { onEnd: () => this.close() });
  }

  override onClickClose() {
    if (!this.canPass) return false;
    super.onClickClose();
  }

  override onClose(): void {
    // Sent on closing and not on opening, so that the celebration does not start over this one.
    EventCenter.dispatchEvent(EventConst.UPDATE_UNLOCK_FUNCTION);
  }
}

export default prefab(
  RoleLevelUpView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node y={120}>
      <Skeleton bind="spine" path="spine/windows/main/level_up" />
      <Heading bind="roleLevel" size={110} color={colors.gold} y={4} />
      <Ribbon bindNode="titleNode" text="UI_MAIN_12" y={250} />
    </node>
  </node>,
);
