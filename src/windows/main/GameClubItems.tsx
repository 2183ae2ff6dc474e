/*
 * Draws two kinds of rows for the game club: tasks with a reward, and posts. Each row gets its
 * data through onData and makes a ClubButton on its own button node the first time, then reuses it
 * for later data. The task row shows that button while its link is still to be followed, and hides
 * it once the reward can be claimed, so that the tap reaches onClickBtnGot. Both rows hide it when
 * they are disabled.
 */
import { BaseItem } from '../../base/BaseItem';
import { CommonRewardItem } from '../../common/CommonRewardItem';
import { dressButton } from '../../common/dressButton';
import { Heading, Panel, TextButton, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { GameClubInfo } from '../../data/state';
import type { GameClubTasksRow } from '../../data/tables';
import { type Label, type Node, prefab, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import type { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { ClubButton } from './clubButton';

/**
 * The table row together with the player's standing in it. The item trusts these three fields and
 * does not work out for itself whether the task is done.
 */
export interface ClubTask extends GameClubTasksRow {
  _isGot: boolean;
  _isCanGot: boolean;
  _progress: number;
}

/** Something to do in the club, with what it earns. */
export class GameClubTaskItem extends BaseItem<ClubTask> {
  taskRwdItem!: CommonRewardItem;
  taskLab!: Label;
  scoreLab!: Label;
  taskBtn!: ComButton;
  private club: ClubButton | null = null;

  override onData(): void {
    const { _isGot, _isCanGot, _progress, ifLink, taskDescribe, taskValue, taskScore, rewardType, rewardValue } =
      this.data;
    this.taskRwdItem.data = {
      type: rewardType,
      num: rewardValue,
      isClaimable: _isCanGot,
      isClaimed: _isGot,
      canPreview: true,
    };
    // With 2 of 5 done the text ends in (2/5).
    this.taskLab.text = `${t(taskDescribe, taskValue)} (${_progress}/${taskValue})`;
    this.scoreLab.text = taskScore ? `+${taskScore}` : '';
    // Moves up to leave space for the score line, and sits in the middle when the task has no
    // score.
    this.taskLab.node.y = taskScore ? 16 : 0;
    this.taskBtn.node.active = !_isGot;
    // A claimable reward goes before the link. An unfinished link task gets the link text, a
    // claimable one the claim text, and an unfinished task without a link is grey.
    const isLink = !!ifLink && !_isCanGot;
    const text = _isCanGot ? 'CLUB_UI_7' : isLink ? 'TASK_INFO_7' : 'CLUB_UI_6';
    dressButton(this.taskBtn, isLink ? 'confirm' : 'primary', t(text));
    setGrey(this.taskBtn.node, !_isCanGot && !isLink);
    this.updateBtnGameClub();
  }

  /** A task that is done in the club opens it. */
  updateBtnGameClub(): void {
    // Reads the link afresh from GameData, so it can also be called by itself when the club's info
    // changes, provided the row has its data.
    this.club ??= new ClubButton(this.taskBtn.node);
    const { ifLink, _isGot, _isCanGot } = this.data;
    if (ifLink && !_isGot && !_isCanGot) this.club.show(GameData.GameClubInfo.link);
    else this.club.hide();
  }

  onDisable(): void {
    // The row may be disabled before any data came, when there is no club button yet.
    this.club?.hide();
  }

  onClickBtnGot() {
    const { id, _isCanGot } = this.data;
    // Unfinished tasks stop here, link tasks included, since following the link is the club
    // button's work.
    if (!_isCanGot) return false;
    // The server is told the task by name: id 7 becomes clubTask7.
    const body = { task: `clubTask${id}` };
    act(this, { post: ServerMsg.game_club_task, body, reward: true, event: EventConst.GAME_CLUB_REFRESH });
  }
}
prefab(
  GameClubTaskItem,
  <Panel kind="row" width={620} height={126}>
    <CommonRewardItem bind="taskRwdItem" x={-244} scale={0.84} />
    <Words bind="taskLab" size={25} width={270} height={60} x={-42} y={16} align="left" fit="shrinkWrap" />
    <Words
      bind="scoreLab"
      font="title"
      size={24}
      width={270}
      height={32}
      x={-42}
      y={-32}
      align="left"
      color={colors.good}
    />
    <TextButton bind="taskBtn" width={176} size={26} x={202} onClick="onClickBtnGot" />
  </Panel>,
);

/** What the club's members are reading. */
export class GameClubHotItem extends BaseItem<GameClubInfo['postInfo'][number]> {
  bannerNode!: Sprite;
  titleLab!: Label;
  desLab!: Label;
  btnGoto!: Node;
  private club: ClubButton | null = null;

  override onData(): void {
    const { title, author, banner, link } = this.data;
    this.titleLab.text = title;
    this.desLab.text = author;
    this.bannerNode.picture = `images/windows/gameClub/${banner}`;
    // Made once for this node, while show runs with each new post, so a reused row takes over the
    // new link.
    this.club ??= new ClubButton(this.btnGoto);
    this.club.show(link);
  }

  onDisable(): void {
    this.club?.hide();
  }
}
prefab(
  GameClubHotItem,
  <Panel kind="card" width={620} height={234}>
    <Sprite bind="bannerNode" width={596} height={120} y={48} />
    <Words
      bind="titleLab"
      font="title"
      size={23}
      width={420}
      height={62}
      x={-78}
      y={-46}
      align="left"
      fit="shrinkWrap"
    />
    <Words bind="desLab" size={21} width={420} height={30} x={-78} y={-93} align="left" color={colors.inkSoft} />
    <Sprite bindNode="btnGoto" picture="images/kit/button_confirm" width={140} height={60} x={220} y={-66}>
      <Heading text="TASK_INFO_7" size={24} width={110} height={36} y={3} />
    </Sprite>
  </Panel>,
);
