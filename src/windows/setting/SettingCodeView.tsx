/*
 * Posts the typed code to the server through `act`, asks for the reward to be handled there, and
 * closes the dialog in the `then` step.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton } from '../../common/kit';
import { pictures } from '../../common/theme';
import { ServerMsg } from '../../data/ServerMsg';
import { EditBox, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { t } from '../../module/i18n/i18n';

/** Turns a code into its gift. */
export class SettingCodeView extends BaseView {
  editBox!: EditBox;

  override onOpen(): void {
    this.editBox.placeholder = t('CBL_SZ_INFO_14');
    // Clears whatever an earlier opening left in the box.
    this.editBox.text = '';
  }

  onClickBtnExchange(): void {
    // The code goes out exactly as typed; judging it is left to the answer of the server.
    act(this, {
      post: ServerMsg.redeem_get_reward,
      body: { redeem: this.editBox.text },
      reward: true,
      then: () => this.close(),
    });
  }
}

export default prefab(
  SettingCodeView,
  <Dialog title="CBL_SZ_INFO_7" width={600}>
    <EditBox bind="editBox" width={500} height={76} with={<Sprite picture={pictures.field} />} />
    <TextButton text="ZHD_INFO_11" onClick="onClickBtnExchange" />
  </Dialog>,
);
