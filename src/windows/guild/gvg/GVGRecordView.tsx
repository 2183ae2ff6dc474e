/*
 * Lists the attacks of the war as rows of time and rich text. The view sorts the attacks it was
 * given and hands them to the list, which draws them with `GVGRecordItem`; without data the list
 * is empty and its own text stands in.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { Dialog, Panel, RowPanel, Words } from '../../../common/kit';
import { colors } from '../../../common/theme';
import type { ShipAttack } from '../../../data/records';
import { escapeRich, type Label, prefab, RichText } from '../../../engine';
import type { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { momentOf } from '../../../module/tools/time';

const COIN = 'icon_gvg';
const titles = ['', 'ZCDB_LOG_INFO_2', 'ZCDB_LOG_INFO_3'] as const;
/**
 * The name goes into rich text, so it is escaped first; otherwise signs in a player's name could
 * be read as markup. The title added after it is chosen by `kind`.
 */
const sailor = (name: string, kind: number) => escapeRich(name) + t(titles[kind] ?? '');

export class GVGRecordItem extends BaseItem<ShipAttack> {
  timeLab!: Label;
  des!: RichText;

  override onData(): void {
    const { ct, n, on, tag, oTag, w, gs } = this.data;
    this.timeLab.text = momentOf(ct);
    // `w` picks the sentence; both sentences get the same four values, with `COIN` naming the
    // picture registered on the rich text below.
    this.des.text = t(w ? 'ZCDB_LOG_INFO_1' : 'ZCDB_LOG_INFO_5', sailor(n, tag), sailor(on, oTag), COIN, gs);
  }
}
prefab(
  GVGRecordItem,
  <Panel kind="row" width={640} height={126}>
    <Words bind="timeLab" size={19} width={580} height={28} y={38} align="left" color={colors.inkSoft} />
    <RichText
      bind="des"
      fontSize={22}
      maxWidth={590}
      x={-290}
      anchorX={0}
      y={-14}
      color={colors.ink}
      pictures={{ [COIN]: 'images/windows/guild/gvg/gvgViewUI/icon_gvg' }}
    />
  </Panel>,
);

/** The attacks of both fleets, the last one first. */
export class GVGRecordView extends BaseView<ShipAttack[] | undefined> {
  list!: BaseList<ShipAttack>;

  override onOpen(): void {
    // `sort` works in place, so a copy keeps the caller's array in its order. Times 100, 300, 200
    // come out as 300, 200, 100.
    const attacks = [...(this.data ?? [])].sort((a, b) => b.ct - a.ct);
    this.list.setDataProvider(attacks);
  }
}

export default prefab(
  GVGRecordView,
  <Dialog title="ZCDB_BATTLE_BUTTON_3" width={700}>
    <RowPanel bind="list" item={GVGRecordItem} empty="ZCDB_LOG_INFO_4" />
  </Dialog>,
);
