/** Whose recipes the rows of the synthesis table are, by the column `panelType`. */
export class CombineType {
  /** Exotic treasures. */
  static readonly JEWEL = 0;
}
