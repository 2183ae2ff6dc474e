/*
 * Draws the main page of the fair and opens its other windows. Nearly everything shown is read
 * from the shared linkage record in GameData: draw paints the whole page, a tick each second
 * renews the two countdowns, and events repaint the coins or dots or fetch the record again. The
 * side buttons all come from one table of doors, which holds their caption, window, request and
 * dot, so a tap on any of them takes the same path: ask the server, then open the window with the
 * answer. The guidebook and the dig have handlers of their own.
 */
import { LivePart } from '../../../base/LivePart';
import { CoinPill } from '../../../common/CommonCoinNeedItem';
import { HeroFigure } from '../../../common/HeroFigure';
import { Gauge, Heading, IconButton, RedDot, Scenery, Words } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { ScreenFit } from '../../../common/ScreenFit';
import { pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { MusicType, ResourceType } from '../../../data/GameEnum';
import { type GetPath, type PostPath, ServerMsg } from '../../../data/ServerMsg';
import { type Label, type Node, type ProgressBar, prefab, Skeleton, Sprite, stage } from '../../../engine';
import { act } from '../../../manager/act';
import { Refetch } from '../../../manager/Refetch';
import { SoundManager } from '../../../manager/SoundManager';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType, type WindowPath } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { textKeys } from '../../../module/i18n/keys';
import type { TextKey } from '../../../module/i18n/TextKey';
import { slideIn } from '../../../module/motion';
import { formatTime, TimeLabelType } from '../../../module/tools/time';
import { fairRound, GUESTS, getLKBPTitle, guestHeroes, renewPuzzles } from './fair';
import { getMapType } from './LKDigCtl';

const HOUR = 3600;
const DAY = 24 * HOUR;
/** Where the guests stand: nobody before another one's face. */
const spots = [
  [-238, -46],
  [-136, 196],
  [0, -46],
  [136, 196],
  [238, -46],
] as const;
const HEAD = 272;
/** Of the stage, at which they have their full size; and that of what stands above and below them. */
const ROOMY = 1600;
const AROUND = 640;

/**
 * Shows one unit, rounded down: 90000 seconds give 1 day and 7200 give 2 hours. Below a minute it
 * still says 1, so the text never reads 0 minutes.
 */
const nextGuestText = (seconds: number): string => {
  if (seconds >= DAY) return t('LK_LDRK_2', Math.floor(seconds / DAY));
  if (seconds >= HOUR) return t('LK_LDRK_4', Math.floor(seconds / HOUR));
  return t('LK_LDRK_5', Math.max(1, Math.floor(seconds / 60)));
};

interface Door {
  text: TextKey;
  /** Unless every round has a picture of its own. */
  icon?: string;
  window: WindowPath;
  dot?: () => unknown;
  /**
   * Sent before the window opens; the answer becomes the window's data unless isState is set.
   */
  ask: { get: GetPath } | { post: PostPath };
  /** The answer is for the game's state, and the window reads that. */
  isState?: boolean;
}

/**
 * A function and not a constant, so that each reader gets the record GameData holds at that
 * moment, even if it was replaced since.
 */
const fair = () => GameData.linkageData;
/**
 * The keys matter beyond this table: they name the nodes, come back as the parameter of a tap and
 * are looked up again by updateDot. Their order is the layout, the first three going to the left
 * column and the rest to the right.
 */
const doors: Record<string, Door> = {
  boss: {
    text: 'LK_YXTZ_21',
    icon: 'boss',
    window: ViewType.LKBossView,
    isState: true,
    ask: { get: ServerMsg.linkage_challenge_show },
    // Dots are functions because the table is built once at load, while their values change during
    // play.
    dot: () => GameData.linkageChallengeDot,
  },
  puzzle: {
    text: 'LK_PT_1',
    window: ViewType.LKPuzzleMainView,
    isState: true,
    ask: { get: ServerMsg.linkage_jigsaw_show },
    dot: () => fair().jigsawDot,
  },
  exchange: {
    text: 'LK_ZH_1',
    icon: 'exchange',
    window: ViewType.HeroExchangeView,
    ask: { get: ServerMsg.hero_exchange },
  },
  task: {
    text: 'LK_TXMS_INFO_1',
    icon: 'task',
    window: ViewType.LKBPTaskView,
    ask: { post: ServerMsg.linkage_task_show },
    dot: () => fair().taskDot,
  },
  gift: {
    text: 'LK_TXMS_INFO_3',
    icon: 'gift',
    window: ViewType.LKGiftView,
    ask: { post: ServerMsg.linkage_buy_package },
    dot: () => fair().packageDot,
  },
  shop: {
    text: 'LK_TXMS_INFO_4',
    icon: 'shop',
    window: ViewType.LKShopView,
    ask: { post: ServerMsg.linkage_shop_show },
  },
};
const names = Object.keys(doors);

