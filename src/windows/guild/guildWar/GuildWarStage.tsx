/*
 * Draws a battlefield with its holder, and makes it a button on the map. StageFigure turns a
 * WarStage into pictures and has two forms, the small one of the map and the large one of a single
 * field. GuildWarStage adds what only the map needs: a tick each second for shield and clash, the
 * entrance, the update by event and the press. Both classes use the same layout, whose bound names
 * are the fields of StageFigure.
 */
import { BaseItem } from '../../../base/BaseItem';
import { Heading } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { HeroAnim } from '../../../data/GameEnum';
import type { WarStage } from '../../../data/records';
import { type Label, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { appear, breathe, pop } from '../../../module/motion';
import { formatNum } from '../../../module/tools/numbers';
import { play } from '../effects';
import {
  EGuildWarStageNameType,
  EGuildWarStageType,
  GUARD,
  getGuildWarNameType,
  getStageName,
  getStageOccupyName,
  isClosedNow,
  timesOf,
  withGuild,
} from './war';

const picture = (name: string) => `images/windows/guild/guildWar/${name}`;
const GROUND_Y = 4;
/**
 * The foot of the ground, the point that stays where it is when the ground is enlarged.
 */
const GROUND_FOOT = -72;
const LARGER = 1.35;
/** Where the shoulders of those who look over a parapet begin; walls differ in height. */
const SEAT = 1;
/**
 * Heights for grounds whose wall differs from the usual: 9 lifts whoever sits there, -23 lowers
 * them. All other grounds use SEAT.
 */
const seats: Partial<Record<EGuildWarStageType, number>> = {
  [EGuildWarStageType.Ground1]: 9,
  [EGuildWarStageType.Ground6]: -23,
};

/** What stands on a battlefield: its ground, who holds it, and what keeps others away. */
export class StageFigure extends BaseItem<WarStage> {
  ground!: Sprite;
  hero!: Sprite;
  figure!: Skeleton;
  /**
   * Holds both the hero and the straw man, so one height seats either of them.
   */
  crew!: Node;
  /** Keeps the training ground while nobody else does. */
  strawMan!: Skeleton;
  shield!: Node;
  clash!: Skeleton;
  plate!: Sprite;
  nameLab!: Label;
  powerLab!: Label;
  /** The large one in the window of a single battlefield: alive, and without its times. */
  isLarge = false;

  /**
   * Draws everything from the data at once. `isLarge` has to be set before the data comes, because
   * it is read here and changing it alone draws nothing.
   */
  override onData(): void {
    const { battleGrade, uid, hero, name, power } = this.data;
    // A `uid` of 0 means that nobody holds the field; GUARD marks one that is held, but not by a
    // player.
    const isEmpty = uid === 0;
    const isTraining = battleGrade === EGuildWarStageType.Ground6;
    this.ground.picture = paths.getGuildWarStageIcon(battleGrade);
    // An empty field shows no plate, except the training ground, which keeps its name.
    this.plate.node.active = !isEmpty || isTraining;
    const whose = getGuildWarNameType(this.data);
    this.plate.picture = paths.getGuildWarStageNameIcon(whose);
    // The own plate is golden itself.
    this.powerLab.node.color = whose === EGuildWarStageNameType.myStage ? colors.white : colors.gold;
    // Three cases: an empty field is called by its own name, a guarded one by its guards, any
    // other by the player who holds it.
    this.nameLab.text = isEmpty ? getStageName(battleGrade) : uid === GUARD ? getStageOccupyName(battleGrade) : name;
    this.powerLab.text = isEmpty ? '' : formatNum(power);
    this.hero.node.active = !isEmpty && !this.isLarge;
    this.figure.node.active = !isEmpty && this.isLarge;
    this.crew.y = seats[battleGrade as EGuildWarStageType] ?? SEAT;
    // Only where a large figure stands in front does the ground grow and move left to make room.
    const isBehind = this.isLarge && !isEmpty;
    const { node } = this.ground;
    node.scale = isBehind ? LARGER : 1;
    // Scales around the foot and not the middle. At scale 1 the height is -72 + 76 = 4, the usual
    // GROUND_Y; at 1.35 it is -72 + 102.6 = 30.6, and the foot remains at -72.
    node.setPosition(isBehind ? -52 : 0, GROUND_FOOT + (GROUND_Y - GROUND_FOOT) * node.scaleY);
    play(this.strawMan, 'straw_man', isEmpty && isTraining);
    if (isEmpty) {
      this.hero.picture = '';
    } else if (this.isLarge) {
      this.figure.path = paths.getHeroSpine(DataProxy.getHeroCfgById(hero)?.animation1 ?? '');
      this.figure.play(HeroAnim.Idle, true);
    } else this.hero.picture = paths.getHeroIcon(hero);
    this.drawTimes();
  }

  /**
   * Kept apart from onData so that the tick can renew these two marks without loading pictures
   * again. A shield needs a holder as well as time left; a clash needs only a running fight.
   */
  protected drawTimes(): void {
    const { protect, fight } = timesOf(this.data);
    this.shield.active = !this.isLarge && protect > 0 && this.data.uid !== 0;
    play(this.clash, 'clash', !this.isLarge && fight > 0);
  }
}

/** Whoever holds a field looks over its parapet; the figure of a single field stands before it. */
export const StageLayout = () => (
  <node width={210} height={220}>
    <node bind="crew">
      <Sprite bind="hero" width={104} height={104} anchorY={0} />
      <Skeleton bind="strawMan" loop="loop" scale={0.8} active={false} />
    </node>
    <Sprite bind="ground" width={178} height={186} y={GROUND_Y} />
    <Skeleton bind="figure" x={58} y={-74} scale={0.6} active={false} />
    <Sprite
      bindNode="shield"
      picture={picture('shield')}
      width={170}
      height={170}
      y={26}
      opacity={190}
      active={false}
    />
    <Skeleton bind="clash" loop="loop" y={52} scale={0.72} active={false} />
    <Sprite bind="plate" width={176} height={54} y={-96}>
      <Heading bind="nameLab" font="text" size={19} width={160} height={26} y={10} />
      <Heading bind="powerLab" font="text" size={17} width={160} height={22} y={-12} />
    </Sprite>
  </node>
);

/** A battlefield on the map. */
export class GuildWarStage extends StageFigure {
  protected override events() {
    return { [EventConst.REFRESH_GUILDWAR_STAGEUI]: this.refreshUI };
  }

  /**
   * Tick and breathing start whenever the node is switched on; onDisable takes the tick away
   * again, so a hidden field does no work.
   */
  onEnable(): void {
    this.schedule(this.tick, 1);
    breathe(this.hero.node, 1.05);
  }

  onDisable(): void {
    this.unschedule(this.tick);
  }

  /** With the map that opens. */
  popIn(): void {
    // A place that its row leaves free stays free.
    if (!this.node.active) return;
    pop(this.node, 8 / 60, { from: 0.5, delay: 0.2 });
    appear(this.node, 8 / 60, { delay: 0.2 });
  }

  private tick(): void {
    // The tick may come before the item has been given its field.
    if (this.data) this.drawTimes();
  }

  private refreshUI(stage: WarStage): void {
    // The event reaches all battlefields on the map, and only the one at the same position takes
    // the new state.
    if (stage.pos === this.data?.pos) this.data = stage;
  }

  onClick(): void {
    // A copy goes on to the window, so the item's own record is not shared with it.
    const stage = { ...this.data };
    // One's own field answers with a message, a closed one opens no window, and any other first
    // passes through withGuild, whose callback gets the data to show.
    if (getGuildWarNameType(stage) === EGuildWarStageNameType.myStage) Toast.show(t('GUILD_182'));
    else if (!isClosedNow(stage)) {
      withGuild(this, stage, (data) => ViewManager._ins.showView(ViewType.GuildWarInfoView, { data }));
    }
  }
}

// Registers the plain figure without a button, for use apart from the map.
prefab(StageFigure, <StageLayout />);
export default prefab(
  GuildWarStage,
  <ComButton width={210} height={220} pressScale={0.97} onClick="onClick">
    <StageLayout />
  </ComButton>,
);
