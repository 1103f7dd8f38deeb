/** Flags of a map's cells, as the grid file holds them, and the marks of a search. */
export class MapGridType {
  static readonly COMMON = 0;
  static readonly BLOCKED = 1;
  /** Who stands here is drawn translucent. */
  static readonly MASKED = 2;
  /** Other players don't block the cell. */
  static readonly SAFE = 4;
  static readonly OPEN = 64;
  static readonly CLOSED = 128;
}
