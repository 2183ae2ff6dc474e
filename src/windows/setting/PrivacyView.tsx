import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton, TextPage } from '../../common/kit';
import { escapeRich, type Label, prefab, type RichText } from '../../engine';

export interface LegalTextData {
  title: string;
  des1: string;
  des2?: string;
}

/** A legal text to read. */
export class PrivacyView extends BaseView<LegalTextData> {
  titleLab!: Label;
  des!: RichText;

  override onOpen(): void {
    const { title, des1, des2 } = this.data;
    this.titleLab.text = title;
    this.des.text = escapeRich([des1, des2].filter(Boolean).join('\n\n'));
  }
}

export default prefab(
  PrivacyView,
  <Dialog titleBind="titleLab" width={690}>
    <TextPage bind="des" width={610} height={820} />
    <TextButton text="CBL_SZ_INFO_27" width={320} onClick="onClickClose" />
  </Dialog>,
);
