/*
 * Offers the side battle modes as a column of banners in a menu at the left edge. On opening the
 * panel comes in, the banners follow while input is masked, and only then are the tutorials
 * offered that point at them. Picking the tower, the trials or the dark mode opens its window and
 * removes this menu once that window is shown; the tower and dark modes may first need an answer
 * from the server. Unlocking and red dots hang on each banner's function key.
 */
import { CommonFuncItem } from '../../common/CommonFuncItem';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Heading, RedDot, Veil } from '../../common/kit';
import { pictures } from '../../common/theme';
import { DataCfg, keepTowers } from '../../data/DataCfg';
import { hasDot } from '../../data/dots';
import { GameData } from '../../data/GameData';
import { GuideEventType } from '../../data/guide';
import { ServerMsg } from '../../data/ServerMsg';
import { FuncActivity, FuncModel } from '../../data/unlock';
import { type Label, Layout, type Node, prefab, Sprite, TouchStop } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { playClickSound } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import type { WindowPath } from '../../manager/ViewType';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { setText } from '../../module/i18n/LocalizedLabel';
import { arrive } from '../../module/motion';
import { SideMenu } from './SideMenu';

/**
 * One entry makes one banner, in this order. The key ties it to its unlock state and red dot, the
 * picture completes a file name, and onClick is the name of a method of MainLeftView, so renaming
 * a handler means changing it here too.
 */
const modes = [
  { key: FuncActivity.Trials, text: 'UI_FUNCTION_12', picture: 'trials', onClick: 'onClickBtnTrials' },
  { key: FuncActivity.Towwer, text: 'UI_FUNCTION_1', picture: 'tower', onClick: 'onClickBtnTower' },
  { key: FuncActivity.Abyss, text: 'MMSS_INFO_1', picture: 'sanctum', onClick: 'onClickBtnAbyss' },
  { key: FuncActivity.Dark, text: 'UI_FUNCTION_29', picture: 'dark', onClick: 'onClickBtnDark' },
] as const;

/** Steps of the tutorials that point at this menu: the trials' and the tower's third and fourth, the sanctum's third. */
const offers = [
  [GuideEventType.GuideTrials, 2],
  [GuideEventType.GuideTower, 3],
  [GuideEventType.GuideAbyss, 2],
] as const;

/** The side battle modes, each with what it gives. */
export class MainLeftView extends SideMenu {
  towerStorey!: Label;
  protected readonly edge = 'left';
  /**
   * Equal to the panel's width and to the close button's left offset in the prefab; change the
   * three together.
   */
  protected readonly closeAt = 600;

  /** For the tutorial. */
  getFuncItem(key: FuncActivity): Node | null {
    // Gives null when no banner has this key, so the caller has to check.
    return this.funcs.find((item) => item.funcKey === key)?.node ?? null;
  }

  override onOpen(): void {
    this.actShow();
    // The tutorials wait for the banners to land, since they point at them.
    this.actShowList(() => {
      for (const [guide, step] of offers) features.showGuide(guide, step);
    });
    setText(this.towerStorey, 'UI_FUNCTION_2', GameData.TowerData.storey ?? 0);
    this.updateDot();
  }

  override onBackKey(): void {
    playClickSound();
    this.onClickClose();
  }

  protected override updateDot(): void {
    for (const { node, funcKey } of this.funcs) {
      // Each banner must contain a node named "redpoint"; without one this line throws.
      node.find('redpoint')!.active = hasDot(FuncModel.Activity, funcKey);
    }
  }

  /** The banners fly in one after the other. */
  private actShowList(onEnd: () => void): void {
    // Holds the click mask while the banners move; the release function returned here has to be
    // called or taps stay blocked.
    const release = ViewManager._ins.clickMask.take(this);
    // Lays the column out at once, so the banners have their places before the flight starts.
    this.unlockContent.getComponent(Layout)!.force();
    // Inactive banners are left out, so they cause no gap in the sequence.
    const banners = this.unlockContent.drawnChildren.filter((banner) => banner.active);
    banners.forEach((banner, i) => {
      // The inner node flies, not the banner itself, whose position belongs to the layout. It
      // starts one banner width and 40 more to the left, which is 600 for a width of 560.
      arrive(banner.getChild('inner')!, { x: -banner.width - 40 }, 0.18, { delay: 0.1 + 0.05 * i });
    });
    // With four banners the last one starts at 0.25 seconds and lands at 0.43, while this fires at
    // 0.48, a small margin later. It also fires with no banners, so the mask is given back in that
    // case too.
    this.scheduleOnce(
      () => {
        // The mask goes first, so it is no longer held when the tutorials start.
        release();
        onEnd();
      },
      0.1 + 0.05 * banners.length + 0.18,
    );
  }

