/*
 * Turns the shelf data of a kind into flat list records and draws one record as a place, with its
 * fish or vacant. shelfOf marks the first record of each kind as its head, and the item reads that
 * mark to add the kind's title and grow taller. The constants for height, header and gap are
 * shared by the drawing and by shelfHeight, so both agree on the size of a row.
 */
import { BaseItem } from '../../base/BaseItem';
import { Band, Heading, TextButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { GameData } from '../../data/GameData';
import type { FishingData } from '../../data/state';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { getEquipType, showAttrs, showCatch } from './catches';

type Slot = FishingData['smithyShelfInfo']['shelfEquip'][string][number];

/**
 * The underscored fields are not part of the stored place; shelfOf adds them so that an item can
 * draw itself and name its place without looking at its neighbours.
 */
export interface ShelfRecord extends Slot {
  _head: boolean;
  _typeId: number;
  _equipIdx: number;
  _base: number;
  /** How many places are taken; only the first of a row tells. */
  _cnt?: number;
}

/** The places for one kind of fish. */
export function shelfOf(typeId: number): ShelfRecord[] {
  // A kind without shelf data gives an empty list, so it adds no records and no title.
  const slots = GameData.FishingData.smithyShelfInfo.shelfEquip[typeId] ?? [];
  // With ids 5, 0 and 9 this is 2, every record gets a _base of 3, and the head's title ends in
  // (2/3).
  const taken = slots.filter(({ id }) => id > 0).length;
  return slots.map((slot, i) => ({
    ...slot,
    _head: i === 0,
    _typeId: typeId,
    _equipIdx: i,
    _base: slots.length,
    ...(i === 0 && { _cnt: taken }),
  }));
}

const HEIGHT = 200;
const HEADER = 70;
/**
 * Three places make shelfHeight 70 + 3 * (200 + 8) + 8 = 702. The list in FishingShelfShowNode
 * writes its spacing and margins as a plain 8, so they have to change together with this.
 */
export const SHELF_GAP = 8;
/** Of a whole row with its name, and a gap at both ends. */
export const shelfHeight = (places: number): number => HEADER + places * (HEIGHT + SHELF_GAP) + SHELF_GAP;

/** One place of the aquarium, with its fish or without. */
export class FishingShelfItem extends BaseItem<ShelfRecord> {
  header!: Node;
  titleLab!: Label;
  tank!: Node;
  fish!: Node;
  vacant!: Skeleton;
  empty!: Node;
  icon!: Sprite;
  nameLab!: Label;
  lengthLab!: Label;
  attr1!: Label;
  attr2!: Label;
  attr3!: Label;
  /**
   * The id drawn last, used to tell a new state from a mere redraw. It starts at -1 so that a
   * vacant place with id 0 still counts as new the first time.
   */
  private shownId = -1;

  onLoad(): void {
    // Hangs the text on a bone of the skeleton, so that it moves along with the vacant animation.
    this.vacant.boneNode('text_node').addChild(this.empty);
  }

  override onData(): void {
    const { _head, _typeId, _cnt, _base, id, st, am } = this.data;
    // A head is 270 high instead of 200.
    this.node.height = HEIGHT + (_head ? HEADER : 0);
    this.header.active = _head;
    this.header.y = HEIGHT / 2;
    // In a head of 270 the title sits at 100 and the tank moves down by 35, which fills the 70
    // above it exactly.
    this.tank.y = _head ? -HEADER / 2 : 0;
    // Only a head carries _cnt, so the title must not be built for other records.
    if (_head) this.titleLab.text = `${getEquipType(_typeId)}：(${_cnt}/${_base})`;
    this.fish.active = id > 0;
    this.vacant.node.active = !(id > 0);
    // Compared before shownId is overwritten; the other way round it would always be false and the
    // vacant animation would never start.
    const isNews = id !== this.shownId;
    this.shownId = id;
    // A vacant place stops here, as it has no fish to look up or measure. Its animation is not
    // restarted when the data is set again with the same id.
    if (!(id > 0)) {
      if (isNews) this.vacant.play('show');
      return;
    }
    showCatch(id, this.icon, this.nameLab);
    this.lengthLab.text = t('DIAOYU_85', st.toFixed(2));
    showAttrs(am, [this.attr1, this.attr2, this.attr3]);
  }

  onClickBtnSale(): void {
    // The dialog needs the kind and index to find the place again, so both travel under their
    // plain names.
    const { _typeId: typeId, _equipIdx: equipIdx, id: uuid } = this.data;
    ViewManager._ins.showView(ViewType.FishingSellTipView, { data: { typeId, equipIdx, uuid } });
  }
}

export default prefab(
  FishingShelfItem,
  <node width={620} height={HEIGHT}>
    <node bindNode="header">
      <Band bind="titleLab" size={25} width={330} height={62} />
    </node>
    <node bindNode="tank">
      <Sprite picture="images/windows/fishing/ui/tank" width={610} height={188}>
        <Skeleton bind="vacant" path="spine/windows/fishing/vacant">
          <Heading bindNode="empty" text="GUILD_112" size={28} opacity={190} />
        </Skeleton>
        <node bindNode="fish">
          <Sprite bind="icon" width={150} height={150} x={-216} />
          <Sprite picture={pictures.pill} width={432} height={44} x={76} y={58} />
          <Heading bind="nameLab" size={26} width={230} height={38} x={-14} y={58} align="left" />
          <Heading bind="lengthLab" font="text" size={22} width={150} height={32} x={204} y={58} align="right" />
          <Layout direction="column" width={300} height={104} x={20} y={-20} spacing={2} justify="start">
            {['attr1', 'attr2', 'attr3'].map((line) => (
              <Words
                bind={line}
                size={21}
                width={300}
                height={32}
                align="left"
                color={colors.white}
                outline={{ color: colors.outline, width: 2 }}
              />
            ))}
          </Layout>
          <TextButton
            text="DIAOYU_92"
            kind="neutral"
            size={26}
            width={140}
            height={70}
            x={222}
            y={-36}
            onClick="onClickBtnSale"
          />
        </node>
      </Sprite>
    </node>
  </node>,
);
