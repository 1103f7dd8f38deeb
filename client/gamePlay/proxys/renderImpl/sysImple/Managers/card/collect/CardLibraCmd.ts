/** Messages of the hero library. */
export class CardLibraCmd {
  static readonly MSG_INFO = "3.127";
  static readonly REQ_GET = "3.128";
  static readonly RET_GET = "3.128";
}
