/*
 * Lays out the first series of heroes, ids 101 to 116, as data: a row of attributes, what fills
 * the energy gauge, and ten entries of talents and boosts. Talents come first, and a boost points
 * back by a number counted from 1 and by effect name: 'run' strengthens talent 2 through its
 * 'rush'. Boost values are gains, not new totals, so the broadsword's 2.8 gains 0.2 from
 * 'cracked-shield'. p and n note a number for the description as it is evaluated, so moving fields
 * within a callback changes the order of the notes; plain numbers are not noted.
 */
import {
  AROUND,
  bind,
  bleed,
  boost,
  buff,
  burn,
  CAST,
  cure,
  debuff,
  energy,
  every,
  type Fighter,
  FOREVER,
  GAIN,
  hiddenBuff,
  hurt,
  lower,
  mend,
  onAttack,
  onAttackEvery,
  passive,
  poison,
  raise,
  shield,
  shot,
  silence,
  slow,
  stun,
  TO,
  TRIGGER,
  talent,
  trigger,
} from './make';
import { MAGE, SHOOTER, STRONG, WARRIOR } from './stats';

/**
 * HIT stands for whoever the blow or shot touches, so debuffs on it sit in talents that come with
 * an attack, or in boosts that open them there, as 'barb' does for Pike's thrown spear. Nettle's
 * 'notch' has no hurt of its own and rides on the ordinary attack. FRIENDS_ME reaches the whole
 * side including the caster, and ENEMY_ALL needs no hit at all: Basil's 'blaze' burns without a
 * shot. passive sets OWNER by itself and names its effect 'self', which is why boosts to passive
 * talents use the key self, with gains in the order of the attributes.
 */
const { OWNER, FRIENDS_ME, ENEMY_ALL, ENEMY_HITED: HIT } = TO;
/**
 * Second argument of trigger: IMMEDIATELY acts at once, ATTACK waits for an attack to ride on.
 * energy() is fixed to ATTACK, so Nettle's charge spells out the same condition and cost, [1000,
 * 1000], with IMMEDIATELY, and she starts running without waiting for a blow. After it come the
 * condition numbers and then the chance, which is 1 if left out; a talent with a chance but no
 * numbers must pass [] first. Nettle's scythe does so with 0.5, and 'zigzag-leaf' adds 0.25 to
 * that triggerWeight through the key skill, which gives 0.75.
 */
const { IMMEDIATELY, ATTACK } = CAST;

