import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Dialog, TextButton } from '../../common/kit';
import { colors } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { Layout, prefab, RichText } from '../../engine';
import { playClickSound } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { openLegalText } from './legalTexts';

const message =
  '感谢您来到我们的世界！为了向您提供登录、存档和客户服务，我们会收集您的账号标识、设备信息和游戏记录。未经您同意，我们不会向第三方提供您的个人信息。<br/><br/>您可阅读完整版<color=#2a6fdb><on click="agree">《用户协议》</on></color>和<color=#2a6fdb><on click="privacy">《隐私政策》</on></color>。';

/** Nobody enters the game before he has agreed. */
export class UserAgreeView extends BaseView {
  onClickText(name: string): void {
    if (name === 'agree') this.onUserClick();
    else this.onPrivacyClick();
  }
  onUserClick(): void {
    void openLegalText('agree');
  }
  onPrivacyClick(): void {
    void openLegalText('privacy');
  }

  onClickAgree(): void {
    playClickSound();
    this.close();
    EventCenter.dispatchEvent(EventConst.VERTIFY_SUCCESS);
  }

  onClickNoAgree(): void {
    Toast.show('您必须同意隐私协议才能进入游戏！');
  }

  override onClickClose(): void {}
}

export default prefab(
  UserAgreeView,
  <Dialog plainTitle="用户协议和隐私政策" width={660} closable={false}>
    <RichText fontSize={26} maxWidth={560} color={colors.ink} text={message} onClickText="onClickText" />
    <Layout direction="row" width={580} height={92} spacing={28}>
      <TextButton plain="不同意" kind="neutral" onClick="onClickNoAgree" />
      <TextButton plain="同意" onClick="onClickAgree" />
    </Layout>
  </Dialog>,
);
