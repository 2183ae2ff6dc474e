/*
 * Shows the pause dialog and ends each of its three buttons the same way: through choose(), which
 * runs the matching callback, if the opener gave one, and closes the window. Going on is plain
 * closing without a callback.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton } from '../../common/kit';
import { prefab } from '../../engine';
import type { ComButton } from '../../module/exBtn/ComButton';

export interface PauseChoices {
  backCall?: () => void;
  restartCall?: () => void;
  hideRestart?: boolean;
}

/** The player's ways out of a running battle, which stands still below. */
export class FightPauseView extends BaseView<PauseChoices> {
  restart!: ComButton;

  override onOpen(): void {
    this.restart.node.active = !this.data.hideRestart;
  }

  onClickBack(): void {
    this.choose(this.data.backCall);
  }

  onClickRestart(): void {
    this.choose(this.data.restartCall);
  }

  override onClickClose(): void {
    this.choose();
  }

  private choose(call?: () => void): void {
    // The callback comes first, while the window is still open; if it throws, the window stays.
    call?.();
    this.close();
  }
}

export default prefab(
  FightPauseView,
  <Dialog title="UI_STANDARD_26" width={480}>
    <TextButton name="goon" text="UI_STANDARD_28" kind="confirm" width={340} onClick="onClickClose" />
    <TextButton bind="restart" text="UI_STANDARD_31" kind="primary" width={340} onClick="onClickRestart" />
    <TextButton name="back" text="UI_STANDARD_27" kind="neutral" width={340} onClick="onClickBack" />
  </Dialog>,
);
