import { hasGameClub } from '../../data/builds';
import { type Node, realTimers, type TimerHandle } from '../../engine';
import { host, type Overlay } from '../../manager/host';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { BaseList } from '../../module/exList/BaseList';
import { pageBoxOf } from './platformButtons';

const LOOK_SECONDS = 0.1;

/**
 * The host's own button over one of ours: only a tap on it can open the club. It can't move, nor lie below anything of
 * the game, so it is there only while ours stands still and can be seen.
 */
export class ClubButton {
  private overlay: Overlay | null = null;
  private watch: TimerHandle | null = null;

  constructor(private readonly node: Node) {}

  /** With a link the club opens there. */
  show(link?: string): void {
    this.hide();
    if (!hasGameClub()) return;
    const options = link ? { openlink: link, hasRedDot: false } : undefined;
    let last = '';
    const look = () => {
      const box = pageBoxOf(this.node);
      const place = this.isSeen ? JSON.stringify(box) : '';
      if (!place || place !== last) this.lift();
      else this.overlay ??= host.api.createGameClubButton?.(box, options) ?? null;
      last = place;
    };
    this.watch = realTimers.add(look, LOOK_SECONDS, Number.POSITIVE_INFINITY);
  }

  hide(): void {
    this.watch?.cancel();
    this.lift();
  }

  private lift(): void {
    this.overlay?.destroy();
    this.overlay = null;
  }

  private get isSeen(): boolean {
    if (!this.node.activeInHierarchy || ViewManager._ins.getLastView() !== ViewType.GameClubView) return false;
    let list = this.node.parent;
    while (list && !list.getComponent(BaseList)) list = list.parent;
    if (!list) return true;
    const [button, view] = [this.node.worldBox, list.worldBox];
    return button.y >= view.y && button.y + button.height <= view.y + view.height;
  }
}
