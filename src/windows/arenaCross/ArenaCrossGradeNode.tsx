import { Heading, IconButton } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { Component, type Label, Mask, type Node, prefab, Sprite, Tween, tween } from '../../engine';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { GradeBadge } from './GradeBadge';
import { GradeStatusType, getGradeName, KING, STARS } from './grades';

const within = (value: number) => Math.max(1, Math.min(5, value));
const star = (on: boolean) => `images/windows/arenaCross/star_${on ? 'on' : 'off'}`;
const HEADS = 12;
const HEAD = 190;
const ROLL_SECONDS = 1;

/** The player's grade, and how it changes; while an opponent is looked for, heads roll by in its place. */
export class ArenaCrossGradeNode extends Component {
  badge!: Node;
  mark!: GradeBadge;
  stars!: Node;
  kingStar!: Node;
  kingStarLab!: Label;
  gradeLab!: Label;
  matchNode!: Node;
  headContent!: Node;
  matchLoading!: Node;

  initGrade(gradeNumber: number, stageNumber: number, stars: number, status = GradeStatusType.None): void {
    const [grade, stage] = [within(gradeNumber), within(stageNumber)];
    const isKing = grade === KING;
    const draw = () => {
      this.mark.show(grade, stage);
      this.showStars(stars, isKing);
    };
    this.gradeLab.text = getGradeName(grade);
    const { icon, stageNum } = this.mark;
    for (const node of [icon.node, stageNum.node, ...this.stars.children]) {
      Tween.stopOf(node);
      node.scale = 1;
      node.opacity = 255;
    }
    switch (status) {
      case GradeStatusType.UpGrade:
      case GradeStatusType.DownGrade:
        play(status === GradeStatusType.UpGrade ? 'aCross_upGrade' : 'aCross_downGrade');
        this.swap(icon.node, draw, 0.35);
        break;
      case GradeStatusType.UpStage:
      case GradeStatusType.DownStage:
        if (status === GradeStatusType.UpStage) play('aCross_upStar');
        this.swap(stageNum.node, draw, 0.15);
        break;
      default:
        draw();
        if (status !== GradeStatusType.None) this.changeStar(stars, isKing, status === GradeStatusType.UpStar);
    }
  }

  private swap(node: Node, draw: () => void, seconds: number): void {
    tween(node).to(seconds, { scale: 0 }, 'backIn').call(draw).to(seconds, { scale: 1 }, 'backOut').start();
  }

  private showStars(stars: number, isKing: boolean): void {
    this.stars.active = !isKing;
    this.kingStar.active = isKing;
    this.kingStarLab.text = stars > 0 ? stars : '';
    this.stars.children.forEach((node, i) => {
      node.getComponent(Sprite)!.picture = star(i < stars);
    });
  }

  /** The star that came or went. */
  private changeStar(stars: number, isKing: boolean, isGain: boolean): void {
    play(isGain ? 'aCross_upStar' : 'aCross_downStar');
    const node = isKing ? this.kingStar : this.stars.children[isGain ? stars - 1 : stars];
    if (!node) return;
    const sprite = node.getComponent(Sprite)!;
    if (isGain) {
      node.scale = 2.4;
      node.opacity = 0;
      tween(node).to(0.35, { scale: 1, opacity: 255 }, 'backOut').start();
      return;
    }
    sprite.picture = star(true);
    tween(node)
      .to(0.3, { scale: 1.5, opacity: 0 }, 'sineOut')
      .call(() => {
        sprite.picture = star(isKing);
        node.scale = 1;
      })
      .to(0.15, { opacity: 255 })
      .start();
  }

  /** Pops in or out. */
  actShow(delay: number, show = true, onEnd?: () => void): void {
    this.matchNode.active = false;
    this.badge.active = true;
    Tween.stopOf(this.node);
    this.node.scale = show ? 0 : 1;
    tween(this.node)
      .delay(delay)
      .to(0.2, { scale: show ? 1 : 0 }, 'backOut')
      .call(() => onEnd?.())
      .start();
  }

  /** Heads roll by and stop at the opponent's. */
  actMatching(head: number | string, onEnd: () => void): void {
    this.matchNode.active = true;
    this.badge.active = false;
    play('aCross_matching');
    const heroes = DataCfg.heroIllustrates.map(({ uuid }) => uuid).sort(() => Math.random() - 0.5);
    this.headContent.children.forEach((node, i) => {
      const shown = i < HEADS - 1 ? heroes[i % Math.max(1, heroes.length)] : head;
      node.getComponent(Sprite)!.picture = paths.getHeadImg(shown ?? head);
    });
    Tween.stopOf(this.headContent);
    this.headContent.y = 0;
    tween(this.headContent)
      .to(ROLL_SECONDS, { y: (HEADS - 1) * HEAD }, 'sineOut')
      .delay(0.25)
      .call(onEnd)
      .start();
  }

  update(dt: number): void {
    if (this.matchNode.active) this.matchLoading.angle -= 180 * dt;
  }

  onClickBtnInfo(): void {
    ViewManager._ins.showView(ViewType.ArenaCrossFightRecordView);
  }
}

const play = (name: keyof typeof SoundType) => SoundManager._ins.playEffect(SoundType[name]);

export default prefab(
  ArenaCrossGradeNode,
  <node width={440} height={520}>
    <node bind="badge">
      <GradeBadge bind="mark" y={40} />
      <node bind="stars" y={-182}>
        {Array.from({ length: STARS }, (_, i) => (
          <Sprite picture={star(false)} width={76} height={74} x={(i - 1) * 84} y={i === 1 ? -10 : 0} />
        ))}
      </node>
      <Sprite bindNode="kingStar" picture={star(true)} width={96} height={94} y={-176} active={false}>
        <Heading bind="kingStarLab" size={38} y={-4} />
      </Sprite>
      <Heading bind="gradeLab" size={46} y={268} color={colors.gold} />
      <IconButton picture={pictures.help} width={54} height={54} x={178} y={-92} onClick="onClickBtnInfo" />
    </node>
    <node bind="matchNode" active={false}>
      <Sprite bindNode="matchLoading" picture="images/windows/arenaCross/ring" width={330} height={330} y={30} />
      <node width={HEAD} height={HEAD} y={30} with={<Mask />}>
        <node bind="headContent">
          {Array.from({ length: HEADS }, (_, i) => (
            <Sprite width={HEAD - 10} height={HEAD - 10} y={-i * HEAD} />
          ))}
        </node>
      </node>
      <Heading text="RANK_INFO_08" size={38} y={-190} />
    </node>
  </node>,
);
