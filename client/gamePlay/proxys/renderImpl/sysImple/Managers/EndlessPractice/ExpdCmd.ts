/** Messages about the heroes whom friends lend each other. */
export class ExpdCmd {
  static readonly MSG_ALLINFO = "10.35";
  static readonly REQ_DISPATCH = "13.11";
  static readonly REQ_HIRE = "13.12";
  static readonly MSG_DISPATCH_INFO = "13.14";
}
