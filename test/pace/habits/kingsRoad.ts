import { functions } from "#client/gamePlay/rules/functions";
import { stReturnDuanweiUIData } from "#messages/codes";
import { isOpen } from "#server/features/functions";
import { LINE_UP } from "#server/features/kingsRoad/roads";
import type { Gamer } from "../Gamer";
import { takeLineUp } from "./contests";

const { UI_MATCH, UI_BATTLE, UI_FIRST_PRIZE } = stReturnDuanweiUIData;
/** So long a duel takes that is skipped, in seconds. */
const FIGHT = 10;

/** The free matches of the kings' road, and what its tiers bring. */
export function kingsRoad(me: Gamer): void {
  if (!isOpen(me.player, functions.KINGS_ROAD) || !me.isFirstNow("kingsRoad")) return;
  takeLineUp(me, LINE_UP);
  // a duel brings something, whoever wins it
  do me.ask("31.71", { eType: UI_MATCH });
  while (me.ask("31.71", { eType: UI_BATTLE }, FIGHT));
  while (me.ask("31.71", { eType: UI_FIRST_PRIZE }));
}
