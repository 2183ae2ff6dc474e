/*
 * Explains one slot and offers the single step that is possible there: placing a spare mark,
 * replacing the placed one by a better one, or raising its level. refreshView takes the state and
 * the candidate from the star sign rules, and these two decide texts, offer and button. The table
 * of values and the click handler build on the same candidate, so refreshView has to run before
 * them. After success, events tell the other views, and this one closes or redraws.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { getAttrName } from '../../../common/attributes';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { colors } from '../../../common/theme';
import { EventConst } from '../../../data/EventConst';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, Sprite } from '../../../engine';
import { type Act, act } from '../../../manager/act';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { Toast2 } from '../../../manager/Toast';
import { BaseContent } from '../../../module/exList/BaseContent';
import { textKeys } from '../../../module/i18n/keys';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { formatNum } from '../../../module/tools/numbers';
import { MarkIcon } from './MarkIcon';
import { MarkLevel } from './MarkLevel';
import {
  ECellState,
  getStarPosRed,
  getStarSignNum,
  getUpStarNum,
  isActivation,
  isReplace,
  kindOf,
  markOf,
  markValue,
  type Slot,
} from './StarSignCtl';

interface Change {
  name: string;
  now: number;
  /** None at the top. */
  next: number | null;
}

class StarMarkInfoCell extends BaseItem<Change> {
  nameLab!: Label;
  nowLab!: Label;
  nextLab!: Label;
  arrow!: Node;

  /**
   * null means that no further value exists and hides the arrow; a next value of 0 would still be
   * printed.
   */
  override onData(): void {
    const { name, now, next } = this.data;
    this.nameLab.text = name;
    this.nowLab.text = formatNum(now);
    this.nextLab.text = next === null ? '' : formatNum(next);
    this.arrow.active = next !== null;
  }
}
prefab(
  StarMarkInfoCell,
  <Panel kind="row" width={480} height={54}>
    <Words bind="nameLab" size={25} width={170} height={38} x={-136} />
    <Words bind="nowLab" size={25} width={110} height={38} x={20} />
    <Sprite bindNode="arrow" picture="images/kit/arrow_right" width={30} height={26} x={98} />
    <Words bind="nextLab" size={25} color={colors.good} width={110} height={38} x={176} />
  </Panel>,
);

/** One place of a sign: what is in it, and what could be. */
export class StarMarkInfoView extends BaseView<Slot> {
  titleLab!: Label;
  placeLab!: Label;
  mark!: MarkIcon;
  level!: MarkLevel;
  idleLab!: Node;
  noBonus!: Node;
  changes!: BaseContent<Change>;
  note!: Label;
  offer!: Node;
  offered!: MarkIcon;
  countLab!: Label;
  button!: Node;
  buttonLab!: Label;
  /**
   * Set by refreshView together with candidate; both are derived from the slot and must not be
   * changed apart.
   */
  private state = ECellState.notHave;
  /** The mark to be placed. */
  private candidate = 0;

  override onOpen(): void {
    this.refreshView();
  }

  refreshView(): void {
    const { type, pos, id } = this.data;
    this.state = getStarPosRed(this.data).starState;
    // Stays 0 when there is nothing to place, which in a filled slot leaves the upgrade as the
    // offer.
    this.candidate = id ? isReplace(this.data) : isActivation(type, pos);
    const level = id ? markOf(id).level : 0;
    // A mark at its highest level is not at the end while a better one can replace it, so a
    // candidate rules this out.
    const isTop = !!id && !this.candidate && level >= kindOf(id).starSignLevelMax;
    setText(this.titleLab, textKeys.starMarkType(type));
    setText(this.placeLab, textKeys.starMarkPosition(pos));
    this.mark.init(this.data);
    this.level.init(id);
    this.idleLab.active = !id;
    this.noBonus.active = this.state === ECellState.notHave;
    this.changes.setData(this.rows());

    // Two cases have nothing to press: an empty slot without a fitting mark, and a mark at the
    // top. Each gets a note in place of offer and button.
    const noteKey = this.state === ECellState.notHave ? 'DX_XH_INFO_34' : isTop ? 'DX_XH_INFO_37' : '';
    this.note.node.active = !!noteKey;
    if (noteKey) setText(this.note, noteKey);
    this.offer.active = this.button.active = !noteKey;
    if (noteKey) return;
    // Placing shows the mark to come; an upgrade shows the placed mark, as it takes spares of the
    // same kind.
    const shown = this.candidate || id;
    this.offered.init({ type, pos, id: shown });
    // Spares of the kind against those needed. Placing needs one; for an upgrade that takes 3 with
    // 2 spares it reads "2/3".
    this.countLab.text = `${getStarSignNum(shown)}/${this.candidate ? 1 : getUpStarNum(level)}`;
    // notHave is there so that each state has an entry; that state has already returned above.
    const labels = { activation: 'DX_XH_INFO_30', replace: 'DX_XH_INFO_35', up: 'UI_HERO_3', notHave: '' } as const;
    setText(this.buttonLab, labels[this.state]);
  }

