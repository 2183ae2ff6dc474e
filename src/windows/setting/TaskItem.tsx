/*
 * Draws one task row and acts on its button. The record arrives with its state worked out, and
 * `onData` turns it into one of three looks: locked, in progress or claimable with a button, or
 * done. The button either leads to where the task is played or claims its points, and the claim
 * passes TASK_REFRESH_VIEW along, as the chests do.
 */
import { BaseItem } from '../../base/BaseItem';
import { setBtnLabOutlineColor } from '../../common/dressButton';
import { Gauge, Heading, RedDot, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { BtnOutlineColor } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { unlockFunctionLab } from '../../data/unlock';
import { type Label, type Node, type ProgressBar, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { gotoView } from '../../manager/jumps';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { periodForm, pointsIcon, type TaskRow } from './tasks';

/** A task: how far it is, and the way to its end or to its points. */
export class TaskItem extends BaseItem<TaskRow> {
  icon!: Sprite;
  scoreLab!: Label;
  des!: RichText;
  bar!: ProgressBar;
  countLab!: Label;
  lockLab!: Label;
  btnBack!: Sprite;
  btnLab!: Label;
  redpoint!: Node;
  gotMark!: Node;
  lockMark!: Node;

  override onData(): void {
    const { _cfg, _kind, _type, _isUnlock, _cangot, got, nowCnt, needCnt } = this.data;
    this.icon.picture = pointsIcon(_type);
    this.scoreLab.text = `+${_cfg.score}`;
    this.des.text = `<b>${t(_kind.des, _cfg.need)}</b>`;
    this.bar.node.active = _isUnlock;
    // A task that needs nothing counts as full, which also avoids dividing by zero. With 3 of 12
    // the bar stands at 0.25.
    this.bar.progress = needCnt > 0 ? nowCnt / needCnt : 1;
    this.countLab.text = `${nowCnt}/${needCnt}`;
    this.lockLab.text = _isUnlock ? '' : unlockFunctionLab(_kind.unlockingCondition, _kind.unlockingNum1);
    // Lock, check mark and button share one place, and these conditions let just one of them show.
    // A locked task shows the lock even if `got` is set; an unlocked one shows the mark once `got`
    // is set, and the button before that.
    this.lockMark.active = !_isUnlock;
    this.gotMark.active = _isUnlock && !!got;
    this.btnBack.node.active = _isUnlock && !got;
    // Picture, words and outline all follow `_cangot` and have to change together.
    this.btnBack.picture = _cangot ? pictures.button.primary : pictures.button.confirm;
    setText(this.btnLab, _cangot ? 'TASK_INFO_8' : 'TASK_INFO_7');
    setBtnLabOutlineColor(this.btnLab.node, _cangot ? BtnOutlineColor.Yellow : BtnOutlineColor.Green);
    this.redpoint.active = _cangot;
  }

  onClickBtnGot(): void {
    const { _cangot, _kind, _type, id } = this.data;
    // Without points to claim, the same button leads to the task's `jump` target and nothing is
    // posted.
    if (!_cangot) {
      gotoView(_kind.jump);
      return;
    }
    // `type` and `id` stand after the spread, so they win over fields of the same name from
    // `periodForm`.
    act(this, {
      post: ServerMsg.task_got,
      body: { ...periodForm(_type), type: 'task', id },
      event: EventConst.TASK_REFRESH_VIEW,
    });
  }
}

export default prefab(
  TaskItem,
  <Sprite picture={pictures.row} width={640} height={116}>
    <Sprite bind="icon" width={62} height={62} x={-264} y={12} />
    <Words bind="scoreLab" font="text" size={23} width={90} height={32} x={-264} y={-32} />
    <RichText bind="des" fontSize={25} maxWidth={350} anchorX={0} x={-212} y={20} color={colors.ink} />
    <Gauge bind="bar" width={330} height={26} x={-46} y={-32}>
      <Heading bind="countLab" font="text" size={19} width={200} height={26} />
    </Gauge>
    <Words bind="lockLab" size={21} color={colors.bad} width={350} height={30} x={-36} y={-32} align="left" />
    <ComButton width={156} height={72} x={226} onClick="onClickBtnGot" with={<Sprite bind="btnBack" />}>
      <Heading bind="btnLab" size={27} width={130} height={46} y={3} />
      <RedDot bindNode="redpoint" />
    </ComButton>
    <Sprite bindNode="gotMark" picture={pictures.checkMark} width={66} height={58} x={226} />
    <Sprite bindNode="lockMark" picture={pictures.lock} width={52} height={52} x={226} />
  </Sprite>,
);
