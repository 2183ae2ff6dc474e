/*
 * Exercises the list components on a real stage, without a screen. Small cell classes are tied to
 * a blueprint by prefab, put builds a list and hangs it on the stage, and each test then fills it,
 * scrolls it or touches it and reads back offsets, cell positions and record numbers. Time stands
 * still unless stage.step moves it, so delays and springs are played by hand in seconds. The tests
 * share the stage and the error reporter, which is why the stage is emptied after each of them.
 * Expected pixel values follow from cell sizes, gaps and view height.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { BaseItem } from '../../base/BaseItem';
import { build, input, prefab, ScrollView, setErrorReporter, stage } from '../../engine';
import { BaseContent } from './BaseContent';
import { BaseList } from './BaseList';
import { ExBaseList } from './ExBaseList';

class Cell extends BaseItem<number> {
  shown: number[] = [];
  override onData() {
    this.shown.push(this.data);
  }
}
prefab(Cell, <node width={150} height={100} />);

class Touchy extends BaseItem<{ name?: string } | number | null> {
  override onData() {
    // A null record makes drawing fail on purpose, so a test can see what the list does with an
    // error from a cell.
    if (this.data === null) throw new Error('A record is missing');
  }
}
prefab(Touchy, <node width={150} height={100} />);

class Line extends BaseItem<number> {
  override onData() {
    // The record is the height. In tests with this cell, expected lengths are therefore plain sums
    // of the records, gaps and margins.
    this.node.height = this.data;
  }
}
prefab(Line, <node width={100} height={10} />);

const put = <T,>(blueprint: Parameters<typeof build>[0]): T => {
  const { component, node } = build(blueprint, null);
  // The list has to lie under the points that the drag test touches, which are at x 375 and y 400
  // to 600.
  node.setPosition(375, 667);
  stage.root.addChild(node);
  return component as T;
};
/**
 * Each record equals its own index: rows(4) is 0, 1, 2, 3. A check of a cell's data is thereby a
 * check of its place as well.
 */
const rows = (count: number) => Array.from({ length: count }, (_, i) => i);
const ids = (list: { items: { getComponent: any }[] }) => list.items.map((node) => node.getComponent(BaseItem).itemID);

afterEach(() => {
  stage.root.destroyAllChildren();
  // A step of no length gives the engine a frame after the destruction without moving any clock.
  stage.step(0);
});

