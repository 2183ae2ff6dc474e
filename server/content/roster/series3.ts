/*
 * Builds the array of eleven fighter records, ids 301 to 311, as data made by helper calls. Each
 * record joins base stats and energy gains to five talents and five boosts, and its first talent's
 * list opens with energy(). Talent callbacks wrap many of their numbers in the p or n they receive
 * and name the effects they create. Those names are the links: boosts key their changes by them,
 * as with 'dawn' or 'gate', and fields like subBuffId and triggerDebuffId point at them, so a
 * rename must reach every use within the fighter. callInheritType and callInheritNum pair by
 * position, and fighters order them differently.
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
  freeze,
  GAIN,
  hiddenBuff,
  hiddenDebuff,
  hurt,
  lower,
  onAttack,
  onAttackEvery,
  passive,
  raise,
  shield,
  shot,
  slow,
  stun,
  TO,
  TRIGGER,
  talent,
  trigger,
} from './make';
import { MAGE, SHOOTER, STRONG, WARRIOR } from './stats';

/**
 * Local names for the selectors used in the array below, with ENEMY_HITED shortened to HIT. In a
 * talent's list, a debuff on HIT comes after a shot or hurt entry, as 'static' follows the
 * lightning shot and 'daze' follows the shield blow; the boosts 'sun' and 'snowing' instead put
 * theirs in opens. FRIENDS and FRIENDS_ME are separate selectors and not interchangeable: 'roots'
 * uses the first, 'loam' the second, within the same fighter. These constants must stay above the
 * array, because a talent callback that ran while the array was still being built would otherwise
 * throw a ReferenceError.
 */
const { OWNER, FRIENDS_ME, FRIENDS, ENEMY_HITED: HIT } = TO;
/**
 * Second argument for the trigger calls below. ATTACK goes with ATTACK_TIME, in 'clockwork' with
 * [n(3)] and in 'crossed-sabres' with [n(4)]; the other direct trigger calls, on revival, on being
 * hit and on BEGIN_SECOND, take IMMEDIATELY. The condition list comes third, so 'snowflake-1'
 * passes an empty one to let its 1 land in the fourth place. Boosts reach conditions through
 * skill.triggerConditionNum, with negative amounts such as -n(1) in 'stopwatch', so weigh a new
 * starting count against them. 'sunrise' spreads the trigger's result into a new object to add
 * isTriggerTimes: 1, which works only while trigger returns a plain object.
 */
const { IMMEDIATELY, ATTACK } = CAST;

