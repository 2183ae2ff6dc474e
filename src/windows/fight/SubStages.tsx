/*
 * Draws the row of sub-stage buttons: a won battle shows a mark in place of its number, and the
 * chosen one is larger and has another picture. `show` paints the whole row anew from the count
 * and the choice. A tap only hands the button's number to `onChoose`, so the row looks the same
 * until `show` is called again.
 */
import { Heading } from '../../common/kit';
import { pictures } from '../../common/theme';
import { Component, Layout, type Node, prefab, Sprite } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { isWon } from './troop';

/** The battles of a story stage that takes several troops. */
export class SubStages extends Component {
  row!: Node;
  hint!: Node;
  onChoose: ((small: number) => unknown) | null = null;

  /** A single battle needs no choice. */
  show(count: number, chosen: number): void {
    this.node.active = count > 1;
    this.row.children.forEach((button, i) => {
      // Buttons count from 0, sub-stages from 1. A won one is not drawn as chosen: with `chosen` 2
      // and sub-stage 2 won, no button is enlarged.
      const isOver = isWon(i + 1);
      const isChosen = !isOver && i + 1 === chosen;
      button.active = i < count;
      button.setSize(isChosen ? 80 : 70, isChosen ? 56 : 46);
      button.getComponent(Sprite)!.picture = `images/windows/fight/fight_${isChosen ? 12 : 13}`;
      button.getChild('num')!.active = !isOver;
      button.getChild('mark')!.active = isOver;
    });
  }

  /** Nobody fights twice in a stage; the player is told why the field is empty. */
  set needsOthers(needs: boolean) {
    this.hint.active = needs;
  }

  /**
   * The prefab gives the parameter as text, '2' for the second button.
   */
  onClickStage(number: string): unknown {
    return this.onChoose?.(Number(number));
  }
}

export default prefab(
  SubStages,
  <node>
    <Layout bindNode="row" direction="row" width={420} height={64} spacing={20}>
      {[1, 2, 3].map((number) => (
        <ComButton parameter={String(number)} onClick="onClickStage" isLockRepeat={false} with={<Sprite />}>
          <Heading name="num" plain={String(number)} size={28} />
          <Sprite name="mark" picture={pictures.checkMark} width={34} height={30} />
        </ComButton>
      ))}
    </Layout>
    <Sprite bindNode="hint" picture={pictures.pill} width={330} height={100} x={-180} y={230} active={false}>
      <Heading text="UI_STANDARD_93" size={26} width={280} height={80} fit="shrinkWrap" />
    </Sprite>
  </node>,
);
