import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Dialog, Panel, TextButton } from '../../common/kit';
import { colors } from '../../common/theme';
import type { RewardItem } from '../../data/rewards';
import { Component, Layout, prefab, RichText } from '../../engine';
import { BaseList } from '../../module/exList/BaseList';
import type { TextKey } from '../../module/i18n/TextKey';

const IN_ROW = 4;
const CARD = 120;
const MARGIN = 16;
/** Close enough to let a fifth card look out from behind the edge. */
const SPACING = 6;

/** A few cards stand in the middle, more scroll. */
export class RefundList extends Component {
  list!: BaseList<RewardItem>;

  show(items: readonly RewardItem[]): void {
    const row = items.length * (CARD + SPACING) - SPACING;
    this.list.left = items.length > IN_ROW ? MARGIN : (this.list.node.width - row) / 2;
    this.list.setDataProvider(items);
  }
}

export default prefab(
  RefundList,
  <node width={570} height={150}>
    <BaseList
      bind="list"
      item={CommonRewardItem}
      layoutType="HORIZONTAL"
      spacing={SPACING}
      right={MARGIN}
      width={570}
      height={140}
    />
  </node>,
);

/** Shows what comes back and asks whether to go on. */
export const RefundDialog = ({ title }: { title: TextKey }) => (
  <Dialog title={title}>
    <Panel kind="inset" width={580} height={170}>
      <RefundList bind="refund" />
    </Panel>
    <RichText bind="des" fontSize={24} maxWidth={540} align="center" color={colors.ink} />
    <Layout direction="row" height={92} spacing={28} width={540}>
      <TextButton text="UI_STANDARD_2" kind="neutral" onClick="onClickClose" />
      <TextButton text="UI_STANDARD_1" onClick="onClickBtnReset" />
    </Layout>
  </Dialog>
);
