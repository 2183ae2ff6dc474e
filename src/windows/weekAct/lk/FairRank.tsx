/*
 * Provides the row, the layouts and the base view that rankings of the fair build on. A record
 * becomes a row in FairRankItem, whose fields are bound by FairRankRowLayout; FairRankLayout
 * places such rows in the common ranking window. The player's own record is marked with isSelf by
 * the view, and the item reads that mark when it picks the pictures.
 */
import { BaseItem } from '../../../base/BaseItem';
import type { HeadRecord } from '../../../common/CommonHead';
import { Words } from '../../../common/kit';
import { PlayerPlate } from '../../../common/PlayerPlate';
import { RankingLayout, RankingView } from '../../../common/RankingView';
import { hasMedal, RankPlace, rankPictures } from '../../../common/RankPlace';
import { colors } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { PlayInfoType } from '../../../data/GameEnum';
import type { FairRankRow } from '../../../data/records';
import { type Label, prefab, Sprite } from '../../../engine';
import { showPlayerInfoView } from '../../../manager/openers';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import type { TextKey } from '../../../module/i18n/TextKey';
import { formatNum } from '../../../module/tools/numbers';
import { StaticFunc } from '../../../module/tools/StaticFunc';

const NAME_LENGTH = 10;

/** A player in a ranking of the fair; its zones compete with each other. */
export class FairRankItem extends BaseItem<FairRankRow> {
  back!: Sprite;
  place!: RankPlace;
  plate!: PlayerPlate;
  zoneLab!: Label;
  panel!: Sprite;
  valueLab!: Label;

  override onData(): void {
    // A missing zone falls back to z, and if that is missing too, the player's own zone is used
    // further down. A missing rank becomes 0.
    const { isSelf, rk = 0, u, z, zone = z, s } = this.data;
    // In the list, the player's own row counts as own only without a medal place; a row marked
    // isSelf counts whatever its rank.
    const isOwn = isSelf || (u === GameData.PlayerData.uid && !hasMedal(rk));
    const { row, panel } = rankPictures(rk, isOwn);
    this.back.picture = row;
    this.panel.picture = panel;
    this.place.rank = rk;
    this.plate.init(this.head);
    this.zoneLab.text = t('CBL_SZ_INFO_21', zone ?? GameData.PlayerData.zone);
    this.valueLab.text = formatNum(s ?? 0);
  }

  protected get head(): HeadRecord {
    // A record without a level is shown at level 1.
    const { h, n, l = 1, p } = this.data;
    const headName = StaticFunc.ReplaceCharEx(n, NAME_LENGTH, '...');
    return { headIcon: h, headName, lvl: t('UI_HERO_2', l), power: p };
  }

  onClickBtnItem() {
    return showPlayerInfoView(PlayInfoType.Tower, this.data.u);
  }
}

/**
 * The bound names must match the fields of FairRankItem. A unit takes the place below the value,
 * so the panel shrinks from 52 to 44 and moves up from -10 to 2.
 */
export const FairRankRowLayout = ({ unit }: { unit?: TextKey }) => (
  <ComButton width={630} height={122} pressScale={0.98} onClick="onClickBtnItem" with={<Sprite bind="back" />}>
    <RankPlace bind="place" x={-262} />
    <PlayerPlate bind="plate" x={-38} />
    <Words bind="zoneLab" size={20} width={130} height={30} x={226} y={unit ? 38 : 34} color={colors.inkSoft} />
    <Sprite bind="panel" width={130} height={unit ? 44 : 52} x={226} y={unit ? 2 : -10}>
      <Words bind="valueLab" font="title" size={26} width={120} height={40} />
    </Sprite>
    {unit && <Words text={unit} size={18} width={130} height={26} x={226} y={-34} color={colors.inkSoft} />}
  </ComButton>
);
prefab(FairRankItem, <FairRankRowLayout />);

/** Base of the fair's rankings. */
export abstract class FairRankView extends RankingView<FairRankRow> {
  protected override asOwn(row: FairRankRow): FairRankRow {
    // Works on a copy, so the same record in the list does not get the mark.
    return { ...row, isSelf: true };
  }
}

/**
 * Title and tabs are passed through; a ranking with a different row hands in its own subclass as
 * the item.
 */
export const FairRankLayout = ({
  item = FairRankItem,
  ...texts
}: {
  title?: TextKey;
  tabs: readonly TextKey[];
  item?: new () => FairRankItem;
}) => <RankingLayout {...texts} item={item} empty="lk_rogue_main_info_8" />;
