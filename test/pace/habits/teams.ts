import { pbTeamRaceQueryCmd } from "#messages/codes";
import type { Gamer } from "../Gamer";

const { ET_TEAM, ET_INVITE, ET_MATCH, ET_LOCK, ET_FIGHT, ET_PRIZE } = pbTeamRaceQueryCmd;
/** So long three battles take that are skipped, in seconds. */
const FIGHT = 15;

/** A mate for the season, all challenges of the team arena, and its chests. */
export function teams(me: Gamer): void {
  if (!me.isFirstNow("teams")) return;
  if (!me.heard("31.141").at(-1)?.otherInfo) {
    me.ask("31.140", { eType: ET_TEAM });
    const [mate] = me.heard("31.146").at(-1)?.recommends ?? [];
    if (mate) me.ask("31.140", { eType: ET_INVITE, parm1: mate.onlyId, parm2: mate.svrPlantId });
  }
  const fight = (): boolean => {
    const before = me.heard("31.150").length;
    for (const eType of [ET_MATCH, ET_LOCK, ET_FIGHT]) me.ask("31.140", { eType });
    return me.heard("31.150").length > before;
  };
  while (fight()) me.pass(FIGHT);
  while (me.ask("31.140", { eType: ET_PRIZE }));
}
