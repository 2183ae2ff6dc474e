import { BaseItem } from '../../../base/BaseItem';
import { LivePart } from '../../../base/LivePart';
import type { RewardRecord } from '../../../common/CommonItem';
import { Gauge, Heading, Panel, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { RewardStrip } from '../../../common/RewardStrip';
import { TabBar } from '../../../common/TabBar';
import { pictures } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import type { SpringWelfaresRow } from '../../../data/tables';
import { type Label, Layout, type Node, type ProgressBar, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import type { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { formatNum } from '../../../module/tools/numbers';
import { carnivalDots, isWelfareDue, isWelfareGot, Welfare, welfareCount, welfaresToday } from './carnival';

/** What each kind counts, and how it says so. */
const kinds = {
  [Welfare.Diamonds]: { coin: ResourceType.Diamond, about: 'CRSD_INFO_31', counter: 'CRSD_INFO_32' },
  [Welfare.Noble]: { coin: ResourceType.NoblePoints, about: 'CRSD_INFO_36', counter: 'CRSD_INFO_37' },
};

/** A gift for whoever has spent that much today. */
export class SpringGiftItem extends BaseItem<SpringWelfaresRow> {
  coin!: Sprite;
  bar!: ProgressBar;
  barLab!: Label;
  rewards!: BaseContent<RewardRecord>;
  btn!: Node;
  got!: Node;
  lock!: Node;

  override onData(): void {
    const { welfareType, complianceNum, rewardType, rewardNum } = this.data;
    const count = Math.min(complianceNum, welfareCount(welfareType));
    const [isClaimable, isClaimed] = [isWelfareDue(this.data), isWelfareGot(this.data)];
    this.coin.picture = paths.getItemIcon(kinds[welfareType as Welfare].coin);
    this.bar.progress = count / complianceNum;
    this.barLab.text = `${formatNum(count)}/${formatNum(complianceNum)}`;
    this.rewards.setData(
      rewardType.map((type, i) => ({
        type,
        num: rewardNum[i]!,
        isClaimable,
        isClaimed,
        claim: () => this.onClickBtnGet(),
      })),
    );
    this.btn.active = isClaimable;
    this.got.active = isClaimed;
    this.lock.active = !isClaimable && !isClaimed;
  }

  onClickBtnGet(): void {
    const { welfareType, welfareGear } = this.data;
    act(this, {
      post: ServerMsg.spring_welfare,
      body: { welfareType, welfareGear },
      reward: true,
      event: EventConst.SPRING_GIFT_UPDATE,
    });
  }
}
prefab(
  SpringGiftItem,
  <Panel kind="card" width={706} height={142}>
    <RewardStrip bind="rewards" width={250} scale={0.9} x={-214} />
    <Sprite bind="coin" width={52} height={52} x={-56} />
    <Gauge bind="bar" width={216} height={34} x={88} tint={0xffb42e}>
      <Heading bind="barLab" font="text" size={21} width={200} height={30} />
    </Gauge>
    <TextButton bindNode="btn" text="CRSD_INFO_33" width={130} height={76} size={26} x={276} onClick="onClickBtnGet" />
    <Sprite bindNode="got" picture={pictures.checkMark} width={80} height={70} x={276} />
    <Sprite bindNode="lock" picture={pictures.lock} width={56} height={56} x={276} />
  </Panel>,
);

/** Gifts for the diamonds spent and the noble points gained today. */
export class SpringGiftNode extends LivePart {
  static readonly isDot = carnivalDots.gift;
  tabs!: TabBar;
  aboutLab!: Label;
  counterLab!: Label;
  countCoin!: Sprite;
  countLab!: Label;
  list!: BaseList<SpringWelfaresRow>;
  private kind = Welfare.Diamonds;

  protected override events() {
    return { [EventConst.SPRING_GIFT_UPDATE]: this.refresh };
  }

  override onEnable(): void {
    super.onEnable();
    this.tabs.choose(0);
    this.choose(0);
  }

  choose(index: number): void {
    this.kind = index + 1;
    const { coin, about, counter } = kinds[this.kind];
    setText(this.aboutLab, about);
    setText(this.counterLab, counter);
    this.countCoin.picture = paths.getItemIcon(coin);
    this.list.setDataProviderDelay(welfaresToday(this.kind));
    this.drawCount();
  }

  private refresh(): void {
    this.list.refreshItems(welfaresToday(this.kind));
    this.drawCount();
  }

  private drawCount(): void {
    this.countLab.text = formatNum(welfareCount(this.kind));
    [Welfare.Diamonds, Welfare.Noble].forEach((kind, i) => {
      this.tabs.setDot(i, kind !== this.kind && welfaresToday(kind).some(isWelfareDue));
    });
  }
}

export default prefab(
  SpringGiftNode,
  <node>
    <TabBar bind="tabs" names={['CRSD_INFO_30', 'CRSD_INFO_35']} width={560} top={0} centerX={0} onPick="choose" />
    <Panel kind="inset" left={22} right={22} top={82} height={56}>
      <Words bind="aboutLab" size={21} left={16} width={400} height={36} align="left" />
      <Layout direction="row" justify="end" right={14} width={270} height={48} spacing={6}>
        <Words bind="counterLab" size={21} />
        <Sprite bind="countCoin" width={38} height={38} />
        <Words bind="countLab" font="title" size={26} />
      </Layout>
    </Panel>
    <node
      left={22}
      right={22}
      top={148}
      bottom={0}
      with={<BaseList bind="list" item={SpringGiftItem} spacing={12} top={4} bottom={20} />}
    />
  </node>,
);