/** The fair's page among the events: its guests, and a way to everything that it offers. */
export class LKActView extends LivePart {
  coin!: CoinPill;
  guests!: Node;
  tipNext!: Node;
  tipNextLab!: Label;
  bpTitleLab!: Label;
  bpBar!: ProgressBar;
  bpBarLab!: Label;
  /** Carries the level, and can't wait to be opened. */
  bpBox!: Skeleton;
  bpLvLab!: Label;
  bpIcon!: Sprite;
  bpDot!: Node;
  digIcon!: Sprite;
  digName!: Label;
  digTime!: Label;
  digDot!: Node;
  left!: Node;
  right!: Node;
  pass!: Node;
  dig!: Node;
  /**
   * Gets the remaining seconds of the dig from tick, and fetches the page's record anew through
   * updateData when it decides to.
   */
  private readonly digTurns = new Refetch(() => this.updateData());

  protected override events() {
    return {
      [EventConst.UPDATE_RESOURCE]: this.drawCoin,
      [EventConst.LK_UPDATE_MAIN_VIEW]: this.updateData,
      [EventConst.LK_UPDATE_MAIN_RED]: this.updateDot,
      [EventConst.UPDATE_DOT]: this.updateDot,
    };
  }

  onLoad(): void {
    // Hung on a bone of the chest, so the number moves along with the chest's animation.
    this.bpBox.boneNode('label_node').addChild(this.bpLvLab.node);
    // Shrinks the guests on low stages and never enlarges them: a height of 1600 or more gives 1,
    // while 1280 gives (1280 - 640) / (1600 - 640), about 0.67.
    this.guests.scale = Math.min(1, (stage.height - AROUND) / (ROOMY - AROUND));
  }

  onOpen(): void {
    this.draw();
    slideIn(this.left, 'left');
    slideIn(this.right, 'right');
    slideIn(this.pass, 'top');
    slideIn(this.dig, 'bottom');
  }

  /**
   * Repaints without the slide-in of onOpen.
   */
  renew(): void {
    this.draw();
  }

  override onEnable(): void {
    SoundManager._ins.changeBGM(MusicType.LK);
    this.schedule(this.tick, 1);
  }

  /**
   * Undoes both steps of onEnable, so neither the timer nor the fair's music goes on while the
   * page is off.
   */
  override onDisable(): void {
    this.unschedule(this.tick);
    SoundManager._ins.changeBGM(MusicType.Main);
  }

  private updateData(): void {
    act(this, {
      get: ServerMsg.linkage_show,
      keep: renewPuzzles,
      // An answer without linkage leaves the page as it stands.
      then: ({ linkage }) => linkage && this.draw(),
      quiet: true,
    });
  }

  private draw(): void {
    this.drawCoin();
    this.drawGuests();
    this.drawPass();
    const theme = getMapType();
    this.digName.text = t(textKeys.linkageTheme(theme));
    this.digIcon.picture = paths.getLKDigBgSmallIcon(theme);
    this.updateDot();
    // Run directly so that the countdowns are right at once and don't wait for the next second.
    this.tick();
  }

  private drawCoin(): void {
    this.coin.data = { type: ResourceType.Diamond, num: 0, isNeedAdd: true };
  }

