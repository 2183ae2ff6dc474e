/*
 * Offers the first starter pack that the player has not bought, beside a hero who runs through a
 * fixed round of moves. `refreshUI` picks the pack, fills the dialog and starts the hero; a
 * purchase calls it again, so the next pack takes the place of the bought one. When none is left,
 * the window closes itself. What `onOpen` shows at the top and the endless tween are both ended in
 * `onClose`.
 */
import { BaseView } from '../../base/BaseView';
import { Heading, Panel, TextButton, Veil, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { RewardStrip } from '../../common/RewardStrip';
import { TapAnywhere } from '../../common/TapAnywhere';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { transResDataToList } from '../../data/rewards';
import type { ShopNewbieGiftsRow } from '../../data/tables';
import { type Label, prefab, RichText, Skeleton, Sprite, TouchStop, Tween, tween } from '../../engine';
import { hideTopCoinView, showStarDiamonds } from '../../manager/openers';
import type { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { isItemHero } from '../../module/tools/items';
import { getPrice, shopBuy } from './ShopCtl';

/**
 * The heading in the layout names this hero by a fixed text key, `HERO_NAME_111`, so the two have
 * to change together.
 */
const SHOWN_HERO = 111;

/**
 * The seconds are the wait until the next step, not the length of the animation. Null leaves the
 * current animation alone, and a step without a skin keeps the last one. A round of `showcase`
 * takes 14.6 seconds; `skin_2` comes on after 6.3 and stays until the round starts over.
 */
type Step = readonly [seconds: number, animation: string | null, loops?: boolean, skin?: string];
/** What the hero shows of himself, over and over. */
const showcase: readonly Step[] = [
  [2, 'idle', true, 'skin_1'],
  [3, 'run', true],
  [0.8, 'atk_near'],
  [0.5, 'skill'],
  [0.5, null, false, 'skin_2'],
  [2, 'walk', true],
  [0.8, 'atk_near'],
  [2, 'idle', true],
  [2, 'run', true],
  [1, 'idle', true],
];

/** One-time packs for new players, one after the other. */
export class NewbieGiftView extends BaseView {
  hero!: Skeleton;
  flare!: Skeleton;
  des!: RichText;
  rewards!: BaseContent;
  btnLab!: Label;
  private pack: ShopNewbieGiftsRow | null = null;

  override onOpen(): void {
    this.refreshUI();
    showStarDiamonds(this);
  }

  override onClose(): void {
    // The tween repeats forever and would not end by itself.
    Tween.stopOf(this.hero.node);
    hideTopCoinView(this);
  }

  private refreshUI(): void {
    const bought = GameData.ShopData.newbieGiftBuyInfo ?? {};
    // The order of the table is the order of sale: with the first pack bought, the second is
    // offered. Null means that all are bought.
    this.pack = DataCfg.shopNewbieGifts.find(({ productIdentifying }) => !bought[productIdentifying]) ?? null;
    if (!this.pack) {
      // A window cannot close in the middle of its opening.
      this.scheduleOnce(() => this.close());
      // Leaves before anything is drawn, so after the last purchase the former pack stays visible
      // until the window closes. `pack` is null by then, and a tap on the button does nothing.
      return;
    }
    const { describe, rewardType, rewardNum, productIdentifying } = this.pack;
    this.des.text = t(describe);
    this.rewards.setData(
      transResDataToList(rewardType, rewardNum, true).map((card) => ({
        ...card,
        isClaimable: !!isItemHero(card.type),
      })),
    );
    this.btnLab.text = getPrice(productIdentifying);
    this.setHeroAni();
  }

  private setHeroAni(): void {
    const { hero, flare } = this;
    // This runs again after each purchase; without the stop, two endless tweens would move the
    // same hero through different steps.
    Tween.stopOf(hero.node);
    tween(hero.node)
      .forever((moves) => {
        for (const [seconds, animation, loops, skin] of showcase) {
          // The loop only queues the steps. Each callback runs when the tween reaches it, and the
          // delay after it holds back the next one.
          moves.call(() => {
            if (skin) hero.setSkin(skin);
            if (animation) hero.play(animation, loops);
            // The flare is a skeleton of its own, so it has to be started together with the hero's
            // skill.
            if (animation === 'skill') flare.play('show');
          });
          moves.delay(seconds);
        }
        return moves;
      })
      .start();
  }

  onClickBuy(): void {
    // The window may be closed before the purchase is through, and then there is nothing left to
    // redraw.
    if (this.pack) shopBuy(this.pack.productIdentifying, () => this.isValid && this.refreshUI());
  }
}

export default prefab(
  NewbieGiftView,
  <node left={0} right={0} top={0} bottom={0}>
    <Veil />
    <node name="effectNode">
      <Sprite picture={pictures.dialog} width={680} height={860} with={<TouchStop />}>
        <Sprite picture="images/windows/shop/banner_gift" width={640} height={400} y={206} />
        <Skeleton bind="hero" path={paths.getHeroSpine(SHOWN_HERO)} x={160} y={36} scale={0.95}>
          <Skeleton bind="flare" path="spine/windows/shop/flare" y={80} />
        </Skeleton>
        <Heading text="HERO_NAME_111" size={54} width={300} height={72} x={-150} y={330} />
        <Sprite picture={pictures.bubble} width={300} height={130} x={-140} y={220}>
          <Words text="SC_XSLB_3" size={22} width={260} height={80} y={10} fit="shrinkWrap" />
        </Sprite>
        <Panel kind="inset" width={610} height={112} y={-62}>
          <RichText bind="des" fontSize={25} maxWidth={570} align="center" color={colors.ink} />
        </Panel>
        <Words text="CWK_INFO_4" size={23} width={560} height={34} y={-144} color={colors.inkSoft} />
        <RewardStrip bind="rewards" y={-226} />
        <TextButton labelBind="btnLab" kind="confirm" width={300} y={-348} onClick="onClickBuy" />
      </Sprite>
      <Heading text="MMSS_INFO_12" font="text" size={24} width={560} height={40} y={-470} with={<TapAnywhere />} />
    </node>
  </node>,
);
