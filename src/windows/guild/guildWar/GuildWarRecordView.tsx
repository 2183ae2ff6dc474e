/*
 * Tells what has happened in the war, one row for each record, and lets the player answer a
 * defeat. The kind of a record, `ct`, picks the sentence and decides whether the row has a revenge
 * button. Revenge asks the server where the opponent stands now and leads from this window to that
 * battlefield. The number of fights left comes from GameData and is drawn again whenever the
 * challenge event is sent.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { Dialog, IconButton, Panel, RowPanel, TextButton, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import type { WarRecord } from '../../../data/records';
import { ServerMsg } from '../../../data/ServerMsg';
import { escapeRich, type Label, Layout, type Node, prefab, RichText } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import type { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { momentOf } from '../../../module/tools/time';
import { getStageName, getStageOccupyName, isClosedNow, openAddChallengeTip } from './war';

/**
 * The one kind of record that offers revenge; it serves both as a key of `events` and as the test
 * in the item.
 */
const LOST_TO_PLAYER = 7;
/** Of the text. */
const WIDTH = 590;
/**
 * The text starts at -290, so with 440 it ends at 150, short of the button, whose left edge lies
 * at 238 - 70 = 168. The full 590 would run beneath it.
 */
const BESIDE_BUTTON = 440;

/**
 * Names are chosen by people and land in a RichText, so they are escaped; otherwise signs in a
 * name could be read as formatting.
 */
const guild = ({ gn }: WarRecord) => escapeRich(gn);
const player = ({ un }: WarRecord) => escapeRich(un);
const stage = ({ bg }: WarRecord) => getStageName(bg);
const guard = ({ bg }: WarRecord) => getStageOccupyName(bg);

/** What is told of each kind of event. */
const events: Record<number, (record: WarRecord) => string> = {
  1: (record) => t('GUILD_164', guard(record), stage(record)),
  2: (record) => t('GUILD_165', stage(record)),
  3: () => t('GUILD_166'),
  4: (record) => t('GUILD_167', guild(record), player(record), stage(record)),
  5: (record) => t('GUILD_168', guild(record), player(record), stage(record)),
  6: (record) => t('GUILD_169', guard(record)),
  // Takes the place of kind 7. The order of the arguments must fit the placeholders of each text.
  [LOST_TO_PLAYER]: (record) => t('GUILD_170', guild(record), player(record), stage(record)),
  8: (record) => t('GUILD_184', guild(record), player(record)),
};

export class GuildWarRecordItem extends BaseItem<WarRecord> {
  des!: RichText;
  timeLab!: Label;
  btnRevenge!: Node;

  override onData(): void {
    // Button and width are set in both cases, so an item that gets another record keeps nothing of
    // the one before.
    const isLost = this.data.ct === LOST_TO_PLAYER;
    this.btnRevenge.active = isLost;
    this.des.maxWidth = isLost ? BESIDE_BUTTON : WIDTH;
    // A kind that `events` does not know leaves the text empty instead of throwing.
    this.des.text = events[this.data.ct]?.(this.data) ?? '';
    this.timeLab.text = momentOf(this.data.cAt);
  }

  /** Leads to wherever that player stands now. */
  onClickRevenge(): void {
    act(this, {
      post: ServerMsg.guild_war_revenge,
      body: { o: this.data.uid },
      then: ({ pos, guildName }) => {
        // Positions count from 1 and the list from 0, so position 5 is entry 4. Position 0 finds
        // no entry and ends in the message below. Inside this callback `stage` hides the helper of
        // the same name.
        const stage = GameData.GuildWarData.list?.[pos - 1];
        if (!stage) Toast.show(t('GUILD_178'));
        // Without a field, or with a closed one, the record window stays open.
        if (!stage || isClosedNow(stage)) return;
        // The record window goes first, so the battlefield does not open on top of it.
        ViewManager._ins.destroyView(ViewType.GuildWarRecordView);
        // The entry is copied and gets the guild's name from the answer; the shared list stays as
        // it is.
        ViewManager._ins.showView(ViewType.GuildWarInfoView, { data: { ...stage, gn: guildName } });
      },
    });
  }
}
prefab(
  GuildWarRecordItem,
  <Panel kind="row" width={640} height={150}>
    <RichText bind="des" fontSize={22} maxWidth={WIDTH} x={-290} anchorX={0} y={22} color={colors.ink} />
    <Words bind="timeLab" size={19} width={420} height={28} x={-80} y={-50} align="left" color={colors.inkSoft} />
    <TextButton
      bindNode="btnRevenge"
      text="JJC_INFO_35"
      size={24}
      width={140}
      height={70}
      x={238}
      onClick="onClickRevenge"
    />
  </Panel>,
);

/** What has happened around the player's battlefields. */
export class GuildWarRecordView extends BaseView<WarRecord[]> {
  list!: BaseList<WarRecord>;
  fightLab!: Label;

  /**
   * Fights may be bought while the window is open, so the number follows the event.
   */
  protected override events() {
    return { [EventConst.REFRESH_GUILDWAR_CHALLENGE]: this.drawFights };
  }

  override onOpen(): void {
    // Opened without records the list gets an empty array and shows its text for that case.
    const records = this.data ?? [];
    this.list.setDataProvider(records);
    this.drawFights();
  }

  private drawFights(): void {
    this.fightLab.text = formatNum(GameData.GuildWarData.fightCnt ?? 0);
  }

  onClickAddChallenge(): void {
    openAddChallengeTip();
  }

  /**
   * Lets the map look for waiting rewards once this window has gone.
   */
  override onClickClose(): void {
    super.onClickClose();
    EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWAR_CHECK);
  }
}

export default prefab(
  GuildWarRecordView,
  <Dialog title="GUILD_177" width={700}>
    <Layout direction="row" height={54} spacing={14} hug>
      <Words text="GUILD_155" size={25} />
      <Words bind="fightLab" font="title" size={32} />
      <IconButton picture={pictures.plus} width={50} height={50} onClick="onClickAddChallenge" />
    </Layout>
    <RowPanel bind="list" item={GuildWarRecordItem} empty="JJC_INFO_19" />
  </Dialog>,
);
