/*
 * Shows the talents of one hero in a fixed grid of six cells, three to a row. The panel looks up
 * the hero's talent ids and icons in the config, hands a record to each cell that has a skill row
 * and hides the others. A cell keeps the record it was last given, because a tap needs the same
 * values again to open the skill's window.
 */
import { Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { DataProxy } from '../../data/DataProxy';
import type { HeroSkillsRow } from '../../data/tables';
import { Component, type Label, type Node, prefab, Sprite } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { TalentArrow } from './TalentArrow';

interface TalentRecord {
  heroId: number;
  talent: HeroSkillsRow;
  icon: string;
  /** Of the hero's artifact. */
  quality: number;
  isPreview: boolean;
}

class Talent extends Component {
  icon!: Sprite;
  typeLab!: Label;
  nameLab!: Label;
  arrow!: TalentArrow;
  /**
   * Set by show; a cell without a talent is inactive, so a tap finds a record here.
   */
  private record!: TalentRecord;

  show(record: TalentRecord): void {
    this.record = record;
    const { talent, icon, quality, isPreview } = record;
    this.icon.picture = paths.getHeroTalentIcon(icon);
    this.typeLab.text = talent.talentName1 ? t(talent.talentName1) : '';
    this.nameLab.text = t(talent.talentName);
    this.arrow.show(talent.talentId, quality, isPreview);
  }

  onClickTalent(): void {
    const { heroId, talent, icon, isPreview } = this.record;
    // No hero record goes along, just the config row and the id, so the request is the same
    // whether or not the player owns the hero.
    ViewManager._ins.showView(ViewType.HeroSkillInfoView, {
      data: {
        talentIcon: icon,
        heroData: null,
        talentCfg: talent,
        isIllustrate: true,
        heroId,
        lkBossPreview: isPreview,
      },
    });
  }
}
prefab(
  Talent,
  <ComButton width={196} height={158} onClick="onClickTalent">
    <Sprite bind="icon" width={80} height={80} y={34} />
    <TalentArrow bind="arrow" width={30} height={30} x={36} y={62} />
    <Words bind="nameLab" size={23} width={190} height={32} y={-26} />
    <Words bind="typeLab" size={21} color={colors.inkSoft} width={190} height={30} y={-54} />
  </ComButton>,
);

const SLOTS = 6;
const IN_ROW = 3;

/** What a hero is able to do, whether he belongs to the player or not. */
export class HeroTalents extends Component {
  slots!: Node;

  /** A preview shows what the artifact gives even to players who have no artifacts yet. */
  show(heroId: number, quality: number, isPreview = false): void {
    // A hero without a config row gives two empty lists, and so six hidden cells.
    const { talentId = [], talentIcon = [] } = DataProxy.getHeroSkillListCfg(heroId) ?? {};
    this.slots.children.forEach((slot, i) => {
      // With four talents, cells 4 and 5 read undefined and ask for id 0 instead.
      const talent = DataProxy.getHeroSkillById(talentId[i] ?? 0);
      slot.active = !!talent;
      if (talent) slot.getComponent(Talent)!.show({ heroId, talent, icon: talentIcon[i] ?? '', quality, isPreview });
    });
  }
}

/**
 * Cell 4 lies at x (4 % 3 - 1) * 202 = 0 and y -82, the middle of the lower row.
 */
export default prefab(
  HeroTalents,
  <Panel kind="inset" width={628} height={356}>
    <node bind="slots">
      {Array.from({ length: SLOTS }, (_, i) => (
        <Talent x={((i % IN_ROW) - 1) * 202} y={i < IN_ROW ? 82 : -82} />
      ))}
    </node>
  </Panel>,
);
