/*
 * Shows the day's map with its points, the day's effects, the held bonus effects and the healing
 * potion. `onOpen` builds it from `GameData.SanctumData`; a day's first visit then plays the
 * entrance and `popIn`, while later visits go straight to the arrow and any waiting offer. After a
 * battle `refreshPointState` compares the level id with `passed` and moves the markers on. While
 * the map changes, a click mask is held through `lock`, and each path has to end in `unlock` or
 * the map stays blocked.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { BackButton, Backdrop, Heading, IconButton, TitlePlate, Way } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { ScreenFit } from '../../../common/ScreenFit';
import { pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { EShopType, ResourceType } from '../../../data/GameEnum';
import { Global } from '../../../data/Global';
import { getResourceName } from '../../../data/rewards';
import { ServerMsg } from '../../../data/ServerMsg';
import { instantiate, type Label, Layout, Node, prefab, RichText, Sprite, setGrey, stage } from '../../../engine';
import { act } from '../../../manager/act';
import { features } from '../../../manager/features';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { grow, inTurn, pop } from '../../../module/motion';
import { MAP_HEIGHT, MAP_WIDTH, mMapPoint } from './mapPoints';
import { MOST_HELD, POINTS } from './SanctumCtl';
import type { SanctumEntranceAni } from './SanctumEntranceAni';
import { SanctumLevelBuff } from './SanctumLevelBuff';
import { SanctumPoint } from './SanctumPoint';
import { SanctumSelectBuff } from './SanctumSelectBuff';

const SANCTUARY_TAB = 402;
/** Seconds between two points that come up. */
const POP_STEP = 4 / 60;

/** The day's way through the sanctum. */
export class SanctumView extends BaseView {
  title!: Label;
  mapBg!: Sprite;
  points!: Node;
  levelBuffs!: Node;
  levelDesc!: Node;
  held!: Node;
  heldDesc!: Node;
  heldLab!: RichText;
  potionBtn!: Node;
  potionLeft!: Label;
  /**
   * In the order of the level list, so `markers[passed]` is the next point. Once all are passed
   * there is none, hence the optional calls.
   */
  private markers: SanctumPoint[] = [];
  /** Points passed, as the map shows them. */
  private passed = 0;
  /** Nothing on the map can be touched while it changes. */
  private unlock: () => void = () => undefined;

  protected override events() {
    return {
      [EventConst.REFRESH_SANCTUM_POINTSTATE]: this.refreshPointState,
      [EventConst.REFRESH_SANCTUM_SELECTBUFF]: this.setSelectBuff,
    };
  }

  onLoad(): void {
    Global.isSanctumSeen = true;
  }

  override hangBackdrop(): void {
    this.mapBg.picture = `images/windows/activity/sanctum/mapBg${GameData.SanctumData.mapInfo.id}`;
  }

  override onOpen(): void {
    const { mapInfo, dayFirst } = GameData.SanctumData;
    // Held until `checkOpenBuffView` lets go, or on a first visit until the entrance is shown.
    this.lock();
    this.drawPotion();
    setText(this.title, textKeys.sanctumMap(mapInfo.id));
    this.hangBackdrop();
    // Never smaller than the drawn map, and stretched on a larger stage. It has to come before
    // `setPoints`, which scales the places by this size.
    this.mapBg.node.setSize(Math.max(MAP_WIDTH, stage.width), Math.max(MAP_HEIGHT, stage.height));
    this.setPoints();
    this.setLevelBuff();
    this.setSelectBuff();
    // The intro is put off by 0.1 seconds; points and icons meanwhile wait at squeeze 0, as set
    // while they were built.
    if (dayFirst > 0) this.scheduleOnce(() => this.introduce(), 0.1);
    else {
      this.markers[this.passed]?.showArrow();
      this.checkOpenBuffView();
    }
    EventCenter.dispatchEvent(EventConst.UPDATE_DOT);
  }

  private lock(): void {
    // Lets go of a mask taken earlier, so the view does not lose hold of one by overwriting its
    // release. That release may already have been called, as when `popIn` locks after the entrance
    // has unlocked, so it has to bear a second call.
    this.unlock();
    this.unlock = ViewManager._ins.clickMask.take(this);
  }

  private setPoints(): void {
    const { mapInfo, lvlInfo, dayFirst } = GameData.SanctumData;
    // Remembered as the state on screen; `refreshPointState` measures progress against it.
    this.passed = lvlInfo.id;
    this.points.destroyAllChildren();
    // Map ids count from 1: map 1 uses entry 0. Each level in the list needs a place there, since
    // the lookup below is not checked.
    const places = mMapPoint[mapInfo.id - 1]!;
    const { width, height } = this.mapBg.node;
    this.markers = mapInfo.lvlList.map((pointType, index) => {
      const marker = instantiate(SanctumPoint);
      const [x, y] = places[index]!;
      // Places are given for the map's drawn size and follow its stretch: at 1.5 times the width,
      // an x of 100 becomes 150.
      marker.node.setPosition((x * width) / MAP_WIDTH, (y * height) / MAP_HEIGHT);
      // Kept out of sight until `popIn` brings the markers up in turn.
      if (dayFirst > 0) marker.node.squeeze = 0;
      // Nearer ones stand before farther ones.
      marker.node.zIndex = -index;
      this.points.addChild(marker.node);
      marker.init({ pointType, index }, this.passed);
      return marker;
    });
  }

