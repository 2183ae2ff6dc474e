import { describe, expect, it } from 'vitest';
import { parseMarkup } from '../../engine/markup';
import { catalogue, rulesOf } from './catalogue';

const files = import.meta.glob<Record<string, string>>('./{en,zh}/*.json', { eager: true, import: 'default' });

const valuesIn = (text: string) => [...new Set([...text.matchAll(/%\{(.*?)\}/g)].map((match) => match[1]!))].sort();
const tagsIn = (text: string) => (text.match(/<(color|b|size|outline|img|on)\b[^<>]*>/g) ?? []).sort();

/** Everything that is wrong with a group's texts in one language, one line a fault. */
function faultsOf(group: string, language: string): string[] {
  const rules = rulesOf(group);
  const texts = files[`./${language}/${group}.json`] ?? {};
  const faults = Object.keys(texts)
    .filter((key) => !rules.has(key))
    .map((key) => `${key}: no such key`);
  for (const [key, { values, markup, empty }] of rules) {
    const text = texts[key];
    const fault = (what: string) => faults.push(`${key}: ${what}`);
    if (text === undefined) {
      fault('missing');
      continue;
    }
    if ((text === '') !== empty) fault(empty ? 'should be empty' : 'is empty');
    if (valuesIn(text).join() !== values.map(String).sort().join()) fault(`takes ${values.join()}: ${text}`);
    if (!markup && tagsIn(text).length) fault(`is shown as a plain label: ${text}`);
    if (tagsIn(text).join() !== tagsIn(files[`./en/${group}.json`]?.[key] ?? '').join())
      fault(`other tags than in English: ${text}`);
    parseMarkup(text, (problem) => fault(problem));
    if (/[\u4e00-\u9fff][,:;!?]|[,:;!?][\u4e00-\u9fff]/.test(text.replace(/<[^<>]*>/g, ''))) {
      fault(`a half-width mark: ${text}`);
    }
    const opened = tagsIn(text).filter((tag) => !tag.startsWith('<img')).length;
    if (opened !== (text.match(/<\/[a-z]+>/g) ?? []).length) fault(`an open tag: ${text}`);
  }
  return faults;
}

describe.each(['en', 'zh'])('texts in %s', (language) => {
  it.each(Object.keys(catalogue))('%s', (group) => {
    expect(faultsOf(group, language).join('\n')).toBe('');
  });
});
