import { BaseView } from '../base/BaseView';
import { type Node, type RichText, stage } from '../engine';
import type { TextKey } from '../module/i18n/TextKey';
import { Dialog, TextPage } from './kit';

/** Longer texts scroll, and so do those for which the screen is too low. */
const HIGHEST = 1000;
/** Of the dialog and its surroundings, above and below the text. */
const FRAME = 340;

/** Base of the windows that only explain something; as high as what they say. */
export abstract class HelpView<Data = unknown> extends BaseView<Data> {
  page!: Node;
  des!: RichText;

  protected abstract text(): string;

  override onOpen(): void {
    this.des.text = this.text();
    this.page.height = Math.min(HIGHEST, stage.height - FRAME, this.des.node.height);
  }
}

export const HelpLayout = ({ title = 'UI_STANDARD_68' }: { title?: TextKey }) => (
  <Dialog title={title} width={660}>
    <TextPage bindNode="page" bind="des" width={590} height={HIGHEST} />
  </Dialog>
);
