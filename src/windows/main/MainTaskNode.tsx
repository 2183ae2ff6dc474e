/*
 * Shows the current main task as one wide button with its reward and a line of text, and decides
 * at the tap whether to claim or to jump. Drawing and tapping each read `GameData.MainTaskData`
 * afresh, so `initTask` has to be called again when the task changes; `MainView` does that at its
 * openings and on `UPDATE_MAIN_TASK`.
 */
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { GuideEventType, GuideFirstStep } from '../../data/guide';
import { ServerMsg } from '../../data/ServerMsg';
import type { MainTaskData } from '../../data/state';
import { Component, type Node, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { gotoView } from '../../manager/jumps';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { difficultyOfStage, textKeys } from '../../module/i18n/keys';

type Value = number | string;

/** Kinds of tasks whose values are numbers of something that has a name. */
export const namedValues: Record<string, (values: Value[]) => Value[]> = {
  // The first value is replaced by its name and the rest pass through: `[2, 5]` becomes the name
  // of difficulty 2, then `5`. The class is declared further down, which works because this runs
  // only when called.
  battle_chapter: ([difficulty, ...rest]) => [MainTaskNode.getChapterHardString(Number(difficulty)), ...rest],
  dungoen: ([dungeon, ...rest]) => [t(DataProxy.getFamUnlocksCfg(Number(dungeon))?.key ?? ''), ...rest],
  // Ranks count from 1 and the list from 0, so rank 3 reads index 2. Level 0 leaves the second
  // text empty.
  honor_level: ([rank, level]) => [
    t(DataCfg.roleStages[Number(rank) - 1]?.honorName ?? ''),
    Number(level) ? t('UI_HERO_2', level!) : '',
  ],
  hero_star: ([hero, ...rest]) => [t(DataProxy.getHeroCfgById(Number(hero))?.name ?? ''), ...rest],
  hero_glyphs: ([count, quality, ...rest]) => [count!, t(textKeys.runeQuality(Number(quality))), ...rest],
};

/**
 * A type missing from `namedValues` keeps its raw values. Progress `[3, 10]` adds `(3/10)`, a
 * missing target adds nothing, and `done` takes precedence over both.
 */
function describe({ taskType, taskValue, taskDescribe, done, process }: MainTaskData): string {
  const values = namedValues[taskType]?.(taskValue) ?? taskValue;
  const text = t(taskDescribe, ...values);
  if (done) return `${text} (<color=#fff221>${t('ZXRW_INFO_1')}</c>)`;
  const [current, target] = process;
  return target === undefined ? text : `${text} (<color=#ffdb5f>${current}</c>/${target})`;
}

/** The one task of the main road: claims its reward, or leads to where it is done. */
export class MainTaskNode extends Component {
  comItem!: CommonRewardItem;
  desTask!: RichText;
  btnClick!: Node;

  static getChapterHardString(difficulty: number): string {
    return difficultyOfStage(difficulty);
  }

  initTask(): void {
    const task = GameData.MainTaskData;
    this.node.active = !!task.id && features.isGuideEnd(GuideEventType.GuideFirst, GuideFirstStep.HeroTeam_Point);
    // A hidden node keeps its old reward and text until the next call that shows it.
    if (!this.node.active) return;
    this.comItem.data = { type: task.rewardType, num: task.rewardValue, isClaimable: !!task.done, isHideBg: true };
    this.desTask.text = `<b><outline width=2 color=#000>${describe(task)}</o></b>`;
  }

  onClickBtnTask(): void {
    const { done, gotoNew } = GameData.MainTaskData;
    // The claim does not redraw anything here; that is left to `initTask`.
    if (done) act(this, { post: ServerMsg.mission_get, reward: true });
    else gotoView(Number(gotoNew), undefined, true);
  }
}

export default prefab(
  MainTaskNode,
  <node width={430} height={96}>
    <ComButton
      bindNode="btnClick"
      onClick="onClickBtnTask"
      width={430}
      height={96}
      with={<Sprite picture="images/windows/main/task" />}
    >
      <CommonRewardItem bind="comItem" scale={0.7} x={-164} />
      <RichText bind="desTask" fontSize={24} maxWidth={310} x={54} color={0xffffff} />
    </ComButton>
  </node>,
);
