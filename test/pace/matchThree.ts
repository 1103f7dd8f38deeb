// Plays each board of the match-3 event a hundred times, to see how many stars chance brings, and how many care.
//
//   node --import tsx test/pace/matchThree.ts          all boards
//   node --import tsx test/pace/matchThree.ts 7 12     the boards 7 to 12
import { join } from "node:path";
import { constants } from "#client/gamePlay/rules/constants";
import { type MatchStage, matchStage } from "#client/gamePlay/rules/matchThree";
import { Dice } from "#server/battle/dice";
import { root } from "#server/settings";
import { Tables } from "#server/world/tables";
import { type Clear, Round } from "#sys/Managers/activity/mirror/game/Round";
import { bestMove, type Move, movesOf } from "#test/kit/boards";

const gamesEach = 100;

type Player = (round: Round, moves: readonly Move[], chance: () => number) => Move;

const tables = new Tables(join(root, "build/server/tables"));
const baseWeight = tables.constant(constants.TILE_WEIGHT);

/**
 * Needs at least one move, which `play` ensures by dealing anew when there is none.
 */
const byChance: Player = (_, moves, chance) => moves[Math.floor(chance() * moves.length)];

const withCare: Player = (round, moves) => bestMove(round, moves)!;

/**
 * Runs a chain to its end: what falls after one wave may form the next, until none follows.
 * Without a first wave nothing happens.
 */
function settle(round: Round, first: Clear | undefined): void {
  for (let wave = first; wave; ) {
    round.thaw(wave);
    wave = round.follow(round.drop(wave));
  }
}

/**
 * Plays one game to its end. The round and the player who moves by chance draw from the same
 * source, so an extra draw by either shifts all later ones.
 */
function play(stage: MatchStage, player: Player, seed: number) {
  const { source } = new Dice(seed);
  const round = new Round(stage, baseWeight, {}, source);
  let deals = 0;
  let bonusAt = 0;
  for (let next = round.next(); next !== "over"; next = round.next()) {
    if (next === "bonus") bonusAt = round.left;
    if (next === "move") {
      const moves = movesOf(round);
      // A board without moves is dealt again and counted, and the loop then asks the round anew
      // what comes next.
      if (!moves.length) {
        round.initMap();
        deals++;
        continue;
      }
      const [from, to] = player(round, moves, source);
      round.board.swap(from, to);
      const wave = round.swap(to, from);
      // A move that clears nothing is taken back on the board.
      if (!wave) round.board.swap(from, to);
      settle(round, wave);
      continue;
    }
    // Reached outside ordinary moves. What `fireLast` still finds goes off first, one wave for
    // each pass of the loop; only when it finds nothing are lights chosen and fired.
    const wave = round.fireLast();
    if (wave) {
      settle(round, wave);
      continue;
    }
    const lights = round.chooseLights();
    for (const light of lights) round.light(light);
    round.totalStep += lights.length;
    settle(round, round.fireLights(lights));
  }
  return { point: round.point, bonusAt, deals };
}

const show = (cells: readonly (string | number)[]): void =>
  console.log(cells.map(cell => String(cell).padStart(8)).join(""));

/**
 * No arguments give the boards 1 to 30, and 7 alone gives just board 7.
 */
const [first = 1, last = first === 1 ? 30 : first] = process.argv.slice(2).map(Number);
show(["board", "player", "10 %", "median", "90 %", "most", "goals", "left", "deals", "1 star", "2 stars", "3 stars"]);
for (const stage of tables.get("mydb_yuansudazhansanxiao_tbl").as(matchStage)) {
  if (stage.id < first || stage.id > last) continue;
  for (const [name, player] of Object.entries({ chance: byChance, care: withCare })) {
    // Both players get the seeds 1 to 100, so their rows can be compared and a second run gives
    // the same numbers.
    const games = Array.from({ length: gamesEach }, (_, seed) => play(stage, player, seed + 1));
    const points = games.map(({ point }) => point).sort((a, b) => a - b);
    // Needs the points in ascending order. Of 100 games, 0.1 reads position 9, 0.5 position 49 and
    // 1 the last, 99.
    const at = (share: number): number => points[Math.floor(share * (gamesEach - 1))];
    const won = games.filter(({ bonusAt }) => bonusAt);
    // The counts overlap: a game that reaches the third goal is also counted for each lower one.
    const stars = [stage.goal1, stage.goal2, stage.goal3].map(goal => points.filter(point => point >= goal).length);
    // Averages over won games only; dividing by at least 1 shows 0.0 instead of NaN when none was
    // won.
    const left = won.reduce((sum, { bonusAt }) => sum + bonusAt, 0) / (won.length || 1);
    const deals = games.reduce((sum, game) => sum + game.deals, 0);
    show([stage.id, name, at(0.1), at(0.5), at(0.9), at(1), won.length, left.toFixed(1), deals, ...stars]);
  }
}
