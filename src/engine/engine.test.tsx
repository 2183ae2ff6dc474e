/*
 * Drives the engine by hand: trees are built from layouts and hung below the one shared stage,
 * time passes only through step, and touches go straight into input in stage units. Components
 * write what happens to them into a shared log, which the tests compare with the expected order.
 * As the stage outlives a test, it is emptied before each one, and a test that changes its time
 * scale, its pause or the error reporter puts that back itself.
 */
import { Texture } from 'pixi.js';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import {
  Button,
  build,
  Component,
  input,
  instantiate,
  Label,
  Layout,
  Node,
  prefab,
  RichText,
  Sprite,
  StageCover,
  setErrorReporter,
  setGrey,
  stage,
  Tween,
  tween,
  Widget,
} from './index';
import { Timers } from './Timers';

/**
 * Tests read it with splice(0) where the next check should see only what came after.
 */
const steps: string[] = [];

/**
 * Logs each hook under its label, which a layout can set to tell several probes apart.
 */
class Probe extends Component {
  label = 'probe';
  onLoad() {
    steps.push(`${this.label} load`);
  }
  onEnable() {
    steps.push(`${this.label} enable`);
  }
  start() {
    steps.push(`${this.label} start`);
  }
  update() {
    steps.push(`${this.label} update`);
  }
  onDisable() {
    steps.push(`${this.label} disable`);
  }
  onDestroy() {
    steps.push(`${this.label} destroy`);
  }
}

/**
 * Both fields are filled by the bind names in the layout below. The handler gets its parameter as
 * text, hence the Number.
 */
class Counter extends Component {
  shown!: Label;
  button!: Button;
  taps = 0;
  onClickAdd(by: string) {
    this.taps += Number(by);
    this.shown.text = `${this.taps}`;
  }
}
prefab(
  Counter,
  <node width={300} height={200}>
    <Label bind="shown" text="0" y={50} />
    <Button bind="button" onClick="onClickAdd" parameter="2" width={100} height={60} y={-50} />
  </node>,
);

beforeEach(() => {
  stage.root.destroyAllChildren();
  // Destroyed nodes run onDestroy only in the next step. Without this one, their entries would
  // land in the log of the coming test.
  stage.step(0);
  steps.length = 0;
});

it('draws and fits nothing below what fills the stage, and lets it live on', () => {
  const [window, top] = [new Node('Window'), new Node('Top')];
  const hub = stage.root.addChild(build(<Probe />, null).node);
  let fitted = 0;
  class Fitter extends Component {
    lateUpdate(): void {
      fitted++;
    }
  }
  // Counts the late updates below the hub, which are left out while the hub is hidden.
  hub.addChild(new Node('Row')).addComponent(Fitter);
  const page = window.addChild(
    build(<Sprite left={0} right={0} top={0} bottom={0} with={<StageCover />} />, null).node,
  );
  window.setSize(stage.width, stage.height);
  window.setPosition(stage.width / 2, stage.height / 2);
  for (const node of [window, top]) stage.root.addChild(node);
  // Runs one frame, then tells which of the three are drawn, from the lowest to the topmost.
  const drawn = () => {
    stage.step(1 / 60);
    return [hub, window, top].map(({ view }) => view.visible);
  };
  expect(drawn()).toEqual([true, true, true]);
  // The cover hides what lies below only once it has a picture; in the frame before, the hub was
  // still drawn.
  page.getComponent(Sprite)!.texture = Texture.WHITE;
  expect(drawn()).toEqual([false, true, true]);
  // Hidden is not inactive: the hub goes on getting its updates.
  expect([hub.activeInHierarchy, steps.at(-1)]).toEqual([true, 'probe update']);
  // Whatever lets the hub be seen shows it at once.
  const ways: [() => unknown, () => unknown][] = [
    [() => (window.opacity = 254), () => (window.opacity = 255)],
    [() => (window.scale = 0.9), () => (window.scale = 1)],
    [() => (window.siblingIndex = 0), () => (window.siblingIndex = 1)],
    [() => (window.active = false), () => (window.active = true)],
  ];
  for (const [uncover, cover] of ways) {
    // One frame to settle in, so that the count after it shows that a covered row is not fitted.
    drawn();
    fitted = 0;
    drawn();
    expect(fitted).toBe(0);
    uncover();
    drawn();
    // Exactly one fitting, in the same frame that shows the hub again.
    expect([hub.view.visible, fitted]).toEqual([true, 1]);
    cover();
    drawn();
    expect(hub.view.visible).toBe(false);
  }
  // With the cover gone, the hub must still stay out of sight, because it is inactive itself.
  hub.active = false;
  window.destroy();
  expect(drawn()[0]).toBe(false);
  hub.active = true;
  expect(drawn()[0]).toBe(true);
  // The single disable comes from setting active to false; being covered caused none.
  expect(steps.filter((step) => /disable/.test(step))).toHaveLength(1);
});

