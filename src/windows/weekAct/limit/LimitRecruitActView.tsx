/*
 * Holds the four pages of a hero's visit under one tab bar and shows one at a time. initPage is
 * where the ways of changing page meet: it switches the nodes, opens the page, and then updates
 * coins and dots for it. visitor remembers whose visit is on screen, so that a new hero starts
 * everything over at the first tab, while the same hero leaves the player where they were. The
 * trial's data is asked for here and reaches its page by an event.
 */
import { LivePart } from '../../../base/LivePart';
import { type CoinRecord, CoinRow } from '../../../common/CommonCoinNeedItem';
import { Scenery } from '../../../common/kit';
import { ScreenFit } from '../../../common/ScreenFit';
import { TabBar } from '../../../common/TabBar';
import { EventConst } from '../../../data/EventConst';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { prefab } from '../../../engine';
import { act } from '../../../manager/act';
import type { BaseContent } from '../../../module/exList/BaseContent';
import type { EventPage } from '../../rotateActivity/events';
import { LimitGiftPage } from './LimitGiftPage';
import { LimitRecruitBossView } from './LimitRecruitBossView';
import { LimitRecruitFundView } from './LimitRecruitFundView';
import { LimitRecruitHeroView } from './LimitRecruitHeroView';
import { visitDots, visitorId } from './visit';

/**
 * The values are positions, 0 to 3. pages, names and dots are read by the same index, so a new
 * page has to go into the same place in all of them.
 */
export enum ELimitRecruitBannerType {
  LimitRecruitHero,
  LimitRecruitBoss,
  LimitRecruitFund,
  LimitRecruitGift,
}

const names = ['UI_SUMMON_22', 'UI_SUMMON_49', 'UI_SUMMON_45', 'UI_SUMMON_50'] as const;
/**
 * The draws page has no dot of its own. The others are functions, asked again at each update.
 */
const dots = [() => false, visitDots.trial, visitDots.fund, visitDots.packs];

/** A hero has come to town: draws, a trial, a star fund and packs. */
export class LimitRecruitActView extends LivePart implements EventPage {
  tabs!: TabBar;
  coins!: BaseContent<CoinRecord>;
  draws!: LimitRecruitHeroView;
  boss!: LimitRecruitBossView;
  fund!: LimitRecruitFundView;
  packs!: LimitGiftPage;
  private shown = ELimitRecruitBannerType.LimitRecruitHero;
  private visitor = 0;

  protected override events() {
    return {
      [EventConst.UPDATE_DOT]: this.updateDot,
      [EventConst.UPDATE_RESOURCE]: this.updateCoin,
      [EventConst.REFRESH_LIMITACTPAGE]: this.changePage,
      [EventConst.REFRESH_ROTATIONBANNER]: this.greet,
    };
  }

  /**
   * Coming back to the whole view lets the trial's heroes take new places the next time that page
   * opens. Changing tabs does not, as the trial page clears the flag itself.
   */
  override onEnable(): void {
    this.boss.isFresh = true;
  }

  /** Another hero has come to town. */
  private greet(): void {
    // The event also comes when the visitor has stayed the same; the page then remains as it is.
    if (this.visitor !== visitorId()) this.onOpen();
  }

  /**
   * For the same visitor the open tab is drawn again and the trial is asked for quietly. For
   * another one the view starts over at the first tab.
   */
  renew(): void {
    if (this.visitor !== visitorId()) this.onOpen();
    else {
      this.initPage(this.shown);
      this.askTrial(true);
    }
  }

  /** The trial and the star fund have a state of their own. */
  private askTrial(quiet = false): void {
    // The answer is not handled here: the event makes the trial page redraw itself from GameData.
    act(this, { post: ServerMsg.trial_show, event: EventConst.REFRESH_LIMITBOSSVIEW, quiet });
  }

  onOpen(): void {
    this.visitor = visitorId();
    this.tabs.choose(0);
    this.initPage(ELimitRecruitBannerType.LimitRecruitHero);
  }

  private get pages() {
    return [this.draws, this.boss, this.fund, this.packs];
  }

  /**
   * Also called by the tab bar, which names it in the layout and passes the tab's index.
   */
  initPage(index: ELimitRecruitBannerType): void {
    // Set before anything else, since updateCoin and updateDot below go by it.
    this.shown = index;
    this.pages.forEach(({ node }, i) => {
      node.active = i === index;
    });
    // Comes after the switch of nodes, so the page is active when it opens.
    this.pages[index]!.onOpen();
    // The trial page has already opened with the data at hand; the answer then brings it up to
    // date.
    if (index === ELimitRecruitBannerType.LimitRecruitBoss) this.askTrial();
    this.updateCoin();
    this.updateDot();
  }

  private changePage(index: ELimitRecruitBannerType): void {
    // A request for the page already open does not open it a second time.
    if (index === this.shown) return;
    this.tabs.choose(index);
    this.initPage(index);
  }

  private updateCoin(): void {
    // On the packs tab the coins are shown with isNeedAdd off.
    const isNeedAdd = this.shown !== ELimitRecruitBannerType.LimitRecruitGift;
    this.coins.setData([ResourceType.Diamond, ResourceType.LimitRoll].map((type) => ({ type, num: 0, isNeedAdd })));
  }

  private updateDot(): void {
    dots.forEach((isOn, i) => {
      // The open tab shows no dot even if something waits there. Leaving it runs this again
      // through initPage, and the dot can appear.
      this.tabs.setDot(i, i !== this.shown && isOn());
    });
  }
}

export default prefab(
  LimitRecruitActView,
  <node left={0} right={0} top={0} bottom={0}>
    <Scenery picture="images/windows/weekAct/visit" />
    <node left={0} right={0} top={14} bottom={0} with={<ScreenFit />}>
      <CoinRow bind="coins" />
      <TabBar bind="tabs" names={names} width={714} top={66} centerX={0} onPick="initPage" />
      <LimitRecruitHeroView bind="draws" left={0} right={0} top={150} bottom={0} />
      <LimitRecruitBossView bind="boss" left={0} right={0} top={150} bottom={0} />
      <LimitRecruitFundView bind="fund" left={0} right={0} top={150} bottom={0} />
      <LimitGiftPage bind="packs" left={0} right={0} top={150} bottom={0} />
    </node>
  </node>,
);
