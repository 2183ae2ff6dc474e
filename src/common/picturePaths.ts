/** Where the pictures and skeletons of things lie. */
import { settings } from '../base/settings';
import { isItemArtifact, isItemFragment, isItemHero } from '../module/tools/items';

type Id = number | string;

/** The hero whose head stands for one that cannot be shown. */
export const DEFAULT_HEAD = 101;
/**
 * Appends the id unchecked: `below('spine/hero/')(7)` gives `spine/hero/7`.
 */
const below = (prefix: string) => (id: Id) => `${prefix}${id}`;
/**
 * Clamps the number so that values outside the range still get a picture: from 1 to 5, 0 becomes 1
 * and 9 becomes 5.
 */
const limited = (prefix: string, from: number, to: number) => (n: number) =>
  `${prefix}${Math.min(to, Math.max(from, n))}`;

const artifact = 'images/windows/hero/artifact';
const hero = 'images/windows/hero/ui';
const arena = 'images/windows/arena';
const gvg = 'images/windows/guild/gvg/gvgViewUI';
const linkage = 'images/windows/weekAct';
const starMark = 'images/windows/statue/starSign/starMark/StarMark';

/** One player's head must not make everybody who sees it call a stranger's server. */
function isFromKnownHost(address: string): boolean {
  // The host must be followed directly by a slash. A port or a name before `@` breaks the match,
  // since `:` and `@` are not in the allowed characters, and the address then counts as unknown.
  const host = /^https:\/\/([\w.-]+)\//.exec(address)?.[1];
  // Names are parted by spaces. Doubled spaces would leave empty names, which would match a host
  // that ends in a dot, so they are dropped.
  const known = (settings.VITE_PICTURE_HOSTS ?? '').split(' ').filter(Boolean);
  // The dot before the name lets `eu.heads.example` pass for `heads.example` but not
  // `badheads.example`.
  return !!host && known.some((name) => host === name || host.endsWith(`.${name}`));
}

/** A head or badge is one of ours by its number, or a picture from the web. */
const ownOrWeb = (prefix: string, fallback: Id) => (id: Id) => {
  // Null and undefined become an empty text here and so end at picture 0.
  const text = String(id ?? '');
  // The fallback serves refused web addresses only; other unusable ids get 0 below.
  if (text.includes('http')) return isFromKnownHost(text) ? text : `${prefix}${fallback}`;
  // Only letters, digits and underscores enter the path, so `../x` cannot lead out of the folder.
  return `${prefix}${/^\w+$/.test(text) ? text : 0}`;
};

