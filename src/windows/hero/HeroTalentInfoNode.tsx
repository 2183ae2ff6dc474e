/*
 * Draws a hero's talents as a board of joined slots, and below it the progress towards his next
 * star. initView receives the hero, remembers him and fills both halves; the click handlers later
 * work from that remembered record. Drawing the stars also works out _needFragmentCnt, which
 * decides whether the button opens the fragment exchange or posts the star-up directly. After a
 * star-up the old and new records go to HeroStarUpView.
 */
import { EventCenter } from '../../base/EventCenter';
import { CoinPrice } from '../../common/CommonCoinNeedItem';
import { Gauge, Heading, RedDot, TextButton } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import type { HeroRecord } from '../../data/state';
import {
  Component,
  type Label,
  Layout,
  type Node,
  type ProgressBar,
  prefab,
  RichText,
  Sprite,
  setGrey,
} from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { appear, grow, shrink } from '../../module/motion';
import { HeroPanel } from './HeroPanel';
import { TalentArrow } from './TalentArrow';
import { isTalentUnlock } from './talents';

/**
 * The prefab makes this many slots and two fewer lines. The slotN and lineN fields and the two
 * getters are written out by hand, so they have to change along with this number.
 */
const SLOTS = 6;

/**
 * One place on the board. It knows its number and reports taps, while the panel decides what it
 * shows; the arrow is filled by the panel directly, not by show.
 */
class TalentSlot extends Component {
  icon!: Sprite;
  /** The icon with its arrow. */
  face!: Node;
  light!: Node;
  title!: Label;
  arrow!: TalentArrow;
  onClick: ((slot: string) => void) | null = null;
  /**
   * Counts from 1, as set in the prefab.
   */
  slot = 0;

  show(icon: string, name: string, isUnlocked: boolean): void {
    this.icon.picture = paths.getHeroTalentIcon(icon);
    setGrey(this.icon.node, !isUnlocked);
    this.light.active = isUnlocked;
    this.title.text = name;
    this.title.node.color = isUnlocked ? colors.white : 0xb8bcc9;
  }

  onTap(): void {
    // Passed as a string because onClickBtnTalent takes one and converts it back.
    this.onClick?.(String(this.slot));
  }
}
prefab(
  TalentSlot,
  <ComButton width={190} height={180} onClick="onTap">
    <Sprite bindNode="light" picture="images/kit/glow_frame" width={136} height={136} y={24} />
    <node bind="face" y={24}>
      <Sprite bind="icon" width={112} height={112} />
      <TalentArrow bind="arrow" x={44} y={40} />
    </node>
    <Heading bind="title" size={22} width={186} height={36} y={-58} />
  </ComButton>,
);

/** Talents of the hero, and the next star. */
export class HeroTalentInfoNode extends HeroPanel {
  board!: Node;
  slot1!: TalentSlot;
  slot2!: TalentSlot;
  slot3!: TalentSlot;
  slot4!: TalentSlot;
  slot5!: TalentSlot;
  slot6!: TalentSlot;
  line1!: Node;
  line2!: Node;
  line3!: Node;
  line4!: Node;
  bonusNode!: Node;
  bonus!: RichText;
  bar!: ProgressBar;
  countLab!: Label;
  fragmentBg!: Sprite;
  fragmentIcon!: Sprite;
  button!: ComButton;
  buttonLab!: Label;
  redpoint!: Node;
  debrisItem!: CoinPrice;
  /**
   * Null until the first initView; the handlers below rely on it being set.
   */
  private _heroData: HeroRecord | null = null;
  /** Own fragments that the universal ones can stand in for. */
  private _needFragmentCnt = 0;

  /**
   * The order matters: index i here belongs to entry i of the hero's talentId and talentIcon.
   */
  private get slots(): TalentSlot[] {
    return [this.slot1, this.slot2, this.slot3, this.slot4, this.slot5, this.slot6];
  }

  override initView(hero: HeroRecord, force = false): void {
    // Only the id is compared, so the same hero with new stars or a new artifact is redrawn only
    // when force is given.
    if (!force && this._heroData?.uuid === hero.uuid) return;
    this._heroData = hero;
    this.drawTalents(hero);
    this.drawStars(hero);
    this.updateDot();
  }

  /** Each leads from a talent to the next one but one. */
  private get lines(): Node[] {
    return [this.line1, this.line2, this.line3, this.line4];
  }

