import { Heading, RedDot } from '../../common/kit';
import { Sprite } from '../../engine';
import { ComButton } from '../../module/exBtn/ComButton';

export const hallPicture = (name: string): string => `images/windows/guild/hall/${name}`;

/** A round sign with its name, in the bars of the guild's maps. */
export const Way = ({
  text,
  icon,
  dot,
  onClick,
  width = 122,
}: {
  text: string;
  icon: string;
  /** Field that receives the red dot. */
  dot?: string;
  onClick: string;
  width?: number;
}) => (
  <ComButton width={width} height={112} onClick={onClick}>
    <Sprite picture={icon} width={80} height={80} y={14} />
    <Heading text={text} size={20} width={width} height={28} y={-38} />
    {!!dot && <RedDot bindNode={dot} right={6} top={0} />}
  </ComButton>
);
