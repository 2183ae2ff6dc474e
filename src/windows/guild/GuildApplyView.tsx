/*
 * Lists the players who asked to join the guild and lets them be answered singly or all together.
 * Every answer goes through `decide`, which posts it; the list that comes back travels by event to
 * `refreshList`, so the rows follow the reply and not the click. The same reply tells the guild's
 * hall, its member list and the dots to refresh.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Dialog, IconButton, RowPanel, TextButton } from '../../common/kit';
import { PlayerPlate } from '../../common/PlayerPlate';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { PlayInfoType } from '../../data/GameEnum';
import type { Applicant } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import { type Component, Layout, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { showPlayerInfoView } from '../../manager/openers';
import { ComButton } from '../../module/exBtn/ComButton';
import type { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';

/** Takes in or turns away one applicant, or without a number all of them. */
function decide(owner: Component, agree: boolean, fid?: number): void {
  // A missing `fid` is the sign for everyone: a row passes its applicant's `u`, the two buttons
  // under the list leave it out, and `all` becomes true.
  act(owner, {
    post: ServerMsg.guild_verify_request,
    body: { fid, all: fid === undefined, agree },
    done: ({ guildRequestList }) => {
      // Only this event carries data, the list from the reply; the other three are bare signals.
      EventCenter.dispatchEvent(EventConst.REFRESH_GUILD_APPLY_LIST, guildRequestList);
      EventCenter.dispatchEvent(EventConst.REFRESH_GUILD_HALLVIEW);
      EventCenter.dispatchEvent(EventConst.REFRESH_GUILD_MEMBER_LIST);
      EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
    },
  });
}

export class GuildApplyItem extends BaseItem<Applicant> {
  plate!: PlayerPlate;

  override onData(): void {
    const { n, g, h, p } = this.data;
    this.plate.init({ headName: n, lvl: t('UI_HERO_2', g), headIcon: h, power: p });
  }

  onClickBtnItem() {
    return showPlayerInfoView(PlayInfoType.Guild, this.data.u);
  }
  onClickDelete(): void {
    decide(this, false, this.data.u);
  }
  onClickAgree(): void {
    decide(this, true, this.data.u);
  }
}
// The result is not kept. The call ties this layout to the class, and the class is all that the
// window's list is given.
prefab(
  GuildApplyItem,
  <ComButton
    width={640}
    height={128}
    pressScale={0.98}
    onClick="onClickBtnItem"
    with={<Sprite picture={pictures.row} />}
  >
    <PlayerPlate bind="plate" x={-124} />
    <IconButton picture={pictures.close} width={60} height={60} x={108} onClick="onClickDelete" />
    <TextButton text="GUILD_56" size={24} width={150} height={66} x={226} onClick="onClickAgree" />
  </ComButton>,
);

/** Players who want to join. */
export class GuildApplyView extends BaseView<{ guildRequestList: Applicant[] }> {
  list!: BaseList<Applicant>;

  protected override events() {
    return { [EventConst.REFRESH_GUILD_APPLY_LIST]: this.refreshList };
  }

  /**
   * The first rows come with the window's data, later ones through the event.
   */
  override onOpen(): void {
    this.refreshList(this.data.guildRequestList);
  }

  /**
   * A reply without a list counts as an empty one, so the rows go and the list's text for
   * emptiness can stand there. The default steps in for undefined, not for null.
   */
  private refreshList(applicants: Applicant[] = []): void {
    this.list.refreshItems(applicants);
  }

  onClickBtnAllNo(): void {
    decide(this, false);
  }
  onClickBtnAllYes(): void {
    decide(this, true);
  }
}

export default prefab(
  GuildApplyView,
  <Dialog title="GUILD_53" width={700}>
    <RowPanel bind="list" item={GuildApplyItem} height={724} empty="UI_STANDARD_65" />
    <Layout direction="row" width={640} height={90} spacing={24}>
      <TextButton text="GUILD_54" kind="neutral" width={260} onClick="onClickBtnAllNo" />
      <TextButton text="GUILD_55" width={260} onClick="onClickBtnAllYes" />
    </Layout>
  </Dialog>,
);
