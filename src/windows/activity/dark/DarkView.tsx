/*
 * Shows the dark door's main screen and lets the player rearrange the troop in place.
 * GameData.DarkData is the source of what is drawn: updateMain fills in the record, the reward
 * preview and the ways on, and events call it or its smaller parts again. A tap on the troop or on
 * start leads through showTeam into editing, where FIGHT_CHANGE_HERO events alter the lineup. save
 * then sends a full troop and either stays here or goes on to startBattle. The flag troop.isEdited
 * decides what a refresh, a tap and the close button do.
 */
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { dressButton } from '../../../common/dressButton';
import { FullScreen, Heading, TextButton, Way } from '../../../common/kit';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { type Label, Layout, type Node, prefab, RichText, Sprite, Widget } from '../../../engine';
import { act } from '../../../manager/act';
import { leaveHub, returnToHub } from '../../../manager/openers';
import { Refetch } from '../../../manager/Refetch';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { arrive, depart, grow, inTurn, swap } from '../../../module/motion';
import { DarkSkillIcon } from '../../fight/horde/DarkSkillIcon';
import { TroopSetup } from '../../fight/TroopSetup';
import { DarkTroop } from './DarkTroop';
import { startBattle } from './startBattle';
import { troopOf } from './troop';

/**
 * Offsets from a panel's own place, not positions; positive y points up.
 */
const ABOVE = { y: 460 };
const BELOW = { y: -460 };
/**
 * The troop's place at rest. The prefab and edit both use it, and slide takes its travel from it:
 * 384 - 180 = 204.
 */
const TROOP_TOP = 384;
/** Below the title bar. */
const EDITED_TOP = 180;

/** The player's record, in one line each. */
const gold = (text: string, value: string | number) =>
  `<outline color=#2a1f3d width=2><b>${text} <color=#F1BF4F>${value}</c></b></outline>`;

/** The gate from which the night comes: the troop for it, and everything that strengthens it. */
export class DarkView extends BaseView {
  coins!: CoinPill;
  record!: Node;
  bestLab!: RichText;
  rankLab!: RichText;
  previewLab!: RichText;
  preview!: BaseContent;
  mainPanel!: Node;
  ways!: Node;
  leftLab!: Label;
  clearBtn!: Node;
  skill!: DarkSkillIcon;
  troop!: DarkTroop;
  setup!: TroopSetup;
  back!: Node;
  /**
   * Firing only dispatches UPDATE_DARK_DATA; updateData, subscribed below, sends the request.
   * checkValid feeds it the current valid value once a second.
   */
  private readonly refetch = new Refetch(() => EventCenter.dispatchEvent(EventConst.UPDATE_DARK_DATA));

  protected override events() {
    return {
      [EventConst.UPDATE_RESOURCE]: this.updateCoins,
      // A uuid of 0 is falsy and stops here, before it reaches the troop.
      [EventConst.FIGHT_CHANGE_HERO]: ({ uuid }: { uuid: number }) => uuid && this.troop.change(uuid),
      [EventConst.UPDATE_DARK_VIEW]: this.updateMain,
      [EventConst.UPDATE_DARK_SKILL]: this.updateSkill,
      [EventConst.UPDATE_DARK_COMMANDER]: () => this.troop.restore(),
      [EventConst.UPDATE_DARK_DATA]: this.updateData,
    };
  }

  onLoad(): void {
    // A tap on the troop edits it without going on to battle; the start button passes true
    // instead.
    this.troop.onTap = () => this.showTeam(false);
  }

  /**
   * The order matters. edit(false) comes before updateMain, which restores the troop only while it
   * is not being edited. updateMain comes before enter, because it decides whether the clear
   * button is active, and enter brings in only active ways.
   */
  override onOpen(): void {
    leaveHub();
    this.setup.node.active = false;
    this.edit(false);
    this.updateMain();
    this.enter();
    this.schedule(this.checkValid, 1);
  }

  override onClose(): void {
    returnToHub();
  }

  private checkValid(): void {
    this.refetch.tick(GameData.DarkData.valid);
  }

  /**
   * The answer is drawn by updateMain, which listens for the UPDATE_DARK_VIEW event named here.
   */
  private updateData(): void {
    act(this, { post: ServerMsg.dark_show, quiet: true, event: EventConst.UPDATE_DARK_VIEW });
  }

