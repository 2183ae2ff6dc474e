/*
 * Shows a card with the current chapter, map and difficulty, and takes it away by itself. onOpen
 * fills the card and starts the clock; closeFunc then waits for the engine to settle, fades the
 * card out and closes it. If the view was opened with a move in the table of idle rewards, the old
 * and new rates follow as small notices through MainHangUpNode.
 */
import { BaseView } from '../../base/BaseView';
import { Heading } from '../../common/kit';
import { pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { type Label, type Node, prefab, Skeleton, Sprite, settled, TouchStop } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { textKeys } from '../../module/i18n/keys';
import { setText } from '../../module/i18n/LocalizedLabel';
import { appear, vanish } from '../../module/motion';
import { MainHangUpNode } from './MainHangUpNode';

/**
 * Counted from opening, so it includes the labels' entrance of 0.4 + 0.5 seconds. The wait in
 * closeFunc and the fade of 0.3 come on top.
 */
const SHOWN_SECONDS = 2;

/**
 * Difficulty 1 has no entry because its label is hidden; a difficulty not listed falls back to
 * white.
 */
const difficultyColors: Record<number, number> = { 2: 0x7fc1ff, 3: 0xff63dc, 4: 0xff4242, 5: 0x65fff2, 6: 0x51d3fa };

/**
 * Pairs each resource with its column in the table of idle rewards. The order here is the order in
 * which the notices rise.
 */
const rates = [
  [ResourceType.Gold, 'mGold'],
  [ResourceType.Prestige, 'mPrestige'],
  [ResourceType.Exp, 'mExp'],
] as const;

/** Positions in the table of idle rewards before and after the move; none for a new player. */
interface Move {
  oldCurrentIndex: number;
  nowCurrentIndex: number;
}

/** The title card of a new chapter. */
export class MainChapterChangeView extends BaseView<Move | undefined> {
  protected override playsOn = true;
  spine!: Skeleton;
  chapterLab!: Label;
  mapNameLab!: Label;
  diffLab!: Label;
  title!: Node;

  static getChapterString(chapter: number): string {
    return t(textKeys.chapter(chapter));
  }

  override onOpen(): void {
    // Without a row for the current level the card still opens, with empty chapter and map names
    // and the look of difficulty 1.
    const row = DataProxy.getBarrierCfgById(GameData.BarrierData.barrierId)?.[0];
    const difficulty = row?.difficulty ?? 1;
    this.chapterLab.text = row ? MainChapterChangeView.getChapterString(row.chapter) : '';
    setText(this.mapNameLab, row?.map ?? '');
    this.diffLab.node.active = difficulty > 1;
    // The names move up to make room for the difficulty label when it is shown.
    this.title.y = difficulty > 1 ? 18 : 0;
    this.diffLab.node.color = difficultyColors[difficulty] ?? 0xffffff;
    setText(this.diffLab, textKeys.difficulty(difficulty));
    this.spine.play(difficulty > 1 ? 'show2' : 'show');
    for (const { node } of [this.chapterLab, this.mapNameLab, this.diffLab]) {
      // The hidden difficulty label is skipped.
      if (node.active) appear(node, 0.5, { delay: 0.4 });
    }
    this.scheduleOnce(() => void this.closeFunc(), SHOWN_SECONDS);
  }

  /** At a newcomer's start the hub still loads behind the card. */
  private async closeFunc(): Promise<void> {
    // Both are read before the wait, because the view may be closed or opened again with other
    // data in the meantime. A changed opening means that this timer belongs to an earlier showing,
    // which must not close the new one.
    const { data, opening } = this;
    await settled();
    if (!this.isValid || this.opening !== opening) return;
    const onEnd = () => {
      // The card closes first, so the notices rise over the hub and not behind the card.
      this.close();
      if (data) this.showRates(data);
    };
    vanish(this.node, 0.3, { onEnd });
  }

  private showRates({ oldCurrentIndex, nowCurrentIndex }: Move): void {
    // An index of 0 counts as no position, like a missing one, and no notices are shown.
    if (!oldCurrentIndex || !nowCurrentIndex) return;
    const [before, after] = [oldCurrentIndex, nowCurrentIndex].map((index) => DataProxy.getHangUpCfgByIdx(index));
    if (!before || !after) return;
    rates.forEach(([resource, rate], i) => {
      // The three notices start at 0, 0.5 and 1 second, so they follow each other without lying
      // exactly on top of one another.
      MainHangUpNode.show(resource, before[rate], after[rate], i * 0.5);
    });
  }
}

export default prefab(
  MainChapterChangeView,
  <node left={0} right={0} top={0} bottom={0}>
    <Sprite
      picture={pictures.white}
      color={0x120a22}
      opacity={190}
      left={0}
      right={0}
      top={0}
      bottom={0}
      with={<TouchStop />}
    />
    <Skeleton bind="spine" path="spine/windows/main/chapter" y={60} />
    <node bind="title">
      <Heading bind="chapterLab" size={40} width={480} height={56} y={118} color={0xffd35c} />
      <Heading bind="mapNameLab" size={62} width={560} height={86} y={48} />
    </node>
    <Heading bind="diffLab" size={32} width={300} height={46} y={-4} />
  </node>,
);