describe('the pooled list', () => {
  it('has its full length at once and shows the records under the view with a few cells', () => {
    const list = put<BaseList>(<BaseList item={Cell} spacing={0} width={300} height={1000} />);
    list.setDataProvider(rows(10_000));
    expect(list.content.height).toBe(1_000_000);
    // Ten cells of 100 fill the view of 1000, and twenty exist. The count of child nodes stays at
    // twenty after a jump to the middle, however long the list is.
    expect(ids(list)).toEqual(rows(20));
    list.scrollToIndex(5000);
    expect(list.getItemByIndex(5005)!.getComponent(Cell)!.data).toBe(5005);
    expect(list.content.children.length).toBe(20);
    // The index lies far beyond the 10,000 records, and the list must stop at its last one, 9999.
    list.scrollToIndex(99_999);
    expect(ids(list).at(-1)).toBe(9999);
  });

  // Four cells of 150 with three gaps of 20 need 660. A width of 700 holds them, while exactly 660
  // counts as too narrow and gives three.
  it.each([
    [700, 4],
    [660, 3],
  ])('puts as many cells into a line of %i as fit with room to spare', (width, perLine) => {
    const list = put<BaseList>(
      <BaseList item={Cell} layoutType="GIRD" spacingX={20} spacingY={10} width={width} height={300} />,
    );
    list.setDataProvider(rows(9));
    expect(list.lineOnceCnt).toBe(perLine);
    // The first cell of the second line has its centre at 100 for the line above, 10 for the gap
    // and 50 for half a cell.
    expect(list.items[perLine]!.y).toBeCloseTo(-160);
    // A view of 300 touches three lines of 110. The answer is a full page of cells, not limited by
    // the five records passed in.
    expect(list.getOnceScrollPageItemCnt(rows(5), true)).toBe(3 * perLine);
  });

  it('is as high as its rows where it may be, and tells when there are none', () => {
    const list = put<BaseList>(
      <BaseList item={Cell} spacing={0} width={300} height={600} leastHeight={150}>
        <node name="empty" />
      </BaseList>,
    );
    const look = (count: number) => {
      list.refreshItems(rows(count));
      return [list.node.height, list.content.height, list.items.length, list.node.getChild('empty')!.active];
    };
    // One list goes through all four counts, so growing and shrinking are both covered. No rows or
    // one row are raised to leastHeight, three rows fit exactly, and twenty stop at the given
    // height of 600 while the content goes on to 2000.
    expect([0, 3, 20, 1].map(look)).toEqual([
      [150, 150, 0, true],
      [300, 300, 3, false],
      [600, 2000, 16, false],
      [150, 150, 1, false],
    ]);
  });

  it('keeps its place when the data changes, as far as they reach', () => {
    const list = put<BaseList>(<BaseList item={Cell} spacing={0} width={300} height={600} />);
    list.setDataProvider(rows(100));
    list.scrollToIndex(50);
    list.replaceAll(rows(10));
    // Ten records are 1000 high, so a view of 600 can be scrolled by 400 at most.
    expect(list.getScrollViewOffset().y).toBe(400);
    list.refreshItems(rows(10).map((n) => n + 100));
    expect(list.getItemByIndex(9)!.getComponent(Cell)!.data).toBe(109);
    expect(list.getOffsetOfIndex(0)).toEqual({ x: 0, y: 0 });
  });

  it('adds cells one by one, and forgets the rest when it is filled again', () => {
    const list = put<BaseList>(<BaseList item={Cell} width={300} height={600} />);
    let ended = 0;
    list.setDataProviderDelay(rows(3), 0.1, () => ended++);
    stage.step(0);
    stage.step(0.1);
    expect(ids(list)).toEqual([0, 1]);
    // A new fill must cancel the two-tenths of a second of work still waiting: neither the third
    // cell nor the end callback may come afterwards.
    list.setDataProvider(rows(1));
    stage.step(0.2);
    expect([ids(list), ended]).toEqual([[0], 0]);
    // With nothing to add, the callback comes within the call itself, before any step.
    list.setDataProviderDelay([], 0.1, () => ended++);
    expect(ended).toBe(1);
  });

  it('is full at once where it is scrolled to while its cells pop in', () => {
    const list = put<BaseList>(<BaseList item={Cell} spacing={0} width={300} height={600} />);
    let ended = 0;
    list.setDataProviderDelay(rows(100), 0.1, () => ended++);
    list.scrollToIndex(60);
    // Jumping ahead completes the fill, so the callback has already run. The three seconds that
    // follow must not run it a second time.
    expect([list.getItemByIndex(62)?.active, ended]).toEqual([true, 1]);
    stage.step(3);
    expect([list.items.length, ended]).toEqual([16, 1]);
  });

  it('leaves a record out that cannot be drawn', () => {
    const reported: unknown[] = [];
    setErrorReporter((error) => reported.push(error));
    const list = put<BaseList>(<BaseList item={Touchy} spacing={0} width={300} height={600} />);
    list.setDataProvider([1, null, 3]);
    // The failed cell keeps its place but is invisible, its neighbours are drawn, and the error is
    // reported once. A good record in the same place makes it visible again.
    expect([list.items.map(({ opacity }) => opacity), reported.length]).toEqual([[255, 0, 255], 1]);
    list.refreshItems([1, 2, 3]);
    expect(list.items.map(({ opacity }) => opacity)).toEqual([255, 255, 255]);
    // The reporter outlives this test, so later ones would otherwise write into this array.
    setErrorReporter(console.error);
  });

  it('follows a finger, rolls on and springs back', () => {
    const list = put<BaseList>(<BaseList item={Cell} spacing={0} width={300} height={600} />);
    list.setDataProvider(rows(100));
    input.begin(1, { x: 375, y: 500 });
    // A frame passes between the moves, so the drag has a speed with which the list can roll on
    // after the finger lifts.
    for (const y of [520, 560, 600]) {
      input.move(1, { x: 375, y });
      stage.step(1 / 60);
    }
    const dragged = list.getScrollViewOffset().y;
    expect(dragged).toBeGreaterThan(80);
    input.end(1, { x: 375, y: 600 });
    for (let i = 0; i < 60; i++) stage.step(1 / 60);
    expect(list.getScrollViewOffset().y).toBeGreaterThan(dragged + 100);
    list.scrollView.scrollToStart();
    input.begin(1, { x: 375, y: 600 });
    input.move(1, { x: 375, y: 400 });
    // Pulling down at the start takes the offset below zero. After release, one second of frames
    // must bring it back to exactly 0.
    expect(list.getScrollViewOffset().y).toBeLessThan(0);
    input.end(1, { x: 375, y: 400 });
    for (let i = 0; i < 60; i++) stage.step(1 / 60);
    expect(list.getScrollViewOffset().y).toBe(0);
  });
});

