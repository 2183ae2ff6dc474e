/*
 * Gives the shared greeting window what is particular to one event: its type, its time span and a
 * layout with a dragon and two heroes.
 */
import { HeroFigure } from '../../common/HeroFigure';
import { ERotationBannerType } from '../../data/calendar';
import { GameData } from '../../data/GameData';
import { prefab, Skeleton } from '../../engine';
import { EventGreeting, GreetingLayout } from '../weekAct/EventGreeting';

/** The lunar festival has begun. */
export class DEggDisplayView extends EventGreeting {
  protected readonly event = ERotationBannerType.DEggAct;
  /**
   * A function, so the two times are read from `GameData` when asked for and not when the view is
   * created.
   */
  protected span = () => [GameData.DEggData.doubleDanCreate, GameData.DEggData.doubleDanEnd] as const;
}

/**
 * The negative `scaleX` mirrors the second hero, who stands as far right of the middle as the
 * first stands left.
 */
export default prefab(
  DEggDisplayView,
  <GreetingLayout
    title="activity_dan_name"
    slogan="activity_dan_info_50"
    picture="images/windows/weekAct/greeting_festival"
  >
    <Skeleton path="spine/windows/dEgg/dragon" loop="loop" y={222} scale={0.8} />
    <HeroFigure heroId={306} x={-170} scale={0.62} />
    <HeroFigure heroId={402} x={170} scaleX={-0.62} scaleY={0.62} />
  </GreetingLayout>,
);
