/*
 * Shows the chosen hero's figure, level, power, attributes and equipment, and sends the requests
 * that raise, awaken or reset him. initView stores the hero's record and draws from it; the costs,
 * the red dots and the button handlers read that stored record, so initView has to come before
 * them. After a successful raise the panel announces the update, shows the gain in power and moves
 * the tutorial on. It also counts single raises, because the quick level is offered only after one
 * of them.
 */
import { EventCenter } from '../../base/EventCenter';
import { getHeroPropAttrString } from '../../common/attributes';
import { CoinPrice } from '../../common/CommonCoinNeedItem';
import { HeroFigure } from '../../common/HeroFigure';
import { Heading, IconButton, RedDot, TextButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ResourceType } from '../../data/GameEnum';
import { GuideEventType, GuideFirstStep, GuideGlyphsStep, GuideHeroEquipStep } from '../../data/guide';
import { type PostPath, ServerMsg } from '../../data/ServerMsg';
import type { HeroRecord } from '../../data/state';
import { type Label, Layout, type Node, prefab, Skeleton, Sprite, setGrey } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import type { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { appear, arrive, depart, grow } from '../../module/motion';
import { formatNum } from '../../module/tools/numbers';
import { canPlaceFirst } from './emblem';
import { HeroEquipItem } from './HeroEquipItem';
import { HeroPanel } from './HeroPanel';
import { PowerUpNode } from './PowerUpNode';

/** A quick level stops here once on its way. */
const QUICK_STOP = 90;
/**
 * Up to this level a hero may outgrow the player: at role level 4 the cap is 10, at role level 25
 * it is 25.
 */
const LOWEST_CAP = 10;
/** The columns beside the figure come from that much further out. */
const COLUMN_WAY = 150;
/**
 * From this quality on the awaking button is hidden.
 */
const TOP_QUALITY = 4;
/**
 * A single raise that reaches this level completes the upgrade lesson.
 */
const FIRST_GUIDE_HERO_LEVEL = 5;
/**
 * From this level on a raise can start the equipment lesson.
 */
const EQUIP_GUIDE_HERO_LEVEL = 10;

/**
 * Name, title and the form that getHeroPropAttrString expects. The name also makes the label's
 * field, as in `damage` and `damageLab`, both in initView and in the prefab, so a new entry needs
 * a field to match. `as const` keeps the names literal, without which the lookup by field name
 * would not pass the type check.
 */
const attributes = [
  ['damage', 'HERO_ATTRIBUTE_1', 1],
  ['defense', 'HERO_ATTRIBUTE_2', 1],
  ['life', 'HERO_ATTRIBUTE_3', 1],
  ['attackSpeed', 'HERO_ATTRIBUTE_5', 3],
  ['attackRange', 'HERO_ATTRIBUTE_4', 1],
  ['movingSpeed', 'HERO_ATTRIBUTE_6', 1],
] as const;

/** The hero's figure, power, attributes and equipment, and the way to the next levels. */
export class HeroPropInfoNode extends HeroPanel {
  figure!: HeroFigure;
  powerLab!: Label;
  lvLab!: Label;
  spineUpgrade!: Skeleton;
  damageLab!: Label;
  defenseLab!: Label;
  lifeLab!: Label;
  attackSpeedLab!: Label;
  attackRangeLab!: Label;
  movingSpeedLab!: Label;
  equipNode!: Node;
  attrNode!: Node;
  equipList!: BaseContent;
  coinList!: BaseContent;
  btnUpgrade!: ComButton;
  btnUpgradeLab!: Label;
  btnUpgradeQuick!: ComButton;
  btnUpgradeQuickLab!: Label;
  btnReset!: Node;
  btnAwaking!: Node;
  redAwaking!: Node;
  redUpgrade!: Node;
  /**
   * Null until the first initView; the methods that use it with `!` count on that call.
   */
  private _heroData: HeroRecord | null = null;
  /**
   * Counts raises that the server has granted, not taps. Another hero or a quick raise sets it
   * back to 0.
   */
  private _upgradeClickCnt = 0;

  override onEnable(): void {
    // The effect is otherwise hidden by the end of its animation, which may not be reached if the
    // panel is switched off halfway.
    this.spineUpgrade.node.active = false;
  }

  /** The hero screen opens on this menu. */
  enter(): void {
    grow(this.figure.node, 0.5, { from: 0.2 });
    grow(this.lower, 0.3, { delay: 0.1 });
    this.moveParts(true, 0.2);
  }

  protected override moveParts(isShown: boolean, delay: number): void {
    // The equipment moves on the left side and the attributes on the right; the same offset is the
    // start of the way in and the end of the way out.
    for (const [column, x] of [
      [this.equipNode, -COLUMN_WAY],
      [this.attrNode, COLUMN_WAY],
    ] as const) {
      // Only the entrance waits for `delay`. The exit starts at once and uses up the 0.2 s that
      // HeroPanel allows.
      if (isShown) arrive(column, { x }, 0.3, { delay });
      else depart(column, { x }, 0.2, { ease: 'backIn', stays: true });
    }
  }

  /** The tutorial points at them. */
  get equips(): Node[] {
    return this.equipList._items.map(({ node }) => node);
  }

  private get row() {
    return DataProxy.getHeroCfgById(this._heroData!.uuid);
  }

  private get nextLevel() {
    // Without a result there is no further level; the costs, the upgrade check and the button's
    // text all go by that.
    return DataProxy.getHeroLevelCosts(this._heroData!.l + 1);
  }

  override initView(hero: HeroRecord, force = false): void {
    // Kept before the new record replaces it, since the rise in level is measured against it
    // below.
    const before = this._heroData;
    // The first hero counts as another one too, because `before` is null then. Where isOther is
    // false, `before` is therefore sure to exist.
    const isOther = before?.uuid !== hero.uuid;
    if (!force && !isOther) return;
    this._heroData = hero;
    if (isOther) {
      this.figure.heroId = hero.uuid;
      // The quick level was earned by raising the last hero, so button and counter go together.
      this.btnUpgradeQuick.node.active = false;
      this._upgradeClickCnt = 0;
    } else this.showQuickBtn();
    this.powerLab.text = formatNum(hero.power);
    this.lvLab.text = t('UI_HERO_2', hero.l);
    const { heroReborn, heroReborn1, advancedLevel } = DataCfg.constConfig;
    const { roleLevel } = GameData.PlayerData;
    // The fixed check for more than 1 stands beside the configured levels, so a hero at level 1
    // gets no reset button whatever the configuration says.
    this.btnReset.active = roleLevel >= heroReborn && hero.l >= heroReborn1 && hero.l > 1;
    this.btnAwaking.active = hero.q < TOP_QUALITY && roleLevel >= advancedLevel;
    this.drawCosts();
    // Unlocking is played only when the same hero is drawn again with a higher level, not when the
    // player merely turns to him. This needs a new record for each state: one changed in place
    // would be compared with itself and never show a rise.
    this.drawEquips(!isOther && force && hero.l > before!.l);
    for (const [name, , form] of attributes) {
      this[`${name}Lab`].text = getHeroPropAttrString(name, form, hero, this.row);
    }
    this.updateDot();
  }

  private drawCosts(): void {
    const next = this.nextLevel;
    this.coinList.node.active = !!next;
    setGrey(this.btnUpgrade.node, !next);
    setText(this.btnUpgradeLab, next ? 'UI_STANDARD_10' : 'UI_STANDARD_16');
    // Types and numbers are parallel arrays joined by index, and a missing number becomes 0.
    // Without a next level the list is emptied as well as hidden.
    this.coinList.setData(
      (next?.upgradeConsumeType ?? []).map((type, i) => ({ type, num: next!.upgradeConsumeNum[i] ?? 0 })),
    );
  }

  private drawEquips(hasRisen: boolean): void {
    const { uuid, l, e } = this._heroData!;
    // After a rise, only a position whose unlock level equals the present level plays its
    // animation. One that opens at 20 plays when the hero goes from 19 to 20, and not again at 21.
    this.equipList.setData(
      DataProxy.getHeroEquipsbyHeroId(uuid).map((equipCfg) => {
        const position = equipCfg.equipPosition;
        return {
          equipCfg,
          equipData: e?.[position],
          unlock: DataProxy.isHeroEquipUnlock(position, l),
          heroId: uuid,
          isUnlockAnim: hasRisen && DataProxy.getHeroEquipUnlock(position)?.equipUnlockCondition === l,
        };
      }),
    );
  }

  /**
   * Can be called without initView, for when resources have changed but the hero has not.
   */
  updateDot(): void {
    this.redAwaking.active = DataProxy.isCanHeroQualityUp(this._heroData!.q);
    this.redUpgrade.active = this.isCanLevelUp();
  }

  isCanLevelUp(): boolean {
    const next = this.nextLevel;
    // The next level is compared, not the present one: at role level 12 a hero of level 11 may
    // rise to 12, but one of level 12 would need 13 and has to wait.
    if (!next || next.level > Math.max(GameData.PlayerData.roleLevel, LOWEST_CAP)) return false;
    // Each resource has to cover its own number; a level without costs passes.
    return next.upgradeConsumeType.every((type, i) => DataProxy.getResourceCnt(type) >= next.upgradeConsumeNum[i]!);
  }

  private lacksExp(): boolean {
    const next = this.nextLevel;
    // Is -1 when there is no next level or when it costs no experience, and then nothing is
    // lacking.
    const place = next?.upgradeConsumeType.indexOf(ResourceType.Exp) ?? -1;
    return place >= 0 && next!.upgradeConsumeNum[place]! > DataProxy.getResourceCnt(ResourceType.Exp);
  }

  /** 0 when no quick level is on offer. */
  getQuickLevel(): number {
    // Takes both the configured role level and at least one granted single raise of this hero.
    if (GameData.PlayerData.roleLevel < DataCfg.constConfig.fastGrade || this._upgradeClickCnt < 1) return 0;
    const level = this._heroData!.l;
    const highest = DataProxy.getHeroCanToMaxLevel(level);
    // With level 95 within reach, a hero at 70 is offered 90 first and 95 once he stands there. If
    // only 85 is within reach, he is offered 85 straight away.
    if (level < QUICK_STOP && highest >= QUICK_STOP) return QUICK_STOP;
    return highest > level ? highest : 0;
  }

  private showQuickBtn(): void {
    const target = this.getQuickLevel();
    const { node } = this.btnUpgradeQuick;
    // The target can change while the button is already there, so its text is set at every
    // drawing.
    if (target > 0) this.btnUpgradeQuickLab.text = t('UI_HERO_2', target);
    // An active button does not come in again, or each redraw would repeat its entrance.
    if (target > 0 && !node.active) {
      // The distance to the big button: 0 - 262 = -262, so this one slides out from there to its
      // own place.
      arrive(node, { x: this.btnUpgrade.node.x - node.x }, 0.2);
      appear(node, 0.2);
    } else if (target === 0) node.active = false;
  }

  onClickBtnUpgrade(): void {
    // Asked first, because isCanLevelUp fails for lack of experience too and would answer with the
    // general message.
    if (this.lacksExp()) Toast.show(t('TIPS_1'));
    else if (!this.isCanLevelUp()) Toast.show(t('TIPS_13'));
    else this.raise(ServerMsg.hero_level, { h: this._heroData!.uuid }, () => this._upgradeClickCnt++);
  }

  onClickBtnUpgradeQuick() {
    // Worked out again at the tap, since resources may have changed after the button was drawn.
    const target = this.getQuickLevel();
    if (target === 0) return false;
    const { uuid, l } = this._heroData!;
    ViewManager._ins.showView(ViewType.HeroUpgradeQuickView, {
      data: {
        nowLv: l,
        nextLv: target,
        costs: DataProxy.getHeroToLevelCosts(l, target),
        // Called from another view, by which time this panel may be destroyed; isValid then keeps
        // the request from being sent. Hero and target are those for which the costs were shown.
        callback: () =>
          this.isValid &&
          this.raise(ServerMsg.hero_quick_level, { h: uuid, n: target }, () => (this._upgradeClickCnt = 0)),
      },
    });
  }

  private raise(post: PostPath, body: Record<string, number>, count: () => void): void {
    // The power before the raise is noted now, because the stored record may have been replaced
    // when the answer comes.
    const { uuid, power } = this._heroData!;
    act(this, {
      post,
      body,
      then: () => {
        // Has to precede the event: a redraw that it sets off asks getQuickLevel, which must find
        // the new count.
        count();
        EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { id: uuid });
        // Read again after the answer, for the new power and level.
        const hero = DataProxy.getHeroDataById(uuid)!;
        PowerUpNode.show(power, hero.power);
        SoundManager._ins.playEffect(SoundType.hero_upgrade);
        this.upgradePowerEffect();
        this.guide(hero, post === ServerMsg.hero_level);
      },
      fail: () => {
        // The lesson must not hold a player whom the server refuses.
        if (this.isLesson()) features.nextGuide(GuideEventType.GuideFirst, GuideFirstStep.Upgrade_Point);
      },
    });
  }

  private isLesson(): boolean {
    return features.getGuideStep(GuideEventType.GuideFirst) === GuideFirstStep.Upgrade_Point;
  }

  private guide(hero: HeroRecord, isSingle: boolean): void {
    // A quick raise does not complete the lesson, and neither does a single one that ends below
    // level 5.
    if (isSingle && this.isLesson() && hero.l >= FIRST_GUIDE_HERO_LEVEL) {
      features.nextGuide(GuideEventType.GuideFirst, GuideFirstStep.Upgrade_Point);
    }
    const { glyphsLockTeamLevel, glyphsLockHeroLevel } = DataCfg.constConfig;
    // The player's level and the hero's level each have a threshold of their own, and both must be
    // reached.
    const runesAreOpen = glyphsLockTeamLevel <= GameData.PlayerData.roleLevel && glyphsLockHeroLevel <= hero.l;
    // One lesson at most starts here. Equipment comes first, and runes get their turn only at a
    // raise where it is not due.
    if (hero.l >= EQUIP_GUIDE_HERO_LEVEL && !features.isGuideEnd(GuideEventType.GuideHeroEquip)) {
      features.showGuide(GuideEventType.GuideHeroEquip, GuideHeroEquipStep.Talk_1);
    } else if (runesAreOpen && canPlaceFirst(hero, DataProxy.getGlyphsSuitsCfg(hero.uuid)[0])) {
      features.showGuide(GuideEventType.GuideGlyphs, GuideGlyphsStep.Talk_1);
    }
  }

  upgradePowerEffect(): void {
    this.spineUpgrade.node.active = true;
    // The node goes active before it plays and is hidden again by the callback at the end.
    this.spineUpgrade.play('show', false, () => {
      this.spineUpgrade.node.active = false;
    });
  }

  onClickBtnAwaking(): void {
    const heroData = this._heroData!;
    // The view needs the server's preview, so it opens only when the answer is there.
    act(this, {
      post: ServerMsg.hero_quality_preview,
      body: { h: heroData.uuid },
      then: (propData) =>
        ViewManager._ins.showView(ViewType.HeroAwakingView, { data: { heroData, heroCfg: this.row!, propData } }),
    });
  }

  onClickBtnReset(): void {
    // `g` may be missing or contain empty entries. The view gets a plain list without them, and an
    // empty one if there is no `g`.
    const { uuid, g } = this._heroData!;
    act(this, {
      post: ServerMsg.hero_reset_preview,
      body: { h: uuid },
      then: (refund) =>
        ViewManager._ins.showView(ViewType.HeroResetNewView, {
          data: { ...refund, heroId: uuid, glyphs: (g ?? []).filter(Boolean) },
        }),
    });
  }

  onClickBtnPropDetail(): void {
    // Passed without notShowZero, so the view lists every attribute type and needs the complete
    // config row.
    ViewManager._ins.showView(ViewType.HeroPropDetailView, { data: { data: this._heroData!, cfg: this.row! } });
  }

  onClickBtnHeroSpine(): void {
    this.figure.gesture();
  }
}

