/*
 * Fills the shared ranking window with the dark door's rows, rewards and notes. The base class
 * does the showing; this code supplies the parts that differ and fetches the standing again when
 * UPDATE_DARK_DATA arrives.
 */
import { RankingLayout, RankingView } from '../../../common/RankingView';
import { DataCfg } from '../../../data/DataCfg';
import { EventConst } from '../../../data/EventConst';
import { PlayInfoType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import { prefab } from '../../../engine';
import { act } from '../../../manager/act';
import { showPlayerInfoView } from '../../../manager/openers';
import { t } from '../../../module/i18n/i18n';
import { RankItemLayout, TowerRankItem, type TowerRankRow } from '../tower/TowerRankView';

/** As in the tower, but the card that a tap shows is of the dark door. */
class DarkRankItem extends TowerRankItem {
  override onClickBtnHead() {
    return showPlayerInfoView(PlayInfoType.Dark, this.data.u);
  }
}
prefab(DarkRankItem, <RankItemLayout counted="UI_FUNCTION_139" />);

/** Who holds the gate best, and what that is worth. */
export class DarkRankView extends RankingView<TowerRankRow> {
  /**
   * Both are functions, so the table and the translations are read when asked for and not when the
   * window is created.
   */
  protected rewards = () => DataCfg.darkRankRewards;
  protected notes = () => [t('GUILD_119'), t('GUILD_77')] as const;

  protected override events() {
    return { [EventConst.UPDATE_DARK_DATA]: this.refresh };
  }

  protected override asOwn(row: TowerRankRow): TowerRankRow {
    // Marks a copy, so the row inside the server's answer stays without the mark.
    return { ...row, _isSelfStyle: true };
  }

  private refresh(): void {
    act(this, {
      post: ServerMsg.dark_rank,
      then: (answer) => {
        // Stored before it is shown, so that data and the displayed standing come from the same
        // answer.
        this.data = answer;
        this.showStanding(answer);
      },
    });
  }
}

export default prefab(
  DarkRankView,
  <RankingLayout tabs={['UI_FUNCTION_38', 'GUILD_76']} item={DarkRankItem} empty="UI_STANDARD_65" />,
);
