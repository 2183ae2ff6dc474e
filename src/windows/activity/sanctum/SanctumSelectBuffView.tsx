/*
 * Lets the player pick one of the offered bonus effects and, when no more can be held, the held
 * one it replaces. `onOpen` resets both picks and arranges the window for one of the two modes;
 * `draw` turns the game data into cards whose `pick` stores a place and draws again. The sure and
 * jump buttons both end in `choose`, which posts the two places to the server. The refresh event
 * then leads to `redraw`, which closes the window once nothing is offered.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { Heading, IconButton, TextButton, TitlePlate, Veil, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { GuideAbyssStep, GuideEventType } from '../../../data/guide';
import { ServerMsg } from '../../../data/ServerMsg';
import type { SanctumBuff } from '../../../data/state';
import { type Label, Layout, type Node, prefab, RichText, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { features } from '../../../manager/features';
import { Toast } from '../../../manager/Toast';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { MOST_HELD, showToday } from './SanctumCtl';
import { describe } from './SanctumSelectBuff';

/**
 * `pick` already knows the card's place and list, so an item can report a tap without knowing
 * either.
 */
interface Card {
  buff: SanctumBuff;
  isPicked: boolean;
  pick: () => void;
}

const ui = 'images/windows/activity/sanctum/sanctumUI';

/** A bonus effect that can be picked. */
abstract class BuffItem extends BaseItem<Card> {
  frame!: Sprite;
  light!: Node;
  icon!: Sprite;
  nameLab!: Label;
  desc!: RichText;

  override onData(): void {
    const { buff, isPicked } = this.data;
    this.icon.picture = `images/windows/activity/sanctum/buff/${buff.icon}`;
    setText(this.nameLab, buff.name);
    this.desc.text = describe(buff);
    // Set on both outcomes, so a card that loses the pick goes dark at the next draw.
    this.light.active = isPicked;
  }

  onClickItem(): void {
    this.data.pick();
  }
}

/** One of those that are offered. */
class SelectBuffItem extends BuffItem {
  kindBg!: Sprite;
  kindLab!: Label;

  /**
   * The base fills what both kinds of card share and leaves `frame` alone, because each kind has
   * its own frame picture for a quality: here `_1` and `_2`, in the held rows `_4`.
   */
  override onData(): void {
    super.onData();
    const { quality } = this.data.buff;
    this.frame.picture = `${ui}/kuang${quality}_1`;
    this.kindBg.picture = `${ui}/kuang${quality}_2`;
    setText(this.kindLab, textKeys.heroQuality(quality));
  }
}
prefab(
  SelectBuffItem,
  <ComButton width={216} height={340} onClick="onClickItem" isLockRepeat={false} with={<Sprite bind="frame" />}>
    <Sprite bindNode="light" picture="images/kit/picked" width={236} height={360} active={false} />
    <Sprite bind="icon" width={92} height={92} y={100} />
    <Sprite bind="kindBg" width={130} height={38} y={38}>
      <Heading bind="kindLab" size={20} width={118} height={30} y={2} />
    </Sprite>
    <Heading bind="nameLab" size={24} width={196} height={36} y={0} />
    <node y={-92}>
      <Sprite picture={pictures.inset} width={190} height={136} opacity={235} />
      <RichText bind="desc" fontSize={19} maxWidth={176} align="center" color={colors.ink} />
    </node>
  </ComButton>,
);

/** A held effect, in one line, to be given up for another. */
class HeldBuffItem extends BuffItem {
  override onData(): void {
    super.onData();
    this.frame.picture = `${ui}/kuang${this.data.buff.quality}_4`;
  }
}
prefab(
  HeldBuffItem,
  <ComButton
    width={690}
    height={90}
    pressScale={0.98}
    onClick="onClickItem"
    isLockRepeat={false}
    with={<Sprite picture={pictures.row} />}
  >
    <Sprite bind="icon" width={62} height={62} x={-296} />
    <Sprite bind="frame" width={70} height={70} x={-296} />
    <Words bind="nameLab" font="title" size={24} width={170} height={60} x={-162} align="left" fit="shrinkWrap" />
    <RichText bind="desc" fontSize={21} maxWidth={390} x={-64} anchorX={0} color={colors.ink} />
    <Sprite bindNode="light" picture="images/kit/picked" width={704} height={102} active={false} />
  </ComButton>,
);

/** After a victory the player learns one of the offered effects; with five held, in the place of another. */
export class SanctumSelectBuffView extends BaseView {
  head!: Node;
  title!: Label;
  offers!: BaseContent<Card>;
  held!: BaseContent<Card>;
  replacePage!: Node;
  sureBtn!: Node;
  closeBtn!: Node;
  /** From 1; 0 for none. */
  private mBuffSelect = 0;
  /**
   * Place in the held list, counted from 1 like the pick above. It stays 0 while there is room,
   * since the held rows are then not filled.
   */
  private mBuffReplace = 0;

  /**
   * Worked out from the game data at each read, so it follows the held list as that changes.
   */
  private get isReplacing(): boolean {
    return GameData.SanctumData.chooseBuffsInfo.hasChoose.length >= MOST_HELD;
  }

  protected override events() {
    return { [EventConst.REFRESH_SANCTUM_SELECTBUFF]: this.redraw };
  }

  /** Without an offer the choice is made. */
  private redraw(): void {
    if (GameData.SanctumData.chooseBuffsInfo.canChooseList.length > 0) this.draw();
    else this.close();
  }

