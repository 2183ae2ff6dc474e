/*
 * Serves two tasks with one dialog: founding a guild and changing the settings of the player's
 * own. `onOpen` picks the task from the window's data, shows the matching parts and fills the
 * fields. The two choices are kept as positions in their tables, which the arrow buttons move and
 * `drawRules` turns into text. On a click `settings` gathers notice, rule and level, and the
 * request goes out through `checkWords`.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, TextButton, TurnButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { DataCfg } from '../../data/DataCfg';
import { EventConst } from '../../data/EventConst';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { EditBox, type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { act } from '../../manager/act';
import { checkWords } from '../../manager/checkWords';
import { Toast } from '../../manager/Toast';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { StaticFunc } from '../../module/tools/StaticFunc';
import { BadgeCarousel } from './BadgeCarousel';
import { BADGES, enterGuild, getGuildJoinLimits, getTipNotice, NAME_LENGTH, NOTICE_LENGTH } from './GuildCtl';

/**
 * The order matters: the position plus one is what is sent as `verify`, so the first text stands
 * for 1 and the third for 3.
 */
const rules: readonly TextKey[] = ['GUILD_20', 'GUILD_21', 'GUILD_22'];
/**
 * Goes round at both ends: with three entries a step back from 0 gives (-1 + 3) % 3 = 2, and a
 * step on from 2 gives (3 + 3) % 3 = 0. It holds for steps no larger than the count.
 */
const round = (index: number, count: number) => (index + count) % count;

/** Founds a guild, or with other data than "Create" changes the player's own. */
export class GuildCreateView extends BaseView<string | undefined> {
  title!: Label;
  badges!: BadgeCarousel;
  nameRow!: Node;
  eNameLab!: Label;
  eEditName!: EditBox;
  eEditNotice!: EditBox;
  eConditionLab1!: Label;
  eConditionLab2!: Label;
  eCreateNode!: Node;
  eNeedCost!: Label;
  eChangeNode!: Node;
  private rule = 0;
  private limit = 0;

  override onOpen(): void {
    const { guildBasic } = GameData.GuildData;
    const isNew = this.isNew;
    this.eCreateNode.active = isNew;
    // The field for the name and the label with the name lie on the same spot of the row, so
    // exactly one of them may be active.
    this.eEditName.node.active = isNew;
    this.eNameLab.node.active = !isNew;
    this.eChangeNode.active = !isNew;
    setText(this.title, isNew ? 'GUILD_23' : 'GUILD_28');
    // Assigning the badge also draws the strip, so this is needed even for a new guild, which
    // begins with a random badge from 1 to 14.
    this.badges.badge = guildBasic?.id > 0 ? guildBasic.icon : StaticFunc.randomNum(1, BADGES);
    // Turns the stored number back into a position, the reverse of `settings`: `verify` 2 becomes
    // position 1.
    this.rule = isNew ? 0 : guildBasic.verify - 1;
    // Takes the stored level for the id of a row and expects the rows to be numbered from 1
    // without gaps: level 5 must stand at position 4.
    this.limit = isNew ? 0 : guildBasic.level - 1;
    this.eNameLab.text = isNew ? '' : guildBasic.name;
    this.eNeedCost.text = DataCfg.constConfig.guildCreateCostDiamond;
    this.eEditName.placeholder = t('GUILD_15');
    this.eEditNotice.placeholder = getTipNotice();
    this.eEditName.text = '';
    // The window sends what stands here: an untouched notice stays as it is.
    this.eEditNotice.text = isNew ? '' : guildBasic.notice;
    // Comes last because it reads `rule` and `limit`, set above.
    this.drawRules();
  }

  /**
   * Only the exact word founds a guild. Any other data, or none, means changing, and then `onOpen`
   * needs the guild's own record.
   */
  private get isNew(): boolean {
    return this.data === 'Create';
  }

  private drawRules(): void {
    setText(this.eConditionLab1, rules[this.rule]!);
    // If no row stands at the position, id 1 is used for the text.
    this.eConditionLab2.text = getGuildJoinLimits(DataCfg.guildJoinLimits[this.limit]?.id ?? 1);
  }

