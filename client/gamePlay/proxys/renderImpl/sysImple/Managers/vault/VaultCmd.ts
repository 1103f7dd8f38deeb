/** Messages of the warehouse. */
export class VaultCmd {
  /** Puts items in. */
  static readonly REQ_CRET_STORAGE_ITEM = "3.8";
  static readonly RET_CRET_STORAGE_ITEM = "3.8";
  /** Takes items out. */
  static readonly REQ_CRET_GETBACK_ITEM = "3.29";
  static readonly RET_CRET_GETBACK_ITEM = "3.29";
}
