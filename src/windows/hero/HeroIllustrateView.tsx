/*
 * Shows one hero with his table values, artifact, talents and figure, and asks for the reward
 * while his page is new. Opening the page and turning to a neighbour both go through updateView,
 * which replaces the current row and draws everything from it. The turn buttons do not know the
 * neighbours: they dispatch a step, and the owner of the list answers with a call of updateView. A
 * successful claim draws the page once more.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { HeroFigure } from '../../common/HeroFigure';
import { HeroTitle } from '../../common/HeroTitle';
import { Dialog, Heading, IconButton, Panel, TurnButton, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ServerMsg } from '../../data/ServerMsg';
import type { HeroIllustratesRow } from '../../data/tables';
import { FuncMain, FuncModel, isUnlockFunction } from '../../data/unlock';
import { type Label, type Node, prefab, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import type { TextKey } from '../../module/i18n/TextKey';
import { formatNum } from '../../module/tools/numbers';
import { HeroTalents } from './HeroTalents';
import { isNew } from './illustrate';

export interface IllustrateRecord extends HeroIllustratesRow {
  /** One hero alone, without the way to his neighbours. */
  hideBtn?: boolean;
  /** The opponent of a themed event, shown at his best. */
  lkBossPreview?: boolean;
}

/**
 * Stands in for the player's own artifact quality in a preview.
 */
const BEST_QUALITY = 4;

/** A hero's page of the encyclopaedia; the first look at an own hero's page is rewarded. */
export class HeroIllustrateView extends BaseView<IllustrateRecord> {
  title!: HeroTitle;
  powerLab!: Label;
  levelLab!: Label;
  damageLab!: Label;
  lifeLab!: Label;
  defenseLab!: Label;
  figure!: HeroFigure;
  artifactNode!: Node;
  artifactBg!: Sprite;
  artifactIcon!: Sprite;
  btnLeft!: Node;
  btnRight!: Node;
  talents!: HeroTalents;
  /**
   * The uuid that the figure was last given; 0 before the first one.
   */
  private shown = 0;

  override onOpen(): void {
    this.updateView(this.data);
  }

  updateView(row: IllustrateRecord): void {
    // Has to come first: artifactQuality, drawArtifact and claim read this.data and would
    // otherwise still work with the previous hero.
    this.data = row;
    const { uuid } = row;
    if (row.hideBtn) {
      this.btnLeft.active = false;
      this.btnRight.active = false;
    }
    this.title.show(row);
    this.powerLab.text = formatNum(row.combatPowerShow);
    this.levelLab.text = formatNum(row.heroLevel);
    this.damageLab.text = formatNum(row.damage);
    this.lifeLab.text = formatNum(row.life);
    this.defenseLab.text = formatNum(row.defense);
    this.drawArtifact();
    this.talents.show(uuid, this.artifactQuality, row.lkBossPreview);
    // The second drawing after a claim brings the same uuid, and then the figure is left as it is
    // instead of being set again.
    if (uuid !== this.shown) {
      this.shown = uuid;
      this.figure.heroId = uuid;
    }
    // Comes last because a successful claim leads back into updateView. That ends only if isNew
    // has become false for this hero by then; otherwise every answer would send the next request.
    if (isNew(uuid)) this.claim();
  }

  private get artifactQuality(): number {
    // A preview does not look at the player's heroes at all. Without it, a hero who is not owned
    // or has no artifact counts as quality 0.
    return this.data.lkBossPreview ? BEST_QUALITY : (DataProxy.getHeroDataById(this.data.uuid)?.atf?.q ?? 0);
  }

  private drawArtifact(): void {
    const { uuid, lkBossPreview } = this.data;
    // A preview shows the artifact even to a player who has not unlocked the function yet.
    this.artifactNode.active = !!lkBossPreview || isUnlockFunction(FuncModel.Main, FuncMain.ArtifactRecruit);
    this.artifactIcon.picture = paths.getArtifactBigIcon(uuid);
    this.artifactBg.picture = paths.getArtifactBgIcon(this.artifactQuality);
    // Outside a preview the icon is grey when the hero, his artifact or its `a` is missing, and
    // also when `a` is 0. The background keeps its colour.
    setGrey(this.artifactIcon.node, !lkBossPreview && !DataProxy.getHeroDataById(uuid)?.atf?.a);
  }