/**
 * The attribute column is made from the same table as its values, 63 apart: the first entry at
 * 196, the third at 70, the last at -119, above the help button at -196. The quick button comes
 * before the big upgrade button and so is drawn beneath it, which lets it slide out from behind.
 */
export default prefab(
  HeroPropInfoNode,
  <node left={0} right={0} top={0} bottom={0}>
    <Layout
      bindNode="equipNode"
      direction="column"
      width={110}
      spacing={4}
      hug
      with={<BaseContent bind="equipList" item={HeroEquipItem} />}
      x={-300}
      y={86}
    />
    <Sprite bindNode="attrNode" picture="images/kit/panel_dark" width={146} height={452} x={292} y={90}>
      {attributes.map(([name, title], i) => (
        <node y={196 - i * 63}>
          <Words text={title} size={18} width={130} height={26} color={colors.cream} opacity={190} />
          <Heading bind={`${name}Lab`} font="text" size={25} width={130} height={34} y={-26} />
        </node>
      ))}
      <IconButton picture={pictures.help} width={52} height={52} y={-196} onClick="onClickBtnPropDetail" />
    </Sprite>
    {/* Before the columns: a long weapon is seen whole. */}
    <node centerX={-14} centerY={60} width={320} height={400}>
      <Sprite picture="images/kit/plinth" width={350} height={98} y={-170} />
      <IconButton
        picture=""
        width={260}
        height={340}
        y={0}
        pressScale={1}
        isLockRepeat={false}
        onClick="onClickBtnHeroSpine"
      />
      <HeroFigure bind="figure" y={-160} scale={1.2} />
      <Skeleton bind="spineUpgrade" path="spine/windows/hero/level_up" y={-150} active={false} />
    </node>
    <node bind="lower" centerX={0} bottom={10} width={720} height={230}>
      <Layout direction="row" width={500} height={56} y={84} spacing={20}>
        <Heading bind="lvLab" size={30} />
        <Sprite picture="images/kit/power" width={40} height={40} />
        <Heading bind="powerLab" size={34} color={colors.gold} />
      </Layout>
      <Layout
        direction="row"
        width={560}
        height={50}
        y={26}
        spacing={16}
        with={<BaseContent bind="coinList" item={CoinPrice} />}
      />
      <TextButton
        bindNode="btnReset"
        text="UI_HERO_18"
        kind="quiet"
        size={24}
        width={160}
        height={76}
        x={-262}
        y={-50}
        onClick="onClickBtnReset"
      />
      <TextButton
        bindNode="btnAwaking"
        text="UI_HERO_3"
        kind="quiet"
        size={24}
        width={160}
        height={68}
        x={-262}
        y={90}
        onClick="onClickBtnAwaking"
      >
        <RedDot bindNode="redAwaking" />
      </TextButton>
      <TextButton
        bind="btnUpgradeQuick"
        labelBind="btnUpgradeQuickLab"
        kind="quiet"
        size={24}
        width={160}
        height={76}
        x={262}
        y={-50}
        active={false}
        onClick="onClickBtnUpgradeQuick"
      />
      <TextButton
        bind="btnUpgrade"
        labelBind="btnUpgradeLab"
        width={300}
        height={100}
        y={-52}
        onClick="onClickBtnUpgrade"
      >
        <RedDot bindNode="redUpgrade" />
      </TextButton>
    </node>
  </node>,
);
