import type { BaseHero } from '../../battle/BaseHero';
import type { BattleManager } from '../../battle/BattleManager';
import { calculateHeroProp } from '../../battle/stats';
import type { Camp, FighterInitData } from '../../battle/types';
import { BATTLE_TYPE } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import type { EnemyHeroes, FightingHero } from '../../data/records';
import { type BattleMode, type FightData, heroRecord } from './battleTypes';
import { bossPlace, enemyLineUp, type Field, ownLineUp, type Place, type Ranked } from './lineUp';

interface Called extends Ranked {
  record: FightingHero;
  /** Place in the description. */
  pos: number;
}

const call = (record: FightingHero | null | undefined, pos = 0): Called[] => {
  const row = record && DataProxy.getHeroCfgById(record.uuid);
  return row ? [{ uuid: row.uuid, attackRange: row.attackRange, heroStation: row.heroStation, record, pos }] : [];
};

/** Brings both sides onto the field and keeps their strengths until the battle begins. */
export class Muster {
  readonly hp = { mine: 0, other: 0 };
  readonly power = { mine: 0, other: 0 };
  private readonly own = new Map<number, BaseHero>();

  constructor(
    private readonly battle: BattleManager,
    private readonly mode: BattleMode,
    private readonly data: FightData,
    private readonly field: Field,
  ) {}

  /** Those whom an earlier battle has left without life stay away. */
  stands(heroId: number, camp: Camp = 1): boolean {
    return !this.mode.lifeShare || this.mode.lifeShare(camp, heroId) > 0;
  }

  /** The own side as the troop says now: who is new comes in, who is gone leaves, the others close up. */
  placeOwn(heroIds: readonly number[], isChanged: boolean): void {
    const called = heroIds.flatMap((id) => call(heroRecord(this.mode, this.data, id)));
    const line = ownLineUp(called, this.field, {
      isChanged,
      isHidden: this.mode.isHorde,
      stands: ({ uuid }) => this.stands(uuid),
    });
    for (const [id, fighter] of this.own) {
      if (line.some(({ hero }) => hero.uuid === id)) continue;
      this.battle.removeFighter(fighter);
      this.own.delete(id);
    }
    this.hp.mine = 0;
    this.power.mine = 0;
    for (const { hero, place } of line) {
      const known = this.own.get(hero.uuid);
      const fighter = known ?? this.add(hero, 1, place);
      if (!fighter) continue;
      this.own.set(hero.uuid, fighter);
      Object.assign(fighter, {
        x: place.heroPos.x,
        startPos: place.startPos,
        endPos: place.endPos,
        batSeatIdx: place.batSeatIdx,
      });
      this.hp.mine += fighter.life;
      this.power.mine += hero.record.power ?? 0;
    }
  }

  /** Enemies beyond the fifth have no room. One without life counts in the side's total all the same. */
  placeEnemies({ heroes, power }: EnemyHeroes, scaleOf: (heroId: number) => number): void {
    const { battleType } = this.battle;
    this.power.other = power;
    const called = heroes.flatMap((record, pos) => call(record, pos));
    for (const { enemy, place } of enemyLineUp(called, this.field, battleType === BATTLE_TYPE.TRY_HERO)) {
      this.hp.other += calculateHeroProp(enemy.record.attrs).life;
      if (!this.stands(enemy.uuid, 2)) continue;
      const at = battleType === BATTLE_TYPE.GUILD_BOSS ? bossPlace(this.field) : place;
      this.add(enemy, 2, at, { pos: enemy.pos, scale: scaleOf(enemy.uuid) });
    }
  }

  /** Own fighters in the order of their seats, the one in the back first. */
  get ownFighters(): BaseHero[] {
    return [...this.own.values()].sort((a, b) => b.batSeatIdx - a.batSeatIdx);
  }

  private add({ record }: Called, camp: Camp, place: Place, more: Partial<FighterInitData> = {}): BaseHero | null {
    const prop = calculateHeroProp(record.attrs);
    if (this.mode.lifeShare) prop.lifeCurrent = prop.life * this.mode.lifeShare(camp, record.uuid);
    return this.battle.addFighter({
      heroId: record.uuid,
      camp,
      direction: camp === 1 ? 1 : -1,
      prop,
      stars: record.s,
      quality: record.q,
      artiId: Number(record.atf?.u) || 0,
      battleType: this.battle.battleType,
      energy: record.energy,
      ...place,
      ...more,
    });
  }
}

/** The order in which fighters act: the own side as it was placed, then the enemies by their ids. */
export function orderFighters(fighters: BaseHero[]): void {
  fighters.sort((a, b) => a.camp - b.camp || (a.camp === 1 ? 0 : a.heroId - b.heroId));
}
