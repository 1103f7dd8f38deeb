/**
 * What others already call of managers that are not built yet. When a manager lands, its line goes from here and its own
 * file declares its field instead.
 */
export interface Unbuilt {
  /** Whether the player has chosen not to be asked again on this day. */
  optionFanPai?: { IsTips: boolean };
  /** The event of the roses: which of them runs, 0 for none, and whether the player has roses to give. */
  roseAct?: { readonly version: number; checkTip(): boolean; openMe(): boolean; closeMe(): void };
}

declare module "#client/game/acg/render/managers" {
  interface Managers extends Unbuilt {}
}
