/*
 * Puts a speaker on one side and lets a line write itself into the bubble beside the figure. A
 * call of `init` sets up the speaker, empties the label and starts the entrance; typing begins
 * when the bubble has unfolded, 0.2 + 0.25 seconds later. The stored line and the label together
 * tell whether the text stands there in full. `finish` uses that, so that GuideNode can spend a
 * first tap on completing the line and a later one on ending the step.
 */
import { Heading } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { finishTyping, typeOut } from '../../common/typeOut';
import { DataProxy } from '../../data/DataProxy';
import { Component, type Label, type Node, prefab, RichText, Skeleton, Sprite, Tween, tween } from '../../engine';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { RowText } from '../../module/i18n/TextKey';
import { speak } from './voice';

const WICK = 'spine/windows/guide/000';
/** Distance of the speaker and of the name plate from the middle. */
const PERSON_X = 190;
const NAME_X = 190;

/** Somebody says something: a figure on one side, and a bubble in which the line writes itself. */
export class GuidePerson extends Component {
  person!: Skeleton;
  nameLab!: Label;
  namePanel!: Node;
  talkLab!: RichText;
  talkBg!: Node;
  private line = '';

  /**
   * Speaker 0 is Wick, any other a hero. Where a battle stands still meanwhile, the line is written at once, nearly:
   * `isBrief`.
   */
  init(heroId: number, textKey: RowText, isLeft = true, isBrief = false): void {
    // Has to come before `actShow`, which reads the facing from the `scaleX` set here and then
    // shrinks it to 0.
    this.setPerson(heroId, isLeft);
    finishTyping(this.talkLab);
    this.talkLab.text = '';
    this.line = t(textKey);
    this.actShow(() => typeOut(this.talkLab, this.line, isBrief ? 0.003 : undefined));
    speak(textKey);
  }

  private get isWriting(): boolean {
    // The texts differ while the bubble unfolds, as `init` has emptied the label; the count of
    // shown characters covers the typing itself.
    return this.talkLab.text !== this.line || this.talkLab.shown < this.talkLab.length;
  }

  /** Shows the whole line at once. False when it stood there already. */
  finish(): boolean {
    if (!this.isWriting) return false;
    // Stops the unfolding together with the call at its end, which would start the typing again.
    // The bubble may be half open by then, hence the `scaleY` below.
    Tween.stopOf(this.talkBg);
    this.talkBg.scaleY = 1;
    this.talkLab.text = this.line;
    finishTyping(this.talkLab);
    return true;
  }

  private setPerson(heroId: number, isLeft: boolean): void {
    const hero = heroId ? DataProxy.getHeroCfgById(heroId) : null;
    if (hero) setText(this.nameLab, hero.name);
    else setText(this.nameLab, 'GUIDE_ROLE_1');
    this.person.path = hero ? paths.getHeroSpine(hero.animation1) : WICK;
    this.person.play(hero ? 'idle' : 'loop', true);
    // On the left: x = -190 and `scaleX` = 1. On the right: x = 190 and `scaleX` = -1, so the
    // figure is mirrored.
    const side = isLeft ? -1 : 1;
    this.person.node.x = side * PERSON_X;
    this.person.node.scaleX = -side;
    this.namePanel.x = side * NAME_X;
  }

  private actShow(onEnd: () => void): void {
    const { person, talkBg } = this;
    const facing = Math.sign(person.node.scaleX);
    Tween.stopOf(person.node);
    Tween.stopOf(talkBg);
    Object.assign(person.node, { opacity: 0, scaleX: 0, scaleY: 0 });
    talkBg.scaleY = 0;
    tween(person.node).to(0.3, { opacity: 255, scaleX: facing, scaleY: 1 }, 'backOut').start();
    tween(talkBg).delay(0.2).to(0.25, { scaleY: 1 }, 'expoOut').call(onEnd).start();
  }
}

export default prefab(
  GuidePerson,
  <node width={750} height={240}>
    <Skeleton bind="person" y={96} />
    <Sprite bindNode="talkBg" picture={pictures.dialog} width={710} height={220}>
      <RichText
        bind="talkLab"
        fontSize={30}
        maxWidth={630}
        x={-315}
        y={62}
        anchorX={0}
        anchorY={1}
        color={colors.ink}
      />
      <Sprite bindNode="namePanel" picture={pictures.titlePlate} width={230} height={64} y={108}>
        <Heading bind="nameLab" size={28} width={180} height={44} y={4} />
      </Sprite>
    </Sprite>
  </node>,
);
