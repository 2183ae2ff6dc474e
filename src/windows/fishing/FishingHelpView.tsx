/*
 * Shows a fixed dialog of four panels, each with a picture and a text; the class adds no behaviour
 * of its own.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Panel, Words } from '../../common/kit';
import { prefab, Sprite } from '../../engine';
import { numKey } from '../../module/i18n/keys';

/** Four things worth knowing at the pier. */
export class FishingHelpView extends BaseView {}

/**
 * The title takes DIAOYU_TIP_1, so the texts run one ahead of the pictures: panel 1 pairs
 * banner_help_1 with number 2, and panel 4 pairs banner_help_4 with number 5.
 */
export default prefab(
  FishingHelpView,
  <Dialog title="DIAOYU_TIP_1" width={690} spacing={14}>
    {[1, 2, 3, 4].map((tip) => (
      <Panel kind="row" width={620} height={170}>
        <Sprite picture={`images/windows/fishing/help/banner_help_${tip}`} width={216} height={105} x={-188} />
        <Words
          text={numKey('DIAOYU_TIP_', tip + 1)}
          size={22}
          width={370}
          height={146}
          x={114}
          align="left"
          fit="shrinkWrap"
        />
      </Panel>
    ))}
  </Dialog>,
);
