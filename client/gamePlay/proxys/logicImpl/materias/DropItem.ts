/** An item that lies on the map. */
export interface DropItem {
  /** Its temporary id; both hold the same. */
  dwTmpId: number;
  dwItemTmpId: number;
  dwBaseId: number;
  /** Its cell. */
  dwCurx: number;
  dwCury: number;
  /** Whose it is until it becomes free; 0 for everybody's. */
  dwOwnerTmpId: number;
  /** The moment of the drop, in device milliseconds, and for how many seconds it is its owner's. */
  dwCreateTime: number;
  btFreeTime: number;
}
