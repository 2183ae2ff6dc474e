/** Tests read texts without a start of the game before them. */
import { i18n } from './i18n';

await i18n.init(i18n.i18nLanguage);
