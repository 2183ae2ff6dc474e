/*
 * Draws the guild's main page from GameData and leads from there to members, sign-in, shop,
 * trials, war and tournament. Enabling the page draws it at once; afterwards events redraw the
 * texts or the dots, and a tick each second redraws the countdowns. When a countdown has run out,
 * the tick drives a refetch that dispatches UPDATE_GUILD_SHOW, and REFRESH_GUILD_HALLVIEW brings
 * the page to draw the data anew. War and tournament data may be absent, so their parts are
 * skipped until they exist. The prefab ties its nodes to the class by name: bind and bindNode name
 * fields, onClick names methods.
 */
import { EventCenter } from '../../base/EventCenter';
import { LivePart } from '../../base/LivePart';
import { CommonFuncItem } from '../../common/CommonFuncItem';
import { Gauge, Heading, IconButton, Panel, RedDot, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { FuncMain, FuncModel, getFuncCfg, isUnlockFunction, lockText } from '../../data/unlock';
import { type Label, Layout, type Node, type ProgressBar, prefab, ScrollView, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { Refetch } from '../../manager/Refetch';
import { Toast } from '../../manager/Toast';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import type { TextKey } from '../../module/i18n/TextKey';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { GuildMemberPost } from './GuildCtl';
import { EGVGShipType, Page } from './gvg/gvg';
import { Vessel } from './gvg/parts';
import { EGVGStageType, gvgStageText, gvgTimeText } from './gvg/stages';
import { hallPicture } from './hallPicture';

/**
 * Size of the three cards in the scroll view. The anchor method computes with it too, so a change
 * here also moves the limit from which the ships are shown.
 */
const CARD = { width: 710, height: 290 };
/**
 * Both the layout's spacing and a term in the anchor method's sum; the two must stay equal.
 */
const CARD_GAP = 16;
/**
 * Top edge of the scroll view, just under the 330 high header, and the first thing the anchor
 * method takes from the page's height.
 */
const CARDS_TOP = 336;
/** So much room a ship needs. */
const ANCHORAGE = 190;
/**
 * Runs parallel to the three Vessel children of the ships node: the first child gets Kind1, the
 * second Kind2, the third Kind0. A further Vessel in the prefab needs a further entry here.
 */
const kinds = [EGVGShipType.Kind1, EGVGShipType.Kind2, EGVGShipType.Kind0];

/** The guild's tab of the variety shop. */
const GUILD_SHOP = 403;
/**
 * Resting height of the lock pill near the card's lower edge. The war card lifts its pill to -8 in
 * a truce, because the rank and gift buttons at y -76, 84 high, take the room between -118 and
 * -34.
 */
const LOCK_Y = -92;

/**
 * Missing or NaN seconds count as 0, and a countdown that ran below zero stays at zero: clock(-3)
 * formats the same as clock(0).
 */
const clock = (seconds: number) => formatTime(Math.max(0, seconds || 0), TimeLabelType.HMS);
/**
 * Whether the player has unlocked the war function. This is apart from warInfo.open, which tells
 * whether a war is running; entering needs both.
 */
const isWarOpen = () => isUnlockFunction(FuncModel.Main, FuncMain.GuildWar);

/** The guild itself, and the ways to what its members do together; a page of the guild's window. */
export class GuildHallView extends LivePart {
  eGuildIcon!: Sprite;
  eGuildLv!: Label;
  eGuildName!: Label;
  eGuildMemberNum!: Label;
  eGuildId!: Label;
  eProgressLab!: Label;
  eProgress!: ProgressBar;
  eMemberDot!: Node;
  eSignDot!: Node;
  eBtnSet!: Node;
  eBtnChangeName!: Node;
  eTrialsRank!: Label;
  eTrialsDot!: Node;
  eWarLockFrame!: Node;
  eWarLockLab!: Label;
  eWarTime!: Label;
  eWarDesc!: Label;
  eWarRankBtn!: Node;
  eWarGiftBtn!: Node;
  /**
   * Sits on the gift button and is used during a truce. While a war is open, the same warScoreDot
   * flag lights eWarItemDot on the card instead, since the gift button is then hidden.
   */
  eWarScoreDot!: Node;
  eWarItemDot!: Node;
  eGVGLockFrame!: Node;
  eGVGLockLab!: Label;
  eGVGStage!: Label;
  eGVGTime!: Label;
  eGVGItemDot!: Node;
  /**
   * Parent of the three vessels, whose order matters because the anchor method addresses them by
   * index.
   */
  ships!: Node;
  /** One question for both countdowns; its pauses grow while the server still answers zero. */
  private readonly refetch = new Refetch(() => EventCenter.dispatchEvent(EventConst.UPDATE_GUILD_SHOW));

  /**
   * The dots have an event of their own, so a changed dot doesn't redraw the whole page. In turn
   * setUI leaves the member, sign, trials and tournament dots to updateDot, while the war dots
   * belong to setWarUI.
   */
  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.updateDot, [EventConst.REFRESH_GUILD_HALLVIEW]: this.setUI };
  }

  /**
   * Draws from the data at hand, without a request. Both setUI and updateDot are needed, as
   * neither draws what the other does.
   */
  onEnable(): void {
    this.setUI();
    this.updateDot();
    // The page has its height from the next frame on.
    this.scheduleOnce(this.anchor, 0);
    this.schedule(this.tick, 1);
  }

  /**
   * Stops the clock of a hidden page, so that it neither redraws nor refetches. It must name the
   * same function that onEnable scheduled.
   */
  onDisable(): void {
    this.unschedule(this.tick);
  }

  private setUI(): void {
    const { guildBasic, guildRank } = GameData.GuildData;
    const { icon, grade, name, members, membersLimit, id, medal, needMedal, position } = guildBasic;
    this.eGuildIcon.picture = paths.getGuildBadgeIcon(icon);
    this.eGuildLv.text = `LV.${grade}`;
    this.eGuildName.text = name;
    this.eGuildMemberNum.text = `${t('GUILD_11')} ${members}/${membersLimit}`;
    this.eGuildId.text = `${t('GUILD_12')} ${id}`;
    this.eProgressLab.text = `${medal}/${needMedal}`;
    // A needMedal of 0 is replaced by 1 to avoid dividing by zero, and the result is held between
    // 0 and 1. With 30 of 120 medals the bar stands at 0.25; with 150 of 120 it stays at 1, though
    // the label still shows 150/120.
    this.eProgress.progress = Math.min(1, Math.max(0, medal / (needMedal || 1)));
    // Settings and renaming are offered to the master alone; for other posts the two buttons
    // disappear rather than turn grey.
    const isMaster = position === GuildMemberPost.Master;
    this.eBtnSet.active = isMaster;
    this.eBtnChangeName.active = isMaster;
    // A rank of 0 counts as no rank, just like a missing one, and gives the fallback text.
    this.eTrialsRank.text = guildRank ? t('GUILD_114', guildRank) : t('UI_STANDARD_65');
    this.setWarUI();
    this.setGVGUI();
    // Fills in the countdowns at once, so that fresh data doesn't wait for the next tick.
    this.drawTimes();
  }

  /** On high screens members lie at anchor below the cards. */
  private anchor(): void {
    // What remains below the header and three cards with their gaps: the height less 336 less 3 *
    // 306, that is less 1254. A page 1500 high leaves 246 and shows the ships; one 1400 high
    // leaves 146 and hides them.
    const free = this.node.height - CARDS_TOP - 3 * (CARD.height + CARD_GAP);
    this.ships.active = free > ANCHORAGE;
    // Members without a usable h drop out before the ships are filled, since 0, negative numbers
    // and NaN fail the test. The rest close up: if the first member has none, the second takes the
    // first ship. A missing member list gives no heads.
    const heads = (GameData.GuildData.guildMember ?? []).map(({ h }) => Number(h)).filter((h) => h > 0);
    this.ships.children.forEach((node, i) => {
      // With fewer heads than ships the remaining ships are switched off; heads beyond the number
      // of ships are ignored.
      node.active = !!heads[i];
      if (heads[i]) node.getComponent(Vessel)!.show(kinds[i]!, Page.own, paths.getHeroIcon(heads[i]!));
    });
  }

  private updateDot(): void {
    const { guildRequestDot, guildBasic, guildSignDot, maxHurt } = GameData.GuildData;
    // Requests are worth a dot just while there is room: at 30 of 30 members nobody can be taken
    // in, so it stays off.
    this.eMemberDot.active = !!guildRequestDot && guildBasic.members < guildBasic.membersLimit;
    this.eSignDot.active = !!guildSignDot;
    // Strictly zero: as long as maxHurt is undefined the dot stays off, whereas the double
    // negations around it turn loose values into booleans.
    this.eTrialsDot.active = maxHurt === 0;
    this.eGVGItemDot.active = !!GameData.GVGData.gvgDot;
  }

  private setWarUI(): void {
    const { warInfo } = GameData.GuildData;
    // Without war data the card keeps its former state, which at first is the prefab's: pill and
    // buttons hidden.
    if (!warInfo) return;
    const isOpen = isWarOpen();
    const isTruce = !warInfo.open;
    this.eWarLockFrame.active = !isOpen;
    // Above the buttons of the truce.
    this.eWarLockFrame.y = isTruce ? -8 : LOCK_Y;
    this.eWarLockLab.text = isOpen ? '' : lockText(FuncModel.Main, FuncMain.GuildWar);
    this.eWarTime.node.active = isOpen;
    // Ranking and gifts belong to the truce, and they show even if the war function is still
    // locked for the player.
    this.eWarGiftBtn.active = this.eWarRankBtn.active = isTruce;
    this.eWarScoreDot.active = isTruce && !!warInfo.warScoreDot;
    // The opposite case to the gift button's dot: during a war the card itself carries the mark,
    // for a score or a record.
    this.eWarItemDot.active = !isTruce && (!!warInfo.warScoreDot || !!warInfo.warRecordDot);
    // The lock is tested first, so a locked player reads the same line in war and truce. An
    // unlocked one gets the truce text, or the rank when it is above 0.
    if (!isOpen) this.eWarDesc.text = t('LEADER_RANK_40');
    else if (isTruce) this.eWarDesc.text = t('GUILD_137');
    else this.eWarDesc.text = warInfo.rank > 0 ? t('GUILD_114', warInfo.rank) : t('UI_STANDARD_65');
  }

  private setGVGUI(): void {
    const { gvg } = GameData.GVGData;
    if (!gvg) return;
    // The tournament's lock comes with its data, unlike the war's, which is worked out through
    // isUnlockFunction.
    this.eGVGLockFrame.active = !!gvg.lock;
    this.eGVGLockLab.text = gvg.lock ? gvgLockText() : '';
    this.eGVGStage.text = gvg.lock ? t('ZCDB_ENTER_INFO_13') : gvgStageText(gvg.stage, gvg.round);
  }

  private drawTimes(): void {
    const { warInfo } = GameData.GuildData;
    const { gvg } = GameData.GVGData;
    // Chooses the caption by war or truce; warInfo.valid is the time left of whichever of the two
    // is running.
    if (warInfo) this.eWarTime.text = `${t(warInfo.open ? 'GUILD_126' : 'GUILD_136')} ${clock(warInfo.valid)}`;
    // A locked tournament passes null in place of its stage, so gvgTimeText can tell the two cases
    // apart.
    if (gvg) this.eGVGTime.text = gvgTimeText(gvg.lock ? null : gvg.stage, clock(gvg.valid));
  }

  private tick(): void {
    this.drawTimes();
    const { warInfo } = GameData.GuildData;
    const { gvg } = GameData.GVGData;
    // A 1 stands for a countdown that doesn't count, so it can never bring the minimum to zero.
    // With the war locked and 40 seconds left for the tournament the result is 1; with the war at
    // 0 and the tournament at 40 it is 0, and the refetch is due. The tournament counts even while
    // locked.
    const left = [warInfo && isWarOpen() ? warInfo.valid : 1, gvg ? gvg.valid : 1];
    this.refetch.tick(Math.min(...left));
  }

  // Services

  onClickSignBtn(): void {
    // The dot's flag also decides the way in: once it is off, a tap gives a toast instead of the
    // sign-in view.
    if (GameData.GuildData.guildSignDot) ViewManager._ins.showView(ViewType.GuildSignInView);
    else Toast.show(t('GUILD_132'));
  }

  onClickMember(): void {
    // The view is opened from the request's callback, so the member list is asked for before it is
    // shown. Shop and trials follow the same pattern.
    act(this, { get: ServerMsg.guild_member_list, then: () => ViewManager._ins.showView(ViewType.GuildMemberView) });
  }

  onClickSet(): void {
    ViewManager._ins.showView(ViewType.GuildCreateView);
  }

  onClickChangeName(): void {
    ViewManager._ins.showView(ViewType.GuildChangeNameView);
  }

  onClickBtnVarietyShop(): void {
    const open = () => ViewManager._ins.showView(ViewType.VarietyShopView, { data: { checkType: GUILD_SHOP } });
    act(this, { get: ServerMsg.grocery_show, then: open });
  }

  onClickTrials(): void {
    const open = () => ViewManager._ins.showView(ViewType.GuildTrialsView, { data: { ani: true } });
    act(this, { get: ServerMsg.guild_hunting_show, then: open });
  }

  // War

  /** By a tap, or by a jump from elsewhere that waits for its end. */
  onClickWar(_tap?: unknown, _data?: unknown, onEnd?: () => void): void {
    const { warInfo } = GameData.GuildData;
    // Finds the first obstacle in a fixed order: no data, function locked, truce. The order
    // matters because the last two read warInfo. If the war is open and unlocked, the last
    // expression yields false and there is no reason to refuse.
    const reason = !warInfo
      ? t('UI_STANDARD_79')
      : !isWarOpen()
        ? lockText(FuncModel.Main, FuncMain.GuildWar)
        : !warInfo.open && t('GUILD_137');
    if (reason) {
      Toast.show(reason);
      // A refused jump has ended too; without this call whoever waits for onEnd would go on
      // waiting.
      onEnd?.();
      return;
    }
    // Here the duty to call onEnd passes on to openGuildWarView.
    features.openGuildWarView(onEnd);
  }

  onClickWarRank(): void {
    features.openGuildWarRank();
  }

  onClickWarGift(): void {
    features.openGuildWarReward();
  }

  // Tournament

  onClickGVG(): void {
    const { gvg } = GameData.GVGData;
    // Tells two refusals apart: data that hasn't arrived gives the general text, a locked
    // tournament the text with its unlocking number.
    if (!gvg || gvg.lock) {
      Toast.show(gvg ? gvgLockText() : t('UI_STANDARD_79'));
      return;
    }
    // In the fight stage the tap leads to the live hall; in other stages it fetches the results
    // and shows the first troop view.
    if (gvg.stage === EGVGStageType.fight) {
      act(this, { post: ServerMsg.gvg_hall, then: () => ViewManager._ins.showView(ViewType.GVGView) });
    } else act(this, { get: ServerMsg.gvg_result, then: () => ViewManager._ins.showView(ViewType.GVGFirstTroopView) });
  }
}

