/*
 * Shows a survey in three stages, chosen by the status in the global house data: an invitation,
 * the current question, and the rewards at the end. `draw` reads that data afresh and sets up the
 * page. The start and answer buttons send a message through `askHouse` with `draw` as the
 * follow-up, so the page moves on by what the data then says. A tap on an answer travels from its
 * row through the `pick` callback to the component, which keeps the picked places in `chosen` and
 * hands the rows out anew.
 */
import { BaseItem } from '../../base/BaseItem';
import { Panel, TextButton, Words } from '../../common/kit';
import { RewardStrip } from '../../common/RewardStrip';
import { colors, pictures } from '../../common/theme';
import { I18Global } from '../../data/Global';
import { transResObjToList } from '../../data/rewards';
import { ServerMsg } from '../../data/ServerMsg';
import { Component, EditBox, type Label, Layout, type Node, prefab, Sprite } from '../../engine';
import { Toast } from '../../manager/Toast';
import { ComButton } from '../../module/exBtn/ComButton';
import { BaseContent } from '../../module/exList/BaseContent';
import { t } from '../../module/i18n/i18n';
import { setText } from '../../module/i18n/LocalizedLabel';
import type { TextKey } from '../../module/i18n/TextKey';
import { askHouse } from './vornHouse';

/**
 * Compared with the `type` in the question data, so the values 1, 2 and 3 are an agreement with
 * whoever fills it; inserting a member in the middle would shift the later ones.
 */
enum Kind {
  one = 1,
  several,
  text,
}
/**
 * The Record type makes the compiler ask for a hint whenever a kind is added.
 */
const hints: Record<Kind, TextKey> = {
  [Kind.one]: 'hw_vorn_house13',
  [Kind.several]: 'hw_vorn_house41',
  [Kind.text]: 'hw_vorn_house43',
};

/**
 * A row keeps no selection of its own: `isOn` is fixed when the item is built, so a change shows
 * only after the list gets new data.
 */
interface Choice {
  text: string;
  isOn: boolean;
  pick: (index: number) => void;
}

/** An answer to choose. */
export class VornHouseAnsItem extends BaseItem<Choice> {
  label!: Label;
  mark!: Node;

  override onData(): void {
    this.label.text = this.data.text;
    this.mark.active = this.data.isOn;
  }

  /**
   * The row's own place in the list serves as the index into the answers.
   */
  onClickAns(): void {
    this.data.pick(this.itemID);
  }
}
// Only the check mark is bound to a field; the box beneath stays visible, so an answer that isn't
// picked still shows an empty box.
prefab(
  VornHouseAnsItem,
  <ComButton
    width={580}
    height={76}
    pressScale={0.98}
    isLockRepeat={false}
    onClick="onClickAns"
    with={<Sprite picture={pictures.row} />}
  >
    <Sprite picture={pictures.checkBox} width={44} height={44} x={-250} />
    <Sprite bindNode="mark" picture={pictures.checkMark} width={42} height={38} x={-246} y={4} />
    <Words bind="label" size={26} width={470} height={60} x={26} align="left" fit="shrinkWrap" />
  </ComButton>,
);

/** A survey, one question after the other, and what it earns. */
export class VornHouseQuestion extends Component {
  startPart!: Node;
  askPart!: Node;
  endPart!: Node;
  startRewards!: BaseContent;
  endRewards!: BaseContent;
  ansNo!: Label;
  ansTitle!: Label;
  ansTip!: Label;
  choices!: BaseContent<Choice>;
  ansEdit!: EditBox;
  nextLab!: Label;
  onClaimed: (() => void) | null = null;
  /**
   * Places count from 0 here and turn into the server's count only when the answer is sent.
   */
  private chosen = new Set<number>();

  /**
   * Falls back to an empty object while there is no data, so that callers can take it apart; the
   * status is then undefined.
   */
  private get state() {
    return I18Global.vornHouseData?.question ?? {};
  }

  draw(): void {
    const { status, rewards, questionInfo } = this.state;
    // The status is the part's place counted from 1: status 2 matches i = 1 and shows `askPart`
    // alone. Any other value, undefined included, hides all three.
    [this.startPart, this.askPart, this.endPart].forEach((part, i) => {
      part.active = status === i + 1;
    });
    for (const list of [this.startRewards, this.endRewards]) list.setData(transResObjToList(rewards ?? {}, true));
    // In the other stages there may be no question to read, and the picks are left as they are.
    if (status !== 2 || !questionInfo) return;
    const { type, question, nextQuestionId, isLast } = questionInfo;
    // Places picked in one question mean nothing in the next. This also drops picks and typed text
    // when the same question is drawn again, so a tap must go through `drawChoices` and not
    // through here.
    this.chosen.clear();
    this.ansEdit.text = '';
    this.ansEdit.placeholder = t('hw_vorn_house14');
    this.ansNo.text = t('hw_vorn_house36', nextQuestionId);
    this.ansTitle.text = question;
    setText(this.ansTip, hints[type as Kind]);
    setText(this.nextLab, isLast ? 'hw_vorn_house40' : 'hw_vorn_house17');
    this.ansEdit.node.active = type === Kind.text;
    this.drawChoices();
  }

