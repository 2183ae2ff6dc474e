/*
 * Asks for a new guild name, shows the price in diamonds and sends the name once the word check
 * lets it through. The click builds the request as a function and hands it to `checkWords`, so
 * nothing is posted before that calls it.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton, Words } from '../../common/kit';
import { pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { EditBox, type Label, Layout, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { checkWords } from '../../manager/checkWords';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { NAME_LENGTH } from './GuildCtl';

/** A new name for the guild, for a price. */
export class GuildChangeNameView extends BaseView {
  eEditBox!: EditBox;
  eNeedCostLab!: Label;

  /**
   * The present name stands only as the placeholder. The text itself is cleared, so a name typed
   * earlier does not come back when the window opens again.
   */
  override onOpen(): void {
    this.eEditBox.placeholder = GameData.GuildData.guildBasic.name;
    this.eEditBox.text = '';
    this.eNeedCostLab.text = DataCfg.constConfig.guildRenameCostDiamond;
  }

  onClickBtnChange(): void {
    // Read once, outside `rename`: the name that is checked is the very one that is posted, even
    // if the field changes meanwhile.
    const name = this.eEditBox.text;
    const rename = () =>
      act(this, {
        post: ServerMsg.guild_rename,
        body: { name },
        event: EventConst.REFRESH_GUILD_HALLVIEW,
        // The window closes only here, so until the request has gone through the typed name stays
        // in the field.
        then: () => {
          Toast.show(t('GUILD_25'));
          this.close();
        },
      });
    checkWords(name, rename);
  }
}

export default prefab(
  GuildChangeNameView,
  <Dialog title="GUILD_26" width={600}>
    <Words text="GUILD_27" size={26} width={500} height={40} />
    <EditBox
      bind="eEditBox"
      maxLength={NAME_LENGTH}
      width={480}
      height={76}
      with={<Sprite picture={pictures.field} />}
    />
    <Layout direction="row" height={46} spacing={8} hug>
      <Sprite picture="images/commonItem/icon_diamond" width={44} height={44} />
      <Words bind="eNeedCostLab" font="title" size={30} />
    </Layout>
    <TextButton text="GUILD_28" onClick="onClickBtnChange" />
  </Dialog>,
);
