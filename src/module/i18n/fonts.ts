import { fontFamilies } from '../../engine';

/** Latin letters come with the game, Chinese ones from the player's system. */
const simplified = '"PingFang SC","Microsoft YaHei","Noto Sans CJK SC","Noto Sans SC",sans-serif';
const traditional = '"PingFang TC","Microsoft JhengHei","Noto Sans CJK TC","Noto Sans TC",sans-serif';

/** Many characters are drawn differently in the two Chinese scripts, though their code is the same. */
export function chooseFonts(language: string): void {
  const chinese = language === 'tw' ? traditional : simplified;
  fontFamilies.title = `Fredoka,${chinese}`;
  fontFamilies.text = `Nunito,${chinese}`;
}

chooseFonts('zh');

/** Texts are measured as soon as they are written, so the letters have to be there before the first one. */
export async function loadFonts(): Promise<void> {
  await Promise.all([
    import('@fontsource/fredoka/latin-600.css'),
    import('@fontsource/nunito/latin-600.css'),
    import('@fontsource/nunito/latin-800.css'),
  ]);
  await Promise.all(['bold 20px Fredoka', '20px Nunito', 'bold 20px Nunito'].map((font) => document.fonts.load(font)));
}
