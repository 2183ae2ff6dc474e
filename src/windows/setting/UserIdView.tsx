import { BaseView } from '../../base/BaseView';
import { settings } from '../../base/settings';
import { Heading } from '../../common/kit';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, prefab } from '../../engine';

/** Short name of a game server, for reports; `codes` lists "p1=https://…" for each known one. */
export function environmentOf(address: string, codes = settings.VITE_SERVER_CODES ?? ''): string {
  const known = codes.split(/\s+/).find((entry) => entry.slice(entry.indexOf('=') + 1) === address && entry);
  return known?.split('=')[0] ?? (address === ServerMsg.home ? 'p1' : 'unkown');
}

/** Stands above everything, so that each screenshot tells whose it is: along the one edge that no window uses. */
export class UserIdView extends BaseView {
  idLab!: Label;

  override onOpen(): void {
    this.idLab.text = [GameData.PlayerData.uid, environmentOf(ServerMsg.path), Global.version].join(' | ');
  }
}

export default prefab(
  UserIdView,
  <node left={0} right={0} top={0} bottom={0}>
    <node left={0} centerY={150} width={16} height={300}>
      <Heading bind="idLab" font="text" size={14} opacity={170} width={300} height={16} angle={90} />
    </node>
  </node>,
);
