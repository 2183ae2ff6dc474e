/*
 * Builds the roster array as plain data when the module loads: eleven fighters with ids 201 to
 * 211, each with a stat row, energy sources, five talents and then five boosts. A talent callback
 * returns its steps, with what sets it off ahead of its effects, or a passive bonus. The number in
 * a boost is the one-based place of its talent, so moving a talent breaks the pairing. Boost keys
 * must match a step's label, such as whirl in talent 4, or a general key like shot or self. Lists
 * go by position: barrel's 0.03 and 0.1 line up with muscle-up's reduceHurt and criticalResist.
 */
import {
  AROUND,
  bind,
  bleed,
  boost,
  buff,
  CAST,
  call,
  cure,
  debuff,
  energy,
  every,
  type Fighter,
  FOREVER,
  GAIN,
  hurt,
  lower,
  mend,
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
 * Target keys are read once at load, so TO must be ready before this module runs; rarer targets
 * are written as TO.X where they are used. HIT is a local short name for ENEMY_HITED, and it needs
 * a strike to refer to: each talent using it has a shot or hurt step before the debuff, as
 * battle-axe does before gore. The dazzle debuff has no strike beside it, but its boost is
 * numbered 1 and talent 1, falling-star, has the shot. FRIENDS and FRIENDS_ME are separate keys
 * and not interchangeable: beat takes the first, while crew, smoke and sky take the second.
 */
const { OWNER, FRIENDS_ME, FRIENDS, ENEMY_HITED: HIT } = TO;
/**
 * These are the second argument of trigger, and the choice follows the step that comes next.
 * ATTACK is paired with a shot or hurt, as in backstab, dripping-blade and thorny-tentacle, while
 * IMMEDIATELY is paired with a buff, debuff or call. Keep to that split when adding a talent.
 * Where a trigger also needs isTriggerTimes, as in lighthouse and enrage, the result of trigger is
 * spread into a new object and the field is written after it, so the value 1 wins over whatever
 * the spread brought in. Talents that start with energy, every or onAttackEvery name no cast mode
 * here.
 */
const { IMMEDIATELY, ATTACK } = CAST;

/** Known along the whole coast. */
export const series2: Fighter[] = [
  {
    // Harrow, knight of the old lighthouse: grows with every loss.
    id: 201,
    row: { heroType: WARRIOR, physicsDamage: 101, life: 3000, duty: 'HERO_LABEL_1', attackSound: 'sword' },
    energy: [
      [GAIN.second, 25],
      [GAIN.lifeLost, 18],
      [GAIN.anyoneDies, 100],
    ],
    talents: [
      talent('sword-slice', ({ p }) => [
        energy(),
        hurt({
          damageMultiple: [p(2.2)],
          bonusDamageTarget: 4,
          bonusDamageType: 5,
          bonusDamageNum: [p(0.12)],
          lossLifeLimit: 4,
        }),
      ]),
      talent('heart-tower', ({ p }) => [
        {
          triggerCondition: TRIGGER.NONE,
          lossLifeProportion: p(0.1),
          lossLifeProportion1: ['physicsDamagePre'],
          lossLifeProportion2: [p(0.04)],
        },
      ]),
      talent('lighthouse', ({ p }) => [
        { ...trigger(TRIGGER.DEADLY, IMMEDIATELY), isTriggerTimes: 1 },
        buff('rise', OWNER, { duration: 1, retainLifePre: p(0.16), text: ['HERO_BUFF_3'], buffRes: 'wings' }),
      ]),
      talent('black-flag', ({ p }) => [
        trigger(TRIGGER.FRIEND_DIE_NO_SUMMON, IMMEDIATELY),
        buff('vow', OWNER, { duration: 1, layerNum: 4, retainLifePre: p(0.08), buffRes: 'heal' }),
      ]),
      talent('cape-armor', ({ p }) => passive({ finalHurt: p(0.06) })),
      boost('tower-fall', 2, ({ p }) => ({ skill: { lossLifeProportion: -p(0.02), lossLifeProportion2: [p(0.01)] } })),
      boost('two-handed-sword', 1, ({ p }) => ({ hurt: { damageMultiple: [p(0.5)] } })),
      boost('relic-blade', 1, () => ({ hurt: { dodge: -1 } })),
      boost('watchtower', 4, ({ p }) => ({ vow: { retainLifePre: p(0.06) } })),
      boost('light-fighter', 3, ({ p }) => ({ rise: { retainLifePre: p(0.15) } })),
    ],
  },
  {
    // Coralie, tide mage: the sea comes to her.
    id: 202,
    row: { heroType: MAGE, magicDamage: 146, life: 2890, duty: 'HERO_LABEL_1', attackSound: 'water', bullet: 'water' },
    energy: [
      [GAIN.second, 35],
      [GAIN.hit, 30],
    ],
    talents: [
      talent('big-wave', ({ p, n }) => [
        energy(),
        shot('water', {
          bulletAdmission: 1,
          bulletHurt: [p(1.9)],
          bulletPenetrate: 9,
          bulletSize: 2.6,
          bulletRange: 1600,
          inherit: 3,
        }),
        debuff('undertow', HIT, slow(p(0.3), n(3))),
      ]),
      talent('vortex', ({ p, n }) => [
        onAttackEvery(n(7)),
        shot('water', {
          bulletTarget: 5,
          bulletStrikeNum: n(3),
          bulletPenetrate: 15,
          bulletHurt: [p(0.45)],
          bulletHurtRange: 100,
          bulletSize: 1.4,
        }),
      ]),
      talent('coral', ({ p }) => passive({ magicHurt: p(0.16) })),
      talent('whirlpool-shuriken', ({ p, n }) => [
        every(n(11)),
        debuff(
          'whirl',
          TO.WORLD_POS,
          {
            duration: n(4),
            skillTimeInterval: 1,
            skillRange: 160,
            continuedHurt: p(0.35),
            buffRes: 'whirl',
            animationTime: 9,
            debuffSize: 1.4,
          },
          { at: 480 },
        ),
      ]),
      talent('triple-shells', ({ p }) => passive({ heal: p(0.15) })),
      boost('wave-surfer', 4, ({ p, n }) => ({ whirl: { continuedHurt: p(0.1), duration: n(2) } })),
      boost('splash', 1, ({ p }) => ({ shot: { bulletHurt: [p(0.4)] } })),
      boost('sea-star', 2, ({ p }) => ({ shot: { bulletHurt: [p(0.15)] } })),
      boost('water-splash', 1, ({ p, n }) => ({ undertow: { reduceAttributeNum: [p(0.15)], duration: n(1) } })),
      boost('drop', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.08)] } })),
    ],
  },
  {
    // Brock, docker: once the anchor is down, everybody stays.
    id: 203,
    row: {
      heroType: STRONG,
      physicsDamage: 61,
      life: 2970,
      duty: 'HERO_LABEL_2',
      attackSound: 'blunt',
      movingSpeed: 140,
    },
    energy: [
      [GAIN.struck, 22],
      [GAIN.second, 32],
      [GAIN.drainsKiller, 200],
    ],
    talents: [
      talent('anchor', () => [
        energy(),
        hurt({ damageMultiple: [2], damageHurtRange: AROUND }),
        debuff('chain', TO.ENEMY_FRONT2, bind(2)),
      ]),
      talent('cargo-crate', ({ p, n }) => [
        trigger(TRIGGER.BEGIN, IMMEDIATELY),
        buff(
          'crew',
          FRIENDS_ME,
          raise(
            {
              defensePre: p(0.1),
              reduceHurt: p(0.03),
              resistWeight: p(0.08),
              repelResist: p(0.3),
              heal: p(0.1),
              controlReduction: p(0.1),
            },
            n(15),
            { text: ['HERO_BUFF_2'], buffRes: 'guard' },
          ),
        ),
      ]),
      talent('crossed-chains', ({ p }) =>
        passive({}, { shieldReduceType: ['damagePre'], shieldReduceNum: [p(0.05)], shieldReduceTime: 3 }),
      ),
      talent('cargo-ship', ({ p }) => [every(9), buff('crate', TO.FRIEND_FRONT_ME, shield(p(0.05), 6, 'shield'))]),
      talent('muscle-up', ({ p }) => passive({ reduceHurt: p(0.05), criticalResist: p(0.1) })),
      boost('wooden-crate', 4, ({ p, n }) => ({
        skill: { triggerConditionNum: [-n(2)] },
        crate: { addAttributesNum: [p(0.03)], duration: n(0.5) },
      })),
      boost('ship-wheel', 2, ({ n }) => ({ crew: { duration: n(5) } })),
      boost('harbor-dock', 3, ({ p }) => ({ self: { shieldReduceNum: [p(0.02)] } })),
      boost('barrel', 5, ({ p }) => ({ self: { addAttributesNum: [p(0.03), p(0.1)] } })),
      boost('metal-bar', 1, ({ p, n }) => ({ hurt: { damageMultiple: [p(0.2)] }, chain: { duration: n(0.2) } })),
    ],
  },
  {
    // Sable, burglar: nobody hears her until it hurts.
    id: 204,
    row: {
      heroType: SHOOTER,
      physicsDamage: 150,
      life: 2550,
      duty: 'HERO_LABEL_5',
      attackSound: 'knife',
      bullet: 'knife',
      attackRange: 380,
      critical: 0.15,
      dodge: 0.06,
      attackSpeed: 1.3,
    },
    energy: [
      [GAIN.second, 30],
      [GAIN.normalHit, 45],
      [GAIN.kill, 200],
    ],
    talents: [
      talent('thrown-daggers', ({ p, n }) => [
        energy(),
        buff('edge', OWNER, raise({ critical: p(0.35) }, n(4), { text: ['HERO_BUFF_10'] })),
        shot('knife', { bulletNum: [n(5)], bulletHurt: [p(0.9)], bulletTimeInterval: 0.1, bulletSpeed: 1100 }),
      ]),
      talent('backstab', ({ p }) => [
        trigger(TRIGGER.ATTACK_COOL, ATTACK, [4], p(0.4)),
        shot('knife', { bulletTarget: 4, appointBulletTarget: 2, bulletHurt: [p(2.3)], bulletSpeed: 1200 }),
      ]),
      talent('lockpicks', ({ p }) => passive({ criticalHurt: p(0.5) })),
      talent('cloak-dagger', ({ p, n }) => [
        trigger(TRIGGER.BEGIN_ATTACK, IMMEDIATELY, [], p(0.2)),
        buff(
          'shade',
          OWNER,
          raise({ dodge: p(0.12), attackSpeedPre: p(0.15) }, n(4), { text: ['HERO_BUFF_13'], buffRes: 'mist' }),
        ),
      ]),
      talent('hood', ({ p }) => passive({ critical: p(0.1), broken: p(0.12) })),
      boost('skeleton-key', 2, ({ p }) => ({ shot: { bulletHurt: [p(0.6)] } })),
      boost('dagger-rose', 1, ({ p }) => ({ shot: { bulletHurt: [p(0.25)] } })),
      boost('plain-dagger', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.2)] } })),
      boost('night-vision', 4, ({ n }) => ({ shade: { duration: n(2) } })),
      boost('sacrificial-dagger', 1, ({ n }) => ({ shot: { bulletNum: [n(2)] } })),
    ],
  },
  {
    // Juniper, druid: most things pass if they are left in peace.
    id: 205,
    row: {
      heroType: STRONG,
      magicDamage: 109,
      life: 3140,
      duty: 'HERO_LABEL_3',
      attackSound: 'staff',
      physicsDamage: 0,
      attackRange: 390,
      defense: 17,
      bullet: 'leaf',
      heroStation: 3,
    },
    energy: [
      [GAIN.second, 45],
      [GAIN.hit, 15],
    ],
    talents: [
      talent('incense', () => [
        energy(),
        buff('smoke', FRIENDS_ME, cure(1, { cleanDebuff: 2, text: ['HERO_BUFF_27'] })),
      ]),
      talent('three-leaves', ({ p, n }) => [
        every(n(9)),
        buff(
          'balm',
          TO.FRIEND_HP_PER_LESS_2_ME,
          mend(p(0.4), n(5), { cureTriggerCondition: 2, cureEffectNum: [p(0.4)], cureAdd: [0.5] }),
        ),
      ]),
      talent('herbs-bundle', ({ p }) => passive({ cureEffect: p(0.15) })),
      talent('ginkgo-leaf', () => [
        trigger(TRIGGER.HAS_CONTROL_DEBUFF, IMMEDIATELY, [10]),
        buff('wake', TO.FRIENDS_HAS_CONTROL_DEBUFF, {
          duration: 0.1,
          cleanDebuff: 2,
          text: ['HERO_BUFF_27'],
          buffRes: 'heal',
        }),
      ]),
      talent('pine-tree', ({ p, n }) => [
        every(14),
        buff(
          'sap',
          TO.FRIEND_MAGIC,
          raise({ magicDamagePre: p(0.15) }, n(6), { text: ['HERO_BUFF_1'], buffRes: 'might' }),
        ),
      ]),
      boost('oak-leaf', 2, ({ p, n }) => ({ balm: { cureEffect: p(0.1), duration: n(1) } })),
      boost('oak', 5, ({ p, n }) => ({ sap: { addAttributesNum: [p(0.08)], duration: n(2) } })),
      boost('willow-tree', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.1)] } })),
      boost('forest', 4, () => ({ wake: { cureEffect: 1, cureEffectInterval: 1 } })),
      boost('tree-branch', 2, ({ p }) => ({ balm: { cureEffect: p(0.12) } })),
    ],
  },
  {
    // Vesper, astronomer: knows where the next one will land.
    id: 206,
    row: {
      heroType: MAGE,
      magicDamage: 160,
      life: 2970,
      duty: 'HERO_LABEL_1',
      attackSound: 'star',
      bullet: 'star',
      attackRange: 450,
    },
    energy: [
      [GAIN.second, 40],
      [GAIN.enemyDies, 80],
    ],
    talents: [
      talent('falling-star', ({ p, n }) => [
        energy(),
        shot('star', {
          bulletNum: [n(6)],
          bulletTarget: 4,
          appointBulletTarget: 4,
          bulletHurt: [p(0.9)],
          bulletTimeInterval: n(0.2),
          bulletSpeed: 1000,
        }),
      ]),
      talent('star-formation', () => [
        every(9),
        debuff('omen', TO.ENEMY_HP_HIGH, {
          duration: 1,
          continuedHurt: 1.5,
          text: ['HERO_DEBUFF_33'],
          buffRes: 'mark',
          debuffHanging: 1,
        }),
      ]),
      talent('spyglass', ({ p }) => passive({ critical: p(0.08) })),
      talent('moon-orbit', () => [
        trigger(TRIGGER.BEGIN_SECOND_ONCE, IMMEDIATELY, [15]),
        buff('sky', FRIENDS_ME, shield(1, 8, 'shield2')),
      ]),
      talent('astrolabe', ({ p }) => passive({ magicDamagePre: p(0.06) })),
      boost('orbital', 1, ({ p, n }) => ({ shot: { bulletNum: [n(1)], bulletHurt: [p(0.03)] } })),
      boost('star-swirl', 2, ({ p }) => ({ omen: { continuedHurt: p(0.5) } })),
      boost('sundial', 3, ({ p }) => ({
        self: { addAttributesNum: [p(0.05)] },
        opens: [buff('lens', OWNER, raise({ criticalHurt: p(0.25) }, FOREVER))],
      })),
      boost('ringed-planet', 1, ({ p, n }) => ({
        shot: { bulletHurt: [p(0.15)], bulletTimeInterval: -n(0.1) },
        opens: [debuff('dazzle', HIT, stun(n(0.5)))],
      })),
      boost('star-altar', 2, () => ({ opens: [debuff('night', TO.ENEMY_HP_HIGH, silence(2))] })),
    ],
  },
  {
    // Gunnar, northern sailor: the more they hit him, the louder he sings.
    id: 207,
    row: { heroType: WARRIOR, physicsDamage: 94, life: 2780, duty: 'HERO_LABEL_1', attackSound: 'axe', defense: 18 },
    energy: [
      [GAIN.struck, 22],
      [GAIN.hit, 25],
      [GAIN.lifeLost, 8],
    ],
    talents: [
      talent('battle-axe', ({ p }) => [
        energy(),
        hurt({ damageMultiple: [p(2.3)], damageHurtRange: AROUND }),
        debuff('gore', HIT, bleed(p(0.3), 4)),
      ]),
      talent('shouting', ({ p, n }) => [
        trigger(TRIGGER.HITED, IMMEDIATELY),
        buff(
          'fury',
          OWNER,
          raise({ damagePre: p(0.02) }, n(6), {
            layerNum: n(8),
            text: ['HERO_BUFF_1'],
            buffRes: 'rage',
            effectPile: 1,
          }),
        ),
      ]),
      talent('beard', ({ p }) => passive({ lifeRecovery: p(0.008), physicsResist: p(0.12) })),
      talent('enrage', ({ p }) => [
        { ...trigger(TRIGGER.HP_LOWER, IMMEDIATELY, [p(0.4)]), isTriggerTimes: 1 },
        buff(
          'storm',
          OWNER,
          raise({ sucking: p(0.35) }, 10, { text: ['HERO_BUFF_14'], buffRes: 'rage', proportion: 1.2 }),
        ),
      ]),
      talent('fur-boot', ({ p }) => passive({ vertigoResist: p(0.3), frostResist: p(0.3) })),
      boost('viking-shield', 4, ({ p, n }) => ({ storm: { addAttributesNum: [p(0.1)], duration: n(5) } })),
      boost('sharp-axe', 1, ({ p }) => ({ hurt: { damageMultiple: [p(0.2)] }, gore: { continuedHurt: p(0.1) } })),
      boost('viking-longhouse', 2, ({ p, n }) => ({
        fury: { addAttributesNum: [p(0.01)], duration: n(2), layerNum: n(2) },
      })),
      boost('drakkar', 1, ({ p, n }) => ({
        hurt: { damageMultiple: [p(0.2)], damageHurtRange: n(20) },
        gore: { duration: n(2) },
      })),
      boost('horned-helm', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.002), p(0.03)] } })),
    ],
  },
  {
    // Piper, rat catcher: breathes in, and somebody feels unwell.
    id: 208,
    row: {
      heroType: SHOOTER,
      physicsDamage: 143,
      life: 2830,
      duty: 'HERO_LABEL_1',
      attackSound: 'pipe',
      bullet: 'dart',
      attackRange: 430,
    },
    energy: [
      [GAIN.second, 35],
      [GAIN.hit, 35],
    ],
    talents: [
      talent('poison-gas', ({ p }) => [
        energy(),
        shot('dart', { bulletHurt: [1.2], bulletHurtRange: 200, bulletHurtRange2: 1, bulletSize: 1.8 }),
        debuff('plague', HIT, poison(p(0.4), 6)),
      ]),
      talent('dripping-blade', ({ p }) => [
        trigger(TRIGGER.ATTACK_ONCE, ATTACK, [], 1),
        shot('dart', {}),
        debuff(
          'itch',
          HIT,
          lower({ attackSpeedPre: p(0.25) }, FOREVER, { text: ['HERO_DEBUFF_5'], buffRes: 'poison', animationTime: 3 }),
        ),
      ]),
      talent('rat', ({ p, n }) => [
        trigger(TRIGGER.ENEMY_ENERGY_SKILL, IMMEDIATELY),
        debuff(
          'gag',
          TO.ENEMY_ENERGY_SKILL,
          lower({ magicDamagePre: p(0.3), physicsDamagePre: 0.3 }, n(3), { text: ['HERO_DEBUFF_1'], buffRes: 'weak' }),
        ),
      ]),
      talent('mouse', ({ p, n }) => [every(n(10)), debuff('nibble', TO.ENEMY_RANDOM, poison(p(0.25), 5))]),
      talent('chemical-drop', ({ p }) => passive({ methysisHurt: p(0.3), magicResist: p(0.12) })),
      boost('poison-cloud', 1, ({ p }) => ({ plague: { continuedHurt: p(0.12) } })),
      boost('flute', 2, ({ p }) => ({ itch: { reduceAttributeNum: [p(0.1)] } })),
      boost('snake-bite', 4, ({ p }) => ({ nibble: { continuedHurt: p(0.1) } })),
      boost('pan-flute', 3, ({ p, n }) => ({ gag: { reduceAttributeNum: [p(0.1), 0.1], duration: n(2) } })),
      boost('snake-jar', 1, ({ p, n }) => ({
        shot: { bulletHurt: [p(0.3)] },
        plague: { continuedHurt: p(0.08), duration: n(2) },
      })),
    ],
  },
  {
    // Amber, beekeeper: the bees only look small.
    id: 209,
    row: { heroType: MAGE, magicDamage: 118, life: 2730, duty: 'HERO_LABEL_6', attackSound: 'bee', bullet: 'honey' },
    energy: [
      [GAIN.second, 40],
      [GAIN.anyoneDies, 60],
    ],
    talents: [
      talent('bee', ({ n }) => [
        energy(),
        call({
          callType: [20901],
          callNum: [n(3)],
          callSustainTime: n(10),
          callInheritType: ['magicDamage', 'life'],
          callInheritNum: [0.35, 0.25],
          callPosition: 200,
        }),
      ]),
      talent('honey-jar', ({ p, n }) => [
        onAttackEvery(n(8)),
        shot('honey', { bulletHurt: [p(1)] }),
        debuff('glue', HIT, slow(p(0.5), n(3))),
      ]),
      talent('honeycomb', ({ p, n }) => [every(n(10)), buff('comb', TO.FRIEND_HP_LESS, cure(p(0.8)))]),
      talent('missile-swarm', ({ n }) => [
        trigger(TRIGGER.BEGIN_SEC_SEC, IMMEDIATELY, [n(10), n(20)]),
        call({
          callType: [20901],
          callNum: [1],
          callSustainTime: 10,
          callInheritType: ['magicDamage', 'life'],
          callInheritNum: [0.35, 0.25],
          callPosition: 200,
        }),
      ]),
      talent('flower-hat', ({ p }) => passive({ magicDamagePre: p(0.04), dodge: p(0.03) })),
      boost('beehive', 1, ({ p }) => ({ call: { callInheritNum: [p(0.03), p(0.05)] } })),
      boost('honeypot', 2, ({ p, n }) => ({ glue: { reduceAttributeNum: [p(0.1)], duration: n(1) } })),
      boost('hive-mind', 1, ({ n }) => ({ call: { callNum: [n(1)] } })),
      boost('tree-beehive', 3, ({ p }) => ({ comb: { cureEffect: p(0.5) } })),
      boost('wasp-sting', 1, ({ p, n }) => ({ call: { callInheritNum: [p(0.05), p(0.05)], callSustainTime: n(5) } })),
    ],
  },
  {
    // Ludo, drummer: nobody stays tired for long.
    id: 210,
    row: { heroType: STRONG, physicsDamage: 77, life: 3640, duty: 'HERO_LABEL_7', attackSound: 'drum' },
    energy: [
      [GAIN.second, 45],
      [GAIN.struck, 12],
      [GAIN.rest, 100],
    ],
    talents: [
      talent('drum', ({ n }) => [
        energy(),
        buff('beat', FRIENDS, {
          duration: n(5),
          restoreEnergy: n(60),
          text: ['HERO_BUFF_23'],
          buffRes: 'energy',
          sureRefresh: 1,
        }),
      ]),
      talent('metal-disc', ({ p, n }) => [
        onAttackEvery(n(8)),
        hurt({ damageMultiple: [p(1.3)], damageHurtRange: AROUND }),
      ]),
      talent('drum-kit', ({ n }) => [
        every(10),
        buff(
          'roll',
          TO.FRIEND_ENERGY_HIGHEST,
          raise({ energy: n(130) }, 0.1, { text: ['HERO_BUFF_23'], buffRes: 'energy' }),
        ),
      ]),
      talent('djembe', ({ p, n }) => [
        trigger(TRIGGER.SKILL, IMMEDIATELY, [2101]),
        buff(
          'march',
          TO.FRIEND_SHORT,
          raise({ movingSpeedPre: p(0.2), damagePre: p(0.18) }, n(6), { text: ['HERO_BUFF_1'], buffRes: 'might' }),
        ),
      ]),
      talent('clown', ({ p }) => passive({ reduceHurt: p(0.14), dodge: p(0.08) })),
      boost('gong', 2, ({ p, n }) => ({ hurt: { damageMultiple: [p(0.2)], damageHurtRange: n(20) } })),
      boost('xylophone', 3, ({ n }) => ({ roll: { addAttributesNum: [n(20)] } })),
      boost('party-popper', 4, ({ p, n }) => ({ march: { addAttributesNum: [p(0.1), p(0.06)], duration: n(2) } })),
      boost('juggler', 5, ({ p, n }) => ({
        self: { addAttributesNum: [p(0.03), p(0.02)] },
        opens: [buff('trick', OWNER, { duration: FOREVER, reduceAttackerEnergy: n(10) })],
      })),
      boost('ringing-bell', 1, ({ n }) => ({ beat: { restoreEnergy: n(5), duration: n(1) } })),
    ],
  },
  {
    // Thorn, duelist: every touch costs something.
    id: 211,
    row: {
      heroType: WARRIOR,
      physicsDamage: 91,
      life: 2690,
      duty: 'HERO_LABEL_2',
      attackSound: 'spear',
      rebound: 0.08,
      defense: 22,
      nearAttackRange: 30,
    },
    energy: [
      [GAIN.struck, 25],
      [GAIN.second, 30],
    ],
    talents: [
      talent('thorned-arrow', ({ p, n }) => [
        energy(),
        hurt({ damageMultiple: [p(2)] }),
        buff(
          'briar',
          OWNER,
          raise(
            { rebound: p(0.2), defensePre: p(0.2), resistWeight: p(0.2), reduceHurt: p(0.1), controlReduction: p(0.3) },
            n(7),
            { text: ['HERO_BUFF_15'], buffRes: 'thorns' },
          ),
        ),
      ]),
      talent('sword-hilt', ({ p, n }) => [
        trigger(TRIGGER.BEGIN, IMMEDIATELY),
        buff(
          'salute',
          OWNER,
          raise({ damagePre: p(0.1), critical: p(0.1), criticalHurt: p(0.2), dodge: p(0.05), broken: p(0.1) }, n(15), {
            text: ['HERO_BUFF_10'],
            buffRes: 'might',
          }),
        ),
      ]),
      talent('spiked-shield', ({ p }) => passive({ rebound: p(0.08) })),
      talent('thorny-tentacle', ({ p, n }) => [
        trigger(TRIGGER.ATTACK_TIME, ATTACK, [n(4)]),
        hurt({ damageMultiple: [p(1.6)] }),
        debuff(
          'prick',
          HIT,
          lower({ damagePre: p(0.1), defensePre: p(0.1), critical: p(0.1), dodge: p(0.05) }, n(4), {
            text: ['HERO_DEBUFF_1'],
            buffRes: 'weak',
          }),
        ),
      ]),
      talent('rose', ({ p }) => passive({ nearReduce: p(0.08), sucking: p(0.05) })),
      boost('spiked-wall', 1, () => ({ hurt: { resist: -1 } })),
      boost('barbed-spear', 1, ({ p }) => ({ hurt: { damageMultiple: [p(0.5)] } })),
      boost('barbed-sun', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.08)] } })),
      boost('barbed-wire', 4, ({ p, n }) => ({ hurt: { damageMultiple: [p(0.6)] }, prick: { duration: n(2) } })),
      boost('spiked-halo', 1, ({ p, n }) => ({
        hurt: { damageMultiple: [p(0.5)] },
        briar: { addAttributesNum: [p(0.05), p(0.05), p(0.05), p(0.03), p(0.05)], duration: n(2) },
        opens: [buff('bloom', OWNER, cure(p(0.5)))],
      })),
    ],
  },
];
