import { readPairs } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { rankingRow } from "#client/gamePlay/rules/rankTables";
import { Dice } from "#server/battle/dice";
import {
  clearRanking,
  type Deed,
  type Player,
  rank,
  ranking,
  record,
  seconds,
  sendMail,
  WealthType,
  type World,
} from "#server/feature";
import { isUnplayed } from "../social/unplayed";
import { beganAt, type Run, timesOf } from "./calendar";
import { activityKind } from "./kinds";
import { Part } from "./Part";
import { prizeLetter } from "./prizes";

/** An event that ranks players by how much they spend of one thing. */
interface Race {
  family: number;
  /** The kind of its ranking, and the number of its prizes. */
  ranking: number;
  prizes: number;
  /** How much of it a deed has taken. */
  spends(deed: Deed): number;
  /** What the most eager neighbour spends until the end. */
  rival: number;
  /** Tells a player what he has spent. */
  tell(player: Player, spent: number, ver: number): void;
}

interface Spent {
  spent: number;
}

const spent = (thing: number) => (deed: Deed) => (deed.name === "spent" && deed.thing === thing ? deed.count : 0);
const draws = (types: readonly number[]) => (deed: Deed) =>
  deed.name === "draw" && types.includes(deed.type) ? deed.count : 0;
const deeds = (name: Deed["name"]) => (deed: Deed) => (deed.name === name ? deed.count : 0);

const STONES = 26;
const WISHES = [13, 14, 15, 16, 17];
const TREASURE_LOTTERY = 2072;

const races: readonly Race[] = [
  {
    family: 32,
    ranking: 25,
    prizes: 2,
    rival: 24_000,
    spends: spent(WealthType.EXPERIENCE),
    tell: (player, thevalue, thever) => player.send("2.87", { thevalue, thever }),
  },
  {
    family: STONES,
    ranking: 26,
    prizes: 3,
    rival: 400,
    spends: deeds("stoneRolled"),
    tell: (player, num, ver) => player.send("2.96", { num, ver }),
  },
  {
    family: 28,
    ranking: 27,
    prizes: 4,
    rival: 90,
    spends: draws(WISHES),
    tell: (player, value, ver) => player.send("2.103", { value, ver }),
  },
  {
    family: 23,
    ranking: 28,
    prizes: 5,
    rival: 6000,
    spends: spent(WealthType.YB),
    tell: (player, num, ver) => player.send("2.110", { num, ver }),
  },
  {
    family: 39,
    ranking: 30,
    prizes: 6,
    rival: 80,
    spends: deeds("treasureHunt"),
    tell: (player, value, ver) => player.send("2.131", { value, ver }),
  },
  {
    family: 41,
    ranking: 31,
    prizes: 7,
    rival: 90,
    spends: draws([TREASURE_LOTTERY]),
    tell: (player, value, ver) => player.send("2.133", { value, ver }),
  },
];

for (const race of races)
  activityKind<Spent>({
    tabs: [[race.family, 1]],
    start: () => ({ spent: 0 }),
    counts({ player, kept }, deed) {
      const amount = race.spends(deed);
      if (!amount) return false;
      kept.spent += amount;
      rank(player, race.ranking, kept.spent);
      return true;
    },
    // its only line says what can be won
    reaches: () => false,
    tell({ player, kept, run }) {
      letNeighboursRace(player.world, race, run);
      race.tell(player, kept.spent, run.row.verNo);
    },
    ends(world, run) {
      letNeighboursRace(world, race, run);
      award(world, race, run);
      clearRanking(world, race.ranking);
    },
  });

/** The hour in which neighbours have spent something last, by the race. */
const lastHours = record("racingNeighbours", (): Record<number, number> => ({}));

/** Nobody races alone: neighbours spend a little each hour, each as much as suits him. Some are only in it for fun. */
function letNeighboursRace(world: World, race: Race, run: Run): void {
  const hour = Math.floor(seconds() / inSeconds.hour);
  const last = lastHours.of(world);
  if (last[race.family] === hour) return;
  last[race.family] = hour;
  const begins = beganAt(run);
  const passed = Math.min(1, (hour * inSeconds.hour - begins) / (timesOf(run).ends - begins));
  for (const row of world.tables.get("mydb_server_neighbours").rows) {
    const player = world.playerNamed(`s1.${row.text("名字")}`);
    if (!player || !isUnplayed(player)) continue;
    const eagerness = new Dice(run.begin * 31 + race.family * 101 + player.id * 7).next() ** 2;
    rank(player, race.ranking, Math.floor(race.rival * eagerness * passed));
  }
}

/** Each row is for the places behind the row before it. The last one is also for all who have reached the threshold. */
function award(world: World, race: Race, { row: { name } }: Run): void {
  const rows = world.tables
    .get("mydb_kuafuhuodongjiangli_tbl")
    .rows.filter(row => row.number("跨服活动类型") === race.prizes && row.number("榜类型") === race.ranking);
  const { limit = 0 } =
    world.tables
      .get("mydb_paihangbang_tbl")
      .as(rankingRow)
      .find(({ type }) => type === race.ranking) ?? {};
  const places = ranking(world, race.ranking, -1).filter(({ value }) => value >= limit);
  for (const [index, { role }] of places.entries()) {
    const player = world.player(role)!;
    if (isUnplayed(player)) continue;
    const prize = rows.find(row => index < row.number("排行榜排名")) ?? rows.at(-1)!;
    sendMail(player, prizeLetter(name, index + 1, readPairs(prize.text("排行奖励"))));
  }
}

/** Whether players race for divine stones, who then take less to be re-rolled. */
export const racesForStones = (player: Player): boolean =>
  Part.all(player).some(({ run, isOpen }) => run.row.type === STONES && isOpen);
