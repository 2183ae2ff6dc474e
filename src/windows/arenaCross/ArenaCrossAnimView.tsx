/*
 * Plays the face-off before an arena match and then hands over to what comes next. onOpen first
 * lets initView fill the heads and figures, since later steps read them, then slides both halves
 * in and sets one timer that picks the path. A normal match opens the fight view, and the halves
 * leave once it is shown. A slog runs crush, triumph and endAnim3 in turn, posts the win and opens
 * the result view. Tween callbacks and the timer carry control from step to step, and the paths
 * end in closeFunc.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import type { HeadRecord } from '../../common/CommonHead';
import { Heading } from '../../common/kit';
import { PlayerPlate } from '../../common/PlayerPlate';
import { paths } from '../../common/picturePaths';
import { Rays } from '../../common/Rays';
import { tellLoadFailure } from '../../common/tellLoadFailure';
import { colors, pictures } from '../../common/theme';
import { BATTLE_TYPE } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { HeroAnim, ResourceType } from '../../data/GameEnum';
import type { Opponent } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import { type Node, prefab, Skeleton, Sprite, stage, TouchStop, tween } from '../../engine';
import { act } from '../../manager/act';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { arrive, depart, grow, shrink } from '../../module/motion';
import { troopHeroes } from './season';

/** A slog is won before it begins. */
export enum ArenaFightType {
  /**
   * Counting starts at 1. Since onOpen tests for Slog alone, a match with a different or missing
   * value takes the path of a real fight.
   */
  Normal = 1,
  Slog,
}

interface MatchData extends Opponent {
  _type: ArenaFightType;
}

const ENTRY_SECONDS = 0.45;
/**
 * How long the two stand still once the entry and the growing VS are done.
 */
const FACE_OFF_SECONDS = 1.1;
/** Fly from the winner of a slog. */
const STARS = 14;

/** Two players face each other; then the fight opens behind them, or the stronger one just wins. */
export class ArenaCrossAnimView extends BaseView<MatchData> {
  protected override playsOn = true;
  mineNode!: Node;
  otherNode!: Node;
  vs!: Node;
  crushed!: Node;
  flash!: Node;
  stars!: Node;
  mineBack!: Node;
  mineRays!: Node;
  mineCard!: Node;
  otherCard!: Node;
  player1!: PlayerPlate;
  player2!: PlayerPlate;
  spine1!: Skeleton;
  spine2!: Skeleton;
  /**
   * Null until initView has run. Both endings spread it with a non-null assertion, so neither may
   * be reached before that.
   */
  private heads: { _myHeadData: HeadRecord; _enemyHeadData: HeadRecord } | null = null;
  /**
   * Hero at the front of the player's own troop, or 0 when the troop is empty. It picks the figure
   * on stage and is named as mvp after a slog.
   */
  private ownHero = 0;

  override onOpen(): void {
    this.initView();
    const isSlog = this.data._type === ArenaFightType.Slog;
    if (!isSlog) SoundManager._ins.playEffect(SoundType.aCross_anim_1);
    // One full stage width is enough to put a half out of sight, whatever the screen size. The
    // player's half comes from the left and the opponent's from the right.
    const side = stage.width;
    this.crushed.active = false;
    arrive(this.mineNode, { x: -side }, ENTRY_SECONDS);
    arrive(this.otherNode, { x: side }, ENTRY_SECONDS);
    grow(this.vs, 0.25, { delay: ENTRY_SECONDS });
    // The wait adds up the steps before it: 0.45 s of entry, 0.25 s for the VS to grow and 1.1 s
    // of standing still, so the next act starts after 1.8 s. A longer entry moves it along without
    // further changes.
    this.scheduleOnce(() => (isSlog ? this.crush() : this.endAnim1()), ENTRY_SECONDS + 0.25 + FACE_OFF_SECONDS);
  }

  private initView(): void {
    const { rankingEnemyInfo, enemyHeroes } = this.data;
    const { headImg, name, roleLevel } = GameData.PlayerData;
    const own = troopHeroes();
    this.ownHero = own[0]?.uuid ?? 0;
    const { h, n, l, p } = rankingEnemyInfo;
    // Built once and kept, because the same two records go to the plates here and later to the
    // fight view or the result view. The player's power is summed over the troop, while the
    // opponent's comes ready in the match data.
    this.heads = {
      _myHeadData: {
        headIcon: headImg,
        headName: name,
        lvl: t('UI_HERO_2', roleLevel),
        power: own.reduce((sum, { power }) => sum + power, 0),
      },
      _enemyHeadData: { headIcon: h, headName: n, lvl: t('UI_HERO_2', l), power: p },
    };
    this.player1.init(this.heads._myHeadData);
    this.player2.init(this.heads._enemyHeadData);
    this.showHero(this.spine1, this.ownHero);
    // Seats with a uuid of 0 are skipped, so uuids 0, 0, 1203 show hero 1203. With no hero at all
    // the id falls back to 0.
    this.showHero(this.spine2, enemyHeroes.heroes.find(({ uuid }) => uuid)?.uuid ?? 0);
  }

