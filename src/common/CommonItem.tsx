/*
 * Draws the square card for an item key: background by quality, icon, amount and small badges.
 * `onData` looks up the goods row and finds out from the key whether it is a hero, then leaves the
 * icon to `drawIcon` and the small head of an artifact to `drawArtifactHead`. Each pass sets the
 * visibility of every part anew, so a card can be used again for another record or for none.
 */
import { BaseItem } from '../base/BaseItem';
import { starSignColor } from '../data/Const';
import { DataCfg } from '../data/DataCfg';
import { DataProxy } from '../data/DataProxy';
import { assets, CornerColors, type Label, type Node, prefab, Sprite, setGrey } from '../engine';
import { isItemArtifact, isItemArtifactFrame, isItemFragment, isItemHero } from '../module/tools/items';
import { formatNum } from '../module/tools/numbers';
import { Heading } from './kit';
import { paths } from './picturePaths';
import { pictures } from './theme';

/** What a card shows: an item key with an amount, and how. */
export interface RewardRecord {
  type: string;
  num?: number;
  isDot?: boolean;
  /**
   * Any number but 0 counts as locked.
   */
  lock?: boolean | number;
  isHideBg?: boolean;
  isHideNum?: boolean;
  isCenterNum?: boolean;
  isGray?: boolean;
  /** What the player gets on top as a noble. */
  extra?: { vip: true };
  /** For reward lists: can be claimed now, was claimed, opens its information when tapped. */
  isClaimable?: boolean;
  /**
   * This card does not read it; claimed or not, the drawing is the same.
   */
  isClaimed?: boolean;
  canPreview?: boolean;
  /** What a tap does as long as it can be claimed. */
  claim?: () => void;
}

/**
 * The value of `displayGoods` in a goods row that has the card drawn as a star mark.
 */
const STAR_MARK = 4;

/**
 * Falls back to quality 1 for a hero without an initial quality.
 */
const initQuality = (heroId: number) => DataProxy.getHeroInitQuality(heroId) ?? 1;

/** The square card of anything that the player can own. */
export class CommonItem extends BaseItem<RewardRecord | null> {
  itemBg!: Sprite;
  itemIcon!: Sprite;
  itemFragment!: Sprite;
  numLab!: Label;
  redpoint!: Node;
  vipNode!: Node;
  heroOccu!: Sprite;
  lockTip!: Node;
  headBg!: Sprite;
  headIcon!: Sprite;

  override onData(): void {
    const record = this.data;
    // An empty slot gets an empty key, which skips the lookup and the warning below.
    const key = record?.type ?? '';
    const goods = key ? DataProxy.getGoodCfg(key) : null;
    if (key && !goods) assets.warnOnce(`No goods row for "${key}"`);
    // Used both as a yes or no and as the hero's id in the lookups below.
    const heroId = isItemHero(key);
    this.redpoint.active = !!record?.isDot;
    this.vipNode.active = !!record?.extra?.vip;
    this.lockTip.active = !!record?.lock;
    this.heroOccu.node.active = !!heroId;
    if (heroId) this.heroOccu.picture = paths.getHeroHeadOccuIcon(DataProxy.getHeroCfgById(heroId)?.heroType ?? 0);

    // A hero's quality comes from the hero's own data, that of other goods from the frame in their
    // row, or 1 without a row.
    const quality = heroId ? initQuality(heroId) : (goods?.frame ?? 1);
    this.itemBg.node.active = !record?.isHideBg;
    this.itemBg.picture = paths.getItemBg(quality, key);
    this.drawIcon(key, quality, goods?.displayGoods === STAR_MARK);
    this.drawArtifactHead(isItemArtifact(key));

    const amount = record?.num ?? 0;
    // A single hero shows no number, two or more do. For other goods the row decides, whatever the
    // amount.
    const counts = heroId ? amount > 1 : goods?.display === 1;
    this.numLab.node.active = counts && !record?.isHideNum;
    this.numLab.align = record?.isCenterNum ? 'center' : 'right';
    // An amount of 0 or none leaves the label empty, even where it is shown.
    this.numLab.text = amount ? formatNum(amount) : '';
    // Set on each pass, so that a card used again also loses its grey.
    setGrey(this.node, !!record?.isGray);
  }

  /**
   * Chooses between three drawings. A star mark with a row gets a background by its quality, with
   * its sign on top in two shades. Fragments, artifact frames and star marks without a row get a
   * fragment background with the item's icon on top. Anything else is the icon alone.
   */
  private drawIcon(key: string, quality: number, isStarMark: boolean): void {
    const fragment = isItemFragment(key);
    const layered = isStarMark || !!fragment || !!isItemArtifactFrame(key);
    const shades = this.itemFragment.node.requireComponent(CornerColors);
    const mark = isStarMark ? DataCfg.starMarks[key] : undefined;
    // Switched off again for other items, since the same layer also carries their icons.
    shades.enabled = !!mark;
    this.itemFragment.node.active = layered;
    if (mark) {
      // A quality without colours of its own is drawn in white.
      const [strong, light] = starSignColor[mark.starSignQuality] ?? ['#ffffff', '#ffffff'];
      // The light shade goes on top, the strong one below. The first character, "#", is cut off
      // and the rest read as hexadecimal: "#ff8000" becomes 0xff8000.
      shades.topLeft = shades.topRight = Number.parseInt(light.slice(1), 16);
      shades.bottomLeft = shades.bottomRight = Number.parseInt(strong.slice(1), 16);
      shades.apply();
      this.itemIcon.picture = paths.getStarMarkBg(mark.starSignQuality);
      this.itemFragment.picture = paths.getStarMarkIcon(mark.starSignType, mark.starSignPosition);
    } else if (layered) {
      // A fragment takes the initial quality of the hero it belongs to, while the other layered
      // items keep the quality of the card.
      this.itemIcon.picture = paths.getItemFragmentBg(fragment ? initQuality(fragment) : quality);
      this.itemFragment.picture = paths.getItemIcon(key);
    } else this.itemIcon.picture = key ? paths.getItemIcon(key) : '';
  }

  private drawArtifactHead(heroId: number): void {
    this.headBg.node.active = !!heroId;
    // The head's icon is a child of this background and disappears with it, so its old picture can
    // stay.
    if (!heroId) return;
    // The background is looked up under the hero's own item key, not the artifact's: id 105 gives
    // "hero_105".
    this.headBg.picture = paths.getItemBg(initQuality(heroId), `hero_${heroId}`);
    this.headIcon.picture = paths.getHeroHead(heroId);
  }
}

export default prefab(
  CommonItem,
  <node width={120} height={120}>
    <Sprite bind="itemBg" width={120} height={120} />
    <Sprite bind="itemIcon" width={96} height={96} />
    <Sprite bind="itemFragment" width={84} height={84} active={false} />
    <Sprite bind="heroOccu" width={34} height={34} x={-42} y={42} active={false} />
    <Sprite bind="headBg" width={46} height={46} x={-36} y={36} active={false}>
      <Sprite bind="headIcon" width={40} height={40} />
    </Sprite>
    <Heading bind="numLab" font="text" size={34} y={-33} width={102} height={48} align="right" />
    <Sprite
      name="lock"
      picture={pictures.lock}
      width={34}
      height={34}
      x={-40}
      y={-38}
      active={false}
      bindNode="lockTip"
    />
    <Sprite picture="images/kit/vip" width={48} height={30} x={-34} y={44} active={false} bindNode="vipNode" />
    <Sprite picture={pictures.redDot} width={30} height={30} x={52} y={52} active={false} bindNode="redpoint" />
  </node>,
);
