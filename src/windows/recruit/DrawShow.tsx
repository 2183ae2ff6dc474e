/*
 * Plays the opening of a box and deals what it held onto a card table, leaving texts, prices and
 * requests to subclasses. Opening runs from prepare() through the box animation to the cards, and
 * the buttons and tip come back when the table reports its end. Drawing again replaces the data
 * and goes straight to the cards, without the box. The current draw lives in `data`, which the
 * later steps read, so it has to be replaced before they run.
 */
import { BaseView } from '../../base/BaseView';
import { CoinPill } from '../../common/CommonCoinNeedItem';
import { Heading, TextButton } from '../../common/kit';
import { Rays } from '../../common/Rays';
import { ScreenFit } from '../../common/ScreenFit';
import { colors, pictures } from '../../common/theme';
import type { Amounts } from '../../data/state';
import {
  Layout,
  type Node,
  type Point,
  RichText,
  Skeleton,
  Sprite,
  StageCover,
  TouchStop,
  Tween,
  tween,
} from '../../engine';
import { type Act, act } from '../../manager/act';
import { getRewardShow } from '../../manager/openers';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { BaseContent } from '../../module/exList/BaseContent';
import type { TextKey } from '../../module/i18n/TextKey';
import { appear, grow } from '../../module/motion';
import { CardTable } from './CardTable';
import { DrawButton } from './DrawButton';
import { type CardRecord, type Draw, dealtCards } from './deal';
import type { Price } from './price';

/** At this share of its size it looks as it did on the page before. */
const BOX_SCALE = 0.9;
/**
 * Size of the box as seen. The sprite below is laid out at 320 / 0.9, about 356 wide, so that at
 * BOX_SCALE it measures 320 again and can swell from there.
 */
export const BOX = { width: 320, height: 300 };
/**
 * Offsets from the resting place, 0.05 seconds each. The last one is zero, so the shaking ends
 * where it began.
 */
const SHAKES = [
  [-32, 13],
  [-2, 34],
  [29, -43],
  [-16, -3],
  [26, -37],
  [2, 30],
  [-19, 9],
  [-2, -12],
  [21, -22],
  [2, -4],
  [16, 18],
  [0, 0],
] as const;

export interface ShownDraw extends Draw {
  isTen: boolean;
}
type Answer = Pick<Draw, 'rewards' | 'rewardsOrder'> & Record<string, any>;

/** Base of the windows that show what a draw has brought: the box bursts, the cards fly out and turn one by one. */
export abstract class DrawShow<Data extends ShownDraw = ShownDraw> extends BaseView<Data> {
  protected override playsOn = true;
  topNode!: Node;
  bottomNode!: Node;
  coinContent!: BaseContent;
  bgNode!: Node;
  kbNode!: Node;
  kbSpineNormal!: Sprite;
  burst!: Skeleton;
  kbMaskNode!: Node;
  rays!: Node;
  table!: CardTable;
  tipLab!: RichText;
  btnAgain!: DrawButton;
  btnSkip!: Node;

  protected abstract coins(): string[];
  /** Of the same draw again. */
  protected abstract price(): Price;
  protected abstract againText(): TextKey;
  protected abstract again(): Pick<Act, 'post' | 'body' | 'event'>;
  protected cards(): CardRecord[] {
    return dealtCards(this.data);
  }
  /** How far the certain prize is, under the cards. */
  protected tip(): string {
    return '';
  }
  /** The box has burst. */
  protected opened(): void {}
  /** Takes the answer to a further draw in. */
  protected take({ rewards, rewardsOrder }: Answer): void {
    // Builds a new object, so the one the window was opened with stays unchanged. `isNormal` and
    // `isTen` carry over, as the further draw is of the same kind.
    this.data = { ...this.data, rewards: rewards as Amounts, rewardsOrder };
  }

  /** Where the box stood in the world before it was opened. */
  protected boxPlace(): Point | null {
    // With null the box stays where the layout puts it.
    return null;
  }

  override onOpen(): void {
    const { isNormal } = this.data;
    const { kbNode } = this;
    this.btnAgain.node.active = !isNormal;
    this.kbSpineNormal.picture = `images/windows/recruit/kb_${isNormal ? 'normal' : 'high'}`;
    const place = this.boxPlace();
    if (place) {
      // The place is given in world coordinates, while setPosition() counts from the parent.
      const { x, y } = kbNode.parent!.toLocal(place);
      kbNode.setPosition(x, y);
    }
    this.rays.active = false;
    this.prepare();
    appear(this.bgNode, 0.2);
    this.actShow(() => {
      this.opened();
      this.createRwdItems();
    });
  }

  /** What a lost draw has brought may be told while another one is shown. */
  override onOpenAgain({ rewards }: Data): void {
    // The draw on show keeps its data and its cards; the newcomer's rewards go to the separate
    // reward window.
    getRewardShow({ rewards });
  }

  private prepare(): void {
    // Sends the cards of the last draw back before new ones are due, and cancels a turn still
    // scheduled for them.
    this.table.clear();
    for (const node of [this.topNode, this.bottomNode, this.btnSkip]) node.active = false;
    this.btnAgain.text = this.againText();
    // Asked for on each round, because the draw just made may have changed what the next one costs
    // or whether it can be paid.
    this.btnAgain.show(this.price());
    this.coinContent.setData(this.coins().map((type) => ({ type, num: 0 })));
  }

