/*
 * Suggests a hero for an empty place in the troop, or hides itself. refresh asks whoCouldJoin for
 * a hero, and null switches the node off. Otherwise the hero's head and name are filled in. The
 * tap goes to onTap, which the owner sets.
 */
import { Heading } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { Component, type Label, prefab, Sprite } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { SEATS } from '../fight/lineUp';
import { heroesOf } from '../fight/troop';

/** The strongest hero who walks with nobody while the story troop has room; none otherwise. */
function whoCouldJoin(): number | null {
  const troop = GameData.BarrierData.troop ?? {};
  // Gathers the heroes of all the small troops, so one who walks in another is not suggested.
  const inTroop = Object.keys(troop).flatMap((small) => heroesOf(troop, Number(small)));
  // Room is counted in small troop 1 alone.
  if (heroesOf(troop, 1).length >= SEATS) return null;
  const waiting = (GameData.HeroData.heroes ?? []).filter(({ uuid }) => !inTroop.includes(uuid));
  // filter has made a new array, so sorting leaves the order in GameData alone. Powers 300 and 500
  // put 500 first, and an empty list gives null.
  return waiting.sort((a, b) => b.power - a.power)[0]?.uuid ?? null;
}

/** Says so on the hub; a tap leads to where the troop is chosen. */
export class FreeSeat extends Component {
  head!: Sprite;
  label!: Label;
  onTap: (() => void) | null = null;

  refresh(isWanted: boolean): void {
    const hero = isWanted ? whoCouldJoin() : null;
    this.node.active = hero !== null;
    // The old head and label may stay, as the node is hidden by now.
    if (hero === null) return;
    this.head.picture = paths.getHeroHead(hero);
    setText(this.label, 'UI_MAIN_14', t(DataProxy.getHeroCfgById(hero)?.name ?? ''));
  }

  onClickSeat(): void {
    this.onTap?.();
  }
}

export default prefab(
  FreeSeat,
  <ComButton onClick="onClickSeat" width={400} height={64} with={<Sprite picture={pictures.pill} />}>
    <Sprite bind="head" width={60} height={60} x={-166} y={4} />
    <Heading bind="label" size={24} width={310} height={44} x={28} y={1} />
  </ComButton>,
);
