/*
 * Shows one piece of a hero's equipment and lets the player raise it by one level, by several, or
 * reset it. The level and the preview live in this.data, and updateView draws from there, from the
 * frame down to the costs and the quick buttons. A purchase does not draw itself: its answer goes
 * out through announce as HERO_VIEW_UPDATE, and this view hears that event like any other listener
 * and refreshes its data before drawing. Single upgrades are counted, because the count together
 * with the level decides which quick targets are offered.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { getHeroEquipFrame } from '../../common/attributes';
import { type CoinRecord, CommonCoinNeedItem } from '../../common/CommonCoinNeedItem';
import { Dialog, Heading, IconButton, Panel, TextButton } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { pictures } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ResourceType } from '../../data/GameEnum';
import { GuideEventType, GuideHeroEquipStep } from '../../data/guide';
import type { LevelPreview } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import type { EquipHerosRow } from '../../data/tables';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import type { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { appear, arrive } from '../../module/motion';
import { EquipAttributeRow } from './EquipAttributeRow';
import { type AffixRecord, HeroEquitAffixItem } from './HeroEquitAffixItem';
import { announce, askQuickLevel, HeroEquitQuickUpBtnItem, type QuickTarget } from './HeroEquitQuickUpBtnItem';
import { getQuickLevelList } from './quickEquip';

const attributes = ['damage', 'defense', 'life'] as const;

interface EquipmentRecord {
  cfgEquipData: LevelPreview;
  equipCfg: EquipHerosRow;
  equipData: { l: number } | undefined;
  heroId: number;
}

/** A piece of a hero's equipment: its levels, what they give and what they cost. */
export class HeroEquitView extends BaseView<EquipmentRecord> {
  background!: Sprite;
  icon!: Sprite;
  nameLab!: Label;
  levelLab!: Label;
  nextLevelLab!: Label;
  spineQuality!: Skeleton;
  line0!: EquipAttributeRow;
  line1!: EquipAttributeRow;
  affixList!: BaseList<AffixRecord>;
  costs!: BaseContent<CoinRecord>;
  btnReset!: Node;
  btnUpgrade!: ComButton;
  btnUpgradeLab!: Label;
  quickNode!: Node;
  btnQuickLab!: Label;
  btnFold!: Node;
  foldIcon!: Sprite;
  quickList!: BaseContent<QuickTarget>;
  private _isMax = false;
  /**
   * This flag and the next are set by updateResource and read by refusal, so they are as fresh as
   * the last resource event or redraw.
   */
  private lacksMintedCoins = false;
  private lacksGold = false;
  /**
   * Single upgrades bought since the count was last cleared.
   */
  private _upgradeClickCnt = 0;
  private _isQuickUpMenuShow = false;

  protected override events() {
    return {
      [EventConst.UPDATE_RESOURCE]: this.updateResource,
      [EventConst.HERO_VIEW_UPDATE]: this.updateView,
      [EventConst.HERO_EQUIP_CLICK_UPGRADE_CLEAR_CNT]: this.clearUpgradeClickCnt,
    };
  }

  override onOpen(): void {
    const { equipCfg } = this.data;
    this.quickNode.active = false;
    this.spineQuality.node.active = false;
    this.icon.picture = paths.getEquipItemIcon(equipCfg.equipIcon);
    setText(this.nameLab, equipCfg.equipName);
    // Comes before updateView, which maps over attrs and reads now: keepPreview makes sure that
    // both are there.
    this.keepPreview(this.data.cfgEquipData);
    this.updateView();
  }

  override onEffectComplete(): void {
    features.showGuide(GuideEventType.GuideHeroEquip, GuideHeroEquipStep.Point);
  }

  private get level(): number {
    // A piece without a record counts as level 0, so its first purchase leads to level 1.
    return this.data.equipData?.l ?? 0;
  }

  private get position(): number {
    return this.data.equipCfg.equipPosition;
  }

