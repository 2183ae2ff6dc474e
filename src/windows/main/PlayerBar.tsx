/*
 * Shows the player's head with the team level and an experience bar, and beside them what he holds
 * in gold and diamonds. The class subscribes to nothing itself: the values change when its refresh
 * methods are called, and each of them reads the current data afresh. A touch on the head swaps it
 * for a TeamInfoNode panel, and the head's opacity is the only record of that panel being open.
 */
import { CoinPill } from '../../common/CommonCoinNeedItem';
import { CommonHead } from '../../common/CommonHead';
import { Gauge } from '../../common/kit';
import { isAuditHide } from '../../data/builds';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { Component, instantiate, Layout, type Node, type ProgressBar, prefab } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { grow } from '../../module/motion';
import { TeamInfoNode } from './TeamInfoNode';
import { teamExperience } from './teamExperience';

/** The player's head with the battle team's level, and what he holds. */
export class PlayerBar extends Component {
  userInfo!: Node;
  head!: CommonHead;
  progress!: ProgressBar;
  coins!: Node;
  gold!: CoinPill;
  diamond!: CoinPill;

  setProgress(): void {
    const { owned, needed } = teamExperience();
    // With nothing needed the bar is empty, which also avoids dividing by zero; 30 owned of 120
    // needed fills it to 0.25.
    this.progress.progress = needed > 0 ? owned / needed : 0;
  }

  updateCoin(): void {
    // Windows with a bar of their own put it here.
    this.coins.active = !ViewManager._ins.isWanted(ViewType.TopCoinView);
    for (const [pill, type] of [
      [this.gold, ResourceType.Gold],
      [this.diamond, ResourceType.Diamond],
    ] as const) {
      pill.data = { type, num: 0, isNeedAdd: !isAuditHide() };
    }
  }

  setNowHead(): void {
    const { headImg, roleLevel } = GameData.PlayerData;
    this.head.init({ headIcon: headImg, lvl: t('UI_HERO_14', roleLevel) });
  }

  onClickTeam() {
    // Opacity 0 means the panel already stands in place of the head, so a second touch must not
    // create another.
    if (this.userInfo.opacity === 0) return false;
    const panel = instantiate(TeamInfoNode);
    // The panel runs this when it closes. Without it the head would stay invisible and refuse
    // further touches.
    panel.init(() => {
      this.userInfo.opacity = 255;
    });
    this.node.parent!.addChild(panel.node);
    // The panel is a sibling of this bar, so the place of userInfo, which is relative to the bar,
    // has the bar's own place added. The panel is anchored at its top left corner; 60 is half the
    // button's width.
    panel.node.setPosition(this.node.x + this.userInfo.x - 60, this.node.y + this.userInfo.y - 5);
    grow(panel.node, 0.5, { from: 0.1 });
    this.userInfo.opacity = 0;
  }
}

export default prefab(
  PlayerBar,
  <node left={0} right={0} top={0} height={130}>
    <ComButton bindNode="userInfo" onClick="onClickTeam" width={120} height={120} left={13} centerY={0}>
      <CommonHead bind="head" />
      <Gauge bind="progress" width={116} height={18} y={-64} tint={0x58c4ff} />
    </ComButton>
    <Layout bindNode="coins" direction="row" width={560} height={60} spacing={16} right={14} top={8} justify="end">
      <CoinPill bind="gold" />
      <CoinPill bind="diamond" />
    </Layout>
  </node>,
);
