/*
 * Fills a dialog about one fish from the config row that showCatch returns for the uuid; the same
 * call is handed the icon and the name label. The quality background, the kind and the description
 * come from that row, the personal record from GameData. Whether the fish appears in colour or as
 * a shadow is up to the caller, who passes isHas.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { GameData } from '../../data/GameData';
import { type Label, prefab, RichText, Sprite } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { formatNumKeep } from '../../module/tools/numbers';
import { getEquipType, showCatch } from './catches';

/** The plate's own tone would swallow a name in the colour of its quality. */
const DARK_PLATE = 0x62557c;

/** All that is known about a fish. */
export class FishingDexInfoView extends BaseView<{ uuid: number; isHas?: boolean }> {
  NameLab!: Label;
  ItemBg!: Sprite;
  IconNode!: Sprite;
  KindLab!: Label;
  Record!: Label;
  Desc!: RichText;

  override onOpen(): void {
    const { uuid, isHas } = this.data;
    const row = showCatch(uuid, this.IconNode, this.NameLab);
    // An unknown uuid ends here, since the steps below read their values from the row.
    if (!row) return;
    this.NameLab.node.parent!.color = DARK_PLATE;
    this.Desc.text = t(row.describe);
    this.ItemBg.picture = paths.getItemInfoBg(row.equipQuality);
    // A tint of 0 is black and leaves just the outline; an omitted isHas counts as not owned.
    this.IconNode.node.color = isHas ? colors.white : 0;
    this.KindLab.text = getEquipType(row.equipType);
    // A missing entry and a record of 0 are both falsy, so both get the text without a number.
    const best = GameData.FishingData.equipGot[uuid];
    this.Record.text = best ? t('DIAOYU_109', formatNumKeep(best, 2)) : t('DIAOYU_110');
  }
}

export default prefab(
  FishingDexInfoView,
  <Dialog titleBind="NameLab" width={620} spacing={16}>
    <Sprite bind="ItemBg" width={540} height={250}>
      <Sprite bind="IconNode" width={220} height={220} />
    </Sprite>
    <Words bind="KindLab" size={24} width={400} height={36} color={colors.inkSoft} />
    <Panel kind="inset" width={540} height={130}>
      <RichText bind="Desc" fontSize={25} maxWidth={500} align="center" color={colors.ink} />
    </Panel>
    <Words bind="Record" size={25} width={500} height={38} color={colors.good} />
  </Dialog>,
);
