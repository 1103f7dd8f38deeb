interface Screen {
  readonly isOpen: boolean;
  openMe(): boolean;
  closeMe(): void;
}

/**
 * What others already call of managers that are not built yet. When a manager lands, its line goes from here and its own
 * file declares its field instead.
 */
export interface Unbuilt {
  /** Whether the player has chosen not to be asked again on this day. */
  optionFanPai?: { IsTips: boolean };
  /** The event of the roses: which of them runs, 0 for none, and whether the player has roses to give. */
  roseAct?: { readonly version: number; checkTip(): boolean; openMe(): boolean; closeMe(): void };
  astrologyAct?: { open(): void };
  // of the contest of kings: fights, skills of the heroes and their pages, an opponent who was found, and what else it has
  zhuwangField?: {
    openByCombating(): boolean;
    playerRec(fights: readonly netData.pbZhuwangzhengbaReturnFightResult[]): void;
  };
  zhuwangCardSkill?: Screen & {
    isSave: boolean;
    isMatch: boolean;
    readonly skillCnt: number;
    readonly ListSelect: number;
  };
  zhuwangSelectCard?: Screen;
  zhuwangDefault?: { openByType(mode: number): void };
  zhuwangAdversary?: Screen & { renderMyCards(): void };
  zhuwangDetailVideo?: Screen;
  zhuwangRank?: Screen;
  zhuwangTask?: Screen & { renderTaskList(): void };
}

declare module "#client/game/acg/render/managers" {
  interface Managers extends Unbuilt {}
}
