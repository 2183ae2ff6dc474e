import { paths } from '../../common/picturePaths';
import { Component, prefab, Sprite } from '../../engine';
import { knownGifts } from './artifact/ArtifactCtl';

/** How many skills of the hero's artifact strengthen a talent; not there where none ever does. */
export class TalentArrow extends Component {
  picture!: Sprite;

  /** `quality` is the artifact's. */
  show(talentId: number, quality: number, isPreview = false): void {
    const gifts = knownGifts(talentId, isPreview);
    this.node.active = gifts.length > 0;
    const reached = gifts.filter(({ artifactQuality }) => artifactQuality <= quality);
    this.picture.picture = paths.getTalentArrow(reached.length);
  }
}

export default prefab(TalentArrow, <Sprite bind="picture" width={36} height={36} />);
