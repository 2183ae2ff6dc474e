/*
 * Tells the player how the hourly rate of one idle reward has changed. The static show method
 * builds the panel, fills it, attaches it to the hub and starts its animation; the panel destroys
 * itself at the end, so callers keep no reference to it.
 */
import { Heading } from '../../common/kit';
import { paths } from '../../common/picturePaths';
import { colors } from '../../common/theme';
import { Component, instantiate, type Label, prefab, Sprite, scenes, tween } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { t } from '../../module/i18n/i18n';

/**
 * Rounded after the multiplication, so that small rates keep their precision: 0.27 a minute reads
 * as 16 an hour.
 */
const perHour = (perMinute: number) => t('XL_HOOK_3', Math.round(60 * perMinute));

/** A small panel that rises over the hub and tells an idle reward's old and new rate; it waits while the hub is away. */
export class MainHangUpNode extends Component {
  icon!: Sprite;
  oldLab!: Label;
  newLab!: Label;

  static show(resource: string, oldPerMinute: number, newPerMinute: number, delaySeconds: number): void {
    const notice = instantiate(MainHangUpNode);
    notice.icon.picture = paths.getItemIcon(resource);
    notice.oldLab.text = perHour(oldPerMinute);
    notice.newLab.text = perHour(newPerMinute);
    // If the hub's view doesn't exist, the notice hangs on the persistent node instead.
    const hub = ViewManager._ins.getView(ViewType.MainView) ?? scenes.persistent;
    hub.addChild(notice.node);
    notice.showAnim(delaySeconds);
  }

  private showAnim(delaySeconds: number): void {
    const { node } = this;
    // Transparent from the start, or the panel would stand there during its delay.
    node.opacity = 0;
    node.y = 76;
    // After the delay it takes 1 second in all: 0.2 to appear, 0.6 to rise by 100 and 0.2 to fade.
    tween(node)
      .delay(delaySeconds)
      .to(0.2, { opacity: 255 })
      .to(0.6, { y: 176 })
      .to(0.2, { opacity: 0 })
      .call(() => node.destroy())
      .start();
  }
}

export default prefab(
  MainHangUpNode,
  <Sprite picture="images/windows/main/notice" width={480} height={72} zIndex={1}>
    <Sprite bind="icon" width={56} height={56} x={-196} />
    <Heading bind="oldLab" font="text" size={26} width={150} height={36} x={-82} />
    <Sprite picture="images/windows/main/arrow" width={34} height={34} x={20} />
    <Heading bind="newLab" font="text" size={30} width={170} height={40} x={130} color={colors.gold} />
  </Sprite>,
);
