import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SysRef } from "#sys/SysRef";
import type { CombatFieldBase } from "../CombatFieldBase";

/** Leads from a stage back to the hunt behind what the player has opened meanwhile; false when that is nothing. */
export function returnBehind(field: CombatFieldBase): boolean {
  if (!field.isOpen || !UIStage.getInstance().hasFloatUI()) return false;
  field.closeMe();
  SysRef.autoHuntingManager.openMe();
  return true;
}
