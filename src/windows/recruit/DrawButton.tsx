/*
 * Shows the label and price of a draw and hands taps to the handler its owner has set. It keeps no
 * price of its own, so the owner has to call show() again whenever the price or the player's means
 * change.
 */
import { Heading } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { type ButtonKind, colors, pictures } from '../../common/theme';
import { Component, type Label, Layout, prefab, Sprite } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { formatNum } from '../../module/tools/numbers';
import type { Price } from './price';

const SHORT = 0xff6b5a;

/** A button that names its price, red when the player cannot pay it. */
export class DrawButton extends Component {
  label!: Label;
  coinIcon!: Sprite;
  coinLab!: Label;
  onDraw: (() => unknown) | null = null;

  set kind(kind: ButtonKind) {
    // Relies on the Sprite that the prefab below puts on the button's own node.
    this.node.getComponent(Sprite)!.picture = pictures.button[kind];
  }

  set text(key: TextKey) {
    setText(this.label, key);
  }

  show({ type, num, isShort }: Price): void {
    this.coinIcon.picture = paths.getItemIcon(type);
    this.coinLab.text = formatNum(num);
    // Being short changes the colour only; a tap still reaches `onDraw`.
    this.coinLab.node.color = isShort ? SHORT : colors.white;
  }

  onTap(): unknown {
    // Without a handler a tap does nothing.
    return this.onDraw?.();
  }
}

export default prefab(
  DrawButton,
  <ComButton width={290} height={124} onClick="onTap" with={<Sprite picture={pictures.button.primary} />}>
    <Heading bind="label" size={28} width={260} height={42} y={26} />
    <Layout direction="row" width={260} height={46} spacing={8} y={-20}>
      <Sprite bind="coinIcon" width={42} height={42} />
      <Heading bind="coinLab" size={30} />
    </Layout>
  </ComButton>,
);
