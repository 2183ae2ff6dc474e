/*
 * Lets the player choose a quality and four switches for automatic fishing and sends them to the
 * server. On opening, the choice comes from the configuration the server has kept, or from local
 * storage when there is none. Changes stay in the view until the start button posts them together;
 * after that the opener's callback runs and the view closes. The quality is picked from a list
 * that slides out from behind a mask.
 */
import { BaseView } from '../../base/BaseView';
import { CheckLine, Dialog, Heading, Panel, TextButton, Words } from '../../common/kit';
import { colors, pictures } from '../../common/theme';
import { GameData } from '../../data/GameData';
import { ServerMsg } from '../../data/ServerMsg';
import { type Label, Layout, Mask, type Node, prefab, Sprite, storage, type Toggle } from '../../engine';
import { act } from '../../manager/act';
import { ComButton } from '../../module/exBtn/ComButton';
import { t } from '../../module/i18n/i18n';
import { arrive, depart } from '../../module/motion';
import { colorName, QUALITIES } from './catches';

const FIRST_QUALITY = 2;
/**
 * The order matters: rule i belongs to toggle i, check1 to check4. `check` is the name of the
 * switch in the server's configuration, `key` its name in local storage, and `isOn` says whether
 * it is switched on when nothing is stored yet.
 */
const rules = [
  { check: 'quaCheck', key: 'autoForgeQuaCheck', isOn: true },
  { check: 'higherCheck', key: 'autoForgeHigherCheck', isOn: true },
  { check: 'newCheck', key: 'autoForgeNewCheck', isOn: true },
  { check: 'orderCheck', key: 'autoForgeOrderCheck', isOn: false },
] as const;

const ROW = 56;
/**
 * Both the mask and the list have this height, so shifting the list up by it hides the list
 * completely. Five qualities would give 280.
 */
const LIST_HEIGHT = QUALITIES.length * ROW;
/** Behind the field that it folds out of. */
const FOLDED = { y: LIST_HEIGHT };

/** When automatic fishing is to stop, and what it may do with a catch. */
export class FishingAutoView extends BaseView<{ callback?: () => void }> {
  check1!: Toggle;
  check2!: Toggle;
  check3!: Toggle;
  check4!: Toggle;
  selLab!: Label;
  selFrame!: Node;
  selNode!: Node;
  arrowNode!: Node;
  private quality = FIRST_QUALITY;

  override onOpen(): void {
    const kept = GameData.FishingData.smithyAutoConfigInfo;
    if (!kept?.quality) {
      // Writes the defaults before they are read below. A stored '0' is a non-empty string and
      // therefore survives, so a rule that was switched off isn't switched on again.
      for (const { key, isOn } of rules) if (isOn && !storage.get(key)) storage.set(key, '1');
    }
    // A quality of 0 or none falls through: first the kept one, then the stored one, then 2.
    this.quality = kept?.quality || this.getDefaultByType('autoForgeQua') || FIRST_QUALITY;
    this.toggles.forEach((toggle, i) => {
      const { check, key } = rules[i]!;
      // Kept values count when a kept quality exists, even for switches that are off; the two
      // sources are not mixed.
      toggle.isOn = kept?.quality ? kept[check] === 1 : this.getDefaultByType(key) === 1;
    });
    this.selFrame.active = false;
    this.drawQuality();
  }

  private get toggles(): Toggle[] {
    return [this.check1, this.check2, this.check3, this.check4];
  }

  /** A stored 0 counts as nothing. */
  private getDefaultByType(key: string): number {
    // Missing or unreadable text parses to NaN, which becomes 0 here.
    return Number.parseInt(storage.get(key) ?? '', 10) || 0;
  }

  private drawQuality(): void {
    // Qualities count from 1 and the list from 0, so quality 2 shows QUALITIES[1]. The buttons of
    // the list pass i + 1 for the same reason.
    this.selLab.text = t(QUALITIES[this.quality - 1]!);
    colorName(this.selLab, this.quality);
  }

  onClickQuality() {
    // The frame stays active until the list has slid back, so a click during that movement is
    // ignored too.
    if (this.selFrame.active) return false;
    this.selFrame.active = true;
    const onEnd = () => {
      this.arrowNode.angle = 180;
    };
    arrive(this.selNode, FOLDED, 0.2, { ease: 'quintOut', onEnd });
  }

  onClickQualitySel(quality: string): void {
    this.quality = Number(quality);
    this.drawQuality();
    // The frame may be switched off only after the movement, or the list would vanish instead of
    // sliding away.
    const onEnd = () => {
      this.arrowNode.angle = 0;
      this.selFrame.active = false;
    };
    depart(this.selNode, FOLDED, 0.2, { ease: 'quintOut', onEnd });
  }

  /**
   * The check lines name this as their handler, but nothing has to happen yet: onClickStart reads
   * the toggles when it is pressed.
   */
  onClickToggle(): void {}

  onClickStart(): void {
    // Switches travel as 1 and 0, the form that onOpen compares with. With just the first one on,
    // this gives quaCheck 1 and the other three 0.
    const checks = Object.fromEntries(rules.map(({ check }, i) => [check, Number(this.toggles[i]!.isOn)]));
    act(this, {
      post: ServerMsg.smithy_auto_config,
      body: { quality: this.quality, ...checks },
      then: () => {
        this.data.callback?.();
        this.close();
      },
    });
  }
}

export default prefab(
  FishingAutoView,
  <Dialog title="DY_QYK_11" width={640} height={640}>
    <Panel kind="inset" width={560} height={400} y={40}>
      <CheckLine bind="check1" text="TJP_140" width={500} x={-16} y={150} onChange="onClickToggle" />
      <Words text="DY_QYK_13" size={24} width={210} height={36} x={-92} y={82} color={colors.inkSoft} />
      <CheckLine bind="check2" text="DY_QYK_14" width={500} x={-16} y={8} onChange="onClickToggle" />
      <CheckLine bind="check3" text="DY_QYK_15" width={500} x={-16} y={-68} onChange="onClickToggle" />
      <CheckLine bind="check4" text="DY_QYK_16" width={500} x={-16} y={-144} onChange="onClickToggle" />
      <ComButton
        width={230}
        height={60}
        x={140}
        y={82}
        onClick="onClickQuality"
        with={<Sprite picture={pictures.pill} />}
      >
        <Heading bind="selLab" size={26} width={150} height={40} x={-14} />
        <Words bindNode="arrowNode" plain="▼" size={22} x={84} color={colors.white} />
      </ComButton>
      <node bindNode="selFrame" width={230} height={LIST_HEIGHT} x={140} y={46 - LIST_HEIGHT / 2} with={<Mask />}>
        <node bindNode="selNode">
          <Sprite picture={pictures.card} width={230} height={LIST_HEIGHT} />
          <Layout direction="column" width={230} height={LIST_HEIGHT}>
            {QUALITIES.map((text, i) => (
              <ComButton width={220} height={ROW} parameter={String(i + 1)} onClick="onClickQualitySel">
                <Words text={text} size={26} width={200} height={40} />
              </ComButton>
            )).reverse()}
          </Layout>
        </node>
      </node>
    </Panel>
    <TextButton text="DY_QYK_12" width={280} y={-236} onClick="onClickStart" />
  </Dialog>,
);
