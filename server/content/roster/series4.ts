/*
 * Holds ten fighters, 401 to 410, in the shape that `tablesOf` turns into table rows. Each brings
 * the fields in which its hero row differs from its class, its sources of energy, and five talents
 * followed by five boosts. Places matter: ids, unlock conditions and texts follow from an entry's
 * position, and a boost's number counts the talents from 1. A boost reaches effects by the names
 * its talent gave them, so renaming an effect means renaming it in the boosts too. Numbers passed
 * through `p` and `n` are also collected for the texts, in the order of the calls.
 */
import {
  AROUND,
  bleed,
  boost,
  buff,
  burn,
  CAST,
  call,
  cure,
  debuff,
  energy,
  every,
  type Fighter,
  FOREVER,
  GAIN,
  hiddenBuff,
  hiddenDebuff,
  hurt,
  lower,
  mend,
  onAttackEvery,
  passive,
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
 * Debuffs aimed at HIT stand in talents that also strike or shoot, and their place counts. A
 * `hurt` is written before the debuff it leaves, as in claw-slashes with 'rake', and that order is
 * kept. A shot may be written first, because `writeSkill` moves shots behind everything else: in
 * wind-hole, 'gust' ends up ahead of all four. A boost can add such a debuff through `opens`. So
 * big-wave gives talent 2 its 'drown', which the talent's own row lists at level 0 and the boost's
 * row at level 1.
 */
const { OWNER, FRIENDS_ME, ENEMY_HITED: HIT } = TO;
/**
 * ATTACK goes with the triggers of talents that strike, claw-slashes and fire-axe, and `looks`
 * gives those the animation 'skill2'. IMMEDIATELY goes with those that only buff or call. The ones
 * meant to happen once, droplets, hidden and falling-boulder, add `isTriggerTimes: 1`, which
 * replaces the 9999 that `writeSkill` puts in. Claw-slashes waits for buff 54 by number, so that
 * number must stay the id which 'bear' fixes for itself and which `tablesOf` keeps out of the free
 * ids. 'breeze' with 184 and 'cocoon' with 199 are fixed in the same way.
 */
const { IMMEDIATELY, ATTACK } = CAST;

/** From the old stories; they came when the Murk did. */
export const series4: Fighter[] = [
  {
    // Lumen, keeper of the first lamp: where she looks, it is day.
    id: 401,
    row: { heroType: MAGE, magicDamage: 138, life: 2720, duty: 'HERO_LABEL_1', attackSound: 'light', bullet: 'light' },
    energy: [
      [GAIN.second, 40],
      [GAIN.hit, 25],
    ],
    talents: [
      talent('sun-radiations', ({ p }) => [
        energy(),
        debuff('noon', TO.ENEMY_ALL_SUMMON, {
          duration: 0.1,
          continuedHurt: p(2.3),
          buffRes: 'bless',
          animationTime: 1,
        }),
      ]),
      talent('light-projector', ({ p, n }) => [
        onAttackEvery(n(8)),
        shot('light', {
          bulletHurt: [p(1.5)],
          bulletPenetrate: 9,
          bulletHurtReduce: p(0.15),
          bulletSize: 1.6,
          bulletSpeed: 1200,
        }),
      ]),
      talent('lantern', ({ p, n }) => passive({ energy10: n(100), magicHurt: p(0.12) })),
      talent('candle-light', ({ p, n }) => [
        every(n(14)),
        buff(
          'glow',
          FRIENDS_ME,
          raise({ critical: p(0.08), controlReduction: p(0.15) }, 7, { text: ['HERO_BUFF_10'], buffRes: 'bless' }),
        ),
      ]),
      talent('light-thorny-triskelion', ({ p }) => passive({ magicDamagePre: p(0.08), magicResist: p(0.1) })),
      boost('sunrise', 1, ({ p }) => ({
        noon: { continuedHurt: p(0.3) },
        opens: [debuff('blind', TO.ENEMY_ALL_SUMMON, lower({ critical: p(0.15) }, 5, { dodge: 0 }))],
      })),
      boost('light-bulb', 2, ({ p }) => ({ shot: { bulletHurt: [p(0.6)] } })),
      boost('light-sabers', 1, ({ p }) => ({ noon: { continuedHurt: p(0.5) } })),
      boost('laser-precision', 4, ({ p, n }) => ({
        skill: { triggerConditionNum: [-n(2)] },
        glow: { addAttributesNum: [p(0.04), p(0.1)] },
      })),
      boost('cross-flare', 1, ({ p, n }) => ({
        noon: { continuedHurt: p(0.4) },
        blind: { reduceAttributeNum: [p(0.1)], duration: n(3) },
      })),
    ],
  },
  {
    // Orsin: polite until somebody touches his honey.
    id: 402,
    row: { heroType: WARRIOR, physicsDamage: 96, life: 2890, duty: 'HERO_LABEL_2', attackSound: 'claw', defense: 22 },
    energy: [
      [GAIN.struck, 18],
      [GAIN.hit, 22],
      [GAIN.second, 20],
    ],
    talents: [
      talent('bear-head', ({ p, n }) => [
        energy(),
        buff(
          'bear',
          OWNER,
          raise({ damagePre: p(0.2), defensePre: p(0.2), sucking: p(0.08) }, n(10), {
            proportion: 1.3,
            text: ['HERO_BUFF_29'],
            buffRes: 'rage',
          }),
          { id: 54 },
        ),
        hurt({ damageMultiple: [1.5] }),
      ]),
      talent('bear-face', ({ p }) => [
        trigger(TRIGGER.BEGIN, IMMEDIATELY),
        call({
          callType: [40201],
          callNum: [1],
          callSustainTime: 0,
          callInheritType: ['life', 'physicsDamage'],
          callInheritNum: [p(0.35), 0.4],
          callPosition: 150,
        }),
      ]),
      talent('claws', ({ p }) => passive({ bleedingHurt: p(0.25), physicsDamagePre: p(0.2) })),
      talent('claw-slashes', ({ p, n }) => [
        { ...trigger(TRIGGER.HAVE_BUFF, ATTACK, [54], p(0.5)) },
        hurt({ damageMultiple: [p(2)] }),
        debuff('rake', HIT, bleed(0.25, n(4))),
      ]),
      talent('beaver', ({ p }) => passive({ lifeRecovery: p(0.01), repelResist: p(0.3) })),
      boost('bird-claw', 4, ({ p }) => ({ hurt: { damageMultiple: [p(0.4)] } })),
      boost('honey-jar', 1, ({ n }) => ({ bear: { duration: n(4) } })),
      boost('tree-beehive', 2, ({ p }) => ({ call: { callInheritNum: [p(0.25), 0] } })),
      boost('paw-heart', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.1), p(0.04)] } })),
      boost('grasping-claws', 1, ({ p }) => ({ bear: { addAttributesNum: [p(0.15), p(0.1), 0] } })),
    ],
  },
  {
    // Calypsa: the sea gives and takes, mostly takes.
    id: 403,
    row: { heroType: MAGE, magicDamage: 150, life: 3030, duty: 'HERO_LABEL_1', attackSound: 'water', bullet: 'bubble' },
    energy: [
      [GAIN.second, 35],
      [GAIN.lifeLost, 8],
      [GAIN.hit, 25],
    ],
    talents: [
      talent('whirlpool-shuriken', ({ p, n }) => [
        energy(),
        debuff('maelstrom', TO.ENEMY_ALL, {
          duration: n(5),
          reduceAttribute: ['lifeLoss'],
          reduceAttributeNum: [p(0.03)],
          lifeLossTime: 1,
          lifeLossLimit: 1,
          buffRes: 'whirl',
          animationTime: 6,
        }),
      ]),
      talent('spiral-shell', ({ p }) => [
        onAttackEvery(7),
        shot('shell', { bulletHurt: [p(1.4)], bulletChangeLife: 0.5 }),
      ]),
      talent('pearl-necklace', ({ p }) => passive({ sucking: p(0.08), magicHurt: p(0.15) })),
      talent('droplets', () => [
        { ...trigger(TRIGGER.HP_LOWER, IMMEDIATELY, [0.5]), isTriggerTimes: 1 },
        buff('tide', OWNER, {
          duration: FOREVER,
          energyBearDamage: 0.4,
          energyAbsorbDamage: 0.001,
          buffRes: 'shield',
          animationTime: 4,
        }),
      ]),
      talent('mermaid', ({ p }) => passive({ heal: p(0.2) })),
      boost('big-wave', 2, ({ p }) => ({
        shot: { bulletHurt: [p(0.5)] },
        opens: [
          debuff('drown', HIT, {
            duration: 4,
            reduceAttribute: ['lifePreLoss'],
            reduceAttributeNum: [p(0.04)],
            lifeLossTime: 1,
            lifePreLossLimit: 0.5,
            buffRes: 'drain',
          }),
        ],
      })),
      boost('nautilus-shell', 2, () => ({ shot: { dodge: -1, resist: -1 } })),
      boost('triton-head', 1, () => ({ opens: [buff('ebb', FRIENDS_ME, cure(1))] })),
      boost('trident-shield', 1, ({ p, n }) => ({
        maelstrom: { reduceAttributeNum: [p(0.01)], lifeLossLimit: 0.35, duration: n(1) },
      })),
      boost('at-sea', 5, ({ p }) => ({ self: { addAttributesNum: [p(0.15)] } })),
    ],
  },
  {
    // Raven: comes for those who are nearly gone.
    id: 404,
    row: {
      heroType: SHOOTER,
      physicsDamage: 149,
      life: 2790,
      duty: 'HERO_LABEL_5',
      attackSound: 'bow',
      bullet: 'feather',
      critical: 0.12,
    },
    energy: [
      [GAIN.second, 30],
      [GAIN.enemyDies, 200],
      [GAIN.normalHit, 30],
    ],
    talents: [
      talent('raven', ({ p }) => [
        energy(),
        debuff('omen', TO.ENEMY_HP_LOWEST, {
          duration: 0.4,
          addDamageCondition: 3,
          addDamageConditionNum: [p(0.3)],
          addDamageNum: p(0.8),
          continuedHurt: p(1.8),
          text: ['HERO_DEBUFF_33'],
          buffRes: 'mark',
          debuffHanging: 1,
          animationTime: 1,
        }),
        buff('feast', OWNER, raise({ attackSpeedPre: p(0.2) }, 5, { text: ['HERO_BUFF_5'], buffRes: 'haste' })),
      ]),
      talent('feather-wound', ({ p, n }) => [
        onAttackEvery(n(7)),
        shot('feather', {
          bulletHurt: [p(1.7)],
          bonusDamageTarget: 4,
          bonusDamageType: 5,
          bonusDamageNum: [p(0.1)],
          lossLifeLimit: 2,
        }),
      ]),
      talent('evil-wings', ({ p }) => passive({ critical: p(0.15) })),
      talent('hidden', ({ p, n }) => [
        { ...trigger(TRIGGER.HP_LOWER, IMMEDIATELY, [0.5]), isTriggerTimes: 1 },
        buff('shadow', OWNER, raise({ dodge: p(0.2) }, n(6), { text: ['HERO_BUFF_13'], buffRes: 'mist' })),
      ]),
      talent('death-note', ({ p }) => passive({ criticalHurt: p(0.3), broken: p(0.12) })),
      boost('winged-arrow', 2, ({ p }) => ({
        shot: { bulletHurt: [p(0.9)], bonusDamageNum: [p(0.05)], lossLifeLimit: 1 },
      })),
      boost('black-knight-helm', 4, ({ p, n }) => ({ shadow: { addAttributesNum: [p(0.05)], duration: n(3) } })),
      boost('scythe', 1, ({ p }) => ({
        omen: { continuedHurt: p(0.9), addDamageNum: p(0.4) },
        feast: { addAttributesNum: [p(0.1)] },
      })),
      boost('crow-dive', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.08)] } })),
      boost('crow-nest', 1, ({ p, n }) => ({ omen: { continuedHurt: p(1.3) }, feast: { duration: n(3) } })),
    ],
  },
  {
    // Tamsin: has all the time there is.
    id: 405,
    row: {
      heroType: STRONG,
      magicDamage: 146,
      life: 3560,
      duty: 'HERO_LABEL_7',
      attackSound: 'clock',
      physicsDamage: 0,
      attackRange: 400,
      defense: 17,
      bullet: 'sand',
      heroStation: 3,
    },
    energy: [
      [GAIN.second, 65],
      [GAIN.start, 200],
    ],
    talents: [
      talent('hourglass', ({ p, n }) => [
        energy(),
        buff('time', FRIENDS_ME, raise({ timeEnergy: p(0.8) }, n(8), { text: ['HERO_BUFF_23'], buffRes: 'energy' })),
        debuff('late', TO.ENEMY_ENERGY_HIGHEST, {
          duration: 5,
          reduceEnergy: 40,
          buffRes: 'drain',
          text: ['HERO_DEBUFF_23'],
        }),
      ]),
      talent('time-trap', ({ p, n }) => [
        onAttackEvery(n(9)),
        shot('sand', { bulletTarget: 4, appointBulletTarget: 2, bulletHurt: [p(1.4)] }),
        debuff(
          'quicksand',
          HIT,
          lower({ attackSpeedPre: p(0.35) }, n(4), { text: ['HERO_DEBUFF_5'], buffRes: 'slow' }),
        ),
      ]),
      talent('time-synchronization', ({ p }) => passive({ timeEnergy: p(0.35) })),
      talent('stopwatch', ({ n }) => [
        every(n(12)),
        buff('moment', TO.FRIEND_ATTACK_HIGHEST, {
          duration: n(5),
          cleanDebuff: 1,
          text: ['HERO_BUFF_26'],
          buffRes: 'bless',
        }),
      ]),
      talent('pendulum-swing', ({ p }) => passive({ dodge: p(0.14), controlReduction: p(0.3) })),
      boost('sands-of-time', 2, ({ p }) => ({ shot: { bulletHurt: [p(1.2)] } })),
      boost('empty-hourglass', 1, ({ p, n }) => ({ time: { addAttributesNum: [p(0.3)], duration: n(3) } })),
      boost('clockwise-rotation', 4, ({ n }) => ({
        skill: { triggerConditionNum: [-n(2)] },
        moment: { duration: n(1) },
      })),
      boost('watch', 2, ({ p, n }) => ({ quicksand: { reduceAttributeNum: [p(0.15)], duration: n(2) } })),
      boost('alarm-clock', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.1)] } })),
    ],
  },
  {
    // Grimwald: a tower that has decided to walk.
    id: 406,
    row: {
      heroType: STRONG,
      physicsDamage: 64,
      life: 3100,
      duty: 'HERO_LABEL_2',
      attackSound: 'stone',
      defense: 29,
      movingSpeed: 110,
      repelResist: 0.9,
    },
    energy: [
      [GAIN.struck, 25],
      [GAIN.lifeLost, 14],
    ],
    talents: [
      talent('stone-tower', ({ p, n }) => [
        energy(),
        buff('quake', OWNER, {
          ...raise({ reduceHurt: p(0.25) }, n(6), { text: ['HERO_BUFF_19'], buffRes: 'guard' }),
          buffEffectInterval: 1,
          buffEffectRange: n(150),
          skillHurt: p(0.5),
        }),
      ]),
      talent('falling-boulder', ({ p, n }) => [
        { ...trigger(TRIGGER.DIE, IMMEDIATELY), isTriggerTimes: 1 },
        buff('rubble', OWNER, {
          duration: 0.1,
          explode: 1,
          explodeHurtRange: n(220),
          explodeHurtType: [2, 5],
          explodeHurtNum: [p(2), p(0.06)],
          explodeHurtLimit: [n(4)],
          expRepel: 80,
          buffRes: 'fuse',
        }),
      ]),
      talent('stone-crafting', ({ p }) => passive({ defensePre: p(0.2) })),
      talent('chain-lightning', ({ p, n }) => [
        onAttackEvery(n(10)),
        hurt({ damageMultiple: [p(1.9)], damageHurtRange: AROUND }),
      ]),
      talent('rock', ({ p }) => passive({ physicsResist: p(0.24) })),
      boost('stone-block', 4, ({ p, n }) => ({
        hurt: { damageMultiple: [p(0.4)] },
        opens: [
          debuff('crush', HIT, lower({ defensePre: p(0.2) }, n(5), { text: ['HERO_DEBUFF_2'], buffRes: 'crack' })),
        ],
      })),
      boost('rock-golem', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.1)] } })),
      boost('broken-wall', 1, ({ p }) => ({ quake: { skillHurt: p(0.2) } })),
      boost('stone-axe', 5, ({ p }) => ({ self: { addAttributesNum: [p(0.06)] } })),
      boost('mountains', 1, ({ n }) => ({ quake: { duration: n(3) } })),
    ],
  },
  {
    // Zephyrine: what comes flying goes back the same way.
    id: 407,
    row: {
      heroType: SHOOTER,
      physicsDamage: 126,
      life: 2640,
      duty: 'HERO_LABEL_1',
      attackSound: 'wind',
      bullet: 'fan',
      attackSpeed: 1.1,
      dodge: 0.08,
      movingSpeed: 220,
    },
    energy: [
      [GAIN.normalHit, 40],
      [GAIN.second, 25],
    ],
    talents: [
      talent('tornado', ({ p }) => [
        energy(),
        shot('fan', {
          bulletTarget: 7,
          bulletHurt: [p(2.3)],
          bulletPenetrate: 9,
          penetrationBulletDamage: [1, 0.9, 0.8, 0.7, 0.6],
          bulletSize: 2.4,
          inherit: 4,
        }),
      ]),
      talent('paper-windmill', ({ p, n }) => [
        every(n(10)),
        buff(
          'breeze',
          TO.FRIEND_RANDOM_LONG_NO_BUFF_184_187,
          raise({ dodge: p(0.15), attackSpeedPre: p(0.2) }, n(5), { text: ['HERO_BUFF_13'], buffRes: 'haste' }),
          { id: 184 },
        ),
      ]),
      talent('wind-slap', ({ p }) => passive({ repelEffectPre: p(0.3) })),
      talent('wind-hole', ({ p, n }) => [
        onAttackEvery(n(12)),
        shot('fan', { bulletTarget: 4, appointBulletTarget: 8, bulletHurt: [p(2.1)] }),
        shot('fan', { bulletTarget: 4, appointBulletTarget: 9, bulletHurt: [p(1.8)] }, 'second'),
        shot('fan', { bulletTarget: 4, appointBulletTarget: 10, bulletHurt: [p(1.5)] }, 'third'),
        shot('fan', { bulletTarget: 4, appointBulletTarget: 11, bulletHurt: [1.5] }, 'fourth'),
        debuff('gust', HIT, slow(0.3, n(2))),
      ]),
      talent('feathered-wing', ({ p }) => passive({ remoteReduce: p(0.3) })),
      boost('windy-stripes', 2, ({ p, n }) => ({ breeze: { addAttributesNum: [p(0.1), p(0.1)], duration: n(3) } })),
      boost('whirlwind', 1, ({ p }) => ({ shot: { bulletHurt: [p(0.6)] } })),
      boost('fluffy-wing', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.2)] } })),
      boost('windmill', 5, ({ p }) => ({
        self: { addAttributesNum: [p(0.06)] },
        opens: [buff('skirt', OWNER, raise({ dodge: p(0.05) }, FOREVER))],
      })),
      boost('wind-turbine', 1, ({ p }) => ({ shot: { bulletHurt: [p(1.6)] } })),
    ],
  },
  {
    // Cinder: pays first and collects later.
    id: 408,
    row: {
      heroType: WARRIOR,
      magicDamage: 100,
      life: 3090,
      duty: 'HERO_LABEL_5',
      attackSound: 'fire',
      physicsDamage: 0,
      sucking: 0.05,
    },
    energy: [
      [GAIN.second, 30],
      [GAIN.lifeLost, 16],
    ],
    talents: [
      talent('flaming-claw', ({ p }) => [
        energy(),
        debuff('price', OWNER, {
          duration: 1,
          reduceAttribute: ['lifePreLoss'],
          reduceAttributeNum: [p(0.15)],
          lifeLossTime: 1,
          lifePreLossLimit: 9,
          buffRes: 'drain',
        }),
        hurt({ damageMultiple: [p(3.2)] }),
      ]),
      talent('fire-silhouette', ({ p, n }) => [
        trigger(TRIGGER.BEGIN_REVIVE, IMMEDIATELY),
        buff('ashes', OWNER, {
          duration: FOREVER,
          buffEffectInterval: n(2),
          buffEffectRange: n(130),
          skillHurt: p(0.2),
          addAttributes: ['magicResist', 'criticalResist'],
          addAttributesNum: [p(0.1), p(0.05)],
          buffRes: 'burn',
          animationTime: FOREVER,
        }),
      ]),
      talent('burning-skull', ({ p }) => [
        {
          triggerCondition: TRIGGER.NONE,
          lossLifeProportion: p(0.1),
          lossLifeProportion1: ['magicDamagePre', 'sucking'],
          lossLifeProportion2: [p(0.03), p(0.01)],
        },
      ]),
      talent('fire-axe', ({ p, n }) => [
        trigger(TRIGGER.ATTACK_TIME, ATTACK, [n(4)]),
        hurt({ damageMultiple: [p(1.5)] }),
        debuff('brand', HIT, burn(p(0.25), 4)),
      ]),
      talent('burning-tree', ({ p }) => passive({ magicDamagePre: p(0.1) })),
      boost('burning-dot', 1, ({ p }) => ({ hurt: { damageMultiple: [p(0.6)] } })),
      boost('ember-shot', 4, ({ p, n }) => ({ brand: { continuedHurt: p(0.05), duration: n(2) } })),
      boost('fire-tail', 2, ({ p, n }) => ({ ashes: { skillHurt: p(0.08), buffEffectRange: n(30) } })),
      boost('burning-blobs', 1, ({ p, n }) => ({
        hurt: { damageMultiple: [p(0.3)] },
        opens: [
          buff('heat', OWNER, raise({ magicDamagePre: p(0.15) }, n(5), { text: ['HERO_BUFF_1'], buffRes: 'might' })),
        ],
      })),
      boost('fire-dash', 1, () => ({ hurt: { dodge: -1, resist: -1 } })),
    ],
  },
  {
    // Murkwin: bottles what others run from.
    id: 409,
    row: { heroType: MAGE, magicDamage: 167, life: 3110, duty: 'HERO_LABEL_4', attackSound: 'fog', bullet: 'fog' },
    energy: [
      [GAIN.second, 35],
      [GAIN.hit, 25],
      [GAIN.drainsTarget, 10],
    ],
    talents: [
      talent('fog', ({ p, n }) => [
        energy(),
        debuff(
          'murk',
          TO.ENEMY_ALL,
          lower({ damagePre: p(0.32) }, n(6), { dodge: 0, text: ['HERO_DEBUFF_1'], buffRes: 'mist' }),
        ),
      ]),
      talent('bottled-shadow', ({ p }) => [
        onAttackEvery(9),
        shot('fog', { bulletHurt: [p(1.4)] }),
        debuff('dread', HIT, {
          ...lower({ critical: 0.1 }, 4),
          addDebuffType: 1,
          addDebuffTypeWeight: p(0.5),
          triggerDebuffWeight: [1, 1, 1],
          triggerDebuffWeight1: ['dull', 'hush', 'stumble'],
        }),
        hiddenDebuff('dull', lower({ damagePre: 0.15 }, 4, { text: ['HERO_DEBUFF_1'], buffRes: 'weak' })),
        hiddenDebuff('hush', silence(2)),
        hiddenDebuff('stumble', slow(0.4, 4)),
      ]),
      talent('gas-mask', ({ p }) => passive({ controlReduction: p(0.3), magicHurt: p(0.06) })),
      talent('spectre', ({ p, n }) => [
        every(n(13)),
        debuff(
          'cocoon',
          TO.ENEMY_RANDOM_NO_BUFF_199,
          {
            duration: n(2),
            silent1: 1,
            silent2: 1,
            silent3: 1,
            additionalHurt: p(0.25),
            debuffType: [2],
            buffRes: 'cocoon',
            reduceControlTime: 1,
            animationTime: 9,
          },
          { id: 199 },
        ),
      ]),
      talent('dust-cloud', ({ p }) => passive({ magicDamagePre: p(0.06), dodge: p(0.05) })),
      boost('ghost', 1, ({ p }) => ({ murk: { reduceAttributeNum: [p(0.08)] } })),
      boost('haunting', 2, ({ p }) => ({ shot: { bulletHurt: [p(0.6)] }, dread: { addDebuffTypeWeight: p(0.2) } })),
      boost('smoking-orb', 4, ({ p, n }) => ({ cocoon: { duration: n(0.5), additionalHurt: p(0.1) } })),
      boost('bottle-vapors', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.1), p(0.1)] } })),
      boost('magic-swirl', 1, ({ p, n }) => ({
        murk: { animationTime: n(2), duration: n(2) },
        opens: [
          debuff(
            'chill',
            TO.ENEMY_ALL,
            lower({ finalLifeRecovery: p(0.3) }, 6, { dodge: 0, text: ['HERO_DEBUFF_16'] }),
          ),
        ],
      })),
    ],
  },
  {
    // Solenne: the whole troop stands in her light.
    id: 410,
    row: {
      heroType: STRONG,
      physicsDamage: 66,
      life: 3490,
      duty: 'HERO_LABEL_2',
      attackSound: 'sword',
      defense: 30,
      resistWeight: 0.12,
    },
    energy: [
      [GAIN.struck, 14],
      [GAIN.second, 34],
    ],
    talents: [
      talent('sun-priest', ({ p, n }) => [energy(), buff('oath', FRIENDS_ME, shield(p(0.1), n(8), 'shield'))]),
      talent('sun-radiations', ({ p, n }) => [every(n(12)), buff('grace', FRIENDS_ME, mend(p(0.22), n(4)))]),
      talent('aura', ({ p, n }) => [
        trigger(TRIGGER.BEGIN_REVIVE, IMMEDIATELY),
        buff('noon', OWNER, {
          duration: FOREVER,
          isMainBuff: 1,
          subBuffEffectType: [1],
          subBuffTarget: [1],
          subBuffId: ['warmth'],
          subBuffRange: n(280),
          buffRes: 'sun',
          animationTime: FOREVER,
        }),
        hiddenBuff('warmth', { ...raise({ damagePre: p(0.04), defensePre: p(0.06) }, FOREVER), sureRefresh: 0 }),
      ]),
      talent('sun-spear', ({ p, n }) => [
        onAttackEvery(n(9)),
        hurt({ damageMultiple: [p(1.4)], damageHurtRange: AROUND }),
        debuff('glare', HIT, stun(n(0.8))),
      ]),
      talent('shield-reflect', ({ p }) => passive({ reduceHurt: p(0.05), resistWeight: p(0.06) })),
      boost('shield-echoes', 1, ({ p }) => ({ oath: { addAttributesNum: [p(0.04)] } })),
      boost('beams-aura', 2, ({ p }) => ({ grace: { cureEffect: p(0.08) } })),
      boost('barbed-sun', 4, ({ p, n }) => ({
        skill: { triggerConditionNum: [-n(1)] },
        hurt: { damageMultiple: [p(0.2)], damageHurtRange: n(20) },
        glare: { duration: n(0.2) },
      })),
      boost('sunset', 1, ({ p, n }) => ({
        oath: { addAttributesNum: [p(0.02)], duration: n(2) },
        opens: [
          buff(
            'vow',
            FRIENDS_ME,
            raise(
              { damagePre: p(0.03), critical: p(0.02), criticalHurt: p(0.05), heal: p(0.1), controlReduction: p(0.15) },
              n(8),
              { text: ['HERO_BUFF_18'], buffRes: 'bless' },
            ),
          ),
        ],
      })),
      boost('eclipse-flare', 3, ({ p, n }) => ({
        noon: { subBuffRange: n(40) },
        warmth: { addAttributesNum: [p(0.02), p(0.02)] },
        opens: [buff('zenith', OWNER, raise({ damagePre: p(0.05), lifeRecovery: p(0.002) }, FOREVER))],
      })),
    ],
  },
];
