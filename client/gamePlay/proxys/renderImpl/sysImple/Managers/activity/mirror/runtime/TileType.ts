/** What a tile does besides matching others of its kind. */
export class TileType {
  static readonly EFF_NONE = 0;
  /** A tile that clears its column. */
  static readonly EFF_COL = 1;
  /** A tile that clears its row. */
  static readonly EFF_ROW = 2;
  /** A tile that clears all around it. */
  static readonly EFF_BOMB = 4;
  /** A tile that clears all of the kind with which it is swapped. */
  static readonly EFF_SAME = 8;

  static getEffName(kind: number): string {
    return names[kind] ?? "";
  }
}

const names: { readonly [kind: number]: string } = {
  [TileType.EFF_COL]: "列消",
  [TileType.EFF_ROW]: "横消",
  [TileType.EFF_BOMB]: "炸弹特效",
  [TileType.EFF_SAME]: "同元素爆破",
};
