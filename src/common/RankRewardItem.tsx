import { BaseItem } from '../base/BaseItem';
import type { Rewards } from '../data/tables';
import { type Label, Layout, prefab, Sprite } from '../engine';
import { BaseContent } from '../module/exList/BaseContent';
import { CommonRewardItem } from './CommonRewardItem';
import { Panel, Words } from './kit';
import { hasMedal } from './RankPlace';
import { pictures } from './theme';

/** The places that a reward is for: one, or from the first to the last. */
export interface RankRewardRecord extends Rewards {
  ranking: readonly number[];
}

/** Stands for the last of all. */
const LAST = 9999;

/** "4-10", or "51+" where the places have no end. */
export function rankRange([from = 0, to]: readonly number[]): string {
  if (to === undefined || to === from) return String(from);
  return to >= LAST ? `${from}+` : `${from}-${to}`;
}

/** What some places of a ranking earn. */
export class RankRewardItem extends BaseItem<RankRewardRecord> {
  medal!: Sprite;
  rangeLab!: Label;
  rewardList!: BaseContent;

  override onData(): void {
    const { ranking, rewardType, rewardNum } = this.data;
    const range = rankRange(ranking);
    const medal = hasMedal(Number(range)) ? Number(range) : 0;
    this.medal.node.active = medal > 0;
    this.medal.picture = medal ? pictures.medal(medal) : '';
    this.rangeLab.text = medal ? '' : range;
    this.rewardList.setData(rewardType.map((type, i) => ({ type, num: rewardNum[i]!, canPreview: true })));
  }
}

export default prefab(
  RankRewardItem,
  <Panel kind="row" width={600} height={120}>
    <Sprite bind="medal" width={72} height={72} x={-228} />
    <Words bind="rangeLab" font="title" size={34} width={130} height={50} x={-228} />
    <Layout
      direction="row"
      width={500}
      height={120}
      x={70}
      scale={0.82}
      spacing={12}
      justify="start"
      with={<BaseContent bind="rewardList" item={CommonRewardItem} />}
    />
  </Panel>,
);
