import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import { CommonHead } from '../../common/CommonHead';
import { BackButton, Backdrop, Heading, IconButton, TextButton, TitlePlate, Way } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { pictures } from '../../common/theme';
import { BATTLE_TYPE } from '../../data/Const';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { MusicType, ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, RichText, Sprite, Tween, tween, Widget } from '../../engine';
import { act } from '../../manager/act';
import { leaveHub, returnToHub } from '../../manager/openers';
import { Refetch } from '../../manager/Refetch';
import { SoundManager } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import type { WindowPath } from '../../manager/ViewType';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { ArenaFightType } from './ArenaCrossAnimView';
import { ArenaCrossGradeNode } from './ArenaCrossGradeNode';
import { changeOf, GradeStatusType, type GradeTriple } from './grades';
import { seasonSeconds, showCard } from './season';

const PLACES = 3;
/** Where the menus rest, and where they hide. */
const edges = [
  { name: 'bottomMainNode', edge: 'bottom', rest: 0, away: -420, delay: 0, ease: 'sineOut' },
  { name: 'leftNode', edge: 'left', rest: 16, away: -160, delay: 0.1, ease: 'backOut' },
  { name: 'rankNode', edge: 'top', rest: 130, away: -400, delay: 0.1, ease: 'backOut' },
] as const;

/** The weekly arena in which players of several servers meet. */
export class ArenaCrossView extends BaseView {
  rankNode!: Node;
  leftNode!: Node;
  bottomMainNode!: Node;
  btnClose!: Node;
  gradeItem!: ArenaCrossGradeNode;
  places!: Node;
  seasonLab!: RichText;
  ticketLab!: Label;
  ticketTimeLab!: Label;
  rewardDot!: Node;
  private shown: GradeTriple | null = null;
  private readonly refetch = new Refetch(() => this.updateData());

  protected override events() {
    return {
      [EventConst.UPDATE_RESOURCE]: this.updateTicket,
      [EventConst.ARENA_CROSS_FIRST_TROOP_SET_END]: this.enter,
      [EventConst.ARENA_CROSS_START_REMAIN_END]: this.onOpen,
      [EventConst.UPDATE_DOT]: this.updateDot,
    };
  }

  override onOpen(): void {
    leaveHub();
    SoundManager._ins.changeBGM(MusicType.ArenaCross);
    const { valid, troop } = GameData.ArenaCrossData;
    this.unschedule(this.settle);
    if (!(valid > 0)) {
      // Between two seasons there is nothing to ask for but the next one, and the settlement does that.
      this.unschedule(this.tick);
      this.showMainNode(false);
      this.settle();
    } else if (troop && !(troop[1] ?? []).some((id) => id > 0)) {
      this.showMainNode(false);
      ViewManager._ins.showView(ViewType.ArenaCrossFirstTroopView);
    } else this.enter();
  }

  override onClose(): void {
    this.unschedule(this.tick);
    this.unschedule(this.settle);
    SoundManager._ins.changeBGM(MusicType.Main);
    returnToHub();
  }

  /** The settlement waits until the player has closed what he was looking at. */
  private settle(): void {
    const { ArenaCrossView: hub, ArenaCrossEndView: settlement, TopCoinView } = ViewType;
    if (ViewManager._ins.isHasViewShow(hub, settlement, TopCoinView)) this.scheduleOnce(this.settle, 0.5);
    else ViewManager._ins.showView(settlement);
  }

  private enter(): void {
    this.showMainNode();
    const release = ViewManager._ins.clickMask.take(this);
    this.actShowMenu(true, true, release);
    this.updateView();
  }

  private showMainNode(main = true, badge = false, close = true): void {
    for (const node of [this.rankNode, this.leftNode, this.bottomMainNode]) node.active = main;
    this.gradeItem.node.active = main || badge;
    this.btnClose.active = close;
  }

  private actShowMenu(badge: boolean, show: boolean, onEnd: () => void): void {
    for (const { name, edge, rest, away, delay, ease } of edges) {
      const widget = this[name].getComponent(Widget)!;
      Tween.stopOf(widget);
      widget[edge] = show ? away : rest;
      const move = tween(widget)
        .delay(delay)
        .to(0.25, { [edge]: show ? rest : away }, ease);
      if (name === 'rankNode' && !(badge && show)) move.call(onEnd);
      move.start();
    }
    if (badge) this.gradeItem.actShow(show ? 0.2 : 0, show, show ? onEnd : undefined);
  }