it('draws a subtree in grey, with what it takes in later, until no part above wants it any more', () => {
  const [card, icon, count, guest] = ['Card', 'Icon', 'Count', 'Guest'].map((name) => new Node(name)) as [
    Node,
    Node,
    Node,
    Node,
  ];
  card.addChild(icon).addChild(count);
  const greys = () => [card, icon, count, guest].map(({ view }) => view.isGrey);
  setGrey(card, true);
  // Card and icon each ask for grey on their own, so taking back one wish must leave the other in
  // force.
  setGrey(icon, true);
  // The guest comes in after the calls and turns grey all the same.
  icon.addChild(guest);
  expect(greys()).toEqual([true, true, true, true]);
  setGrey(card, false);
  expect(greys()).toEqual([false, true, true, true]);
  // Moved out from below the icon, the guest has no grey part above it any more and gets its
  // colours back.
  card.addChild(guest);
  expect(greys()).toEqual([false, true, true, false]);
  setGrey(icon, false);
  expect(greys()).toEqual([false, false, false, false]);
});

it('has the scene laid out anew only when a drawing order overtakes a sibling', () => {
  const field = stage.root.addChild(new Node('Field'));
  const [walker, tree] = [new Node('Walker'), new Node('Tree')];
  // With a render group of its own, the field has a flag that tells whether its scene must be laid
  // out anew.
  field.view.enableRenderGroup();
  const { renderGroup } = field.view;
  const moves = (zIndex: number) => {
    // Cleared before the change, so that the flag speaks for this one move alone.
    renderGroup.structureDidChange = false;
    walker.zIndex = zIndex;
    field.view.sortChildren();
    return [
      renderGroup.structureDidChange,
      field.view.children.map((view) => (view === tree.view ? 'tree' : 'walker')),
    ];
  };
  field.addChild(walker);
  expect(moves(3)[0]).toBe(true);
  field.addChild(tree);
  // The tree's order is left alone. Going from 3 to 4 the walker stays in front of it, from 4 to
  // -1 it passes behind, and from -1 to -7.5 it stays there: only the passing sets the flag.
  expect(moves(4)).toEqual([false, ['tree', 'walker']]);
  expect(moves(-1)).toEqual([true, ['walker', 'tree']]);
  expect(moves(-7.5)).toEqual([false, ['walker', 'tree']]);
  expect(moves(0)[0]).toBe(true);
  expect(moves(0.5)).toEqual([true, ['tree', 'walker']]);
});

describe('lifecycle', () => {
  it('loads a subtree before it enables it, starts before the first update, and ends with the frame', () => {
    const { node } = build(
      <Probe label="outer">
        <Probe label="inner" />
        <Probe label="hidden" active={false} />
      </Probe>,
      null,
    );
    // Building alone runs no hook; entering the active stage does.
    expect(steps).toEqual([]);
    stage.root.addChild(node);
    // Both loads come before the first enable, so onEnable can count on a loaded subtree. The
    // inactive probe is not even loaded.
    expect(steps.splice(0)).toEqual(['outer load', 'inner load', 'outer enable', 'inner enable']);
    stage.step(0.016);
    expect(steps.splice(0)).toEqual(['outer start', 'inner start', 'outer update', 'inner update']);
    node.destroy();
    expect(node.isValid).toBe(false);
    // Disabling happens inside destroy, from the outside in. onDestroy waits for the next step and
    // goes from the inside out.
    expect(steps.splice(0)).toEqual(['outer disable', 'inner disable']);
    stage.step(0.016);
    expect(steps).toEqual(['inner destroy', 'outer destroy']);
  });

  it('follows the activity of its ancestors at once', () => {
    const outer = stage.root.addChild(new Node());
    outer.active = false;
    outer.addChild(build(<Probe />, null).node);
    // Below an inactive parent nothing is loaded yet.
    expect(steps).toEqual([]);
    outer.active = true;
    outer.active = false;
    outer.active = true;
    // Loading happens once, at the first activation, while enabling repeats.
    expect(steps).toEqual(['probe load', 'probe enable', 'probe disable', 'probe enable']);
  });
});

