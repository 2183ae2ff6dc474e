/*
 * Celebrates the player's guild as champion: its badge in front of a trophy, with rays behind.
 * Opening fills in the badge, starts the rays and locks the veil's button, which a timer frees
 * after SHOWN_SECONDS.
 */
import { BaseView } from '../../../base/BaseView';
import { CloseHint, Ribbon, Veil } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { GameData } from '../../../data/GameData';
import { type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { ComButton } from '../../../module/exBtn/ComButton';

const SHOWN_SECONDS = 2;

/** The champions may look at themselves for a moment before a tap ends it. */
export class GVGChickenView extends BaseView {
  veil!: Node;
  rays!: Skeleton;
  badge!: Sprite;

  override onOpen(): void {
    this.badge.picture = paths.getGuildBadgeIcon(GameData.GuildData.guildBasic.icon);
    // The entrance plays once, and its end callback hands over to the loop, which then stays on
    // for as long as the view is open.
    this.rays.play('show', false, () => this.rays.play('loop', true));
    const close = this.veil.getComponent(ComButton)!;
    // Locked before the timer starts, so that a tap meant for the screen underneath cannot end the
    // view at once.
    close.interactable = false;
    this.scheduleOnce(() => {
      close.interactable = true;
    }, SHOWN_SECONDS);
  }
}

export default prefab(
  GVGChickenView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil bindNode="veil" />
    <node name="effectNode">
      <Skeleton bind="rays" path="spine/windows/guild/welcome" y={140} />
      <Sprite picture="images/windows/guild/gvg/trophy" width={300} height={300} y={150} />
      <Sprite bind="badge" width={110} height={110} y={176} />
      <Ribbon text="ZCDB_WAIT_INFO_20" width={740} y={-90} />
      <CloseHint y={-230} />
    </node>
  </node>,
);
