import { Heading, IconButton } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { pictures } from '../../common/theme';
import { Const } from '../../data/Const';
import type { ERotationBannerType } from '../../data/calendar';
import { DataProxy } from '../../data/DataProxy';
import { Component, type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { openHeroIllustrateView } from '../../manager/openers';
import { playClickSound } from '../../manager/SoundManager';
import { ComButton } from '../../module/exBtn/ComButton';
import { inOneLine, t } from '../../module/i18n/i18n';
import { endsIn } from '../weekAct/EndsIn';
import { eventPicture, eventRows, openEvent } from './events';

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
  private onLeave: ((atOnce?: boolean) => void) | null = null;

  initBanner(type: ERotationBannerType, onClose: (atOnce?: boolean) => void, onPicture: () => void): void {
    this.type = type;
    this.onLeave = onClose;
    const { banner, greeting } = eventRows[type]!;
    const heroId = greeting!.heroId?.() ?? 0;
    const hero = DataProxy.getHeroCfgById(heroId);
    this.picture.picture = eventPicture(type, 'banner_big');
    this.title.text = inOneLine(banner.title());
    this.nameLab.text = hero ? t(hero.name) : (greeting!.name?.() ?? '');
    this.occuIcon.node.active = this.searchBtn.active = !!hero;
    if (hero) this.occuIcon.picture = paths.getHeroOccuIcon(hero.heroType);
    Const.TIME_CLOSE_ROTATION_BIG = STAYS_SECONDS;
    this.schedule(this.setTime, 1);
    this.setTime();
    onPicture();
  }

  private setTime(): void {
    const left = eventRows[this.type]!.banner.left?.() ?? 0;
    const stays = Const.TIME_CLOSE_ROTATION_BIG ?? 0;
    this.timeLab.text = endsIn(left);
    this.closeLab.text = t('XSHD_30', Math.max(0, stays));
    // Whoever comes back to the hub later need not watch it go.
    if (left <= 0 || stays <= 0) this.leave(stays < -1);
  }

  private leave(atOnce = false): void {
    this.unscheduleAll();
    Const.TIME_CLOSE_ROTATION_BIG = 0;
    this.onLeave?.(atOnce);
    this.onLeave = null;
  }

  onClickCloseBanner(): void {
    playClickSound();
    this.leave();
  }

  onClickSearch(): void {
    playClickSound();
    openHeroIllustrateView(eventRows[this.type]!.greeting!.heroId!());
  }

  onClickBanner(): void {
    playClickSound();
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
    <Sprite picture={pictures.pill} right={12} bottom={14} width={150} height={32}>
      <Heading bind="closeLab" font="text" size={18} width={136} height={28} />
    </Sprite>
    <IconButton picture={pictures.close} width={52} height={52} right={-10} top={-14} onClick="onClickCloseBanner" />
  </ComButton>,
);
