/** Attribution events of the native shell; its adapter puts itself here. */
export const nativeShell = {
  adjustEvent: (_event: any): void => undefined,
  adjustEventPay: (_event: any): void => undefined,
  /** Marks a step of the start. */
  adjustClickLog: (_marker: string): void => undefined,
};
