/*
 * Draws the tournament's waiting screen from GameData and the current stage, and hands over to the
 * battle view as soon as the stage is fight. Everything visible goes through setUI, which runs on
 * opening, on the refresh event, after a registration and after a reload. It switches the panels
 * first and measures them last, because the fleet is scaled to the room they leave. A tick each
 * second redraws the countdown and feeds the Refetch that triggers the reload.
 */
import { BaseView } from '../../../base/BaseView';
import { FullScreen, Heading, Panel, RedDot, TextButton, Way, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { runDots } from '../../../common/runningDots';
import { colors } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { MusicType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, RichText, Sprite, storage } from '../../../engine';
import { act } from '../../../manager/act';
import { leaveHub } from '../../../manager/openers';
import { Refetch } from '../../../manager/Refetch';
import { SoundManager } from '../../../manager/SoundManager';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../../module/i18n/TextKey';
import { grow, inTurn } from '../../../module/motion';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { GuildMemberPost, getGuildMemberInfo, returnToGuild } from '../GuildCtl';
import { hallPicture } from '../hallPicture';
import { EGVGShipType, getGVGStage, openGVGContributeView, openGVGRecordView, Page, shareOf } from './gvg';
import { barWidth, GVGGuildItem, PlunderBar, Swell, Vessel } from './parts';
import { EGVGStageType } from './stages';

const PALE = 0xaeccd3;
const RED = 0xff7a5c;
/**
 * Values of `round` with a meaning of their own. It depends on the stage: 2 in a settlement is the
 * runner-up, but while preparing it selects the text for a match still to come.
 */
const CHAMPION = 1;
const RUNNER_UP = 2;
const LAST_FOUR = 4;

/** At anchor, the farthest one first. */
const ships = [
  { kind: EGVGShipType.Kind0, scale: 0.86, x: 266, y: 392 },
  { kind: EGVGShipType.Kind2, scale: 1.4, x: -200, y: 210 },
  { kind: EGVGShipType.Kind1, scale: 1.95, x: 90, y: 0 },
];
/**
 * The fleet's height at full scale and the room kept free under it. FLEET_BOTTOM and COLUMN_TOP
 * place the nodes in the prefab and also enter the sum in anchor, so both uses must go on sharing
 * them.
 */
const FLEET_HEIGHT = 600;
const FLEET_BOTTOM = 180;
const COLUMN_TOP = 300;
/** Who sails where the guild has too few members. */
const volunteers = [203, 306, 301];

/**
 * The fight stage has no entry, since setUI leaves for the battle before it looks here; a stage
 * without an entry gets an empty headline.
 */
const headlines: Partial<Record<EGVGStageType, TextKey>> = {
  [EGVGStageType.noSignUp]: 'ZCDB_WAIT_INFO_1',
  [EGVGStageType.signUp]: 'ZCDB_WAIT_INFO_1',
  [EGVGStageType.wait]: 'ZCDB_WAIT_INFO_6',
  [EGVGStageType.prepare]: 'ZCDB_WAIT_INFO_7',
  [EGVGStageType.settlement]: 'ZCDB_WAIT_INFO_12',
};

/** How far the guild has come, or where it has ended. */
export function placeText(stage: EGVGStageType, round: number): string {
  // Before a match, 4 and 2 have texts of their own, while 16 and 8 share one that takes the
  // number. Any other round gives an empty text.
  if (stage === EGVGStageType.prepare) {
    if (round === LAST_FOUR) return t('ZCDB_WAIT_INFO_10');
    if (round === RUNNER_UP) return t('ZCDB_WAIT_INFO_11');
    return round === 16 || round === 8 ? t('ZCDB_WAIT_INFO_9', round) : '';
  }
  // After the end, a round not listed here, such as 8 or 16, falls back to the general text
  // 'ZCDB_WAIT_INFO_14'.
  const ends: Record<number, TextKey> = {
    [CHAMPION]: 'ZCDB_WAIT_INFO_17',
    [RUNNER_UP]: 'ZCDB_WAIT_INFO_18',
    [LAST_FOUR]: 'ZCDB_WAIT_INFO_15',
  };
  return t(ends[round] ?? 'ZCDB_WAIT_INFO_14');
}

/** The tournament outside its battles: registration, the pauses between the rounds, and the end. */
export class GVGFirstTroopView extends BaseView {
  /**
   * Holds one Vessel for each entry of `ships`, in the same order; embark pairs them by index.
   */
  fleet!: Node;
  stagePanel!: Node;
  column!: Node;
  stageLab!: Label;
  timeLab!: Label;
  needRow!: Node;
  needIcon!: Sprite;
  needText!: RichText;
  /** Where the registration stands. */
  stateRow!: Node;
  stateLab!: Label;
  dotsLab!: Label;
  /** What holds for the lineup. */
  noteLab!: Label;
  resultNode!: Node;
  resultLab!: Label;
  placeLab!: Label;
  pairNode!: Node;
  ownCard!: GVGGuildItem;
  enemyCard!: GVGGuildItem;
  ownEnd!: Label;
  enemyEnd!: Label;
  bar!: PlunderBar;
  btnSignUp!: Node;
  signUpDot!: Node;
  btnTroop!: Node;
  troopDot!: Node;
  ways!: Node;
  /**
   * Is told the seconds left by each tick and calls reload to fetch the state anew.
   */
  private readonly refetch = new Refetch(() => this.reload());

  /**
   * A changed dot touches the two dots alone; the other event redraws the whole view.
   */
  protected override events() {
    return { [EventConst.UPDATE_DOT]: this.updateDot, [EventConst.REFRESH_GVGFRISTTROOPVIEW]: this.setUI };
  }

  override onOpen(): void {
    SoundManager._ins.changeBGM(MusicType.WarShip);
    ViewManager._ins.hideView(ViewType.GuildView, false);
    leaveHub();
    this.setUI();
    this.embark();
    // Has to follow setUI, which decides which of the three panels are active and so take part in
    // the animation.
    this.aniOpen();
    this.schedule(this.tick, 1);
  }

  override onClose(): void {
    SoundManager._ins.changeBGM(MusicType.Main);
  }

  /** The guild's own officers come first. */
  private embark(): void {
    // Members whose `h` is missing, zero or not a number drop out here, as NaN > 0 is false too.
    const heads = (GameData.GuildData.guildMember ?? []).map(({ h }) => Number(h)).filter((h) => h > 0);
    // With the three volunteers at the end, the crew has at least three entries even in a guild
    // without usable members, so the lookup below always finds one.
    const crew = [...heads, ...volunteers];
    this.fleet.children.forEach((node, i) => {
      // The ships run from far to near, so the crew is taken backwards and the first member gets
      // the nearest one. With a single member of hero 105 the crew is 105, 203, 306, 301: the
      // farthest ship gets 306, the middle one 203, the nearest 105.
      node.getComponent(Vessel)!.show(ships[i]!.kind, Page.own, paths.getHeroIcon(crew[ships.length - 1 - i]!));
    });
  }

  private aniOpen(): void {
    const shown = [this.stagePanel, this.resultNode, this.pairNode].filter(({ active }) => active);
    inTurn(shown, 5 / 60, (node, delay) => grow(node, 0.25, { delay }), 2 / 60);
  }

  private get isRegistration(): boolean {
    // Rests on the numeric order of EGVGStageType: whatever stands at or before signUp counts as
    // registration, so a stage inserted there would count as well.
    return getGVGStage() <= EGVGStageType.signUp;
  }

  private setUI(): void {
    const stage = getGVGStage();
    // Comes before anything is drawn, because a running battle has its own view. This also holds
    // when a reload finds that the battle has begun.
    if (stage === EGVGStageType.fight) {
      this.goToBattle();
      return;
    }
    const { round } = GameData.GVGData.gvg;
    const hasResult = stage === EGVGStageType.prepare || stage === EGVGStageType.settlement;
    setText(this.stageLab, headlines[stage] ?? '');
    // Who took no part has no place.
    this.resultNode.active = hasResult && round > 0;
    this.ways.active = hasResult;
    this.btnTroop.active = this.isRegistration || stage === EGVGStageType.prepare;
    this.btnSignUp.active = stage === EGVGStageType.noSignUp && this.mayRegister;
    this.drawNeed();
    this.drawState(stage);
    if (hasResult) this.drawResult(stage, round);
    this.drawPair(stage, round);
    this.keepChampion(stage, round);
    this.updateDot();
    this.drawTime();
    // Stays last: the height of the column depends on the rows switched on and the texts set
    // above.
    this.anchor();
  }

  /** The fleet lies in the room that the panels leave. */
  private anchor(): void {
    // Lays the column out at once; otherwise its height could still be that of the rows shown
    // before.
    this.column.getComponent(Layout)!.force();
    const free = this.node.height - COLUMN_TOP - this.column.height - FLEET_BOTTOM;
    // Held between half and full size. In a view 1280 high with a column of 400, 1280 - 300 - 400
    // - 180 leaves 400, so the scale is 400 / 600, about 0.67. With 720 free it stays at 1, with
    // 120 free at 0.5.
    this.fleet.scale = Math.min(1, Math.max(0.5, free / FLEET_HEIGHT));
  }

  private get mayRegister(): boolean {
    // A player who is not found among the members has no post and may not register.
    const post = getGuildMemberInfo(GameData.PlayerData.uid)?.post;
    return post === GuildMemberPost.Master || post === GuildMemberPost.Elite;
  }

  private get hasMedals(): boolean {
    return GameData.GVGData.gvg.madel >= DataCfg.constConfig.gvgOpenNeedGuildMedal;
  }

  private drawNeed(): void {
    this.needRow.active = this.isRegistration;
    const need = DataCfg.constConfig.gvgOpenNeedGuildMedal;
    const { hasMedals } = this;
    this.needIcon.picture = `images/windows/guild/gvg/gvgViewUI/ui_${hasMedals ? 'right' : 'wrong'}`;
    // Both texts get the same arguments in the same order: the medals needed, those owned, and the
    // need once more.
    this.needText.text = t(
      hasMedals ? 'ZCDB_WAIT_INFO_2' : 'ZCDB_WAIT_INFO_19',
      need,
      GameData.GVGData.gvg.madel,
      need,
    );
  }

  private drawState(stage: EGVGStageType): void {
    const { mCnt, mCeil } = GameData.GVGData.gvg;
    // Registered, but the field is not yet full: 12 of 16 guilds show as "(12/16)" with running
    // dots. At 16 of 16 the text changes and the dots go.
    const isMatching = stage === EGVGStageType.signUp && mCnt < mCeil;
    if (isMatching) this.stateLab.text = `${t('ZCDB_WAIT_INFO_4')} (${mCnt}/${mCeil})`;
    else if (stage === EGVGStageType.signUp) this.stateLab.text = t('ZCDB_WAIT_INFO_5');
    else this.stateLab.text = stage === EGVGStageType.noSignUp && !this.mayRegister ? t('ZCDB_WAIT_INFO_3') : '';
    this.dotsLab.node.active = isMatching;
    // Started whatever the stage, as the label is hidden unless guilds are still being gathered.
    // The last frame stands longest.
    runDots(this.dotsLab, '', [
      ['', 0.3],
      ['.', 0.3],
      ['..', 0.3],
      ['...', 0.5],
    ]);
    // Read after the text is set: without a text the whole row goes, and the column closes the
    // gap.
    this.stateRow.active = this.stateLab.text !== '';
    // While waiting, the note tells of the locked lineup, and setUI hides the lineup button to
    // match.
    const isLocked = stage === EGVGStageType.wait;
    this.noteLab.node.active = this.isRegistration || isLocked;
    this.noteLab.text = t(isLocked ? 'ZCDB_WAIT_INFO_22' : 'ZCDB_WAIT_INFO_21');
  }

  /**
   * Tells three cases apart: through to the next round, ended in the final, ended earlier. In a
   * settlement, round 2 gives a red headline over a golden place, round 4 a pale one over a white
   * place.
   */
  private drawResult(stage: EGVGStageType, round: number): void {
    const isAdvanced = stage === EGVGStageType.prepare;
    const isFinal = !isAdvanced && (round === CHAMPION || round === RUNNER_UP);
    setText(this.resultLab, isAdvanced ? 'ZCDB_WAIT_INFO_8' : isFinal ? 'ZCDB_WAIT_INFO_16' : 'ZCDB_WAIT_INFO_13');
    this.resultLab.node.color = isAdvanced ? colors.gold : isFinal ? RED : PALE;
    this.placeLab.node.color = isFinal ? colors.gold : colors.white;
    this.placeLab.text = placeText(stage, round);
  }

  private drawPair(stage: EGVGStageType, round: number): void {
    const guilds = Object.entries(GameData.GVGData.gvgGuilds ?? {});
    // The keys of an object are strings, so both ids are made numbers before they are compared.
    const isOwn = ([gid]: [string, unknown]) => Number(gid) === Number(GameData.GuildData.guildBasic.id);
    const own = guilds.find(isOwn)?.[1];
    const enemy = guilds.find((entry) => !isOwn(entry))?.[1];
    // The pairing shows only when both sides are known; without an opponent the cards keep their
    // old content, but hidden.
    this.pairNode.active = !!own && !!enemy;
    if (!own || !enemy) return;
    this.ownCard.init(own, Page.own);
    this.enemyCard.init(enemy, Page.enemy);
    this.bar.ownLab.text = own.s;
    this.bar.enemyLab.text = enemy.s;
    this.bar.own.width = barWidth(shareOf(own.s, enemy.s));
    const isOver = stage === EGVGStageType.prepare || stage === EGVGStageType.settlement;
    // A guild that prepares for another round has won its last match. In a settlement only the
    // champion has: with round 2 the own side shows 'UI_STANDARD_30' and the enemy
    // 'UI_STANDARD_29'.
    const win = stage === EGVGStageType.prepare || round === CHAMPION;
    for (const [label, won] of [
      [this.ownEnd, win],
      [this.enemyEnd, !win],
    ] as const) {
      label.text = isOver ? t(won ? 'UI_STANDARD_29' : 'UI_STANDARD_30') : '';
      label.node.color = won ? colors.gold : PALE;
    }
  }

  /** Champions are cheered once for each tournament. */
  private keepChampion(stage: EGVGStageType, round: number): void {
    // Holds the player's id, so that several accounts on one device do not share the mark.
    const key = `${GameData.PlayerData.uid}_gvgChicken`;
    const isChampion = stage === EGVGStageType.settlement && round === CHAMPION;
    // Any stage but the settlement clears the mark, which lets the next tournament's victory be
    // cheered again.
    if (stage !== EGVGStageType.settlement) storage.set(key, 0);
    else if (isChampion && storage.get(key) !== '1') {
      // Marked before the view opens, as setUI may run again during the same settlement. The check
      // above compares with the text '1', so it counts on storage giving values back as strings.
      storage.set(key, 1);
      ViewManager._ins.showView(ViewType.GVGChickenView);
    }
  }

  private updateDot(): void {
    // Missing tournament data counts as nothing to point out, so both dots go off.
    const { gvg } = GameData.GVGData;
    this.signUpDot.active = !!gvg?.sDot;
    this.troopDot.active = !!gvg?.tDot;
  }

  private drawTime(): number {
    // This view just reads `valid` and never counts it down itself; missing or negative values
    // show as zero. The result goes back to tick, so label and Refetch work with the same number.
    const left = Math.max(0, GameData.GVGData.gvg?.valid ?? 0);
    this.timeLab.text = formatTime(left, TimeLabelType.HMS);
    return left;
  }
  private tick(): void {
    this.refetch.tick(this.drawTime());
  }

  private reload(): void {
    // The answer is not used directly: setUI reads GameData again, which must hold the new state
    // by then.
    act(this, { get: ServerMsg.gvg_result, then: () => this.setUI() });
  }

  private goToBattle(): void {
    // All windows that may lie open around the tournament, this view included. They go only once
    // GVGView is shown, so there is no gap between the two.
    const closed = [
      ...[ViewType.GVGChickenView, ViewType.GVGContributeView, ViewType.GVGRecordView, ViewType.GVGRewardView],
      ...[ViewType.ArenaSaveView, ViewType.GVGHelpView, ViewType.GVGFirstTroopView],
    ];
    const close = () => {
      for (const type of closed) ViewManager._ins.destroyView(type);
      // Set after the windows are gone, because this view's onClose switches to the main music.
      SoundManager._ins.changeBGM(MusicType.WarShip);
    };
    act(this, {
      post: ServerMsg.gvg_hall,
      then: () => ViewManager._ins.showView(ViewType.GVGView, { onShown: close }),
    });
  }

  onClickSignUp(): void {
    // Checked here first, so a guild short of medals gets a message and no request is sent.
    if (!this.hasMedals) {
      Toast.show(t('ZCDB_WAIT_TIPS_2'));
      return;
    }
    act(this, {
      post: ServerMsg.gvg_sign_up,
      then: () => {
        Toast.show(t('ZCDB_WAIT_TIPS_1'));
        this.setUI();
      },
    });
  }

  onClickSave(): void {
    // The saved lineup is fetched first, because ArenaSaveView is given it as its starting troop.
    act(this, {
      get: ServerMsg.gvg_defend_show,
      then: ({ troop }) =>
        ViewManager._ins.showView(ViewType.ArenaSaveView, {
          data: { battleType: BATTLE_TYPE.GVG, defendTroop: troop },
        }),
    });
  }
  onClickRecordBtn(): void {
    openGVGRecordView(this);
  }
  onClickContribute(): void {
    openGVGContributeView(this);
  }
  onClickReward(): void {
    ViewManager._ins.showView(ViewType.GVGRewardView);
  }
  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.GVGHelpView);
  }

  override onClickClose(): void {
    // onOpen hid the guild's window, so leaving goes back there before this view closes.
    returnToGuild();
    this.close();
  }
}

