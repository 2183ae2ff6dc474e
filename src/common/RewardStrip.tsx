import { Layout } from '../engine';
import { BaseContent } from '../module/exList/BaseContent';
import { CommonRewardItem } from './CommonRewardItem';

/** A short row of reward cards around its middle; `bind` receives its content. */
export const RewardStrip = ({
  bind,
  width = 560,
  spacing = 14,
  ...place
}: {
  bind: string;
  width?: number;
  spacing?: number;
  scale?: number;
  x?: number;
  y?: number;
}) => (
  <Layout
    direction="row"
    {...place}
    width={width}
    height={124}
    spacing={spacing}
    with={<BaseContent bind={bind} item={CommonRewardItem} />}
  />
);
