import { type RichText, Tween, tween } from '../engine';

const SECONDS_A_CHARACTER = 0.03;

/** Lets a text write itself, one character after the other. */
export function typeOut(label: RichText, text: string, seconds = SECONDS_A_CHARACTER): void {
  finishTyping(label);
  label.text = text;
  label.shown = 1;
  tween(label)
    .to(label.length * seconds, { shown: label.length })
    .start();
}

/** Shows the rest of it at once. */
export function finishTyping(label: RichText): void {
  Tween.stopOf(label);
  label.shown = Number.POSITIVE_INFINITY;
}
