/*
 * Runs the Challenge Hall page: walking guests, top three, damage chests, countdown and the ways
 * to fight, ranking and guest details. All state lives in GameData.LinkageChallengeInfo, which the
 * methods read through challenge() and which updateTime counts down each second. initUI draws
 * everything but the walkers; these are started by showWalkers when the opening effect is over and
 * again only when the round changes. renew fetches the state and then draws it.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { FullScreen, Heading, RedDot } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { pictures } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, prefab, Sprite, stage } from '../../../engine';
import { act } from '../../../manager/act';
import { Refetch } from '../../../manager/Refetch';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { endsIn } from '../EndsIn';
import type { ChestRoad } from './ChestRoad';
import { GUESTS, guestHeroes, ROUNDS } from './fair';
import { WalkingHeroes } from './LKBossWalkHero';
import { type TopThree, TopThreeRow } from './TopThree';
import { RoundButton, TrialFoot } from './TrialFoot';

/**
 * Looked up at each call, so code that runs after a request sees the record GameData holds by
 * then.
 */
const challenge = () => GameData.LinkageChallengeInfo;

/** The Challenge Hall: the round's guest takes on everybody, and who hurts him most wins. */
export class LKBossView extends BaseView {
  top!: TopThree;
  walkers!: WalkingHeroes;
  timeLab!: Label;
  hurtLab!: Label;
  road!: ChestRoad;
  bossHead!: Sprite;
  bossRed!: Node;
  fightRed!: Node;
  /**
   * Fed with the remaining seconds by updateTime, to renew the page for the next guest.
   */
  private readonly nextGuest = new Refetch(() => this.renew());

  protected override events() {
    return { [EventConst.EVENTS_RENEWED]: this.renew };
  }

  /**
   * The depth has to be set before showWalkers runs, because WalkingHeroes.show hands it to each
   * walker's stroll when it is placed. A stage 1500 high gives (1500 - 1160) / 2 = 170; one of
   * 1300 would give 70 and is raised to 112.
   */
  override onOpen(): void {
    // Where there is room, those behind stand above those in front.
    this.walkers.depth = Math.max(112, Math.min(232, (stage.height - 1160) / 2));
    // Shrinks the walkers on low stages and never enlarges them: a height of 1400 gives 0.875.
    this.walkers.node.scale = Math.min(1, stage.height / 1600);
    this.initUI();
    EventCenter.dispatchEvent(EventConst.LK_UPDATE_MAIN_RED);
    this.schedule(this.updateTime, 1);
  }

  override onEffectComplete(): void {
    this.showWalkers();
  }

  override onClose(): void {
    // Ends the sorting schedule and destroys the figures together with their bubbles, which hang
    // under another node.
    this.walkers.clear();
  }

  /** Another day begins without damage, and another round with one guest more. */
  private renew(): void {
    // Remembered before the request, to tell afterwards whether a new round has begun. In the same
    // round the walkers go on undisturbed; in a new one they are all set up again, with the new
    // guest among them.
    const { linkageId } = challenge();
    act(this, {
      get: ServerMsg.linkage_challenge_show,
      event: EventConst.LK_UPDATE_MAIN_VIEW,
      then: () => {
        this.initUI();
        if (challenge().linkageId !== linkageId) this.showWalkers();
      },
      quiet: true,
    });
  }

  private showWalkers(): void {
    this.walkers.show(challenge().heroes.slice(0, GUESTS));
  }

  private initUI(): void {
    this.initTime();
    this.top.list = challenge().rankTop3;
    this.initBox();
    // linkageId counts from 1 and may pass the number of guests, in which case the last guest's
    // head stays.
    this.bossHead.picture = paths.getHeroHeadIcon(guestHeroes()[Math.min(challenge().linkageId, GUESTS) - 1]!);
    this.updateRed();
  }