  private claim(): void {
    const { uuid } = this.data;
    act(this, {
      post: ServerMsg.hero_illustrate_got,
      body: { uuid },
      reward: true,
      aside: true,
      event: EventConst.HERO_ILLUSTRATE_UPDATE,
      // Reads this.data when the answer arrives, so a player who has turned to another hero
      // meanwhile is not thrown back to the claimed one.
      then: () => this.updateView(this.data),
    });
  }

  onClickBtnNext(side: string): void {
    // The parameter comes from the prefab as text: '0' on the left button gives -1, the '1' of the
    // right one gives 1.
    EventCenter.dispatchEvent(EventConst.HERO_ILLUSTRATE_SELECT_CHANGE, side === '0' ? -1 : 1);
  }

  onClickBtnHeroSpine(): void {
    this.figure.gesture();
  }

  onClickArtifactBtn(): void {
    const { uuid, lkBossPreview } = this.data;
    ViewManager._ins.showView(ViewType.ArtifactInfoView, { data: { heroId: uuid, lkBossPreview } });
  }
}

/**
 * A row 294 wide reaches from -147 to 147. The caption starts at -130 and ends at -20, the value
 * ends at 130 and starts at -10, so the two cannot overlap. `bind` names the label field of the
 * view that updateView fills.
 */
const Stat = ({ text, bind, x, y }: { text: TextKey; bind: string; x: number; y: number }) => (
  <Panel kind="row" width={294} height={50} x={x} y={y}>
    <Words text={text} size={22} color={colors.inkSoft} x={-130} anchorX={0} align="left" width={110} height={32} />
    <Words bind={bind} size={24} x={130} anchorX={1} align="right" width={140} height={34} />
  </Panel>
);

/**
 * The names in `bind` and `bindNode` are those of the class's fields, so both have to be renamed
 * together. The dialog's edges lie at -335 and 335, and the turn buttons at -344 and 344 sit
 * across them.
 */
export default prefab(
  HeroIllustrateView,
  <Dialog width={670} height={1010}>
    <HeroTitle bind="title" y={486} />
    <Sprite picture="images/kit/plinth" width={330} height={92} x={-120} y={88} />
    <IconButton
      picture=""
      width={300}
      height={300}
      x={-120}
      y={210}
      pressScale={1}
      isLockRepeat={false}
      onClick="onClickBtnHeroSpine"
    >
      <HeroFigure bind="figure" y={-108} scale={0.82} />
    </IconButton>
    <ComButton bindNode="artifactNode" x={180} y={250} width={170} height={170} onClick="onClickArtifactBtn">
      <Sprite bind="artifactBg" width={170} height={170} />
      <Sprite bind="artifactIcon" width={130} height={130} />
    </ComButton>
    <Sprite picture={pictures.pill} x={180} y={116} width={230} height={52}>
      <Sprite picture="images/kit/power" width={40} height={40} x={-80} />
      <Heading bind="powerLab" size={28} color={colors.gold} x={16} width={140} height={42} />
    </Sprite>
    <Stat text="TJ_INFO_3" bind="levelLab" x={-155} y={4} />
    <Stat text="HERO_ATTRIBUTE_1" bind="damageLab" x={155} y={4} />
    <Stat text="HERO_ATTRIBUTE_3" bind="lifeLab" x={-155} y={-56} />
    <Stat text="HERO_ATTRIBUTE_2" bind="defenseLab" x={155} y={-56} />
    <HeroTalents bind="talents" y={-282} />
    <TurnButton bindNode="btnLeft" way={-1} x={-344} parameter="0" onClick="onClickBtnNext" />
    <TurnButton bindNode="btnRight" way={1} x={344} parameter="1" onClick="onClickBtnNext" />
  </Dialog>,
);
