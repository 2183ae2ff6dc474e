/*
 * Runs a Horde on a small test battle, with mocks in place of the screen and the end callback.
 * Each test builds its own battle through gate(), then reports deaths by hand through herodie or
 * lets time run in small steps. The screen mocks and GameData are shared by the tests, so gate()
 * has to come first in each.
 */
import { expect, it, vi } from 'vitest';
import { duel, run } from '../../../battle/testKit';
import { BATTLE_TYPE } from '../../../data/Const';
import { GameData } from '../../../data/GameData';
import type { DarkRecord } from '../../../data/state';
import { Horde } from './Horde';

const monster = { uuid: 2, attrs: { life: 1, movingSpeed: 300, physicsDamage: 0, attackSpeed: 1 }, s: 0, q: 1 };
const screen = { crate: vi.fn(), replaced: vi.fn(), skillFired: vi.fn(), cry: vi.fn(), newcomer: vi.fn() };

/** Hero 1 holds the gate; hero 3 waits on the bench. */
function gate({ monsters = 99, jumpKill = 1 } = {}) {
  // The mocks outlive a test; calls left from an earlier one would spoil the exact counts.
  vi.clearAllMocks();
  const equip = { smallType: 1, equipAttributeType: [], equipAttribute: [], equipGrade1: [], equipAttribute1: [] };
  const { battle } = duel({
    battleType: BATTLE_TYPE.DARK_DOOR,
    a: { life: 1e6, heroId: 1 },
    fight: true,
    tables: {
      darkSupplys: [{ level: 1, killFalling: 10 }],
      darkSkillTypes: [{ skillId: 5, releaseSkillEnergy: 40 }],
      darkEnergyRecovers: [{ energyReplyCondition: 10, energyReplyNum: 5 }],
      darkAirEquips: [
        { uuid: 101, bigType: 1, ...equip },
        { uuid: 102, bigType: 1, ...equip },
        { uuid: 201, bigType: 2, ...equip },
      ],
    },
    constants: { outputTime: 3, outputLimit: 24 },
  });
  // The one benched hero reuses the monster's values under uuid 3, the id that the troop below
  // names.
  GameData.HeroData.heroes = [{ ...monster, uuid: 3 }] as never;
  const dark = { troop: { 2: [3, 0, 0, 0, 0] }, lAir: 1, skill: 5, lSkill: 1, lFinal: 0 } as unknown as DarkRecord;
  const onEnd = vi.fn();
  const data = { airDrop: [101, 201, 102], monster: Array(monsters).fill(monster), jumpKill };
  return { battle, onEnd, horde: new Horde(battle, data, dark, screen, onEnd) };
}

it('credits the waves before the chosen one with their equipment and a full gauge', () => {
  const { battle, horde } = gate({ jumpKill: 26 });
  // Wave 26 is chosen, so 25 kills count as done; at one crate for 10 kills that makes two, 101
  // and 201.
  expect([horde.kills, horde.energy.isFull]).toEqual([25, true]);
  expect(battle.darkCurAirdropArr).toEqual([101, 201]);
  horde.start();
  // Five more deaths make 30 kills and earn the third crate. Its 102 shares bigType 1 with 101 and
  // so takes over place 0.
  for (let i = 0; i < 5; i++) horde.herodie({ camp: 2, heroId: 2 } as never);
  expect(screen.crate).toHaveBeenCalledExactlyOnceWith(102, 0);
  expect(battle.darkCurAirdropArr).toEqual([102, 201]);
});

it('sends the next hero in for a fallen one, and ends with the last', () => {
  const { horde, battle, onEnd } = gate();
  horde.start();
  battle.allPList.find(({ camp }) => camp === 1)!.darkDelete();
  horde.herodie({ camp: 1, heroId: 1 } as never);
  expect(screen.replaced).toHaveBeenCalledWith(1, 3);
  // The fallen hero takes the bench place that hero 3 has left.
  expect(horde.bench).toEqual([1, 0, 0, 0, 0]);
  expect(onEnd).not.toHaveBeenCalled();
  // Hero 1 on the bench is no reserve: once the own fighters are dead, the next report ends the
  // battle.
  for (const fighter of battle.allPList) if (fighter.camp === 1) fighter.realDie = true;
  horde.herodie({ camp: 1, heroId: 3 } as never);
  expect(onEnd).toHaveBeenCalledOnce();
});

it('keeps the field filled and ends when nobody is left to come', () => {
  const { horde, battle, onEnd } = gate({ monsters: 6 });
  horde.start();
  // A hundred steps of 0.2 make 20 seconds, and the loop runs on after the end, so a second onEnd
  // would show.
  for (let i = 0; i < 100; i++) {
    run(battle, 0.2);
    horde.update(0.2);
    for (const fighter of battle.allPList) if (fighter.camp === 2 && fighter.isFightStart) fighter.darkDelete();
  }
  expect(onEnd).toHaveBeenCalledOnce();
});
