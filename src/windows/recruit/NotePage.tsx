import { Heading, TextPage } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { Component, type Label, prefab, type RichText, Sprite } from '../../engine';
import { playClickSound } from '../../manager/SoundManager';
import { ComButton } from '../../module/exBtn/ComButton';

/** A page over its screen that explains something; a tap anywhere closes it. */
export class NotePage extends Component {
  title!: Label;
  text!: RichText;

  open(title: string, text: string): void {
    this.node.active = true;
    this.title.text = title;
    this.text.text = text;
  }

  onClickPageClose(): void {
    playClickSound();
    this.node.active = false;
  }
}

export default prefab(
  NotePage,
  <ComButton left={0} right={0} top={0} bottom={0} pressScale={1} active={false} onClick="onClickPageClose">
    <Sprite picture={pictures.white} color={colors.veil} opacity={170} left={0} right={0} top={0} bottom={0} />
    <Sprite picture={pictures.dialog} width={650} height={720}>
      <Heading bind="title" size={34} width={520} height={50} y={306} />
      <TextPage bind="text" width={580} height={580} y={-26} />
    </Sprite>
  </ComButton>,
);
