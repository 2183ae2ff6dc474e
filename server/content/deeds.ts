/** What players do and tasks count. The numbers are the conditions of the task tables and their texts. */
export const Deed = {
  login: 1,
  heroLevel: 2,
  stage: 3,
  idleClaim: 4,
  quickPatrol: 5,
  recruit: 6,
  arena: 7,
  tower: 8,
  trial: 9,
  darkDoor: 10,
  sanctum: 11,
  equipment: 12,
  fishing: 16,
  fishingOrder: 17,
  guildBoss: 18,
  guildSign: 19,
  friendGift: 20,
  artifactWish: 21,
  shopping: 22,

  // These count for main tasks alone.
  heroStar: 101,
  seniorRecruit: 102,
  glyphMerge: 103,
} as const;
export type DeedId = (typeof Deed)[keyof typeof Deed];
