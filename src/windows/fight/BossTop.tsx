/*
 * Shows the progress of a boss battle: a bar of damage towards the next reward, the rage, a clock
 * and a help panel that opens on a tap. `open` has to come first, since it stores the battle type
 * and the claimed chests that later `show` calls read. `show` then turns the damage into bar,
 * label and chest count and tells whether the count rose, which a caller can answer with
 * `dropBox`. The clock stays hidden until `showTime` brings a first value.
 */
import { around } from '../../battle/view/Particles';
import { Gauge, Heading, Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { ScreenFit } from '../../common/ScreenFit';
import { pictures } from '../../common/theme';
import { BATTLE_TYPE } from '../../data/Const';
import { DataProxy } from '../../data/DataProxy';
import { GameData } from '../../data/GameData';
import { Component, type Label, Node, type Point, type ProgressBar, prefab, Sprite, tween } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';
import { setText } from '../../module/i18n/LocalizedLabel';
import { formatNum } from '../../module/tools/numbers';
import { bossProgress, newBoxes, tiersOf } from './bossDamage';

/** Where the help begins, below the rage that it speaks of. */
const HELP_TOP = -78;

/** Damage done to a boss on the way to the next reward, the boss's rage and the clock. */
export class BossTop extends Component {
  damage!: Label;
  bar!: ProgressBar;
  box!: Sprite;
  boxNumber!: Label;
  rage!: Label;
  clock!: Node;
  timeLab!: Label;
  help!: Node;
  helpHead!: Node;
  helpIcon!: Sprite;
  helpText!: Label;
  private type = BATTLE_TYPE.GUILD_BOSS;
  private got: Readonly<Record<string, unknown>> = {};
  /**
   * The count from the latest `show`, kept so that the next call can tell whether it rose.
   */
  private boxes = 0;

  /** `got` are the chests that the player has claimed before. */
  open(type: BATTLE_TYPE, got: Readonly<Record<string, unknown>>): void {
    this.type = type;
    this.got = got;
    this.boxes = 0;
    this.help.active = false;
    this.clock.active = false;
    this.explain(type === BATTLE_TYPE.GUILD_BOSS);
    // Comes last, because `show` reads the type and the claimed chests set above. It puts bar,
    // rage and chest picture back to a battle without damage.
    this.show(0, 0);
  }

  /** The guild's beasts have a page of their own; about other bosses there is only a line to say. */
  private explain(isGuild: boolean): void {
    setText(this.helpText, isGuild ? 'SKILL_MS_601_4' : 'LK_YXTZ_30');
    this.helpHead.active = isGuild;
    this.help.height = isGuild ? 276 : 110;
    // The panel is placed by its middle, so half its height comes off to hold the top edge at -78:
    // a height of 276 gives y = -216, a height of 110 gives -133.
    this.help.y = HELP_TOP - this.help.height / 2;
    const { node } = this.helpText;
    node.height = isGuild ? 144 : 80;
    node.y = isGuild ? -42 : 0;
    // If the boss's row or its icon list is missing, `icon` is undefined and the picture stays as
    // it was.
    const [icon] = DataProxy.getGuildBossCfg(GameData.GuildData.guildHuntingInfo?.bossSort)?.skillIcon ?? [];
    if (isGuild && icon) this.helpIcon.picture = `images/windows/guild/guildTrialsUI/${icon}`;
  }

  /** Chests earned in this battle. */
  get boxCount(): number {
    return this.boxes;
  }

  /** Tells whether the damage has just earned another chest. */
  show(damage: number, rage: number): boolean {
    const tiers = tiersOf(this.type);
    const { share, label, nextLevel } = bossProgress(tiers, damage);
    this.damage.text = label;
    this.bar.progress = share;
    this.rage.text = rage;
    const isGuild = this.type === BATTLE_TYPE.GUILD_BOSS;
    this.box.picture = isGuild ? 'images/windows/fight/box' : paths.getLKBossBoxImage(nextLevel);
    this.boxNumber.node.active = isGuild;
    // Chests are counted for the guild's boss only. For other types the count stays 0, so `show`
    // returns false and the picture follows the next level instead.
    const boxes = isGuild ? newBoxes(tiers, damage, this.got) : 0;
    // Has to be compared before the field is overwritten. Two chests earned by one blow still give
    // a single true.
    const isMore = boxes > this.boxes;
    this.boxes = boxes;
    this.boxNumber.text = `X${boxes}`;
    return isMore;
  }

  /** A chest springs out of the boss and flies to the others. */
  dropBox(boss: Point): void {
    // The chest becomes a child of this node, so the boss's place is first converted to this
    // node's coordinates.
    const { x, y } = this.node.toLocal(boss);
    const node = new Node('BoxDrop');
    node.addComponent(Sprite).picture = 'images/windows/fight/box';
    node.setSize(88, 88);
    node.setPosition(x + around(0, 100), y + around(100, 50));
    node.scale = 0.6;
    node.opacity = 0;
    this.node.addChild(node);
    // Fading in is a tween of its own, so that it overlaps the start of the movement below; both
    // wait the same 0.1 seconds.
    tween(node).delay(0.1).to(0.1, { opacity: 255 }).start();
    // The chest drops by 100, rests, then shrinks into the chest beside the bar: 0.1 + 0.3 + 0.2 +
    // 0.3 = 0.9 seconds in all. The node destroys itself at the end, as nobody else keeps hold of
    // it.
    tween(node)
      .delay(0.1)
      .by(0.3, { y: -100 }, 'sineOut')
      .delay(0.2)
      .to(0.3, { x: this.box.node.x, y: this.box.node.y, scale: 0.22 }, 'sineOut')
      .call(() => node.destroy())
      .start();
  }

  showTime(seconds: number): void {
    this.clock.active = true;
    // Rounding up keeps a 1 on the clock until the time is really over: 0.4 seconds show as 1, and
    // anything below zero as 0.
    this.timeLab.text = formatNum(Math.max(0, Math.ceil(seconds)));
  }

  /**
   * Both the rage button and the help panel call this, so a tap on the open panel closes it.
   */
  onClickBossHelp(): void {
    this.help.active = !this.help.active;
  }
}

export default prefab(
  BossTop,
  <node left={0} right={0} top={16} height={150} with={<ScreenFit />}>
    <Sprite bindNode="clock" picture="images/windows/fight/clock" width={104} height={104} x={-300} y={10}>
      <Heading bind="timeLab" size={36} width={84} height={48} />
    </Sprite>
    <Heading text="GUILD_127" size={24} y={50} width={380} height={32} />
    <Gauge bind="bar" width={400} height={42} y={8} tint={0xff8b3d} />
    <Heading bind="damage" size={24} y={9} width={380} height={34} />
    <Sprite bind="box" width={88} height={88} x={262} y={14}>
      <Heading bind="boxNumber" size={26} x={30} y={-30} />
    </Sprite>
    <ComButton
      width={132}
      height={50}
      y={-46}
      pressScale={1}
      onClick="onClickBossHelp"
      with={<Sprite picture={pictures.pill} />}
    >
      <Sprite picture="images/windows/fight/rage" width={44} height={44} x={-30} />
      <Heading bind="rage" size={28} x={20} />
    </ComButton>
    <ComButton bindNode="help" width={540} height={276} pressScale={1} onClick="onClickBossHelp" active={false}>
      <Panel kind="dialog" left={0} right={0} top={0} bottom={0} />
      <node bind="helpHead" y={80}>
        <Sprite bind="helpIcon" width={64} height={64} x={-204} />
        <Words text="SKILL_MC_601_4" font="title" size={30} width={380} height={44} x={26} align="left" />
      </node>
      <Words bind="helpText" size={23} width={480} height={144} fit="shrinkWrap" />
    </ComButton>
  </node>,
);
