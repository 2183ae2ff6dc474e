/** What earlier layers need of the guild war; its controller puts itself here when it loads. */
export const guildWar = {
  /** Merges a state into the war's holder and redraws its windows. */
  refreshWarData: (_state: any): void => undefined,
  /** Fetches the war anew, then calls back. */
  openGuildWarView: (onEnd: () => void): void => onEnd(),
};
