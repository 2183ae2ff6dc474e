/*
 * Draws the menu that opens on the right of the main screen, with the player's name, id and
 * program version above a grid of buttons. One table, `entries`, feeds both halves: the prefab
 * makes a button from each row and passes the row's key as click parameter, and the click handler
 * finds the same row by that key. Opening fills the card and sets the dots. A click then fetches
 * what the row asks for, shows the row's window and leaves the menu.
 */
import { CommonFuncItem } from '../../common/CommonFuncItem';
import { CommonHead } from '../../common/CommonHead';
import { Heading, RedDot, Veil } from '../../common/kit';
import { hasDot } from '../../data/dots';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { type GetPath, ServerMsg } from '../../data/ServerMsg';
import { FuncMainRight, FuncModel } from '../../data/unlock';
import { type Label, Layout, prefab, Sprite, TouchStop } from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import type { TextKey } from '../../module/i18n/TextKey';
import { StaticFunc } from '../../module/tools/StaticFunc';
import { SideMenu } from './SideMenu';

interface Entry {
  text: TextKey;
  /**
   * Last part of the picture's path: `bag` becomes `images/windows/main/menu_bag`.
   */
  icon: string;
  window: WindowPath;
  /** Fetched first, with this query. */
  get?: GetPath;
  /**
   * Passed to `act` as `body`; without `get` it has no effect, as the window then opens at once.
   */
  query?: Record<string, string>;
  /** The window is opened with the answer. */
  handsOver?: boolean;
}

/**
 * The `Record` makes the compiler demand a row for each `FuncMainRight`, so a new member needs its
 * row here. The prefab lists the rows with `Object.entries`, which gives whole-number keys in
 * ascending order: the buttons follow the numbers of the enum, not the order written here.
 */
const entries: Record<FuncMainRight, Entry> = {
  [FuncMainRight.Bag]: { text: 'UI_SETTING_7', icon: 'bag', window: ViewType.BagView, get: ServerMsg.backpack_show },
  [FuncMainRight.Mail]: {
    text: 'UI_SETTING_5',
    icon: 'mail',
    window: ViewType.MailView,
    get: ServerMsg.mail_show,
    handsOver: true,
  },
  [FuncMainRight.Task]: {
    text: 'UI_SETTING_6',
    icon: 'task',
    window: ViewType.TaskView,
    get: ServerMsg.task_show,
    query: { g: 'd' },
    handsOver: true,
  },
  [FuncMainRight.VarietyShop]: {
    text: 'UI_SETTING_3',
    icon: 'grocery',
    window: ViewType.VarietyShopView,
    get: ServerMsg.grocery_show,
  },
  [FuncMainRight.Friend]: {
    text: 'UI_FRIEND_1',
    icon: 'friend',
    window: ViewType.FriendView,
    get: ServerMsg.friend_show,
  },
  [FuncMainRight.Hall]: { text: 'UI_SETTING_9', icon: 'hall', window: ViewType.HonorView, get: ServerMsg.honor_show },
  [FuncMainRight.Notice]: {
    text: 'UI_SETTING_8',
    icon: 'notice',
    window: ViewType.NoticeView,
    get: ServerMsg.notice_show,
    handsOver: true,
  },
  [FuncMainRight.Setting]: { text: 'UI_SETTING_1', icon: 'setting', window: ViewType.SettingView },
};

const NAME_LENGTH = 14;

/** The player's card, and the ways to everything that is his. */
export class MainRightView extends SideMenu {
  commonHead!: CommonHead;
  nameLab!: Label;
  idLab!: Label;
  versionLab!: Label;
  protected readonly edge = 'right';
  /**
   * The same 246 as the width of `viewNode` and the right offset of the close button in the
   * prefab; change the three together.
   */
  protected readonly closeAt = 246;

  override onOpen(): void {
    const { uid, name, headImg } = GameData.PlayerData;
    this.actShow();
    // The label belongs to this view but is lent to the head component; the name itself goes in
    // through `init`.
    this.commonHead.parts = { eName: this.nameLab };
    this.commonHead.init({ headIcon: headImg, headName: StaticFunc.ReplaceCharEx(name ?? '', NAME_LENGTH, '...') });
    this.idLab.text = `ID:${uid}`;
    this.versionLab.text = String(Global.version);
    this.updateDot();
  }

  /**
   * Looks for a child called `redpoint` on every node in `funcs`. The `!` is no check at run time,
   * so a button built without that child would throw here.
   */
  protected override updateDot(): void {
    for (const { node, funcKey } of this.funcs) {
      node.getChild('redpoint')!.active = hasDot(FuncModel.MainRight, funcKey);
    }
  }

  onClickEntry(key: string): void {
    // `key` comes from the prefab as a string, hence the `Number` before the lookup.
    const { window, get, query, handsOver } = entries[Number(key) as FuncMainRight];
    const open = (answer?: any) => {
      // Mail, for one, gets the server's answer as `data`; the bag has no `handsOver`, so its
      // answer is dropped and `data` stays undefined.
      ViewManager._ins.showView(window, { data: handsOver ? answer : undefined });
      // With a `get` this runs after the answer, so the menu is not left while the request is
      // under way.
      this.leave();
    };
    if (get) act(this, { get, body: query, then: open });
    else open();
  }
}

/**
 * Two buttons fill a row of the grid exactly: 116 + 4 + 116 = 236. Wider buttons or a wider gap
 * need a wider grid. Handlers and bound fields are named by strings here, so renaming one in the
 * class means renaming it here too.
 */
export default prefab(
  MainRightView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil opacity={110} />
    <ComButton
      bindNode="btnClose"
      onClick="onClickClose"
      width={64}
      height={120}
      right={246}
      bottom={420}
      with={<Sprite picture="images/windows/main/menu_close" />}
    />
    <Sprite
      bindNode="viewNode"
      picture="images/windows/main/menu_right"
      width={246}
      height={920}
      right={0}
      bottom={0}
      with={<TouchStop />}
    >
      <node width={246} height={250} top={24}>
        <CommonHead bind="commonHead" scale={1.15} y={56} />
        <Heading bind="nameLab" size={26} width={216} height={34} y={-32} />
        <Heading bind="idLab" font="text" size={20} width={216} height={28} y={-64} />
        <Heading bind="versionLab" font="text" size={18} width={216} height={26} y={-90} opacity={180} />
      </node>
      <Layout
        bindNode="unlockContent"
        direction="grid"
        width={236}
        bottom={40}
        spacing={4}
        lineSpacing={14}
        hug
        justify="start"
      >
        {Object.entries(entries).map(([key, { text, icon }]) => (
          <ComButton
            width={116}
            height={138}
            onClick="onClickEntry"
            parameter={key}
            with={<CommonFuncItem funcModel={FuncModel.MainRight} funcKey={Number(key)} />}
          >
            <Sprite name="icon" picture={`images/windows/main/menu_${icon}`} width={92} height={92} y={16} />
            <Heading text={text} size={21} width={112} height={30} y={-48} />
            <RedDot right={8} top={2} />
          </ComButton>
        ))}
      </Layout>
    </Sprite>
  </node>,
);