  /** The talents grow one after the other, each before its name; then what joins them lights up. They shrink together. */
  protected override moveParts(isShown: boolean, delay: number): void {
    // Slots without a talent are left out, so the index used for the delays below has no gaps.
    const shown = this.slots.filter(({ node }) => node.active);
    // Hiding moves only icons and names, all at once and without the delay.
    if (!isShown) {
      for (const { face, title } of shown) for (const node of [face, title.node]) shrink(node, 0.2, { stays: true });
      return;
    }
    appear(this.board, 0.3, { delay });
    // Each talent starts 0.05 after the one before, and each name 0.05 after its icon. With a
    // delay of 0, the third icon starts at 0.3 and its name at 0.35.
    shown.forEach(({ face, title }, i) => {
      grow(face, 0.2, { delay: delay + 0.2 + 0.05 * i });
      grow(title.node, 0.2, { delay: delay + 0.25 + 0.05 * i });
    });
    // Only lines and glows that drawTalents switched on take part, so locked talents stay unlit.
    // They all start at the same moment, however many there are.
    const lights = [...this.lines, ...shown.map(({ light }) => light)].filter(({ active }) => active);
    for (const light of lights) appear(light, 0.3, { delay: delay + 0.3 });
  }

  private drawTalents(hero: HeroRecord): void {
    // A hero without a row gets empty lists, which hides every slot.
    const { talentId = [], talentIcon = [] } = DataProxy.getHeroSkillListCfg(hero.uuid) ?? {};
    this.slots.forEach((slot, i) => {
      const talent = DataProxy.getHeroSkillById(talentId[i] ?? 0);
      const isUnlocked = !!talent && isTalentUnlock(hero, talent);
      // Line i - 2 ends at slot i, so it lights up with the later talent of the pair. The first
      // two slots reach indexes -2 and -1, which give undefined and are skipped; the sixth reaches
      // line4.
      const line = this.lines[i - 2];
      // Done before the return for a missing talent, so a line lit for the previous hero goes
      // dark.
      if (line) line.active = isUnlocked;
      slot.node.active = !!talent;
      if (!talent) return;
      slot.show(talentIcon[i] ?? '', t(talent.talentName), isUnlocked);
      slot.arrow.show(talent.talentId, hero.atf?.q ?? 0);
    });
  }

  private drawStars({ uuid, s }: HeroRecord): void {
    const now = DataProxy.getHeroStarInfo(s);
    // No entry for the next star means that the hero is at the top.
    const next = DataProxy.getHeroStarInfo(s + 1);
    const quality = DataProxy.getHeroInitQuality(uuid) ?? 1;
    const fragment = `${ResourceType.Fragment}${uuid}`;
    this.fragmentIcon.picture = paths.getItemIcon(fragment);
    this.fragmentBg.picture = paths.getItemFragmentBg(quality);
    // The panel is reused from hero to hero. Without this reset an earlier hero's shortfall would
    // still send the button to the exchange window, since the branch for the top star returns
    // before setting it.
    this._needFragmentCnt = 0;
    this.bonusNode.active = !!next;
    this.debrisItem.node.active = false;
    setGrey(this.button.node, !next);
    if (!next) {
      setText(this.buttonLab, 'UI_HERO_36');
      this.bar.progress = 1;
      this.countLab.text = 'Max';
      return;
    }
    const owned = DataProxy.getResourceCnt(fragment);
    setText(this.buttonLab, 'UI_STANDARD_11');
    this.bar.progress = owned / next.costCard;
    this.countLab.text = `${owned}/${next.costCard}`;
    // Universal fragments are kept apart by quality, so the hero's initial quality picks which
    // kind can help.
    const universal = `${ResourceType.ShareDebris}${quality}`;
    // Offered only when the own fragments fall short and both kinds together suffice. At a cost of
    // 50 with 30 owned, 25 universal ones make 55, so 20 are needed. With just 10 universal ones
    // the total is 40 and the count stays 0.
    if (owned < next.costCard && DataProxy.getResourceCnt(universal) + owned >= next.costCard) {
      this._needFragmentCnt = next.costCard - owned;
      this.debrisItem.node.active = true;
      this.debrisItem.data = { type: universal, num: this._needFragmentCnt };
    }
    // The difference between two fractions as a whole percentage: from 0.25 to 0.4 gives 15%.
    // Rounding also removes the stray digits of floating point subtraction.
    const gain = (key: 'life' | 'damage' | 'defense') => `${Math.round(100 * (next[key] - (now?.[key] ?? 0)))}%`;
    this.bonus.text = t('UI_HERO_21', gain('damage'), gain('defense'), gain('life'));
  }

