/** Keys of an item container's values. */
export class BagVK {
  static readonly USED_GRID = "usedGrid";
  static readonly MAX_GRID = "maxGrid";
  static readonly ITEMS = "items";
  static readonly YB_GRID = "ybGrid";
  static readonly CAN_MAX_GRID = "canMaxGrid";
}
