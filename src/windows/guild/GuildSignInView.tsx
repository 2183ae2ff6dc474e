/*
 * Runs the daily draw of the guild, from the opening animation to the reward. On opening, the
 * configured prizes are spread over the bubbles, the button is set from guildSignDot and the chest
 * throws everything out. Signing posts the request, then locks the button, hides the bubbles,
 * plays the chest once and opens the reward window after a delay. Bubbles and leaves share one
 * starting point, and their targets are the places where the layout puts them.
 */
import { BaseView } from '../../base/BaseView';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Heading, Ribbon, TextButton, Veil } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { Component, type Label, type Node, type Point, prefab, Skeleton, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { getRewardShow } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { appear, arrive, bob, grow, inTurn, pop } from '../../module/motion';
import { StaticFunc } from '../../module/tools/StaticFunc';

/** The opening is drawn in sixtieths of a second. */
const frames = (count: number) => count / 60;
/**
 * Time between the server's answer and the reward window, which leaves the chest's 'show'
 * animation room to be seen.
 */
const REWARD_DELAY = 1;

const LEAF = 'images/windows/guild/sign/leaf';
/**
 * Starting point of all that is thrown out, in the same coordinates as the resting places of
 * bubbles and leaves.
 */
const CHEST: Point = { x: 0, y: -160 };
/** Where each bubble floats. */
const bubbles: readonly Point[] = [
  { x: -242.5, y: 2 },
  { x: -195, y: 180 },
  { x: 0.5, y: 228.5 },
  { x: 194, y: 170 },
  { x: 250, y: 12 },
];
/** Where the leaves come to rest that the chest has thrown out. */
const leaves = { left: { x: -235, y: 195 }, right: { x: 265, y: 207 } };
/**
 * The way from a resting place back to the chest. For the left leaf at (-235, 195) it is (0 + 235,
 * -160 - 195), that is (235, -355).
 */
const fromChest = ({ x, y }: Point): Point => ({ x: CHEST.x - x, y: CHEST.y - y });

/**
 * Holds the card and the amount of one prize; onOpen fills both in.
 */
class SignBubble extends Component {
  card!: CommonRewardItem;
  num!: Label;
}
prefab(
  SignBubble,
  <Sprite picture="images/windows/guild/sign/bubble" width={130} height={130}>
    <CommonRewardItem bind="card" scale={0.8} y={6} />
    <Heading bind="num" font="text" size={25} width={110} height={34} y={-46} />
  </Sprite>,
);

/**
 * The flight takes 20 frames, a third of a second, and the bubble reaches full size in half that
 * time. The offset is worked out from the node's present position, so the node must stand at its
 * resting place when this is called.
 */
function throwBubble(node: Node, delay: number): void {
  // Starts only when the flight has ended. The random strength and the random duration of 1 to 1.5
  // keep the bubbles from swaying in step.
  const float = () => bob(node, StaticFunc.randomNum(6, 15), StaticFunc.randomNum(10, 15) / 10);
  arrive(node, fromChest(node), frames(20), { delay, onEnd: float });
  pop(node, frames(10), { from: 0, delay });
}

/** One draw a day for every member. */
export class GuildSignInView extends BaseView {
  eMask!: Node;
  eBg!: Node;
  eBaseBg!: Node;
  eBox!: Skeleton;
  eBubbleParent!: Node;
  eTitleNode!: Node;
  eLeafLeft!: Node;
  eLeafRight!: Node;
  words!: Node;
  eSignBtn!: Node;
  eSignBtnLab!: Label;

  override onOpen(): void {
    // Copied first, because sort works in place and would reorder the shared configuration. The
    // smallest weight takes the first bubble.
    const rows = [...DataCfg.guildSignDraws].sort((a, b) => a.weight - b.weight);
    this.eBubbleParent.children.forEach((node, i) => {
      const { card, num } = node.getComponent(SignBubble)!;
      // With fewer prizes than bubbles the spare ones are hidden: 4 rows leave the fifth off.
      // Prizes beyond the number of bubbles are not shown.
      node.active = !!rows[i];
      if (!rows[i]) return;
      card.data = { type: rows[i].latticeType, canPreview: true, isHideBg: true };
      num.text = rows[i].num;
    });
    // Signing switches this node off, so it has to be switched on again for the next opening.
    this.eBubbleParent.active = true;
    this.drawButton(!!GameData.GuildData.guildSignDot);
    this.eBox.play('idle', true);
    this.aniOpen();
  }

  /**
   * Text, grey look and clickability come from one flag, so they can't disagree.
   */
  private drawButton(maySign: boolean): void {
    setText(this.eSignBtnLab, maySign ? 'GUILD_88' : 'GUILD_132');
    setGrey(this.eSignBtn, !maySign);
    this.eSignBtn.getComponent(ComButton)!.interactable = maySign;
  }

  /** The chest jumps up and throws out leaves and bubbles; then everything else follows. */
  private aniOpen(): void {
    // The veil can't be clicked while the scene builds up. The end of the sign button's motion
    // unlocks it, after 35 + 10 = 45 frames or 0.75 seconds; without that callback it would stay
    // locked.
    const close = this.eMask.getComponent(ComButton)!;
    close.interactable = false;
    pop(this.eBox.node, frames(8), { from: 0.65, over: 1.2 });
    pop(this.eBaseBg, frames(11), { from: 0.6, delay: frames(4) });
    pop(this.eBg, frames(10), { from: 0.7, delay: 0.15 });
    arrive(this.eBg, { y: -110 }, frames(21), { delay: 0.1 });
    inTurn(this.eBubbleParent.children, frames(5), throwBubble, 0.25);
    // The leaves set off at frame 22, about 0.37 seconds in, together with the title and the
    // words.
    for (const leaf of [this.eLeafLeft, this.eLeafRight]) {
      arrive(leaf, fromChest(leaf), frames(18), { delay: frames(22) });
      grow(leaf, frames(12), { delay: frames(22) });
    }
    pop(this.eTitleNode, frames(10), { from: 0, delay: frames(22) });
    appear(this.words, frames(8), { delay: frames(22) });
    const onEnd = () => {
      close.interactable = true;
    };
    pop(this.eSignBtn, frames(10), { from: 0, delay: frames(35), onEnd });
  }

  onClickSign(): void {
    // The dot is read again at the click, since it may have changed after the button was drawn.
    if (!GameData.GuildData.guildSignDot) {
      Toast.show(t('GUILD_132'));
      return;
    }
    act(this, {
      post: ServerMsg.guild_sign,
      event: [EventConst.UPDATE_DOT, EventConst.REFRESH_GUILD_HALLVIEW],
      then: (answer) => {
        this.drawButton(false);
        this.eBubbleParent.active = false;
        // 'show' plays once, and its end callback returns the chest to the endless 'idle'.
        this.eBox.play('show', false, () => this.eBox.play('idle', true));
        this.scheduleOnce(() => getRewardShow(answer), REWARD_DELAY);
      },
    });
  }
}

/**
 * The bubbles are created in the order of their places, and onOpen matches prizes to them by that
 * index. Veil and sign button must each carry a ComButton, because the code fetches it without a
 * check. The right leaf is the left one's picture mirrored by scaleX.
 */
export default prefab(
  GuildSignInView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil bindNode="eMask" />
    <node y={40}>
      <Sprite bindNode="eBg" picture="images/windows/guild/sign/sky" width={740} height={740} />
      <Sprite bindNode="eLeafLeft" picture={LEAF} width={300} height={248} {...leaves.left} />
      <Sprite bindNode="eLeafRight" picture={LEAF} width={300} height={248} scaleX={-1} {...leaves.right} />
      <Sprite bindNode="eBaseBg" picture="images/windows/guild/sign/base" width={420} height={150} y={-236}>
        <Heading text="GUILD_92" font="text" size={24} width={300} height={34} y={-34} />
      </Sprite>
      <Skeleton bind="eBox" path="spine/windows/guild/chest" y={-216} />
      <node bind="eBubbleParent">
        {bubbles.map((place) => (
          <SignBubble {...place} />
        ))}
      </node>
      <Ribbon bindNode="eTitleNode" text="GUILD_64" y={400} />
      <Sprite bindNode="words" picture={pictures.pill} width={640} height={104} y={-374}>
        <Heading text="GUILD_90" font="text" size={27} width={600} height={40} y={20} />
        <Heading text="GUILD_89" font="text" size={23} width={600} height={36} y={-20} color={colors.gold} />
      </Sprite>
      <TextButton
        bindNode="eSignBtn"
        labelBind="eSignBtnLab"
        text="GUILD_88"
        width={320}
        height={96}
        y={-486}
        onClick="onClickSign"
      />
    </node>
  </node>,
);
