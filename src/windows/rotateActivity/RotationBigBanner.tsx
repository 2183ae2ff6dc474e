/*
 * Shows one event large on the hub, with its title, hero or name, time left and a countdown to its
 * own end. The hub starts it through initBanner and is told through onClose when it goes. A tick
 * each second lowers stays, redraws the texts and leaves when either the event or the stay has run
 * out; the close button and a tap on the banner end in the same leave.
 */
import { Heading, IconButton } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { pictures } from '../../common/theme';
import type { ERotationBannerType } from '../../data/calendar';
import { DataProxy } from '../../data/DataProxy';
import { Component, type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { openHeroIllustrateView } from '../../manager/openers';
import { ViewManager } from '../../manager/ViewManager';
import { ComButton } from '../../module/exBtn/ComButton';
import { inOneLine, t } from '../../module/i18n/i18n';
import { endsIn } from '../weekAct/EndsIn';
import { eventPicture, eventRows, openEvent } from './events';

/**
 * With the anchor at 0.24, 115.2 of the 480 lie to the left of the node's position and 364.8 to
 * the right.
 */
const SIZE = { width: 480, height: 172 };
/** Its place on the hub is that of the small banners: it grows to the right from there. */
const ANCHOR = 0.24;

const STAYS_SECONDS = 5;

/** Greets the player with the newest event for a few seconds. */
export class RotationBigBanner extends Component {
  picture!: Sprite;
  title!: Label;
  nameLab!: Label;
  occuIcon!: Sprite;
  searchBtn!: Node;
  timeLab!: Label;
  closeLab!: Label;
  private type!: ERotationBannerType;
  private stays = STAYS_SECONDS;
  private onLeave: ((atOnce?: boolean) => void) | null = null;

  initBanner(type: ERotationBannerType, onClose: (atOnce?: boolean) => void, onPicture: () => void): void {
    // Must be set first, since the hero getter, left and draw look up their row by it.
    this.type = type;
    this.onLeave = onClose;
    const { hero } = this;
    // Set before the picture, so that the callback is in place by the time the picture arrives.
    this.picture.onPicture = onPicture;
    this.picture.picture = eventPicture(type, 'banner_big');
    // An event without a hero has nothing to look up, so both go; onClickSearch relies on this
    // when it calls heroId unchecked.
    this.occuIcon.node.active = this.searchBtn.active = !!hero;
    if (hero) this.occuIcon.picture = paths.getHeroOccuIcon(hero.heroType);
    this.stays = STAYS_SECONDS;
    this.schedule(this.tick, 1);
    this.draw();
  }

  /** Behind other windows nobody can read it, and it waits. */
  private tick(): void {
    // With no window open, the label counts 5, 4, 3, 2, 1, 0 and the fifth tick leaves.
    if (!ViewManager._ins.isHasViewShow()) this.stays--;
    this.draw();
    // An event that ends closes the banner even while other windows hold the countdown.
    if (this.left <= 0 || this.stays <= 0) this.leave();
  }

  /**
   * A row without a time of its own counts as 0, which makes the first tick leave.
   */
  private get left(): number {
    return eventRows[this.type].banner.left?.() ?? 0;
  }

  private get hero() {
    return DataProxy.getHeroCfgById(eventRows[this.type].greeting!.heroId?.() ?? 0);
  }

  /** Each second, since the language may change behind other windows. */
  private draw(): void {
    const { banner, greeting } = eventRows[this.type];
    this.title.text = inOneLine(banner.title());
    this.nameLab.text = this.hero ? t(this.hero.name) : (greeting!.name?.() ?? '');
    this.timeLab.text = endsIn(this.left);
    this.closeLab.text = t('XSHD_30', this.stays);
  }

  /**
   * Stops the ticking and clears the callback, so a second call has nobody left to tell.
   */
  private leave(atOnce = false): void {
    this.unscheduleAll();
    this.onLeave?.(atOnce);
    this.onLeave = null;
  }

  onClickCloseBanner(): void {
    this.leave();
  }

  onClickSearch(): void {
    openHeroIllustrateView(eventRows[this.type].greeting!.heroId!());
  }

  /**
   * The hub is told first, with atOnce set, and then the event opens; type stays readable after
   * leaving.
   */
  onClickBanner(): void {
    this.leave(true);
    openEvent(this.type);
  }
}

export default prefab(
  RotationBigBanner,
  <ComButton {...SIZE} anchorX={ANCHOR} onClick="onClickBanner" pressScale={0.98}>
    <Sprite bind="picture" left={0} right={0} top={0} bottom={0} />
    <Heading bind="title" size={34} left={22} top={14} width={280} height={46} align="left" />
    <Layout direction="row" justify="start" left={22} top={62} width={320} height={48} spacing={8}>
      <Sprite bind="occuIcon" width={34} height={34} />
      <Heading bind="nameLab" size={24} height={34} />
      <IconButton bindNode="searchBtn" picture={pictures.help} width={44} height={44} onClick="onClickSearch" />
    </Layout>
    <Heading bind="timeLab" font="text" size={20} left={22} bottom={18} width={290} height={30} align="left" />
    <Sprite picture={pictures.pill} right={20} bottom={-16} width={140} height={30}>
      <Heading bind="closeLab" font="text" size={17} width={128} height={26} />
    </Sprite>
    <IconButton picture={pictures.close} width={52} height={52} right={-10} top={-14} onClick="onClickCloseBanner" />
  </ComButton>,
);
