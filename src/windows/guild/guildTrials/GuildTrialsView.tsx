/*
 * Runs the main screen of the guild hunt, with the beast, the three leading damage dealers, the
 * player's best damage, the skills and the possible rewards. Opening fills the screen through
 * setUI from the beast's configuration and the guild's hunting info, and then plays either the
 * entrance or the idle loop. A refresh event runs setUI again through renew. The record and rank
 * buttons fetch their data from the server before their windows open, while the challenge button
 * goes straight to the fight view.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { FullScreen, Heading, Panel, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { RewardRow } from '../../../common/RewardRow';
import { colors, pictures } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { HeroAnim } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { Component, type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { leaveHub } from '../../../manager/openers';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import type { DataOf } from '../../../manager/windowTypes';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { appear, grow, pop, shake, shoot } from '../../../module/motion';
import { formatNum } from '../../../module/tools/numbers';
import { getGuildTrialsBossInfo, returnToGuild } from '../GuildCtl';
import { leaveIfExpelled } from '../leave';

const EDGE = 14;
/** Height of the panels at the foot; the beast stands above them, wholly seen. */
const PANELS = 560;
/**
 * The slot numbers travel as button parameters to onClickSkill and end as indices into the beast's
 * skill arrays, so they must start at 0.
 */
const SKILLS = [0, 1, 2];
/**
 * Places count from 0 here and medals from 1, hence place + 1 in the layout below.
 */
const LEADERS = [0, 1, 2];

class LeaderRow extends Component {
  nameLab!: Label;
  hurtLab!: Label;

  /**
   * The test is for the leader and not for the number, so somebody with 0 damage is still shown
   * with an amount. Only an empty place gets the two substitute texts.
   */
  show(leader?: { name: string; hurt: number }): void {
    this.nameLab.text = leader?.name ?? t('GUILD_124');
    this.hurtLab.text = leader ? t('GUILD_120', formatNum(leader.hurt)) : t('GUILD_125');
  }
}
prefab(
  LeaderRow,
  <node width={400} height={44}>
    <Words bind="nameLab" font="title" size={23} width={160} height={32} x={-64} align="left" />
    <Words bind="hurtLab" size={20} width={174} height={30} x={108} align="right" color={colors.inkSoft} />
  </node>,
);

/** The beast that the whole guild hunts. */
export class GuildTrialsView extends BaseView<{ ani?: boolean } | undefined> {
  titleLab!: Label;
  eBoss!: Skeleton;
  eBg!: Node;
  eRankPanel!: Node;
  leaders!: Node;
  eMaxHurt!: Label;
  /** Until the player has met today's beast. */
  alarm!: Node;
  eSkills!: Node;
  eBottom!: Node;
  btnBack!: Node;
  rewardList!: RewardRow;

  protected override events() {
    return { [EventConst.REFRESH_GUILD_TRISLA_VIEW]: this.renew };
  }

  override onOpen(): void {
    // Must come first: a player who is no longer in the guild gets nothing drawn, and the windows
    // below are left as they are.
    if (leaveIfExpelled()) return;
    this.setUI();
    // Needs setUI to have run, since the entrance plays on the figure whose path is set there and
    // pops only the skills that were made active there.
    if (this.data?.ani) this.openAni();
    else this.eBoss.play(HeroAnim.Idle, true);
    ViewManager._ins.hideView(ViewType.GuildView, false);
    leaveHub();
  }

  /**
   * Looked up afresh at each use and not kept, so renew sees the new beast when the day has
   * changed.
   */
  private get boss() {
    return getGuildTrialsBossInfo();
  }

  /** Another day may have brought another beast. */
  private renew(): void {
    // Remembered before setUI overwrites it. Only a changed figure is set to idle again; with the
    // same beast a roar that is still playing is not cut short by a refresh.
    const before = this.eBoss.path;
    this.setUI();
    if (this.eBoss.path !== before) this.eBoss.play(HeroAnim.Idle, true);
  }

  private setUI(): void {
    const { boss } = this;
    // Until the hunting info has arrived, the best damage counts as 0 and the ranking as empty, so
    // the screen can be drawn and the alarm shows.
    const { maxHurt = 0, rankInfo = [] } = GameData.GuildData.guildHuntingInfo ?? {};
    this.eMaxHurt.text = formatNum(maxHurt);
    this.alarm.active = maxHurt === 0;
    // There is a row for each of the three places whatever the ranking holds: with two leaders the
    // third row gets undefined and shows its substitute texts.
    for (const [i, row] of this.leaders.children.entries()) row.getComponent(LeaderRow)!.show(rankInfo[i]);
    this.titleLab.text = boss ? t(boss.bossName) : '';
    // The configuration names only the kinds of reward. The num of 0 is a filler that isHideNum
    // keeps from being shown.
    this.rewardList.rewards = (boss?.reward ?? []).map((type) => ({ type, num: 0, canPreview: true, isHideNum: true }));
    // A slot without an icon is switched off and its picture emptied, so a beast with two skills
    // leaves the third button hidden. The entrance goes by the same active flag.
    this.eSkills.children.forEach((node, i) => {
      const icon = boss?.skillIcon[i];
      node.active = !!icon;
      node.getComponent(Sprite)!.picture = icon ? `images/windows/guild/guildTrialsUI/${icon}` : '';
    });
    // The beast borrows the figure of the first hero in its heroId list. Without a beast or a hero
    // entry the path is empty.
    const figure = boss && DataProxy.getHeroCfgById(boss.heroId[0]!)?.animation1;
    this.eBoss.path = figure ? paths.getHeroSpine(figure) : '';
  }

