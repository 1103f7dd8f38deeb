import { keepFight, logFights } from "#server/battle/battles";
import { type Player, record, seconds, type World } from "#server/feature";
import { outdate } from "#server/world/snapshot";
import { listFight } from "../contests/briefings";
import { type Entrant, entryOf, playerOf } from "../contests/entrants";
import { type Meeting, meet } from "../contests/fights";
import { climb, HEROES, placeOn } from "./places";

/** As battles, line-ups and lists of replays number the ladder. */
export const BATTLE = 19;
export const LINE_UP = 3;
const REPLAYS = 16;
const GROUND = 20_019;

/** So many fights are listed for a player, and of the first three. */
const mostListed = 20;

export type Log = netData.Body<netData.pbTiantiRecords>;

const logs = () => ({ fights: [] as Log[] });
const own = record("ladderLogs", logs);
const heroes = record("ladderHeroLogs", logs);

export const logsOf = (player: Player): readonly Log[] => own.seenOf(player).fights;

export const tellLogs = (player: Player): void =>
  player.send("31.25", { records: [...logsOf(player)], rmbrecords: heroes.seenOf(player.world).fights });

/** Whether a player was attacked while he was away. */
const missed = record("ladderMissed", () => ({ any: false }));

/** Tells a player that he was attacked, or keeps it for him. */
function tellAttack(player: Player): void {
  if (!player.connection) {
    missed.of(player).any = true;
    return;
  }
  tellLogs(player);
  player.send("31.29", { onlyid: player.id, newrank: placeOn(player.world, player.id) });
}

export function tellMissed(player: Player): void {
  if (!missed.seenOf(player).any) return;
  missed.of(player).any = false;
  tellAttack(player);
}

const list = (world: World, { fights }: { fights: Log[] }, log: Log): void =>
  logFights(world, fights, log, mostListed, ({ recordid }) => [recordid!]);

function showSide(world: World, entrant: Entrant, rankbefore: number): NonNullable<Log["attacker"]> {
  const { role: onlyid, robot: botid, name, headId: headid, headframeid, level } = entryOf(world, entrant, LINE_UP)!;
  return { name, headid, headframeid, level, onlyid, botid, rank: placeOn(world, entrant), rankbefore };
}

export interface Contest {
  win: boolean;
  record: Meeting["record"];
  /** The places of both before the fight, and after it. */
  before: readonly [number, number];
  after: readonly [number, number];
}

/** Somebody attacks another one, who hears of it; whoever wins against a better place has it from then on. */
export function contend(world: World, sides: readonly [Entrant, Entrant]): Contest {
  const places = (): [number, number] => [placeOn(world, sides[0]), placeOn(world, sides[1])];
  const before = places();
  const { winner, record } = meet({ world, insid: GROUND, sides, lineUp: LINE_UP });
  const win = winner === 0;
  if (win) climb(world, ...sides);
  const after = places();

  const players = sides.map(entrant => playerOf(world, entrant));
  const recordid = keepFight(players[0] ?? world, record);
  const [attacker, target] = sides.map((entrant, side) => showSide(world, entrant, before[side]));
  const log: Log = { attacker, target, attackerwin: win, thetime: seconds(), recordid };
  for (const player of players) {
    if (!player) continue;
    list(world, own.of(player), log);
    outdate(player);
  }
  const isGreat = [...before, ...after].some(place => place >= 0 && place < HEROES);
  if (isGreat) list(world, heroes.of(world), log);
  listFight(world, { fight: recordid, kind: REPLAYS, sides, lineUp: LINE_UP });
  if (players[1]) tellAttack(players[1]);
  return { win, record, before, after };
}
