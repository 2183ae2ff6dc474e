/*
 * Lets the player look through the baits and put one on the hook. The view keeps the picked bait
 * in _checkId, apart from the one in use, which lives in GameData. A tap on an item sends an
 * event, the view stores the new id, rebuilds the records for the list and redraws the details
 * above it. Nothing reaches the server until the change button is pressed.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { CommonItem } from '../../common/CommonItem';
import { Dialog, Heading, Panel, TextButton, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { FishingData } from '../../data/state';
import { type Label, type Node, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { pop } from '../../module/motion';
import { AttributeLines } from './AttributeLines';
import { inkName } from './catches';

type Bait = FishingData['smithyMaterialInfo']['material'][number];
/**
 * A bait with two marks added for display: the one in use and the one being looked at. They can
 * sit on different items until the change is confirmed.
 */
interface BaitRecord extends Bait {
  _isUsed: boolean;
  _isChecked: boolean;
}

/**
 * Baits are looked up as goods and as resources under a text key: type 3 becomes bait3.
 */
const key = (typeId: number) => `bait${typeId}`;

/** One kind of bait. */
class FishingMaterialItem extends BaseItem<BaitRecord> {
  card!: CommonItem;
  amount!: Label;
  TipUsed!: Node;
  TipChecked!: Node;

  override onData(): void {
    const { typeId, count, _isUsed, _isChecked } = this.data;
    // A negative count stands for an endless supply, so it is raised to 0 for the card and does
    // not turn it grey; just an exact 0 does.
    this.card.data = { type: key(typeId), num: Math.max(0, count), isGray: count === 0 };
    // The item's own label covers the two cases the card's number does not: -1 gives ∞ and 0 gives
    // 0, while 12 leaves it empty and is passed to the card as num.
    this.amount.text = count < 0 ? '∞' : count === 0 ? 0 : '';
    this.TipUsed.active = _isUsed;
    this.TipChecked.active = _isChecked;
  }

  onClickItem() {
    // The picked bait is already shown above, so a second tap on it sends nothing and does not
    // replay the animation.
    if (this.data._isChecked) return false;
    // The item does not mark itself. The view answers with fresh records for the whole list, which
    // also takes the mark off the bait picked before.
    EventCenter.dispatchEvent(EventConst.BLACKSMITH_MATERIAL_VIEW_CHECK, this.data.typeId);
  }
}
prefab(
  FishingMaterialItem,
  <ComButton width={140} height={150} onClick="onClickItem">
    <CommonItem bind="card" />
    <Sprite bindNode="TipChecked" picture="images/kit/picked" width={138} height={138} />
    <Heading bind="amount" size={30} x={36} y={-38} />
    <Sprite bindNode="TipUsed" picture="images/kit/pill" width={104} height={32} y={50}>
      <Heading text="DIAOYU_160" font="text" size={19} width={94} height={28} />
    </Sprite>
  </ComButton>,
);

/** What hangs on the hook. */
export class FishingMaterialView extends BaseView {
  card!: CommonItem;
  NameLab!: Label;
  HaveLab!: Label;
  Desc!: RichText;
  Tip!: Node;
  lines!: AttributeLines;
  list!: BaseList<BaitRecord>;
  /**
   * The bait whose details are shown; onOpen replaces this start value with the bait in use.
   */
  private _checkId = 1;

  protected override events() {
    return { [EventConst.BLACKSMITH_MATERIAL_VIEW_CHECK]: this.check };
  }

  override onOpen(): void {
    // Has to come first: updateInfo and the baits getter both read _checkId.
    this._checkId = GameData.FishingData.smithyMaterialInfo.currentMaterial;
    this.updateInfo();
    this.list.setDataProvider(this.baits);
  }

  /**
   * Spreads each bait into a new object, so the two marks never end up in the shared game data.
   */
  private get baits(): BaitRecord[] {
    const { material, currentMaterial } = GameData.FishingData.smithyMaterialInfo;
    return material.map((bait) => ({
      ...bait,
      _isUsed: bait.typeId === currentMaterial,
      _isChecked: bait.typeId === this._checkId,
    }));
  }

  private check(typeId: number): void {
    this._checkId = typeId;
    // Passes new records to the existing list, where onOpen sets the list up for the first time.
    this.list.refreshItems(this.baits);
    this.updateInfo();
  }

  private updateInfo(): void {
    const bait = DataProxy.getSmithMaterial(this._checkId);
    const goods = DataProxy.getGoodCfg(key(this._checkId));
    // The details need both tables. If either lacks the bait, the previous details stay as they
    // are.
    if (!bait || !goods) return;
    this.lines.show(bait.attrType, bait.attrNum, bait.display);
    // A bait without attributes shows this text at the height where the attribute lines would be.
    this.Tip.active = bait.attrType.length === 0;
    this.NameLab.text = t(goods.name);
    // The frame counts from 0 and the colours of inkName from 1, so frame 2 takes colour 3.
    inkName(this.NameLab, goods.frame + 1);
    pop(this.NameLab.node, 0.1, { from: 0 });
    this.Desc.text = t(goods.description);
    // Type 1 is the bait that does not run out. It gets the ∞ sign in a larger size, and its stock
    // is not looked up.
    const isEndless = bait.typeId === 1;
    this.HaveLab.fontSize = isEndless ? 37 : 27;
    this.HaveLab.text = isEndless ? '∞' : DataProxy.getResourceCnt(key(bait.typeId));
    // The amount is already in HaveLab, so the card gets 0 as its number.
    this.card.data = { type: goods.type, num: 0 };
  }

  /**
   * Sends the bait picked last, even if it is the one already in use. The view closes in then, so
   * the choice stays on screen until that step is reached.
   */
  onClickBtnChange(): void {
    act(this, {
      post: ServerMsg.smithy_material_change,
      body: { id: this._checkId },
      event: EventConst.BLACKSMITH_MATERIAL_CHANGE,
      then: () => this.close(),
    });
  }
}

export default prefab(
  FishingMaterialView,
  <Dialog title="DIAOYU_166" width={680} height={960}>
    <Panel kind="row" width={620} height={180} y={310}>
      <CommonItem bind="card" x={-222} />
      <Heading bind="NameLab" size={30} width={300} height={44} x={-6} y={50} />
      <Words bind="HaveLab" font="text" size={27} x={222} y={50} />
      <RichText bind="Desc" fontSize={23} maxWidth={420} x={74} y={-26} color={colors.ink} align="center" />
    </Panel>
    <Words text="DIAOYU_42" font="title" size={26} width={400} height={40} y={196} />
    <AttributeLines bind="lines" y={112} />
    <Words bindNode="Tip" text="DIAOYU_86" size={25} width={400} height={40} y={112} color={colors.inkSoft} />
    <Panel kind="inset" width={620} height={330} y={-130}>
      <BaseList
        bind="list"
        item={FishingMaterialItem}
        layoutType="GIRD"
        lineOnceCnt={4}
        spacingX={8}
        spacingY={4}
        width={600}
        height={314}
        top={6}
        bottom={6}
      />
    </Panel>
    <Words text="DIAOYU_167" size={22} width={600} height={34} y={-318} color={colors.inkSoft} />
    <TextButton text="DW_INFO_18" width={260} y={-392} onClick="onClickBtnChange" />
  </Dialog>,
);
