import { Component, Label, RichText } from '../../engine';
import { i18n } from './i18n';
import type { Known, Parameter, RowText, TextKey, ValuesOf } from './TextKey';

/** Keeps the label or rich text on its node in the current language. A text that something else wrote is left alone. */
export class LocalizedLabel extends Component {
  private key: RowText = '';
  private parameters: readonly Parameter[] = [];
  private written: string | null = null;

  get textKey(): TextKey | '' {
    return this.key as TextKey | '';
  }
  set textKey(key: TextKey | '') {
    this.show(key);
  }

  show(key: RowText, ...parameters: Parameter[]): void {
    this.key = key;
    this.parameters = parameters;
    this.write();
  }

  /** Follows a change of language. */
  updateLabel(): void {
    if (this.written === null || this.target?.text === this.written) this.write();
  }

  onLoad(): void {
    i18n.labels.add(this);
    this.updateLabel();
  }

  onDestroy(): void {
    i18n.labels.delete(this);
  }

  private get target(): Label | RichText | null {
    return this.node?.getComponent(Label) ?? this.node?.getComponent(RichText) ?? null;
  }

  private write(): void {
    const target = this.target;
    if (!target || !this.key) return;
    target.text = i18n.t(this.key, this.parameters.length > 0 ? this.parameters : undefined);
    this.written = target.text;
  }
}

/** Shows a text by its key, also after a change of language. */
export function setText<const Key extends string>(
  label: Label | RichText,
  key: Key & Known<Key>,
  ...parameters: ValuesOf<Key>
): void {
  label.node.requireComponent(LocalizedLabel).show(key, ...parameters);
}
