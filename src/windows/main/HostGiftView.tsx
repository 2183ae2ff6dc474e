import { BaseView } from '../../base/BaseView';
import type { PlainEvent } from '../../base/EventCenter';
import { Dialog, RedDot, TextButton, Words } from '../../common/kit';
import { RewardRow } from '../../common/RewardRow';
import { GameData } from '../../data/GameData';
import { transResDataToList } from '../../data/rewards';
import type { PostPath } from '../../data/ServerMsg';
import type { PlayerData } from '../../data/state';
import { type Node, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import type { ComButton } from '../../module/exBtn/ComButton';
import type { TextKey } from '../../module/i18n/TextKey';

export interface HostGift {
  path: PostPath;
  /** The player's flag that says that it was claimed. */
  flag: 'desktop' | 'sidebar' | 'dayDesk';
  /** Told to the hub's buttons. */
  event: PlainEvent;
  rewards: () => { rewardType: string[]; rewardValue: number[] } | undefined;
}

/** Base of the windows that reward a way back into the game: the way first, then the gift. */
export abstract class HostGiftView extends BaseView {
  rewards!: RewardRow;
  btnGo!: Node;
  btnGet!: ComButton;
  redpoint!: Node;

  protected abstract readonly gift: HostGift;
  /** Whether the player has done what the gift is for. */
  protected abstract get isDone(): boolean;

  override onOpen(): void {
    this.initUI();
  }

  protected get isClaimed(): boolean {
    return !!(GameData.PlayerData as Partial<PlayerData>)[this.gift.flag];
  }

  initUI(): void {
    const { isDone, isClaimed } = this;
    const row = this.gift.rewards();
    this.btnGo.active = !isDone;
    this.btnGet.node.active = isDone;
    this.redpoint.active = !isClaimed;
    this.btnGet.interactable = !isClaimed;
    setGrey(this.btnGet.node, isClaimed);
    const cards = transResDataToList(row?.rewardType, row?.rewardValue, true);
    this.rewards.rewards = cards.map((card) => ({ ...card, isClaimed }));
  }

  /** Leads to what has to be done; not every gift has such a way. */
  onClickGo(): void {}

  onClickGet() {
    if (this.isClaimed) return false;
    const { path, event } = this.gift;
    act(this, { post: path, reward: true, event, then: () => this.initUI() });
  }
}

export const HostGiftLayout = ({ title, text, picture }: { title: TextKey; text: TextKey; picture: string }) => (
  <Dialog title={title} width={620}>
    <Sprite picture={`images/windows/main/host_${picture}`} width={540} height={220} />
    <Words text={text} size={27} width={540} fit="wrap" />
    <Words text="ZFB_ZS_5" font="title" size={24} width={540} height={36} />
    <RewardRow bind="rewards" width={540} />
    <TextButton bindNode="btnGo" text="ZFB_ZS_6" kind="confirm" width={280} onClick="onClickGo" />
    <TextButton bind="btnGet" text="CLUB_UI_7" width={280} onClick="onClickGet">
      <RedDot bindNode="redpoint" />
    </TextButton>
  </Dialog>
);
