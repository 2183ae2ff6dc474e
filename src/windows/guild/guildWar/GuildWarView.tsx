/*
 * Runs the main window of the guild war: the scrolling map of battlefields, a head with the
 * player's own field and its yield, and the ways to the other war windows. All state lives in
 * GameData; the view draws from it on opening and again when an event says that it has changed. A
 * tick each second moves the occupation time and asks the server anew when a time has run out.
 * `checkPopReward` is the gate for what comes by itself: it waits until the map is on top, then
 * shows a settled reward or, when the war is over, leads back to the guild.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { BackButton, Backdrop, Heading, IconButton, Panel, Way, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { ScreenFit } from '../../../common/ScreenFit';
import { colors, pictures } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import type { WarStage } from '../../../data/records';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, Sprite } from '../../../engine';
import { act, ask } from '../../../manager/act';
import { leaveHub } from '../../../manager/openers';
import { Refetch } from '../../../manager/Refetch';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { ExBaseList } from '../../../module/exList/ExBaseList';
import { t } from '../../../module/i18n/i18n';
import { bob, pop, settle, slideIn } from '../../../module/motion';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { returnToGuild } from '../GuildCtl';
import { hallPicture } from '../hallPicture';
import { leaveIfExpelled } from '../leave';
import { GuildWarItem } from './GuildWarItem';
import { GuildWarStage } from './GuildWarStage';
import {
  EGuildWarStageType,
  getGuildWarStageList,
  getStageName,
  openAddChallengeTip,
  openWarRankView,
  openWarRewardView,
  refreshWarData,
  rowOf,
  settlement,
  warShow,
} from './war';

/** The panel above covers so much of the list. */
const COVERED = 240;

/** What has no sense without the map. */
const onMap = [ViewType.GuildWarInfoView, ViewType.GuildWarRecordView, ViewType.ArenaSaveView];

/** The canyon with its battlefields. */
export class GuildWarView extends BaseView {
  /**
   * An entry is a whole row of the map with several battlefields, not a single one.
   */
  map!: ExBaseList<WarStage[]>;
  head!: Node;
  ways!: Node;
  ownIcon!: Sprite;
  stageLab!: Label;
  timeLab!: Label;
  scoreLab!: Label;
  medalLab!: Label;
  fightLab!: Label;
  recordDot!: Node;
  rewardDot!: Node;
  /** When an occupation or the war itself has reached its end, the server settles it. */
  private readonly refetch = new Refetch(() => ask({ ...warShow, quiet: true }));

  /**
   * The challenge event touches just the number of fights, the view event redraws the map, and the
   * check event comes from windows that close above it.
   */
  protected override events() {
    return {
      [EventConst.REFRESH_GUILDWAR_CHALLENGE]: this.setChallengeNum,
      [EventConst.REFRESH_GUILDWARVIEW]: this.refrshUI,
      [EventConst.REFRESH_GUILDWAR_CHECK]: this.checkPopReward,
    };
  }

  override onOpen(): void {
    this.setChallengeNum();
    // The list needs its rows before anything else: `showOwn` asks it for an offset and `aniOpen`
    // looks for battlefields among its items.
    this.map.setDataProvider(getGuildWarStageList());
    this.draw();
    this.showOwn();
    this.aniOpen();
    ViewManager._ins.hideView(ViewType.GuildView, false);
    leaveHub();
    this.schedule(this.tick, 1);
    // The check goes on only if this view is the last one, so it waits until onOpen has returned.
    this.scheduleOnce(() => this.checkPopReward(), 0);
  }

  private aniOpen(): void {
    slideIn(this.head, 'top');
    slideIn(this.ways, 'bottom');
    pop(this.ownIcon.node, 8 / 60, { delay: 20 / 60 });
    // Reaches the battlefields that the list has built by now; each decides for itself whether it
    // is in use.
    for (const stage of this.map.content.getComponentsInChildren(GuildWarStage)) stage.popIn();
  }

  /** Scrolls to the player's field, or to the best one. */
  private showOwn(): void {
    // The position is turned into a row of the map first, since the list scrolls by rows.
    const { y } = this.map.getOffsetOfIndex(rowOf(GameData.GuildWarData.pos));
    // Stops short by the height that the head covers, so the row comes to lie below it: 700
    // becomes 460. Rows near the top would give a negative offset and are held at 0.
    this.map.scrollToOffset({ x: 0, y: Math.max(0, y - COVERED) });
  }

