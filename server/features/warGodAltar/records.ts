import { findFight, logFights } from "#server/battle/battles";
import type { World } from "#server/feature";
import type { Briefing } from "../contests/briefings";
import type { Entry } from "../contests/entrants";

/** As replays are numbered. */
const KIND = 29;
/** So many fights of a list can be watched again. */
const mostKept = 10;

interface Fought {
  /** Under which it is kept. */
  fight: number;
  who: Entry;
  /** Chiyou's combat power. */
  power: number;
  time: number;
}

/** What the list of records tells of a fight against Chiyou. */
function describe(world: World, { fight, who, power, time }: Fought): Briefing {
  const { insid, win, newroundsize, carobjs = [] } = findFight(world, fight)!;
  const fighters = (isLeft: boolean) =>
    carobjs
      .filter(({ isplayerteam }) => Boolean(isplayerteam) === isLeft)
      .map(({ cardpos: fightpos, cardid, cardlev, iscrystalslothero }) => ({
        fightpos,
        cardid,
        cardlev,
        iscrystalslothero,
      }));
  const [chiyou] = fighters(false);
  return {
    fightindex: fight,
    timetick: time,
    resulttype: KIND,
    winside: win ? 0 : 1,
    rounds: newroundsize,
    roundsmax: world.tables.get("mydb_fightins_tbl").find(insid!)?.number("最大回合"),
    leftPlayer: {
      onlyid: who.role,
      name: who.name,
      headid: who.headId,
      level: who.level,
      fightscore: who.power,
      fightobjs: fighters(true),
      zhenfatype: who.array,
    },
    rightPlayer: { name: "蚩尤", level: chiyou.cardlev, fightscore: power, fightobjs: [chiyou] },
  };
}

/** Puts a fight on top of a list, in which it can be watched until newer ones have come. */
export function keepOn(world: World, list: Briefing[], fought: Fought): void {
  logFights(world, list, describe(world, fought), mostKept, ({ fightindex }) => [fightindex!]);
}