/** Townsfolk who were the first to take up a lantern. */
export const series1: Fighter[] = [
  {
    // Tobin, gate guard: always the first to arrive.
    id: 101,
    row: {
      heroType: WARRIOR,
      physicsDamage: 92,
      life: 2850,
      duty: 'HERO_LABEL_1',
      attackSound: 'sword',
      movingSpeed: 180,
    },
    energy: [
      [GAIN.second, 30],
      [GAIN.hit, 35],
    ],
    talents: [
      talent('broadsword', ({ p }) => [energy(), hurt({ damageMultiple: [p(2.8)], damageRepel: 5 })]),
      talent('sprint', ({ p, n }) => [
        trigger(TRIGGER.BEGIN, IMMEDIATELY),
        buff('rush', OWNER, raise({ physicsDamagePre: p(0.3) }, n(10), { text: ['HERO_BUFF_1'], buffRes: 'might' })),
      ]),
      talent('shield-reflect', ({ p, n }) => [
        trigger(TRIGGER.BLOOD_LOSE, IMMEDIATELY, [p(0.25)]),
        buff('guard', OWNER, shield(p(0.09), n(5))),
      ]),
      talent('sword-spin', ({ p, n }) => [
        onAttackEvery(n(9)),
        hurt({ damageMultiple: [p(1.4)], damageHurtRange: AROUND }),
        debuff('daze', HIT, stun(n(1))),
      ]),
      talent('breastplate', ({ p }) => passive({ defensePre: p(0.12) })),
      boost('cracked-shield', 1, ({ p, n }) => ({
        hurt: { damageMultiple: [p(0.2)] },
        opens: [
          debuff('dent', HIT, lower({ defensePre: p(0.25) }, n(5), { text: ['HERO_DEBUFF_2'], buffRes: 'crack' })),
        ],
      })),
      boost('run', 2, ({ p, n }) => ({ rush: { addAttributesNum: [p(0.1)], duration: n(4) } })),
      boost('gate', 1, () => ({ hurt: { dodge: -1, resist: -1 } })),
      boost('spinning-sword', 4, ({ p, n }) => ({ hurt: { damageMultiple: [p(0.2)] }, daze: { duration: n(0.5) } })),
      boost('shield', 3, ({ p, n }) => ({ guard: { addAttributesNum: [p(0.03)], duration: n(1) } })),
    ],
  },
  {
    // Marla, baker: keeps the line warm and whole.
    id: 102,
    row: {
      heroType: STRONG,
      physicsDamage: 68,
      life: 3490,
      duty: 'HERO_LABEL_2',
      attackSound: 'blunt',
      resistWeight: 0.2,
    },
    energy: [
      [GAIN.second, 32],
      [GAIN.lifeLost, 14],
    ],
    talents: [
      talent('bread', ({ p, n }) => [energy(), buff('crust', FRIENDS_ME, shield(p(0.2), n(8), 'shield'))]),
      talent('rolling-dices', () => [
        trigger(TRIGGER.ATTACK_TIME, ATTACK, [4]),
        hurt({ damageMultiple: [1.3], damageRepel: 6, resist: 0 }),
      ]),
      talent('clothes', ({ p }) => passive({ reduceHurt: p(0.12) })),
      talent('cookie', () => [
        { ...trigger(TRIGGER.HP_LOWER, IMMEDIATELY, [0.5]), isTriggerTimes: 1 },
        buff('crumbs', OWNER, { duration: 0.1, cleanDebuff: 2, text: ['HERO_BUFF_27'], buffRes: 'heal' }),
      ]),
      talent('sliced-bread', ({ p, n }) => [every(n(8)), buff('slice', TO.FRIEND_HP_PER_LESS_ME, cure(p(2.4)))]),
      boost('chicken-oven', 1, ({ p }) => ({ crust: { addAttributesNum: [p(0.08)] } })),
      boost('bread-slice', 1, ({ n }) => ({ crust: { duration: n(4) } })),
      boost('layered-armor', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.1)] } })),
      boost('cupcake', 5, ({ p }) => ({ slice: { cureEffect: p(1.5) } })),
      boost('wood-club', 2, () => ({ hurt: { dodge: -1 } })),
    ],
  },
  {
    // Fenn, forester: never hurries a shot.
    id: 103,
    row: {
      heroType: SHOOTER,
      physicsDamage: 148,
      life: 2820,
      duty: 'HERO_LABEL_1',
      attackSound: 'bow',
      bullet: 'arrow',
      critical: 0.1,
    },
    energy: [
      [GAIN.second, 30],
      [GAIN.normalHit, 60],
    ],
    talents: [
      talent('arrow-flights', ({ p }) => [
        energy(),
        shot('arrow', {
          bulletTarget: 7,
          bulletHurt: [p(2.7)],
          penetrationBulletDamage: [1, 0.85, 0.7, 0.55],
          bulletPenetrate: 9,
          bulletSize: 1.8,
          bulletSpeed: 1100,
        }),
      ]),
      talent('arrow-cluster', ({ p, n }) => [
        onAttackEvery(n(8)),
        shot('arrow', {
          bulletNum: [n(3)],
          bulletHurt: [p(0.7)],
          bonusDamageTarget: 2,
          bonusTargetNum: [0.5],
          bonusDamageType: 2,
          bonusDamageNum: [p(0.35)],
        }),
      ]),
      talent('target-shot', ({ p }) => passive({ critical: p(0.1), criticalHurt: p(0.2) })),
      talent('hourglass', ({ p, n }) => [
        { ...trigger(TRIGGER.BEGIN_SEC, IMMEDIATELY, [n(6)]), isTriggerTimes: 1 },
        buff(
          'calm',
          OWNER,
          raise({ attackSpeedPre: p(0.25) }, FOREVER, { text: ['HERO_BUFF_5'], buffRes: 'haste', animationTime: 2 }),
        ),
      ]),
      talent('high-shot', ({ n }) => passive({ attackRange: n(60) })),
      talent('archery-target', ({ p, n }) => [
        trigger(TRIGGER.ATTACK_HP_HIGHER, ATTACK, [p(0.7)]),
        buff('aim', OWNER, raise({ broken: p(0.4) }, n(4), { text: ['HERO_BUFF_7'] })),
      ]),
      boost('bullseye', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.05), p(0.15)] } })),
      boost('broadhead-arrow', 1, ({ p }) => ({ shot: { bulletHurt: [p(0.8)] } })),
      boost('quiver', 2, ({ n }) => ({ shot: { bulletNum: [n(1)] } })),
      boost('pocket-bow', 4, ({ p }) => ({ calm: { addAttributesNum: [p(0.15)] } })),
    ],
  },
  {
    // Iris, garden mage: slow and pretty.
    id: 104,
    row: { heroType: MAGE, magicDamage: 166, life: 2960, duty: 'HERO_LABEL_4', attackSound: 'petal', bullet: 'petal' },
    energy: [
      [GAIN.second, 40],
      [GAIN.killBy1041, 250],
    ],
    talents: [
      talent('flower-twirl', ({ p, n }) => [
        energy(),
        shot('petal', { bulletHurt: [p(2.4)], bulletHurtRange: 220, bulletHurtRange2: 1, bulletSize: 2.2 }),
        debuff('drift', HIT, slow(p(0.4), n(4))),
      ]),
      talent('falling-leaf', ({ p, n }) => [
        onAttackEvery(n(7)),
        shot('petal', { bulletTarget: 2, bulletCatapult: 3, bulletHurt: [p(0.55)], bulletRange: 2400 }),
      ]),
      talent('crystal-wand', ({ p }) => passive({ magicDamagePre: p(0.1) })),
      talent('flower-pot', ({ p }) => [
        trigger(TRIGGER.BEGIN, IMMEDIATELY),
        buff('garden', TO.WORLD, {
          duration: FOREVER,
          isMainBuff: 1,
          subBuffEffectType: [1],
          subBuffTarget: [1],
          subBuffId: ['tend'],
          subBuffRange: 220,
          buffRes: 'garden',
          animationTime: FOREVER,
        }),
        hiddenBuff('tend', mend(p(0.07), FOREVER, { sureRefresh: 0 })),
      ]),
      talent('sprout', ({ p }) => [
        { ...trigger(TRIGGER.FRIEND_HP_LOWER, IMMEDIATELY, [p(0.35)]), isTriggerTimes: 1 },
        shot(
          'petal',
          { bulletTarget: 3, bulletTreatment: 1, bulletHurt: [p(1.5)], bulletRange: 2400, inherit: 0 },
          'dew',
        ),
      ]),
      boost('three-leaves', 2, ({ p, n }) => ({ shot: { bulletHurt: [p(0.1)], bulletCatapult: n(2) } })),
      boost('rose', 1, ({ p }) => ({ shot: { bulletHurt: [p(0.3)] } })),
      boost('crystal-shine', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.06)] } })),
      boost('lotus-flower', 1, ({ p, n }) => ({
        shot: { bulletHurt: [p(0.3)] },
        drift: { reduceAttributeNum: [p(0.1)], duration: n(1) },
      })),
      boost('sunflower', 5, ({ p, n }) => ({
        skill: { triggerConditionNum: [p(0.1)] },
        dew: { bulletTreatment: n(1), bulletHurt: [p(0.5)] },
      })),
    ],
  },
  {
    // Odo, smith: one blow at a time.
    id: 105,
    row: { heroType: WARRIOR, physicsDamage: 95, life: 2800, duty: 'HERO_LABEL_4', attackSound: 'hammer', repel: 30 },
    energy: [
      [GAIN.second, 25],
      [GAIN.hit, 35],
      [GAIN.struck, 10],
    ],
    talents: [
      talent('hammer-drop', ({ p, n }) => [
        energy(),
        hurt({ damageMultiple: [p(2.2)] }),
        debuff('ring', HIT, stun(n(1.2))),
      ]),
      talent('anvil-impact', ({ p }) => [
        trigger(TRIGGER.ATTACK_OR_SKILL, ATTACK, [], 0.25),
        hurt({ damageMultiple: [p(0.6)], damageHurtRange: AROUND }),
      ]),
      talent('forearm', ({ p }) => passive({ physicsDamagePre: p(0.16) })),
      talent('bellows', ({ p, n }) => [
        every(n(12)),
        buff('glow', OWNER, raise({ physicsHurt: p(0.35) }, n(5), { text: ['HERO_BUFF_18'], buffRes: 'might' })),
      ]),
      talent('lamellar', ({ p }) => passive({ physicsResist: p(0.14), magicResist: p(0.14) })),
      boost('flat-hammer', 2, () => ({ hurt: { resist: -1 } })),
      boost('anvil', 1, ({ p }) => ({ hurt: { damageMultiple: [p(0.4)] } })),
      boost('thor-hammer', 1, ({ p, n }) => ({ hurt: { damageMultiple: [p(0.4)] }, ring: { duration: n(0.5) } })),
      boost('gears', 5, ({ p }) => ({ self: { addAttributesNum: [p(0.06), p(0.06)] } })),
      boost('furnace', 4, ({ p, n }) => ({ glow: { addAttributesNum: [p(0.1)], duration: n(3) } })),
    ],
  },
  {
    // Wilda, hedge witch: the hedge does the work.
    id: 106,
    row: { heroType: MAGE, magicDamage: 144, life: 2720, duty: 'HERO_LABEL_4', attackSound: 'staff', bullet: 'thorn' },
    energy: [
      [GAIN.second, 35],
      [GAIN.hit, 40],
    ],
    talents: [
      talent('vine-whip', ({ p, n }) => [
        energy(),
        shot('thorn', { bulletHurt: [p(1.8)], bulletHurtRange: 180, bulletHurtRange2: 1, bulletSize: 2 }),
        debuff('hedge', HIT, bind(n(2.5))),
      ]),
      talent('poison-bottle', ({ p, n }) => [
        onAttackEvery(n(8)),
        shot('leaf', { bulletHurt: [1] }),
        debuff('brew', HIT, poison(p(0.4), n(5))),
      ]),
      talent('curled-leaf', ({ p }) => passive({ methysisHurt: p(0.35), magicResist: p(0.15) })),
      talent('thorny-vine', ({ p, n }) => [
        trigger(TRIGGER.HITED, IMMEDIATELY, [], 1),
        buff('thorns', OWNER, { ...raise({ dodge: p(0.2) }, n(2)), text: [] }),
      ]),
      talent('witch-flight', ({ p, n }) => [
        every(n(10)),
        debuff(
          'hex',
          TO.ENEMY_ATTACK_HIGHEST,
          lower({ damagePre: p(0.35) }, 4, { text: ['HERO_DEBUFF_1'], buffRes: 'weak' }),
        ),
      ]),
      boost('cauldron', 2, ({ p, n }) => ({ brew: { continuedHurt: p(0.2), duration: n(2) } })),
      boost('root-tip', 1, ({ n }) => ({ hedge: { duration: n(0.5) } })),
      boost('thorn-helix', 1, ({ p }) => ({ shot: { bulletHurt: [p(1)] } })),
      boost('plant-roots', 5, ({ p }) => ({ hex: { reduceAttributeNum: [p(0.2)] } })),
      boost('vine-leaf', 2, ({ p }) => ({ brew: { continuedHurt: p(0.3) } })),
    ],
  },
  {
    // Pike, harpooner: why catch one, if they stand in a row?
    id: 107,
    row: {
      heroType: SHOOTER,
      physicsDamage: 155,
      life: 2810,
      duty: 'HERO_LABEL_1',
      attackSound: 'spear',
      bullet: 'harpoon',
      attackRange: 420,
      broken: 0.1,
    },
    energy: [
      [GAIN.second, 30],
      [GAIN.normalHit, 50],
      [GAIN.kill, 150],
    ],
    talents: [
      talent('harpoon-trident', ({ p }) => [
        energy(),
        shot('harpoon', { bulletHurt: [p(2.5)], bulletPenetrate: 9, bulletHurtEnhance: p(0.15), bulletSize: 1.6 }),
      ]),
      talent('thrown-spear', ({ p, n }) => [
        onAttackEvery(n(7)),
        shot('harpoon', { bulletTarget: 4, appointBulletTarget: 2, bulletHurt: [p(1.7)], bulletSpeed: 1100 }),
      ]),
      talent('fishing-hook', ({ p }) => passive({ broken: p(0.3) })),
      talent('fishing-net', ({ p, n }) => [
        onAttack(p(0.2)),
        shot('bubble', { bulletHurt: [p(1.3)] }),
        debuff('net', HIT, bind(n(1.5))),
      ]),
      talent('fishing-lure', ({ p }) => passive({ bleedingHurt: p(0.3) })),
      boost('barbed-arrow', 2, ({ p, n }) => ({ opens: [debuff('barb', HIT, bleed(p(0.6), n(4)))] })),
      boost('trident', 1, ({ p }) => ({ shot: { bulletHurt: [p(0.8)] } })),
      boost('harpoon-chain', 4, ({ p, n }) => ({ skill: { triggerWeight: p(0.05) }, net: { duration: n(0.5) } })),
      boost('wave-crest', 2, ({ p, n }) => ({ barb: { continuedHurt: p(0.1), duration: n(2) } })),
      boost('stone-spear', 1, ({ p }) => ({ shot: { bulletHurt: [p(0.8)], bulletRepelEnhance: p(0.3) } })),
    ],
  },
  {
    // Greta, cook: nobody fights on an empty stomach.
    id: 108,
    row: {
      heroType: STRONG,
      magicDamage: 112,
      life: 3370,
      duty: 'HERO_LABEL_3',
      attackSound: 'ladle',
      physicsDamage: 0,
      attackRange: 380,
      defense: 18,
      bullet: 'soup',
      heroStation: 3,
    },
    energy: [
      [GAIN.second, 45],
      [GAIN.friendDies, 100],
    ],
    talents: [
      talent('cauldron', ({ p, n }) => [energy(), buff('stew', FRIENDS_ME, mend(p(0.7), n(4)))]),
      talent('bowl-of-rice', ({ p, n }) => [
        every(n(6)),
        shot('soup', { bulletTarget: 3, bulletTreatment: 2, bulletHurt: [p(1.3)], bulletRange: 2400, inherit: 0 }),
      ]),
      talent('chef-toque', ({ p }) => passive({ cureEffect: p(0.22) })),
      talent('salt-shaker', ({ p, n }) => [
        onAttackEvery(n(9)),
        shot('soup', { bulletHurt: [p(0.8)], bulletHurtRange: 90 }),
      ]),
      talent('meal', ({ p, n }) => [
        every(n(15)),
        buff(
          'snack',
          TO.FRIEND_ATTACK_HIGHEST,
          raise({ damagePre: p(0.3) }, 6, { text: ['HERO_BUFF_1'], buffRes: 'might' }),
        ),
      ]),
      boost('cooking-pot', 1, ({ p, n }) => ({ stew: { cureEffect: p(0.15), duration: n(1) } })),
      boost('chili-pepper', 5, ({ p }) => ({ snack: { addAttributesNum: [p(0.1)] } })),
      boost('camp-cooking-pot', 2, ({ n }) => ({ shot: { bulletTreatment: n(1) } })),
      boost('knife-fork', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.2)] } })),
      boost('steak', 1, ({ p, n }) => ({
        opens: [buff('seconds', FRIENDS_ME, raise({ heal: p(0.2), lifeRecovery: p(0.01) }, n(8)))],
      })),
    ],
  },
  {
    // Rook, wall: the street ends where he stands.
    id: 109,
    row: {
      heroType: STRONG,
      physicsDamage: 62,
      life: 3020,
      duty: 'HERO_LABEL_2',
      attackSound: 'blunt',
      resistWeight: 0.2,
      movingSpeed: 130,
      repelResist: 0.3,
    },
    energy: [
      [GAIN.struck, 25],
      [GAIN.lifeLost, 16],
      [GAIN.second, 20],
    ],
    talents: [
      talent('guarded-tower', ({ p, n }) => [
        energy(),
        buff('wall', OWNER, {
          ...raise({ defensePre: p(0.45) }, n(8), { text: ['HERO_BUFF_2'], buffRes: 'guard' }),
          shieldReboundNum: p(0.22),
          shieldReboundRange: 150,
        }),
      ]),
      talent('checked-shield', ({ p }) => [
        trigger(TRIGGER.DAMAGE_OVER_CD, IMMEDIATELY, [0.1, 6]),
        buff('brace', OWNER, shield(p(0.12), 6)),
      ]),
      talent('shield-bounces', ({ p }) => passive({ resistWeight: p(0.15) })),
      talent('stone-wall', ({ p }) =>
        passive({ nearReduce: p(0.08) }, { buffReduceCondition: p(0.1), buffReduceConditionNum: p(0.2) }),
      ),
      talent('stone-block', ({ p }) => passive({ lifeRecovery: p(0.01) })),
      talent('shield-echoes', ({ p, n }) => [
        every(n(10)),
        buff(
          'cover',
          TO.FRIEND_HP_PER_LESS,
          raise({ reduceHurt: p(0.3) }, n(5), { text: ['HERO_BUFF_30'], buffRes: 'guard' }),
        ),
      ]),
      boost('castle', 1, () => ({
        opens: [buff('shrug', OWNER, { duration: 0.1, cleanDebuff: 2, text: ['HERO_BUFF_27'] })],
      })),
      boost('defensive-wall', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.05)] } })),
      boost('broken-wall', 2, () => ({
        opens: [buff('firm', OWNER, raise({ invincible: 1 }, 1, { text: ['HERO_BUFF_25'], buffRes: 'bless' }))],
      })),
      boost('brick-wall', 1, ({ p, n }) => ({
        wall: { addAttributesNum: [p(0.05)], duration: n(1), shieldReboundNum: p(0.02) },
      })),
    ],
  },
  {
    // Sorrel, hunter: finds the weak spot first.
    id: 110,
    row: {
      heroType: SHOOTER,
      physicsDamage: 178,
      life: 2930,
      duty: 'HERO_LABEL_5',
      attackSound: 'crossbow',
      bullet: 'bolt',
      attackSpeed: 1.6,
    },
    energy: [
      [GAIN.second, 30],
      [GAIN.hit, 40],
      [GAIN.killBy1101, 300],
    ],
    talents: [
      talent('crossbow', ({ p }) => [
        energy(),
        shot('bolt', {
          bulletTarget: 4,
          appointBulletTarget: 1,
          bulletHurt: [p(3.6)],
          bulletSpeed: 1200,
          bulletSize: 1.5,
        }),
        debuff('mark', HIT, {
          duration: FOREVER,
          additionalHurt: p(0.15),
          text: ['HERO_DEBUFF_33'],
          buffRes: 'mark',
          debuffHanging: 1,
        }),
      ]),
      talent('dead-eye', ({ p, n }) => [
        onAttackEvery(n(8)),
        shot('bolt', { bulletTarget: 4, appointBulletTarget: 5, bulletHurt: [p(1.9)] }),
      ]),
      talent('hunting-horn', ({ p }) => passive({ remoteHurt: p(0.23) })),
      talent('wolf-trap', ({ p, n }) => [
        trigger(TRIGGER.KILL_BY_SKILL, IMMEDIATELY, [1101]),
        buff('thrill', OWNER, raise({ attackSpeedPre: p(0.4) }, n(6), { text: ['HERO_BUFF_5'], buffRes: 'haste' })),
      ]),
      talent('deer-track', ({ p }) => passive({ critical: p(0.08), criticalHurt: p(0.2) })),
      talent('hunting-bolas', ({ p, n }) => [
        trigger(TRIGGER.ATTACK_HP_LOWER, ATTACK, [p(0.4)]),
        buff('chase', OWNER, raise({ finalHurt: p(0.2) }, n(4), { text: ['HERO_BUFF_18'] })),
      ]),
      boost('crossed-swords', 2, ({ p }) => ({ shot: { bulletHurt: [p(0.4)] } })),
      boost('heavy-arrow', 1, ({ p }) => ({ shot: { bulletHurt: [p(0.9)] } })),
      boost('fox-head', 4, ({ p, n }) => ({
        thrill: { addAttributesNum: [p(0.15)], duration: n(2) },
        opens: [buff('breath', OWNER, raise({ energy: n(150) }, 0.1))],
      })),
      boost('eagle-emblem', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.08)] } })),
    ],
  },
  {
    // Basil, lamplighter: sooner or later everything burns.
    id: 111,
    row: { heroType: MAGE, magicDamage: 152, life: 2960, duty: 'HERO_LABEL_1', attackSound: 'fire', bullet: 'flame' },
    energy: [
      [GAIN.second, 35],
      [GAIN.enemyDies, 120],
      [GAIN.hit, 20],
    ],
    talents: [
      talent('wildfires', () => [energy(), debuff('blaze', ENEMY_ALL, burn(0.25, 5))]),
      talent('lantern-flame', ({ p }) => [
        trigger(TRIGGER.ATTACK_TIME, ATTACK, [2]),
        shot('flame', { bulletHurt: [1] }),
        debuff('ember', HIT, burn(p(0.3), 3)),
      ]),
      talent('candle-flame', ({ p }) => passive({ burnHurt: p(0.12) })),
      talent('street-light', ({ p, n }) => [
        trigger(TRIGGER.BEGIN, IMMEDIATELY),
        buff(
          'light',
          FRIENDS_ME,
          raise(
            {
              damagePre: p(0.03),
              defensePre: p(0.03),
              critical: p(0.02),
              criticalHurt: p(0.06),
              dodge: p(0.02),
              reduceHurt: p(0.02),
              burnHurt: p(0.03),
              heal: p(0.1),
            },
            n(15),
            { text: ['HERO_BUFF_18'], buffRes: 'bless' },
          ),
        ),
      ]),
      talent('match-tip', ({ p }) => passive({ magicHurt: p(0.05), magicResist: p(0.08) })),
      talent('fire-bomb', ({ p, n }) => [
        onAttackEvery(n(11)),
        shot('flame', { bulletHurt: [p(1.2)], bulletHurtRange: 120, bulletSize: 1.8 }),
      ]),
      boost('old-lantern', 4, ({ p, n }) => ({ light: { addAttributesNum: [p(0.02)], duration: n(5) } })),
      boost('fire-ring', 6, ({ p, n }) => ({
        shot: { bulletHurt: [p(0.2)] },
        opens: [debuff('sparks', HIT, burn(0.15, n(3)))],
      })),
      boost('burning-embers', 1, ({ p, n }) => ({ blaze: { continuedHurt: p(0.03), duration: n(1) } })),
      boost('lantern', 2, () => ({ shot: { dodge: -1 }, ember: { dodge: -1 } })),
    ],
  },
  {
    // Nettle, reaper: comes running and leaves cuts.
    id: 112,
    row: {
      heroType: WARRIOR,
      physicsDamage: 98,
      life: 3080,
      duty: 'HERO_LABEL_1',
      attackSound: 'blade',
      movingSpeed: 210,
    },
    energy: [
      [GAIN.second, 40],
      [GAIN.normalHit, 30],
    ],
    talents: [
      talent('charging-bull', ({ p, n }) => [
        { triggerCondition: TRIGGER.ENERGY, triggerCondition1: IMMEDIATELY, triggerConditionNum: [1000, 1000] },
        buff('charge', OWNER, { duration: 3, buffCancel: 1, text: ['HERO_BUFF_28'], buffRes: 'dust' }, { id: 16 }),
        buff('momentum', OWNER, raise({ physicsDamagePre: p(0.4) }, 3)),
        debuff('gash', HIT, bleed(p(0.3), n(5))),
      ]),
      talent('sickle', ({ p, n }) => [trigger(TRIGGER.ATTACK_TIME, ATTACK, [n(3)]), hurt({ damageMultiple: [p(2)] })]),
      talent('bleeding-wound', ({ p }) => passive({ bleedingHurt: p(0.2), sucking: p(0.06) })),
      talent('scythe', ({ p }) => [
        trigger(TRIGGER.ATTACK_WARRIOR, ATTACK, [], p(0.5)),
        debuff(
          'notch',
          HIT,
          lower({ defensePre: p(0.15) }, FOREVER, { text: ['HERO_DEBUFF_2'], buffRes: 'crack', animationTime: 2 }),
        ),
      ]),
      talent('plant-roots', ({ p }) => passive({ physicsDamagePre: p(0.1) })),
      boost('crossed-sabres', 2, ({ p }) => ({
        hurt: { damageMultiple: [p(0.3)] },
        opens: [debuff('nick', HIT, bleed(p(0.15), 3))],
      })),
      boost('reaper-scythe', 1, ({ p }) => ({ gash: { continuedHurt: p(0.1) } })),
      boost('ragged-wound', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.1), p(0.04)] } })),
      boost('zigzag-leaf', 4, ({ p }) => ({ skill: { triggerWeight: p(0.25) } })),
      boost('wheat', 1, ({ p, n }) => ({ momentum: { addAttributesNum: [p(0.2)] }, gash: { duration: n(2) } })),
    ],
  },
  {
    // Cobb, farmer: moves whatever stands in his field.
    id: 113,
    row: { heroType: WARRIOR, physicsDamage: 98, life: 3410, duty: 'HERO_LABEL_4', attackSound: 'blunt', repel: 45 },
    energy: [
      [GAIN.second, 30],
      [GAIN.hit, 25],
      [GAIN.friendDies, 150],
    ],
    talents: [
      talent('wood-beam', ({ p, n }) => [
        energy(),
        hurt({ damageMultiple: [p(2.3)], damageHurtRange: AROUND, damageRepel: 5 }),
        debuff('stagger', HIT, slow(p(0.4), n(4))),
      ]),
      talent('pumpkin', ({ n }) => [
        trigger(TRIGGER.SEC_SEC_SEC, ATTACK, [n(4), n(8), n(12)]),
        shot('stone', { bulletTarget: 4, appointBulletTarget: 2, bulletHurt: [1] }),
      ]),
      talent('farmer', ({ p }) => passive({ repelEffectPre: p(0.3) })),
      talent('scarecrow', ({ p, n }) => [
        trigger(TRIGGER.FRIEND_DIE_NO_SUMMON, IMMEDIATELY),
        buff(
          'anger',
          OWNER,
          raise({ damagePre: p(0.25), sucking: p(0.15) }, n(10), { text: ['HERO_BUFF_1'], buffRes: 'rage' }),
        ),
      ]),
      talent('round-straw-bale', ({ p }) => passive({ reduceHurt: p(0.12), repelResist: p(0.4) })),
      talent('corn', ({ p, n }) => [
        trigger(TRIGGER.ENERGY_OVER_CD, IMMEDIATELY, [n(500), n(10)]),
        buff('husk', OWNER, shield(p(0.1), 6)),
      ]),
      boost('wood-club', 1, ({ p }) => ({ hurt: { damageMultiple: [p(0.8)] } })),
      boost('plow', 5, ({ p }) => ({ self: { addAttributesNum: [p(0.05), p(0.2)] } })),
      boost('farm-tractor', 4, ({ p, n }) => ({ anger: { addAttributesNum: [p(0.15), p(0.1)], duration: n(5) } })),
      boost('barn', 1, ({ p, n }) => ({
        hurt: { damageMultiple: [p(0.5)], damageHurtRange: n(50) },
        stagger: { reduceAttributeNum: [p(0.1)], duration: n(2) },
      })),
    ],
  },
  {
    // Linnet, singer: everybody keeps time with her.
    id: 114,
    row: {
      heroType: STRONG,
      magicDamage: 136,
      life: 3810,
      duty: 'HERO_LABEL_7',
      attackSound: 'lute',
      physicsDamage: 0,
      attackRange: 400,
      defense: 16,
      bullet: 'note',
      heroStation: 3,
    },
    energy: [
      [GAIN.second, 50],
      [GAIN.start, 300],
    ],
    talents: [
      talent('lyre', ({ p, n }) => [
        energy(),
        buff(
          'tempo',
          FRIENDS_ME,
          raise({ attackSpeedPre: p(0.35), movingSpeedPre: p(0.2) }, n(8), { text: ['HERO_BUFF_5'], buffRes: 'haste' }),
        ),
      ]),
      talent('musical-notes', ({ p, n }) => [
        onAttackEvery(n(8)),
        shot('note', {
          bulletTarget: 8,
          bulletCatapult: n(4),
          bulletHurt: [p(0.9)],
          bulletHurtReduce: p(0.1),
          bulletRange: 2400,
        }),
      ]),
      talent('metronome', ({ p }) => passive({ timeEnergy: p(0.15) })),
      talent('f-clef', ({ p, n }) => [
        trigger(TRIGGER.ENEMY_ENERGY_SKILL, IMMEDIATELY),
        debuff(
          'off',
          TO.ENEMY_ENERGY_SKILL,
          lower({ damagePre: p(0.15) }, n(5), { text: ['HERO_DEBUFF_1'], buffRes: 'weak' }),
        ),
      ]),
      talent('love-song', ({ p }) => [
        trigger(TRIGGER.BEGIN_REVIVE, IMMEDIATELY),
        buff('refrain', OWNER, {
          duration: FOREVER,
          isMainBuff: 1,
          subBuffEffectType: [1],
          subBuffTarget: [1],
          subBuffId: ['hum'],
          subBuffRange: 260,
          buffRes: 'song',
          animationTime: FOREVER,
        }),
        hiddenBuff('hum', { ...raise({ dodge: p(0.03), critical: p(0.04) }, FOREVER), sureRefresh: 0 }),
      ]),
      boost('lips', 1, ({ p, n }) => ({ tempo: { addAttributesNum: [p(0.05)], duration: n(1) } })),
      boost('ocarina', 4, ({ p, n }) => ({ off: { reduceAttributeNum: [p(0.1)], duration: n(2) } })),
      boost('musical-score', 2, ({ p }) => ({ shot: { bulletHurt: [p(0.3)] } })),
      boost('harp', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.1)] } })),
      boost('g-clef', 2, ({ n }) => ({ shot: { bulletCatapult: n(1) } })),
    ],
  },
  {
    // Inka, scribe: whatever she crosses out is over.
    id: 115,
    row: { heroType: MAGE, magicDamage: 158, life: 3000, duty: 'HERO_LABEL_4', attackSound: 'pen', bullet: 'ink' },
    energy: [
      [GAIN.second, 35],
      [GAIN.drainsTarget, 15],
      [GAIN.hit, 25],
    ],
    talents: [
      talent('spill', ({ p, n }) => [
        energy(),
        shot('ink', { bulletHurt: [p(2)], bulletHurtRange: 160, bulletHurtRange2: 1, bulletSize: 2 }),
        debuff('hush', HIT, silence(n(2))),
        debuff('smear', HIT, lower({ finalLifeRecovery: p(0.3) }, n(6), { text: ['HERO_DEBUFF_16'] })),
      ]),
      talent('quill-ink', ({ p, n }) => [
        onAttackEvery(n(9)),
        shot('ink', { bulletTarget: 4, appointBulletTarget: 3, bulletHurt: [p(1)] }),
        debuff('blot', HIT, lower({ energy: n(120) }, 0.1, { text: ['HERO_DEBUFF_23'], buffRes: 'drain' })),
      ]),
      talent('spell-book', ({ p }) => passive({ magicHurt: p(0.06), broken: p(0.08) })),
      talent('scroll-unfurled', () => [
        trigger(TRIGGER.BEGIN, IMMEDIATELY),
        buff('preface', OWNER, raise({ energy: 500 }, 0.1, { text: ['HERO_BUFF_23'], buffRes: 'energy' })),
      ]),
      talent('bookmarklet', ({ p }) => passive({ magicDamagePre: p(0.06), controlReduction: p(0.15) })),
      boost('quill', 1, ({ p, n }) => ({ shot: { bulletHurt: [p(0.2)] }, hush: { duration: n(0.5) } })),
      boost('book-pile', 2, ({ p, n }) => ({
        skill: { triggerConditionNum: [-n(2)] },
        shot: { bulletHurt: [p(0.4)] },
        blot: { reduceAttributeNum: [n(60)] },
      })),
      boost('secret-book', 1, () => ({ shot: { dodge: -1 }, hush: { dodge: -1 } })),
      boost('bookshelf', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.05), p(0.1)] } })),
      boost('tied-scroll', 1, ({ p, n }) => ({
        shot: { bulletHurt: [p(0.4)], bulletHurtRange: n(40) },
        smear: { reduceAttributeNum: [p(0.2)], duration: n(2) },
      })),
    ],
  },
  {
    // Dash, courier boy: quick, light and everywhere.
    id: 116,
    row: {
      heroType: SHOOTER,
      physicsDamage: 127,
      life: 2730,
      duty: 'HERO_LABEL_1',
      attackSound: 'sling',
      bullet: 'stone',
      attackSpeed: 1,
      attackRange: 400,
      movingSpeed: 240,
      dodge: 0.1,
    },
    energy: [
      [GAIN.normalHit, 45],
      [GAIN.second, 20],
    ],
    talents: [
      talent('stone-pile', ({ p, n }) => [
        energy(),
        shot('stone', { bulletNum: [n(8)], bulletHurt: [p(0.65)], bulletTimeInterval: 0.08 }),
      ]),
      talent('slingshot', ({ p, n }) => [
        onAttack(p(0.25)),
        shot('stone', { bulletNum: [n(2)], bulletHurt: [p(0.6)] }),
      ]),
      talent('running-shoe', ({ p }) => passive({ dodge: p(0.1) })),
      talent('winged-leg', ({ p, n }) => [
        trigger(TRIGGER.BEGIN_SECOND, IMMEDIATELY, [n(12)]),
        buff('dash', OWNER, raise({ attackSpeedPre: p(0.3) }, n(5), { text: ['HERO_BUFF_5'], buffRes: 'haste' })),
      ]),
      talent('envelope', ({ p, n }) => [
        every(n(14)),
        buff('letter', TO.FRIEND_RANDOM, raise({ damagePre: p(0.2) }, 8, { text: ['HERO_BUFF_1'], buffRes: 'might' })),
      ]),
      talent('stone-throne', ({ p }) => [
        { ...trigger(TRIGGER.HP_HIGHER, ATTACK, [p(0.8)]), talentAnimation: '' },
        shot('stone', { bulletHurt: [p(0.4)] }),
        debuff('bump', HIT, slow(p(0.15), 2)),
      ]),
      boost('stone-stack', 1, ({ n }) => ({ shot: { bulletNum: [n(2)] } })),
      boost('backpack', 2, ({ p, n }) => ({
        skill: { triggerWeight: p(0.05) },
        shot: { bulletNum: [n(1)], bulletHurt: [p(0.1)] },
        opens: [debuff('sting', HIT, lower({ movingSpeedPre: p(0.1) }, n(3)))],
      })),
      boost('mailbox', 4, ({ p, n }) => ({
        dash: { addAttributesNum: [p(0.1)], animationTime: n(2), duration: n(2) },
      })),
      boost('jetpack', 5, ({ p, n }) => ({
        skill: { triggerConditionNum: [-n(4)] },
        letter: { addAttributesNum: [p(0.06)], duration: n(2) },
        opens: [buff('stamp', TO.FRIEND_RANDOM, raise({ energy: n(60) }, 0.1))],
      })),
    ],
  },
];
