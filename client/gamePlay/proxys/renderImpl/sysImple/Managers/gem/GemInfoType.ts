/** What can be asked of the gem dungeon. */
export class GemInfoType {
  static readonly FIGHT = 0;
  static readonly REQ_DAILYRWD = 1;
  static readonly REQ_STARRWD = 2;
  static readonly REQ_CHAPTERRWD = 3;
}
