/*
 * Shows two rows of gifts, one for each kind of daily progress, and lets the player claim those
 * that are reached. `refresh` reads both counts and builds the gears through `gearsOf`, which
 * marks the one to aim for next. Each item then works out from its gear whether it shows a claim
 * button, a hint or neither. A claim names `SPRING_GIFT_UPDATE` as its event, and that leads back
 * to `refresh`, so the items never change their own state.
 */
import { BaseItem } from '../../../base/BaseItem';
import { LivePart } from '../../../base/LivePart';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { dressButton } from '../../../common/dressButton';
import { Band, Heading, Panel, RedDot, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { RewardChest } from '../../../common/RewardChest';
import { colors, pictures } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { ResourceType } from '../../../data/GameEnum';
import { transResDataToList } from '../../../data/rewards';
import { ServerMsg } from '../../../data/ServerMsg';
import type { SpringWelfaresRow } from '../../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { showItemInfoView } from '../../../manager/openers';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../../module/i18n/TextKey';
import { arrive } from '../../../module/motion';
import { formatNum } from '../../../module/tools/numbers';
import { Onlookers } from '../Onlookers';
import { carnivalDots, isWelfareDue, isWelfareGot, Welfare, welfareCount, welfaresToday } from './carnival';

/** What is left is told of the first gift that is not reached yet. */
type Gear = SpringWelfaresRow & { isNext: boolean };

/**
 * A gift counts as reached when the count equals its requirement. With gifts at 100, 300 and 500
 * and a count of 300, the one at 500 is next; once all are reached, none is marked.
 */
function gearsOf(kind: Welfare): Gear[] {
  const rows = welfaresToday(kind);
  // Takes the first match, so the rows must come in rising order for it to be the nearest gift.
  const next = rows.find(({ complianceNum }) => complianceNum > welfareCount(kind));
  // Copies each row, so the mark never lands in the shared config.
  return rows.map((row) => ({ ...row, isNext: row === next }));
}

/** A gift for whoever has spent that much today: a single thing lies open, several come in a chest. */
export class SpringGiftItem extends BaseItem<Gear> {
  card!: CommonRewardItem;
  needLab!: Label;
  chest!: RewardChest;
  btn!: ComButton;
  redpoint!: Node;
  hint!: Node;
  hintLab!: Label;
  leftLab!: Label;

  override onData(): void {
    const { welfareType, welfareGear, complianceNum, rewardType, rewardNum, isNext } = this.data;
    const [isClaimable, isClaimed] = [isWelfareDue(this.data), isWelfareGot(this.data)];
    // Decides between the two looks: diamond gifts show their first reward on an open card, noble
    // gifts a chest.
    const isOpen = welfareType === Welfare.Diamonds;
    this.card.node.active = isOpen;
    this.chest.node.active = !isOpen;
    if (isOpen) this.card.data = { type: rewardType[0]!, num: rewardNum[0]!, isClaimable, isClaimed };
    else {
      // The gear number is part of the file name, so every noble gear needs its own picture.
      const picture = `images/windows/weekAct/ui/spring/icon_giftBox${welfareGear}`;
      this.chest.init({ score: formatNum(complianceNum), isClaimed, canGet: isClaimable, picture });
    }
    this.needLab.text = formatNum(complianceNum);
    // Stays visible after claiming, then as a grey label. It takes the same place as the hint, so
    // the two must never show together.
    this.btn.node.active = isClaimable || isClaimed;
    this.redpoint.active = isClaimable;
    if (isClaimed) dressButton(this.btn, 'grey', t('UI_STANDARD_60'), false);
    else dressButton(this.btn, 'primary', t('CRSD_INFO_33'));
    // Reads the button's state, so it has to come after the line that sets it. Gifts beyond the
    // next one show neither button nor hint.
    this.hint.active = isNext && !this.btn.node.active;
    setText(this.hintLab, isOpen ? 'CRSD_INFO_34' : 'CRSD_INFO_38');
    // Goes below zero for a reached gift, such as -150 for a need of 300 at a count of 450, but
    // the hint around it is hidden then.
    this.leftLab.text = formatNum(complianceNum - welfareCount(welfareType));
  }

  onClickBtnGet(): void {
    // A gift is named to the server by its kind and gear together, since a gear number alone
    // doesn't tell which of the two rows is meant.
    const { welfareType, welfareGear } = this.data;
    act(this, {
      post: ServerMsg.spring_welfare,
      body: { welfareType, welfareGear },
      reward: true,
      event: EventConst.SPRING_GIFT_UPDATE,
    });
  }

  /**
   * A tap on the picture claims a gift that is due, just like the button. Otherwise it only
   * informs: item details for a diamond gift, a preview of the contents for a chest, which is also
   * told whether it was claimed. The row needs at least one reward, as `gift` is taken to exist.
   */
  onClickBtnRwdItem(): void {
    const { welfareType, rewardType, rewardNum } = this.data;
    const [gift, ...more] = transResDataToList(rewardType, rewardNum, true);
    if (isWelfareDue(this.data)) this.onClickBtnGet();
    else if (welfareType === Welfare.Diamonds) showItemInfoView(gift!);
    else this.chest.preview([gift!, ...more], isWelfareGot(this.data));
  }
}
prefab(
  SpringGiftItem,
  <node width={132} height={210}>
    <ComButton width={128} height={140} y={34} onClick="onClickBtnRwdItem">
      <CommonRewardItem bind="card" scale={0.86} y={12}>
        <Sprite picture={pictures.pill} width={92} height={36} y={-74}>
          <Heading bind="needLab" font="text" size={23} width={84} height={32} />
        </Sprite>
      </CommonRewardItem>
      <RewardChest bind="chest" scale={1.14} />
    </ComButton>
    <TextButton bind="btn" width={126} height={64} size={23} y={-72} onClick="onClickBtnGet">
      <RedDot bindNode="redpoint" />
    </TextButton>
    <node bindNode="hint" y={-70}>
      <Words bind="hintLab" size={19} width={128} height={28} y={14} color={colors.inkSoft} />
      <Words bind="leftLab" font="title" size={25} width={128} height={34} y={-14} />
    </node>
  </node>,
);

/** Gifts for the diamonds spent and the noble points gained today. */
export class SpringGiftNode extends LivePart {
  static readonly isDot = carnivalDots.gift;
  diamonds!: Node;
  diamondLab!: Label;
  diamondGears!: BaseContent<Gear>;
  noble!: Node;
  nobleLab!: Label;
  nobleGears!: BaseContent<Gear>;

  protected override events() {
    return { [EventConst.SPRING_GIFT_UPDATE]: this.refresh };
  }

  override onEnable(): void {
    // Fills the panels before they move in, so they don't arrive empty or with old counts. The
    // noble panel follows the diamonds with a delay of 0.1.
    this.refresh();
    arrive(this.diamonds, { x: 500 }, 0.2);
    arrive(this.noble, { x: 500 }, 0.2, { delay: 0.1 });
  }

  /**
   * Counts and gears are renewed together: a higher count can change which gift is next and how
   * much each hint says is left.
   */
  private refresh(): void {
    this.diamondLab.text = formatNum(welfareCount(Welfare.Diamonds));
    this.nobleLab.text = formatNum(welfareCount(Welfare.Noble));
    this.diamondGears.setData(gearsOf(Welfare.Diamonds));
    this.nobleGears.setData(gearsOf(Welfare.Noble));
  }
}

interface SectionProps {
  /**
   * Must equal the name of a node field in `SpringGiftNode`, here `diamonds` or `noble`, because
   * `onEnable` moves the panels through those fields.
   */
  name: string;
  /** Fields that receive today's count and the gifts. */
  count: string;
  /**
   * Like `name` and `count` a plain string, so the compiler won't notice if the field it refers to
   * is renamed.
   */
  gears: string;
  coin: string;
  title: TextKey;
  about: TextKey;
  counter: TextKey;
}

/**
 * Both panels share this layout and differ only in texts, coin icon and the fields they are bound
 * to.
 */
const Section = ({ name, count, gears, coin, title, about, counter }: SectionProps) => (
  <Panel bindNode={name} kind="card" width={706} height={318}>
    <Band text={title} size={28} width={290} height={66} x={-196} y={134} />
    <Layout direction="row" justify="end" x={190} y={126} width={300} height={48} spacing={6}>
      <Words text={counter} size={22} color={colors.inkSoft} />
      <Sprite picture={paths.getItemIcon(coin)} width={38} height={38} />
      <Words bind={count} font="title" size={27} />
    </Layout>
    <Words text={about} size={22} width={640} height={32} y={82} color={colors.inkSoft} />
    <Layout
      direction="row"
      width={690}
      height={210}
      y={-48}
      spacing={4}
      with={<BaseContent bind={gears} item={SpringGiftItem} />}
    />
  </Panel>
);

/**
 * The column hugs its two sections, so the panels stack by their own height with a gap of 20.
 */
export default prefab(
  SpringGiftNode,
  <node>
    <Onlookers who={[403, 305, 307]} centerX={0} bottom={34} />
    <Layout direction="column" left={22} right={22} top={6} spacing={20} hug>
      <Section
        name="diamonds"
        count="diamondLab"
        gears="diamondGears"
        coin={ResourceType.Diamond}
        title="CRSD_INFO_30"
        about="CRSD_INFO_31"
        counter="CRSD_INFO_32"
      />
      <Section
        name="noble"
        count="nobleLab"
        gears="nobleGears"
        coin={ResourceType.NoblePoints}
        title="CRSD_INFO_35"
        about="CRSD_INFO_36"
        counter="CRSD_INFO_37"
      />
    </Layout>
  </node>,
);