/**
 * The vessels come from `ships`, which keeps their order in line with embark. Each is raised by
 * 108 times its scale: the one at y 210 with scale 1.4 stands at 361.2. The fleet node itself has
 * no size, so anchor scales the ships towards its own point above the bottom edge.
 */
export default prefab(
  GVGFirstTroopView,
  <FullScreen title="ZCDB_NAME" background="images/windows/guild/fleet" onClickHelp="onClickHelp">
    <Swell bottom={0} centerX={0} />
    <node bind="fleet" bottom={FLEET_BOTTOM} centerX={0} height={0} width={0}>
      {ships.map(({ scale, x, y }) => (
        <Vessel scale={scale} x={x} y={y + 108 * scale} />
      ))}
    </node>
    <Panel bindNode="stagePanel" kind="window" width={700} height={150} top={130} centerX={0}>
      <Words bind="stageLab" font="title" size={34} width={640} height={50} y={34} />
      <Heading bind="timeLab" size={44} width={400} height={60} y={-24} color={colors.gold} />
    </Panel>
    <Layout bindNode="column" direction="column" width={710} top={COLUMN_TOP} centerX={0} spacing={18} hug>
      <Layout bindNode="resultNode" direction="column" width={700} spacing={4} hug>
        <Heading bind="resultLab" size={46} width={660} height={64} />
        <Heading bind="placeLab" size={32} width={660} height={46} />
      </Layout>
      <node bind="pairNode" width={710} height={270}>
        <GVGGuildItem bind="ownCard" x={-178} y={66} />
        <GVGGuildItem bind="enemyCard" x={178} y={66} />
        <Heading bind="ownEnd" size={28} width={240} height={40} x={-178} y={-22} />
        <Heading bind="enemyEnd" size={28} width={240} height={40} x={178} y={-22} />
        <PlunderBar bind="bar" y={-80} />
      </node>
      <Panel bindNode="needRow" kind="card" width={690} height={84}>
        <Sprite bind="needIcon" width={50} height={48} x={-306} />
        <RichText bind="needText" fontSize={20} maxWidth={600} x={-268} anchorX={0} />
      </Panel>
      <Layout bindNode="stateRow" direction="row" height={44} spacing={4} hug>
        <Heading bind="stateLab" size={30} />
        <Heading bind="dotsLab" size={30} width={40} height={44} align="left" />
      </Layout>
      <Heading bind="noteLab" font="text" size={25} width={540} height={64} fit="shrinkWrap" />
      <Layout direction="row" width={640} height={100} spacing={30}>
        <TextButton bindNode="btnSignUp" text="ZCDB_WAIT_BUTTON_1" width={270} height={96} onClick="onClickSignUp">
          <RedDot bindNode="signUpDot" />
        </TextButton>
        <TextButton
          bindNode="btnTroop"
          text="ZCDB_WAIT_BUTTON_2"
          kind="quiet"
          width={270}
          height={96}
          onClick="onClickSave"
        >
          <RedDot bindNode="troopDot" />
        </TextButton>
      </Layout>
    </Layout>
    <Layout bindNode="ways" direction="row" width={460} height={116} bottom={10} right={40} spacing={24}>
      <Way text="ZCDB_BATTLE_BUTTON_3" picture="images/windows/arena/log" onClick="onClickRecordBtn" />
      <Way text="ZCDB_BATTLE_BUTTON_2" picture={hallPicture('gift')} onClick="onClickReward" />
      <Way text="ZCDB_BATTLE_BUTTON_1" picture={hallPicture('ranking')} onClick="onClickContribute" />
    </Layout>
  </FullScreen>,
);
