/*
 * Compares both sides of a battle hero by hero: damage dealt, damage taken off and healing, each
 * as a number and a bar. `onOpen` works out one common scale first, then fills the player's side
 * and, where the battle type has an enemy to show, the other one. Each side looks up its heroes in
 * its own way, because the result rows carry only ids. The row component and `scalesOf` also serve
 * the view for the horde.
 */
import { BaseView } from '../../base/BaseView';
import type { ResultRow } from '../../battle/types';
import { CommonHead } from '../../common/CommonHead';
import { CommonHero, type HeroCardRecord } from '../../common/CommonHero';
import { CloseHint, Gauge, Heading, Panel, Veil, Words } from '../../common/kit';
import { BATTLE_TYPE } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { Component, type Label, type Node, type ProgressBar, prefab, Sprite, TouchStop } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { formatNum } from '../../module/tools/numbers';
import { type Column, columns, getMaxByType, mostValuable, type ResultLists } from './statistics';

/**
 * The fields about the other side are optional, as some battle types do not show it. `resultData`
 * holds lists of results under 1 for the player's side and 2 for the other.
 */
export interface FightDataRecord {
  headMine: number | string;
  lvMine: number;
  headOther?: number | string;
  lvOther?: number;
  winMine?: boolean;
  resultData: ResultLists;
  otherHeroData?: { heroes: HeroCardRecord[] };
  battleType?: BATTLE_TYPE;
  myHeroData?: HeroCardRecord[];
}

const ROWS = 5;
const tints: Record<Column, number> = { attack: 0xff8a3d, reduceHp: 0x4f9bff, recover: 0x63c74d };

type Scales = Record<Column, number>;
/**
 * The highest value of each column over all the lists given. Whoever passes both sides gets bars
 * that can be compared across them.
 */
export const scalesOf = (lists: readonly (readonly ResultRow[])[]): Scales => ({
  attack: getMaxByType(lists, 'attack'),
  reduceHp: getMaxByType(lists, 'reduceHp'),
  recover: getMaxByType(lists, 'recover'),
});

/** What a hero has done in the battle, beside everybody else. */
export class FightDataRow extends Component {
  hero!: CommonHero;
  mvp!: Node;
  attackLab!: Label;
  attackPro!: ProgressBar;
  reduceHpLab!: Label;
  reduceHpPro!: ProgressBar;
  recoverLab!: Label;
  recoverPro!: ProgressBar;

  /**
   * Copes with a missing result or hero: the card is emptied and the numbers and bars go to 0, so
   * a row can be filled again without traces of the last content.
   */
  show(row: ResultRow | undefined, hero: HeroCardRecord | null | undefined, scales: Scales, isMvp: boolean): void {
    this.hero.data = hero ?? null;
    this.mvp.active = isMvp;
    for (const column of columns) {
      const value = row?.[column] ?? 0;
      // Label and bar are found by name, so every column needs fields called `<column>Lab` and
      // `<column>Pro`, bound under the same names in the prefab.
      this[`${column}Lab`].text = formatNum(Math.floor(value));
      // If nobody scored in a column its maximum is 0, and the check avoids 0 / 0. Otherwise the
      // bar is a share of the best: 1500 against a maximum of 6000 gives 0.25.
      this[`${column}Pro`].progress = scales[column] > 0 ? value / scales[column] : 0;
    }
  }
}
// Not exported, but needed: it gives the row its layout, which both views use as a `FightDataRow`
// tag.
prefab(
  FightDataRow,
  <Panel kind="row" width={332} height={134}>
    <CommonHero bind="hero" x={-108} scale={0.68} />
    <Sprite bindNode="mvp" picture="images/kit/ribbon" width={92} height={34} x={-108} y={50} active={false}>
      <Heading plain="MVP" size={18} y={3} />
    </Sprite>
    {columns.map((column, i) => (
      <node x={54} y={36 - i * 36}>
        <Gauge bind={`${column}Pro`} width={196} height={28} tint={tints[column]}>
          <Heading bind={`${column}Lab`} font="text" size={19} width={150} height={26} x={12} />
          <Sprite picture={`images/windows/fight/stat_${column}`} width={34} height={34} x={-90} />
        </Gauge>
      </node>
    ))}
  </Panel>,
);

/** What everybody has done in a battle, side by side. */
export class FightDataView extends BaseView<FightDataRecord> {
  headMine!: CommonHead;
  headOther!: CommonHead;
  winMine!: Label;
  winOther!: Label;
  rowsMine!: Node;
  rowsOther!: Node;
  enemyNode!: Node;
  mineNode!: Node;

