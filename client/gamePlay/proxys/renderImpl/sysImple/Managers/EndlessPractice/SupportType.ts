/** The tabs of the support panel, as messages number them too. */
export class SupportType {
  /** The heroes of friends. */
  static readonly SUPPORT_ME = 0;
  /** The player's own. */
  static readonly MYSUPPORT = 1;
}
