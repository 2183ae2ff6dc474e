/*
 * Frames the guild with two tabs and holds one page at a time, the hall or the chat. Opening picks
 * the page from the data, lights the dots, announces a first joining once and leaves the hub, to
 * which closing returns. A tab click destroys the old page and creates the other. The field shown
 * records which page stands, and setPage does nothing when asked for that one again, a rule that
 * openAnew makes use of.
 */
import { BaseView } from '../../base/BaseView';
import { BackButton, Backdrop, Heading, RedDot } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { type Component, type ConcreteComponent, instantiate, type Node, prefab, Sprite } from '../../engine';
import { leaveHub, returnToHub } from '../../manager/openers';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { GuildChatView } from './GuildChatView';
import { mayAskForHelp } from './GuildCtl';
import { GuildHallView } from './GuildHallView';
import './leave';
import type { TextKey } from '../../module/i18n/TextKey';

/**
 * The numbers matter: they travel through the tabs as text and are compared after Number(). Hall
 * is 0, so a missing type has to be told by ?? and not by a test for truth.
 */
export enum EGuildViewType {
  Hall,
  Chat,
}

/**
 * The Record type demands an entry for each enum member, so a new page can't be compiled without
 * its component.
 */
const pages: Record<EGuildViewType, ConcreteComponent<Component>> = {
  [EGuildViewType.Hall]: GuildHallView,
  [EGuildViewType.Chat]: GuildChatView,
};

/** The guild from within: its hall and its talk. */
export class GuildView extends BaseView<{ type?: EGuildViewType } | undefined> {
  ePage!: Node;
  eHallTab!: Sprite;
  eChatTab!: Sprite;
  eHallDot!: Node;
  eChatDot!: Node;
  /**
   * Null before the first page is made, and also when the same page is to be built again.
   */
  private shown: EGuildViewType | null = null;

  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.updateDot, [EventConst.REFRESH_GUILD_VIEW]: this.updateDot };
  }

  override onOpen(): void {
    this.setPage(this.data?.type ?? EGuildViewType.Hall);
    this.updateDot();
    if (GameData.GuildData.firstJoinGuild) {
      // Cleared before the window opens, so the greeting isn't repeated the next time the guild is
      // opened.
      GameData.GuildData.firstJoinGuild = 0;
      ViewManager._ins.showView(ViewType.GuildJoinAniView);
    }
    leaveHub();
  }

  override onClose(): void {
    returnToHub();
  }

  /** In a new language the hall is made anew; who talks stays, with the line that he is typing. */
  override openAnew(): void {
    // The current page is stored as data, so that onOpen picks it again. For the hall, shown
    // becomes null and setPage no longer returns early, hence a new page. For the chat it keeps
    // its value, so the page survives and fill only renews its content.
    this.data = { type: this.shown ?? EGuildViewType.Hall };
    if (this.shown === EGuildViewType.Hall) this.shown = null;
    else this.ePage.getComponentsInChildren(GuildChatView)[0]?.fill();
    super.openAnew();
  }

  /**
   * Null while the chat is shown, because the hall's page is destroyed then.
   */
  get hall(): GuildHallView | null {
    return this.ePage.getComponentsInChildren(GuildHallView)[0] ?? null;
  }

  /** Each page is made anew when the player comes back to it. */
  private setPage(page: EGuildViewType): void {
    if (page === this.shown) return;
    this.shown = page;
    // Walks over a copy, since destroying a child may take it out of the list being looped over.
    for (const child of [...this.ePage.children]) child.destroy();
    this.ePage.addChild(instantiate(pages[page]).node);
    const isHall = page === EGuildViewType.Hall;
    this.eHallTab.picture = isHall ? pictures.tabOn : pictures.tabOff;
    this.eChatTab.picture = isHall ? pictures.tabOff : pictures.tabOn;
  }

  private updateDot(): void {
    const { GuildData, GVGData, PlayerData } = GameData;
    const { guildAskFullDot, guildAskList = [], guildBasic, warInfo } = GuildData;
    // A request for help counts only if somebody else made it; the player's own doesn't light the
    // dot.
    this.eChatDot.active =
      !!guildAskFullDot || mayAskForHelp() || guildAskList.some(({ uid }) => uid !== PlayerData.uid);
    // Without guild data both sides are undefined and the comparison is false, so the dot stays
    // dark and nothing throws.
    const mayTakeIn = !!GuildData.guildRequestDot && guildBasic?.members < guildBasic?.membersLimit;
    const hasWarNews = !!warInfo?.warRecordDot || !!warInfo?.warScoreDot;
    // The strict test lights the dot for a recorded 0, but not while maxHurt is still undefined.
    this.eHallDot.active =
      mayTakeIn || !!GuildData.guildSignDot || GuildData.maxHurt === 0 || hasWarNews || !!GVGData.gvgDot;
  }

  /**
   * Returns false for the tab already open. The parameter arrives as text, "0" or "1".
   */
  onClickToggle(parameter: string) {
    if (Number(parameter) === this.shown) return false;
    this.setPage(Number(parameter));
  }
}

/**
 * bind and dot are names of fields in the view, which receive the tab's picture and its red dot.
 */
const PageTab = ({
  bind,
  dot,
  text,
  page,
  x,
}: {
  bind: string;
  dot: string;
  text: TextKey;
  page: number;
  x: number;
}) => (
  <ComButton
    width={250}
    height={92}
    x={x}
    isLockRepeat={false}
    onClick="onClickToggle"
    parameter={`${page}`}
    with={<Sprite bind={bind} />}
  >
    <Heading text={text} size={32} width={210} height={50} y={2} />
    <RedDot bindNode={dot} right={6} top={-4} />
  </ComButton>
);

/**
 * The page ends 116 above the bottom, exactly where the bar of the same height begins, so a change
 * to one height needs the other.
 */
export default prefab(
  GuildView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop picture="images/windows/guild/background" />
    <node bind="ePage" left={0} right={0} top={0} bottom={116} with={<ScreenFit />} />
    <Sprite picture={pictures.white} color={0x2f2449} left={0} right={0} bottom={0} height={116} />
    <node left={0} right={0} bottom={0} height={116} with={<ScreenFit />}>
      <BackButton />
      <PageTab bind="eHallTab" dot="eHallDot" text="GUILD_62" page={EGuildViewType.Hall} x={-88} />
      <PageTab bind="eChatTab" dot="eChatDot" text="GUILD_61" page={EGuildViewType.Chat} x={186} />
    </node>
  </node>,
);
