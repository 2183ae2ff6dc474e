/*
 * Asks for confirmation, then closes itself and has the host restart the mini program.
 */
import { BaseView } from '../base/BaseView';
import { Layout, prefab } from '../engine';
import { host } from '../manager/host';
import { Dialog, TextButton, Words } from './kit';

/** Offers to load the game anew inside its host. */
export class LoginFixView extends BaseView {
  /**
   * Static, so it can be called without opening the window. Where the host has no such function,
   * nothing happens.
   */
  static fixLogin(): void {
    host.api.restartMiniProgram?.();
  }

  onClickBtnSure(): void {
    // Closes first, as the restart may end the running program.
    this.close();
    LoginFixView.fixLogin();
  }
}

export default prefab(
  LoginFixView,
  <Dialog title="UI_STANDARD_25" width={600}>
    <Words text="LOADING_SET_3" size={28} width={500} fit="wrap" />
    <Layout direction="row" height={92} spacing={28} width={540}>
      <TextButton text="UI_STANDARD_2" kind="neutral" width={230} onClick="onClickClose" />
      <TextButton text="UI_STANDARD_1" width={230} onClick="onClickBtnSure" />
    </Layout>
  </Dialog>,
);