  /** An answer that says nothing leaves the level, which is known, and the affixes as they were. */
  private keepPreview({ now, next, attrs }: Partial<LevelPreview>): void {
    // next is taken over even when it is missing, which then counts as the maximum if no cost row
    // exists either; attrs falls back to the old ones and at last to an empty list.
    const { cfgEquipData } = this.data;
    this.data.cfgEquipData = { now: now ?? { level: this.level }, next, attrs: attrs ?? cfgEquipData.attrs ?? [] };
  }

  /**
   * With a change the hero is read again and the rows may animate; onOpen passes none and draws
   * the stored data without animation.
   */
  updateView(change?: { cfgEquipData?: Partial<LevelPreview> }): void {
    // Taken from the old level, so it has to stay above the line that replaces equipData;
    // otherwise a new frame would go unnoticed.
    const before = getHeroEquipFrame(this.level);
    const hero = change && DataProxy.getHeroDataById(this.data.heroId);
    if (hero) this.data.equipData = hero.e?.[this.position];
    // Comes after equipData is replaced, since keepPreview falls back to the level read from it.
    if (change?.cfgEquipData) this.keepPreview(change.cfgEquipData);
    const { now, next } = this.data.cfgEquipData;
    const { level } = this;
    // The maximum needs both signs: no level in next and no cost row for the level above.
    this._isMax = !next?.level && !DataProxy.getHeroEquipeUpgradeCostsByLv(level + 1);
    this.btnReset.active = level > 0;
    const frame = getHeroEquipFrame(level);
    this.background.picture = paths.getItemInfoBg(frame);
    // Only a rising frame plays the effect; a reset, which can lower it, stays quiet.
    if (before < frame) this.showNewFrame(before);
    this.levelLab.text = `LV.${level}`;
    this.nextLevelLab.text = `LV.${this._isMax ? level : level + 1}`;
    // Keeps the order damage, defense, life and drops values that are missing or 0. There are two
    // lines, so with damage and life set these two fill them, and an unused line is hidden.
    const shown = attributes.filter((key) => now[key]);
    [this.line0, this.line1].forEach((line, i) => {
      const key = shown[i];
      line.node.active = !!key;
      if (key) line.show(key, now[key]!, (this._isMax ? now : next)?.[key] ?? 0, !!change);
    });
    this.drawAffixes(!!change);
    this.updateResource();
    this.showQuickBtn();
  }

  private showNewFrame(old: number): void {
    const { spineQuality } = this;
    spineQuality.node.active = true;
    // The animation is named after the frame left behind: going from 2 to 3 plays show_2.
    spineQuality.play(`show_${old}`, false, () => {
      spineQuality.node.active = false;
    });
    SoundManager._ins.playEffect(SoundType.equip_quality_up);
  }

  private drawAffixes(isChange: boolean): void {
    const { level } = this;
    // An affix for level 10 is open from 10 on, but its animation needs a change that lands on
    // exactly 10; at 11 it is just drawn open.
    const rows = this.data.cfgEquipData.attrs.map((affix) => ({
      ...affix,
      isUnlock: level >= affix.equipAffixUnlock,
      isUnlockAnim: isChange && level === affix.equipAffixUnlock,
    }));
    if (isChange) this.affixList.refreshItems(rows);
    else this.affixList.setDataProvider(rows);
  }

  private updateResource(): void {
    // Costs belong to the level to be reached: at level 4 the row for 5 is read. At the maximum
    // the list is empty, so neither lack flag is set.
    const row = this._isMax ? null : DataProxy.getHeroEquipeUpgradeCostsByLv(this.level + 1);
    const costs = (row?.type ?? []).map((type, i) => ({ type, num: row!.num[i] ?? 0 }));
    // Having exactly the amount is enough: 500 needed and 500 held is no lack.
    const lacks = (kind: string) =>
      costs.some(({ type, num }) => type.includes(kind) && num > DataProxy.getResourceCnt(type));
    this.lacksMintedCoins = lacks(ResourceType.CoinMinting);
    this.lacksGold = lacks(ResourceType.Gold);
    this.costs.node.active = !this._isMax;
    this.costs.setData(costs);
    // Grey stands for the maximum alone. With too few coins the button is not greyed and a tap
    // explains the refusal.
    setGrey(this.btnUpgrade.node, this._isMax);
    setText(this.btnUpgradeLab, this._isMax ? 'UI_STANDARD_16' : 'UI_STANDARD_9');
  }