describe('the list of cells with their own sizes', () => {
  it('places cells one after the other and measures the rest', () => {
    const list = put<ExBaseList>(<ExBaseList item={Line} top={10} bottom={20} spacing={5} width={300} height={1000} />);
    list.setDataProvider([100, 50, 80]);
    // 10 on top, 100, 5, 50, 5, 80 and 20 at the bottom make 270. The third argument further down
    // raises that to at least 400.
    expect(list.content.height).toBe(270);
    expect(list.items.map((node) => -(node.y + node.height / 2))).toEqual([10, 115, 170]);
    list.setDataProvider([100, 50, 80], 0, 400);
    expect(list.content.height).toBe(400);
  });

  // Without measureAll the length covers just the twelve cells made, 12 × 100. With it, all 200
  // records count from the start.
  it.each([
    [false, 1200],
    [true, 20_000],
  ])('with measureAll %s is %i long at first, with twelve cells', (measureAll, length) => {
    const list = put<ExBaseList>(<ExBaseList item={Line} width={300} height={600} />);
    list.setDataProvider(new Array(200).fill(100), 0, 0, measureAll);
    expect([list.content.height, list.items.length]).toEqual([length, 12]);
    list.scrollToIndex(150);
    expect(list.getItemByIndex(150)).not.toBeNull();
    expect(list.items.length).toBeLessThan(20);
    list.scrollToIndex(199);
    // The end is 20,000 less the view of 600, and must be the same whether or not all was measured
    // beforehand.
    expect(list.scrollView.offset.y).toBe(19_400);
  });

  it('can begin at the bottom', () => {
    const list = put<ExBaseList>(<ExBaseList item={Line} reversed width={300} height={600} />);
    list.setDataProvider(new Array(50).fill(100));
    const bottom = list.getItemByIndex(0)!;
    expect(bottom.worldBox.y).toBeCloseTo(list.node.worldBox.y);
    list.scrollToIndex(40);
    expect(list.getItemByIndex(40)!.worldBox.y).toBeCloseTo(list.node.worldBox.y);
  });
});

it.each([false, true])('goes on showing what is read when records come in before it (reversed: %s)', (reversed) => {
  const list = put<ExBaseList>(<ExBaseList item={Line} reversed={reversed} width={300} height={600} />);
  // Heights from 100 to 149 are all different, so 120 identifies one record even after its index
  // moves from 20 to 22.
  const old = rows(50).map((i) => 100 + i);
  list.setDataProvider(old);
  list.scrollToIndex(20);
  const place = () => list.getItemByIndex(list.listData.indexOf(120))!.worldBox.y;
  const before = place();
  list.replaceAll([70, 60, ...old]);
  expect(place()).toBeCloseTo(before);

  // Who stands at the first record sees the new one.
  list.scrollToIndex(0);
  list.replaceAll([50, ...list.listData]);
  const [first, view] = [list.getItemByIndex(0)!.worldBox, list.node.worldBox];
  expect(reversed ? first.y : first.y + first.height).toBeCloseTo(reversed ? view.y : view.y + view.height);
});

describe('a list whose records have grown', () => {
  it('can be scrolled to its last one', () => {
    const list = put<ExBaseList>(<ExBaseList item={Line} width={300} height={600} />);
    list.setDataProvider(new Array(50).fill(100));
    // The content grows from 5000 to 8000. With the old heights, scrolling to the end would stop
    // 3000 short.
    list.refreshItems(new Array(50).fill(160));
    expect(list.content.height).toBe(8000);
    list.scrollView.scrollToEnd();
    expect(list.getItemByIndex(49)!.worldBox.y).toBeCloseTo(list.node.worldBox.y);
  });

  it('keeps as many cells as were asked for at the fill, wherever it is scrolled', () => {
    const list = put<ExBaseList>(<ExBaseList item={Line} width={300} height={600} />);
    // The second argument asks for thirty cells, more than the view needs, and that number must
    // survive scrolling.
    list.setDataProvider(new Array(200).fill(100), 30);
    stage.step(0);
    expect(ids(list)).toEqual(rows(30));
    list.scrollToIndex(100);
    expect(list.items.length).toBe(30);
  });
});

