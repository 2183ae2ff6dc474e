import { type ButtonProps, TextButton } from './kit';

/** Leads out of a story, by `onClickSkip`. */
export const SkipButton = (place: ButtonProps) => (
  <TextButton
    text="hw_comic_guide_14"
    kind="neutral"
    size={24}
    width={130}
    height={56}
    right={12}
    isLockRepeat={false}
    onClick="onClickSkip"
    {...place}
  />
);
