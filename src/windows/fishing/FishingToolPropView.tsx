/*
 * Fills one list with either of two pages, the summed attributes of all tools or the explanation
 * of each attribute. Both pages are built as title and description pairs from the same
 * configuration, so they share an item class and an order. The button flips _checkIdx, and draw
 * then sets the heading and the rows.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { Dialog, Panel, TextButton, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { type Label, prefab } from '../../engine';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { getValLab, getValLab2 } from './gearValues';

interface PropText {
  title: string;
  desc: string;
}

class FishingPropItem extends BaseItem<PropText> {
  propName!: Label;
  propNum!: Label;

  override onData(): void {
    this.propName.text = this.data.title;
    this.propNum.text = this.data.desc;
  }
}
prefab(
  FishingPropItem,
  <Panel kind="row" width={580} height={68}>
    <Words bind="propName" size={24} x={-272} anchorX={0} width={200} height={40} align="left" />
    <Words
      bind="propNum"
      size={22}
      x={272}
      anchorX={1}
      width={330}
      height={58}
      align="right"
      fit="shrinkWrap"
      color={colors.good}
    />
  </Panel>,
);

enum Page {
  Totals,
  Explanations,
}

/** What all tools give together, and what that means. */
export class FishingToolPropView extends BaseView {
  Title!: Label;
  listView!: BaseList<PropText>;
  private _checkIdx = Page.Totals;

  override onOpen(): void {
    // Brings a reopened view back to the totals, whichever page was left showing.
    this._checkIdx = Page.Totals;
    this.draw();
  }

  private draw(): void {
    const explains = this._checkIdx === Page.Explanations;
    setText(this.Title, explains ? 'DIAOYU_77' : 'DIAOYU_76');
    this.listView.setDataProvider(explains ? this.explanations : this.totals);
  }

  private get explanations(): PropText[] {
    return DataCfg.smithyForgeAttrsConfig.map(({ name, describe }) => ({ title: t(name), desc: t(describe) }));
  }

  private get totals(): PropText[] {
    const tools = Object.values(GameData.FishingData.smithyToolInfo);
    // Returning an empty array from flatMap drops the row, so attributes that no tool gives do not
    // appear.
    return DataCfg.smithyForgeAttrsConfig.flatMap(({ uuid, name, display }) => {
      // A tool without the attribute counts as 0. Values of 3, none, 2 and none add up to 5.
      const total = tools.reduce((sum, tool) => sum + (tool.allAttribute[uuid] ?? 0), 0);
      if (total <= 0) return [];
      // One tool with a nonzero fixed value for this attribute is enough to have the whole sum
      // written by getValLab2, as the tool view writes its fixed values. Sums without one use
      // getValLab, as refined lines do there.
      const write = tools.some((tool) => tool.currFixedAttr[uuid]) ? getValLab2 : getValLab;
      return { title: t(name), desc: write(total, display) };
    });
  }

  onClickBtnShow(): void {
    // The page is flipped before draw, which reads _checkIdx for both the heading and the rows.
    this._checkIdx = this._checkIdx === Page.Totals ? Page.Explanations : Page.Totals;
    this.draw();
  }
}

export default prefab(
  FishingToolPropView,
  <Dialog titleBind="Title" width={660} height={820}>
    <Panel kind="inset" width={610} height={610} y={46}>
      <BaseList bind="listView" item={FishingPropItem} width={610} height={594} spacing={6} top={8} bottom={8} />
    </Panel>
    <TextButton text="DIAOYU_111" kind="neutral" width={240} y={-330} onClick="onClickBtnShow" />
  </Dialog>,
);
