import { ScreenFit } from '../../common/ScreenFit';
import { Component, type Node, prefab, Sprite, storage } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { RoundButton } from './FightTop';

const SPEED = 'doubleRate';
const readSpeed = () => ((storage.get(SPEED) ?? '1') === '1' ? 1 : 2);

/** The player's hands on a running battle: its speed, which lasts from one battle to the next, and a pause. */
export class FightControls extends Component {
  icon!: Sprite;
  ring!: Node;
  onPause: (() => void) | null = null;
  onSpeed: ((speed: number) => void) | null = null;

  /** The battle begins at the speed that was chosen last. */
  begin(): void {
    this.node.active = true;
    this.apply(readSpeed());
  }

  /** The ring turns with the battle's time. */
  turn(seconds: number): void {
    this.ring.angle -= 360 * seconds;
  }

  onClickSpeed(): void {
    const speed = readSpeed() === 1 ? 2 : 1;
    storage.set(SPEED, speed);
    this.apply(speed);
  }

  onClickPause(): void {
    this.onPause?.();
  }

  private apply(speed: number): void {
    this.icon.picture = `images/windows/fight/fight_${speed === 1 ? 19 : 18}`;
    this.onSpeed?.(speed);
  }
}

export default prefab(
  FightControls,
  <node left={0} right={0} top={186} height={80} with={<ScreenFit />}>
    <RoundButton picture="pause" left={16} top={0} onClick="onClickPause" />
    <ComButton
      width={78}
      height={78}
      right={16}
      top={0}
      onClick="onClickSpeed"
      isLockRepeat={false}
      with={<Sprite bind="icon" />}
    >
      <Sprite bindNode="ring" picture="images/windows/fight/speed_ring" width={94} height={94} />
    </ComButton>
  </node>,
);
