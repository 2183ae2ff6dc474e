/*
 * Holds the hero page and the artifact page under one tab bar and builds each of them once.
 * `setPage` notes the page as `wanted` and shows it if it is ready; otherwise `build` loads it,
 * asks the server for its data and hands it to `show`, which brings it up only if it is still
 * wanted. The screen stays transparent until its first page is there, and then the other page is
 * built in the background. `mLast` is the page on display.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { BackButton, Backdrop, TextButton } from '../../common/kit';
import { ScreenFit } from '../../common/ScreenFit';
import { TabBar } from '../../common/TabBar';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ERecruitType } from '../../data/GameEnum';
import { GuideEventType, GuideRecruitStep } from '../../data/guide';
import { type GetPath, ServerMsg } from '../../data/ServerMsg';
import { FuncMain, FuncModel, isUnlockFunction } from '../../data/unlock';
import { assets, type Component, instantiate, type Node, painted, prefab, Sprite, TouchStop } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { leaveHub, returnToHub } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import type { HeroRecruitView } from './HeroRecruitView';

export interface RecruitData {
  type?: ERecruitType;
  /** Banner of the hero page. */
  childType?: number;
}

interface Page extends Component {
  init(data?: RecruitData): void;
}

/**
 * For each tab the window to load and the message that fetches its data; `build` needs both to
 * succeed before it creates the page.
 */
const pages: Record<ERecruitType, { prefab: WindowPath; show: GetPath }> = {
  [ERecruitType.Artifact]: { prefab: ViewType.ArtifactRecruitView, show: ServerMsg.summon_artifact_show },
  [ERecruitType.Hero]: { prefab: ViewType.HeroRecruitView, show: ServerMsg.summon_show },
};
const isArtifactOpen = () => isUnlockFunction(FuncModel.Main, FuncMain.ArtifactRecruit);