  private updateView(): void {
    this.updateGrade();
    const top = GameData.ArenaCrossRankingTop3;
    this.places.active = top.length >= PLACES;
    this.places.children.forEach((node, i) => {
      const row = top[i];
      if (row) node.getComponent(Place)!.show(row.h, row.n, row.z ?? 0);
    });
    this.unschedule(this.tick);
    this.schedule(this.tick, 1);
    this.tick();
    this.updateDot();
  }

  private updateGrade(): void {
    const now = GameData.ArenaCrossData.gradeInfo;
    const [grade, stage, stars] = now;
    const change = changeOf(this.shown, now);
    const isFirst = !this.shown;
    this.shown = [grade, stage, stars];
    if (isFirst || change === GradeStatusType.None) this.gradeItem.initGrade(grade, stage, stars);
    else this.scheduleOnce(() => this.gradeItem.initGrade(grade, stage, stars, change), 0.3);
  }

  private updateTicket(): void {
    const count = DataProxy.getResourceCnt(ResourceType.RankBattleTicket);
    const limit = DataCfg.constConfig.rankBattleTicketLimit;
    const isFull = count >= limit;
    this.ticketLab.text = `${count}/${limit}`;
    const { ticketRemainSecond } = GameData.ArenaCrossData;
    this.ticketTimeLab.text = isFull ? '' : formatTime(ticketRemainSecond, TimeLabelType.HMS);
  }

  private tick(): void {
    this.updateTicket();
    const { valid, ticketRemainSecond } = GameData.ArenaCrossData;
    const time = formatTime(seasonSeconds(), TimeLabelType.AllTimeTwo);
    this.seasonLab.text = `<outline color=#2a1f3d width=2><b>${t('XSHD_16')} <color=#ABDC78>${time}</c></b></outline>`;
    const isFull = DataProxy.getResourceCnt(ResourceType.RankBattleTicket) >= DataCfg.constConfig.rankBattleTicketLimit;
    this.refetch.tick(isFull ? valid : Math.min(valid, ticketRemainSecond));
  }

  private updateData(): void {
    act(this, { post: ServerMsg.player_resource, quiet: true });
    act(this, {
      get: ServerMsg.ranking_show,
      quiet: true,
      then: () => (GameData.ArenaCrossData.valid > 0 ? this.updateView() : this.onOpen()),
    });
  }

  private updateDot(): void {
    const { maxGrade, gradeRewardGot = {} } = GameData.ArenaCrossData;
    this.rewardDot.active = DataCfg.rankingGradeRewards.some(
      ({ grade }) => grade <= maxGrade && !gradeRewardGot[grade],
    );
  }

  onClickBtnHead(place: string): void {
    const row = GameData.ArenaCrossRankingTop3[Number(place)];
    if (row) showCard(row);
  }

  onClickBtnMatch(): void {
    if (DataProxy.getResourceCnt(ResourceType.RankBattleTicket) > 0) this.initMatching();
    else {
      Toast.show(t('UI_FUNCTION_40'));
      ViewManager._ins.showView(ViewType.ArenaCrossAddTicket);
    }
  }

  private initMatching(): void {
    const release = ViewManager._ins.clickMask.take(this);
    this.actShowMenu(false, false, () => this.showMainNode(false, true, false));
    act(this, {
      post: ServerMsg.ranking_match,
      raw: true,
      then: (answer) =>
        this.gradeItem.actMatching(answer.rankingEnemyInfo.h, () => {
          release();
          const _type = answer.rankingEnemyInfo.c === 1 ? ArenaFightType.Slog : ArenaFightType.Normal;
          const data = { ...answer, battleType: BATTLE_TYPE.ARENA_CROSS, _type };
          const back = () => EventCenter.dispatchEvent(EventConst.ARENA_CROSS_START_REMAIN_END);
          ViewManager._ins.showView(ViewType.ArenaCrossAnimView, { layer: LayerType.topLayer, data, onFail: back });
        }),
      fail: () => {
        this.showMainNode();
        this.actShowMenu(true, true, release);
      },
    });
  }

  onClickBtnTroop(): void {
    const data = { battleType: BATTLE_TYPE.ARENA_CROSS as const, defendTroop: GameData.ArenaCrossData.troop };
    ViewManager._ins.showView(ViewType.ArenaSaveView, { data });
  }

