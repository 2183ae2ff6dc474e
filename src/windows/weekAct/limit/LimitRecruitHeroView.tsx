/*
 * Runs the page on which the player draws for the visiting hero and collects a reward for the
 * score. Opening it remembers who the visitor is and fills the fixed parts; refreshUI then fills
 * what changes with LimitRecruitData, and runs again after a draw, a claimed score or the refresh
 * event. Drawing and the score button first check that the remembered visitor is still there,
 * since the shared data may have moved on while the page stood open. Replies to requests lead on
 * to the result, record and fight views.
 */
import { LivePart } from '../../../base/LivePart';
import { coverWindow } from '../../../common/coverWindow';
import { HeroFigure } from '../../../common/HeroFigure';
import { Dialog, Gauge, Heading, IconButton, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { Rays } from '../../../common/Rays';
import { colors, pictures } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, type Node, type ProgressBar, prefab, RichText, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { openHeroIllustrateView } from '../../../manager/openers';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { grow } from '../../../module/motion';
import { formatNum } from '../../../module/tools/numbers';
import { DrawButton } from '../../recruit/DrawButton';
import { drawPrice } from '../../recruit/price';
import { EndsIn } from '../EndsIn';
import { isVisiting, visitLeft, visitorId, visitorName } from './visit';

/** Draws with the visitor among the mythic heroes. */
export class LimitRecruitHeroView extends LivePart {
  clock!: EndsIn;
  hero!: HeroFigure;
  title!: RichText;
  scoreHead!: Sprite;
  scoreLight!: Node;
  scoreBar!: ProgressBar;
  scoreLab!: Label;
  scoreText!: RichText;
  guarantee!: RichText;
  once!: DrawButton;
  ten!: DrawButton;
  scorePanel!: Node;
  scoreRules!: RichText;
  /**
   * The visitor at the time of opening. isOver compares it with the current one, so it must not
   * follow later changes of the data.
   */
  private visitor = 0;

  protected override events() {
    // A change of resources touches just the two draw buttons; new recruitment data redraws the
    // score and the guarantee as well.
    return { [EventConst.REFRESH_LIMITRECRUITVIEW]: this.refreshUI, [EventConst.UPDATE_RESOURCE]: this.updateBtn };
  }

  onOpen(): void {
    this.visitor = visitorId();
    // Opening again must not bring back the score panel if it was left showing.
    this.scorePanel.active = false;
    this.clock.count(visitLeft);
    this.title.text = `<outline color=#2a1f3d width=4>${t('UI_SUMMON_27', visitorName())}</outline>`;
    this.scoreHead.picture = paths.getHeroHeadIcon(visitorId());
    this.hero.heroId = visitorId();
    grow(this.hero.node, 0.25);
    this.refreshUI();
  }

  private get threshold(): number {
    // Falls back to 0 without a configured row, which refreshUI has to allow for when it divides.
    return DataCfg.limitSummons[0]?.integralReward ?? 0;
  }

  refreshUI(): void {
    const { summonScore = 0, remainCnt } = GameData.LimitRecruitData;
    this.updateBtn();
    this.scoreLight.active = summonScore >= this.threshold;
    // A threshold of 0 leaves the bar empty instead of dividing by zero. Otherwise 150 points of
    // 200 give 0.75.
    this.scoreBar.progress = this.threshold ? summonScore / this.threshold : 0;
    this.scoreLab.text = `${formatNum(summonScore)}/${this.threshold}`;
    this.scoreText.text = t('UI_SUMMON_26', summonScore, this.threshold);
    this.guarantee.text = t('UI_SUMMON_8', remainCnt);
  }

  /**
   * The flags are the same as in draw, so the price on a button and the buyType that is sent come
   * from the same call.
   */
  private updateBtn(): void {
    this.once.show(drawPrice(false, true));
    this.ten.show(drawPrice(true, true));
  }

  /** What is paid for now would be another hero's. */
  private get isOver(): boolean {
    // Reading this getter has a side effect: it shows a toast when the visit is over. Ask once per
    // click, and not from drawing code. It is over when no time is left or when the visitor's id
    // has changed, say from 101 to 102 while the page stayed open.
    if (isVisiting(this.visitor)) return false;
    Toast.show(t('UI_STANDARD_84'));
    return true;
  }

  /**
   * Both buttons end up here. The price is worked out anew at the click, so the buyType sent fits
   * the resources held then and not those at the last redraw.
   */
  private draw(isTen: boolean): void {
    if (this.isOver) return;
    act(this, {
      post: ServerMsg.summon_limit,
      body: { buyType: drawPrice(isTen, true).buyType, buy10: isTen },
      event: EventConst.RECRUIT_VIEW_UPDATE,
      then: () => this.refreshUI(),
      done: ({ rewards, rewardsOrder }) => {
        // Built from the server's reply, with the flags that tell the result view which kind of
        // draw this was. useCoin is the same for one draw and for ten.
        const draw = { isNormal: false, isLimit: true, isTen, rewards, rewardsOrder, useCoin: ResourceType.LimitRoll };
        ViewManager._ins.showView(ViewType.RecruitResultView, { data: draw });
      },
    });
  }

  onClickOnce(): void {
    this.draw(false);
  }

  onClickTen(): void {
    this.draw(true);
  }

  /**
   * One button with two uses: from the threshold on it claims the reward, below it it explains the
   * score. The comparison matches the one that lights scoreLight in refreshUI, so the two should
   * change together.
   */
  onClickBtnScore() {
    if (this.isOver) return false;
    if ((GameData.LimitRecruitData.summonScore ?? 0) < this.threshold) {
      // The rules are filled in here, while scoreText in the same panel has been kept up to date
      // by refreshUI.
      this.scoreRules.text = t('UI_SUMMON_28');
      coverWindow(this.scorePanel);
      this.scorePanel.active = true;
      return;
    }
    act(this, { post: ServerMsg.summon_limit_score, reward: true, then: () => this.refreshUI() });
  }

  /** Of the panel about the score. */
  onClickClose(): void {
    // Hides the panel alone; the page beneath stays open.
    this.scorePanel.active = false;
  }

  onClickBtnRecord(): void {
    act(this, {
      get: ServerMsg.summon_record,
      then: (data) => ViewManager._ins.showView(ViewType.RecruitRecordView, { data }),
    });
  }

  /**
   * Serves both the figure itself and the text button beside it.
   */
  onClickHeroBtn(): void {
    openHeroIllustrateView(visitorId());
  }

  /**
   * Does not ask isOver, unlike drawing. The visitor's id is read when the reply arrives, not at
   * the click.
   */
  onClickTry(): void {
    act(this, {
      post: ServerMsg.try_fight_show,
      then: (fightData) => {
        ViewManager._ins.showView(ViewType.FightView, {
          data: { battleType: BATTLE_TYPE.TRY_HERO, fightData, tryId: visitorId() },
        });
      },
    });
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.LimitRecruitHelpView);
  }
}