  private clearUpgradeClickCnt(): void {
    this._upgradeClickCnt = 0;
  }

  // Several levels at once

  private showQuickBtn(): void {
    const targets = getQuickLevelList(this.level, this._upgradeClickCnt);
    const { quickNode } = this;
    // Slides in only on the step from hidden to shown, so active is tested before it is set. The
    // offset is -44 - 50 = -94, which starts the node at the height of the upgrade button.
    if (targets.length > 0 && !quickNode.active) {
      arrive(quickNode, { y: this.btnUpgrade.node.y - quickNode.y }, 0.2);
      appear(quickNode, 0.2);
    }
    quickNode.active = targets.length > 0;
    if (targets.length > 0) this.updateQuickUpNode(targets);
  }

  /**
   * The first target goes on the main button and the rest into the fold: of 10, 20 and 30 the last
   * two are folded, and a single target needs no fold button. The list is filled before
   * showQuickUpNode, which looks at its length.
   */
  private updateQuickUpNode([first, ...others]: number[]): void {
    this.btnFold.active = others.length > 0;
    this.btnQuickLab.text = t('UI_HERO_2', first!);
    this.quickList.setData(others.map((level) => this.target(level)));
    this.showQuickUpNode(this._isQuickUpMenuShow);
  }

  private target(level: number): QuickTarget {
    return { level, position: this.position, heroId: this.data.heroId, nowLv: this.level };
  }

  private showQuickUpNode(unfolded = true): void {
    this._isQuickUpMenuShow = unfolded;
    this.quickList.node.active = unfolded && this.quickList._data.length > 0;
    this.foldIcon.node.angle = unfolded ? 180 : 0;
  }

  onClickBtnQuickMenuShow(): void {
    this.showQuickUpNode(!this._isQuickUpMenuShow);
  }

  onClickBtnUpgradeQuick(): void {
    this.quickTo(0);
  }

  onClickBtnUpgradeMax(): void {
    this.quickTo(DataProxy.getHeroEquipCanToMaxLevel(this.level));
  }

  /**
   * 0 asks for the first quick target. A target that is not above the current level ends in a
   * toast: at level 7 a result of 7 gives the reason from refusal, or UI_STANDARD_15 if it knows
   * none.
   */
  private quickTo(level: number): void {
    const target = level || (getQuickLevelList(this.level, this._upgradeClickCnt)[0] ?? 0);
    if (target <= this.level) {
      Toast.show(this.refusal() ?? t('UI_STANDARD_15'));
      return;
    }
    askQuickLevel(this, this.target(target), () => this.clearUpgradeClickCnt());
  }

  // One level

  /** Why the next level cannot be bought, as far as the window knows. */
  private refusal(): string | null {
    // The first reason found wins: with both kinds of coin lacking, TIPS_2 is shown.
    if (this._isMax) return t('UI_STANDARD_16');
    if (this.lacksMintedCoins) return t('TIPS_2');
    return this.lacksGold ? t('TIPS_3') : null;
  }

  onClickBtnUpgrade(): void {
    const refusal = this.refusal();
    if (refusal) {
      Toast.show(refusal);
      return;
    }
    const { heroId } = this.data;
    act(this, {
      post: ServerMsg.hero_equip_level,
      body: { h: heroId, p: this.position },
      then: () => {
        // Counts purchases, not taps: a refused tap has returned above.
        this._upgradeClickCnt++;
      },
      done: (answer) => announce(heroId, answer),
    });
  }

  // Back to the first level

  onClickBtnReset(): void {
    act(this, {
      post: ServerMsg.hero_equip_reset_preview,
      body: { h: this.data.heroId, p: this.position },
      // callback stands after the spread, so a field of the answer cannot replace it. The reset
      // window does not close itself; reset does that when its request is done.
      then: (refund) =>
        ViewManager._ins.showView(ViewType.HeroEquipResetView, { data: { ...refund, callback: () => this.reset() } }),
    });
  }

