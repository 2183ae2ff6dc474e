import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { FullScreen, Heading, Panel, RedDot, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { Refetch } from '../../../manager/Refetch';
import { playClickSound } from '../../../manager/SoundManager';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { endsIn } from '../EndsIn';
import { ChestRoad } from './ChestRoad';
import { guestHeroes, ROUNDS } from './fair';
import { WalkingHeroes } from './LKBossWalkHero';
import { type TopThree, TopThreeRow } from './TopThree';

const MOST_WALKERS = 5;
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
  private readonly nextGuest = new Refetch(() =>
    act(this, {
      get: ServerMsg.linkage_challenge_show,
      event: EventConst.LK_UPDATE_MAIN_VIEW,
      then: () => this.arrive(),
    }),
  );

  override onOpen(): void {
    this.initUI();
    EventCenter.dispatchEvent(EventConst.LK_UPDATE_MAIN_RED);
    this.schedule(this.updateTime, 1);
  }

  override onEffectComplete(): void {
    this.showWalkers();
  }

  override onClose(): void {
    this.unscheduleAll();
    this.walkers.clear();
  }

  private arrive(): void {
    this.initUI();
    this.showWalkers();
  }

  private showWalkers(): void {
    this.walkers.show(challenge().heroes.slice(0, MOST_WALKERS));
  }

  private initUI(): void {
    this.initTime();
    this.top.list = challenge().rankTop3;
    this.initBox();
    this.bossHead.picture = paths.getHeroHeadIcon(guestHeroes()[Math.min(challenge().linkageId, MOST_WALKERS) - 1]!);
    this.updateRed();
  }

  private initTime(): void {
    const { linkageId, nextUnlockTime, challengeValid } = challenge();
    this.timeLab.text =
      linkageId < ROUNDS
        ? `${t('LK_YXTZ_38')}: ${formatTime(nextUnlockTime, TimeLabelType.DayOrHour)}`
        : endsIn(challengeValid, TimeLabelType.AllTimeNoSecond);
  }

  private updateTime(): void {
    const info = challenge();
    info.nextUnlockTime = Math.max(0, info.nextUnlockTime - 1);
    info.challengeValid = Math.max(0, info.challengeValid - 1);
    this.initTime();
    if (info.linkageId < ROUNDS) this.nextGuest.tick(info.nextUnlockTime);
  }

  private initBox(): void {
    const { linkageId, maxHurt, hurtRewardGot } = challenge();
    this.hurtLab.text = formatNum(maxHurt);
    this.road.show(
      maxHurt,
      DataCfg.linkageChallengeRewards
        .filter(({ timeNum }) => timeNum === linkageId)
        .map((row) => ({ ...row, need: row.damageValue, isGot: !!hurtRewardGot[row.rewardLevel] })),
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
      then: () => this.initBox(),
    });
  }

  onClickBoss(): void {
    playClickSound();
    ViewManager._ins.showView(ViewType.LKBossInfoView, { data: challenge() });
    if (!challenge().newDot) return;
    act(this, {
      post: ServerMsg.linkage_challenge_new,
      event: EventConst.LK_UPDATE_MAIN_VIEW,
      then: () => this.updateRed(),
    });
  }

  onClickRank(): void {
    playClickSound();
    act(this, {
      get: ServerMsg.linkage_challenge_rank,
      raw: true,
      then: (data) => ViewManager._ins.showView(ViewType.LKBossRankView, { data }),
    });
  }

  onClickFight(): void {
    playClickSound();
    ViewManager._ins.showView(ViewType.FightView, { data: { battleType: BATTLE_TYPE.LK_BOSS } });
  }

  onClickHelp(): void {
    playClickSound();
    ViewManager._ins.showView(ViewType.LKBossHelpView);
  }
}

const RoundButton = ({ text, onClick, x, children }: { text: string; onClick: string; x: number; children: any }) => (
  <ComButton width={116} height={116} x={x} y={250} onClick={onClick}>
    <Sprite picture="images/kit/head_frame" width={104} height={104} />
    {children}
    <Heading text={text} size={21} width={150} height={32} y={-50} />
  </ComButton>
);

export default prefab(
  LKBossView,
  <FullScreen title="LK_YXTZ_21" background="images/windows/weekAct/hall" onClickHelp="onClickHelp">
    <TopThreeRow bind="top" top={130} centerX={0} />
    <node centerX={0} centerY={20} width={10} height={10}>
      <RoundButton text="LK_YXTZ_29" onClick="onClickBoss" x={-290}>
        <Sprite bind="bossHead" width={84} height={84} />
        <RedDot bindNode="bossRed" />
      </RoundButton>
      <RoundButton text="LK_YXTZ_22" onClick="onClickRank" x={290}>
        <Sprite picture={pictures.medal(1)} width={76} height={76} />
      </RoundButton>
      <WalkingHeroes bind="walkers" y={-130} />
    </node>
    <node left={0} right={0} bottom={126} height={380}>
      <Sprite picture={pictures.pill} width={470} height={50} y={162}>
        <Heading bind="timeLab" font="text" size={23} width={440} height={34} />
      </Sprite>
      <Panel kind="card" width={700} height={204} y={26}>
        <Words
          text="LK_YXTZ_23"
          size={25}
          width={340}
          height={38}
          x={-150}
          y={68}
          align="left"
          color={colors.inkSoft}
        />
        <Words bind="hurtLab" font="title" size={36} width={280} height={50} x={176} y={68} align="right" />
        <ChestRoad bind="road" y={-20} onClaim="onClickBox" />
      </Panel>
      <TextButton text="LK_YXTZ_24" kind="confirm" width={300} y={-134} onClick="onClickFight">
        <RedDot bindNode="fightRed" />
      </TextButton>
    </node>
  </FullScreen>,
);
