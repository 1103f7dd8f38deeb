import { inSeconds } from "#client/game/resource/format/times";
import { Dice } from "#server/battle/dice";
import {
  appointment,
  drawSeveral,
  type Player,
  record,
  seconds,
  sendMail,
  startOf,
  today,
  type World,
} from "#server/feature";
import { looksOf } from "../settings";
import { isUnplayed } from "../social/unplayed";
import { findRuns, type Run } from "./calendar";
import { activityKind } from "./kinds";
import { linesOf, type Part } from "./Part";

const FAMILY = 30;
/** The hour at which each day's numbers are drawn; whoever buys later plays on the next day. */
const DRAW = 22;
/** One has won in any case, and one more for each hundred numbers that were sold. */
const places = { for: 100, most: 6 };
/** So many numbers a neighbour buys at most. */
const MOST = 36;

/** How many numbers players have for each day of the event, and who has won. */
interface Rounds {
  begin: number;
  numbers: Record<number, Record<number, number>>;
  winners: Record<number, number[]>;
}

const kept = record("koi", (): Rounds => ({ begin: 0, numbers: {}, winners: {} }));

const runIn = (world: World): Run | undefined => findRuns(world).find(({ row }) => row.type === FAMILY);

function roundsOf(world: World, { begin }: Run): Rounds {
  const rounds = kept.of(world);
  if (rounds.begin !== begin) Object.assign(rounds, { begin, numbers: {}, winners: {} });
  return rounds;
}

const drawTime = ({ begin }: Run, round: number): number => startOf(begin + round - 1, DRAW);

/** The round for which numbers are sold now, from 1; after the last draw there is none. */
function openRound(run: Run): number | undefined {
  const day = today() - run.begin + 1;
  const round = seconds() < drawTime(run, day) ? day : day + 1;
  return round <= run.row.stayTime ? round : undefined;
}

/** What the neighbours have bought by now: each goes out once a day, at an hour of his own. */
function neighboursIn(world: World, run: Run, round: number): [Player, number][] {
  const passed = (seconds() - startOf(run.begin + round - 1)) / inSeconds.hour;
  return world.tables.get("mydb_server_neighbours").rows.flatMap(row => {
    const player = world.playerNamed(`s1.${row.text("名字")}`);
    if (!player || !isUnplayed(player)) return [];
    const dice = new Dice(run.begin * 31 + round * 101 + player.id * 7);
    const [hour, count] = [dice.next() * (DRAW - 1), Math.floor(dice.next() * MOST)];
    return hour < passed && count ? [[player, count]] : [];
  });
}

/** Everybody who takes part in a round, and his numbers. */
function holdersIn(world: World, run: Run, round: number): [Player, number][] {
  const sold = Object.entries(roundsOf(world, run).numbers[round] ?? {});
  const players = sold.flatMap(([id, count]): [Player, number][] => {
    const player = world.player(Number(id));
    return player ? [[player, count]] : [];
  });
  return [...players, ...neighboursIn(world, run, round)];
}

const sumOf = (holders: readonly [Player, number][]): number => holders.reduce((sum, [, count]) => sum + count, 0);

/** Draws what is due, also the rounds that nobody was there for. */
function drawRounds(world: World, run: Run): void {
  const { winners } = roundsOf(world, run);
  for (let round = 1; round <= run.row.stayTime && drawTime(run, round) <= seconds(); round++) {
    if (winners[round]) continue;
    const holders = holdersIn(world, run, round);
    const count = Math.min(Math.floor(sumOf(holders) / places.for) + 1, places.most);
    const lucky = drawSeveral(holders, count, ([, numbers]) => numbers).map(([player]) => player);
    winners[round] = lucky.map(({ id }) => id);
    for (const player of lucky) reward(player, run, round);
  }
}

function reward(player: Player, { row }: Run, round: number): void {
  if (isUnplayed(player)) return;
  const prize = linesOf(player.world, row.mainID).find(({ subID }) => subID === round)?.rwd0 ?? "";
  const things = prize.split("|").map(entry => {
    const [type, value] = entry.split(":").map(Number);
    return { type, value };
  });
  sendMail(player, {
    title: "锦鲤大奖",
    text: `恭喜少侠！第${round}轮锦鲤抽奖中，你的号码被锦鲤叼走了，这是你的大奖。`,
    things,
  });
}

const nextDraw = appointment("koiDraw", (world: World) => {
  const run = runIn(world);
  if (run) drawRounds(world, run);
});

/** The next draw is planned as soon as somebody hears of the event. */
function plan({ player, run }: Part): void {
  const round = openRound(run);
  if (round) nextDraw.set(player.world, drawTime(run, round), {});
  drawRounds(player.world, run);
}

/** A lottery for the whole server: packs bring numbers, and each evening some of these win. */
activityKind({
  tabs: [[FAMILY, 1]],
  reaches: () => false,
  tell: plan,
  ends: drawRounds,
  packs: {
    isOpen: ({ run }) => openRound(run) !== undefined,
    sold({ player, run }, pack) {
      const round = openRound(run);
      if (!round) return;
      const own = (roundsOf(player.world, run).numbers[round] ??= {});
      const row = player.world.tables.get("mydb_server_koiNumbers").find(pack);
      own[player.id] = (own[player.id] ?? 0) + (row?.number("号码数") ?? 0);
    },
  },
});

/**
 * What the round service tells: the round for which numbers are sold, and how many were; his own only to the player himself.
 * After the last draw that is the round behind it.
 */
export function showRound(world: World, player?: Player): object[] {
  const run = runIn(world);
  if (!run) return [];
  const day = today() - run.begin + 1;
  const round = openRound(run);
  const own = player && roundsOf(world, run).numbers[round ?? day]?.[player.id];
  return [{ layer: round ?? day + 1, sumval: sumOf(holdersIn(world, run, round ?? day)), val: own ?? 0 }];
}

/** What the winners' service tells: who has won on each day. */
export function showWinners(world: World): object {
  const run = runIn(world);
  if (!run) return {};
  return Object.fromEntries(
    Object.entries(roundsOf(world, run).winners).map(([round, ids]) => [
      round,
      ids.flatMap(id => {
        const player = world.player(id);
        if (!player) return [];
        const { headId, headframeid } = looksOf(player);
        return { head: headId, headFrame: headframeid, name: player.role.name };
      }),
    ]),
  );
}
