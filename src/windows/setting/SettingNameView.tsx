/*
 * Asks for a new name and posts it to the server. The dialog passes REFRESH_HEAD along with the
 * request, the event on which the settings window redraws head and name, and closes in the `then`
 * step.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton, Words } from '../../common/kit';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { EditBox, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';

/**
 * Handed to the edit box as its `maxLength`; the click handler does not measure the name again.
 */
const LONGEST_NAME = 14;

/** A new name for the player. The server judges it. */
export class SettingNameView extends BaseView {
  eEditBox!: EditBox;

  override onOpen(): void {
    // The present name is only a hint behind an empty box, so it is not sent unless typed.
    this.eEditBox.placeholder = GameData.PlayerData.name ?? '';
    this.eEditBox.text = '';
  }

  onClickBtnChange(): void {
    act(this, {
      post: ServerMsg.setting_name,
      body: { name: this.eEditBox.text },
      event: EventConst.REFRESH_HEAD,
      then: () => this.close(),
    });
  }
}

export default prefab(
  SettingNameView,
  <Dialog title="GUILD_26" width={600}>
    <Words text="hw_setting_1" size={26} width={500} height={40} />
    <EditBox
      bind="eEditBox"
      maxLength={LONGEST_NAME}
      width={480}
      height={76}
      with={<Sprite picture={pictures.field} />}
    />
    <TextButton text="GUILD_28" onClick="onClickBtnChange" />
  </Dialog>,
);
