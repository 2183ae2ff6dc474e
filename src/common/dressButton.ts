import { Label, Sprite } from '../engine';
import type { ComButton } from '../module/exBtn/ComButton';
import { type ButtonKind, pictures } from './theme';

/** Gives a text button the colour and the words of what a tap would do now. */
export function dressButton(button: ComButton, kind: ButtonKind, text: string, takesTaps = true): void {
  button.node.getComponent(Sprite)!.picture = pictures.button[kind];
  button.node.getChild('label')!.getComponent(Label)!.text = text;
  button.interactable = takesTaps;
}
