/** Families of the game's two voices; the game sets them for the language that it shows. */
export const fontFamilies = { title: 'sans-serif', text: 'sans-serif' };
export type FontName = keyof typeof fontFamilies;
