/*
 * Shows the statue's blessing levels, a row of ten stars and the button that raises the level.
 * Opening draws everything from GameData.StatueData. After a successful request the data already
 * holds the new level, so flyStars sets the list back by one level, sends the stars into the new
 * row, lets it fill, and finally redraws from the real data. These steps are timed by LANDING and
 * FILL_SECONDS, and opening the dialog or starting another flight cancels whatever the view still
 * has scheduled.
 */
import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { Dialog, Gauge, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { StatueBlessRow } from '../../data/tables';
import {
  type Label,
  type Node,
  type Point,
  type ProgressBar,
  prefab,
  RichText,
  Sprite,
  Tween,
  tween,
} from '../../engine';
import { act } from '../../manager/act';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { breathe, pop, settle } from '../../module/motion';
import { StaticFunc } from '../../module/tools/StaticFunc';
import { getBlessList } from './StatueCtl';

/**
 * Both the number of slots drawn and the stars that one level takes.
 */
const STARS = 10;
/**
 * Slot centres lie at (i - 4.5) × 56, from -252 to 252, so the row is centred.
 */
const STAR_GAP = 56;
/** From the start of the stars' flight until the row begins to fill. */
const LANDING = 25 / 60;
const FILL_SECONDS = 1.2;

/**
 * isReached is kept beside the row because, during the flight, it differs from what StatueData
 * says.
 */
interface Level {
  row: StatueBlessRow;
  isReached: boolean;
}

/** One level of the blessing. */
class StatueBlessItem extends BaseItem<Level> {
  back!: Sprite;
  icon!: Sprite;
  levelLab!: Label;
  desc!: Label;
  bar!: ProgressBar;
  mark!: Node;

  /**
   * May run while the row is still filling. The tween and the scheduled call are stopped first, or
   * they would go on to change the progress and look set here.
   */
  override onData(): void {
    const { row, isReached } = this.data;
    this.icon.picture = `images/windows/activity/sanctum/enterIcon/${row.attributeIcon}`;
    this.levelLab.text = t('DX__INFO_4', row.level);
    // Rounds away floating-point noise: 0.07 × 100 is 7.000000000000001, toFixed gives 7.000, and
    // Number makes it 7.
    this.desc.text = `${t(row.attributeDes, Number((row.attributeValue * 100).toFixed(3)))}%`;
    Tween.stopOf(this.bar);
    this.unscheduleAll();
    this.bar.progress = Number(isReached);
    this.look(isReached);
  }

  /**
   * Sets everything that tells a reached row apart except the bar, so that fill can change the
   * look while the bar is still moving.
   */
  private look(isReached: boolean): void {
    this.icon.node.opacity = isReached ? 255 : 128;
    this.desc.node.color = isReached ? colors.ink : colors.inkSoft;
    this.back.node.color = isReached ? 0xffe9a8 : 0xffffff;
    this.mark.active = isReached;
  }

  /** The stars have arrived. */
  fill(): void {
    this.bar.progress = 0;
    tween(this.bar).to(FILL_SECONDS, { progress: 1 }).start();
    this.scheduleOnce(() => {
      // Comes at 0.6 s, halfway through the bar's 1.2 s.
      this.look(true);
      pop(this.mark, 0.12, { from: 0, over: 1.4 });
    }, FILL_SECONDS / 2);
  }
}
prefab(
  StatueBlessItem,
  <node width={580} height={96}>
    <Sprite bind="back" picture={pictures.row} width={580} height={96} />
    <Sprite bind="icon" width={70} height={70} x={-236} />
    <Words bind="levelLab" size={22} color={colors.inkSoft} width={120} height={34} x={-130} y={14} />
    <Words bind="desc" font="title" size={27} width={270} height={42} x={74} y={14} align="left" />
    <Gauge bind="bar" width={390} height={18} x={14} y={-24} tint={0xffc94d} />
    <Sprite bindNode="mark" picture={pictures.checkMark} width={46} height={40} x={246} />
  </node>,
);

/** Every ten stars of all heroes together bless the statue once more. */
export class StatueBlessView extends BaseView {
  haveStar!: RichText;
  needStar!: RichText;
  stars!: Node;
  list!: BaseList<Level>;
  blessDot!: Node;

  override onOpen(): void {
    // Drops the redraw left over from a flight that was cut short.
    this.unscheduleAll();
    // Must come before showLevel, as place reads the length of the list's data.
    this.list.setDataProvider(this.levels());
    this.showLevel(0);
    this.setDot();
  }

  /** A level that the stars are still on their way to isn't reached yet. */
  private levels(reached = GameData.StatueData.blessLevel): Level[] {
    return getBlessList().map((row) => ({ row, isReached: row.level <= reached }));
  }

  /** Place of the level reached. */
  private get place(): number {
    // Counts from the end, so the list has to run from the highest level down with one row each.
    // Of 30 rows, level 12 is at index 18; level 0 is treated as 1 and gives the last row, 29.
    return Math.max(0, this.list.listData.length - Math.max(1, GameData.StatueData.blessLevel));
  }

  /** The level reached stands third from the top. */
  private showLevel(seconds: number): void {
    // For place 18 this scrolls to index 16. Near the top it stops at 0.
    this.list.scrollToIndex(Math.max(0, this.place - 2), seconds);
  }

  private setDot(): void {
    const { star, blessDot, blessFull } = GameData.StatueData;
    this.blessDot.active = !!blessDot;
    this.haveStar.text = t('DX__INFO_9', star);
    // With 37 stars, 3 more are needed; with 40 and no blessing waiting, 10. blessFull overrides
    // either text.
    const toNext = blessDot ? t('DX__INFO_11') : t('DX__INFO_10', STARS - (star % STARS));
    this.needStar.text = blessFull ? t('UI_STANDARD_16') : toNext;
    this.stars.children.forEach((slot, i) => {
      // A flight leaves the light away from its slot and faded out, so motion, position and
      // opacity are all reset before it is shown again.
      const light = slot.getChild('light')!;
      Tween.stopOf(light);
      light.setPosition(0, 0);
      light.opacity = 255;
      // A waiting blessing lights all ten; otherwise 37 stars light the first seven.
      light.active = !!blessDot || i < star % STARS;
      if (!light.active) return;
      // The growing delay makes the stars breathe as a wave.
      if (blessDot) breathe(light, 1.14, 0.5, { delay: i * 0.06 });
      else pop(light, 1 / 6, { from: 0, delay: i * 0.04 });
    });
  }

  onClickBless(): void {
    if (!GameData.StatueData.blessDot) {
      Toast.show(t('TIPS_7'));
      return;
    }
    act(this, {
      post: ServerMsg.statue_bless_upgrade,
      event: [EventConst.UPDATE_DOT, EventConst.REFRESH_STATUEVIEW],
      // Runs after the request, when blessLevel has already gone up; flyStars counts on that.
      then: () => {
        SoundManager._ins.playEffect(SoundType.statue_star_up);
        this.flyStars();
      },
    });
  }

  /** The stars go up into the new level's row. */
  private flyStars(): void {
    const { blessLevel } = GameData.StatueData;
    this.unscheduleAll();
    // Shows the new level as not reached yet, so that it can fill before the player's eyes.
    this.list.refreshItems(this.levels(blessLevel - 1));
    // Jumps without scrolling time, because the row's position is measured right below.
    this.showLevel(0);
    // Without a row the stars stay put and nothing fills, but the closing redraw still runs.
    const row = this.list.getItemByIndex(this.place)?.getComponent(StatueBlessItem);
    for (const slot of this.stars.children) {
      // A light moves within its slot, so the middle of the bar is turned into world coordinates
      // and then into those of each slot.
      if (row) this.send(slot.getChild('light')!, slot.toLocal(row.bar.node.toWorld({ x: 0, y: 0 })));
    }
    // Starts at about 0.42 s by the clock, without waiting for each star to arrive.
    this.scheduleOnce(() => row?.fill(), LANDING);
    // At about 1.62 s, when the bar is full, list and stars go back to the real data.
    this.scheduleOnce(() => {
      this.list.refreshItems(this.levels());
      this.setDot();
    }, LANDING + FILL_SECONDS);
  }

  /** Each star takes its own time and its own way. */
  private send(light: Node, target: Point): void {
    // A point on the way with a random offset, which bends each path differently.
    const aside = { x: StaticFunc.randomNum(50, 100), y: target.y + StaticFunc.randomNum(50, 100) };
    // Time is distance over a random speed: 600 units at 1200 per second take 0.5 s.
    const seconds = Math.hypot(target.x, target.y) / StaticFunc.randomNum(1200, 1600);
    settle(light);
    light.active = true;
    tween(light)
      .delay(StaticFunc.randomNum(0, 50) / 100)
      .along(seconds, [{ x: 0, y: 0 }, aside, target])
      .to(1 / 6, { opacity: 0 })
      .start();
  }
}

/**
 * The child's name light is what setDot and flyStars look up, so it can't be renamed here alone.
 */
export default prefab(
  StatueBlessView,
  <Dialog title="DX__INFO_8" width={660} height={1080}>
    <Words text="DX__INFO_20" size={23} color={colors.inkSoft} width={580} height={40} y={452} />
    <Panel kind="inset" width={610} height={620} y={108}>
      <BaseList bind="list" item={StatueBlessItem} width={600} height={606} spacing={8} top={6} bottom={6} />
    </Panel>
    <node bind="stars" y={-252}>
      {Array.from({ length: STARS }, (_, i) => (
        <Sprite picture="images/windows/statue/star0" width={50} height={50} x={(i - (STARS - 1) / 2) * STAR_GAP}>
          <Sprite name="light" picture="images/windows/statue/star1" width={50} height={50} />
        </Sprite>
      ))}
    </node>
    <Sprite picture={pictures.pill} width={600} height={96} y={-338}>
      <RichText bind="haveStar" fontSize={24} y={18} color={colors.white} />
      <RichText bind="needStar" fontSize={24} y={-18} color={colors.white} />
    </Sprite>
    <Words text="DX__INFO_23" size={22} color={colors.inkSoft} width={580} height={34} y={-406} />
    <TextButton text="DX__INFO_7" width={280} y={-474} onClick="onClickBless">
      <RedDot bindNode="blessDot" />
    </TextButton>
  </Dialog>,
);