  private setLevelBuff(): void {
    const { mapInfo, dayFirst } = GameData.SanctumData;
    // One world position under the row serves all the icons, so each description appears in the
    // same spot.
    const descPos = this.levelDesc.toWorld({ x: 0, y: 0 });
    this.levelBuffs.destroyAllChildren();
    for (const buffInfo of mapInfo.buffs) {
      const icon = instantiate(SanctumLevelBuff);
      if (dayFirst > 0) icon.node.squeeze = 0;
      this.levelBuffs.addChild(icon.node);
      icon.init({ buffInfo, descPos });
    }
  }

  private setSelectBuff(): void {
    const { hasChoose } = GameData.SanctumData.chooseBuffsInfo;
    const descPos = this.heldDesc.toWorld({ x: 0, y: 0 });
    this.held.destroyAllChildren();
    // Fills the row up to its limit: with two held, two icons come first and empty slots take the
    // remaining places.
    for (let i = 0; i < MOST_HELD; i++) {
      const buffInfo = hasChoose[i];
      if (buffInfo) {
        const icon = instantiate(SanctumSelectBuff);
        this.held.addChild(icon.node);
        icon.init({ buffInfo, descPos });
      } else this.held.addChild(emptySlot());
    }
    this.heldLab.text = t('MMSS_INFO_3', hasChoose.length);
  }

  /** The first visit of a day shows what the day has brought. */
  private introduce(): void {
    // The entrance gets the real icon nodes as targets; `popIn` later grows those it has left at
    // squeeze 0.
    const icons = this.levelBuffs.children;
    ViewManager._ins.showView(ViewType.SanctumEntranceAni, {
      data: { targets: icons, onEnd: () => this.popIn() } satisfies SanctumEntranceAni['data'],
      // The mask is released once the entrance is up. If it cannot be shown, `popIn` runs at once,
      // so the points still appear.
      onShown: () => this.unlock(),
      onFail: () => this.popIn(),
    });
  }

  private popIn(): void {
    // The player may have left while the icons flew.
    if (!this.isValid) return;
    // Taken again because the entrance released it; the points are about to move.
    this.lock();
    // Cleared only when the map comes up, so a player who left during the entrance has not used up
    // the first visit here.
    GameData.SanctumData.dayFirst = 0;
    // Those that no icon has reached.
    for (const icon of this.levelBuffs.children) if (!icon.squeeze) grow(icon);
    const nodes = this.markers.map(({ node }) => node);
    // Each marker starts 4/60 of a second after the one before it.
    inTurn(nodes, POP_STEP, (node, delay) => pop(node, 8 / 60, { from: 0, over: 1.2, delay }));
    // Waits for one step per marker and 16/60 more, so the last pop can finish: ten markers give
    // 56/60, about 0.93 seconds. The arrow and the offer come after that.
    this.scheduleOnce(
      () => {
        this.markers[this.passed]?.showArrow();
        this.checkOpenBuffView();
      },
      POP_STEP * nodes.length + 16 / 60,
    );
  }

  /** After a battle. */
  private refreshPointState(): void {
    // A battle's end asks again.
    if (ViewManager._ins.isWanted(ViewType.FightView)) return;
    // A new day brings another map, so the view is built afresh instead of moving one marker.
    if (GameData.SanctumData.dayFirst > 0) {
      this.onOpen();
      return;
    }
    this.lock();
    const now = GameData.SanctumData.lvlInfo.id;
    // No progress, for instance after a lost battle, so there is nothing to animate.
    if (now === this.passed) {
      this.unlock();
      return;
    }
    // Going from 3 to 4, marker 3 swaps its tower for a flag and marker 4 gets the arrow. `passed`
    // has to change between the two steps, as the first still needs the old value.
    this.markers[this.passed]?.pass();
    this.passed = now;
    this.markers[now]?.showArrow();
    // Leaves half a second for the flag before an offer may cover the map; the mask stays until
    // then.
    this.scheduleOnce(() => this.checkOpenBuffView(), 0.5);
  }

  private checkOpenBuffView(): void {
    const { chooseBuffsInfo, lvlInfo } = GameData.SanctumData;
    // Nothing to choose, or no point left on which a new effect could help, so the map is freed at
    // once.
    if (chooseBuffsInfo.canChooseList.length === 0 || lvlInfo.id === POINTS) {
      this.unlock();
      return;
    }
    // Used for success and failure alike; without the second the map would stay locked if the
    // window did not open.
    const free = () => this.unlock();
    ViewManager._ins.showView(ViewType.SanctumSelectBuffView, { onShown: free, onFail: free });
  }

