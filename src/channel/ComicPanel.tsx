import { colors } from '../common/theme';
import { finishTyping, typeOut } from '../common/typeOut';
import { assets, Component, type Node, prefab, RichText, Skeleton, Sprite, tween } from '../engine';
import { SoundManager } from '../manager/SoundManager';
import { t } from '../module/i18n/i18n';
import type { TextKey } from '../module/i18n/TextKey';

/** Room of a caption's box around its text. */
const EDGE = { width: 38, height: 26 };

/** One picture of the comic: it comes alive, then its voice is heard and its caption writes itself. */
export class ComicPanel extends Component {
  art!: Skeleton;
  box!: Node;
  caption!: RichText;

  /** Name of the skeleton. */
  picture = '';
  /** Text key of the caption; a panel may have none. */
  text: TextKey | '' = '';
  /** Its clip; a panel without words is silent. */
  voice = '';
  /** Seconds between the end of its entrance and the next panel. */
  pause = 0;
  /** Upper left corner of the caption on the page, or the lower one; and the width at which its lines break. */
  captionX = 0;
  captionY = 0;
  captionWidth = 300;
  isCaptionBelow = false;

  /** Fetches the picture; a panel that is shown earlier waits for it. */
  async load(): Promise<void> {
    this.art.path = `spine/comic/${this.picture}`;
    await assets.skeleton(this.art.path);
  }

  hide(): void {
    this.node.active = false;
    this.box.active = false;
  }

  /** `onEnd` comes when everything has moved into its place. */
  enter(onEnd: () => void): void {
    this.node.active = true;
    for (const actor of this.node.children) {
      if (actor === this.art.node || actor === this.box) continue;
      actor.opacity = 0;
      tween(actor).delay(0.2).to(0.15, { opacity: 255 }).start();
    }
    this.art.play('show', false, onEnd);
  }

  speak(): void {
    if (this.voice) SoundManager._ins.playEffect(this.voice, true);
    this.art.play('init', true);
    if (this.text) typeOut(this.openCaption(), t(this.text));
  }

  /** Shows at once what was still to come. */
  finish(): void {
    this.art.play('init', true);
    if (this.text) finishTyping(this.openCaption());
  }

  /** The box has its size for the whole text from the start. */
  private openCaption(): RichText {
    const { box, caption } = this;
    caption.maxWidth = this.captionWidth - EDGE.width;
    caption.text = t(this.text);
    box.setAnchor(0, this.isCaptionBelow ? 0 : 1);
    box.setSize(caption.node.width + EDGE.width, caption.node.height + EDGE.height);
    box.setPosition(this.captionX, this.captionY);
    caption.node.setPosition(EDGE.width / 2 - 2, box.localBox.y + box.height - EDGE.height / 2 + 3);
    box.zIndex = 1;
    box.active = true;
    return caption;
  }
}

export default prefab(
  ComicPanel,
  <node>
    <Skeleton bind="art" />
    <Sprite bindNode="box" picture="images/comic/caption" active={false}>
      <RichText bind="caption" font="title" fontSize={26} lineHeight={33} anchorX={0} anchorY={1} color={colors.ink} />
    </Sprite>
  </node>,
);