  /** The beast roars, the ground shakes, and the panels come in. */
  private openAni(): void {
    // The back button pops in only when the foot has finished moving, because it waits for onEnd.
    shoot(this.eBottom, { y: -100 }, { onEnd: () => pop(this.btnBack, 0.1) });
    appear(this.eBottom, 0.1);
    shoot(this.eRankPanel, { x: -300 }, { over: 0.1 });
    // Hidden slots are skipped, so only skills that the beast really has are animated.
    for (const skill of this.eSkills.children) if (skill.active) pop(skill, 0.1, { from: 0 });
    grow(this.eBoss.node, 0.2, { from: 0.55 });
    // The roar plays once, and its callback starts the idle loop. Without the callback nothing
    // here would set the beast moving again.
    this.eBoss.play('skill2', false, () => this.eBoss.play(HeroAnim.Idle, true));
    shake(this.eBg, { x: 5, y: 5 }, 6);
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.GuildTrialsHelpView);
  }

  onClickRecord(): void {
    // Typed by the window that will show it, so the server's answer has to fit the data of the
    // record view. The rank button works the same way.
    const open = (data: DataOf<typeof ViewType.GuildTrialsRecordView>) =>
      ViewManager._ins.showView(ViewType.GuildTrialsRecordView, { data });
    act(this, { get: ServerMsg.guild_hunting_record, then: open });
  }

  onClickRank(): void {
    const open = (data: DataOf<typeof ViewType.GuildTrialsRankView>) =>
      ViewManager._ins.showView(ViewType.GuildTrialsRankView, { data });
    act(this, { get: ServerMsg.guild_hunting_rank, then: open });
  }

  onClickChallenge(): void {
    // Only the kind of battle is passed on; the beast itself is not named here.
    ViewManager._ins.showView(ViewType.FightView, { data: { battleType: BATTLE_TYPE.GUILD_BOSS } });
  }

  onClickSkill(parameter: string): void {
    // Button parameters are strings, and the skill window needs a number to index with: "2"
    // becomes 2.
    ViewManager._ins.showView(ViewType.GuildTrialsSkillInfoView, { data: { id: Number(parameter) } });
  }

  /**
   * Tells the guild's listeners to update and returns to the guild while this window is still
   * open; closing comes last.
   */
  override onClickClose(): void {
    EventCenter.dispatchEvent(EventConst.UPDATE_GUILD_SHOW);
    returnToGuild();
    this.close();
  }
}

/**
 * The heights depend on each other. The foot is 306 high and the two panels above it begin at 316;
 * with their 226 they end at 542, just under the 560 of PANELS where the beast's ground begins.
 * Whoever raises a panel has to raise PANELS too.
 */
export default prefab(
  GuildTrialsView,
  <FullScreen
    titleBind="titleLab"
    background="images/windows/guild/sea"
    backBind="btnBack"
    onClickHelp="onClickHelp"
    behind={
      <node bind="eBg" left={0} right={0} top={110} bottom={PANELS}>
        <Skeleton bind="eBoss" bottom={34} x={-4} scaleX={-1} scaleY={1} />
      </node>
    }
  >
    <Heading bindNode="alarm" text="GUILD_87" size={26} width={700} height={40} centerX={0} top={112} />
    <Panel bindNode="eRankPanel" kind="window" width={436} height={226} left={EDGE} bottom={316}>
      <Words text="GUILD_75" font="title" size={26} width={190} height={36} x={-98} y={72} align="left" />
      <TextButton text="GUILD_71" kind="quiet" size={21} width={160} height={54} x={116} y={70} onClick="onClickRank" />
      <Layout bindNode="leaders" direction="column" width={400} height={140} y={-30} spacing={2}>
        {LEADERS.map((place) => (
          <LeaderRow>
            <Sprite picture={pictures.medal(place + 1)} width={40} height={40} x={-172} />
          </LeaderRow>
        ))}
      </Layout>
    </Panel>
    <Panel kind="window" width={276} height={226} right={EDGE} bottom={316}>
      <Words text="GUILD_72" size={21} width={240} height={30} y={80} color={colors.inkSoft} />
      <Heading bind="eMaxHurt" size={40} width={240} height={56} y={36} color={colors.gold} />
      <Layout bindNode="eSkills" direction="row" width={250} height={80} y={-48} spacing={8}>
        {SKILLS.map((slot) => (
          <ComButton width={76} height={76} parameter={`${slot}`} onClick="onClickSkill" with={<Sprite />} />
        ))}
      </Layout>
    </Panel>
    <node bind="eBottom" left={0} right={0} bottom={0} height={306}>
      <Panel kind="window" left={EDGE} right={EDGE} top={0} height={182}>
        <Words text="GUILD_117" size={22} width={660} height={32} y={62} color={colors.ink} />
        <RewardRow bind="rewardList" width={756} y={-18} scale={0.9} />
      </Panel>
      <TextButton
        text="JJC_INFO_7"
        kind="quiet"
        size={28}
        width={170}
        height={88}
        x={-154}
        bottom={16}
        onClick="onClickRecord"
      />
      <TextButton text="GUILD_78" size={36} width={400} height={96} x={150} bottom={12} onClick="onClickChallenge" />
    </node>
  </FullScreen>,
);
