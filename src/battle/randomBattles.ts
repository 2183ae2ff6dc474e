import { BATTLE_TYPE } from '../data/Const';
import { DataCfg } from '../data/DataCfg';
import type { HeroRow } from '../data/tables';
import { setErrorReporter } from '../engine/EventTarget';
import { BaseHero } from './BaseHero';
import { BattleManager } from './BattleManager';
import type { BattleScreen } from './BattleScreen';
import { isKnownEffect } from './buff/ids';
import { BUFF_ASSORT, DISTINGUISH } from './enums';
import { Picks } from './Picks';
import { Random } from './Random';
import { askedFor } from './rows';
import { type BattleProp, calculateHeroProp } from './stats';
import type { Camp } from './types';

/** Seconds after which a battle counts as undecided, like the clock of the fight screen. */
const TIME_LIMIT = 180;
const STUCK_AFTER = 30;
/** Types in which fighters behave in ways of their own, or have help. */
const { BARRIER, SANCTUM, DARK_DOOR, LK_BOSS, LIMIT_BOSS, LK_DIG } = BATTLE_TYPE;
const BATTLE_TYPES = [BARRIER, SANCTUM, DARK_DOOR, LK_BOSS, LIMIT_BOSS, LK_DIG];

export interface Seat {
  heroId: number;
  /** The row's own stats otherwise. */
  prop?: BattleProp;
  stars?: number;
  quality?: number;
  artiId?: number;
}

export interface Outcome {
  battle: BattleManager;
  /** Side that still stands; 0 when time ran out. When both fall together, the first side has won. */
  winner: 0 | Camp;
  seconds: number;
  /** Nothing has happened for so long that nothing would happen any more. */
  isStuck: boolean;
}

export interface PlayOptions {
  seed?: number;
  frame?: number;
  battleType?: BATTLE_TYPE;
  /** Seconds after which the battle is broken off. */
  limit?: number;
  screen?: BattleScreen;
  /** What a mode adds to its battles before they begin. */
  prepare?: (battle: BattleManager) => void;
}

/** Two troops in their places, before anybody moves. */
export function setUpBattle(
  troops: readonly [readonly Seat[], readonly Seat[]],
  { seed = 1, battleType = BATTLE_TYPE.BARRIER, screen }: PlayOptions = {},
): BattleManager {
  const radMgr = new Random();
  radMgr.setSeed(seed);
  const battle = new BattleManager({ battleType, radMgr, picks: new Picks(seed), screen });
  place(battle, troops[0], 1);
  place(battle, troops[1], 2);
  return battle;
}

/** Plays one battle to its end, without a screen. */
export function playBattle(troops: readonly [readonly Seat[], readonly Seat[]], options: PlayOptions = {}): Outcome {
  const { frame = 1 / 60, limit = TIME_LIMIT } = options;
  const battle = setUpBattle(troops, options);
  options.prepare?.(battle);
  battle.startFight();
  let winner: Outcome['winner'] = 0;
  let events = 0;
  let lastEvent = 0;
  const isStuck = () => battle.time - lastEvent > STUCK_AFTER;
  while (battle.time < limit && !winner && !isStuck()) {
    battle.update(frame);
    winner = battle.living(2).length === 0 ? 1 : battle.living(1).length === 0 ? 2 : 0;
    if (battle.battleData.length === events) continue;
    events = battle.battleData.length;
    lastEvent = battle.time;
  }
  battle.endFight();
  return { battle, winner, seconds: battle.time, isStuck: isStuck() };
}

/** Who reaches farther stands farther back. */
function place(battle: BattleManager, troop: readonly Seat[], camp: Camp): void {
  const rowOf = ({ heroId }: Seat) => DataCfg.hero.find(({ uuid }) => uuid === heroId);
  const backFirst = [...troop].sort((a, b) => (rowOf(b)?.attackRange ?? 0) - (rowOf(a)?.attackRange ?? 0));
  const side = camp === 1 ? -1 : 1;
  backFirst.forEach((seat, rank) => {
    const { heroId, prop = calculateHeroProp({ ...rowOf(seat) }), stars = 0, quality = 0, artiId = 0 } = seat;
    const at = (fromEdge: number) => ({ x: side * (battle.width / 2 - fromEdge), y: 0 });
    battle.addFighter({
      heroId,
      camp,
      direction: camp === 1 ? 1 : -1,
      prop,
      stars,
      quality,
      artiId,
      battleType: battle.battleType,
      heroPos: at(50 + 60 * rank),
      startPos: at(-50 - 40 * (4 - rank)),
      endPos: at(50 + 40 * rank),
      batSeatIdx: 5 - rank,
      pos: camp === 1 ? 0 : troop.indexOf(seat),
    });
  });
}

