/*
 * Shows how a hunt ended: the damage against its goal, the boxes won, the figure of the best hero
 * and the rewards. Everything is drawn once in onOpen from the HuntEnd data that the window was
 * opened with. From here the player can look at the fight's statistics or go back to the trials
 * view, which also clears away the fight.
 */
import { BaseView } from '../../../base/BaseView';
import { CloseHint, Gauge, Heading, IconButton, Panel, TextButton, Veil, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { Rays } from '../../../common/Rays';
import { RewardRow } from '../../../common/RewardRow';
import { tellLoadFailure } from '../../../common/tellLoadFailure';
import { colors } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { HeroAnim } from '../../../data/GameEnum';
import { transResObjToList } from '../../../data/rewards';
import type { Amounts } from '../../../data/state';
import { type Label, type Node, type ProgressBar, prefab, Skeleton, Sprite } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { type BattleEnd, showFightData } from '../../fight/showFightData';
import { getGuildTrialsBossInfo } from '../GuildCtl';

/**
 * Adds the hunt's own results to the common end of a battle. The mvp is a hero's id, with 0 for
 * nobody, and rewards may be left out when there are none.
 */
interface HuntEnd extends BattleEnd {
  bossBoxN: number;
  progress: number;
  progressMax: number;
  lastMaxHurt: number;
  mvp: number;
  rewards?: Amounts;
}

/** The end of a fight against the guild's beast: how hard it was hit, and what that brought. */
export class GuildTrialsResultView extends BaseView<HuntEnd> {
  boxLab!: Label;
  hurtBar!: ProgressBar;
  hurtLab!: Label;
  newMark!: Node;
  mvpFigure!: Skeleton;
  mvpBadge!: Node;
  spoils!: RewardRow;
  noReward!: Node;

  override onOpen(): void {
    const { bossBoxN, progress, progressMax, lastMaxHurt, mvp, rewards = {} } = this.data;
    this.boxLab.text = `x${bossBoxN}`;
    this.hurtLab.text = `${progress}/${progressMax}`;
    // The bar is held at full and never divides by zero: 150 of 100 gives 1, and 0 of 0 gives 0.
    // The label above still tells the uncapped numbers.
    this.hurtBar.progress = Math.min(1, progress / (progressMax || 1));
    // Only a strictly higher result is a new record; equalling the old one does not show the
    // ribbon.
    this.newMark.active = progress > lastMaxHurt;
    // Set before the path, so the handler is in place whatever the new path sets going.
    this.mvpFigure.onData = tellLoadFailure;
    // Where nobody has hit, the beast has the last laugh.
    const figure = mvp || getGuildTrialsBossInfo()?.heroId[0];
    // With neither a best hero nor a beast there is no figure, and the path is emptied.
    this.mvpFigure.path = figure ? paths.getHeroSpine(DataProxy.getHeroCfgById(figure)?.animation1 ?? '') : '';
    // Asks for mvp itself and not for figure, so the beast standing in for a missing hero gets no
    // badge.
    this.mvpBadge.active = !!mvp;
    this.mvpFigure.play(HeroAnim.Idle, true);
    const items = transResObjToList(rewards, true);
    // The converted list decides here, so the text for no reward and the reward row go by the same
    // items.
    this.noReward.active = items.length === 0;
    this.spoils.rewards = items;
  }

  onClickResult(): void {
    // A copy is handed over with win made a plain boolean, so a missing win counts as a defeat and
    // this window's data stays as it was.
    showFightData({ ...this.data, win: !!this.data.win });
  }

  /**
   * The trials view is asked for before the fight view is destroyed, and this window closes last.
   * Keep that order, or the way back is requested only after the windows have gone.
   */
  override onClickClose(): void {
    ViewManager._ins.showView(ViewType.GuildTrialsView);
    ViewManager._ins.destroyView(ViewType.FightView);
    this.close();
  }
}

export default prefab(
  GuildTrialsResultView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <Sprite picture="images/windows/fight/fight_28" width={560} height={190} y={440}>
        <Heading text="GUILD_128" size={46} width={420} height={70} y={6} />
      </Sprite>
      <Rays width={520} height={520} y={170} opacity={110} />
      <Sprite picture="images/kit/plinth" width={260} height={73} y={48} />
      <Skeleton bind="mvpFigure" y={56} scale={0.54} />
      <Skeleton bindNode="mvpBadge" path="spine/windows/guild/mvp" loop="loop" x={-196} y={250} scale={0.9} />
      <Panel kind="dialog" width={660} height={480} y={-230}>
        <Sprite picture="images/windows/fight/way_loot" width={84} height={84} x={-262} y={170} />
        <Heading bind="boxLab" font="text" size={27} width={90} height={36} x={-256} y={128} />
        <Words text="GUILD_127" size={24} width={200} height={34} x={-96} y={192} align="left" />
        <Sprite bindNode="newMark" picture="images/kit/ribbon" width={110} height={44} x={236} y={196}>
          <Heading text="TJ_INFO_1" size={22} width={90} height={32} y={2} />
        </Sprite>
        <Gauge bind="hurtBar" width={480} height={36} x={44} y={148} tint={0xe5533f}>
          <Heading bind="hurtLab" font="text" size={23} width={460} height={30} />
        </Gauge>
        <Words text="GUILD_129" font="title" size={28} width={400} height={40} y={88} color={colors.ink} />
        <Panel kind="inset" width={580} height={150} y={-8}>
          <RewardRow bind="spoils" />
          <Words bindNode="noReward" text="JJC_INFO_45" size={25} width={400} height={40} color={colors.inkSoft} />
        </Panel>
        <TextButton text="GUILD_130" width={260} y={-152} onClick="onClickClose" />
        <IconButton
          picture="images/windows/fight/statistics"
          width={76}
          height={76}
          x={226}
          y={-152}
          onClick="onClickResult"
        />
      </Panel>
      <CloseHint y={-506} />
    </node>
  </node>,
);
