/*
 * Runs the main window of the guild war: two pages of ships, the score bar, the countdown and the
 * ways to the other windows. Opening draws the state from the shared game data, and later changes
 * come in as events that refresh the list, move the score or send coins flying. A timer counts the
 * battle down and passes the time left to `refetch`. When the battle is over, `leadOn` fetches the
 * result and `showResult` replaces this window and those on top of it.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { BackButton, Backdrop, Heading, IconButton, Panel, TitlePlate, Way, Words } from '../../../common/kit';
import { ScreenFit } from '../../../common/ScreenFit';
import { TabBar } from '../../../common/TabBar';
import { colors, pictures } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { MusicType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, Node, type Point, prefab, Sprite, Tween, tween } from '../../../engine';
import { act } from '../../../manager/act';
import { leaveHub } from '../../../manager/openers';
import { Refetch } from '../../../manager/Refetch';
import { SoundManager } from '../../../manager/SoundManager';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { ExBaseList } from '../../../module/exList/ExBaseList';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';
import { arrive, grow, slideIn } from '../../../module/motion';
import { StaticFunc } from '../../../module/tools/StaticFunc';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { returnToGuild } from '../GuildCtl';
import { hallPicture } from '../hallPicture';
import { leaveIfExpelled } from '../leave';
import { GVGItem } from './GVGItem';
import {
  type FleetRow,
  getGVGRound,
  getGVGScore,
  getGVGStage,
  getGVGStageList,
  getMyAtkNum,
  openGVGContributeView,
  openGVGRecordView,
  Page,
  type Ship,
  shareOf,
} from './gvg';
import { barWidth, PlunderBar, Swell } from './parts';
import { EGVGStageType } from './stages';

const COIN = 'images/windows/guild/gvg/gvgViewUI/icon_gvg';
const COIN_SIZE = 44;
/**
 * Distance covered in a second, so that coins from far ships take longer instead of flying faster.
 */
const COIN_SPEED = 2500;
/**
 * The farthest a coin may land from its ship on either axis.
 */
const SPREAD = 30;

/** The small map: a sea for each round, from left to right. */
const ROUNDS = 5;
/**
 * Centres the seas 50 apart: round 0 is at -100, round 2 at 0 and round 4 at 100. Islands and ship
 * both use it, so the ship stands at the island of its round.
 */
const seaX = (round: number): number => (round - (ROUNDS - 1) / 2) * 50;

/** What has no sense without the fleets. */
const onFleet = [ViewType.GVGInfoView, ViewType.GVGDefendView, ViewType.GVGMapView];

/** The battle of two fleets. */
export class GVGView extends BaseView {
  head!: Node;
  ways!: Node;
  tabs!: TabBar;
  list!: ExBaseList<FleetRow>;
  timeLab!: Label;
  attackLab!: Label;
  btnMap!: Node;
  mapLab!: Label;
  mapShip!: Node;
  bar!: PlunderBar;
  /**
   * The page on show; the list, its refresh and the search for a coin's ship read their rows by
   * it.
   */
  private page = Page.enemy;
  /** When the battle is over, the guild's state tells what comes next. */
  private readonly refetch = new Refetch(() => EventCenter.dispatchEvent(EventConst.UPDATE_GUILD_SHOW));

  protected override events() {
    return {
      [EventConst.REFRESH_GVGVIEW]: this.refrshUI,
      [EventConst.REFRESH_GVGFRISTTROOPVIEW]: this.leadOn,
      [EventConst.REFRESH_GVGVIEWPROGRESS]: this.refreshProgress,
      [EventConst.REFRESH_GVGVIEWCOINANI]: this.aniCoin,
    };
  }

  override onOpen(): void {
    SoundManager._ins.changeBGM(MusicType.WarShip);
    // The page is set back before the tabs and the list are filled, because both are given its
    // value.
    this.page = Page.enemy;
    this.tabs.choose(this.page);
    this.list.setDataProvider(getGVGStageList(this.page));
    this.mapLab.text = t(textKeys.gvgRound(getGVGRound()));
    this.mapShip.x = seaX(getGVGRound());
    this.attackLab.text = getMyAtkNum();
    // On opening the bar takes its width at once; there is no earlier score to move from.
    this.refreshProgress(false);
    // A first call by hand, as the timer would leave the time label unset for a second.
    this.tick();
    this.schedule(this.tick, 1);
    this.aniOpen();
    ViewManager._ins.hideView(ViewType.GuildView, false);
    leaveHub();
  }

  override onClose(): void {
    SoundManager._ins.changeBGM(MusicType.Main);
  }

  private aniOpen(): void {
    slideIn(this.head, 'top');
    slideIn(this.ways, 'bottom');
    // The tabs and the map button start four frames late at 60 a second, and the list grows in
    // with the same delay.
    const course = { delay: 4 / 60, ease: 'sineOut' } as const;
    arrive(this.tabs.node, { x: -440 }, 16 / 60, course);
    arrive(this.btnMap, { x: 270 }, 16 / 60, course);
    grow(this.list.content, 16 / 60, { ...course, from: 0.9 });
  }

