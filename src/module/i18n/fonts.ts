import { fontFamilies } from '../../engine/fontFamilies';

/** Latin letters come with the game, Chinese ones from the player's system. */
const simplified = '"PingFang SC","Microsoft YaHei","Noto Sans CJK SC","Noto Sans SC",sans-serif';
const traditional = '"PingFang TC","Microsoft JhengHei","Noto Sans CJK TC","Noto Sans TC",sans-serif';

/** The game's own fonts; a host may give them other names. */
export const ownFonts = { title: 'Fredoka', text: 'Nunito' };

/** Many characters are drawn differently in the two Chinese scripts, though their code is the same. */
export function chooseFonts(language: string): void {
  const chinese = language === 'tw' ? traditional : simplified;
  fontFamilies.title = `${ownFonts.title},${chinese}`;
  fontFamilies.text = `${ownFonts.text},${chinese}`;
}

chooseFonts('zh');
