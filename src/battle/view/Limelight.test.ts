/*
 * Checks the signs of a great skill and the troop's cries on bare nodes and plain objects, without
 * a battle or a renderer. Time passes only through the step calls, so the seconds given here are
 * chosen against the durations in the tested classes and must change along with them.
 */
import { expect, it } from 'vitest';
import { Label, Node } from '../../engine';
import { Cries } from './Cries';
import { GreatNames } from './GreatNames';
import { Limelight } from './Limelight';

const lens = { left: -300, right: 300, bottom: 0, top: 500, zoom: 1 };

function scene() {
  const [stage, figures] = [new Node('Stage'), new Node('Figures')];
  const light = new Limelight(stage, figures);
  // Carries the few fields that the limelight reads from a fighter's view. The place at 40, 10 is
  // off the origin, so that growing about the feet really shifts the stand.
  const caster = (zIndex: number) => {
    const stand = figures.addChild(new Node('Stand'));
    stand.zIndex = zIndex;
    return { stand, fighter: { camp: 1 }, x: 40, y: 10, headHeight: 150 } as any;
  };
  return { light, stage, figures, caster };
}

// One second more brings the age to 1.2, past the 0.66 that the dark lasts. The other two end it
// early, as darken clears before it starts anew.
it.each([
  ['by itself', (light: Limelight) => light.step(1)],
  ['when the battle is cleared away', (light: Limelight) => light.clear()],
  ['when the player acts himself', (light: Limelight) => light.darken()],
])('who casts a great skill steps out of the figures and back to his own place: %s', (_name, end) => {
  const { light, stage, figures, caster } = scene();
  const hero = caster(-52);
  light.show(hero);
  // At 0.2 the swell is at its full 1, so the scale is 1.08 and the stand's x is 40 * (1 - 1.08) =
  // -3.2.
  light.step(0.2);
  expect([hero.stand.parent, hero.stand.scale > 1]).toEqual([stage, true]);
  end(light);
  expect([hero.stand.parent, hero.stand.zIndex, hero.stand.scale, hero.stand.x]).toEqual([figures, -52, 1, 0]);
});

it('does not let the field blink, except for whom everybody waits', () => {
  const { light, stage, caster } = scene();
  const isLit = (isAwaited?: boolean) => {
    const hero = caster(1);
    light.show(hero, isAwaited);
    return hero.stand.parent === stage;
  };
  expect(isLit()).toBe(true);
  light.step(1.5);
  // 1.5 is within the pause of 2.2, so the first is refused. The awaited one passes and sets the
  // age back to 0, which is why 2.3 more are needed below.
  expect([isLit(), isLit(true)]).toEqual([false, true]);
  light.step(2.3);
  expect(isLit()).toBe(true);
});

it('writes the name of every great skill, two of one moment under each other', () => {
  const words = new Node('Words');
  const names = new GreatNames(words);
  const read = () =>
    words.children.filter(({ active }) => active).map((node) => node.children[0]!.getComponent(Label)!.text);
  names.show('One', 1);
  names.step(0.2, lens);
  names.show('Two', 2);
  names.step(0.2, lens);
  expect(read()).toEqual(['One', 'Two']);
  // Lines are 84 apart and a band is 76 high.
  expect(words.children[0]!.y - words.children[1]!.y).toBeGreaterThan(words.children[0]!.height);
  // Both lines are taken, so the older name, at 0.4 seconds against 0.2, gives way.
  names.show('Three', 1);
  expect(read()).toEqual(['Three', 'Two']);
  // A name lasts 1.19 seconds in all, so both are over.
  names.step(1.3, lens);
  expect(read()).toEqual([]);
});

it('lets a talkative troop speak one after the other, and nobody who has fallen', () => {
  const said: string[] = [];
  const cries = new Cries((_fighter, textKey) => said.push(textKey));
  const troop = ['a', 'b', 'c'].map((name) => ({ name, camp: 1, isValid: true, realDie: name === 'b' }) as any);
  for (const fighter of troop) cries.add(fighter, fighter.name);
  expect(said).toEqual(['a']);
  // The other camp does not wait for this one: its cry comes before that of 'c', which was added
  // earlier.
  cries.add({ ...troop[0], camp: 2 }, 'd' as never);
  cries.step(0.6);
  expect(said).toEqual(['a', 'd', 'c']);
  cries.add(troop[0], 'a' as never);
  cries.step(1);
  expect(said).toHaveLength(3);
});
