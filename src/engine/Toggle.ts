import { Button } from './Button';
import { Component } from './Component';
import type { Node } from './Node';

/** A button that is on or off and shows `mark` while it is on. Code may set it without firing. */
export class Toggle extends Button {
  onChange: ((on: boolean, toggle: Toggle) => void) | null = null;
  /** Name of the child that is shown while the toggle is on. */
  mark = 'checkmark';
  private state = false;

  onLoad(): void {
    this.show();
  }

  get isOn(): boolean {
    return this.state;
  }
  set isOn(on: boolean) {
    this.setOn(on, false);
  }

  setOn(on: boolean, fire = true): void {
    const changed = on !== this.state;
    this.state = on;
    this.show();
    if (!changed) return;
    this.group?.settle(this);
    if (fire) this.onChange?.(on, this);
  }

  get group(): ToggleGroup | null {
    return this.node?.parent?.getComponent(ToggleGroup) ?? null;
  }

  private show(): void {
    const mark: Node | null | undefined = this.node?.getChild(this.mark);
    if (mark) mark.active = this.state;
  }

  override click(): void {
    // The chosen one of a group stays chosen.
    if (this.state && this.group && !this.group.allowNone) return;
    this.setOn(!this.state);
    super.click();
  }
}

/** Of the toggles among its children only one is on. */
export class ToggleGroup extends Component {
  allowNone = false;

  get toggles(): Toggle[] {
    return this.node.children.flatMap((child) => child.getComponents(Toggle));
  }

  get chosen(): Toggle | null {
    return this.toggles.find((toggle) => toggle.isOn) ?? null;
  }

  /** @internal */
  settle(changed: Toggle): void {
    if (changed.isOn) for (const other of this.toggles) if (other !== changed) other.isOn = false;
  }
}
