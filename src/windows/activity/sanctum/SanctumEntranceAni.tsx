/*
 * Presents the day's effects as rolling strips and then sends their frames to the map. onOpen
 * hands each effect to an EffectRow, one starting after the other, and the last row brings up the
 * confirm button through offerEnd. Until that button is active, onClickClose refuses to close.
 * Afterwards the frames fly to the given targets, and the landing at the last target closes the
 * view and calls onEnd.
 */
import { BaseView } from '../../../base/BaseView';
import { Heading, Panel, TextButton, Veil, Words } from '../../../common/kit';
import { colors } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { GuideAbyssStep, GuideEventType } from '../../../data/guide';
import { Component, type Label, Mask, type Node, prefab, RichText, Sprite, tween } from '../../../engine';
import { features } from '../../../manager/features';
import { textKeys } from '../../../module/i18n/keys';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { grow, inTurn, pop } from '../../../module/motion';
import { type SceneBuff, sceneBadge, sceneText } from './SanctumLevelBuff';

/** In the order in which they roll by. */
const mEnterList = [
  ...['broken', 'controlReduction', 'critical', 'dodge', 'energyIncrease'],
  ...['energySurplus', 'magicHurt', 'physicsHurt', 'reduceControlTime', 'resistWeight'],
].map((name) => `prop_${name}`);
/**
 * Distance between two icons. The prefab stacks them by it and show stops the roll by it, so both
 * must share one value.
 */
const STEP = 92;
const ROLL_SECONDS = 0.8;

/** The icons of a rolling strip: it begins and stops at the wanted one. */
export function stripOf(icon: string): string[] {
  // Works on a copy, as mEnterList is shared. For prop_critical at place 2, prop_broken moves
  // there and prop_critical goes to place 0. An icon that is not in the list replaces prop_broken.
  // Doubled, the list has 20 names, with the wanted one at places 0 and 10.
  const names = [...mEnterList];
  const place = names.indexOf(icon);
  if (place >= 0) names[place] = names[0]!;
  names[0] = icon;
  return [...names, ...names];
}

/** One effect of the day, found by a strip that rolls to a stop. */
class EffectRow extends Component {
  frame!: Node;
  strip!: Node;
  descNode!: Node;
  desc!: RichText;
  badge!: Sprite;

  show(buff: SceneBuff, delay: number, onEnd: () => void): void {
    const names = stripOf(buff.icon);
    this.strip.children.forEach((node, i) => {
      node.getComponent(Sprite)!.picture = `images/windows/activity/sanctum/enterIcon/${names[i]}`;
    });
    this.desc.text = sceneText(buff);
    this.badge.picture = sceneBadge(buff);
    // An effect without a badge hides the node here, and the pop at the end is skipped.
    this.badge.node.active = !!this.badge.picture;
    // The roll starts at place 19, with y at -92 * 19 = -1748, and stops at place 10, with y at
    // -920.
    this.strip.y = -STEP * (names.length - 1);
    pop(this.frame, 10 / 60, { from: 0, over: 1.2, delay });
    // The tenth icon is the wanted one as well.
    tween(this.strip)
      .delay(delay)
      .to(ROLL_SECONDS, { y: -STEP * mEnterList.length }, 'sineOut')
      .start();
    // The text starts 0.56 seconds into the roll and takes 0.2, so it is complete just before the
    // strip stops at 0.8.
    grow(this.descNode, 0.2, { delay: delay + ROLL_SECONDS * 0.7, onEnd });
    if (this.badge.picture) pop(this.badge.node, 8 / 60, { from: 0, over: 1.2, delay: delay + ROLL_SECONDS });
  }
}
prefab(
  EffectRow,
  <node width={540} height={110}>
    <Panel bindNode="descNode" kind="row" width={540} height={100}>
      <RichText bind="desc" fontSize={26} x={50} maxWidth={390} color={colors.ink} />
    </Panel>
    <node bind="frame" x={-214}>
      <Sprite picture="images/windows/activity/sanctum/slot" width={104} height={104} />
      <node width={88} height={88} with={<Mask />}>
        <node bind="strip">
          {Array.from({ length: 2 * mEnterList.length }, (_, i) => (
            <Sprite width={84} height={84} y={i * STEP} />
          ))}
        </node>
      </node>
      <Sprite bind="badge" width={38} height={38} x={38} y={-38} />
    </node>
  </node>,
);

