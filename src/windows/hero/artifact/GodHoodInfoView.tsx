/*
 * Shows one position of a hero's artifact with its present and next value, and lets the player
 * upgrade it by one level, by several at once, or reset it. refreshUI redraws from the current
 * data and is called on opening and after a successful request. Both kinds of upgrade go through
 * raise; a reset first asks for a preview and is sent from the callback of the window that shows
 * it. The count of single upgrades, kept while the window is open, decides whether the quick
 * button is offered.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CommonCoinNeedItem } from '../../../common/CommonCoinNeedItem';
import { Dialog, IconButton, Panel, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { ResourceType } from '../../../data/GameEnum';
import { type PostPath, ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, RichText, Skeleton, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import type { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { appear, arrive, grow } from '../../../module/motion';
import { formatNum, formatNumKeep } from '../../../module/tools/numbers';
import { changeValue } from '../changeValue';
import { divinityLevel, getGodNowMaxLevel, getGodQuickLevelData } from './ArtifactCtl';

/**
 * Resting places of the two values, used by the prefab and by changeValue alike. changeValue puts
 * the node back to this x each time, so differing numbers would make it jump.
 */
const NOW_X = -30;
const NEXT_X = 150;

/** A divinity of an artifact: what it gives, and its next level. */
export class GodHoodInfoView extends BaseView<{ pos: number; heroId: number }> {
  nameLab!: Label;
  background!: Sprite;
  iconNode!: Node;
  frame!: Sprite;
  icon!: Sprite;
  attributeLab!: Label;
  nowLevel!: Label;
  nowValue!: Label;
  nextNode!: Node;
  nextLevel!: Label;
  nextValue!: Label;
  arrows!: Node;
  costs!: Node;
  stoneCost!: CommonCoinNeedItem;
  goldCost!: CommonCoinNeedItem;
  des!: RichText;
  nowNode!: Node;
  btnReset!: Node;
  btnUpgrade!: ComButton;
  btnUpgradeLab!: Label;
  btnQuick!: Node;
  btnQuickLab!: Label;
  light!: Skeleton;
  /**
   * Single upgrades that succeeded since opening, the last reset or the last quick upgrade. Above
   * 0 it lets the quick button appear.
   */
  private _upgradeClickCnt = 0;

  override onOpen(): void {
    this._upgradeClickCnt = 0;
    // Hidden before refreshUI, so that the button counts as newly shown if it is wanted later and
    // plays its entrance.
    this.btnQuick.active = false;
    this.refreshUI();
  }

  /**
   * The requests count positions from 1, the window's data from 0: pos 2 is sent as 3.
   */
  private get body() {
    return { hid: this.data.heroId, pos: this.data.pos + 1 };
  }

  private get attribute() {
    return DataCfg.artifactAttrs[this.data.heroId]![this.data.pos + 1]!;
  }

  /**
   * A `num` below 1 is a share per level: 0.005 at level 3 gives 1.5, shown as a percentage.
   * Otherwise the product is rounded down after multiplying, so 12.5 at level 3 gives 37. Level 0
   * is a bare 0 without a percent sign.
   */
  private valueAt(level: number): string {
    const { num } = this.attribute;
    if (level === 0) return '0';
    return num < 1 ? `${formatNumKeep(num * level * 100, 2)}%` : formatNum(Math.floor(num * level));
  }

  private refreshUI(animates = false): void {
    const { heroId, pos } = this.data;
    const { quality } = DataCfg.artifactParams[pos]!;
    const { positionName, attributeName, icon } = this.attribute;
    const level = divinityLevel(heroId, pos);
    setText(this.nameLab, positionName);
    setText(this.attributeLab, attributeName);
    this.frame.picture = paths.getGodHoodBgIcon(quality);
    this.background.picture = paths.getItemInfoBg(quality + 1);
    this.icon.picture = paths.getGodHoodIcon(icon);
    this.btnReset.active = level > 0;
    // When animated, the texts are written halfway through the slide, so the old value stays
    // readable while it leaves. The closures hold the level read above.
    changeValue(this.nowNode, NOW_X, animates, () => {
      this.nowLevel.text = level;
      this.nowValue.text = this.valueAt(level);
    });
    // Also written at the cap, where drawCosts hides the node; valueAt just multiplies, so a level
    // beyond the last row does no harm.
    changeValue(this.nextNode, NEXT_X, animates, () => {
      this.nextLevel.text = level + 1;
      this.nextValue.text = this.valueAt(level + 1);
    });
    // The stone's type is the SpiritStone value with the quality appended, so a position of
    // quality 3 needs the type that ends in 3.
    this.drawCosts(level, `${ResourceType.SpiritStone}${quality}`);
    this.showQuickBtn();
  }

