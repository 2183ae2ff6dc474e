/*
 * Lists up to three players who got past a floor, each with plate and lineup. The window takes the
 * floor's id and the players as its data; the list hands one lineup to each row, which turns it
 * into hero cards through heroesOfLineup. A tap on the plate opens that player's info.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { CommonHero, type HeroCardRecord } from '../../../common/CommonHero';
import { Dialog, EmptyNote, Panel } from '../../../common/kit';
import { PlayerPlate } from '../../../common/PlayerPlate';
import { PlayInfoType } from '../../../data/GameEnum';
import type { Lineup } from '../../../data/records';
import { type Label, Layout, type Node, prefab } from '../../../engine';
import { showPlayerInfoView } from '../../../manager/openers';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';

const MOST = 3;

/**
 * Reads troop 1 only. A seat whose uuid has no entry in th yields an empty array, which flatMap
 * drops: seats 0, 101, 102 with th holding just 101 give one card. The uuid is written after the
 * spread, so it wins over one in the record.
 */
export const heroesOfLineup = ({ t: troop, th }: Pick<Lineup, 't' | 'th'>): HeroCardRecord[] =>
  (troop[1] ?? []).flatMap((uuid) => (th[uuid] ? { ...th[uuid], uuid } : []));

/** The troop with which somebody got past the floor. */
class TowerCommendItem extends BaseItem<Lineup> {
  plate!: PlayerPlate;
  troop!: BaseContent<HeroCardRecord>;

  override onData(): void {
    const { n, h, p } = this.data;
    this.plate.init({ headName: n, headIcon: h, power: p });
    this.troop.setData(heroesOfLineup(this.data));
  }

  onClickBtnHead() {
    return showPlayerInfoView(PlayInfoType.Tower, this.data.u);
  }
}
// The result is not kept: the list below is given the class, and this call ties the layout to it.
prefab(
  TowerCommendItem,
  <Panel kind="row" width={620} height={270}>
    <ComButton width={360} height={110} x={-110} y={72} onClick="onClickBtnHead">
      <PlayerPlate bind="plate" />
    </ComButton>
    <Layout
      direction="row"
      width={730}
      height={170}
      scale={0.8}
      y={-56}
      spacing={8}
      with={<BaseContent bind="troop" item={CommonHero} />}
    />
  </Panel>,
);

/** How others got past the next floor. */
export class TowerCommendView extends BaseView<{ id: number; players?: Lineup[] }> {
  title!: Label;
  empty!: Node;
  list!: BaseList<Lineup>;

  override onOpen(): void {
    // Players may be left out of the data; an empty list then stands in and the note shows.
    const { id, players = [] } = this.data;
    this.title.text = t('UI_FUNCTION_27', id);
    this.list.setDataProvider(players.slice(0, MOST));
    this.empty.active = players.length === 0;
  }
}

export default prefab(
  TowerCommendView,
  <Dialog titleBind="title" width={690} height={960}>
    <Panel kind="inset" width={650} height={840} y={-10}>
      <BaseList bind="list" item={TowerCommendItem} width={650} height={824} spacing={8} top={8} bottom={8} />
      <EmptyNote bindNode="empty" text="UI_FUNCTION_28" />
    </Panel>
  </Dialog>,
);
