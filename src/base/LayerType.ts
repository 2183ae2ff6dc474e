/** The window layers, bottom to top. */
export const LayerType = {
  bottomLayer: 'bottomLayer',
  windowLayer: 'windowLayer',
  topLayer: 'topLayer',
  guideLayer: 'guideLayer',
  maskLayer: 'maskLayer',
  updateLayer: 'updateLayer',
  userIdLayer: 'userIdLayer',
} as const;
export type LayerType = keyof typeof LayerType;
