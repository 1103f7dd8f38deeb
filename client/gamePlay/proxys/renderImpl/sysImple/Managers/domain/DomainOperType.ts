/** What "31.59" asks for. */
export class DomainOperType {
  static readonly REQ_UP = 0;
  /**
   * The treasure popup sends this with OWN as areatype alone; a held cell sends its cellindex as
   * well.
   */
  static readonly REQ_RWD = 1;
  static readonly REQ_CHA = 2;
  static readonly REQ_CANCEL = 3;
  static readonly REQ_ADD = 4;
  static readonly REQ_LIST = 5;
  static readonly REQ_INFO = 6;
  static readonly REQ_UI = 7;
  static readonly REQ_CROSS = 8;
  static readonly REQ_RES = 9;
}
