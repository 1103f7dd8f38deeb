/*
 * Checks the rules of a round without a screen or a clock. A plan drawn as rows becomes the map of
 * a stage, and `roundWith` makes a round of it whose chance is fixed, so that hits and points can
 * be counted by hand. Some tests make a whole move with `swap`; others pass a handmade wave
 * straight to `thaw` or `drop`, to look at one step alone.
 */
import { expect, test } from "vitest";
import type { MatchStage } from "#client/gamePlay/rules/matchThree";
import { TileType } from "../runtime/TileType";
import { COL } from "./Board";
import { Round } from "./Round";

const { EFF_COL, EFF_ROW, EFF_BOMB, EFF_SAME } = TileType;

/** Tiles that match nowhere and have no move. Element 0 isn't among them. */
const quiet = (cell: number): number => 1 + (((cell % COL) + 2 * Math.floor(cell / COL)) % 3);

const points = { pt3: 30, pt4: 60, pt5: 120, ptCombo: 100, ptIce: 20, ptAll: 10, ptBomb: 10, ptSameType: 10 };

interface Plan {
  /** The first rows: 0 to 3 are elements, "." a quiet tile, "#" a hole. */
  rows?: readonly string[];
  /** Special tiles by their cells. */
  eff?: Record<number, number>;
  /**
   * The `grid` of a cell: 2 is one layer of ice, 3 is two. Cells that aren't named are plain, with
   * 1.
   */
  ice?: Record<number, number>;
  /**
   * Comes last when the stage is put together, so it wins over the defaults.
   */
  stage?: Partial<MatchStage>;
}

/** A round whose board looks like the rows. Chance always says 0.5. */
function roundWith({ rows = [], eff = {}, ice = {}, stage = {} }: Plan): Round {
  const map = Array.from({ length: 81 }, (_, cell) => {
    const sign = rows[Math.floor(cell / COL)]?.[cell % COL] ?? ".";
    // The last part is the kind plus one: a "0" on a plain cell becomes `0_1_1`, and with `ice` 3
    // it becomes `0_3_1`. Short or absent rows are filled with quiet tiles.
    return sign === "#" ? "0_0_0" : `0_${ice[cell] ?? 1}_${(sign === "." ? quiet(cell) : Number(sign)) + 1}`;
  }).join("|");
  const ptMagic = { 1: 50, 2: 100, 3: 150 };
  const tpl = { ...points, ptSeries: 15, ptmagic2: 5, diff2: 100, diff3: 100, ptMagic, goal: [], steps: 25, ...stage };
  const round = new Round({ ...tpl, map } as unknown as MatchStage, 100, {}, () => 0.5);
  // The map made above names no special tiles, so they are set on the finished board.
  for (const [cell, effType] of Object.entries(eff)) round.board.tiles[Number(cell)].effType = effType;
  return round;
}

/** Swaps two tiles; gives what the move itself clears. */
function swap(round: Round, from: number, to: number) {
  // The tiles must have changed places before the round judges them, as on the screen. If nothing
  // is cleared they stay swapped here; going back is up to the caller.
  round.board.swap(from, to);
  return round.swap(to, from);
}

/**
 * A cell can be hit more than once in a wave, and each hit counts for the points.
 */
const countOf = (hits: readonly number[] = [], cell: number): number => hits.filter(hit => hit === cell).length;
const sorted = (cells: readonly number[] = []): number[] => [...cells].sort((a, b) => a - b);

test("a quiet board has no lines", () => {
  // Kinds go by (x + 2y) % 3, so tiles one or two steps apart in a row or column differ. That
  // rules out lines, and also moves that would fill a gap.
  const { board } = roundWith({});
  expect(board.valid.flatMap(cell => board.lineAt(cell))).toEqual([]);
});

test.each<
  [what: string, rows: string[], move: [number, number], made: [number, number][], hits: number[], points: number]
