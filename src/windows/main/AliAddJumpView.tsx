/*
 * Shows a picture and a hint, and its one button calls openHomePage before it closes the dialog.
 * It keeps no state and reads no data, so it can be opened without any.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton, Words } from '../../common/kit';
import { prefab, Sprite } from '../../engine';
import { openHomePage } from './hostPages';

/** Shows the way to the host's home page. */
export class AliAddJumpView extends BaseView {
  onClickGo(): void {
    openHomePage();
    this.close();
  }
}

export default prefab(
  AliAddJumpView,
  <Dialog title="ZFB_ZS_1" width={600}>
    <Sprite picture="images/windows/main/host_desktop" width={520} height={212} />
    <Words text="ZFB_ZS_3" size={27} width={520} fit="wrap" />
    <TextButton text="ZFB_ZS_6" kind="confirm" width={280} onClick="onClickGo" />
  </Dialog>,
);
