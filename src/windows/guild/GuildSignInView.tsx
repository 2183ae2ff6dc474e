import { BaseView } from '../../base/BaseView';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { Heading, TextButton, Veil } from '../../common/kit';
import { colors } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { Component, type Label, type Node, type Point, prefab, Skeleton, Sprite, setGrey, tween } from '../../engine';
import { act } from '../../manager/act';
import { getRewardShow } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { StaticFunc } from '../../module/tools/StaticFunc';

/** The opening is drawn in sixtieths of a second. */
const frames = (count: number) => count / 60;
const REWARD_DELAY = 1;

/** Where each bubble pops to, and where it comes to rest. */
const bubbles: readonly [pop: Point, rest: Point][] = [
  [
    { x: -284, y: 2 },
    { x: -242.5, y: 2 },
  ],
  [
    { x: -244, y: 172 },
    { x: -195, y: 180 },
  ],
  [
    { x: 0.5, y: 258 },
    { x: 0.5, y: 228.5 },
  ],
  [
    { x: 210, y: 183 },
    { x: 194, y: 170 },
  ],
  [
    { x: 264, y: 12 },
    { x: 250, y: 12 },
  ],
];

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

/** One draw a day for every member. */
export class GuildSignInView extends BaseView {
  eMask!: Node;
  eBg!: Node;
  eBaseBg!: Node;
  eBox!: Skeleton;
  eBubbleParent!: Node;
  eTitleNode!: Node;
  eDesc!: Node;
  eDesc2!: Node;
  eSignBtn!: Node;
  eSignBtnLab!: Label;

  override onOpen(): void {
    const rows = [...DataCfg.guildSignDraws].sort((a, b) => a.weight - b.weight);
    this.eBubbleParent.children.forEach((node, i) => {
      const { card, num } = node.getComponent(SignBubble)!;
      node.active = !!rows[i];
      if (!rows[i]) return;
      card.data = { type: rows[i].latticeType, canPreview: true, isHideBg: true };
      num.text = rows[i].num;
    });
    this.drawButton(!!GameData.GuildData.guildSignDot);
    this.eBox.play('idle', true);
    this.aniOpen();
  }

  private drawButton(maySign: boolean): void {
    setText(this.eSignBtnLab, maySign ? 'GUILD_88' : 'GUILD_132');
    setGrey(this.eSignBtn, !maySign);
    this.eSignBtn.getComponent(ComButton)!.interactable = maySign;
  }

  private aniOpen(): void {
    const close = this.eMask.getComponent(ComButton)!;
    close.interactable = false;
    const swell = (node: Node, wait: number, over: number, seconds = frames(10)) =>
      tween(node).delay(wait).to(seconds, { scale: over }).to(seconds, { scale: 1 });
    this.eBg.setPosition(0, -110);
    this.eBg.scale = 0.7;
    this.eBaseBg.scale = 0.6;
    this.eBox.node.scale = 0.65;
    for (const node of [this.eTitleNode, this.eSignBtn]) node.scale = 0;
    for (const node of [this.eDesc, this.eDesc2]) {
      node.opacity = 0;
      tween(node).delay(frames(22)).to(frames(8), { opacity: 255 }).start();
    }
    tween(this.eBox.node).to(frames(8), { scale: 1.2 }).delay(frames(2)).to(frames(8), { scale: 1 }).start();
    swell(this.eBaseBg, frames(4), 1.1, frames(11)).start();
    swell(this.eBg, 0.15, 1.1).start();
    tween(this.eBg).delay(0.1).to(frames(13), { y: 20 }).to(frames(8), { y: 0 }).start();
    for (const [i, node] of this.eBubbleParent.children.entries()) this.aniBubble(i, node);
    swell(this.eTitleNode, frames(22), 1.1).start();
    swell(this.eSignBtn, frames(35), 1.1)
      .call(() => {
        close.interactable = true;
      })
      .start();
  }

  /** Pops out of the chest and floats. */
  private aniBubble(index: number, node: Node): void {
    const [pop, rest] = bubbles[index]!;
    node.setPosition(0, -160);
    node.scale = 0;
    tween(node)
      .delay(0.25 + frames(5 * index))
      .to(frames(10), { ...pop, scale: 1.1 })
      .to(frames(10), { ...rest, scale: 1 })
      .call(() => this.float(node))
      .start();
  }

  private float(node: Node): void {
    const seconds = () => StaticFunc.randomNum(10, 15) / 10;
    const [x, y] = [StaticFunc.randomNum(-5, 5), StaticFunc.randomNum(-15, 15)];
    tween(node).by(seconds(), { x, y }, 'sineOut').start();
    tween(node).delay(1).by(seconds(), { x: -x, y: -y }, 'sineOut').start();
    tween(node)
      .delay(2.5)
      .call(() => this.float(node))
      .start();
  }

  onClickSign(): void {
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
        this.eBox.play('show', false, () => this.eBox.play('idle', true));
        this.scheduleOnce(() => getRewardShow(answer), REWARD_DELAY);
      },
    });
  }
}

export default prefab(
  GuildSignInView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil bindNode="eMask" />
    <node y={40}>
      <Sprite bindNode="eBg" picture="images/windows/guild/sign/sky" width={700} height={620} />
      <Sprite bindNode="eBaseBg" picture="images/windows/guild/sign/base" width={420} height={150} y={-236} />
      <Skeleton bind="eBox" path="spine/windows/guild/chest" y={-216} />
      <node bind="eBubbleParent">
        {bubbles.map(() => (
          <SignBubble />
        ))}
      </node>
      <node bind="eTitleNode" y={370}>
        <Heading text="GUILD_64" size={52} width={500} height={80} color={colors.gold} />
      </node>
      <Heading bindNode="eDesc" text="GUILD_90" font="text" size={27} width={640} height={40} y={-350} />
      <Heading bindNode="eDesc2" text="GUILD_89" font="text" size={23} width={640} height={36} y={-390} />
      <TextButton
        bindNode="eSignBtn"
        labelBind="eSignBtnLab"
        text="GUILD_88"
        width={320}
        height={96}
        y={-470}
        onClick="onClickSign"
      />
    </node>
  </node>,
);