/** Recruitment of heroes and wishes for artifacts. */
export class RecruitView extends BaseView<RecruitData | undefined> {
  content!: Node;
  tabs!: TabBar;
  eCloseAutoBtn!: Node;
  private built = new Map<ERecruitType, Page>();
  private building = new Set<ERecruitType>();
  /**
   * Stays -1 until a page has been shown since the opening, which is how `show` and `missed`
   * recognise the first one.
   */
  private mLast: ERecruitType | -1 = -1;
  private stopWaiting: (() => void) | null = null;
  private wanted: ERecruitType = ERecruitType.Hero;

  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.updateDot };
  }

  override onOpen(): void {
    const open = isArtifactOpen();
    const first = this.data?.type ?? ERecruitType.Hero;
    this.eCloseAutoBtn.active = false;
    this.tabs.node.active = open;
    // Nothing of the screen is seen before its first page.
    this.node.opacity = 0;
    // Pages stay in `built`, so on another opening the old value could equal the page asked for;
    // `setPage` would then return early and leave the screen transparent.
    this.mLast = -1;
    this.setPage(first === ERecruitType.Artifact && !open ? ERecruitType.Hero : first);
  }

  override onClose(): void {
    returnToHub();
  }

  setPage(type: ERecruitType): void {
    // Noted before anything else, because `show` and `missed` compare with it when a build ends
    // later.
    this.wanted = type;
    if (type === this.mLast) return;
    if (this.built.has(type)) this.show(type);
    else {
      // Takes a wait only if none is held; a second one would overwrite the function that ends the
      // first. If the page is already being built ahead, `build` returns at once and the running
      // build ends the wait.
      this.stopWaiting ??= ViewManager._ins.awaiting.take(this);
      void this.build(type);
    }
  }

  /** Ahead of its time, or because the player waits for it. */
  private async build(type: ERecruitType): Promise<void> {
    if (this.built.has(type) || this.building.has(type)) return;
    this.building.add(type);
    // A failed load becomes null and so takes the same way out as a failed request.
    const page = await assets.prefab(pages[type].prefab).catch(() => null);
    if (!this.isValid) return;
    if (!page) {
      this.missed(type);
      return;
    }
    act(this, {
      get: pages[type].show,
      quiet: true,
      then: async () => {
        const built = instantiate(page) as Page;
        await painted(built.node);
        // The view may have been closed during the wait, so this is asked again after each `await`
        // before anything is touched.
        if (!this.isValid) return;
        this.building.delete(type);
        // Hidden before it is added, or a page built ahead of its time would lie over the one on
        // display.
        built.node.active = false;
        this.content.addChild(built.node);
        // Must be entered before `show`, which takes the page from this map. For a page nobody
        // waits for, `show` returns at once, and the next `setPage` finds it ready.
        this.built.set(type, built);
        this.show(type);
      },
      fail: () => this.missed(type),
    });
  }

  /** The player stays where he is; the next tap asks again. */
  private missed(type: ERecruitType): void {
    // Removing the type is what allows another try. A page that failed in the background ends here
    // without a message; a wanted one reports it, and the view closes if there is no page to stay
    // on.
    this.building.delete(type);
    if (type !== this.wanted) return;
    this.endWaiting();
    Toast.show(t('ERROR_2'));
    if (this.mLast === -1) this.close();
    else this.wanted = this.mLast;
  }

  private endWaiting(): void {
    this.stopWaiting?.();
    this.stopWaiting = null;
  }

  private show(type: ERecruitType): void {
    if (type !== this.wanted || type === this.mLast) return;
    this.endWaiting();
    // Has to be read before `mLast` is overwritten. It keeps the first choice of a tab apart from
    // later ones and lets `shown` run once for each opening.
    const isFirst = this.mLast === -1;
    this.mLast = type;
    for (const [other, page] of this.built) page.node.active = other === type;
    this.tabs.choose(type, !isFirst);
    // Runs each time the page comes up, not only after it was built, and with the data the view
    // was opened with.
    this.built.get(type)!.init(this.data);
    this.updateDot();
    if (isFirst) this.shown();
  }

  private shown(): void {
    this.node.opacity = 255;
    leaveHub();
    for (const type of [ERecruitType.Artifact, ERecruitType.Hero]) {
      // Skips the page on display and leaves out the artifact page while it is locked.
      if (type !== this.mLast && (type === ERecruitType.Hero || isArtifactOpen())) void this.build(type);
    }
    features.showGuide(GuideEventType.GuideArtRecruit, GuideRecruitStep.Click_ArtRecruit);
  }

  private updateDot(): void {
    const dots = {
      [ERecruitType.Artifact]: GameData.ArtSummonData?.smArtDot,
      [ERecruitType.Hero]: GameData.SummonData?.summonDot,
    };
    for (const type of [ERecruitType.Artifact, ERecruitType.Hero]) {
      // The open page gets no dot; `show` therefore calls this after it has changed `mLast`.
      this.tabs.setDot(type, !!dots[type] && type !== this.mLast);
    }
  }

  /** The tutorial points at them. */
  get artifactTab(): Node | null {
    return this.tabs.tabAt(ERecruitType.Artifact);
  }
  get wishButton(): Node | null {
    return (this.built.get(ERecruitType.Artifact) as (Page & { eBtnRecruit?: Node }) | undefined)?.eBtnRecruit ?? null;
  }

  /** Where the heroes' box floats now. */
  get heroBox(): Node | null {
    return (this.built.get(ERecruitType.Hero) as HeroRecruitView | undefined)?.box.node ?? null;
  }

  /** A tab lights up once its page is there. */
  onClickToggle(type: ERecruitType): boolean {
    // A page that is ready comes up within this call and gives true. One that must be built gives
    // false, and `show` chooses its tab later.
    this.setPage(type);
    return this.mLast === type;
  }

  onCloseStopAutoBtn(): void {
    EventCenter.dispatchEvent(EventConst.REFRESH_ARTIFACTRECRUITVIEWSTOP);
  }
}

export default prefab(
  RecruitView,
  <node left={0} right={0} top={0} bottom={0} with={<TouchStop />}>
    <Backdrop />
    <node bind="content" left={0} right={0} top={0} bottom={0} />
    <Sprite picture={pictures.window} left={-10} right={-10} bottom={-14} height={118} with={<ScreenFit />}>
      <TabBar bind="tabs" names={['UI_STANDARD_45', 'UI_MAIN_7']} x={60} y={2} width={440} onPick="onClickToggle" />
      <BackButton left={26} bottom={30} />
    </Sprite>
    <TextButton
      bindNode="eCloseAutoBtn"
      text="SG_ZM_INFO_11"
      kind="danger"
      width={300}
      height={124}
      centerX={0}
      bottom={167}
      active={false}
      onClick="onCloseStopAutoBtn"
    />
  </node>,
);
