/*
 * Shows attack, defence and life as three rows, each with the old value, an arrow, the new value
 * and the gain, and can bring them in with a pop. The outer component takes either full attribute
 * sets, which it reduces to three numbers, or those numbers directly, and hands each row its own
 * pair. Call a show method before popIn, because the animation skips whatever the row has hidden.
 */
import { getHeroPropAttr, getHeroPropNumString } from '../../common/attributes';
import { Panel, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import type { Attrs } from '../../data/state';
import { Component, type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { pop } from '../../module/motion';

const WHOLE = 1;
const AFTER_X = 94;

/** A value that has just changed. */
export const popValue = (node: Node, delay = 0): void => pop(node, 1 / 6, { from: 0, over: 1.2, delay });

/** An attribute before and after, with the gain. */
class ChangeRow extends Component {
  name!: Label;
  before!: Label;
  arrow!: Node;
  after!: Label;
  gain!: Label;

  set title(key: TextKey) {
    setText(this.name, key);
  }

  /** Without a value before, the new one stands alone. */
  show(before: number | null, after: number): void {
    const grew = before !== null;
    for (const part of [this.before.node, this.arrow, this.gain.node]) part.active = grew;
    this.after.text = getHeroPropNumString(WHOLE, after);
    // Next to an old value the new one sits at 94; alone it moves to the row's middle. Both cases
    // are set on each call, so a row can switch between them.
    this.after.node.x = grew ? AFTER_X : 0;
    if (!grew) return;
    this.before.text = getHeroPropNumString(WHOLE, before);
    this.gain.text = `(+${getHeroPropNumString(WHOLE, after - before)})`;
  }

  /** Its values appear from left to right. */
  popIn(delay: number): void {
    // The new value and its gain form one group and start together. With no delay the groups start
    // at 0, 0.08 and 0.16 seconds.
    const parts = [[this.before.node], [this.arrow], [this.after.node, this.gain.node]];
    parts.forEach((nodes, i) => {
      for (const node of nodes) if (node.active) popValue(node, delay + 0.08 * i);
    });
  }
}
prefab(
  ChangeRow,
  <Panel kind="row" width={500} height={58}>
    <Words bind="name" size={26} x={-230} anchorX={0} align="left" width={110} height={40} />
    <Words bind="before" size={26} x={-60} width={110} height={40} />
    <Sprite bindNode="arrow" picture="images/kit/arrow_right" width={30} height={26} x={18} />
    <Words bind="after" size={26} x={AFTER_X} width={110} height={40} />
    <Words bind="gain" size={24} x={196} width={96} height={40} color={colors.good} />
  </Panel>,
);

export type MainStats = Record<'damage' | 'defense' | 'life', number>;

/** Attack, defence and life before and after a hero has grown. */
export class AttributeChange extends Component {
  damage!: ChangeRow;
  defense!: ChangeRow;
  life!: ChangeRow;

  show(before: Attrs, after: Attrs): void {
    const statsOf = (attrs: Attrs): MainStats => ({
      damage: getHeroPropAttr('damage', { attrs }),
      defense: getHeroPropAttr('defense', { attrs }),
      life: getHeroPropAttr('life', { attrs }),
    });
    this.showStats(statsOf(before), statsOf(after));
  }

  showStats(before: MainStats | null, after: MainStats): void {
    // Only a missing value becomes null here. A stat of 0 stays 0, so growth from 0 to 50 still
    // shows the arrow and a gain of 50.
    for (const name of ['damage', 'defense', 'life'] as const) this[name].show(before?.[name] ?? null, after[name]);
  }

  popIn(delay = 0): void {
    for (const row of [this.damage, this.defense, this.life]) row.popIn(delay);
  }
}

export default prefab(
  AttributeChange,
  <Layout direction="column" width={500} spacing={10} hug>
    <ChangeRow bind="damage" title="HERO_ATTRIBUTE_1" />
    <ChangeRow bind="defense" title="HERO_ATTRIBUTE_2" />
    <ChangeRow bind="life" title="HERO_ATTRIBUTE_3" />
  </Layout>,
);
