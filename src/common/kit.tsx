/** The pieces that every window is put together from. */
import {
  type Blueprint,
  type Children,
  Label,
  Layout,
  Mask,
  type NodeProps,
  type Outline,
  ProgressBar,
  RichText,
  ScrollView,
  Sprite,
  StageCover,
  Toggle,
  TouchStop,
} from '../engine';
import { openAddress } from '../manager/host';
import { ComButton } from '../module/exBtn/ComButton';
import { BaseList } from '../module/exList/BaseList';
import { LocalizedLabel } from '../module/i18n/LocalizedLabel';
import type { TextKey } from '../module/i18n/TextKey';
import { outlineOn } from './dressButton';
import { ScreenFit } from './ScreenFit';
import { Shade } from './Shade';
import { EReSizePolicy, SpriteAutoSize } from './SpriteAutoSize';
import { TapAnywhere } from './TapAnywhere';
import { type ButtonKind, colors, pictures } from './theme';

type Handler = string | ((...args: any[]) => void);

export interface WordsProps extends NodeProps {
  /** A text key. */
  text?: TextKey;
  /** A text as it is. */
  plain?: string;
  size?: number;
  font?: 'title' | 'text';
  align?: 'left' | 'center' | 'right';
  outline?: Outline;
  fit?: 'none' | 'shrink' | 'wrap' | 'shrinkWrap';
}

/** A line of text by its key; with a width it shrinks to fit. */
export const Words = ({
  text,
  plain = '',
  size = 28,
  font = 'text',
  align = 'center',
  outline,
  fit,
  with: more,
  ...place
}: WordsProps) => (
  <Label
    color={colors.ink}
    {...place}
    fontSize={size}
    font={font}
    align={align}
    outline={outline ?? null}
    fit={fit ?? (place.width ? 'shrink' : 'none')}
    text={plain}
    with={[!!text && <LocalizedLabel textKey={text} />, ...[more ?? []].flat()]}
  />
);

const outlineWidth = (size: number) => Math.max(2, size / 12);

/** Light text with a dark edge, for headings and buttons. */
export const Heading = ({ size = 34, ...words }: WordsProps) => (
  <Words
    font="title"
    size={size}
    color={colors.white}
    outline={{ color: colors.outline, width: outlineWidth(size) }}
    {...words}
  />
);

export interface ButtonProps extends NodeProps {
  onClick?: Handler;
  parameter?: string;
  /** Off for buttons that may be tapped again at once. */
  isLockRepeat?: boolean;
  /** Scale while pressed; 1 for no effect. */
  pressScale?: number;
}

/** A button that is a picture. */
export const IconButton = ({ picture, children, ...button }: ButtonProps & { picture: string }) => (
  <ComButton width={72} height={72} {...button} with={<Sprite picture={picture} />}>
    {children}
  </ComButton>
);

/** The way out of a window that fills the stage: the same in the same corner everywhere. */
export const BackButton = (button: ButtonProps) => (
  <IconButton picture={pictures.back} onClick="onClickClose" left={16} bottom={16} width={88} height={88} {...button} />
);

export const TextButton = ({
  text,
  plain,
  kind = 'primary',
  size = 32,
  fit,
  labelBind,
  children,
  ...button
}: ButtonProps & {
  text?: TextKey;
  plain?: string;
  kind?: ButtonKind;
  size?: number;
  /** `shrinkWrap` lets long labels break, so that those of a row keep one size. */
  fit?: WordsProps['fit'];
  /** Field that receives the button's label. */
  labelBind?: string;
}) => {
  const width = button.width ?? 240;
  return (
    <ComButton width={width} height={88} {...button} with={<Sprite picture={pictures.button[kind]} />}>
      <Heading
        name="label"
        bind={labelBind}
        text={text}
        plain={plain}
        size={size}
        fit={fit}
        width={width - 36}
        height={60}
        y={4}
        outline={{ color: outlineOn(kind), width: outlineWidth(size) }}
      />
      {children}
    </ComButton>
  );
};

/** A picture with its name below: the way to another window. */
export const Way = ({
  text,
  picture,
  dot,
  width = 116,
  children,
  ...button
}: ButtonProps & {
  text: TextKey;
  picture?: string;
  /** Field that receives the red dot. */
  dot?: string;
}) => (
  <ComButton width={width} height={116} {...button}>
    {!!picture && <Sprite picture={picture} width={82} height={82} y={15} />}
    {children}
    <Heading text={text} size={21} width={width} height={42} y={-40} fit="shrinkWrap" />
    {!!dot && <RedDot bindNode={dot} right={8} top={0} />}
  </ComButton>
);

