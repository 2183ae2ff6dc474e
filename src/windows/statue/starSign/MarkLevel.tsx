import { Heading } from '../../../common/kit';
import { Component, type Label, type Node, prefab, Sprite } from '../../../engine';
import { kindOf, markOf } from './StarSignCtl';

const folder = 'images/windows/statue/starSign/starSignUI/';
const PIPS = 3;
const GAP = 34;

/** How far a mark has come: a star for each level, or one star with the number where there are more. */
export class MarkLevel extends Component {
  pips!: Node;
  star!: Sprite;
  levelLab!: Label;
  /** Also the levels still to come; else the stars lie around the mark's lower edge. */
  showsAll = false;

  /** 0 for an empty place. */
  init(id: number): void {
    const level = id ? markOf(id).level : 0;
    const hasPips = !!id && kindOf(id).starSignLevelMax <= PIPS;
    this.pips.active = hasPips;
    this.star.node.active = !!id && !hasPips && (this.showsAll || level > 0);
    this.star.picture = `${folder}star2_${Number(level > 0)}`;
    this.levelLab.text = level > 0 ? level : '';
    this.pips.children.forEach((pip, i) => {
      const shown = this.showsAll ? PIPS : level;
      const fromMiddle = i - (shown - 1) / 2;
      pip.active = i < shown;
      pip.requireComponent(Sprite).picture = `${folder}star1_${Number(i < level)}`;
      pip.setPosition(fromMiddle * (this.showsAll ? GAP : 22), this.showsAll ? 0 : 6 * Math.abs(fromMiddle));
    });
  }
}

export default prefab(
  MarkLevel,
  <node width={110} height={44}>
    <node bindNode="pips">
      {[1, 2, 3].map(() => (
        <Sprite width={30} height={30} />
      ))}
    </node>
    <Sprite bind="star" width={42} height={42}>
      <Heading bind="levelLab" size={20} width={32} height={28} y={-1} />
    </Sprite>
  </node>,
);
