import { BaseView } from '../../base/BaseView';
import { Heading, TextButton, Veil, Words } from '../../common/kit';
import { pictures } from '../../common/theme';
import type { ERotationBannerType } from '../../data/calendar';
import { type Label, type Node, Sprite, TouchStop, tween } from '../../engine';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { openEvent } from '../rotateActivity/events';

/** Day and month of a moment in epoch seconds. */
export function getTimeString(moment: number): string {
  const date = new Date(moment * 1000);
  return t('activity_dan_info_51', date.getMonth() + 1, date.getDate());
}

/** Base of the windows that announce a festival after a login. */
export abstract class EventGreeting extends BaseView {
  panel!: Node;
  scene!: Node;
  goBtn!: Node;
  dateLab!: Label;

  protected abstract readonly event: ERotationBannerType;
  /** Epoch seconds. */
  protected abstract span(): readonly [from: number, to: number];

  override onOpen(): void {
    this.dateLab.text = this.span().map(getTimeString).join('-');
    const rows: [Node, number][] = [
      [this.panel, 0.1],
      [this.scene, 0.2],
      [this.goBtn, 0.3],
    ];
    for (const [node, delay] of rows) {
      node.scale = 0;
      tween(node).delay(delay).to(0.25, { scale: 1 }, 'backOut').start();
    }
  }

  onClickBtnGoto(): void {
    this.onClickClose();
    openEvent(this.event);
  }
}

export const GreetingLayout = ({ title, slogan, picture }: { title: TextKey; slogan: TextKey; picture: string }) => (
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <Sprite bindNode="panel" picture={pictures.dialog} width={650} height={620} y={20} with={<TouchStop />}>
      <Sprite picture={pictures.titlePlate} width={560} height={96} top={-44} centerX={0}>
        <Heading text={title} size={36} width={460} height={60} y={4} />
      </Sprite>
      <Sprite bindNode="scene" picture={picture} width={590} height={300} y={70} />
      <Words text={slogan} font="title" size={28} width={570} height={72} y={-128} />
      <Sprite picture={pictures.pill} width={260} height={50} y={-196}>
        <Heading bind="dateLab" font="text" size={26} width={240} height={36} />
      </Sprite>
      <TextButton bindNode="goBtn" text="TASK_INFO_7" width={260} height={96} y={-284} onClick="onClickBtnGoto" />
    </Sprite>
    <Heading text="MMSS_INFO_12" font="text" size={23} width={500} height={36} y={-400} />
  </node>
);
