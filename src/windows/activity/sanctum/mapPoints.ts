export const MAP_WIDTH = 750;
export const MAP_HEIGHT = 1334;

/** Where the ten points stand on each map, from the middle of its lower edge. The maps' pictures show the way. */
export const mMapPoint: readonly (readonly (readonly [x: number, y: number])[])[] = [
  [
    [88, 297],
    [-8, 448],
    [172, 570],
    [10, 630],
    [-190, 698],
    [-25, 746],
    [144, 792],
    [64, 898],
    [-84, 942],
    [35, 1050],
  ],
  [
    [-132, 360],
    [1, 450],
    [198, 556],
    [22, 592],
    [-140, 680],
    [48, 715],
    [268, 800],
    [160, 872],
    [-12, 895],
    [-10, 1040],
  ],
  [
    [-218, 346],
    [-23, 449],
    [148, 562],
    [293, 712],
    [83, 720],
    [-104, 711],
    [-225, 827],
    [-131, 925],
    [98, 958],
    [-42, 1041],
  ],
];
