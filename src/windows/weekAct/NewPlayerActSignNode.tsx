/*
 * Shows the sign-in gifts in a grid, one slot for each of SIGN_DAYS, the last as wide as a whole
 * row. The slots are built once by the layout; onLoad fits their height to the screen, and draw
 * then hands slot i the row i of newbieSigns. Drawing happens when the page is enabled and when
 * NEW_PLAYER_ACT_UPDATE_VIEW arrives, the event that a slot names when it claims its gift.
 */
import { BaseItem } from '../../base/BaseItem';
import { LivePart } from '../../base/LivePart';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Heading, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { getResourceName } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import type { NewbieSignsRow } from '../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite, stage } from '../../engine';
import { act } from '../../manager/act';
import { showItemInfoView } from '../../manager/openers';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { formatNum } from '../../module/tools/numbers';
import { canSign, SIGN_DAYS } from './newcomer';

const GAP = 12;
/**
 * Three slots and two gaps fill it: (714 - 2 * 12) / 3 gives a slot 230 wide.
 */
const WIDTH = 714;
/** Three to a row, and the last one a row of its own. */
const ROWS = 3;
const MOST_HEIGHT = 300;
/** A slot of this height has room for a card in its own size. */
const CARD_FITS = 260;
/** What stands above and below them. */
const FRAME_HEIGHT = 560;

/** The gift of a day. */
export class NewPlayerActSignItem extends BaseItem<NewbieSignsRow> {
  back!: Sprite;
  dayLab!: Label;
  card!: CommonRewardItem;
  nameLab!: Label;
  gotMark!: Node;

  override onData(): void {
    const { id, rewardType: type, rewardNum: num } = this.data;
    const isClaimed = !!GameData.NewbieData.signGot[id];
    const isClaimable = canSign(id);
    this.back.picture = `images/windows/weekAct/ui/newPlayer/sign_${id < SIGN_DAYS ? 1 : 2}_${Number(isClaimable)}`;
    this.dayLab.text = t('JCFL_4', id);
    // The number is hidden on the card because nameLab below gives it with the name.
    this.card.data = { type, num, isHideNum: true, isClaimable, isClaimed };
    this.nameLab.text = `${getResourceName(type)} x${formatNum(num)}`;
    // Mark and name share the same place at the bottom, so just one of them is active.
    this.gotMark.active = isClaimed;
    this.nameLab.node.active = !isClaimed;
  }

  /**
   * A claimed gift returns false, one that cannot be signed for now shows its item info, and the
   * rest is claimed.
   */
  onClickItem() {
    const { id, rewardType: type, rewardNum: num } = this.data;
    if (GameData.NewbieData.signGot[id]) return false;
    if (!canSign(id)) showItemInfoView({ type, num });
    else {
      act(this, {
        post: ServerMsg.newbie_sign,
        body: { id },
        reward: true,
        event: EventConst.NEW_PLAYER_ACT_UPDATE_VIEW,
      });
    }
  }
}
prefab(
  NewPlayerActSignItem,
  <ComButton onClick="onClickItem" pressScale={0.97}>
    <Sprite bind="back" left={0} right={0} top={0} bottom={0} />
    <Heading bind="dayLab" size={24} width={140} height={36} top={12} centerX={0} />
    <CommonRewardItem bind="card" y={8} />
    <Words bind="nameLab" size={20} left={14} right={14} height={46} bottom={20} fit="shrinkWrap" />
    <Words
      bindNode="gotMark"
      text="GUILD_132"
      font="title"
      size={24}
      left={14}
      right={14}
      height={46}
      bottom={20}
      color={colors.good}
    />
  </ComButton>,
);

/** Seven gifts, one for each day that the newcomer comes back. */
export class NewPlayerActSignNode extends LivePart {
  slots!: Node;

  protected override events() {
    return { [EventConst.NEW_PLAYER_ACT_UPDATE_VIEW]: this.draw };
  }

  /** Tall screens have larger gifts. */
  onLoad(): void {
    // On a stage 1400 high a slot gets (1400 - 560) / 3 - 12 = 268, and its card is scaled by 268
    // / 260, about 1.03. From 1496 on the limit of 300 holds.
    const height = Math.min(MOST_HEIGHT, (stage.height - FRAME_HEIGHT) / ROWS - GAP);
    for (const slot of this.slots.children) {
      slot.height = height;
      slot.getComponent(NewPlayerActSignItem)!.card.node.scale = height / CARD_FITS;
    }
    this.slots.height = ROWS * (height + GAP);
  }

  /**
   * The view only switches the node on, so the page has to draw itself here.
   */
  override onEnable(): void {
    this.draw();
  }

  private draw(): void {
    this.slots.children.forEach((slot, i) => {
      // A slot without a row is hidden, so a shorter table leaves no empty plates.
      const row = DataCfg.newbieSigns[i];
      slot.active = !!row;
      if (row) slot.getComponent(NewPlayerActSignItem)!.data = row;
    });
  }
}

export default prefab(
  NewPlayerActSignNode,
  <node>
    <Layout
      bindNode="slots"
      direction="grid"
      justify="start"
      align="start"
      width={WIDTH}
      centerX={0}
      top={10}
      spacing={GAP}
      lineSpacing={GAP}
    >
      {Array.from({ length: SIGN_DAYS }, (_, i) => (
        <NewPlayerActSignItem
          width={i + 1 < SIGN_DAYS ? (WIDTH - (ROWS - 1) * GAP) / ROWS : WIDTH}
          height={MOST_HEIGHT}
        />
      ))}
    </Layout>
  </node>,
);
