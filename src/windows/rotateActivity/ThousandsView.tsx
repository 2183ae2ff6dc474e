/*
 * Draws the giveaway page: a headline, one card per day and a button to claim today's draws.
 * Everything shown is derived in renew from the record in I18Global, so a claim first stores the
 * server's answer there and then draws again. The same renew runs when the page opens and when
 * EVENTS_RENEWED is sent. Without a record the page falls back to an empty note. The rules lie in
 * a hidden layer of the same page.
 */
import { BaseItem } from '../../base/BaseItem';
import { LivePart } from '../../base/LivePart';
import { coverWindow } from '../../common/coverWindow';
import { Dialog, EmptyNote, Heading, IconButton, Panel, Scenery, TextButton, TextPage, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { ScreenFit } from '../../common/ScreenFit';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GiveawayStatus } from '../../data/GameEnum';
import { I18Global } from '../../data/Global';
import type { Giveaway } from '../../data/records';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { showItemInfoView } from '../../manager/openers';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { EventPage } from './events';

/**
 * One day as its card shows it, worked out afresh by renew.
 */
interface DayCard {
  id: number;
  count: number;
  isClaimed: boolean;
  isToday: boolean;
  isOpen: boolean;
}

/**
 * Names both the icon on the cards and the item whose details a tap opens.
 */
const TICKET = 'hw_thousandCard';

export class ThousandsCardItem extends BaseItem<DayCard> {
  plate!: Sprite;
  glow!: Node;
  cntLab!: Label;
  dayLab!: Label;
  todayMark!: Node;
  gotMark!: Node;

  override onData(): void {
    const { id, count, isClaimed, isToday, isOpen } = this.data;
    // The flag becomes the end of the picture's name: sign_1_1 for a day that can be claimed,
    // sign_1_0 for the others.
    this.plate.picture = `images/windows/weekAct/ui/newPlayer/sign_1_${Number(isOpen)}`;
    this.glow.active = isOpen;
    this.cntLab.text = `×${count}`;
    this.dayLab.text = t('JCFL_4', id);
    this.todayMark.active = isToday;
    this.gotMark.active = isClaimed;
  }

  onClickIcon(): void {
    showItemInfoView({ type: TICKET, num: this.data.count });
  }
}
prefab(
  ThousandsCardItem,
  <ComButton width={164} height={196} onClick="onClickIcon" pressScale={0.97}>
    <Sprite bind="plate" width={164} height={196} />
    <Sprite bindNode="glow" picture="images/kit/rays" width={150} height={150} y={-16} opacity={200} />
    <Heading bind="dayLab" size={23} width={140} height={34} y={72} />
    <Sprite picture={paths.getItemIcon(TICKET)} width={96} height={96} y={-8} />
    <Heading bind="cntLab" font="text" size={24} width={140} height={34} y={-66} />
    <Sprite bindNode="todayMark" picture="images/windows/rotateActivity/today" width={48} height={48} x={66} y={84} />
    <Sprite bindNode="gotMark" picture={pictures.checkMark} width={72} height={62} y={-10} />
  </ComButton>,
);

/** The giveaway: some free draws a day, and as many again for whoever tops up. */
export class ThousandsView extends LivePart implements EventPage {
  headLab!: Label;
  des!: RichText;
  list!: BaseList<DayCard>;
  empty!: Node;
  foot!: Node;
  btnGet!: Node;
  getLab!: Label;
  btnGot!: Node;
  help!: Node;
  rulesPage!: Node;
  rulesText!: RichText;

  /**
   * The event window sends this after fetching new state, and also when it leaves an event that
   * has ended.
   */
  protected override events() {
    return { [EventConst.EVENTS_RENEWED]: this.renew };
  }

  /**
   * Read anew at each use, because a claim replaces the record and a copy kept here would go
   * stale.
   */
  private get state(): Giveaway | undefined {
    return I18Global.thosData?.thousands;
  }

  /**
   * Rules left open on an earlier visit are closed before the page is drawn.
   */
  onOpen(): void {
    this.help.active = false;
    this.renew();
  }

