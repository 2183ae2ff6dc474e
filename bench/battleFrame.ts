/*
 * Times whole frames of seeded battles in the browser, from simulation to rendering. One view on
 * the stage serves the battles in turn, and its frames are driven by hand with a fixed step of a
 * sixtieth of a second, since the application doesn't start its own ticker. The middle frame time
 * is then set against plain sprites, as many as were typically shown.
 */
import { Application } from 'pixi.js';
import { setUpBattle } from '../src/battle/randomBattles';
import { BattleView } from '../src/battle/view/BattleView';
import { loadFigures } from '../src/battle/view/figures';
import { type ConfigDocument, DataCfg, initCfgs } from '../src/data/DataCfg';
import { Node, stage } from '../src/engine';
import { useWebAssets } from '../src/engine/browser';
import { countShown, vsPlain } from './sprites';

const BATTLES = 3;
const SECONDS = 20;

/**
 * Sorts the given array in place, so call it once the order no longer matters. Of an even count it
 * takes the upper middle: index 2 of 4.
 */
const middle = (values: number[]): number => values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!;

/** Script of a frame in which ten heroes fight and are drawn: simulation, views and renderer, the middle one. */
export async function battleFrame(tables: ConfigDocument): Promise<Record<string, number>> {
  initCfgs(tables);
  const app = new Application();
  await app.init({ width: 375, height: 667, preference: 'webgl', autoStart: false, sharedTicker: false });
  await useWebAssets(app.renderer, '/art/');
  app.stage.addChild(stage.root.view);
  const node = new Node('Battle');
  stage.root.addChild(node);
  const view = node.addComponent(BattleView);
  const heroes = DataCfg.hero.filter(({ typeDistinguish }) => typeDistinguish === 1);
  const troop = (from: number) =>
    [0, 1, 2, 3, 4].map((i) => ({ heroId: heroes[(from + i) % heroes.length]!.uuid, stars: 99, quality: 99 }));
  const times: number[] = [];
  const shown: number[] = [];
  for (let seed = 0; seed < BATTLES; seed++) {
    const battle = setUpBattle([troop(seed * 10), troop(seed * 10 + 5)], { seed, screen: view });
    view.show(battle);
    // Awaited before the fight, so that loading doesn't fall into the timed frames.
    await loadFigures([...battle.allPList]);
    battle.startFight();
    const isFought = () => battle.living(1).length > 0 && battle.living(2).length > 0;
    // Stops when either side has nobody left, or after 1200 frames, so the three battles give at
    // most 3600 times.
    for (let frame = 0; frame < SECONDS * 60 && isFought(); frame++) {
      const began = performance.now();
      battle.update(1 / 60);
      view.step(1 / 60);
      stage.step(1 / 60);
      app.render();
      times.push(performance.now() - began);
      // Counted once a simulated second and after the time is taken, so that counting costs the
      // frame nothing.
      if (frame % 60 === 0) shown.push(countShown(stage.root.view));
    }
    battle.endFight();
  }
  const ms = middle(times);
  const ratio = await vsPlain(ms, middle(shown));
  node.destroy();
  stage.step(0);
  return { battle_frame_ms: ms, battle_vs_sprites: ratio };
}
