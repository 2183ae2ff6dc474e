/*
 * Draws one button for each occupation and slides a highlight under the chosen one. A tap goes
 * through the `chosen` setter and then tells `onPick`, whereas code that sets `chosen` itself
 * moves the highlight silently.
 */
import { Component, type Node, prefab, Sprite } from '../engine';
import { ComButton } from '../module/exBtn/ComButton';
import { paths } from './picturePaths';
import { pictures } from './theme';

const ALL = 0;
/**
 * The order here does not place the buttons; `placeOf` does so from the number itself.
 */
const OCCUPATIONS = [ALL, 1, 2, 3, 4];
const STEP = 92;
/**
 * Centred on occupation 2: with a step of 92, 0 stands at -184, 2 at 0 and 4 at 184. Another
 * occupation would need a new centre and a wider bar.
 */
const placeOf = (occupation: number) => (occupation - 2) * STEP;

/** Filters heroes by what they are; 0 shows all. */
export class OccupationBar extends Component {
  highlight!: Node;
  onPick: ((occupation: number) => void) | null = null;
  private _chosen = ALL;

  get chosen(): number {
    return this._chosen;
  }
  /** Marks an occupation without asking anybody. */
  set chosen(occupation: number) {
    this._chosen = occupation;
    this.highlight.x = placeOf(occupation);
  }

  onClickOccupation(parameter: string) {
    const occupation = Number(parameter);
    // Tapping the current choice neither moves anything nor calls `onPick`.
    if (occupation === this._chosen) return false;
    this.chosen = occupation;
    this.onPick?.(occupation);
  }
}

export default prefab(
  OccupationBar,
  <node width={5 * STEP} height={70}>
    <Sprite picture={pictures.pill} left={-4} right={-4} top={-2} bottom={-2} />
    <Sprite bindNode="highlight" picture={pictures.tabOn} width={88} height={68} x={placeOf(ALL)} />
    {OCCUPATIONS.map((occupation) => (
      <ComButton
        x={placeOf(occupation)}
        width={76}
        height={64}
        parameter={String(occupation)}
        onClick="onClickOccupation"
        isLockRepeat={false}
      >
        <Sprite
          picture={occupation ? paths.getHeroOccuIcon(occupation) : 'images/windows/fight/all'}
          width={52}
          height={52}
        />
      </ComButton>
    ))}
  </node>,
);
