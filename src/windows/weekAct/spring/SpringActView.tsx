/*
 * Shows the carnival as four tabs over one shared header with coins, countdown, banner and red
 * dots. `choose` is the centre: it stores the tab's index, switches the pages and redraws the
 * header from that tab's entry in `tabs`. Resource and dot events redraw just the coins or the
 * dots, and a timer redraws the countdown every second. The pages fill themselves when enabled, so
 * `onOpen` has to switch them all off before it chooses the first.
 */
import { EventCenter } from '../../../base/EventCenter';
import { LivePart } from '../../../base/LivePart';
import { type CoinRecord, CoinRow } from '../../../common/CommonCoinNeedItem';
import { Heading, Scenery } from '../../../common/kit';
import { ScreenFit } from '../../../common/ScreenFit';
import { TabBar } from '../../../common/TabBar';
import { pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { MusicType, ResourceType } from '../../../data/GameEnum';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { SoundManager } from '../../../manager/SoundManager';
import type { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import type { TextKey } from '../../../module/i18n/TextKey';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import type { EventPage } from '../../rotateActivity/events';
import { carnivalDots } from './carnival';
import { SpringExchangeNode } from './SpringExchangeNode';
import { SpringGiftNode } from './SpringGiftNode';
import { SpringShopNode } from './SpringShopNode';
import { SpringWishNode } from './SpringWishNode';

/**
 * What the shared header shows for one page. `coins` are added to the diamonds, which every tab
 * shows, and both functions are called at each redraw, so they follow the current state.
 */
interface Tab {
  name: TextKey;
  about?: TextKey;
  hasDot?: () => boolean;
  coins?: () => string[];
}

const ONE_DAY = 86_400;
/**
 * Index of the daily gifts in `tabs`; it has to follow if the tabs are reordered.
 */
const WELFARE = 2;

const tabs: readonly Tab[] = [
  { name: 'CRSD_INFO_6', hasDot: carnivalDots.wish, coins: () => [ResourceType.LuckyCoin] },
  { name: 'CRSD_INFO_3', about: 'CRSD_INFO_26' },
  { name: 'CRSD_INFO_4', about: 'CRSD_INFO_29', hasDot: carnivalDots.gift },
  {
    name: 'CRSD_INFO_5',
    hasDot: carnivalDots.shop,
    // Star diamonds are listed only while the player owns some, so spending the last one removes
    // the entry at the next redraw.
    coins: () => (DataProxy.getResourceCnt(ResourceType.StarDiamond) > 0 ? [ResourceType.StarDiamond] : []),
  },
];

/** The spring carnival: a wishing pool, an exchange, gifts for the day's spending, and packs. */
export class SpringActView extends LivePart implements EventPage {
  tabs!: TabBar;
  coins!: BaseContent<CoinRecord>;
  banner!: Sprite;
  title!: Label;
  about!: Label;
  timeLab!: Label;
  wish!: Node;
  exchange!: Node;
  gift!: Node;
  shop!: Node;
  private chosen = 0;

  protected override events() {
    return { [EventConst.UPDATE_RESOURCE]: this.drawCoins, [EventConst.UPDATE_DOT]: this.drawDots };
  }

  override onEnable(): void {
    // The timer only redraws: `drawTime` reads the remaining seconds from the state and doesn't
    // lower them itself.
    this.schedule(this.drawTime, 1);
    SoundManager._ins.changeBGM(MusicType.Spring);
  }

  override onDisable(): void {
    this.unscheduleAll();
    SoundManager._ins.changeBGM(MusicType.Main);
  }

  onOpen(): void {
    this.tabs.choose(0);
    // Without this a page still active from last time would stay active through `choose(0)` and
    // never be enabled anew, which is when its list is filled.
    for (const page of this.pages) page.active = false;
    this.choose(0);
  }

  renew(): void {
    // The gift page listens to the first event and the shop page to the second; both then redraw
    // from the current state.
    for (const event of [EventConst.SPRING_GIFT_UPDATE, EventConst.WEEKACT_UPDATE_VIEW]) {
      EventCenter.dispatchEvent(event);
    }
    this.drawDots();
    this.drawTime();
  }

  private get pages(): Node[] {
    // Same order as `tabs`, because one index serves both.
    return [this.wish, this.exchange, this.gift, this.shop];
  }

  choose(index: number): void {
    // Set first, because the three draw methods below read it.
    this.chosen = index;
    this.pages.forEach((page, i) => {
      page.active = i === index;
    });
    const { name, about } = tabs[index]!;
    // The wishing pool has no banner: its page begins at 208, where the banner would be, while the
    // others begin at 418 beneath it. Title and description sit inside the banner and vanish with
    // it.
    this.banner.node.active = index > 0;
    if (index > 0) this.banner.picture = `images/windows/weekAct/banner_sprine_${index}`;
    this.title.text = t(name);
    this.about.text = about ? t(about) : '';
    this.drawCoins();
    this.drawDots();
    this.drawTime();
  }

  private drawCoins(): void {
    const types = [ResourceType.Diamond, ...(tabs[this.chosen]!.coins?.() ?? [])];
    this.coins.setData(types.map((type) => ({ type, num: 0 })));
  }

  private drawDots(): void {
    tabs.forEach(({ hasDot }, i) => {
      // The open tab shows no dot, even if something waits there; the dot returns once another tab
      // is chosen.
      this.tabs.setDot(i, i !== this.chosen && !!hasDot?.());
    });
  }

  /** The gifts count the day, everything else the carnival. */
  private drawTime(): void {
    // With 90,000 seconds of carnival and 7,200 until the reset, the gift tab counts down two
    // hours and the other tabs 25. Below one day of carnival the gift tab takes the common wording
    // but still counts to the reset. Values under zero are shown as zero.
    const { springValid, resetCountdown } = GameData.SpringData;
    const isDaily = this.chosen === WELFARE;
    const left = Math.max(0, isDaily ? resetCountdown : springValid);
    const key = isDaily && springValid >= ONE_DAY ? 'CRSD_INFO_48' : 'CRSD_INFO_9';
    this.timeLab.text = t(key, formatTime(left, TimeLabelType.HMS));
  }
}

export default prefab(
  SpringActView,
  <node left={0} right={0} top={0} bottom={0}>
    <Scenery picture="images/windows/weekAct/spring" />
    <node left={0} right={0} top={14} bottom={0} with={<ScreenFit />}>
      <CoinRow bind="coins" />
      <TabBar bind="tabs" names={tabs.map(({ name }) => name)} width={710} top={66} centerX={0} onPick="choose" />
      <Sprite picture={pictures.pill} width={420} height={48} top={150} centerX={0}>
        <Heading bind="timeLab" font="text" size={23} width={390} height={34} />
      </Sprite>
      <Sprite bind="banner" width={710} height={200} top={208} centerX={0}>
        <Heading bind="title" size={40} width={420} height={56} left={26} top={30} align="left" />
        <Heading
          bind="about"
          font="text"
          size={20}
          width={388}
          height={84}
          left={26}
          bottom={22}
          align="left"
          fit="shrinkWrap"
        />
      </Sprite>
      <SpringWishNode bindNode="wish" left={0} right={0} top={208} bottom={0} />
      <SpringExchangeNode bindNode="exchange" left={0} right={0} top={418} bottom={0} />
      <SpringGiftNode bindNode="gift" left={0} right={0} top={418} bottom={0} />
      <SpringShopNode bindNode="shop" left={0} right={0} top={418} bottom={0} />
    </node>
  </node>,
);
