/*
 * Shows the statue's level, power and the attribute it raises, and leads to the upgrade, the
 * blessings, the list of bonuses and the star signs. What it draws comes from GameData; requests
 * go through act, and the page is drawn again from GameData once they succeed. initView belongs to
 * each visit, while two events redraw the page or just its dots in between. The markup at the end
 * binds nodes to the class by field name, so a renamed field has to be renamed there too.
 */
import { LivePart } from '../../base/LivePart';
import { Gauge, Heading, Panel, RedDot, Scenery, TextButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, type ProgressBar, prefab, Skeleton, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { Toast, Toast2 } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { statueGain, statueGainName } from './StatueCtl';

/** The statue, which grows with the heroes and makes them stronger. A page of the hero screen. */
export class StatuePage extends LivePart {
  content!: Node;
  powerLab!: Label;
  nowLevel!: Label;
  nextLevel!: Label;
  gainName!: Label;
  nowGain!: Label;
  nextGain!: Label;
  levelArrow!: Node;
  gainArrow!: Node;
  progress!: ProgressBar;
  progressLab!: Label;
  barLight!: Node;
  upDot!: Node;
  blessDot!: Node;
  starSignBtn!: Node;
  starSignDot!: Node;

  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.setDot, [EventConst.REFRESH_STATUEVIEW]: this.refreshView };
  }

  /** At every visit of the page. `onMissing` hears that there is nothing to show. */
  initView(onMissing: () => void): void {
    // Draws first what GameData already holds, so the page need not wait for the reply that draws
    // it again.
    this.refreshView();
    act(this, {
      get: ServerMsg.statue_show,
      then: () => this.refreshView(),
      // A failed request matters only when there is no earlier data to fall back on; otherwise the
      // page keeps showing what it has.
      fail: () => !GameData.StatueData.statueConfig && onMissing(),
    });
  }

  refreshView(): void {
    const { statueConfig, statueLevel, statueFull, power, powerProcess } = GameData.StatueData;
    // Without a configuration the whole content is hidden and the rest is skipped, since the lines
    // below read its entries. A later call with data shows it again.
    this.content.active = !!statueConfig;
    if (!statueConfig) return;
    // The first entry is the level reached and the second the one to come, which is absent at the
    // top.
    const [now, next] = statueConfig;
    // The attribute named is the one the next level raises; at the top it is that of the last
    // level.
    const shown = next ?? now;
    // Either sign is enough: the flag from the data, or no next level to compare with.
    const isFull = !!statueFull || !next;
    for (const part of [this.nextLevel.node, this.nextGain.node, this.levelArrow, this.gainArrow])
      part.active = !isFull;
    this.powerLab.text = power;
    setText(this.nowLevel, 'DX__INFO_4', statueLevel);
    setText(this.nextLevel, 'DX__INFO_4', statueLevel + 1);
    this.gainName.text = statueGainName(shown);
    // A current level without an attribute type shows 0 and does not look up a gain.
    this.nowGain.text = now.attributeType ? statueGain(shown) : 0;
    // The total after the upgrade, not the difference: with 120 so far and 30 from the shown level
    // it reads 150. At the top this label is hidden above, so its value does not matter there.
    this.nextGain.text = statueGain(shown) + shown.attributeNum;
    const [gathered, need] = powerProcess;
    // Negative power is raised to 0 for the bar, while the label prints the number as it is. 30 of
    // 120 fills a quarter; a full statue fills the bar without dividing.
    this.progress.progress = isFull ? 1 : Math.max(0, gathered) / need;
    this.progressLab.text = isFull ? t('UI_STANDARD_16') : `${gathered}/${need}`;
    // Reads the value set two lines earlier, so it must stay below it.
    this.barLight.active = this.progress.progress >= 1;
    // Only the look changes here; onClickStarSignView tests the same level again and explains the
    // lock.
    setGrey(this.starSignBtn, statueLevel < this.starSignLevel);
    this.setDot();
  }

  /**
   * The first row of the unlock table decides. Without that row the level is infinite, so the star
   * signs stay locked at whatever statue level.
   */
  private get starSignLevel(): number {
    return DataCfg.starSignUnlocks[0]?.statueLevel ?? Number.POSITIVE_INFINITY;
  }

  /**
   * Kept apart from refreshView so that UPDATE_DOT can change the dots without redrawing texts and
   * bar. It does not depend on statueConfig.
   */
  private setDot(): void {
    const { statueDot, blessDot } = GameData.StatueData;
    this.upDot.active = !!statueDot;
    this.blessDot.active = !!blessDot;
    this.starSignDot.active = !!GameData.StarSignData.starSignDot;
  }

  onClickUp(): void {
    const { powerProcess, statueConfig } = GameData.StatueData;
    // Too little power ends here with a message and no request. Exactly the needed amount is
    // enough: 120 of 120 goes on.
    if (powerProcess[0] < powerProcess[1]) {
      Toast.show(t('TIPS_6'));
      return;
    }
    const next = statueConfig[1];
    // Worked out before the request, because afterwards statueConfig and the gains may already
    // belong to the new level, and the message would then tell of the level after it. Without a
    // next level it stays undefined and no message follows.
    const gain = next && { name: statueGainName(next), addNum: statueGain(next) + next.attributeNum };
    act(this, {
      post: ServerMsg.statue_statue_upgrade,
      then: () => {
        this.refreshView();
        if (gain) Toast2.show([gain]);
      },
    });
  }

  onClickBless(): void {
    ViewManager._ins.showView(ViewType.StatueBlessView);
  }

  onClickInfo(): void {
    // Hands over the table of gains by hero class, which the info view reads as its data.
    ViewManager._ins.showView(ViewType.StatueInfoView, { data: GameData.StatueData.statueAttr });
  }

  onClickStarSignView(): void {
    if (GameData.StatueData.statueLevel < this.starSignLevel) {
      const { starSignLevel } = this;
      // An infinite level cannot be printed as a requirement, so a general text takes its place.
      Toast.show(Number.isFinite(starSignLevel) ? t('DX_XH_INFO_32', starSignLevel) : t('UI_STANDARD_70'));
      return;
    }
    // The view opens only once the reply is in, so that it does not start without the star sign
    // data.
    act(this, { get: ServerMsg.star_sign_show, then: () => ViewManager._ins.showView(ViewType.StarSignView) });
  }
}