  /** Also when a battle over this window has ended. */
  refrshUI(): void {
    // Under a battle nothing is seen or left; its end shows the window again.
    if (this.node.opacity === 0 || leaveIfExpelled()) return;
    // Rows are built anew from the game data, since an attack can change both hearts and order.
    this.list.refreshItems(getGVGStageList(this.page));
    this.attackLab.text = getMyAtkNum();
  }

  /** `pending` is still on its way as coins. */
  refreshProgress(animate: boolean, pending = 0): void {
    const { myScore, enemyScore } = getGVGScore();
    // With a score of 120 and 20 pending the label reads 100; the full score appears once this
    // runs again without `pending`.
    this.bar.ownLab.text = myScore - pending;
    this.bar.enemyLab.text = enemyScore;
    // The share is taken from the same reduced score, so that bar and label agree.
    const width = barWidth(shareOf(myScore - pending, enemyScore));
    // A movement still under way would go on writing its old width over the new one.
    Tween.stopOf(this.bar.own);
    if (animate) tween(this.bar.own).to(0.5, { width }).start();
    else this.bar.own.width = width;
  }

  /** The day's battle is over: the next window tells how it ended. An attack under way is fought to its end. */
  private leadOn(): void {
    // Nothing to do while the battle runs, nor while this window is hidden under a fight.
    if (getGVGStage() === EGVGStageType.fight || this.node.opacity === 0) return;
    act(this, {
      get: ServerMsg.gvg_result,
      quiet: true,
      then: () => {
        // Asked again, since the stage may have changed, or a fight may have covered the window,
        // while the request was on its way.
        if (getGVGStage() !== EGVGStageType.fight && this.node.opacity > 0) this.showResult();
      },
    });
  }

  private showResult(): void {
    Toast.show(t('ZCDB_BATTLE_TIPS_5'));
    const closed = [...onFleet, ViewType.GVGView];
    // Passed as `onShown`, so the old windows go only when the next one stands in front of them.
    const close = () => {
      for (const type of closed) ViewManager._ins.destroyView(type);
      // Must come after the loop: closing this window sets the main music in `onClose`, which
      // would otherwise play on under the next window.
      SoundManager._ins.changeBGM(MusicType.WarShip);
    };
    ViewManager._ins.showView(ViewType.GVGFirstTroopView, { onShown: close });
  }

  private tick(): void {
    // Without a running war in the data the time left counts as 0.
    const { valid = 0 } = GameData.GVGData.gvg ?? {};
    // Outside the fight stage the clock stands at zero, whatever `valid` holds, and a negative
    // rest is not shown.
    const left = getGVGStage() === EGVGStageType.fight ? Math.max(0, valid) : 0;
    this.timeLab.text = t('ZCDB_BATTLE_INFO_1', formatTime(left, TimeLabelType.HMS));
    // Gets the same clamped number as the label, so both reach zero together.
    this.refetch.tick(left);
  }

  onClickToggleMenu(page: Page): void {
    // Stored before the list is filled, so that later refreshes stay on the page picked.
    this.page = page;
    this.list.setDataProvider(getGVGStageList(page));
  }

  // Plunder flies from the ship to the score.

  private aniCoin({ num, stageData }: { num: number; stageData: Pick<Ship, 'u'> }): void {
    const rows = getGVGStageList(this.page);
    // Gives -1 when the ship is not on the page shown; `rows[-1]` is then undefined and the list
    // does not scroll.
    const row = rows.findIndex(({ ships }) => ships.some(({ u }) => u === stageData.u));
    // A sunk ship has moved to the end of its kind.
    if (rows[row]?.ships.some(({ u, s }) => u === stageData.u && s === 0))
      this.list.scrollToIndex(Math.max(0, row - 1));
    // The short wait lets the list settle after scrolling before the place of the ship is read.
    // One row above the ship's is scrolled to, but no less than row 0.
    this.scheduleOnce(() => {
      const ship = this.list.getItemByIndex(row)?.getComponent(GVGItem)?.shipOf(stageData.u);
      // Without a visible ship or without plunder no coin flies, yet the score still has to be
      // brought up to date.
      if (!ship || num <= 0) {
        this.refreshProgress(true);
        return;
      }
      // Both ends are turned into coordinates of this window's node, because the coins become its
      // children and not those of the ship or the bar.
      const from = this.node.toLocal(ship.toWorld({ x: 0, y: 0 }));
      const to = this.node.toLocal(this.bar.ownCoin.toWorld({ x: 0, y: 0 }));
      // One coin for each point of plunder. The callback goes with the first alone, so three coins
      // move the bar once and not three times.
      for (let i = 0; i < num; i++) this.flyCoin(from, to, i === 0 ? () => this.refreshProgress(true) : undefined);
    }, 0.1);
  }

