import { Panel, TextButton } from '../../common/kit';
import { OccupationBar } from '../../common/OccupationBar';
import { DataProxy } from '../../data/DataProxy';
import type { HeroRecord, Troop } from '../../data/state';
import { Component, type Node, type Point, prefab, TouchStop } from '../../engine';
import type { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { arrive, depart } from '../../module/motion';
import { FightHeroSelItem, type PickerEntry } from './FightHeroSelItem';
import { RoundButton } from './FightTop';

/** What the picker offers, and the troop that it fills. */
export interface Offer {
  heroes: readonly HeroRecord[];
  troop: Troop;
  small: number;
  tryId?: number;
  lifeShare?: (heroId: number) => number;
}

const SLIDE_SECONDS = 0.25;
/** Within which a tap may still be meant for the result that lay over the cards. */
const LATE_SECONDS = 1.5;
/** The panel's lower edge hides below the screen's. */
const REST = -64;

const strongestFirst = (a: PickerEntry, b: PickerEntry) => b.power - a.power || a.uuid - b.uuid;

/** The player's heroes below the field, strongest first, with a tab for each class. */
export class TroopSetup extends Component {
  selectList!: BaseList<PickerEntry>;
  occupations!: OccupationBar;
  btnStartFight!: ComButton;
  /** Keeps taps from the cards while nobody chooses. */
  cover!: Node;
  onStart: (() => void) | null = null;
  onReset: (() => void) | null = null;
  private offer: Offer | null = null;

  /** All classes, unless the choice so far goes on. */
  show(offer: Offer, keepsClass = false): void {
    this.offer = offer;
    this.cover.active = false;
    if (!keepsClass) this.occupations.chosen = 0;
    // Where life is kept, its bar stands below each card.
    this.selectList.spacingY = offer.lifeShare ? 40 : 15;
    this.selectList.bottom = offer.lifeShare ? 20 : 10;
    if (!this.node.active) arrive(this.node, this.below, SLIDE_SECONDS, { ease: 'quadInOut' });
    this.showHeroSelList();
  }

  /** The next battle begins by itself: a late tap must not take anybody out of the troop. */
  rest(): void {
    this.cover.active = true;
    this.unschedule(this.wake);
    this.scheduleOnce(this.wake, LATE_SECONDS);
  }

  private readonly wake = (): void => {
    this.cover.active = false;
  };

  /** Slides out of the way of the battle. */
  hide(): void {
    this.unschedule(this.wake);
    this.cover.active = true;
    if (this.node.active) depart(this.node, this.below, SLIDE_SECONDS, { ease: 'quadInOut' });
  }

  private get below(): Point {
    return { x: 0, y: -this.node.height };
  }

  /** Redraws the list, in the same order, for the sub-stage of the offer. */
  showHeroSelList(): void {
    const { offer } = this;
    if (!offer) return;
    const occupation = this.occupations.chosen;
    const { troop, small, tryId, lifeShare } = offer;
    const entries = offer.heroes
      .filter(({ uuid }) => occupation === 0 || DataProxy.getHeroCfgById(uuid)?.heroType === occupation)
      .map(
        (hero): PickerEntry => ({
          ...hero,
          troop,
          curSelSlv: small - 1,
          isTry: hero.uuid === tryId,
          lifeShare: lifeShare?.(hero.uuid),
        }),
      )
      .sort(strongestFirst);
    const rank = (entry: PickerEntry) => (entry.isTry ? 0 : (entry.lifeShare ?? 1) > 0 ? 1 : 2);
    this.selectList.replaceAll(entries.sort((a, b) => rank(a) - rank(b)));
  }

  /** The card of a hero; none while it is not listed. */
  getListHeroItem(heroId: number): Node | null {
    return this.selectList.items.find((node) => node.getComponent(FightHeroSelItem)?.data.uuid === heroId) ?? null;
  }

  onClickStart(): void {
    this.onStart?.();
  }

  onClickReset(): void {
    this.onReset?.();
  }
}

export default prefab(
  TroopSetup,
  <Panel kind="window" left={0} right={0} bottom={REST} height={660} with={<TouchStop />}>
    <OccupationBar bind="occupations" y={282} x={-40} onPick="showHeroSelList" />
    <RoundButton picture="reset" x={310} y={282} width={66} height={66} onClick="onClickReset" />
    <BaseList
      bind="selectList"
      item={FightHeroSelItem}
      layoutType="GIRD"
      width={690}
      height={372}
      y={49}
      spacingX={14}
      spacingY={15}
      left={10}
      top={6}
      bottom={10}
    />
    <TextButton
      bind="btnStartFight"
      text="UI_STANDARD_24"
      size={40}
      width={320}
      height={104}
      y={-188}
      onClick="onClickStart"
    />
    <node bind="cover" left={0} right={0} top={0} height={466} active={false} with={<TouchStop />} />
  </Panel>,
);
