import type { Player } from "#server/feature";
import { activityKind } from "./kinds";
import { Part } from "./Part";

/** While it runs, heroes can be turned back and keep more than the shrine leaves them. Nothing is to be reached. */
const kind = activityKind({
  tabs: [
    [2, 29],
    [4, 29],
  ],
  reaches: () => false,
});

export const canTurnBack = (player: Player): boolean =>
  Part.all(player).some(part => part.kind === kind && part.isOpen);
