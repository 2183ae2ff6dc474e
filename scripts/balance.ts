/**
 * `npm run balance [battles] [grown]`: random troops of equal strength fight, and every hero's share of victories is
 * printed. A share far from 50 marks a hero who decides battles alone, or who is nobody's help. With `grown` they
 * have all that stars and quality unlock.
 */
import { configDocument } from '../server/content';
import { heroIds } from '../server/content/heroes';
import { playBattle } from '../src/battle/randomBattles';
import { initCfgs } from '../src/data/DataCfg';
import { loadFigures } from './figures';

const [count = '500', grown] = process.argv.slice(2);
const level = grown ? 99 : 0;
initCfgs(configDocument);
loadFigures();

const records = new Map(heroIds.map((id) => [id, { won: 0, fought: 0 }]));
const victories = [0, 0, 0];
let seconds = 0;
for (let seed = 1; seed <= Number(count); seed++) {
  const drawn = [...heroIds].map((id) => ({ id, lot: lotOf(id, seed) })).sort((a, b) => a.lot - b.lot);
  const troops = [drawn.slice(0, 5), drawn.slice(5, 10)].map((troop) =>
    troop.map(({ id: heroId }) => ({ heroId, stars: level, quality: level })),
  );
  const battle = playBattle([troops[0]!, troops[1]!], { seed, frame: 1 / 30 });
  victories[battle.winner]!++;
  seconds += battle.seconds;
  troops.forEach((troop, side) => {
    for (const { heroId } of troop) {
      const record = records.get(heroId)!;
      record.fought++;
      record.won += battle.winner === side + 1 ? 1 : battle.winner === 0 ? 0.5 : 0;
    }
  });
}

const [undecided, left, right] = victories;
console.log(`left ${left}, right ${right}, undecided ${undecided}, ${Math.round(seconds / Number(count))} s each`);
const shares = [...records].map(([id, { won, fought }]) => ({ id, share: fought ? (100 * won) / fought : 50 }));
for (const { id, share } of shares.sort((a, b) => b.share - a.share)) {
  console.log(`${id} ${String(Math.round(share)).padStart(3)} ${'='.repeat(Math.round(share / 2))}`);
}

/** The same draw for the same battle, so that two versions of the roster meet in the same troops. */
function lotOf(id: number, seed: number): number {
  let mixed = Math.imul(id ^ (seed * 0x9e3779b1), 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
  return (mixed ^ (mixed >>> 16)) >>> 0;
}