  private showHero(figure: Skeleton, id: number): void {
    const row = DataProxy.getHeroCfgById(id);
    // Without a config row there is no spine path to load, so the figure stays empty and the rest
    // of the animation goes on.
    if (!row) return;
    figure.onData = tellLoadFailure;
    figure.path = paths.getHeroSpine(row.animation1);
    figure.play(HeroAnim.Idle, true);
  }

  private endAnim1(): void {
    // Later spreads win on equal keys, so the heads built here replace fields of the same name in
    // the match data. This view stays open until the fight view reports that it is shown, which
    // keeps the stage covered in between.
    ViewManager._ins.showView(ViewType.FightView, {
      data: { battleType: BATTLE_TYPE.ARENA_CROSS, ...this.data, ...this.heads! },
      noLoading: true,
      // The view may have been destroyed while the fight was opening, and then there are no nodes
      // left to move.
      onShown: () => this.isValid && this.leave(),
      onFail: () => this.goBack(),
    });
  }

  /** Opens like a curtain before the battle. */
  private leave(): void {
    const side = stage.width;
    shrink(this.vs);
    depart(this.mineNode, { x: -side }, 0.35, { delay: 0.15 });
    // Both halves share the same delay and duration, so the end of this one, after 0.5 s, stands
    // for both. Closing any earlier would cut the movement off.
    depart(this.otherNode, { x: side }, 0.35, { delay: 0.15, onEnd: () => this.closeFunc() });
  }

  /** One leap, one blow, and the field belongs to the winner. */
  private crush(): void {
    const [winner, loser] = [this.spine1, this.spine2];
    // The halves overlap and the opponent's is added later, so the player's half is raised to keep
    // the leaping hero in front.
    this.mineNode.zIndex = 1;
    shrink(this.vs, 0.15);
    winner.play(HeroAnim.Run, true);
    // Both halves rest at the same origin, so the loser's coordinates can be used for the winner
    // although their parents differ. With the prefab's values the loser stands at (180, -440) and
    // the winner lands at (50, -430), just short of it.
    tween(winner.node)
      .to(0.32, { x: loser.node.x - 130, y: loser.node.y + 10 }, 'quadIn')
      .call(() => {
        // The blow plays once and its end callback returns the figure to the idle loop, which then
        // runs through the triumph.
        winner.play(HeroAnim.AtkNear, false, () => winner.play(HeroAnim.Idle, true));
        loser.play(HeroAnim.Hurt, false);
        this.flash.opacity = 230;
        tween(this.flash).to(0.35, { opacity: 0 }, 'sineOut').start();
        // Half the stage width plus 200 lies beyond the right edge on any screen. An angle of -900
        // makes two and a half turns on the way.
        const away = { x: stage.width / 2 + 200, y: 380, angle: -900 };
        // The loser is in the air until 0.72 s after the blow, while triumph starts after 0.55 s,
        // so the two movements overlap on purpose of the timings set here.
        tween(loser.node).delay(0.12).to(0.6, away, 'quadOut').start();
        tween(this.otherCard).delay(0.12).to(0.5, { y: -stage.height, angle: -40 }, 'quadIn').start();
      })
      .delay(0.55)
      .call(() => this.triumph())
      .start();
  }

  private triumph(): void {
    tween(this.mineBack).to(0.3, { y: 0, scale: 2.4 }, 'sineOut').start();
    tween(this.mineRays).to(0.3, { x: 0, y: 90, scale: 1.7 }, 'sineOut').start();
    tween(this.mineCard).to(0.2, { opacity: 0 }).start();
    tween(this.spine1.node).to(0.3, { x: 0, y: -110, scale: 1.9 }, 'backOut').start();
    // Spreads the stars evenly over a circle around (0, 90), with the reach alternating between
    // 330 and 470. Of 14 stars, the first ends at (330, 90) and the second, about 26 degrees on,
    // near (423, 294). An even number of stars keeps the alternation unbroken where the circle
    // closes.
    this.stars.children.forEach((star, i, { length }) => {
      const turn = (2 * Math.PI * i) / length;
      const reach = i % 2 ? 470 : 330;
      // The stars are inactive in the prefab, so a normal match never shows them. Scale 0 hides
      // them through the short delay.
      star.active = true;
      star.scale = 0;
      tween(star)
        .delay(0.15)
        .to(0.6, { x: reach * Math.cos(turn), y: 90 + reach * Math.sin(turn), scale: 1, angle: 200 }, 'quartOut')
        .start();
    });
    this.crushed.active = true;
    this.crushed.scale = 3;
    // Active but transparent, so the words stay unseen for the first 0.25 s and then drop from
    // triple size into place. With the 1.2 s they stand, endAnim3 follows 1.7 s after triumph
    // began.
    this.crushed.opacity = 0;
    tween(this.crushed)
      .delay(0.25)
      .to(0.25, { scale: 1, opacity: 255 }, 'backOut')
      .delay(1.2)
      .call(() => this.endAnim3())
      .start();
  }

