/*
 * Starts the main music, then opens AuditAniView on the bottom layer over a login background.
 */
import { LayerType } from '../../base/LayerType';
import { Scenery } from '../../common/kit';
import { MusicType } from '../../data/GameEnum';
import { Component, prefab } from '../../engine';
import { SoundManager } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { enterGame } from './prologue';

/** Where the prologue plays. */
export class AuditScene extends Component {
  onLoad(): void {
    SoundManager._ins.changeBGM(MusicType.Main);
    // Should the view fail, onFail goes straight to the game, so the player is not left in front
    // of a bare background.
    ViewManager._ins.showView(ViewType.AuditAniView, {
      layer: LayerType.bottomLayer,
      noLoading: true,
      onFail: enterGame,
    });
  }
}

export default prefab(
  AuditScene,
  <node>
    <Scenery picture="images/login/background" />
  </node>,
);
