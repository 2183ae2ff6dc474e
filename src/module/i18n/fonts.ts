import { fontFamilies } from '../../engine/fontFamilies';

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
