/*
 * Offers the buffs waiting in the cave data as cards and sends the chosen one to the server. The
 * choice is kept in `digShared.mBuffReplace`, where 0 means none; the refresh event makes the view
 * read it again and show or hide the confirm button. It is reset on opening and on closing, so a
 * choice does not leak into the next offer.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { Heading, TextButton, Veil } from '../../../common/kit';
import { pictures } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { Layout, type Node, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { BaseContent } from '../../../module/exList/BaseContent';
import { type BuffRecord, CARD, LKDigBuffItem } from './LKDigBuffItem';
import { digShared, starOf } from './LKDigCtl';

/** After a battle: one buff of several. Whoever closes it is asked again later. */
export class LKDigSelectBuffView extends BaseView<{ callback: () => void }> {
  protected override playsOn = true;
  cards!: BaseContent<BuffRecord>;
  eSureBtn!: Node;

  protected override events() {
    return { [EventConst.REFRESH_LKDIG_SELECTITEM]: this.showButton };
  }

  override onOpen(): void {
    digShared.mBuffReplace = 0;
    // The ids are the object's keys and therefore strings; they become numbers to match the
    // numeric choice in `onClickSure`.
    const ids = Object.keys(GameData.lkDigData.cBuff).map(Number);
    this.cards.setData(ids.map((buffId) => ({ buffId, select: true })));
    this.showButton();
  }

  /**
   * Runs the opener's callback whether a buff was taken or not, after the choice is cleared.
   */
  override onClose(): void {
    digShared.mBuffReplace = 0;
    this.data.callback();
  }

  private showButton(): void {
    this.eSureBtn.active = digShared.mBuffReplace > 0;
  }

  onClickSure() {
    const buffId = digShared.mBuffReplace;
    // Without a choice nothing is posted.
    if (!buffId) return false;
    // Read before the post, so the event below carries the star from before this choice.
    const star = starOf(buffId);
    act(this, {
      post: ServerMsg.linkage_explore_choose_buff,
      body: { bid: buffId },
      then: () => {
        const card = this.cards._items.find(({ data }) => data.buffId === buffId);
        // Sent before closing, while the card's node is still there to start the animation from.
        // If the card is not found, the view closes without it.
        if (card) EventCenter.dispatchEvent(EventConst.LKDIGVIEW_ANISELECTBUFF, { buffId, star, node: card.node });
        this.close();
      },
    });
  }
}

export default prefab(
  LKDigSelectBuffView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <Sprite picture={pictures.titlePlate} width={400} height={84} y={300}>
        <Heading text="lk_rogue_buff_title" size={36} width={320} height={56} y={4} />
      </Sprite>
      <Layout
        direction="row"
        width={720}
        height={CARD.height}
        y={20}
        spacing={18}
        with={<BaseContent bind="cards" item={LKDigBuffItem} />}
      />
      <TextButton bindNode="eSureBtn" text="UI_STANDARD_1" kind="confirm" width={280} y={-250} onClick="onClickSure" />
    </node>
  </node>,
);
