/*
 * Lists the communities a player can visit, each with rewards for the first visit. A row goes from
 * new to ready when the visit is reported, and from ready to claimed when the rewards are fetched.
 * Items send these requests through askHouse and then dispatch an event; the list answers it by
 * drawing again from I18Global.vornHouseData. That shared data is the only source of the rows, so
 * nothing is changed in the items themselves.
 */
import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import { LivePart } from '../../base/LivePart';
import { Panel, RedDot, TextButton, Words } from '../../common/kit';
import { RewardStrip } from '../../common/RewardStrip';
import { colors } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { I18Global } from '../../data/Global';
import { transResObjToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import type { Amounts } from '../../data/state';
import { type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { openAddress } from '../../manager/host';
import { nativeShell } from '../../manager/nativeHooks';
import type { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { setText } from '../../module/i18n/LocalizedLabel';
import { askHouse } from './vornHouse';

/**
 * The states of a row, as found in its status.
 */
const NEW = 1;
const READY = 2;
const CLAIMED = 3;
/** The player is away on the page that has just opened. */
const AWAY_SECONDS = 5;

interface CommunityRow {
  type: string;
  status: number;
  rewards: Amounts;
  url: string;
}

/** A place where players meet; the first visit is rewarded. */
export class VornHouseCommunityItem extends BaseItem<CommunityRow> {
  icon!: Sprite;
  nameLab!: Label;
  rewards!: BaseContent;
  getBtn!: Node;
  gotoBtn!: Node;

  override onData(): void {
    const { type, status, rewards } = this.data;
    this.icon.picture = `images/windows/vornHouse/icon_${type}`;
    // The type doubles as the name, with its first letter raised: "forum" becomes "Forum".
    this.nameLab.text = type.charAt(0).toUpperCase() + type.slice(1);
    // Each card is copied with the claimed mark added, so the mark does not end up in the list
    // that was converted.
    this.rewards.setData(transResObjToList(rewards, true).map((card) => ({ ...card, isClaimed: status === CLAIMED })));
    // Exactly one of the two buttons shows. A claimed row gets the visit button back, so the page
    // stays within reach.
    this.getBtn.active = status === READY;
    this.gotoBtn.active = status !== READY;
  }

  onClickBtnGoto(): void {
    const { type, status, url } = this.data;
    // Only a first visit has to be reported; later ones go straight to the page.
    if (status !== NEW) {
      openAddress(url);
      return;
    }
    nativeShell.adjustClickLog(`community${type}`);
    askHouse(this, 'community', {
      post: ServerMsg.vorn_house_goto_community,
      body: { type },
      // The page opens only after the server has taken note of the visit. The true tells the list
      // that the player is leaving, which puts off its redraw.
      then: () => {
        EventCenter.dispatchEvent(EventConst.VORN_UPDATE_COMMUITY, true);
        openAddress(url);
      },
    });
  }

  onClickBtnGetRewards(): void {
    askHouse(this, 'community', {
      post: ServerMsg.vorn_house_got_community_rewards,
      body: { type: this.data.type },
      reward: true,
      // Sent without the flag, as the player stays here: the list is refreshed with no added
      // delay.
      then: () => EventCenter.dispatchEvent(EventConst.VORN_UPDATE_COMMUITY),
    });
  }
}
prefab(
  VornHouseCommunityItem,
  <Panel kind="row" width={620} height={140}>
    <Sprite bind="icon" width={84} height={84} x={-240} y={14} />
    <Words bind="nameLab" font="title" size={20} width={130} height={28} x={-240} y={-46} />
    <RewardStrip bind="rewards" width={300} scale={0.86} x={-46} />
    <TextButton bindNode="gotoBtn" text="hw_vorn_house38" kind="confirm" width={170} x={204} onClick="onClickBtnGoto" />
    <TextButton bindNode="getBtn" text="hw_vorn_house37" width={170} x={204} onClick="onClickBtnGetRewards">
      <RedDot active />
    </TextButton>
  </Panel>,
);

/**
 * Holds the titles and the list; draw fills both for the first time, and the event refreshes them
 * afterwards.
 */
export class VornHouseCommunity extends LivePart {
  title1!: Label;
  title2!: Label;
  list!: BaseList<CommunityRow>;

  protected override events() {
    return { [EventConst.VORN_UPDATE_COMMUITY]: this.changed };
  }

  private get rows(): CommunityRow[] {
    // While the house's data or its community part is absent, the list is simply empty.
    return I18Global.vornHouseData?.community?.list ?? [];
  }

  draw(): void {
    this.showTitles();
    this.list.setDataProvider(this.rows);
  }

  private changed(isAway?: boolean): void {
    // After a visit the redraw waits 5 seconds, so that the change to the claim button happens
    // when the player may be back to see it. The rows are read when the timer fires, so they are
    // the latest by then.
    this.scheduleOnce(
      () => {
        this.showTitles();
        this.list.refreshItems(this.rows);
      },
      isAway ? AWAY_SECONDS : 0,
    );
  }

  private showTitles(): void {
    // The closing titles need every row claimed; one that is merely ready keeps the inviting ones.
    // An empty list also counts as over, since every holds for no rows.
    const isOver = this.rows.every(({ status }) => status === CLAIMED);
    setText(this.title1, isOver ? 'hw_vorn_house30' : 'hw_vorn_house28');
    setText(this.title2, isOver ? 'hw_vorn_house31' : 'hw_vorn_house29');
  }
}

export default prefab(
  VornHouseCommunity,
  <Layout direction="column" width={640} spacing={6} hug>
    <Words bind="title1" font="title" size={36} width={600} height={50} />
    <Words bind="title2" size={26} width={600} height={40} color={colors.inkSoft} />
    <Words text="hw_vorn_house4" font="title" size={26} width={600} height={56} />
    <BaseList
      bind="list"
      item={VornHouseCommunityItem}
      width={640}
      height={600}
      leastHeight={150}
      spacing={12}
      top={4}
    />
  </Layout>,
);
