import { Component } from './Component';
import { Label } from './Label';
import { type Box, Node } from './Node';

export interface TextInputRequest {
  text: string;
  maxLength: number;
  multiline: boolean;
  secret: boolean;
  fontSize: number;
  /** Where the field stands on the stage now. */
  readonly box: Box;
  onInput(text: string): void;
  onDone(): void;
}

/** Types into a field: the browser's own text control, or a test's hands. */
export interface TextInputHost {
  /** What is typed stands where the field has its text. */
  coversField?: boolean;
  open(request: TextInputRequest): { close(): void };
}

let host: TextInputHost | null = null;
export function setTextInputHost(value: TextInputHost): void {
  host = value;
}

/** A field for text. Too long texts are cut when an entry is complete, never while an input method composes. */
export class EditBox extends Component {
  maxLength = 0;
  multiline = false;
  secret = false;
  fontSize = 28;
  textColor = 0x3b2f4a;
  placeholderColor = 0x9a8fa5;
  padding = 16;
  onChange: ((text: string) => void) | null = null;
  /** The player has finished: Enter, or a tap elsewhere. */
  onConfirm: ((text: string) => void) | null = null;
  private value = '';
  private hint = '';
  private label: Label | null = null;
  private open: { close(): void } | null = null;

  get text(): string {
    return this.value;
  }
  set text(text: string) {
    this.value = this.cut(text);
    this.show();
  }

  /** Stands in the field while it is empty. */
  get placeholder(): string {
    return this.hint;
  }
  set placeholder(hint: string) {
    this.hint = hint;
    this.show();
  }

  onLoad(): void {
    const node = new Node('text');
    this.label = node.addComponent(Label);
    this.node.addChild(node);
    this.show();
  }

  onEnable(): void {
    this.node.on('touchend', this.focus, this);
  }

  onDisable(): void {
    this.node.offOwner(this);
    this.open?.close();
    this.open = null;
  }

  onResize(): void {
    this.show();
  }

  focus(): void {
    if (this.open || !host) return;
    const { node } = this;
    const { coversField } = host;
    if (coversField) this.label!.node.opacity = 0;
    this.open = host.open({
      text: this.value,
      maxLength: this.maxLength,
      multiline: this.multiline,
      secret: this.secret,
      fontSize: this.fontSize,
      get box() {
        return node.worldBox;
      },
      onInput: (text) => {
        this.value = this.cut(text);
        if (!coversField) this.show();
        this.onChange?.(this.value);
      },
      onDone: () => {
        this.open = null;
        this.show();
        this.onConfirm?.(this.value);
      },
    });
  }

  private cut(text: string): string {
    const chars = [...text];
    return this.maxLength > 0 && chars.length > this.maxLength ? chars.slice(0, this.maxLength).join('') : text;
  }

  private show(): void {
    const label = this.label;
    if (!label) return;
    const { node, padding } = this;
    label.node.opacity = 255;
    label.node.setSize(node.width - 2 * padding, node.height - (this.multiline ? 2 * padding : 0));
    label.node.setPosition((0.5 - node.anchorX) * node.width, (0.5 - node.anchorY) * node.height);
    label.fit = this.multiline ? 'shrinkWrap' : 'shrink';
    label.align = 'left';
    label.vertical = this.multiline ? 'top' : 'center';
    label.fontSize = this.fontSize;
    label.node.color = this.value ? this.textColor : this.placeholderColor;
    label.text = this.value ? (this.secret ? '•'.repeat([...this.value].length) : this.value) : this.hint;
  }
}
