/** The message of the packs of a moment. */
export class HitRwdCmd {
  static readonly MSG_INFO = "9.24";
}
