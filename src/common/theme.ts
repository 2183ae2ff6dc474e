/** The game's colours and the pictures of its controls. */
export const colors = {
  ink: 0x3b2a4a,
  inkSoft: 0x7a6a85,
  cream: 0xfff6e0,
  white: 0xffffff,
  outline: 0x2a1f3d,
  good: 0x428515,
  bad: 0xc7210b,
  gold: 0xffd35c,
  veil: 0x0d0a1a,
} as const;

/** A quiet button leaves the eye to the one that matters on the screen. */
export type ButtonKind = 'primary' | 'confirm' | 'neutral' | 'danger' | 'quiet' | 'grey';

/**
 * Every entry is a path without a file extension, and `button` is keyed by the same words as
 * `ButtonKind`, so a control can go straight from its kind to its picture. The `satisfies` below
 * keeps the two in step: a kind without a path, or a path for an unknown kind, does not compile.
 */
export const pictures = {
  button: {
    primary: 'images/kit/button_primary',
    confirm: 'images/kit/button_confirm',
    neutral: 'images/kit/button_neutral',
    danger: 'images/kit/button_danger',
    quiet: 'images/kit/button_quiet',
    grey: 'images/kit/button_grey',
  } satisfies Record<ButtonKind, string>,
  white: 'images/kit/white',
  dialog: 'images/kit/panel_dialog',
  window: 'images/kit/panel_window',
  card: 'images/kit/panel_card',
  row: 'images/kit/panel_row',
  inset: 'images/kit/panel_inset',
  bubble: 'images/kit/speech_bubble',
  titlePlate: 'images/kit/title_plate',
  ribbon: 'images/kit/ribbon',
  close: 'images/kit/button_close',
  back: 'images/kit/button_back',
  help: 'images/kit/button_help',
  plus: 'images/kit/button_plus',
  minus: 'images/kit/button_minus',
  tabOn: 'images/kit/tab_on',
  tabOff: 'images/kit/tab_off',
  barBack: 'images/kit/bar_back',
  barFill: 'images/kit/bar_fill',
  redDot: 'images/kit/red_dot',
  pill: 'images/kit/pill',
  toast: 'images/kit/toast',
  checkBox: 'images/kit/check_box',
  checkMark: 'images/kit/check_mark',
  lock: 'images/kit/lock',
  field: 'images/kit/edit_field',
  empty: 'images/kit/empty',
  spinner: 'images/kit/spinner',
  // The place goes into the path unchanged, so 1 gives `images/kit/medal_1`. Nothing here limits
  // the number; callers must pass a place that has a picture.
  medal: (place: number) => `images/kit/medal_${place}`,
} as const;
