/*
 * Holds four pages behind a tab bar, shows one at a time, and offers a tab only while its section
 * of the global house data is unlocked. `onOpen` sets the names and callbacks, then `refresh`
 * settles which tab is chosen and `showPage` switches the pages and draws the visible one.
 * Sections, tab names and pages are matched by position alone. A claim on the review or survey
 * page leads back to `refresh`, so a section that has closed loses its tab.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton, Words } from '../../common/kit';
import { TabBar } from '../../common/TabBar';
import { colors } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { I18Global } from '../../data/Global';
import { type Node, prefab, Sprite } from '../../engine';
import { openAddress } from '../../manager/host';
import { VornHouseCommunity } from './VornHouseCommunity';
import { VornHouseQuestion } from './VornHouseQuestion';
import { VornHouseReview } from './VornHouseReview';
import { sections } from './vornHouse';

/** What the makers have for their players beside the game: communities, a review, a survey. */
export class VornHouseView extends BaseView {
  tabs!: TabBar;
  bindPage!: Node;
  community!: VornHouseCommunity;
  review!: VornHouseReview;
  question!: VornHouseQuestion;

  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.updateDot };
  }

  override onOpen(): void {
    // The order must agree with `sections` and with the pages in `showPage`: 0 binds an account, 1
    // is the community, 2 the review, 3 the survey.
    this.tabs.names = ['hw_vorn_house1', 'hw_vorn_house27', 'hw_vorn_house3', 'hw_vorn_house2'];
    this.tabs.onPick = (index) => this.showPage(index);
    this.review.onClaimed = this.question.onClaimed = () => this.refresh();
    this.refresh();
  }

  private refresh(): void {
    sections.forEach((section, i) => {
      this.tabs.setShown(i, !!I18Global.vornHouseData?.[section]?.unlock);
    });
    this.updateDot();
    const isShown = (i: number) => !!I18Global.vornHouseData?.[sections[i]!]?.unlock;
    // The player stays on the chosen tab while it is unlocked; otherwise the first unlocked one
    // takes over. If 2 has just closed and 1 and 3 are open, the result is 1. With nothing
    // unlocked it is -1, which matches no page, so all are hidden.
    const index = isShown(this.tabs.chosen) ? this.tabs.chosen : sections.findIndex((_, i) => isShown(i));
    this.tabs.choose(index);
    this.showPage(index);
  }

  /**
   * Also runs on the dot event, and then changes the dots without drawing a page, which would wipe
   * a half-given survey answer.
   */
  private updateDot(): void {
    sections.forEach((section, i) => {
      this.tabs.setDot(i, !!I18Global.vornHouseData?.[section]?.dot);
    });
  }

  private showPage(index: number): void {
    const pages = [this.bindPage, this.community.node, this.review.node, this.question.node];
    pages.forEach((page, i) => {
      page.active = i === index;
    });
    // Drawn when shown, so a page reads the data as it is now. The page for binding has fixed
    // content and needs no draw.
    if (index === 1) this.community.draw();
    if (index === 2) this.review.draw();
    if (index === 3) this.question.draw();
  }

  onClickBtnBindAccount(): void {
    openAddress(I18Global.vornHouseData?.bindAccount?.url ?? '', 'bindAccount');
  }
}

export default prefab(
  VornHouseView,
  <Dialog title="hw_vorn_house32" width={700}>
    <TabBar bind="tabs" width={630} />
    <node bindNode="bindPage" width={640} height={530}>
      <Sprite picture="images/windows/main/host_shield" width={220} height={220} y={152} />
      <Words text="hw_vorn_house35" font="title" size={36} width={560} height={50} y={2} />
      <Words text="hw_vorn_house5" size={27} width={560} height={40} y={-54} />
      <Words text="hw_vorn_house6" size={27} width={560} height={40} y={-100} color={colors.inkSoft} />
      <TextButton text="hw_vorn_house7" kind="confirm" width={280} y={-218} onClick="onClickBtnBindAccount" />
    </node>
    <VornHouseCommunity bind="community" />
    <VornHouseReview bind="review" />
    <VornHouseQuestion bind="question" />
  </Dialog>,
);
