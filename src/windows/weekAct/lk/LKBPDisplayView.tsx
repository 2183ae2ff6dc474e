import { BaseView } from '../../../base/BaseView';
import { Heading, Veil, Words } from '../../../common/kit';
import { pictures } from '../../../common/theme';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { fairRound, getLKBPTitle } from './fair';

/** Announces a new round's guidebook, once. */
export class LKBPDisplayView extends BaseView {
  titleLab!: Label;
  banner!: Sprite;

  override onOpen(): void {
    this.titleLab.text = getLKBPTitle(fairRound());
    this.banner.picture = `images/windows/weekAct/banner_open${fairRound()}`;
    act(this, { post: ServerMsg.linkage_pass_new, raw: true });
  }
}

export default prefab(
  LKBPDisplayView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <Sprite bind="banner" width={640} height={480} />
      <Sprite picture={pictures.titlePlate} width={460} height={92} y={244}>
        <Heading bind="titleLab" size={38} width={370} height={56} y={4} />
      </Sprite>
      <Sprite picture={pictures.ribbon} width={240} height={74} y={-236}>
        <Heading text="LK_TXMS_INFO_34" size={28} width={160} height={44} y={4} />
      </Sprite>
      <Heading text="LK_TXMS_INFO_33" size={27} width={600} height={42} y={-306} />
      <Words text="MMSS_INFO_12" size={23} width={560} height={36} y={-370} color={0xffffff} />
    </node>
  </node>,
);
