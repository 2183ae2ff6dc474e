/*
 * Checks the generated heroes and creatures against what battles and the content tables ask of
 * them. The skeletons are built and parsed once when the module loads, and the tests share them.
 * The first test looks at names and marks, the second plays a near attack and measures the weapon
 * at the blow, and the last compares names in the content with what was made. Problems are
 * gathered in lists and compared with an empty one, so a failing run shows them together.
 */
import { describe, expect, it } from 'vitest';
import { configDocument } from '../../server/content';
import { SkeletonData } from '../../src/engine/skeleton/SkeletonData';
import { SkeletonPlayer } from '../../src/engine/skeleton/SkeletonPlayer';
import type { Skeleton } from '../pipeline/recipe';
import makeBuffs from './buffs';
import makeBullets from './bullets';
import makeCreatures from './creatures';
import makeHeroes from './heroes';

/**
 * Parsing goes through the engine's own reader, so the checks see the data as the player does. The
 * parts are kept beside it to look up pictures.
 */
const figures = [...makeHeroes(), ...makeCreatures()].map((skeleton: Skeleton) => ({
  path: skeleton.path,
  data: SkeletonData.parse(skeleton.json as Parameters<typeof SkeletonData.parse>[0]),
  parts: skeleton.parts,
}));

/**
 * The last test uses this list too: a talent animation has to be one of these names.
 */
const played = 'idle run walk start prepare appear show hurt die init atk_near atk_far skill skill2'.split(' ');
const struck = ['atk_near', 'atk_far', 'skill', 'skill2'];
/** Fighters stand in battle at this share of their size; the guild's bosses at their full one. */
const scaleOf = (path: string) => (/\/60\d$/.test(path) ? 1 : 0.37);

describe('every fighter', () => {
  it('has the animations, marks and bones that a battle plays', () => {
    const faults: string[] = [];
    for (const { path, data, parts } of figures) {
      for (const name of played) if (!data.animations.has(name)) faults.push(`${path}: no ${name}`);
      for (const name of struck) {
        // One swing has to carry exactly one blow, so both none and two are faults.
        const marks = data.animations.get(name)!.events.filter((event) => event.name === 'atk_event');
        if (marks.length !== 1) faults.push(`${path}: ${marks.length} blows in ${name}`);
      }
      // A negative index means that the skeleton has no such bone.
      for (const bone of ['weapon', 'fire', 'hit', 'foot'])
        if (data.boneIndex(bone) < 0) faults.push(`${path}: no bone ${bone}`);
      for (const skin of data.skins.values()) {
        // Bounding boxes have no picture; the other kinds have to name one that is among the
        // skeleton's parts.
        for (const attachment of [...skin.values()].flatMap((slot) => [...slot.values()])) {
          if (attachment.kind !== 'boundingbox' && !parts[attachment.picture])
            faults.push(`${path}: no ${attachment.picture}`);
        }
      }
    }
    expect(faults).toEqual([]);
  });

  it('reaches the enemy before it with its blow, and does not reach past it', () => {
    // Bodies are 100 wide (the boss 170) and 200 high; a fighter strikes from 10 (the boss from 60) beyond both halves.
    const hunted = configDocument.guildHuntingBosss![0]!.bossBodyRatio;
    const short: string[] = [];
    for (const { path, data } of figures) {
      const player = new SkeletonPlayer(data);
      const scale = scaleOf(path);
      // The near edge of the enemy's body, measured from the attacker's middle: half the
      // attacker's width plus the gap, 145 for a boss and 60 for the rest.
      const enemyEdge = scale === 1 ? 85 + 60 : 50 + 10;
      // Runs during update, while the skeleton stands in the pose of the event, so the corners are
      // those of the blow itself.
      player.onEvent = () => {
        const corners = player.slotVertices('weapon');
        // A boss is measured at two sizes: near and low at its hunting ratio, far and high at full
        // size. For the others both are 0.37.
        const grown = scale === 1 ? hunted : scale;
        const near = Math.min(...corners.map(({ x }) => x)) * grown;
        const far = Math.max(...corners.map(({ x }) => x)) * scale;
        const low = Math.min(...corners.map(({ y }) => y)) * grown;
        const high = Math.max(...corners.map(({ y }) => y)) * scale;
        // An ordinary weapon whose corners span x 100 to 250 covers 37 to 92.5 and passes, since
        // it starts before 110 and ends beyond 64. Fewer than three corners enclose no area and
        // count as a miss.
        if (corners.length < 3 || near > 110 || far < enemyEdge + 4 || low > 190 || high < 5)
          short.push(`${path}: ${Math.round(near)} to ${Math.round(far)}`);
      };
      player.play('atk_near', false);
      // Three seconds in one step are meant to pass the blow. A swing without an event adds
      // nothing here; the test above demands the event.
      player.update(3);
    }
    expect(short).toEqual([]);
  });
});

it('exists for every row that names it', () => {
  const { hero = [], heroBulletSkills = [], heroBuffs = [], heroDebuffs = [], heroSkills = [] } = configDocument;
  // Empty names stay empty instead of becoming a path, and the filter below drops them.
  const named = [
    ...hero.map((row) => `spine/hero/${row.animation1}`),
    ...[...hero.map((row) => row.bullet), ...heroBulletSkills.map((row) => row.bulletRes)].map(
      (name) => name && `spine/bullet/${name}`,
    ),
    ...[...heroBuffs, ...heroDebuffs].map((row) => row.buffRes && `spine/buff/${row.buffRes}`),
  ];
  const made = new Set<string>([...figures, ...makeBuffs(), ...makeBullets()].map(({ path }) => path));
  expect([...new Set(named)].filter((path) => path && !made.has(path))).toEqual([]);
  const animations = new Set(
    heroSkills.map((row) => row.talentAnimation).filter((name) => name && !played.includes(name)),
  );
  expect([...animations]).toEqual([]);
});
