/*
 * Runs the hero screen: three tabs along the bottom, and on the heroes' tab a menu of panels about
 * one chosen hero, with a strip or a grid of heroes to choose from. setView picks the tab, and
 * from then on the chosen id decides what header, panel and list show. Pages and two of the panels
 * are fetched on first use, so the code checks after the wait whether the player still wants them.
 * News about heroes comes in through updateView, which renews the records before it redraws.
 */
import { BaseView } from '../../base/BaseView';
import { setHeroQualityLabel } from '../../common/attributes';
import { BackButton, Backdrop, Heading, IconButton, NewBadge, RedDot, TextButton, Words } from '../../common/kit';
import { OccupationBar } from '../../common/OccupationBar';
import { paths } from '../../common/picturePaths';
import { ScreenFit } from '../../common/ScreenFit';
import { StarRow } from '../../common/StarRow';
import { TabBar } from '../../common/TabBar';
import { tellLoadFailure } from '../../common/tellLoadFailure';
import { pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { EHeroMenuType, EHeroType } from '../../data/GameEnum';
import { Global } from '../../data/Global';
import { GuideEventType, GuideFirstStep } from '../../data/guide';
import type { HeroRecord } from '../../data/state';
import { bring, type Component, type Label, type Node, prefab, Skeleton, Sprite, TouchStop } from '../../engine';
import { features } from '../../manager/features';
import { leaveHub, returnToHub } from '../../manager/openers';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { arrive, nudge } from '../../module/motion';
import { isShowMenuArtifactDot } from './artifact/ArtifactCtl';
import type { HeroEmblemInfoNode } from './HeroEmblemInfoNode';
import { HeroListItem, type RosterRecord } from './HeroListItem';
import type { HeroPanel } from './HeroPanel';
import { HeroPropInfoNode } from './HeroPropInfoNode';
import { HeroTalentInfoNode } from './HeroTalentInfoNode';
import { rosterOf, sortedHeroes } from './roster';

/** Pages and menus that are loaded when the player first asks for them. */
const pagePrefabs = {
  [EHeroType.Illustrated]: 'windows/hero/HeroIllustrateNode',
  [EHeroType.Statue]: 'windows/statue/StatuePage',
};
/**
 * Info and Talent have no path: they are part of the prefab, and initMenuToggle takes a menu
 * without a path as being there already.
 */
const menuPrefabs: Partial<Record<EHeroMenuType, string>> = {
  [EHeroMenuType.Glyphs]: 'windows/hero/HeroEmblemInfoNode',
  [EHeroMenuType.Artifact]: 'windows/hero/artifact/ArtifactInfoNode',
};
/**
 * From this many heroes ready for a star the button for raising them together appears.
 */
const BATCH_HEROES = 3;
/** The list that takes over gives way for a moment. */
const DIP = 20;
/** Five heroes fill the strip. */
const STRIP_GAP = -14;
const menuNames = ['UI_HERO_4', 'SKILL_MC_888', 'DW_INFO_1', 'UI_STANDARD_45'] as const;
/**
 * The index of a name is also the tab number its button passes on as text.
 */
const tabNames = ['UI_HERO_1', 'UI_HERO_5', 'DX__INFO_1'] as const;

interface HeroViewData {
  type?: EHeroType;
  menu?: EHeroMenuType;
  toHeroId?: number;
}
/**
 * A page beside the heroes. It is kept once fetched, and initView runs again each time its tab is
 * opened.
 */
interface Page extends Component {
  /** Calls back when it has nothing to show. */
  initView(onMissing: () => void): void;
}

/** Where the player sees his heroes and raises them. */
export class HeroView extends BaseView<HeroViewData | undefined> {
  topNode!: Node;
  bottomNode!: Node;
  infoNode!: Node;
  pageNode!: Node;
  nameLab!: Label;
  occuLab!: Label;
  stars!: StarRow;
  qualityBg!: Sprite;
  qualityLab!: Label;
  propNode!: HeroPropInfoNode;
  talentNode!: HeroTalentInfoNode;
  strip!: Node;
  hBaseList!: BaseList<RosterRecord>;
  grid!: Node;
  dBaseList!: BaseList<RosterRecord>;
  btnStarUp!: Node;
  btnClose!: ComButton;
  menus!: TabBar;
  tab0!: Sprite;
  tab1!: Sprite;
  tab2!: Sprite;
  redIllustrate!: Node;
  redStatue!: Node;
  tipGlyphsUnlock!: Node;
  starUpSpine!: Skeleton;
  occupations!: OccupationBar;
  /** The rune panel, for the tutorial. */
  emblemNode: HeroEmblemInfoNode | null = null;
  /**
   * The menu in _menuToggleIdx must have its panel in here, as it is read without a check. onOpen
   * puts in the first two, addPanel the others.
   */
  private panels = new Map<EHeroMenuType, HeroPanel>();
  private pages = new Map<EHeroType, Page>();
  /**
   * The player's heroes in the order of the last sorting. The chosen hero is looked up here by id,
   * so a replaced record is picked up by itself.
   */
  private _heroDatas: HeroRecord[] = [];
  /**
   * 0 as long as there is nobody to choose.
   */
  private _checkId = 0;
  /**
   * Applies to the grid alone; the strip passes 0 whatever stands here.
   */
  private _checkOccu = 0;
  /**
   * The menu that is really open, unlike wantedMenu, which may be ahead of it.
   */
  private _menuToggleIdx = EHeroMenuType.Info;
  /** The menu asked for last; its panel may still be on its way. */
  private wantedMenu = EHeroMenuType.Info;
  private _isDexList = false;
  /**
   * -1 is no tab, so the first setView is not taken for a repeat.
   */
  private _Last: EHeroType | -1 = -1;
  /**
   * Comes with each roster; it decides whether the button shows and is what the button hands to
   * its window.
   */
  private _canStarUpList: number[] = [];

  protected override events() {
    return {
      [EventConst.HERO_VIEW_CHECK_HERO]: this.checkHeroId,
      [EventConst.HERO_VIEW_UPDATE]: this.updateView,
      [EventConst.UPDATE_DOT]: this.updateDot,
      [EventConst.HERO_VIEW_CHANGE_GLYPHS_UNLOCK_TIP]: this.showGlyphsTip,
      [EventConst.HERO_STAR_UP_EFFECT]: this.showStarUp,
      [EventConst.UPDATE_START_ONCE_SHOW]: this.showStarUpBtn,
      [EventConst.HERO_REPLACE]: this.replaced,
    };
  }

  override onOpen(): void {
    // Has to come before setView, which goes on to fill the panel of the current menu.
    this.panels.set(EHeroMenuType.Info, this.propNode).set(EHeroMenuType.Talent, this.talentNode);
    this.starUpSpine.node.active = false;
    this.tipGlyphsUnlock.active = false;
    this.tab1.node.active = !Global.isAudit;
    const { type = EHeroType.Hero, menu = EHeroMenuType.Info } = this.data ?? {};
    this._menuToggleIdx = EHeroMenuType.Info;
    this.setView(type);
    // No toast here if the menu is locked: addPanel fetches the panel, finds the lock and leaves
    // Info open.
    if (type === EHeroType.Hero && menu !== EHeroMenuType.Info) this.initMenuToggle(menu, false);
    leaveHub();
    this.enter();
  }

  override onClose(): void {
    returnToHub();
  }

  /** Bars and figure come in; the tutorial goes on once they stand. */
  private enter(): void {
    // What moves on a hidden page never arrives.
    if (!this.infoNode.active || this._menuToggleIdx !== EHeroMenuType.Info) {
      // Without the bars' animation no onEnd would come, so the tutorial is started directly.
      this.initGuide();
      return;
    }
    arrive(this.topNode, { y: 170 }, 0.5, { onEnd: () => this.initGuide() });
    arrive(this.bottomNode, { y: -100 }, 0.3, { delay: 0.2 });
    nudge(this.strip, { y: -DIP });
    this.propNode.enter();
  }

  /** All heroes in their grid take the lower half. */
  override onResize(): void {
    // The check covers a resize before the grid is bound. A screen 1334 high gives 667, the height
    // the prefab starts with.
    if (this.grid) this.grid.height = this.node.height / 2;
  }

  private get hero(): HeroRecord | undefined {
    return this._heroDatas.find(({ uuid }) => uuid === this._checkId);
  }

  // Tabs

  onClickToggle(tab: string): void {
    this.showGlyphsTip(false);
    this.setView(Number(tab));
  }

  setView(tab: EHeroType): void {
    // Also why goBack moves to the heroes after a failure: with the failed tab still current,
    // another tap on it would end here.
    if (tab === this._Last) return;
    this._Last = tab;
    // Sorted first, because heroAskedFor searches this list.
    this._heroDatas = sortedHeroes();
    // The hero asked for, else the first in order, else 0. The request is used up by the first
    // call, so a later change of tab goes back to the first hero.
    this._checkId = this.heroAskedFor() ?? this._heroDatas[0]?.uuid ?? 0;
    [this.tab0, this.tab1, this.tab2].forEach((sprite, i) => {
      sprite.picture = i === tab ? pictures.tabOn : pictures.tabOff;
    });
    this.infoNode.active = tab === EHeroType.Hero;
    // Covers the pages already fetched; one still on its way is dealt with in openPage.
    for (const [type, page] of this.pages) page.node.active = type === tab;
    if (tab === EHeroType.Hero) {
      // Back to the strip, even if the grid was open when the player left the tab.
      this.showList(false);
      this.fillMenu(true);
      this.drawHeader();
    } else {
      void this.openPage(tab, pagePrefabs[tab]);
      // For the heroes drawHeader does this; the other tabs have no header to draw.
      this.updateDot();
    }
  }

  /** A page or a menu of the screen, for which the player waits; null when it cannot be had. */
  private async fetch<Part extends Component>(path: string): Promise<Part | null> {
    const stopWaiting = ViewManager._ins.awaiting.take(this);
    const part = await bring<Part>(path).catch(() => null);
    // Reached after a failure too, since the catch turns it into null; otherwise the screen would
    // go on waiting.
    stopWaiting();
    if (!part) tellLoadFailure(false);
    return part;
  }

  private async openPage(tab: EHeroType, path: string): Promise<void> {
    const page = this.pages.get(tab) ?? (await this.fetch<Page>(path));
    // During the wait the window may have closed or the player may have changed tabs. The page is
    // then not kept, and the next visit fetches it again.
    if (!this.isValid || this._Last !== tab) return;
    // From the heroes the player can ask for the page again.
    const goBack = () => this._Last === tab && this.setView(EHeroType.Hero);
    if (!page) {
      goBack();
      return;
    }
    // Leaving and coming back during the wait starts two fetches for one tab. The first page to
    // arrive is kept, and the second call merely runs initView on the kept one.
    if (!this.pages.has(tab)) {
      this.pages.set(tab, page);
      this.pageNode.addChild(page.node);
    }
    // goBack may be called long afterwards; it does nothing once the player is on another tab.
    this.pages.get(tab)!.initView(goBack);
  }

  // The chosen hero

  /** Whoever opened the screen may have named a hero; he is chosen once. */
  private heroAskedFor(): number | undefined {
    const id = this.data?.toHeroId;
    // Written as a copy, so the opener's own object keeps its id, and it works without any data as
    // well.
    this.data = { ...this.data, toHeroId: undefined };
    return this._heroDatas.find(({ uuid }) => uuid === id)?.uuid;
  }

  checkHeroId(id: number): void {
    if (id === this._checkId) return;
    this.showGlyphsTip(false);
    // Set before the redraw, since the roster, the hero getter and the locks all depend on it.
    this._checkId = id;
    this.refreshList();
    this.keepInSight();
    this.fillMenu(false);
    this.drawHeader();
  }

  private drawHeader(): void {
    const { hero } = this;
    const row = hero && DataProxy.getHeroCfgById(hero.uuid);
    // With nobody chosen, or no config row for him, the header stays as it was and the dots are
    // not touched.
    if (!hero || !row) return;
    this.nameLab.text = t(row.name);
    this.occuLab.text = t(row.occupation);
    this.stars.star = hero.s;
    this.qualityBg.picture = paths.getHeroQualityBg(hero.q);
    setHeroQualityLabel(this.qualityLab, hero.q);
    this.updateDot();
  }

  private fillMenu(force: boolean): void {
    const { hero } = this;
    if (!hero) return;
    // The runes may be open when a hero too young for them is chosen. Info then takes over; it has
    // no lock, so the second pass through here fills its panel and the two methods do not call
    // each other endlessly.
    if (this.lockOf(this._menuToggleIdx)) this.initMenuToggle(EHeroMenuType.Info, false);
    else this.panels.get(this._menuToggleIdx)!.initView(hero, force);
  }

  // Menus

  /** What keeps a menu closed, in words. */
  private lockOf(menu: EHeroMenuType): string | null {
    // Null means open. The artifact depends on the team level alone. Runes ask for the team level
    // first and the hero's level second, so a player short of both is told about the team.
    const { artifactLockTeamLevel, glyphsLockTeamLevel, glyphsLockHeroLevel } = DataCfg.constConfig;
    const { roleLevel } = GameData.PlayerData;
    if (menu === EHeroMenuType.Artifact && roleLevel < artifactLockTeamLevel) {
      return t('UI_STANDARD_72', artifactLockTeamLevel);
    }
    if (menu !== EHeroMenuType.Glyphs) return null;
    if (roleLevel < glyphsLockTeamLevel) return t('UI_STANDARD_72', glyphsLockTeamLevel);
    // Nobody chosen counts as level 0.
    return (this.hero?.l ?? 0) < glyphsLockHeroLevel ? t('UI_STANDARD_14', glyphsLockHeroLevel) : null;
  }

  onClickToggleMenu(target: EHeroMenuType): boolean {
    this.showGlyphsTip(false);
    const lock = this.lockOf(target);
    if (lock) Toast.show(lock);
    else this.initMenuToggle(target, true);
    // False for a locked menu, and also for one whose panel is still being fetched; in that case
    // initMenuToggle moves the tab bar itself once the panel is there.
    return this._menuToggleIdx === target;
  }

  /** The tutorial points at it. */
  get btnGlyphs(): Node | null {
    return this.menus.tabAt(EHeroMenuType.Glyphs);
  }

  private initMenuToggle(target: EHeroMenuType, animate: boolean): void {
    // Noted before the early return, so that addPanel can tell whether the player has picked
    // something else meanwhile.
    this.wantedMenu = target;
    const path = menuPrefabs[target];
    if (path && !this.panels.has(target)) {
      void this.addPanel(target, path, animate);
      return;
    }
    const old = this.panels.get(this._menuToggleIdx)!;
    const next = this.panels.get(target)!;
    // Must change before fillMenu, which fills the panel this names.
    this._menuToggleIdx = target;
    // Both are the same when the open menu is picked again, or when Info is asked for while it
    // stands; hiding it would be wrong then.
    if (old !== next) {
      if (animate) old.actNode(false);
      else old.setShown(false);
    }
    next.setShown(true);
    this.fillMenu(true);
    if (animate) next.actNode(true);
    this.menus.choose(target, animate);
    // A panel that has just been fetched has not been through this yet, and the grid may be open
    // over its lower half.
    this.coverPanels();
    // The menu now open loses its dot, and the one just left may get its own back.
    this.updateDot();
  }

  private async addPanel(target: EHeroMenuType, path: string, animate: boolean): Promise<void> {
    const panel = await this.fetch<HeroPanel>(path);
    // Two taps in a row can fetch the same panel twice; the second copy is dropped here.
    if (!panel || !this.isValid || this.panels.has(target)) return;
    // Hidden before it joins the tree, as it may turn out that nobody wants it now. It stays in
    // the map for the next pick.
    panel.node.active = false;
    // Beside the built-in panels, so it fills the same area between header and menu.
    this.propNode.node.parent!.addChild(panel.node);
    this.panels.set(target, panel);
    if (target === EHeroMenuType.Glyphs) this.emblemNode = panel as HeroEmblemInfoNode;
    // The player may have gone to another menu meanwhile, or to a hero for whom this one is closed.
    if (this.wantedMenu === target && !this.lockOf(target)) this.initMenuToggle(target, animate);
  }

  // Lists

  onClickBtnMenu(way: string): void {
    this.showGlyphsTip(false);
    // 'show' comes from the strip's button and 'hide' from the close button of the grid.
    this.showList(way === 'show');
    if (this._isDexList) nudge(this.grid, { y: DIP });
    else nudge(this.strip, { y: -DIP });
  }

  /** The strip of heroes, or all of them in a grid over the lower half. */
  private showList(asGrid: boolean): void {
    // Set first: the panels, the roster, the star button and keepInSight below all read it.
    this._isDexList = asGrid;
    this.strip.active = !asGrid;
    this.grid.active = asGrid;
    this.coverPanels();
    const { list, canStarUp } = this.roster();
    this._canStarUpList = canStarUp;
    // Just the list on view is filled. The other falls behind until it is shown again and passes
    // through here.
    (asGrid ? this.dBaseList : this.hBaseList).setDataProvider(list);
    this.showStarUpBtn();
    // The list has just been refilled, so the strip jumps instead of gliding; for the grid this
    // does nothing.
    this.keepInSight(0);
  }

  private coverPanels(): void {
    for (const panel of this.panels.values()) panel.lower.active = !this._isDexList;
  }

  private roster() {
    return rosterOf(this._heroDatas, this._checkId, this._isDexList ? this._checkOccu : 0, this._isDexList);
  }

  private refreshList(): void {
    const { list, canStarUp } = this.roster();
    // Renewed with the list, so that showStarUpBtn counts the present state when updateView calls
    // it afterwards.
    this._canStarUpList = canStarUp;
    (this._isDexList ? this.dBaseList : this.hBaseList).refreshItems(list);
  }

  /** The strip goes to the chosen hero unless he can be seen. */
  private keepInSight(seconds = 0.2): void {
    if (this._isDexList) return;
    const { hBaseList } = this;
    // On its way to somebody else the strip would carry him out of sight again.
    hBaseList.scrollView.halt();
    const place = hBaseList.listData.findIndex(({ uuid }) => uuid === this._checkId);
    // -1 means he is not in the strip at all.
    if (place < 0 || hBaseList.isInView(place)) return;
    // Leaves two heroes to his left, which puts him in the middle of the five. Place 9 starts the
    // strip at 7, with the gap as offset; place 1 gives -1, and no offset.
    const first = place - 2;
    hBaseList.scrollToIndex(first, seconds, { x: first > 0 ? STRIP_GAP : 0, y: 0 });
  }

  onClickToggleOccu(occupation: number): void {
    this._checkOccu = occupation;
    this.showList(true);
  }

  /** The strip's cell of a hero; the tutorial points at one. */
  getHListHeroItem(id: number): Node | null {
    // Null also when the hero is in the list but has no cell at the moment.
    return this.hBaseList.items.find((node) => node.getComponent(HeroListItem)!.data.uuid === id) ?? null;
  }

  // News

  private updateView(change?: { id?: number; noFresh?: boolean }): void {
    const fresh = change?.id && DataProxy.getHeroDataById(change.id);
    // News about one owned hero swaps his record and keeps the order, so the strip does not
    // reshuffle under the player's finger. Without an id, or with one he does not own, all are
    // sorted anew.
    this._heroDatas = fresh ? this._heroDatas.map((hero) => (hero.uuid === change.id ? fresh : hero)) : sortedHeroes();
    // On another tab new records are enough: setView redraws everything on the way back.
    if (this._Last !== EHeroType.Hero) return;
    // noFresh spares the panel; header and list are redrawn all the same.
    if (!change?.noFresh) this.fillMenu(true);
    this.drawHeader();
    this.refreshList();
    // Places can change by a new sorting, not by a swapped record.
    if (!fresh) this.keepInSight();
    this.showStarUpBtn();
  }

  private updateDot(): void {
    const { hero } = this;
    // Locks are set again here because they change with the chosen hero as well as with the team
    // level.
    for (const menu of [EHeroMenuType.Glyphs, EHeroMenuType.Artifact]) this.menus.setLocked(menu, !!this.lockOf(menu));
    // A dot calls the player to a menu, so the one he is looking at gets none.
    const elsewhere = (menu: EHeroMenuType) => this._menuToggleIdx !== menu;
    this.menus.setDot(
      EHeroMenuType.Talent,
      elsewhere(EHeroMenuType.Talent) && !!hero && DataProxy.isCanHeroStarUp(hero.uuid, hero.s),
    );
    this.menus.setDot(
      EHeroMenuType.Artifact,
      elsewhere(EHeroMenuType.Artifact) && isShowMenuArtifactDot(this._checkId),
    );
    this.redIllustrate.active = !!GameData.HeroData.illustrateDot;
    const statue = !!GameData.HeroData.statueDot || !!GameData.StarSignData.starSignDot;
    // Two sources share this dot, the statue and the star signs; either is enough.
    this.redStatue.active = statue && this._Last !== EHeroType.Statue;
  }

  private showStarUpBtn(): void {
    const shown = this._canStarUpList.length >= BATCH_HEROES && !!GameData.PlayerData.starUpTip && !this._isDexList;
    const { btnStarUp } = this;
    // Slides in just when it turns from hidden to shown; otherwise each update would play the
    // entrance again.
    if (shown && !btnStarUp.active) arrive(btnStarUp, { x: -260 }, 0.15, { ease: 'sineOut' });
    btnStarUp.active = shown;
  }

  onClickBtnStarUp(): void {
    ViewManager._ins.showView(ViewType.HeroStarUpOnceView, { data: this._canStarUpList });
  }

  private showGlyphsTip(shown: boolean): void {
    // An event without an argument counts as off.
    this.tipGlyphsUnlock.active = !!shown;
  }

  private showStarUp(): void {
    this.starUpSpine.node.active = true;
    // Played once, not in a loop; the callback hides the node again until the next star.
    this.starUpSpine.play('show1', false, () => {
      this.starUpSpine.node.active = false;
    });
    SoundManager._ins.playEffect(SoundType.hero_star_up);
  }

  private replaced(): void {
    this.propNode.upgradePowerEffect();
    this.keepInSight();
  }

  private initGuide(): void {
    const guide = GuideEventType.GuideFirst;
    if (features.isGuideEnd(guide)) return;
    // The tutorial's hero has to stand first in the strip for this step to begin.
    const hasPupil = this.hBaseList.items[0]?.getComponent(HeroListItem)?.data.uuid === 101;
    // Moves the step forwards only; a player who is already further on keeps his place.
    if (features.getGuideStep(guide) < GuideFirstStep.Upgrade_Point && hasPupil) {
      features.setGuideStep(guide, GuideFirstStep.Upgrade_Point);
      features.showGuide(guide, GuideFirstStep.Upgrade_Point);
    }
    if (features.getGuideStep(guide) !== GuideFirstStep.Upgrade_3) return;
    // Held still while the tutorial points into it. The end of the step releases the strip and
    // chooses the hero.
    this.hBaseList.scrollView.scrollLocked = true;
    features.showGuide(guide, GuideFirstStep.Upgrade_3, () => {
      this.hBaseList.scrollView.scrollLocked = false;
      this.checkHeroId(101);
    });
  }

  /**
   * Tied to the close button, while onClose, which returns to the hub, belongs to the closing
   * itself.
   */
  override onClickClose(): void {
    super.onClickClose();
    features.showGuide(GuideEventType.GuideFirst, GuideFirstStep.HeroTeam_1_1);
  }
}

/**
 * The centres lie at -130, 60 and 250, shifted to the right of the back button. The bound names
 * must match the fields tab0 to tab2, which setView repaints by index.
 */
const Tab = ({ index }: { index: number }) => (
  <ComButton
    x={60 + (index - 1) * 190}
    width={180}
    height={84}
    parameter={String(index)}
    onClick="onClickToggle"
    with={<Sprite bind={`tab${index}`} />}
  >
    <Heading text={tabNames[index]} size={28} width={160} height={44} />
    {index === 1 && <NewBadge bindNode="redIllustrate" />}
    {index === 2 && <RedDot bindNode="redStatue" />}
  </ComButton>
);

/**
 * The talent panel starts inactive because Info is the menu at opening. The page area ends 104
 * above the bottom: that is what shows of the bar, 118 high with 14 below the edge.
 */
export default prefab(
  HeroView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop picture="images/kit/hero_window" />
    <node bind="infoNode" left={0} right={0} top={0} bottom={0}>
      <node left={0} right={0} top={150} bottom={410}>
        <HeroPropInfoNode bind="propNode" left={0} right={0} top={0} bottom={0} />
        <HeroTalentInfoNode bind="talentNode" left={0} right={0} top={0} bottom={0} active={false} />
      </node>
      <node bind="topNode" left={0} right={0} top={20} height={130} with={<ScreenFit />}>
        <Sprite picture={pictures.ribbon} width={460} height={96} y={6} />
        <Heading bind="nameLab" size={38} width={330} height={50} y={18} />
        <StarRow bind="stars" y={-22} />
        <Sprite bind="qualityBg" width={120} height={56} x={-298} y={16}>
          <Heading bind="qualityLab" size={24} width={110} height={36} />
        </Sprite>
        <TextButton
          bindNode="btnStarUp"
          text="UI_HERO_40"
          kind="quiet"
          size={22}
          fit="shrinkWrap"
          width={176}
          height={66}
          x={-270}
          y={-88}
          active={false}
          onClick="onClickBtnStarUp"
        />
        <Heading bind="occuLab" font="text" size={24} width={150} height={36} x={292} y={16} />
      </node>
      <node centerX={0} bottom={330} width={720} height={76}>
        <TabBar bind="menus" names={menuNames} width={700} onPick="onClickToggleMenu" />
        <Sprite bindNode="tipGlyphsUnlock" picture={pictures.bubble} width={170} height={64} x={85} y={64}>
          <Words text="LEADER_RANK_28" size={22} width={150} height={36} y={6} />
        </Sprite>
      </node>
      <node bind="strip" left={0} right={0} bottom={112} height={210}>
        <BaseList
          bind="hBaseList"
          item={HeroListItem}
          layoutType="HORIZONTAL"
          spacing={STRIP_GAP}
          width={664}
          height={190}
          x={-38}
        />
        <IconButton picture="images/kit/button_grid" right={9} centerY={0} parameter="show" onClick="onClickBtnMenu" />
      </node>
      <Sprite bindNode="grid" picture={pictures.window} left={0} right={0} bottom={0} height={667} with={<TouchStop />}>
        <OccupationBar bind="occupations" centerX={-30} top={16} onPick="onClickToggleOccu" />
        <IconButton picture={pictures.close} right={18} top={16} parameter="hide" onClick="onClickBtnMenu" />
        <node
          left={8}
          right={8}
          top={94}
          bottom={112}
          with={[
            <BaseList
              bind="dBaseList"
              item={HeroListItem}
              layoutType="GIRD"
              spacingX={-2}
              spacingY={6}
              left={14}
              top={8}
              bottom={16}
            />,
            <ScreenFit fitsTop={false} />,
          ]}
        />
      </Sprite>
    </node>
    <node bind="pageNode" left={0} right={0} top={0} bottom={104} />
    <Sprite
      bindNode="bottomNode"
      picture={pictures.window}
      left={-10}
      right={-10}
      bottom={-14}
      height={118}
      with={<ScreenFit />}
    >
      {[0, 1, 2].map((index) => (
        <Tab index={index} />
      ))}
      <BackButton bind="btnClose" left={26} bottom={30} />
    </Sprite>
    <Skeleton bind="starUpSpine" path="spine/windows/hero/star_up" active={false} />
  </node>,
);
