/*
 * Frames the four pages of the newcomer event: sign-in, daily tasks, chapter gifts and purchase
 * gifts. The tabs table says for each page which texts, dot test and gift builder it has, and show
 * applies an entry: it switches the pages on or off and, for the two gift pages, fills one shared
 * list. NEW_PLAYER_ACT_UPDATE_VIEW ties it together: the view renews its list and dots on it,
 * while the sign and challenge pages listen to it on their own.
 */
import { EventCenter } from '../../base/EventCenter';
import { LivePart } from '../../base/LivePart';
import { type CoinRecord, CoinRow } from '../../common/CommonCoinNeedItem';
import { Heading, Scenery } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { TabBar } from '../../common/TabBar';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { type Label, type Node, prefab, RichText, Sprite } from '../../engine';
import type { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { inOneLine, t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import type { EventPage } from '../rotateActivity/events';
import { endsIn } from './EndsIn';
import { NewPlayerActChallengeNode } from './NewPlayerActChallengeNode';
import { chapterGifts, type Gift, NewPlayerActGiftItem, topUpGifts } from './NewPlayerActGiftItem';
import { NewPlayerActSignNode } from './NewPlayerActSignNode';
import { getAnySevenDot, getBoxDot, getSignDot, isPaymentDot, isThroughtDot, SIGN_DAYS } from './newcomer';

/**
 * A page with gifts uses the shared list; one without has a node of its own.
 */
interface Tab {
  name: TextKey;
  title: TextKey;
  /** What to do, in a line. */
  des?: TextKey;
  hasDot: () => boolean;
  gifts?: () => Gift[];
}

/**
 * The values count: they serve as tab index and, plus one, as the number in the banner's picture
 * name, so Through, which is 2, takes newPlayer_banner_3.
 */
enum Page {
  Sign,
  Seven,
  Through,
  Payment,
}

const tabs: Record<Page, Tab> = {
  [Page.Sign]: { name: 'JCFL_5', title: 'JCFL_2', des: 'JCFL_3', hasDot: getSignDot },
  [Page.Seven]: { name: 'JCFL_6', title: 'JCFL_6', hasDot: () => getAnySevenDot() || getBoxDot() },
  [Page.Through]: { name: 'JCFL_7', title: 'JCFL_9', des: 'JCFL_10', hasDot: isThroughtDot, gifts: chapterGifts },
  [Page.Payment]: { name: 'JCFL_8', title: 'JCFL_8', des: 'JCFL_12', hasDot: isPaymentDot, gifts: topUpGifts },
};
/**
 * Object.keys gives '0' to '3' as strings; they must be numbers again to be compared with
 * this.page.
 */
const pages = Object.keys(tabs).map(Number) as Page[];

/** The event of a player's first days. */
export class NewPlayerActView extends LivePart implements EventPage {
  coins!: BaseContent<CoinRecord>;
  banner!: Sprite;
  title!: Label;
  strip!: Node;
  des!: RichText;
  remainLab!: Label;
  tabs!: TabBar;
  sign!: NewPlayerActSignNode;
  challenge!: NewPlayerActChallengeNode;
  gifts!: BaseList<Gift>;
  /**
   * onOpen starts from the page held here, not from the first one.
   */
  private page = Page.Sign;

  protected override events() {
    return { [EventConst.UPDATE_RESOURCE]: this.drawCoins, [EventConst.NEW_PLAYER_ACT_UPDATE_VIEW]: this.refresh };
  }

  onOpen(): void {
    this.tabs.onPick = (page) => this.show(page);
    this.tabs.choose(this.page);
    this.drawCoins();
    this.show(this.page);
    // Earlier timers are dropped first, so opening again does not leave two of them running; the
    // direct call fills the label before the first second has passed.
    this.unscheduleAll();
    this.schedule(this.updateRemain, 1);
    this.updateRemain();
  }

  /**
   * Goes through the event and not straight to refresh, so that the sign and challenge pages draw
   * again too.
   */
  renew(): void {
    EventCenter.dispatchEvent(EventConst.NEW_PLAYER_ACT_UPDATE_VIEW);
  }

  private drawCoins(): void {
    this.coins.setData([{ type: ResourceType.Diamond, num: 0 }]);
  }

  private updateRemain(): void {
    this.remainLab.text = endsIn(GameData.NewbieData.valid);
  }

  private show(page: Page): void {
    this.page = page;
    const { title, des, gifts } = tabs[page];
    // Nothing new comes on the day after the last gift.
    const hasLine = !!des && (page !== Page.Sign || GameData.NewbieData.nowDay < SIGN_DAYS);
    this.banner.picture = `images/windows/weekAct/newPlayer_banner_${page + 1}`;
    this.title.text = inOneLine(t(title));
    this.strip.active = hasLine;
    if (hasLine) this.des.text = `<b>${t(des)}</b>`;
    this.sign.node.active = page === Page.Sign;
    this.challenge.node.active = page === Page.Seven;
    this.gifts.node.active = !!gifts;
    // Picking this tab goes back to the day that open chooses. The sign page needs no such call,
    // as it draws when it is enabled.
    if (page === Page.Seven) this.challenge.open();
    if (gifts) this.gifts.setDataProviderDelay(gifts());
    this.drawDots();
  }

  /**
   * Same page, new figures: the gifts are built afresh, so a chapter gift just claimed moves to
   * the end.
   */
  private refresh(): void {
    const { gifts } = tabs[this.page];
    if (gifts) this.gifts.refreshItems(gifts());
    this.drawDots();
  }

  private drawDots(): void {
    // The open page has no dot, and its hasDot is not even asked.
    for (const page of pages) this.tabs.setDot(page, page !== this.page && tabs[page].hasDot());
  }
}

export default prefab(
  NewPlayerActView,
  <node left={0} right={0} top={0} bottom={0}>
    <Scenery picture="images/windows/weekAct/newcomer" />
    <node left={0} right={0} top={14} bottom={0} with={<ScreenFit />}>
      <CoinRow bind="coins" />
      <Sprite bind="banner" width={710} height={220} top={66} centerX={0}>
        <Heading bind="title" size={40} left={26} top={20} width={350} height={56} align="left" />
        <Sprite picture={pictures.pill} left={22} top={86} width={320} height={42}>
          <Heading bind="remainLab" font="text" size={21} width={296} height={32} />
        </Sprite>
        <Sprite
          bindNode="strip"
          picture={pictures.white}
          color={colors.cream}
          left={10}
          right={10}
          bottom={10}
          height={50}
        >
          <RichText bind="des" fontSize={22} color={colors.ink} maxWidth={676} />
        </Sprite>
      </Sprite>
      <TabBar bind="tabs" names={pages.map((page) => tabs[page].name)} width={710} top={298} centerX={0} />
      <NewPlayerActSignNode bind="sign" left={0} right={0} top={386} bottom={0} />
      <NewPlayerActChallengeNode bind="challenge" left={0} right={0} top={386} bottom={0} />
      <node
        left={20}
        right={20}
        top={382}
        bottom={0}
        with={<BaseList bind="gifts" item={NewPlayerActGiftItem} spacing={12} top={8} bottom={20} />}
      />
    </node>
  </node>,
);
