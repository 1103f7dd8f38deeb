import type { CombatFieldBase } from "../CombatFieldBase";
import type { ActionInfo } from "../FightRecord";
import { ActionBase } from "./ActionBase";

/** Makes what plays an entry of a round. */
export function createAction(
  field: CombatFieldBase,
  info: ActionInfo,
  isolated = false,
  isRoundBuffStep = false,
): ActionBase {
  const action = new ActionBase(field, info);
  action.setIso(isolated);
  action.setRoundBuffStep(isRoundBuffStep);
  return action;
}
