import { SysRef } from "#sys/SysRef";
import { RecordBox, type RecordedFight } from "../../../crossServer/csArena/RecordBox";

/** A game of a match on the war gods' battlefield. */
export class WgRecBox extends RecordBox {
  protected override play({ info }: RecordedFight): void {
    SysRef.combatChlgManager.handleChlgCombat(info, true);
  }
}
