/*
 * Draws the chart of the rounds and tells what reaching a sea is worth. The `seas` points place
 * the islands, their marks and the buoys between them, and the index of a point is also the round
 * number and the click parameter. Opening labels the marks and lays the ship beside the current
 * round's sea. A click on an island fills one shared bubble and moves it next to that sea; a click
 * on the chart hides it again.
 */
import { BaseView } from '../../../base/BaseView';
import { FullScreen, Heading, Panel, Words } from '../../../common/kit';
import { RewardStrip } from '../../../common/RewardStrip';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import type { GvgBattleRewardsRow } from '../../../data/tables';
import { Component, type Label, Layout, type Node, type Point, prefab, Sprite } from '../../../engine';
import { ComButton } from '../../../module/exBtn/ComButton';
import type { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { numKey } from '../../../module/i18n/keys';
import { bob, grow } from '../../../module/motion';
import { getGVGRewardData, getGVGRound } from './gvg';
import { Swell } from './parts';

const RUNNER_UP = 2;

/** The five seas, from the first round at the foot to the final. */
const seas: readonly Point[] = [
  { x: -170, y: -420 },
  { x: 160, y: -230 },
  { x: -150, y: -20 },
  { x: 170, y: 180 },
  { x: -20, y: 390 },
];

/** Buoys from each sea to the next. */
const course: readonly Point[] = seas.slice(1).flatMap((to, i) => {
  // `slice(1)` shifts the index by one, so `seas[i]` is the sea before `to`. The first buoy lies
  // 0.3 of the way from (-170, -420) to (160, -230), at (-71, -363).
  const from = seas[i]!;
  return [0.3, 0.42, 0.54, 0.66].map((part) => ({
    x: from.x + (to.x - from.x) * part,
    y: from.y + (to.y - from.y) * part,
  }));
});

/**
 * A component of its own, so that `onOpen` can reach the label of a mark through the mark's node.
 */
class SeaMark extends Component {
  place!: Label;

  set placeLab(text: string) {
    this.place.text = text;
  }
}
prefab(
  SeaMark,
  <node width={10} height={10}>
    <Heading bind="place" font="text" size={21} width={200} height={30} y={-104} color={colors.gold} />
  </node>,
);

/** The way to the championship. */
export class GVGMapView extends BaseView {
  marks!: Node;
  ship!: Node;
  bubble!: Node;
  firstLab!: Label;
  firstList!: BaseContent;
  second!: Node;
  secondList!: BaseContent;

  override onOpen(): void {
    this.bubble.active = false;
    const group = DataCfg.constConfig.gvgGroupGuildNums;
    // The marks are drawn from `seas` in the same order, so the child index is the round. The
    // number of guilds halves with each round: a group of 32 would read 32, 16, 8, 4, and the last
    // mark has its own text.
    this.marks.children.forEach((mark, i) => {
      const isFinal = i === seas.length - 1;
      mark.getComponent(SeaMark)!.placeLab = isFinal ? t('ZCDB_ENTER_INFO_7') : t('ZCDB_REWARD_INFO_3', group / 2 ** i);
    });
    // The round must be an index of `seas`, 0 to 4.
    const { x, y } = seas[getGVGRound()]!;
    // The ship lies on the side towards the middle of the chart: the sea at x 160 puts it at -10,
    // the one at -170 at 0.
    this.ship.setPosition(x + (x > 0 ? -170 : 170), y - 6);
    bob(this.ship, 10);
  }

  private fill(list: BaseContent, { rewardType, rewardNum }: GvgBattleRewardsRow): void {
    // `rewardType` and `rewardNum` run in parallel, so both need the same length.
    list.setData(rewardType.map((type, i) => ({ type, num: rewardNum[i]!, canPreview: true })));
  }

  /** What it is worth to come as far as this sea; the last one has a winner and a runner-up. */
  onClickBoss(parameter: string) {
    const rows = getGVGRewardData();
    const sea = Number(parameter);
    // The reward rows run from the winner down, the seas from the first round up. Sea 4 therefore
    // takes row 1 and sea 0 takes row 5; without such a row the bubble is left as it was.
    const row = rows[seas.length - sea];
    if (!row) return false;
    // The final is known by the ranking in its row, not by the sea's index.
    const isFinal = row.ranking === RUNNER_UP;
    this.firstLab.text = isFinal ? t('ZCDB_MAP_INFO_8') : t('ZCDB_MAP_INFO_6', row.ranking);
    // In the final the first list shows the winner's row 0 and the second list the runner-up's
    // row.
    this.fill(this.firstList, isFinal ? rows[0]! : row);
    this.second.active = isFinal;
    if (isFinal) this.fill(this.secondList, row);
    const { y } = seas[sea]!;
    this.bubble.height = isFinal ? 400 : 220;
    // Seas in the upper half get the bubble below them, the others above, with a gap of 90. Sea 4
    // at 390 with height 400 gives 100; sea 0 at -420 with height 220 gives -220. The height must
    // be set first, as it enters the sum.
    this.bubble.y = y > 0 ? y - 90 - this.bubble.height / 2 : y + 90 + this.bubble.height / 2;
    grow(this.bubble, 0.5, { from: 0.1 });
  }

  onClickCloseBoss() {
    if (!this.bubble.active) return false;
    this.bubble.active = false;
  }
}

/**
 * The outer button spans the chart and closes the bubble, with the islands as buttons inside it.
 * The box pictures run from 1 to 4, so the last two seas share number 4.
 */
export default prefab(
  GVGMapView,
  <FullScreen title="ZCDB_NAME" background="images/windows/guild/fleet">
    <ComButton left={0} right={0} top={0} bottom={110} pressScale={1} isLockRepeat={false} onClick="onClickCloseBoss">
      <Swell bottom={-110} centerX={0} />
      {course.map(({ x, y }) => (
        <Sprite picture="images/windows/guild/gvg/course" width={24} height={16} x={x} y={y - 20} />
      ))}
      <node bind="marks">
        {seas.map(({ x, y }) => (
          <SeaMark x={x} y={y} />
        ))}
      </node>
      {seas.map(({ x, y }, sea) => (
        <ComButton width={200} height={160} x={x} y={y} parameter={`${sea}`} onClick="onClickBoss">
          <Sprite picture={`images/windows/guild/gvg/island${sea}`} width={240} height={190} y={24} />
          <Sprite
            picture={`images/windows/guild/guildUI/icon_help_box${Math.min(4, sea + 1)}`}
            width={66}
            height={66}
            x={92}
            y={-22}
          />
          <Heading text={numKey('ZCDB_MAP_INFO_', sea + 1)} size={24} width={240} height={36} y={-74} />
        </ComButton>
      ))}
      <Sprite bindNode="ship" picture="images/windows/guild/gvg/gvgViewUI/ship1" width={112} height={119} />
      <Sprite bindNode="bubble" picture={pictures.dialog} width={560} height={400}>
        <Layout direction="column" width={540} spacing={10} hug>
          <Words bind="firstLab" font="title" size={27} width={500} height={38} />
          <RewardStrip bind="firstList" width={520} />
          <Layout bindNode="second" direction="column" width={540} spacing={10} hug>
            <Words text="ZCDB_MAP_INFO_7" font="title" size={27} width={500} height={38} />
            <RewardStrip bind="secondList" width={520} />
          </Layout>
        </Layout>
      </Sprite>
    </ComButton>
    <Panel kind="card" width={560} height={70} bottom={24} right={20}>
      <Words text="ZCDB_MAP_INFO_9" size={20} width={530} height={56} fit="shrinkWrap" color={colors.inkSoft} />
    </Panel>
  </FullScreen>,
);
