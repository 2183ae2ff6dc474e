import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { LayerType } from '../../base/LayerType';
import type { HeadRecord } from '../../common/CommonHead';
import { Heading } from '../../common/kit';
import { PlayerPlate } from '../../common/PlayerPlate';
import { paths } from '../../common/picturePaths';
import { tellLoadFailure } from '../../common/tellLoadFailure';
import { colors, pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { HeroAnim, ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { type Node, prefab, Skeleton, Sprite, stage, TouchStop, tween } from '../../engine';
import { act } from '../../manager/act';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import type { EnemyHeroes } from '../fight/battleTypes';
import { troopHeroes } from './season';

/** A slog is won before it begins. */
export enum ArenaFightType {
  Normal = 1,
  Slog,
}

interface MatchData {
  rankingEnemyInfo: { u: number; h: number | string; n: string; l: number; p: number; c?: number };
  enemyHeroes: EnemyHeroes;
  _type: ArenaFightType;
}

const ENTRY_SECONDS = 0.45;
const FACE_OFF_SECONDS = 1.1;

/** Two players face each other; then the fight opens behind them, or the stronger one just wins. */
export class ArenaCrossAnimView extends BaseView<MatchData> {
  mineNode!: Node;
  otherNode!: Node;
  vs!: Node;
  crushed!: Node;
  player1!: PlayerPlate;
  player2!: PlayerPlate;
  spine1!: Skeleton;
  spine2!: Skeleton;
  private heads: { _myHeadData: HeadRecord; _enemyHeadData: HeadRecord } | null = null;
  private ownHero = 0;

  override onOpen(): void {
    this.initView();
    const isSlog = this.data._type === ArenaFightType.Slog;
    if (!isSlog) SoundManager._ins.playEffect(SoundType.aCross_anim_1);
    const side = stage.width;
    this.crushed.active = false;
    this.mineNode.x = -side;
    this.otherNode.x = side;
    this.vs.scale = 0;
    for (const node of [this.mineNode, this.otherNode]) tween(node).to(ENTRY_SECONDS, { x: 0 }, 'backOut').start();
    tween(this.vs)
      .delay(ENTRY_SECONDS)
      .to(0.25, { scale: 1 }, 'backOut')
      .delay(FACE_OFF_SECONDS)
      .call(() => (isSlog ? this.crush() : this.endAnim1()))
      .start();
  }

  private initView(): void {
    const { rankingEnemyInfo, enemyHeroes } = this.data;
    const { headImg, name, roleLevel } = GameData.PlayerData;
    const own = troopHeroes();
    this.ownHero = own[0]?.uuid ?? 0;
    const { h, n, l, p } = rankingEnemyInfo;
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
    this.showHero(this.spine2, enemyHeroes.heroes.find(({ uuid }) => uuid)?.uuid ?? 0);
  }

  private showHero(figure: Skeleton, id: number): void {
    const row = DataProxy.getHeroCfgById(id);
    if (!row) return;
    figure.onData = tellLoadFailure;
    figure.path = paths.getHeroSpine(row.animation1);
    figure.play(HeroAnim.Idle, true);
  }

  private endAnim1(): void {
    ViewManager._ins.showView(ViewType.FightView, {
      data: { ...this.data, ...this.heads },
      noLoading: true,
      onShown: () => this.isValid && this.leave(),
      onFail: () => this.goBack(),
    });
  }

  /** Opens like a curtain before the battle. */
  private leave(): void {
    const side = stage.width;
    tween(this.vs).to(0.2, { scale: 0 }, 'backIn').start();
    tween(this.mineNode).delay(0.15).to(0.35, { x: -side }, 'sineIn').start();
    tween(this.otherNode)
      .delay(0.15)
      .to(0.35, { x: side }, 'sineIn')
      .call(() => this.closeFunc())
      .start();
  }

  private crush(): void {
    this.spine1.play(HeroAnim.AtkNear, false, () => this.spine1.play(HeroAnim.Idle, true));
    this.crushed.active = true;
    this.crushed.scale = 3;
    this.crushed.opacity = 0;
    this.spine2.play(HeroAnim.Hurt, false);
    tween(this.otherNode).delay(0.25).to(0.5, { x: stage.width, y: 260, angle: -40 }, 'quadIn').start();
    tween(this.crushed)
      .delay(0.5)
      .to(0.25, { scale: 1, opacity: 255 }, 'backOut')
      .delay(0.7)
      .call(() => this.endAnim3())
      .start();
  }

  /** Reports the win that needed no battle. */
  private endAnim3(): void {
    act(this, {
      post: ServerMsg.ranking_fight_end,
      body: { win: true, o: this.data.rankingEnemyInfo.u, troop: GameData.ArenaCrossData.troop },
      done: (answer) => {
        const { [ResourceType.ArenaTicket]: tickets, ...rewards } = answer.rewards ?? {};
        const data = {
          ...answer,
          ...this.heads,
          rewards,
          win: true,
          mvp: this.ownHero,
          _type: ArenaFightType.Slog,
          _isSlog: true,
        };
        const showTickets = () => {
          if (!tickets) return;
          const extra = [{ type: ResourceType.ArenaTicket, num: tickets }];
          ViewManager._ins.showView(ViewType.GetExtraRewardView, { layer: LayerType.topLayer, data: extra });
        };
        ViewManager._ins.showView(ViewType.ArenaCrossFightEndView, { data, onShown: showTickets });
        this.goBack();
      },
      fail: () => this.goBack(),
    });
  }

  private goBack(): void {
    EventCenter.dispatchEvent(EventConst.ARENA_CROSS_START_REMAIN_END);
    this.closeFunc();
  }

  private closeFunc(): void {
    if (this.isValid) ViewManager._ins.destroyView(ViewType.ArenaCrossAnimView);
  }

  /** The back key has no say here. */
  override onClickClose(): void {}
}

const Half = ({ side, color }: { side: 'mine' | 'other'; color: number }) => {
  const sign = side === 'mine' ? 1 : -1;
  const number = side === 'mine' ? 1 : 2;
  return (
    <node bindNode={`${side}Node`}>
      <Sprite picture={pictures.white} width={1500} height={900} y={sign * 450} angle={7} color={color} />
      <Sprite picture="images/kit/rays" width={760} height={760} x={-sign * 150} y={sign * 330} opacity={70} />
      <Skeleton bind={`spine${number}`} x={-sign * 180} y={sign * 330 - 110} scale={1.1} scaleX={sign * 1.1} />
      <Sprite picture={pictures.card} width={400} height={132} x={sign * 150} y={sign > 0 ? 190 : -420}>
        <PlayerPlate bind={`player${number}`} />
      </Sprite>
    </node>
  );
};

export default prefab(
  ArenaCrossAnimView,
  <node left={0} right={0} top={0} bottom={0} with={<TouchStop />}>
    <Half side="mine" color={0x2f4f9c} />
    <Half side="other" color={0x9c2f45} />
    <node bind="vs">
      <Heading plain="VS" size={150} color={colors.gold} />
    </node>
    <node bind="crushed" y={-300}>
      <Heading text="JJC_INFO_50" size={84} color={0xff8a5a} />
    </node>
  </node>,
);
