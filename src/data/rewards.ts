import { t } from '../module/i18n/i18n';
import { isItemArtifactFrame, isItemFragment, rewardTypeSplitAdd } from '../module/tools/items';
import { Const } from './Const';
import { GameData } from './GameData';
import { ResourceType } from './GameEnum';
import { Global } from './Global';
import { generalLookups } from './lookups/general';
import { heroLookups } from './lookups/heroes';
import type { Amounts, Attrs, GlyphRecord } from './state';

/** An item as the item cards show it. */
export interface RewardItem {
  type: string;
  num: number;
  canPreview?: boolean;
  /** What the player gets on top as a noble. */
  extra?: { vip: true };
}

/** A glyph of the player's stock as an item. */
export interface GlyphItem extends RewardItem {
  key: number; // the glyph's own number
  gType: number; // 1 energy, 2 attack, 3 survival, 4 effect
  quality: number;
  lock: 0 | 1;
}

const sortOf = (item: string): number => generalLookups.getGoodCfg(item)?.sort ?? Infinity;
/** Infinity minus itself is no order. */
const bySort = (one: RewardItem, other: RewardItem) => sortOf(one.type) - sortOf(other.type) || 0;

/** Key of the item that a noble's extra ("gold_add") belongs to. */
const baseOfExtra = (key: string): string | null => {
  const [base, suffix] = key.split('_');
  return suffix === 'add' ? base! : null;
};

/**
 * The items of a reward answer, a noble's extra right behind its item. A new team level among the rewards is no item: it
 * is noted for the window that announces it.
 */
export function transResObjToList(
  rewards: Amounts = {},
  canPreview?: boolean,
  sort = true,
  order?: readonly string[],
): RewardItem[] {
  const given = Object.keys(rewards);
  const isOrderWhole = order?.length === given.length && new Set(order).size === given.length;
  const keys = isOrderWhole && order.every((key) => key in rewards) ? order : given;

  const extras = keys.filter((key) => (baseOfExtra(key) ?? '') in rewards);
  const paired = extras.flatMap((key) => [baseOfExtra(key)!, key]);
  const items: RewardItem[] = [];
  for (const key of [...keys.filter((key) => !paired.includes(key)), ...paired]) {
    const base = baseOfExtra(key);
    if (key === Const.ROLE_LEVEL) Global.isRoleLevelUp = true;
    else if (base) items.push({ type: rewardTypeSplitAdd(base), num: rewards[key]!, canPreview, extra: { vip: true } });
    else items.push({ type: rewardTypeSplitAdd(key), num: rewards[key]!, canPreview });
  }
  return sort ? items.sort(bySort) : items;
}

/** The items of a configuration row: one key with its amount, or two parallel lists. */
export function transResDataToList(
  types: string | readonly string[] | undefined,
  amounts: number | readonly number[] | undefined,
  canPreview?: boolean,
): RewardItem[] {
  if (!types || amounts === undefined) return [];
  const nums = [amounts].flat();
  return [types].flat().map((type, place) => ({ type, num: nums[place] ?? 0, canPreview }));
}

export interface GlyphFilter {
  type?: number;
  quality?: number;
  excludeWorn?: boolean;
  /** True when it is not given. */
  includeLocked?: boolean;
  /** Leaves out quality 5. */
  excludeHighQuality?: boolean;
  canPreview?: boolean;
}

const glyphNumber = ({ type }: GlyphItem) => Number.parseInt(type.slice(ResourceType.Glyphs.length), 10);
type Measure = (glyph: GlyphItem) => number;
const kind: Measure = ({ gType }) => gType;
const quality: Measure = (glyph) => glyph.quality;
const qualityDown: Measure = (glyph) => -glyph.quality;

/** Orders of a glyph list; each measure decides between those that are equal by the ones before it. */
const glyphOrders = {
  byKind: [kind, qualityDown, glyphNumber],
  byKindLowFirst: [kind, quality, glyphNumber],
  byQuality: [qualityDown, kind, glyphNumber],
  byQualityLowFirst: [quality, kind, glyphNumber],
  byGoods: [({ type }) => sortOf(type), glyphNumber],
  none: [],
} satisfies Record<string, Measure[]>;

/** The player's glyphs that pass a filter. */
export function transGlaphysDataToList(
  filter: GlyphFilter = {},
  order: keyof typeof glyphOrders = 'byKind',
): GlyphItem[] {
  const { includeLocked = true } = filter;
  const measures: Measure[] = glyphOrders[order];
  return Object.entries(GameData.GlyphsData.glyphs ?? {})
    .filter(
      ([, glyph]) =>
        (!filter.type || glyph.type === filter.type) &&
        (!filter.quality || glyph.quality === filter.quality) &&
        !(filter.excludeWorn && glyph.hero) &&
        (includeLocked || !glyph.lock) &&
        !(filter.excludeHighQuality && glyph.quality >= 5),
    )
    .map(([key, glyph]) => transGlaphysDataToReward(glyph, key, filter.canPreview))
    .sort((one, other) => {
      for (const measure of measures) {
        const difference = measure(one) - measure(other);
        if (difference) return difference;
      }
      return 0;
    });
}

export function transGlaphysDataToReward(glyph: GlyphRecord, key: number | string, canPreview?: boolean): GlyphItem {
  const { id, type, quality, lock } = glyph;
  return { type: id, num: 0, key: Number(key), canPreview, gType: type, quality, lock: lock ? 1 : 0 };
}

/** A line of an attribute list. */
export interface AttrItem {
  /** Attribute key, or kind of a glyph's affix. */
  prop: string;
  attr: number;
  /** The key under which the record holds it. */
  originProp: string;
  /** Attribute id of a glyph's affix. */
  id?: number;
}

export function transPropAttrByObj(attrs: Attrs | undefined, isGlyph = false): AttrItem[] {
  return Object.entries(attrs ?? {}).map(([originProp, attr]) => {
    const prop = rewardTypeSplitAdd(originProp);
    if (!isGlyph) return { prop, attr, originProp };
    const id = Number.parseInt(prop, 10);
    return { prop: heroLookups.getGlyphsAttrsCfg(id)?.glyphsAffixType ?? '', attr, originProp, id };
  });
}

/** Name of an item; fragments carry the name of what they are fragments of. Empty for an unknown item. */
export function getResourceName(key: string): string {
  const name = generalLookups.getGoodCfg(rewardTypeSplitAdd(key))?.name;
  if (!name) return '';
  const heroId = isItemFragment(key);
  if (heroId) return t(name, t(generalLookups.getHeroCfgById(heroId)?.name ?? ''));
  const artifactOf = isItemArtifactFrame(key);
  if (artifactOf) return t(name, getResourceName(`${ResourceType.Art}${artifactOf}1`));
  return t(name);
}
