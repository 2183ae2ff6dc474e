/*
 * Measures a long list: how many cells it keeps alive, and how long scrolling and filling take. A
 * `BaseList` of `Row` items is put on the stage, scrolled through 10,000 rows and then given fresh
 * data again and again. Times include a stage step, so work the list puts off until then is
 * counted.
 */
import { BaseItem } from '../src/base/BaseItem';
import { build, Label, Node, prefab, Sprite, stage } from '../src/engine';
import { BaseList } from '../src/module/exList/BaseList';

class Row extends BaseItem<{ name: string; amount: number }> {
  /**
   * Filled through the `bind` names in the prefab below, so the names must stay the same in both
   * places.
   */
  title!: Label;
  amount!: Label;
  override onData(): void {
    this.title.text = this.data.name;
    this.amount.text = this.data.amount;
  }
}
prefab(
  Row,
  <Sprite width={700} height={100}>
    <Label bind="title" x={-200} />
    <Label bind="amount" x={250} />
  </Sprite>,
);

const rows = (count: number) => Array.from({ length: count }, (_, i) => ({ name: `Row ${i}`, amount: i * 7 }));

function middle(times: number[]): number {
  return times.sort((a, b) => a - b)[Math.floor(times.length / 2)]!;
}

export function lists(): Record<string, number> {
  const holder = stage.root.addChild(new Node());
  const { component, node } = build(<BaseList item={Row} spacing={0} width={700} height={1000} />, null);
  const list = component as BaseList;
  holder.addChild(node);
  list.setDataProvider(rows(10_000));
  let live = 0;
  const scrolls: number[] = [];
  for (let i = 0; i < 200; i++) {
    const began = performance.now();
    // Four and a half rows further each time, so some rows stay in view while others change. The
    // last stop is 89,550 of 1,000,000 units.
    list.scrollView.scrollTo({ y: i * 450 });
    stage.step(1 / 60);
    scrolls.push(performance.now() - began);
    // The highest count of the run, as a list that builds cells for rows out of view shows it
    // here.
    live = Math.max(live, list.content.children.length);
  }
  const fills: number[] = [];
  for (let i = 0; i < 30; i++) {
    // Made before the clock starts, so that building the data isn't timed.
    const data = rows(1000);
    const began = performance.now();
    list.setDataProvider(data);
    stage.step(1 / 60);
    fills.push(performance.now() - began);
  }
  holder.destroy();
  stage.step(0);
  return { list_live_cells: live, list_fill_ms: middle(fills), scroll_step_ms: middle(scrolls) };
}