  /** The box swells and shakes where it stood, then bursts into light; `onEnd` comes when nothing else is seen. */
  private actShow(onEnd: () => void): void {
    const { node } = this.kbSpineNormal;
    const { burst, kbMaskNode } = this;
    SoundManager._ins.playEffect(this.data.isNormal ? SoundType.recruit_normal : SoundType.recruit_high);
    // An earlier run may still be moving these nodes, and it leaves the box hidden at scale 1.1,
    // so both are stopped and set back first.
    for (const moved of [node, kbMaskNode]) Tween.stopOf(moved);
    Object.assign(node, { active: true, scale: BOX_SCALE, x: 0, y: 0 });
    burst.node.active = false;
    kbMaskNode.opacity = 0;
    // Two chains start on the same frame. The shaking takes 0.16 + 12 * 0.05 + 0.03 = 0.79 seconds
    // and outlasts the swelling, so the burst starts then. The mask begins to cover the stage at 1
    // second, is full at 1.33 and holds until 1.5.
    tween(node)
      .nextFrame()
      .together(
        (swell) => swell.to(0.33, { scale: 1.1 }),
        (shaken) => SHAKES.reduce((way, [x, y]) => way.to(0.05, { x, y }), shaken.delay(0.16)).delay(0.03),
      )
      .call(() => {
        node.active = false;
        burst.node.active = true;
        burst.play('show');
      })
      .start();
    tween(kbMaskNode)
      .nextFrame()
      .delay(1)
      .to(0.33, { opacity: 255 })
      .delay(0.17)
      .call(() => {
        // The mask is opaque at this moment, so the burst can vanish and the rays and cards can be
        // set up unseen before it fades.
        burst.node.active = false;
        grow(this.rays, 0.4, { from: 0.2 });
        onEnd();
      })
      .to(0.2, { opacity: 0 })
      .start();
  }

  private createRwdItems(): void {
    // Skipping is offered only for ten advanced cards; a single card or a normal draw is over soon
    // enough.
    this.btnSkip.active = this.data.isTen && !this.data.isNormal;
    const cards = this.cards();
    // A single card has the table to itself and is shown larger.
    this.table.node.scale = cards.length === 1 ? 1.8 : 1.12;
    this.table.deal(cards, () => this.endRewardShow());
  }

  protected endRewardShow(): void {
    // Reached through the table's end callback, thus also after a skip and for a draw without
    // cards.
    this.btnSkip.active = false;
    this.topNode.active = true;
    this.bottomNode.active = true;
    this.tipLab.text = this.tip();
  }

  onClickBtnSkip(): void {
    this.table.skip();
  }

  onClickBtnAgain(): void {
    // Tells `done` whether the answer has already been dealt as cards. Without it the same rewards
    // would be shown a second time in the reward window.
    let isDealt = false;
    act(this, {
      ...this.again(),
      then: (answer) => {
        isDealt = true;
        // Has to come first: prepare() and createRwdItems() may both read the new data.
        this.take(answer as Answer);
        this.prepare();
        this.createRwdItems();
      },
      // What was paid is seen, also when something has closed the window meanwhile.
      done: (answer) => !isDealt && getRewardShow(answer),
    });
  }
}

/**
 * Common layout for the subclasses. The bind names have to match the fields of DrawShow, and the
 * handlers are named by string as well, so renaming a member means changing it here too.
 */
export const DrawShowLayout = () => (
  <node left={0} right={0} top={0} bottom={0} with={<TouchStop />}>
    <Sprite
      bindNode="bgNode"
      picture={pictures.white}
      color={0x191036}
      left={0}
      right={0}
      top={0}
      bottom={0}
      with={<StageCover />}
    />
    <Rays bindNode="rays" width={1100} height={1100} opacity={90} active={false} />
    <node bind="kbNode" y={100}>
      <Sprite bind="kbSpineNormal" width={BOX.width / BOX_SCALE} height={BOX.height / BOX_SCALE} />
      <Skeleton bind="burst" path="spine/windows/recruit/burst" active={false} />
    </node>
    <CardTable bind="table" y={60} />
    <Sprite bindNode="kbMaskNode" picture={pictures.white} left={0} right={0} top={0} bottom={0} opacity={0} />
    <node bind="topNode" left={20} top={24} width={520} height={56} with={<ScreenFit />}>
      <Layout
        direction="row"
        width={520}
        height={56}
        spacing={14}
        justify="start"
        with={<BaseContent bind="coinContent" item={CoinPill} />}
      />
    </node>
    <node bind="bottomNode" centerX={0} bottom={60} width={700} height={190} with={<ScreenFit />}>
      <RichText bind="tipLab" fontSize={26} maxWidth={700} y={134} color={colors.white} align="center" />
      <Heading text="UI_SUMMON_19" font="text" size={22} color={colors.cream} width={680} height={34} y={86} />
      <Layout direction="row" width={660} height={130} spacing={26} y={-6}>
        <TextButton text="UI_STANDARD_1" kind="quiet" width={250} height={100} onClick="onClickClose" />
        <DrawButton bind="btnAgain" onDraw="onClickBtnAgain" />
      </Layout>
    </node>
    <TextButton bindNode="btnSkip" text="UI_SUMMON_18" kind="quiet" centerX={0} bottom={110} onClick="onClickBtnSkip" />
  </node>
);
