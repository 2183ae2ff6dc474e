/*
 * Presents the next fight before it starts: title, power, reward preview and enemy team. The
 * tapped point arrives as `this.data`, from which this class takes just `pointType`; the rest
 * comes from `GameData.SanctumData.lvlInfo`, so the window describes the current level whichever
 * record it was given. `onOpen` fills the bound fields, and the battle button closes the window
 * and hands `pointType` on to the fight view.
 */
import { BaseView } from '../../../base/BaseView';
import { CommonHero, type HeroCardRecord } from '../../../common/CommonHero';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { Dialog, Heading, Panel, TextButton, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { GameData } from '../../../data/GameData';
import type { RewardItem } from '../../../data/rewards';
import { type Label, Layout, type Node, prefab, Sprite } from '../../../engine';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { BaseContent } from '../../../module/exList/BaseContent';
import { BaseList } from '../../../module/exList/BaseList';
import { t } from '../../../module/i18n/i18n';
import { formatNum } from '../../../module/tools/numbers';
import { SanctunPointType } from './SanctumCtl';
import type { PointRecord } from './SanctumPoint';

const CELL = 120;
const GAP = 10;

/** Who guards the next point, and what for. */
export class SanctumInfoView extends BaseView<PointRecord> {
  title!: Label;
  kind!: Sprite;
  powerLab!: Label;
  rewardList!: BaseList<RewardItem>;
  enemies!: BaseContent<HeroCardRecord>;
  bossTag!: Node;
  bossLab!: Label;

  override onOpen(): void {
    const { id, powerScore, rewardsPreview, enemyHeroes, bossIdx } = GameData.SanctumData.lvlInfo;
    const { pointType } = this.data;
    // Level ids count from 0 while the title counts from 1, so id 0 is shown as 1.
    this.title.text = t('MMSS_INFO_15', id + 1);
    this.kind.picture = `images/windows/activity/sanctum/sanctumUI/icon_top${pointType}`;
    this.powerLab.text = formatNum(powerScore);
    // The rewards are copied, so that the preview flag does not end up in the shared game data.
    const rewards = rewardsPreview.map((reward) => ({ ...reward, canPreview: true }));
    // Width left beside the cells and the gaps between them. In the 600 wide list, three rewards
    // take 3 * 120 + 2 * 10 = 380, which leaves 220 and starts the row at 110. Five would take
    // 640, so a longer row starts at the plain gap and runs on.
    const free = this.rewardList.node.width - rewards.length * CELL - (rewards.length - 1) * GAP;
    this.rewardList.left = rewards.length > 4 ? GAP : Math.max(GAP, free / 2);
    this.rewardList.setDataProvider(rewards);
    const heroes = enemyHeroes.heroes as HeroCardRecord[];
    const boss = bossIdx > 0 ? heroes[bossIdx] : undefined;
    // The boss goes to the front and the others keep their order: heroes a, b, c with `bossIdx` 2
    // become c, a, b. The tag has a fixed place at the left of the panel, so it depends on this
    // order.
    this.enemies.setData(boss ? [boss, ...heroes.filter((hero) => hero !== boss)] : heroes);
    this.bossTag.active = !!boss && pointType !== SanctunPointType.nomal;
    this.bossLab.text = pointType === SanctunPointType.elite ? t('UI_STANDARD_4') : 'BOSS';
  }

  onClickBattle(): void {
    // Read before the window closes, so the fight's data does not depend on what closing does to
    // the view.
    const { pointType } = this.data;
    this.close();
    ViewManager._ins.showView(ViewType.FightView, { data: { battleType: BATTLE_TYPE.SANCTUM, pointType } });
  }
}

export default prefab(
  SanctumInfoView,
  <Dialog titleBind="title" width={680} spacing={14}>
    <Layout direction="row" height={64} spacing={10} hug>
      <Sprite bind="kind" width={60} height={60} />
      <Sprite picture="images/kit/power" width={46} height={46} />
      <Words bind="powerLab" font="title" size={34} />
    </Layout>
    <Words text="MMSS_INFO_16" size={25} color={colors.inkSoft} />
    <Panel kind="inset" width={630} height={180}>
      <Layout
        direction="row"
        width={730}
        height={170}
        scale={0.82}
        spacing={6}
        with={<BaseContent bind="enemies" item={CommonHero} />}
      />
      <Sprite bindNode="bossTag" picture={pictures.button.danger} width={110} height={46} x={-236} y={86}>
        <Heading bind="bossLab" size={21} width={96} height={34} y={3} />
      </Sprite>
    </Panel>
    <Words text="JJC_INFO_27" size={25} color={colors.inkSoft} />
    <BaseList
      bind="rewardList"
      item={CommonRewardItem}
      layoutType="HORIZONTAL"
      width={600}
      height={126}
      spacing={GAP}
    />
    <TextButton text="MMSS_INFO_18" width={300} onClick="onClickBattle" />
  </Dialog>,
);
