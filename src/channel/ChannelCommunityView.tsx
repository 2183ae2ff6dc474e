/*
 * Shows a dialog with one button for each community page, hiding on opening those for which no
 * address is known. A click looks the address up again and hands it to the host to open.
 */
import { BaseView } from '../base/BaseView';
import { Dialog, TextButton, Words } from '../common/kit';
import { Layout, type Node, prefab } from '../engine';
import { openAddress } from '../manager/host';
import { type Community, communities } from './communities';

/** Leads to the game's pages elsewhere. */
export class ChannelCommunityView extends BaseView {
  /**
   * Filled by the bindNode names in the prefab. They must also equal the keys of communities, as
   * onOpen uses one name for both.
   */
  Facebook!: Node;
  Discord!: Node;
  Line!: Node;

  override onOpen(): void {
    const known = communities();
    for (const name of ['Facebook', 'Discord', 'Line'] as const) this[name].active = !!known[name];
  }

  private goto(name: Community): void {
    openAddress(communities()[name] ?? '');
  }

  onClickGotoFacebook(): void {
    this.goto('Facebook');
  }

  onClickGotoDiscord(): void {
    this.goto('Discord');
  }

  onClickGotoLine(): void {
    this.goto('Line');
  }
}

/**
 * The onClick values name methods of the class as plain strings, so a renamed handler must be
 * renamed here too.
 */
export default prefab(
  ChannelCommunityView,
  <Dialog title="hw_vorn_house44" width={600}>
    <Words text="hw_vorn_house45" size={26} width={500} fit="wrap" />
    <Layout direction="column" width={400} spacing={16} hug>
      <TextButton bindNode="Facebook" plain="Facebook" kind="neutral" width={360} onClick="onClickGotoFacebook" />
      <TextButton bindNode="Discord" plain="Discord" kind="neutral" width={360} onClick="onClickGotoDiscord" />
      <TextButton bindNode="Line" plain="Line" kind="confirm" width={360} onClick="onClickGotoLine" />
    </Layout>
  </Dialog>,
);
