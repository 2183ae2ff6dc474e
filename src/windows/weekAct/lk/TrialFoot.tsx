/*
 * Builds the lower part of a trial window as plain functions without a class of their own. The
 * bind names hurtLab, road and fightRed and the handlers onClickBox, onClickRank and onClickFight
 * are fixed here, so a window that uses TrialFoot has to declare them under the same names.
 */
import { Heading, Panel, RedDot, TextButton, Words } from '../../../common/kit';
import { colors, pictures } from '../../../common/theme';
import { type Children, type NodeProps, Sprite } from '../../../engine';
import { ComButton } from '../../../module/exBtn/ComButton';
import type { TextKey } from '../../../module/i18n/TextKey';
import { ChestRoad } from './ChestRoad';

/**
 * Shared by the round buttons and the fight button, which keeps them on one line.
 */
const BUTTONS_Y = -102;
/**
 * Distance of a round button from the middle. At 116 wide it begins at 266 - 58 = 208, clear of
 * the fight button, which ends at 150.
 */
const SIDE = 266;

interface RoundButtonProps {
  text: TextKey;
  onClick: string;
  side: 'left' | 'right';
  children: Children;
}

/** Beside the way into the fight. */
export const RoundButton = ({ text, onClick, side, children }: RoundButtonProps) => (
  <ComButton name={side} width={116} height={116} x={side === 'left' ? -SIDE : SIDE} y={BUTTONS_Y} onClick={onClick}>
    <Sprite picture="images/kit/head_frame" width={104} height={104} />
    {children}
    <Heading text={text} size={21} width={150} height={32} y={-46} />
  </ComButton>
);

interface TrialFootProps extends Pick<NodeProps, 'bottom' | 'bindNode'> {
  /** Text key above the best blow. */
  best: TextKey;
  /**
   * Extras of one window, such as a RoundButton on the left; the right side is taken by the
   * ranking.
   */
  children?: Children;
}

/** The foot of a trial of strength: the best blow of the day with its chests, the ranking and the fight. */
export const TrialFoot = ({ best, children, ...place }: TrialFootProps) => (
  <node left={0} right={0} height={330} {...place}>
    <Panel kind="card" width={700} height={204} y={50}>
      <Words text={best} size={25} width={340} height={38} x={-150} y={68} align="left" color={colors.inkSoft} />
      <Words bind="hurtLab" font="title" size={36} width={280} height={50} x={176} y={68} align="right" />
      <ChestRoad bind="road" y={-20} onClaim="onClickBox" />
    </Panel>
    {children}
    <RoundButton text="LK_YXTZ_22" onClick="onClickRank" side="right">
      <Sprite picture={pictures.medal(1)} width={76} height={76} />
    </RoundButton>
    <TextButton text="LK_YXTZ_24" width={300} y={BUTTONS_Y} onClick="onClickFight">
      <RedDot bindNode="fightRed" />
    </TextButton>
  </node>
);