export interface RandomBattles {
  battles: number;
  /** Simulated, and used up by the processor. */
  seconds: number;
  cpuSeconds: number;
  undecided: number;
  stuck: number;
  /** Rows that no battle has ever asked for, and skills that were never cast, by table. */
  unused: Record<string, number[]>;
  errors: string[];
}

/** Lets random troops fight until everything in the tables was used, or the number of battles is reached. */
export function playRandomBattles(
  count: number,
  options: Pick<PlayOptions, 'seed' | 'frame' | 'prepare'> = {},
): RandomBattles {
  const picks = new Picks(options.seed ?? 1);
  const fighters = DataCfg.hero.filter(({ typeDistinguish }) => typeDistinguish !== DISTINGUISH.SUMMON);
  const cast = new Set<number>();
  const errors = new Set<string>();
  const result = { battles: 0, seconds: 0, cpuSeconds: 0, undecided: 0, stuck: 0 };
  const forget = watchSkills(cast);
  setErrorReporter((error) => errors.add(String((error as Error)?.stack ?? error)));
  const started = process.cpuUsage();
  let unused = unusedRows(cast);
  while (result.battles < count && Object.keys(unused).length > 0) {
    // Whoever still has something to show goes first; the rest is chance.
    const fresh = fighters.filter(({ talentType }) => talentType?.some((skill) => !cast.has(skill)));
    const seat = (place: number) => grown(picks.one(place < 2 && fresh.length > 0 ? fresh : fighters)!);
    const troop = () => [0, 1, 2, 3, 4].map(seat);
    const { battle, winner, seconds, isStuck } = playBattle([troop(), troop()], {
      ...options,
      seed: picks.randomNum(0, 99999),
      battleType: BATTLE_TYPES[result.battles % BATTLE_TYPES.length],
    });
    result.battles++;
    result.seconds += seconds;
    if (!winner) result.undecided++;
    if (isStuck) result.stuck++;
    const wrong = battle.battleData.find((entry) => !isSound(entry));
    if (wrong) errors.add(`A record holds something that is no plain number: ${JSON.stringify(wrong).slice(0, 2000)}`);
    unused = unusedRows(cast);
  }
  const { user, system } = process.cpuUsage(started);
  result.cpuSeconds = (user + system) / 1e6;
  setErrorReporter(console.error);
  forget();
  return { ...result, unused, errors: [...errors] };
}

/** With everything unlocked, so that every row of its skills takes part. */
const grown = ({ uuid }: HeroRow): Seat => ({
  heroId: uuid,
  stars: 99,
  quality: 99,
  artiId: Math.max(
    0,
    ...Object.values(DataCfg.artifacts).map(({ heroId, artifactId }) => (heroId === uuid ? artifactId : 0)),
  ),
});

function watchSkills(cast: Set<number>): () => void {
  const { skill } = BaseHero.prototype;
  BaseHero.prototype.skill = function (this: BaseHero, entry) {
    cast.add(entry.skillId);
    skill.call(this, entry);
  };
  return () => {
    BaseHero.prototype.skill = skill;
  };
}

const always = () => true;
/** Scenes describe bonuses in the same tables; those are no effects that anybody could bear. */
const isEffect = (kind: BUFF_ASSORT) => (id: number) => isKnownEffect(id, kind);
const effectIds = [
  ['heroBuffs', 'buffId', isEffect(BUFF_ASSORT.BUFF)],
  ['heroDebuffs', 'debuffId', isEffect(BUFF_ASSORT.DEBUFF)],
  ['heroHurtSkills', 'damageId', always],
  ['heroBulletSkills', 'bulletId', always],
  ['heroSummoners', 'callId', always],
] as const;

function unusedRows(cast: ReadonlySet<number>): Record<string, number[]> {
  const unused: Record<string, number[]> = {};
  const compare = (table: string, ids: Iterable<number>, used: ReadonlySet<number>) => {
    const left = [...new Set(ids)].filter((id) => !used.has(id));
    if (left.length > 0) unused[table] = left;
  };
  // Without a trigger a skill works by being there.
  const silent = new Set(
    DataCfg.heroSkills.flatMap((row) => (row.skillNum && !row.triggerCondition ? row.talentType : [])),
  );
  const skills = DataCfg.hero.flatMap(({ talentType }) => talentType ?? []);
  compare(
    'heroSkills',
    skills.filter((id) => !silent.has(id)),
    cast,
  );
  for (const [table, id, mayHappen] of effectIds) {
    const rows = DataCfg[table] as unknown as Record<string, number>[];
    compare(table, rows.map((row) => row[id]!).filter(mayHappen), askedFor(table));
  }
  return unused;
}

/** Plain data without a number that is none. */
function isSound(value: unknown): boolean {
  if (typeof value === 'number') return Number.isFinite(value);
  if (typeof value !== 'object' || value === null) return typeof value !== 'function';
  if (value instanceof BaseHero) return false;
  return Object.values(value).every(isSound);
}