/**
 * Falls back to 0 if the function has no configuration, so that the text can still be formed.
 */
const gvgLockText = () => t('ZCDB_ENTER_INFO_12', getFuncCfg(FuncModel.Main, FuncMain.GVG)?.unlockingNum ?? 0);

/**
 * One of the three buttons under the header. The dot is the name of a field in GuildHallView;
 * without it no RedDot is made, as with the shop.
 */
const Service = ({ text, icon, dot, onClick }: { text: TextKey; icon: string; dot?: string; onClick: string }) => (
  <ComButton width={190} height={92} onClick={onClick} with={<Sprite picture={pictures.button.neutral} />}>
    <Sprite picture={hallPicture(icon)} width={60} height={60} x={-58} y={4} />
    <Heading text={text} size={25} width={112} height={44} x={32} y={4} />
    {!!dot && <RedDot bindNode={dot} right={-4} top={-6} />}
  </ComButton>
);

const Line = ({ bind, y, size = 26 }: { bind: string; y: number; size?: number }) => (
  <Heading bind={bind} font="text" size={size} width={330} height={36} x={-160} y={y} align="left" />
);

/**
 * The pill laid over a locked card. It starts inactive, so nothing looks locked before setWarUI or
 * setGVGUI has seen data. Frame and label are field names, which lets war and tournament share it.
 */
