/*
 * Fills three labels from the season counters in GameData.ArenaCrossData when the window opens.
 * The rate is not stored there but worked out from wins and fights by winRate.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Panel, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { GameData } from '../../data/GameData';
import { type Label, Layout, prefab } from '../../engine';
import type { TextKey } from '../../module/i18n/TextKey';

/**
 * Rounds down, so 2 wins in 3 fights give 66, and 199 in 200 give 99 rather than a false 100.
 * Without fights the result is 0 instead of a division by zero.
 */
export const winRate = (wins: number, fights: number): number => (fights > 0 ? Math.floor((wins / fights) * 100) : 0);

/** The player's season in three numbers. */
export class ArenaCrossFightRecordView extends BaseView {
  fights!: Label;
  rate!: Label;
  streak!: Label;

  override onOpen(): void {
    const { fightCount, fightWinCount, straightWinCount } = GameData.ArenaCrossData;
    this.fights.text = fightCount;
    this.rate.text = `${winRate(fightWinCount, fightCount)}%`;
    this.streak.text = straightWinCount;
  }
}

/**
 * The bind name is passed on to the upper label, so it must match a Label field of the view. Three
 * panels of 176 with two gaps of 14 take 556 of the row's 570.
 */
const Fact = ({ bind, text }: { bind: string; text: TextKey }) => (
  <Panel kind="row" width={176} height={130}>
    <Words bind={bind} font="title" size={42} width={160} height={60} y={20} />
    <Words text={text} size={23} width={160} height={36} y={-34} color={colors.inkSoft} />
  </Panel>
);

export default prefab(
  ArenaCrossFightRecordView,
  <Dialog title="RANK_INFO_17" width={640}>
    <Layout direction="row" width={570} height={130} spacing={14}>
      <Fact bind="fights" text="RANK_INFO_18" />
      <Fact bind="rate" text="RANK_INFO_19" />
      <Fact bind="streak" text="RANK_INFO_20" />
    </Layout>
  </Dialog>,
);
