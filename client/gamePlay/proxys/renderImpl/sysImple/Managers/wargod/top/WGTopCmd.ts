/** The message of the hall of champions, which goes both ways. */
export class WGTopCmd {
  static readonly MSG_RANK = "31.116";
}
