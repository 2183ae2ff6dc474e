/*
 * Fills a dialog with one hero's artifact: name, pictures, stars with three stats, the list of
 * skills and, at the bottom, what can be done to improve it. onOpen draws all of it from a single
 * read of the hero's record; afterwards UPDATE_RESOURCE redraws just the stock and the price.
 * updateCoins depends on the active flag that onOpen gave btnBreak, so the buttons have to be
 * settled before it runs. The breakthrough is not carried out here: a click compares the stock
 * with the cost and then dispatches an event.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CoinPill, CoinPrice } from '../../../common/CommonCoinNeedItem';
import { Dialog, Heading, Panel, TextButton, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { StarRow } from '../../../common/StarRow';
import { colors } from '../../../common/theme';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GotoType, ResourceType } from '../../../data/GameEnum';
import { FuncMain, FuncModel, isUnlockFunction } from '../../../data/unlock';
import { type Label, Layout, Mask, type Node, prefab, ScrollView, Sprite } from '../../../engine';
import { gotoView } from '../../../manager/jumps';
import { Toast } from '../../../manager/Toast';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../../module/i18n/TextKey';
import { formatNum } from '../../../module/tools/numbers';
import { artifactStats } from './ArtifactActivationView';
import { artifactOf, ETERNAL, getSkillData, MYTHIC } from './ArtifactCtl';
import { ArtifactItem } from './ArtifactItem';

interface ArtifactRecord {
  heroId: number;
  /** Opened by the hero screen's menu, which carries a breakthrough out. */
  canBreak?: boolean;
  /**
   * Shows the artifact at ETERNAL, active, without stars and with its skills unlocked, whatever
   * the player's own hero holds.
   */
  lkBossPreview?: boolean;
}

/** An artifact with what each of its qualities adds. */
export class ArtifactInfoView extends BaseView<ArtifactRecord> {
  nameLab!: Label;
  background!: Sprite;
  line!: Sprite;
  bigIcon!: Sprite;
  stars!: StarRow;
  stats!: Node;
  damageLab!: Label;
  defenseLab!: Label;
  lifeLab!: Label;
  eDesc1!: Node;
  desc3!: Node;
  skills!: BaseContent;
  /** How the artifact gets better; gone when there is nothing to do from here. */
  ways!: Node;
  eMaxNode!: Node;
  btnBreak!: Node;
  btnJump!: Node;
  price!: CoinPrice;
  stock!: CoinPill;

  /**
   * Resources can change while the dialog is open, and the price and the stock pill have to
   * follow.
   */
  protected override events() {
    return { [EventConst.UPDATE_RESOURCE]: this.updateCoins };
  }

  override onOpen(): void {
    const { heroId, canBreak, lkBossPreview } = this.data;
    const record = DataProxy.getHeroDataById(heroId)?.atf;
    // The preview skips the record altogether. A hero without data, or without an artifact in it,
    // gets zeros: `a` at 0 then counts as inactive, and quality 0 is used for the name and the
    // pictures.
    const { q, a, s } = lkBossPreview ? { q: ETERNAL, a: 1, s: 0 } : (record ?? { q: 0, a: 0, s: 0 });
    setText(this.nameLab, artifactOf(heroId, q)?.artifactName ?? '');
    this.bigIcon.picture = paths.getArtifactBigIcon(heroId);
    this.background.picture = paths.getArtifactInfoBgIcon(q);
    this.line.picture = paths.getArtifactInfoLineIcon(q);
    const isActive = a > 0;
    this.stars.node.active = isActive;
    this.stats.active = isActive;
    // eDesc1 and the stats lie at the same height, so their flags must stay opposite or the two
    // texts would overlap.
    this.eDesc1.active = !isActive;
    this.desc3.active = !lkBossPreview;
    this.stars.star = s;
    const { damage, defense, life } = artifactStats(heroId, q, s);
    this.damageLab.text = formatNum(damage);
    this.defenseLab.text = formatNum(defense);
    this.lifeLab.text = formatNum(life);
    // In a preview the flag goes onto a spread copy, so the objects that getSkillData returned
    // keep their own isUnLock.
    this.skills.setData(getSkillData(heroId).map((skill) => (lkBossPreview ? { ...skill, isUnLock: true } : skill)));
    this.eMaxNode.active = q === ETERNAL;
    this.btnBreak.active = q === MYTHIC && !!canBreak;
    // This button and btnBreak share the middle of `ways` and cannot meet: one needs a quality
    // below MYTHIC, the other exactly MYTHIC.
    this.btnJump.active = q < MYTHIC && isUnlockFunction(FuncModel.Main, FuncMain.ArtifactRecruit);
    // Reads back the three flags set just above, so it has to come after them. An artifact at
    // MYTHIC opened without canBreak leaves all three off, and the whole strip goes.
    this.ways.active = [this.eMaxNode, this.btnBreak, this.btnJump].some(({ active }) => active);
    this.updateCoins();
  }