  private initTime(): void {
    // Before the last round the label counts to the next guest, from then on to the end of the
    // challenge.
    const { linkageId, nextUnlockTime, challengeValid } = challenge();
    this.timeLab.text =
      linkageId < ROUNDS
        ? `${t('LK_YXTZ_38')}: ${formatTime(nextUnlockTime, TimeLabelType.DayOrHour)}`
        : endsIn(challengeValid, TimeLabelType.AllTimeNoSecond);
  }

  private updateTime(): void {
    const info = challenge();
    // Both times are counted down in the shared record and held at 0, so views opened with it get
    // the current value.
    info.nextUnlockTime = Math.max(0, info.nextUnlockTime - 1);
    info.challengeValid = Math.max(0, info.challengeValid - 1);
    this.initTime();
    // From the last round on no further guest comes, so there is nothing to fetch.
    if (info.linkageId < ROUNDS) this.nextGuest.tick(info.nextUnlockTime);
  }

  private initBox(): void {
    // Only the chests of the current round are shown. Each becomes claimable by its damageValue,
    // passed on as need, and counts as claimed when hurtRewardGot has an entry that isn't 0 under
    // its rewardLevel.
    const { linkageId, maxHurt, hurtRewardGot } = challenge();
    this.hurtLab.text = formatNum(maxHurt);
    this.road.show(
      maxHurt,
      DataCfg.linkageChallengeRewards
        .filter(({ timeNum }) => timeNum === linkageId)
        .map((row) => ({ ...row, need: row.damageValue, isClaimed: !!hurtRewardGot[row.rewardLevel] })),
    );
  }

  private updateRed(): void {
    this.bossRed.active = !!challenge().newDot;
    this.fightRed.active = !!challenge().fightDot;
  }

  /** The server gives all that is due. */
  onClickBox(): void {
    act(this, {
      post: ServerMsg.linkage_challenge_get_reward,
      reward: true,
      event: EventConst.LK_UPDATE_MAIN_VIEW,
      // A claim changes only the chests here, so the walkers and the top three aren't drawn again.
      then: () => this.initBox(),
    });
  }

  onClickBoss(): void {
    ViewManager._ins.showView(ViewType.LKBossInfoView, { data: challenge() });
    // The details open in any case; the server is told only while the mark for a new guest is
    // still set, which spares a request at each later click.
    if (!challenge().newDot) return;
    act(this, {
      post: ServerMsg.linkage_challenge_new,
      event: EventConst.LK_UPDATE_MAIN_VIEW,
      // Reads the marks again after the answer, so the dot on the button follows the record.
      then: () => this.updateRed(),
    });
  }

  onClickRank(): void {
    act(this, {
      get: ServerMsg.linkage_challenge_rank,
      // The ranking opens only with the answer, which becomes its data.
      then: (data) => ViewManager._ins.showView(ViewType.LKBossRankView, { data }),
    });
  }

  onClickFight(): void {
    ViewManager._ins.showView(ViewType.FightView, { data: { battleType: BATTLE_TYPE.LK_BOSS } });
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.LKBossHelpView);
  }
}

export default prefab(
  LKBossView,
  <FullScreen title="LK_YXTZ_21" background="images/windows/weekAct/hall" onClickHelp="onClickHelp">
    <TopThreeRow bind="top" top={130} centerX={0} />
    <node centerX={0} centerY={20} width={10} height={10}>
      <WalkingHeroes bind="walkers" y={-130} />
    </node>
    <TrialFoot best="LK_YXTZ_23" bottom={126}>
      <Sprite picture={pictures.pill} width={470} height={50} y={186}>
        <Heading bind="timeLab" font="text" size={23} width={440} height={34} />
      </Sprite>
      <RoundButton text="LK_YXTZ_29" onClick="onClickBoss" side="left">
        <Sprite bind="bossHead" width={84} height={84} />
        <RedDot bindNode="bossRed" />
      </RoundButton>
    </TrialFoot>
  </FullScreen>,
);