  private flyCoin(from: Point, to: Point, onEnd?: () => void): void {
    const node = new Node('coin');
    node.setSize(COIN_SIZE, COIN_SIZE);
    node.addComponent(Sprite).picture = COIN;
    this.node.addChild(node);
    node.setPosition(from.x, from.y);
    // Starts invisible and grows to full size during the first hop.
    node.scale = 0;
    // A random landing place and delay for each coin, so that they do not lie on one another or
    // move as one.
    const [dx, dy] = [StaticFunc.randomNum(-SPREAD, SPREAD), StaticFunc.randomNum(-SPREAD, SPREAD)];
    // Drawn in milliseconds, used in seconds: 0.02 to 0.1.
    const delay = StaticFunc.randomNum(20, 100) / 1000;
    const rest = { x: from.x + dx, y: from.y + dy };
    // A straight distance of 1000 gives 0.4 seconds; the curved path itself is a little longer.
    const seconds = Math.hypot(to.x - rest.x, to.y - rest.y) / COIN_SPEED;
    // The coin waits, hops to its resting place in a third of a second, lies there, then flies to
    // the score and fades over the last tenth of the flight. With a delay of 0.05 and a flight of
    // 0.4 seconds that makes about 1.22 seconds in all.
    tween(node)
      .delay(delay)
      .together(
        (part) => part.along(1 / 3, [from, { x: rest.x, y: rest.y + COIN_SIZE }, rest]),
        (part) => part.to(1 / 3, { scale: 1 }),
      )
      .delay(1 / 3 + 2 * delay)
      .together(
        (part) => part.along(seconds, [rest, { x: rest.x, y: to.y }, to]),
        (part) => part.delay(0.9 * seconds).to(0.1 * seconds, { opacity: 0 }),
      )
      .call(() => {
        // The score starts to move when the coin arrives; the coin is removed after that, or it
        // would stay in the window unseen.
        onEnd?.();
        node.destroy();
      })
      .start();
  }

  // Ways

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.GVGHelpView);
  }
  onClickRecord(): void {
    openGVGRecordView(this);
  }
  onClickReward(): void {
    ViewManager._ins.showView(ViewType.GVGRewardView);
  }
  onClickContribute(): void {
    openGVGContributeView(this);
  }
  onClickMap(): void {
    ViewManager._ins.showView(ViewType.GVGMapView);
  }

  override onClickClose(): void {
    // The guild window was hidden on opening, so the way back is prepared before this window
    // closes.
    returnToGuild();
    this.close();
  }
}

/**
 * The list ends 124 above the bottom, just where the bar with the ways begins, so the two heights
 * must change together. The map button draws `ROUNDS` islands through `seaX`, and its ship gets
 * its x in `onOpen`.
 */
export default prefab(
  GVGView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop picture="images/windows/guild/fleet" />
    <Swell bottom={0} centerX={0} />
    <node bind="head" left={0} right={0} top={0} height={330} with={<ScreenFit />}>
      <TitlePlate text="ZCDB_NAME" width={420} top={12} />
      <IconButton picture={pictures.help} onClick="onClickHelp" right={14} top={16} />
      <Panel kind="window" left={14} right={14} top={104} height={136}>
        <Words bind="timeLab" font="title" size={25} width={330} height={36} x={-164} y={36} align="left" />
        <Words text="ZCDB_BATTLE_INFO_2" size={22} width={190} height={32} x={186} y={36} align="right" />
        <Heading bind="attackLab" size={32} width={60} height={44} x={316} y={36} color={colors.gold} />
        <PlunderBar bind="bar" y={-24} />
      </Panel>
      <TabBar
        bind="tabs"
        names={['ZCDB_BATTLE_INFO_7', 'ZCDB_BATTLE_INFO_8']}
        width={420}
        top={248}
        left={14}
        onPick="onClickToggleMenu"
      />
      <ComButton
        bindNode="btnMap"
        width={280}
        height={84}
        top={243}
        right={12}
        onClick="onClickMap"
        with={<Sprite picture={pictures.button.neutral} />}
      >
        {Array.from({ length: ROUNDS }, (_, sea) => (
          <Sprite picture={`images/windows/guild/gvg/island${sea}`} width={42} height={33} x={seaX(sea)} y={19} />
        ))}
        <Sprite bindNode="mapShip" picture="images/windows/guild/gvg/gvgViewUI/ship1" width={38} height={40} y={25} />
        <Heading bind="mapLab" size={20} width={250} height={30} y={-17} />
      </ComButton>
    </node>
    <node left={0} right={0} top={0} bottom={0} with={<ScreenFit />}>
      <node
        left={0}
        right={0}
        top={326}
        bottom={124}
        with={<ExBaseList bind="list" item={GVGItem} spacing={4} top={6} bottom={20} />}
      />
    </node>
    <Sprite picture={pictures.white} color={0x2f2449} left={0} right={0} bottom={0} height={124} />
    <node bind="ways" left={0} right={0} bottom={0} height={124} with={<ScreenFit />}>
      <BackButton />
      <Layout direction="row" width={480} height={116} x={60} spacing={24}>
        <Way text="ZCDB_BATTLE_BUTTON_3" picture="images/windows/arena/log" onClick="onClickRecord" />
        <Way text="ZCDB_BATTLE_BUTTON_2" picture={hallPicture('gift')} onClick="onClickReward" />
        <Way text="ZCDB_BATTLE_BUTTON_1" picture={hallPicture('ranking')} onClick="onClickContribute" />
      </Layout>
    </node>
  </node>,
);