  renew(): void {
    const { state } = this;
    this.empty.active = !state;
    // The parent is the cream strip behind the text, which would otherwise stay as an empty bar.
    this.des.node.parent!.active = !!state;
    this.foot.active = !!state;
    this.btnGet.active = !!state && state.status !== GiveawayStatus.Done;
    // The two buttons share one place, so exactly one is on. Without a record this turns on
    // btnGot, but the foot around it is hidden.
    this.btnGot.active = !this.btnGet.active;
    // The list is emptied as well, or the cards of an earlier record would stay beneath the note.
    if (!state) {
      this.headLab.text = t('thousands_13');
      this.list.setDataProvider([]);
      return;
    }
    const { total, recruit, totalGot, totalDay, day, today, status } = state;
    this.headLab.text = t('thousands_2', total);
    this.des.text = `<b>${t('thousands_4', recruit, `${totalGot}/${total}`)}</b>`;
    // Both open states let today's card glow. WantsTopUp does not, though the claim button stays
    // and carries the same text as for OpenAgain.
    const isOpen = status === GiveawayStatus.Open || status === GiveawayStatus.OpenAgain;
    setText(this.getLab, status === GiveawayStatus.Open ? 'thousands_7' : 'thousands_8');
    // With totalDay 5, day 2 and today 3, cards 1 and 2 are marked as claimed and card 3 as today;
    // card 3 glows only if the status is open. Once day reaches 3, it is marked as claimed too.
    this.list.setDataProvider(
      Array.from({ length: totalDay }, (_, i) => ({
        id: i + 1,
        count: recruit,
        isClaimed: day > i,
        isToday: today === i + 1,
        isOpen: isOpen && today === i + 1,
      })),
    );
  }

  onClickBtnGet(): void {
    // Before a top-up there is nothing to ask the server for, so the tap ends in a hint.
    if (this.state?.status === GiveawayStatus.WantsTopUp) {
      Toast.show(t('thousands_6'));
      return;
    }
    act(this, {
      post: ServerMsg.thousands_got,
      // Stores the answer where state reads it. The spread keeps the other fields of thosData, and
      // only the giveaway's record is replaced.
      keep: ({ thousands, thousandsDot }) => {
        I18Global.thousandsDot = thousandsDot;
        I18Global.thosData = { ...I18Global.thosData, thousands };
      },
      event: EventConst.UPDATE_DOT,
      // Redraws from I18Global and not from the answer, so it depends on keep having stored the
      // record.
      then: () => this.renew(),
      // The rewards are not kept; they are passed on to the result window as its data.
      done: ({ rewards }) => ViewManager._ins.showView(ViewType.ThousandsResultView, { data: { rewards } }),
    });
  }

  /**
   * The button is in view only when there is a record, which is why state is taken as present.
   */
  onClickBtnGot() {
    const { today, totalDay } = this.state!;
    // After the last day there is nothing to come back for.
    if (today >= totalDay) return false;
    Toast.show(t('thousands_17'));
  }

  /**
   * The text is set first, as the page takes its height from it, and the layer is turned on last,
   * once it is filled and placed.
   */
  onClickBtnHelp(): void {
    // Rich text breaks lines at tags, so each line break of the translation is turned into one.
    this.rulesText.text = t('thousands_12').replaceAll('\n', '<br/>');
    this.rulesPage.height = this.rulesText.node.height;
    coverWindow(this.help);
    this.help.active = true;
  }

  /** Of the rules. */
  onClickClose(): void {
    // Hides the layer only; the event window around the page stays open.
    this.help.active = false;
  }
}

export default prefab(
  ThousandsView,
  <node left={0} right={0} top={0} bottom={0}>
    <Scenery picture="images/windows/weekAct/market" />
    <node left={0} right={0} top={14} bottom={0} with={<ScreenFit />}>
      <Sprite picture="images/windows/weekAct/banner_thousands" width={710} height={240} top={0} centerX={0}>
        <Heading bind="headLab" size={38} left={26} top={30} width={360} height={100} align="left" fit="shrinkWrap" />
        <Sprite picture={pictures.white} color={colors.cream} left={10} right={10} bottom={10} height={58}>
          <RichText bind="des" fontSize={24} color={colors.ink} maxWidth={670} />
        </Sprite>
        <IconButton picture={pictures.help} right={14} top={14} width={60} height={60} onClick="onClickBtnHelp" />
      </Sprite>
      <node
        left={30}
        right={30}
        top={256}
        bottom={156}
        with={
          <BaseList bind="list" layoutType="GIRD" item={ThousandsCardItem} spacingX={10} spacingY={12} bottom={12} />
        }
      />
      <Panel bindNode="empty" kind="card" width={560} height={320} centerX={0} centerY={0}>
        <EmptyNote text="UI_STANDARD_84" />
      </Panel>
      <node bindNode="foot" left={0} right={0} bottom={0} height={150}>
        <Panel kind="inset" left={60} right={60} top={0} height={42}>
          <Words text="thousands_5" size={21} width={600} height={32} />
        </Panel>
        <TextButton
          bindNode="btnGet"
          labelBind="getLab"
          text="thousands_7"
          width={300}
          height={92}
          bottom={8}
          centerX={0}
          onClick="onClickBtnGet"
        />
        <TextButton
          bindNode="btnGot"
          text="thousands_10"
          kind="grey"
          width={300}
          height={92}
          bottom={8}
          centerX={0}
          onClick="onClickBtnGot"
        />
      </node>
    </node>
    <node bindNode="help" left={0} right={0} top={0} bottom={0} active={false}>
      <Dialog title="thousands_16" width={660}>
        <TextPage bindNode="rulesPage" bind="rulesText" width={590} height={420} />
      </Dialog>
    </node>
  </node>,
);
