import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { Heading, IconButton, TextButton, TitlePlate } from '../../../common/kit';
import { ScreenFit } from '../../../common/ScreenFit';
import { pictures } from '../../../common/theme';
import { BATTLE_TYPE } from '../../../data/Const';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { HeroAnim, ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import {
  type Label,
  Layout,
  type Node,
  type Point,
  prefab,
  RichText,
  Skeleton,
  Sprite,
  TouchStop,
  Tween,
  tween,
  Widget,
} from '../../../engine';
import { act } from '../../../manager/act';
import { Http } from '../../../manager/network/Http';
import { leaveHub, returnToHub } from '../../../manager/openers';
import { Refetch } from '../../../manager/Refetch';
import { playClickSound } from '../../../manager/SoundManager';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { formatNum } from '../../../module/tools/numbers';
import { skillIcon } from '../../fight/horde/HordeHud';
import { TroopSetup } from '../../fight/TroopSetup';
import { orStoryTroop } from '../../fight/troop';
import { DarkTroopHeroItem, type TroopSlot } from './DarkTroopHeroItem';
import { loadMonsters } from './monsters';
import { listOf, openSlots, ROW, troopOf } from './troop';

const HIDDEN = -700;
/** The finger holds a hero by the middle. */
const GRIP = 60;

/** The player's record, in one line each. */
const gold = (text: string, value: string | number) =>
  `<outline color=#2a1f3d width=2><b>${text} <color=#F1BF4F>${value}</c></b></outline>`;

/** The gate from which the night comes: the troop for it, and everything that strengthens it. */
export class DarkView extends BaseView {
  coins!: CoinPill;
  bestLab!: RichText;
  rankLab!: RichText;
  previewLab!: RichText;
  preview!: BaseContent;
  mainPanel!: Node;
  leftLab!: Label;
  clearBtn!: Node;
  skillSpr!: Sprite;
  strip!: BaseContent<TroopSlot>;
  dragArea!: Node;
  /** The hero under the finger. */
  carried!: Skeleton;
  powerLab!: Label;
  setup!: TroopSetup;
  private _listHeros: number[] = [];
  private _isShowTeam = false;
  /** A saved troop goes straight on to the battle. */
  private _isClickStart = false;
  private readonly refetch = new Refetch(() => EventCenter.dispatchEvent(EventConst.UPDATE_DARK_DATA));
  private dragged = -1;

  protected override events() {
    return {
      [EventConst.UPDATE_RESOURCE]: this.updateCoins,
      [EventConst.FIGHT_CHANGE_HERO]: this.changeHero,
      [EventConst.UPDATE_DARK_VIEW]: this.updateMain,
      [EventConst.UPDATE_DARK_SKILL]: this.updateSkill,
      [EventConst.UPDATE_DARK_COMMANDER]: this.updateList,
      [EventConst.UPDATE_DARK_DATA]: this.updateData,
    };
  }

  onLoad(): void {
    this.dragArea.on('touchstart', this.dragStart, this);
    this.dragArea.on('touchmove', this.drag, this);
    for (const end of ['touchend', 'touchcancel']) this.dragArea.on(end, this.dragEnd, this);
  }

  override onOpen(): void {
    leaveHub();
    this.setup.node.active = false;
    this._isShowTeam = false;
    this.mainPanel.active = true;
    this.updateMain();
    this.unschedule(this.checkValid);
    this.schedule(this.checkValid, 1);
  }

  override onClose(): void {
    this.unschedule(this.checkValid);
    returnToHub();
  }

  private get open(): number {
    return openSlots(GameData.DarkData.dark.lHero);
  }

  private checkValid(): void {
    this.refetch.tick(GameData.DarkData.valid);
  }

  private updateData(): void {
    act(this, {
      post: ServerMsg.dark_show,
      raw: true,
      done: (answer) => {
        GameData.DarkData = answer;
        EventCenter.dispatchEvent(EventConst.UPDATE_DARK_VIEW);
      },
    });
  }

  private updateMain(): void {
    const { dark, score, rank } = GameData.DarkData;
    this.updateCoins();
    this.bestLab.text = gold(t('UI_FUNCTION_30'), score);
    this.rankLab.text = gold(t('UI_FUNCTION_31'), rank ? t('GUILD_114', rank) : t('UI_STANDARD_65'));
    const row =
      score > 0 &&
      DataCfg.darkRankRewards.find(({ ranking: [first = 0, last = first] }) => rank >= first && rank <= last);
    this.previewLab.text = gold(t('UI_FUNCTION_32'), row ? '' : t('GUILD_112'));
    this.preview.setData(
      row ? row.rewardType.map((type, i) => ({ type, num: row.rewardNum[i]!, canPreview: true })) : [],
    );
    this.leftLab.text = t('UI_FUNCTION_34', dark.fCnt);
    this.clearBtn.active = dark.fCnt >= 1 && score >= DataCfg.constConfig.darknessKill;
    this.updateSkill();
    if (!this._isShowTeam) this.updateList();
  }

  private updateCoins(): void {
    this.coins.data = { type: ResourceType.DarknessCoin, num: 0 };
  }

  private updateSkill(): void {
    this.skillSpr.picture = skillIcon(GameData.DarkData.dark.skill);
  }

  /** As it was saved. */
  private updateList(): void {
    this._listHeros = listOf(orStoryTroop(GameData.DarkData.dark.troop), this.open);
    this.updateStrip();
  }

  private updateStrip(): void {
    const { open } = this;
    this.strip.setData(this._listHeros.map((id, i) => ({ id, isOpen: i < open, changeNum: Math.max(0, i + 1 - ROW) })));
    const power = this._listHeros.reduce((sum, id) => sum + (DataProxy.getHeroDataById(id)?.power ?? 0), 0);
    this.powerLab.text = formatNum(power);
  }

  // The troop.

  private showPicker(): void {
    this.setup.show({ heroes: GameData.HeroData.heroes, troop: { 1: this._listHeros.slice(0, this.open) }, small: 1 });
  }

  private showTeam(isStart: boolean): void {
    if (this._isShowTeam) return;
    this._isShowTeam = true;
    this._isClickStart = isStart;
    this.mainPanel.active = false;
    setText(this.setup.startLabel, isStart ? 'UI_FUNCTION_33' : 'JJC_INFO_46');
    this.setup.onStart = () => this.onClickBtnSave();
    this.setup.onReset = () => this.onClickBtnReset();
    this.showPicker();
  }

  private hideTeam(): void {
    this._isShowTeam = false;
    this._isClickStart = false;
    this.setup.hide();
    this.mainPanel.active = true;
    const edge = this.mainPanel.getComponent(Widget)!;
    Tween.stopOf(edge);
    edge.bottom = HIDDEN;
    tween(edge).delay(0.2).to(0.3, { bottom: 0 }, 'sineOut').start();
  }

  private changeHero({ uuid }: { uuid: number }): void {
    if (!uuid) return;
    const place = this._listHeros.indexOf(uuid);
    if (place >= 0) this._listHeros[place] = 0;
    else {
      const free = this._listHeros.findIndex((id, i) => !id && i < this.open);
      if (free < 0) return;
      this._listHeros[free] = uuid;
    }
    this.updateStrip();
  }

  private onClickBtnReset(): void {
    Toast.show(t('UI_STANDARD_18'));
    this._listHeros.fill(0);
    this.updateStrip();
    this.showPicker();
    ComButton.setLock(false);
  }

  /** The slot under a point of the world; -1 for none. */
  private slotAt(point: Point): number {
    return this.strip._items.findIndex(({ node }) => {
      const { x, y } = node.toLocal(point);
      return Math.abs(x) < node.width / 2 && Math.abs(y) < node.height / 2;
    });
  }

  /** A hero can be dragged to another slot; a tap opens the lineup. */
  private dragStart({ at: point }: { at: Point }): void {
    this.dragged = this._isShowTeam ? this.slotAt(point) : -1;
    const item = this.strip._items[this.dragged] as DarkTroopHeroItem | undefined;
    if (!item || !this._listHeros[this.dragged]) {
      this.dragged = -1;
      return;
    }
    item.figure.node.active = false;
    this.carried.path = item.figure.path;
    this.carried.play(HeroAnim.Idle, true);
    this.carried.node.active = true;
    this.drag({ at: point });
  }

  private drag({ at: point }: { at: Point }): void {
    const { x, y } = this.dragArea.toLocal(point);
    this.carried.node.setPosition(x, y - GRIP);
  }

  private dragEnd({ at: point }: { at: Point }): void {
    const from = this.dragged;
    this.dragged = -1;
    this.carried.node.active = false;
    for (const item of this.strip._items as DarkTroopHeroItem[]) item.figure.node.active = true;
    const to = this.slotAt(point);
    if (!this._isShowTeam) {
      if (to >= 0 && to < this.open) {
        playClickSound();
        this.showTeam(false);
      }
      return;
    }
    if (from < 0 || to < 0 || to >= this.open || to === from) return;
    const list = this._listHeros;
    [list[from], list[to]] = [list[to]!, list[from]!];
    this.updateStrip();
  }

  private onClickBtnSave(): void {
    playClickSound();
    const { open, _listHeros: list, _isClickStart: goesOn } = this;
    if (list.filter((id) => id > 0).length < open) {
      Toast.show(t('UI_FUNCTION_107'));
      ComButton.setLock(false);
      return;
    }
    const troop = troopOf(list);
    act(this, {
      post: ServerMsg.dark_troop_save,
      body: { troop },
      done: () => {
        GameData.DarkData.dark.troop = troop;
      },
      then: () => {
        this.hideTeam();
        if (goesOn) this.chooseStart();
        else Toast.show(t('JJC_INFO_23'));
      },
    });
  }

  // The battle.

  private chooseStart(): void {
    const wave = DataProxy.getDarkKillRewards(GameData.DarkData.dark.mKill)?.jumpKill ?? 1;
    if (wave <= 1) {
      this.startFight(1);
      return;
    }
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: {
        des: t('UI_FUNCTION_137', wave),
        showCloseBtn: true,
        closeLab: t('UI_FUNCTION_140'),
        callback: () => this.startFight(wave),
        closeCallFunc: () => this.startFight(1),
      },
    });
  }

  private startFight(jumpKill: number): void {
    const release = ViewManager._ins.clickMask.take(this);
    Http._ins.getReq(
      ServerMsg.dark_fight_show,
      '',
      ({ equips: airDrop, battleId, url }) => {
        release();
        loadMonsters(url).then(
          (monster) =>
            ViewManager._ins.showView(ViewType.FightView, {
              data: { battleType: BATTLE_TYPE.DARK_DOOR, airDrop, monster, battleId, jumpKill },
            }),
          () => Toast.show(t('client_err_tip2')),
        );
      },
      release,
    );
  }

  // Ways on.

  onClickBtnStart(): void {
    playClickSound();
    this.showTeam(true);
  }

  onClickBtnSkill(): void {
    playClickSound();
    ViewManager._ins.showView(ViewType.DarkSkillView);
  }

  onClickBtnCommander(): void {
    playClickSound();
    ViewManager._ins.showView(ViewType.DarkCommanderView);
  }

  onClickBtnClear(): void {
    playClickSound();
    act(this, {
      get: ServerMsg.dark_sweep_show,
      raw: true,
      then: (data) => ViewManager._ins.showView(ViewType.DarkClearView, { data }),
    });
  }

  onClickBtnRank(): void {
    playClickSound();
    act(this, {
      post: ServerMsg.dark_rank,
      raw: true,
      then: (data) => ViewManager._ins.showView(ViewType.DarkRankView, { data }),
    });
  }

  onClickBtnHelp(): void {
    playClickSound();
    ViewManager._ins.showView(ViewType.DarkHelpView);
  }

  override onClickClose(): void {
    playClickSound();
    if (this._isShowTeam) {
      this.updateList();
      this.hideTeam();
    } else this.close();
  }
}

