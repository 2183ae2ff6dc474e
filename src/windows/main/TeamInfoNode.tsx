/*
 * Opens a small panel with the team's level and experience, which closes on its button, on a touch
 * outside it, or when it is disabled. The creator calls init with a callback, and that callback
 * also marks the panel as still open: it is run once and then dropped.
 */
import { Gauge, IconButton, Panel, Words } from '../../common/kit';
import { pictures } from '../../common/theme';
import { GameData } from '../../data/GameData';
import { Component, type Label, type Node, type ProgressBar, prefab, stage, type Touch, TouchStop } from '../../engine';
import { setText } from '../../module/i18n/LocalizedLabel';
import { teamExperience } from './teamExperience';

/** The battle team's level and what it is for, as a panel over the hub. */
export class TeamInfoNode extends Component {
  eTeamLvl!: Label;
  eTeamExp!: Label;
  eProgress!: ProgressBar;
  private mCallBack: (() => void) | null = null;

  init(onClose: () => void): void {
    this.mCallBack = onClose;
    const { owned, needed } = teamExperience();
    setText(this.eTeamLvl, 'LEADER_RANK_51', GameData.PlayerData.roleLevel);
    this.eTeamExp.text = `${owned}/${needed}`;
    this.eProgress.progress = needed > 0 ? owned / needed : 0;
  }

  /** Also by a touch on anything else, and when the hub hides itself. */
  onClickClose(): void {
    this.mCallBack?.();
    // Cleared before destroy, because destroying may disable the node, and onDisable would then
    // close the panel a second time.
    this.mCallBack = null;
    this.node.destroy();
  }

  onLoad(): void {
    // Listens at the root, since touches outside the panel would not reach a listener on its own
    // node.
    stage.root.on('touchstart', this.onTouch, this, true);
  }

  onDisable(): void {
    // Covers the panel being hidden from outside: the callback still runs, so that PlayerBar gets
    // its head back.
    if (this.mCallBack) this.onClickClose();
  }

  onDestroy(): void {
    // The root outlives the panel, so the listener has to be taken off by hand.
    stage.root.off('touchstart', undefined, this);
  }

  private onTouch({ target }: Touch): void {
    // Climbs from the touched node to the root. A touch on the close button or a text meets the
    // panel on the way and is left alone; any other runs out of parents and closes it.
    for (let node: Node | null = target; node; node = node.parent) if (node === this.node) return;
    this.onClickClose();
  }
}

export default prefab(
  TeamInfoNode,
  <Panel kind="card" width={470} height={270} anchorX={0} anchorY={1} with={<TouchStop />}>
    <Words bind="eTeamLvl" font="title" size={30} width={360} height={42} x={235} y={-44} />
    <Words text="LEADER_RANK_54" size={24} width={150} height={32} x={95} y={-98} align="left" />
    <Words bind="eTeamExp" size={24} width={220} height={32} x={330} y={-98} align="right" />
    <Gauge bind="eProgress" width={430} height={28} x={235} y={-130} />
    <Words text="LEADER_RANK_56" size={23} width={420} height={100} x={235} y={-205} fit="shrinkWrap" />
    <IconButton picture={pictures.close} onClick="onClickClose" right={-14} top={-14} width={64} height={64} />
  </Panel>,
);
