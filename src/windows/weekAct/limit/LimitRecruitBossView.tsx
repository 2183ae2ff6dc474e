/*
 * Shows the visitor's trial: the three best players, the heroes walking about, the player's own
 * damage and the chests it has earned. onOpen starts the clock and the entrance, while initUI
 * draws the figures from GameData and runs again after each answer from the server. The parent
 * view sends the request for the trial's data and sets isFresh when the player comes back.
 */
import { LivePart } from '../../../base/LivePart';
import { IconButton } from '../../../common/kit';
import { pictures } from '../../../common/theme';
import { BATTLE_TYPE, EBossWalkHeroType } from '../../../data/Const';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, prefab, stage } from '../../../engine';
import { act } from '../../../manager/act';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { appear, pop, shoot } from '../../../module/motion';
import { formatNum } from '../../../module/tools/numbers';
import { EndsIn } from '../EndsIn';
import type { ChestRoad } from '../lk/ChestRoad';
import { WalkingHeroes } from '../lk/LKBossWalkHero';
import { type TopThree, TopThreeRow } from '../lk/TopThree';
import { TrialFoot } from '../lk/TrialFoot';
import { visitLeft } from './visit';

const MOST_WALKERS = 5;

/** The trial: who hurts the visitor's troop most today. */
export class LimitRecruitBossView extends LivePart {
  /** The player has just come: the heroes take new places. */
  isFresh = true;
  clock!: EndsIn;
  best!: TopThree;
  walkers!: WalkingHeroes;
  foot!: Node;
  hurtLab!: Label;
  road!: ChestRoad;
  fightRed!: Node;

  protected override events() {
    return { [EventConst.REFRESH_LIMITBOSSVIEW]: this.initUI };
  }

  onOpen(): void {
    this.clock.count(visitLeft);
    // They pop out, also when they come after the page.
    this.best.setData([]);
    this.initUI();
    this.enter();
    // Returning from another tab leaves the heroes where they were; they are placed anew once per
    // visit to the parent view.
    if (!this.isFresh) return;
    this.isFresh = false;
    // The first row of the table names the heroes; without it the list is empty and nobody walks.
    const heroes = DataCfg.heroTrials[0]?.heroId ?? [];
    // On a low screen they stand closer together, so that what they say stays below the names.
    this.walkers.depth = Math.max(30, Math.min(112, stage.height - 1260));
    const { node } = this.best;
    // The lower edge of the top three, put into the walkers' own coordinates. The two hang under
    // different parents, so the point goes by way of the world: a row 200 high gives y -100 in its
    // own space first.
    this.walkers.ceiling = this.walkers.node.toLocal(node.toWorld({ x: 0, y: -node.height / 2 })).y;
    this.walkers.show(heroes.slice(0, MOST_WALKERS), { x: 0, y: 0 }, EBossWalkHeroType.Limit);
  }

  /** The foot shoots up, and the way to the ranking pops out. */
  private enter(): void {
    const { foot } = this;
    shoot(foot, { y: -100 });
    appear(foot, 0.1);
    // Found by name, so the foot must keep a child called "right".
    pop(foot.getChild('right')!, 0.1, { from: 0.5 });
  }

  initUI(): void {
    // The page can open before the trial's data has come; damage then reads 0, with no ranks and
    // no chests taken.
    const { mHurt = 0, rGot = {}, rankTop3 = [] } = GameData.HeroTrialData ?? {};
    // Asked before the new list goes in. onOpen empties the list, so the first entries to arrive
    // pop out, and later refreshes find it filled and stay still.
    const pops = this.best._data.length === 0;
    this.best.list = rankTop3;
    if (pops) for (const { node } of this.best._items) pop(node, 0.1, { from: 0.5 });
    this.hurtLab.text = formatNum(mHurt);
    // The dot calls for a fight as long as the player has done no damage.
    this.fightRed.active = mHurt === 0;
    // Each chest needs its row's damageValue and is looked up in rGot by rewardLevel: with { 1: 1
    // } the chest of level 1 is claimed and that of level 2 is not.
    this.road.show(
      mHurt,
      DataCfg.heroTrialRewards.map((row) => ({ ...row, need: row.damageValue, isClaimed: !!rGot[row.rewardLevel] })),
    );
  }

  /** The server gives all that is due. */
  onClickBox(): void {
    // No level goes with the request, and the redraw afterwards marks the chests from GameData.
    act(this, { post: ServerMsg.trial_reward, reward: true, then: () => this.initUI() });
  }

  onClickFight(): void {
    ViewManager._ins.showView(ViewType.FightView, { data: { battleType: BATTLE_TYPE.LIMIT_BOSS } });
  }

  onClickRank(): void {
    act(this, {
      get: ServerMsg.trial_rank,
      then: (data) => {
        // The page beneath is redrawn first; the ranking then opens with the answer itself as its
        // data.
        this.initUI();
        ViewManager._ins.showView(ViewType.LimitRecruitBossRankView, { data });
      },
    });
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.LimitRecruitBossHelpView);
  }
}

export default prefab(
  LimitRecruitBossView,
  <node>
    <EndsIn bind="clock" top={0} centerX={0} />
    <IconButton picture={pictures.help} right={18} top={0} width={64} height={64} onClick="onClickHelp" />
    <TopThreeRow bind="best" top={70} centerX={0} />
    <node centerX={0} centerY={-130} width={10} height={10}>
      <WalkingHeroes bind="walkers" />
    </node>
    <TrialFoot bindNode="foot" best="GUILD_72" bottom={14} />
  </node>,
);