  /**
   * Tells two limits apart: maxLevel is what the hero's level allows now, topLevel the end of the
   * table. If they are 20 and 100, level 20 locks the button and names the hero level needed next;
   * once maxLevel is 100, level 100 shows the final text and MAX.
   */
  private drawCosts(level: number, stone: string): void {
    const { maxLevel, nextNeedHeroLevel, nextLevel } = getGodNowMaxLevel(this.data.heroId);
    // Relies on the rows being in rising order, with the highest level last.
    const topLevel = DataCfg.artifactLevels.at(-1)!.latticeLevel;
    const isCapped = level >= maxLevel;
    for (const node of [this.arrows, this.nextNode, this.costs]) node.active = !isCapped;
    this.des.node.active = isCapped;
    setGrey(this.btnUpgrade.node, isCapped);
    this.btnUpgrade.interactable = !isCapped;
    // Written on each redraw, because an earlier one may have left MAX on the button and a reset
    // brings the level below the cap again.
    setText(this.btnUpgradeLab, 'UI_STANDARD_9');
    if (!isCapped) {
      // The cost belongs to the level to be reached: at level 4 the row at index 5 is read. The
      // cap test comes first, so a final level does not look for a row past the end.
      const { materialNum, goldNum } = DataCfg.artifactLevels[level + 1]!;
      this.stoneCost.data = { type: stone, num: materialNum };
      this.goldCost.data = { type: ResourceType.Gold, num: goldNum };
      return;
    }
    const isFinal = maxLevel >= topLevel;
    this.des.text = isFinal ? t('SG_UI_INFO_12') : t('SG_UI_INFO_9', nextNeedHeroLevel, nextLevel ?? topLevel);
    if (isFinal) this.btnUpgradeLab.text = 'MAX';
  }

  /**
   * Sends the position along, since the cells all listen to the same event and pick out their own.
   */
  private refreshCell(showLight: boolean): void {
    EventCenter.dispatchEvent(EventConst.REFRESH_GODCELL, { pos: this.data.pos, showLight });
  }

  private showLight(): void {
    grow(this.iconNode, 8 / 60, { from: 0.6, ease: 'linear' });
    this.light.play('show');
  }

  private showQuickBtn(): void {
    const { btnQuick } = this;
    const { nextLv } = getGodQuickLevelData(this.data.heroId, this.data.pos);
    const shows = nextLv > 0 && this._upgradeClickCnt > 0;
    // The entrance plays just when the button goes from hidden to shown, not on each further
    // upgrade. So the old flag has to be examined before the assignment below replaces it.
    if (shows && !btnQuick.active) {
      // The distance to the upgrade button: with the prefab's places, -42 - 48 = -90.
      arrive(btnQuick, { y: this.btnUpgrade.node.y - btnQuick.y }, 0.2);
      appear(btnQuick, 0.2);
    }
    btnQuick.active = shows;
    this.btnQuickLab.text = t('UI_HERO_2', nextLv);
  }

  /** Everybody hears of the new level; this window celebrates it if it is still open. */
  private raise(post: PostPath, body: Record<string, number>, clicks: () => number): void {
    act(this, {
      post,
      body,
      then: () => {
        // `clicks` is a function so that the count is taken when the answer arrives, not when the
        // button was pressed. It must be stored before refreshUI, which decides by it whether the
        // quick button shows.
        this._upgradeClickCnt = clicks();
        this.refreshUI(true);
        this.showLight();
      },
      done: () => {
        this.announce();
        SoundManager._ins.playEffect(SoundType.equip_upgrade);
        this.refreshCell(true);
      },
    });
  }

