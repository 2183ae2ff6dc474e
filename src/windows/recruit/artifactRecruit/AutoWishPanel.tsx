import { CommonRewardItem } from '../../../common/CommonRewardItem';
import { IconButton, Panel, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import type { RewardItem } from '../../../data/rewards';
import {
  Component,
  instantiate,
  Layout,
  Mask,
  type Node,
  type Point,
  prefab,
  ScrollView,
  tween,
} from '../../../engine';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { isItemArtifact } from '../../../module/tools/items';
import { asFragments } from './gifts';

const CHANGE_AFTER = 1.3;

/** Everything that a run of wishes has brought so far. */
export class AutoWishPanel extends Component {
  scroll!: ScrollView;
  eRewardParent!: Node;
  onClose: (() => void) | null = null;

  open(): void {
    this.eRewardParent.destroyAllChildren();
    this.node.active = true;
  }

  /** Adds an unseen card; `reveal` shows it once its star has arrived. */
  add({ type, num }: RewardItem): { place: Point; reveal: () => void } {
    const card = instantiate(CommonRewardItem);
    const fragments = asFragments(type, num);
    card.node.opacity = 0;
    this.eRewardParent.addChild(card.node);
    card.data = { type, num: fragments ? 0 : num, canPreview: true };
    if (fragments) {
      card.scheduleOnce(() => {
        SoundManager._ins.playEffect(SoundType.recruit_herocard);
        card.data = { type: fragments, num, canPreview: true };
      }, CHANGE_AFTER);
    }
    this.eRewardParent.getComponent(Layout)!.force();
    this.scroll.scrollToEnd();
    return {
      place: card.node.toWorld({ x: 0, y: 0 }),
      reveal: () => {
        card.node.opacity = 255;
        card.node.scale = 0.6;
        tween(card.node).to(0.2, { scale: 1 }, 'backOut').start();
        SoundManager._ins.playEffect(
          isItemArtifact(type) ? SoundType.artRecruit_getArt : SoundType.artRecruit_getNoArt,
        );
      },
    };
  }

  onClickClosePanel(): void {
    this.onClose?.();
  }
}

export default prefab(
  AutoWishPanel,
  <Panel kind="dialog" width={680} height={620} active={false}>
    <Words text="SG_ZM_INFO_10" font="title" size={34} width={440} height={50} y={260} />
    <IconButton picture={pictures.close} right={-12} top={-12} onClick="onClickClosePanel" />
    <Panel kind="inset" width={620} height={400} y={14}>
      <ScrollView bind="scroll" width={600} height={384} with={<Mask />}>
        <Layout
          name="content"
          bindNode="eRewardParent"
          direction="grid"
          justify="start"
          anchorY={1}
          width={600}
          spacing={24}
          lineSpacing={14}
          padding={10}
          hug
        />
      </ScrollView>
    </Panel>
    <Words text="SG_ZM_INFO_15" size={23} width={600} height={56} y={-246} color={colors.inkSoft} fit="shrinkWrap" />
  </Panel>,
);
