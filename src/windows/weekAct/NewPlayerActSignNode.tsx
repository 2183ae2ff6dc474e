import { BaseItem } from '../../base/BaseItem';
import { LivePart } from '../../base/LivePart';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Heading, Words } from '../../common/kit';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { getResourceName } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import type { NewbieSignsRow } from '../../data/tables';
import { type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { showItemInfoView } from '../../manager/openers';
import { playClickSound } from '../../manager/SoundManager';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { formatNum } from '../../module/tools/numbers';
import { canSign, SIGN_DAYS } from './newcomer';

const SMALL = 164;
const LARGE = 340;

/** The gift of a day. */
export class NewPlayerActSignItem extends BaseItem<NewbieSignsRow> {
  back!: Sprite;
  dayLab!: Label;
  card!: CommonRewardItem;
  nameLab!: Label;
  gotMark!: Node;

  override onData(): void {
    const { id, rewardType: type, rewardNum: num } = this.data;
    const isGoted = !!GameData.NewbieData.signGot[id];
    const isGot = canSign(id);
    this.back.picture = `images/windows/weekAct/ui/newPlayer/sign_${id < SIGN_DAYS ? 1 : 2}_${Number(isGot)}`;
    this.dayLab.text = t('JCFL_4', id);
    this.card.data = { type, num, isHideNum: true, isGot, isGoted };
    this.nameLab.text = `${getResourceName(type)} x${formatNum(num)}`;
    this.gotMark.active = isGoted;
  }

  onClickItem(): void {
    const { id, rewardType: type, rewardNum: num } = this.data;
    if (GameData.NewbieData.signGot[id]) {
      ComButton.setLock(false);
      return;
    }
    playClickSound();
    if (!canSign(id)) showItemInfoView({ type, num });
    else {
      act(this, {
        post: ServerMsg.newbie_sign,
        body: { id },
        reward: true,
        event: EventConst.NEW_PLAYER_ACT_UPDATE_VIEW,
      });
    }
  }
}
prefab(
  NewPlayerActSignItem,
  <ComButton height={256} onClick="onClickItem" pressScale={0.97}>
    <Sprite bind="back" left={0} right={0} top={0} bottom={0} />
    <Heading bind="dayLab" size={24} width={140} height={36} y={98} />
    <CommonRewardItem bind="card" y={14} />
    <Words bind="nameLab" size={20} left={14} right={14} height={48} y={-84} fit="shrinkWrap" />
    <Heading bindNode="gotMark" text="GUILD_132" size={22} width={140} height={34} y={14} angle={12} />
  </ComButton>,
);

/** Seven gifts, one for each day that the newcomer comes back. */
export class NewPlayerActSignNode extends LivePart {
  slots!: Node;

  protected override events() {
    return { [EventConst.NEW_PLAYER_ACT_UPDATE_VIEW]: this.draw };
  }

  override onEnable(): void {
    super.onEnable();
    this.draw();
  }

  private draw(): void {
    this.slots.children.forEach((slot, i) => {
      const row = DataCfg.newbieSigns[i];
      slot.active = !!row;
      if (row) slot.getComponent(NewPlayerActSignItem)!.data = row;
    });
  }
}

export default prefab(
  NewPlayerActSignNode,
  <node>
    <Layout
      bindNode="slots"
      direction="grid"
      justify="start"
      align="start"
      left={18}
      right={18}
      top={10}
      height={530}
      spacing={18}
      lineSpacing={18}
    >
      {Array.from({ length: SIGN_DAYS }, (_, i) => (
        <NewPlayerActSignItem width={i + 1 < SIGN_DAYS ? SMALL : LARGE} />
      ))}
    </Layout>
  </node>,
);
