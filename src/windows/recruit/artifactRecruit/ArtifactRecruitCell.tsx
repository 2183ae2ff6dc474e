/*
 * Shows one shrine as lit or dark and offers a button that pays a material to move there. The cell
 * keeps only its own number; where the player stands is read from GameData at each redraw, so one
 * refresh event is enough to bring the cells into line with each other. init has to come first, as
 * it sets the number that both the drawing and the request use. A successful move is answered with
 * a sound and with refresh events for the cells and the view's button.
 */
import { LivePart } from '../../../base/LivePart';
import { Heading } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { Rays } from '../../../common/Rays';
import { pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { Toast } from '../../../manager/Toast';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { appear } from '../../../module/motion';
import { SHRINES } from './WishRun';

const FOLDER = 'images/windows/recruit/artifactRecruit/artifactRecruitUI';
/**
 * This shrine counts twice: its button needs a privilege to appear, and a player standing in it
 * cannot move to it or to a lower one.
 */
const GUARDED_SHRINE = 4;
const JUMP_PRIVILEGE = 19;
const LIT = 0xefba46;
const DARK = 0xb5aabf;

/** Whether the player's noble level lets him go straight to the fourth shrine. */
const hasJumpPrivilege = (): boolean =>
  !!DataCfg.shopPrivileges[GameData.ShopData.privilegeLevel - 1]?.privilegeType.includes(JUMP_PRIVILEGE);

/** One of the five shrines. */
export class ArtifactRecruitCell extends LivePart {
  icon!: Sprite;
  eIconBg!: Sprite;
  eMask!: Node;
  eName!: Label;
  /** Lights run on to the next shrine. */
  arrow!: Skeleton;
  light!: Node;
  eAddBtn!: Node;
  addIcon!: Sprite;
  addLab!: Label;
  /**
   * Counted from 1, like temple in GameData, whereas pos and the config rows count from 0.
   */
  private shrine = 1;

  protected override events() {
    return { [EventConst.REFRESH_ARTIFACTRECRUIT_CELL]: this.setUI };
  }

  init({ pos }: { pos: number }): void {
    this.shrine = pos + 1;
    this.icon.picture = `${FOLDER}/sun_${this.shrine}`;
    setText(this.eName, textKeys.shrine(pos));
    this.setUI();
  }

  private setUI(): void {
    const isHere = GameData.ArtSummonData.temple === this.shrine;
    const { eMask } = this;
    // The mask's old state has to be read before the next line overwrites it. That way the fade
    // plays only when the light leaves this shrine, not on each refresh of one already dark.
    if (!isHere && !eMask.active) appear(eMask, 0.5);
    eMask.active = !isHere;
    this.light.active = isHere;
    this.eIconBg.picture = `${FOLDER}/lightBg${isHere ? 2 : 1}`;
    this.eName.node.color = isHere ? LIT : DARK;
    // The last shrine has no next one to point to.
    this.arrow.node.active = this.shrine < SHRINES;
    this.arrow.play(isHere ? 'loop_2' : 'loop_1', true);
    this.drawJump();
  }

  /**
   * A shrine without a config row or without a material gets no button, and its icon and price are
   * then left as they were.
   */
  private drawJump(): void {
    const { cheatMaterial, cheatMaterialNum = 0 } = DataCfg.summonArtifacts[this.shrine - 1] ?? {};
    const owned = !!cheatMaterial && DataProxy.getResourceCnt(cheatMaterial) >= cheatMaterialNum;
    // Enough material suffices for the other shrines; the guarded one needs the privilege too. A
    // privilege level without a row in the table counts as having none.
    this.eAddBtn.active = owned && (this.shrine !== GUARDED_SHRINE || hasJumpPrivilege());
    if (!cheatMaterial) return;
    this.addIcon.picture = paths.getItemIcon(cheatMaterial);
    this.addLab.text = cheatMaterialNum;
  }

  onClickAddBtn(): void {
    const { temple } = GameData.ArtSummonData;
    // The order of the checks matters little to the player but covers separate cases: at the last
    // shrine each move is refused, and at shrine 4 the targets 1 to 4 are refused while 5 passes.
    // From lower shrines nothing is refused here.
    const refusal =
      temple === SHRINES
        ? 'SG_ZM_INFO_21'
        : temple === GUARDED_SHRINE && this.shrine <= GUARDED_SHRINE
          ? 'SG_ZM_INFO_20'
          : null;
    if (refusal) {
      Toast.show(t(refusal));
      return;
    }
    // Both events are needed: the cells must move the light, and the price on the view's button
    // depends on the current shrine.
    act(this, {
      post: ServerMsg.summon_artifact_cheat,
      body: { c: this.shrine },
      then: () => SoundManager._ins.playEffect(SoundType.artRecruit_select),
      event: [EventConst.REFRESH_ARTIFACTRECRUIT_CELL, EventConst.REFRESH_ARTIFACTRECRUITVIEWBTN],
    });
  }
}

export default prefab(
  ArtifactRecruitCell,
  <node width={144} height={260}>
    <Rays bindNode="light" width={220} height={220} y={40} opacity={150} />
    <Sprite bind="eIconBg" width={130} height={130} y={40} />
    <Sprite bind="icon" width={112} height={112} y={40} />
    <Sprite bindNode="eMask" picture="images/kit/shadow" width={150} height={150} y={40} opacity={120} />
    <Skeleton bind="arrow" path="spine/windows/recruit/way" x={72} y={40} />
    <Sprite picture={pictures.pill} width={138} height={38} y={-42}>
      <Heading bind="eName" size={22} width={122} height={34} />
    </Sprite>
    <ComButton
      bindNode="eAddBtn"
      width={104}
      height={48}
      y={-90}
      onClick="onClickAddBtn"
      with={<Sprite picture={pictures.button.quiet} />}
    >
      <Layout direction="row" width={100} height={40} y={3} spacing={4}>
        <Sprite bind="addIcon" width={34} height={34} />
        <Heading bind="addLab" size={22} />
      </Layout>
    </ComButton>
  </node>,
);
