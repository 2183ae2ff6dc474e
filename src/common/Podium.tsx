import { DataProxy } from '../data/DataProxy';
import { Component, type Label, type Node, prefab, Sprite } from '../engine';
import { pop } from '../module/motion';
import { CommonHead } from './CommonHead';
import { HeroFigure } from './HeroFigure';
import { Band, Heading } from './kit';
import { paths } from './picturePaths';
import { Rays } from './Rays';
import { pictures } from './theme';

export interface Winner {
  name: string;
  /** A player's head; the hero with that face stands for him. */
  head?: number | string;
  /** A guild's badge, in place of a head. */
  badge?: number | string;
  /** Below the name. */
  note?: string;
}

/** By place. */
export const podiumSteps = [
  { x: 0, height: 120, size: 0.5 },
  { x: -208, height: 100, size: 0.44 },
  { x: 208, height: 84, size: 0.44 },
] as const;
const WIDTH = 206;
/** Feet stand a little behind the step's edge. */
const INSET = 14;

class PodiumPlace extends Component {
  place = 1;
  step!: Sprite;
  medal!: Sprite;
  winner!: Node;
  figure!: HeroFigure;
  head!: CommonHead;
  badge!: Sprite;
  nameLab!: Label;
  noteLab!: Label;
  private shown = '';

  show({ name, head = 0, badge, note = '' }: Winner): void {
    const { height, size } = podiumSteps[this.place - 1]!;
    this.step.picture = `images/kit/podium_${this.place}`;
    this.step.node.height = height;
    this.medal.picture = pictures.medal(this.place);
    this.medal.node.y = (height + INSET) / 2;
    this.winner.y = height - INSET;
    this.winner.scale = size;
    const isGuild = badge !== undefined;
    const hero = isGuild ? 0 : (DataProxy.getHeroCfgById(Number(head))?.uuid ?? 0);
    this.figure.heroId = hero;
    this.badge.node.active = isGuild;
    if (isGuild) this.badge.picture = paths.getGuildBadgeIcon(badge);
    // A face of the player's own, from his platform.
    this.head.node.active = !isGuild && !hero;
    this.head.init({ headIcon: head });
    this.nameLab.text = name;
    this.noteLab.text = note;
    const who = `${name} ${badge ?? head}`;
    if (who === this.shown) return;
    this.shown = who;
    // The third first, as at every ceremony.
    pop(this.winner, 10 / 60, { from: 0, delay: 0.12 + 0.1 * (podiumSteps.length - this.place) });
  }
}
prefab(
  PodiumPlace,
  <node>
    <Sprite bind="step" width={WIDTH} anchorY={0} />
    <Sprite bind="medal" width={56} height={56} />
    <node bind="winner">
      <HeroFigure bind="figure" />
      <CommonHead bind="head" y={120} scale={2} />
      <Sprite bind="badge" width={230} height={230} y={120} />
    </node>
    <Band bind="nameLab" size={22} width={WIDTH + 6} height={54} y={12} />
    <Heading bind="noteLab" font="text" size={20} width={WIDTH} height={28} y={-30} />
  </node>,
);

export const PODIUM_HEIGHT = 340;

/** The best three of a ranking on their steps, each with a ribbon that bears the name. */
export class Podium extends Component {
  places!: Node;

  show(winners: readonly Winner[]): void {
    this.node.active = winners.length > 0;
    this.places.children.forEach((node, i) => {
      const winner = winners[i];
      node.active = !!winner;
      if (winner) node.getComponent(PodiumPlace)!.show(winner);
    });
  }
}

export default prefab(
  Podium,
  <node width={640} height={PODIUM_HEIGHT}>
    <Rays width={640} height={640} y={20} opacity={110} />
    <node bind="places" y={20 - PODIUM_HEIGHT / 2}>
      {podiumSteps.map(({ x }, i) => (
        <PodiumPlace place={i + 1} x={x} />
      ))}
    </node>
  </node>,
);
