/*
 * Shows one enemy ship and starts the attack on it. Opening copies the ship passed as the window's
 * data into the bound labels and parts. The attack button checks the attacks left, posts the
 * player's id and hands the answer, together with the ship, to the fight window. This window stays
 * until the fight is shown and is destroyed then. The plunder figures shown here and those given
 * to the fight come from the same two sources.
 */
import { BaseView } from '../../../base/BaseView';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataCfg } from '../../../data/DataCfg';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, prefab, Sprite } from '../../../engine';
import { act } from '../../../manager/act';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import type { TextKey } from '../../../module/i18n/TextKey';
import { formatNum } from '../../../module/tools/numbers';
import { isOutOfAttacks, Page, plunderOf, type Ship } from './gvg';
import { Hearts, KindBadge, Vessel } from './parts';

/** A ship before it is attacked: what a victory and a defeat bring. */
export class GVGInfoView extends BaseView<Ship> {
  vessel!: Vessel;
  badge!: KindBadge;
  hearts!: Hearts;
  nameLab!: Label;
  powerLab!: Label;
  winLab!: Label;
  failLab!: Label;

  override onOpen(): void {
    const { kind, h, s, n, p } = this.data;
    // The vessel is shown with `Page.enemy` without a look at the guild, since `GVGStage` opens
    // this window for enemy ships only.
    this.vessel.show(kind, Page.enemy, paths.getHeroIcon(h));
    this.badge.kind = kind;
    this.hearts.left = s;
    this.nameLab.text = n;
    this.powerLab.text = formatNum(p);
    this.winLab.text = plunderOf(kind);
    this.failLab.text = DataCfg.constConfig.gvgDefeatGets;
  }

  onClickAtk() {
    // With no attacks left nothing is posted and the window stays open.
    if (isOutOfAttacks()) return false;
    // `u` goes out as `o` in the request and on to the fight as `uid`, while `a`, `n`, `lvl` and
    // `p` become the enemy's head data.
    const { u: uid, a, n, lvl, p, kind } = this.data;
    act(this, {
      post: ServerMsg.gvg_fight_show,
      body: { o: uid },
      then: ({ enemyHeroes, troop }) =>
        ViewManager._ins.showView(ViewType.FightView, {
          data: {
            battleType: BATTLE_TYPE.GVG,
            enemyHeroes,
            troop,
            uid,
            stageData: this.data,
            enemyHeadData: { headIcon: a, headName: n, lvl: t('UI_HERO_2', lvl), power: p },
            winNum: plunderOf(kind),
            failNum: DataCfg.constConfig.gvgDefeatGets,
          },
          // Runs once the fight is shown; closing any earlier would uncover the windows below for
          // a moment.
          onShown: () => ViewManager._ins.destroyView(ViewType.GVGInfoView),
        }),
    });
  }
}

/**
 * One line of plunder; `bind` names the label field that `onOpen` fills, `winLab` or `failLab`.
 */
const Plunder = ({ text, bind }: { text: TextKey; bind: string }) => (
  <Panel kind="inset" width={540} height={64}>
    <Words text={text} size={25} width={270} height={40} x={-110} align="left" />
    <Sprite picture="images/windows/guild/gvg/gvgViewUI/icon_gvg" width={46} height={46} x={120} />
    <Words bind={bind} font="title" size={30} width={90} height={44} x={196} align="left" />
  </Panel>
);

export default prefab(
  GVGInfoView,
  <Dialog title="ZCDB_ATTACK_INTO_1" width={640}>
    <node width={400} height={290}>
      <Vessel bind="vessel" y={14} />
      <KindBadge bind="badge" x={-130} y={96} />
      <Hearts bind="hearts" y={-130} />
    </node>
    <Words bind="nameLab" font="title" size={28} width={500} height={40} />
    <Layout direction="row" height={40} spacing={6} hug>
      <Sprite picture="images/kit/power" width={38} height={38} />
      <Words bind="powerLab" size={25} />
    </Layout>
    <Plunder text="ZCDB_ATTACK_INTO_2" bind="winLab" />
    <Plunder text="ZCDB_ATTACK_INTO_3" bind="failLab" />
    <Words text="ZCDB_ATTACK_INTO_4" size={23} width={540} fit="wrap" />
    <Layout direction="row" width={560} height={90} spacing={20}>
      <TextButton text="UI_STANDARD_2" kind="neutral" width={230} onClick="onClickClose" />
      <TextButton text="ZCDB_ATTACK_BUTTON_1" width={250} onClick="onClickAtk" />
    </Layout>
  </Dialog>,
);
