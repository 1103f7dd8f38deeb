import { findFight, holdFights } from "#server/battle/battles";
import type { FightRecord } from "#server/battle/fight";
import { placeOf, RankKind, seconds, type World } from "#server/feature";
import { ARENA, type Entrant, entryOf } from "./entrants";

export type Briefing = netData.Body<netData.pbFightBriefing>;

/** What viewers do with a fight, as it is counted. */
export type Count = "replays" | "shares" | "likes";

/** Of each kind so many fights are listed. */
const mostListed = 50;

interface Row extends Record<Count, number> {
  fight: number;
  briefing: string;
}

const toBriefing = ({ fight, briefing, replays, shares, likes }: Row): Briefing => ({
  ...JSON.parse(briefing),
  fightindex: fight,
  replaycount: replays,
  sharecount: shares,
  thumbupcount: likes,
});

type Fighter = NonNullable<FightRecord["carobjs"]>[number];

/** One side of a fight. Robots have their number below 0. */
function showSide(
  world: World,
  entrant: Entrant,
  lineUp: number,
  fighters: readonly Fighter[],
): Briefing["leftPlayer"] {
  const { name, headId, level, power, array } = entryOf(world, entrant, lineUp)!;
  return {
    onlyid: entrant,
    name,
    headid: headId,
    level,
    fightscore: power,
    racerank: placeOf({ world, id: entrant }, RankKind.ARENA),
    fightobjs: fighters.map(({ cardpos, cardid, cardlev, iscrystalslothero }) => ({
      fightpos: cardpos,
      cardid,
      cardlev,
      iscrystalslothero,
    })),
    zhenfatype: array,
  };
}

interface Listed {
  /** Under which the fight is kept. */
  fight: number;
  /** The replay kind, as the hall's tabs name it. */
  kind: number;
  /** The attacker stands first. */
  sides: readonly [Entrant, Entrant];
  lineUp?: number;
  /** The stage of a championship. */
  stage?: number;
}

/**
 * Lists a kept fight where everybody can watch it, with its sides as they are now. It is held until newer ones have come; its
 * briefing stays as long as anybody else holds the fight, such as players who have collected it.
 */
export function listFight(world: World, { fight, kind, sides, lineUp = ARENA, stage }: Listed): void {
  const { insid, win, newroundsize, carobjs = [] } = findFight(world, fight)!;
  const [leftPlayer, rightPlayer] = sides.map((entrant, side) => {
    const fighters = carobjs.filter(({ isplayerteam }) => isplayerteam === !side);
    return showSide(world, entrant, lineUp, fighters);
  });
  const briefing: Briefing = {
    timetick: seconds(),
    resulttype: kind,
    winside: win ? 0 : 1,
    rounds: newroundsize,
    roundsmax: world.tables.get("mydb_fightins_tbl").find(insid!)?.number("最大回合"),
    leftPlayer,
    rightPlayer,
    championleagueperiod: stage,
  };
  const { database } = world;
  database
    .prepare("INSERT INTO briefings (fight, kind, briefing) VALUES (?, ?, ?)")
    .run(fight, kind, JSON.stringify(briefing));
  const gone = database
    .prepare<[number, number], number>(
      `SELECT fight FROM briefings JOIN fights ON id = fight WHERE kind = ? AND held < 2
        ORDER BY fight DESC LIMIT -1 OFFSET ?`,
    )
    .pluck()
    .all(kind, mostListed);
  for (const old of gone) database.prepare("DELETE FROM briefings WHERE fight = ?").run(old);
  holdFights(world, [fight], gone);
}

/** The listed fights of a kind, the newest first. */
export const fightsOf = ({ database }: World, kind: number): Briefing[] =>
  database
    .prepare<[number, number], Row>("SELECT * FROM briefings WHERE kind = ? ORDER BY fight DESC LIMIT ?")
    .all(kind, mostListed)
    .map(toBriefing);

/** The fights that were liked most, of all kinds. */
export const popularFights = ({ database }: World): Briefing[] =>
  database
    .prepare<[number], Row>("SELECT * FROM briefings ORDER BY likes DESC, replays DESC, fight DESC LIMIT ?")
    .all(mostListed)
    .map(toBriefing);

export function findBriefing({ database }: World, fight: number): Briefing | undefined {
  const row = database.prepare<[number], Row>("SELECT * FROM briefings WHERE fight = ?").get(fight);
  return row && toBriefing(row);
}

/** Somebody has watched, shared or liked a listed fight. */
export const countOn = ({ database }: World, fight: number, count: Count): void =>
  void database.prepare(`UPDATE briefings SET ${count} = ${count} + 1 WHERE fight = ?`).run(fight);
