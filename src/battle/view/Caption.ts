/*
 * Shows a word on a label, with a plate for skills alone; the parts are built once in `onLoad`,
 * and `show` refills them each time.
 */
import { Component, Label, Node, Sprite } from '../../engine';

const HEIGHT = 34;

/** A short word over a fighter; the names of skills stand on a plate. */
export class Caption extends Component {
  private readonly plate = new Node('Plate');
  private readonly label = new Node('Word').addComponent(Label);

  onLoad(): void {
    this.plate.addComponent(Sprite).picture = 'images/windows/fight/skill_plate';
    this.node.addChild(this.plate);
    this.node.addChild(this.label.node);
    this.label.font = 'title';
    this.label.outline = { color: 0x241b2f, width: 4 };
  }

  show(text: string, color: number, isSkill: boolean): void {
    const { label, plate } = this;
    label.fontSize = isSkill ? 21 : 19;
    label.node.color = color;
    label.text = text;
    // Measured after font size and text are set, since the width follows from both; `Floating`
    // reads this size to find room.
    this.node.setSize(label.node.width, HEIGHT);
    plate.active = isSkill;
    plate.setSize(label.node.width + 56, HEIGHT + 4);
  }
}