export const paths = {
  getHeroSpine: below('spine/hero/'),
  getBuffSpine: below('spine/buff/'),
  getBulletSpine: below('spine/bullet/'),
  getHeroHead: below('images/commonHead/head'),
  getHeroHeadIcon: below('images/hero/head_'),
  /** Nothing for a field or a ship that nobody leads. */
  getHeroIcon: (id: Id) => (id ? `images/heroIcon/hero_${id}` : ''),
  getHeroItemBg: below('images/hero/heroBg_'),
  getQualityBg: below('images/windows/recruit/ui/title_quality_'),
  getHeroQualityBg: below(`${hero}/quality_`),
  getHeroOccuIcon: below('images/hero/hero_career_'),
  getHeroHeadOccuIcon: below('images/commonHead/hero_career'),
  getHeroPropIcon: below(`${hero}/`),
  getHeroTalentIcon: below('images/heroTalent/'),
  getEquipSkillIcon: below(`${hero}/ui_equit_prop_`),
  getEquipItemBg: limited(`${hero}/equip_panel_bg_`, 0, 5),
  // Id 3 gives `equip_3`, and `equip_3_0` when locked.
  getEquipItemIcon: (id: Id, locked = false) => `${hero}/equip_${id}${locked ? '_0' : ''}`,
  getItemFragmentBg: below('images/commonFragment/fragment_bg_'),
  getItemInfoBg: limited('images/windows/bag/ui/bg_quality_', 1, 5),
  getArtifactBigIcon: below(`${artifact}/artBig/art_`),
  getArtifactInfoBgIcon: below(`${artifact}/artifactUI/bg`),
  getArtifactInfoLineIcon: below(`${artifact}/artifactUI/line`),
  getArtifactBgIcon: below(`${artifact}/artifactUI/ui_circle`),
  getGodHoodBgIcon: below(`${artifact}/artifactUI/ui_god`),
  getArtifactQualityIcon: below(`${artifact}/artifactTalentUI/ui_quality`),
  getTalentArrow: below(`${artifact}/artifactTalentUI/talent`),
  getGodHoodIcon: below(`${artifact}/godhood/`),
  getHonorIcon: below('images/windows/honor/icon/honor'),
  getRankLabelBg: below(`${arena}/rankBg`),
  getArenaRankItemBg: below(`${arena}/rankItemBg`),
  getArenaPowerBg: below(`${arena}/numBg`),
  // Id 1 gives `bg_1_1`, `bg_1_2` and `bg_1_3`. `slopeOf` in ground.ts knows a landscape by this
  // folder and the ending `_3`, so a change of the pattern has to be made there too.
  getMainMapBgs: (id: Id) => [1, 2, 3].map((layer) => `images/windows/mainBg/bg_${id}_${layer}`),
  getGuildWarStageIcon: below('images/windows/guild/guildWar/stage/stage'),
  getGuildWarStageNameIcon: below('images/windows/guild/guildWar/stage/nameBg'),
  getStarMarkBg: below(`${starMark}0_`),
  // Kind 0 leads to the same picture as `getStarMarkBg`.
  getStarMarkIcon: (kind: Id, position: Id) => `${starMark}${kind}_${position}`,
  getSmithEquipSpr: below('images/windows/fishing/fish/'),
  getHeadImg: ownOrWeb('images/commonHead/head', DEFAULT_HEAD),
  getGuildBadgeIcon: ownOrWeb('images/windows/guild/badge/icon_mark', 0),

  getGVGHeartImage: below(`${gvg}/heart`),
  getGVGKindImage: below(`${gvg}/kind`),
  getGVGConditionImage: below(`${gvg}/ui_`),
  getGVGShipImage: below(`${gvg}/ship`),
  getGVGDefendResultImage: below(`${gvg}/icon_`),
  getLKDigBuffIcon: below(`${linkage}/ui/lkDig/buff/`),
  getLKDigBuffBgIcon: below(`${linkage}/ui/lkDig/ui/buff_bg`),
  getLKDigRankShowBgIcon: below(`${linkage}/ui/lkDig/ui/rankBg_`),
  getLKDigCellIcon: below(`${linkage}/ui/lkDig/tool/`),
  /** Without a variant, any of the three. */
  getLKDigLandIcon: (kind: Id, variant: Id = 1 + Math.floor(Math.random() * 3)) =>
    `${linkage}/ui/lkDig/land/land_${kind}_${variant}`,
  getLKDigBgIcon: below(`${linkage}/banner_map`),
  getLKDigBuffBigBgIcon: below(`${linkage}/buff_bigBg`),
  getLKDigBgSmallIcon: below(`${linkage}/ui/lk/btn_lk_banner_`),
  getLKDigBgBigIcon: below(`${linkage}/lkDigBanner_`),
  // Level 0 takes picture 11; the others move up by five, so 1 gives 6 and 5 gives 10.
  getLKBossBoxImage: (level: number) => `${linkage}/ui/lkBoss/lk_boss_${level === 0 ? 11 : level + 5}`,

  getItemBg: (quality: number, key: string) => {
    // Fragments are asked for first, so a key that passes both tests gets the fragment's
    // background.
    const folder = isItemFragment(key) ? 'commonFragment' : isItemHero(key) ? 'commonHead' : 'commonItem';
    // Qualities above 4 share the background of 4.
    return `images/${folder}/itemBg_${Math.min(quality, 4)}`;
  },

  /** The picture of an item by its key; some families of keys share one. */
  getItemIcon: (key: string): string => {
    // Keys with `artf_` take their icon from the fragment folder even if `isItemFragment` says no.
    const folder =
      isItemFragment(key) || key.includes('artf_') ? 'images/commonFragment/icon_' : 'images/commonItem/icon_';
    // Runs before the artifact and hero tests, so a shared part wins over both. A key with `gold_`
    // that belongs in the item folder gives `images/commonItem/icon_gold_box`.
    for (const [part, picture] of sharedIcons) if (key.includes(part)) return folder + picture;
    // The helper's result is both the test and the end of the path; the hero line below works
    // alike.
    if (isItemArtifact(key)) return `${artifact}/artIcon/art_${isItemArtifact(key)}`;
    if (isItemHero(key)) return `images/commonHead/head${isItemHero(key)}`;
    return folder + key;
  },
};

/**
 * Order counts: the first part found in the key decides, so one with both `gold_` and `exp_` gets
 * `gold_box`. The list may stand below `paths` because it is read only when `getItemIcon` is
 * called.
 */
const sharedIcons = [
  ['zb_box1', 'box1'],
  ['zb_box2', 'box2'],
  ['gold_', 'gold_box'],
  ['exp_', 'exp_box'],
] as const;
