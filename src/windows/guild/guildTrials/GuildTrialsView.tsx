import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { FullScreen, Heading, Panel, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { HeroAnim } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { Component, type Label, Layout, type Node, prefab, Skeleton, Sprite, tween, Widget } from '../../../engine';
import { act } from '../../../manager/act';
import { leaveHub } from '../../../manager/openers';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import type { DataOf } from '../../../manager/windowTypes';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { getGuildTrialsBossInfo, returnToGuild } from '../GuildCtl';
import { leaveIfExpelled } from '../leave';

const BOSS_SCALE = 1.5;
const PANEL_REST = 14;
const SKILLS = [0, 1, 2];
const LEADERS = [0, 1, 2];

class LeaderRow extends Component {
  nameLab!: Label;
  hurtLab!: Label;

  show(leader?: { name: string; hurt: number }): void {
    this.nameLab.text = leader?.name ?? t('GUILD_124');
    this.hurtLab.text = leader ? t('GUILD_120', formatNum(leader.hurt)) : t('GUILD_125');
  }
}
prefab(
  LeaderRow,
  <node width={250} height={58}>
    <Words bind="nameLab" font="title" size={23} width={196} height={30} x={24} y={13} align="left" />
    <Words bind="hurtLab" size={19} width={196} height={26} x={24} y={-13} align="left" color={colors.inkSoft} />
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
  rewardList!: BaseList;

  protected override events() {
    return { [EventConst.REFRESH_GUILD_TRISLA_VIEW]: this.setUI };
  }

  override onOpen(): void {
    if (leaveIfExpelled()) return;
    this.setUI();
    if (this.data?.ani) this.openAni();
    else this.rest();
    ViewManager._ins.hideView(ViewType.GuildView, false);
    leaveHub();
  }

  private get boss() {
    return getGuildTrialsBossInfo();
  }

  private setUI(): void {
    const { boss } = this;
    const { maxHurt = 0, rankInfo = [] } = GameData.GuildData.guildHuntingInfo ?? {};
    this.eMaxHurt.text = formatNum(maxHurt);
    this.alarm.active = maxHurt === 0;
    for (const [i, row] of this.leaders.children.entries()) row.getComponent(LeaderRow)!.show(rankInfo[i]);
    this.titleLab.text = boss ? t(boss.bossName) : '';
    this.rewardList.setDataProvider((boss?.reward ?? []).map((type) => ({ type, canPreview: true, isHideNum: true })));
    this.eSkills.children.forEach((node, i) => {
      const icon = boss?.skillIcon[i];
      node.active = !!icon;
      node.getComponent(Sprite)!.picture = icon ? `images/windows/guild/guildTrialsUI/${icon}` : '';
    });
    const figure = boss && DataProxy.getHeroCfgById(boss.heroId[0]!)?.animation1;
    this.eBoss.path = figure ? paths.getHeroSpine(figure) : '';
  }

  private rest(): void {
    this.eBottom.getComponent(Widget)!.bottom = PANEL_REST;
    this.eRankPanel.getComponent(Widget)!.left = PANEL_REST;
    this.eBoss.play(HeroAnim.Idle, true);
  }

  /** The beast roars, the ground shakes, and the panels come in. */
  private openAni(): void {
    const bottom = this.eBottom.getComponent(Widget)!;
    bottom.bottom = -100;
    tween(bottom)
      .to(0.1, { bottom: PANEL_REST + 30 })
      .delay(2 / 60)
      .to(0.1, { bottom: PANEL_REST })
      .start();
    const left = this.eRankPanel.getComponent(Widget)!;
    left.left = -300;
    tween(left)
      .to(0.1, { left: PANEL_REST + 30 })
      .delay(2 / 60)
      .to(0.1, { left: PANEL_REST })
      .start();
    for (const skill of this.eSkills.children) {
      skill.scale = 0;
      tween(skill).to(0.1, { scale: 1.1 }).to(0.1, { scale: 1 }).start();
    }
    const { node } = this.eBoss;
    node.scaleX = -0.8;
    node.scaleY = 0.8;
    tween(node).to(0.2, { scaleX: -BOSS_SCALE, scaleY: BOSS_SCALE }).start();
    this.eBoss.play('skill2', false, () => this.eBoss.play(HeroAnim.Idle, true));
    const shake = (x: number) => ({ x, y: x });
    tween(this.eBg)
      .repeat(6, (move) => move.by(0.05, shake(5)).by(0.05, shake(-10)).by(0.05, shake(5)))
      .start();
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.GuildTrialsHelpView);
  }

  onClickRecord(): void {
    const open = (data: DataOf<typeof ViewType.GuildTrialsRecordView>) =>
      ViewManager._ins.showView(ViewType.GuildTrialsRecordView, { data });
    act(this, { get: ServerMsg.guild_hunting_record, raw: true, then: open });
  }

  onClickRank(): void {
    const open = (data: DataOf<typeof ViewType.GuildTrialsRankView>) =>
      ViewManager._ins.showView(ViewType.GuildTrialsRankView, { data });
    act(this, { get: ServerMsg.guild_hunting_rank, then: open });
  }

  onClickChallenge(): void {
    const data = { battleType: BATTLE_TYPE.GUILD_BOSS, heroId: this.boss?.heroId[0] };
    ViewManager._ins.showView(ViewType.FightView, { data });
  }

  onClickSkill(parameter: string): void {
    ViewManager._ins.showView(ViewType.GuildTrialsSkillInfoView, { data: { id: Number(parameter) } });
  }

  override onClickClose(): void {
    EventCenter.dispatchEvent(EventConst.UPDATE_GUILD_SHOW);
    returnToGuild();
    this.close();
  }
}