  /** Reports the win that needed no battle. */
  private endAnim3(): void {
    act(this, {
      post: ServerMsg.ranking_fight_end,
      body: { win: true, o: this.data.rankingEnemyInfo.u, troop: GameData.ArenaCrossData.troop },
      done: (answer) => {
        // Tickets are taken out of the rewards because they get a window of their own; the rest
        // goes to the result view. An answer without rewards gives an empty record and no tickets.
        const { [ResourceType.ArenaTicket]: tickets, ...rewards } = answer.rewards ?? {};
        const data = {
          ...this.heads!,
          rewards,
          win: true,
          mvp: this.ownHero,
          _type: ArenaFightType.Slog,
          _isSlog: true,
        };
        // Runs once the result view is shown, so the ticket window opens over it. It uses local
        // values alone and therefore still works after this view is gone.
        const showTickets = () => {
          if (!tickets) return;
          const extra = [{ type: ResourceType.ArenaTicket, num: tickets }];
          ViewManager._ins.showView(ViewType.GetExtraRewardView, { layer: LayerType.topLayer, data: extra });
        };
        ViewManager._ins.showView(ViewType.ArenaCrossFightEndView, { data, onShown: showTickets });
        // Does not wait for the result view to appear. The event tells listeners that the match is
        // over, and this view closes.
        this.goBack();
      },
      fail: () => this.goBack(),
    });
  }

  /**
   * The way out when no fight was opened: after a slog, a failed report or a fight view that could
   * not be shown. The normal path closes through leave and sends no event from here.
   */
  private goBack(): void {
    EventCenter.dispatchEvent(EventConst.ARENA_CROSS_START_REMAIN_END);
    this.closeFunc();
  }

  private closeFunc(): void {
    // Several callbacks can end up here, so a view that is already gone is not destroyed a second
    // time.
    if (this.isValid) ViewManager._ins.destroyView(ViewType.ArenaCrossAnimView);
  }

  /** The back key has no say here. */
  override onClickClose(): void {}
}

/**
 * One layout serves both halves, mirrored by sign. The player's figure stands at (-180, 220)
 * facing one way; the opponent's stands at (180, -440) with a negative scaleX that turns it round.
 */
const Half = ({ side, color }: { side: 'mine' | 'other'; color: number }) => {
  const isMine = side === 'mine';
  const sign = isMine ? 1 : -1;
  const number = isMine ? 1 : 2;
  // The back and the rays are bound for the player's half alone, since triumph moves just those.
  // The opponent's copies get undefined and stay unbound.
  const bound = (name: string) => (isMine ? `mine${name}` : undefined);
  return (
    <node bindNode={`${side}Node`}>
      <Sprite
        bindNode={bound('Back')}
        picture={pictures.white}
        width={1500}
        height={900}
        y={sign * 450}
        angle={7}
        color={color}
      />
      <Rays bindNode={bound('Rays')} width={760} height={760} x={-sign * 150} y={sign * 330} opacity={70} />
      {isMine && (
        <node bind="stars">
          {Array.from({ length: STARS }, () => (
            <Sprite picture="images/windows/arenaCross/star_on" width={84} height={82} y={90} active={false} />
          ))}
        </node>
      )}
      <Skeleton bind={`spine${number}`} x={-sign * 180} y={sign * 330 - 110} scale={1.1} scaleX={sign * 1.1} />
      <Sprite
        bindNode={`${side}Card`}
        picture={pictures.card}
        width={400}
        height={132}
        x={sign * 150}
        y={isMine ? 190 : -420}
      >
        <PlayerPlate bind={`player${number}`} />
      </Sprite>
    </node>
  );
};

/**
 * The flash covers the whole stage at opacity 0 until crush lights it up for the blow. The node of
 * the slog's words is switched off in onOpen and on again in triumph.
 */
export default prefab(
  ArenaCrossAnimView,
  <node left={0} right={0} top={0} bottom={0} with={<TouchStop />}>
    <node centerX={0} centerY={0}>
      <Half side="mine" color={0x2f4f9c} />
      <Half side="other" color={0x9c2f45} />
    </node>
    <node bind="vs">
      <Heading plain="VS" size={150} color={colors.gold} />
    </node>
    <Sprite bindNode="flash" picture={pictures.white} left={0} right={0} top={0} bottom={0} opacity={0} />
    <node bind="crushed" y={-330}>
      <Heading text="JJC_INFO_50" size={92} width={700} height={130} color={colors.gold} />
    </node>
  </node>,
);
