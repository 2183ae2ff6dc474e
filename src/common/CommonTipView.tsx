/*
 * Builds a question window out of one record: `onOpen` fills in the texts, cost, buttons and tick
 * box, hiding the optional parts that the record leaves out. From then on the record is read again
 * at each event, so its callbacks are looked up when they are needed. Confirming and cancelling
 * take separate paths, `onClickBtnSure` and `onClickClose`, and each runs its callbacks before it
 * closes the window.
 */
import { BaseView } from '../base/BaseView';
import { type Label, Layout, type Node, prefab, RichText, Sprite, type Toggle } from '../engine';
import { ComButton } from '../module/exBtn/ComButton';
import { setText } from '../module/i18n/LocalizedLabel';
import { CheckLine, Dialog, Heading, Words } from './kit';
import { colors, pictures } from './theme';

export interface TipRecord {
  title?: string;
  /** May carry markup; what a player wrote passes `escapeRich` first. */
  des: string;
  exDes?: string;
  /** A cost under the text: both or neither. */
  useNum?: string | number;
  useIcon?: string;
  /** Picture and text of the confirm button. */
  buyIcon?: string;
  btnLab?: string;
  showCloseBtn?: boolean;
  closeLab?: string;
  /** Offers to be spared the question for today. */
  seletDesc?: unknown;
  hideGray?: boolean;
  /**
   * Gets the state of the tick box only if `seletDesc` offered one; otherwise it is called without
   * an argument, so `undefined` means that nobody was asked.
   */
  callback?: (isTicked?: boolean) => void;
  /**
   * Keeps the window open after the confirm button; cancelling closes it all the same.
   */
  isNotClose?: boolean;
  /** By the cancel button only, before `closeCallBack`, which every way out calls. */
  closeCallFunc?: () => void;
  closeCallBack?: () => void;
  /**
   * Runs when the opening effect is complete, later than `onOpen`.
   */
  openCall?: () => void;
  selectBack?: (isTicked: boolean) => void;
}

const SURE_SIZE = 30;

/** Asks the player before something is done. */
export class CommonTipView extends BaseView<TipRecord> {
  title!: Label;
  des!: RichText;
  exDes!: Label;
  cost!: Node;
  useIcon!: Sprite;
  useNum!: Label;
  selectBox!: Toggle;
  sureButton!: ComButton;
  sureLabel!: Label;
  buyIcon!: Sprite;
  closeButton!: ComButton;
  closeLabel!: Label;
  veil!: Node;

  override onOpen(): void {
    const { title, des, exDes, useNum, useIcon, buyIcon, btnLab, closeLab, showCloseBtn, seletDesc, hideGray } =
      this.data;
    // A given title is shown as it stands, while the fallback is a text key and goes through
    // `setText`; the button labels follow the same rule.
    if (title) this.title.text = title;
    else setText(this.title, 'UI_STANDARD_25');
    this.updateDes(des);
    this.exDes.node.active = !!exDes;
    this.exDes.text = exDes ?? '';
    // Compared with `undefined` and not tested for truth, so a cost of 0 still shows its row.
    this.cost.active = !!useIcon && useNum !== undefined;
    this.useIcon.picture = useIcon ?? '';
    this.useNum.text = useNum ?? '';
    this.buyIcon.node.active = !!buyIcon;
    this.buyIcon.picture = buyIcon ?? '';
    if (btnLab === undefined || btnLab === null) setText(this.sureLabel, 'UI_STANDARD_1');
    else this.sureLabel.text = btnLab;
    this.sureLabel.node.active = btnLab !== '';
    // A long label leaves the button's rims free.
    const room = buyIcon ? 140 : 190;
    // Back to full size before measuring, or a size shrunk earlier would falsify the ratio. With a
    // picture the room is 140, so a label 200 wide gets floor(30 * 140 / 200) = 21.
    this.sureLabel.fontSize = SURE_SIZE;
    const { width } = this.sureLabel.node;
    if (width > room) this.sureLabel.fontSize = Math.floor((SURE_SIZE * room) / width);
    this.closeButton.node.active = !!showCloseBtn;
    if (closeLab) this.closeLabel.text = closeLab;
    else setText(this.closeLabel, 'UI_STANDARD_2');
    this.selectBox.node.active = !!seletDesc;
    this.selectBox.isOn = false;
    if (hideGray) this.veil.opacity = 0;
  }

  override onEffectComplete(): void {
    this.data.openCall?.();
  }

  updateDes(des: string): void {
    // Replaces the record by a copy, which leaves the caller's object untouched and keeps the
    // stored text equal to the shown one. Can be called while the window is open; `des` is put
    // into bold markup as it is, so it must be valid rich text.
    this.data = { ...this.data, des };
    this.des.text = `<b>${des}</b>`;
  }

  onClickBtnSure(): void {
    const { callback, isNotClose, seletDesc } = this.data;
    if (seletDesc) callback?.(this.selectBox.isOn);
    else callback?.();
    // Closes directly and not through `onClickClose`, so this method runs neither of the two
    // callbacks called there.
    if (!isNotClose) this.close();
  }

  /**
   * `control` is the button's parameter: the cancel button passes `isCloseFunc`, and a call with
   * another value or none skips `closeCallFunc`.
   */
  override onClickClose(control?: string): void {
    const { closeCallFunc, closeCallBack } = this.data;
    if (control === 'isCloseFunc') closeCallFunc?.();
    closeCallBack?.();
    this.close();
  }

  /**
   * Reports each change of the tick at once, whether or not the player confirms afterwards.
   */
  onClickBtnSelect(isTicked: boolean): void {
    this.data.selectBack?.(isTicked);
  }
}

export default prefab(
  CommonTipView,
  <Dialog titleBind="title" veilBind="veil" width={620} spacing={20}>
    <RichText bind="des" fontSize={28} maxWidth={520} align="center" color={colors.ink} />
    <Words bind="exDes" size={24} color={colors.inkSoft} width={520} fit="wrap" />
    <Layout bindNode="cost" direction="row" height={56} spacing={8} hug>
      <Sprite bind="useIcon" width={52} height={52} />
      <Words bind="useNum" size={30} />
    </Layout>
    <CheckLine bind="selectBox" text="DIAOYU_158" onChange="onClickBtnSelect" />
    <Layout direction="row" height={92} spacing={28} width={540}>
      <ComButton
        bind="closeButton"
        width={230}
        height={88}
        onClick="onClickClose"
        parameter="isCloseFunc"
        with={<Sprite picture={pictures.button.neutral} />}
      >
        <Heading bind="closeLabel" size={30} width={196} height={56} y={4} />
      </ComButton>
      <ComButton
        bind="sureButton"
        width={230}
        height={88}
        onClick="onClickBtnSure"
        with={<Sprite picture={pictures.button.primary} />}
      >
        <Layout direction="row" width={206} height={60} spacing={8} y={4}>
          <Sprite bind="buyIcon" width={46} height={46} />
          <Heading bind="sureLabel" size={SURE_SIZE} />
        </Layout>
      </ComButton>
    </Layout>
  </Dialog>,
);