describe('a list on a page that gets lower', () => {
  const lower = (list: { node: { height: number } }) => {
    list.node.height = 400;
    stage.step(0);
  };

  // 94 is the furthest a view of 600 can go in 10,000, while a view of 400 could reach 9600. The
  // offset must stay at 9400 all the same.
  it.each([0, 50, 94])('keeps record %i at its upper edge', (index) => {
    const plain = put<BaseList>(<BaseList item={Cell} spacing={0} width={300} height={600} />);
    const measured = put<ExBaseList>(<ExBaseList item={Line} width={300} height={600} />);
    plain.setDataProvider(rows(100));
    measured.setDataProvider(new Array(100).fill(100));
    for (const list of [plain, measured]) {
      list.scrollView.scrollTo({ y: index * 100 });
      lower(list);
      expect(list.scrollView.offset.y).toBeCloseTo(index * 100);
    }
  });

  it('keeps the newest line at the lower edge of a reversed one', () => {
    const list = put<ExBaseList>(<ExBaseList item={Line} reversed width={300} height={600} />);
    list.setDataProvider(new Array(50).fill(100), 0, 0, false);
    lower(list);
    expect(list.getItemByIndex(0)!.worldBox.y).toBeCloseTo(list.node.worldBox.y);
  });

  it('has lines of as many cells as fit into a wider view', () => {
    const list = put<BaseList>(<BaseList item={Cell} layoutType="GIRD" width={340} height={600} />);
    list.setDataProvider(rows(100));
    list.node.width = 500;
    stage.step(0);
    expect([list.lineOnceCnt, list.content.width, list.getScrollViewOffset().x]).toEqual([3, 500, 0]);
    expect(list.items[3]!.y).toBeCloseTo(-150);
  });
});

describe('the short list', () => {
  it('uses its children again', () => {
    const content = put<BaseContent>(<BaseContent item={Cell} />);
    content.setData(rows(4));
    const nodes = [...content.node.children];
    content.setData(rows(2));
    // The spare nodes are switched off, not removed, and the first two are the same nodes as
    // before.
    expect(nodes.map((node) => node.active)).toEqual([true, true, false, false]);
  });

  it('brings its cells in and out one after the other', () => {
    const content = put<BaseContent>(<BaseContent item={Cell} />);
    content.setData(rows(4));
    const whole = () => content.node.children.map(({ active, squeeze }) => active && squeeze === 1);
    const pass = (seconds: number) => {
      // Rounding matters because a product slightly above a whole number would add a step.
      for (let i = 0; i < Math.round(seconds * 100); i++) stage.step(0.01);
    };
    let ended = 0;
    content.actBaseListShow(true, 0.1, () => ended++);
    expect(whole()).toEqual([false, false, false, false]);
    pass(0.35);
    expect([whole(), ended]).toEqual([[true, true, false, false], 0]);
    pass(0.06);
    expect([whole(), ended]).toEqual([[true, true, true, true], 1]);
    content.actBaseListShow(false);
    pass(0.22);
    // Cells leave from the back: after 0.22 seconds the fourth is gone and the third is still
    // active.
    expect(content.node.children.map(({ active }) => active)).toEqual([true, true, true, false]);
  });
});

it('shows content again that has shrunk while it was scrolled', () => {
  const view = put<ScrollView>(<ScrollView width={300} height={1000} />);
  view.content.setSize(300, 3000);
  view.scrollToEnd();
  view.content.height = 500;
  stage.step(0.01);
  // Content of 500 is shorter than the view of 1000, so the old offset has to fall back to the
  // start.
  expect(view.offset.y).toBe(0);
});

it('lets a view be scrolled that has just gone with its window', () => {
  const view = put<ScrollView>(<ScrollView width={300} height={1000} />);
  view.node.destroy();
  stage.step(0);
  expect(() => view.scrollToStart()).not.toThrow();
});
