import { type Look, looks } from './looks';

/** Figures that are built like heroes and are none: monsters and helpers, by the id of their row if they have one. */
export const strangers: Record<string, Look> = {
  // Digs in the fair's caves
  digger: {
    face: {
      hair: 'long14',
      hairColor: '#c9692e',
      brows: '10',
      mouth: '02',
      features: 'freckles',
      skin: '#e0ac80',
      wears: [['lampHelmet', '#f2b63c', '#fff6b8']],
    },
    clothes: { wears: 'vest', cloth: '#3f6a9c', trim: '#e8dcc0' },
    sleeves: '#e8dcc0',
    legs: '#4a4a5e',
    boots: '#6b452f',
    weapon: 'pick',
  },
  // Drowned sailor
  10004: {
    face: {
      hair: 'long04',
      hairColor: '#4f7a5a',
      skin: '#8fc0aa',
      brows: '07',
      eyes: '16',
      mouth: '13',
      wears: [
        ['barnacles', '#d8d2c0'],
        ['cap', '#2c4a66', '#d8e4e8'],
      ],
    },
    clothes: { wears: 'stripes', cloth: '#d3dfe0', trim: '#3f6a8c' },
    legs: '#35506b',
    boots: '#3d3a42',
    weapon: 'club',
  },
  // Reed witch
  10009: {
    face: {
      hair: 'long22',
      hairColor: '#8a8f3c',
      skin: '#a9cc8a',
      brows: '02',
      eyes: '07',
      mouth: '29',
      wears: [['witchHat', '#4a5a34', '#c9a23c']],
    },
    clothes: { wears: 'robe', cloth: '#5f7340', trim: '#c9b35a', extras: [['beads', '#d8c8a0']] },
    cape: '#3d4c2c',
    weapon: 'curledStaff',
  },
  // Tide knight
  10010: {
    face: {
      hair: null,
      hairColor: '#333333',
      skin: '#7fb3b8',
      brows: '01',
      eyes: '13',
      mouth: '11',
      wears: [
        ['barnacles', '#e4dccb'],
        ['helmet', '#3f8a8c', '#d96a5a'],
      ],
    },
    clothes: { wears: 'armour', cloth: '#4a9a98', trim: '#22555e', extras: [['pauldrons', '#66b3ac']] },
    sleeves: '#22555e',
    cape: '#1d4450',
    legs: '#22404a',
    weapon: 'greatsword',
    size: 1.16,
  },
  // Nettle's double in the fog
  11200: {
    ...looks['112']!,
    face: { ...looks['112']!.face, hairColor: '#6a5f92', skin: '#b3a8cc', eyes: '13' },
    clothes: { wears: 'tunic', cloth: '#4a3f6e', trim: '#a58be0' },
    legs: '#2e2848',
    boots: '#3a3358',
  },
  // Moss golem
  30401: {
    face: {
      hair: null,
      hairColor: '#666666',
      skin: '#9b9a90',
      brows: '13',
      mouth: '09',
      wears: [['golem', '#a3a297', '#7fb548']],
    },
    clothes: { wears: 'rocks', cloth: '#9b9a90', trim: '#7fb548' },
    sleeves: '#8f8e85',
    hands: '#a3a297',
    legs: '#85847b',
    boots: '#74736b',
    weapon: 'boulder',
    item: 'boulder',
    size: 1.05,
  },
};
