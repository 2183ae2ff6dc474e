/*
 * Fills a row from one head record: the head takes the whole record, the plate itself only name,
 * power and score. Each call to `init` writes all the parts again, so a plate can be reused for
 * another player without traces of the last one.
 */
import { Component, type Label, Layout, type Node, prefab, Sprite } from '../engine';
import { formatNum } from '../module/tools/numbers';
import { CommonHead, type HeadRecord } from './CommonHead';
import { Words } from './kit';

/** A player in a row: head, name, and below it power and score as far as they are known. */
export class PlayerPlate extends Component {
  head!: CommonHead;
  nameLab!: Label;
  powerNode!: Node;
  powerLab!: Label;
  scoreNode!: Node;
  scoreLab!: Label;

  init(record: HeadRecord): void {
    const { headName, power, score } = record;
    this.head.init(record);
    this.nameLab.text = headName ?? '';
    // Only `undefined` means unknown; a power or score of 0 is shown as a number.
    this.powerNode.active = power !== undefined;
    this.powerLab.text = formatNum(power ?? 0);
    this.scoreNode.active = score !== undefined;
    this.scoreLab.text = formatNum(score ?? 0);
  }
}

/**
 * Builds the names of the bound fields from `name`: "power" fills `powerNode` and `powerLab`. A
 * further amount needs two fields in the class that follow this pattern.
 */
const Amount = ({ name, picture }: { name: string; picture: string }) => (
  <Layout bindNode={`${name}Node`} direction="row" height={40} spacing={4} hug>
    <Sprite picture={picture} width={38} height={38} />
    <Words bind={`${name}Lab`} size={24} />
  </Layout>
);

export default prefab(
  PlayerPlate,
  <node width={360} height={110}>
    <CommonHead bind="head" x={-124} scale={0.95} />
    <Words bind="nameLab" font="title" size={26} width={240} height={38} x={58} y={24} align="left" />
    <Layout direction="row" width={240} height={42} x={58} y={-22} spacing={14} justify="start">
      <Amount name="power" picture="images/kit/power" />
      <Amount name="score" picture="images/kit/score" />
    </Layout>
  </node>,
);
