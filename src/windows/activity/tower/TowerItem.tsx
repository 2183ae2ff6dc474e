/*
 * Draws one row of the tower's list: a floor with guards, power and rewards, or the chest that
 * crowns them. The row's flags, set by whoever builds the list, decide what shows; onData switches
 * the nodes for both kinds, since one layout serves them. A tap on the chest is only announced as
 * an event, and the listening window claims the reward.
 */
import { BaseItem } from '../../../base/BaseItem';
import { EventCenter } from '../../../base/EventCenter';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { Band, Heading, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { StarRow } from '../../../common/StarRow';
import { tellLoadFailure } from '../../../common/tellLoadFailure';
import { colors, pictures } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { HeroAnim } from '../../../data/GameEnum';
import type { TowerConfigsRow, TowerLargeRewardsRow } from '../../../data/tables';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { formatNum } from '../../../module/tools/numbers';

export interface TowerEnemy {
  heroId: number;
  heroLevel: number;
  heroStar: number;
  heroQuality: number;
}

/** A floor with its guards, or, without any, the chest on top of them. */
export type TowerRow = (TowerLargeRewardsRow | TowerConfigsRow) & {
  /**
   * For a floor: it has been passed. For the chest: none waits to be opened.
   */
  _isGot: boolean;
  /**
   * Set when the row lies more than one storey above the last one passed.
   */
  _isLock: boolean;
  _enemyList?: TowerEnemy[];
};

/**
 * Chest rows have no heroId, so the presence of the key, not its value, tells the kinds apart.
 */
const isFloor = (row: TowerRow): row is TowerConfigsRow & TowerRow => 'heroId' in row;

/** A guard on the floor's banner, with its level below. */
class TowerEnemyItem extends BaseItem<TowerEnemy> {
  figure!: Skeleton;
  levelLab!: Label;
  stars!: StarRow;
  occupation!: Sprite;
  quality!: Sprite;

  override onData(): void {
    const { heroId, heroLevel, heroStar, heroQuality } = this.data;
    this.quality.picture = `images/hero/tower_quality_${heroQuality}`;
    const row = DataProxy.getHeroCfgById(heroId);
    // Put in place ahead of the path, so that it is there if the load of that path fails.
    this.figure.onData = tellLoadFailure;
    // Without a table row for the hero, its id serves in place of the animation's name.
    this.figure.path = paths.getHeroSpine(row?.animation1 ?? heroId);
    this.figure.play(HeroAnim.Idle, true);
    this.levelLab.text = t('UI_HERO_2', heroLevel);
    this.stars.node.active = heroStar > 0;
    this.stars.star = heroStar;
    this.occupation.picture = paths.getHeroOccuIcon(row?.heroType ?? 0);
  }
}
prefab(
  TowerEnemyItem,
  <node width={86} height={170}>
    <Sprite bind="quality" width={84} height={112} y={8} />
    <Sprite picture="images/kit/shadow" width={80} height={20} y={-44} />
    <Skeleton bind="figure" y={-44} scale={0.4} scaleX={-0.4} />
    <Sprite picture={pictures.pill} width={84} height={27} y={-66}>
      <Sprite bind="occupation" width={25} height={25} x={-32} />
      <Heading bind="levelLab" font="text" size={16} width={58} height={24} x={11} />
    </Sprite>
    <node y={-86} scale={0.64}>
      <StarRow bind="stars" />
    </node>
  </node>,
);

/**
 * Right edge of the title plate in the row's coordinates; it stays put while the width changes.
 */
const PLATE_END = 330;

/** A storey of the tower. */
export class TowerItem extends BaseItem<TowerRow> {
  plate!: Node;
  titleLab!: Label;
  banner!: Sprite;
  lockNode!: Node;
  chestNode!: Node;
  fightNode!: Node;
  powerNode!: Node;
  powerLab!: Label;
  clearedNode!: Node;
  enemies!: BaseContent<TowerEnemy>;
  rewardList!: BaseContent;

  override onData(): void {
    const row = this.data;
    const floor = isFloor(row) ? row : null;
    this.lockNode.active = row._isLock;
    this.chestNode.active = !floor;
    this.fightNode.active = !!floor;
    this.banner.picture = `images/windows/activity/tower/${floor ? 'banner2_2' : 'banner3'}`;
    if (floor) this.titleLab.text = t('UI_FUNCTION_4', floor.storey);
    else setText(this.titleLab, 'UI_FUNCTION_7');
    this.plate.width = floor ? 216 : 330;
    // Needs the width set just before. A floor's plate of 216 gets x 222 and spans 114 to 330; the
    // chest's of 330 gets x 165 and spans 0 to 330.
    this.plate.x = PLATE_END - this.plate.width / 2;
    // Counts for floors only: a chest with _isGot set still shows its rewards.
    const isCleared = !!floor && row._isGot;
    this.powerNode.active = !!floor && !isCleared;
    // The chest has no power; its 0 stays unseen, as powerNode is off for it.
    this.powerLab.text = formatNum(floor?.combatPowerShow ?? 0);
    this.clearedNode.active = isCleared;
    // An empty list takes away the guards of a floor once it is cleared, leaving room for the
    // band.
    this.enemies.setData(isCleared ? [] : (row._enemyList ?? []));
    this.rewardList.node.active = !isCleared;
    // rewardNum runs parallel to rewardType: the amount at index i belongs to the type at i, so
    // both need the same length.
    this.rewardList.setData(row.rewardType.map((type, i) => ({ type, num: row.rewardNum[i]!, canPreview: true })));
  }

  onClickGotRwd() {
    // Floors and a locked chest refuse the tap and send nothing.
    if (isFloor(this.data) || this.data._isLock) return false;
    EventCenter.dispatchEvent(EventConst.TOWER_GOT_REWARD);
  }
}

/**
 * fightNode and chestNode share the banner's place, and onData turns on one of them. The chest's
 * button covers the whole banner and keeps its size when pressed.
 */
export default prefab(
  TowerItem,
  <node width={690} height={270}>
    <Sprite picture="images/windows/activity/tower/storey" width={690} height={270} />
    <Sprite bind="banner" width={640} height={200} y={16} />
    <node bind="fightNode">
      <Layout
        direction="row"
        width={440}
        height={170}
        x={-104}
        y={4}
        spacing={2}
        with={<BaseContent bind="enemies" item={TowerEnemyItem} />}
      />
    </node>
    <node bind="chestNode">
      <ComButton width={640} height={200} y={16} pressScale={1} onClick="onClickGotRwd" />
    </node>
    <Sprite bindNode="powerNode" picture={pictures.pill} width={180} height={44} x={216} y={46}>
      <Sprite picture="images/kit/power" width={38} height={38} x={-62} />
      <Heading bind="powerLab" size={26} x={16} />
    </Sprite>
    <Layout
      direction="row"
      width={380}
      height={124}
      scale={0.5}
      x={218}
      y={-28}
      spacing={5}
      with={<BaseContent bind="rewardList" item={CommonRewardItem} />}
    />
    <Band bindNode="clearedNode" text="UI_STANDARD_64" size={28} width={300} height={76} y={16} />
    <Sprite bindNode="lockNode" picture="images/kit/panel_dark" width={640} height={200} y={16}>
      <Sprite picture={pictures.lock} width={72} height={80} x={-20} />
      <Words text="LEADER_RANK_40" size={25} x={60} color={colors.white} />
    </Sprite>
    <Sprite bindNode="plate" picture={pictures.titlePlate} height={58} y={100}>
      <Heading bind="titleLab" size={26} left={23} right={23} height={40} y={4} />
    </Sprite>
  </node>,
);
