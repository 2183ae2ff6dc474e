/*
 * Lets the player choose one of the heads that getHeadArray lists and wear it. The view builds one
 * choice for each head, and every choice carries a callback through which a tapped item reports
 * its id back. The view alone remembers the pick; items hold no state of their own and are redrawn
 * from fresh choices whenever the pick or the worn head changes. Confirming posts the picked id,
 * and REFRESH_HEAD redraws both the large head and the list.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { CommonHead } from '../../common/CommonHead';
import { Dialog, Heading, Panel, TextButton } from '../../common/kit';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { type Node, prefab, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { getHeadArray } from './HonorCtl';

interface HeadChoice {
  heroId: number;
  isPicked: boolean;
  pick: (heroId: number) => void;
}

class HeadItem extends BaseItem<HeadChoice> {
  head!: CommonHead;
  lockNode!: Node;
  equipNode!: Node;
  selectNode!: Node;

  override onData(): void {
    const { heroId, isPicked } = this.data;
    // `headImg` may be a string, hence the conversion. The address of a web picture becomes NaN,
    // which equals no id, so then no item is marked as worn.
    const isWorn = heroId === Number(GameData.PlayerData.headImg);
    // The worn head never shows a lock, even if its id is among the inactive ones.
    const isLocked = !isWorn && !!GameData.AvatarHerosData.unactiveHeros?.includes(heroId);
    this.head.init({ headIcon: heroId });
    this.equipNode.active = isWorn;
    this.lockNode.active = isLocked;
    this.selectNode.active = isPicked;
    setGrey(this.head.node, isLocked);
  }

  onClickBtnItem() {
    // A second tap on the picked head changes nothing, so the list isn't rebuilt for it.
    if (this.data.isPicked) return false;
    this.data.pick(this.data.heroId);
  }
}
prefab(
  HeadItem,
  <ComButton width={128} height={128} isLockRepeat={false} onClick="onClickBtnItem">
    <Sprite bindNode="selectNode" picture="images/kit/glow_frame" width={134} height={134} />
    <CommonHead bind="head" scale={1.08} />
    <Sprite bindNode="lockNode" picture={pictures.lock} width={44} height={44} x={36} y={-36} />
    <Sprite bindNode="equipNode" picture={pictures.pill} width={112} height={32} y={-46}>
      <Heading text="LEADER_RANK_24" font="text" size={19} width={100} height={30} />
    </Sprite>
  </ComButton>,
);

/** The head under which others see the player. */
export class HeadChangeView extends BaseView {
  nowHead!: CommonHead;
  list!: BaseList<HeadChoice>;
  private picked = 0;

  protected override events() {
    return { [EventConst.REFRESH_HEAD]: this.setNowHead };
  }

  override onOpen(): void {
    // Has to come before choices(), which reads it; otherwise a pick left from an earlier opening
    // would still be framed.
    this.picked = 0;
    this.list.setDataProvider(this.choices());
    this.nowHead.init({ headIcon: GameData.PlayerData.headImg });
  }

  /**
   * `isPicked` is fixed when a choice is built, so any change of `picked` needs a new set of
   * choices to become visible.
   */
  private choices(): HeadChoice[] {
    const pick = (heroId: number) => {
      this.picked = heroId;
      this.list.refreshItems(this.choices());
    };
    return getHeadArray().map((heroId) => ({ heroId, isPicked: heroId === this.picked, pick }));
  }

  setNowHead(): void {
    this.nowHead.init({ headIcon: GameData.PlayerData.headImg });
    // The items work out the worn mark and the lock from GameData while they draw, so they need a
    // redraw too, not just the head above them.
    this.list.refreshItems(this.choices());
  }

  onClickUse(): void {
    act(this, {
      post: ServerMsg.setting_headImg,
      body: { uuid: this.picked },
      event: EventConst.REFRESH_HEAD,
      then: () => this.close(),
    });
  }
}

export default prefab(
  HeadChangeView,
  <Dialog title="LEADER_RANK_23" width={660} height={1000}>
    <CommonHead bind="nowHead" scale={1.4} y={346} />
    <Panel kind="inset" width={600} height={600} y={-52}>
      <BaseList
        bind="list"
        item={HeadItem}
        layoutType="GIRD"
        spacingX={16}
        spacingY={14}
        left={22}
        top={12}
        bottom={12}
        width={596}
        height={584}
      />
    </Panel>
    <TextButton text="UI_HERO_25" y={-418} onClick="onClickUse" />
  </Dialog>,
);
