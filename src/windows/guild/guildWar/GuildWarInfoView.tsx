/*
 * Shows one battlefield with its holder and yields, and starts whichever action fits: training,
 * occupying or attacking. onOpen draws everything from this.data, and show calls it again when the
 * holder changes. While the window is open, refresh events pass through follow, which keeps
 * this.data up to date. Training and occupying close the window at once, while an attack keeps it
 * until the fight view is shown.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { colors } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import type { WarStage } from '../../../data/records';
import { type PostPath, ServerMsg } from '../../../data/ServerMsg';
import { escapeRich, type Label, Layout, type Node, prefab, RichText } from '../../../engine';
import { act, ask } from '../../../manager/act';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { appear, pop, shake } from '../../../module/motion';
import { getGuildMemberInfo } from '../GuildCtl';
import { StageFigure } from './GuildWarStage';
import {
  EGuildWarStageType,
  GUARD,
  getStageName,
  getStageOccupyName,
  isClosedNow,
  openAddChallengeTip,
  refreshWarData,
  warShow,
  withGuild,
} from './war';

/** A refusal means that the map is behind. */
const lookAgain = (refusal?: object): void => {
  if (refusal) ask({ ...warShow, quiet: true });
};

/** One battlefield: what it yields, and the way to take it. */
export class GuildWarInfoView extends BaseView<WarStage> {
  title!: Label;
  scene!: Node;
  field!: StageFigure;
  scoreLab!: Label;
  medalLab!: Label;
  des!: RichText;
  noteLab!: Label;
  warningLab!: Node;
  btnTake!: Node;
  btnLab!: Label;
  /** Fellow members are not attacked by mistake. */
  private isWarned = false;

  protected override events() {
    return {
      [EventConst.REFRESH_GUILDWAR_STAGEUI]: this.follow,
      // Positions count from 1 and the list from 0, so the field at position 7 is entry 6. A
      // missing list or entry arrives as undefined, which follow ignores.
      [EventConst.REFRESH_GUILDWARVIEW]: () => this.follow(GameData.GuildWarData.list?.[this.data.pos - 1]),
    };
  }

  /** Somebody has moved: the window tells who holds the field now, and what can be done with it. */
  private follow(stage?: WarStage): void {
    // Drops news of other fields, and a missing stage as well, since undefined never equals a
    // position.
    if (stage?.pos !== this.data.pos) return;
    const isSame = stage.uid === this.data.uid;
    // The guild's name is carried over from the old data, because the holder may be the same.
    // this.data has to be replaced before the name is asked for: the callback below compares its
    // uid with the newest holder and drops an answer that has come too late.
    this.data = { ...stage, gn: this.data.gn };
    // With the same holder only the figure is redrawn, so a warning already given stays in force.
    if (isSame) this.field.data = this.data;
    // He may have gone again before his guild's name has come.
    else withGuild(this, stage, (data) => data.uid === this.data.uid && this.show(data), true);
  }

  /**
   * Going through onOpen also takes back the warning, so a new holder who is a fellow member is
   * warned about anew.
   */
  private show(stage: WarStage): void {
    this.data = stage;
    this.onOpen();
  }

  override onOpen(): void {
    const { battleGrade, uid, scoreSpeed, medalSpeed, gn = '', name } = this.data;
    const stageName = getStageName(battleGrade);
    this.isWarned = false;
    this.warningLab.active = false;
    this.title.text = stageName;
    // Where nobody stands, the ground is all there is to see.
    const isEmpty = uid === 0;
    // An empty field gets a lower scene but a larger figure, 290 and 1.6 against 380 and 1.2.
    this.scene.height = isEmpty ? 290 : 380;
    this.field.node.scale = isEmpty ? 1.6 : 1.2;
    this.field.node.y = isEmpty ? 40 : -60;
    // Set before the data, so the figure already knows its size when the stage reaches it.
    this.field.isLarge = true;
    this.field.data = this.data;
    this.scoreLab.text = t('GUILD_142', scoreSpeed);
    this.medalLab.text = t('GUILD_143', medalSpeed);
    setText(this.btnLab, uid === 0 ? 'GUILD_146' : 'GUILD_151');
    if (uid === 0) {
      this.des.text = t('GUILD_149', stageName);
      setText(this.noteLab, this.isTraining ? 'GUILD_145' : 'GUILD_148');
      return;
    }
    setText(this.noteLab, 'GUILD_152');
    // Here the uid is not 0, so the holder is either the guard, named by the grade of the field,
    // or a player. A player's name and guild are escaped because this is a RichText.
    this.des.text =
      uid === GUARD
        ? t('GUILD_150', getStageOccupyName(battleGrade))
        : t('GUILD_154', escapeRich(gn), escapeRich(name), stageName);
  }

