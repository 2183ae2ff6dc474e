import { BaseItem } from '../../base/BaseItem';
import { Heading } from '../../common/kit';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import type { ArenaInfo } from '../../data/state';
import type { ArenaSumRewardsRow } from '../../data/tables';
import { type Label, type Node, prefab, Sprite, Tween, tween } from '../../engine';
import { act } from '../../manager/act';
import { playClickSound } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';

interface WinBox {
  row: ArenaSumRewardsRow;
  arenaInfo: ArenaInfo;
}

/** A chest on the way of the week's victories. */
export class ArenaBoxItem extends BaseItem<WinBox> {
  glow!: Node;
  chest!: Sprite;
  gotMark!: Node;
  winLab!: Label;

  private get isGot(): boolean {
    return Number(this.data.arenaInfo.winRewardGet[this.itemID + 1] ?? 0) > 0;
  }
  private get canGet(): boolean {
    return !this.isGot && this.data.arenaInfo.winCount >= this.data.row.sumVictoryTime;
  }

  override onData(): void {
    const { isGot, canGet } = this;
    this.winLab.text = this.data.row.sumVictoryTime;
    this.chest.picture = `images/windows/arena/box${isGot ? 3 : 1}`;
    this.gotMark.active = isGot;
    this.glow.active = canGet;
    this.node.opacity = isGot ? 170 : 255;
    const { node } = this.chest;
    Tween.stopOf(node);
    node.angle = 0;
    if (!canGet) return;
    tween(node)
      .forever((shake) =>
        shake.to(0.08, { angle: 8 }).to(0.16, { angle: -8 }).to(0.16, { angle: 6 }).to(0.12, { angle: 0 }).delay(0.8),
      )
      .start();
  }

  update(dt: number): void {
    if (this.glow.active) this.glow.angle += 40 * dt;
  }

  onClickBox(): void {
    playClickSound();
    if (this.canGet) {
      act(this, {
        post: ServerMsg.arena_sum_reward,
        body: { id: this.itemID + 1 },
        reward: true,
        event: EventConst.REFRESH_ARENABOX,
      });
      return;
    }
    const { rewardType, rewardNum } = this.data.row;
    const rewardList = rewardType.map((type, i) => ({
      ...{ type, num: rewardNum[i]!, canPreview: true },
      isGoted: this.isGot,
    }));
    ViewManager._ins.showView(ViewType.ArenaBoxReward, {
      data: { rewardList, pos: this.node.toWorld({ x: 0, y: 20 }) },
    });
  }
}

export default prefab(
  ArenaBoxItem,
  <ComButton width={96} height={110} onClick="onClickBox">
    <Sprite bindNode="glow" picture="images/kit/rays" width={150} height={150} y={8} active={false} />
    <Sprite bind="chest" width={88} height={78} y={8} />
    <Sprite bindNode="gotMark" picture={pictures.checkMark} width={44} height={38} x={26} y={-4} active={false} />
    <Sprite picture={pictures.pill} width={64} height={32} y={-42}>
      <Heading bind="winLab" font="text" size={22} width={56} height={30} />
    </Sprite>
  </ComButton>,
);
