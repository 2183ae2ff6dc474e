/*
 * Shows the announcements as a scrolling column of cards, each as high as its text. `NoticeView`
 * fills the list, fits its own height to the cards and then clears the notice dot.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Dialog, EmptyNote, Heading, Panel } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import type { Notice } from '../../data/records';
import { type Label, Layout, type Node, prefab, RichText, Sprite } from '../../engine';
import { openAddress } from '../../manager/host';
import { ExBaseList } from '../../module/exList/ExBaseList';

/** Outline of the title on each banner. */
const outlines: Record<number, number> = { 1: 0x20539e, 2: 0x6f23b3, 3: 0x20539e, 4: 0x20539e };

class NoticeItem extends BaseItem<Notice> {
  banner!: Sprite;
  titleLab!: Label;
  content!: RichText;
  column!: Layout;

  override onData(): void {
    const { templateId, title, content } = this.data;
    // A template without an outline falls back to the first: 3 stays 3, but 7 becomes 1. A new
    // banner therefore needs its entry in `outlines` as well as its picture.
    const look = templateId in outlines ? templateId : 1;
    this.banner.picture = `images/windows/setting/notice_banner${look}`;
    this.titleLab.outline = { color: outlines[look]!, width: 4 };
    this.titleLab.text = title;
    this.content.text = `<b>${content}</b>`;
    // Lays the column out at once, now that the text is set, so that the card's height is right
    // when the list is measured.
    this.column.force();
  }
}
prefab(
  NoticeItem,
  <Sprite
    picture={pictures.card}
    width={640}
    height={300}
    with={<Layout bind="column" direction="column" spacing={16} paddingTop={10} paddingBottom={24} hug />}
  >
    <Sprite bind="banner" width={620} height={190}>
      <Heading bind="titleLab" size={38} width={430} height={60} x={-66} y={-54} align="left" />
    </Sprite>
    <RichText bind="content" fontSize={24} maxWidth={580} color={colors.ink} onClickText={openAddress} />
  </Sprite>,
);

/**
 * Bounds of the list's height; beyond the upper one it scrolls.
 */
const LOWEST = 300;
const HIGHEST = 940;

/** What the makers of the game announce. */
export class NoticeView extends BaseView<{ list: Notice[] }> {
  list!: ExBaseList<Notice>;
  empty!: Node;

  override onOpen(): void {
    const { list } = this.data;
    this.empty.active = list.length === 0;
    this.list.setDataProvider(list);
    // Measured after the list is filled, since the content's height comes from its cards: 200
    // becomes 300, and 1200 becomes 940.
    this.list.node.height = Math.max(LOWEST, Math.min(HIGHEST, this.list.content.height));
    // Opening the window counts as having read the notices. The event follows the change, so that
    // whoever redraws the dots finds the new value.
    GameData.PlayerData.noticeDot = 0;
    EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
  }
}

export default prefab(
  NoticeView,
  <Dialog title="UI_SETTING_8" width={710}>
    <Panel kind="inset" width={670} with={<Layout direction="column" paddingTop={6} paddingBottom={6} hug />}>
      <ExBaseList bind="list" item={NoticeItem} width={660} height={HIGHEST} spacing={14} top={6} bottom={10}>
        <EmptyNote bindNode="empty" text="UI_FRIEND_19" />
      </ExBaseList>
    </Panel>
  </Dialog>,
);
