let host: (() => Promise<void>) | null = null;

/** Told by the page. */
export const setBreath = (pause: () => Promise<void>): void => {
  host = pause;
};

/** Between two long pieces of work: the browser may draw and hear taps. Without a screen nobody waits for that. */
export const breathe = async (): Promise<void> => host?.();