  private updateMain(): void {
    // A reward row is looked up only for a score above 0. Its ranking holds a first and a last
    // rank, both included: [4, 10] fits ranks 4 to 10, while [5] fits rank 5 alone, since last
    // falls back to first.
    const { dark, score, rank } = GameData.DarkData;
    this.updateCoins();
    this.bestLab.text = gold(t('UI_FUNCTION_30'), score);
    this.rankLab.text = gold(t('UI_FUNCTION_31'), rank ? t('GUILD_114', rank) : t('UI_STANDARD_65'));
    const row =
      score > 0 &&
      DataCfg.darkRankRewards.find(({ ranking: [first = 0, last = first] }) => rank >= first && rank <= last);
    // With a matching row the reward icons follow the label; without one, words take their place
    // and the preview gets an empty list.
    this.previewLab.text = gold(t('UI_FUNCTION_32'), row ? '' : t('GUILD_112'));
    this.preview.setData(
      row ? row.rewardType.map((type, i) => ({ type, num: row.rewardNum[i]!, canPreview: true })) : [],
    );
    this.leftLab.text = t('UI_FUNCTION_34', dark.fCnt);
    // Both conditions must hold: at least one left in fCnt, and a score that reaches darknessKill.
    this.clearBtn.active = dark.fCnt >= 1 && score >= DataCfg.constConfig.darknessKill;
    this.updateSkill();
    if (!this.troop.isEdited) this.troop.restore();
  }

  private updateCoins(): void {
    this.coins.data = { type: ResourceType.DarknessCoin, num: 0 };
  }

  private updateSkill(): void {
    this.skill.showSkill(GameData.DarkData.dark.skill, 'loop_1');
  }

  // The lineup.

  /** The troop takes the record's place above the player's heroes, so that nothing covers its substitutes. */
  private edit(isEdited: boolean): void {
    // Sets the flag and the resting place together, without motion. onOpen needs just that; slide
    // adds the movement.
    this.troop.isEdited = isEdited;
    this.troop.getComponent(Widget)!.top = isEdited ? EDITED_TOP : TROOP_TOP;
  }

  /** The record comes from above, the troop out of the gate, the ways on from below. */
  private enter(): void {
    arrive(this.record, ABOVE, 0.3);
    grow(this.troop.node, 0.3, { delay: 0.1 });
    arrive(this.mainPanel, BELOW, 0.3, { delay: 0.2 });
    // Hidden ways are filtered out first, so they take no turn in the sequence.
    inTurn(
      this.ways.children.filter(({ active }) => active),
      0.05,
      (way, delay) => grow(way, 0.2, { delay }),
      0.3,
    );
    grow(this.back, 0.2, { delay: 0.4 });
  }

  /** The panels change places. */
  private slide(isEdited: boolean): void {
    this.edit(isEdited);
    const way = TROOP_TOP - EDITED_TOP;
    // The troop already belongs to its new place, so the offset leads back to the old one.
    // Entering the editor it starts 204 lower and rises; leaving, it starts 204 higher and sinks.
    arrive(this.troop.node, { y: isEdited ? -way : way }, 0.3, { ease: 'sineOut' });
    swap(this.back);
    if (isEdited) {
      depart(this.record, ABOVE, 0.2);
      depart(this.mainPanel, BELOW, 0.2);
    } else {
      this.setup.hide();
      // On the way back both panels wait 0.2 seconds, while the troop moves at once.
      arrive(this.record, ABOVE, 0.3, { delay: 0.2, ease: 'sineOut' });
      arrive(this.mainPanel, BELOW, 0.3, { delay: 0.2, ease: 'sineOut' });
    }
  }

  private showPicker(): void {
    const { heroes, open } = this.troop;
    // Only the open places are handed over: with 7 open, the picker gets the first seven entries
    // of the list.
    this.setup.show({ heroes: GameData.HeroData.heroes, troop: { 1: heroes.slice(0, open) }, small: 1 });
  }

  /** With `goesOn` the saved troop goes straight on to the battle. */
  private showTeam(goesOn: boolean): void {
    // A second call while editing would replay the slide and replace the purpose of the start
    // button, so it is ignored.
    if (this.troop.isEdited) return;
    this.slide(true);
    dressButton(this.setup.btnStartFight, goesOn ? 'primary' : 'confirm', t(goesOn ? 'UI_FUNCTION_33' : 'JJC_INFO_46'));
    // Set anew on each entry, so the button follows the goesOn of this call and not that of an
    // earlier one.
    this.setup.onStart = () => this.save(goesOn);
    this.setup.onReset = () => this.reset();
    this.showPicker();
  }

  private reset(): void {
    Toast.show(t('UI_STANDARD_18'));
    // The picker is shown again after clearing, so that it gets the emptied lineup. This method
    // sends nothing; that is left to save.
    this.troop.clear();
    this.showPicker();
  }

