/*
 * Loads the window and cell modules, builds each registered layout once and gathers what is wrong
 * with it, then compares the paths in ViewType with the files that exist.
 */
import { expect, it, vi } from 'vitest';
import { BaseView } from './base/BaseView';
import { instantiate, Label, laidOut, type Node } from './engine';
import { ViewType } from './manager/ViewType';

const modules = import.meta.glob('./{channel,common,windows}/**/*.tsx');
const files = Object.keys(modules).filter((file) => !file.includes('.test.'));

/** Types that the game knows and nothing opens: what they stood for is part of another window. */
const partsOfOthers = ['HeroAdvancedView', 'StatueView', 'GuildRankView', 'GuildRewardView', 'LKDigExitView'];

it('builds every window and every cell from its layout', async () => {
  // Pictures are not there.
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // Importing a module runs its prefab calls, so this must finish before laidOut() is read.
  await Promise.all(files.map((file) => modules[file]!()));
  const faults: string[] = [];
  for (const type of laidOut()) {
    try {
      const { node } = instantiate(type);
      for (const { text } of node.getComponentsInChildren(Label)) {
        // A plain Label shows markup as it stands, so a tag such as <color or an unfilled %{ in
        // its text counts as a fault.
        if (/<\/?[a-z]|%\{/.test(text)) faults.push(`${type.name} reads out the marks of ${text}`);
      }
      const hasEffect = (part: Node): boolean =>
        part.children.some((child) => child.name === 'effectNode' || hasEffect(child));
      // The effect node exists deeper down, but the root cannot find it as its own child.
      if (node.getComponent(BaseView as never) && hasEffect(node) && !node.getChild('effectNode')) {
        faults.push(`${type.name} never pops in`);
      }
      node.destroy();
    } catch (error) {
      // Noted rather than thrown, so one broken layout does not hide the rest.
      faults.push(`${type.name}: ${error instanceof Error ? error.message : error}`);
    }
  }
  expect(faults).toEqual([]);
});

it('has a module for every window that is opened', () => {
  const missing = Object.entries(ViewType).filter(([, path]) => !files.includes(`./${path}.tsx`));
  // Order counts: the names must stand as they do in ViewType.
  expect(missing.map(([name]) => name)).toEqual(partsOfOthers);
});
