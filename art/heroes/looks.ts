/*
 * Describes heroes as plain data: colours, names of drawn parts and a weapon for each id. Nothing
 * is drawn here; makeHero takes one entry and hands the face to drawHead, the clothes to drawTorso
 * and the weapon's name to the weapons table. Optional fields are left out where a default will
 * do, and those defaults are filled in when the hero is dressed, not in the table. The ids are
 * written as numbers but are string keys, so looks['101'] finds the first entry, and an id without
 * an entry gives undefined.
 */
import type { Clothes } from './body';
import type { Face } from './head';
import type { WeaponName } from './weapons';

/** How one hero looks: everything that pictures and skeletons of heroes are made from. */
export interface Look {
  /**
   * Names of hair, brows, eyes and mouth are strings because of their leading zeros: '02' as a
   * number would lose one. Hair may be null, as for 109 and 307, and eyes are often left to
   * drawHead. The skin colour set here also reaches the hands unless they have their own. In a
   * second form the face is replaced as a whole, which is why 402 repeats its hair colour and
   * mouth there instead of giving only what differs.
   */
  face: Face;
  /**
   * The cloth colour also covers the sleeves unless those are given, and the trim goes to the
   * sleeves as well as the torso. The looks with a vest set their sleeves to the trim colour, so
   * the arms stand out from the vest: 105 has blue '#2f6db5' cloth and '#7fa9d9' for both trim and
   * sleeves. Extras are pairs of a name and a colour. Like the face, clothes in a second form
   * replace the first ones entirely, extras included.
   */
  clothes: Clothes;
  /**
   * Colour of the cape. Without it no cape is drawn and its slot stays empty, though the slot
   * itself is there for every hero. A second form that doesn't mention the cape keeps the one from
   * the first.
   */
  cape?: string;
  /** Colours that follow clothes and skin unless they are given. */
  sleeves?: string;
  /**
   * Needed only where hands should differ from the face. In its second form 402 has a face of
   * '#8f5d36' but darker hands of '#6a4024'; without this field they would take the face's colour,
   * and without a face colour the fair default.
   */
  hands?: string;
  /**
   * Left out, both legs get the violet '#4a3d5e' set in dress. One colour serves both sides, and
   * it does not follow the clothes, so changing the cloth leaves the legs as they were.
   */
  legs?: string;
  /**
   * Left out, these are the brown '#5d4030' from dress. Like the legs they are independent of the
   * clothes; 402 gives both for its second form so that the whole body changes colour together.
   */
  boots?: string;
  /**
   * The one choice here that reaches beyond looks. Its entry in the weapons table gives the way,
   * and with it the resting pose and each blow, and the length that places the tip, the touch
   * outline and the streak. Changing it can therefore change how a hero moves. It can't differ in
   * the second form, as bones and animations are built once for both. The item below uses the same
   * names but adds only a picture: 112 holds two sickles and moves by the first.
   */
  weapon: WeaponName;
  /** In the other hand. */
  item?: WeaponName;
  /** Whole figure; 1 is a grown-up of the Lantern Coast. */
  size?: number;
  /** What changes when the hero transforms. */
  second?: Partial<Omit<Look, 'weapon' | 'second' | 'size'>>;
}

/**
 * Skin tones used by name in the table, for faces that don't keep the fair default of drawHead.
 * They have to stand above looks, which reads them as soon as the module loads. A change here
 * recolours the face of each hero that uses the tone, and the hands too where none are given, as
 * for 105. Paler tones that only a few heroes have, such as '#f0dcd4', are written out in their
 * entries.
 */
const tan = '#e0ac80';
/**
 * Shared by 210, 305, 309 and 401. None of them gives hands, so this is also the colour of theirs.
 */
const brown = '#b0734a';
/**
 * Used by 410 alone, and for both face and hands, as that look names no hand colour.
 */
const dark = '#80502f';

