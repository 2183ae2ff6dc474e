/*
 * Opens a table of what the player's heroes did in a battle that has no second side to show. It
 * takes the first result list of side 1, scales the bars by that list alone, and hands one result
 * with its hero to each of the fixed rows borrowed from the two-sided view.
 */
import { BaseView } from '../../base/BaseView';
import { CommonHead } from '../../common/CommonHead';
import { CloseHint, Heading, Panel, Veil, Words } from '../../common/kit';
import { DataProxy } from '../../data/DataProxy';
import { type Node, prefab, TouchStop } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { type FightDataRecord, FightDataRow, scalesOf } from './FightDataView';
import { mostValuable } from './statistics';

/**
 * Ten cells in two columns, filled from left to right. Index 3 lands in the right column (x = 172)
 * of the second line, y = 10 - 142 = -132.
 */
const ROWS = 10;

/** What the own heroes have done against the horde: the troop and everybody who stood in. */
export class FightDataDarkView extends BaseView<FightDataRecord> {
  headMine!: CommonHead;
  rows!: Node;

  override onOpen(): void {
    const { headMine, lvMine, resultData } = this.data;
    const results = resultData[1][0] ?? [];
    const scales = scalesOf([results]);
    const mvp = mostValuable(results);
    this.headMine.init({ headIcon: headMine, lvl: t('UI_HERO_2', lvMine) });
    this.rows.children.forEach((node, i) => {
      // Cells beyond the last result get undefined and show an empty card with zeros. Results
      // beyond the tenth are not shown.
      const row = results[i];
      const hero = row && DataProxy.getHeroDataById(row.heroId);
      // Compared by identity, so `mvp` has to come from this same list; the check of `row` keeps
      // empty cells without a ribbon.
      node.getComponent(FightDataRow)!.show(row, hero, scales, !!row && row === mvp);
    });
  }
}

export default prefab(
  FightDataDarkView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <Panel kind="dialog" width={724} height={880} with={<TouchStop />}>
        <CommonHead bind="headMine" x={-120} y={350} scale={0.9} />
        <Words text="UI_STANDARD_39" font="title" size={28} width={240} height={40} x={50} y={374} />
        <Heading text="UI_STANDARD_41" size={34} x={50} y={330} color={0xfff265} />
        <node bind="rows" y={214}>
          {Array.from({ length: ROWS }, (_, i) => (
            <FightDataRow x={i % 2 ? 172 : -172} y={10 - Math.floor(i / 2) * 142} />
          ))}
        </node>
      </Panel>
      <CloseHint y={-490} />
    </node>
  </node>,
);