  /** Also when a battle over a field has ended. */
  refrshUI(): void {
    // Under a battle nothing is seen or left; its end shows the window again.
    if (this.node.opacity === 0 || leaveIfExpelled()) return;
    // Renews the items without scrolling, so the player keeps the place on the map.
    this.map.refreshItems(getGuildWarStageList());
    this.draw();
    this.checkPopReward();
  }

  /**
   * The player's own battlefield. Positions count from 1, so 3 means entry 2; a position of 0
   * means that no field is held.
   */
  private get held(): WarStage | undefined {
    const { pos, list } = GameData.GuildWarData;
    return pos ? list?.[pos - 1] : undefined;
  }

  /**
   * Fills the head. Without a field it falls back to the picture of Ground0, a message in place of
   * the name and dashes for the yield.
   */
  private draw(): void {
    const { held } = this;
    const { warInfo } = GameData.GuildData;
    this.recordDot.active = !!warInfo?.warRecordDot;
    this.rewardDot.active = !!warInfo?.warScoreDot;
    this.ownIcon.picture = paths.getGuildWarStageIcon(held?.battleGrade ?? EGuildWarStageType.Ground0);
    this.stageLab.text = held ? getStageName(held.battleGrade) : t('GUILD_178');
    this.scoreLab.text = held ? t('GUILD_142', held.scoreSpeed) : '--';
    this.medalLab.text = held ? t('GUILD_143', held.medalSpeed) : '--';
    if (held) bob(this.ownIcon.node, 8, 0.5);
    else settle(this.ownIcon.node);
    this.drawTime();
  }

  /**
   * Draws the time of the occupation and also returns what is left of it, which the tick needs.
   */
  private drawTime(): number {
    const most = DataCfg.constConfig.battleOccupyTime;
    // Held at the longest occupation, so the label stops there and the rest does not fall below 0.
    // Without a field nothing has passed.
    const passed = this.held ? Math.min(most, GameData.GuildWarData.occupyTime ?? 0) : 0;
    this.timeLab.text = this.held ? formatTime(passed, TimeLabelType.HMS2) : t('UI_HERO_10', 0);
    // With a limit of 3600 and 600 passed, 3000 remain. Without a field the whole limit is
    // returned, so it does not pass for an occupation that has ended.
    return most - passed;
  }

  private tick(): void {
    // Whichever ends first counts, the occupation or the war. Missing war info is taken as 1, so
    // that it does not look like an end. The call of drawTime also keeps the label moving.
    this.refetch.tick(Math.min(this.drawTime(), GameData.GuildData.warInfo?.valid ?? 1));
  }

  private setChallengeNum(): void {
    this.fightLab.text = GameData.GuildWarData.fightCnt ?? 0;
  }

  /** Shows what an occupation has brought, as soon as nothing lies above the map. */
  private checkPopReward(): void {
    // Stands before the tests below, because the reward window lies above the map and they would
    // end the method before its score is renewed.
    if (ViewManager._ins.isShow(ViewType.GuildWarRewardView)) this.followScore();
    // Hidden under a battle the map opens nothing; refrshUI checks again after the fight.
    if (this.node.opacity === 0) return;
    // Only a plain 0 means over; war info that has not come yet is undefined and does not close
    // anything.
    const isOver = GameData.GuildData.warInfo?.open === 0;
    // Comes before the question for the last view: with these windows gone the map may be the last
    // one itself.
    if (isOver) for (const type of onMap) ViewManager._ins.destroyView(type);
    if (ViewManager._ins.getLastView() !== ViewType.GuildWarView) return;
    // The reward goes before the farewell. If there is one, the war's end waits for a later check,
    // so the player sees what was earned before leaving.
    const record = settlement();
    if (record) ViewManager._ins.showView(ViewType.GuildWarGetRewardView, { data: record });
    else if (isOver) this.end();
  }

  /** The week's war is over: nobody is left on the map. */
  private end(): void {
    Toast.show(t('GUILD_137'));
    this.leave();
  }

