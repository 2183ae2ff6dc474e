import { ERotationBannerType } from '../../data/calendar';
import { GameData } from '../../data/GameData';
import { prefab } from '../../engine';
import { EventGreeting, GreetingLayout } from '../weekAct/EventGreeting';

/** The lunar festival has begun. */
export class DEggDisplayView extends EventGreeting {
  protected readonly event = ERotationBannerType.DEggAct;
  protected span = () => [GameData.DEggData.doubleDanCreate, GameData.DEggData.doubleDanEnd] as const;
}

export default prefab(
  DEggDisplayView,
  <GreetingLayout
    title="activity_dan_name"
    slogan="activity_dan_info_50"
    picture="images/windows/weekAct/greeting_festival"
  />,
);
