import { LivePart } from '../../base/LivePart';
import { AutoHorizontalMap } from '../../common/AutoHorizontalMap';
import { paths } from '../../common/picturePaths';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { HeroAnim } from '../../data/GameEnum';
import { GuideEventType, GuideFirstStep } from '../../data/guide';
import { type Node, prefab, Skeleton, stage, Tween, tween } from '../../engine';
import { features } from '../../manager/features';
import { BaseContent } from '../../module/exList/BaseContent';
import { MainHeroItem } from './MainHeroItem';

const LANES = 5;
const MARGIN = 100;
/** Height of the ground line above the stage's lower edge, as a share of the landscape. */
export const GROUND = 0.43;

/** What moves in the air of each landscape. */
const airs = ['gulls', 'dust', 'wisps', 'gulls', 'fireflies', 'gulls', 'embers', 'snow', 'moths', 'wisps'];

const TICK_SECONDS = 5;
const RUN_CHANCE = 0.3;
const LEADER_RUNS = 0.2;
/** The length of a run is counted in these. */
const BEAT_SECONDS = 1.5;
const SPEED_UP_SECONDS = 0.4;
const MOVE = 'walkerMove';

const TUTORIAL_LEVEL = 10;
const GUARD = 401;
const RECRUIT = 101;

/** The tutorial shows its own troop until the player's is worth looking at. Lanes count from the left. */
function scriptedTroop(): { heroes: number[]; firstLane: number } | null {
  if (features.isGuideEnd(GuideEventType.GuideFirst) || GameData.PlayerData.roleLevel >= TUTORIAL_LEVEL) return null;
  const step = features.getGuideStep(GuideEventType.GuideFirst);
  if (step <= GuideFirstStep.Battle_End) return { heroes: [GUARD], firstLane: 2 };
  return step <= GuideFirstStep.HeroTeam_Point ? { heroes: [GUARD, RECRUIT], firstLane: 2 } : null;
}

/**
 * The story troop walks through the landscape of its chapter. Now and then somebody breaks into a run: one from behind
 * takes the lead, or the leader sprints and the others catch up.
 */
export class MainMapNode extends LivePart {
  heroMap!: BaseContent;
  air!: Skeleton;
  farMap!: AutoHorizontalMap;
  middleMap!: AutoHorizontalMap;
  groundMap!: AutoHorizontalMap;
  private walkSpeeds: number[] = [];
  /** From the last one to the leader. */
  private walkers: MainHeroItem[] = [];
  private isRunning = false;
  /** The last walker's in the tutorial's troop, which doesn't keep to the right. */
  private firstLane: number | null = null;

  private get autoMaps(): AutoHorizontalMap[] {
    return [this.farMap, this.middleMap, this.groundMap];
  }

  onLoad(): void {
    this.walkSpeeds = this.autoMaps.map((map) => map.moveSpeed);
    stage.on('resize', this.fitStage, this);
    this.fitStage();
  }

  protected override events() {
    return { [EventConst.GUIDE_BATTLE_ANIM_START]: this.actGuideFirst };
  }

  onEnable(): void {
    this.initHeroMap();
  }

  onDestroy(): void {
    stage.off('resize', undefined, this);
  }

  private fitStage(): void {
    for (const map of this.autoMaps) map.mapHeight = stage.height;
    this.heroMap.node.y = (GROUND - 0.5) * stage.height;
    this.walkers.forEach((walker, i) => {
      walker.node.x = this.homeOf(i);
    });
  }

  /** Builds the troop and the landscape anew; the hub does so whenever it shows itself. */
  initHeroMap(): void {
    const scripted = scriptedTroop();
    const heroes = scripted?.heroes ?? (GameData.BarrierData.troop?.[1] ?? []).filter((id) => id > 0);
    this.unscheduleAll();
    this.isRunning = false;
    this.fill(heroes, HeroAnim.Walk);
    this.firstLane = scripted?.firstLane ?? null;
    this.walkers.forEach((walker, i) => {
      walker.node.x = this.homeOf(i);
    });
    this.setAutoMapMove(heroes.length > 0);
    if (!scripted) this.schedule(this.updateHeroAct, TICK_SECONDS);
    const scene = DataProxy.getBarrierCfgById(GameData.BarrierData.barrierId)?.[0]?.sceneIcon ?? 1;
    paths.getMainMapBgs(scene).forEach((picture, layer) => {
      this.autoMaps[layer]!.changeMapImage(picture);
    });
    this.air.play(airs[(scene - 1) % airs.length]!, true);
  }

  private fill(heroes: readonly number[], animType: string): void {
    for (const { node } of this.walkers) Tween.stopOf(node, MOVE);
    this.heroMap.setData(heroes.map((id) => ({ id, animType })));
    this.walkers = [...this.heroMap._items] as MainHeroItem[];
    this.walkers.forEach(({ node }, i) => {
      node.zIndex = i;
    });
  }

  /** The middle of a lane, which may be a fraction. */
  getStartX(lane: number): number {
    return -stage.width / 2 + MARGIN + this.laneWidth * (lane + 0.5);
  }

  private get laneWidth(): number {
    return (stage.width - 2 * MARGIN) / LANES;
  }

  /** The troop keeps to the right, with its leader in the last lane. */
  private laneOf(index: number): number {
    return index + (this.firstLane ?? LANES - this.walkers.length);
  }

  private homeOf(index: number): number {
    return this.getStartX(this.laneOf(index));
  }