  /**
   * The cost of a breakthrough stands in the hero's ETERNAL row, the quality to be reached, and
   * not in the row of the present one. That row must exist for the hero, since the result is used
   * without a check.
   */
  private get material() {
    const { material, materialNum } = artifactOf(this.data.heroId, ETERNAL)!;
    return { type: material, num: materialNum };
  }

  private updateCoins(): void {
    this.stock.node.active = this.btnBreak.active;
    this.stock.data = { type: ResourceType.DivineStone, num: 0, isNeedAdd: true };
    // The price is read just while the break button shows, so an artifact that has nothing to
    // break through needs no ETERNAL row here.
    if (this.btnBreak.active) this.price.data = this.material;
  }

  /**
   * Looks the amount up again at the click instead of trusting what was drawn. Owning exactly the
   * needed number is enough: with a cost of 50, 49 brings the toast and 50 dispatches the event.
   * Nothing is deducted here.
   */
  onClickBreak(): void {
    const { type, num } = this.material;
    if (DataProxy.getResourceCnt(type) < num) Toast.show(t('SG_UI_INFO_15'));
    else EventCenter.dispatchEvent(EventConst.REFRESH_ARTIFACT_BREAKBTN);
  }

  onClickJump(): void {
    gotoView(GotoType.RecruitArtifact);
  }
}

/**
 * `bind` is the name of the label field in ArtifactInfoView that receives the number. It is a
 * plain string, so a misspelt name is not caught by the type of this component.
 */
const Stat = ({ bind, name, x }: { bind: string; name: TextKey; x: number }) => (
  <node x={x}>
    <Heading text={name} size={22} y={16} color={colors.gold} />
    <Heading bind={bind} font="text" size={26} y={-16} />
  </node>
);

/**
 * The bind names fill the fields that the class declares with `!`, and the onClick names are its
 * methods, so a rename has to be made on both sides. `bindNode` hands over the node where the
 * class wants to switch visibility, as with btnJump.
 */
export default prefab(
  ArtifactInfoView,
  <Dialog titleBind="nameLab" width={660} spacing={12}>
    <Sprite picture="images/kit/panel_dark" width={600} height={370}>
      <Sprite bind="background" width={590} height={360} />
      <Sprite bind="bigIcon" width={230} height={230} y={44} />
      <Sprite bind="line" width={520} height={8} y={-96} />
      <StarRow bind="stars" y={-76} scale={1.2} />
      <node bind="stats" y={-136}>
        <Stat bind="damageLab" name="HERO_ATTRIBUTE_1" x={-180} />
        <Stat bind="defenseLab" name="HERO_ATTRIBUTE_2" x={0} />
        <Stat bind="lifeLab" name="HERO_ATTRIBUTE_3" x={180} />
      </node>
      <node bind="eDesc1" y={-136}>
        <Heading text="SG_UI_INFO_10" size={26} />
      </node>
      <CoinPill bind="stock" right={10} top={10} />
    </Sprite>
    <Panel kind="inset" width={600} height={360}>
      <ScrollView width={584} height={342} with={<Mask />}>
        <Layout
          name="content"
          direction="column"
          anchorY={1}
          width={584}
          spacing={10}
          paddingTop={6}
          paddingBottom={6}
          hug
          with={<BaseContent bind="skills" item={ArtifactItem} />}
        />
      </ScrollView>
    </Panel>
    <node width={590} height={60}>
      <Words
        bindNode="desc3"
        text="SG_UI_INFO_5"
        size={22}
        width={580}
        height={56}
        fit="shrinkWrap"
        color={colors.inkSoft}
      />
    </node>
    <node bind="ways" width={590} height={100}>
      <node bind="eMaxNode">
        <Words text="SG_UI_INFO_11" size={32} color={colors.good} />
      </node>
      <node bind="btnBreak">
        <CoinPrice bind="price" x={-150} />
        <TextButton text="SG_UI_INFO_2" width={250} x={120} onClick="onClickBreak" />
      </node>
      <TextButton bindNode="btnJump" text="SG_UI_INFO_4" width={260} onClick="onClickJump" />
    </node>
  </Dialog>,
);
