import { functions } from "#client/gamePlay/rules/functions";
import { isOpen } from "../functions";
import { partyKind } from "../parties";
import { lifeOf } from "./round";

/** The heroes who cross the dreamland today. Whoever has set out stays together, also with the fallen. */
export const party = partyKind({
  type: 2,
  lifeOf,
  isDaily: true,
  isFixed: player => party.allOf(player).length > 0 || !isOpen(player, functions.FOOD_RIFT),
});