  /** The menu goes once the mode's window stands. */
  private open(type: WindowPath): void {
    // Destroying the menu is left to onShown, so it stays in place until the new window is there.
    ViewManager._ins.showView(type, { onShown: () => ViewManager._ins.destroyView(ViewType.MainLeftView) });
  }

  onClickBtnTower(): void {
    // The tower's table is requested only while it is empty. The reply is stored through
    // keepTowers before the window opens, and later visits skip the request.
    if (DataCfg.towerConfigs.length > 0) {
      this.open(ViewType.TowerView);
      return;
    }
    act(this, { get: ServerMsg.tower_config, keep: keepTowers, then: () => this.open(ViewType.TowerView) });
  }

  onClickBtnTrials(): void {
    this.open(ViewType.TrialsView);
  }

  onClickBtnAbyss(): void {
    // Goes through features and not through open(), so nothing here removes the menu.
    features.openSanctumView();
  }

  onClickBtnDark(): void {
    // The window opens only after the server has answered, unlike the trials, which open directly.
    act(this, { post: ServerMsg.dark_show, then: () => this.open(ViewType.DarkView) });
  }
}

/**
 * The nodes named "inner" and "redpoint" are looked up by name in the class above, so these names
 * must not change alone. Only the tower's banner binds towerStorey, the label that onOpen fills
 * with the floor.
 */
export default prefab(
  MainLeftView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil opacity={110} />
    <ComButton
      bindNode="btnClose"
      onClick="onClickClose"
      width={64}
      height={120}
      left={600}
      bottom={420}
      scaleX={-1}
      with={<Sprite picture="images/windows/main/menu_close" />}
    />
    <Sprite
      bindNode="viewNode"
      picture="images/windows/main/menu_left"
      width={600}
      height={990}
      left={0}
      bottom={0}
      with={<TouchStop />}
    >
      <Layout bindNode="unlockContent" direction="column" width={560} centerX={0} bottom={60} spacing={18} hug>
        {modes.map(({ key, text, picture, onClick }) => (
          <ComButton
            width={560}
            height={196}
            onClick={onClick}
            with={<CommonFuncItem funcModel={FuncModel.Activity} funcKey={key} />}
          >
            <node name="inner" width={560} height={196}>
              <Sprite picture={`images/windows/main/mode_${picture}`} width={560} height={196} />
              <Heading text={text} size={34} align="left" width={330} height={46} x={-96} y={62} />
              {key === FuncActivity.Towwer && (
                <Heading bind="towerStorey" font="text" size={22} align="left" width={330} height={30} x={-96} y={28} />
              )}
              <BaseList
                name="preview"
                item={CommonRewardItem}
                layoutType="HORIZONTAL"
                spacing={8}
                scale={0.5}
                width={520}
                height={120}
                x={-132}
                y={-44}
              />
              <Sprite name="lockTip" picture={pictures.pill} width={276} height={66} x={132} y={-54}>
                <Sprite picture={pictures.lock} width={38} height={44} x={-108} />
                <Heading name="lockText" font="text" size={21} width={200} height={56} x={22} fit="shrinkWrap" />
              </Sprite>
              <Sprite name="openTip" picture={pictures.button.primary} width={130} height={58} x={190} y={-52}>
                <Heading text="TASK_INFO_7" size={28} width={110} height={44} y={2} />
              </Sprite>
              <RedDot right={4} top={0} />
            </node>
          </ComButton>
        ))}
      </Layout>
      <Heading text="UI_MAIN_5" size={42} width={400} height={60} top={26} />
    </Sprite>
  </node>,
);
