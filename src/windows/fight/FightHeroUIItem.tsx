/*
 * Draws one hero's card and keeps it in step with the battle. The data gives portrait, frame and
 * opening life; after that the handlers bound in events() change the bars, the grey tint and the
 * figure's animation. A handler first compares the hero in the message with its own data and drops
 * what concerns others. isDead links the handlers: while it is set, energy and skill messages
 * change nothing.
 */
import { BaseItem } from '../../base/BaseItem';
import type { EnergySkillEvent } from '../../battle/types';
import { paths } from '../../common/picturePaths';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { type Node, prefab, Skeleton, Sprite, setGrey, Tween, tween } from '../../engine';

export interface HeroUIData {
  uuid: number;
  /** Where it isn't the quality of the player's own hero. */
  quality?: number;
  /** Share of life at the start. */
  lifeShare?: number;
}

const BAR_WIDTH = 96;
const FLASH_SECONDS = 1.15;
/** Growing, holding and shrinking of the portrait take as long each. */
const PULSE_SECONDS = 0.33;

/** An own hero's card below the battle: portrait, life and energy. It follows the fighter by what the battle tells. */
export class FightHeroUIItem extends BaseItem<HeroUIData> {
  frame!: Sprite;
  portrait!: Node;
  figure!: Skeleton;
  blood!: Node;
  energy!: Node;
  flash!: Node;
  full!: Node;
  private isDead = false;

  protected override events() {
    return {
      [EventConst.FIGHT_UPDATE_HERO_UI_HP]: this.updateHp,
      [EventConst.FIGHT_UPDATE_HERO_UI_ENERGY]: this.updateEnergy,
      [EventConst.FIGHT_HERO_ENERGY_SKILL]: this.heroEnergySkill,
      [EventConst.DARK_DOOR_REPLACE_HERO]: this.darkDoorReplace,
    };
  }

  override onData(): void {
    const { uuid, quality, lifeShare = 1 } = this.data;
    // A given quality wins, then that of the player's own hero, then 1. Quality 3 thus picks the
    // frame picture fight_22.
    const shown = quality ?? DataProxy.getHeroDataById(uuid)?.q ?? 1;
    this.frame.picture = `images/windows/fight/fight_${19 + shown}`;
    this.figure.path = paths.getHeroSpine(DataProxy.getHeroCfgById(uuid)?.animation1 ?? uuid);
    this.figure.play('idle', true);
    this.flash.active = false;
    this.fill(this.blood, lifeShare);
    this.fill(this.energy, 0);
  }

  updateHp({ camp, heroId, hp }: { camp: number; heroId: number; hp: number }): void {
    if (!this.isMine(camp, heroId)) return;
    this.fill(this.blood, hp);
    // Reads as (hp > 0) === !isDead: only the bar changes while the hero stays alive or stays
    // dead, so the looping animation isn't begun anew at each hit.
    if (hp > 0 === !this.isDead) return;
    this.isDead = hp <= 0;
    setGrey(this.node, this.isDead);
    this.figure.play(this.isDead ? 'init' : 'idle', true);
    if (this.isDead) this.fill(this.energy, 0);
  }

  updateEnergy({ camp, heroId, energy }: { camp: number; heroId: number; energy: number }): void {
    if (this.isMine(camp, heroId) && !this.isDead) this.fill(this.energy, energy);
  }

  heroEnergySkill({ camp, who }: EnergySkillEvent): void {
    if (!this.isMine(camp, who.heroId) || this.isDead) return;
    const { flash, portrait } = this;
    // A second skill may come before the 1.15 seconds are over. Without stopping, two tweens would
    // pull at the same scale and opacity; the starting values are set again below because a
    // stopped tween leaves them halfway.
    Tween.stopOf(flash);
    Tween.stopOf(portrait);
    flash.active = true;
    flash.opacity = 255;
    flash.scale = 0.6;
    tween(flash)
      .to(FLASH_SECONDS, { opacity: 0, scale: 1.5 }, 'quadOut')
      .call(() => (flash.active = false))
      .start();
    portrait.scale = 1;
    tween(portrait)
      .to(PULSE_SECONDS, { scale: 1.2 }, 'backOut')
      .delay(PULSE_SECONDS)
      .to(PULSE_SECONDS, { scale: 1 })
      .start();
  }

  /** The newcomer's life is heard when it comes; until then a fallen hero's card stays marked. */
  darkDoorReplace({ cur, replace }: { cur: number; replace: number }): void {
    if (cur !== this.data.uuid) return;
    setGrey(this.node, false);
    // A set isDead stays set here, so energy is ignored until an hp above 0 arrives and brings the
    // idle figure back.
    this.data = { uuid: replace };
  }

  /**
   * Both must fit, camp 1 and the id; until data is set nothing does.
   */
  private isMine(camp: number, heroId: number): boolean {
    return camp === 1 && heroId === this.data?.uuid;
  }

  private fill(bar: Node, share: number): void {
    // Shares outside 0 to 1 are cut off: 0.25 gives a width of 24, 1.3 the full 96, which on the
    // energy bar also lights the glow.
    const part = Math.min(1, Math.max(0, share));
    bar.width = BAR_WIDTH * part;
    if (bar === this.energy) this.full.active = part >= 1;
  }
}

/**
 * Anchored at its left edge, the bar loses width at the right. The dark plate is 6 larger each way
 * and shows as a rim of 3.
 */
const Strip = ({ bind, color, y, height }: { bind: string; color: number; y: number; height: number }) => (
  <node y={y}>
    <Sprite picture="images/windows/fight/white" color={0x241b2f} width={BAR_WIDTH + 6} height={height + 6} />
    <Sprite
      bindNode={bind}
      picture="images/windows/fight/white"
      color={color}
      anchorX={0}
      x={-BAR_WIDTH / 2}
      width={BAR_WIDTH}
      height={height}
    />
  </node>
);

export default prefab(
  FightHeroUIItem,
  <node width={124} height={164}>
    <Sprite bindNode="full" picture="images/windows/fight/glow" width={190} height={190} y={14} active={false} />
    <Sprite bind="frame" width={120} height={124} y={18} />
    <node bind="portrait" y={22}>
      <Skeleton bind="figure" scale={0.27} y={-52} />
    </node>
    <Sprite bindNode="flash" picture="images/windows/fight/ring" width={150} height={150} y={18} active={false} />
    <Strip bind="blood" color={0x63c74d} y={-52} height={14} />
    <Strip bind="energy" color={0x4fb8ff} y={-71} height={8} />
  </node>,
);
