/*
 * Presents the hall's guests, one at a time, with figure, artifact and talents. onOpen fills the
 * row of heads once, marking which are locked, and picks the guest of the current linkageId;
 * drawHero then draws whoever is chosen. A click on an unlocked head changes the chosen index and
 * draws again. Heads, guestHeroes() and the list of unlocked heroes are matched by index, so their
 * order must agree.
 */
import { BaseView } from '../../../base/BaseView';
import { getQualityNameColor } from '../../../common/attributes';
import { HeroFigure } from '../../../common/HeroFigure';
import { Dialog, Heading, Panel, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import type { LinkageChallengeInfo } from '../../../data/state';
import { Label, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { ETERNAL } from '../../hero/artifact/ArtifactCtl';
import { HeroTalents } from '../../hero/HeroTalents';
import { GUESTS, guestHeroes } from './fair';

/** What the guests of the Challenge Hall are able to do. */
export class LKBossInfoView extends BaseView<LinkageChallengeInfo> {
  heads!: Node;
  nameLab!: Label;
  occuIcon!: Sprite;
  figure!: HeroFigure;
  artifactBg!: Sprite;
  artifactIcon!: Sprite;
  talents!: HeroTalents;
  /**
   * Index into guestHeroes() and into the heads, counted from 0.
   */
  private chosen = 0;

  override onOpen(): void {
    const { heroes, nextUnlockTime, linkageId } = this.data;
    // linkageId counts from 1, so 3 gives index 2. Rounds beyond the number of guests stay with
    // the last one.
    this.chosen = Math.min(linkageId, GUESTS) - 1;
    guestHeroes().forEach((hero, i) => {
      const head = this.heads.children[i]!;
      // The length of heroes tells how many guests are unlocked. With 3 heroes, indexes 0 to 2 are
      // open, index 3 is locked and shows the time left, and those after it show just the lock.
      const isLocked = i >= heroes.length;
      const icon = head.find('icon')!;
      icon.getComponent(Sprite)!.picture = paths.getHeroHeadIcon(hero);
      setGrey(icon, isLocked);
      head.find('lock')!.active = isLocked;
      const time = head.find('time')!;
      // Only the next guest has a time to show; when all are unlocked, no index equals the length
      // and no time appears.
      time.active = i === heroes.length;
      time.getComponent(Label)!.text = formatTime(nextUnlockTime, TimeLabelType.DayOrHour);
    });
    this.drawHero();
  }

  /**
   * Worked out from chosen on each access, so the figure and the artifact view can't refer to
   * different guests.
   */
  private get heroId(): number {
    return guestHeroes()[this.chosen]!;
  }

  private drawHero(): void {
    const { heroId } = this;
    // Goes over all heads, since the one chosen before has to lose its glow and its larger scale.
    for (const [i, head] of this.heads.children.entries()) {
      head.find('chosen')!.active = i === this.chosen;
      head.scale = i === this.chosen ? 1.16 : 1;
    }
    const hero = DataProxy.getHeroCfgById(heroId)!;
    this.nameLab.text = t(hero.name);
    this.nameLab.node.color = getQualityNameColor(hero.quality);
    this.occuIcon.picture = paths.getHeroOccuIcon(hero.heroType);
    this.figure.heroId = heroId;
    // The background and the talents take the same ETERNAL level, so artifact and talents are
    // shown in the same state.
    this.artifactBg.picture = paths.getArtifactBgIcon(ETERNAL);
    this.artifactIcon.picture = paths.getArtifactBigIcon(heroId);
    this.talents.show(heroId, ETERNAL, true);
  }

  onClickHead(place: string) {
    // The layout passes the index as text, so it is turned into a number before it is compared
    // with chosen.
    const index = Number(place);
    // The guest on show isn't drawn again, which would set up figure and talents for nothing.
    if (index === this.chosen) return false;
    // A locked guest gets a message, and the choice stays as it was.
    if (index >= this.data.heroes.length) Toast.show(t('LK_YXTZ_37'));
    else {
      this.chosen = index;
      this.drawHero();
    }
  }

  onClickSpine(): void {
    this.figure.gesture();
  }

  onClickArtifact(): void {
    ViewManager._ins.showView(ViewType.ArtifactInfoView, { data: { heroId: this.heroId, lkBossPreview: true } });
  }
}

/**
 * onOpen and drawHero look up the parts of a head by the names chosen, icon, lock and time, so
 * these must stay. The heads stand 126 apart with index 2 in the middle: index 0 is at -252.
 */
export default prefab(
  LKBossInfoView,
  <Dialog title="LK_YXTZ_29" width={690} height={1040}>
    <node bindNode="heads" y={396}>
      {Array.from({ length: GUESTS }, (_, i) => (
        <ComButton width={112} height={112} x={(i - 2) * 126} onClick="onClickHead" parameter={`${i}`}>
          <Sprite name="chosen" picture="images/kit/glow_frame" width={148} height={148} />
          <Sprite picture="images/kit/head_frame" width={108} height={108} />
          <Sprite name="icon" width={90} height={90} />
          <Sprite name="lock" picture={pictures.lock} width={44} height={50} />
          <Heading name="time" font="text" size={19} width={120} height={28} y={-62} />
        </ComButton>
      ))}
    </node>
    <Panel kind="inset" width={640} height={400} y={108}>
      <Sprite picture="images/kit/plinth" width={330} height={92} x={-110} y={-130} />
      <HeroFigure bind="figure" x={-110} y={-118} scale={0.72} />
      <ComButton width={260} height={300} x={-110} y={20} pressScale={1} isLockRepeat={false} onClick="onClickSpine" />
      <Sprite bind="occuIcon" width={46} height={46} x={100} y={150} />
      <Words bind="nameLab" font="title" size={32} width={170} height={46} x={216} y={150} align="left" />
      <ComButton width={190} height={190} x={194} y={-10} onClick="onClickArtifact">
        <Sprite bind="artifactBg" width={190} height={190} />
        <Sprite bind="artifactIcon" width={146} height={146} />
      </ComButton>
    </Panel>
    <Words text="LK_YXTZ_30" size={22} width={630} height={34} y={-116} color={colors.inkSoft} />
    <HeroTalents bind="talents" y={-320} />
  </Dialog>,
);
