/*
 * Counts down to the server's opening and logs in again when the time is up. onOpen fills the
 * texts from the view's data, draws the time once and then schedules updateRemain every second.
 * Both the label and the end test read left, so they work from the same countdown. The two link
 * buttons open addresses that came with the data.
 */
import { BaseView } from '../../base/BaseView';
import { Dialog, Heading, TextButton, Words } from '../../common/kit';
import { colors } from '../../common/theme';
import { Countdown } from '../../data/Countdown';
import { MusicType } from '../../data/GameEnum';
import type { ServerOpenInfo } from '../../data/records';
import { type Label, Layout, prefab, RichText } from '../../engine';
import { openAddress } from '../../manager/host';
import { reLogin } from '../../manager/network/reLogin';
import { SoundManager } from '../../manager/SoundManager';
import { formatTime, TimeLabelType } from '../../module/tools/time';
import { showExitGame } from '../../platform/native/backKey';

const OPENING = 'serverOpening';

/** The server has not opened yet: waits with the player and then logs in. */
export class KaifuView extends BaseView<ServerOpenInfo> {
  titleLab!: Label;
  des1Lab!: Label;
  des!: RichText;
  timeLab!: Label;

  override onOpen(): void {
    const { title, des1, des } = this.data;
    this.titleLab.text = title;
    this.des1Lab.text = des1;
    this.des.text = des;
    // Comes before the first draw, because left reads the countdown under this same key.
    Countdown.received(OPENING);
    this.draw();
    // The draw above fills the label at once, without waiting a second for the first tick. The
    // method itself is passed, not a wrapper, so that unschedule can find it again.
    this.schedule(this.updateRemain, 1);
    SoundManager._ins.changeBGM(MusicType.ArenaCross);
  }

  private get left(): number {
    return Countdown.left(OPENING, this.data.remainSecond);
  }
  private draw(): void {
    this.timeLab.text = formatTime(this.left, TimeLabelType.HMS);
  }

  updateRemain(): void {
    this.draw();
    // Less than a second counts as over: 1 waits for another tick, 0.4 goes on to the login. The
    // timer is taken off first, or later ticks would log in again.
    if (this.left >= 1) return;
    this.unschedule(this.updateRemain);
    reLogin();
  }

  onClickGotoFacebook(): void {
    openAddress(this.data.facebookUrl);
  }
  onClickGotoDiscord(): void {
    openAddress(this.data.discordUrl);
  }

  /** There is nothing behind this window: closing it means leaving the game. */
  override onClickClose(): void {
    showExitGame();
  }
}

export default prefab(
  KaifuView,
  <Dialog titleBind="titleLab" width={660}>
    <Words bind="des1Lab" size={28} width={560} fit="wrap" />
    <RichText bind="des" fontSize={25} maxWidth={560} color={colors.ink} />
    <Words text="hw_open_server1" size={26} width={560} height={40} color={colors.inkSoft} />
    <Heading bind="timeLab" size={56} width={500} height={76} color={colors.gold} />
    <Layout direction="row" width={580} height={92} spacing={28}>
      <TextButton text="hw_open_server2" kind="neutral" onClick="onClickGotoFacebook" />
      <TextButton text="hw_open_server3" kind="neutral" onClick="onClickGotoDiscord" />
    </Layout>
  </Dialog>,
);
