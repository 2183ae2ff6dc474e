import { Heading } from '../../common/kit';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import type { BarrierConfigsRow } from '../../data/tables';
import { Component, type Label, type Node, prefab, Skeleton, Sprite } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { textKeys } from '../../module/i18n/keys';
import { setText } from '../../module/i18n/LocalizedLabel';

const MARKERS = 5;
const marker = (number: number) => `images/windows/main/ui_map${number}`;

const rowOf = (stage: number): BarrierConfigsRow | undefined => DataProxy.getBarrierCfgById(stage)?.[0];

/** The table may end inside a chapter: its last stage ends it. */
const endsChapter = (stage: number) => rowOf(stage)?.chapter !== rowOf(stage + 1)?.chapter;

/** Whether the chapter or the difficulty is finished, so that the troop can move on. */
export const canMoveOn = (): boolean => GameData.BarrierData.nextChapter > 0 || GameData.BarrierData.nextDifficult > 0;

/** Moods of the fight button: a plain stage, a fifth one, the last of its chapter, the way onwards. */
function moodOf(stage: number): 1 | 2 | 3 | 4 {
  if (canMoveOn()) return 4;
  if (endsChapter(stage)) return 3;
  return stage % MARKERS === 0 ? 2 : 1;
}

/** What stands on a marker: done, here, the end of the chapter, a fifth stage, nothing. */
function tagOf(stage: number, current: number): string {
  if (stage <= current) return marker(stage < current ? 4 : 5);
  if (endsChapter(stage)) return marker(7);
  return stage % MARKERS === 0 ? marker(6) : '';
}

/** Where the player stands in the story, and the button that goes on with it. */
export class StageRoad extends Component {
  lvNodeArr: Node[] = [];
  markers!: Node;
  barrierLab!: Label;
  fightBtn!: Node;
  fightSpine!: Skeleton;
  nextLab!: Node;
  mapDiffNode!: Sprite;
  mapDiffLab!: Label;
  /** Set by the hub. */
  onFight: (() => void) | null = null;

  onLoad(): void {
    this.lvNodeArr = [...this.markers.children];
    this.fightSpine.boneNode('bone_node').addChild(this.nextLab);
    this.nextLab.setPosition(0, 0);
  }

  onClickFight(): void {
    this.onFight?.();
  }

  initBarrier(): void {
    const current = GameData.BarrierData.barrierId;
    const row = rowOf(current);
    this.barrierLab.node.active = !!row;
    if (row) setText(this.barrierLab, 'UI_MAIN_9', row.chapter, row.largeLevel);

    const first = Math.floor((current - 1) / MARKERS) * MARKERS + 1;
    this.lvNodeArr.forEach((node, i) => {
      const stage = first + i;
      node.active = !!rowOf(stage);
      node.getComponent(Sprite)!.picture = marker(stage < current ? 2 : 3);
      node.getChild('tag')!.getComponent(Sprite)!.picture = tagOf(stage, current);
    });

    const mood = moodOf(current);
    const show = `show_${mood}`;
    if (this.fightSpine.current !== show) {
      this.fightSpine.play(show, false, () => this.fightSpine.play(`loop_${mood}`, true));
    }
    this.nextLab.active = mood === 4;

    const difficulty = row?.difficulty ?? 1;
    this.mapDiffNode.node.active = difficulty > 1;
    if (difficulty > 1) {
      this.mapDiffNode.picture = `images/windows/main/map_diff_${difficulty}`;
      setText(this.mapDiffLab, textKeys.difficulty(difficulty));
    }
  }
}

const STEP = 84;

export default prefab(
  StageRoad,
  <node width={460} height={250}>
    <Sprite picture="images/windows/main/road" width={420} height={40} y={62} />
    <node bind="markers" y={62}>
      {[0, 1, 2, 3, 4].map((place) => (
        <Sprite x={(place - 2) * STEP} width={46} height={46}>
          <Sprite name="tag" size="own" y={6} />
        </Sprite>
      ))}
    </node>
    <Sprite picture="images/windows/main/caption" width={230} height={52} y={120}>
      <Heading bind="barrierLab" size={28} width={200} height={42} y={2} />
    </Sprite>
    <Sprite bind="mapDiffNode" width={130} height={44} x={178} y={120} active={false}>
      <Heading bind="mapDiffLab" size={22} width={110} height={36} y={1} />
    </Sprite>
    <ComButton bindNode="fightBtn" onClick="onClickFight" width={300} height={130} y={-40}>
      <Skeleton bind="fightSpine" path="spine/windows/main/fight" />
      <Heading bindNode="nextLab" text="UI_STANDARD_22" size={40} width={230} height={60} active={false} />
    </ComButton>
  </node>,
);
