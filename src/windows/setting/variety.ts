/** The grocery's tabs, and everything else that is sold through its dialog. */
export enum VarietyToggleKey {
  DailyDeal = 401,
  Sanctuary = 402,
  Guild = 403,
  FISHING_REFRESH = 501,
  LK = 10001,
}
