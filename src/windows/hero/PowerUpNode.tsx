/*
 * Shows a short-lived popup with a hero's new power and the gain beside it, on the root of the
 * stage. `show` is the way in: it builds the node, fills both labels, takes over from a popup that
 * is still up and starts the tweens, the first of which ends by destroying the node. The static
 * `last` links one call to the next.
 */
import { Heading } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { Component, instantiate, type Label, Layout, type Node, prefab, Sprite, stage, tween } from '../../engine';
import { formatNum } from '../../module/tools/numbers';

const ABOVE_WINDOWS = 2;

/** Battle power that has grown, over everything, for a second. Quick level-ups take each other's place. */
export class PowerUpNode extends Component {
  private static last: PowerUpNode | null = null;
  powerLab!: Label;
  powerAddLab!: Label;
  gain!: Node;

  static show(power: number, second: number): void {
    // A popup that ran its course has destroyed its node while `last` still points to it, so
    // validity is tested before the node is used.
    const last = PowerUpNode.last?.isValid ? PowerUpNode.last.node : null;
    const pop = instantiate(PowerUpNode);
    PowerUpNode.last = pop;
    pop.node.zIndex = ABOVE_WINDOWS;
    pop.node.setPosition(stage.width / 2, stage.height * 0.62);
    pop.powerLab.text = formatNum(power);
    pop.powerAddLab.text = formatNum(second);
    stage.root.addChild(pop.node);
    // Taking over the old opacity, read before `destroy`, keeps a quick second popup from fading
    // in from 0 again.
    pop.node.opacity = last?.opacity ?? 0;
    last?.destroy();
    pop.showAnim();
  }

  private showAnim(): void {
    const { node, gain } = this;
    gain.opacity = 0;
    // Moved by -16 here and by +16 in the tween, so it ends where the layout put it.
    gain.y -= 16;
    tween(node)
      .to(0.2, { opacity: 255 })
      .delay(0.6)
      .to(0.2, { opacity: 0 })
      .call(() => node.destroy())
      .start();
    tween(gain)
      .delay(0.2)
      .together(
        (track) => track.to(0.2, { opacity: 255 }),
        (track) => track.by(0.2, { y: 16 }, 'sineIn'),
      )
      .start();
  }
}

export default prefab(
  PowerUpNode,
  <node>
    <Layout
      direction="row"
      height={96}
      spacing={14}
      paddingLeft={48}
      paddingRight={48}
      hug
      with={<Sprite picture={pictures.toast} />}
    >
      <Sprite picture="images/kit/power" width={52} height={52} />
      <Heading bind="powerLab" size={42} color={colors.gold} />
      <Layout bindNode="gain" direction="row" height={60} spacing={6} hug>
        <Sprite picture="images/kit/arrow_up" width={34} height={34} />
        <Heading bind="powerAddLab" size={36} color={0x8dff6a} />
      </Layout>
    </Layout>
  </node>,
);
