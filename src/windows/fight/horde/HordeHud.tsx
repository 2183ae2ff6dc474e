/*
 * Shows the state of a horde battle around the field and passes the player's taps on to it.
 * Opening builds a fresh Horde, record sender and frame guard; from then on step moves the battle
 * forward, sends the record, redraws the numbers and advances crates, tips and help. The Horde
 * answers through the HordeScreen methods, which start falling crates, bench changes, captions and
 * cries. Equipment works in the battle before it is seen here, so the slots are drawn from a list
 * of their own that catches up when a piece lands. Open has to come before start, step and others.
 */
import { EventCenter } from '../../../base/EventCenter';
import type { BaseHero } from '../../../battle/BaseHero';
import type { BattleManager } from '../../../battle/BattleManager';
import type { Others } from '../../../battle/needs';
import type { HeroDieEvent } from '../../../battle/types';
import { Gauge, Heading, Panel } from '../../../common/kit';
import { onPaper } from '../../../common/onPaper';
import { paths } from '../../../common/picturePaths';
import { ScreenFit } from '../../../common/ScreenFit';
import { colors, pictures } from '../../../common/theme';
import { qualityColor } from '../../../data/Const';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import type { HordeData } from '../../../data/records';
import {
  Component,
  instantiate,
  type Label,
  Layout,
  type Node,
  type ProgressBar,
  prefab,
  RichText,
  Skeleton,
  Sprite,
  setGrey,
  stage,
  Tween,
  tween,
} from '../../../engine';
import { SoundManager } from '../../../manager/SoundManager';
import { ComButton } from '../../../module/exBtn/ComButton';
import { i18n, t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import type { RowText } from '../../../module/i18n/TextKey';
import { grow, pop } from '../../../module/motion';
import { DarkSkillIcon } from './DarkSkillIcon';
import { FrameGuard } from './FrameGuard';
import { Horde, type HordeScreen } from './Horde';
import { RecordSlices } from './RecordSlices';

/**
 * Slots and bench places are made by the prefab in this number, and their order among the children
 * is their index.
 */
const SLOTS = 5;
const BENCH = 5;
/**
 * A crate that nobody taps lands and opens by itself after this long.
 */
const FALL_SECONDS = 4;
/**
 * How long one caption stays before the next in the queue takes over.
 */
const TIP_SECONDS = 0.95;
/** The help on a piece goes by itself; the battle doesn't wait for readers. */
const HELP_SECONDS = 5;
/** How a crate opens: its piece comes out of it, and flies once it was seen. */
const OPENING = { lid: 0.3, rise: 0.35, height: 74, seconds: 1 };
const art = 'images/windows/activity/dark';

/**
 * What the battle's owner hands over on opening; the callbacks go back to it.
 */
interface HordeBattle {
  battle: BattleManager;
  data: HordeData & { battleId: string };
  onEnd: () => void;
  onNewcomer: (fighter: BaseHero) => void;
  /** The player has fired his own skill; the field shows it. */
  onCast: (animation: string) => void;
  /** The device cannot keep up. */
  onTooSlow: () => void;
}

/** A piece of equipment on its way down. */
class Crate extends Component {
  box!: Skeleton;
  icon!: Sprite;
  /**
   * Where the piece will land, as told by the horde; several crates on their way may share a slot.
   */
  slot = 0;
  /**
   * Seconds since it appeared, from which its height and sway are worked out.
   */
  fallen = 0;
  /**
   * Emptied once the crate opens, so further taps do nothing.
   */
  onTap: (() => void) | null = null;

  onClickCrate(): void {
    this.onTap?.();
  }
}
prefab(
  Crate,
  <ComButton width={130} height={170} onClick="onClickCrate" isLockRepeat={false}>
    <Skeleton bind="box" path="spine/windows/activity/dark/crate" loop="loop" />
    <Sprite bind="icon" width={64} height={64} y={-44} active={false} />
  </ComButton>,
);

/** What the player sees and does in the dark door's battle, around the field. */
export class HordeHud extends Component implements HordeScreen {
  killLab!: Label;
  timeLab!: Label;
  slots!: Node;
  bench!: Node;
  /** Crates on their way down, and what comes out of them. */
  sky!: Node;
  skillBtn!: Node;
  skill!: DarkSkillIcon;
  energyBar!: ProgressBar;
  energyLab!: Label;
  cryNode!: Node;
  cryLab!: Label;
  tip!: Node;
  /** Of a substitute's quality. */
  tipFrame!: Sprite;
  tipIcon!: Sprite;
  tipSkill!: DarkSkillIcon;
  tipLab!: Label;
  help!: Node;
  helpName!: Label;
  helpText!: RichText;
  /**
   * Stays set after closing, so the kills can still be read and a last redraw still finds it.
   */
  private horde: Horde | null = null;
  private slices: RecordSlices | null = null;
  private guard = new FrameGuard();
  private running: HordeBattle | null = null;
  /**
   * Only those still falling. A crate leaves the list when it opens, though its node lives on for
   * the animation.
   */
  private crates: Crate[] = [];
  /**
   * What the slots show, which may lag behind what the battle holds until the piece has flown in.
   */
  private shownEquips: number[] = [];
  /** Who or what has just acted; a skill of the player's own comes without a hero. */
  private tips: { skillId: number; heroId?: number; text: string }[] = [];
  private tipLeft = 0;
  /** Slot that the open help speaks of. */
  private helpOn = 0;
  private helpLeft = 0;

  get kills(): number {
    return this.horde?.kills ?? 0;
  }

  open(running: HordeBattle): void {
    // Stops the horde of an earlier battle and clears its crates before anything new is built.
    this.close();
    this.running = running;
    const { battle, data, onEnd } = running;
    const { dark } = GameData.DarkData;
    // Must come before the equipment is copied below: when waves are skipped, the Horde already
    // takes supplies while it is built.
    this.horde = new Horde(battle, data, dark, this, onEnd);
    this.slices = new RecordSlices(battle.battleData as never, data.battleId);
    this.guard = new FrameGuard();
    this.node.active = true;
    this.help.active = false;
    this.cryNode.active = false;
    this.tip.active = false;
    this.tips = [];
    // A copy, because the battle changes its own array as soon as a crate is dropped, long before
    // its piece reaches the slot.
    this.shownEquips = [...battle.darkCurAirdropArr];
    this.slots.children.forEach((slot, i) => {
      // With lEquip 2, slots 0 and 1 are open and the rest show the lock.
      slot.getChild('lock')!.active = dark.lEquip <= i;
    });
    this.drawSlots();
    this.drawBench();
    this.draw();
  }

  /** Also when the screen closes in the middle of a battle. */
  close(): void {
    // Before the first battle there is neither horde nor record, so closing then only tidies the
    // nodes.
    this.horde?.stop();
    this.slices?.close();
    this.sky.destroyAllChildren();
    this.crates = [];
    this.node.active = false;
  }

  /** Everybody who may come, and everything that the player and his newcomers may cast. */
  get others(): Others {
    // Taken from the saved troop rather than the horde's bench, which changes during the battle.
    // Empty places and ids without data drop out.
    const bench = (GameData.DarkData.dark.troop[2] ?? []).flatMap((id) => DataProxy.getHeroDataById(id) ?? []);
    // Reads the monsters of the current battle, so it can be asked only after open.
    const heroes = [...bench, ...this.running!.data.monster].map(({ uuid, s, q, atf }) => ({
      heroId: uuid,
      heroStar: s,
      heroQuality: q,
      heroArtiId: Number(atf?.u) || 0,
    }));
    return { heroes, skills: DataCfg.heroDarknessSkills };
  }

  start(): void {
    this.horde?.start();
  }

  end(): void {
    // No more monsters or substitutes come from here on; after that the record is sent a last
    // time.
    this.horde?.stop();
    this.slices?.send(true);
    this.help.active = false;
    this.sky.destroyAllChildren();
    this.crates = [];
  }

  herodie(death: HeroDieEvent): void {
    this.horde?.herodie(death);
  }

  /** Seconds of the battle. */
  step(dt: number): void {
    // Once the device is found too slow the owner is told and the rest of this step is left out,
    // so the battle doesn't move on.
    if (this.guard.isTooSlow(performance.now())) {
      this.running!.onTooSlow();
      return;
    }
    // This may end the battle and call the owner before the lines below run; they still work,
    // because the horde is kept.
    this.horde?.update(dt);
    this.slices?.send();
    this.draw();
    // Over a copy, since a crate that lands takes itself out of the list.
    for (const crate of [...this.crates]) this.fall(crate, dt);
    if (this.tipLeft > 0) {
      this.tipLeft -= dt;
      if (this.tipLeft <= 0) this.nextTip();
    }
    // The time runs only while the help is open, because the subtraction is skipped otherwise.
    if (this.help.active && (this.helpLeft -= dt) <= 0) this.help.active = false;
  }

  showTime(seconds: number): void {
    // Rounded up, so 0.2 seconds still reads 1, and a time that has run over reads 0.
    this.timeLab.text = Math.max(0, Math.ceil(seconds));
  }

  private draw(): void {
    // Needs the horde, so it must not be called before open has built one.
    const { energy } = this.horde!;
    this.killLab.text = this.kills;
    this.energyBar.progress = energy.current / energy.limit;
    this.energyLab.text = `${Math.floor(energy.current)}/${energy.limit}`;
    // Called on every step, yet the animation isn't restarted, since the icon ignores a name that
    // is already playing.
    this.skill.showSkill(GameData.DarkData.dark.skill, energy.isFull ? 'loop_2' : 'init_2');
  }

  private drawSlots(): void {
    this.slots.children.forEach((slot, i) => {
      const equip = this.shownEquips[i] ? DataProxy.getDarkAirEquipsById(this.shownEquips[i]) : undefined;
      // Colour 0 is the frame of an empty slot.
      slot.getComponent(Sprite)!.picture = `${art}/equip/ui_DE${equip?.equipColour ?? 0}`;
      const icon = slot.getChild('icon')!;
      icon.active = !!equip;
      if (equip) icon.getComponent(Sprite)!.picture = `${art}/equip/${equip.icon}`;
    });
    // The piece that the open help speaks of may just have been replaced.
    if (this.help.active) this.describe();
  }

  private drawBench(): void {
    const { bench, fallen } = this.horde!;
    this.bench.children.forEach((place, i) => {
      // A place holding 0 or lying beyond the bench has no hero and shows the lock.
      const hero = bench[i] ? DataProxy.getHeroDataById(bench[i]) : null;
      place.getComponent(Sprite)!.picture = hero ? paths.getHeroItemBg(hero.q) : `${art}/equip/ui_DE0`;
      place.getChild('icon')!.active = !!hero;
      place.getChild('lock')!.active = !hero;
      if (hero) place.getChild('icon')!.getComponent(Sprite)!.picture = paths.getHeroHeadIcon(hero.uuid);
      // Set for every place, also with false, because the heroes move along and a place may have
      // been grey before.
      setGrey(place, !!hero && fallen.has(hero.uuid));
    });
  }

  // What the horde tells.

  crate(equipId: number, slot: number): void {
    const crate = instantiate(Crate);
    crate.slot = slot;
    // Begins at the upper edge, up to 100 to either side of the middle.
    crate.node.setPosition((Math.random() - 0.5) * 200, stage.height / 2);
    crate.icon.picture = `${art}/equip/${DataProxy.getDarkAirEquipsById(equipId)?.icon ?? 1}`;
    crate.onTap = () => this.pickUp(crate);
    this.sky.addChild(crate.node);
    this.crates.push(crate);
  }

  private fall(crate: Crate, dt: number): void {
    crate.fallen += dt;
    const way = Math.min(1, crate.fallen / FALL_SECONDS);
    // From the upper edge to 20 below the middle: on a stage 1200 high it starts at 600, is at 290
    // after 2 seconds and lands at -20.
    crate.node.y = stage.height / 2 - way * (stage.height / 2 + 20);
    crate.node.angle = 5 * Math.sin(crate.fallen * 3);
    if (way >= 1) this.pickUp(crate);
  }

  /** It opens, and its piece flies to the slot. */
  private pickUp(crate: Crate): void {
    const place = this.crates.indexOf(crate);
    // Already opened, by a tap or by landing; without this the animation could run twice.
    if (place < 0) return;
    // Taken out at once, so that fall no longer moves the crate while it opens.
    this.crates.splice(place, 1);
    const { node, slot, icon, box } = crate;
    const held = this.running!.battle.darkCurAirdropArr;
    crate.onTap = null;
    node.angle = 0;
    box.play('show');
    const piece = icon.node;
    const { lid, rise, height, seconds } = OPENING;
    // The lid opens for 0.3 seconds, the piece rises until 0.65, and after a full second it sets
    // off for its slot.
    tween(node)
      .delay(lid)
      .call(() => {
        grow(piece, rise);
        tween(piece).by(rise, { y: height }, 'backOut').start();
      })
      .delay(seconds - lid)
      .call(() => {
        // Both ends are worked out in the sky's coordinates while the piece still hangs in the
        // crate; afterwards its place would be lost.
        const from = this.sky.toLocal(piece.toWorld({ x: 0, y: 0 }));
        const goal = this.sky.toLocal(this.slots.children[slot]!.toWorld({ x: 0, y: 0 }));
        // Moved out before the crate is destroyed, as it is a child of the crate and would go with
        // it.
        this.sky.addChild(piece);
        piece.setPosition(from.x, from.y);
        node.destroy();
        tween(piece)
          .along(0.6, [{ x: from.x, y: goal.y }, goal], 'sineIn')
          .call(() => {
            piece.destroy();
            // Read on landing, not when the crate fell: if a later crate has filled the same slot
            // meanwhile, the newer piece is shown and not overwritten by the older one.
            this.shownEquips[slot] = held[slot]!;
            this.drawSlots();
            pop(this.slots.children[slot]!, 0.1, { over: 1.2, back: 0.2 });
          })
          .start();
      })
      .start();
  }

  replaced(cur: number, replace: number): void {
    // The horde has already moved the bench when this is called, so listeners and the redraw find
    // the new order.
    EventCenter.dispatchEvent(EventConst.DARK_DOOR_REPLACE_HERO, { cur, replace });
    this.drawBench();
  }

  newcomer(fighter: BaseHero): void {
    this.running!.onNewcomer(fighter);
  }

  skillFired(skillId: number, heroId?: number): void {
    const row = DataProxy.getDarkSkillBaseCfgById(skillId);
    // A skill without a row has no name or sound, so nothing is shown for it.
    if (!row) return;
    if (row.skillSound) SoundManager._ins.playEffect(`audio/attack/${row.skillSound}`);
    // Only the player's own skill is cast on the field. The last two digits choose the animation:
    // 1203 gives cast_3.
    if (!heroId) this.running!.onCast(`cast_${skillId % 100}`);
    this.tips.push({ skillId, heroId, text: t(row.name) });
    // While a caption is showing, the new one waits its turn in the queue.
    if (this.tipLeft <= 0) this.nextTip();
  }

  private nextTip(): void {
    const next = this.tips.shift();
    this.tip.active = !!next;
    // Zero when the queue is empty, which lets the next skill show its caption at once.
    this.tipLeft = next ? TIP_SECONDS : 0;
    if (!next) return;
    const hero = next.heroId ? DataProxy.getHeroDataById(next.heroId) : null;
    this.tipFrame.node.active = !!hero;
    this.tipFrame.picture = hero ? paths.getHeroItemBg(hero.q) : '';
    // Portrait and skill icon share one place, so just one of them is switched on.
    this.tipIcon.node.active = !!next.heroId;
    this.tipSkill.node.active = !next.heroId;
    if (next.heroId) this.tipIcon.picture = paths.getHeroHeadIcon(next.heroId);
    else this.tipSkill.showSkill(next.skillId, 'loop_1');
    this.tipLab.text = next.text;
    // A slide that is still running would pull against the new one, which starts again from the
    // left outside the stage.
    Tween.stopOf(this.tip);
    this.tip.x = -stage.width;
    tween(this.tip).to(0.2, { x: 0 }, 'backOut').start();
  }

  cry(text: RowText): void {
    setText(this.cryLab, text);
    const { cryNode } = this;
    // Otherwise the end of an earlier cry would fade out and hide the new one too early.
    Tween.stopOf(cryNode);
    cryNode.active = true;
    cryNode.scale = 0;
    cryNode.opacity = 255;
    // A cry takes 2.2 seconds in all: 0.3 to grow, 1.6 to be read and 0.3 to fade.
    tween(cryNode)
      .to(0.3, { scale: 1 }, 'backOut')
      .delay(1.6)
      .to(0.3, { opacity: 0 })
      .call(() => (cryNode.active = false))
      .start();
  }

  // What the player does.

  onClickDarkSkill(): void {
    // A tap without full energy has no effect; the horde refuses it by itself.
    this.horde?.fire();
  }

  onClickDarkEquip(place: string): void {
    // The button passes its place as text.
    const slot = Number(place);
    // Compared before helpOn changes: a second tap on the same slot closes the help, while a tap
    // on another one moves it there with fresh time.
    const isOpen = this.help.active && this.helpOn === slot;
    this.helpOn = slot;
    this.helpLeft = HELP_SECONDS;
    // An empty slot has nothing to tell, so tapping it also closes help that was open for another.
    this.help.active = !isOpen && !!this.shownEquips[slot];
    if (this.help.active) this.describe();
  }

  private describe(): void {
    const equip = DataProxy.getDarkAirEquipsById(this.shownEquips[this.helpOn] ?? 0);
    if (!equip) return;
    setText(this.helpName, equip.name);
    // Turns a colour such as #ffffff into the number 0xffffff; a quality without a colour falls
    // back to white.
    this.helpName.node.color = Number.parseInt((qualityColor[equip.equipColour]?.[0] ?? '#ffffff').slice(1), 16);
    this.helpText.text = onPaper(i18n.t(equip.describe, equip.describeNum));
    // Puts the help at the height of its slot; both are measured from the middle of their parents,
    // so the heights add up.
    this.help.y = this.slots.y + this.slots.children[this.helpOn]!.y;
  }

  onClickDarkEquipClose(): void {
    this.help.active = false;
  }
}

/**
 * Numbers from 0, so that range(3) gives 0, 1, 2.
 */
const range = (count: number) => Array.from({ length: count }, (_, i) => i);

/**
 * Hidden until open is called. The names icon and lock are how the drawing methods find the parts
 * of a slot or bench place, so they must stay the same in both.
 */
export default prefab(
  HordeHud,
  <node left={0} right={0} top={0} bottom={0} active={false}>
    <Sprite picture={pictures.pill} width={230} height={68} top={24} left={24} with={<ScreenFit />}>
      <Sprite picture="images/windows/fight/skull" width={56} height={56} x={-74} />
      <Heading text="UI_FUNCTION_41" font="text" size={19} width={140} height={26} x={26} y={18} />
      <Heading bind="killLab" size={34} width={140} height={42} x={26} y={-10} />
    </Sprite>
    <Sprite picture="images/windows/fight/clock" width={104} height={104} top={12} centerX={0} with={<ScreenFit />}>
      <Heading bind="timeLab" size={34} width={84} height={48} />
    </Sprite>
    <Layout
      bindNode="slots"
      direction="column"
      width={76}
      height={420}
      spacing={8}
      left={14}
      top={346}
      with={<ScreenFit />}
    >
      {range(SLOTS).map((place) => (
        <ComButton
          width={74}
          height={74}
          parameter={String(place)}
          onClick="onClickDarkEquip"
          isLockRepeat={false}
          with={<Sprite picture={`${art}/equip/ui_DE0`} />}
        >
          <Sprite name="icon" width={58} height={58} />
          <node name="lock">
            <Sprite picture={pictures.lock} width={30} height={34} y={10} />
            <Heading text="LEADER_RANK_40" size={19} width={72} height={26} y={-20} />
          </node>
        </ComButton>
      ))}
    </Layout>
    <Heading text="UI_FUNCTION_43" font="text" size={22} width={200} height={32} left={14} bottom={290} align="left" />
    <Layout bindNode="bench" direction="row" width={420} height={72} spacing={8} left={14} bottom={216} justify="start">
      {range(BENCH).map(() => (
        <Sprite width={70} height={70}>
          <Sprite name="icon" width={62} height={62} />
          <Sprite name="lock" picture={pictures.lock} width={32} height={36} />
        </Sprite>
      ))}
    </Layout>
    <ComButton
      bindNode="skillBtn"
      width={150}
      height={150}
      right={22}
      bottom={244}
      onClick="onClickDarkSkill"
      isLockRepeat={false}
    >
      <Sprite picture={`${art}/skill/frame`} width={146} height={146} />
      <DarkSkillIcon bind="skill" />
      <Gauge bind="energyBar" width={150} height={26} y={-84} tint={0x4fb8ff}>
        <Heading bind="energyLab" font="text" size={18} width={140} height={24} />
      </Gauge>
    </ComButton>
    <node bind="sky" />
    <Sprite bindNode="cryNode" picture="images/kit/ribbon" width={620} height={96} y={330} active={false}>
      <Heading text="UI_FUNCTION_145" size={28} width={520} height={44} y={66} color={colors.gold} />
      <Heading bind="cryLab" size={34} width={520} height={56} y={4} />
    </Sprite>
    <Sprite bindNode="tip" picture={pictures.pill} width={420} height={88} y={230} active={false}>
      <Sprite bind="tipFrame" width={88} height={88} x={-158} />
      <Sprite bind="tipIcon" width={78} height={78} x={-158} />
      <DarkSkillIcon bind="tipSkill" scale={0.8} x={-158} />
      <Heading bind="tipLab" size={32} width={280} height={50} x={40} />
    </Sprite>
    <ComButton bindNode="help" width={520} height={130} x={0} active={false} onClick="onClickDarkEquipClose">
      <Panel kind="dialog" width={480} height={130} x={40}>
        <Heading bind="helpName" size={28} width={430} height={40} y={30} />
        <RichText bind="helpText" fontSize={23} maxWidth={430} align="center" color={colors.ink} y={-20} />
      </Panel>
    </ComButton>
  </node>,
);
