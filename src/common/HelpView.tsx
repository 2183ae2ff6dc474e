import { BaseView } from '../base/BaseView';
import type { Node, RichText } from '../engine';
import type { TextKey } from '../module/i18n/TextKey';
import { Dialog, TextPage } from './kit';

/** Longer texts scroll. */
const HIGHEST = 700;

/** Base of the windows that only explain something; as high as what they say. */
export abstract class HelpView<Data = unknown> extends BaseView<Data> {
  page!: Node;
  des!: RichText;

  protected abstract text(): string;

  override onOpen(): void {
    this.des.text = this.text();
    this.page.height = Math.min(HIGHEST, this.des.node.height);
  }
}

export const HelpLayout = ({ title = 'UI_STANDARD_68' }: { title?: TextKey }) => (
  <Dialog title={title} width={660}>
    <TextPage bindNode="page" bind="des" width={590} height={HIGHEST} />
  </Dialog>
);