  setAutoMapMove(moves: boolean, factor = 1): void {
    this.autoMaps.forEach((map, i) => {
      map.isAutoMove = moves;
      Tween.stopOf(map);
      tween(map)
        .to(SPEED_UP_SECONDS, { moveSpeed: this.walkSpeeds[i]! * factor }, 'sineInOut')
        .start();
    });
  }

  updateHeroAct = (): void => {
    if (this.walkers.length > 0 && !this.isRunning && Math.random() < RUN_CHANCE) this.actOneRun();
  };

  private actOneRun(): void {
    const leader = this.walkers.length - 1;
    const index = Math.random() < LEADER_RUNS ? leader : Math.floor(Math.random() * this.walkers.length);
    this.isRunning = true;
    const runner = this.walkers[index]!;
    runner.animType = HeroAnim.Run;
    if (index < leader) this.overtake(index);
    else {
      this.setAutoMapMove(true, 2);
      const pattern = Math.random();
      if (pattern < 0.5) this.dropBack(runner, pattern < 0.2 || leader === 0);
      else this.sway(runner);
    }
  }

  /** A beat and a half for every place that the runner gains; those whom it passes fall back by one. */
  private overtake(index: number): void {
    const runner = this.walkers[index]!;
    const leader = this.walkers.at(-1)!;
    const seconds = BEAT_SECONDS * (this.walkers.length - 1 - index);
    this.walkers.splice(index, 1);
    this.walkers.push(runner);
    this.walkers.forEach(({ node }, place) => {
      node.zIndex = place;
      if (node !== runner.node)
        this.moves(node)
          .to(seconds, { x: this.homeOf(place) })
          .start();
    });
    this.moves(runner.node)
      .to(seconds, { x: leader.node.x })
      .call(() => this.endRun(runner))
      .start();
  }

  /** The others lose ground one after the other and catch up; unless all take part, the last one needs longer. */
  private dropBack(leader: MainHeroItem, all: boolean): void {
    const followers = this.walkers.slice(all ? 0 : 1, -1).reverse();
    let distance = this.laneWidth / 2;
    followers.forEach((follower, i) => {
      const drop = (BEAT_SECONDS / 4) * (i + 1);
      this.fallAndReturn(follower, distance, drop, 2 * BEAT_SECONDS - drop);
      distance += this.laneWidth / 4;
    });
    if (!all) {
      const last = this.walkers[0]!;
      this.fallAndReturn(last, distance + this.laneWidth, 2 * BEAT_SECONDS, BEAT_SECONDS, () => this.endRun());
    }
    this.scheduleOnce(() => {
      this.setAutoMapMove(true);
      if (all) this.endRun(leader);
      else leader.animType = HeroAnim.Walk;
    }, 2 * BEAT_SECONDS);
  }

  private sway(leader: MainHeroItem): void {
    for (const follower of this.walkers.slice(0, -1)) {
      const back = follower.node.x - this.getStartX(this.laneOf(this.walkers.indexOf(follower)) - 0.5);
      this.fallAndReturn(follower, back, BEAT_SECONDS, BEAT_SECONDS);
    }
    this.scheduleOnce(() => {
      this.setAutoMapMove(true);
      leader.animType = HeroAnim.Walk;
    }, BEAT_SECONDS);
    this.scheduleOnce(() => this.endRun(), 2 * BEAT_SECONDS);
  }

  private fallAndReturn(walker: MainHeroItem, distance: number, drop: number, back: number, onEnd?: () => void): void {
    const home = this.homeOf(this.walkers.indexOf(walker));
    this.moves(walker.node)
      .to(drop, { x: walker.node.x - distance })
      .call(() => {
        walker.animType = HeroAnim.Run;
      })
      .to(back, { x: home })
      .call(() => {
        walker.animType = HeroAnim.Walk;
        onEnd?.();
      })
      .start();
  }

  private moves(node: Node): Tween<Node> {
    return tween(node).tag(MOVE);
  }

  private endRun(runner?: MainHeroItem): void {
    if (runner) runner.animType = HeroAnim.Walk;
    this.isRunning = false;
  }

  /** The second hero of the tutorial runs in from the left. */
  private actGuideFirst(): void {
    this.fill([GUARD, RECRUIT], HeroAnim.Walk);
    const [guard, recruit] = this.walkers as [MainHeroItem, MainHeroItem];
    guard.node.x = this.getStartX(2);
    recruit.node.x = -stage.width / 2 - MARGIN;
    recruit.animType = HeroAnim.Run;
    this.moves(recruit.node)
      .to(2, { x: this.getStartX(3) })
      .call(() => {
        recruit.animType = HeroAnim.Walk;
        features.nextGuide(GuideEventType.GuideFirst, GuideFirstStep.Battle_1_Anim);
      })
      .start();
  }
}

export default prefab(
  MainMapNode,
  <node left={0} right={0} top={0} bottom={0}>
    <AutoHorizontalMap bind="farMap" moveSpeed={-0.12} bottom={0} centerX={0} />
    <AutoHorizontalMap bind="middleMap" moveSpeed={-0.55} bottom={0} centerX={0} />
    <AutoHorizontalMap bind="groundMap" moveSpeed={-1.35} bottom={0} centerX={0} />
    <BaseContent bind="heroMap" item={MainHeroItem} />
    <Skeleton bind="air" path="spine/windows/main/air" />
  </node>,
);
