import { functions } from "#client/gamePlay/rules/functions";
import { pbRaceWorshipRet } from "#messages/codes";
import { dailyRecord, type Player, record, refuseBy, snapshot, type World } from "#server/feature";
import { outdate } from "#server/world/snapshot";
import { type Entrant, entryOf, robotOf } from "../contests/entrants";
import { isOpen } from "../functions";
import { standings } from "./season";

const { EC_SUCC, EC_NOFUNC, EC_NODATA, EC_NOSELF, EC_ALREADY } = pbRaceWorshipRet;

/** So many places are listed, and the first of them can be worshipped. */
const listed = 100;
const worshipped = 3;

/** What a worship brings: prestige. */
const thanks = [{ type: 701_012, value: 10 }];

const today = dailyRecord("arenaWorship", () => ({ entrants: [] as Entrant[] }));
/** How often each was worshipped. */
const counts = record("arenaWorships", () => ({}) as Record<number, number>);

/** Robots have numbers of their own on the client, above 0. */
const numberOf = (entrant: Entrant): number => Math.abs(entrant);
const entrantOf = (world: World, id: number): Entrant => (robotOf(world, -id) ? -id : id);

const list = snapshot(world =>
  standings(world)
    .slice(0, listed)
    .flatMap(({ role: entrant, value }) => {
      const entry = entryOf(world, entrant);
      if (!entry) return [];
      const { role, robot, name, power, level, sex, headId, bodyId, headframeid, titleId } = entry;
      return {
        name,
        fightscore: power,
        lev: level,
        sex,
        racepoint: value,
        worship: counts.seenOf(world)[entrant] ?? 0,
        onlyid: role,
        botid: robot,
        headId,
        bodyId,
        headframe: headframeid,
        titleId,
      };
    }),
);

/** The ranking, with those whom the player has worshipped today. */
export const tellRanking = (player: Player): void =>
  player.send("16.10", { infos: list(player), onlyids: today.of(player).entrants.map(numberOf) });

/** A bow before one of the first three, each of them once a day. */
export function worship(player: Player, targetonlyid: number): void {
  const { world } = player;
  const refuse = (thecode: number): never => refuseBy("16.20", { thecode, targetonlyid });
  const entrant = entrantOf(world, targetonlyid);
  const { entrants } = today.of(player);
  if (!isOpen(player, functions.ARENA)) refuse(EC_NOFUNC);
  if (entrant === player.id) refuse(EC_NOSELF);
  if (entrants.includes(entrant)) refuse(EC_ALREADY);
  const first = standings(world).slice(0, worshipped);
  if (first.every(({ role }) => role !== entrant)) refuse(EC_NODATA);
  entrants.push(entrant);
  const all = counts.of(world);
  all[entrant] = (all[entrant] ?? 0) + 1;
  // the list tells it too
  outdate(player);
  player.gain(thanks);
  player.send("16.20", {
    thecode: EC_SUCC,
    targetonlyid,
    prizeitems: player.asItems(thanks),
    worshiptime: entrants.length,
  });
}