  private announce(): void {
    EventCenter.dispatchEvent(EventConst.REFRESH_STATUEVIEW);
    // The event is also heard outside this window, so the payload goes with it for the listeners
    // to judge.
    EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { noFresh: true });
  }

  onClickBtnUpgrade(): void {
    this.raise(ServerMsg.artifact_latitude_level, this.body, () => this._upgradeClickCnt + 1);
  }

  /**
   * Computes the offer anew at the click and shows target and costs for confirmation; nothing is
   * sent until the other window calls back.
   */
  onClickBtnUpgradeQuick(): void {
    const { nowLv, nextLv, stoneType, needStone, goldType, needGold } = getGodQuickLevelData(
      this.data.heroId,
      this.data.pos,
    );
    ViewManager._ins.showView(ViewType.HeroUpgradeQuickView, {
      data: {
        nowLv,
        nextLv,
        costs: { [stoneType]: needStone, [goldType]: needGold },
        callback: () => {
          // The confirmation may come after this window has gone, and then no request is made. The
          // target level travels as `n`, and a count of 0 hides the quick button until the next
          // single upgrade.
          if (this.isValid) this.raise(ServerMsg.artifact_latitude_quick_level, { ...this.body, n: nextLv }, () => 0);
        },
      },
    });
  }

  /**
   * Changes nothing yet: the preview's answer is spread into the data of the reset window, whose
   * callback leads to the real request.
   */
  onClickBtnReset(): void {
    act(this, {
      post: ServerMsg.artifact_latitude_preview,
      body: this.body,
      then: (refund) =>
        ViewManager._ins.showView(ViewType.HeroEquipResetView, { data: { ...refund, callback: () => this.reset() } }),
    });
  }

  private reset(): void {
    act(this, {
      post: ServerMsg.artifact_latitude_reset,
      body: this.body,
      reward: true,
      then: () => {
        // Back to the state of a freshly opened window, so the quick button disappears with the
        // redraw that follows.
        this._upgradeClickCnt = 0;
        this.refreshUI(true);
      },
      // Uses refreshCell without the light, which is kept for upgrades, and closes the window that
      // asked for the confirmation.
      done: () => {
        this.announce();
        this.refreshCell(false);
        ViewManager._ins.destroyView(ViewType.HeroEquipResetView);
      },
    });
  }

  onClickAttr(): void {
    const { attributeName, description } = this.attribute;
    ViewManager._ins.showView(ViewType.GlyphsAttrPropTipView, {
      data: {
        pos: this.attributeLab.node.parent!.toWorld({ x: 0, y: 0 }),
        desc: `${t(attributeName)}：${t(description)}`,
      },
    });
  }
}

/**
 * `level` and `value` are names of label fields in GodHoodInfoView, not the contents to show.
 */
const Step = ({ bind, level, value, x }: { bind: string; level: string; value: string; x: number }) => (
  <node bind={bind} x={x}>
    <Words bind={value} size={28} y={26} width={150} height={40} color={colors.good} />
    <Words bind={level} size={30} y={-26} width={150} height={40} />
  </node>
);

/**
 * costs and des share one box, and drawCosts shows just one of them at a time. btnUpgrade is bound
 * as a component because its interactable flag is set, while buttons that are merely shown or
 * hidden are bound as nodes.
 */
export default prefab(
  GodHoodInfoView,
  <Dialog titleBind="nameLab" width={640} spacing={18}>
    <Sprite bind="background" width={580} height={190}>
      <node bind="iconNode">
        <Sprite bind="frame" width={140} height={140} />
        <Sprite bind="icon" width={86} height={86} y={2} />
      </node>
      <Skeleton bind="light" path="spine/windows/hero/divinity" />
      <TextButton
        bindNode="btnReset"
        text="UI_STANDARD_8"
        kind="quiet"
        size={22}
        width={120}
        height={56}
        x={214}
        y={-58}
        onClick="onClickBtnReset"
      />
    </Sprite>
    <Panel kind="inset" width={580} height={130}>
      <Words text="TJ_INFO_3" size={26} x={-262} y={-26} anchorX={0} align="left" width={120} height={40} />
      <node x={-262} y={26}>
        <Words bind="attributeLab" size={26} anchorX={0} align="left" width={130} height={40} />
        <IconButton picture={pictures.help} x={146} width={38} height={38} onClick="onClickAttr" />
      </node>
      <Step bind="nowNode" level="nowLevel" value="nowValue" x={NOW_X} />
      <node bind="arrows">
        <Sprite picture="images/kit/arrow_right" width={34} height={28} x={62} y={26} />
        <Sprite picture="images/kit/arrow_right" width={34} height={28} x={62} y={-26} />
      </node>
      <Step bind="nextNode" level="nextLevel" value="nextValue" x={NEXT_X} />
    </Panel>
    <node width={580} height={64}>
      <Layout bindNode="costs" direction="row" width={560} height={52} spacing={36}>
        <CommonCoinNeedItem bind="stoneCost" />
        <CommonCoinNeedItem bind="goldCost" />
      </Layout>
      <RichText bind="des" fontSize={24} maxWidth={560} align="center" color={colors.ink} />
    </node>
    <node width={580} height={180}>
      <TextButton
        bindNode="btnQuick"
        labelBind="btnQuickLab"
        kind="quiet"
        size={26}
        width={210}
        height={74}
        y={48}
        active={false}
        onClick="onClickBtnUpgradeQuick"
      />
      <TextButton
        bind="btnUpgrade"
        labelBind="btnUpgradeLab"
        width={270}
        height={90}
        y={-42}
        onClick="onClickBtnUpgrade"
      />
    </node>
  </Dialog>,
);
