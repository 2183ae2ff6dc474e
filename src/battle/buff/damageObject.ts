import type { BaseHero } from '../BaseHero';
import type { DamageObject } from '../types';

/** What an effect's damage starts from: no attack, nothing drawn. The order of the fields is the record's. */
export const plainDamage = (
  releaser: BaseHero | null,
  { skillId, skillBuffId }: Pick<DamageObject, 'skillId' | 'skillBuffId'>,
): DamageObject => ({
  hitedPhysics: 0,
  hitedMagic: 0,
  critical: false,
  isParry: false,
  dodge: false,
  hitedExtraType: 0,
  hitedExtraNum: 0,
  isNear: releaser?.heroInfo.nearFar === 1,
  buffExplode: null,
  attenuation: 1,
  skillId,
  realPhysics: 0,
  realMagic: 0,
  skillBulletId: 0,
  skillDamageId: 0,
  skillBuffId,
  skillHurt: 0,
});
