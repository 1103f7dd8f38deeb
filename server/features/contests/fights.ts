import { keepFight } from "#server/battle/battles";
import { type FightRecord, fight, type Outcome } from "#server/battle/fight";
import { roll, type World } from "#server/feature";
import { ARENA, type Entrant, teamOf } from "./entrants";

/** What a fight of a contest has come to. */
export interface Meeting {
  /** 0 when the left side has won, else 1. */
  winner: 0 | 1;
  rounds: number;
  record: FightRecord;
  /** What is left of both sides. */
  life: Outcome["life"];
}

/**
 * Lets two entrants fight with what they have now, in a battle of `mydb_fightins_tbl`. Nobody has to ask for the result, and
 * nothing is kept yet: `keepMeeting` does that for what somebody can see again.
 */
export function meet({
  world,
  insid,
  sides,
  lineUp = ARENA,
}: {
  world: World;
  insid: number;
  sides: readonly [Entrant, Entrant];
  lineUp?: number;
}): Meeting {
  const kind = world.tables.get("mydb_fightins_tbl").find(insid)!.number("结算类型");
  const [left, right] = sides.map(entrant => teamOf(world, entrant, kind, lineUp));
  const { win, rounds, record, life } = fight(world.tables, { seed: roll(2 ** 32), insid, left, right });
  return { winner: win ? 0 : 1, rounds, record, life };
}

/** Keeps the record of a meeting, in which perhaps no player took part; whoever names it in a list holds it. */
export const keepMeeting = (world: World, { record }: Meeting): number => keepFight(world, record);
