/*
 * Tells the end of a guild war battle: rays, banner and title follow `win`, and a button opens the
 * figures of the fight from the same data. Closing it also ends the battle view beneath and calls
 * on the map to draw itself anew.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CloseHint, Heading, IconButton, Veil } from '../../../common/kit';
import { Rays } from '../../../common/Rays';
import { EventConst } from '../../../data/EventConst';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { type BattleEnd, showFightData } from '../../fight/showFightData';

/** Victory or defeat, where a battle has nothing else to tell. */
export class GuildWarResultView extends BaseView<BattleEnd> {
  rays!: Node;
  banner!: Sprite;
  title!: Label;

  override onOpen(): void {
    const { win } = this.data;
    this.rays.active = !!win;
    this.banner.picture = `images/windows/fight/fight_${win ? 28 : 29}`;
    setText(this.title, win ? 'UI_STANDARD_29' : 'UI_STANDARD_30');
  }

  onClickResult(): void {
    showFightData(this.data);
  }

  /**
   * The order counts. GuildWarView ignores the refresh while it is hidden under a battle, so the
   * result and the battle view are taken away first and the event is sent last; otherwise the map
   * could keep the state from before the fight.
   */
  override onClickClose(): void {
    super.onClickClose();
    ViewManager._ins.destroyView(ViewType.FightView);
    EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWARVIEW);
  }
}

export default prefab(
  GuildWarResultView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <Rays bindNode="rays" width={760} height={760} y={150} opacity={130} />
      <Sprite bind="banner" width={640} height={216} y={150}>
        <Heading bind="title" size={64} width={460} height={90} y={8} />
      </Sprite>
      <IconButton picture="images/windows/fight/statistics" width={92} height={92} y={-40} onClick="onClickResult" />
      <CloseHint y={-150} />
    </node>
  </node>,
);
