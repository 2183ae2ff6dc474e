/*
 * Compares the English and Chinese texts group by group, straight from their files. Each text is
 * checked alone for broken markup and punctuation, then each pair for the same values and tags.
 * All faults of a group are gathered before the test fails, so one run lists them together.
 */
import { expect, it } from 'vitest';
import { parseMarkup } from '../../engine/markup';

type Texts = Record<string, string>;
const files = import.meta.glob<Texts>(['./en/*.ts', './zh/*.json'], { eager: true, import: 'default' });
const groups = Object.keys(files).flatMap((file) => /\/en\/(\w+)/.exec(file)?.[1] ?? []);

/**
 * Order and repeats don't matter: "%{2} %{1} %{1}" gives "%{1},%{2}", as languages may arrange
 * values differently.
 */
const valuesIn = (text: string) => [...new Set(text.match(/%\{.*?\}/g))].sort().join();
/**
 * Repeats stay here, so both languages need equally many tags with the same attributes, in
 * whatever order.
 */
const tagsIn = (text: string) => (text.match(/<(color|b|size|outline|img|on)\b[^<>]*>/g) ?? []).sort();

/** What is wrong with a text wherever it is shown. */
function faultsOf(text: string): string[] {
  const faults: string[] = [];
  parseMarkup(text, (problem) => faults.push(problem));
  // Pictures have no closing tag and would upset the count.
  const opened = tagsIn(text).filter((tag) => !tag.startsWith('<img')).length;
  if (opened !== (text.match(/<\/[a-z]+>/g) ?? []).length) faults.push('an open tag');
  // Tags are taken out first, so a mark is also found when only a tag parts it from the Chinese
  // character.
  if (/[\u4e00-\u9fff][,:;!?]|[,:;!?][\u4e00-\u9fff]/.test(text.replace(/<[^<>]*>/g, ''))) {
    faults.push('a half-width mark');
  }
  return faults;
}

/** The English texts say which keys there are, and what a text takes. */
function differences(english: string, chinese: string): string[] {
  if (valuesIn(english) !== valuesIn(chinese)) return [`takes ${valuesIn(english) || 'no values'} in English`];
  if (tagsIn(english).join() !== tagsIn(chinese).join()) return ['has other tags in English'];
  if (!english !== !chinese) return [english ? 'is empty' : 'is empty in English'];
  return [];
}

it.each(groups)('the texts of %s are whole and say the same in both languages', (group) => {
  // Without a Chinese file, every English key is reported as missing.
  const [english, chinese] = [files[`./en/${group}.ts`]!, files[`./zh/${group}.json`] ?? {}];
  const faults = Object.keys({ ...english, ...chinese }).flatMap((key) => {
    const [en, zh] = [english[key], chinese[key]];
    if (en === undefined || zh === undefined) return `${key}: missing in ${en === undefined ? 'English' : 'Chinese'}`;
    return [...faultsOf(en), ...faultsOf(zh), ...differences(en, zh)].map((fault) => `${key}: ${fault}: ${zh}`);
  });
  expect(faults).toEqual([]);
});
