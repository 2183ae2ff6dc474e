import { BaseItem } from '../../base/BaseItem';
import { BaseView } from '../../base/BaseView';
import { Dialog, Panel, RedDot, TextButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import type { StatueBlessRow } from '../../data/tables';
import { type Label, type Node, prefab, RichText, Sprite, Tween, tween } from '../../engine';
import { act } from '../../manager/act';
import { SoundManager, SoundType } from '../../manager/SoundManager';
import { Toast } from '../../manager/Toast';
import { BaseList } from '../../module/exList/BaseList';
import { t } from '../../module/i18n/i18n';
import { getBlessList } from './StatueCtl';

const STARS = 10;
const STAR_GAP = 56;
const FLY_SECONDS = 0.5;

/** One level of the blessing. */
class StatueBlessItem extends BaseItem<StatueBlessRow> {
  back!: Sprite;
  icon!: Sprite;
  levelLab!: Label;
  desc!: Label;
  mark!: Node;

  override onData(): void {
    const { level, attributeIcon, attributeDes, attributeValue } = this.data;
    const isReached = GameData.StatueData.blessLevel >= level;
    this.icon.picture = `images/windows/activity/sanctum/enterIcon/${attributeIcon}`;
    this.icon.node.opacity = isReached ? 255 : 128;
    this.levelLab.text = t('DX__INFO_4', level);
    this.desc.text = `${t(attributeDes, Number((attributeValue * 100).toFixed(3)))}%`;
    this.desc.node.color = isReached ? colors.ink : colors.inkSoft;
    this.back.node.color = isReached ? 0xffe9a8 : 0xffffff;
    this.mark.active = isReached;
  }

  flash(): void {
    Tween.stopOf(this.node);
    tween(this.node).to(0.15, { scale: 1.06 }).to(0.2, { scale: 1 }, 'backOut').start();
  }
}
prefab(
  StatueBlessItem,
  <node width={580} height={96}>
    <Sprite bind="back" picture={pictures.row} width={580} height={96} />
    <Sprite bind="icon" width={70} height={70} x={-236} />
    <Words bind="levelLab" size={22} color={colors.inkSoft} width={130} height={34} x={-128} />
    <Words bind="desc" font="title" size={27} width={270} height={42} x={74} align="left" />
    <Sprite bindNode="mark" picture={pictures.checkMark} width={46} height={40} x={246} />
  </node>,
);

/** Every ten stars of all heroes together bless the statue once more. */
export class StatueBlessView extends BaseView {
  haveStar!: RichText;
  needStar!: RichText;
  stars!: Node;
  list!: BaseList<StatueBlessRow>;
  blessDot!: Node;

  override onOpen(): void {
    this.list.setDataProvider(getBlessList());
    this.showLevel(0);
    this.setDot();
  }

  /** Place of the level reached. */
  private get place(): number {
    return Math.max(0, this.list.listData.length - Math.max(1, GameData.StatueData.blessLevel));
  }

  /** The level reached stands third from the top. */
  private showLevel(seconds: number): void {
    this.list.scrollToIndex(Math.max(0, this.place - 2), seconds);
  }

  private setDot(): void {
    const { star, blessDot, blessFull } = GameData.StatueData;
    this.blessDot.active = !!blessDot;
    this.haveStar.text = t('DX__INFO_9', star);
    const toNext = blessDot ? t('DX__INFO_11') : t('DX__INFO_10', STARS - (star % STARS));
    this.needStar.text = blessFull ? t('UI_STANDARD_16') : toNext;
    this.stars.children.forEach((slot, i) => {
      const light = slot.getChild('light')!;
      light.active = !!blessDot || i < star % STARS;
      light.setPosition(0, 0);
      light.opacity = 255;
      light.scale = 1;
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
      then: () => {
        SoundManager._ins.playEffect(SoundType.statue_star_up);
        this.showLevel(0);
        this.flyStars();
      },
    });
  }

  /** The stars go up into the new level's row. */
  private flyStars(): void {
    this.unscheduleAll();
    const row = this.list.getItemByIndex(this.place);
    const target = row?.toWorld({ x: 0, y: 0 });
    for (const slot of this.stars.children) {
      const light = slot.getChild('light')!;
      Tween.stopOf(light);
      if (target)
        tween(light)
          .to(FLY_SECONDS, { ...slot.toLocal(target), opacity: 60 }, 'sineIn')
          .start();
    }
    this.scheduleOnce(() => {
      this.list.refreshItems(getBlessList());
      row?.getComponent(StatueBlessItem)?.flash();
      this.setDot();
    }, FLY_SECONDS);
  }
}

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
    <TextButton text="DX__INFO_7" width={280} y={-450} onClick="onClickBless">
      <RedDot bindNode="blessDot" />
    </TextButton>
  </Dialog>,
);
