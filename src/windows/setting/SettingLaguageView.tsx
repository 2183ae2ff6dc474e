/*
 * Lists the languages and switches the game's texts when a row is tapped. The row sets
 * `Global.language`, loads the texts through `i18n.init`, and after a successful load stores the
 * choice and dispatches SELECT_LANG. Each row listens for that event, so the old mark goes out as
 * the new one lights, without refilling the list.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { Dialog, Words } from '../../common/kit';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { Global } from '../../data/Global';
import { type Label, prefab, Sprite, storage } from '../../engine';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { i18n, t } from '../../module/i18n/i18n';

interface LangEntry {
  type: string;
  /** In the language itself. */
  title: string;
}

const languages: readonly LangEntry[] = [
  { type: 'tw', title: '繁體中文' },
  { type: 'zh', title: '简体中文' },
  { type: 'en', title: 'English' },
];

class SettingLangItem extends BaseItem<LangEntry> {
  titleLab!: Label;
  mark!: Sprite;

  protected override events() {
    return { [EventConst.SELECT_LANG]: this.updateItem };
  }

  override onData(): void {
    this.titleLab.text = this.data.title;
    this.updateItem(Global.language);
  }

  /**
   * Serves the first paint, with `Global.language`, and the event, with the type it carries. For
   * 'en' the English row gets picture 2 and the others picture 1.
   */
  updateItem(chosen: string): void {
    const isChosen = chosen === this.data.type;
    this.mark.picture = `images/windows/setting/ui/setting/setting_progress_${isChosen ? 2 : 1}`;
  }

  /** A language counts as chosen once its texts are there; the player waits for them. */
  async onClickItem(): Promise<void> {
    const { type } = this.data;
    // Taken before the load and given back in `finally`, so a failed load does not leave the
    // player waiting.
    const stopWaiting = ViewManager._ins.awaiting.take(this);
    Global.language = type;
    try {
      await i18n.init(type);
    } catch (error) {
      console.warn(`The texts in "${type}" did not load`, error);
      // The language was set ahead of the load, so a failure puts it back to the one `i18n` holds.
      Global.language = i18n.i18nLanguage;
      Toast.show(t('ERROR_2'));
      return;
    } finally {
      stopWaiting();
    }
    // Another one may have been tapped meanwhile.
    if (i18n.i18nLanguage !== type) return;
    // Reached only with loaded texts, so a language that failed is not remembered.
    storage.set('language', type);
    EventCenter.dispatchEvent(EventConst.SELECT_LANG, type);
  }
}
prefab(
  SettingLangItem,
  <ComButton width={480} height={88} pressScale={0.98} onClick="onClickItem" with={<Sprite picture={pictures.row} />}>
    <Words bind="titleLab" font="title" size={30} width={320} height={50} x={-50} align="left" />
    <Sprite bind="mark" width={44} height={44} x={196} />
  </ComButton>,
);

/** The language of the game, which changes while it is played. */
export class SettingLaguageView extends BaseView {
  list!: BaseList<LangEntry>;

  override onOpen(): void {
    this.list.setDataProvider(languages);
  }
}

export default prefab(
  SettingLaguageView,
  <Dialog title="SETTING_LANG" width={580}>
    <BaseList bind="list" item={SettingLangItem} width={500} height={300} spacing={12} />
  </Dialog>,
);
