import { LivePart } from '../../base/LivePart';
import { Panel, Words } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { type Node, prefab, Sprite, Tween, tween } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';
import { OCCUPATIONS, tierOf } from './wishes';

const PULSE_SECONDS = 0.6;

/** The wished heroes beside the box, and how much they are favoured. */
export class RecruitWishNode extends LivePart {
  qualityIcon!: Sprite;
  flash!: Node;
  head1!: Sprite;
  head2!: Sprite;
  head3!: Sprite;
  head4!: Sprite;
  private _qualityTag = '';

  protected override events() {
    return {
      [EventConst.RECRUIT_WISH_LIST_UPDATE]: this.draw,
      [EventConst.RECRUIT_WISH_LIST_UPDATE_QUALITY]: this.updateQuality,
      [EventConst.RECRUIT_WISH_NODE_SET_QUALITY]: this.setQualityTag,
    };
  }

  override onEnable(): void {
    super.onEnable();
    this.flash.active = false;
    this.draw();
    const { node } = this.qualityIcon;
    Tween.stopOf(node);
    node.scale = 1;
    tween(node)
      .forever((turn) => turn.to(PULSE_SECONDS, { scale: 1.2 }).to(PULSE_SECONDS, { scale: 1 }))
      .start();
  }

  private draw(): void {
    const wishes = GameData.SummonData.summonInfo.wishListHero ?? {};
    [this.head1, this.head2, this.head3, this.head4].forEach((head, i) => {
      const id = wishes[i + 1];
      head.picture = id ? paths.getHeroHead(id) : pictures.plus;
    });
    this.updateQuality();
  }

  private updateQuality(): void {
    const rate = GameData.SummonData.summonInfo.wishListRate;
    this.qualityIcon.node.active = !!rate;
    if (rate) this.qualityIcon.picture = `images/windows/recruit/ui/ui_up${tierOf(rate)}`;
  }

  /** Told before a draw and after it: shows that the heroes are favoured more. */
  private setQualityTag(tier: string): void {
    if (!tier) return;
    const rises = !!this._qualityTag && tierOf(tier) > tierOf(this._qualityTag);
    this._qualityTag = tier;
    if (!rises) return;
    this.flash.active = true;
    this.flash.scale = 0.4;
    this.flash.opacity = 255;
    tween(this.flash)
      .to(0.6, { scale: 2, opacity: 0 }, 'sineOut')
      .call(() => {
        this.flash.active = false;
      })
      .start();
  }

  onClickChange(occupation: string): void {
    ViewManager._ins.showView(ViewType.RecruitWishListView, { data: { checkOccu: Number(occupation) || 1 } });
  }
}

export default prefab(
  RecruitWishNode,
  <Panel kind="card" width={196} height={236}>
    <Words text="XYD_1" font="title" size={24} width={150} height={36} y={98} />
    {OCCUPATIONS.map((occupation, i) => (
      <ComButton
        x={i % 2 ? 44 : -44}
        y={i < 2 ? 34 : -54}
        width={82}
        height={82}
        parameter={String(occupation)}
        onClick="onClickChange"
        with={<Sprite picture="images/commonHead/itemBg_null" />}
      >
        <Sprite bind={`head${occupation}`} width={70} height={70} />
      </ComButton>
    ))}
    <Sprite bind="qualityIcon" width={58} height={58} x={92} y={98} />
    <Sprite bindNode="flash" picture="images/kit/rays" width={120} height={120} x={92} y={98} active={false} />
  </Panel>,
);
