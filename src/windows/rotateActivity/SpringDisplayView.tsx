/*
 * Supplies the spring event's greeting with its type, its span of time and three heroes, leaving
 * the behaviour to EventGreeting.
 */
import { HeroFigure } from '../../common/HeroFigure';
import { ERotationBannerType } from '../../data/calendar';
import { GameData } from '../../data/GameData';
import { prefab } from '../../engine';
import { EventGreeting, GreetingLayout } from '../weekAct/EventGreeting';

/** The spring carnival has begun. */
export class SpringDisplayView extends EventGreeting {
  protected readonly event = ERotationBannerType.Spring;
  /**
   * A function, so the start and end are read from GameData at each call.
   */
  protected span = () => [GameData.SpringData.springCreate, GameData.SpringData.springEnd] as const;
}

/**
 * The negative scaleX mirrors the right-hand hero.
 */
export default prefab(
  SpringDisplayView,
  <GreetingLayout title="SPRING_DAY" slogan="CRSD_INFO_1" picture="images/windows/weekAct/greeting_spring">
    <HeroFigure heroId={403} x={-186} scale={0.6} />
    <HeroFigure heroId={305} scale={0.68} />
    <HeroFigure heroId={307} x={186} scaleX={-0.6} scaleY={0.6} />
  </GreetingLayout>,
);
