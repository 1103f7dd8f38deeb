/** The treasure hunts. */
export class CurioType {
  static readonly CURIOTREA = 1;
  static readonly GOLD_DRAGON = 2;
}
