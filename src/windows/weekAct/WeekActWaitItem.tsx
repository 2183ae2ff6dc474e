/*
 * Fills a banner for the weekly activity picked by the number in `data`, and answers a tap with a
 * toast that gives the remaining time from `GameData.WeekActData`.
 */
import { BaseItem } from '../../base/BaseItem';
import { Heading } from '../../common/kit';
import { GameData } from '../../data/GameData';
import { type Label, prefab, Sprite } from '../../engine';
import { Toast } from '../../manager/Toast';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { weekActivities } from './weekActivities';

/** What the next weekly event will bring. */
export class WeekActWaitItem extends BaseItem<number> {
  picture!: Sprite;
  title!: Label;

  override onData(): void {
    // The `!` only quiets the type check: a number without an entry in `weekActivities` would
    // throw here.
    const { title, picture } = weekActivities[this.data]!;
    this.picture.picture = `images/windows/weekAct/banner_${picture}`;
    this.title.text = t(title);
  }

  onClickItem(): void {
    // The time is read at the tap, so the toast holds the value of that moment.
    Toast.show(`${t('XSHD_17')} ${formatTime(GameData.WeekActData.valid, TimeLabelType.HMS)}`);
  }
}

export default prefab(
  WeekActWaitItem,
  <ComButton width={710} height={220} onClick="onClickItem" isLockRepeat={false} pressScale={0.98}>
    <Sprite bind="picture" width={710} height={220} />
    <Heading bind="title" size={46} width={380} height={70} x={-140} align="left" />
  </ComButton>,
);
