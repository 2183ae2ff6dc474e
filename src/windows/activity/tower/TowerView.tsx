/*
 * Runs the tower's window: lists the floors up to the next chest, and lets one button fight, open
 * the chest, buy scrolls or ask for floors again. Progress lives in GameData.TowerData, where
 * storey is the last floor passed and large a chest waiting; the tables live in DataCfg. Both are
 * read anew by updateView, which rebuilds rows, button and scroll position. Opening a chest leads
 * to fetchFloors, which brings new tables and then draws again.
 */
import { BaseView } from '../../../base/BaseView';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { dressButton } from '../../../common/dressButton';
import { FullScreen, Heading, IconButton, TextButton, Way } from '../../../common/kit';
import { pictures } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataCfg, keepTowers } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { GuideEventType, GuideTowerStep } from '../../../data/guide';
import { ServerMsg } from '../../../data/ServerMsg';
import type { TowerConfigsRow } from '../../../data/tables';
import { type Label, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { features } from '../../../manager/features';
import { leaveHub, returnToHub } from '../../../manager/openers';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import type { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { type TowerEnemy, TowerItem, type TowerRow } from './TowerItem';

export function getEnemyList({ heroId, heroLevel, heroStar, heroQuality }: TowerConfigsRow): TowerEnemy[] {
  // The four arrays run parallel, one place per guard, so each must be as long as heroId.
  return heroId.map((id, i) => ({
    heroId: id,
    heroLevel: heroLevel[i]!,
    heroStar: heroStar[i]!,
    heroQuality: heroQuality[i]!,
  }));
}

/** The chest, then the floors below it from the top down. */
export function getTowerList(floors: readonly TowerConfigsRow[], storey: number, chestWaits: boolean): TowerRow[] {
  const chest = DataProxy.getTowerLargeRewardsCfg();
  if (!chest) return [];
  // With storey 11, floor 11 is got, 12 is open as the next one, and 13 is locked, since 12 < 13.
  // The new array can be reversed below without touching the order of floors.
  const rows = floors.map((floor) => ({
    ...floor,
    _isGot: storey >= floor.storey,
    _isLock: storey + 1 < floor.storey,
    _enemyList: getEnemyList(floor),
  }));
  return [{ ...chest, _isGot: !chestWaits, _isLock: storey + 1 < chest.storey }, ...rows.reverse()];
}

/** Row of the list under the next floor, which is then the lowest one in view. */
export function rowBelowNext(floors: readonly Pick<TowerConfigsRow, 'storey'>[], storey: number): number {
  const next = floors.findIndex((floor) => floor.storey === storey + 1);
  // Floors 11 to 13 at storey 11: floor 12 has index 1, so the result is 3, which is floor 11 in
  // the list of chest, 13, 12, 11. If the lowest floor is next it is 4, one past the end; with no
  // next floor it is 1, the top floor.
  return next < 0 ? 1 : 1 + floors.length - next;
}

/** A tower without an end in sight: floor by floor up to the next chest. */
export class TowerView extends BaseView {
  list!: BaseList<TowerRow>;
  scrolls!: CoinPill;
  startBtn!: ComButton;
  chestTip!: Node;
  chestLab!: Label;
  private _cfgTower: TowerConfigsRow[] = [];
  /** Once finished, the tower stays so while the window lives. */
  private _isMax = false;
  /** Off when the floors above an opened chest could not be had yet; the next tap asks again. */
  private areFloorsKnown = true;

  protected override events() {
    return { [EventConst.UPDATE_RESOURCE]: this.updateCoins, [EventConst.TOWER_GOT_REWARD]: this.getTowerRwd };
  }

  override onOpen(): void {
    leaveHub();
    // Relies on the tables being sorted by rising storey.
    const last = DataCfg.towerConfigs.at(-1)?.storey ?? 0;
    // Floors left to fight or a chest to open mean the tables still serve. Otherwise all known
    // floors are passed, or none are known, and new ones are fetched first.
    if (this.storey < last || GameData.TowerData.large) this.updateView();
    else this.fetchFloors();
    features.showGuide(GuideEventType.GuideTower, GuideTowerStep.Talk_3);
  }

  override onClose(): void {
    returnToHub();
  }

  private get storey(): number {
    return GameData.TowerData.storey ?? 0;
  }

  /** The floors up to the next chest; they come anew whenever one was opened. */
  private fetchFloors(): void {
    // Stays off when the request fails, which keeps updateCfg from taking the old tables' end for
    // the tower's end.
    this.areFloorsKnown = false;
    act(this, {
      get: ServerMsg.tower_config,
      keep: (answer) => {
        keepTowers(answer);
        this.areFloorsKnown = true;
      },
      then: () => this.updateView(),
      // A failure draws as well, from the tables at hand, so the button is there to ask again.
      fail: () => this.updateView(),
    });
  }

  private updateView(): void {
    // Comes first: the button needs _isMax and the rows need _cfgTower.
    this.updateCfg();
    this.updateBtn();
    this.updateCoins();
    const { large } = GameData.TowerData;
    const rows = getTowerList(this._cfgTower, this.storey, !!large);
    this.list.setDataProvider(rows);
    // rows[1] is the highest floor, right under the chest. With that floor passed and the chest
    // waiting, the list goes to the top.
    const isAtTop = !!large && this.storey === rows[1]?.storey;
    this.toTower(isAtTop ? 0 : rowBelowNext(this._cfgTower, this.storey), 0);
  }

  private updateCfg(): void {
    if (this._isMax) return;
    const chest = DataProxy.getTowerLargeRewardsCfg();
    const { towerConfigs } = DataCfg;
    // Asks for the storeys from the first known one to the chest's; flatMap drops those without a
    // row.
    this._cfgTower = chest
      ? DataProxy.getTowerConfigsListCfg(towerConfigs[0]?.storey ?? 1, chest.storey).flatMap((row) => row ?? [])
      : [...towerConfigs];
    const isAtEnd = !GameData.TowerData.large && this.storey === towerConfigs.at(-1)?.storey;
    // Just after a chest was opened the old tables look like a finished tower: storey 13, last
    // floor 13, no chest waiting. Only with the new floors at hand does that reading count, and it
    // then lasts, as the method returns early from then on.
    this._isMax = this.areFloorsKnown && (!chest || isAtEnd);
  }

  private updateBtn(): void {
    const chestWaits = !!GameData.TowerData.large;
    if (this._isMax) dressButton(this.startBtn, 'primary', t('UI_STANDARD_64'));
    else
      dressButton(this.startBtn, chestWaits ? 'confirm' : 'primary', t(chestWaits ? 'UI_STANDARD_59' : 'JJC_INFO_9'));
    setGrey(this.startBtn.node, this._isMax);
    this.chestTip.active = !this._isMax;
    const chest = DataProxy.getTowerLargeRewardsCfg();
    if (chest) this.chestLab.text = t('UI_FUNCTION_3', Math.max(0, chest.storey - this.storey));
  }

  private updateCoins(): void {
    this.scrolls.data = { type: ResourceType.TowerRoll, num: 0 };
  }

  /** Row 0 comes to the upper edge, any other to just below the lower one. */
  private toTower(row: number, seconds: number): void {
    const { list } = this;
    if (row === 0) list.scrollToIndex(0, seconds);
    else if (row >= list.listData.length) list.scrollView.scrollToEnd(seconds);
    else list.scrollToIndex(row, seconds, { x: 0, y: list.bottom - list.node.height });
  }

  onClickBtnStart(): void {
    // The order matters: a finished tower is only told, missing floors are fetched before anything
    // else, a waiting chest goes before the next fight, and scrolls are offered only when a fight
    // would follow.
    if (this._isMax) {
      Toast.show(t('UI_STANDARD_64'));
    } else if (!this.areFloorsKnown) this.fetchFloors();
    else if (GameData.TowerData.large) this.getTowerRwd();
    else if (DataProxy.getResourceCnt(ResourceType.TowerRoll) > 0) {
      const largeStorey = DataProxy.getTowerLargeRewardsCfg()?.storey;
      features.isPopUseArenaTickView(() =>
        ViewManager._ins.showView(ViewType.FightView, { data: { battleType: BATTLE_TYPE.TOWER, largeStorey } }),
      );
    } else this.buyScrolls();
  }

  /** Opens the chest; the floors above it come with the new tables. */
  private getTowerRwd(): void {
    // Taps stay blocked through the scroll and the request, until act calls release at its end.
    const release = ViewManager._ins.clickMask.take(this);
    const { storey } = this;
    this.toTower(0, 0.3);
    // Waits 0.25 s, so the list has nearly ended its scroll of 0.3 s to the chest when the request
    // goes out.
    this.scheduleOnce(
      () =>
        act(this, {
          post: ServerMsg.tower_large_reward,
          body: { s: storey },
          reward: true,
          then: () => this.fetchFloors(),
          end: release,
        }),
      0.25,
    );
  }

  private buyScrolls(): void {
    ViewManager._ins.showView(ViewType.ResourceAddView, {
      data: {
        buyCoin: ResourceType.Diamond,
        buyCoinNum: DataCfg.constConfig.towerNumDiamond,
        resource: ResourceType.TowerRoll,
        title: t('UI_FUNCTION_10'),
        clickBack: (cnt: number) => act(this, { post: ServerMsg.tower_buy_cnt, body: { cnt }, reward: true }),
      },
    });
  }

  onClickBtnAddTowerRoll(): void {
    this.buyScrolls();
  }

  onClickBtnRank(): void {
    act(this, {
      post: ServerMsg.tower_rank,
      then: (data) => ViewManager._ins.showView(ViewType.TowerRankView, { data }),
    });
  }

  onClickBtnCommend(): void {
    act(this, {
      get: ServerMsg.tower_troop,
      then: (data) => ViewManager._ins.showView(ViewType.TowerCommendView, { data }),
    });
  }

  onClickBtnHelp(): void {
    ViewManager._ins.showView(ViewType.TowerHelpView);
  }
}

export default prefab(
  TowerView,
  <FullScreen title="UI_FUNCTION_1" background="images/windows/activity/tower/background" onClickHelp="onClickBtnHelp">
    <node
      left={30}
      right={30}
      top={176}
      bottom={206}
      with={<BaseList bind="list" item={TowerItem} spacing={0} top={6} bottom={6} />}
    />
    <Sprite picture="images/windows/activity/tower/hedge" width={780} height={112} bottom={150} centerX={0} />
    <node left={0} right={0} top={112} height={60}>
      <CoinPill bind="scrolls" left={24} centerY={0} />
      <IconButton
        picture={pictures.plus}
        width={48}
        height={48}
        left={178}
        centerY={0}
        onClick="onClickBtnAddTowerRoll"
      />
      <Sprite bindNode="chestTip" picture={pictures.pill} width={320} height={48} right={24} centerY={0}>
        <Heading bind="chestLab" font="text" size={23} width={290} height={36} />
      </Sprite>
    </node>
    <node left={0} right={0} bottom={0} height={200}>
      <TextButton bind="startBtn" size={38} width={310} height={108} y={-14} onClick="onClickBtnStart" />
      <Way picture="images/windows/arena/rank" text="UI_STANDARD_63" onClick="onClickBtnRank" x={224} y={-18} />
      <Way picture="images/windows/arena/lineup" text="UI_FUNCTION_26" onClick="onClickBtnCommend" x={322} y={-18} />
    </node>
  </FullScreen>,
);
