/** The tabs of the trial's rewards. */
export class RankPanelType {
  /** For coming to a floor for the first time. */
  static readonly SUPER = 0;
  static readonly RANK = 1;
  static readonly DAILY = 2;
}