  override onOpen(): void {
    // Places belong to one offer; without the reset a pick from an earlier opening could be sent
    // for a different effect.
    this.mBuffSelect = 0;
    this.mBuffReplace = 0;
    const { isReplacing } = this;
    setText(this.title, isReplacing ? 'MMSS_INFO_21' : 'MMSS_INFO_19');
    this.replacePage.active = isReplacing;
    this.closeBtn.active = isReplacing;
    this.sureBtn.active = !isReplacing;
    // When replacing, the offers and title move up to make room for the held rows below. That page
    // has its own confirm button, which is why `sureBtn` is hidden then.
    this.offers.node.y = isReplacing ? 296 : 40;
    this.head.y = isReplacing ? 560 : 320;
    this.draw();
    // Comes after `draw`, so that there are cards to animate.
    this.offers.actBaseListShow(true, 0.1);
  }

  private draw(): void {
    const { hasChoose, canChooseList } = GameData.SanctumData.chooseBuffsInfo;
    // Makes the cards for either list. Places run from 1, so with `picked` 2 the card at index 1
    // is lit. Tapping a card stores its place and redraws the lists, which moves the light;
    // tapping the lit card again keeps it picked.
    const cards = (buffs: readonly SanctumBuff[], picked: number, pick: (place: number) => void) =>
      buffs.map((buff, i) => ({
        buff,
        isPicked: i + 1 === picked,
        pick: () => {
          pick(i + 1);
          this.draw();
        },
      }));
    this.offers.setData(cards(canChooseList, this.mBuffSelect, (place) => (this.mBuffSelect = place)));
    // The held rows are on a hidden page unless one has to be given up, so they need no cards.
    if (!this.isReplacing) return;
    this.held.setData(cards(hasChoose, this.mBuffReplace, (place) => (this.mBuffReplace = place)));
  }

  onClickSure(): void {
    // Reported at each tap of the button, ahead of the check for missing picks.
    features.showGuide(GuideEventType.GuideAbyss, GuideAbyssStep.Talk_2);
    const { isReplacing, mBuffSelect, mBuffReplace } = this;
    // Names the first pick still missing, the offered effect before the held one. When replacing,
    // picks 2 and 0 give `MMSS_INFO_23`; with room left, the same picks give `false` and the
    // choice is sent.
    const missing =
      mBuffSelect === 0
        ? isReplacing
          ? 'MMSS_INFO_22'
          : 'MMSS_INFO_30'
        : isReplacing && mBuffReplace === 0 && 'MMSS_INFO_23';
    if (missing) {
      Toast.show(t(missing));
    } else this.choose(mBuffSelect, mBuffReplace);
  }

  onclickJump(): void {
    // Two zeros mean that nothing is picked and nothing given up, so no toast about a learned
    // effect follows.
    this.choose(0, 0);
  }

  private choose(chooseIdx: number, replaceIdx: number): void {
    act(this, {
      post: ServerMsg.sanctum_choose_buff,
      body: { chooseIdx, replaceIdx },
      event: EventConst.REFRESH_SANCTUM_SELECTBUFF,
      done: ({ chooseBuffsInfo: { hasChoose } }) => {
        // Finds the new effect in the updated list. Replacing place 3 reads index 2; with no
        // replacement `at(-1)` reads the last entry, where an added effect is expected. A jump has
        // `chooseIdx` 0 and stops before the lookup.
        const learned = chooseIdx > 0 && (hasChoose as SanctumBuff[]).at(replaceIdx - 1);
        if (learned) Toast.show(t('MMSS_INFO_31', t(learned.name)));
      },
      // Refused: the day has turned, and with it went the offer.
      fail: (envelope) => {
        // With no envelope there is no answer to act on, so the window and its picks stay for
        // another try.
        if (!envelope) return;
        this.close();
        showToday();
      },
    });
  }

  /** With room for another effect the player has to choose one. */
  override onClickClose() {
    // Leaves without calling the base, so the window stays open. `closeBtn` is hidden in this mode
    // too, but this also covers other calls.
    if (!this.isReplacing) return false;
    super.onClickClose();
  }
}

export default prefab(
  SanctumSelectBuffView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil onClick={null} />
    <node name="effectNode">
      <node bind="head">
        <TitlePlate bind="title" width={520} top={-42} />
      </node>
      <Layout
        direction="row"
        width={720}
        height={360}
        spacing={18}
        with={<BaseContent bind="offers" item={SelectBuffItem} />}
      />
      <TextButton bindNode="sureBtn" text="MMSS_INFO_20" kind="confirm" width={340} y={-240} onClick="onClickSure" />
      <node bind="replacePage">
        <Words text="MMSS_INFO_22" size={25} color={colors.white} width={640} height={40} y={506} />
        <Words text="MMSS_INFO_23" size={25} color={colors.white} width={640} height={40} y={92} />
        <Layout
          direction="column"
          width={690}
          height={490}
          y={-186}
          spacing={10}
          with={<BaseContent bind="held" item={HeldBuffItem} />}
        />
        <TextButton text="MMSS_INFO_24" kind="neutral" width={260} x={-150} y={-500} onClick="onclickJump" />
        <TextButton text="MMSS_INFO_25" kind="confirm" width={260} x={150} y={-500} onClick="onClickSure" />
      </node>
      <IconButton bindNode="closeBtn" picture={pictures.close} x={320} y={570} onClick="onClickClose" />
    </node>
  </node>,
);
