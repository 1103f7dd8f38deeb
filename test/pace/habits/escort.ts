import { functions } from "#client/gamePlay/rules/functions";
import { pbEscortQueryOpt } from "#messages/codes";
import { isOpen } from "#server/features/functions";
import { ADVENTURE, scoreOf } from "#server/features/heroes/formations";
import type { Gamer } from "../Gamer";

const { EOT_ESCORT, EOT_ROB, EOT_SIMPLEINFOS, EOT_GETPRIZE } = pbEscortQueryOpt;
/** The player robs those who are clearly weaker. */
const caution = 0.95;
const battle = 40;

/** Takes what his cart has brought, sends the next one, and robs the weakest whom he sees. */
export function escort(me: Gamer): void {
  if (!isOpen(me.player, functions.ESCORT)) return;
  me.ask("31.119", { opttype: EOT_GETPRIZE });
  me.ask("31.119", { opttype: EOT_ESCORT });
  if (!me.isFirstNow("escort")) return;
  me.ask("31.119", { opttype: EOT_SIMPLEINFOS });
  const own = scoreOf(me.player, ADVENTURE);
  const weak = (me.heard("31.120").at(-1)?.infos ?? []).filter(({ fightscore = 0 }) => fightscore < caution * own);
  for (const { playeronlyid } of weak.toSorted((one, other) => one.fightscore! - other.fightscore!))
    me.ask("31.119", { opttype: EOT_ROB, targetonlyid: playeronlyid }, battle);
}
