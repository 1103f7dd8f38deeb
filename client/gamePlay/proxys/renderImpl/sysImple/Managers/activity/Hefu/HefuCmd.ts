/** What the server counts for the hub of merged servers. */
export class HefuCmd {
  static readonly MSG_HEFU = "28.101";
  static readonly MSG_HEFU_FEEDBAKC = "28.104";
  static readonly MSG_HEFU_TASK = "28.105";
}
