import { BaseView } from '../../base/BaseView';
import { LayerType } from '../../base/LayerType';
import { CloseHint, Ribbon, Veil } from '../../common/kit';
import { colors } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { ResourceType } from '../../data/GameEnum';
import { Global } from '../../data/Global';
import { GuideEventType, GuideFirstStep } from '../../data/guide';
import { type RewardItem, transResObjToList } from '../../data/rewards';
import type { Amounts } from '../../data/state';
import { type Label, type Node, prefab, RichText, Sprite } from '../../engine';
import { features } from '../../manager/features';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';
import { isItemHero } from '../../module/tools/items';
import { RewardCards } from './RewardCards';

/** An answer that gives something; whoever shows a reward of his own fills what he needs. */
interface Reward {
  rewards: Amounts;
  /** A text, not a key. */
  title?: string;
  /** The order that was paid; it may have a title of its own. */
  productId?: string;
  /** Rich text below the cards. */
  extraLabel?: string;
}

/** Heroes that the player has not seen yet come one at a time. */
const isNewHero = ({ type, num }: RewardItem) => !!isItemHero(type) && num <= 1;

/** Shows what a request has just given. */
export class GetRewardView extends BaseView<Reward> {
  titleLab!: Label;
  band!: Node;
  cards!: RewardCards;
  extraLab!: RichText;

  override onOpen(): void {
    SoundManager._ins.playEffect(SoundType.get_rewards);
    const items = transResObjToList(this.data.rewards, true);
    const isTicket = ({ type }: RewardItem) => items.length > 1 && type === ResourceType.ArenaTicket;
    const shown = items.filter((item) => !isTicket(item));
    const tickets = items.filter(isTicket);
    if (tickets.length > 0) {
      ViewManager._ins.showView(ViewType.GetExtraRewardView, { layer: LayerType.topLayer, data: tickets });
    }
    this.cards.show(shown);
    const { y, height } = this.cards.list.node;
    this.band.y = y - 10;
    this.band.height = height + 78;
    const heroes = shown.filter(isNewHero).map(({ type }) => isItemHero(type));
    if (heroes.length > 0) ViewManager._ins.showView(ViewType.NewHeroView, { data: heroes, noLoading: true });
    this.extraLab.node.active = !!this.data.extraLabel;
    this.extraLab.text = this.data.extraLabel ?? '';
    this.titleLab.text = this.data.title ?? this.getResourceTitle(this.data.productId);
  }

  getResourceTitle(productId?: string): string {
    const own = DataCfg.shopGoodsPrices.find(
      (price) => price.productIdentifying === productId && price.supplementaryOrderTips,
    );
    return t(own?.supplementaryOrderTips ?? '') || t('UI_STANDARD_47');
  }

  /** What the reward has brought about comes after the caller's own closing step, and after the last of several. */
  override closeBaseView(): void {
    super.closeBaseView();
    const views = ViewManager._ins;
    if (views.isWanted(ViewType.GetRewardView)) return;
    if (Global.isRoleLevelUp && !views.isCloseLock) {
      Global.isRoleLevelUp = false;
      views.showView(ViewType.RoleLevelUpView);
    }
    features.showGuide(GuideEventType.GuideFirst, GuideFirstStep.Upgrade_1);
    features.showGuide(GuideEventType.GuideFirst, GuideFirstStep.MainTask_3);
  }
}

export default prefab(
  GetRewardView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode" y={60}>
      <Sprite bindNode="band" picture="images/windows/bag/reward_band" width={1000} height={400} />
      <Ribbon bind="titleLab" y={250} />
      <RewardCards bind="cards" />
      <RichText bind="extraLab" fontSize={28} align="center" maxWidth={640} color={colors.white} y={-230} />
    </node>
    <CloseHint bottom={230} />
  </node>,
);
