/** What the client asks the faction towers for. */
export class RaceOperType {
  static readonly REQ_UI = 0;
  static readonly REQ_CHA = 1;
  static readonly REQ_WIPE = 2;
  static readonly REQ_BUY = 3;
}