export default prefab(
  GuildTrialsView,
  <FullScreen titleBind="titleLab" background="images/windows/guild/sea" onClickHelp="onClickHelp">
    <node bind="eBg" left={0} right={0} top={0} bottom={0}>
      <node x={120} y={40}>
        <Skeleton bind="eBoss" scaleX={-BOSS_SCALE} scaleY={BOSS_SCALE} y={-140} />
      </node>
    </node>
    <Panel bindNode="eRankPanel" kind="window" width={270} height={330} left={PANEL_REST} top={140}>
      <Words text="GUILD_75" font="title" size={26} width={220} height={36} y={132} />
      <Layout bindNode="leaders" direction="column" width={250} height={180} y={22} spacing={2}>
        {LEADERS.map((place) => (
          <LeaderRow>
            <Sprite picture={pictures.medal(place + 1)} width={42} height={42} x={-98} />
          </LeaderRow>
        ))}
      </Layout>
      <TextButton text="GUILD_71" size={23} width={200} height={60} y={-118} onClick="onClickRank" />
    </Panel>
    <Panel kind="window" width={230} height={130} right={14} top={140}>
      <Words text="GUILD_72" size={21} width={194} height={30} y={30} color={colors.inkSoft} />
      <Heading bind="eMaxHurt" size={40} width={210} height={56} y={-16} color={colors.gold} />
    </Panel>
    <Layout bindNode="eSkills" direction="column" width={96} top={300} right={24} spacing={14} hug>
      {SKILLS.map((slot) => (
        <ComButton width={90} height={90} parameter={`${slot}`} onClick="onClickSkill" with={<Sprite />} />
      ))}
    </Layout>
    <Heading bindNode="alarm" text="GUILD_87" size={26} width={700} height={40} centerX={0} bottom={358} />
    <Panel bindNode="eBottom" kind="window" width={600} height={330} right={14} bottom={PANEL_REST}>
      <Words text="GUILD_117" size={22} width={560} height={32} y={132} color={colors.ink} />
      <BaseList
        bind="rewardList"
        item={CommonRewardItem}
        layoutType="HORIZONTAL"
        width={560}
        height={126}
        y={44}
        spacing={12}
        left={6}
      />
      <TextButton
        text="JJC_INFO_7"
        kind="neutral"
        size={28}
        width={170}
        height={84}
        x={-176}
        y={-92}
        onClick="onClickRecord"
      />
      <TextButton
        text="GUILD_78"
        kind="danger"
        size={36}
        width={320}
        height={104}
        x={92}
        y={-90}
        onClick="onClickChallenge"
      />
    </Panel>
  </FullScreen>,
);
