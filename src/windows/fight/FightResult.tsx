/*
 * Fills and animates the panel that covers the field once a battle is over. show() takes one
 * Outcome and switches the parts on or off for one of three looks: a win, a boss battle that
 * wasn't won, or a plain defeat. offerNext() and offerOnlyClose() correct the buttons afterwards
 * and must follow show(), which resets them. Taps go on to the callbacks that the owner has set;
 * the panel doesn't hide itself on a tap.
 */
import { HeroFigure } from '../../common/HeroFigure';
import { CloseHint, Gauge, Heading, TextButton, Veil, Words } from '../../common/kit';
import { Rays } from '../../common/Rays';
import { RewardRow } from '../../common/RewardRow';
import { colors, pictures } from '../../common/theme';
import type { RewardItem } from '../../data/rewards';
import { Component, type Label, Layout, type Node, type ProgressBar, prefab, Sprite, stage } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { inOneLine, t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { appear, grow } from '../../module/motion';
import type { bossProgress } from './bossDamage';

/** How a battle ended, as its panel shows it. */
export interface Outcome {
  win: boolean;
  title: string;
  /**
   * At 0 no figure is shown.
   */
  mvp: number;
  rewards: readonly RewardItem[];
  /** For each sub-stage whether it is won. */
  subStages: readonly boolean[];
  /** Kills of a horde battle. */
  kills?: number;
  /**
   * Its presence alone makes this a boss battle: even without a win it gets the banner of one, and
   * neither the ways to improve nor a restart are offered.
   */
  boss?: ReturnType<typeof bossProgress> & { isBest: boolean; picture: string };
}

/** Upper and lower end of all that a result shows; it stands a little above the middle. */
const CONTENT = { top: 625, bottom: -358, lift: 0.03 };

/** What happens after a battle, over the field. A tap beside the buttons leaves it. */
export class FightResult extends Component {
  content!: Node;
  banner!: Node;
  rays!: Node;
  headline!: Label;
  title!: Label;
  mvp!: HeroFigure;
  mvpNode!: Node;
  rewardNode!: Node;
  rewardTitle!: Label;
  spoils!: RewardRow;
  stages!: Node;
  killNode!: Node;
  killLab!: Label;
  bossNode!: Node;
  bossLab!: Label;
  bossBar!: ProgressBar;
  bossBox!: Sprite;
  bossNew!: Node;
  waysNode!: Node;
  buttons!: Node;
  btnStart!: ComButton;
  btnStartLabel!: Label;
  btnRestart!: ComButton;
  btnWinClose!: ComButton;
  hint!: Node;

  /**
   * A callback left at null makes its button do nothing.
   */
  onNext: (() => void) | null = null;
  onRestart: (() => void) | null = null;
  onStatistics: (() => void) | null = null;
  onClose: (() => void) | null = null;
  onWay: ((way: string) => void) | null = null;

  show({ win, title, mvp, rewards, subStages, kills, boss }: Outcome): void {
    this.node.active = true;
    // Puts the middle of the content, (625 - 358) / 2 = 133.5, a little above that of the screen:
    // on a stage 1000 high, y is 30 - 133.5 = -103.5.
    this.content.y = CONTENT.lift * stage.height - (CONTENT.top + CONTENT.bottom) / 2;
    this.banner.getComponent(Sprite)!.picture = `images/windows/fight/fight_${win || boss ? 28 : 29}`;
    this.rays.active = win;
    // The win is asked first, so a boss battle that was won gets the common headline and only an
    // unwon one its own.
    setText(this.headline, win ? 'UI_STANDARD_29' : boss ? 'GUILD_127' : 'UI_STANDARD_30');
    this.title.text = title;
    this.mvpNode.active = mvp > 0;
    this.mvp.heroId = mvp;
    // Only a plain defeat shows the figure beaten; damage done to a boss counts as a success of
    // its own.
    if (!win && !boss) this.mvp.beaten();
    this.rewardNode.active = win && rewards.length > 0;
    // Elsewhere it stands in two lines.
    this.rewardTitle.text = inOneLine(t('UI_STANDARD_34'));
    this.spoils.rewards = rewards;
    // The markers take the middle only where neither spoils nor kills claim it.
    this.stages.active = win && rewards.length === 0 && kills === undefined;
    this.showStages(subStages);
    // Tested against undefined because 0 kills are a result too and must be shown.
    this.killNode.active = kills !== undefined;
    this.killLab.text = kills ?? 0;
    // Without spoils above it, it takes their place.
    this.killNode.y = this.rewardNode.active ? -148 : -40;
    this.bossNode.active = !!boss;
    // Without a boss the earlier texts and pictures remain, unseen because bossNode is off.
    if (boss) {
      this.bossLab.text = boss.label;
      this.bossBar.progress = boss.reached;
      this.bossBox.picture = boss.picture;
      this.bossNew.active = boss.isBest;
    }
    this.waysNode.active = !win && !boss;
    this.btnRestart.node.active = !win && !boss;
    // Off at first even after a win; offerNext() turns it on.
    this.btnStart.node.active = false;
    this.btnWinClose.node.active = !!boss;
    this.hint.active = true;
    // Has to come last: it animates only those middle parts that the lines above have left active.
    this.appear();
  }

  hide(): void {
    this.node.active = false;
  }

  /** Offers what comes next, under a text. */
  offerNext(text: string | null): void {
    // Null takes the button away; an empty text would still show it, without words.
    this.btnStart.node.active = text !== null;
    this.btnStartLabel.text = text ?? '';
  }

  /** In the first tutorial the player leaves by one button. */
  offerOnlyClose(): void {
    // Overrides what show() and offerNext() have set, so it has to be called after them. The veil
    // still leads to onClickClose(); hiding the hint only stops announcing it.
    this.btnStart.node.active = false;
    this.btnWinClose.node.active = true;
    this.hint.active = false;
  }

  onClickNext(): void {
    this.onNext?.();
  }
  onClickRestart(): void {
    this.onRestart?.();
  }
  onClickResult(): void {
    this.onStatistics?.();
  }
  onClickClose(): void {
    this.onClose?.();
  }
  /**
   * Gets the parameter of the tapped Way, '1' to '3' as a string.
   */
  onClickFail(way: string): void {
    this.onWay?.(way);
  }

  private showStages(won: readonly boolean[]): void {
    // The markers of the prefab are reused. With won = [true, false] the first shows picture 36
    // and its check mark, the second picture 37 and its number, and the third is hidden.
    this.stages.children.forEach((marker, i) => {
      marker.active = i < won.length;
      marker.getComponent(Sprite)!.picture = `images/windows/fight/fight_${won[i] ? 36 : 37}`;
      marker.getChild('num')!.active = !won[i];
      marker.getChild('mark')!.active = !!won[i];
    });
  }

  private appear(): void {
    const middle = [this.mvpNode, this.rewardNode, this.stages, this.bossNode, this.waysNode];
    // The parts come one after another: banner and title at once, the middle after 0.15, the
    // buttons after 0.3 and the hint after 0.6, when all else has already grown.
    for (const node of [this.banner, this.title.node]) grow(node, 0.35);
    for (const node of middle) if (node.active) grow(node, 0.35, { delay: 0.15 });
    grow(this.buttons, 0.35, { delay: 0.3 });
    appear(this.hint, 0.2, { delay: 0.6 });
  }
}

/**
 * The number travels as a string through the button's parameter to onClickFail(), which hands it
 * to onWay unread.
 */
const Way = ({ way, text, picture }: { way: number; text: TextKey; picture: string }) => (
  <ComButton
    width={180}
    height={190}
    parameter={String(way)}
    onClick="onClickFail"
    with={<Sprite picture={pictures.card} />}
  >
    <Sprite picture={`images/windows/fight/${picture}`} width={96} height={96} y={26} />
    <Words text={text} size={24} y={-60} width={160} height={56} fit="shrinkWrap" />
  </ComButton>
);

/**
 * showStages() looks the two children up by the names num and mark and takes them for granted, so
 * renaming one here breaks it there.
 */
const Marker = ({ number }: { number: number }) => (
  <Sprite width={96} height={96}>
    <Heading name="num" plain={String(number)} size={40} />
    <Sprite name="mark" picture={pictures.checkMark} width={60} height={54} />
  </Sprite>
);

/**
 * Starts inactive, so nothing covers the battle until show(). The veil comes before the content
 * and lies below it: buttons keep their own taps, and what falls beside them closes the panel.
 */
export default prefab(
  FightResult,
  <node left={0} right={0} top={0} bottom={0} active={false}>
    <Veil onClick="onClickClose" />
    <node bind="content">
      <Rays bindNode="rays" picture="images/windows/fight/rays" width={900} height={900} y={280} opacity={120} />
      <node bind="mvpNode" y={250}>
        <Sprite picture="images/kit/plinth" width={236} height={66} y={-92} />
        <HeroFigure bind="mvp" scale={0.47} y={-74} />
      </node>
      <node bind="banner" y={540} width={560} height={170} with={<Sprite />}>
        <Heading bind="headline" size={64} y={12} width={420} height={84} />
      </node>
      <Heading bind="title" size={30} y={446} />

      <node bind="rewardNode" y={-2}>
        <Sprite picture="images/windows/fight/band" width={750} height={230} />
        <Heading bind="rewardTitle" size={26} y={92} width={600} height={40} />
        <RewardRow bind="spoils" width={660} y={-16} />
      </node>
      <Layout bindNode="stages" direction="row" width={420} height={100} spacing={36} y={-2}>
        {[1, 2, 3].map((number) => (
          <Marker number={number} />
        ))}
      </Layout>
      <Layout bindNode="killNode" direction="row" height={60} spacing={14} hug>
        <Words text="UI_FUNCTION_45" size={30} color={colors.cream} />
        <Heading bind="killLab" size={50} />
      </Layout>
      <node bind="bossNode" y={-2}>
        <Sprite picture="images/windows/fight/band" width={750} height={230} />
        <Words text="UI_STANDARD_55" size={26} color={colors.cream} y={80} />
        <Gauge bind="bossBar" width={460} height={44} x={-40} y={10} tint={0xff8b3d} />
        <Heading bind="bossLab" size={26} x={-40} y={11} width={440} height={38} />
        <Sprite bind="bossBox" width={110} height={110} x={262} y={14} />
        <Heading bindNode="bossNew" text="TJ_INFO_1" size={30} color={colors.gold} x={-40} y={-56} />
      </node>

      <node bind="waysNode" y={-36}>
        <Words text="UI_STANDARD_35" size={28} color={colors.cream} y={130} width={640} height={40} />
        <Layout direction="row" width={640} height={200} spacing={24}>
          <Way way={1} text="UI_STANDARD_36" picture="way_train" />
          <Way way={2} text="UI_STANDARD_37" picture="way_recruit" />
          <Way way={3} text="UI_STANDARD_38" picture="way_loot" />
        </Layout>
      </node>

      <node bind="buttons" y={-232}>
        <Layout direction="row" width={700} height={100} spacing={28}>
          <ComButton
            width={92}
            height={92}
            onClick="onClickResult"
            with={<Sprite picture="images/windows/fight/statistics" />}
          />
          <TextButton bind="btnRestart" text="UI_STANDARD_31" kind="neutral" width={240} onClick="onClickRestart" />
          <ComButton
            bind="btnStart"
            width={270}
            height={92}
            onClick="onClickNext"
            with={<Sprite picture={pictures.button.confirm} />}
          >
            <Heading bind="btnStartLabel" size={32} width={234} height={60} y={4} />
          </ComButton>
          <TextButton bind="btnWinClose" text="UI_STANDARD_1" kind="confirm" width={270} onClick="onClickClose" />
        </Layout>
      </node>
      <CloseHint bindNode="hint" y={-332} />
    </node>
  </node>,
);
