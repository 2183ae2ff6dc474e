/*
 * Lets the player pick groups of equal marks and sends the ids of the picked ones to the server to
 * be dismantled. The view owns a list of choices, built once on opening; the rows given to the
 * list are copies of them with a callback. A tap runs through that callback back to the view,
 * which changes the choice, hands out new rows and adds up the crystals again.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { CommonItem } from '../../../common/CommonItem';
import { Dialog, Heading, Panel, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseList } from '../../../module/exList/BaseList';
import { formatNum } from '../../../module/tools/numbers';
import { crystalsOf, getStarDecomposable, type MarkGroup } from './StarSignCtl';

/**
 * The view's own record of a group; isChosen is changed in place by toggle.
 */
interface Choice {
  group: MarkGroup;
  isChosen: boolean;
}

class StarMarkItem extends BaseItem<Choice & { toggle: () => void }> {
  card!: CommonItem;
  chosen!: Node;
  level!: Node;
  levelLab!: Label;

  override onData(): void {
    const { group, isChosen } = this.data;
    // The number on the card is how many equal marks the group holds, not their level.
    this.card.data = { type: group.kind, num: group.keyList.length };
    this.chosen.active = isChosen;
    // Level 0 shows no star; a group at level 2 shows one star with a 2 in it.
    this.level.active = group.level > 0;
    this.levelLab.text = group.level;
  }

  /**
   * The cell does not change its own data: the view flips the choice and sends fresh rows, which
   * also keeps the sum in step.
   */
  onClickBtnItem(): void {
    this.data.toggle();
  }
}
prefab(
  StarMarkItem,
  <ComButton width={124} height={124} isLockRepeat={false} onClick="onClickBtnItem">
    <CommonItem bind="card" />
    <Sprite
      bindNode="level"
      picture="images/windows/statue/starSign/starSignUI/star1_1"
      width={40}
      height={40}
      x={-40}
      y={40}
    >
      <Heading bind="levelLab" size={20} width={30} height={28} y={-1} />
    </Sprite>
    <Sprite bindNode="chosen" picture={pictures.checkMark} width={56} height={48} x={34} y={36} />
  </ComButton>,
);

/** Turns spare star marks into star crystals. */
export class StarMarkDecomposeView extends BaseView {
  list!: BaseList;
  sumLab!: Label;
  private choices: Choice[] = [];

  override onOpen(): void {
    // Everything that may be dismantled starts out chosen, so the player taps to keep marks.
    this.choices = getStarDecomposable().map((group) => ({ group, isChosen: true }));
    this.list.setDataProvider(this.rows());
    this.drawSum();
  }

  /**
   * The spread copies isChosen as it is now, while toggle holds on to the original choice. Rows
   * are therefore snapshots and have to be built again after a change.
   */
  private rows() {
    return this.choices.map((choice) => ({ ...choice, toggle: () => this.toggle(choice) }));
  }

  private toggle(choice: Choice): void {
    choice.isChosen = !choice.isChosen;
    // Refreshes the items of the list that onOpen filled; the order of the choices stays the same,
    // so a tapped group keeps its place.
    this.list.refreshItems(this.rows());
    this.drawSum();
  }

  /**
   * Filtered anew at each reading, so the sum and the request use the same current choice.
   */
  private get chosen(): MarkGroup[] {
    return this.choices.filter(({ isChosen }) => isChosen).map(({ group }) => group);
  }
  private drawSum(): void {
    this.sumLab.text = formatNum(this.chosen.reduce((sum, group) => sum + crystalsOf(group), 0));
  }

  onClickDecompose(): void {
    act(this, {
      post: ServerMsg.star_sign_mark_decompose,
      body: { uuids: this.chosen.flatMap(({ keyList }) => keyList) },
      // Places of the sign below may have waited for a mark that is gone.
      event: EventConst.REFRESH_STARSIGNVIEW,
      reward: true,
      // Runs on success, so after a failed request the view stays open with its choices.
      then: () => {
        SoundManager._ins.playEffect(SoundType.glyphs_down);
        this.close();
      },
    });
  }
}

export default prefab(
  StarMarkDecomposeView,
  <Dialog title="DX_XH_INFO_27" width={680} height={960}>
    <Panel kind="inset" width={630} height={640} y={80}>
      <BaseList
        bind="list"
        item={StarMarkItem}
        layoutType="GIRD"
        spacingX={24}
        spacingY={14}
        left={30}
        top={12}
        bottom={12}
        width={626}
        height={624}
      />
    </Panel>
    <Words text="DX_XH_INFO_40" size={22} color={colors.inkSoft} width={580} height={34} y={-266} />
    <Words text="DX_XH_INFO_38" size={26} width={260} height={40} x={-120} y={-316} />
    <Sprite picture={paths.getItemIcon(ResourceType.StarCrystal)} width={50} height={50} x={50} y={-316} />
    <Words bind="sumLab" font="title" size={30} width={150} height={44} x={160} y={-316} align="left" />
    <TextButton text="DX_XH_INFO_27" kind="danger" width={260} y={-406} onClick="onClickDecompose" />
  </Dialog>,
);