  override onOpen(): void {
    const { headMine, lvMine, headOther, lvOther, winMine, resultData, battleType } = this.data;
    // Takes in every list of both sides, though only the first list of each is shown below. A
    // shown bar may therefore stay short of full when the highest value stands in another list.
    const scales = scalesOf([...resultData[1], ...resultData[2]]);
    const mine = resultData[1][0] ?? [];
    const other = resultData[2][0] ?? [];
    this.headMine.init({ headIcon: headMine, lvl: t('UI_HERO_2', lvMine) });
    this.mark(this.winMine, !!winMine);
    this.fill(this.rowsMine, mine, scales, (id) => this.getMineHeroInfo(id));
    // These two types have no opponent's troop to list, so the own panel moves to the middle.
    const hasEnemy = battleType !== BATTLE_TYPE.GUILD_BOSS && battleType !== BATTLE_TYPE.DARK_DOOR;
    this.enemyNode.active = hasEnemy;
    this.mineNode.x = hasEnemy ? -180 : 0;
    // Leaves before the other side's fields are read, as they may be missing here.
    if (!hasEnemy) return;
    this.headOther.init({ headIcon: headOther, lvl: t('UI_HERO_2', lvOther ?? 1) });
    this.mark(this.winOther, !winMine);
    this.fill(this.rowsOther, other, scales, (id) => this.getOtherHeroInfo(id));
  }

  private mark(label: Label, isWon: boolean): void {
    setText(label, isWon ? 'UI_STANDARD_41' : 'UI_STANDARD_42');
    label.node.color = isWon ? 0xfff265 : 0xd1deeb;
  }

  private fill(
    rows: Node,
    results: readonly ResultRow[],
    scales: Scales,
    heroOf: (id: number) => HeroCardRecord | null | undefined,
  ): void {
    // Chosen within one side, so each side can have its own ribbon.
    const mvp = mostValuable(results);
    rows.children.forEach((node, i) => {
      const row = results[i];
      // Without a result there is no id to look up, so `heroOf` is skipped. The check of `row`
      // also keeps an empty row from matching an undefined `mvp`.
      node.getComponent(FightDataRow)!.show(row, row && heroOf(row.heroId), scales, !!row && row === mvp);
    });
  }

  /**
   * Where the hero's card comes from depends on the battle. On trial only the heroes handed in
   * count, and an unknown id stays without a card; in the sanctum its own hero list goes first,
   * and whoever is not in it is looked up among the player's heroes like in other battles.
   */
  private getMineHeroInfo(id: number): HeroCardRecord | null | undefined {
    const { battleType, myHeroData } = this.data;
    if (battleType === BATTLE_TYPE.TRY_HERO) return myHeroData?.find(({ uuid }) => uuid === id);
    if (battleType === BATTLE_TYPE.SANCTUM) {
      const own = GameData.SanctumData.lvlInfo?.heroInfo?.heroes.find(({ uuid }) => uuid === id);
      if (own) return own;
    }
    return DataProxy.getHeroDataById(id);
  }

  private getOtherHeroInfo(id: number): HeroCardRecord | undefined {
    return this.data.otherHeroData?.heroes.find(({ uuid }) => uuid === id);
  }
}

/**
 * Builds one panel for either side. The names it binds are put together from `side`, such as
 * `headMine` or `rowsOther`, and have to match the fields of `FightDataView`.
 */
const Side = ({ side, title, x }: { side: 'Mine' | 'Other'; title: TextKey; x: number }) => (
  <node bindNode={side === 'Mine' ? 'mineNode' : 'enemyNode'} x={x}>
    <Panel kind="dialog" width={364} height={880} with={<TouchStop />}>
      <CommonHead bind={`head${side}`} x={-110} y={350} scale={0.9} />
      <Words text={title} font="title" size={26} width={200} height={38} x={46} y={374} />
      <Heading bind={`win${side}`} size={34} x={46} y={330} />
      <node bindNode={`rows${side}`} y={184}>
        {Array.from({ length: ROWS }, (_, i) => (
          <FightDataRow y={40 - i * 142} />
        ))}
      </node>
    </Panel>
  </node>
);

export default prefab(
  FightDataView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <Side side="Mine" title="UI_STANDARD_39" x={-184} />
      <Side side="Other" title="UI_STANDARD_40" x={184} />
      <CloseHint y={-490} />
    </node>
  </node>,
);
