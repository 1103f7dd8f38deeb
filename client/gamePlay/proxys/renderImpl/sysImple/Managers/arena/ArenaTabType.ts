/** The tabs with the rewards of places, beside the ranking. */
export class ArenaTabType {
  static readonly RANK_DAILYRWD = 1;
  static readonly RANK_RWD = 2;
}