>([
  ["five in a row make a magic tile", ["00.00", "..0.."], [11, 2], [[2, EFF_SAME]], [0, 1, 2, 3, 4], 120],
  ["six do no more than that", ["000.00", "...0.."], [12, 3], [[3, EFF_SAME]], [0, 1, 2, 3, 4, 5], 120],
  ["four in a row make a column tile", ["00.0", "..0."], [11, 2], [[2, EFF_COL]], [0, 1, 2, 3], 60],
  ["four in a column make a row tile", ["0", "0", ".0", "0"], [19, 18], [[18, EFF_ROW]], [0, 9, 18, 27], 60],
  ["the corner of an L makes a bomb", [".0", "..00", ".0", ".0"], [1, 10], [[10, EFF_BOMB]], [10, 11, 12, 19, 28], 120],
  ["the end of an L makes a line", [".0", "", ".0", ".000"], [1, 10], [], [10, 19, 28], 30],
])("%s", (_what, rows, [from, to], made, hits, points) => {
  // Only lines through the swapped cells count. In the last case 28, 29 and 30 are also three in a
  // row, yet the tile that lands on 10 clears just 10, 19 and 28.
  const round = roundWith({ rows });
  const wave = swap(round, from, to);
  expect([[...(wave?.made ?? [])], sorted(wave?.hits), round.point]).toEqual([made, hits, points]);
});

test("lines don't go on over the edge of the board", () => {
  // Cells 7 to 10 follow each other by number, but 9 and 10 begin the next row.
  expect(roundWith({ rows: [".......00", "00"] }).board.lineAt(8)).toEqual([]);
});

test("swaps that clear nothing are undone and use no move", () => {
  const round = roundWith({ eff: { 0: EFF_ROW } });
  // Now a special tile changes places with a plain one of its own kind, which is no combination
  // and makes no line.
  round.board.tiles[1].type = round.board.tiles[0].type;
  expect([swap(round, 0, 1), swap(round, 30, 31), round.totalStep]).toEqual([undefined, undefined, 0]);
});

test("a special tile in a line goes off; those that it hits don't", () => {
  // The tile from 11 completes 0, 1 and 2. The row tile on 0 then clears its nine cells for 10
  // points each, on top of 30 for the line, while the bomb on 7 is merely cleared.
  const round = roundWith({ rows: ["00", "..0"], eff: { 0: EFF_ROW, 7: EFF_BOMB } });
  const wave = swap(round, 11, 2)!;
  expect([wave.fired, sorted(wave.hits), round.point]).toEqual([
    [{ cell: 0, effType: EFF_ROW }],
    [0, 1, 2, 3, 4, 5, 6, 7, 8],
    9 * 10 + 30,
  ]);
});

test.each<[what: string, one: number, other: number, from: number, hits: number, twice: number[]]>([
  ["row and column clear a cross, whose middle is hit twice", EFF_ROW, EFF_COL, 31, 18, [40]],
  ["a bomb above a row tile clears four rows, that of the row tile twice", EFF_ROW, EFF_BOMB, 49, 45, [36, 44]],
  ["two bombs clear five rows of five", EFF_BOMB, EFF_BOMB, 41, 25, []],
  ["a magic tile clears everything with another special one", EFF_SAME, EFF_BOMB, 41, 81, []],
])("%s", (_what, one, other, from, count, twice) => {
  // The first tile moves onto 40 and the other takes its place. Points go by hits, not by cells:
  // the cross has 17 cells but 18 hits, which makes 270.
  const round = roundWith({ eff: { [from]: one, 40: other } });
  const { hits } = swap(round, from, 40)!;
  expect([hits.length, twice.map(cell => countOf(hits, cell)), round.point]).toEqual([
    count,
    twice.map(() => 2),
    15 * count,
  ]);
});

test("a magic tile clears all of the kind with which it is swapped", () => {
  const round = roundWith({ eff: { 40: EFF_SAME } });
  // Read before the swap, which moves another tile onto 41. Each kind has 27 quiet tiles, so with
  // the magic tile itself there are 28 hits and 280 points.
  const kind = round.board.kindOf(41);
  const all = round.board.ofKind(kind).length;
  expect([swap(round, 40, 41)?.hits.length, round.point]).toEqual([all + 1, 10 * (all + 1)]);
});

