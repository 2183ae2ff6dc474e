/** Names and values of attributes and qualities as the windows write them. */
import { DataCfg } from '../data/DataCfg';
import { DataProxy } from '../data/DataProxy';
import type { HeroRecord } from '../data/state';
import type { HeroRow } from '../data/tables';
import type { Label } from '../engine';
import { t } from '../module/i18n/i18n';
import { textKeys } from '../module/i18n/keys';
import { formatNum } from '../module/tools/numbers';

/** How a table wants its numbers written. */
enum Form {
  Whole = 1,
  Percent,
  TwoDecimals,
  OneDecimal,
}

const MELEE_RANGE = 100;

const heroQualityColors = [0x79f2ff, 0xd78cfe, 0xffdd75, 0xe64d60, 0x79f2ff];

export const getHeroQualityStr = (quality: number): string =>
  quality >= 1 && quality <= 4 ? t(textKeys.heroQuality(quality)) : '';
export const getHeroQualityLabColor = (quality: number): number => heroQualityColors[quality] ?? 0xffffff;

/** Colours of a hero's name and of its edge where he is presented. */
const nameColors: Record<number, number> = { 1: 0x9c5bff, 2: 0xf3ac3c, 3: 0xf15f4e };
const outlineColors: Record<number, number> = { 1: 0x7321ef, 2: 0xa86322, 3: 0x682f32, 4: 0x166792 };
export const getQualityNameColor = (quality: number): number => nameColors[quality] ?? 0;
export const getQualityOutlineColor = (quality: number): number => outlineColors[quality] ?? 0;

export function setHeroQualityLabel(label: Label, quality: number): void {
  label.text = getHeroQualityStr(quality);
  label.node.color = getHeroQualityLabColor(quality);
}

export const getGlyphsQualityStr = (quality: number): string =>
  quality >= 1 && quality <= 5 ? t(textKeys.runeQuality(quality)) : '';

export function setGlyphsQualityLabel(label: Label, quality: number): void {
  label.text = getGlyphsQualityStr(quality);
  label.node.color = getHeroQualityLabColor(quality - 1);
}

/** The row that names an attribute and says how its values are written. */
const attributeRow = (key: string) =>
  key.includes('energy') ? DataProxy.getGlyphsEnergysAttr(key) : DataProxy.getHeroEquipeAttr(key);

/** `kind` is a way of writing, or the attribute whose way counts. */
export function getHeroPropNumString(kind: number | string, value: number, withPercent = false): string {
  const form = typeof kind === 'string' ? attributeRow(kind)?.type : kind;
  switch (form) {
    case Form.Percent:
      return value < 0.00001 ? '0%' : (value * 100).toFixed(2) + (withPercent ? '%' : '');
    case Form.TwoDecimals:
      return value.toFixed(2);
    case Form.OneDecimal:
      return value.toFixed(1);
    default:
      return formatNum(Math.floor(value));
  }
}

export function getHeroPropString(key: string): string {
  const row = attributeRow(key);
  return row ? t(row.describe) : '';
}

/** "damage_2" is the attack of one class alone; `namesAll` tells also when a bonus is for everybody. */
export function getAttrName(key: string, namesAll = false): string {
  const [name = '', heroType] = key.split('_');
  const whose = heroType ? t(textKeys.heroType(Number(heroType))) : namesAll ? t('DX_XH_INFO_49') : '';
  // Languages that part their words by spaces do so here, too.
  return whose + (/[a-z]$/i.test(whose) ? ' ' : '') + getHeroPropString(name);
}

export function getAttrDesc(key: string, value: number): string {
  return `${getAttrName(key)}：${getHeroPropNumString(key.split('_')[0]!, value, true)}`;
}

/** In the order of the attribute table; of one attribute, the classes first. */
export function sortAttr(keys: string[]): string[] {
  const order = (key: string) => {
    const [name = '', heroType] = key.split('_');
    return (DataProxy.getHeroEquipeAttr(name)?.order1 ?? 0) * 100 + Number(heroType ?? 99);
  };
  return keys.sort((a, b) => order(a) - order(b));
}

export function getGlyphsPropString(id: number | string): string {
  const row = DataProxy.getGlyphsAttrsCfg(id);
  return row ? t(row.glyphsAffixName) : '';
}

export function getGlyphsPropNumString(id: number | string, value: number, withPercent = false): string {
  const row = DataProxy.getGlyphsAttrsCfg(id);
  return row ? getHeroPropNumString(row.calculationType, value, withPercent) : '';
}

type Fighter = Pick<HeroRecord, 'attrs'>;
type Reach = Pick<HeroRow, 'attackRange'>;

/** A hero's attribute; a hero has one attack, whichever kind it is. */
export function getHeroPropAttr(name: string, { attrs }: Fighter, row?: Reach | null): number {
  if (name === 'damage') return attrs.physicsDamage || attrs.magicDamage || 0;
  if (name === 'attackRange' && (row?.attackRange ?? 0) <= MELEE_RANGE) return 10;
  return attrs[name] ?? 0;
}

export function getHeroPropAttrString(name: string, form: number, hero: Fighter, row?: Reach | null): string {
  const text = getHeroPropNumString(form, getHeroPropAttr(name, hero, row), true);
  return name === 'attackSpeed' ? t('UI_HERO_10', text) : text;
}

/** The frame of a piece of equipment by its level; 0 for a closed slot. */
export function getHeroEquipFrame(level: number | null | undefined): number {
  if (level === null || level === undefined) return 0;
  return DataCfg.equipColors.findLast(({ equipAffixUnlock }) => level >= equipAffixUnlock)?.equipFrame ?? 1;
}