describe('layouts', () => {
  it('binds fields and handlers before the node was ever active', () => {
    // The counter is never put on the stage, so binding and clicking must work without onLoad.
    const counter = instantiate(Counter);
    expect(counter.node.name).toBe('Counter');
    counter.shown.text = 'ready';
    counter.button.click();
    expect(counter.shown.text).toBe('2');
  });

  it.each([
    ['a binding without a field', () => <Label bind="nowhere" />, 'declares no field "nowhere"'],
    ['a handler without a method', () => <Button onClick="onClickNothing" />, 'has no method "onClickNothing"'],
  ])('refuses %s', (_case, element, message) => {
    class Broken extends Component {}
    // The layout is accepted here as it is; the mistake shows only when instantiate connects names
    // with the class.
    prefab(Broken, <node>{element()}</node>);
    expect(() => instantiate(Broken)).toThrow(message);
  });

  it('keeps the box of a text that fits itself into it, in whatever order the layout names them', () => {
    const box = { width: 60, height: 40 };
    // The fit is named last here, after size and text, and must still leave the box at 60 by 40.
    const { node } = build(<Label {...box} align="right" text="a long text" fit="shrink" />, null);
    expect([node.width, node.height]).toEqual([60, 40]);
  });

  it('recolours a stretched picture that is shown already', () => {
    const { node } = build(<Sprite tiled width={60} height={40} />, null);
    node.requireComponent(Sprite).texture = Texture.WHITE;
    stage.root.addChild(node);
    node.color = 0x112233;
    // The tint is read from the child of the view, as that is what draws the picture.
    expect(node.view.children[0]!.tint).toBe(0x112233);
  });

  it('places rows, grids and edges', () => {
    const { node } = build(
      <Layout direction="grid" width={220} height={200} justify="start" spacing={10} lineSpacing={10} hug>
        {[1, 2, 3].map((n) => (
          <node name={`cell${n}`} width={100} height={50} />
        ))}
      </Layout>,
      null,
    );
    const edge = build(<node width={20} height={20} right={5} top={5} />, null).node;
    node.addChild(edge);
    edge.active = false;
    stage.root.addChild(node);
    // Two cells of 100 and a gap of 10 fit into 220, so the third starts a new line: 50 + 10 + 50
    // = 110. Places count from the middle, so the first cell is at x = -110 + 50 = -60 and y = 55
    // - 25 = 30.
    expect(node.height).toBe(110);
    expect(node.children.slice(0, 3).map(({ x, y }) => [x, y])).toEqual([
      [-60, 30],
      [50, 30],
      [-60, -30],
    ]);
    // A newcomer of the same size takes the last place.
    node.children[0]!.destroy();
    const late = build(<node width={100} height={50} />, null).node;
    node.addChild(late);
    stage.step(0.01);
    expect([late.x, late.y]).toEqual([-60, -30]);
    edge.active = true;
    // Placed at once, without a step, and by its edges instead of the grid: x = 110 - 5 - 10 = 95
    // and y = 55 - 5 - 10 = 40.
    expect([edge.x, edge.y]).toEqual([95, 40]);
    tween(edge.getComponent(Widget)!).to(1, { right: 105 }).start();
    stage.step(0.25);
    stage.step(0.25);
    // Halfway from 5 to 105 the right distance is 55, so x = 110 - 55 - 10 = 45.
    expect(edge.x).toBeCloseTo(45);
  });

  it('places by the size at rest, whatever pops or is pressed meanwhile', () => {
    const { node } = build(
      <Layout direction="row" width={400} height={100}>
        <Button width={100} height={100} onClick={() => undefined} />
        <Layout direction="row" height={50} hug>
          <node width={60} height={50} />
        </Layout>
        <node width={100} height={100} scale={0.4} />
        <node width={20} height={20} right={10} centerY={0} />
      </Layout>,
      null,
    );
    // As at the start of a popping movement. The row must not count these zeros as sizes.
    for (const child of node.children) child.scale = 0;
    stage.root.addChild(node).setPosition(300, 300);
    const places = () => node.children.map(({ x }) => x);
    // The scale of 0.4 from the layout does count: widths 100, 60 and 40 fill 200 around the
    // middle. The last child hangs on the right edge instead, at 200 - 10 - 10 = 180.
    expect(places()).toEqual([-50, 30, 80, 180]);
    const button = node.children[0]!;
    button.scale = 1;
    input.begin(1, { x: 250, y: 300 });
    stage.step(0.1);
    // The press shrinks only the view, so the neighbours keep their places.
    expect([places(), button.view.scale.x]).toEqual([[-50, 30, 80, 180], 0.94]);
    // Whoever ends all movements of a pressed button does not leave it small.
    input.end(1, { x: 250, y: 300 });
    Tween.stopOf(button);
    stage.step(0.1);
    expect(button.view.scale.x).toBe(1);
  });
});

