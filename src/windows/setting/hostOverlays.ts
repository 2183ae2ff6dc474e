import { isOnWX } from '../../data/builds';
import { Global } from '../../data/Global';
import type { Node } from '../../engine';
import { type HostProfile, host } from '../../manager/host';
import { coverWithContactButton, pageBoxOf } from '../main/platformButtons';

type Overlay = { destroy(): void };

/**
 * Buttons that a mini-game host draws itself, above everything of the game. They must go whenever something else covers
 * the buttons below them.
 */
export class HostOverlays {
  private shown: Overlay[] = [];

  constructor(
    private readonly buttons: { profile: Node; contact: Node },
    private readonly onProfile: (profile: HostProfile) => void,
  ) {}

  show(): void {
    if (this.shown.length > 0) return;
    const { profile, contact } = this.buttons;
    const asksByButton = isOnWX() || Global.isQQ;
    const overlays = [
      asksByButton && host.api.createUserInfoButton?.(pageBoxOf(profile), ({ userInfo }) => this.onProfile(userInfo)),
      Global.isAudit && coverWithContactButton(contact, null),
    ];
    this.shown = overlays.filter((overlay): overlay is Overlay => !!overlay);
  }

  hide(): void {
    for (const overlay of this.shown) overlay.destroy();
    this.shown = [];
  }
}
