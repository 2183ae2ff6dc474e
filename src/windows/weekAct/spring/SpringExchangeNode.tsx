/*
 * Lists the exchanges in which spring materials are traded for a reward. The rows are fixed
 * config; how often each was used and what the player owns are read from the state whenever a row
 * is drawn. A tap posts the row's id, and the update event named in that request makes the list
 * redraw its rows.
 */
import { BaseItem } from '../../../base/BaseItem';
import { LivePart } from '../../../base/LivePart';
import { type CoinRecord, CommonCoinNeedItem } from '../../../common/CommonCoinNeedItem';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { Panel, TextButton, Words } from '../../../common/kit';
import { colors } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import type { SpringExchangesRow } from '../../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';

/**
 * A row that was never exchanged has no entry and counts as 0.
 */
const takenOf = ({ id }: SpringExchangesRow): number => GameData.SpringData.exchangeCount?.[id] ?? 0;
/**
 * A limit of 0 means no limit. `groupType` and `groupNum` are matched by index, and every material
 * must suffice: for a price of 5 and 3, owning 5 and 2 is not enough.
 */
const canExchange = (row: SpringExchangesRow): boolean =>
  (!row.limit || takenOf(row) < row.limit) &&
  row.groupType.every((type, i) => DataProxy.getResourceCnt(type) >= row.groupNum[i]!);

/** Materials for a gift. */
export class SpringExchangeItem extends BaseItem<SpringExchangesRow> {
  reward!: CommonRewardItem;
  costs!: BaseContent<CoinRecord>;
  leftLab!: Label;
  btn!: Node;

  override onData(): void {
    const { rewardType: type, rewardNum: num, limit, groupType, groupNum } = this.data;
    this.reward.data = { type, num, canPreview: true };
    this.costs.setData(groupType.map((cost, i) => ({ type: cost, num: groupNum[i]! })));
    // A limit of 10 with 3 taken leaves 7. The floor at 0 covers a count above the limit, and a
    // row without a limit shows no text.
    this.leftLab.text = limit ? t('CRSD_INFO_27', Math.max(0, limit - takenOf(this.data))) : '';
    setGrey(this.btn, !canExchange(this.data));
  }

  onClickBtnExchange() {
    // Asked again at the tap, because the grey dates from the last `onData`, and the stock may
    // have changed since without this list being redrawn.
    if (!canExchange(this.data)) return false;
    act(this, {
      post: ServerMsg.spring_exchange,
      body: { id: this.data.id },
      reward: true,
      event: EventConst.SPRING_EXCHANGE_UPDATE,
    });
  }
}
prefab(
  SpringExchangeItem,
  <Panel kind="card" width={706} height={170}>
    <Layout
      direction="grid"
      width={280}
      x={-172}
      scale={1.22}
      hug
      spacing={8}
      lineSpacing={0}
      with={<BaseContent bind="costs" item={CommonCoinNeedItem} />}
    />
    <Sprite picture="images/kit/arrow_right" width={46} height={40} x={24} />
    <CommonRewardItem bind="reward" x={108} scale={0.92} />
    <Words bind="leftLab" size={19} width={160} height={30} x={260} y={50} color={colors.inkSoft} />
    <TextButton
      bindNode="btn"
      text="CRSD_INFO_28"
      kind="confirm"
      width={152}
      height={76}
      size={25}
      x={260}
      y={-12}
      onClick="onClickBtnExchange"
    />
  </Panel>,
);

/** Spring materials for gifts. */
export class SpringExchangeNode extends LivePart {
  list!: BaseList<SpringExchangesRow>;

  protected override events() {
    // The same rows are handed over again on purpose: `onData` then reads the new counts from the
    // state.
    return { [EventConst.SPRING_EXCHANGE_UPDATE]: () => this.list.refreshItems(DataCfg.springExchanges) };
  }

  override onEnable(): void {
    // Runs each time the page is switched on, so counts that changed while it was hidden are
    // picked up.
    this.list.setDataProviderDelay(DataCfg.springExchanges);
  }
}

export default prefab(
  SpringExchangeNode,
  <node>
    <node
      left={22}
      right={22}
      top={0}
      bottom={0}
      with={<BaseList bind="list" item={SpringExchangeItem} spacing={12} top={8} bottom={20} />}
    />
  </node>,
);
