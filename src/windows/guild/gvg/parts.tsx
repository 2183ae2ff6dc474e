/** Pieces that the windows of the tournament share. */
import { AutoHorizontalMap } from '../../../common/AutoHorizontalMap';
import { Heading, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { Component, type Label, Layout, type Node, prefab, Sprite, setGrey } from '../../../engine';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';
import { settle, sway } from '../../../module/motion';
import { EGVGShipType, Page } from './gvg';

/** The swell below the fleets. */
export class Swell extends AutoHorizontalMap {
  /**
   * The base class sets itself up first, so the speed, height and picture given here replace
   * whatever it leaves in the same fields.
   */
  override onLoad(): void {
    super.onLoad();
    this.moveSpeed = -0.4;
    this.mapHeight = 1300;
    this.changeMapImage('images/windows/guild/gvg/crests');
  }
}

const ship = (name: string) => `images/windows/guild/gvg/gvgViewUI/${name}`;
/**
 * Where the body's origin lies, measured from the centre of the ship. Rigging and hull undo the
 * shift with y={-WATER}, so -108 + 108 puts them back in the centre, while the captain's feet
 * stand 32 above this height.
 */
const WATER = -108;

/** A ship under the sails of its side, with its captain at the rail; of a sunk one the sea shows the rest. */
export class Vessel extends Component {
  body!: Node;
  rigging!: Sprite;
  captain!: Sprite;
  hull!: Sprite;

  /**
   * Picks the pictures by number: Kind1 on the enemy's page gives `rigging1_1` and `hull1`, a sunk
   * Kind2 gives only `wreck2`. Each call sets every picture and the grey anew, so the same vessel
   * can show another ship afterwards, afloat or not.
   */
  show(kind: EGVGShipType, page: Page, captain: string, isAfloat = true): void {
    this.rigging.picture = isAfloat ? ship(`rigging${kind}_${page}`) : '';
    this.captain.picture = isAfloat ? captain : '';
    this.hull.picture = ship(`${isAfloat ? 'hull' : 'wreck'}${kind}`);
    setGrey(this.node, !isAfloat);
    // The random delay, from 0 to just below 1, keeps the ships of a fleet from swaying in step.
    if (isAfloat) sway(this.body, 3, 1.1, { delay: Math.random() });
    else settle(this.body);
  }
}
prefab(
  Vessel,
  <node width={240} height={256}>
    <node bind="body" y={WATER}>
      <Sprite bind="rigging" width={240} height={256} y={-WATER} />
      <Sprite bind="captain" width={120} height={120} y={32} anchorY={0} />
      <Sprite bind="hull" width={240} height={256} y={-WATER} />
    </node>
  </node>,
);

const HEARTS = 3;

/** How often a ship can still be beaten. */
export class Hearts extends Component {
  /**
   * With 2 left, the hearts at 0 and 1 get image 2 and the one at 2 gets image 1. At 0 all get
   * image 1, and a number above HEARTS looks the same as HEARTS. Each child needs a Sprite, so
   * nothing else may be put into the row.
   */
  set left(left: number) {
    this.node.children.forEach((heart, i) => {
      heart.getComponent(Sprite)!.picture = paths.getGVGHeartImage(left > i ? 2 : 1);
    });
  }
}
prefab(
  Hearts,
  <Layout direction="row" width={84} height={26} spacing={3}>
    {Array.from({ length: HEARTS }, () => (
      <Sprite width={25} height={24} />
    ))}
  </Layout>,
);

/** Marks leaders and the elite. */
export class KindBadge extends Component {
  icon!: Sprite;
  nameLab!: Label;

  /**
   * For the other kinds the badge hides and keeps its old picture and text, which the next marked
   * kind overwrites.
   */
  set kind(kind: EGVGShipType) {
    const isMarked = kind === EGVGShipType.Kind1 || kind === EGVGShipType.Kind2;
    this.node.active = isMarked;
    if (!isMarked) return;
    this.icon.picture = paths.getGVGKindImage(kind);
    this.nameLab.text = t(textKeys.gvgShip(kind));
    this.nameLab.outline = { color: kind === EGVGShipType.Kind1 ? 0x490808 : 0x2f276c, width: 3 };
  }
}
prefab(
  KindBadge,
  <node width={60} height={60}>
    <Sprite bind="icon" width={46} height={46} />
    <Words bind="nameLab" font="title" size={17} width={90} height={24} y={-22} color={colors.white} />
  </node>,
);

/**
 * `i` picks the badge, `n` is the name as shown, `z` and `mc` fill the lines for server and
 * members.
 */
export interface GuildCard {
  i: number;
  n: string;
  z: number;
  mc: number;
}

/** One of the two guilds. */
export class GVGGuildItem extends Component {
  back!: Sprite;
  badge!: Sprite;
  nameLab!: Label;
  serverLab!: Label;
  memberLab!: Label;

  init({ i, n, z, mc }: GuildCard, page: Page): void {
    this.back.picture = `images/windows/guild/gvg/gvgViewUI/${page === Page.own ? 'myGuildBg' : 'enemyGuildBg'}`;
    this.badge.picture = paths.getGuildBadgeIcon(i);
    this.nameLab.text = n;
    this.serverLab.text = t('ZCDB_BATTLE_INFO_3', z);
    this.memberLab.text = t('ZCDB_BATTLE_INFO_4', mc);
  }
}
prefab(
  GVGGuildItem,
  <node width={330} height={130}>
    <Sprite bind="back" width={330} height={130} />
    <Sprite bind="badge" width={92} height={92} x={-106} />
    <Heading bind="nameLab" size={26} width={200} height={38} x={50} y={32} align="left" />
    <Heading bind="serverLab" font="text" size={20} width={200} height={28} x={50} y={-4} align="left" />
    <Heading bind="memberLab" font="text" size={20} width={200} height={28} x={50} y={-34} align="left" />
  </node>,
);

/** Who has plundered how much: the own part grows from the left. */
export class PlunderBar extends Component {
  /**
   * Anchored at its left end, x = -306, so a change of width moves only the right end. This class
   * holds the parts but does not size them.
   */
  own!: Node;
  ownCoin!: Node;
  ownLab!: Label;
  enemyLab!: Label;
}
prefab(
  PlunderBar,
  <Sprite picture={pictures.barBack} width={620} height={40}>
    <Sprite picture={pictures.barFill} color={0xe0574a} width={612} height={32} />
    <Sprite bindNode="own" picture={pictures.barFill} color={0x4d8fe0} width={306} height={32} x={-306} anchorX={0} />
    <Sprite bindNode="ownCoin" picture="images/windows/guild/gvg/gvgViewUI/icon_gvg" width={44} height={44} x={-306} />
    <Sprite picture="images/windows/guild/gvg/gvgViewUI/icon_gvg" width={44} height={44} x={306} />
    <Heading bind="ownLab" font="text" size={24} width={160} height={32} x={-196} align="left" />
    <Heading bind="enemyLab" font="text" size={24} width={160} height={32} x={196} align="right" />
  </Sprite>,
);
/**
 * Full width of the fill; the 612 of the red bar and the -306 and 306 of its ends in the prefab
 * have to follow it. Plunder of 9 against 3 is a share of 0.75 and makes the own part 459 wide; a
 * share of 0 still gives 6.
 */
export const BAR = 612;
/** Even nothing can be seen. */
export const barWidth = (share: number): number => Math.max(BAR * share, 6);
