import { functions } from "#client/gamePlay/rules/functions";
import { RAID } from "#client/gamePlay/rules/territories";
import { isOpen } from "../functions";
import { partyKind } from "../parties";

/** The heroes who go out for a cell. Whoever wins it stays there. */
export const party = partyKind({
  type: RAID,
  lifeOf: () => 1,
  isFixed: player => !isOpen(player, functions.DOMAIN),
});
