/*
 * Lets the player look through the skills and pick the one to take into battle. choose() is the
 * centre: it rebuilds the list with the tapped skill marked and fills the detail panel, first for
 * the saved skill and then for whichever entry is tapped. Looking changes nothing outside the
 * window; the change button posts the choice, and after that the saved skill in GameData is
 * updated and UPDATE_DARK_SKILL is sent.
 */
import { BaseItem } from '../../../base/BaseItem';
import { BaseView } from '../../../base/BaseView';
import { EventCenter } from '../../../base/EventCenter';
import { Dialog, Panel, TextButton, Words } from '../../../common/kit';
import { onPaper } from '../../../common/onPaper';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ServerMsg } from '../../../data/ServerMsg';
import type { DarkSkillTypesRow } from '../../../data/tables';
import { type Label, Layout, type Node, prefab, RichText, Sprite, setGrey } from '../../../engine';
import { act } from '../../../manager/act';
import { Toast } from '../../../manager/Toast';
import { ComButton } from '../../../module/exBtn/ComButton';
import { BaseContent } from '../../../module/exList/BaseContent';
import { i18n, t } from '../../../module/i18n/i18n';
import { DarkSkillIcon } from '../../fight/horde/DarkSkillIcon';

/**
 * A table row with what its cell needs besides: whether it is the one on view, and what a tap
 * does.
 */
interface SkillEntry extends DarkSkillTypesRow {
  isChosen: boolean;
  pick: () => void;
}

/**
 * A skill opens once the kill count reaches its threshold. With skillUnlock 30 it is locked at 29
 * kills and open at 30.
 */
const isLocked = ({ skillUnlock }: DarkSkillTypesRow): boolean => skillUnlock > GameData.DarkData.dark.kill;

/** What a skill does at a grade; nothing beyond the last one. */
export function describeSkill(skillId: number, grade: number): string | null {
  // A grade past the end has no row, and the null tells choose() that there is no next step to
  // describe.
  const row = DataProxy.getDarkSkillCfgByIdLv(skillId, grade);
  return row ? onPaper(i18n.t(row.describe, row.talentNum)) : null;
}

class DarkSkillItem extends BaseItem<SkillEntry> {
  icon!: DarkSkillIcon;
  chosen!: Node;
  lockNode!: Node;

  override onData(): void {
    this.icon.showSkill(this.data.skillId, 'init_1');
    this.chosen.active = this.data.isChosen;
    this.lockNode.active = isLocked(this.data);
    // Locked skills are darkened but can still be tapped, so their description and threshold can
    // be read. White is written back for open ones because a cell may be given new data.
    this.icon.node.color = isLocked(this.data) ? 0x696969 : colors.white;
  }

  onClickItem(): void {
    this.data.pick();
  }
}
prefab(
  DarkSkillItem,
  <ComButton width={104} height={104} onClick="onClickItem" isLockRepeat={false}>
    <Sprite picture="images/windows/activity/dark/skill/frame" width={102} height={102} />
    <DarkSkillIcon bind="icon" scale={0.7} />
    <Sprite bindNode="lockNode" picture={pictures.lock} width={40} height={44} x={28} y={-28} />
    <Sprite bindNode="chosen" picture={pictures.checkMark} width={46} height={40} x={30} y={30} />
  </ComButton>,
);

/** Chooses the skill that the player himself fires in the dark door's battle. */
export class DarkSkillView extends BaseView {
  list!: BaseContent<SkillEntry>;
  icon!: DarkSkillIcon;
  levelLab!: Label;
  nameLab!: Label;
  desc!: RichText;
  lockTip!: RichText;
  changeBtn!: ComButton;
  /**
   * The skill on view, which may differ from the saved one until the change has gone through.
   */
  private chosen = 0;

  override onOpen(): void {
    this.choose(GameData.DarkData.dark.skill);
  }