  private drawGuests(): void {
    const round = fairRound();
    guestHeroes().forEach((hero, i) => {
      // Pairs guests with figures by position, so the list may not be longer than the figures
      // built from spots, and both must keep the same order.
      const figure = this.guests.children[i]!.getComponent(HeroFigure)!;
      figure.heroId = hero;
      // In round 2 the guests 0 and 1 appear in full and the later ones as shadows.
      figure.isShadow = i >= round;
    });
    // Hidden before the first round and once the last guest has come, as no next guest is to be
    // announced then.
    this.tipNext.active = round > 0 && round < GUESTS;
    // The round is also the index of the next guest. It is capped for the last round, when the tip
    // is hidden but the position is still worked out.
    const [x, y] = spots[Math.min(round, GUESTS - 1)]!;
    const { scale } = this.guests;
    // Above those behind, at the feet of those in front.
    this.tipNext.setPosition(x * scale, (y > 0 ? y + HEAD : y - 26) * scale);
    for (const side of [this.left, this.right]) {
      // Only one column holds the puzzle door, hence the optional lookups; they let the door
      // change sides without an edit here. Round 0 borrows the picture of round 1.
      const picture = side.find('puzzle')?.find('picture');
      if (picture) picture.getComponent(Sprite)!.picture = `${ART}btn_lk_puzzle${Math.max(1, round)}`;
    }
  }

  private drawPass(): void {
    const { pLvl, pProgress } = fair();
    const [gained, need] = pProgress;
    this.bpTitleLab.text = getLKBPTitle(fairRound());
    // Without a next requirement the bar is shown full, which also avoids dividing by zero.
    this.bpBar.progress = need ? gained / need : 1;
    this.bpBarLab.text = `${gained}/${need}`;
    // The record names the level being worked on, so the last one reached is shown: level 3 with
    // 40/100 reads 2, and with 100/100 it reads 3.
    this.bpLvLab.text = gained >= need ? pLvl : pLvl - 1;
    this.bpIcon.picture = `${ART}icon_bp${Math.max(1, fairRound())}`;
  }

  private tick(): void {
    const { linkage, eOpen, close, eValid } = fair();
    if (linkage) this.tipNextLab.text = nextGuestText(linkage.roundValid);
    const left = Math.max(0, eValid);
    const time = formatTime(left, TimeLabelType.AllTimeNoSecond);
    // An open dig shows the bare time left. Otherwise a closed one gets a fixed text, and one that
    // is neither gets the time set into a sentence.
    if (eOpen) this.digTime.text = time;
    else this.digTime.text = close ? t('lk_rogue_entry_tips_2') : t('lk_rogue_entry_info_1', time);
    // Once the dig is closed there is no further turn to wait for, so refetching stops.
    if (!close) this.digTurns.tick(left);
  }

  private updateDot(): void {
    const isWaiting = !!fair().passDot;
    this.bpDot.active = isWaiting;
    this.bpBox.play(isWaiting ? 'loop' : 'init', true);
    this.digDot.active = !!fair().digDot;
    for (const side of [this.left, this.right]) {
      // Each child of a column must bear the name of a door and contain a node called "redpoint",
      // or this line throws. Doors without a dot function, such as exchange and shop, stay
      // unmarked.
      for (const door of side.children) door.find('redpoint')!.active = !!doors[door.name]!.dot?.();
    }
  }

  onClickDoor(name: string): void {
    const { ask, window, isState } = doors[name]!;
    // The window opens from the callback, so it doesn't appear before the answer has come. For
    // doors marked isState the answer is left out, and the window reads GameData.
    act(this, { ...ask, then: (answer) => ViewManager._ins.showView(window, { data: isState ? undefined : answer }) });
  }

  onClickPass(): void {
    act(this, {
      post: ServerMsg.linkage_pass_show,
      then: (data) => ViewManager._ins.showView(ViewType.LKBPView, { data }),
    });
  }

  onClickDig(): void {
    const { eOpen, close } = fair();
    if (eOpen) {
      const then = () => ViewManager._ins.showView(ViewType.LKDigView);
      // The answer isn't handed on to the window.
      act(this, { post: ServerMsg.linkage_explore_show, then });
    } else Toast.show(t(close ? 'lk_rogue_entry_tips_2' : 'lk_rogue_entry_tips_1'));
  }

  onClickGuest(place: string) {
    const index = Number(place);
    // Guests still shown as shadows can't be looked at; this is the same border that drawGuests
    // uses.
    if (index >= fairRound()) return false;
    const uuid = guestHeroes()[index];
    const row = DataCfg.heroIllustrates.find((one) => one.uuid === uuid);
    if (!row) return false;
    // The row is spread into a new object, which keeps the two extra flags out of the shared
    // table.
    ViewManager._ins.showView(ViewType.HeroIllustrateView, { data: { ...row, hideBtn: true, lkBossPreview: true } });
  }

