/** Somebody who plays the game in the browser: reads and taps on what is written and drawn. */
import type { Page, Worker } from 'playwright-core';

interface Point {
  x: number;
  y: number;
}

interface Thing {
  /** A text, or the path of a picture or a figure. */
  what: string;
  at: Point;
}

/** Runs where the game does. From back to front. */
function look(): Thing[] {
  const { stage } = (globalThis as any).game ?? {};
  if (!stage) return [];
  const scale = stage.root.view.scale.x;
  const things: Thing[] = [];
  const visit = (node: any) => {
    if (!node.active || node.opacity < 100 || node.scaleX === 0) return;
    const { x, y, width, height } = node.worldBox;
    const at = { x: (x + width / 2) * scale, y: (stage.height - y - height / 2) * scale };
    for (const { text, picture, path } of node.components) {
      const what = text ?? picture ?? path;
      if (typeof what === 'string' && what) things.push({ what, at });
    }
    node.drawnChildren.forEach(visit);
  };
  visit(stage.root);
  return things;
}

/** New heroes and rewards that want to be looked at. */
export const comesBetween = ["That's awesome!", 'Tap anywhere to close', '太棒了！', '点击任意处关闭'];
const HAND = 'spine/windows/guide/yindao_2';

export class Player {
  constructor(
    private readonly page: Page,
    private readonly patienceMs = 180_000,
    /** Where the game runs, if not in the page itself. */
    private readonly host: Pick<Worker, 'evaluate'> = page,
  ) {}

  /** Nothing while the page is loaded anew. */
  private look(): Promise<Thing[]> {
    return this.host.evaluate(look).catch(() => []);
  }

  /** More game time passes than real time, in frames of ordinary length. */
  async hurry(times: number): Promise<void> {
    await this.host.evaluate((times) => {
      setInterval(() => {
        for (let i = 1; i < times; i++) (globalThis as any).game?.stage.step(0.03);
      }, 30);
    }, times);
  }

  /** Taps on the first of the wanted things that is to be seen, again and again, until something holds. */
  async play(until: () => unknown, ...wanted: string[]): Promise<void> {
    const deadline = Date.now() + this.patienceMs;
    while (!(await until())) {
      const things = await this.look();
      if (Date.now() > deadline) {
        throw new Error(`Waited in vain for ${until}; to be seen: ${things.map(({ what }) => what).join(' | ')}`);
      }
      const next = wanted.find((name) => things.some(({ what }) => what === name));
      const thing = next && things.findLast(({ what }) => what === next);
      if (thing) await this.page.touchscreen.tap(thing.at.x, thing.at.y);
      await this.page.waitForTimeout(100);
    }
  }

  async sees(wanted: string): Promise<boolean> {
    return (await this.look()).some(({ what }) => what === wanted);
  }

  /** Does what the tutorial shows and reads on. */
  follow(until: () => unknown): Promise<void> {
    return this.play(until, HAND, 'images/windows/guide/next', ...comesBetween);
  }
}