  private drawPotion(): void {
    const isUsed = !!GameData.SanctumData.useHealingPotion;
    setGrey(this.potionBtn, isUsed);
    // The label counts uses left: 1 before the potion is drunk, 0 after.
    setText(this.potionLeft, 'MMSS_INFO_26', Number(!isUsed));
  }

  onClickPotion(): void {
    const { useHealingPotion, freeHealingPotionCnt } = GameData.SanctumData;
    if (useHealingPotion) {
      Toast.show(t('MMSS_INFO_7'));
      return;
    }
    // A free potion goes first, then one in stock, and buying is the last resort. With no free one
    // and a stock of 0, `isBuy` is true and the button shows the diamond price; with one free, the
    // stock does not matter.
    const isFree = Number(freeHealingPotionCnt) > 0;
    const isBuy = !isFree && DataProxy.getResourceCnt(ResourceType.HealingPotion) <= 0;
    const price = DataCfg.constConfig.diamondBuyHealingPotion;
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: {
        title: getResourceName(ResourceType.HealingPotion),
        des: t('MMSS_INFO_6'),
        btnLab: isBuy ? '' : t(isFree ? 'ZHD_INFO_4' : 'MMSS_INFO_5'),
        ...(isBuy && { useNum: price, useIcon: paths.getItemIcon(ResourceType.Diamond) }),
        buyIcon: paths.getItemIcon(ResourceType.HealingPotion),
        callback: () => {
          // Diamonds are counted at the confirmation, not when the window opens. The hint uses the
          // same window type as the one whose callback is running, so it is scheduled instead of
          // opened from inside it.
          if (isBuy && DataProxy.getResourceCnt(ResourceType.Diamond) < price) this.scheduleOnce(tipDiamond);
          else this.heal(isBuy);
        },
      },
    });
  }

  private heal(isBuy: boolean): void {
    act(this, {
      post: ServerMsg.sanctum_use_healing_potion,
      body: { isBuy: Number(isBuy) },
      // Bought and already owned potions get different messages.
      done: () => Toast.show(t(isBuy ? 'MMSS_INFO_11' : 'MMSS_INFO_29')),
      then: () => this.drawPotion(),
    });
  }

  onClickVarietyShop(): void {
    act(this, {
      get: ServerMsg.grocery_show,
      // Opened from `done`, so the shop appears after the request for its goods has succeeded.
      done: () => ViewManager._ins.showView(ViewType.VarietyShopView, { data: { checkType: SANCTUARY_TAB } }),
    });
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.SanctumHelpView);
  }
}

function tipDiamond(): void {
  const data = {
    des: t('MMSS_INFO_9'),
    btnLab: t('MMSS_INFO_10'),
    // Leads from the hint to the diamond store.
    callback: () => features.openShopView({ type: EShopType.DiamondStore }),
  };
  ViewManager._ins.showView(ViewType.CommonTipView, { data });
}

function emptySlot(): Node {
  const node = new Node('Empty');
  // Same size as a held effect's button, so the row keeps its spacing whatever the mix.
  node.setSize(84, 84);
  const sprite = node.addComponent(Sprite);
  sprite.picture = 'images/windows/activity/sanctum/slot';
  return node;
}

export default prefab(
  SanctumView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop />
    <node centerX={0} bottom={0}>
      <Sprite bind="mapBg" width={MAP_WIDTH} height={MAP_HEIGHT} anchorY={0} />
      <node bind="points" />
    </node>
    <node left={0} right={0} top={0} height={110} with={<ScreenFit />}>
      <TitlePlate bind="title" width={380} top={14} />
      <IconButton picture={pictures.help} onClick="onClickHelp" right={16} top={16} />
      <Layout bindNode="levelBuffs" direction="row" width={300} height={84} spacing={12} centerX={0} top={112} />
      <node bind="levelDesc" centerX={0} top={270} width={0} height={0} />
    </node>
    <node left={0} right={0} bottom={0} height={220} with={<ScreenFit />}>
      <Sprite picture="images/windows/activity/sanctum/shelf" width={500} height={150} x={-4} y={-18}>
        <RichText bind="heldLab" fontSize={23} y={50} color={0xffffff} />
        <Layout bindNode="held" direction="row" width={480} height={84} spacing={8} y={-16} />
        <node bind="heldDesc" y={170} />
      </Sprite>
      <Sprite picture={pictures.pill} width={206} height={36} x={262} y={160}>
        <Heading bind="potionLeft" font="text" size={19} width={190} height={30} />
      </Sprite>
      <Way
        x={312}
        bindNode="potionBtn"
        picture="images/commonItem/icon_healingPotion"
        text="ITEM_INFO_71"
        onClick="onClickPotion"
        y={90}
      />
      <Way
        x={312}
        picture="images/windows/activity/sanctum/shop"
        text="MMSS_INFO_2"
        onClick="onClickVarietyShop"
        y={-34}
      />
      <BackButton />
    </node>
  </node>,
);
