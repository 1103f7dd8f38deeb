import type { Card } from "./Managers/card/cardBase/Card";

/** Managers whose screens others open, and of which nothing else is called. */
type Opened = "krManager" | "worShipManager" | "wbInfoManager" | "escort" | "zhuwang";

/**
 * What others already call of managers that are not built yet. When a manager lands, its line goes from here and its own
 * file declares its field instead.
 */
export interface Unbuilt extends Partial<Record<Opened, { openMe(): boolean }>> {
  /** The territories, and whether a hero is away to hold one. */
  domainManager?: {
    openMe(): boolean;
    isFighting?(heroId: number): boolean;
    /** Whether he stands in a line-up that holds one. */
    isFight?(heroId: number): boolean;
  };
  /** Whether the player has chosen not to be asked again on this day. */
  optionFanPai?: { IsTips: boolean };
  /** `myScore`: what the player has on the ladder. */
  ladderManager?: { openMe(): boolean; readonly myScore?: number };
  csArenaManager?: { open2Msg(): void };
  /** The event of the roses: which of them runs, 0 for none, and whether the player has roses to give. */
  roseAct?: { readonly version: number; checkTip(): boolean; openMe(): boolean; closeMe(): void };
  astrologyAct?: { open(): void };
  zhuwangField?: { openByCombating(): boolean };
  /** The line-ups of the contest of kings, and the heroes who are lent to all in a week. */
  zhuwangFmtManager?: { readonly isOpen: boolean };
  zhuwangHeroPool?: { isFree(hero: Card): boolean };
  wgEntranMan?: { readonly isOpen: boolean; openMe(): boolean; closeMe(): void };
}

declare module "#client/game/acg/render/managers" {
  interface Managers extends Unbuilt {}
}
