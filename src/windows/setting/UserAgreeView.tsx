/*
 * Asks the player to accept the legal texts and offers links to read them. Agreeing closes the
 * window and sends the event that other code waits for; refusing only shows a hint and leaves the
 * window open.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Dialog, TextButton } from '../../common/kit';
import { colors } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { Layout, prefab, RichText } from '../../engine';
import { playClickSound } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { LocalizedLabel } from '../../module/i18n/LocalizedLabel';
import { openLegalText } from './legalTexts';

/** Nobody enters the game before he has agreed. */
export class UserAgreeView extends BaseView {
  onClickText(name: string): void {
    playClickSound();
    // Any link name other than 'agree' opens the privacy policy.
    if (name === 'agree') this.onUserClick();
    else this.onPrivacyClick();
  }
  onUserClick(): void {
    // The promise can be dropped, since a failed download is caught inside `openLegalText`.
    void openLegalText('agree');
  }
  onPrivacyClick(): void {
    void openLegalText('privacy');
  }

  onClickAgree(): void {
    this.close();
    EventCenter.dispatchEvent(EventConst.VERTIFY_SUCCESS);
  }

  onClickNoAgree(): void {
    Toast.show(t('AGREE_INFO_5'));
  }

  /**
   * Deliberately empty, so that a close request does nothing and agreeing stays the way out.
   */
  override onClickClose(): void {}
}

export default prefab(
  UserAgreeView,
  <Dialog title="AGREE_INFO_1" width={660} closable={false}>
    <RichText
      fontSize={26}
      maxWidth={560}
      color={colors.ink}
      onClickText="onClickText"
      with={<LocalizedLabel textKey="AGREE_INFO_2" />}
    />
    <Layout direction="row" width={580} height={92} spacing={28}>
      <TextButton text="AGREE_INFO_3" kind="neutral" onClick="onClickNoAgree" />
      <TextButton text="AGREE_INFO_4" onClick="onClickAgree" />
    </Layout>
  </Dialog>,
);
