/** What is meant for dark ground, and how it reads on a light one. */
const deeper: [bright: string, deep: string][] = [
  ['#85ef45', '#2F8718'],
  ['#ce8442', '#a1641c'],
  // The closing tag may stay: each ends the innermost open one.
  ['<outline color=#1f2b35 width=2><color=#f5d34a>', '<b><color=#b15b16>'],
];

/** Markup whose colours are meant for dark ground, readable on a light one. */
export const onPaper = (text: string): string =>
  deeper.reduce((so, [bright, deep]) => so.replaceAll(bright, deep), text);
