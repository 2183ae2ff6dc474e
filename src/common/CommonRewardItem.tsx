/*
 * Each new record goes on to the inner card, sets the glow and the dark check mark from its flags,
 * and adds a button where a tap has something to do. The tap looks at the record again and either
 * claims or opens the item's information.
 */
import { BaseItem } from '../base/BaseItem';
import { type Node, prefab, Sprite } from '../engine';
import { showItemInfoView } from '../manager/openers';
import { ComButton } from '../module/exBtn/ComButton';
import { CommonItem, type RewardRecord } from './CommonItem';
import { pictures } from './theme';

/** A card in a list of rewards: marks what can be claimed and what was, and tells about itself when tapped. */
export class CommonRewardItem extends BaseItem<RewardRecord> {
  card!: CommonItem;
  gotTip!: Node;
  gotedNode!: Node;

  override onData(): void {
    this.card.data = this.data;
    this.gotTip.active = !!this.data.isClaimable;
    this.gotedNode.active = !!this.data.isClaimed;
    const { canPreview, claim } = this.data;
    // The button is added once and kept for later records, so its handler reads `data` at the time
    // of the tap and holds on to nothing from here.
    if ((canPreview || claim) && !this.node.getComponent(ComButton)) {
      const button = this.node.addComponent(ComButton);
      button.onClick = () => this.onClickCard();
    }
  }

  private onClickCard(): void {
    const { isClaimable, claim } = this.data;
    // Needs both: a card that has `claim` but cannot be claimed yet shows its information.
    if (isClaimable && claim) claim();
    else showItemInfoView(this.data);
  }
}

export default prefab(
  CommonRewardItem,
  <node width={120} height={120}>
    <Sprite bindNode="gotTip" picture="images/kit/glow_frame" width={154} height={154} active={false} />
    <CommonItem bind="card" />
    <Sprite bindNode="gotedNode" picture="images/kit/panel_dark" width={116} height={116} active={false}>
      <Sprite picture={pictures.checkMark} width={80} height={70} />
    </Sprite>
  </node>,
);
