/** The lists of players that the server keeps. */
export class RelationType {
  static readonly FRIEND = 0;
  static readonly BLOCKED = 1;
  static readonly APPLICANT = 2;
  static readonly GIFT = 3;
  static readonly RECENT = 4;
}
