import { BaseItem } from '../../../base/BaseItem';
import { Heading } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors } from '../../../common/theme';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import { isFought } from '../../../data/ships';
import { type Label, type Node, prefab, Sprite, setGrey, Tween, tween } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { isOutOfAttacks, type Ship } from './gvg';
import { Hearts, KindBadge } from './parts';

const SUNK_ANGLE = -24;
const SUNK_DEPTH = -16;

/** A ship of either fleet. */
export class GVGStage extends BaseItem<Ship> {
  hull!: Sprite;
  hero!: Sprite;
  badge!: KindBadge;
  hearts!: Hearts;
  swords!: Node;
  ownMark!: Node;
  nameLab!: Label;
  powerLab!: Label;

  override onData(): void {
    const { kind, s, h, u, n, p } = this.data;
    const isAfloat = s > 0;
    const { node } = this.hull;
    this.hull.picture = paths.getGVGShipImage(kind);
    this.hero.node.active = isAfloat;
    this.hero.picture = isAfloat && h ? paths.getHeroIcon(h) : '';
    this.badge.kind = kind;
    this.hearts.left = s;
    this.ownMark.active = u === GameData.PlayerData.uid;
    this.nameLab.text = n;
    this.powerLab.text = formatNum(p);
    setGrey(node, !isAfloat);
    Tween.stopOf(node);
    node.angle = isAfloat ? 0 : SUNK_ANGLE;
    node.y = isAfloat ? 22 : 22 + SUNK_DEPTH;
    if (isAfloat) {
      tween(node)
        .forever((wave) => wave.to(1.1, { angle: 3 }, 'sineInOut').to(1.1, { angle: -3 }, 'sineInOut'))
        .start();
    }
    this.unschedule(this.tick);
    this.schedule(this.tick, 1);
    this.tick();
  }

  private tick(): void {
    this.swords.active = this.isFought;
    if (!this.isFought) this.unschedule(this.tick);
  }

  private get isFought(): boolean {
    return this.isEnemy && isFought(this.data);
  }

  private get isEnemy(): boolean {
    return this.data.gid !== GameData.GuildData.guildBasic.id;
  }

  onClickItem(): void {
    if (!this.isEnemy) {
      const playerData = this.data;
      act(this, {
        get: ServerMsg.gvg_player_record,
        body: { o: playerData.u },
        then: (answer) => ViewManager._ins.showView(ViewType.GVGDefendView, { data: { ...answer, playerData } }),
      });
      return;
    }
    if (isOutOfAttacks()) return;
    if (this.data.s <= 0) Toast.show(t('ZCDB_BATTLE_TIPS_2'));
    else if (this.isFought) Toast.show(t('ZCDB_BATTLE_TIPS_4'));
    else {
      ViewManager._ins.showView(ViewType.GVGInfoView, { data: this.data });
    }
  }
}

export default prefab(
  GVGStage,
  <ComButton width={226} height={230} pressScale={0.97} onClick="onClickItem">
    <Sprite bind="hull" width={170} height={154} y={22}>
      <Sprite bind="hero" width={76} height={76} x={0} y={22} />
    </Sprite>
    <Sprite bindNode="swords" picture="images/windows/guild/guildWar/swords" width={80} height={80} y={40} />
    <KindBadge bind="badge" x={-82} y={82} />
    <Sprite bindNode="ownMark" picture="images/windows/guild/gvg/gvgViewUI/own" width={46} height={50} x={82} y={84} />
    <Hearts bind="hearts" y={-52} />
    <Heading bind="nameLab" font="text" size={20} width={210} height={28} y={-78} />
    <Heading bind="powerLab" font="text" size={19} width={160} height={26} y={-102} color={colors.gold} />
  </ComButton>,
);
