import { hasGameClub } from '../../data/builds';
import type { Node } from '../../engine';
import { host, type Overlay } from '../../manager/host';
import { pageBoxOf } from './platformButtons';

/** The host's own button over one of ours: only a tap on it can open the club. */
export class ClubButton {
  private overlay: Overlay | null = null;

  constructor(private readonly node: Node) {}

  /** Takes its place anew each time: ours may have moved. With a link the club opens there. */
  show(link?: string): void {
    this.hide();
    if (!hasGameClub()) return;
    this.overlay =
      host.api.createGameClubButton?.(pageBoxOf(this.node), link ? { openlink: link, hasRedDot: false } : undefined) ??
      null;
  }

  hide(): void {
    this.overlay?.destroy();
    this.overlay = null;
  }
}
