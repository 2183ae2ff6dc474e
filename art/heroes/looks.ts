import type { Clothes } from './body';
import type { Face } from './head';
import type { WeaponName } from './weapons';

/** How one hero looks: everything that pictures and skeletons of heroes are made from. */
export interface Look {
  face: Face;
  clothes: Clothes;
  cape?: string;
  legs?: string;
  boots?: string;
  weapon: WeaponName;
  /** In the other hand. */
  item?: WeaponName;
  /** Whole figure; 1 is a grown-up of the Lantern Coast. */
  size?: number;
}

export const looks: Record<string, Look> = {
  '101': {
    face: { hair: 'short16', hairColor: '#c8352b', brows: '01', eyes: '24', mouth: '02' },
    clothes: { wears: 'tunic', cloth: '#cf3b32', trim: '#f2b63c' },
    cape: '#8f2530',
    weapon: 'sword',
  },
  '103': {
    face: { hair: 'short04', hairColor: '#3a3540', brows: '10', mouth: '22' },
    clothes: { wears: 'tunic', cloth: '#2f9b5c', trim: '#d9a441' },
    cape: '#1f6a45',
    weapon: 'bow',
  },
  '104': {
    face: { hair: 'long08', hairColor: '#7cc4f5', brows: '12', mouth: '23', features: 'blush' },
    clothes: { wears: 'dress', cloth: '#e06fb0', trim: '#ffe08a' },
    weapon: 'crystalWand',
  },
  '109': {
    face: { hair: null, hairColor: '#555555', brows: '04', mouth: '09' },
    clothes: { wears: 'armour', cloth: '#a9b4c6', trim: '#5d6b85', extras: [['pauldrons', '#a9b4c6']] },
    weapon: 'towerShield',
    size: 1.08,
  },
  '106': {
    face: { hair: 'long20', hairColor: '#f2cf6b', brows: '10', mouth: '06' },
    clothes: { wears: 'robe', cloth: '#6a45c4', trim: '#f2b63c' },
    cape: '#3f2a80',
    weapon: 'curledStaff',
  },
};