interface EntryProps {
  bindNode?: string;
  onClick: string;
  text: string;
  picture?: string;
  children?: any;
}

const Entry = ({ text, picture, children, ...button }: EntryProps) => (
  <ComButton width={130} height={132} {...button}>
    {picture ? <Sprite picture={picture} width={88} height={88} y={16} /> : children}
    <Heading text={text} size={21} width={136} height={32} y={-46} />
  </ComButton>
);

export default prefab(
  DarkView,
  <node left={0} right={0} top={0} bottom={0}>
    <Sprite
      picture="images/windows/activity/dark/background"
      left={0}
      right={0}
      top={0}
      bottom={0}
      with={<TouchStop />}
    />
    <node left={0} right={0} top={0} height={110} with={<ScreenFit />}>
      <TitlePlate text="UI_FUNCTION_29" width={420} top={14} />
      <IconButton picture={pictures.help} onClick="onClickBtnHelp" right={16} top={16} />
    </node>
    <CoinPill bind="coins" left={20} top={122} />
    <Sprite picture="images/kit/panel_dark" width={690} height={216} top={196} centerX={0}>
      <RichText bind="bestLab" fontSize={27} x={-326} y={72} anchorX={0} />
      <RichText bind="rankLab" fontSize={27} x={-326} y={22} anchorX={0} />
      <RichText bind="previewLab" fontSize={27} x={-326} y={-56} anchorX={0} />
      <Layout
        direction="row"
        width={640}
        height={120}
        scale={0.62}
        x={96}
        y={-56}
        spacing={10}
        justify="start"
        with={<BaseContent bind="preview" item={CommonRewardItem} />}
      />
      <TextButton
        text="GUILD_71"
        kind="neutral"
        width={190}
        height={70}
        size={25}
        x={226}
        y={56}
        onClick="onClickBtnRank"
      />
    </Sprite>
    <Sprite picture="images/kit/panel_dark" width={720} height={430} top={430} centerX={0}>
      <Layout
        direction="grid"
        width={704}
        height={350}
        spacing={4}
        lineSpacing={8}
        y={-26}
        with={[<BaseContent bind="strip" item={DarkTroopHeroItem} />]}
      />
      <Sprite picture="images/kit/power" width={42} height={42} x={-56} y={182} />
      <Heading bind="powerLab" size={30} x={16} y={182} />
      <node bind="dragArea" width={704} height={350} y={-26}>
        <Skeleton bind="carried" scale={0.42} active={false} />
      </node>
    </Sprite>
    <node bind="mainPanel" left={0} right={0} bottom={0} height={440}>
      <Layout direction="row" width={660} height={136} spacing={22} y={110}>
        <Entry text="UI_FUNCTION_37" onClick="onClickBtnSkill">
          <Sprite picture="images/windows/activity/dark/skill/frame" width={100} height={100} y={16} />
          <Sprite bind="skillSpr" width={76} height={76} y={16} />
        </Entry>
        <Entry
          text="UI_FUNCTION_35"
          picture="images/windows/activity/dark/quartermaster"
          onClick="onClickBtnCommander"
        />
        <Entry
          bindNode="clearBtn"
          text="UI_FUNCTION_24"
          picture="images/windows/activity/dark/sweep"
          onClick="onClickBtnClear"
        />
      </Layout>
      <TextButton
        text="UI_FUNCTION_33"
        kind="danger"
        size={40}
        width={380}
        height={116}
        y={-40}
        onClick="onClickBtnStart"
      />
      <Heading bind="leftLab" font="text" size={24} y={-118} />
    </node>
    <TroopSetup bind="setup" />
    <IconButton picture={pictures.back} onClick="onClickClose" left={16} bottom={26} width={88} height={88} />
  </node>,
);
