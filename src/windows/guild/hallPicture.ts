/**
 * Turns the bare name of a hall picture into its path.
 */
export const hallPicture = (name: string): string => `images/windows/guild/hall/${name}`;
