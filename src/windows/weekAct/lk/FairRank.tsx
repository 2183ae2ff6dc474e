import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { Dialog, EmptyNote, Panel, Words } from '../../../common/kit';
import { PlayerPlate } from '../../../common/PlayerPlate';
import { RankRewardItem, type RankRewardRecord } from '../../../common/RankRewardItem';
import { TabBar } from '../../../common/TabBar';
import { colors, pictures } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { PlayInfoType } from '../../../data/GameEnum';
import type { RankRow } from '../../../data/state';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { showPlayerInfoView } from '../../../manager/openers';
import { playClickSound } from '../../../manager/SoundManager';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { StaticFunc } from '../../../module/tools/StaticFunc';

type FairRankRow = RankRow & {
  /** The player's own row below the list. */
  isSelf?: boolean;
};

const MEDALS = 3;
const PLAIN_LOOK = 4;
const OWN_LOOK = 5;
const NAME_LENGTH = 10;

/** A player in a ranking of the fair; its zones compete with each other. */
export class FairRankItem extends BaseItem<FairRankRow> {
  back!: Sprite;
  medal!: Sprite;
  rankLab!: Label;
  noRank!: Node;
  plate!: PlayerPlate;
  zoneLab!: Label;
  panel!: Sprite;
  valueLab!: Label;

  override onData(): void {
    const { isSelf, rk = 0, u, h, n, l = 1, p, z, s } = this.data;
    const hasMedal = rk > 0 && rk <= MEDALS;
    const isOwn = isSelf || (u === GameData.PlayerData.uid && !hasMedal);
    const look = isOwn ? OWN_LOOK : hasMedal ? rk : PLAIN_LOOK;
    this.back.picture = `images/windows/activity/tower/ui/rank_bg_${look}`;
    this.panel.picture = `images/windows/activity/tower/ui/rank_panel_${look}`;
    this.medal.node.active = hasMedal;
    if (hasMedal) this.medal.picture = pictures.medal(rk);
    this.rankLab.text = rk > MEDALS ? rk : '';
    this.noRank.active = rk <= 0;
    const headName = StaticFunc.ReplaceCharEx(n, NAME_LENGTH, '...');
    this.plate.init({ headIcon: h, headName, lvl: t('UI_HERO_2', l), power: p });
    this.zoneLab.text = t('CBL_SZ_INFO_21', z ?? GameData.PlayerData.zone);
    this.valueLab.text = formatNum(s ?? 0);
  }

  onClickBtnItem(): void {
    playClickSound();
    showPlayerInfoView(PlayInfoType.Tower, this.data.u);
  }
}
prefab(
  FairRankItem,
  <ComButton width={630} height={122} pressScale={0.98} onClick="onClickBtnItem" with={<Sprite bind="back" />}>
    <Sprite bind="medal" width={76} height={76} x={-262} />
    <Words bind="rankLab" font="title" size={32} width={80} height={50} x={-262} />
    <Words bindNode="noRank" text="UI_STANDARD_65" size={22} width={80} height={40} x={-262} color={colors.inkSoft} />
    <PlayerPlate bind="plate" x={-38} />
    <Words bind="zoneLab" size={20} width={130} height={30} x={226} y={34} color={colors.inkSoft} />
    <Sprite bind="panel" width={130} height={52} x={226} y={-10}>
      <Words bind="valueLab" font="title" size={26} width={120} height={40} />
    </Sprite>
  </ComButton>,
);

/** Base of the fair's rankings: the players, and what their places earn. */
export abstract class FairRankView extends BaseView<{ list?: RankRow[]; myRank?: RankRow }> {
  tabs!: TabBar;
  note!: Label;
  rankPage!: Node;
  list!: BaseList<FairRankRow>;
  empty!: Node;
  ownRow!: FairRankItem;
  rewardPage!: Node;
  rewardList!: BaseList<RankRewardRecord>;

  protected abstract rewards(): readonly RankRewardRecord[];
  /** Above each page. */
  protected abstract notes(): readonly [ranking: string, rewards: string];

  override onOpen(): void {
    const { list = [], myRank } = this.data;
    this.tabs.choose(0);
    this.setPage(0);
    this.list.setDataProvider(list);
    this.empty.active = list.length === 0;
    this.ownRow.node.active = !!myRank;
    if (myRank) this.ownRow.data = { ...myRank, isSelf: true };
    this.rewardList.setDataProvider(this.rewards());
  }

  setPage(page: number): void {
    this.rankPage.active = page === 0;
    this.rewardPage.active = page === 1;
    this.note.text = this.notes()[page]!;
  }

  override onClickClose(): void {
    playClickSound();
    super.onClickClose();
  }
}

export const FairRankLayout = ({ title, tabs }: { title: string; tabs: string[] }) => (
  <Dialog title={title} width={690} height={1140}>
    <TabBar bind="tabs" names={tabs} width={600} y={474} onPick="setPage" />
    <Words bind="note" size={22} width={620} height={34} y={416} color={colors.inkSoft} />
    <node bind="rankPage">
      <Panel kind="inset" width={650} height={780} y={2}>
        <BaseList bind="list" item={FairRankItem} width={650} height={764} spacing={6} top={8} bottom={8} />
        <EmptyNote bindNode="empty" text="lk_rogue_main_info_8" />
      </Panel>
      <node y={-470}>
        <FairRankItem bind="ownRow" />
      </node>
    </node>
    <node bind="rewardPage" active={false}>
      <Panel kind="inset" width={650} height={900} y={-58}>
        <BaseList bind="rewardList" item={RankRewardItem} width={650} height={884} spacing={8} top={8} bottom={8} />
      </Panel>
    </node>
  </Dialog>
);
