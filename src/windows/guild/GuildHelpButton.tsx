/*
 * Shows a chest button with a dot and a wiggle, both worked out anew from GameData whenever the
 * help list changes. A changed ask list takes one step more: it is loaded first, and then the help
 * list event makes this button and other listeners redraw.
 */
import { EventCenter } from '../../base/EventCenter';
import { LivePart } from '../../base/LivePart';
import { Heading, RedDot } from '../../common/kit';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { type Node, prefab, Sprite, Tween, tween } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { collectChest, getGuildHelpByUid, loadAsks, mayAskForHelp } from './GuildCtl';

/** Somebody else waits for help. */
function hasOthersAsk(): boolean {
  // The player's own ask is taken off the count: three asks including his own leave others
  // waiting, while a list with just his own gives 1 > 1, so false.
  const asks = GameData.GuildData.guildAskList?.length ?? 0;
  return asks > (getGuildHelpByUid(GameData.PlayerData.uid) ? 1 : 0);
}

/** The way to the guild's chests, beside its chat. It jumps while the player may ask for help himself. */
export class GuildHelpButton extends LivePart {
  chest!: Node;
  dot!: Node;

  protected override events() {
    return { [EventConst.UPDATE_GUILD_HELP_LIST]: this.draw, [EventConst.UPDATE_GUILD_DATA_ASK_LIST]: this.reload };
  }

  onEnable(): void {
    this.draw();
    // The first draw uses what is known; this one follows once collectChest calls back, as the
    // state may have changed.
    collectChest(this, () => this.draw());
  }

  private draw(): void {
    const mayAsk = mayAskForHelp();
    this.dot.active = mayAsk || hasOthersAsk();
    // Drawing happens repeatedly, so the old endless tween must go first, or several would pull at
    // the same angle. The reset keeps a chest stopped in mid-swing from staying tilted.
    Tween.stopOf(this.chest);
    this.chest.angle = 0;
    if (!mayAsk) return;
    tween(this.chest)
      .forever((move) =>
        move
          .to(0.1, { angle: 9 }, 'sineInOut')
          .to(0.16, { angle: -9 }, 'sineInOut')
          .to(0.1, { angle: 0 }, 'sineInOut')
          .delay(1.2),
      )
      .start();
  }

  /**
   * Answers one event by dispatching the other, which leads to draw and not back here, so there is
   * no loop.
   */
  private reload(): void {
    loadAsks(this, () => EventCenter.dispatchEvent(EventConst.UPDATE_GUILD_HELP_LIST));
  }

  onClickHelp(): void {
    loadAsks(this, () => ViewManager._ins.showView(ViewType.GuildHelpView));
  }
}

export default prefab(
  GuildHelpButton,
  <ComButton width={104} height={104} onClick="onClickHelp">
    <Sprite bindNode="chest" picture="images/windows/guild/guildUI/icon_help_box4" width={86} height={86} y={10} />
    <Heading text="GUILD_32" size={20} width={110} height={28} y={-38} />
    <RedDot bindNode="dot" right={4} top={0} />
  </ComButton>,
);