export default prefab(
  LimitRecruitHeroView,
  <node>
    <EndsIn bind="clock" top={0} centerX={0} />
    <RichText
      bind="title"
      fontSize={38}
      font="title"
      maxWidth={700}
      top={58}
      centerX={0}
      align="center"
      color={0xffffff}
    />
    <IconButton picture={pictures.help} right={18} top={0} width={64} height={64} onClick="onClickHelp" />
    <TextButton
      text="UI_SUMMON_34"
      kind="neutral"
      size={22}
      width={130}
      height={64}
      left={14}
      top={0}
      onClick="onClickBtnRecord"
    />
    <node centerX={0} centerY={36} width={700} height={560}>
      <Rays width={700} height={700} opacity={130} />
      <Sprite picture="images/kit/plinth" width={440} height={124} y={-206} />
      <ComButton width={360} height={460} pressScale={1} onClick="onClickHeroBtn" />
      <HeroFigure bind="hero" y={-196} scale={1.15} />
      <TextButton
        text="UI_SUMMON_25"
        kind="neutral"
        size={24}
        width={180}
        height={74}
        x={-254}
        y={-98}
        onClick="onClickHeroBtn"
      />
      <TextButton
        text="UI_STANDARD_89"
        kind="neutral"
        size={24}
        width={180}
        height={74}
        x={-254}
        y={-180}
        onClick="onClickTry"
      />
      <ComButton width={130} height={130} x={276} y={-160} onClick="onClickBtnScore">
        <Sprite bindNode="scoreLight" picture="images/kit/rays" width={200} height={200} />
        <Sprite picture="images/kit/head_frame" width={112} height={112} />
        <Sprite bind="scoreHead" width={92} height={92} />
        <Gauge bind="scoreBar" width={136} height={32} y={-72} tint={0xffa31f}>
          <Heading bind="scoreLab" font="text" size={20} width={124} height={28} />
        </Gauge>
      </ComButton>
    </node>
    <node left={0} right={0} bottom={14} height={230}>
      <RichText bind="guarantee" fontSize={26} maxWidth={720} y={72} color={0xffffff} align="center" />
      <Layout direction="row" width={700} height={130} spacing={30} y={-26}>
        <DrawButton bind="once" kind="quiet" text="UI_SUMMON_4" onDraw="onClickOnce" />
        <DrawButton bind="ten" text="UI_SUMMON_5" onDraw="onClickTen" />
      </Layout>
    </node>
    <node bindNode="scorePanel" left={0} right={0} top={0} bottom={0} active={false}>
      <Dialog title="UI_SUMMON_30" width={620}>
        <RichText bind="scoreText" fontSize={30} maxWidth={520} align="center" />
        <RichText bind="scoreRules" fontSize={26} maxWidth={520} align="center" />
        <Words text="UI_SUMMON_29" size={21} width={540} height={34} color={colors.inkSoft} />
      </Dialog>
    </node>
  </node>,
);