  onClickBtnRank(): void {
    this.openWith(ServerMsg.ranking_rank, ViewType.ArenaCrossRankView);
  }
  onClickBtnRecord(): void {
    this.openWith(ServerMsg.ranking_record, ViewType.ArenaCrossRecordView);
  }

  private openWith(path: string, window: WindowPath): void {
    act(this, { get: path, raw: true, then: (data) => ViewManager._ins.showView(window, { data }) });
  }

  onClickBtnReward(): void {
    ViewManager._ins.showView(ViewType.ArenaCrossRewardView);
  }

  onClickBtnHelp(): void {
    ViewManager._ins.showView(ViewType.ArenaCrossHelpView);
  }

  onClickBtnAddTicket(): void {
    ViewManager._ins.showView(ViewType.ArenaCrossAddTicket);
  }

  override onClickClose(): void {
    super.onClickClose();
    ViewManager._ins.destroyView(ViewType.ArenaCrossFirstTroopView);
    ViewManager._ins.destroyView(ViewType.ArenaCrossEndView);
  }
}

/** One of the best three. */
class Place extends CommonHead {
  nameLab!: Label;
  zoneLab!: Label;

  show(headIcon: number | string, headName: string, zone: number): void {
    this.init({ headIcon });
    this.nameLab.text = headName;
    this.zoneLab.text = t('CBL_SZ_INFO_21', zone);
  }
}
prefab(
  Place,
  <node width={190} height={190}>
    <Sprite picture="images/kit/head_frame" width={112} height={112} y={24} />
    <Sprite bind="eHeadIcon" width={94} height={94} y={24} />
    <node bind="eLevelBg" active={false}>
      <Heading bind="eLevel" size={20} />
    </node>
    <Heading bind="nameLab" size={24} width={186} height={34} y={-50} />
    <Heading bind="zoneLab" font="text" size={21} y={-78} color={0xbfc8ff} />
  </node>,
);

const heights = [0, -34, -54];
const order = [1, 0, 2];

export default prefab(
  ArenaCrossView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop picture="images/windows/arenaCross/background" />
    <node left={0} right={0} top={0} bottom={0} with={<ScreenFit />}>
      <node bind="rankNode" height={260} top={130} centerX={0} width={700}>
        <node bindNode="places">
          {[0, 1, 2].map((place) => (
            <Place x={(order.indexOf(place) - 1) * 226} y={heights[place]}>
              <Sprite picture={pictures.medal(place + 1)} width={58} height={58} x={-48} y={72} />
              <ComButton width={180} height={180} parameter={String(place)} onClick="onClickBtnHead" />
            </Place>
          ))}
        </node>
      </node>
      <ArenaCrossGradeNode bind="gradeItem" centerX={0} centerY={-10} />
      <Layout bindNode="leftNode" direction="column" width={116} height={480} spacing={10} left={16} centerY={0}>
        <Way picture="images/windows/arena/rank" text="UI_STANDARD_63" onClick="onClickBtnRank" />
        <Way picture="images/windows/arena/log" text="UI_SUMMON_34" onClick="onClickBtnRecord" />
        <Way picture="images/windows/arena/gifts" text="MMSS_INFO_17" onClick="onClickBtnReward" dot="rewardDot" />
        <Way picture="images/windows/arena/lineup" text="JJC_INFO_8" onClick="onClickBtnTroop" />
      </Layout>
      <node bind="bottomMainNode" left={0} right={0} bottom={0} height={380}>
        <RichText bind="seasonLab" fontSize={27} y={126} />
        <Sprite picture={pictures.pill} width={300} height={62} y={66}>
          <Sprite picture="images/commonItem/icon_rankBattleTicket" width={52} height={52} x={-112} />
          <Heading bind="ticketLab" size={29} x={-34} />
          <Heading bind="ticketTimeLab" font="text" size={20} x={58} color={0xabdc78} />
          <IconButton picture={pictures.plus} width={50} height={50} x={122} onClick="onClickBtnAddTicket" />
        </Sprite>
        <TextButton text="RANK_INFO_22" size={42} width={360} height={112} y={-44} onClick="onClickBtnMatch" />
      </node>
      <node left={0} right={0} top={0} height={110}>
        <TitlePlate text="Rank_Name" width={420} top={14} />
        <IconButton picture={pictures.help} onClick="onClickBtnHelp" right={16} top={16} />
      </node>
      <BackButton bindNode="btnClose" />
    </node>
  </node>,
);
