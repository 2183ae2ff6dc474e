import { Component, instantiate, type Label, type Node, prefab, Sprite, Tween, tween } from '../engine';
import { ComButton } from '../module/exBtn/ComButton';
import { setText } from '../module/i18n/LocalizedLabel';
import type { TextKey } from '../module/i18n/TextKey';
import { Heading, RedDot } from './kit';
import { colors, pictures } from './theme';

const UNCHOSEN = 0xaeccd3;
const SLIDE_SECONDS = 0.15;
const MARGIN = 6;
const SIZE = 27;

class TabButton extends Component {
  label!: Label;
  redpoint!: Node;
  lock!: Node;
  index = 0;
  onTap: ((index: number) => unknown) | null = null;

  onClickTab(): unknown {
    return this.onTap?.(this.index);
  }
}
prefab(
  TabButton,
  <ComButton height={66} pressScale={1} isLockRepeat={false} onClick="onClickTab">
    <Heading bind="label" size={SIZE} height={56} width={100} />
    <Sprite bindNode="lock" picture={pictures.lock} width={28} height={28} right={6} top={2} active={false} />
    <RedDot bindNode="redpoint" />
  </ComButton>,
);

/** Pages to choose from in one row; a light slides under the chosen one. */
export class TabBar extends Component {
  highlight!: Node;
  /** Asked when the player taps another tab; a page that is not open to him yet returns false. */
  onPick: ((index: number) => unknown) | null = null;
  private tabs: TabButton[] = [];
  private _names: readonly TextKey[] = [];
  private _chosen = 0;

  get names(): readonly TextKey[] {
    return this._names;
  }
  /** Text keys. */
  set names(names: readonly TextKey[]) {
    this._names = names;
    for (const { node } of this.tabs) node.destroy();
    this.tabs = names.map((name, index) => {
      const tab = instantiate(TabButton);
      tab.index = index;
      tab.onTap = (picked) => this.pick(picked);
      setText(tab.label, name);
      this.node.addChild(tab.node);
      return tab;
    });
    this.place();
    this.choose(this._chosen);
  }

  get chosen(): number {
    return this._chosen;
  }

  onResize(): void {
    // The tabs come after the bar's own size.
    if (!this.highlight) return;
    this.place();
    this.choose(this._chosen);
  }

  private get pitch(): number {
    const shown = this.tabs.filter(({ node }) => node.active).length;
    return (this.node.width - 2 * MARGIN) / Math.max(1, shown);
  }

  private place(): void {
    const { pitch } = this;
    let x = MARGIN + pitch / 2 - this.node.width / 2;
    const shown = this.tabs.filter(({ node }) => node.active);
    for (const { node, label } of shown) {
      node.x = x;
      node.width = pitch;
      label.node.width = pitch - 20;
      label.fit = 'shrink';
      label.fontSize = SIZE;
      x += pitch;
    }
    // The longest name sets the size of all; in that, others may rather break than shrink further.
    const size = Math.min(...shown.map(({ label }) => label.fittedSize));
    for (const { label } of shown) {
      label.fontSize = size;
      label.fit = 'shrinkWrap';
    }
    this.highlight.width = pitch;
  }

  private pick(index: number) {
    if (index === this._chosen) return false;
    if (this.onPick?.(index) !== false) this.choose(index, true);
  }

  /** Marks a tab without asking anybody. */
  choose(index: number, animate = false): void {
    this._chosen = index;
    const tab = this.tabs[index];
    if (!tab) return;
    for (const { label, node } of this.tabs) label.node.color = node === tab.node ? colors.white : UNCHOSEN;
    Tween.stopOf(this.highlight);
    if (animate) tween(this.highlight).to(SLIDE_SECONDS, { x: tab.node.x }, 'sineIn').start();
    else this.highlight.x = tab.node.x;
  }

  /** The button of a tab, for the tutorial. */
  tabAt(index: number): Node | null {
    return this.tabs[index]?.node ?? null;
  }

  setDot(index: number, on: boolean): void {
    const tab = this.tabs[index];
    if (tab) tab.redpoint.active = on;
  }

  /** Marks a page that is not open yet. */
  setLocked(index: number, on: boolean): void {
    const tab = this.tabs[index];
    if (tab) tab.lock.active = on;
  }

  /** The others move together. */
  setShown(index: number, on: boolean): void {
    const tab = this.tabs[index];
    if (!tab || tab.node.active === on) return;
    tab.node.active = on;
    this.place();
    this.choose(this._chosen);
  }
}

export default prefab(
  TabBar,
  <node width={560} height={74}>
    <Sprite picture={pictures.pill} left={0} right={0} top={0} bottom={0} />
    <Sprite bindNode="highlight" picture="images/kit/tab_light" width={170} height={66} />
  </node>,
);