/** By hero id. */
export const looks: Record<string, Look> = {
  // Tobin, gate guard
  101: {
    face: { hair: 'short16', hairColor: '#d23a2e', brows: '01', eyes: '24', mouth: '02' },
    clothes: { wears: 'tunic', cloth: '#cf3b32', trim: '#f2b63c' },
    cape: '#8f2530',
    weapon: 'sword',
  },
  // Marla, baker
  102: {
    face: { hair: 'long10', hairColor: '#8a5a34', brows: '10', mouth: '02', features: 'blush' },
    clothes: { wears: 'apron', cloth: '#c9822e', trim: '#fff1d2' },
    weapon: 'rollingPin',
    item: 'roundShield',
    size: 1.04,
  },
  // Fenn, forester
  103: {
    face: { hair: 'short04', hairColor: '#3a3540', brows: '10', mouth: '22' },
    clothes: { wears: 'tunic', cloth: '#2f9b5c', trim: '#d9a441' },
    cape: '#1f6a45',
    weapon: 'bow',
  },
  // Iris, garden mage
  104: {
    face: { hair: 'long08', hairColor: '#7cc4f5', brows: '12', mouth: '23', features: 'blush' },
    clothes: { wears: 'dress', cloth: '#e06fb0', trim: '#ffe08a' },
    weapon: 'crystalWand',
  },
  // Odo, smith
  105: {
    face: { hair: 'short11', hairColor: '#e9ebf2', brows: '04', mouth: '26', skin: tan },
    clothes: { wears: 'vest', cloth: '#2f6db5', trim: '#7fa9d9' },
    sleeves: '#7fa9d9',
    weapon: 'hammer',
    size: 1.06,
  },
  // Wilda, hedge witch
  106: {
    face: { hair: 'long20', hairColor: '#f2cf6b', brows: '10', mouth: '06' },
    clothes: { wears: 'robe', cloth: '#6a45c4', trim: '#f2b63c' },
    cape: '#3f2a80',
    weapon: 'curledStaff',
  },
  // Pike, harpooner
  107: {
    face: {
      hair: 'short13',
      hairColor: '#a9adb8',
      brows: '13',
      mouth: '09',
      skin: tan,
      wears: [
        ['beard', '#b4b8c3'],
        ['cap', '#24595e', '#3f8f94'],
      ],
    },
    clothes: { wears: 'coat', cloth: '#258a8c', trim: '#e8dcc0' },
    weapon: 'harpoon',
  },
  // Greta, cook
  108: {
    face: { hair: 'long14', hairColor: '#d4552a', brows: '11', mouth: '25', features: 'freckles' },
    clothes: { wears: 'apron', cloth: '#5a9bd0', trim: '#ffffff' },
    weapon: 'ladle',
    size: 1.03,
  },
  // Rook, the wall
  109: {
    face: { hair: null, hairColor: '#555555', brows: '04', mouth: '09' },
    clothes: { wears: 'armour', cloth: '#a9b4c6', trim: '#5d6b85', extras: [['pauldrons', '#a9b4c6']] },
    weapon: 'towerShield',
    size: 1.1,
  },
  // Sorrel, hunter
  110: {
    face: { hair: 'long19', hairColor: '#a5452a', brows: '02', mouth: '02' },
    clothes: { wears: 'vest', cloth: '#7a4b2c', trim: '#d9c39a' },
    sleeves: '#d9c39a',
    weapon: 'crossbow',
  },
  // Basil, lamplighter
  111: {
    face: { hair: 'short03', hairColor: '#6e4529', brows: '08', mouth: '25', glasses: '04', skin: tan },
    clothes: { wears: 'robe', cloth: '#ec8431', trim: '#ffe08a' },
    weapon: 'lantern',
    second: { clothes: { wears: 'robe', cloth: '#c2366b', trim: '#ffd35c' } },
  },
  // Nettle, reaper
  112: {
    face: { hair: 'long21', hairColor: '#4fae54', brows: '02', mouth: '10' },
    clothes: { wears: 'tunic', cloth: '#24583a', trim: '#a8d860' },
    weapon: 'sickle',
    item: 'sickle',
  },
  // Cobb, farmer
  113: {
    face: {
      hair: 'short01',
      hairColor: '#8c6a3a',
      brows: '15',
      mouth: '25',
      features: 'freckles',
      skin: tan,
      wears: [['strawHat', '#f0cf74', '#c8483a']],
    },
    clothes: { wears: 'vest', cloth: '#4a74a8', trim: '#f5cb4a' },
    sleeves: '#f5cb4a',
    weapon: 'club',
    size: 1.05,
  },
  // Linnet, singer
  114: {
    face: { hair: 'long24', hairColor: '#f49ac1', brows: '12', mouth: '27', features: 'blush' },
    clothes: { wears: 'dress', cloth: '#b48ae0', trim: '#ffe6f4' },
    weapon: 'lute',
  },
  // Inka, scribe
  115: {
    face: { hair: 'long12', hairColor: '#2e2a3a', brows: '10', mouth: '04', glasses: '02', features: 'birthmark' },
    clothes: { wears: 'robe', cloth: '#2b4680', trim: '#e9e2cc' },
    weapon: 'pen',
  },
  // Dash, courier
  116: {
    face: { hair: 'short09', hairColor: '#f0d070', brows: '08', eyes: '23', mouth: '26', features: 'freckles' },
    clothes: { wears: 'tunic', cloth: '#4fb3ec', trim: '#ffffff', extras: [['scarf', '#ff8a4a']] },
    weapon: 'sling',
    size: 0.93,
  },
  // Harrow, knight of the old lighthouse
  201: {
    face: { hair: 'long04', hairColor: '#3b2f3f', brows: '02', mouth: '09' },
    clothes: { wears: 'armour', cloth: '#767f95', trim: '#7a2130', extras: [['pauldrons', '#767f95']] },
    cape: '#b3202f',
    weapon: 'greatsword',
    size: 1.07,
  },
  // Coralie, tide mage
  202: {
    face: { hair: 'long09', hairColor: '#ff7f6a', brows: '12', mouth: '06' },
    clothes: { wears: 'dress', cloth: '#2fb39a', trim: '#d8fff0', extras: [['beads', '#fff4e8']] },
    weapon: 'coralStaff',
  },
  // Brock, docker
  203: {
    face: { hair: 'short10', hairColor: '#2f2a34', brows: '04', mouth: '25', skin: tan, wears: [['beard', '#37313d']] },
    clothes: { wears: 'coat', cloth: '#27406e', trim: '#f0f0f0' },
    weapon: 'anchor',
    size: 1.12,
  },
  // Sable, burglar
  204: {
    face: { hair: 'short06', hairColor: '#4a4260', brows: '02', mouth: '10', wears: [['hood', '#332c44', '#7a55b8']] },
    clothes: { wears: 'tunic', cloth: '#6b46a8', trim: '#332c44', extras: [['scarf', '#332c44']] },
    cape: '#332c44',
    weapon: 'knives',
    item: 'knives',
  },
  // Juniper, druid
  205: {
    face: { hair: 'long16', hairColor: '#5fae5a', brows: '12', mouth: '02', features: 'freckles', skin: tan },
    clothes: { wears: 'dress', cloth: '#7b8f3e', trim: '#e4d49a', extras: [['flower', '#ffffff']] },
    weapon: 'censer',
  },
  // Vesper, astronomer
  206: {
    face: {
      hair: 'long07',
      hairColor: '#2f4a9c',
      brows: '10',
      mouth: '04',
      wears: [['circlet', '#f2c14e', '#8ff0ff']],
    },
    clothes: { wears: 'robe', cloth: '#2a2c66', trim: '#f2c14e' },
    cape: '#1d1e48',
    weapon: 'starGlobe',
  },
  // Gunnar, northern sailor
  207: {
    face: {
      hair: 'short14',
      hairColor: '#e0782c',
      brows: '04',
      mouth: '15',
      wears: [
        ['beard', '#e88534'],
        ['horns', '#f2e6cc'],
      ],
    },
    clothes: { wears: 'furs', cloth: '#9a6a42', trim: '#5a3a26', extras: [['fur', '#d8c4a4']] },
    weapon: 'axe',
    size: 1.12,
  },
  // Piper, rat catcher
  208: {
    face: {
      hair: 'short02',
      hairColor: '#9a6b3a',
      brows: '08',
      mouth: '17',
      features: 'freckles',
      wears: [['stripedCap', '#f4f0dc', '#8cc63f']],
    },
    clothes: { wears: 'tunic', cloth: '#a6d44a', trim: '#5a7a2a' },
    weapon: 'blowpipe',
    size: 0.95,
  },
  // Amber, beekeeper
  209: {
    face: { hair: 'long13', hairColor: '#f2b233', brows: '12', mouth: '25', features: 'blush', skin: tan },
    clothes: { wears: 'dress', cloth: '#ffd23c', trim: '#4a3a2a' },
    weapon: 'honeyDipper',
  },
  // Ludo, drummer
  210: {
    face: { hair: 'short17', hairColor: '#4a3324', brows: '15', mouth: '26', features: 'blush', skin: brown },
    clothes: { wears: 'vest', cloth: '#d23b3b', trim: '#ffffff' },
    sleeves: '#ffffff',
    weapon: 'drum',
    size: 1.05,
  },
  // Thorn, duelist
  211: {
    face: { hair: 'long25', hairColor: '#4a2436', brows: '02', mouth: '06', wears: [['rose', '#e8305a']] },
    clothes: { wears: 'coat', cloth: '#b02a63', trim: '#ffdfe8' },
    weapon: 'spear',
  },
  // Aurel, captain of the lamps
  301: {
    face: { hair: 'short07', hairColor: '#f7c945', brows: '13', mouth: '02' },
    clothes: {
      wears: 'armour',
      cloth: '#fbf3df',
      trim: '#e0a52e',
      extras: [
        ['pauldrons', '#f2c14e'],
        ['emblem', '#f2a02e'],
      ],
    },
    cape: '#f5f0e4',
    weapon: 'sunBlade',
    size: 1.06,
  },
  // Nerina, storm caller
  302: {
    face: {
      hair: 'long05',
      hairColor: '#cfeaf8',
      brows: '02',
      mouth: '04',
      wears: [['circlet', '#6fb8d8', '#6fe0ff']],
    },
    clothes: { wears: 'robe', cloth: '#2aa7c9', trim: '#e4faff' },
    cape: '#1c6f96',
    weapon: 'tridentOrb',
  },
  // Falk, clockmaker
  303: {
    face: {
      hair: 'short05',
      hairColor: '#b9bcc4',
      brows: '13',
      mouth: '10',
      features: 'mustache',
      wears: [['goggles', '#c9963a', '#8fd8e0']],
    },
    clothes: { wears: 'coat', cloth: '#7d5636', trim: '#efe2c4' },
    weapon: 'rifle',
  },
  // Mother Moss
  304: {
    face: { hair: 'long11', hairColor: '#cfe0b8', brows: '14', mouth: '02', glasses: '04' },
    clothes: { wears: 'robe', cloth: '#6b8a3f', trim: '#c9b37a', extras: [['fur', '#8aa84f']] },
    cape: '#4a6a34',
    weapon: 'gnarledStaff',
    size: 0.97,
  },
  // Ember, fire dancer
  305: {
    face: { hair: 'long15', hairColor: '#ff5a2a', brows: '02', mouth: '27', skin: brown },
    clothes: { wears: 'dress', cloth: '#35293a', trim: '#ff9a2e', extras: [['beads', '#ffd24a']] },
    weapon: 'flameBowl',
  },
  // Kestrel, falconer
  306: {
    face: {
      hair: 'long02',
      hairColor: '#8a5630',
      brows: '02',
      mouth: '02',
      skin: tan,
      wears: [['feathers', '#f4f0e4', '#4fa3d8']],
    },
    clothes: { wears: 'vest', cloth: '#4a86b8', trim: '#efe6d2' },
    sleeves: '#efe6d2',
    cape: '#8ccbee',
    weapon: 'doubleBow',
  },
  // Bulwark
  307: {
    face: { hair: null, hairColor: '#555555', brows: '01', mouth: '09', wears: [['helmet', '#7f9cc4', '#2f5fa8']] },
    clothes: { wears: 'armour', cloth: '#6f8fbd', trim: '#2f4a78', extras: [['pauldrons', '#8fabd0']] },
    sleeves: '#3a4f78',
    weapon: 'gateShield',
    size: 1.14,
  },
  // Shiver
  308: {
    face: { hair: 'long01', hairColor: '#f2fbff', brows: '03', mouth: '04', skin: '#f0dcd4' },
    clothes: { wears: 'robe', cloth: '#8fd0f0', trim: '#ffffff', extras: [['fur', '#ffffff']] },
    cape: '#5a9fd0',
    weapon: 'icicleWand',
  },
  // Maro, corsair
  309: {
    face: { hair: 'short08', hairColor: '#2c2630', brows: '08', mouth: '22', earrings: '01', skin: brown },
    clothes: { wears: 'vest', cloth: '#3a3148', trim: '#f6efe0', extras: [['sash', '#8d4fc4']] },
    sleeves: '#f6efe0',
    weapon: 'sabre',
  },
  // Tick, tinkerer
  310: {
    face: {
      hair: 'short02',
      hairColor: '#8a5a30',
      brows: '09',
      eyes: '23',
      mouth: '26',
      skin: tan,
      wears: [['goggles', '#c4713a', '#ffe08a']],
    },
    clothes: { wears: 'vest', cloth: '#b8632f', trim: '#e9d9b8' },
    sleeves: '#e9d9b8',
    weapon: 'bombThrower',
    size: 0.96,
  },
  // Selka
  311: {
    face: { hair: 'long17', hairColor: '#d3d8e6', brows: '10', mouth: '02' },
    clothes: { wears: 'dress', cloth: '#7c869e', trim: '#f0f4ff', extras: [['beads', '#dfe9ff']] },
    weapon: 'moonHarp',
  },
  // Lumen, keeper of the first lamp
  401: {
    face: {
      hair: 'long05',
      hairColor: '#fdfaf0',
      brows: '10',
      mouth: '02',
      skin: brown,
      wears: [['circlet', '#f2c14e', '#fff2a8']],
    },
    clothes: { wears: 'robe', cloth: '#fff8e4', trim: '#f0b62f' },
    cape: '#f0b62f',
    weapon: 'greatLantern',
    size: 1.04,
  },
  // Orsin, who turns into a bear
  402: {
    face: { hair: 'short16', hairColor: '#7a4c2a', brows: '04', mouth: '15', skin: tan },
    clothes: { wears: 'furs', cloth: '#8a5c36', trim: '#3f2a1c', extras: [['fur', '#a87a4c']] },
    weapon: 'claws',
    item: 'claws',
    size: 1.12,
    second: {
      face: {
        hair: 'short12',
        hairColor: '#7a4c2a',
        skin: '#8f5d36',
        brows: '01',
        mouth: '15',
        wears: [['bear', '#8f5d36', '#d9b07c']],
      },
      clothes: { wears: 'furs', cloth: '#7a4c2a', trim: '#3f2a1c', extras: [['fur', '#a87a4c']] },
      hands: '#6a4024',
      legs: '#6a4024',
      boots: '#53301a',
    },
  },
  // Calypsa
  403: {
    face: {
      hair: 'long22',
      hairColor: '#3fd0c4',
      brows: '12',
      mouth: '06',
      wears: [['shellCrown', '#ffd2dc', '#ffffff']],
    },
    clothes: { wears: 'dress', cloth: '#efe9fa', trim: '#7fe0e0', extras: [['beads', '#ffffff']] },
    weapon: 'shellStaff',
    size: 1.04,
  },
  // Raven
  404: {
    face: { hair: 'long26', hairColor: '#2b2836', brows: '02', mouth: '04', skin: '#f0dcd4' },
    clothes: { wears: 'coat', cloth: '#2f2b3c', trim: '#6a55a0', extras: [['feathers', '#3c374c']] },
    cape: '#1f1c2a',
    weapon: 'shadowBow',
  },
  // Tamsin
  405: {
    face: { hair: 'long19', hairColor: '#c86a3a', brows: '10', mouth: '02', glasses: '05', skin: tan },
    clothes: { wears: 'coat', cloth: '#17807e', trim: '#f2c14e', extras: [['emblem', '#f2c14e']] },
    weapon: 'hourglass',
  },
  // Grimwald
  406: {
    face: { hair: 'short13', hairColor: '#8b8f99', brows: '04', mouth: '09', wears: [['beard', '#9aa0ab']] },
    clothes: { wears: 'armour', cloth: '#6d6a70', trim: '#3f3c44', extras: [['pauldrons', '#827f86']] },
    sleeves: '#4d4a52',
    weapon: 'ballAndChain',
    size: 1.18,
  },
  // Zephyrine
  407: {
    face: { hair: 'long23', hairColor: '#9df0cf', brows: '12', mouth: '25', features: 'blush' },
    clothes: { wears: 'dress', cloth: '#f4fff8', trim: '#3fb98f', extras: [['scarf', '#3fb98f']] },
    weapon: 'fans',
    item: 'fans',
    size: 0.98,
  },
  // Cinder
  408: {
    face: { hair: 'short06', hairColor: '#b5aeb0', brows: '01', mouth: '04', skin: '#ecd2c4' },
    clothes: { wears: 'armour', cloth: '#3b2a35', trim: '#d23a2a', extras: [['emblem', '#ff6a2a']] },
    sleeves: '#3b2a35',
    cape: '#a3202a',
    weapon: 'burningSword',
  },
  // Murkwin
  409: {
    face: {
      hair: 'short01',
      hairColor: '#a79cc0',
      brows: '07',
      mouth: '29',
      skin: '#e2d3dc',
      wears: [['hood', '#5c4a86', '#b79cff']],
    },
    clothes: { wears: 'robe', cloth: '#6f5a9c', trim: '#c9b8f0' },
    cape: '#4a3a70',
    weapon: 'fogBottle',
  },
  // Solenne
  410: {
    face: {
      hair: 'long18',
      hairColor: '#f7c945',
      brows: '12',
      mouth: '02',
      skin: dark,
      wears: [['sunCrown', '#ffd24a', '#ff7a3a']],
    },
    clothes: { wears: 'armour', cloth: '#f2b53c', trim: '#b5482a', extras: [['pauldrons', '#ffd76a']] },
    cape: '#d9562e',
    weapon: 'sunShield',
    size: 1.08,
  },
};
