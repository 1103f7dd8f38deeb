import { keepFight, logFights } from "#server/battle/battles";
import { type FightRecord, fight } from "#server/battle/fight";
import { type Player, record, roll, seconds, type World } from "#server/feature";
import { type Entrant, playerOf } from "../contests/entrants";
import { faceOf, type Teams } from "./rivals";
import { bestOf, noteRank, pointsOf, setPoints } from "./season";

const GROUND = 20_021;

/** Whoever has won so many pairs of teams has won the match. */
const needed = 2;

/** What a win moves between equals, the more the better the loser stood; always the same for both sides. */
const usual = 40;
const steepness = 10;
const [least, most] = [10, 80];

/** So many matches a player sees. */
const mostLogs = 20;

type Log = netData.Body<netData.pbLeiTaiFightRec>;

const logs = record("crossServerArenaLogs", () => ({ matches: [] as Log[] }));

/** What has come of a match. */
export interface Match {
  win: boolean;
  /** The fights that took place. */
  records: FightRecord[];
  /** The number under which the fight of each pair is kept; 0 where none took place. */
  fights: number[];
}

/** Lets the teams of two sides meet, first against first, until one side has won. Whoever has no team there loses. */
export function play(owner: Player | World, attackers: Teams, defenders: Teams): Match {
  const world = "role" in owner ? owner.world : owner;
  const wins = { left: 0, right: 0 };
  const records: FightRecord[] = [];
  const fights = attackers.map((left, index) => {
    const right = defenders[index];
    if (Math.max(wins.left, wins.right) === needed) return 0;
    if (!left || !right) {
      wins[left ? "left" : "right"]++;
      return 0;
    }
    const { win, record } = fight(world.tables, { seed: roll(2 ** 32), insid: GROUND, left, right });
    wins[win ? "left" : "right"]++;
    records.push(record);
    return keepFight(owner, record);
  });
  return { win: wins.left > wins.right, records, fights };
}

/** The points of both sides before and after a match. */
export interface Points {
  before: readonly [attacker: number, defender: number];
  after: readonly [attacker: number, defender: number];
}

/** What follows from a match: points move, and both sides can read of it. */
export function conclude(world: World, sides: readonly [Entrant, Entrant], { win, fights }: Match): Points {
  const before = sides.map(id => pointsOf(world, id)) as [number, number];
  const [winner, loser] = win ? before : before.toReversed();
  const moved = Math.min(Math.max(Math.round(usual + (loser - winner) / steepness), least), most);
  // nobody falls out of the ranking
  const after = before.map((points, side) => Math.max(points + (win === !side ? moved : -moved), 1)) as [
    number,
    number,
  ];
  for (const [side, id] of sides.entries()) setPoints(world, id, after[side]);
  const [player1, player2] = sides.map((id, side) => ({ ...faceOf(world, id), finalpoint: after[side] }));
  const log: Log = { thetime: seconds(), player1, player2, fightids: fights, win };
  for (const id of sides) {
    const player = playerOf(world, id);
    if (player) remember(player, log);
  }
  return { before, after };
}

/** Writes a match down for a player; his older ones are forgotten. */
function remember(player: Player, log: Log): void {
  logFights(player.world, logs.of(player).matches, log, mostLogs, ({ fightids = [] }) => fightids.filter(Boolean));
  noteRank(player);
}

/** Shows a player his matches, and those in which others have challenged him. */
export const tellLogs = (player: Player): void =>
  player.send("31.11", { newrec: { recs: logs.of(player).matches, onlyid: player.id, toprec: bestOf(player) } });