/** A box to tick, with its text; a tap on either counts. */
export const CheckLine = ({
  text,
  plain,
  textColor = colors.ink,
  width = 420,
  ...toggle
}: NodeProps & { text?: TextKey; plain?: string; textColor?: number; onChange: Handler }) => (
  <Toggle height={52} {...toggle} width={width}>
    <Sprite picture={pictures.checkBox} width={44} height={44} x={30 - width / 2} />
    <Sprite name="checkmark" picture={pictures.checkMark} width={40} height={36} x={34 - width / 2} y={4} />
    <Words text={text} plain={plain} size={24} x={20} width={width - 80} height={40} align="left" color={textColor} />
  </Toggle>
);

export const Panel = ({
  kind = 'card',
  ...place
}: NodeProps & { kind?: 'dialog' | 'window' | 'card' | 'row' | 'inset' }) => (
  <Sprite picture={pictures[kind]} {...place} />
);

/** On what the player has not looked at yet. */
export const NewBadge = (place: NodeProps) => (
  <Sprite picture="images/kit/badge_new" width={66} height={36} right={-8} top={-8} {...place}>
    <Heading text="TJ_INFO_1" size={17} width={54} height={26} y={2} />
  </Sprite>
);

export const RedDot = (place: NodeProps) => (
  <Sprite
    name="redpoint"
    picture={pictures.redDot}
    width={34}
    height={34}
    right={-6}
    top={-6}
    active={false}
    {...place}
  />
);

export const Gauge = ({ tint = 0x63c74d, children, ...place }: NodeProps & { tint?: number }) => (
  <ProgressBar width={300} height={28} inset={4} {...place} with={<Sprite picture={pictures.barBack} />}>
    <Sprite name="fill" picture={pictures.barFill} color={tint} height={(place.height ?? 28) - 8} />
    {children}
  </ProgressBar>
);

/** What a list says when it has nothing to show. */
export const EmptyNote = ({ text, labelBind, ...place }: NodeProps & { text: TextKey; labelBind?: string }) => (
  <node name="empty" width={400} height={260} {...place}>
    <Sprite picture={pictures.empty} width={160} height={160} y={40} opacity={200} />
    <Words
      bind={labelBind}
      text={text}
      size={26}
      color={colors.inkSoft}
      width={400}
      height={60}
      y={-80}
      fit="shrinkWrap"
    />
  </node>
);

/** Rows on a sunken panel that is only as high as they are, up to `height`; `empty` says that there are none. */
export const RowPanel = ({
  bind,
  item,
  height = 840,
  least = 280,
  empty,
}: {
  bind: string;
  item: BaseList['item'];
  height?: number;
  /** Where pages take turns, their panels shouldn't jump. */
  least?: number;
  empty?: TextKey;
}) => (
  <Panel kind="inset" width={664} with={<Layout direction="column" paddingTop={8} paddingBottom={8} hug />}>
    <BaseList bind={bind} item={item} width={656} height={height} leastHeight={least} spacing={8} top={6} bottom={6}>
      {!!empty && <EmptyNote text={empty} />}
    </BaseList>
  </Panel>
);

/** A text that is longer than its place; its links open in the browser. */
export const TextPage = ({ bind, width = 580, height = 600, ...place }: NodeProps) => (
  <ScrollView width={width} height={height} {...place} with={<Mask />}>
    <Layout name="content" direction="column" anchorX={0.5} anchorY={1} width={width} hug>
      <RichText bind={bind} fontSize={26} maxWidth={width - 20} color={colors.ink} onClickText={openAddress} />
    </Layout>
  </ScrollView>
);

/** Darkens what lies behind until its texts can't be read any more; a tap on it closes the window. */
export const Veil = ({
  onClick = 'onClickClose',
  opacity = 212,
  bindNode,
}: {
  onClick?: Handler | null;
  opacity?: number;
  bindNode?: string;
}) => (
  <ComButton
    name="veil"
    isLockRepeat={!!onClick}
    bindNode={bindNode}
    left={0}
    right={0}
    top={0}
    bottom={0}
    pressScale={1}
    onClick={onClick}
    with={[<Sprite picture={pictures.white} />, <Shade />]}
    color={colors.veil}
    opacity={opacity}
  />
);

/** Tells how to leave what has no button, and keeps the promise. */
export const CloseHint = (place: NodeProps) => (
  <Sprite picture={pictures.pill} width={330} height={50} {...place} with={<TapAnywhere />}>
    <Heading text="UI_STANDARD_17" font="text" size={24} width={300} height={36} />
  </Sprite>
);

/** Leads to the page before (-1) or behind (1). */
export const TurnButton = ({ way, width = 64, height = 76, ...button }: ButtonProps & { way: -1 | 1 }) => (
  <ComButton width={width} height={height} {...button}>
    <Sprite picture="images/kit/arrow_left" width={width} height={height} scaleX={-way} />
  </ComButton>
);