  /**
   * Needs a hero, so initView stores him before calling this.
   */
  updateDot(): void {
    const { uuid, s } = this._heroData!;
    this.redpoint.active = DataProxy.isCanHeroStarUp(uuid, s);
  }

  onClickBtnTalent(slot: string): void {
    const heroData = this._heroData!;
    const row = DataProxy.getHeroSkillListCfg(heroData.uuid)!;
    // Slots count from 1 and the row's lists from 0: slot "3" reads entry 2. The assertions below
    // hold because a slot without a talent is inactive.
    const place = Number(slot) - 1;
    ViewManager._ins.showView(ViewType.HeroSkillInfoView, {
      data: {
        talentIcon: row.talentIcon[place]!,
        heroData,
        talentCfg: DataProxy.getHeroSkillById(row.talentId[place]!)!,
        heroId: heroData.uuid,
      },
    });
  }

  onClickBtnStarUp(): void {
    const heroData = this._heroData!;
    // A shortfall that universal fragments can cover goes to the exchange first, and no star-up is
    // posted on this tap.
    if (this._needFragmentCnt > 0) {
      ViewManager._ins.showView(ViewType.HeroFragmentExchangeView, {
        data: { heroData, needFragment: this._needFragmentCnt },
      });
      return;
    }
    // A deep copy taken before the request, so later changes to the live record, nested attributes
    // included, can't reach the "before" side of HeroStarUpView.
    const oldData = structuredClone(heroData);
    act(this, {
      post: ServerMsg.hero_star,
      body: { h: heroData.uuid },
      then: () => {
        // Looked up again by id rather than taken from the old reference, so the window shows the
        // hero as stored after the answer.
        const nowData = DataProxy.getHeroDataById(heroData.uuid)!;
        EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { id: heroData.uuid });
        ViewManager._ins.showView(ViewType.HeroStarUpView, { data: { oldData, nowData, winType: 1 } });
      },
    });
  }
}

/**
 * Distance between the middles of two columns. Slots are numbered from 0 here: slot 3 lands at x
 * 0, y -72 and slot 4 at x 205, y 118.
 */
const PITCH_X = 205;
/** Two rows, filled column by column; the icon's middle. */
const placeOf = (slot: number) => ({ x: (Math.floor(slot / 2) - 1) * PITCH_X, y: slot % 2 ? -72 : 118 });

/**
 * Line i joins places i and i + 2, neighbours in the same row, and sits halfway between them: the
 * first at x -205 + 102.5 = -102.5. The slots are set 24 lower than placeOf says because the icon
 * sits 24 above the middle of its button, which brings the icon's middle level with the line.
 */
export default prefab(
  HeroTalentInfoNode,
  <node left={0} right={0} top={0} bottom={0}>
    <node centerX={0} centerY={70} width={660} height={420}>
      <Sprite bindNode="board" picture="images/kit/panel_dark" width={660} height={420} />
      {Array.from({ length: SLOTS - 2 }, (_, i) => (
        <Sprite
          bindNode={`line${i + 1}`}
          picture="images/windows/hero/ui/emblem_line_3"
          x={placeOf(i).x + PITCH_X / 2}
          y={placeOf(i).y}
          width={PITCH_X - 100}
          height={16}
        />
      ))}
      {Array.from({ length: SLOTS }, (_, i) => (
        <TalentSlot
          bind={`slot${i + 1}`}
          slot={i + 1}
          onClick="onClickBtnTalent"
          x={placeOf(i).x}
          y={placeOf(i).y - 24}
        />
      ))}
    </node>
    <node bind="lower" centerX={0} bottom={10} width={720} height={250}>
      <node bind="bonusNode" y={98}>
        <Layout direction="row" width={660} height={40} spacing={14}>
          <Heading text="UI_HERO_19" size={22} color={colors.gold} />
          <RichText bind="bonus" fontSize={22} color={colors.white} />
        </Layout>
      </node>
      <Sprite bind="fragmentBg" width={64} height={64} x={-220} y={42}>
        <Sprite bind="fragmentIcon" width={48} height={48} />
      </Sprite>
      <Gauge bind="bar" width={340} height={34} x={-8} y={42} tint={0x7cc8ff}>
        <Heading bind="countLab" font="text" size={22} width={320} height={30} />
      </Gauge>
      <CoinPrice bind="debrisItem" x={266} y={42} />
      <TextButton bind="button" labelBind="buttonLab" width={290} height={96} y={-46} onClick="onClickBtnStarUp">
        <RedDot bindNode="redpoint" />
      </TextButton>
    </node>
  </node>,
);
