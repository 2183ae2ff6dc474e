import { BtnOutlineColor } from '../data/GameEnum';
import { Label, type Node, Sprite } from '../engine';
import type { ComButton } from '../module/exBtn/ComButton';
import { type ButtonKind, colors, pictures } from './theme';

const outlines: Partial<Record<ButtonKind, string>> = {
  primary: BtnOutlineColor.Yellow,
  confirm: BtnOutlineColor.Green,
  danger: BtnOutlineColor.Red,
};

const numberOf = (color: string) => Number.parseInt(color.slice(1), 16);

/** The edge of a button's words: a dark tone of the button's own colour, where there is one. */
export const outlineOn = (kind: ButtonKind): number => {
  const color = outlines[kind];
  return color ? numberOf(color) : colors.outline;
};

/** Of a colour such as "#8E4B00". */
export function setBtnLabOutlineColor(node: Node, color: string): void {
  const label = node.requireComponent(Label);
  label.outline = { width: 2, ...label.outline, color: numberOf(color) };
}

/** Gives a text button the colour and the words of what a tap would do now. */
export function dressButton(button: ComButton, kind: ButtonKind, text: string, takesTaps = true): void {
  button.node.getComponent(Sprite)!.picture = pictures.button[kind];
  const label = button.node.getChild('label')!.getComponent(Label)!;
  label.text = text;
  if (label.outline) label.outline = { ...label.outline, color: outlineOn(kind) };
  button.interactable = takesTaps;
}
