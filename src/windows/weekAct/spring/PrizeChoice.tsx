/*
 * Lets a player pick one grand prize from a horizontal row and save the pick to the server. The
 * window holds the chosen id and builds the cells' data from it; a tapped cell only reports its id
 * back through `onPick`. Each pick rebuilds that data, so the frame moves to the new cell. A
 * subclass supplies `drawChoice` and the rest of the window, and has to call `fill` to show the
 * row.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { CommonItem, type RewardRecord } from '../../../common/CommonItem';
import { Panel, Words } from '../../../common/kit';
import { EventConst } from '../../../data/EventConst';
import { getResourceName } from '../../../data/rewards';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { grandPrizes } from './carnival';

const CELL = 120;
const GAP = 16;
const LIST_WIDTH = 600;
const FULL_ROW = 4;

interface Prize extends RewardRecord {
  id: number;
  isChosen: boolean;
  onPick: (id: number) => void;
}

class PrizeCell extends BaseItem<Prize> {
  card!: CommonItem;
  nameLab!: Label;
  chosen!: Node;

  override onData(): void {
    this.card.data = this.data;
    this.nameLab.text = getResourceName(this.data.type);
    this.chosen.active = this.data.isChosen;
  }

  onClickCell() {
    // A second tap on the chosen prize keeps it chosen; there is no way to deselect.
    if (this.data.isChosen) return false;
    this.data.onPick(this.data.id);
  }
}
prefab(
  PrizeCell,
  <ComButton width={CELL} height={164} isLockRepeat={false} onClick="onClickCell">
    <Sprite bindNode="chosen" picture="images/kit/glow_frame" width={154} height={154} y={22} />
    <CommonItem bind="card" y={22} />
    <Words bind="nameLab" size={18} width={CELL + GAP - 4} height={42} y={-62} fit="shrinkWrap" />
  </ComButton>,
);

/** Base of the windows in which a level's grand prize is chosen. */
export abstract class PrizeChoice extends BaseView {
  list!: BaseList<Prize>;
  /**
   * 0 means nothing is chosen yet, so no prize may have the id 0.
   */
  protected chosen = 0;

  /**
   * Runs after the list is filled and again after each pick, so it must also cope with `chosen`
   * being 0.
   */
  protected abstract drawChoice(): void;

  /**
   * Builds new objects on every read, with `isChosen` fixed at that moment. A change of `chosen`
   * shows only once the list is given a fresh read.
   */
  private get prizes(): Prize[] {
    return grandPrizes().map(({ rewardIdentifying: id, rewardType: type, rewardNum: num }) => ({
      id,
      type,
      num,
      isChosen: id === this.chosen,
      onPick: (picked) => this.pick(picked),
    }));
  }

  /** A short row stands in the middle. */
  protected fill(): void {
    const { prizes } = this;
    // Three prizes take 3 * 120 + 2 * 16 = 392, which leaves a margin of (600 - 392) / 2 = 104.
    // From four on the row starts at 20.
    const width = prizes.length * CELL + (prizes.length - 1) * GAP;
    this.list.left = prizes.length < FULL_ROW ? (LIST_WIDTH - width) / 2 : 20;
    this.list.setDataProvider(prizes);
    this.drawChoice();
  }

  private pick(id: number): void {
    // Must come before the refresh, since `prizes` compares against it.
    this.chosen = id;
    this.list.refreshItems(this.prizes);
    this.drawChoice();
  }

  onClickBtnSave(): void {
    if (!this.chosen) {
      Toast.show(t('CRSD_INFO_13'));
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

/**
 * `bind` ties the list to the `list` field of `PrizeChoice`. Width and spacing use the same
 * constants as the centring in `fill`, so they have to change together.
 */
export const PrizeRow = ({ y }: { y: number }) => (
  <Panel kind="inset" width={620} height={204} y={y}>
    <BaseList bind="list" item={PrizeCell} layoutType="HORIZONTAL" width={LIST_WIDTH} height={196} spacing={GAP} />
  </Panel>
);
