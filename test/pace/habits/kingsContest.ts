import { functions } from "#client/gamePlay/rules/functions";
import { skillSlots } from "#client/gamePlay/rules/kingsContest";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { pbQueryDoZhuwangzhengbaCmd } from "#messages/codes";
import { isOpen } from "#server/features/functions";
import { ownTier } from "#server/features/kingsContest/standing";
import type { Gamer } from "../Gamer";

const { ET_FREE_BASEIDS, ET_MATCH, ET_DO, ET_TASK, ET_FIRST } = pbQueryDoZhuwangzhengbaCmd;
/** A skill that fits into each slot. */
const SKILL = 109_301;
/** So long a match takes that is skipped, in seconds. */
const MATCH = 20;

/** The week's free heroes, as many teams as his tier asks for, all with the same skills. */
function setTeams(me: Gamer): void {
  me.ask("31.128", { nType: ET_FREE_BASEIDS });
  const free = me.heard("31.130").at(-1)?.baseIds ?? [];
  const teams = Array.from({ length: ownTier(me.player).teamNumber }, (_, team) =>
    free.slice(team * PLACES, (team + 1) * PLACES),
  );
  me.ask("31.131", {
    groups: teams.map(heroes => ({ setinfos: heroes.map((cardonlyid, cardpos) => ({ cardonlyid, cardpos })) })),
  });
  const skills = skillSlots.map((_, itemcount) => ({ itemid: SKILL, itemcount }));
  me.ask("31.133", {
    infos: teams.flatMap((heroes, team) => heroes.map((_, heropos) => ({ groups: team + 1, heropos, skills }))),
  });
}

function fights(me: Gamer): boolean {
  const before = me.heard("31.135").length;
  me.ask("31.128", { nType: ET_MATCH });
  me.ask("31.128", { nType: ET_DO });
  return me.heard("31.135").length > before;
}

/** The free challenges of the contest of kings, and what its tasks and tiers bring. */
export function kingsContest(me: Gamer): void {
  if (!isOpen(me.player, functions.ZHUWANG) || !me.isFirstToday("kingsContest")) return;
  setTeams(me);
  while (fights(me)) me.pass(MATCH);
  const { tables } = me.world;
  for (const [nType, table] of [
    [ET_TASK, "mydb_zhuwangrenwu_tbl"],
    [ET_FIRST, "mydb_zhuwang_tbl"],
  ] as const)
    for (const row of tables.get(table).rows) me.ask("31.128", { nType, parm1: row.number("索引") });
}
