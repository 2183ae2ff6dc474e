import { BaseView } from '../base/BaseView';
import { settings } from '../base/settings';
import { Dialog, TextButton, Words } from '../common/kit';
import { I18Global } from '../data/Global';
import { Layout, prefab } from '../engine';
import { openAddress } from '../manager/host';
import { playClickSound } from '../manager/SoundManager';

/** The game's pages elsewhere; the one for Taiwan is its own. */
export class ChannelCommunityView extends BaseView {
  private goto(tw: string | undefined, others: string | undefined): void {
    playClickSound();
    openAddress((I18Global.channel === 'tw' ? tw : others) ?? '');
  }

  onClickGotoFacebook(): void {
    this.goto(settings.VITE_FACEBOOK_TW, settings.VITE_FACEBOOK);
  }

  onClickGotoDiscord(): void {
    this.goto(settings.VITE_DISCORD_TW, settings.VITE_DISCORD);
  }

  onClickGotoLine(): void {
    this.goto(settings.VITE_LINE, settings.VITE_LINE);
  }
}

export default prefab(
  ChannelCommunityView,
  <Dialog title="hw_vorn_house44" width={600}>
    <Words text="hw_vorn_house45" size={26} width={500} fit="wrap" />
    <Layout direction="column" width={400} spacing={16} hug>
      <TextButton plain="Facebook" kind="neutral" width={360} onClick="onClickGotoFacebook" />
      <TextButton plain="Discord" kind="neutral" width={360} onClick="onClickGotoDiscord" />
      <TextButton plain="Line" kind="confirm" width={360} onClick="onClickGotoLine" />
    </Layout>
  </Dialog>,
);