  /**
   * The step arrives as the button's parameter, the text "-1" or "1"; without `Number` the plus
   * sign would join texts instead of adding.
   */
  onClickBtnCondition1(step: string): void {
    this.rule = round(this.rule + Number(step), rules.length);
    this.drawRules();
  }
  onClickBtnCondition2(step: string): void {
    this.limit = round(this.limit + Number(step), DataCfg.guildJoinLimits.length);
    this.drawRules();
  }

  /**
   * Put together anew at each reading, so it gives the fields as they stand at that moment. The
   * level goes out as the row's id, not as its position.
   */
  private get settings() {
    return { notice: this.eEditNotice.text, verify: this.rule + 1, level: DataCfg.guildJoinLimits[this.limit]!.id };
  }

  onClickBtnCreate(): void {
    const name = this.eEditName.text;
    const create = () =>
      act(this, {
        post: ServerMsg.guild_create,
        body: { icon: this.badges.badge, name, ...this.settings },
        // No `close` here: `enterGuild` opens the next window and then destroys this one along
        // with the others that led there.
        done: () => {
          Toast.show(t('GUILD_24'));
          enterGuild();
        },
      });
    // Notice and name are joined, so one check covers both texts.
    checkWords(this.settings.notice + name, create);
  }

  /**
   * Sends no name, as the name is only a label in this mode.
   */
  onClickBtnSave(): void {
    const save = () =>
      act(this, {
        post: ServerMsg.guild_update,
        body: { icon: this.badges.badge, ...this.settings },
        event: EventConst.REFRESH_GUILD_HALLVIEW,
        // Reports success and closes; the guild stays the same, so no other window has to be
        // opened.
        then: () => {
          Toast.show(t('GUILD_25'));
          this.close();
        },
      });
    checkWords(this.settings.notice, save);
  }
}

/**
 * One row with a text, the chosen value and an arrow on either side. Both arrows call the same
 * handler and differ only in the parameter, which is the step.
 */
const Choice = ({ text, bind, onClick }: { text: TextKey; bind: string; onClick: string }) => (
  <node width={600} height={66}>
    <Words text={text} size={25} width={220} height={40} x={-190} align="left" />
    <Sprite picture={pictures.field} width={250} height={60} x={126}>
      <Words bind={bind} size={24} width={236} height={40} />
    </Sprite>
    <TurnButton way={-1} width={44} height={52} x={-34} parameter="-1" isLockRepeat={false} onClick={onClick} />
    <TurnButton way={1} width={44} height={52} x={282} parameter="1" isLockRepeat={false} onClick={onClick} />
  </node>
);

/**
 * Holds the parts for both tasks at once; `onOpen` switches off those that do not belong to the
 * present one.
 */
export default prefab(
  GuildCreateView,
  <Dialog titleBind="title" width={690} spacing={14}>
    <Words text="GUILD_29" font="title" size={27} width={500} height={36} />
    <BadgeCarousel bind="badges" />
    <node bind="nameRow" width={600} height={70}>
      <Words text="GUILD_14" size={25} width={190} height={40} x={-204} align="left" />
      <EditBox
        bind="eEditName"
        maxLength={NAME_LENGTH}
        width={400}
        height={66}
        x={100}
        with={<Sprite picture={pictures.field} />}
      />
      <Words bind="eNameLab" font="title" size={30} width={400} height={50} x={100} />
    </node>
    <Words text="GUILD_16" size={25} width={600} height={34} align="left" />
    <EditBox
      bind="eEditNotice"
      maxLength={NOTICE_LENGTH}
      multiline
      fontSize={24}
      width={600}
      height={140}
      with={<Sprite picture={pictures.field} />}
    />
    <Choice text="GUILD_18" bind="eConditionLab1" onClick="onClickBtnCondition1" />
    <Choice text="GUILD_19" bind="eConditionLab2" onClick="onClickBtnCondition2" />
    <Layout bindNode="eCreateNode" direction="column" width={600} spacing={10} hug>
      <Words text="GUILD_30" size={21} width={600} height={30} color={colors.inkSoft} />
      <Layout direction="row" height={44} spacing={8} hug>
        <Sprite picture="images/commonItem/icon_diamond" width={42} height={42} />
        <Words bind="eNeedCost" font="title" size={28} />
      </Layout>
      <TextButton text="GUILD_4" width={300} onClick="onClickBtnCreate" />
    </Layout>
    <TextButton bindNode="eChangeNode" text="JJC_INFO_46" width={300} onClick="onClickBtnSave" />
  </Dialog>,
);