it('breaks a rich text between words, whatever is coloured, and begins no line with a closing mark', () => {
  const linesOf = (text: string, maxWidth = 102) => {
    const rich = build(<RichText fontSize={20} maxWidth={maxWidth} text={text} />, null).node.getComponent(RichText)!;
    // The lines are private, hence the cast. Pieces of one line are joined, since each change of
    // style begins a new one.
    const { lineTops } = rich as unknown as { lineTops: { pieces: { text: string }[] }[] };
    return lineTops.map(({ pieces }) => pieces.map((piece) => piece.text).join(''));
  };
  // Five characters of 20 fit into 102, but the full stop would then begin the next line, so the
  // fifth goes down with it.
  expect(linesOf('一二三四五。六')).toEqual(['一二三四', '五。六']);
  expect(linesOf('<b>一二三四五</b>！六')).toEqual(['一二三四', '五！六']);
  expect(linesOf('Reach level 6(<b>5</b> / 6) now', 140)).toEqual(['Reach level', '6(5 / 6) now']);
  // A change of style inside a word is no place to break.
  expect(linesOf('one <b>two</b>three', 110)).toEqual(['one', 'twothree']);
  // A word wider than the line has to be split somewhere; what counts is that no letter gets lost.
  expect(linesOf('<b>incompre</b>hensibilities', 100).join('')).toBe('incomprehensibilities');
});

describe('touch', () => {
  it('ends inside, cancels outside, and lets an ancestor take a drag over', () => {
    const counter = instantiate(Counter, { x: 200, y: 300 });
    stage.root.addChild(counter.node);
    const onButton = { x: 200, y: 250 };
    input.begin(1, onButton);
    input.end(1, onButton);
    input.begin(1, onButton);
    input.end(1, { x: 600, y: 250 });
    // Only the first touch counts, with the 2 of its parameter; the second was released outside.
    expect(counter.taps).toBe(2);
    counter.node.on('touchmove', (touch) => touch.takeOver(counter.node), null, true);
    input.begin(1, onButton);
    input.move(1, { x: 200, y: 251 });
    // Released over the button, but the touch belongs to the ancestor since the move, so no tap
    // follows.
    input.end(1, onButton);
    expect(counter.taps).toBe(2);
  });

  it('presses the innermost of nested buttons only', () => {
    const taps: string[] = [];
    const { node } = build(
      <Button width={300} height={100} onClick={() => taps.push('row')}>
        <Button x={100} width={60} height={60} onClick={() => taps.push('gift')} />
      </Button>,
      null,
    );
    stage.root.addChild(node).setPosition(300, 300);
    // At 400 the finger is over both buttons, and only the inner one answers; at 250 it is over
    // the row alone.
    for (const x of [400, 250]) {
      input.begin(1, { x, y: 300 });
      input.end(1, { x, y: 300 });
    }
    expect(taps).toEqual(['gift', 'row']);
  });

  it('spares what a tap has brought under an impatient finger', () => {
    const taps: string[] = [];
    const add = (name: string, onClick?: () => void) => {
      const click = () => [taps.push(name), onClick?.()];
      const { node } = build(<Button width={300} height={100} onClick={click} />, null);
      return stage.root.addChild(node).setPosition(300, 300);
    };
    const tap = (x: number) => {
      input.begin(1, { x, y: 300 });
      // A shift of 5 between press and release still makes a tap.
      input.end(1, { x: x + 5, y: 300 });
    };
    add('shop', () => add('buy?'));
    tap(300);
    // No time has passed since the new button came up under the finger, so this tap reaches
    // neither of the two.
    tap(310);
    expect(taps).toEqual(['shop']);
    stage.step(0.3);
    tap(300);
    expect(taps).toEqual(['shop', 'buy?']);
  });
});

