/** How the fishing windows name, colour and describe what can be caught. */
import { getAttrDesc, sortAttr } from '../../common/attributes';
import { paths } from '../../common/picturePaths';
import { DataProxy } from '../../data/DataProxy';
import type { Attrs } from '../../data/state';
import type { SmithyEquipsConfigRow } from '../../data/tables';
import type { Label, Sprite } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { textKeys } from '../../module/i18n/keys';
import type { TextKey } from '../../module/i18n/TextKey';

export const COINS = ['silver', 'cast', 'gold', 'diamond'] as const;
export const QUALITIES = ['DY_QYK_21', 'DY_QYK_20', 'DY_QYK_19', 'DY_QYK_18', 'DY_QYK_17'] as const;
export const SUNDRIES = 5;
/** From here on a catch is something special. */
export const HIGH_QUALITY = 4;

export const getEquipType = (kind: number): string => t(textKeys.gearType(kind));
export const coinOf = (uuid: number): string => COINS[(DataProxy.getSmithEquipById(uuid)?.sellType ?? 1) - 1]!;

const colors = [0x4ca5ff, 0xc583ff, 0xffb239, 0xf35656, 0x65fff2];
/** The same for names on light ground, where an edge would only clot them. */
const inks = [0x1f6fc4, 0x8a3fd0, 0xb36a00, 0xc0302c, 0x0b7f86];
/** The best of all run from green to blue. */
const ETERNAL = [0xb3ff89, 0x5efef0] as const;

export const getEquipColor = (quality: number): number => colors[quality - 1] ?? colors.at(-1)!;

export function inkName(label: Label, quality: number): void {
  label.outline = null;
  label.node.color = inks[quality - 1] ?? inks.at(-1)!;
}

/** On dark and coloured ground, from which a black edge keeps them apart. */
export function colorName(label: Label, quality: number): void {
  label.outline = { color: 0, width: Math.max(3, label.fontSize / 7) };
  label.node.color = getEquipColor(quality);
  label.gradient = quality >= colors.length ? ETERNAL : null;
}

/** Shows a catch with its name in the colour of its quality. */
export function showCatch(uuid: number, icon: Sprite, nameLab: Label, dress = colorName): SmithyEquipsConfigRow | null {
  const row = DataProxy.getSmithEquipById(uuid);
  icon.picture = paths.getSmithEquipSpr(uuid);
  nameLab.text = row ? t(row.name) : '';
  dress(nameLab, row?.equipQuality ?? 1);
  return row;
}

/** One line for each label, the rest of the labels empty and hidden. */
export function showAttrs(attrs: Attrs, labels: readonly Label[], none: TextKey | '' = ''): void {
  const keys = sortAttr(Object.keys(attrs));
  labels.forEach((label, i) => {
    const key = keys[i];
    label.text = key ? getAttrDesc(key, attrs[key]!) : i === 0 && none ? t(none) : '';
    label.node.active = !!label.text;
  });
}

/** Adds up what the server lists one by one. */
export function transAttrsToProps(list: readonly { type: string; num: number }[]): { attrs: Attrs } {
  const attrs: Attrs = {};
  for (const { type, num } of list) attrs[type] = (attrs[type] ?? 0) + num;
  return { attrs };
}