export interface DialogProps {
  title?: TextKey;
  /** Field that receives the title's label. */
  titleBind?: string;
  /** Field that receives the darkening node. */
  veilBind?: string;
  width?: number;
  /** Without it the panel is as high as its content, which stands in a column. */
  height?: number;
  spacing?: number;
  /** Whether a tap outside and the corner button close the dialog. */
  closable?: boolean;
  children?: Children;
}

const STAGE_WIDTH = 750;

/** The corner button stands out a little, but never touches the edge of the screen. */
const closeMargin = (width: number) => Math.max(-16, (width - STAGE_WIDTH) / 2 + 10);

/** A titled panel over a darkened screen that pops in. */
export const Dialog = ({
  title,
  titleBind,
  veilBind,
  width = 640,
  height,
  spacing = 24,
  closable = true,
  children,
}: DialogProps): Blueprint => {
  const column = !height && <Layout direction="column" spacing={spacing} paddingTop={80} paddingBottom={48} hug />;
  return (
    <node left={0} right={0} top={0} bottom={0}>
      <Veil onClick={closable ? 'onClickClose' : null} bindNode={veilBind} />
      <node name="effectNode">
        <Sprite
          name="panel"
          picture={pictures.dialog}
          width={width}
          height={height ?? 400}
          with={[<TouchStop />, column]}
        >
          {children}
          {!!(title || titleBind) && <TitlePlate text={title} bind={titleBind} width={width * 0.66} />}
          {closable && (
            <IconButton picture={pictures.close} onClick="onClickClose" right={closeMargin(width)} top={-16} />
          )}
        </Sprite>
      </node>
    </node>
  );
};

export const TitlePlate = ({
  text,
  bind,
  width = 400,
  top = -38,
}: {
  text?: TextKey;
  bind?: string;
  width?: number;
  top?: number;
}) => (
  <Sprite
    name="title"
    picture={pictures.titlePlate}
    width={width}
    height={84}
    centerX={0}
    top={top}
    with={<TouchStop />}
  >
    <Heading bind={bind} text={text} size={36} width={width - 80} height={56} y={4} />
  </Sprite>
);

interface BandProps extends NodeProps {
  text?: TextKey;
  size: number;
  width: number;
  height: number;
}
/** A strip of cloth with a word on it: what a card is called, or that it is sold out. */
export const Band = ({ text, bind, size, width, height, ...place }: BandProps) => (
  <Sprite picture={pictures.ribbon} width={width} height={height} {...place}>
    <Heading bind={bind} text={text} size={size} width={width - height * 0.8} height={size * 1.6} y={height * 0.05} />
  </Sprite>
);

/** The ribbon over what a player has won. */
export const Ribbon = ({ text, bind, width = 560, ...place }: NodeProps & { text?: TextKey }) => (
  <Sprite picture="images/windows/bag/reward_title" width={width} height={130} {...place}>
    <Heading bind={bind} text={text} size={46} width={width * 0.68} height={66} y={8} />
  </Sprite>
);

/** A picture that covers its parent in its own proportions: a lower screen shows less of it, not a flatter one. */
export const Scenery = ({ picture, bind }: { picture?: string; bind?: string }) => (
  <Sprite bind={bind} picture={picture} with={<SpriteAutoSize spritReSizePolicy={EReSizePolicy.NO_BORDER} />} />
);

/** What a full-screen window stands on. The hub doesn't show through while the picture is on its way. */
export const Backdrop = ({ picture, bind, color = 0x1a1240 }: { picture?: string; bind?: string; color?: number }) => (
  <Sprite
    picture={pictures.white}
    color={color}
    left={0}
    right={0}
    top={0}
    bottom={0}
    with={[<TouchStop />, <StageCover />]}
  >
    <Scenery bind={bind} picture={picture} />
  </Sprite>
);

export interface FullScreenProps {
  title?: TextKey;
  titleBind?: string;
  background?: string;
  /** Fills the whole stage, also behind a notch and the home strip. */
  behind?: Children;
  /** Opens the rules page. */
  onClickHelp?: string;
  /** Field that receives the way back. */
  backBind?: string;
  children?: Children;
}

/** A window that fills the stage: background, title bar and a way back. Its content keeps clear of notch and home strip. */
export const FullScreen = ({
  title,
  titleBind,
  background = 'images/kit/background',
  behind,
  onClickHelp,
  backBind,
  children,
}: FullScreenProps) => (
  <node left={0} right={0} top={0} bottom={0}>
    <Backdrop picture={background} />
    {behind}
    <node name="content" left={0} right={0} top={0} bottom={0} with={<ScreenFit />}>
      {children}
      <node name="topNode" left={0} right={0} top={0} height={110}>
        <TitlePlate text={title} bind={titleBind} width={380} top={14} />
        {!!onClickHelp && <IconButton picture={pictures.help} onClick={onClickHelp} right={16} top={16} />}
      </node>
      <node name="bottomNode" left={0} right={0} bottom={0} height={110}>
        <BackButton bindNode={backBind} />
      </node>
    </node>
  </node>
);