  private choose(skillId: number): void {
    this.chosen = skillId;
    const { dark } = GameData.DarkData;
    // The entries are rebuilt on each choice, because the mark and the pick functions both depend
    // on the current skillId.
    this.list.setData(
      DataCfg.darkSkillTypes.map((row) => ({
        ...row,
        isChosen: row.skillId === skillId,
        // A tap on the skill already on view does nothing; another one runs choose() again with
        // its own id.
        pick: () => row.skillId !== skillId && this.choose(row.skillId),
      })),
    );
    // The id has to exist in the table, for the row is used below without a check. That holds for
    // the saved skill as well.
    const row = DataProxy.getDarkSkillTypes(skillId)!;
    // One level, lSkill, serves all skills; it is the one raised in the commander window. At level
    // 3 the panel describes grade 3 as the present effect and grade 4 as the next.
    const next = describeSkill(skillId, dark.lSkill + 1);
    this.icon.showSkill(skillId, 'loop_1');
    this.levelLab.text = t('UI_HERO_2', dark.lSkill);
    this.nameLab.text = t(DataProxy.getDarkSkillBaseCfgById(skillId)?.name ?? '');
    // Energy cost, present effect, a blank line, then the next grade, or a fixed text when the
    // last one is reached.
    this.desc.text = [
      t('UI_FUNCTION_109', row.releaseSkillEnergy),
      t('UI_FUNCTION_110', describeSkill(skillId, dark.lSkill) ?? ''),
      '',
      t('UI_FUNCTION_111', next ?? t('UI_STANDARD_16')),
    ].join('<br/>');
    const locked = isLocked(row);
    // Locking governs the tip and the grey of the button. Whether the button is there at all
    // depends on something else: it is hidden for the skill already in use.
    this.lockTip.node.active = locked;
    this.lockTip.text = t('UI_FUNCTION_112', `<color=#C7210B>${dark.kill}</c>`, row.skillUnlock);
    this.changeBtn.node.active = skillId !== dark.skill;
    setGrey(this.changeBtn.node, locked);
  }

  onClickBtnChangeSkill(): void {
    // Copied before the request, so a tap on another skill while the answer is under way cannot
    // alter what is stored afterwards.
    const { chosen } = this;
    // Grey is only a look, so the lock is tested again before anything is posted, and the player
    // is told why nothing happens.
    if (isLocked(DataProxy.getDarkSkillTypes(chosen)!)) {
      Toast.show(t('LEADER_RANK_40'));
      return;
    }
    act(this, {
      post: ServerMsg.dark_select_skill,
      body: { sk: chosen },
      done: () => {
        // The new skill is written before the event goes out, so listeners that read GameData find
        // it there.
        GameData.DarkData.dark.skill = chosen;
        EventCenter.dispatchEvent(EventConst.UPDATE_DARK_SKILL);
        Toast.show(t('UI_FUNCTION_153'));
      },
      then: () => this.close(),
    });
  }
}

export default prefab(
  DarkSkillView,
  <Dialog title="UI_FUNCTION_46" width={690} spacing={16}>
    <Layout
      direction="row"
      width={650}
      height={108}
      spacing={4}
      with={<BaseContent bind="list" item={DarkSkillItem} />}
    />
    <Panel kind="inset" width={630} height={390}>
      <Sprite picture="images/windows/activity/dark/skill/frame" width={112} height={112} x={-236} y={118} />
      <DarkSkillIcon bind="icon" scale={0.78} x={-236} y={118} />
      <Words bind="nameLab" font="title" size={32} width={380} height={48} x={40} y={140} />
      <Words bind="levelLab" size={25} x={40} y={98} color={colors.inkSoft} />
      <RichText bind="desc" fontSize={24} maxWidth={580} align="left" y={-70} color={colors.ink} />
    </Panel>
    <Words text="UI_FUNCTION_47" size={22} color={colors.inkSoft} width={600} height={32} />
    <RichText bind="lockTip" fontSize={24} color={colors.ink} />
    <TextButton bind="changeBtn" text="DW_INFO_18" kind="confirm" width={260} onClick="onClickBtnChangeSkill" />
  </Dialog>,
);