  onClickHelp(): void {
    ViewManager._ins.showView(ViewType.LKHelpView);
  }
}

/**
 * Declared after the class, which uses it just inside methods; those run when the module has
 * finished loading.
 */
const ART = 'images/windows/weekAct/ui/lk/';

/**
 * A door without an icon, like the puzzle, starts with no picture, and drawGuests fills the node
 * named "picture" by round.
 */
const DoorButton = ({ name }: { name: string }) => (
  <ComButton name={name} width={132} height={128} onClick="onClickDoor" parameter={name}>
    <Sprite
      name="picture"
      picture={doors[name]!.icon && `${ART}door_${doors[name]!.icon}`}
      width={96}
      height={96}
      y={14}
    />
    <Heading text={doors[name]!.text} size={22} width={136} height={34} y={-46} />
    <RedDot right={14} top={4} />
  </ComButton>
);

/**
 * Rows stand 145 apart around the middle: three doors get 145, 0 and -145, which fits the height
 * of 430, while a fourth at -290 would fall outside. The side becomes the property left or right,
 * set to 14.
 */
const Column = ({ bind, doorNames, side }: { bind: string; doorNames: string[]; side: 'left' | 'right' }) => (
  <node bindNode={bind} width={140} height={430} {...{ [side]: 14 }} top={288}>
    {doorNames.map((name, i) => (
      <node name={name} y={145 - i * 145}>
        <DoorButton name={name} />
      </node>
    ))}
  </node>
);

export default prefab(
  LKActView,
  <node left={0} right={0} top={0} bottom={0}>
    <Scenery picture="images/windows/weekAct/fair" />
    <node left={0} right={0} top={0} bottom={0} with={<ScreenFit />}>
      <Sprite picture={pictures.titlePlate} width={380} height={84} top={70} centerX={0}>
        <Heading text="LK_HDRK_1" size={38} width={300} height={56} y={4} />
      </Sprite>
      <IconButton picture={pictures.help} onClick="onClickHelp" left={16} top={14} width={60} height={60} />
      <CoinPill bind="coin" right={16} top={14} />
      <ComButton
        bindNode="pass"
        width={560}
        height={112}
        top={168}
        centerX={0}
        pressScale={0.98}
        onClick="onClickPass"
        with={<Sprite picture={pictures.dialog} />}
      >
        <Skeleton bind="bpBox" path="spine/windows/fair/chest" x={-218} y={4} />
        <Words bind="bpTitleLab" font="title" size={27} width={360} height={40} x={20} y={24} />
        <Gauge bind="bpBar" width={330} height={30} x={20} y={-20} tint={0xffb42e}>
          <Heading bind="bpBarLab" font="text" size={20} width={200} height={28} />
        </Gauge>
        <Heading bind="bpLvLab" size={32} width={70} height={44} />
        <Sprite bind="bpIcon" width={72} height={72} x={234} y={2} />
        <RedDot bindNode="bpDot" />
      </ComButton>
      <node centerX={0} bottom={330} width={10} height={10}>
        <node bindNode="guests">
          {spots.map(([x, y], i) => (
            <HeroFigure x={x} y={y} scale={y > 0 ? 0.6 : 0.64} zIndex={-y}>
              <ComButton width={150} height={230} y={100} pressScale={1} onClick="onClickGuest" parameter={`${i}`} />
            </HeroFigure>
          ))}
        </node>
        <Sprite bindNode="tipNext" picture={pictures.pill} width={230} height={44}>
          <Heading bind="tipNextLab" font="text" size={21} width={210} height={32} />
        </Sprite>
      </node>
      <Column bind="left" side="left" doorNames={names.slice(0, 3)} />
      <Column bind="right" side="right" doorNames={names.slice(3)} />
      <ComButton bindNode="dig" width={620} height={208} bottom={26} centerX={0} pressScale={0.98} onClick="onClickDig">
        <Sprite bind="digIcon" width={620} height={208} />
        <Heading bind="digName" size={38} width={340} height={54} x={-116} y={34} align="left" />
        <Sprite picture={pictures.pill} width={330} height={44} x={-116} y={-36}>
          <Heading bind="digTime" font="text" size={23} width={300} height={34} />
        </Sprite>
        <RedDot bindNode="digDot" />
      </ComButton>
    </node>
  </node>,
);
