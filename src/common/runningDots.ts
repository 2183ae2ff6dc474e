import { type Label, Tween, tween } from '../engine';

/** Writes `text` with dots that come and go, for as long as the label is there; each with the seconds it stays. */
export function runDots(label: Label, text: string, dots: readonly (readonly [dots: string, seconds: number])[]): void {
  Tween.stopOf(label);
  tween(label)
    .forever((round) => {
      for (const [end, seconds] of dots) {
        round.call(() => {
          label.text = text + end;
        });
        round.delay(seconds);
      }
      return round;
    })
    .start();
}
