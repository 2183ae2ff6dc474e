/*
 * Builds the page of one noble level: the list of what it grants, a hero figure in the space the
 * list leaves free, and a free and a paid gift. The caller runs init with a level counted from 1,
 * which fills the whole page; after that refreshReward redraws just the gifts. The state of each
 * gift is worked out from GameData on every read and not stored, so redraws and taps go by the
 * current data. Claiming and buying both lead back to refreshReward.
 */
import { BaseItem } from '../../base/BaseItem';
import { dressButton } from '../../common/dressButton';
import { HeroFigure } from '../../common/HeroFigure';
import { Band, Heading, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { Rays } from '../../common/Rays';
import { RewardStrip } from '../../common/RewardStrip';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { GameData } from '../../data/GameData';
import { transResDataToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import { Component, type Label, type Node, prefab, RichText, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { Toast } from '../../manager/Toast';
import type { ComButton } from '../../module/exBtn/ComButton';
import type { BaseContent } from '../../module/exList/BaseContent';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { getPrivilegeDesc, getPrivilegeItemData, type PrivilegeLine, PrivilegeMark } from './privileges';
import { dressPrice, getPrice, shopBuy } from './ShopCtl';

/**
 * Added to a privilege's type to get the number of its mark picture, so a type of 1 gives tqui_6.
 */
const FIRST_MARK = 5;
/** Who stands for each level, where the privileges leave room. */
const NOBLES = [301, 303, 305, 306, 201, 401, 405, 407, 404, 410];
/**
 * The room at which the figure stands at scale 1. With more room it grows, up to 1.15 from 483 on.
 */
const NOBLE_HEIGHT = 420;
/**
 * With this much room or less the figure is hidden.
 */
const LEAST_ROOM = 200;
/**
 * Height that one privilege takes in the list: 56 for the item and 6 for the spacing. It has to
 * follow both when they change, or init misjudges the room.
 */
const LINE = 62;

/** One privilege of a noble level. */
export class PrivilegeItem extends BaseItem<PrivilegeLine> {
  bg!: Sprite;
  mark!: Sprite;
  newTag!: Node;
  des!: RichText;

  /**
   * Sets tag, mark, background and text on every call, so nothing of an earlier line remains if
   * the item gets new data.
   */
  override onData(): void {
    const { id, num, type } = this.data;
    const isNew = type === PrivilegeMark.added;
    this.newTag.active = isNew;
    this.mark.picture = `images/windows/shop/privilegeUI/tqui_${FIRST_MARK + type}`;
    this.bg.picture = `images/windows/shop/privilegeUI/tqui_${isNew ? 5 : 4}`;
    this.des.text = getPrivilegeDesc(id, num);
  }
}
prefab(
  PrivilegeItem,
  <node width={600} height={56}>
    <Sprite bind="bg" left={0} right={0} top={0} bottom={0} />
    <Sprite bind="mark" width={38} height={38} x={-268} />
    <RichText bind="des" fontSize={24} maxWidth={470} anchorX={0} x={-238} color={colors.ink} />
    <Band bindNode="newTag" text="TJ_INFO_1" size={19} width={96} height={44} x={244} />
  </node>,
);

/**
 * 'locked' while the page's level is above the player's, 'open' from then on, and 'done' once the
 * gift is recorded as taken.
 */
type GiftState = 'locked' | 'done' | 'open';

/** What one noble level grants, and its two gifts. */
export class PrivilegePageNode extends Component {
  titleLab!: Label;
  lines!: BaseList<PrivilegeLine>;
  hall!: Node;
  noble!: HeroFigure;
  freeRewards!: BaseContent;
  freeNote!: Node;
  freeBtn!: ComButton;
  freeDot!: Node;
  payRewards!: BaseContent;
  payNote!: Node;
  payBtn!: ComButton;
  /**
   * The level shown, counted from 1. PrivilegeView reads it to find the neighbouring pages. It is
   * 0 until init runs, and row has no entry for that.
   */
  mPageIndex = 0;

  /**
   * Call it after the page has its place in the tree: hall has edge distances but no height of its
   * own, so the height read below depends on the parent.
   */
  init(level: number): void {
    this.mPageIndex = level;
    this.titleLab.text = t('SC_GZ_INFO_3', level);
    const lines = getPrivilegeItemData(level);
    this.lines.setDataProvider(lines);
    // The list starts again after its tenth entry: level 1 takes index 0, and level 11 gives 10 %
    // 10 = 0, the same hero.
    this.noble.heroId = NOBLES[(level - 1) % NOBLES.length]!;
    const room = this.hall.height - lines.length * LINE;
    this.noble.node.active = room > LEAST_ROOM;
    this.noble.node.scale = Math.min(1.15, room / NOBLE_HEIGHT);
    this.refreshReward();
  }

  /**
   * Levels count from 1 and table rows from 0.
   */
  private get row() {
    return DataCfg.shopPrivileges[this.mPageIndex - 1]!;
  }

  /**
   * Both records are keyed by level. The level is compared first, so a page above the player's
   * level is 'locked' whatever the record holds; a missing record counts as nothing taken.
   */
  private stateOf(taken: Record<string, unknown> | undefined): GiftState {
    if (this.mPageIndex > GameData.ShopData.privilegeLevel) return 'locked';
    return taken?.[this.mPageIndex] ? 'done' : 'open';
  }
  private get freeState(): GiftState {
    return this.stateOf(GameData.ShopData.privilegeFreeGotInfo);
  }
  private get payState(): GiftState {
    return this.stateOf(GameData.ShopData.privilegeBuyInfo);
  }

  refreshReward(): void {
    const { row, freeState, payState } = this;
    // Each card is copied with the claimed flag added, so the same table row can be drawn again
    // with another state.
    const cards = (types: string[], amounts: number[], isClaimed: boolean) =>
      transResDataToList(types, amounts, true).map((card) => ({ ...card, isClaimed }));
    const color = (state: GiftState) => (state === 'open' ? 'primary' : 'grey');

    this.freeRewards.setData(cards(row.freeGift, row.freeGiftNum, freeState === 'done'));
    this.freeNote.active = freeState !== 'done';
    this.freeDot.active = freeState === 'open';
    // The last argument is false only once the gift is taken. A locked gift still gets true, and
    // onClickFree answers its tap with a toast.
    dressButton(
      this.freeBtn,
      color(freeState),
      t(freeState === 'done' ? 'SC_GZ_INFO_5' : 'ZHD_INFO_4'),
      freeState !== 'done',
    );

    this.payRewards.setData(cards(row.payGift, row.payGiftNum, payState === 'done'));
    this.payNote.active = payState !== 'done';
    // Only an open gift gets its look from dressPrice. A locked one shows the same price in grey,
    // and a bought one shows a text in place of the price.
    if (payState === 'open') dressPrice(this.payBtn, row.productIdentifying);
    else {
      const price = payState === 'done' ? t('SC_TH_INFO_3') : getPrice(row.productIdentifying);
      dressButton(this.payBtn, 'grey', price, payState !== 'done');
    }
  }

  onClickFree(): void {
    if (this.freeState === 'locked') Toast.show(t('UI_STANDARD_78'));
    else {
      act(this, {
        post: ServerMsg.shop_privilege_reward,
        body: { id: this.mPageIndex },
        reward: true,
        // Nothing here marks the gift as taken; the redraw reads the state from GameData again.
        then: () => this.refreshReward(),
      });
    }
  }

  onClickBuy(): void {
    // A purchase can end after the player has turned the page, which destroys this one. The
    // isValid check keeps the redraw off a destroyed page.
    if (this.payState === 'locked') Toast.show(t('UI_STANDARD_77'));
    else shopBuy(this.row.productIdentifying, () => this.isValid && this.refreshReward());
  }
}

/**
 * The part builds the binding names, so 'free' fills freeNote, freeRewards and freeBtn; renaming
 * those fields means changing this too. The strip is 400 wide but scaled by 0.72, so its 288 fit
 * into the card's 306.
 */
const Gift = ({ part, onClick, dot }: { part: 'free' | 'pay'; onClick: string; dot?: string }) => (
  <Panel kind="card" width={306} height={300} x={part === 'free' ? -160 : 160} bottom={20}>
    <Words
      bindNode={`${part}Note`}
      text="SC_GZ_INFO_4"
      size={22}
      width={260}
      height={32}
      y={122}
      color={colors.inkSoft}
    />
    <RewardStrip bind={`${part}Rewards`} width={400} spacing={10} scale={0.72} y={42} />
    <TextButton bind={`${part}Btn`} width={220} size={29} y={-92} onClick={onClick}>
      {!!dot && <RedDot bindNode={dot} />}
    </TextButton>
  </Panel>
);

/**
 * The hall ends 332 above the bottom, which keeps it clear of the gift cards: they reach up to 20
 * + 300 = 320.
 */
export default prefab(
  PrivilegePageNode,
  <Panel kind="window" width={660} left={45} right={45} top={0} bottom={0}>
    <Sprite picture={pictures.titlePlate} width={480} height={74} top={-20} centerX={0}>
      <Heading bind="titleLab" size={28} width={390} height={44} y={4} />
    </Sprite>
    <node bindNode="hall" left={30} right={30} top={64} bottom={332}>
      <node centerX={0} bottom={16}>
        <Rays width={560} height={560} y={150} opacity={110} />
        <Sprite picture="images/kit/shadow" width={260} height={50} y={4} />
        <HeroFigure bind="noble" />
      </node>
      <node
        left={0}
        right={0}
        top={0}
        bottom={0}
        with={<BaseList bind="lines" item={PrivilegeItem} spacing={6} top={4} bottom={4} />}
      />
    </node>
    <Gift part="free" onClick="onClickFree" dot="freeDot" />
    <Gift part="pay" onClick="onClickBuy" />
  </Panel>,
);
