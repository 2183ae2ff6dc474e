/*
 * Lists the guild's open asks and lets the player ask for help or help everybody at once. Opening
 * draws the known data, then collectChest may bring a second draw, while a tick each second keeps
 * the countdown to the next ask. When that has run out, the refetch loads the asks again and
 * redraws.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, RedDot, RowPanel, TextButton, Words } from '../../common/kit';
import { openViewTimeType } from '../../data/Const';
import { Countdown } from '../../data/Countdown';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { type PostPath, ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { Refetch } from '../../manager/Refetch';
import type { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { collectChest, loadAsks, mayAskForHelp } from './GuildCtl';
import { type GuildAsk, GuildHelpItem } from './GuildHelpItem';

/** Chests that the members open for each other. */
export class GuildHelpView extends BaseView {
  list!: BaseList<GuildAsk>;
  btnHelp!: Node;
  helpDot!: Node;
  timeLab!: Label;
  /**
   * Redraws the whole view and not just the list, since the end of the pause may also change the
   * button and its dot.
   */
  private readonly refetch = new Refetch(() => loadAsks(this, () => this.draw()));

  protected override events() {
    // The event renews the rows alone. Button, dot and time are left to draw, which therefore has
    // to be called wherever the player's own right to ask may have changed.
    return { [EventConst.UPDATE_GUILD_HELP_LIST]: this.updateList };
  }

  override onOpen(): void {
    this.draw();
    collectChest(this, () => this.draw());
    this.schedule(this.tick, 1);
  }

  private draw(): void {
    this.updateList();
    const mayAsk = mayAskForHelp();
    setGrey(this.btnHelp, !mayAsk);
    this.helpDot.active = mayAsk;
    this.drawTime();
  }

  /**
   * Computed anew at each reading from guildAskCoolDown and the guildOpen time mark, so nothing
   * has to be counted down by hand.
   */
  private get left(): number {
    return Countdown.left(openViewTimeType.guildOpen, GameData.GuildData.guildAskCoolDown);
  }

  private drawTime(): void {
    const { left } = this;
    // The line vanishes at zero; the text is still written, but nobody sees it.
    this.timeLab.node.active = left > 0;
    this.timeLab.text = `${t('GUILD_95')} ${formatTime(left, TimeLabelType.HMS)}`;
  }

  private tick(): void {
    this.drawTime();
    // Without a pause to wait for there is nothing to ask.
    if (GameData.GuildData.guildAskCoolDown) this.refetch.tick(this.left);
  }

  /**
   * A list that hasn't been loaded is shown as empty, which brings up the panel's empty text.
   */
  private updateList(): void {
    const asks = GameData.GuildData.guildAskList ?? [];
    this.list.refreshItems(asks);
  }

  /**
   * Common to both buttons. The event tells other listeners, such as the chest button, while the
   * callback redraws what this view's own event handler leaves out.
   */
  private send(post: PostPath): void {
    act(this, { post, event: EventConst.UPDATE_GUILD_HELP_LIST, then: () => this.draw() });
  }
  onClickBtnHelp(): void {
    this.send(ServerMsg.guild_ask);
  }
  onClickBtnAllHelp(): void {
    this.send(ServerMsg.guild_help_all);
  }
}

export default prefab(
  GuildHelpView,
  <Dialog title="GUILD_94" width={700}>
    <RowPanel bind="list" item={GuildHelpItem} height={714} empty="GUILD_96" />
    <Words bind="timeLab" size={23} width={600} height={34} />
    <Layout direction="row" width={640} height={90} spacing={24}>
      <TextButton bindNode="btnHelp" text="GUILD_32" width={250} onClick="onClickBtnHelp">
        <RedDot bindNode="helpDot" />
      </TextButton>
      <TextButton text="GUILD_197" kind="confirm" width={250} onClick="onClickBtnAllHelp" />
    </Layout>
  </Dialog>,
);
