/*
 * Fills a dialog with a title and one or two blocks of legal text, then fits the page to that
 * text.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton, TextPage } from '../../common/kit';
import { escapeRich, type Label, type Node, prefab, type RichText } from '../../engine';

export interface LegalTextData {
  title: string;
  des1: string;
  des2?: string;
}

const HIGHEST = 820;

/** A legal text to read. */
export class PrivacyView extends BaseView<LegalTextData> {
  titleLab!: Label;
  page!: Node;
  des!: RichText;

  override onOpen(): void {
    const { title, des1, des2 } = this.data;
    this.titleLab.text = title;
    // A missing or empty `des2` is dropped before the join, so no blank lines trail after `des1`.
    this.des.text = escapeRich([des1, des2].filter(Boolean).join('\n\n'));
    // Has to follow the text, whose height it reads: 500 stays 500, 2000 becomes 820.
    this.page.height = Math.min(HIGHEST, this.des.node.height);
  }
}

export default prefab(
  PrivacyView,
  <Dialog titleBind="titleLab" width={690}>
    <TextPage bindNode="page" bind="des" width={610} height={HIGHEST} />
    <TextButton text="CBL_SZ_INFO_27" width={320} onClick="onClickClose" />
  </Dialog>,
);
