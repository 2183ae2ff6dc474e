import type { BaseHero } from './BaseHero';
import { buffRow, bulletRow, debuffRow, type Growth, heroRow, skillOf, summonRow } from './rows';
import { spinePath } from './skeletons';

/** What strikes without a spark of its own shows this one. */
const PLAIN_SPARK = '000_1';
const ofNobody: Growth = { heroStar: 0, heroQuality: 0, heroArtiId: 0 };

/** What a battle may see besides its first fighters. */
export interface Others {
  /** Who may join later. */
  heroes?: readonly ({ heroId: number } & Growth)[];
  /** Rows of skills that no fighter has: the mode itself casts them. */
  skills?: readonly { buffId: readonly number[]; debuffId: readonly number[] }[];
}

/**
 * Every skeleton that a battle of these fighters may need: theirs, those of their bullets and effects, and the same of
 * whom they call. Blows land with animations, so a battle on other skeletons becomes another battle.
 */
export function neededSkeletons(fighters: Iterable<BaseHero>, others: Others = {}): Set<string> {
  const paths = new Set([spinePath('bullet', PLAIN_SPARK)]);
  const seen = new Set<string>();
  const need = (kind: 'hero' | 'bullet' | 'buff', name: string | undefined) => {
    if (name) paths.add(spinePath(kind, name));
  };
  const isNew = (kind: string, id: number) => id > 0 && !seen.has(`${kind}${id}`) && !!seen.add(`${kind}${id}`);

  const buff = (id: number) => {
    const row = isNew('buff', id) ? buffRow(id, [1]) : null;
    if (!row) return;
    need('buff', row.buffRes);
    for (const next of [row.subBuffId, row.triggerBuffId, row.mustAddBuffId, row.triggerBuffWeight1])
      next.forEach(buff);
  };
  const debuff = (id: number) => {
    const row = isNew('debuff', id) ? debuffRow(id, [1]) : null;
    if (!row) return;
    need('buff', row.buffRes);
    const { subBuffId, triggerDebuffId, mustAddDebuffId, triggerDebuffWeight1 } = row;
    for (const next of [subBuffId, triggerDebuffId, mustAddDebuffId, triggerDebuffWeight1]) next.forEach(debuff);
  };
  const hero = (id: number, growth: Growth) => {
    const row = heroRow(id);
    if (!row) return;
    need('hero', row.animation1);
    need('bullet', row.bullet);
    for (const skillId of row.talentType) {
      const skill = skillOf(skillId, growth)?.row;
      if (!skill) continue;
      skill.buffId.forEach(buff);
      skill.debuffId.forEach(debuff);
      for (const bullet of skill.bulletSkillId) need('bullet', bulletRow(bullet, [1])?.bulletRes);
      for (const call of skill.callId) {
        for (const unit of summonRow(call, [1])?.callType ?? []) if (isNew('hero', unit)) hero(unit, ofNobody);
      }
    }
  };
  for (const fighter of [...fighters, ...(others.heroes ?? [])]) hero(fighter.heroId, fighter);
  for (const { buffId, debuffId } of others.skills ?? []) {
    buffId.forEach(buff);
    debuffId.forEach(debuff);
  }
  return paths;
}
