/*
 * Shows the bonuses of the honour ranks in two lists, the flat ones and below them the special
 * ones. Both are computed by HonorCtl as finished lines of text when the view opens, so they don't
 * follow later changes.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Words } from '../../common/kit';
import { Layout, type Node, prefab } from '../../engine';
import { BaseContent } from '../../module/exList/BaseContent';
import { HeroPropDetailItem } from '../hero/HeroPropDetailView';
import { type GainLine, getBaseAttribute, getSpecialAttribute } from './HonorCtl';

/** Everything that the honour ranks give. */
export class HonorAllInfoView extends BaseView {
  baseList!: BaseContent<GainLine>;
  specialTitle!: Node;
  specialList!: BaseContent<GainLine>;

  override onOpen(): void {
    this.baseList.setData(getBaseAttribute());
    const special = getSpecialAttribute();
    // Before any rank with a special bonus is reached, the title goes too and doesn't stand above
    // an empty list.
    this.specialTitle.active = special.length > 0;
    this.specialList.setData(special);
  }
}

/**
 * `bind` has to be the name of a BaseContent field in the view, since onOpen fills the list
 * through that field.
 */
const Gains = ({ bind }: { bind: string }) => (
  <Layout direction="column" width={580} spacing={4} hug with={<BaseContent bind={bind} item={HeroPropDetailItem} />} />
);

export default prefab(
  HonorAllInfoView,
  <Dialog title="LEADER_RANK_29" width={660} spacing={14}>
    <Words text="LEADER_RANK_30" font="title" size={27} width={560} height={40} />
    <Gains bind="baseList" />
    <Words bindNode="specialTitle" text="LEADER_RANK_31" font="title" size={27} width={560} height={40} />
    <Gains bind="specialList" />
  </Dialog>,
);
