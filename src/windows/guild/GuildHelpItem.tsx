/*
 * Shows one member's ask for help as a row in the list and lets the player help with it. Cells are
 * reused, so onData must undo whatever an earlier row left behind. After a successful help the
 * sheet slides out first, and the event that refreshes the list is dispatched when the slide ends.
 * A refusal instead asks for the ask list to be reloaded.
 */
import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import { CommonHead } from '../../common/CommonHead';
import { Gauge, Heading, TextButton, Words } from '../../common/kit';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { GuildData } from '../../data/state';
import { type Label, type Node, type ProgressBar, prefab, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { depart, settle, vanish } from '../../module/motion';
import { StaticFunc } from '../../module/tools/StaticFunc';
import { NAME_LENGTH, showMemberCard } from './GuildCtl';

export type GuildAsk = GuildData['guildAskList'][number];

/**
 * Shared by fading and sliding, so that both end together.
 */
const SLIDE_SECONDS = 0.5;
const BUBBLE_LIFT = 80;

/** A chest that somebody cannot open alone. */
export class GuildHelpItem extends BaseItem<GuildAsk> {
  sheet!: Node;
  head!: CommonHead;
  nameLab!: Label;
  box!: Sprite;
  bar!: ProgressBar;
  countLab!: Label;
  btnHelp!: Node;

  override onData(): void {
    const { headImg, name, boxId, currentTime, needTime } = this.data;
    // The cell may have slid out for somebody else.
    settle(this.sheet);
    // Together with settle this brings back the sheet that actHelped sent away; otherwise a reused
    // cell could stay empty.
    this.sheet.active = true;
    this.head.init({ headIcon: headImg });
    this.nameLab.text = `${StaticFunc.ReplaceCharEx(name, NAME_LENGTH, '...')}${t('GUILD_59')}`;
    this.box.picture = `images/windows/guild/guildUI/icon_help_box${boxId}`;
    // A needTime of 0 gives an empty bar instead of a division by zero. With 3 of 5 helps the bar
    // stands at 0.6, and more helps than needed keep it at 1.
    this.bar.progress = needTime ? Math.min(1, Math.max(0, currentTime / needTime)) : 0;
    this.countLab.text = `${currentTime}/${needTime}`;
    // A member can't help himself, so the button on his own row turns grey.
    setGrey(this.btnHelp, this.isOwn);
  }

  private get isOwn(): boolean {
    return this.data.uid === GameData.PlayerData.uid;
  }

  onClickItem() {
    return showMemberCard(this.data.uid);
  }

  onClickBtnBox(): void {
    // Turns the map of rewards into a list: an entry of "12" with 5 becomes type "12" and num 5.
    // Types are strings here, being object keys.
    const rewardList = Object.entries(this.data.rewards).map(([type, num]) => ({ type, num, canPreview: true }));
    // The bubble lives in another view, so the box's origin is handed over in world coordinates.
    const pos = this.box.node.toWorld({ x: 0, y: 0 });
    ViewManager._ins.showView(ViewType.ArenaBoxReward, { data: { rewardList, pos, addY: BUBBLE_LIFT - 37 } });
  }

  onClickBtnHelp(): void {
    const { uid } = this.data;
    // Success gives the toast and then the slide. A failure with a refusal means that the shown
    // list is out of date; one without a refusal changes nothing here.
    act(this, {
      post: ServerMsg.guild_help,
      body: { fid: uid },
      done: () => Toast.show(t('GUILD_103')),
      then: () => this.actHelped(),
      // Others were faster.
      fail: (refusal) => refusal && EventCenter.dispatchEvent(EventConst.UPDATE_GUILD_DATA_ASK_LIST),
    });
  }

  private actHelped(): void {
    // Held back until the slide is over, because refreshing the list sooner could give this cell
    // new data while its sheet is still moving.
    const onEnd = () => EventCenter.dispatchEvent(EventConst.UPDATE_GUILD_HELP_LIST);
    vanish(this.sheet, SLIDE_SECONDS);
    // Moves the sheet to the right by the cell's own width, 640 in the prefab. The cell itself
    // stays in place and just its sheet travels.
    depart(this.sheet, { x: this.node.width }, SLIDE_SECONDS, { ease: 'backIn', onEnd });
  }
}

export default prefab(
  GuildHelpItem,
  <node width={640} height={150}>
    <ComButton
      bindNode="sheet"
      width={640}
      height={150}
      pressScale={0.98}
      onClick="onClickItem"
      with={<Sprite picture={pictures.row} />}
    >
      <CommonHead bind="head" x={-256} scale={0.9} />
      <Words bind="nameLab" size={23} width={300} height={52} x={-44} y={36} align="left" fit="shrinkWrap" />
      <Gauge bind="bar" width={270} height={30} x={-58} y={-32}>
        <Heading bind="countLab" font="text" size={20} width={200} height={26} />
      </Gauge>
      <ComButton width={92} height={92} x={142} onClick="onClickBtnBox" with={<Sprite bind="box" />} />
      <TextButton
        bindNode="btnHelp"
        text="GUILD_69"
        kind="confirm"
        size={25}
        width={118}
        height={70}
        x={252}
        onClick="onClickBtnHelp"
      />
    </ComButton>
  </node>,
);
