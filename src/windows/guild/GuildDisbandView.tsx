/*
 * Lets a guild be dissolved through two barriers: the typed name must equal the name in GameData,
 * and a second dialog must be confirmed. A failed comparison ends with a toast; a matching name
 * goes through checkWords, then to CommonTipView, whose callback sends guild_quit. The request's
 * completion goes to leaveGuildWindows.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { EditBox, Layout, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { checkWords } from '../../manager/checkWords';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { NAME_LENGTH } from './GuildCtl';
import { leaveGuildWindows } from './leave';

/** The end of a guild; its master must write its name to confirm. */
export class GuildDisbandView extends BaseView {
  question!: RichText;
  eEditBox!: EditBox;

  override onOpen(): void {
    this.question.text = t('GUILD_47');
    this.eEditBox.placeholder = t('GUILD_48');
    this.eEditBox.text = '';
  }

  onClickBtnDisband(): void {
    const name = this.eEditBox.text;
    // Strict comparison without trimming or folding case: for a guild called Wolves, both "wolves"
    // and "Wolves " are refused and nothing is sent.
    if (name !== GameData.GuildData.guildBasic.name) {
      Toast.show(t('GUILD_57'));
      return;
    }
    // Only defined here and run later as the tip's callback. It keeps the name read at the tap, so
    // editing the box afterwards doesn't change what is posted.
    const disband = () => act(this, { post: ServerMsg.guild_quit, body: { name }, done: leaveGuildWindows });
    checkWords(name, () =>
      ViewManager._ins.showView(ViewType.CommonTipView, {
        data: { des: t('GUILD_51'), showCloseBtn: true, callback: disband },
      }),
    );
  }
}

export default prefab(
  GuildDisbandView,
  <Dialog title="UI_STANDARD_25" width={620}>
    <RichText bind="question" fontSize={28} maxWidth={520} align="center" color={colors.ink} />
    <EditBox
      bind="eEditBox"
      maxLength={NAME_LENGTH}
      width={500}
      height={76}
      with={<Sprite picture={pictures.field} />}
    />
    <Layout direction="row" width={560} height={90} spacing={20}>
      <TextButton text="GUILD_50" kind="danger" width={240} onClick="onClickBtnDisband" />
      <TextButton text="GUILD_49" kind="neutral" width={240} onClick="onClickClose" />
    </Layout>
  </Dialog>,
);
