/** Whose id names a behaviour's target. */
export class BehaveDestIdType {
  /** A creature's temporary id. */
  static readonly TEMP = 0;
  /** A template's, which any creature of that template meets. */
  static readonly TEMPLATE = 1;
}