/** Children in every harbour want to be one of them. */
export const series3: Fighter[] = [
  {
    // Aurel, captain of the lamps: goes out once and comes back brighter.
    id: 301,
    row: {
      heroType: WARRIOR,
      physicsDamage: 100,
      life: 3010,
      duty: 'HERO_LABEL_1',
      attackSound: 'sword',
      defense: 24,
      resistWeight: 0.08,
    },
    energy: [
      [GAIN.second, 38],
      [GAIN.hit, 35],
    ],
    talents: [
      talent('sun-priest', ({ p }) => [energy(), hurt({ damageMultiple: [p(2.4)], damageHurtRange: AROUND })]),
      talent('duel', ({ p, n }) => [
        every(n(10)),
        debuff('challenge', TO.ENEMY_SYMETRIC, {
          duration: n(6),
          additionalPhysicsHurt: p(0.15),
          dodge: 0,
          sureRefresh: 1,
          text: ['HERO_DEBUFF_34'],
          buffRes: 'mark',
          debuffHanging: 1,
        }),
      ]),
      talent('sunrise', ({ p }) => [
        { ...trigger(TRIGGER.DIE_TO_REVIVE, IMMEDIATELY), isTriggerTimes: 1 },
        buff(
          'dawn',
          OWNER,
          raise({ damagePre: p(0.08) }, FOREVER, {
            rebirthLifePre: p(0.18),
            text: ['HERO_BUFF_34'],
            buffRes: 'wings',
            animationTime: 3,
          }),
        ),
      ]),
      talent('sunbeams', ({ p, n }) => [
        trigger(TRIGGER.REVIVE, IMMEDIATELY),
        buff(
          'morning',
          FRIENDS_ME,
          raise(
            {
              damagePre: p(0.08),
              defensePre: p(0.08),
              critical: p(0.05),
              criticalHurt: p(0.1),
              attackSpeedPre: p(0.06),
              heal: p(0.1),
            },
            n(12),
            { text: ['HERO_BUFF_18'], buffRes: 'bless' },
          ),
        ),
      ]),
      talent('sun-spear', ({ p }) => passive({ physicsDamagePre: p(0.05), defensePre: p(0.06) })),
      boost('sun', 1, ({ p }) => ({
        hurt: { damageMultiple: [p(0.4)] },
        opens: [debuff('scorch', HIT, burn(p(0.2), 3))],
      })),
      boost('laser-sparks', 1, ({ p }) => ({ hurt: { damageMultiple: [p(0.4)] } })),
      boost('sword-clash', 2, ({ p, n }) => ({ challenge: { additionalPhysicsHurt: p(0.05), duration: n(2) } })),
      boost('chest-armor', 5, ({ p }) => ({ self: { addAttributesNum: [p(0.05), p(0.05)] } })),
      boost('eclipse', 3, ({ p }) => ({ dawn: { addAttributesNum: [p(0.1)], rebirthLifePre: p(0.1) } })),
    ],
  },
  {
    // Nerina, storm caller: the storm knows everybody by name.
    id: 302,
    row: {
      heroType: MAGE,
      magicDamage: 166,
      life: 2960,
      duty: 'HERO_LABEL_1',
      attackSound: 'lightning',
      bullet: 'lightning',
    },
    energy: [
      [GAIN.second, 35],
      [GAIN.hit, 30],
    ],
    talents: [
      talent('lightning-branches', ({ p, n }) => [
        energy(),
        shot('lightning', {
          bulletTarget: 2,
          bulletHurt: [p(1.1)],
          bulletCatapult: n(5),
          bulletRange: 3600,
          bulletSpeed: 1400,
        }),
      ]),
      talent('lightning-tree', ({ p, n }) => [
        onAttackEvery(n(8)),
        shot('lightning', {
          bulletTarget: 8,
          bulletCatapult: 3,
          bulletHurt: [p(0.75)],
          bulletRange: 2400,
          bulletSpeed: 1300,
        }),
        debuff('static', HIT, {
          duration: n(5),
          debuffType: [8],
          text: ['HERO_DEBUFF_30'],
          buffRes: 'stun',
          sureRefresh: 1,
          dodge: 1,
        }),
      ]),
      talent('lightning-arc', ({ p }) => passive({ electricHurt: p(0.4) })),
      talent('lightning-storm', ({ p, n }) => [
        every(15),
        debuff(
          'cloud',
          TO.WORLD_POS,
          {
            duration: n(6),
            isMainBuff: 1,
            subBuffEffectType: [1],
            subBuffTarget: [2],
            subBuffId: ['wet'],
            subBuffRange: 160,
            buffRes: 'storm',
            animationTime: 9,
          },
          { at: 520 },
        ),
        hiddenDebuff('wet', { duration: 9, additionalMagicHurt: p(0.25) }),
      ]),
      talent('trident', ({ p }) => passive({ magicDamagePre: p(0.15), magicResist: p(0.1) })),
      boost('lightning-dissipation', 1, ({ p }) => ({ shot: { bulletHurt: [p(0.4)] } })),
      boost('lightning-trio', 2, ({ p, n }) => ({ shot: { bulletHurt: [p(0.3)], bulletCatapult: n(1) } })),
      boost('lightning-shield', 1, () => ({ shot: { resist: -1 } })),
      boost('lightning-helix', 5, ({ p }) => ({ self: { addAttributesNum: [p(0.1), p(0.06)] } })),
      boost('lightning-spanner', 1, ({ p, n }) => ({ shot: { bulletHurt: [p(0.3)], bulletCatapult: n(2) } })),
    ],
  },
  {
    // Falk, clockmaker: everything before the shot is patience.
    id: 303,
    row: {
      heroType: SHOOTER,
      physicsDamage: 234,
      life: 2610,
      duty: 'HERO_LABEL_5',
      attackSound: 'gun',
      bullet: 'slug',
      attackRange: 560,
      bulletSpeed: 1400,
      attackSpeed: 2.4,
    },
    energy: [
      [GAIN.second, 40],
      [GAIN.normalHit, 40],
    ],
    talents: [
      talent('rifle', ({ p }) => [
        energy(),
        shot('slug', {
          bulletTarget: 4,
          appointBulletTarget: 6,
          bulletHurt: [p(3)],
          bonusDamageTarget: 4,
          bonusDamageType: 4,
          bonusDamageNum: [p(0.08)],
          lossLifeLimit: 3,
          bulletSpeed: 1600,
          bulletSize: 1.8,
        }),
      ]),
      talent('clockwork', ({ p, n }) => [
        trigger(TRIGGER.ATTACK_TIME, ATTACK, [n(3)]),
        shot('slug', { bulletHurt: [p(1.7)], bulletSpeed: 1500 }),
      ]),
      talent('bolt-eye', ({ p }) => passive({ remoteHurt: p(0.18) })),
      talent('pocket-watch', ({ p }) =>
        passive({ attackSpeedPre: p(0.1) }, { buffType: 1, buffTypeNum: [p(0.5)], buffAdditionNum: [p(0.2)] }),
      ),
      talent('gears', ({ p }) => passive({ critical: p(0.1), broken: p(0.12) })),
      boost('bullets', 1, () => ({ shot: { dodge: -1, resist: -1 } })),
      boost('stopwatch', 2, ({ p, n }) => ({
        skill: { triggerConditionNum: [-n(1)] },
        shot: { bulletHurt: [p(0.2)] },
      })),
      boost('spyglass', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.08)] } })),
      boost('big-gear', 1, ({ p }) => ({ shot: { bulletHurt: [p(0.8)] } })),
      boost('cog', 4, ({ p }) => ({ self: { addAttributesNum: [p(0.08)] } })),
    ],
  },
  {
    // Mother Moss: what grows on a stone may as well get up.
    id: 304,
    row: {
      heroType: STRONG,
      magicDamage: 76,
      life: 3000,
      duty: 'HERO_LABEL_6',
      attackSound: 'staff',
      physicsDamage: 0,
      attackRange: 360,
      defense: 20,
      bullet: 'leaf',
      heroStation: 3,
    },
    energy: [
      [GAIN.second, 40],
      [GAIN.friendDies, 150],
    ],
    talents: [
      talent('rock-golem', ({ p, n }) => [
        energy(),
        call({
          callType: [30401],
          callNum: [1],
          callSustainTime: n(20),
          callInheritType: ['life', 'magicDamage'],
          callInheritNum: [p(0.8), p(0.6)],
          callPosition: 260,
        }),
      ]),
      talent('high-grass', ({ p, n }) => [every(n(8)), buff('moss', TO.FRIEND_FRONT, shield(p(1.8), n(6), 'shield2'))]),
      talent('tree-face', ({ p }) => passive({ cureEffect: p(0.25), reduceHurt: p(0.15) })),
      talent('mushroom-gills', ({ p, n }) => [
        every(n(14)),
        shot('leaf', { bulletTarget: 6, bulletHurt: [p(0.8)], bulletHurt1: [p(1.2)], bulletRange: 1600 }),
        debuff('spores', HIT, slow(p(0.3), n(4))),
      ]),
      talent('tree-growth', ({ p }) => passive({ lifeRecovery: p(0.01), heal: p(0.3) })),
      boost('stone-bust', 1, () => ({
        opens: [buff('roots', FRIENDS, { duration: 0.1, cleanDebuff: 2, text: ['HERO_BUFF_27'] })],
      })),
      boost('super-mushroom', 2, ({ p }) => ({ moss: { addAttributesNum: [p(1)] } })),
      boost('fern', 4, ({ p }) => ({ shot: { bulletHurt: [p(0.5)], bulletHurt1: [p(0.5)] } })),
      boost('stone-stack', 1, ({ p }) => ({ call: { callInheritNum: [p(0.5), p(0.5)] } })),
      boost('tree-roots', 1, () => ({ opens: [buff('loam', FRIENDS_ME, shield(1, 6, 'shield2'))] })),
    ],
  },
  {
    // Ember, fire dancer: the last step is the loud one.
    id: 305,
    row: { heroType: MAGE, magicDamage: 163, life: 2440, duty: 'HERO_LABEL_5', attackSound: 'fire', bullet: 'flame' },
    energy: [
      [GAIN.second, 35],
      [GAIN.hit, 35],
    ],
    talents: [
      talent('fire-bowl', ({ p }) => [
        energy(),
        shot('flame', { bulletHurt: [p(1.7)], bulletHurtRange: 170, bulletHurtRange2: 1, bulletSize: 2 }),
        debuff('fuse', HIT, { ...burn(p(0.3), 4), debuffDisappear: 1, triggerDebuffId: ['bang'] }),
        hiddenDebuff('bang', { duration: 0.1, continuedHurt: 1.6, skillRange: 0, buffRes: 'fuse' }),
      ]),
      talent('flame-spin', ({ p, n }) => [
        onAttack(p(0.25)),
        shot('flame', { bulletHurt: [1] }),
        debuff('spark', HIT, burn(0.2, n(4))),
      ]),
      talent('flame', ({ p }) => passive({ burnHurt: p(0.6) })),
      talent('fire-dash', ({ p, n }) => [
        every(n(12)),
        debuff('heat', TO.ENEMY_FRONT, {
          duration: 4,
          skillTimeInterval: 1,
          continuedHurt: p(0.6),
          addDamageCondition: 1,
          addDamageConditionNum: ['fuse', 'spark'],
          addDamageNum: p(0.1),
          buffRes: 'burn',
          sureRefresh: 1,
        }),
      ]),
      talent('flaming-claw', ({ p }) => passive({ critical: p(0.12), magicResist: p(0.12) })),
      boost('fire-wave', 4, ({ p, n }) => ({ heat: { continuedHurt: p(0.1), duration: n(2) } })),
      boost('burning-passion', 1, () => ({ shot: { dodge: -1 }, fuse: { dodge: -1 } })),
      boost('fire-punch', 1, ({ p }) => ({ shot: { bulletHurt: [p(0.9)] }, bang: { continuedHurt: p(0.4) } })),
      boost('dragon-breath', 2, ({ p, n }) => ({ skill: { triggerWeight: p(0.1) }, spark: { duration: n(1) } })),
      boost('explosion-rays', 1, ({ p }) => ({ fuse: { continuedHurt: p(0.1) }, bang: { continuedHurt: p(0.8) } })),
    ],
  },
  {
    // Kestrel, falconer: one of them always sees you.
    id: 306,
    row: {
      heroType: SHOOTER,
      physicsDamage: 124,
      life: 2710,
      duty: 'HERO_LABEL_6',
      attackSound: 'bow',
      bullet: 'arrow',
      attackRange: 480,
    },
    energy: [
      [GAIN.second, 35],
      [GAIN.normalHit, 45],
    ],
    talents: [
      talent('hawk-emblem', ({ p, n }) => [
        energy(),
        call({
          callType: [30601],
          callNum: [1],
          callSustainTime: n(15),
          callInheritType: ['physicsDamage', 'life'],
          callInheritNum: [p(0.55), p(0.35)],
          callPosition: 300,
          callPosition1: 2,
        }),
      ]),
      talent('feathered-wing', ({ p, n }) => [
        onAttackEvery(n(7)),
        shot('feather', { bulletTarget: 4, appointBulletTarget: 2, bulletHurt: [p(1.3)], bulletSpeed: 1200 }),
        debuff('peck', HIT, bleed(p(0.15), 4)),
      ]),
      talent('feather', ({ p }) => passive({ physicsDamagePre: p(0.15), attackSpeedPre: p(0.08) })),
      talent('eagle-head', ({ p, n }) => [
        every(n(12)),
        buff(
          'wind',
          TO.FRIEND_LONG,
          raise({ attackSpeedPre: p(0.2), critical: p(0.1) }, n(6), { text: ['HERO_BUFF_5'], buffRes: 'haste' }),
        ),
      ]),
      talent('bird-claw', ({ p }) => passive({ critical: p(0.06), criticalHurt: p(0.2) })),
      boost('owl', 2, ({ p }) => ({ shot: { bulletHurt: [p(0.4)] } })),
      boost('nest-birds', 1, ({ p }) => ({ call: { callInheritNum: [p(0.2), p(0.2)] } })),
      boost('bird-mask', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.05)] } })),
      boost('two-feathers', 4, ({ p, n }) => ({ wind: { addAttributesNum: [p(0.08)], duration: n(3) } })),
      boost('bird-cage', 1, ({ n }) => ({ call: { callSustainTime: n(10) } })),
    ],
  },
  {
    // Bulwark: stands in the gate, and the gate stands with him.
    id: 307,
    row: {
      heroType: STRONG,
      physicsDamage: 67,
      life: 3200,
      duty: 'HERO_LABEL_2',
      attackSound: 'blunt',
      defense: 25,
      movingSpeed: 130,
      repelResist: 0.4,
    },
    energy: [
      [GAIN.struck, 16],
      [GAIN.lifeLost, 6],
      [GAIN.second, 20],
    ],
    talents: [
      talent('closed-doors', ({ p, n }) => [
        energy(),
        buff('gate', FRIENDS_ME, {
          ...raise({ reduceHurt: p(0.12) }, n(6), { text: ['HERO_BUFF_30'], buffRes: 'guard' }),
          hurtChangeLife: p(0.12),
          hurtChangeLifeLimit: p(0.15),
        }),
      ]),
      talent('shield-bash', ({ p, n }) => [
        onAttackEvery(n(10)),
        hurt({ damageMultiple: [p(1.2)], damageRepel: 3 }),
        debuff('daze', HIT, stun(n(0.8))),
      ]),
      talent('stone-tower', ({ p }) => passive({ defensePre: p(0.1) })),
      talent('surrounded-shield', ({ p }) => [
        trigger(TRIGGER.BEGIN_REVIVE, IMMEDIATELY),
        buff('lee', OWNER, {
          duration: FOREVER,
          isMainBuff: 1,
          subBuffEffectType: [1],
          subBuffTarget: [1],
          subBuffId: ['shelter'],
          subBuffRange: 200,
          buffRes: 'sun',
          animationTime: FOREVER,
        }),
        hiddenBuff('shelter', { ...raise({ reduceHurt: p(0.03), remoteReduce: p(0.05) }, FOREVER), sureRefresh: 0 }),
      ]),
      talent('castle', ({ p }) => passive({ resistWeight: p(0.1), resistDamage: p(0.1) })),
      boost('iron-hulled-warship', 1, ({ p, n }) => ({ gate: { addAttributesNum: [p(0.05)], duration: n(2) } })),
      boost('shield-impact', 2, ({ p }) => ({ hurt: { damageMultiple: [p(0.4)] } })),
      boost('heavy-helm', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.1)] } })),
      boost('drawbridge', 4, ({ p }) => ({ shelter: { addAttributesNum: [p(0.02), 0] } })),
      boost('castle-ruins', 1, ({ p }) => ({ gate: { hurtChangeLife: p(0.1) } })),
    ],
  },
  {
    // Shiver: three cold breaths and you stand still.
    id: 308,
    row: { heroType: MAGE, magicDamage: 145, life: 2900, duty: 'HERO_LABEL_4', attackSound: 'ice', bullet: 'ice' },
    energy: [
      [GAIN.second, 35],
      [GAIN.hit, 35],
    ],
    talents: [
      talent('ice-bomb', ({ p, n }) => [
        energy(),
        shot('ice', { bulletHurt: [p(2)], bulletHurtRange: 170, bulletHurtRange2: 1, bulletSize: 2.2 }),
        debuff('rime', HIT, freeze(n(2))),
      ]),
      talent('frozen-arrow', ({ p, n }) => [
        { ...onAttack(0.5), talentAnimation: '' },
        shot('ice', { bulletHurt: [p(0.4)] }),
        debuff('chill', HIT, { ...slow(0.1, 6), layerNum: 3, triggerDebuffStorey: 3, triggerDebuffId: ['ice'] }),
        hiddenDebuff('ice', freeze(n(1.5))),
      ]),
      talent('ice-cube', ({ p }) => passive({ magicHurt: p(0.2) })),
      talent('snowflake-1', ({ p, n }) => [
        trigger(TRIGGER.HITED, IMMEDIATELY, [], 1),
        buff('frost', OWNER, {
          duration: n(3),
          shieldReduceType: ['attackSpeedPre'],
          shieldReduceNum: [p(0.25)],
          shieldReduceTime: 3,
          sureRefresh: 1,
        }),
      ]),
      talent('cold-heart', ({ p }) => passive({ frostResist: p(0.8) })),
      boost('icicles-aura', 1, ({ p, n }) => ({ shot: { bulletHurt: [p(0.5)] }, rime: { duration: n(0.5) } })),
      boost('ice-spear', 2, ({ p }) => ({ shot: { bulletHurt: [p(0.3)] } })),
      boost('frozen-orb', 1, ({ p, n }) => ({ shot: { bulletHurt: [p(0.3)], bulletHurtRange: n(40) } })),
      boost('ice-golem', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.06)] } })),
      boost('snowing', 1, ({ p, n }) => ({
        shot: { bulletHurt: [p(0.4)] },
        rime: { duration: n(0.5) },
        opens: [debuff('thaw', HIT, slow(p(0.4), 5))],
      })),
    ],
  },
  {
    // Maro, corsair: takes what he needs, life included.
    id: 309,
    row: {
      heroType: WARRIOR,
      physicsDamage: 101,
      life: 3130,
      duty: 'HERO_LABEL_1',
      attackSound: 'blade',
      sucking: 0.1,
      defense: 18,
      movingSpeed: 190,
    },
    energy: [
      [GAIN.second, 30],
      [GAIN.hit, 30],
      [GAIN.killBy3091, 350],
    ],
    talents: [
      talent('pirate-captain', ({ p }) => [
        energy(),
        hurt({ damageMultiple: [p(2.4)] }),
        buff('plunder', OWNER, raise({ sucking: p(0.3) }, 6, { text: ['HERO_BUFF_14'], buffRes: 'rage' })),
      ]),
      talent('crossed-sabres', ({ p, n }) => [
        trigger(TRIGGER.ATTACK_TIME, ATTACK, [n(4)]),
        hurt({ damageMultiple: [p(1.5)], damageMultiple1: [0.2] }),
      ]),
      talent('spade-skull', ({ p }) => passive({ sucking: p(0.1) })),
      talent('pirate-hook', ({ p, n }) => [
        every(n(12)),
        debuff('loot', TO.ENEMY_DEFENSE_HIGHEST, {
          ...lower({ defensePre: p(0.2) }, n(6), { text: ['HERO_DEBUFF_2'], buffRes: 'crack', dodge: 0 }),
          transferAttribute: 1,
          transferAttributeLimit: 0.5,
          transferAttributeTime: 6,
        }),
      ]),
      talent('treasure-map', ({ p }) => passive({ physicsDamagePre: p(0.12), critical: p(0.06) })),
      boost('pirate-flag', 4, ({ p, n }) => ({
        skill: { triggerConditionNum: [-n(2)] },
        loot: { reduceAttributeNum: [p(0.1)], duration: n(2), transferAttributeTime: 2 },
      })),
      boost('brandy-bottle', 2, ({ p, n }) => ({
        skill: { triggerConditionNum: [-n(1)] },
        hurt: { damageMultiple: [p(0.2)] },
      })),
      boost('sailboat', 1, ({ p, n }) => ({
        hurt: { damageMultiple: [p(0.4)] },
        plunder: { addAttributesNum: [p(0.1)], duration: n(2) },
      })),
      boost('coins', 5, ({ p }) => ({ self: { addAttributesNum: [p(0.05), p(0.03)] } })),
      boost('locked-chest', 3, ({ p }) => ({ self: { addAttributesNum: [p(0.05)] } })),
    ],
  },
  {
    // Tick, tinkerer: most of it works.
    id: 310,
    row: {
      heroType: SHOOTER,
      physicsDamage: 145,
      life: 2980,
      duty: 'HERO_LABEL_6',
      attackSound: 'bomb',
      bullet: 'bomb',
      attackRange: 400,
      bulletSpeed: 700,
    },
    energy: [
      [GAIN.second, 40],
      [GAIN.enemyDies, 80],
    ],
    talents: [
      talent('sentry-gun', ({ p, n }) => [
        energy(),
        call({
          callType: [31001],
          callNum: [1],
          callSustainTime: n(13),
          callInheritType: ['physicsDamage', 'life'],
          callInheritNum: [p(0.45), 0.35],
          callPosition: 180,
        }),
      ]),
      talent('time-bomb', ({ p, n }) => [
        onAttackEvery(n(8)),
        shot('bomb', { bulletHurt: [p(1.2)], bulletHurtRange: n(110), bulletHurtRange1: [0.6], bulletSize: 1.5 }),
      ]),
      talent('gear-hammer', ({ p }) => passive({ physicsHurt: p(0.1) })),
      talent('barrel', ({ n }) => [
        trigger(TRIGGER.BEGIN_SECOND, IMMEDIATELY, [n(20)]),
        call({
          callType: [31002],
          callNum: [1],
          callSustainTime: n(5),
          callInheritType: ['physicsDamage', 'life'],
          callInheritNum: [0.25, 0.1],
          callPosition: -1,
        }),
      ]),
      talent('steampunk-goggles', ({ p }) => passive({ critical: p(0.04), attackSpeedPre: p(0.04) })),
      boost('rolling-bomb', 2, ({ p }) => ({ shot: { bulletHurt: [p(0.2)] } })),
      boost('oil-can', 1, ({ p, n }) => ({
        call: { callInheritNum: [p(0.03), p(0.1)], callSustainTime: n(1) },
        opens: [
          buff('oil', OWNER, raise({ attackSpeedPre: p(0.1) }, n(8), { text: ['HERO_BUFF_5'], buffRes: 'haste' })),
        ],
      })),
      boost('dynamite', 2, ({ p, n }) => ({ shot: { bulletHurt: [p(0.15)], bulletHurtRange: n(40) } })),
      boost('spanner', 5, ({ p }) => ({
        self: { addAttributesNum: [p(0.04), p(0.06)] },
        opens: [buff('luck', OWNER, raise({ criticalHurt: p(0.2) }, FOREVER))],
      })),
      boost('robot-golem', 1, ({ p, n }) => ({ call: { callInheritNum: [p(0.03), 0], callSustainTime: n(2) } })),
    ],
  },
  {
    // Selka, moon harpist: nobody sleeps through her song.
    id: 311,
    row: {
      heroType: STRONG,
      magicDamage: 116,
      life: 3200,
      duty: 'HERO_LABEL_3',
      attackSound: 'lute',
      physicsDamage: 0,
      attackRange: 400,
      defense: 17,
      bullet: 'moon',
      heroStation: 3,
    },
    energy: [
      [GAIN.second, 45],
      [GAIN.friendDies, 120],
    ],
    talents: [
      talent('moon-claws', ({ p, n }) => [
        energy(),
        buff('halo', FRIENDS_ME, {
          ...shield(p(3), n(8), 'shield2'),
          treatmentTransform: 1,
          convertProportion: p(0.5),
          cureEffectInterval: 1,
          cureEffect: p(0.15),
        }),
      ]),
      talent('harp', ({ p, n }) => [
        every(n(9)),
        buff(
          'wake',
          TO.FRIENDS_NO_SUMMON,
          raise({ energy: n(40) }, 0.1, { cleanDebuff: 2, text: ['HERO_BUFF_23'], buffRes: 'energy' }),
        ),
        buff('lull', TO.FRIEND_HP_PER_LESS_ME, cure(p(1.2))),
      ]),
      talent('moon', ({ p }) => passive({ heal: p(0.35) })),
      talent('night-sky', ({ p, n }) => [
        onAttackEvery(n(10)),
        shot('moon', { bulletTarget: 8, bulletCatapult: 3, bulletHurt: [p(0.8)], bulletRange: 2400 }),
        debuff('doze', HIT, lower({ attackSpeedPre: p(0.2) }, 4, { text: ['HERO_DEBUFF_5'], buffRes: 'slow' })),
      ]),
      talent('moon-bats', ({ p }) => passive({ cureEffect: p(0.18), reduceHurt: p(0.08) })),
      boost('crescent-blade', 4, ({ p }) => ({
        shot: { bulletHurt: [p(0.3)] },
        doze: { reduceAttributeNum: [p(0.1)] },
      })),
      boost('lunar-wand', 1, ({ p }) => ({ halo: { addAttributesNum: [p(1)] } })),
      boost('lyre', 2, ({ p, n }) => ({ wake: { addAttributesNum: [n(20)] }, lull: { cureEffect: p(0.4) } })),
      boost('evil-moon', 1, ({ p, n }) => ({
        halo: { addAttributesNum: [p(0.5)], duration: n(2), convertProportion: p(0.2), cureEffect: p(0.05) },
      })),
      boost('moon-orbit', 5, ({ p }) => ({ self: { addAttributesNum: [p(0.08), p(0.04)] } })),
    ],
  },
];
