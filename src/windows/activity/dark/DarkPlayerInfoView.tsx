import { prefab } from '../../../engine';
import { PlayerCardLayout, PlayerInfoView } from '../../setting/PlayerInfoView';

/** Whom the dark door's ranking shows: the fighters, and below them who waits on the bench. */
export class DarkPlayerInfoView extends PlayerInfoView {
  override _troopShowNum = [1, 2];
  override _isShow0 = true;

  override onOpen(): void {
    super.onOpen();
    this.vsBtn.active = false;
  }
}

export default prefab(DarkPlayerInfoView, <PlayerCardLayout rows={2} />);