  private get isTraining(): boolean {
    return this.data.battleGrade === EGuildWarStageType.Ground6;
  }

  /**
   * The order of the checks is the rule. Training comes first and so needs neither open hours nor
   * attempts; an empty field costs no look at fightCnt either. The first press against a fellow
   * member only warns, and the second goes on. The negated comparison with 0 also catches a
   * missing fightCnt, which then leads to the offer of more attempts.
   */
  onClickChallenge(): void {
    const { uid, pos } = this.data;
    if (this.isTraining) this.take(ServerMsg.guild_war_train);
    else if (isClosedNow(this.data)) return;
    else if (uid === 0) this.take(ServerMsg.guild_war_occupy, { p: pos });
    else if (getGuildMemberInfo(uid) && !this.isWarned) this.warn();
    else if (!(GameData.GuildWarData.fightCnt > 0)) openAddChallengeTip();
    else this.challenge();
  }

  /** The window does not wait for the answer. */
  private take(post: PostPath, body = {}): void {
    this.close();
    ask({ post, body, keep: refreshWarData, fail: lookAgain });
  }

  private warn(): void {
    this.isWarned = true;
    setText(this.btnLab, 'GUILD_187');
    // 8 / 60 is about 0.133 and the delay of the shake about 0.033, so the text begins to shake
    // while it is still appearing.
    pop(this.btnTake, 8 / 60, { from: 0.3 });
    appear(this.warningLab, 8 / 60);
    shake(this.warningLab, { x: 20 }, 2, { seconds: 0.1, delay: 2 / 60 });
  }

  private challenge(): void {
    const { uid, pos, battleGrade } = this.data;
    // The heroes of the enemy are fetched first, and a refusal leaves this window open while the
    // map is fetched again.
    act(this, {
      post: ServerMsg.guild_war_fight_show,
      body: { p: pos, o: uid },
      fail: lookAgain,
      then: (enemyHeroes) =>
        ViewManager._ins.showView(ViewType.FightView, {
          data: { battleType: BATTLE_TYPE.GUILD_WAR, stageType: battleGrade, enemyHeroes, pos, uid },
          // Destroyed only once the fight view is up, so the change leaves no gap between the two.
          onShown: () => ViewManager._ins.destroyView(ViewType.GuildWarInfoView),
        }),
    });
  }

  /**
   * Only this way of closing sends the check event; take calls close directly and passes it by.
   */
  override onClickClose(): void {
    super.onClickClose();
    EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWAR_CHECK);
  }
}

/**
 * The scene has no height here because onOpen sets it. The node around the warning is only 4 high
 * though its text needs 34, so the hidden warning takes up almost no room in the dialog.
 */
export default prefab(
  GuildWarInfoView,
  <Dialog titleBind="title" width={650}>
    <node bind="scene" width={500}>
      <StageFigure bind="field" />
    </node>
    <Panel kind="inset" width={560} height={70}>
      <Words text="GUILD_141" size={23} width={170} height={34} x={-180} color={colors.inkSoft} />
      <Words bind="scoreLab" font="title" size={26} width={160} height={36} x={0} />
      <Words bind="medalLab" font="title" size={26} width={160} height={36} x={170} />
    </Panel>
    <RichText bind="des" fontSize={26} maxWidth={560} align="center" color={colors.ink} />
    <Words bind="noteLab" size={23} width={560} fit="wrap" color={colors.inkSoft} />
    <node width={560} height={4}>
      <Words bindNode="warningLab" text="GUILD_185" size={22} width={560} height={34} color={colors.bad} />
    </node>
    <Layout direction="row" width={560} height={90} spacing={20}>
      <TextButton text="UI_STANDARD_2" kind="neutral" width={230} onClick="onClickClose" />
      <TextButton bindNode="btnTake" labelBind="btnLab" width={260} onClick="onClickChallenge" />
    </Layout>
  </Dialog>,
);
