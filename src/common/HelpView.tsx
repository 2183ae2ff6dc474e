import { BaseView } from '../base/BaseView';
import type { RichText } from '../engine';
import { Dialog, TextPage } from './kit';

/** Base of the windows that only explain something. */
export abstract class HelpView<Data = unknown> extends BaseView<Data> {
  des!: RichText;

  protected abstract text(): string;

  override onOpen(): void {
    this.des.text = this.text();
  }
}

export const HelpLayout = ({ title = 'UI_STANDARD_68', height = 640 }: { title?: string; height?: number }) => (
  <Dialog title={title} width={660}>
    <TextPage bind="des" width={590} height={height} />
  </Dialog>
);