  /** The values now and after what the button does. */
  private rows(): Change[] {
    // An empty slot takes its attributes from the candidate, starting at 0; with neither there are
    // no rows.
    const { id } = this.data;
    const { candidate } = this;
    const shown = id || candidate;
    if (!shown) return [];
    const kind = kindOf(shown);
    const level = id ? markOf(id).level : 0;
    // The position i links an attribute with its value in attributeNum, so a replacement is
    // compared position by position under the names of the placed mark.
    return kind.attributeType.map((key, i) => {
      const now = id ? markValue(kind, i, level) : 0;
      // One level up, or null at the highest level. A candidate takes precedence over this value
      // below.
      const grown = level < kind.starSignLevelMax ? markValue(kind, i, level + 1) : null;
      // A placed mark keeps its own levels.
      const next = candidate ? markValue(kindOf(candidate), i, markOf(candidate).level) : grown;
      return { name: getAttrName(key), now, next };
    });
  }

  onClickBtn(): void {
    const { type, pos } = this.data;
    // Taken before the request, since afterwards the mark may already have its new level and the
    // rows would show the step after it.
    const gains = this.rows().map(({ name, next }) => ({ name, addNum: next ?? 0 }));
    // Shared by both requests: the same message, sound and events, and a last step that differs.
    const send = (request: Act, sound: string, then: () => void) =>
      act(this, {
        ...request,
        event: EventConst.REFRESH_STARSIGNVIEW,
        then: () => {
          Toast2.show(gains);
          SoundManager._ins.playEffect(sound);
          // Names the slot, so that a listener can tell which place has changed.
          EventCenter.dispatchEvent(EventConst.REFRESH_STARSIGNLIGHT, { type, pos });
          // The statue page listens to this event and draws itself again.
          EventCenter.dispatchEvent(EventConst.REFRESH_STATUEVIEW);
          then();
        },
      });
    // The same test as in refreshView, so the request fits the label on the button.
    if (this.candidate) {
      const body = { type, pos, uuid: this.candidate };
      // Nothing here puts the new id into the slot, so the view closes after placing. An upgrade
      // keeps the id and can be redrawn with it.
      send({ post: ServerMsg.star_sign_mark_place, body }, SoundType.glyphs_equip, () => this.close());
    } else {
      const body = { type, pos };
      send({ post: ServerMsg.star_sign_mark_upgrade, body }, SoundType.honor_upgrade, () => this.refreshView());
    }
  }
}

export default prefab(
  StarMarkInfoView,
  <Dialog titleBind="titleLab" width={580} spacing={16}>
    <Words bind="placeLab" font="title" size={30} width={400} height={44} />
    <MarkIcon bind="mark" scale={1.4} />
    <node width={200} height={56}>
      <MarkLevel bind="level" showsAll y={4} />
      <Words bindNode="idleLab" text="UI_HERO_28" size={24} color={colors.inkSoft} width={200} height={40} />
    </node>
    <Panel bindNode="noBonus" kind="inset" width={480} height={72}>
      <Words text="DX_XH_INFO_33" size={25} width={440} height={40} />
    </Panel>
    <Layout
      direction="column"
      width={480}
      spacing={8}
      hug
      with={<BaseContent bind="changes" item={StarMarkInfoCell} />}
    />
    <Words bind="note" size={24} color={colors.inkSoft} width={480} height={64} fit="shrinkWrap" />
    <node bind="offer" width={300} height={90}>
      <MarkIcon bind="offered" scale={0.8} x={-50} />
      <Words bind="countLab" font="title" size={28} width={110} height={40} x={60} />
    </node>
    <TextButton bindNode="button" labelBind="buttonLab" width={260} onClick="onClickBtn" />
  </Dialog>,
);
