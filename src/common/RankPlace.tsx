import { type Children, Component, type Label, prefab, Sprite } from '../engine';
import { ComButton } from '../module/exBtn/ComButton';
import { Words } from './kit';
import { PlayerPlate } from './PlayerPlate';
import { colors, pictures } from './theme';

const MEDALS = 3;
const PLAIN_LOOK = 4;
const OWN_LOOK = 5;

export const hasMedal = (rank: number): boolean => rank > 0 && rank <= MEDALS;

/** A place in a ranking: a medal, a number, or "None" for whoever has none yet. */
export class RankPlace extends Component {
  medal!: Sprite;
  numberLab!: Label;
  none!: Label;

  set rank(rank: number) {
    this.medal.node.active = hasMedal(rank);
    this.medal.picture = hasMedal(rank) ? pictures.medal(rank) : '';
    this.numberLab.text = rank > MEDALS ? rank : '';
    this.none.node.active = rank <= 0;
  }
}

export default prefab(
  RankPlace,
  <node width={80} height={76}>
    <Sprite bind="medal" width={76} height={76} />
    <Words bind="numberLab" font="title" size={32} width={80} height={50} />
    <Words bind="none" text="UI_STANDARD_65" size={22} width={80} height={56} fit="shrinkWrap" color={colors.inkSoft} />
  </node>,
);

/** A player's row in a ranking; what he is ranked by stands at its right end. */
export const RankRowLayout = ({ width = 630, children }: { width?: number; children?: Children }) => (
  <ComButton width={width} height={124} pressScale={0.98} onClick="onClickBtnHead" with={<Sprite bind="back" />}>
    <RankPlace bind="place" x={59 - width / 2} />
    <PlayerPlate bind="plate" x={289 - width / 2} />
    {children}
  </ComButton>
);

/** Pictures of a ranking's row, and of the panel that its value stands on. */
export function rankPictures(rank: number, isOwn: boolean): { row: string; panel: string } {
  const look = isOwn ? OWN_LOOK : rank > 0 ? Math.min(PLAIN_LOOK, rank) : PLAIN_LOOK;
  const folder = 'images/windows/activity/tower/ui';
  return { row: `${folder}/rank_bg_${look}`, panel: `${folder}/rank_panel_${look}` };
}
