/*
 * Lets the player put together a troop that is kept for later fights, shows it as figures on a
 * field and sends it to the server. onOpen copies the given troop and hands the copy to
 * TroopSetup; on FIGHT_CHANGE_HERO, updateTroop brings the figures and the power in line with it.
 * Saving looks up the battle type in stores for the path, an optional check and an optional place
 * to keep the answer. The troop that was passed in isn't touched by the editing, so leaving
 * without saving drops the changes.
 */
import { BaseView } from '../../base/BaseView';
import { EventCenter } from '../../base/EventCenter';
import { dressButton } from '../../common/dressButton';
import { BackButton, Backdrop, Heading, TitlePlate } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { ScreenFit } from '../../common/ScreenFit';
import { tellLoadFailure } from '../../common/tellLoadFailure';
import { pictures } from '../../common/theme';
import { BATTLE_TYPE } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { HeroAnim } from '../../data/GameEnum';
import { type PostPath, ServerMsg } from '../../data/ServerMsg';
import type { Troop } from '../../data/state';
import { type Label, Layout, Node, prefab, Skeleton, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { features } from '../../manager/features';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import { arrive, grow } from '../../module/motion';
import { formatNum } from '../../module/tools/numbers';
import { type BattleMode, battleModes } from '../fight/battleTypes';
import { FightField } from '../fight/FightField';
import { TroopSetup } from '../fight/TroopSetup';
import { emptySeats, heroesOf, orStoryTroop } from '../fight/troop';

interface SaveData {
  battleType: BATTLE_TYPE.ARENA | BATTLE_TYPE.ARENA_CROSS | BATTLE_TYPE.GUILD_WAR | BATTLE_TYPE.GVG;
  defendTroop: Troop;
}

interface Store {
  path: PostPath;
  /** Where the answer's troop is kept, beyond what the merge does. */
  keep?: (troop: Troop) => void;
  /** Whether the troop may change now. */
  isOpen?: () => boolean;
}

/**
 * The Record type demands an entry for each battle type that SaveData allows, so a new type there
 * won't compile until it has a path here.
 */
const stores: Record<SaveData['battleType'], Store> = {
  [BATTLE_TYPE.ARENA]: {
    path: ServerMsg.arena_modify_troop,
    keep: (troop) => Object.assign(GameData.ArenaData, { defendTroop: troop }),
  },
  [BATTLE_TYPE.ARENA_CROSS]: { path: ServerMsg.ranking_modify_troop },
  [BATTLE_TYPE.GUILD_WAR]: {
    path: ServerMsg.guild_war_defend,
    keep: (troop) => Object.assign(GameData.GuildWarData, { defendTroop: troop }),
  },
  [BATTLE_TYPE.GVG]: { path: ServerMsg.gvg_defend, isOpen: () => features.canChangeGVGTroop() },
};

const SEAT = 120;
/**
 * Centres five seats on 0: seat 0 stands at -240, seat 2 at 0 and seat 4 at 240.
 */
const placeOf = (seat: number) => SEAT * seat - 2 * SEAT;

/** Who reaches farther stands farther back. */
const byReach = (a: number, b: number) =>
  (DataProxy.getHeroCfgById(b)?.attackRange ?? 0) - (DataProxy.getHeroCfgById(a)?.attackRange ?? 0) || b - a;

/** Puts together a troop that others will fight, or that fights for the player while he is away. */
export class ArenaSaveView extends BaseView<SaveData> {
  title!: Label;
  field!: FightField;
  setup!: TroopSetup;
  powerLab!: Label;
  private troop: Troop = {};
  /**
   * Figures by hero id, so a hero who stays in the troop keeps his node and just moves. An entry
   * must go together with its node.
   */
  private readonly figures = new Map<number, Node>();

  protected override events() {
    return { [EventConst.FIGHT_CHANGE_HERO]: this.updateTroop };
  }

  override onOpen(): void {
    const { battleType, defendTroop } = this.data;
    // A deep copy, because the seats are edited in place and the original must stay as it is until
    // a save succeeds.
    this.troop = structuredClone(orStoryTroop(defendTroop ?? {}));
    // The rest of the class counts on seats under key 1; onClickReset, for one, fills them without
    // a check.
    if (!this.troop[1]?.length) this.troop[1] = emptySeats();
    setText(this.title, battleType === BATTLE_TYPE.ARENA_CROSS ? 'UI_FUNCTION_39' : 'JJC_INFO_44');
    const mode: BattleMode = battleModes[battleType];
    this.field.setScenery(mode.background({}));
    dressButton(this.setup.btnStartFight, 'confirm', t('JJC_INFO_46'));
    // Both handlers are set before show, so the buttons work as soon as the setup appears.
    this.setup.onStart = () => this.onClickSave();
    this.setup.onReset = () => this.onClickReset();
    this.setup.show({ heroes: GameData.HeroData.heroes, troop: this.troop, small: 1 });
    this.updateTroop();
  }

  update(dt: number): void {
    this.field.step(dt);
  }

  /** The figures on the ground as the troop says now. */
  private updateTroop(): void {
    // Heroes without data are dropped here, which is why the power sum below may use them
    // unchecked. Sorting puts the longest range on seat 0, and equal ranges go by the higher id,
    // so the order doesn't waver between calls.
    const ids = heroesOf(this.troop, 1)
      .filter((id) => DataProxy.getHeroDataById(id))
      .sort(byReach);
    // Figures of heroes who left go first. Deleting from a Map while walking through it is allowed
    // and skips nothing.
    for (const [id, node] of this.figures) {
      if (ids.includes(id)) continue;
      node.destroy();
      this.figures.delete(id);
    }
    ids.forEach((id, seat) => {
      const node = this.figures.get(id);
      // A new hero gets a figure, a moved one slides over, and one whose place is unchanged is
      // left alone so that he doesn't twitch.
      if (!node) this.addFigure(id, seat);
      else if (node.x !== placeOf(seat)) {
        // The old offset is taken before x changes. A figure going from seat 2 to seat 1 is set to
        // -120 at once and gets a way of 120, which points back to where it stood.
        const way = node.x - placeOf(seat);
        node.x = placeOf(seat);
        arrive(node, { x: way }, 0.25, { ease: 'sineOut' });
      }
    });
    // An empty troop adds up to 0.
    const power = ids.reduce((sum, id) => sum + DataProxy.getHeroDataById(id)!.power, 0);
    this.powerLab.text = formatNum(power);
  }

  private addFigure(id: number, seat: number): void {
    const node = new Node('Figure');
    node.setPosition(placeOf(seat), 0);
    const figure = node.addComponent(Skeleton);
    // Set before path, so the handler is in place when loading begins.
    figure.onData = tellLoadFailure;
    figure.path = paths.getHeroSpine(DataProxy.getHeroCfgById(id)?.animation1 ?? '');
    figure.play(HeroAnim.Idle, true);
    this.field.camera.addChild(node);
    this.figures.set(id, node);
    node.scale = 0.62;
    grow(node, 0.25);
  }

  onClickReset(): void {
    Toast.show(t('UI_STANDARD_18'));
    // Emptied in place, so this.troop stays the object that TroopSetup was given; 0 marks a free
    // seat.
    this.troop[1]!.fill(0);
    // Clears the figures directly instead of waiting for a FIGHT_CHANGE_HERO; the event after it
    // announces the reset to others.
    this.updateTroop();
    EventCenter.dispatchEvent(EventConst.FIGHT_TROOP_RESET);
  }

  onClickSave(): void {
    const { path, keep, isOpen } = stores[this.data.battleType];
    // A store without isOpen may be saved at any time. The check runs at the tap and not on
    // opening, since the answer can change while the window is open.
    if (isOpen && !isOpen()) {
      Toast.show(t('ZCDB_WAIT_TIPS_3'));
      return;
    }
    act(this, {
      post: path,
      body: { troop: this.troop },
      // What is kept is the troop from the answer, not the local copy. If the answer has none, the
      // kept troop stays as it was, but the toast and the event still come.
      done: ({ defendTroop }) => {
        Toast.show(t('JJC_INFO_23'));
        if (defendTroop) keep?.(defendTroop);
        EventCenter.dispatchEvent(EventConst.ARENA_SAVE_VIEW_TROOP_SAVE, true);
      },
    });
  }

  /**
   * The event goes out on closing for all battle types, whether or not anything was saved.
   */
  override onClickClose(): void {
    super.onClickClose();
    EventCenter.dispatchEvent(EventConst.REFRESH_GUILDWAR_CHECK);
  }
}

export default prefab(
  ArenaSaveView,
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop />
    <FightField bind="field" centerX={0} bottom={0} />
    <node left={0} right={0} top={0} height={110} with={<ScreenFit />}>
      <TitlePlate bind="title" width={420} top={14} />
    </node>
    <Sprite picture={pictures.pill} width={230} height={60} top={130} centerX={0} with={<ScreenFit />}>
      <Layout direction="row" width={210} height={50} spacing={8}>
        <Sprite picture="images/kit/power" width={44} height={44} />
        <Heading bind="powerLab" size={30} />
      </Layout>
    </Sprite>
    <TroopSetup bind="setup" />
    <node left={0} right={0} bottom={0} height={120} with={<ScreenFit />}>
      <BackButton />
    </node>
  </node>,
);
