/*
 * Announces a festival in a dialog that shows its dates and offers a button to the event. A
 * subclass supplies the event and its time span, while GreetingLayout supplies the nodes under the
 * names that the base class animates and fills. On opening, the date is written and the parts grow
 * in with staggered delays.
 */
import { BaseView } from '../../base/BaseView';
import { Heading, TextButton, Veil, Words } from '../../common/kit';
import { TapAnywhere } from '../../common/TapAnywhere';
import { pictures } from '../../common/theme';
import type { ERotationBannerType } from '../../data/calendar';
import { type Children, type Label, type Node, Sprite, TouchStop } from '../../engine';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { grow, inTurn } from '../../module/motion';
import { openEvent } from '../rotateActivity/events';

/** Day and month of a moment in epoch seconds. */
export function getTimeString(moment: number): string {
  // Date takes milliseconds, hence the factor of 1000. Months count from 0, so January needs the
  // added 1. Day and month follow the time zone of the device.
  const date = new Date(moment * 1000);
  return t('activity_dan_info_51', date.getMonth() + 1, date.getDate());
}

/** Base of the windows that announce a festival after a login. */
export abstract class EventGreeting extends BaseView {
  panel!: Node;
  scene!: Node;
  /** Whoever stands before the scene. */
  guests!: Node;
  goBtn!: Node;
  dateLab!: Label;

  /**
   * Passed to openEvent when the player presses the button.
   */
  protected abstract readonly event: ERotationBannerType;
  /** Epoch seconds. */
  protected abstract span(): readonly [from: number, to: number];

  override onOpen(): void {
    // Start and end are written alike and joined by a dash.
    this.dateLab.text = this.span().map(getTimeString).join('-');
    grow(this.panel, 0.2, { delay: 0.05 });
    grow(this.scene, 0.25, { delay: 0.2 });
    inTurn(this.guests.children, 0.1, (guest, delay) => grow(guest, 0.25, { delay }), 0.3);
    grow(this.goBtn, 0.2, { delay: 0.3 });
  }

  /**
   * This window is closed before the event is opened.
   */
  onClickBtnGoto(): void {
    this.onClickClose();
    openEvent(this.event);
  }
}

interface GreetingProps {
  title: TextKey;
  slogan: TextKey;
  picture: string;
  /** They stand on the lower edge of the picture, and may be larger than it. */
  children: Children;
}

/**
 * The names bound here must match the fields of EventGreeting, and onClickBtnGoto is looked up by
 * name. The children land in the guests node, whose direct children onOpen animates one by one.
 */
export const GreetingLayout = ({ title, slogan, picture, children }: GreetingProps) => (
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <Sprite bindNode="panel" picture={pictures.dialog} width={660} height={720} with={<TouchStop />}>
      <Sprite bindNode="scene" picture={picture} width={600} height={330} y={124} />
      <node bindNode="guests" y={-20}>
        {children}
      </node>
      <Sprite picture={pictures.titlePlate} width={560} height={96} top={-44} centerX={0}>
        <Heading text={title} size={36} width={460} height={60} y={4} />
      </Sprite>
      <Words text={slogan} font="title" size={28} width={570} height={76} y={-92} fit="shrinkWrap" />
      <Sprite picture={pictures.pill} width={260} height={50} y={-166}>
        <Heading bind="dateLab" font="text" size={26} width={240} height={36} />
      </Sprite>
      <TextButton bindNode="goBtn" text="TASK_INFO_7" width={260} height={96} y={-256} onClick="onClickBtnGoto" />
    </Sprite>
    <Heading text="MMSS_INFO_12" font="text" size={23} width={500} height={36} y={-420} with={<TapAnywhere />} />
  </node>
);
