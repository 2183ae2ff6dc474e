/*
 * Lists the festival's daily sign-in rewards under a banner for one great gift. `signDays` joins
 * the configured days with the player's record, and the items draw and claim from those rows.
 * Claiming a day or the great gift is tied to the same event, which refreshes both the list and
 * the banner. Between events only the banner is redrawn, every second, to keep its countdown
 * moving. The countdown helpers are exported for the gift's own dialog.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import type { RewardRecord } from '../../../common/CommonItem';
import { FullScreen, Heading, Panel, RedDot, TextButton, Words } from '../../../common/kit';
import { RewardStrip } from '../../../common/RewardStrip';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import type { DoubleDanSignsRow } from '../../../data/tables';
import { type Label, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import type { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { EndsIn } from '../EndsIn';
import { festivalLeft } from './festival';

/**
 * The three flags come from `signDays`. A missed day can be claimable without being today, so they
 * must not be merged.
 */
type Day = DoubleDanSignsRow & { isToday: boolean; isClaimable: boolean; isClaimed: boolean };

function signDays(): Day[] {
  const { day, signGot = {} } = GameData.DEggData;
  return DataCfg.doubleDanSigns.map((row) => {
    const isClaimed = !!signGot[row.id];
    // On day 3, rows 1 to 3 can be claimed if they have not been yet, so missed days stay open.
    // Row 4 has to wait, and only row 3 is marked as today.
    return { ...row, isToday: day === row.id, isClaimed, isClaimable: day >= row.id && !isClaimed };
  });
}

export class DEggSignItem extends BaseItem<Day> {
  dayLab!: Label;
  rewards!: BaseContent<RewardRecord>;
  btn!: Node;
  got!: Node;

  override onData(): void {
    const { id, isToday, isClaimable, isClaimed, rewardType, rewardNum } = this.data;
    // The colour is set in both cases, so an item that receives new data does not keep an earlier
    // highlight.
    this.node.color = isToday ? 0xffe7a3 : colors.white;
    this.dayLab.text = t('JCFL_4', id);
    this.rewards.setData(
      rewardType.map((type, i) => ({
        type,
        num: rewardNum[i]!,
        isClaimable,
        isClaimed,
        // A tap on a reward takes the same way as the button, including its check. The arrow
        // function keeps `this` on the item.
        claim: () => this.onClickBtnGot(),
      })),
    );
    this.btn.active = !isClaimed;
    this.got.active = isClaimed;
    // The button stays visible on days still to come and is only greyed. On claimed days it gives
    // way to the check mark at the same place.
    setGrey(this.btn, !isClaimable);
  }

  onClickBtnGot() {
    // Stops both claimed and future days, whether the tap came from the button or from a reward.
    if (!this.data.isClaimable) return false;
    act(this, {
      post: ServerMsg.double_dan_sign,
      body: { id: this.data.id },
      reward: true,
      event: EventConst.UPDATE_DEGG_SIGN_VIEW,
    });
  }
}
prefab(
  DEggSignItem,
  <Panel kind="card" width={706} height={156}>
    <Words bind="dayLab" font="title" size={28} width={130} height={60} x={-270} />
    <RewardStrip bind="rewards" width={340} scale={0.94} x={-30} />
    <TextButton bindNode="btn" text="TASK_INFO_8" width={170} height={78} size={28} x={246} onClick="onClickBtnGot" />
    <Sprite bindNode="got" picture={pictures.checkMark} width={84} height={74} x={246} />
  </Panel>,
);

/** What the great gift says about itself, and what is left until it opens. */
export const giftWaits = (): number => Math.max(0, GameData.DEggData.newYearCountdown || 0);
export const giftTime = (): string => t('activity_dan_info_43', formatTime(giftWaits(), TimeLabelType.AllTimeTwo));

/** A gift for every day of the festival, and a great one. */
export class DEggSignView extends BaseView {
  clock!: EndsIn;
  list!: BaseList<Day>;
  gift!: Node;
  giftLab!: Label;
  giftRed!: Node;
  giftGot!: Node;

  /**
   * The gift dialog names this sign event too, so a claim made there also updates this view.
   */
  protected override events() {
    return { [EventConst.UPDATE_DEGG_SIGN_VIEW]: this.refresh, [EventConst.EVENTS_RENEWED]: this.refresh };
  }

  override onOpen(): void {
    this.clock.count(festivalLeft);
    this.list.setDataProviderDelay(signDays());
    // The schedule covers the banner alone; the days change only through the two events above.
    this.schedule(this.drawGift, 1);
    this.drawGift();
  }

  private refresh(): void {
    this.list.refreshItems(signDays());
    this.drawGift();
  }

  private drawGift(): void {
    const isClaimed = !!GameData.DEggData.newYearGot;
    this.giftLab.text = giftWaits() > 0 ? giftTime() : t('activity_dan_info_6');
    // Hides the pill that holds the label, since hiding the label alone would leave an empty pill
    // behind the claimed text.
    this.giftLab.node.parent!.active = !isClaimed;
    // The dot shows only while the gift is ready: not during the countdown and not after the
    // claim.
    this.giftRed.active = !isClaimed && giftWaits() === 0;
    this.giftGot.active = isClaimed;
    setGrey(this.gift, isClaimed);
  }

  /**
   * No state is checked here, because the dialog itself tells waiting, ready and claimed apart.
   */
  onClickBtnGift(): void {
    ViewManager._ins.showView(ViewType.DEggSignGiftView);
  }
}

export default prefab(
  DEggSignView,
  <FullScreen title="activity_dan_info_4" background="images/windows/weekAct/festival">
    <EndsIn bind="clock" top={122} centerX={0} />
    <ComButton bindNode="gift" width={706} height={190} top={186} centerX={0} onClick="onClickBtnGift">
      <Sprite picture="images/windows/weekAct/festival_sign" width={706} height={180} />
      <Heading text="activity_dan_info_5" size={32} width={380} height={50} x={-130} y={30} align="left" />
      <Sprite picture={pictures.pill} width={390} height={46} x={-126} y={-36}>
        <Heading bind="giftLab" font="text" size={22} width={366} height={34} />
      </Sprite>
      <Heading
        bindNode="giftGot"
        text="UI_STANDARD_60"
        size={28}
        width={380}
        height={46}
        x={-130}
        y={-36}
        align="left"
      />
      <RedDot bindNode="giftRed" right={4} top={0} />
    </ComButton>
    <node
      left={22}
      right={22}
      top={390}
      bottom={126}
      with={<BaseList bind="list" item={DEggSignItem} spacing={12} top={10} bottom={16} />}
    />
  </FullScreen>,
);
