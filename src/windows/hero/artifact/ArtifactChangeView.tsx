/*
 * Lists artifacts that were turned into fragments, each row showing the artifact on the left and
 * what it gave on the right. The view receives resource keys and hands them to the list unchanged;
 * each row works out the fragment key and amount from its own key. A key that occurs twice
 * therefore makes two rows, each for a single artifact.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { DataCfg } from '../../../data/DataCfg';
import { prefab, Sprite } from '../../../engine';
import { BaseList } from '../../../module/exList/BaseList';
import { getArtfIdByArtType, getArtIdByArtType } from './ArtifactCtl';

/** An artifact and the fragments that it has become. */
class ArtifactChangeItem extends BaseItem<string> {
  artifact!: CommonRewardItem;
  fragments!: CommonRewardItem;

  override onData(): void {
    // The key without its prefix is the row id: `art_1013` looks up row 1013. Without such a row
    // the amount is 0.
    const num = DataCfg.artifacts[getArtIdByArtType(this.data)]?.fragment ?? 0;
    this.artifact.data = { type: this.data, num: 1, canPreview: true };
    this.fragments.data = { type: getArtfIdByArtType(this.data), num, canPreview: true };
  }
}
// The result is not kept, since the list below refers to the item by its class.
prefab(
  ArtifactChangeItem,
  <Panel kind="row" width={540} height={144}>
    <CommonRewardItem bind="artifact" x={-140} />
    <Sprite picture="images/kit/arrow_right" width={60} height={50} />
    <CommonRewardItem bind="fragments" x={140} />
  </Panel>,
);

/** Artifacts that nobody needs any more were taken apart. */
export class ArtifactChangeView extends BaseView<string[]> {
  eBaseList!: BaseList<string>;

  override onOpen(): void {
    this.eBaseList.setDataProvider(this.data);
  }
}

export default prefab(
  ArtifactChangeView,
  <Dialog title="SG_ZM_INFO_14" width={640}>
    <Words text="SG_ZM_INFO_13" size={24} width={560} height={64} fit="shrinkWrap" />
    <Panel kind="inset" width={580} height={470}>
      <BaseList bind="eBaseList" item={ArtifactChangeItem} spacing={10} width={560} height={450} />
    </Panel>
    <TextButton text="GUILD_153" onClick="onClickClose" />
  </Dialog>,
);
