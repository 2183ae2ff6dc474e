/*
 * Draws a buff from its record, as a small list icon or as a full card that can be read, chosen or
 * raised. Both share one base, which works out the star, looks up its row and paints icon, stars
 * and tier colours; the card then adds text, marks and price. A choice is kept in digShared and
 * announced by an event, on which the cards redraw their frames.
 */
import { BaseItem } from '../../../base/BaseItem';
import { EventCenter } from '../../../base/EventCenter';
import { Band, Heading, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { StarRow } from '../../../common/StarRow';
import { colors, pictures } from '../../../common/theme';
import { lkDigBuffColor } from '../../../data/Const';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import type { ExploreBuffsRow } from '../../../data/tables';
import {
  CornerColors,
  type Label,
  Layout,
  type Node,
  type Point,
  prefab,
  RichText,
  Sprite,
  setGrey,
  Tween,
  tween,
} from '../../../engine';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { pop } from '../../../module/motion';
import { buffRow, digShared, starOf, starPrice } from './LKDigCtl';

export interface BuffRecord {
  buffId: number;
  /** In place of the owned star. */
  star?: number;
  /** To choose from: shown with the star that it would get. */
  select?: boolean;
  /** A tap shows it large. */
  showDesc?: boolean;
  /** To be raised for coins. */
  showNeedCoin?: boolean;
  /** Unseen until its picture has flown here. */
  hideBuffId?: number;
  /** The altar's cell. */
  pos?: number;
  descPos?: Point;
}

const PER_TIER = 5;
export const CARD = { width: 212, height: 400 };
/**
 * Five stars make a tier: 1 to 5 give 1, and 6 gives floor(5 / 5) + 1 = 2. A star of 0 counts as
 * 1, so the tier is never below 1.
 */
export const tierOf = (star: number): number => Math.floor((Math.max(1, star) - 1) / PER_TIER) + 1;
/**
 * Drops the first character and reads the rest as hex, so '#ff8000' becomes 0xff8000.
 */
const shadeOf = (text: string) => Number.parseInt(text.slice(1), 16);
export const buffText = ({ describe, talentNum }: ExploreBuffsRow): string => t(describe, ...talentNum);

/** How something appears where its picture has flown to. */
export const ARRIVAL = { from: 0, over: 1.2, back: 8 / 60 };

/** What every picture of a buff shows: icon and stars in the colours of its tier. */
export abstract class BuffFace extends BaseItem<BuffRecord> {
  iconBg!: Sprite;
  icon!: Sprite;
  stars!: StarRow;

  /**
   * A star of 0 in the record falls back to the owned one too. With 5 owned and select set this
   * gives 6, so an offered card already wears the colours of tier 2.
   */
  protected get star(): number {
    const { star, buffId, select } = this.data;
    return (star || starOf(buffId)) + (select ? 1 : 0);
  }

  /**
   * Without a row for this star the node is switched off and null returned, and callers must stop
   * there. A buff whose picture is still in flight stays active and is only made transparent.
   */
  protected drawFace(): ExploreBuffsRow | null {
    const { star } = this;
    const row = buffRow(this.data.buffId, star);
    this.node.active = !!row;
    if (!row) return null;
    const tier = tierOf(star);
    this.stars.star = star;
    this.icon.picture = paths.getLKDigBuffIcon(row.picture);
    this.iconBg.picture = paths.getLKDigBuffBgIcon(tier);
    const [light, dark] = lkDigBuffColor[tier]!.map(shadeOf) as [number, number];
    const shades = this.icon.node.requireComponent(CornerColors);
    Object.assign(shades, { topLeft: light, topRight: light, bottomLeft: dark, bottomRight: dark });
    shades.apply();
    this.node.opacity = this.data.hideBuffId === this.data.buffId ? 0 : 255;
    return row;
  }

  /** Its picture has arrived: from now on it shows what is owned. */
  arrive(): void {
    // With star gone the getter reads the owned star, and with hideBuffId gone drawFace sets full
    // opacity.
    this.data = { ...this.data, star: undefined, hideBuffId: undefined };
    pop(this.node, 10 / 60, ARRIVAL);
  }

  /**
   * Clears hideBuffId, or the large picture of the same buff would be drawn with opacity 0.
   */
  protected showLarge(): void {
    ViewManager._ins.showView(ViewType.LKDigBuffView, { data: { ...this.data, hideBuffId: undefined } });
  }
}

export const Face = ({ size, ...place }: { size: number; x?: number; y?: number }) => (
  <node width={size} height={size} {...place}>
    <Sprite bind="iconBg" width={size} height={size} />
    <Sprite bind="icon" width={size * 0.7} height={size * 0.7} y={size * 0.04} />
  </node>
);

/** A small one, for lists. */
export class LKDigBuffIcon extends BuffFace {
  override onData(): void {
    this.drawFace();
  }

  onClickItem(): void {
    this.showLarge();
  }
}
prefab(
  LKDigBuffIcon,
  <ComButton width={92} height={112} onClick="onClickItem">
    <Face size={88} y={12} />
    <StarRow bind="stars" y={-38} scale={0.78} />
  </ComButton>,
);

const TEXT_SIZE = 20;
const LEAST_SIZE = 15;
/**
 * The text hangs from y 26, so at this height it ends at -170, 30 above the card's lower edge.
 */
const TEXT_HEIGHT = 196;

/** The card of a buff: to read, to choose or to raise. */
export class LKDigBuffItem extends BuffFace {
  back!: Sprite;
  nameLab!: Label;
  desc!: RichText;
  newMark!: Node;
  upMark!: Node;
  frame!: Node;
  coinBtn!: ComButton;
  price!: Node;
  priceLab!: Label;
  topNote!: Node;

  protected override events() {
    return { [EventConst.REFRESH_LKDIG_SELECTITEM]: this.drawFrame };
  }

  override onData(): void {
    const row = this.drawFace();
    if (!row) return;
    const { buffId, select, showNeedCoin } = this.data;
    this.back.picture = paths.getLKDigBuffBigBgIcon(tierOf(this.star));
    this.nameLab.text = t(row.name);
    this.desc.text = buffText(row);
    // Long texts are set smaller.
    for (let size = TEXT_SIZE; ; size--) {
      // The height is read after each new size, from 20 down to 15. At 15 the loop ends even if
      // the text is still too tall.
      this.desc.fontSize = size;
      if (this.desc.node.height <= TEXT_HEIGHT || size <= LEAST_SIZE) break;
    }
    // Both marks ask for the owned star, as this.star already includes the one on offer.
    this.newMark.active = !!select && !starOf(buffId);
    this.upMark.active = !!select && starOf(buffId) > 0;
    this.coinBtn.node.active = !!showNeedCoin;
    const price = starPrice(this.star);
    setGrey(this.coinBtn.node, price === null);
    this.price.active = price !== null;
    this.topNote.active = price === null;
    this.priceLab.text = price ?? '';
    this.priceLab.node.color = GameData.lkDigData.token >= (price ?? 0) ? colors.white : 0xff8a7a;
    this.drawFrame();
  }

  /** The star that a choice would add blinks until the choice is made. */
  private drawFrame(): void {
    // Runs from onData and from the event, so an old tween has to be stopped first, or two would
    // run on the same star. It may stop half faded, hence the reset to 255. A full blink takes
    // 0.75 seconds.
    const { buffId, select } = this.data;
    const isPicked = digShared.mBuffReplace === buffId;
    this.frame.active = !!select && isPicked;
    if (!select) return;
    const added = this.stars.newest;
    Tween.stopOf(added);
    added.opacity = 255;
    if (isPicked) return;
    tween(added)
      .forever((blink) => blink.to(0.25, { opacity: 0 }).to(0.25, { opacity: 255 }).delay(0.25))
      .start();
  }

  /**
   * A card with both showDesc and showNeedCoin opens large when tapped; raising it is then left to
   * the coin button. With none of the three flags set the result is false.
   */
  onClickItem() {
    const { select, showDesc, showNeedCoin, buffId } = this.data;
    if (!select && !showDesc && !showNeedCoin) return false;
    if (select) {
      digShared.mBuffReplace = buffId;
      EventCenter.dispatchEvent(EventConst.REFRESH_LKDIG_SELECTITEM);
    } else if (showDesc) this.showLarge();
    else this.raise();
  }

  onClickToken(): void {
    this.raise();
  }

  /**
   * Only the top star is turned away here, with a toast; too few coins merely change the colour of
   * the price in onData.
   */
  private raise(): void {
    if (starPrice(this.star) !== null) {
      ViewManager._ins.showView(ViewType.LKDigStrengthenBuffView, { data: { ...this.data } });
      return;
    }
    Toast.show(t('lk_rogue_strengthen_info_2'));
  }
}

/**
 * The coin button hangs below the card: its centre is at -234, so its top edge at -199 just meets
 * the card's edge at -200.
 */
export default prefab(
  LKDigBuffItem,
  <ComButton
    width={CARD.width}
    height={CARD.height}
    pressScale={0.98}
    onClick="onClickItem"
    with={<Sprite bind="back" />}
  >
    <Sprite
      bindNode="frame"
      picture="images/windows/weekAct/ui/lkDig/ui/chosen"
      width={CARD.width + 16}
      height={CARD.height + 16}
    />
    <Face size={96} y={140} />
    <StarRow bind="stars" y={78} />
    <Heading bind="nameLab" size={23} width={194} height={34} y={50} />
    <RichText bind="desc" fontSize={TEXT_SIZE} maxWidth={186} anchorY={1} y={26} align="center" color={colors.ink} />
    <Band bindNode="newMark" text="TJ_INFO_1" size={18} width={90} height={36} x={-54} y={188} />
    <Sprite bindNode="upMark" picture="images/kit/arrow_up" width={44} height={44} x={78} y={172} />
    <ComButton
      bind="coinBtn"
      width={190}
      height={70}
      y={-CARD.height / 2 - 34}
      onClick="onClickToken"
      with={<Sprite picture={pictures.button.confirm} />}
    >
      <Heading bindNode="topNote" text="lk_rogue_strengthen_info_2" size={20} width={168} height={40} y={4} />
      <Layout bindNode="price" direction="row" width={176} height={44} spacing={6} y={4}>
        <Sprite picture={paths.getLKDigCellIcon('coin')} width={36} height={36} />
        <Words bind="priceLab" font="title" size={25} outline={{ color: colors.outline, width: 2 }} />
      </Layout>
    </ComButton>
  </ComButton>,
);
