/*
 * Shows the fish sets of one fishery as a scrolling list, one row per set, with an icon for each
 * fish in it. The view passes its config rows to the list, each row turns the fish ids of its
 * openCondition into icon items, and each icon opens the details of its fish. Ownership is read
 * from GameData.FishingData.equipGot whenever an item gets its data, so the colour of an icon and
 * the completion of its set follow the same rule.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { getAttrDesc } from '../../common/attributes';
import { Dialog, NewBadge, Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { SmithyIllustratedsConfigRow } from '../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { isNewInArchive } from './autoRules';
import type { DexGroup } from './FishingDexView';

/**
 * The key alone decides: a fish with a stored value of 0 still counts as caught.
 */
const isOwned = (fish: number) => fish in GameData.FishingData.equipGot;

/** A fish, or its shadow as long as nobody has caught it. */
class FishingDexIconItem extends BaseItem<{ uuid: number }> {
  back!: Sprite;
  icon!: Sprite;
  dot!: Node;

  override onData(): void {
    const { uuid } = this.data;
    const row = DataProxy.getSmithEquipById(uuid);
    // The id comes from a set's openCondition, which may name a fish the equipment table lacks.
    // Such an item warns and leaves its sprites untouched.
    if (!row) {
      console.warn(`The archive shows a fish ${uuid} that does not exist`);
      return;
    }
    // Qualities count from 1 while the backgrounds count from 0, so quality 3 asks for background
    // 2.
    this.back.picture = paths.getItemBg(row.equipQuality - 1, '');
    this.icon.picture = paths.getSmithEquipSpr(uuid);
    this.icon.node.color = isOwned(uuid) ? colors.white : 0;
    this.updateDot();
  }

  /**
   * Kept apart from onData because the badge is worked out again after the server has been told
   * that the fish was looked at.
   */
  private updateDot(): void {
    this.dot.active = isNewInArchive(this.data.uuid);
  }

  onClickBtnItem() {
    const { uuid } = this.data;
    // An id without a row has no details to show, so the tap ends with false before a view opens.
    if (!DataProxy.getSmithEquipById(uuid)) return false;
    ViewManager._ins.showView(ViewType.FishingDexInfoView, { data: { uuid, isHas: isOwned(uuid) } });
    // A shadow may be opened too, but just a caught fish can be new, so for the others nothing is
    // posted.
    if (!isOwned(uuid)) return;
    // Reports the fish as seen. BLACKSMITH_TJ_DOT is the event on which the fishery entries in
    // FishingDexView work out their own red dot again.
    act(this, {
      post: ServerMsg.smithy_illustrate_dot,
      body: { id: uuid },
      event: [EventConst.FISHING_DEX_UPDATE_DOT, EventConst.BLACKSMITH_TJ_DOT],
      // The badge of this icon is not tied to an event here, so it is refreshed directly.
      then: () => this.updateDot(),
    });
  }
}
prefab(
  FishingDexIconItem,
  <ComButton width={112} height={112} onClick="onClickBtnItem" with={<Sprite bind="back" />}>
    <Sprite bind="icon" width={96} height={96} />
    <NewBadge bindNode="dot" />
  </ComButton>,
);

const DONE = 0x0b1117;
const OPEN = 0x7e8c9b;

/** Fish that belong together, and what they bring once all were caught. */
class FishingDexListItem extends BaseItem<SmithyIllustratedsConfigRow> {
  tip!: Node;
  lock!: Node;
  nameLab!: Label;
  fish!: BaseContent<{ uuid: number }>;
  prop1!: Label;
  prop2!: Label;
  prop3!: Label;

  override onData(): void {
    const { openCondition, describe, atlasAttribute, attributeNum } = this.data;
    // One missing fish keeps the set locked: with 4 of 5 caught, isComplete is false. An empty
    // openCondition would count as complete, as every() is true for an empty array.
    const isComplete = openCondition.every(isOwned);
    this.tip.active = isComplete;
    this.lock.active = !isComplete;
    this.nameLab.text = t(describe);
    // atlasAttribute and attributeNum run in parallel, so index i must mean the same bonus in
    // both. With two attributes the third label is switched off and emptied, which also clears
    // what an earlier row may have left in it. The bonus text is shown for locked sets as well, in
    // the OPEN colour.
    [this.prop1, this.prop2, this.prop3].forEach((label, i) => {
      const key = atlasAttribute[i];
      label.node.active = !!key;
      label.text = key ? getAttrDesc(key, attributeNum[i]!) : '';
      label.node.color = isComplete ? DONE : OPEN;
    });
    // The ids are wrapped in objects because FishingDexIconItem expects a record with a uuid as
    // its data.
    this.fish.setData(openCondition.map((uuid) => ({ uuid })));
  }
}
prefab(
  FishingDexListItem,
  <Panel kind="row" width={620} height={220}>
    <Words bind="nameLab" font="title" size={27} width={360} height={40} x={-112} y={80} align="left" />
    <Sprite bindNode="tip" picture={pictures.checkMark} width={46} height={42} x={272} y={80} />
    <Sprite bindNode="lock" picture={pictures.lock} width={34} height={40} x={272} y={80} />
    <Layout
      direction="row"
      width={470}
      height={112}
      x={-58}
      y={-8}
      spacing={6}
      justify="start"
      with={<BaseContent bind="fish" item={FishingDexIconItem} />}
    />
    <Layout direction="row" width={590} height={34} y={-86} spacing={26} justify="start">
      <Words bind="prop1" size={22} />
      <Words bind="prop2" size={22} />
      <Words bind="prop3" size={22} />
    </Layout>
  </Panel>,
);

/** One fishery's pages. */
export class FishingDexListView extends BaseView<DexGroup> {
  Title!: Label;
  list!: BaseList<SmithyIllustratedsConfigRow>;

  override onOpen(): void {
    // The title uses the same lookup by type as the entry in FishingDexView, so both show the same
    // name.
    this.Title.text = DataProxy.getFishingDexItemNameString(this.data.type);
    this.list.setDataProvider(this.data._list);
  }
}

export default prefab(
  FishingDexListView,
  <Dialog titleBind="Title" width={700} height={1080}>
    <Panel kind="inset" width={650} height={970} y={0}>
      <BaseList bind="list" item={FishingDexListItem} width={650} height={954} spacing={8} top={8} bottom={8} />
    </Panel>
  </Dialog>,
);