/** The first visit of a day: three effects are drawn for it and fly to their places on the map. */
export class SanctumEntranceAni extends BaseView<{ targets: readonly Node[]; onEnd: () => void }> {
  protected override playsOn = true;
  head!: Node;
  mapName!: Label;
  panel!: Node;
  rows!: Node;
  sureBtn!: Node;
  shade!: Node;

  override onOpen(): void {
    const { mapInfo } = GameData.SanctumData;
    setText(this.mapName, textKeys.sanctumMap(mapInfo.id));
    this.sureBtn.active = false;
    inTurn(
      [this.head, this.mapName.node],
      0.05,
      (node, delay) => pop(node, 10 / 60, { from: 0, over: 1.2, delay }),
      0.1,
    );
    this.rows.children.forEach((node, i) => {
      const buff = mapInfo.buffs[i];
      node.active = !!buff;
      // Counted by effects, not by rows: with two effects the second row brings up the button and
      // the third stays hidden. The rows start at 0.4, 0.73 and 1.07 seconds.
      const isLast = i === mapInfo.buffs.length - 1;
      if (buff) node.getComponent(EffectRow)!.show(buff, 0.4 + i / 3, () => isLast && this.offerEnd());
    });
  }

  private offerEnd(): void {
    pop(this.sureBtn, 8 / 60, { from: 0, over: 1.2 });
    features.showGuide(GuideEventType.GuideAbyss, GuideAbyssStep.Point);
  }

  override onClickClose() {
    if (!this.sureBtn.active) return false;
    const { targets, onEnd } = this.data;
    const frames = this.rows.children.map((node) => node.getComponent(EffectRow)!.frame);
    frames.forEach((frame, i) => {
      const target = targets[i];
      const isLast = i === targets.length - 1;
      if (!target?.isValid) return;
      // The frame moves from its row to the view itself, because the panel is switched off below
      // and would hide it. keepPlace lets it start where it was seen.
      this.node.addChild(frame, { keepPlace: true });
      const end = this.node.toLocal(target.toWorld({ x: 0, y: 0 }));
      // Frames leave 13/60 of a second apart. The third starts at 0.43 seconds, flies for 0.3 and
      // shrinks for 0.1, so it is done at 0.83.
      tween(frame)
        .delay((13 / 60) * i)
        .along(0.3, [{ x: end.x, y: frame.y }, end])
        .to(0.1, { scale: 0 })
        .call(() => {
          // Checked a second time, since the target may have gone during the flight.
          if (target.isValid) pop(target, 10 / 60, { from: 0, over: 1.2 });
          if (!isLast) return;
          this.close();
          onEnd();
        })
        .start();
    });
    // Takes effect at once, while the frames are still flying, and removes the button so that it
    // cannot be pressed twice.
    this.panel.active = false;
    this.shade.active = false;
  }
}

export default prefab(
  SanctumEntranceAni,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil onClick={null} bindNode="shade" />
    <node name="effectNode">
      <Panel bindNode="panel" kind="window" width={620} height={700}>
        <Sprite bindNode="head" picture="images/kit/ribbon" width={460} height={86} y={346}>
          <Heading text="MMSS_INFO_27" size={36} width={400} height={54} y={4} />
        </Sprite>
        <Words bind="mapName" font="title" size={38} width={500} height={54} y={262} />
        <Words text="MMSS_INFO_28" size={24} width={500} height={36} y={216} color={colors.inkSoft} />
        <node bind="rows" y={20}>
          {[0, 1, 2].map((place) => (
            <EffectRow y={(1 - place) * 122} />
          ))}
        </node>
        <TextButton
          bindNode="sureBtn"
          text="UI_STANDARD_13"
          kind="confirm"
          width={280}
          y={-250}
          onClick="onClickClose"
        />
      </Panel>
    </node>
  </node>,
);
