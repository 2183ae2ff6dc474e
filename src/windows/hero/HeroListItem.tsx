/*
 * Draws one entry of the roster, a hero's card or fragments laid over it, and answers a tap on it.
 * The record alone decides which: a chosen entry ignores the tap, fragments ask the server to make
 * the hero, and any other hero is announced by event as the new choice. Once the server has made a
 * hero, his own view opens and events report him, the general update first and the choice after
 * it.
 */
import { BaseItem } from '../../base/BaseItem';
import { EventCenter } from '../../base/EventCenter';
import { CommonHero, type HeroCardRecord } from '../../common/CommonHero';
import { Heading } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { DataProxy } from '../../data/DataProxy';
import { EventConst } from '../../data/EventConst';
import { ResourceType } from '../../data/GameEnum';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { ComButton } from '../../module/exBtn/ComButton';

export interface RosterRecord extends HeroCardRecord {
  l: number;
  s: number;
  /** In the grid of all heroes; else in the strip, where the chosen one stands larger. */
  isDexList: boolean;
}

/**
 * Shrinks the face only, to about 115 by 141; the button around it keeps its 144 by 176.
 */
const STRIP_SCALE = 0.8;

/** A hero of the roster, or fragments that make a new one. */
export class HeroListItem extends BaseItem<RosterRecord> {
  card!: CommonHero;
  /** Card and fragments, smaller in the strip. */
  face!: Node;
  fragments!: Node;
  fragmentBg!: Sprite;
  fragmentIcon!: Sprite;
  fragmentLab!: Label;

  override onData(): void {
    const { uuid, q, isFrag, isDexList, isCheck } = this.data;
    this.card.data = this.data;
    // Only an entry of the strip that is not chosen shrinks.
    this.face.scale = isDexList || isCheck ? 1 : STRIP_SCALE;
    this.fragments.active = !!isFrag;
    // The fragments are hidden by now, so what they showed for an earlier record does not matter.
    if (!isFrag) return;
    // Follows the card's data on purpose, since the card draws itself from them.
    this.card.lvLab.node.active = false;
    // Type and uuid are joined without a separator, and the same key finds both the icon and the
    // amount.
    const key = `${ResourceType.Fragment}${uuid}`;
    this.fragmentBg.picture = paths.getItemFragmentBg(q);
    this.fragmentIcon.picture = paths.getItemIcon(key);
    // Owned over needed: 12 fragments where 30 are needed read 12/30.
    this.fragmentLab.text = `${DataProxy.getResourceCnt(key)}/${DataCfg.constConfig.cardConvertFragment}`;
  }

  onClickItem() {
    const { uuid, isCheck, isFrag } = this.data;
    // Already chosen, so no event asks for the same hero again.
    if (isCheck) return false;
    if (isFrag) {
      act(this, {
        post: ServerMsg.hero_composite,
        body: { h: uuid },
        // Runs only after the server has agreed. The uuid of the fragments is also that of the
        // finished hero, so it serves for his view and for the choice. The update goes out before
        // the choice, so that listeners can take in the new hero before they are told to pick him.
        then: () => {
          ViewManager._ins.showView(ViewType.NewHeroView, { data: uuid });
          EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE);
          EventCenter.dispatchEvent(EventConst.HERO_VIEW_CHECK_HERO, uuid);
          EventCenter.dispatchEvent(EventConst.HERO_VIEW_CHANGE_GLYPHS_UNLOCK_TIP, false);
        },
      });
      return;
    }
    EventCenter.dispatchEvent(EventConst.HERO_VIEW_CHECK_HERO, uuid);
  }
}

/**
 * The fragments follow the card inside the face and are therefore drawn over it.
 */
export default prefab(
  HeroListItem,
  <ComButton width={144} height={176} onClick="onClickItem">
    <node bind="face">
      <CommonHero bind="card" />
      <node bind="fragments">
        <Sprite picture={pictures.pill} width={128} height={160} />
        <Sprite bind="fragmentBg" width={62} height={62} y={40}>
          <Sprite bind="fragmentIcon" width={46} height={46} />
        </Sprite>
        <Heading
          text="UI_STANDARD_54"
          font="text"
          size={22}
          color={colors.gold}
          width={124}
          height={54}
          y={-18}
          fit="shrinkWrap"
        />
        <Heading bind="fragmentLab" font="text" size={23} width={124} height={30} y={-62} />
      </node>
    </node>
  </ComButton>,
);
