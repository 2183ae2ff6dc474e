/*
 * Builds the scrolling list of all listed heroes, split by quality into headings and lines of up
 * to three cells. The node turns the table rows into lines once; the list hands each line to a
 * layout item, which passes single heroes on to its cells. A tapped cell opens the hero's page and
 * announces his uuid by event. The node remembers his place in the flat table, so that a later
 * step event can put the neighbour on the open page. Whether a hero is owned or new is not stored
 * here but asked again whenever a cell draws itself.
 */
import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import { LivePart } from '../../base/LivePart';
import { getHeroQualityLabColor, getHeroQualityStr } from '../../common/attributes';
import { Heading, Panel, TitlePlate } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { ScreenFit } from '../../common/ScreenFit';
import { colors, pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { HeroAnim } from '../../data/GameEnum';
import type { HeroIllustratesRow } from '../../data/tables';
import { FuncMain, FuncModel, isUnlockFunction } from '../../data/unlock';
import { type Label, Mask, type Node, prefab, Skeleton, Sprite, Widget } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { ExBaseList } from '../../module/exList/ExBaseList';
import { setText } from '../../module/i18n/LocalizedLabel';
import { type IllustrateSection, isNew, isOwned, listedHeroes, sectionsOf } from './illustrate';

/**
 * Has to agree with the cells hero0 to hero2 of the layout item: with 4 here the fourth hero of
 * each line would have no cell and vanish from the list.
 */
const PER_LINE = 3;
const TITLE_HEIGHT = 76;
/**
 * A cell is 290 high, so a line leaves 10 to spare, and the list adds its own spacing of 8.
 */
const LINE_HEIGHT = 300;
const UNKNOWN = 0x484848;

/** A hero of the encyclopaedia; a shadow of himself until the player has him. */
export class HeroIllustrateHeroItem extends BaseItem<HeroIllustratesRow> {
  background!: Sprite;
  occuIcon!: Sprite;
  spine!: Skeleton;
  nameLab!: Label;
  lockTip!: Node;
  newTip!: Node;
  artifact!: Sprite;
  artifactMark!: Sprite;

  override onData(): void {
    const { quality, heroType, name } = this.data;
    this.background.picture = `images/windows/hero/illustrate/ill_quality_${quality}`;
    this.occuIcon.picture = paths.getHeroOccuIcon(heroType);
    // A cell that gets another hero drops the old figure at once, or it would stand above the new
    // name until the next frame. With the same path it stays and keeps playing.
    if (this.spine.path !== this.figure) this.spine.path = '';
    // Takes back a load that still waits from earlier data, so that at most one is pending. Both
    // calls need the same function object, which is why bringFigure is an arrow function kept in a
    // field.
    this.unschedule(this.bringFigure);
    this.scheduleOnce(this.bringFigure);
    setText(this.nameLab, name);
    this.updateItem();
  }

  /**
   * A uuid without a config row gives an empty animation name here instead of an exception.
   */
  private get figure(): string {
    return paths.getHeroSpine(DataProxy.getHeroCfgById(this.data.uuid)?.animation1 ?? '');
  }

  /** In the next frame: while the list finds its place everybody passes by, and nobody waits for those figures. */
  private readonly bringFigure = (): void => {
    // Worked out when it runs, not when it was scheduled, so it fits the hero that the cell holds
    // by then.
    this.spine.path = this.figure;
  };

  /**
   * Draws what depends on the player's progress, while onData sets what comes from the table. It
   * leaves the figure's path alone, so it can run by itself.
   */
  updateItem(): void {
    const { uuid } = this.data;
    const owned = isOwned(uuid);
    this.lockTip.active = !owned;
    this.newTip.active = isNew(uuid);
    this.spine.node.color = owned ? colors.white : UNKNOWN;
    this.spine.play(owned ? HeroAnim.Idle : HeroAnim.Init, true);
    this.artifact.node.active = isUnlockFunction(FuncModel.Main, FuncMain.ArtifactRecruit);
    // No hero, no artifact and no quality all end up as 0.
    const quality = DataProxy.getHeroDataById(uuid)?.atf?.q ?? 0;
    this.artifact.picture = paths.getArtifactQualityIcon(quality);
    // Keeps 0 as it is and shifts the rest by one: quality 0 asks for icon 0, quality 3 for icon
    // 4.
    this.artifactMark.picture = paths.getEquipSkillIcon(quality && quality + 1);
  }

  onClickBtnItem(): void {
    ViewManager._ins.showView(ViewType.HeroIllustrateView, { data: this.data });
    // The cell knows its hero but not his place among all of them; the node looks that up from the
    // uuid.
    EventCenter.dispatchEvent(EventConst.HERO_ILLUSTRATE_SELECT, this.data.uuid);
  }
}
prefab(
  HeroIllustrateHeroItem,
  <ComButton width={220} height={290} onClick="onClickBtnItem">
    <Sprite bind="background" width={220} height={290} />
    <Skeleton bind="spine" y={-80} scale={0.52} />
    <Sprite bind="occuIcon" width={44} height={44} x={-78} y={112} />
    <Sprite bind="artifact" width={52} height={44} x={76} y={114}>
      <Sprite bind="artifactMark" width={34} height={34} />
    </Sprite>
    <Heading bind="nameLab" size={26} width={200} height={40} y={-114} />
    <Sprite bindNode="lockTip" picture={pictures.pill} width={130} height={40} y={-74}>
      <Heading text="TJ_INFO_2" font="text" size={20} width={114} height={30} />
    </Sprite>
    <Sprite bindNode="newTip" picture="images/kit/badge_new" width={84} height={44} x={64} y={-74}>
      <Heading text="TJ_INFO_1" font="text" size={20} width={76} height={30} />
    </Sprite>
  </ComButton>,
);

/**
 * The two shapes are told apart by the key they have, so a line must not carry both.
 */
type Line = { section: IllustrateSection } | { heroes: HeroIllustratesRow[] };

/** The heading of a quality, or a line of its heroes. */
export class HeroIllustrateLayoutItem extends BaseItem<Line> {
  title!: Node;
  qualityLab!: Label;
  countLab!: Label;
  hero0!: HeroIllustrateHeroItem;
  hero1!: HeroIllustrateHeroItem;
  hero2!: HeroIllustrateHeroItem;

  override onData(): void {
    const line = this.data;
    const isTitle = 'section' in line;
    // Set for both shapes, since the prefab starts with the height of a hero line and an item can
    // change from one shape to the other.
    this.node.height = isTitle ? TITLE_HEIGHT : LINE_HEIGHT;
    this.title.active = isTitle;
    if (isTitle) {
      const { quality, list } = line.section;
      this.qualityLab.text = getHeroQualityStr(quality);
      this.qualityLab.node.color = getHeroQualityLabColor(quality);
      // Owned out of listed, counted at each drawing: 4 own heroes among 12 show as 4/12.
      this.countLab.text = `${list.filter(({ uuid }) => isOwned(uuid)).length}/${list.length}`;
    }
    // A heading hides all three cells, and a short line those past its end. When the last line
    // holds one hero, hero1 and hero2 are switched off and keep their old data unseen.
    [this.hero0, this.hero1, this.hero2].forEach((cell, i) => {
      const hero = isTitle ? undefined : line.heroes[i];
      cell.node.active = !!hero;
      if (hero) cell.data = hero;
    });
  }
}
prefab(
  HeroIllustrateLayoutItem,
  <node width={710} height={LINE_HEIGHT}>
    <Sprite bindNode="title" picture={pictures.pill} width={340} height={60}>
      <Heading bind="qualityLab" size={30} width={150} height={44} x={-50} />
      <Heading bind="countLab" font="text" size={24} width={100} height={36} x={76} />
    </Sprite>
    {[0, 1, 2].map((i) => (
      <HeroIllustrateHeroItem bind={`hero${i}`} x={(i - 1) * 234} />
    ))}
  </node>,
);

/** All heroes there are, by quality. */
export class HeroIllustrateNode extends LivePart {
  list!: ExBaseList<Line>;
  private _heroIllustrateCfg: HeroIllustratesRow[] | null = null;
  /**
   * An index into _heroIllustrateCfg, not into lines, which hold headings as well and several
   * heroes each.
   */
  private _selectItemIdx = 0;
  private lines: Line[] = [];

  protected override events() {
    return {
      [EventConst.HERO_ILLUSTRATE_SELECT]: this.setIllustrateSelect,
      [EventConst.HERO_ILLUSTRATE_SELECT_CHANGE]: this.changeIllustrateSelect,
      [EventConst.HERO_ILLUSTRATE_UPDATE]: this.updateList,
    };
  }

  initView(): void {
    if (!this._heroIllustrateCfg) {
      this._heroIllustrateCfg = listedHeroes();
      // Each section gives its heading and then its heroes in threes. With 7 heroes that is
      // Math.ceil(7 / 3) = 3 lines, cut at 0, 3 and 6; slice stops at the end, so the last one
      // holds a single hero.
      this.lines = sectionsOf(this._heroIllustrateCfg).flatMap((section): Line[] => [
        { section },
        ...Array.from({ length: Math.ceil(section.list.length / PER_LINE) }, (_, i) => ({
          heroes: section.list.slice(i * PER_LINE, (i + 1) * PER_LINE),
        })),
      ]);
    }
    // Later calls reuse the lines of the first one, but still look anew for the place to scroll
    // to.
    this.list.setDataProvider(this.lines, 0, 0, false);
    this.scrollList();
  }

  private updateList(): void {
    // The player's data have changed, not the division into lines, so the same array goes in
    // again.
    this.list.refreshItems(this.lines);
  }

  /** To the first hero whose page gives its reward. */
  private scrollList(): void {
    const line = this.lines.findIndex((line) => 'heroes' in line && line.heroes.some(({ uuid }) => isNew(uuid)));
    if (line > 1) this.list.scrollToIndex(line);
  }

  private setIllustrateSelect(uuid: number): void {
    // Before the first initView, and for a uuid that is not listed, this is -1 and the remembered
    // place stays.
    const place = this._heroIllustrateCfg?.findIndex((row) => row.uuid === uuid) ?? -1;
    if (place >= 0) this._selectItemIdx = place;
  }

  private changeIllustrateSelect(step: number): void {
    const rows = this._heroIllustrateCfg!;
    // Goes round at both ends; adding the length keeps a step of -1 from turning negative. Among
    // 40 rows, place 0 with step -1 gives 39 % 40 = 39, and place 39 with step 1 gives 80 % 40 =
    // 0.
    this._selectItemIdx = (this._selectItemIdx + step + rows.length) % rows.length;
    const page = ViewManager._ins.getViewComponent(ViewType.HeroIllustrateView);
    page?.updateView(rows[this._selectItemIdx]!);
  }
}

export default prefab(
  HeroIllustrateNode,
  <node left={0} right={0} top={0} bottom={0}>
    <node left={0} right={0} top={0} bottom={0} with={<ScreenFit />}>
      <Panel kind="window" left={4} right={4} top={106} bottom={10} />
      <TitlePlate text="UI_HERO_5" width={380} top={14} />
      <node left={18} right={18} top={128} bottom={30} with={<Mask />}>
        <ExBaseList
          bind="list"
          item={HeroIllustrateLayoutItem}
          spacing={8}
          bottom={20}
          width={714}
          height={800}
          with={<Widget left={0} right={0} top={0} bottom={0} />}
        />
      </node>
    </node>
  </node>,
);
