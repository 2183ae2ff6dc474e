/*
 * Presents one artifact on the full screen with its name, rays and, if it is a first, a badge. All
 * of it is set once in onOpen from the data of the opener, which must supply the amounts owned
 * before the wish. Closing sends an event that lets a waiting run of wishes go on.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { Band, Heading, TextButton, Veil } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { Rays } from '../../../common/Rays';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import type { Amounts } from '../../../data/state';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { isItemArtifact } from '../../../module/tools/items';
import { setWorthColor } from '../../hero/artifact/looks';

/**
 * Ray colours by frame, counted from 0: frame 3 gives 0xffb239, and a frame beyond 4 takes the
 * last colour.
 */
const lights = [0x65fff2, 0x4ca5ff, 0xc583ff, 0xffb239, 0xf35656];

/** A good artifact has answered a wish. */
export class ArtifactRecruitResultView extends BaseView<{
  oldResourceData: Amounts;
  rewardData: { type: string; num: number };
}> {
  protected override playsOn = true;
  rays!: Node;
  icon!: Sprite;
  nameLab!: Label;
  newNode!: Node;

  override onOpen(): void {
    const { oldResourceData, rewardData } = this.data;
    // The type must have a goods row, since its name and frame are read without a check.
    const goods = DataProxy.getGoodCfg(rewardData.type)!;
    this.icon.picture = paths.getArtifactBigIcon(isItemArtifact(rewardData.type));
    setText(this.nameLab, goods.name);
    // The name's colour scale starts one higher than the frame, unlike the rays, which use the
    // frame itself.
    setWorthColor(this.nameLab, goods.frame + 1);
    // New means that no entry existed at all. An artifact once owned and now at 0 still has its
    // entry and gets no badge.
    this.newNode.active = oldResourceData[rewardData.type] === undefined;
    this.rays.color = lights[goods.frame] ?? lights.at(-1)!;
  }

  /**
   * The card of a single wish opens this view too, so the event is also sent when no run is
   * waiting.
   */
  override onClickClose(): void {
    EventCenter.dispatchEvent(EventConst.REFRESH_ARTIFACTRECRUITVIEWAUTO);
    this.close();
  }
}

export default prefab(
  ArtifactRecruitResultView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil onClick={null} />
    <node name="effectNode">
      <Rays bindNode="rays" width={820} height={820} y={60} />
      <Band text="UI_STANDARD_47" size={40} width={560} height={110} y={390} />
      <Sprite bind="icon" width={360} height={360} y={70} />
      <Sprite bindNode="newNode" picture="images/kit/badge_new" width={104} height={54} x={170} y={220}>
        <Heading text="TJ_INFO_1" font="text" size={24} width={92} height={36} />
      </Sprite>
      <Heading bind="nameLab" size={40} width={620} height={60} y={-160} />
      <TextButton text="GUILD_153" y={-320} onClick="onClickClose" />
    </node>
  </node>,
);
