const told = new Set<string>();

/** Rows that make no sense are told once and then do as little as possible; a battle never stops for them. */
export function problem(text: string): void {
  if (told.has(text)) return;
  told.add(text);
  console.warn(`Battle: ${text}`);
}