describe('time', () => {
  it('runs a sequence without losing time, adds up relative moves and waits while inactive', () => {
    const node = stage.root.addChild(new Node());
    const ended = vi.fn();
    tween(node).to(0.1, { x: 10 }).delay(0.05).by(0.1, { x: 10 }).call(ended).start();
    tween(node).by(0.2, { x: 100 }).tag('drift').start();
    stage.step(0.2);
    // The sequence has used 0.1 and 0.05 and is halfway through its last part: 10 + 5, and 100
    // from the drift running beside it.
    expect(node.x).toBeCloseTo(115);
    expect(Tween.runs(node, 'drift')).toBe(false);
    node.active = false;
    stage.step(0.2);
    // An inactive node's sequence stands still, so its last 0.05 is left for after the waking.
    expect(ended).not.toHaveBeenCalled();
    node.active = true;
    stage.step(0.05);
    expect(node.x).toBeCloseTo(120);
    expect(ended).toHaveBeenCalledOnce();
  });

  it('repeats timers by game time and reports an error without stopping the rest', () => {
    const errors: unknown[] = [];
    setErrorReporter((error) => errors.push(error));
    const probe = build(<Probe />, null);
    stage.root.addChild(probe.node);
    const fired: number[] = [];
    probe.component!.schedule(() => fired.push(stage.frameCount), 0.1, 3);
    probe.component!.scheduleOnce(() => {
      throw new Error('broken');
    });
    stage.timeScale = 2;
    // At double speed this is 0.2 of game time, enough for two of the three calls. The paused step
    // adds none, and the last step brings the third and no fourth.
    stage.step(0.1);
    stage.timeScale = 1;
    stage.paused = true;
    stage.step(0.1);
    stage.paused = false;
    stage.step(0.2);
    expect(fired).toHaveLength(3);
    expect(errors).toHaveLength(1);
    setErrorReporter(console.error);
  });

  it('catches up after a long frame, ends what is cancelled on the way, and starts new timers a step later', () => {
    const timers = new Timers();
    const calls: string[] = [];
    const owner = {};
    const twice = timers.add(
      () => {
        calls.push('tick');
        if (calls.length === 2) twice.cancel();
      },
      0.1,
      Number.POSITIVE_INFINITY,
    );
    timers.add(() => calls.push('owned'), 0.1, 1, owner);
    // Added while a step is under way, the inner timer waits for the next step, although its delay
    // is 0 and 0.4 of this one is left.
    timers.add(() => timers.add(() => calls.push('late'), 0, 1), 0.1, 1);
    timers.cancelOwner(owner);
    timers.step(0.5);
    // A step of 0.5 holds five ticks, but the timer cancels itself in the second. The owned timer
    // was cancelled before it could fire.
    expect(calls).toEqual(['tick', 'tick']);
    timers.paused = true;
    timers.step(1);
    timers.paused = false;
    timers.step(0.01);
    // The paused second did not count; the small step after it is enough for the waiting timer.
    expect(calls).toEqual(['tick', 'tick', 'late']);
    expect(timers.size).toBe(0);
  });
});