  /**
   * Fetches the score for the open reward window and then sends the event on which that window
   * redraws. This view does not listen to that event, so the answer does not start another check
   * by it.
   */
  private followScore(): void {
    act(this, {
      get: ServerMsg.guild_war_score_show,
      keep: (answer) => refreshWarData(answer, false),
      event: EventConst.REFRESH_GUILDWAR_REWARDVIEW,
      quiet: true,
    });
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.GuildWarHelpView);
  }
  onClickAddChange(): void {
    openAddChallengeTip();
  }
  onClickRecord(): void {
    act(this, {
      get: ServerMsg.guild_war_record,
      keep: (answer) => refreshWarData(answer),
      // The window opens with the answer in hand; `warRecord` is passed on as its data.
      then: ({ warRecord: data }) => ViewManager._ins.showView(ViewType.GuildWarRecordView, { data }),
    });
  }
  onClickRank(): void {
    openWarRankView();
  }
  onClickReward(): void {
    openWarRewardView();
  }
  onClickLineup(): void {
    const data = { battleType: BATTLE_TYPE.GUILD_WAR as const, defendTroop: GameData.GuildWarData.defendTroop };
    ViewManager._ins.showView(ViewType.ArenaSaveView, {
      data,
      // The war's own windows send the check when they are closed by a press; this one gets it
      // from here through onClose.
      onClose: () => EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWAR_CHECK),
    });
  }
  /**
   * The icon of one's own field leads the map back to it; without a field a message says so.
   */
  onClickPos(): void {
    if (GameData.GuildWarData.pos) this.showOwn();
    else Toast.show(t('GUILD_178'));
  }

  /**
   * Does not call the inherited close but takes the same way out as the end of the war, so the
   * guild window is brought back in either case.
   */
  override onClickClose(): void {
    this.leave();
  }

  /**
   * onOpen has hidden the guild window, so it is brought back first and told to draw itself anew;
   * only then does this view close.
   */
  private leave(): void {
    returnToGuild();
    EventCenter.dispatchEvent(EventConst.UPDATE_GUILD_SHOW);
    this.close();
  }
}

/**
 * The map ends 124 above the lower edge, which is the height of the dark strip and of the ways
 * upon it; the three numbers have to change together. The head is drawn over the list, which is
 * why scrolling allows for COVERED.
 */
export default prefab(
  GuildWarView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop color={0x2c1f4a} />
    <node left={0} right={0} top={0} bottom={124} with={<ExBaseList bind="map" item={GuildWarItem} top={180} />} />
    <node bind="head" left={0} right={0} top={0} height={190} with={<ScreenFit />}>
      <Panel kind="window" left={14} right={14} top={14} height={160}>
        <ComButton width={140} height={130} x={-270} onClick="onClickPos">
          <Sprite bind="ownIcon" width={116} height={116} />
        </ComButton>
        <Words bind="stageLab" font="title" size={30} width={330} height={42} x={-20} y={46} align="left" />
        <Words text="GUILD_147" size={21} width={130} height={30} x={-120} y={6} align="left" color={colors.inkSoft} />
        <Words bind="timeLab" font="title" size={24} width={190} height={32} x={50} y={6} align="left" />
        <Words
          text="GUILD_141"
          size={21}
          width={130}
          height={30}
          x={-120}
          y={-40}
          align="left"
          color={colors.inkSoft}
        />
        <Words bind="scoreLab" font="title" size={23} width={130} height={32} x={20} y={-40} align="left" />
        <Words bind="medalLab" font="title" size={23} width={130} height={32} x={150} y={-40} align="left" />
        <Words text="GUILD_155" size={21} width={130} height={30} x={250} y={44} color={colors.inkSoft} />
        <Heading bind="fightLab" size={38} width={80} height={50} x={230} y={0} color={colors.gold} />
        <IconButton picture={pictures.plus} width={50} height={50} x={290} y={0} onClick="onClickAddChange" />
      </Panel>
    </node>
    <Sprite picture={pictures.white} color={0x2f2449} left={0} right={0} bottom={0} height={124} />
    <node bind="ways" left={0} right={0} bottom={0} height={124} with={<ScreenFit />}>
      <BackButton />
      <Layout direction="row" width={560} height={116} x={52} spacing={8}>
        <Way
          width={108}
          text="UI_SUMMON_34"
          picture="images/windows/arena/log"
          dot="recordDot"
          onClick="onClickRecord"
        />
        <Way width={108} text="GUILD_173" picture={hallPicture('ranking')} onClick="onClickRank" />
        <Way width={108} text="GUILD_129" picture={hallPicture('gift')} dot="rewardDot" onClick="onClickReward" />
        <Way width={108} text="JJC_INFO_8" picture="images/windows/arena/lineup" onClick="onClickLineup" />
        <Way width={108} text="UI_STANDARD_68" picture={pictures.help} onClick="onClickHelp" />
      </Layout>
    </node>
  </node>,
);