  private drawChoices(): void {
    // A question without answers, such as one that wants text, gives an empty list.
    const answers: string[] = this.state.questionInfo.answer ?? [];
    this.choices.setData(
      answers.map((text, i) => ({ text, isOn: this.chosen.has(i), pick: (index) => this.pick(index) })),
    );
  }

  private pick(index: number): void {
    const { chosen } = this;
    // With one answer allowed, a tap replaces the pick, and a tap on the picked answer leaves it
    // on. With several, `delete` tells whether the place was there, and only a missing one is
    // added: from 0 and 2, a tap on 2 leaves 0, while a tap on 1 makes 0, 1 and 2.
    if (this.state.questionInfo.type === Kind.one) {
      chosen.clear();
      chosen.add(index);
    } else if (!chosen.delete(index)) chosen.add(index);
    this.drawChoices();
  }

  onClickBtnStartQues(): void {
    askHouse(this, 'question', { post: ServerMsg.vorn_house_start_question, then: () => this.draw() });
  }

  /** The server counts the answers from 1 and joins several. */
  onClickBtnNextQuestion(): void {
    // A Set keeps the order of the taps, so the places are sorted, and by number, as the default
    // sort would put 10 before 2. Taps on 2 and then 0 give 0 and 2, then 1 and 3, sent as "1_3".
    const places = [...this.chosen].sort((one, other) => one - other).map((place) => place + 1);
    // No picks and a text of mere blanks both end as an empty string, so one test below covers
    // both.
    const answer = this.state.questionInfo.type === Kind.text ? this.ansEdit.text.trim() : places.join('_');
    if (!answer) Toast.show(t('hw_vorn_house42'));
    else {
      const post = ServerMsg.vorn_house_answer_question;
      askHouse(this, 'question', { post, body: { answer }, then: () => this.draw() });
    }
  }

  onClickBtnQuestionRewards(): void {
    // The owner is told instead of drawing here, because a claimed survey may lose its tab
    // altogether.
    const post = ServerMsg.vorn_house_got_question_rewards;
    askHouse(this, 'question', { post, reward: true, then: () => this.onClaimed?.() });
  }
}

/**
 * The names in `bind`, `bindNode`, `labelBind` and `onClick` are plain strings that must match the
 * members above; renaming a member means changing them too.
 */
export default prefab(
  VornHouseQuestion,
  <Layout direction="column" width={640} hug>
    <node bindNode="startPart" width={640} height={764}>
      <Sprite picture="images/windows/main/host_survey" width={240} height={220} y={270} />
      <Words text="hw_vorn_house8" size={27} width={560} height={40} y={132} color={colors.inkSoft} />
      <Words text="hw_vorn_house9" font="title" size={42} width={560} height={56} y={84} />
      <Words text="hw_vorn_house10" size={27} width={560} height={40} y={32} color={colors.inkSoft} />
      <Words text="hw_vorn_house11" size={27} width={560} height={40} y={-6} color={colors.inkSoft} />
      <Words text="hw_vorn_house12" font="title" size={26} width={560} height={36} y={-74} />
      <RewardStrip bind="startRewards" y={-160} />
      <TextButton text="hw_vorn_house15" kind="confirm" width={280} y={-310} onClick="onClickBtnStartQues" />
    </node>
    <Layout bindNode="askPart" direction="column" width={640} spacing={14} hug>
      <Words bind="ansNo" font="title" size={28} width={560} height={40} color={colors.inkSoft} />
      <Panel kind="inset" width={600} height={120}>
        <Words bind="ansTitle" size={28} width={560} height={100} fit="shrinkWrap" />
      </Panel>
      <Words bind="ansTip" size={23} width={560} height={32} color={colors.inkSoft} />
      <Layout
        direction="column"
        width={600}
        spacing={12}
        hug
        with={<BaseContent bind="choices" item={VornHouseAnsItem} />}
      />
      <EditBox
        bind="ansEdit"
        width={580}
        height={240}
        maxLength={200}
        multiline
        with={<Sprite picture={pictures.field} />}
      />
      <TextButton labelBind="nextLab" kind="confirm" width={280} onClick="onClickBtnNextQuestion" />
    </Layout>
    <node bindNode="endPart" width={640} height={730}>
      <Sprite picture="images/windows/main/host_survey" width={240} height={220} y={250} />
      <Words text="hw_vorn_house39" font="title" size={42} width={560} height={56} y={84} />
      <RewardStrip bind="endRewards" y={-90} />
      <TextButton text="hw_vorn_house37" width={280} y={-310} onClick="onClickBtnQuestionRewards" />
    </node>
  </Layout>,
);