/**
 * The bindings are built from the name and must match fields of StatuePage: "Level" gives
 * nowLevel, levelArrow and nextLevel, and "Gain" gives nowGain, gainArrow and nextGain.
 */
const Change = ({ name, y }: { name: string; y: number }) => (
  <node y={y}>
    <Words bind={`now${name}`} font="title" size={28} width={150} height={42} x={20} />
    <Sprite bindNode={`${name.toLowerCase()}Arrow`} picture="images/kit/arrow_right" width={34} height={30} x={124} />
    <Words bind={`next${name}`} font="title" size={28} color={colors.good} width={150} height={42} x={226} />
  </node>
);

export default prefab(
  StatuePage,
  <node left={0} right={0} top={0} bottom={0}>
    <Scenery picture="images/windows/statue/background" />
    <node bind="content" left={0} right={0} top={0} bottom={0}>
      <Sprite picture="images/windows/statue/statue" width={480} height={620} centerX={0} bottom={440} />
      <Sprite picture={pictures.pill} width={440} height={60} centerX={0} top={120}>
        <Heading text="DX__INFO_2" font="text" size={23} width={230} height={36} x={-86} />
        <Heading bind="powerLab" size={28} color={colors.gold} width={170} height={40} x={116} />
      </Sprite>
      <node width={120} height={400} right={22} top={220}>
        <TextButton
          text="DX__INFO_7"
          kind="quiet"
          size={21}
          width={172}
          height={74}
          x={-26}
          y={130}
          onClick="onClickBless"
        >
          <RedDot bindNode="blessDot" />
        </TextButton>
        <TextButton
          bindNode="starSignBtn"
          text="DX_XH_INFO_1"
          kind="quiet"
          size={21}
          width={172}
          height={74}
          x={-26}
          y={40}
          onClick="onClickStarSignView"
        >
          <RedDot bindNode="starSignDot" />
        </TextButton>
        <TextButton
          text="DX__INFO_6"
          kind="quiet"
          size={21}
          width={172}
          height={74}
          x={-26}
          y={-50}
          onClick="onClickInfo"
        />
      </node>
      <Panel width={700} height={400} centerX={0} bottom={34}>
        <Words text="DX__INFO_3" size={25} width={220} height={38} x={-200} y={146} />
        <Change name="Level" y={146} />
        <Words bind="gainName" size={25} width={240} height={38} x={-200} y={90} />
        <Change name="Gain" y={90} />
        <Words text="DX__INFO_22" size={24} color={colors.inkSoft} width={400} height={36} y={38} />
        <Gauge bind="progress" width={560} height={38} y={0} tint={0xffc94d}>
          <node bindNode="barLight">
            <Skeleton path="spine/windows/statue/bar" loop="loop" />
          </node>
          <Heading
            bind="progressLab"
            font="text"
            size={24}
            width={500}
            height={38}
            outline={{ color: colors.outline, width: 7 }}
          />
        </Gauge>
        <Words text="DX__INFO_21" size={21} color={colors.inkSoft} width={620} height={34} y={-46} />
        <TextButton text="UI_STANDARD_10" width={280} y={-124} onClick="onClickUp">
          <RedDot bindNode="upDot" />
        </TextButton>
      </Panel>
    </node>
  </node>,
);
