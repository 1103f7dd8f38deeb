/** Messages of the mailbox. */
export class MailCmd {
  static readonly REQ_MAIL_LIST = "8.1";
  static readonly RET_MAIL_LIST = "8.2";
  static readonly REQ_MAIL_INFO = "8.3";
  static readonly RET_MAIL_INFO = "8.7";
  static readonly MSG_NEW_MAIL = "8.4";
  /** Takes what one letter holds. */
  static readonly REQ_GETONE_MAIL = "8.5";
  static readonly DEL_ONE_MAIL = "8.6";
  /** Takes what all letters hold. */
  static readonly REQ_GET_ALLMAIL = "8.10";
  static readonly DEL_READ_MAIL = "8.22";
  /** Under this id all results come. */
  static readonly RESULT = "8.24";
}