test("tiles come down as far as the next hole, and no tile is lost", () => {
  const round = roundWith({ rows: ["", "", "", "....#"] });
  const { board } = round;
  // The types are copied because `drop` changes the tiles in place.
  const before = board.tiles.map(({ type }) => type);
  const column = (x: number) => board.column(x).map(cell => board.tiles[cell].type);
  // Cell 40 lies right below the hole, 41 becomes a special tile, and 42 has a free column above
  // it.
  const wave = { hits: [40, 41, 42], covered: new Set<number>(), fired: [], made: new Map([[41, EFF_COL]]) };
  const fallen = round.drop(wave);
  // below the hole only the cleared cell gets a new tile
  expect(fallen.filter(({ cell }) => cell % COL === 4)).toEqual([{ cell: 40, rows: 1 }]);
  // where a special tile has come into being, nothing moves
  expect([column(5), board.tiles[41].effType]).toEqual([
    [5, 14, 23, 32, 41, 50, 59, 68, 77].map(cell => before[cell]),
    EFF_COL,
  ]);
  // The tiles of rows 0 to 3 are each one row lower. The top cell is left out, as its tile is new.
  expect(column(6).slice(1, 5)).toEqual([6, 15, 24, 33].map(cell => before[cell]));
});

test("an element that has gone from the board comes next", () => {
  // Quiet tiles are of the kinds 1 to 3, so element 0 is missing from the start.
  const round = roundWith({});
  round.drop({ hits: [0], covered: new Set(), fired: [], made: new Map() });
  expect(round.board.tiles[0].type).toBe(0);
});

test("thick ice takes two hits, also when new tiles are dealt between them", () => {
  const round = roundWith({ ice: { 0: 3, 1: 2 }, stage: { goal: [{ type: 6, value: 1 }] } });
  const hit = (...hits: number[]) => round.thaw({ hits, covered: new Set(), fired: [], made: new Map() });
  const goals = () => [round.getGoalValue(5), round.getGoalValue(6)];
  hit(0, 1);
  // Each broken layer brings 20 points. Cell 1 is free and counts for goal 5; cell 0 still has a
  // layer and counts for neither goal yet.
  expect([goals(), round.point]).toEqual([[1, 0], 40]);
  round.initMap();
  hit(0, 1);
  // Cell 0 is free now and counts for both goals, as the round still knows that its ice was thick.
  // Cell 1 has none left and adds nothing.
  expect([goals(), round.point, round.board.tiles.slice(0, 2).map(({ grid }) => grid)]).toEqual([[2, 1], 60, [1, 1]]);
});

test("moves that are left light tiles when the goals are reached", () => {
  const round = roundWith({ stage: { steps: 4 } });
  // Three of four moves are left, and an empty list of goals counts as reached.
  round.totalStep = 1;
  expect([round.next(), round.next(), round.fireLast()]).toEqual(["bonus", "bonusStep", undefined]);
  const lights = round.chooseLights();
  expect([lights.length, new Set(lights.map(({ cell }) => cell)).size, round.point]).toEqual([3, 3, 300]);
  for (const light of lights) round.light(light);
  // The caller counts the moves that the lights use up; without this the round wouldn't be over.
  round.totalStep += lights.length;
  const { hits } = round.fireLights(lights);
  expect([hits.length, round.point, round.next()]).toEqual([new Set(hits).size, 300 + 5 * hits.length, "over"]);
});

test("magic tiles and two special ones are moves where there is no other", () => {
  const { board: dead } = roundWith({});
  expect(dead.checkCanClear()).toBeUndefined();
  dead.tiles[40].effType = EFF_SAME;
  // The search goes by cell number and meets the pair from 31 down to 40 first, so 40 needn't be
  // the cell that moves.
  expect(dead.checkCanClear()).toContain(40);
  dead.tiles[40].effType = EFF_ROW;
  expect(dead.checkCanClear()).toBeUndefined();
  dead.tiles[41].effType = EFF_ROW;
  expect(dead.checkCanClear()).toBeUndefined();
  dead.tiles[41].effType = EFF_COL;
  expect(dead.checkCanClear()).toEqual([40, 41]);
});