  private save(goesOn: boolean): void {
    // A troop that is not full is turned away before any request, and the player stays in the
    // editor.
    if (!this.troop.isFull) {
      Toast.show(t('UI_FUNCTION_107'));
      return;
    }
    // troopOf cuts copies out of the list, so later taps do not alter what is being sent. The ids
    // 1 to 8, 0, 0 become row 1 with 1 to 5, row 2 with 6, 7, 8, 0, 0 and row 3 with five zeros.
    const troop = troopOf(this.troop.heroes);
    act(this, {
      post: ServerMsg.dark_troop_save,
      body: { troop },
      keep: () => {
        GameData.DarkData.dark.troop = troop;
      },
      then: () => {
        // Editing ends before the battle is asked for, so a battle that fails to start leaves the
        // player on the ordinary screen and not in the picker.
        this.slide(false);
        if (goesOn) startBattle(this);
        else Toast.show(t('JJC_INFO_23'));
      },
    });
  }

  // Ways on.

  onClickBtnStart(): void {
    this.showTeam(true);
  }

  onClickBtnSkill(): void {
    ViewManager._ins.showView(ViewType.DarkSkillView);
  }

  onClickBtnCommander(): void {
    ViewManager._ins.showView(ViewType.DarkCommanderView);
  }

  onClickBtnClear(): void {
    // The view is opened with the server's answer as its data, so it has to wait for it.
    act(this, {
      get: ServerMsg.dark_sweep_show,
      then: (data) => ViewManager._ins.showView(ViewType.DarkClearView, { data }),
    });
  }

  onClickBtnRank(): void {
    act(this, {
      post: ServerMsg.dark_rank,
      then: (data) => ViewManager._ins.showView(ViewType.DarkRankView, { data }),
    });
  }

  onClickBtnHelp(): void {
    ViewManager._ins.showView(ViewType.DarkHelpView);
  }

  override onClickClose(): void {
    // While editing, closing means giving up the changes: the troop is restored and the panels
    // return. Only a further close leaves the view.
    if (this.troop.isEdited) {
      this.troop.restore();
      this.slide(false);
    } else this.close();
  }
}

export default prefab(
  DarkView,
  <FullScreen
    title="UI_FUNCTION_29"
    background="images/windows/activity/dark/background"
    onClickHelp="onClickBtnHelp"
    backBind="back"
  >
    <CoinPill bind="coins" left={20} top={122} />
    <Sprite bindNode="record" picture="images/kit/panel_dark" width={690} height={190} top={186} centerX={0}>
      <RichText bind="bestLab" fontSize={27} x={-326} y={64} anchorX={0} />
      <RichText bind="rankLab" fontSize={27} x={-326} y={20} anchorX={0} />
      <RichText bind="previewLab" fontSize={27} x={-326} y={-50} anchorX={0} />
      <Layout
        direction="row"
        width={640}
        height={120}
        scale={0.62}
        x={96}
        y={-50}
        spacing={10}
        justify="start"
        with={<BaseContent bind="preview" item={CommonRewardItem} />}
      />
      <TextButton
        text="GUILD_71"
        kind="quiet"
        width={190}
        height={70}
        size={25}
        x={226}
        y={56}
        onClick="onClickBtnRank"
      />
    </Sprite>
    <DarkTroop bind="troop" top={TROOP_TOP} centerX={0} />
    <node bind="mainPanel" left={0} right={0} bottom={0} height={440}>
      <Layout bindNode="ways" direction="row" width={660} height={136} spacing={22} y={110}>
        <Way width={140} text="UI_FUNCTION_37" onClick="onClickBtnSkill">
          <Sprite picture="images/windows/activity/dark/skill/frame" width={100} height={100} y={16} />
          <DarkSkillIcon bind="skill" scale={0.7} y={16} />
        </Way>
        <Way
          width={140}
          text="UI_FUNCTION_35"
          picture="images/windows/activity/dark/quartermaster"
          onClick="onClickBtnCommander"
        />
        <Way
          width={140}
          bindNode="clearBtn"
          text="UI_FUNCTION_24"
          picture="images/windows/activity/dark/sweep"
          onClick="onClickBtnClear"
        />
      </Layout>
      <TextButton text="UI_FUNCTION_33" size={40} width={380} height={116} y={-40} onClick="onClickBtnStart" />
      <Heading bind="leftLab" font="text" size={24} y={-118} />
    </node>
    <TroopSetup bind="setup" />
  </FullScreen>,
);
