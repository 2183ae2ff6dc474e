/*
 * Lays a veil with a turning icon and a text over the screen, and stops touches from passing.
 * `initView` sets everything up but does not switch the node on; `stopView` ends only the turning,
 * and the close button also hides the mask.
 */
import { Component, type Label, prefab, Sprite, TouchStop, Tween, tween } from '../engine';
import { i18n } from '../module/i18n/i18n';
import { Heading, IconButton, Veil } from './kit';
import { pictures } from './theme';

const TURN_SECONDS = 3;

/** Covers the screen while something is awaited. */
export class LoadMask extends Component {
  loadIcon!: Sprite;
  loadLabel!: Label;
  closeButton!: Component;
  private onClose: (() => void) | null = null;

  initView(text?: string, showClose = false, onClose?: () => void): void {
    this.loadLabel.text = text ?? i18n.t('UI_STANDARD_87');
    const icon = this.loadIcon.node;
    // A repeated `initView` would otherwise leave two tweens turning the same icon.
    Tween.stopOf(icon);
    icon.angle = 0;
    // Jumping from -360 back to 0 cannot be seen, and lets each round start from the same angle.
    tween(icon)
      .forever((turn) => turn.to(TURN_SECONDS, { angle: -360 }).set({ angle: 0 }))
      .start();
    this.closeButton.node.active = showClose;
    this.onClose = onClose ?? null;
  }

  stopView(): void {
    Tween.stopOf(this.loadIcon.node);
  }

  onClickCloseBtn(): void {
    // Taken out before the call, so it runs once at most, and a handler that calls `initView`
    // again keeps the new one.
    const close = this.onClose;
    this.onClose = null;
    this.node.active = false;
    this.stopView();
    close?.();
  }
}

export default prefab(
  LoadMask,
  <node width={3000} height={3000} with={<TouchStop />}>
    <Veil onClick={null} opacity={90} />
    <Sprite bind="loadIcon" picture={pictures.spinner} width={110} height={110} y={40} />
    <Heading bind="loadLabel" size={26} y={-50} />
    <IconButton bind="closeButton" picture={pictures.close} onClick="onClickCloseBtn" y={-130} active={false} />
  </node>,
);
