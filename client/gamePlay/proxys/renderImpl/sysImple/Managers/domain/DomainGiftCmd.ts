/** The command id that brings what has happened to the player's territories. */
export class DomainGiftCmd {
  static readonly MSG_WARREPORT = "31.90";
}