  /** The refund is shown whatever comes after it. */
  private reset(): void {
    act(this, {
      post: ServerMsg.hero_equip_reset,
      body: { h: this.data.heroId, p: this.position },
      reward: true,
      then: () => this.drawReset(),
      done: () => ViewManager._ins.destroyView(ViewType.HeroEquipResetView),
    });
  }

  private drawReset(): void {
    const { heroId: id } = this.data;
    const tell = (change: object) => EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { id, ...change });
    act(this, {
      post: ServerMsg.hero_equip_level_preview,
      body: { h: id, p: this.position },
      then: (cfgEquipData) => {
        // The event leads back to updateView, which may switch the quick buttons on; folding and
        // hiding them therefore come after it.
        tell({ cfgEquipData });
        this.showQuickUpNode(false);
        this.quickNode.active = false;
      },
      // Nobody knows what the first level gives: the hero's own screen shows that the piece is back there.
      fail: () => {
        this.close();
        tell({});
      },
    });
  }
}

/**
 * quickNode and btnUpgrade share one parent, which lets showQuickBtn subtract their heights from
 * each other; moving either into another node would break the slide.
 */
export default prefab(
  HeroEquitView,
  <Dialog titleBind="nameLab" width={650} spacing={12}>
    <Sprite bind="background" width={590} height={170}>
      <Sprite bind="icon" width={130} height={130} x={-200} />
      <Skeleton bind="spineQuality" path="spine/windows/hero/equip_quality" x={-200} active={false} />
      <Heading bind="levelLab" size={34} x={-40} width={130} height={50} />
      <Sprite picture="images/kit/arrow_right" width={44} height={38} x={50} />
      <Heading bind="nextLevelLab" size={34} x={144} width={130} height={50} color={0x8dff6a} />
      <TextButton
        bindNode="btnReset"
        text="UI_STANDARD_8"
        kind="quiet"
        size={22}
        width={110}
        height={54}
        x={222}
        y={-56}
        onClick="onClickBtnReset"
      />
    </Sprite>
    <EquipAttributeRow bind="line0" />
    <EquipAttributeRow bind="line1" />
    <Panel kind="inset" width={590} height={290}>
      <BaseList
        bind="affixList"
        item={HeroEquitAffixItem}
        spacing={6}
        left={12}
        top={10}
        bottom={10}
        width={584}
        height={280}
      />
    </Panel>
    <Layout
      direction="row"
      width={560}
      height={52}
      spacing={30}
      with={<BaseContent bind="costs" item={CommonCoinNeedItem} />}
    />
    <node width={590} height={190}>
      <node bind="quickNode" y={50} active={false}>
        <TextButton
          labelBind="btnQuickLab"
          kind="quiet"
          size={28}
          width={220}
          height={78}
          onClick="onClickBtnUpgradeQuick"
        />
        <IconButton
          bindNode="btnFold"
          picture={pictures.pill}
          x={150}
          width={62}
          height={62}
          onClick="onClickBtnQuickMenuShow"
        >
          <Sprite bind="foldIcon" picture="images/kit/arrow_up" width={34} height={34} />
        </IconButton>
        <Layout
          direction="column"
          x={0}
          y={48}
          anchorY={0}
          width={204}
          spacing={8}
          padding={14}
          hug
          with={[<BaseContent bind="quickList" item={HeroEquitQuickUpBtnItem} />, <Sprite picture={pictures.card} />]}
        />
      </node>
      <TextButton
        bind="btnUpgrade"
        labelBind="btnUpgradeLab"
        width={270}
        height={92}
        y={-44}
        onClick="onClickBtnUpgrade"
      />
      <TextButton
        text="ZBKSSJ_1"
        kind="quiet"
        size={26}
        width={130}
        height={72}
        x={216}
        y={-44}
        onClick="onClickBtnUpgradeMax"
      />
    </node>
  </Dialog>,
);
