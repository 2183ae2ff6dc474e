/*
 * Explains one talent: its text, whether it is unlocked, which conditions are outstanding and
 * which artifact gifts are tied to it. Everything is worked out once in onOpen from the data that
 * the opener hands over. The lock state is decided first, and the greying, the status text and the
 * list of conditions follow from it. Each condition becomes a record for HeroSkillInfoAimItem,
 * which compares the hero with the threshold by itself.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { getHeroQualityStr } from '../../common/attributes';
import { Dialog, Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import type { HeroRecord } from '../../data/state';
import type { HeroSkillsRow } from '../../data/tables';
import { type Label, Layout, type Node, prefab, RichText, Sprite, setGrey } from '../../engine';
import { BaseContent } from '../../module/exList/BaseContent';
import { i18n, t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { ETERNAL, knownGifts } from './artifact/ArtifactCtl';
import { ArtifactSkillInfoItem, type TalentGiftRecord } from './artifact/ArtifactSkillInfoItem';
import { TalentArrow } from './TalentArrow';
import { isTalentReach, isTalentUnlock, TalentCondition } from './talents';

/**
 * One condition with its threshold, paired with the hero to be measured against it.
 */
interface AimRecord {
  heroData: HeroRecord;
  unlockCondition: number;
  unlockNum: number;
}

/**
 * Wraps a value in a rich text colour tag, green when the condition is met and red when not.
 */
const tint = (text: string | number, isMet: boolean) => `<color=${isMet ? '#428515' : '#c7210b'}>${text}</c>`;

/** A condition of a talent with what the hero has reached of it. */
export class HeroSkillInfoAimItem extends BaseItem<AimRecord> {
  des!: RichText;
  mark!: Node;

  /**
   * The hero's own value stands between two mentions of the threshold. With hero.s at 4 and a
   * threshold of 5, the text receives 5, a red 4 and 5. Qualities go in by name instead of number,
   * and a condition of another kind yields an empty text.
   */
  static getHeroTalentAimStr(hero: HeroRecord, condition: number, threshold: number): string {
    const isMet = isTalentReach(hero, condition, threshold);
    if (condition === TalentCondition.Star) return t('UI_HERO_26', threshold, tint(hero.s, isMet), threshold);
    if (condition !== TalentCondition.Quality) return '';
    const name = getHeroQualityStr(threshold);
    return t('UI_HERO_27', name, tint(getHeroQualityStr(hero.q), isMet), name);
  }

  override onData(): void {
    const { heroData, unlockCondition, unlockNum } = this.data;
    this.des.text = HeroSkillInfoAimItem.getHeroTalentAimStr(heroData, unlockCondition, unlockNum);
    // The same test as the one behind the text's colour, so mark and colour agree.
    this.mark.active = isTalentReach(heroData, unlockCondition, unlockNum);
  }
}
prefab(
  HeroSkillInfoAimItem,
  <Panel kind="row" width={520} height={52}>
    <RichText bind="des" fontSize={24} x={-240} anchorX={0} color={colors.ink} />
    <Sprite bindNode="mark" picture={pictures.checkMark} width={36} height={32} x={226} />
  </Panel>,
);

interface SkillInfoData {
  talentIcon: string;
  talentCfg: HeroSkillsRow;
  /**
   * Null when no hero is at hand: the talent then counts as locked unless isIllustrate is set, and
   * no conditions are listed.
   */
  heroData: HeroRecord | null;
  heroId: number;
  /** Opened from the encyclopaedia: shown as if the hero had it. */
  isIllustrate?: boolean;
  lkBossPreview?: boolean;
}

/** What a talent does and what it still needs. */
export class HeroSkillInfoView extends BaseView<SkillInfoData> {
  icon!: Sprite;
  arrow!: TalentArrow;
  nameLab!: Label;
  typeLab!: Label;
  statusLab!: Label;
  des!: RichText;
  aims!: BaseContent;
  gifts!: BaseContent<TalentGiftRecord>;

  override onOpen(): void {
    const { talentIcon, talentCfg, heroData, isIllustrate } = this.data;
    // The encyclopaedia flag wins outright, even over a hero who has not reached the talent yet.
    const isUnlocked = !!isIllustrate || (!!heroData && isTalentUnlock(heroData, talentCfg));
    this.icon.picture = paths.getHeroTalentIcon(talentIcon);
    setGrey(this.icon.node, !isUnlocked);
    this.nameLab.text = t(talentCfg.talentName);
    this.typeLab.text = talentCfg.talentName1 ? t(talentCfg.talentName1) : '';
    this.des.text = i18n.t(talentCfg.talentDec, talentCfg.talentNum ?? []);
    // Hidden in the encyclopaedia, where neither status would mean anything; the text and colour
    // set below then go unseen.
    this.statusLab.node.active = !isIllustrate;
    setText(this.statusLab, isUnlocked ? 'UI_HERO_29' : 'UI_HERO_28');
    this.statusLab.node.color = isUnlocked ? colors.good : colors.inkSoft;
    const { heroId, lkBossPreview } = this.data;
    // An item sees only its own record, so each gift is copied with the hero's id and the preview
    // flag added.
    this.gifts.setData(
      knownGifts(talentCfg.talentId, lkBossPreview).map((gift) => ({ ...gift, heroId, lkBossPreview })),
    );
    // The preview shows the arrow as for an ETERNAL artifact, whatever the hero holds. Otherwise a
    // missing hero or a missing atf counts as 0.
    const held = lkBossPreview ? ETERNAL : (heroData?.atf?.q ?? 0);
    this.arrow.show(talentCfg.talentId, held, lkBossPreview);
    // Conditions matter only for a locked talent and can be measured only against a real hero;
    // without both the list is set to empty.
    const waits = !isUnlocked && heroData;
    this.aims.setData(
      waits
        ? talentCfg.unlockCondition.map((unlockCondition, i) => ({
            heroData,
            unlockCondition,
            unlockNum: talentCfg.unlockNum[i] ?? 0,
          }))
        : [],
    );
  }
}

export default prefab(
  HeroSkillInfoView,
  <Dialog title="SKILL_MC_888" width={620} spacing={18}>
    <node width={540} height={120}>
      <Sprite bind="icon" width={112} height={112} x={-206} />
      <TalentArrow bind="arrow" x={-162} y={40} />
      <Words bind="nameLab" size={32} x={-130} y={28} anchorX={0} align="left" width={390} height={44} />
      <Words
        bind="typeLab"
        size={22}
        color={colors.inkSoft}
        x={-130}
        y={-16}
        anchorX={0}
        align="left"
        width={300}
        height={30}
      />
      <Words bind="statusLab" size={22} x={260} y={-16} anchorX={1} align="right" width={130} height={34} />
    </node>
    <RichText bind="des" fontSize={24} maxWidth={530} color={colors.ink} />
    <Layout
      direction="column"
      width={530}
      spacing={8}
      hug
      with={<BaseContent bind="aims" item={HeroSkillInfoAimItem} />}
    />
    <Layout
      direction="column"
      width={540}
      spacing={8}
      hug
      with={<BaseContent bind="gifts" item={ArtifactSkillInfoItem} />}
    />
  </Dialog>,
);