const Lock = ({ frame, label }: { frame: string; label: string }) => (
  <Sprite bindNode={frame} picture={pictures.pill} width={640} height={54} y={LOCK_Y} active={false}>
    <Sprite picture={pictures.lock} width={34} height={34} x={-286} />
    <Heading bind={label} font="text" size={24} width={540} height={44} x={20} />
  </Sprite>
);

/**
 * The ships node comes before the scroll view and lies at the bottom, in the room that the cards
 * leave free on high pages. The content is anchored at its top and hugs its cards, so on low pages
 * it scrolls.
 */
export default prefab(
  GuildHallView,
  <node left={0} right={0} top={0} bottom={0}>
    <node left={0} right={0} top={0} height={330}>
      <Panel kind="window" left={14} right={14} top={16} height={196}>
        <Sprite bind="eGuildIcon" width={140} height={140} x={-274} y={8} />
        <Heading bind="eGuildLv" size={26} width={120} height={36} x={-274} y={-70} color={colors.gold} />
        <Words bind="eGuildName" font="title" size={36} width={330} height={52} x={-22} y={56} align="left" />
        <Words
          bind="eGuildMemberNum"
          size={24}
          width={300}
          height={34}
          x={-36}
          y={12}
          align="left"
          color={colors.ink}
        />
        <Words bind="eGuildId" size={24} width={220} height={34} x={232} y={12} align="left" color={colors.ink} />
        <Sprite picture="images/windows/guild/guildUI/icon_medal" width={48} height={48} x={-166} y={-44} />
        <Gauge bind="eProgress" width={450} height={32} x={98} y={-44} tint={0xffb42e}>
          <Heading bind="eProgressLab" font="text" size={21} width={300} height={28} />
        </Gauge>
        <IconButton
          bindNode="eBtnChangeName"
          picture={hallPicture('rename')}
          width={56}
          height={56}
          x={222}
          y={50}
          onClick="onClickChangeName"
        />
        <IconButton
          bindNode="eBtnSet"
          picture={hallPicture('settings')}
          width={56}
          height={56}
          x={296}
          y={50}
          onClick="onClickSet"
        />
      </Panel>
      <Layout direction="row" width={700} height={100} top={222} centerX={0} spacing={26}>
        <Service text="GUILD_63" icon="members" dot="eMemberDot" onClick="onClickMember" />
        <Service text="GUILD_64" icon="sign" dot="eSignDot" onClick="onClickSignBtn" />
        <Service text="GUILD_65" icon="shop" onClick="onClickBtnVarietyShop" />
      </Layout>
    </node>
    <node bind="ships" bottom={4} centerX={0} width={0} height={0}>
      <Vessel x={-8} y={102} scale={0.86} />
      <Vessel x={-250} y={106} scale={0.76} />
      <Vessel x={240} y={104} scale={0.76} />
    </node>
    <ScrollView left={0} right={0} top={CARDS_TOP} bottom={8}>
      <Layout
        name="content"
        direction="column"
        width={750}
        anchorY={1}
        anchorX={0.5}
        spacing={CARD_GAP}
        paddingBottom={20}
        hug
      >
        <ComButton
          {...CARD}
          pressScale={0.98}
          onClick="onClickTrials"
          with={<Sprite picture={hallPicture('trials')} />}
        >
          <Heading text="GUILD_66" size={40} width={330} height={56} x={-160} y={92} align="left" />
          <Line bind="eTrialsRank" y={38} />
          <RedDot bindNode="eTrialsDot" right={4} top={4} />
        </ComButton>
        <ComButton {...CARD} pressScale={0.98} onClick="onClickWar" with={<Sprite picture={hallPicture('war')} />}>
          <Heading text="GUILD_67" size={40} width={330} height={56} x={-160} y={92} align="left" />
          <Line bind="eWarDesc" y={38} />
          <Line bind="eWarTime" y={-4} />
          <Lock frame="eWarLockFrame" label="eWarLockLab" />
          <IconButton
            bindNode="eWarRankBtn"
            picture={hallPicture('ranking')}
            width={84}
            height={84}
            x={-280}
            y={-76}
            active={false}
            onClick="onClickWarRank"
          />
          <IconButton
            bindNode="eWarGiftBtn"
            picture={hallPicture('gift')}
            width={84}
            height={84}
            x={-184}
            y={-76}
            active={false}
            onClick="onClickWarGift"
          >
            <RedDot bindNode="eWarScoreDot" />
          </IconButton>
          <RedDot bindNode="eWarItemDot" right={4} top={4} />
        </ComButton>
        <ComButton
          {...CARD}
          pressScale={0.98}
          onClick="onClickGVG"
          with={[
            <Sprite picture={hallPicture('tournament')} />,
            <CommonFuncItem funcModel={FuncModel.Main} funcKey={FuncMain.GVG} />,
          ]}
        >
          <Heading text="ZCDB_NAME" size={40} width={420} height={56} x={-115} y={92} align="left" />
          <Line bind="eGVGStage" y={38} />
          <Line bind="eGVGTime" y={-4} />
          <Lock frame="eGVGLockFrame" label="eGVGLockLab" />
          <RedDot bindNode="eGVGItemDot" right={4} top={4} />
        </ComButton>
      </Layout>
    </ScrollView>
  </node>,
);
