/** Messages of titles. */
export class TitleCmd {
  static readonly MSG_TITLE_INFO = "13.1";
  /** Wears a title, or takes it off. */
  static readonly REQ_WEAR_TITLE = "13.2";
}
