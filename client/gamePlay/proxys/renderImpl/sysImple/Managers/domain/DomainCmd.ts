/** The command ids of the territories. All that the client asks for goes out under one of them. */
export class DomainCmd {
  static readonly REQ_OPER = "31.59";
  static readonly MSG_MYINFO = "31.60";
  static readonly RET_CHA = "31.65";
  static readonly MSG_DOMAIN_LIST = "31.66";
  static readonly MSG_DAMAIN_INFO = "31.67";
  static readonly MSG_ALLDOMAIN = "31.70";
  static readonly MSG_NEWREC = "31.91";
}
