import { BaseView } from '../../../base/BaseView';
import { Panel } from '../../../common/kit';
import { EventConst } from '../../../data/EventConst';
import { ServerMsg } from '../../../data/ServerMsg';
import type { SpringDrawPoolsRow } from '../../../data/tables';
import { act } from '../../../manager/act';
import { playClickSound } from '../../../manager/SoundManager';
import { Toast } from '../../../manager/Toast';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { type GlyphChoice, HeroEmblemSelectBagItem } from '../../hero/HeroEmblemSelectBagItem';
import { grandPrizes } from './carnival';

const CELL = 120;
const GAP = 16;
const LIST_WIDTH = 600;
const FULL_ROW = 4;

const cellOf = ({ rewardIdentifying, rewardType, rewardNum }: SpringDrawPoolsRow, chosen: number) =>
  ({
    key: rewardIdentifying,
    type: rewardType,
    num: rewardNum,
    _isSelect: rewardIdentifying === chosen,
  }) as unknown as GlyphChoice;

/** Base of the windows in which a level's grand prize is chosen. */
export abstract class PrizeChoice extends BaseView {
  list!: BaseList<GlyphChoice>;
  protected chosen = 0;

  protected abstract drawChoice(): void;

  protected override events() {
    return { [EventConst.GLYPHS_COMPOSE_VIEW_SELECT]: this.select };
  }

  /** A short row stands in the middle. */
  protected fill(): void {
    const rows = grandPrizes();
    const width = rows.length * CELL + (rows.length - 1) * GAP;
    this.list.left = rows.length < FULL_ROW ? (LIST_WIDTH - width) / 2 : 20;
    this.list.setDataProvider(rows.map((row) => cellOf(row, this.chosen)));
    this.drawChoice();
  }

  private select({ id }: { id?: number }): void {
    ComButton.setLock(false);
    if (!id || id === this.chosen) return;
    this.chosen = id;
    this.list.refreshItems(grandPrizes().map((row) => cellOf(row, id)));
    this.drawChoice();
  }

  onClickBtnSave(): void {
    playClickSound();
    if (!this.chosen) {
      Toast.show(t('CRSD_INFO_13'));
      ComButton.setLock(false);
      return;
    }
    act(this, {
      post: ServerMsg.spring_wish,
      body: { id: this.chosen },
      event: EventConst.SPRING_WISH_UPDATE_RWD,
      then: () => {
        Toast.show(t('JJC_INFO_23'));
        this.close();
      },
    });
  }
}

export const PrizeRow = ({ y }: { y: number }) => (
  <Panel kind="inset" width={620} height={160} y={y}>
    <BaseList
      bind="list"
      item={HeroEmblemSelectBagItem}
      layoutType="HORIZONTAL"
      width={LIST_WIDTH}
      height={140}
      spacing={GAP}
    />
  </Panel>
);
