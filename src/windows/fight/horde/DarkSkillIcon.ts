import { Skeleton } from '../../../engine';

/** Where the skill is seen: as a choice, in the hub and in captions, on the battle's button before and after charging. */
type Place = 'init_1' | 'loop_1' | 'init_2' | 'loop_2';

/** The skill that the player himself fires at the gate. */
export class DarkSkillIcon extends Skeleton {
  constructor() {
    super();
    this.path = 'spine/windows/activity/dark/skill';
  }

  showSkill(skillId: number, place: Place): void {
    const name = `${place}_${skillId % 100}`;
    if (this.current !== name) this.play(name, true);
  }
}
